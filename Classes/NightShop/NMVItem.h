// A card of the night shop: the picture of a ware, its name, and a button that says what a tap does. It asks its ware
// how matters stand and keeps nothing of it. The kinds of cards are in NMVItemKinds.h.
#pragma once

#include <cstdint>
#include <functional>
#include <string>

#include "Engine/Nodes/NineSlice.h"
#include "NightShop/Price.h"
#include "Widgets/AdvButton.h"

enum class CardState { forSale, awaitsDelivery, owned, inUse };

class NMVItem : public engine::NineSlice {
public:
    // `icon`: a card picture ("upgrade_tips_jar"); empty: none.
    virtual bool init(const std::string& icon, const std::string& title, const std::string& description,
                      const Price& price);
    using NineSlice::init;

    // How the ware is to be had now, and what a tap on the card's button does.
    void setWare(std::function<CardState()> state, std::function<void()> tapped);
    // Asks the ware; a new state pops.
    void updateButtons();
    // The offer ends at this time: a countdown runs until the ware is bought.
    void setExpireTimer(std::uint32_t endTime);

    // What a tap would press now: buy, activate ... Null: nothing.
    AdvButton* actionButton() const;
    virtual bool needsAttention() const { return false; }

protected:
    // Puts the buttons and marks of that state on show.
    virtual void showState(CardState state) {}

    AdvButton* buyButton = nullptr;

private:
    std::function<CardState()> state_;
    std::function<void()> tapped_;
};
