/*
 * Builds a popup with a wheel of years, two arrows that turn it and a Continue button that stays
 * disabled until a year is chosen. The wheel reports its changes to onAgeChanged(), which keeps
 * the button in step with it. confirm() saves the age, closes the popup and hands the age on. If
 * Continue is tapped while the wheel turns, confirm() only stops the wheel and sets `hurried_`;
 * the report that the wheel has come to rest then leads back to confirm().
 */
#include "Title/AgeGate.h"

#include <algorithm>

#include "Engine/Actions/Actions.h"
#include "Engine/Stage/Stage.h"
#include "Engine/System/Device.h"
#include "Profile/PlayerProfile.h"
#include "Shell/AudioManager.h"
#include "Shell/BuildSettings.h"
#include "Shell/I18N.h"
#include "Title/YearWheel.h"
#include "Widgets/Colours.h"
#include "Widgets/GameLabel.h"
#include "Widgets/PropAnimations.h"

using namespace engine;

namespace {
constexpr Colour waiting{192, 192, 192};
constexpr int faint = 140;  // opacity of the disabled button: grey alone would only turn it into another green
// Where the wheel is, as fractions of the popup's width and height.
constexpr Rect opening{0.254f, 0.4535f, 0.492f, 0.377f};
// The height of a year, as a fraction of the frame's: the years above and below must not touch the frame.
constexpr float entryHeight = 0.75f;
// The lowest age that is saved: 0 would mean that the player hasn't answered.
constexpr int youngest = 1;
}  // namespace

AgeGate* AgeGate::create(std::function<void(int)> answered) {
    return make<AgeGate>(std::move(answered));
}

bool AgeGate::init(std::function<void(int)> answered) {
    if (!PopupView::init(stage.inPoints({640, 640}), I18N::_x("When were you born?", "Title for the Age Gate popup"),
                         false, "ui/ui_window"))
        return false;
    answered_ = std::move(answered);
    buildLayer();
    return true;
}

// Positions are fractions of the window's size. The frame comes first, because its original height
// determines how tall a year on the wheel is.
void AgeGate::buildLayer() {
    const Size room = window->size();
    const Vec2 middle{0.5f * room.width, 0.642f * room.height};
    NineSlice* frame = NineSlice::fromFrame("AgeGate/agecheck_numberframe");
    const Size number = frame->originalSize();
    frame->setPreferredSize({1.5f * number.width, number.height});
    frame->setPosition(middle);
    window->add(frame, 3);
    for (const float x : {0.128f, 0.871f}) addPicture("AgeGate/line", {x, 0.635f});

    // onAgeChanged() uses both `wheel_` and `confirm_`, so the wheel must not report a change
    // before both are set.
    wheel_ = YearWheel::create({opening.size.width * room.width, opening.size.height * room.height},
                               entryHeight * number.height, [this] { onAgeChanged(); });
    wheel_->setPosition({opening.origin.x * room.width, opening.origin.y * room.height});
    window->add(wheel_);
    // The up arrow hangs by its lower edge and the down arrow by its upper edge, so larger
    // pictures would grow away from each other. Up adds a year to the age, down takes one off.
    addArrow("AgeGate/agecheck_up", 0, 0.721f, 1);
    addArrow("AgeGate/agecheck_down", 1, 0.564f, -1);

    confirm_ = AdvButton::create("AgeGate/greenbutton_regular", "AgeGate/greenbutton_pressed",
                                 "AgeGate/greenbutton_regular", 0.1f, false);
    confirm_->setLabel(I18N::_x("Continue", "Button label for AgeGate confirm button"), 0.45f, gameFont(),
                       kTextColorBrown, kTextColorBrown, {0.8f, 0.7f});
    confirm_->setSoundEffect("Audio/Button Forward", 0.75f);
    confirm_->setPosition({0.5f * room.width, 0.268f * room.height});
    confirm_->setCascadeOpacity(true);
    confirm_->setCascadeColour(true);
    // The disabled look is set by hand here, since onAgeChanged() touches the button only when its
    // enabled state has to change.
    confirm_->setColour(waiting);
    confirm_->setOpacity(faint);
    confirm_->setEnabled(false);
    confirm_->setName("confirm");
    confirm_->addTapCallback([this] { confirm(); });
    // A tap before a year is chosen shows the player where to choose it.
    confirm_->listen(TouchListener{.began = [this, frame](Touch& touch) {
        if (!confirm_->isEnabled() && confirm_->containsWorldPoint(touch.location())) poke(frame);
        return false;
    }});
    window->add(confirm_, 2);
    addPrivacyLink();
    fitHeight();
}

void AgeGate::addArrow(const std::string& picture, float anchor, float height, int years) {
    AdvButton* arrow = AdvButton::create(picture + "_normal", picture + "_pressed", picture + "_normal", 0, false);
    arrow->setAnchor({0.5f, anchor});
    arrow->setPosition({0.868f * window->size().width, height * window->size().height});
    arrow->setSoundEffect("Audio/Button Forward", 0.75f);
    arrow->setName(years > 0 ? "older" : "younger");
    arrow->addTapCallback([this, years] { wheel_->step(years); });
    window->add(arrow, 2);
}

// Without a page in the build settings there is no link at all.
void AgeGate::addPrivacyLink() {
    const std::string page = buildSetting("page.privacy");
    if (page.empty()) return;
    Label* link = addText(I18N::_x("Privacy Policy", "Label for privacy policy hyperlink for agegate dialog"), 0.04f,
                          {0.5f, 0.103f}, {0.8f, 0.08f});
    link->setUnderlined(true);
    TouchListener finger;
    finger.began = [link](Touch& touch) { return link->containsWorldPoint(touch.location()); };
    // The page opens only if the finger is also lifted on the link, so sliding off it cancels the
    // tap.
    finger.ended = [link, page](Touch& touch) {
        if (link->containsWorldPoint(touch.location())) Device::openUrl(page);
    };
    link->listen(std::move(finger));
}

void AgeGate::onAgeChanged() {
    AudioManager::getInstance()->PlaySoundEffect("Audio/WoodTick", 0.75f);
    // A turning wheel counts as an answer, so that Continue can be tapped without waiting. Only a
    // wheel at rest on `noAnswer` disables the button.
    const bool answered = !wheel_->isResting() || wheel_->age() != YearWheel::noAnswer;
    // Acts on a change of state only; otherwise the button would pulse again with each year that
    // passes.
    if (confirm_->isEnabled() != answered) {
        confirm_->setEnabled(answered);
        confirm_->setColour(answered ? Colour::white : waiting);
        confirm_->setOpacity(answered ? 255 : faint);
        if (answered) confirm_->run(sequence({scaleTo(0.1f, 1.1f), scaleTo(0.1f, 1)}));
    }
    // The order of the tests matters: while the wheel turns, `hurried_` is left alone, and once it
    // rests the flag is cleared even if there is no answer. The player then has to tap Continue
    // again.
    if (wheel_->isResting() && std::exchange(hurried_, false) && answered) confirm();
}

// Saves the age and closes. If the wheel is still turning, stops it first: only a year on which it rests counts.
void AgeGate::confirm() {
    if (!wheel_->isResting()) {
        // Set before stop(), so that onAgeChanged() finds the flag even if the wheel reports from
        // within that call.
        hurried_ = true;
        wheel_->stop();
        return;
    }
    // An age of 0 on the wheel is saved as 1.
    const int age = std::max(youngest, wheel_->age());
    PlayerProfile::getInstance()->setPlayerAge(age);
    PlayerProfile::getInstance()->Save(true);
    close();
    // The callback is taken out of the member before it is called, so a second confirm() can't
    // call it again. An empty one is skipped.
    if (const auto answered = std::exchange(answered_, nullptr)) answered(age);
}
