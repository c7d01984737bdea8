/*
 * Lays a stretched strip along the screen's lower edge, with one centred text that shrinks to fit.
 * init() derives all measures from the window's size at that moment. The large form also gets a
 * swaying arrow, which appears after a pause for reading, or at once when the player touches the
 * screen early.
 */
#include "Widgets/DialogBanner.h"

#include "Engine/Actions/Actions.h"
#include "Engine/Nodes/Sprite.h"
#include "Engine/Stage/Stage.h"
#include "Widgets/Colours.h"
#include "Widgets/GameLabel.h"

using namespace engine;

namespace {
constexpr float readingSeconds = 0.7f;
constexpr float beforeSign = 0.48f;  // the text's middle: a little left, as the arrow is on the right
}  // namespace

DialogBanner* DialogBanner::create(const std::string& text, bool small) {
    return make<DialogBanner>(text, small);
}

bool DialogBanner::init(const std::string& text, bool small) {
    if (!NineSlice::initWithFrame("dialog_banner")) return false;
    const Size picture = originalSize();
    setInsets({0.1f * picture.width, 0.11f * picture.height, 0.1f * picture.width, 0.1f * picture.height});
    const Size screen = stage.windowSize();
    const float height = (small ? 0.1f : 0.2f) * screen.height;
    setPreferredSize({screen.width, height});
    // Half the height up, so the lower edges meet: on a screen 600 high, the large strip is 120
    // high with its middle at y = 60.
    setPosition({screen.width / 2, height / 2});
    setCascadeOpacity(true);

    constexpr float scale = 0.95f;
    Label* label = gameLabel(text, kTextColorBrown);
    label->setScale(scale);
    label->setPosition({(small ? 0.5f : beforeSign) * screen.width, 0.52f * height});
    label->setAlign(Label::Align::centre, Label::VerticalAlign::centre);
    // Long translations shrink instead of leaving the strip.
    label->setOverflow(Label::Overflow::shrink);
    // The label is drawn at 0.95, so its box is enlarged by as much: for a screen 1000 wide it is
    // about 947, which shows as 900.
    label->setTextBox({0.9f * screen.width / scale, 0.8f * height / scale});
    add(label);
    if (!small) addGoOnSign();
    return true;
}

void DialogBanner::addGoOnSign() {
    Sprite* sign = Sprite::fromFrame("ui/yelp/backbutton");
    sign->setFlipX(true);
    sign->setScale(0.28f * size().height / sign->size().height);
    sign->setPosition({0.965f * size().width, 0.3f * size().height});
    sign->setOpacity(0);
    const float way = 0.25f * sign->box().size.width;
    // The arrow is fully visible after 1 second, then sways in rounds of 0.8 seconds. Both moves
    // are equally long, so it doesn't wander.
    sign->run(sequence({wait(readingSeconds), fadeIn(0.3f),
                        forever(sequence({easeInOut(Curve::sine, moveBy(0.4f, {way, 0})),
                                          easeInOut(Curve::sine, moveBy(0.4f, {-way, 0}))}))}));
    add(sign);
    TouchListener impatient;
    impatient.began = [sign](Touch&) {
        sign->setOpacity(255);
        // The touch is only watched, not claimed, so it still reaches whatever reacts to the tap.
        return false;
    };
    listen(std::move(impatient));
}
