// Messages that carry others: what waits to be sent, and all that happened on one business day.
#pragma once

#include <string>

#include "Server/Wire.h"

// These numbers go on the wire as a byte in ItemBoughtEvent, so a new category needs a new number.
// 0 stays free: it is what a default event holds.
enum class ItemCategory : std::uint8_t { decoration = 1, upgrade = 2, topping = 3, repair = 4 };

class PizzaScoreEvent : public MessageOf<PizzaScoreEvent, 32> {
public:
    std::uint32_t score = 0;
    std::int32_t orderValue = 0;
    std::uint8_t cuts = 6;
    bool wellDone = false;
    std::uint32_t duration = 0;  // seconds
    std::string language, systemLanguage;

    template <class Self, class Wire>
    static void fields(Self& self, Wire& wire) {
        // The order here is the order on the wire. The player isn't among the fields: the day that
        // holds the pizza passes him.
        wire(self.score, self.orderValue, self.cuts, self.wellDone, self.duration, self.language, self.systemLanguage);
    }
};

class ItemBoughtEvent : public MessageOf<ItemBoughtEvent, 33> {
public:
    ItemBoughtEvent() = default;
    // Keeps the category as its number, so that fields() can pass a plain byte: a topping becomes
    // 3.
    ItemBoughtEvent(ItemCategory category, std::string name, std::int32_t price, bool paidWithCoins)
        : price(price), name(std::move(name)), paidWithCoins(paidWithCoins), category(std::uint8_t(category)) {}

    std::int32_t price = 0;
    std::string name;
    bool paidWithCoins = false;
    std::uint8_t category = 0;

    template <class Self, class Wire>
    static void fields(Self& self, Wire& wire) {
        wire(self.price, self.name, self.paidWithCoins, self.category);
    }
};

// Money is in cents. A coin counts as 1.
class DayStatsEvent : public MessageOf<DayStatsEvent, 35> {
public:
    // The start value of `oilOven`. It lies at the top of the byte, so the smaller numbers stay
    // free for other values.
    static constexpr std::uint8_t ovenNotOiled = 255;

    DayStatsEvent() = default;
    // Takes only the balances at hand. The sums start at 0 and `completed` at false, so
    // getIncompleteDayStats() would take this day out of a batch until that is set.
    DayStatsEvent(std::uint32_t userID, std::uint32_t day, std::int32_t funds, std::int32_t coins)
        : MessageOf(userID), day(day), balance(funds), coinBalance(coins) {}

    std::uint32_t day = 0;
    std::int32_t revenue = 0, tips = 0, rewards = 0, refunds = 0, expenses = 0;
    std::int32_t net = 0;  // what the day has brought, after all purchases
    std::int32_t upgradesSpent = 0, repairsSpent = 0, reserved = 0, decorationsSpent = 0;
    std::int32_t balance = 0;
    std::int32_t pizzasMade = 0, customersServed = 0;
    std::int32_t coinsEarned = 0, coinsFromAchievements = 0, coinBalance = 0;
    std::uint8_t oilOven = ovenNotOiled;
    bool completed = false;
    // The day owns its purchases and pizzas and passes them within its own fields.
    std::vector<std::unique_ptr<ItemBoughtEvent>> purchases;
    std::vector<std::unique_ptr<PizzaScoreEvent>> pizzas;
    MessageList reservedList;

    template <class Self, class Wire>
    static void fields(Self& self, Wire& wire) {
        // `playerID` comes from the base class and goes first. The five calls continue one
        // another: where one ends doesn't matter, the order of the fields does.
        wire(self.playerID, self.day);
        wire(self.revenue, self.tips, self.rewards, self.refunds, self.expenses, self.net);
        wire(self.upgradesSpent, self.repairsSpent, self.reserved, self.decorationsSpent, self.balance);
        wire(self.pizzasMade, self.customersServed, self.coinsEarned, self.coinsFromAchievements, self.coinBalance);
        wire(self.oilOven, self.completed, self.purchases, self.pizzas, self.reservedList);
    }
};

class AdvConsolidatedAnalyticsMessage : public MessageOf<AdvConsolidatedAnalyticsMessage, 21> {
public:
    AdvConsolidatedAnalyticsMessage() = default;
    AdvConsolidatedAnalyticsMessage(std::uint32_t userID, std::string platform, std::string appVersion)
        : userID(userID), platform(std::move(platform)), appVersion(std::move(appVersion)) {}

    // The batch owns the message from here on. It mustn't be null, since updatePlayerDetails()
    // calls each entry unasked.
    void addMessage(std::unique_ptr<ServerMessage> message) { messages.push_back(std::move(message)); }
    const MessageList& getMessages() const { return messages; }
    void clear() { messages.clear(); }
    void updatePlayerDetails(std::uint32_t user, const std::string& platformCode, const std::string& version);
    // Removes the days that weren't completed and returns the last of them. Null when there are none.
    std::unique_ptr<DayStatsEvent> getIncompleteDayStats();

    std::uint32_t userID = 0;
    std::string platform, appVersion;
    MessageList messages;

    template <class Self, class Wire>
    static void fields(Self& self, Wire& wire) {
        // User, platform and version stand here once, ahead of the messages they apply to.
        wire(self.userID, self.platform, self.appVersion, self.messages);
    }
};

// The waiting events as an older version of the game has left them in its file.
class ConsolidatedAnalyticsMessage : public MessageOf<ConsolidatedAnalyticsMessage, 9> {
public:
    void setPlayerID(std::uint32_t id) override {
        // This type has no ID of its own on the wire, so the new one is only handed on to the
        // messages.
        for (const auto& message : messages) message->setPlayerID(id);
    }

    MessageList messages;

    template <class Self, class Wire>
    static void fields(Self& self, Wire& wire) {
        wire(self.messages);
    }
};
