/*
 * Looks up each named command in a table and calls its function with the value.
 * applyServerCommands does this at once, or, while a day is open, appends the commands as text to
 * the profile. applyWaitingCommands turns that text back into lists once the day is closed. Both
 * ways end in apply, which saves the profile and then, if a command moved the day or chapter, goes
 * to the start scene. Both entry points also set up the listener for the day's end.
 */
#include "Title/ServerCommands.h"

#include <algorithm>
#include <iterator>
#include <sstream>
#include <utility>

#include "Content/Decoration.h"
#include "Content/GameManager.h"
#include "Content/OwnedUpgrade.h"
#include "Engine/Input/Events.h"
#include "Engine/Stage/Stage.h"
#include "Engine/System/Log.h"
#include "Profile/PlayerProfile.h"
#include "Quests/AchievementSystem.h"
#include "Server/Analytics.h"
#include "Server/PlayfabHelper.h"
#include "Shell/GameEvents.h"

namespace {

constexpr int mostFunds = 175000;  // cents
constexpr int mostCoins = 500;
constexpr int lastDay = 100000;
constexpr int lastChapter = 4;  // means the time after chapter 3
constexpr std::size_t longestNamed = 40;

// What one list of commands has already done.
struct Round {
    // Allows one grant of money in each list. Lists that waited together each get a Round of their
    // own, so one grant doesn't use up another's.
    bool gaveFunds = false;
    bool changedDay = false;
};

bool isWithin(int value, int most) {
    return value >= 1 && value <= most;
}

// An empty type counts as "no such item", and nothing is added.
bool own(const InteriorItem& item) {
    if (item.type.empty()) return false;
    decoration::own(item);
    return true;
}

template <char const* type>
bool addOfType(int id, Round&) {
    return own(GameManager::getInstance()->getInteriorItemByID(type, unsigned(id)));
}

bool addItem(int id, Round&) {
    const auto things =
        GameManager::getInstance()->getInteriorItemsByTypes({"WALL", "FLOOR", "PIZZABOX", "EXTERIOR"}, true);
    // The id is compared across all four types, and the first match is taken.
    const auto thing = std::find_if(things.begin(), things.end(), [id](const auto& item) { return item.id == id; });
    return thing != things.end() && own(*thing);
}

bool setDay(int day, Round& round) {
    if (!isWithin(day, lastDay)) return false;
    PlayerProfile::getInstance()->setCurrentDay(day);
    round.changedDay = true;
    return true;
}

bool setChapter(int chapter, Round& round) {
    if (!isWithin(chapter, lastChapter)) return false;
    GameManager::getInstance()->setProgressToChapterStart(chapter);
    round.changedDay = true;
    return true;
}

bool addFunds(int cents, Round& round) {
    // The order matters: an amount out of range is refused before the mark is set. Of the values
    // 200000, 500 and 500 in one list, the first is refused, the second is given, and the third is
    // refused because money was already given.
    if (!isWithin(cents, mostFunds) || std::exchange(round.gaveFunds, true)) return false;
    PlayerProfile::getInstance()->addFundsIAP(cents);
    // Set before the events go out, so that a listener that reads it finds this amount.
    PlayfabHelper::lastBoughtMoneyPack = {cents, "VM"};
    engine::events.send(gameEvents::fundsChanged);
    engine::events.send(gameEvents::gotFundsInform);
    return true;
}

bool addCoins(int coins, Round&) {
    if (!isWithin(coins, mostCoins)) return false;
    PlayerProfile::getInstance()->addCoins(coins);
    return true;
}

bool addTopping(int number, Round&) {
    const Topping topping = Topping(number);
    // The eggplant is handed over as a plant in the profile, not unlocked as a topping, so it must
    // be handled before the check below.
    if (topping == Topping::EGGPLANT) {
        PlayerProfile* profile = PlayerProfile::getInstance();
        profile->setPlantHasReceived("eggplant", true);
        profile->setPlantState("eggplant", 0);
        profile->setPlantWithered("eggplant", false);
        profile->setPlantHasSeenTutorial("eggplant", true);
        return true;
    }
    // The cast above accepts any number; this check stops those that aren't among the toppings.
    if (!GameManager::getInstance()->getToppingItems().contains(topping)) return false;
    GameManager::getInstance()->unlockTopping(topping);
    GameManager::getInstance()->scheduleFestival();
    return true;
}

// Matches by item number, while the profile is asked by the upgrade's id. An upgrade that is
// already unlocked is only activated; a new one is taken as of the current day. Either way the
// command counts as carried out.
bool addUpgrade(int number, Round&) {
    for (const UpgradeItemEntry& upgrade : GameManager::getInstance()->getUpgradeItems(GameManager::anyChapter, true)) {
        if (upgrade.itemNumber != number) continue;
        PlayerProfile* profile = PlayerProfile::getInstance();
        if (profile->getUpgradeUnlocked(upgrade.id))
            profile->activateUpgradeItem(upgrade.id);
        else
            takeUpgrade(upgrade, profile->getCurrentDay());
        return true;
    }
    return false;
}

bool addAchievement(int id, Round&) {
    AchievementSystem* achievements = AchievementSystem::getInstance();
    // An id of 0 in the answer means that there is no such achievement.
    const std::uint32_t known = achievements->getAchievement(std::uint32_t(id)).id;
    if (known != 0) achievements->ForceUnlockAchievement(known);
    return known != 0;
}

// Adapts a member function of Analytics to the form the table needs. The value is ignored, and the
// command is never refused.
template <void (Analytics::*action)()>
bool tellAnalytics(int, Round&) {
    (Analytics::getInstance()->*action)();
    return true;
}

// Named arrays, since a string literal can't be a template argument and addOfType takes the type
// as one.
constexpr char box[] = "PIZZABOX", wall[] = "WALL", floor[] = "FLOOR", exterior[] = "EXTERIOR";

constexpr struct {
    const char* name;
    bool (*apply)(int value, Round& round);  // false: refused, nothing has changed
    // True: if a bankrupt day starts over, what the command did is lost, and the command is carried out again. Money is
    // never lost.
    bool isLostWithDay = true;
} table[] = {
    {"addbox", addOfType<box>},
    {"setday", setDay},
    {"additem", addItem},
    {"addwall", addOfType<wall>},
    {"addfloor", addOfType<floor>},
    {"addexterior", addOfType<exterior>},
    {"addfunds", addFunds, false},
    {"addcoins", addCoins},
    {"addtopping", addTopping},
    {"addupgrade", addUpgrade},
    {"addachievement", addAchievement},
    {"setchapter", setChapter},
    {"getcache", tellAnalytics<&Analytics::PostCache>, false},
    {"getprofile", tellAnalytics<&Analytics::PostProfile>, false},
    {"resetcache", tellAnalytics<&Analytics::reset>, false},
};

// The name must match exactly, capitals included. Gives a pointer into the table, or null for an
// unknown name.
const auto* find(const ServerCommand& command) {
    const auto known =
        std::find_if(std::begin(table), std::end(table), [&](const auto& entry) { return command.name == entry.name; });
    return known == std::end(table) ? nullptr : known;
}

// The form that applyWaitingCommands reads back, a name, a space and a number, such as "addcoins
// 50". Change both together.
std::string lineOf(const ServerCommand& command) {
    return command.name + " " + std::to_string(command.value);
}

void logLeftOut(const ServerCommand& command) {
    engine::Log::warning("Server", "The command \"%s\" %d is left out", command.name.substr(0, longestNamed).c_str(),
                         command.value);
}

// Kept in the saved game: the player may quit before the day is over. One command a line, and an empty line after each
// list.
void waitForTheDaysEnd(const std::vector<ServerCommand>& commands) {
    PlayerProfile* profile = PlayerProfile::getInstance();
    // New lines go after those already waiting, so the lists are carried out in the order they
    // came. Only names are checked here; values are checked when the commands are applied.
    std::string lines = profile->getWaitingCommands();
    for (const ServerCommand& command : commands)
        if (find(command))
            lines += lineOf(command) + "\n";
        else
            logLeftOut(command);
    lines += "\n";
    profile->setWaitingCommands(lines);
    profile->Save(false);
}

void listenForTheDaysEnd() {
    // A static local is set up once, so calling this function again adds no second listener.
    [[maybe_unused]] static const engine::ListenerHandle dayEnds = engine::events.listen(gameEvents::dayClosed, [] {
        // After a night in the castle the commands wait for the title: the castle's last page is busy with its own
        // presents, and has no popup for money.
        if (PlayerProfile::getInstance()->wasInCastle()) return;
        // Waits for the next frame: right now the night is still counting the day's money.
        engine::stage.post(applyWaitingCommands);
    });
}

void apply(const std::vector<std::vector<ServerCommand>>& lists) {
    bool changedDay = false;
    for (const auto& commands : lists) {
        Round round;
        for (const ServerCommand& command : commands) {
            const auto* known = find(command);
            // A refused command is logged like an unknown one, and the rest of the list goes on.
            if (known && known->apply(command.value, round)) {
                // Noted in the same form as a waiting command, so that it can be carried out
                // again.
                if (known->isLostWithDay) PlayerProfile::getInstance()->noteCarriedOutCommand(lineOf(command));
                continue;
            }
            logLeftOut(command);
        }
        changedDay |= round.changedDay;
    }
    PlayerProfile::getInstance()->Save(true);
    // Comes after all lists and after saving, so several changes of day or chapter lead to a
    // single change of scene.
    if (changedDay) GameManager::getInstance()->gotoStartScene();
}

}  // namespace

void applyServerCommands(const std::vector<ServerCommand>& commands) {
    // Without this the game would save, perhaps sign in to the cloud, and then ask the server again.
    if (commands.empty()) return;
    listenForTheDaysEnd();
    if (PlayerProfile::getInstance()->isDayOpen()) return waitForTheDaysEnd(commands);
    apply({commands});
}

void applyWaitingCommands() {
    listenForTheDaysEnd();
    PlayerProfile* profile = PlayerProfile::getInstance();
    std::istringstream lines(profile->getWaitingCommands());
    if (lines.str().empty() || profile->isDayOpen()) return;
    // A line that doesn't parse, such as the empty one after each list, starts a new list.
    // "addcoins 50", empty, "setday 12", empty gives {addcoins 50}, {setday 12} and a last empty
    // list, for which apply has nothing to do.
    std::vector<std::vector<ServerCommand>> lists(1);
    for (std::string line; std::getline(lines, line);) {
        std::istringstream words(line);
        if (ServerCommand command; words >> command.name >> command.value)
            lists.back().push_back(command);
        else
            lists.emplace_back();
    }
    // Emptied before apply, whose save then stores the results together with the empty text.
    // Otherwise the same commands would be carried out again next time.
    profile->setWaitingCommands("");
    apply(lists);
}
