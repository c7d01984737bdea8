/*
 * Runs the receipt's half of the night. init() builds the receipt and two hidden buttons; once the
 * receipt reports that its animation is done, receiptPrinted() shows Okay and asks offerTips() for
 * the other one. A tap on that leads through watchForTips() to the first video, whose callbacks
 * pay with payTips() and then either offer a second video or bring the button back. The flags
 * printed_, watching_ and tipsPaid_ tie these steps together: offerTips() checks all three on
 * every call.
 */
#include "Night/ReceiptScreen.h"

#include <iterator>

#include "Content/GameManager.h"
#include "Engine/Actions/Actions.h"
#include "Engine/Input/Events.h"
#include "Engine/Stage/Stage.h"
#include "Night/DayAccounts.h"
#include "Popups/TipsDoubledLayer.h"
#include "Profile/PlayerProfile.h"
#include "Server/Analytics.h"
#include "Shell/AudioManager.h"
#include "Shell/GameEvents.h"
#include "Shell/I18N.h"
#include "Widgets/Colours.h"
#include "Widgets/GameLabel.h"

using namespace engine;

namespace {

// A longer text leaves no room for the icon.
constexpr int longestTextWithIcon = 12;

constexpr int lastNightWithHand = 1;
constexpr float secondsToHand = 0.5f, secondsOfNotice = 5;

constexpr FunnelPointsType shown[] = {FunnelPointsType::RECEIPT_SHOWED, FunnelPointsType::RECEIPT_SHOWED_2,
                                      FunnelPointsType::RECEIPT_SHOWED_3, FunnelPointsType::RECEIPT_SHOWED_4};

}  // namespace

ReceiptScreen* ReceiptScreen::create(const Night& night, std::function<void()> okay) {
    return make<ReceiptScreen>(night, std::move(okay));
}

bool ReceiptScreen::init(const Night& night, std::function<void()> okay) {
    if (!Node::init()) return false;
    measures_ = NightMeasures::ofScreen();
    day_ = night.day;
    tips_ = night.results.tips;
    add(receipt_ = DayReceipt::create(night, measures_.receiptScale));
    listen(gameEvents::receiptAnimationDone, [this] { receiptPrinted(); });

    const float height = frames.get("ui/nextday_green_normal")->size().height * measures_.buttonScale;
    // A button is NightMeasures::buttonWidth times as wide as it is high. Taking off half that
    // width puts its right edge, not its middle, at 97.5% of the screen's width, less the cutout.
    const float right = 0.975f * stage.visibleSize().width - measures_.cutoutInset;
    const Vec2 place{right - NightMeasures::buttonWidth * height / 2, measures_.buttonsY};
    okay_ = addButton("ui/nextday_green", I18N::__("Okay"), kTextColorBlueDark, {0.9f, 0.9f}, place);
    okay_->setSoundEffect("Audio/Button Back", 1);
    okay_->addTapCallback([this, okay = std::move(okay)] {
        removeHand();
        okay();
    });

    const std::string text = I18N::_x("Extra Tips!", "Button label for a watch rewarded video button");
    extraTips_ = addButton("ui/result", text, {35, 19, 73}, {0.8f, 0.9f}, place + Vec2(0, 1.2f * height));
    // "Extra Tips!" has 11 characters and gets the icon; a translation with 13 goes without.
    if (extraTips_->getLabel()->length() <= longestTextWithIcon)
        extraTips_->setIcon("adbutton_icon", "adbutton_icon", -0.05f);
    extraTips_->addTapCallback([this] { watchForTips(); });

    add(firstVideo_ = SponsorVideo::create(
            "ExtraTips01", [this] { payTips(TipsDoubledLayer::firstBonus); },
            [this] {
                // Has to be cleared first: offerTips() shows nothing while it is set. If tipsPaid_
                // is still false here, the button returns for another try.
                watching_ = false;
                tipsPaid_ ? offerMore() : offerTips();
            }));
    // The bonus is worked out only when this video pays, so the funds it is based on already
    // include the first bonus.
    add(secondVideo_ = SponsorVideo::create(
            "ExtraTips02", [this] { payTips(TipsDoubledLayer::secondBonus(PlayerProfile::getInstance()->getFunds())); },
            nullptr));
    return true;
}

AdvButton* ReceiptScreen::addButton(const std::string& picture, const std::string& text, Colour colour, Vec2 box,
                                    Vec2 place) {
    const float height = frames.get(picture + "_normal")->size().height;
    AdvButton* button = AdvButton::withText(picture, {NightMeasures::buttonWidth * height, height}, text);
    button->setLabel(text, 0.45f, gameFont(), colour, colour, box);
    button->getLabel()->setWrapping(false);
    button->setBaseScale(measures_.buttonScale);
    button->setPosition(place);
    button->setVisible(false);
    add(button, 5);
    return button;
}

void ReceiptScreen::receiptPrinted() {
    // A second event must not add another hand or send the funnel event again.
    if (printed_) return;
    printed_ = true;
    const bool notice = unlockDaysAchievements();
    okay_->setVisible(true);
    offerTips();
    if (day_ <= lastNightWithHand) {
        hand_ = PointingHand::fromAbove({{}, okay_->size()});
        hand_->setVisible(false);
        hand_->run(sequence({wait(notice ? secondsOfNotice : secondsToHand), show()}));
        okay_->add(hand_, 100);
    }
    // Days 1 to 4 send shown[0] to shown[3]; later days send nothing.
    if (day_ >= 1 && day_ <= int(std::size(shown))) Analytics::getInstance()->SendFunnelEvent(shown[day_ - 1]);
}

// Removes the pointing hand for good: a player who comes back to the receipt knows where to tap.
void ReceiptScreen::removeHand() {
    if (hand_) hand_->removeFromParent();
    hand_ = nullptr;
}

// ======== Extra tips

void ReceiptScreen::onVideoReady() {
    scheduleOnce("video-ready", 0.25f, [this](float) { offerTips(); });
}

// May be called at any time, since it checks every condition afresh. A button that is visible and
// enabled is left alone, so its entrance doesn't start over. One that is still shrinking after a
// tap is disabled and passes the check; stopAll() then cancels the shrinking together with the
// hide() at its end, which would otherwise make the button vanish again.
void ReceiptScreen::offerTips() {
    const bool offered =
        printed_ && !watching_ && !tipsPaid_ && tips_ > 0 && receipt_->showsTips() && SponsorVideo::isReady();
    if (!offered || (extraTips_->isVisible() && extraTips_->isEnabled())) return;
    const float scale = measures_.buttonScale;
    extraTips_->stopAll();
    extraTips_->setEnabled(true);
    extraTips_->setVisible(true);
    extraTips_->setScale(0.65f * scale);
    extraTips_->run(sequence(
        {easeOut(Curve::quartic, scaleTo(0.15f, 1.26f * scale)), easeInOut(Curve::sine, scaleTo(0.23f, scale))}));
}

void ReceiptScreen::watchForTips() {
    watching_ = true;
    removeHand();
    extraTips_->setEnabled(false);
    extraTips_->run(sequence({easeIn(Curve::back, scaleTo(0.3f, 0.1f)), hide()}));
    firstVideo_->show();
}

// Serves both videos. Setting tipsPaid_ ends the offer on this screen for good, and the profile is
// saved after the money has been added, so that the saved state contains it.
void ReceiptScreen::payTips(int cents) {
    tipsPaid_ = true;
    PlayerProfile* profile = PlayerProfile::getInstance();
    profile->addFundsIAP(cents);
    profile->Save(true);
    Analytics::getInstance()->logTipsReceived(cents, true);
    AudioManager::getInstance()->PlaySoundEffect("Audio/Receiving Money");
    receipt_->addTips(cents);
    events.send(gameEvents::fundsChanged);
}

// tips_ is still the day's own amount, without the bonus, because payTips() doesn't change it.
void ReceiptScreen::offerMore() {
    if (!SponsorVideo::isReady()) return;
    TipsDoubledLayer::create(tips_, [this] { secondVideo_->show(); })->show(parent());
}
