#include "Popups/SettingsLayer.h"

#include "Shell/I18N.h"

bool SettingsLayer::init() {
    return PopupView::init(engine::frames.get("ui/frames/settings_frame")->size(),
                           I18N::_x("Settings", "Title for settings menu"), true, "ui/ui_window");
}
