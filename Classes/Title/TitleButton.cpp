/*
 * Builds the title's boxes with a common look, sound and scale; the picture and the reaction to
 * being selected depend on whether the screen has cutouts.
 */
#include "Title/TitleButton.h"

#include "Engine/Stage/Stage.h"
#include "Shell/DeviceInfo.h"

namespace {
constexpr float nearlySquare = 1.34f;  // width to height
}

AdvButton* titleButton(const std::string& icon, std::function<void()> tapped) {
    const bool hangs = hasCutouts();
    const std::string box = hangs ? "topbox" : "UI2_title_boxbutton_normal";
    AdvButton* button = AdvButton::create(box, box, box, 0, false);
    button->setIcon(icon, icon, 0);
    // The picture's name also serves as the node's name, so changing an icon changes both.
    button->setName(icon);
    button->setSoundEffect("Audio/Button Forward", 0.75f);
    button->setCascadeOpacity(true);
    button->enableHoverEffect(false);
    button->setSelectAnimationType(hangs ? AdvButton::AnimationType::grow : AdvButton::AnimationType::none);
    button->setBaseScale(titleScale());
    button->addTapCallback(std::move(tapped));
    return button;
}

float titleScale() {
    const engine::Size screen = engine::stage.visibleSize();
    // A 4:3 screen, at about 1.333, gets 0.9; a 3:2 screen, at 1.5, keeps the full size.
    return screen.width / screen.height <= nearlySquare ? 0.9f : 1;
}
