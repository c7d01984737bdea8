#include "Popups/RecipeBook.h"

#include "Shell/I18N.h"

bool RecipeBook::init() {
    return PopupView::init(engine::frames.get("ui/frames/howto_frame")->size(),
                           I18N::_x("Recipes", "Title for Recipe Book popup, keep it short as possible"), true,
                           "ui/ui_window");
}
