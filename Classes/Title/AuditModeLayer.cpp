/*
 * Fills a popup with two rows of three buttons. The upper row moves the game to a given day with
 * matching money and repairs, the lower one shifts the time at which play started into the past.
 * Both write straight into the player's progress and then send the event for progress that was
 * updated remotely, so its listeners are told of the change.
 */
#include "Title/AuditModeLayer.h"

#include "Content/GameManager.h"
#include "Engine/Input/Events.h"
#include "Engine/Stage/Stage.h"
#include "Profile/PlayerProfile.h"
#include "Shell/Clock.h"
#include "Shell/GameEvents.h"

using engine::Vec2;

namespace {

constexpr struct Stage {
    const char* name;
    int day;
    int money;  // whole, not cents
    bool hasToppings;
} stages[] = {{"初级", 1, 40, false}, {"中级", 31, 3000, true}, {"高级", 61, 8888, true}};
constexpr int hoursPlayed[] = {1, 3, 5};
constexpr int secondsToReminder = 3;

constexpr Topping ofChapter1[] = {Topping::PEPPERONI, Topping::SAUSAGE,     Topping::MUSHROOM,
                                  Topping::OLIVE,     Topping::BELL_PEPPER, Topping::ONION};

void rebuildTitle() {
    engine::events.send(gameEvents::progressUpdatedRemotely);
}

void leadTo(const Stage& stage) {
    GameManager* game = GameManager::getInstance();
    game->setCurrentDay(stage.day);
    // Funds are kept in cents: 40 becomes 4000.
    game->setCurrentFunds(stage.money * 100);
    // Toppings are only ever added here; a stage without them leaves those already unlocked as
    // they are.
    if (stage.hasToppings)
        for (const Topping topping : ofChapter1) game->unlockTopping(topping);
    PlayerProfile* profile = PlayerProfile::getInstance();
    // Counts the days already finished: 30 for day 31, and 0 for day 1.
    profile->repairOven(stage.day - 1);
    for (int i = 0; i < 2; ++i) profile->repairLocks();
    profile->useBugSpray(stage.day - 1);
    profile->setPlayStartedTime(unixTime());
    rebuildTitle();
}

void pretendToHavePlayed(int hours) {
    // Stops a little short of the full time: for 1 hour the start lies 3597 seconds back, so the
    // hour is complete 3 seconds after the tap.
    PlayerProfile::getInstance()->setPlayStartedTime(unixTime() - hours * 3600 + secondsToReminder);
    rebuildTitle();
}

}  // namespace

bool AuditModeLayer::init() {
    if (!PopupView::init(engine::stage.inPoints({860, 600}), "审核模式", true, "ui/ui_window")) return false;
    // The height is given as a share of the window's height but derived from its width, which
    // keeps the buttons at 4 to 3 in any window. At 860 by 600 it is 0.258.
    const engine::Size button{0.24f, 0.18f * window->size().width / window->size().height};
    const auto x = [](int column) { return 0.23f + 0.27f * float(column); };
    addText("欢迎您使用审核模式。请选择一个选项来继续！", 0.05f, {0.5f, 0.84f}, {0.88f, 0.1f});
    addText("或者，请测试防沉迷系统！", 0.05f, {0.5f, 0.44f}, {0.88f, 0.1f});
    for (int i = 0; i < 3; ++i) {
        const Stage& stage = stages[i];
        // Holding a reference is enough, because `stages` outlives the popup.
        addButton("ui/greenbutton", stage.name, {x(i), 0.64f}, button, [&stage] { leadTo(stage); });
        const int hours = hoursPlayed[i];
        addButton("ui/greenbutton", "已玩：" + std::to_string(hours) + "小时", {x(i), 0.24f}, button,
                  [hours] { pretendToHavePlayed(hours); });
    }
    return true;
}
