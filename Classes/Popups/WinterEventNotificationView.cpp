#include "Popups/WinterEventNotificationView.h"

#include "Shell/I18N.h"

bool WinterEventNotificationView::init() {
    if (!PopupView::init(engine::frames.get("ui/frames/frame_season_event_start")->size(),
                         I18N::_x("Vovivo Dovodivadu", "Title for winter event popups"), true, "ui/ui_window_thicker"))
        return false;
    addText(I18N::_x("The Winter Festival is coming! Get ready for the holiday season!",
                     "winter event pre popup description"),
            0.045f, {0.5f, 0.34f}, {0.82f, 0.3f});
    return true;
}
