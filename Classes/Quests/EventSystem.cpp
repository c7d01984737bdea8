/*
 * Keeps a table of fixed stories and turns it, together with the player's profile, into the events
 * the tablet shows. initialize() must run first to fill the map; update() then refreshes each
 * event from the profile and flags a changed story state. isStateChanged() gathers such flags and
 * newly running stories into one lasting mark, which resetStateChanged() clears while it saves the
 * states as seen. The getters for running events don't refresh anything themselves, so they answer
 * as of the last update().
 */
#include "Quests/EventSystem.h"

#include <algorithm>

#include "Content/Season.h"
#include "Profile/PlayerProfile.h"
#include "Server/Analytics.h"
#include "Shell/I18N.h"

namespace {

constexpr int failsThatEndIt = 3;
constexpr char note[] = "Valentine's Day event description";

struct Story {
    const char* id;
    const char* dialogues;  // the ids of the lines about giving up begin with this
    int progressMax;
    const char* picture;
    const char* character;
    Text title;
    std::map<int, std::map<int, int>> stateTable;
    std::vector<Text> descriptions;
};

const std::vector<Story>& stories() {
    // Built on the first call and shared from then on. The descriptions are indexed by state, so
    // each state in a table needs its text: 0 to 8 in the first story, 0 to 4 in the second. In
    // the first, visit 7 gives state 6 at progress 6, but state 0 at any other progress.
    static const std::vector<Story> all = {
        {"PIZZA_MY_HEART",
         "valentine_event",
         7,
         "story_secretcrush.png",
         "Valentine_Man",
         Text("Secret Crush", "Valentine\'s Day event title"),
         {{6, {{7, 6}}}, {-1, {{1, 0}, {2, 1}, {3, 2}, {4, 3}, {5, 4}, {6, 5}, {7, 0}, {8, 7}, {9, 8}}}},
         {Text("Help Kevin with his plans to surprise his crush!", note),
          Text("Kevin prepaid for his crush's pizza, just don't give it to the wrong person.", note),
          Text("Cut the pizza in half to test if someone is single, smart or weird?", note),
          Text("Sausage and pepperoni definitely get along, but will Kevin and his crush?", note),
          Text("A heart pizza box for a Valentine pizza would be the perfect match!", note),
          Text("I'm not a fan of astrology, but drawing a zodiac sign on pizza is pretty out-of-this-world!", note),
          Text("Flora changed her order, and she figured out what we were doing all along... things aren't "
               "looking good.",
               note),
          Text("Everything comes down to this riddle pizza, I have to make it right!", note),
          Text("Congratulations! Kevin and Flora are off to a great start, but how will this story end?", note)}},
        {"YOUR_BIGGEST_FAN",
         "valentine2_event",
         4,
         "story_biggestfan.png",
         "Zora",
         Text("I'm Your Biggest Fan", "Valentine\'s Day event title"),
         {{0, {{0, 0}, {1, 0}}}, {1, {{2, 1}}}, {2, {{3, 2}}}, {3, {{4, 3}}}, {4, {{8, 4}}}},
         {Text("Help Zora with her secret pizza gift!", note),
          Text("Shouldn't be hard to identify the band members if they're gonna have their gear on them.", note),
          Text("Make a great pizza to get a band member to give you a tip about Nic!", note),
          Text("Roses are red, violets are blue, solve the riddle and make Nic's dream pizza come true.", note),
          Text("Zora got backstage passes, and you got a vinyl album, everything is pitch perfect!", note)}},
    };
    return all;
}

}  // namespace

bool EventSystemItem::isUnlocked() const {
    return forced || Season{enabledKey.c_str(), startDateKey.c_str(), endDateKey.c_str()}.isOpen();
}

std::string EventSystemItem::getDescription() const {
    // Without this, the upper bound below would be -1, and std::clamp needs it to be no less than
    // the lower one.
    if (descriptions.empty()) return "";
    // A state outside the list takes the nearest text: 12 with nine descriptions gives the last
    // one.
    return descriptions[std::size_t(std::clamp(state, 0, int(descriptions.size()) - 1))];
}

EventSystem* EventSystem::getInstance() {
    static EventSystem system;
    return &system;
}

void EventSystem::initialize() {
    // Ends the life of all events, so pointers handed out by the getters before are no longer
    // valid.
    events_.clear();
    for (const Story& story : stories()) {
        EventSystemItem event;
        event.id = story.id;
        event.startDateKey = seasons::valentine.start;
        event.endDateKey = seasons::valentine.end;
        event.enabledKey = seasons::valentine.isOn;
        event.quitPromptDialogue = std::string(story.dialogues) + "_popup_quit";
        event.quitYesDialogue = std::string(story.dialogues) + "_win_quit_yes";
        event.quitNoDialogue = std::string(story.dialogues) + "_win_quit_no";
        event.progressMax = story.progressMax;
        event.picture = story.picture;
        event.character = story.character;
        event.stateTable = story.stateTable;
        // The state the player last saw. It has to be loaded before update(), which compares with
        // it to find news.
        event.state = PlayerProfile::getInstance()->getEventState(event.id);
        // Texts are translated once, here, so another language shows only after the next
        // initialize().
        event.title = I18N::_x(story.title);
        for (const Text& description : story.descriptions) event.descriptions.push_back(I18N::_x(description));
        events_.emplace(event.id, std::move(event));
    }
    update();
}

void EventSystem::update() {
    const PlayerProfile* profile = PlayerProfile::getInstance();
    for (auto& [id, event] : events_) {
        event.started = profile->getEventStarted(id);
        event.endDay = profile->getEventEndDay(id);
        // The end day itself still counts: with day 12 the story is over from day 13, or earlier
        // after three fails. Without an end day, neither finishes it.
        event.finished = event.endDay >= 1 && (profile->getCurrentDay() > event.endDay ||
                                               profile->getEventFailCounter(id) >= failsThatEndIt);
        event.progress = profile->getEventProgress(id);
        auto row = event.stateTable.find(event.progress);
        // The fallback replaces a missing row only. When the row exists but lacks the number of
        // visits, the state stays as it is.
        if (row == event.stateTable.end()) row = event.stateTable.find(-1);
        if (row == event.stateTable.end()) continue;
        const auto state = row->second.find(profile->getSpecialCharacterCounter(event.character));
        if (state == row->second.end() || state->second == event.state) continue;
        event.state = state->second;
        // Stays set through later updates until resetStateChanged() takes it back.
        event.stateChanged = true;
    }
}

bool EventSystem::isEventUnlocked(const std::string& id) const {
    const auto found = events_.find(id);
    return found != events_.end() && found->second.isUnlocked();
}

EventSystemItem* EventSystem::getEvent(const std::string& id) {
    const auto found = events_.find(id);
    return found == events_.end() ? nullptr : &found->second;
}

// The map is sorted by id, so with both stories running this gives PIZZA_MY_HEART, and
// getLastActiveEvent() gives YOUR_BIGGEST_FAN.
EventSystemItem* EventSystem::getActiveEvent() {
    for (auto& [id, event] : events_)
        if (event.isRunning() && event.isUnlocked()) return &event;
    return nullptr;
}

EventSystemItem* EventSystem::getLastActiveEvent() {
    EventSystemItem* last = nullptr;
    for (auto& [id, event] : events_)
        if (event.isRunning() && event.isUnlocked()) last = &event;
    return last;
}

// Ignores the season, unlike the two getters above.
int EventSystem::countRunning() const {
    return int(
        std::count_if(events_.begin(), events_.end(), [](const auto& entry) { return entry.second.isRunning(); }));
}

int EventSystem::getEventsRunningAmount() {
    update();
    return countRunning();
}

bool EventSystem::isStateChanged() {
    update();
    // Out of season a running story is no news: it rests until next February.
    const bool isNew = getActiveEvent() && countRunning() != runningCount_;
    // Once true, the mark holds until the reset, even if the count returns to its old value. The
    // count starts at 0, so a story already running at the first call is news as well.
    changed_ |= isNew || std::any_of(events_.begin(), events_.end(),
                                     [](const auto& entry) { return entry.second.stateChanged; });
    return changed_;
}

void EventSystem::resetStateChanged() {
    // Refreshes first, so that what gets marked as seen is the profile's present content.
    update();
    runningCount_ = countRunning();
    changed_ = false;
    // Only changed states are written. Until then the profile holds the old state, so unseen news
    // is found again after the next initialize().
    for (auto& [id, event] : events_)
        if (std::exchange(event.stateChanged, false)) PlayerProfile::getInstance()->setEventState(id, event.state);
}

// Must be called before update() notices a story's third fail or passed end day: after that the
// story no longer runs and isn't picked here.
void EventSystem::logCurrentEventState(int score, EventValentineStatsInfo::EventState state) {
    using State = EventValentineStatsInfo::EventState;
    const EventSystemItem* event = getLastActiveEvent();
    if (!event) return;
    const int fails = PlayerProfile::getInstance()->getEventFailCounter(event->id);
    const bool failed = state == State::failed || state == State::over;
    // An `over` with fewer than three fails is sent as `failed`; from three on, the caller's state
    // stands.
    if (failed) state = fails < failsThatEndIt ? State::failed : state;
    // A failure adds one to the progress: at progress 3 a failed visit is sent as 4, a successful
    // one as 3.
    Analytics::getInstance()->SendValentineEventStats(
        {std::uint8_t(fails), state, event->id, std::uint8_t(event->progress + failed), score});
}
