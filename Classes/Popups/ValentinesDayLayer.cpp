/*
 * Shows a Valentine's Day message with a picture and one button that leads on to the decorations.
 * The caller's viewNow travels from create through init into the button's callback, and waits
 * there until the button is pressed.
 */
#include "Popups/ValentinesDayLayer.h"

#include "Engine/Stage/Stage.h"
#include "Shell/I18N.h"

using I18N::_x;

ValentinesDayLayer* ValentinesDayLayer::create(std::function<void()> viewNow) {
    return engine::make<ValentinesDayLayer>(std::move(viewNow));
}

bool ValentinesDayLayer::init(std::function<void()> viewNow) {
    if (!PopupView::init(engine::stage.inPoints({820, 600}),
                         _x("Valentine's Day", "Title for Valentine's Day welcome popup"), true, "ui/ui_window"))
        return false;
    addPicture("valentines_image.png", {0.5f, 0.675f});
    addText(_x("You got the door hearts decoration for free! Check out the other Valentine's items now!",
               "Valentine's Day popup description"),
            0.065f, {0.5f, 0.384f}, {0.81f, 0.17f});
    addButton("ui/greenbutton", _x("View Now", "Button label to confirm view new decorations."), {0.5f, 0.202f},
              {0.363f, 0.165f}, [this, viewNow = std::move(viewNow)] {
                  // viewNow is registered here and not in init, so closing the popup in another
                  // way doesn't call it. It must be registered before close, which ends the popup.
                  whenClosed(viewNow);
                  close();
              });
    fitHeight();
    centerView();
    return true;
}
