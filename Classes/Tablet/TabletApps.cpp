// The table of the tablet's apps. A new app gets a row.
#include <algorithm>

#include "Content/GameManager.h"
#include "Profile/PlayerProfile.h"
#include "Shell/I18N.h"
#include "Tablet/AchievementsApp.h"
#include "Tablet/DeliveryApp.h"
#include "Tablet/QuestApp.h"
#include "Tablet/ReviewsApp.h"
#include "Tablet/StoriesApp.h"

namespace {

// The reviews app is present from this day on: not yet on day 32, but on day 33.
constexpr int firstReviewDay = 33;

using Type = TabletApp::Type;

GameManager& game() {
    return *GameManager::getInstance();
}

PlayerProfile& profile() {
    return *PlayerProfile::getInstance();
}

// The table stores plain function pointers that return a TabletApp*. Each App::create() returns
// its own class, so its address wouldn't fit; this wrapper converts the result.
template <class App>
TabletApp* create(engine::Size area, TabletApp::Ways ways) {
    return App::create(area, std::move(ways));
}

// Without captures, a lambda converts to a plain function pointer, which the constexpr table
// needs. The lambdas in the rows must stay free of captures, too; they fetch the game or the
// profile when they are called.
constexpr auto always = [] { return true; };

// The values follow the fields of TabletAppEntry: type, icon, name, caption, present, news, seen,
// create. Stories has nothing to mark when opened and gives an empty function instead of null, so
// every row can be called alike.
constexpr TabletAppEntry apps[] = {
    {Type::PIE_CHART, "ui/zavid_appicon_piechart", "piechart",
     Text("Pie Chart", "Pie Chart icon caption, keep it short as possible"),
     [] { return game().getCurrentDay() >= firstReviewDay; }, [] { return game().getPieChartNotifications(); },
     [] { profile().setPieChartHasNewReview(false); }, create<ReviewsApp>},
    {Type::DORERE, "ui/zavid_appicon_dorere", "dorere",
     Text("DoRere", "DoRere icon caption, keep it short as possible"), [] { return profile().isDorereUnlocked(); },
     [] { return game().getDoRereNotifications(); }, [] { game().deliveriesAppSeen = true; }, create<DeliveryApp>},
    {Type::QUESTS, "ui/zavid_appicon_quest", "quests", Text("Quest", "Quest icon caption, keep it short as possible"),
     always, [] { return game().getQuestNotifications(); }, [] { game().questAppSeen = true; }, create<QuestApp>},
    {Type::ACHIEVEMENTS, "ui/zavid_appicon_achievement", "achievement",
     Text("Achievement", "Achievement icon caption, keep it short as possible"), always,
     [] { return game().getAchievementNotifications(); }, [] { game().achievementsAppSeen = true; },
     create<AchievementsApp>},
    {Type::STORIES, "ui/zavid_appicon_story", "stories",
     Text("Story", "Story app's icon caption, keep it short as possible"),
     [] { return profile().getStoryAppUnlocked(); }, [] { return game().getStoryNotifications(); }, [] {},
     create<StoriesApp>},
};

}  // namespace

// The table holds the captions untranslated; each call looks up the translation.
std::string TabletAppEntry::title() const {
    return I18N::_x(caption);
}

std::span<const TabletAppEntry> tabletApps() {
    // The span points into a static array, so it stays valid for as long as the program runs.
    return apps;
}

const TabletAppEntry& tabletApp(TabletApp::Type type) {
    // Relies on each Type having a row, as all five do, because the found row is used without a
    // check. A new Type needs its row before its title bar can be made.
    return *std::find_if(std::begin(apps), std::end(apps), [type](const auto& app) { return app.type == type; });
}
