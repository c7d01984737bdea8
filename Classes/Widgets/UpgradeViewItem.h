// A list row for something to buy: icon, title, description, and a price that turns into a check mark.
// uncheckSiblings() lets the rows of a list behave like radio buttons.
#pragma once

#include <cstdint>

#include "Engine/Text/Label.h"
#include "Engine/Widgets/Button.h"

// The pointers to the parts refer to child nodes of the row, which are created in init or, for the
// timer, in setExpireTimer.
class UpgradeViewItem : public engine::Button {
public:
    using Callback = std::function<void(engine::Ref* sender, engine::TouchPhase phase)>;

    // An empty `icon` or `description` leaves that part out. `icon` is a frame name without its
    // "icons/" prefix.
    static UpgradeViewItem* create(const std::string& normal, const std::string& pressed, const std::string& icon,
                                   const std::string& title, const std::string& description, const std::string& price,
                                   bool selected, bool owned);
    virtual bool init(const std::string& normal, const std::string& pressed, const std::string& icon,
                      const std::string& title, const std::string& description, const std::string& price, bool selected,
                      bool owned);
    using Button::init;

    // Also enables or disables the row. `animate` matters only for checking, when the mark pops
    // up.
    virtual void setChecked(bool selected, bool animate);
    // Takes effect at the next setChecked().
    void setOwned(bool owned) { owned_ = owned; }
    // Leaves this row as it is: check it with a separate setChecked().
    void uncheckSiblings();
    // `endTime` is Unix time in seconds.
    virtual void setExpireTimer(std::uint32_t endTime);
    static std::string getTimeString(std::uint32_t seconds);
    // There is one callback: a second call replaces the first.
    void addCallback(Callback callback) { callback_ = std::move(callback); }

protected:
    // Passes only the end of a touch on to the callback.
    virtual void itemButtonPressed(engine::Ref* sender, engine::TouchPhase phase);
    void onPressStateChangedToNormal() override { shiftItems(false); }
    void onPressStateChangedToPressed() override { shiftItems(true); }

private:
    engine::Label* addLabel(const std::string& text, float fontSize, engine::Vec2 position);
    void shiftItems(bool pressed);
    void updateTimer();

    engine::Sprite* checkMark_ = nullptr;
    engine::Sprite* ownedSign_ = nullptr;
    engine::Sprite* icon_ = nullptr;
    engine::Label* price_ = nullptr;
    engine::Label* title_ = nullptr;
    engine::Label* description_ = nullptr;
    // Null until setExpireTimer() accepts a time.
    engine::Label* timer_ = nullptr;
    // True while the contents stand in their pressed place, so that shiftItems() moves them once
    // per change.
    bool pressedShift_ = false;
    bool owned_ = false;
    // Means something only once `timer_` exists.
    std::uint32_t expireTime_ = 0;
    Callback callback_;
};
