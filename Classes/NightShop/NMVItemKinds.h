// The four kinds of cards of the night shop.
#pragma once

#include "Content/Topping.h"
#include "NightShop/NMVItem.h"

// A helper, a machine or a better table. Some can be switched off again.
class NMVItemUpgrades : public NMVItem {
public:
    enum class Use { forGood, switchable, hiredPerDay };
    static NMVItemUpgrades* create(const std::string& icon, const std::string& title, const std::string& description,
                                   const Price& price, Use use);
    bool init(const std::string& icon, const std::string& title, const std::string& description, const Price& price,
              Use use);
    using NMVItem::init;
};

// A topping in its tray.
class NMVItemToppings : public NMVItem {
public:
    static NMVItemToppings* create(const std::string& title, const std::string& description, const Price& price,
                                   Topping topping);
    bool init(const std::string& title, const std::string& description, const Price& price, Topping topping);
    using NMVItem::init;
};

class NMVItemRepairs : public NMVItem {
public:
    static NMVItemRepairs* create(const std::string& icon, const std::string& title, const Price& price);
    bool init(const std::string& icon, const std::string& title, const std::string& description,
              const Price& price) override;
};

// Something to put up. Its large picture shows all there is to say about it.
class NMVItemDecorations : public NMVItem {
public:
    enum class Use {
        selected,    // exactly one ware of its tab is in use
        keptActive,  // can't be taken down, only replaced, unlike others of its tab
        activated
    };
    static NMVItemDecorations* create(const std::string& icon, const std::string& title, const Price& price, Use use);
    bool init(const std::string& icon, const std::string& title, const Price& price, Use use);
    using NMVItem::init;

    // Adds a button with an eye: a tap calls `looked`, to preview a ware that the player owns.
    void setPreviewCallback(std::function<void()> looked);
    // Between name and price: what has to be bought first.
    void addCondition(const std::string& text);
};
