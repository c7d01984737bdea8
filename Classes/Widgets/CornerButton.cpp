/*
 * Dresses an AdvButton for its corner and hangs it there by its outer upper corner, so that
 * scaling pulls it inwards and never off the edge.
 */
#include "Widgets/CornerButton.h"

#include "Engine/Stage/Stage.h"
#include "Shell/DeviceInfo.h"

AdvButton* cornerButton(Corner corner, bool night, const std::string& icon, std::function<void()> tapped) {
    const bool left = corner == Corner::left, notch = hasCutouts();
    // Only the right button changes its picture for a notch; the left one keeps "corner".
    const std::string picture =
        std::string("ui/hudbutton_") + (notch && !left ? "top" : "corner") + (night ? "_night" : "");
    AdvButton* button = AdvButton::create(picture + "_normal", picture + "_pressed", picture + "_normal", 0.04f, false);
    button->setIcon(icon, icon, left ? -0.04f : 0);
    button->setSoundEffect(left ? "Audio/Button Back" : "Audio/Button Forward", left ? 1 : 0.75f);
    button->enableHoverEffect(false);
    button->addTapCallback(std::move(tapped));

    const engine::Size screen = engine::stage.windowSize();
    // With an inset of 40 on a screen 1000 wide, the buttons' outer edges are at 40 and 960.
    const float inset = notch ? engine::stage.safeArea().origin.x : 0;
    button->setFlippedX(left);
    button->setAnchor({left ? 0.0f : 1.0f, 1});
    button->setPosition({left ? inset : screen.width - inset, screen.height});
    button->setBaseScale(0.75f);
    return button;
}
