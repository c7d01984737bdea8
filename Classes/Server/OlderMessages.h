// Statistics messages of earlier versions. The game no longer makes them, but old files of unsent events may hold some,
// and the server's archive is full of them.
#pragma once

#include <string>

#include "Server/BatchMessages.h"

class DayStatistics : public MessageOf<DayStatistics, 4> {
public:
    std::uint32_t day = 0;
    float amounts[6] = {};
    std::uint32_t counts[6] = {};
    std::uint8_t mark = 255;

    // The order of the calls is the layout of the message, so it has to stay as it is, or archived
    // messages would be misread.
    template <class Self, class Wire>
    static void fields(Self& self, Wire& wire) {
        wire(self.playerID, self.day);
        // No length goes before the amounts: the array's size is part of the format.
        for (auto& amount : self.amounts) wire(amount);
        // Later versions only add to the end. A message of version 5 or 6 brings counts[0] to
        // counts[2]; the other counts keep 0, and mark keeps 255.
        if (wire.version >= 3) wire(self.counts[0], self.counts[1]);
        if (wire.version >= 5) wire(self.counts[2]);
        if (wire.version >= 7) wire(self.counts[3]);
        if (wire.version >= 13) wire(self.counts[4], self.counts[5], self.mark);
    }
};

class DayAdditionalStatistics : public MessageOf<DayAdditionalStatistics, 6> {
public:
    std::uint32_t day = 0;
    float amounts[4] = {};

    // Has no version checks, so messages of every version have the same layout.
    template <class Self, class Wire>
    static void fields(Self& self, Wire& wire) {
        wire(self.playerID, self.day);
        for (auto& amount : self.amounts) wire(amount);
    }
};

class ItemPurchasedEvent : public MessageOf<ItemPurchasedEvent, 7> {
public:
    std::uint32_t day = 0;
    std::uint8_t category = 0;
    std::string name;
    float price = 0;

    template <class Self, class Wire>
    static void fields(Self& self, Wire& wire) {
        wire(self.playerID, self.day, self.category, self.name, self.price);
    }
};

class PizzaScoreStats : public MessageOf<PizzaScoreStats, 24> {
public:
    std::uint32_t numbers[2] = {};
    std::string texts[4];
    std::uint8_t cuts = 0;
    bool wellDone = false;

    template <class Self, class Wire>
    static void fields(Self& self, Wire& wire) {
        wire(self.playerID, self.numbers[0], self.numbers[1], self.texts[0]);
        if (wire.version >= 9) wire(self.texts[1]);
        // Here texts[2] comes after cuts and wellDone, not next to texts[1]. A message of version
        // 12 ends with it, and texts[3] stays empty.
        if (wire.version >= 10) wire(self.cuts, self.wellDone, self.texts[2]);
        if (wire.version >= 14) wire(self.texts[3]);
    }
};
