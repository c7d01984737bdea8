// Single things that happened in the game.
#pragma once

#include <array>
#include <map>
#include <string>

#include "Server/Wire.h"

// Carries the band alone, without the player's ID.
class AgeGateStats : public MessageOf<AgeGateStats, 15> {
public:
    AgeGateStats() = default;
    explicit AgeGateStats(std::uint8_t band) : band(band) {}

    std::uint8_t band = 0;  // 1: under 14 years old; 2: 14 or older

    template <class Self, class Wire>
    static void fields(Self& self, Wire& wire) {
        wire(self.band);
    }
};

class GenericEvent : public MessageOf<GenericEvent, 17> {
public:
    GenericEvent() = default;
    GenericEvent(std::string eventName, std::string platform, std::string appVersion)
        : eventName(std::move(eventName)), platform(std::move(platform)), appVersion(std::move(appVersion)) {}

    std::string eventName, platform, appVersion;

    template <class Self, class Wire>
    static void fields(Self& self, Wire& wire) {
        // The version goes first, unlike in the constructor and the declaration. Sorting these
        // would change the layout.
        wire(self.appVersion, self.eventName, self.platform);
    }
};

class FunnelPointsEvent : public MessageOf<FunnelPointsEvent, 18> {
public:
    FunnelPointsEvent() = default;
    // The point is cut to a byte: 300 would be kept as 44.
    FunnelPointsEvent(std::uint32_t userID, std::int32_t point) : MessageOf(userID), point(std::uint8_t(point)) {}

    std::uint8_t point = 0;

    template <class Self, class Wire>
    static void fields(Self& self, Wire& wire) {
        wire(self.playerID);
        // Layouts before 8 have the point as a single byte, later ones as a 32-bit number. The
        // version decides for reading and writing alike.
        if (wire.version < 8) return wire(self.point);
        // Writing sends the value set here; reading overwrites it.
        std::int32_t wide = self.point;
        wire(wide);
        // Left out when writing, where `self` is const and couldn't be assigned. Reading cuts to a
        // byte again, so 256 would come back as 0.
        if constexpr (!std::is_const_v<Self>) self.point = std::uint8_t(wide);
    }
};

class Ch3ProgressEvent : public MessageOf<Ch3ProgressEvent, 22> {
public:
    Ch3ProgressEvent() = default;
    Ch3ProgressEvent(std::uint32_t userID, std::uint32_t progress) : MessageOf(userID), progress(progress) {}

    std::uint32_t progress = 0;

    template <class Self, class Wire>
    static void fields(Self& self, Wire& wire) {
        wire(self.playerID, self.progress);
    }
};

// What the player said to the visitor from our other game.
class CrossPromotionRKGirl : public MessageOf<CrossPromotionRKGirl, 23> {
public:
    CrossPromotionRKGirl() = default;
    // Explicit, so that a bare number isn't turned into a message unnoticed.
    explicit CrossPromotionRKGirl(std::uint32_t choice) : choice(choice) {}

    std::uint32_t choice = 0;

    template <class Self, class Wire>
    static void fields(Self& self, Wire& wire) {
        // Only the answer is passed; the ID that the base class holds isn't.
        wire(self.choice);
    }
};

class TutorialCutResponseTime : public MessageOf<TutorialCutResponseTime, 28> {
public:
    TutorialCutResponseTime() = default;
    TutorialCutResponseTime(std::uint32_t userID, float seconds) : MessageOf(userID), seconds(seconds) {}

    float seconds = 0;

    template <class Self, class Wire>
    static void fields(Self& self, Wire& wire) {
        wire(self.playerID, self.seconds);
    }
};

// How a night at the castle went.
struct EventStatsInfo {
    std::uint32_t value1 = 0;  // which event: 1 is the castle
    std::uint32_t value2 = 0;  // 1 won, 2 lost or left
    std::uint32_t value3 = 0;  // when it began
    std::uint32_t value4 = 0;  // ... and ended
    std::string text1;         // numbers of the guests after whom the player paid to go on
    std::string text2;         // the boosters he bought
    std::string text3;
    float amount = 0;
    std::vector<std::uint32_t> values;  // a score for each guest
};

class EventStats : public MessageOf<EventStats, 29> {
public:
    EventStats() = default;
    // Taken by value and moved on, so a caller that gives up its texts and scores saves copying
    // them.
    EventStats(std::uint32_t userID, EventStatsInfo info) : MessageOf(userID), info(std::move(info)) {}

    EventStatsInfo info;

    template <class Self, class Wire>
    static void fields(Self& self, Wire& wire) {
        // Const when writing, because `self` is: one name serves both ways.
        auto& info = self.info;
        wire(self.playerID, info.value1, info.value2, info.value3, info.value4);
        if constexpr (!std::is_const_v<Self>) {
            // Layouts before 11 had a number where `text1` is now. It is read as such and turned
            // into text: 7 becomes "7", and 0 becomes "0", not an empty text. The rest follows in
            // the same order, hence the early return. Writing has no such branch: it sends the
            // text whatever the version.
            if (wire.version < 11) {
                std::uint32_t number = 0;
                wire(number);
                info.text1 = std::to_string(number);
                return wire(info.text2, info.text3, info.amount, info.values);
            }
        }
        wire(info.text1, info.text2, info.text3, info.amount, info.values);
    }
};

class PizzaScoreBreakdown : public MessageOf<PizzaScoreBreakdown, 37> {
public:
    using Scores = std::map<std::string, std::uint8_t>;

    PizzaScoreBreakdown() = default;
    PizzaScoreBreakdown(std::int32_t pizzaNumber, Scores scores)
        : pizzaNumber(pizzaNumber), scores(std::move(scores)) {}

    std::int32_t pizzaNumber = 0;
    // A map, so a name has one score at most, and the names are kept in sorted order.
    Scores scores;

    template <class Self, class Wire>
    static void fields(Self& self, Wire& wire) {
        wire(self.pizzaNumber, self.scores);
    }
};

// How a love story is going, or how it ended.
struct EventValentineStatsInfo {
    // `failed`: the player may try again; `over`: he may not.
    enum class EventState : int { running = 0, won = 1, failed = 2, over = 3 };

    std::uint8_t failCounter = 0;
    EventState state = EventState::running;
    std::string eventID;
    std::uint8_t progress = 0;
    std::int32_t value = 0;
};

class EventValentineStats : public MessageOf<EventValentineStats, 40> {
public:
    EventValentineStats() = default;
    // Flattens the info into the members that fields() passes. The state becomes its number, so
    // `over` is sent as 3, and the numbers of EventState mustn't change.
    EventValentineStats(std::uint32_t userID, const EventValentineStatsInfo& info)
        : MessageOf(userID),
          value(info.value),
          eventID(info.eventID),
          failCounter(info.failCounter),
          state(std::uint8_t(info.state)),
          progress(info.progress) {}

    std::int32_t value = 0;
    std::string eventID;
    std::uint8_t failCounter = 0, state = 0, progress = 0;

    template <class Self, class Wire>
    static void fields(Self& self, Wire& wire) {
        // The order differs from that in EventValentineStatsInfo: `value` and `eventID` come
        // before the counter.
        wire(self.playerID, self.value, self.eventID, self.failCounter, self.state, self.progress);
    }
};
