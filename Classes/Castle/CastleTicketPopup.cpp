/*
 * Builds a popup with two countdowns and a play button and refreshes them once a second. A tap on
 * the button leads to the store without a ticket, asks first if a day is open, and otherwise lets
 * enterCastle() spend a ticket and change the scene. While eventEnd_ is still 0, isOpen() as
 * defined here says no, so the button stays disabled until the end of the event is known.
 */
#include "Castle/CastleTicketPopup.h"

#include "Castle/CastleTickets.h"
#include "Castle/DraculaCastleLayer.h"
#include "Castle/DraculaCastleStoreLayer.h"
#include "Content/Season.h"
#include "Content/TextTable.h"
#include "Engine/Graphics/Frames.h"
#include "Engine/Stage/Stage.h"
#include "Profile/PlayerProfile.h"
#include "Shell/AmountText.h"
#include "Shell/Clock.h"
#include "Shell/I18N.h"
#include "Widgets/FadeTransitionScene.h"
#include "Widgets/Prompts.h"

using namespace engine;

namespace {

constexpr char countdown[] = "COUNTDOWN_TIMER";
constexpr float fadeSeconds = 1;
constexpr float smallText = 0.04f, noteText = 0.03f;

// Drops the open day and returns the castle's scene, so the night begins with the saved game. Called once the day's
// screen is gone and can't change the profile any more.
Scene* castleWithoutDay() {
    GameManager::getInstance()->dropOpenDay();
    return DraculaCastleLayer::createScene();
}

}  // namespace

bool CastleTicketPopup::init(const std::string& title, const std::string& picture, const std::string& text) {
    if (!PopupView::init(stage.inPoints({860, 680}), title, true, "ui/ui_window_thicker")) return false;
    eventTimer_ = addText("", 0.045f, {0.5f, 0.88f}, {0.75f, 0.07f});
    addPicture(picture, {0.5f, 0.63f});
    addText(text, 0.045f, {0.5f, 0.385f}, {0.82f, 0.12f});
    ticketTimer_ = addText("", smallText, {0.5f, 0.3f}, {0.82f, 0.06f});
    addPlayButton();
    Label* note = addText(I18N::_x("*This event can only be completed once.", "Timer for dracula castle event info"),
                          noteText, {0.5f, 0.08f}, {0.89f, 0.05f});
    note->setAlign(Label::Align::left, Label::VerticalAlign::centre);
    fitHeight();
    schedule(countdown, 1, [this](float) { refresh(); });
    // Fills the labels now, or they would stay empty until the first tick.
    refresh();
    return true;
}

void CastleTicketPopup::addPlayButton() {
    // Both sizes are shares of the window. If the height comes to 0.1 in a window of 1000 by 800,
    // the button is 80 points high, and its width is 2.5 * 80 / 1000 = 0.2, or 200 points.
    const float height = 0.8f * frames.get("ui/greenbutton_normal")->size().height / getWindow()->size().height;
    const float width = 2.5f * height * getWindow()->size().height / getWindow()->size().width;
    play_ = addButton("ui/greenbutton", castleTickets::text(" / "), {0.5f, 0.19f}, {width, height}, [this] { play(); });
    play_->setName("play");
    play_->setIcon("ui/invitation", "ui/invitation", -0.035f);
}

bool CastleTicketPopup::isOpen() const {
    return unixTime() < eventEnd_;
}

void CastleTicketPopup::refresh() {
    // The server may take a while to say when the event ends.
    if (eventEnd_ == 0) eventEnd_ = seasons::halloween.endTime();
    const bool open = isOpen();
    eventTimer_->setVisible(open);
    play_->setEnabled(open && !entered_);
    play_->setOpacity(open ? 255 : 128);
    // Tickets that are due must be added before the count is read for the timer and the button's
    // text.
    if (open) castleTickets::refill();
    ticketTimer_->setVisible(open && castleTickets::count() < castleTickets::most);
    play_->getLabel()->setText(castleTickets::text(" / "));
    // After the end, eventEnd_ - unixTime() would be negative and become a huge number as
    // std::uint32_t.
    if (!open) return;
    eventTimer_->setText(
        I18N::I18nUtils::formatMatch(I18N::_x("Event ends in: %s1", "%s1 is timer for dracula castle event."),
                                     getTimeString(std::uint32_t(eventEnd_ - unixTime()))));
    ticketTimer_->setText(
        I18N::I18nUtils::formatMatch(I18N::_x("New invitation in: %s1", "%s1 is timer for dracula castle ticket."),
                                     getCountDownTimeString(castleTickets::secondsToNext())));
}

void CastleTicketPopup::play() {
    if (castleTickets::count() < 1) return stage.push(DraculaCastleStoreLayer::createScene(0, {}));
    if (!PlayerProfile::getInstance()->isDayOpen()) return enterCastle();
    // The day being played would be lost.
    showQuitPrompt(parent(), [this] { enterCastle(); });
}

void CastleTicketPopup::enterCastle() {
    // The order matters: once entered_ is set, spend() isn't reached, so a second tap during the
    // fade costs no second ticket.
    if (entered_ || !castleTickets::spend()) return;
    entered_ = true;
    refresh();
    // Passes the function, not its result, so the day isn't dropped on this line but when the
    // transition asks for the castle.
    stage.replace(FadeTransitionScene::createScene(castleWithoutDay, fadeSeconds));
}
