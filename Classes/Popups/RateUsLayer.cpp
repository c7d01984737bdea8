/*
 * Leads the player through a short talk in one window. init() notes the time and asks the first
 * question. Yes leads to the offer to rate and No to a request for suggestions. Each step calls
 * showMessage(), which clears the page, and then addAnswer() for its buttons. shouldShow() decides
 * beforehand from the day, the language and what init() and rate() have saved.
 */
#include "Popups/RateUsLayer.h"

#include <algorithm>
#include <string_view>

#include "Content/TextTable.h"
#include "Engine/Stage/Stage.h"
#include "Engine/System/Device.h"
#include "Profile/PlayerProfile.h"
#include "Shell/BuildSettings.h"
#include "Shell/Clock.h"
#include "Shell/DeviceInfo.h"
#include "Shell/I18N.h"

using namespace engine;
using I18N::_x;

namespace {

// The first day on which shouldShow() may agree.
constexpr int firstDay = 7;
constexpr std::int64_t silence = 12 * 60 * 60;  // seconds from one question to the next
// Players whose phones speak these languages aren't asked.
constexpr std::string_view leftAlone[] = {"tr", "fa", "az", "fi", "cs", "ir", "fr"};

constexpr char titleNote[] = "Title for RateUs popup";
constexpr char messageNote[] = "Message for the Rate Us popup";
constexpr char buttonNote[] = "Button label for the Rate Us popup";

}  // namespace

bool RateUsLayer::shouldShow(int day) {
    const PlayerProfile* profile = PlayerProfile::getInstance();
    // Just the first two letters count: "fr-CA" is compared as "fr".
    const std::string language = getSystemLanguage(true).substr(0, 2);
    return !profile->isRateUsDisabled() &&
           std::find(std::begin(leftAlone), std::end(leftAlone), language) == std::end(leftAlone) && day >= firstDay &&
           unixTime() >= profile->getRateUsTime();
}

bool RateUsLayer::init() {
    if (!PopupView::init(stage.inPoints({760, 480}), _x("Having Fun?", titleNote), true, "ui/ui_window")) return false;
    // The header is decoration: without its file the popup opens all the same.
    if (Sprite* header = Sprite::fromFile("rateus_header.png")) {
        header->setAnchor({0.5f, 0});
        header->setPosition({window->size().width / 2, getHeaderTop()});
        window->add(header);
    }
    window->setY(0.4f * size().height);
    // What is stored is the earliest time for the next question, not the time of this one, so
    // shouldShow() compares it with the clock directly. It is saved at once, before any answer, so
    // that leaving the game now doesn't bring the question back early.
    PlayerProfile::getInstance()->setRateUsTime(unixTime() + silence);
    PlayerProfile::getInstance()->Save(true);
    showLayerQuestion();
    return true;
}

void RateUsLayer::showMessage(const std::string& title, const std::string& message) {
    engine::input.cancelTouch();  // a quick second tap doesn't answer what nobody has read
    titleLabel->setText(title);
    // Removes the old text and buttons, so answers have to be added after showMessage(), not
    // before.
    newPage();
    addText(message, 0.09f, {0.5f, 0.65f}, {0.8f, 0.39f});
}

void RateUsLayer::addAnswer(const std::string& picture, const std::string& text, float x,
                            std::function<void()> tapped) {
    // Answers differ in picture, text and x alone: a pair stands at 0.28 and 0.72, a single one at
    // 0.5.
    addButton(picture, text, {x, 0.29f}, {0.365f, 0.25f}, std::move(tapped));
}

void RateUsLayer::showLayerQuestion() {
    showMessage(_x("Having Fun?", titleNote), _x("Are you enjoying Fine Crust, Grand Crust?", messageNote));
    addAnswer("ui/greenbutton", _x("Yes", buttonNote), 0.28f, [this] { showLayerAnswerYes(); });
    addAnswer("ui/redbutton", _x("No", buttonNote), 0.72f, [this] { showLayerAnswerNo(); });
}

void RateUsLayer::showLayerAnswerYes() {
    showMessage(_x("Great!", titleNote), _x("Rate the game and let us know what you think!", messageNote));
    addAnswer("ui/greenbutton", _x("Rate us", buttonNote), 0.5f, [this] {
        // The popup closes even if rate() finds no page to open.
        rate();
        close();
    });
}

void RateUsLayer::showLayerAnswerNo() {
    const std::string address = buildSetting("mail.support");
    std::string message = _x(
        "Please send your suggestions for improving the game to %s. Your feedback is truly appreciated.", messageNote);
    // Without a support address the sentence that contains %s can't be used, so a shorter one
    // takes its place. Otherwise the address is filled in after translation, wherever the
    // translator has put %s.
    if (address.empty())
        message = _x("Your feedback is truly appreciated.", messageNote);
    else
        replace(message, "%s", address);
    showMessage(_x("Sorry!", titleNote), message);
    addAnswer("ui/greenbutton", _x("Okay", buttonNote), 0.5f, [this] { close(); });
}

void RateUsLayer::rate() {
    const std::string page = buildSetting("page.rate." + getPlatformCode());
    // Without a store page nothing has been rated: the player may be asked another night.
    if (page.empty()) return;
    // Opening the page counts as a rating, since nothing here learns what the player does there.
    // The mark is saved first because openUrl() may take him out of the game.
    PlayerProfile::getInstance()->setRateUsDisabled(true);
    PlayerProfile::getInstance()->Save(true);
    Device::openUrl(page);
}
