// A card of the night shop: the picture of a ware, its name, and a button that says what a tap does. The card asks a
// callback whether the ware is owned or in use: see setWare(). The kinds of cards are in NMVItemKinds.h.
#pragma once

#include <cstdint>
#include <functional>
#include <string>
#include <vector>

#include "Engine/Nodes/NineSlice.h"
#include "Engine/Stage/Stage.h"
#include "NightShop/Price.h"
#include "Widgets/AdvButton.h"

// `inUse` can also mean that there is nothing more to do with the ware.
enum class CardState { forSale, awaitsDelivery, owned, inUse };

class NMVItem : public engine::NineSlice {
public:
    static engine::Size cardSize() { return engine::stage.inPoints({290, 460}); }

    // `icon`: a card picture ("upgrade_tips_jar"). Empty texts are left out.
    virtual bool init(const std::string& icon, const std::string& title, const std::string& description,
                      const Price& price);
    using NineSlice::init;

    // `state` returns the ware's current CardState. `tapped` is called when the card's button is tapped.
    void setWare(std::function<CardState()> state, std::function<void()> tapped);
    // Asks for the ware's state; a new checkmark pops in.
    void updateButtons();
    CardState state() const { return shown_; }
    const std::string& title() const { return title_; }
    // The offer ends at `endTime`: the card shows a countdown while the ware is for sale.
    void setExpireTimer(std::uint32_t endTime);
    // A sign in the corner while the ware is for sale.
    void askForAttention();
    bool needsAttention() const;

    // The button that the card shows now: buy, activate ... Null: none.
    AdvButton* actionButton() const;

protected:
    // Adds a button at the bottom of the card, shown only in this state. `down`: it always looks pressed.
    AdvButton* addStateButton(CardState state, const std::string& picture, const std::string& text, bool down = false);
    void addCheckmark(CardState state);
    // Adds a text between name and price, with its middle at `y` and at most `room` high: both are fractions of the
    // card's height.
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
