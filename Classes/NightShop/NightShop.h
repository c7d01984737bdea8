// The night shop: tabs at the left, a row of cards beside them, and below them the way on. Here the day's earnings turn
// into toppings, upgrades, repairs and decoration.
//
// Whoever sells something asks `pay`, gives the ware to the player's profile and calls `changed`: whatever shows a
// ware, a price or a way on then looks at the profile anew.
#pragma once

#include <functional>

#include "Engine/Nodes/Node.h"
#include "NightShop/Night.h"
#include "NightShop/Price.h"

enum class PanelTabType {
    toppings = 1,
    upgrades,
    repairs,
    items,
    posters,
    walls,
    floor,
    boxes,
    tables,
    back = 11,
    decorations  // opens the tabs from items to tables
};

class NightShop : public engine::Node {
public:
    // As large as the screen. `toResults` leads back to the day's receipt.
    static NightShop* create(const Night& night, std::function<void()> toResults);
    bool init(const Night& night, std::function<void()> toResults);
    using Node::init;

    const Night& night() const { return night_; }

    // ======== What the tabs call
    // False: the player has been told, and shown the way to the store.
    bool pay(const Price& price);
    // Achievements, save; then cards, hands and next-day button look anew.
    void changed();
    // ... and so does the shop that the player comes back to.
    void redecorated();

    // ======== What the night calls
    // The receipt has made way: on the first nights a hand shows where to go.
    void welcome();
    // From the decoration back to the main tabs. False when these are on show, or there are none.
    bool leaveDecorations();
    // For the lesson of the tips jar: darkens everything else.
    void pointToUpgradesButton();
    void pointToTipsJarButton();

private:
    Night night_;
    std::function<void()> toResults_;
};
