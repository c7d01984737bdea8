/*
 * A tap that ends on the box flips selected_, which steps the lid through its pictures and slides
 * the small buttons out or back in. The pressed look is separate: the box with a lid sinks a
 * little, and the compact one grows. Small buttons start hidden inside the box, so they should be
 * added before it is opened: the slide moves only those present when the state changes.
 */
#include "Title/SocialCategoryButton.h"

#include <algorithm>

#include "Engine/Actions/Actions.h"
#include "Shell/AudioManager.h"

using namespace engine;

namespace {
constexpr float pressDepth = 0.04f;  // as a fraction of the box's height
constexpr float pressGrowth = 1.2f;  // scale of the compact box while it is pressed
constexpr int lidAction = 1;
}  // namespace

SocialCategoryButton* SocialCategoryButton::create(float expandHeight, bool compact) {
    return make<SocialCategoryButton>(expandHeight, compact);
}

bool SocialCategoryButton::init(float expandHeight, bool compact) {
    const std::string box = compact ? "topbox" : "UI2_title_socialbottom";
    if (!Button::init(box, box, "")) return false;
    expandHeight_ = expandHeight;
    compact_ = compact;
    setCascadeOpacity(true);
    setCascadeColour(true);
    onTouch([this](Ref*, TouchPhase phase) { itemButtonPressed(phase); });

    // Lies below the pictures, which are added at 2, so the buttons come out from behind them.
    add(column_ = Node::create(), 1);
    std::vector<std::string> pictures{compact ? "topbox" : "UI2_title_boxbutton_normal"};
    if (!compact) pictures.insert(pictures.end(), {"UI2_title_socialtop01", "UI2_title_socialtop02"});
    for (const std::string& picture : pictures) {
        Sprite* frame = Sprite::fromFrame(picture);
        frame->setPosition(Vec2(size()) / 2);
        frame->setCascadeOpacity(true);
        frame->setCascadeColour(true);
        add(frame, 2);
        frames_.push_back(frame);
    }
    Sprite* icon = Sprite::fromFrame("UI2_title_socialicon");
    icon->setPosition(Vec2(frames_[0]->size()) / 2);
    // Belongs to the shut lid, and so disappears with it when another picture is shown.
    frames_[0]->add(icon);
    showFrame(0);
    return true;
}

void SocialCategoryButton::addSubButton(Button* button) {
    if (!button) return;
    button->setPosition(inside());
    button->setVisible(false);
    column_->add(button);
    buttons_.push_back(button);
}

void SocialCategoryButton::itemButtonPressed(TouchPhase phase) {
    if (phase == TouchPhase::began) AudioManager::getInstance()->PlaySoundEffect("Audio/Button Forward");
    if (phase != TouchPhase::ended) return;
    input.ignoreDoubleClick();
    setSelected(!selected_);
}

void SocialCategoryButton::onPressStateChangedToPressed() {
    // A second press without a release would store the lowered place as the resting one, and the
    // box would creep down.
    if (pressed_) return;
    pressed_ = true;
    if (compact_) return frames_[0]->setScale(pressGrowth);
    restingY_ = position().y;
    setY(restingY_ - pressDepth * size().height);
}

void SocialCategoryButton::onPressStateChangedToNormal() {
    // Without a press before it, restingY_ may be out of date, so the box must not be moved there.
    if (!std::exchange(pressed_, false)) return;
    if (compact_) return frames_[0]->setScale(1);
    setY(restingY_);
}

void SocialCategoryButton::setSelected(bool selected) {
    if (selected == selected_) return;
    selected_ = selected;
    if (!compact_) moveLid(selected);
    animateButtons(!selected);
}

void SocialCategoryButton::moveLid(bool open) {
    // A quick second tap must not leave two sequences switching pictures against each other.
    stop(lidAction);
    std::vector<Action*> steps;
    // Shutting waits for the buttons: with three pictures the shut lid appears after 0.3 + 0.1 +
    // 0.1 = 0.5 seconds, just as long as their slide back takes.
    if (!open) steps.push_back(wait(0.3f));
    for (int i = 0; i < int(frames_.size()); ++i) {
        const int frame = open ? i : int(frames_.size()) - 1 - i;
        steps.push_back(call([this, frame] { showFrame(frame); }));
        steps.push_back(wait(0.1f));
    }
    Action* lid = sequence(steps);
    lid->setTag(lidAction);
    run(lid);
}

void SocialCategoryButton::showFrame(int index) {
    const int shown = std::clamp(index, 0, int(frames_.size()) - 1);
    for (int i = 0; i < int(frames_.size()); ++i) frames_[std::size_t(i)]->setVisible(i == shown);
}

void SocialCategoryButton::animateButtons(bool collapse) {
    if (buttons_.empty()) return;
    // Spaces one or two buttons like three: else they would stand far from the box.
    const float count = float(std::max<std::size_t>(buttons_.size(), 3));
    const float height = size().height, button = buttons_[0]->size().height;
    // Shares the free height as equal gaps. With expandHeight_ 500, a box of 100 and three buttons
    // of 80, the gap is (500 - 100 - 240) / 4 = 40 and the step 120, so the buttons go to 180, 300
    // and 420. With -500 the step is -130, and they go down.
    const float step = (expandHeight_ - height - count * button) / (count + 1) + button;
    float place = height;
    for (Button* each : buttons_) {
        place += step;
        // Ends a slide still under way, whose hide() could otherwise come after the button has
        // been sent out again.
        each->stopAll();
        if (collapse)
            each->run(sequence({easeIn(Curve::back, moveTo(0.5f, inside())), hide()}));
        else
            each->run(sequence({engine::show(), wait(0.1f),
                                easeOut(Curve::back, moveTo(0.5f, {inside().x, place - each->size().height / 2}))}));
    }
}
