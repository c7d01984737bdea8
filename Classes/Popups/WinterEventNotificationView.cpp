/*
 * Shows one of two notices, depending on whether the event's dates have begun. Before them,
 * showComing adds a countdown that a timer refreshes through countDown. When the dates begin while
 * the popup is open, countDown switches to showStarted, which stops the timer and puts up the
 * other notice.
 */
#include "Popups/WinterEventNotificationView.h"

#include "Content/Season.h"
#include "Content/TextTable.h"
#include "Engine/Stage/Stage.h"
#include "Shell/AmountText.h"
#include "Shell/Clock.h"
#include "Shell/I18N.h"
#include "Widgets/Colours.h"

using I18N::_x;

namespace {
constexpr int firstEventDay = 3;  // the festival's visitors don't come before this day of the game
}

bool WinterEventNotificationView::init() {
    if (!PopupView::init(engine::stage.inPoints({860, 680}), _x("Vovivo Dovodivadu", "Title for winter event popups"),
                         false, "ui/ui_window_thicker"))
        return false;
    addPicture("giftbox_header_xmas_wreath_small", {0.5f, 0.99f});
    addPicture("season_event_start_illustration", {0.5f, 0.7f});
    if (seasons::christmas.isInDates())
        showStarted();
    else
        showComing();
    fitHeight();
    return true;
}

void WinterEventNotificationView::addNotice(const std::string& text) {
    // Begins a new page, so that the second notice can follow the first in the same window.
    newPage();
    addText(text, 0.05f, {0.5f, 0.37f}, {0.82f, 0.2f});
    addButton("ui/greenbutton", _x("Okay", "Button label for seasonal event info popup"), {0.5f, 0.14f},
              {0.205f, 0.105f}, [this] { close(); });
}

void WinterEventNotificationView::showComing() {
    addNotice(
        _x("The Winter Festival is coming! Get ready for the holiday season!", "winter event pre popup description"));
    // Comes after addNotice, which starts the page that this label belongs to, and before
    // countDown, which writes into it.
    countdown_ = addText("", 0.05f, {0.5f, 0.24f}, {0.82f, 0.08f});
    countdown_->setTextColour(kTextColorRed);
    countDown();
    // Twice a second keeps the text within about half a second of the clock.
    schedule("eventTimerUpdate", 0.5f, [this](float) { countDown(); });
}

void WinterEventNotificationView::countDown() {
    // Returns here because the page has changed, and the countdown's label is no longer to be
    // written.
    if (seasons::christmas.isInDates()) return showStarted();
    // The time before the event ends when the event starts. If that moment has just passed, the
    // difference is held at 0: -3 as an unsigned number would show as a wait of 4294967293
    // seconds.
    const std::int64_t start = seasons::beforeChristmas.endTime();
    // Stays empty until the server has sent the date.
    countdown_->setText(start ? getTimeString(std::uint32_t(std::max<std::int64_t>(start - unixTime(), 0))) : "");
}

void WinterEventNotificationView::showStarted() {
    // Stops the timer first, or each further tick would build the notice again. init can also come
    // here directly, before a timer was started.
    unschedule("eventTimerUpdate");
    // A player who has reached day 3 gets the plain message. On day 1 or 2 the text also says on
    // which day the event starts for him.
    if (GameManager::getInstance()->getCurrentDay() >= firstEventDay)
        return addNotice(
            _x("Happy Holidays! The Winter Festival Event has started. Grab the limited edition winter decors before "
               "they are gone!",
               "winter event start pop description"));
    const std::string text =
        _x("Happy Holidays! The Winter Festival Event has started. Grab the limited edition winter decors before they "
           "are gone! Event starts on day %d1.",
           "winter event start pop description, %d1 is event starting day");
    addNotice(I18N::I18nUtils::formatMatch(text, firstEventDay));
}
