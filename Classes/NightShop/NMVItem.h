// A card of the night shop: the picture of a ware, its name, and a button that says what a tap does. Whether the ware
// is owned or in use isn't kept here, but asked for. The kinds of cards are in NMVItemKinds.h.
#pragma once

#include <cstdint>
#include <functional>
#include <string>
#include <vector>

#include "Engine/Nodes/NineSlice.h"
#include "Engine/Stage/Stage.h"
#include "NightShop/Price.h"
#include "Widgets/AdvButton.h"

// `inUse` can also mean: there is nothing more to do with it.
enum class CardState { forSale, awaitsDelivery, owned, inUse };

class NMVItem : public engine::NineSlice {
public:
    static engine::Size cardSize() { return engine::stage.inPoints({290, 460}); }

    // `icon`: a card picture ("upgrade_tips_jar"). Empty texts are left out.
    virtual bool init(const std::string& icon, const std::string& title, const std::string& description,
                      const Price& price);
    using NineSlice::init;

    // `state`: how the ware is to be had now. `tapped`: what a tap on the card's button does.
    void setWare(std::function<CardState()> state, std::function<void()> tapped);
    // Asks for the ware's state; a new checkmark pops in.
    void updateButtons();
    CardState state() const { return shown_; }
    const std::string& title() const { return title_; }
    // The offer ends at this time: a countdown runs until the ware is bought.
    void setExpireTimer(std::uint32_t endTime);
    // A sign in the corner while the ware is for sale.
    void askForAttention();
    bool needsAttention() const;

    // The button that a tap would press now: buy, activate ... Null: none.
    AdvButton* actionButton() const;

protected:
    // Is shown only in this state, at the price's place. `down`: it looks pressed for good.
    AdvButton* addStateButton(CardState state, const std::string& picture, const std::string& text, bool down = false);
    void addCheckmark(CardState state);
    // Between name and price; height and room are shares of the card.
    void addText(const std::string& text, float y, float room);
    void showOnlyWhen(CardState state, engine::Node* node);

    engine::Sprite* icon_ = nullptr;
    engine::Sprite* nameplate_ = nullptr;

private:
    struct Part {
        CardState state;
        engine::Node* node;
    };

    void countDown();

    std::string title_;
    std::vector<Part> parts_;
    std::vector<AdvButton*> buttons_;
    engine::Sprite* checkmark_ = nullptr;
    engine::Sprite* sign_ = nullptr;
    engine::Label* timer_ = nullptr;
    std::uint32_t endTime_ = 0;
    CardState shown_ = CardState::forSale;
    std::function<CardState()> state_;
    std::function<void()> tapped_;
};
