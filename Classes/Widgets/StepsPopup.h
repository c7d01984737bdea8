// Explains something in three pictures with arrows between them.
#pragma once

#include <array>

#include "Shell/I18N.h"
#include "Widgets/PopupView.h"

class StepsPopup : public PopupView {
protected:
    struct Step {
        const char* picture;
        Text text;
        engine::Vec2 place;  // the picture's centre, as a fraction of the window's size
    };
    bool init(const std::string& title, const char* arrow, const std::array<Step, 3>& steps);
    using PopupView::init;
};
