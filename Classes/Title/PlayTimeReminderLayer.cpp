/*
 * Turns the time already played into waits and runs them as actions on this node. init reads the
 * clock once; after that the actions alone keep the time. Messages appear as labels on the host,
 * while earnings change through the multiplier in GameManager, which becomes 0.5 after three hours
 * and 0 after five.
 */
#include "Title/PlayTimeReminderLayer.h"

#include "Content/GameManager.h"
#include "Engine/Actions/Actions.h"
#include "Engine/Stage/Stage.h"
#include "Engine/Text/Label.h"
#include "Profile/PlayerProfile.h"
#include "Shell/Clock.h"
#include "Shell/Translation.h"

using namespace engine;

namespace {

constexpr const char* texts[] = {
    "您累计在线时间已满1小时。",
    "您累计在线时间已满2小时。",
    "您累计在线时间已满3小时，请您下线休息，做适当身体活动。",
    "您已经进入疲劳游戏时间，您的游戏收益将降为正常值的50%，请您尽快下线休息，做适当身体活动。",
    "您已进入不健康游戏时间，请您立即下线休息。如不下线，您的身体健康将受到损害，您的收益已降为零。",
};
constexpr int tired = 3, unhealthy = 4;

constexpr std::int64_t hour = 3600, halfEarnings = 3 * hour, noEarnings = 5 * hour;
// Moments counted from the start of play. The fourth comes 5 seconds after the third because
// showTexts keeps a label for 1 + 3 + 1 seconds, so one message ends as the next begins.
constexpr struct {
    std::int64_t played;  // seconds
    int text;
} reminders[] = {{hour, 0},
                 {2 * hour, 1},
                 {halfEarnings, 2},
                 {halfEarnings + 5, tired},
                 {halfEarnings + hour / 2, tired},
                 {halfEarnings + hour, tired},
                 {halfEarnings + 3 * hour / 2, tired}};
constexpr float lastReminderEvery = 900;

constexpr Colour yellow{255, 236, 105};

void earn(float share) {
    GameManager::getInstance()->moneyMultiplier = share;
}

}  // namespace

PlayTimeReminderLayer* PlayTimeReminderLayer::create(Node* host) {
    return make<PlayTimeReminderLayer>(host);
}

bool PlayTimeReminderLayer::init(Node* host) {
    if (!Node::init()) return false;
    host_ = host;
    host->add(this);
    const std::int64_t played = unixTime() - PlayerProfile::getInstance()->getPlayStartedTime();
    if (played < 0) return true;  // the clock has been turned back: the time played is unknown
    // Moments already past are skipped: at 7200 seconds played the first is left out, the second
    // shows at once and the third waits 3600 seconds.
    for (const auto& reminder : reminders)
        if (played <= reminder.played) remindAt(played, reminder.played, reminder.text);

    // A moment in the past gives a wait of 0, so a player who comes back after four hours earns
    // half at once.
    const auto until = [played](std::int64_t moment) {
        return wait(float(std::max<std::int64_t>(0, moment - played)));
    };
    if (played > halfEarnings && played < noEarnings) showTexts(texts[tired]);
    // Left out after five hours, or two waits of 0 would set both 0.5 and 0.
    if (played < noEarnings) run(sequence({until(halfEarnings), call([] { earn(0.5f); })}));
    run(sequence({until(noEarnings), call([this] {
                      earn(0);
                      run(forever(sequence({call([this] { showTexts(texts[unhealthy]); }), wait(lastReminderEvery)})));
                  })}));
    return true;
}

void PlayTimeReminderLayer::remindAt(std::int64_t played, std::int64_t moment, int text) {
    run(sequence({wait(float(moment - played)), call([this, text] { showTexts(texts[text]); })}));
}

void PlayTimeReminderLayer::showTexts(const std::string& text) {
    // The texts are Chinese whatever the game's language, so the font is asked for by a fixed
    // code.
    Label* label = Label::create(Translation::bmFontForLanguage("zh-CN", true), text);
    if (!label) return;
    const Size screen = stage.windowSize();
    const auto height = [screen](float share) { return Vec2(screen.width / 2, share * screen.height); };
    label->setFontSize(0.6f * label->defaultFontSize());
    label->setTextColour(yellow);
    label->setShadow(Colour4::black, {2, -2});
    label->setAlign(Label::Align::centre);
    label->setLetterBreaks(Label::LetterBreaks::always);
    label->setMaxWidth(0.9f * screen.width);
    label->setPosition(height(0.52f));
    label->setOpacity(0);
    label->run(sequence({together({fadeIn(1), moveTo(1, height(0.53f))}), moveTo(3, height(0.54f)),
                         together({fadeOut(1), moveTo(1, height(0.55f))}), removeSelf()}));
    host_->add(label, 1000);
}
