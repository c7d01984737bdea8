#include "Widgets/DialogBanner.h"

#include "Engine/Stage/Stage.h"
#include "Widgets/Colours.h"
#include "Widgets/GameLabel.h"

using engine::Label;
using engine::Size;

DialogBanner* DialogBanner::create(const std::string& text, bool small) {
    return engine::make<DialogBanner>(text, small);
}

bool DialogBanner::init(const std::string& text, bool small) {
    if (!NineSlice::initWithFrame("dialog_banner")) return false;
    const Size picture = originalSize();
    setInsets({0.1f * picture.width, 0.11f * picture.height, 0.1f * picture.width, 0.1f * picture.height});
    const Size screen = engine::stage.windowSize();
    const float height = (small ? 0.1f : 0.2f) * screen.height;
    setPreferredSize({screen.width, height});
    setPosition({screen.width / 2, height / 2});
    setCascadeOpacity(true);

    constexpr float scale = 0.75f;
    Label* label = gameLabel(text, kTextColorBrown);
    label->setScale(scale);
    label->setPosition({screen.width / 2, 0.52f * height});
    label->setAlign(Label::Align::centre, Label::VerticalAlign::centre);
    // Long translations shrink instead of leaving the strip.
    label->setOverflow(Label::Overflow::shrink);
    label->setTextBox({0.9f * screen.width / scale, 0.8f * height / scale});
    add(label);
    return true;
}
