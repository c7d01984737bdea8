// The two love stories of Valentine's season, each told over several visits of one customer. Reads from the profile
// what these visits have left there, and turns it into what the tablet's stories app shows.
#pragma once

#include <map>
#include <string>
#include <vector>

#include "Server/EventMessages.h"

struct EventSystemItem {
    std::string id;
    // Names of remote variables: when the event's season starts and ends, and whether it is switched on.
    std::string startDateKey, endDateKey, enabledKey;
    // Ids of the lines that ask whether to give up, and of those that follow either answer.
    std::string quitPromptDialogue, quitYesDialogue, quitNoDialogue;
    bool started = false;
    bool finished = false;
    bool forced = false;  // true: open in any season
    bool stateChanged = false;
    int endDay = 0;  // the story's last day; below 1: none is set
    int progress = 0;
    int progressMax = 0;
    std::string picture;
    std::string character;  // his visits tell the story
    // `stateTable[progress][visits]` is the state. Progress -1 stands for any other.
    std::map<int, std::map<int, int>> stateTable;
    int state = 0;
    std::string title;
    std::vector<std::string> descriptions;  // by state

    bool isUnlocked() const;
    bool isRunning() const { return started && !finished; }
    std::string getDescription() const;
};

class EventSystem {
public:
    static EventSystem* getInstance();
    virtual ~EventSystem() = default;

    void initialize();
    // Reads the profile again.
    void update();

    bool isEventUnlocked(const std::string& id) const;
    // Null when there is none.
    EventSystemItem* getEvent(const std::string& id);
    EventSystemItem* getActiveEvent();
    EventSystemItem* getLastActiveEvent();
    int getEventsRunningAmount();

    // True: there is news that the player hasn't seen on the tablet.
    bool isStateChanged();
    void resetStateChanged();
    // Tells the statistics server how the running event is going. Score -1: the customer wasn't served.
    void logCurrentEventState(int score, EventValentineStatsInfo::EventState state);

private:
    int countRunning() const;

    std::map<std::string, EventSystemItem> events_;
    bool changed_ = false;
    int runningCount_ = 0;
};
