#include "Popups/PizzaCoinInfoLayer.h"

#include "Shell/I18N.h"

bool PizzaCoinInfoLayer::init() {
    return PopupView::init(engine::frames.get("ui/frames/pizza_coin_info")->size(),
                           I18N::_x("Pizza Coins", "Title for pizza coin info popup"), true, "ui/ui_window");
}
