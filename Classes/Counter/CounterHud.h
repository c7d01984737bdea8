// What lies over a counter: the clock and further meters on the left, the menu and meters on the right, buttons in a
// column below the menu, and the order's ticket. When the whole HUD is hidden and shown again, a part that was hidden
// before stays hidden.
#pragma once

#include <functional>
#include <string>

#include "Counter/ClockCard.h"
#include "Engine/Nodes/Node.h"
#include "Widgets/NotificationPopup.h"

class AdvButton;
class ExpandMenuButton;
class OrderTicket;

class CounterHud : public engine::Node {
public:
    // Sliding: the kitchen's drawer is opening or closing.
    enum class View { shop, sliding, kitchen };
    struct Look {
        ClockCard::Look clock;
        std::string menu;        // such as "ui/hudbutton_top", to which "_normal" or "_pressed" is added
        std::string menuButton;  // such as "ui/dropdown_purple_buttons"; a pressed button adds "_pressed"
    };
    static Look ofDay(int day);
    static Look ofCastle();

    static CounterHud* create(const Look& look);
    bool init(const Look& look);
    using Node::init;

    void setView(View view);
    View view() const { return view_; }
    // Add here what is shown only with the shop, or only with the kitchen. Both nodes are as large as the screen.
    engine::Node* shopOnly() const { return shopOnly_; }
    engine::Node* kitchenOnly() const { return kitchenOnly_; }

    // Adds to the left or the right row along the upper edge.
    void addLeft(engine::Node* meter);
    void addRight(engine::Node* meter);
    // Hangs the ticket to the right of the left row. When that row grows, the ticket moves along.
    void hangTicket(OrderTicket* ticket);
    // Where the column below the menu begins: the middle of its upper edge.
    engine::Vec2 belowMenu() const;
    // Where a notice has room: between the two rows or, if they leave too little, at the lower edge.
    NotificationPopup::Host::Room roomForNotice() const;
    // The space between two meters or buttons.
    float gap() const;

    // Adds to the unfolding menu. `offset` lifts the icon by a fraction of the button's height.
    AdvButton* addMenuButton(const std::string& icon, float offset, std::function<void()> tapped);

    // Null for young players: they share no photos.
    AdvButton* addCameraButton(std::function<void()> takePhoto);

    ClockCard* clock() const { return clock_; }
    ExpandMenuButton* menu() const { return menu_; }
    OrderTicket* ticket() const { return ticket_; }

private:
    std::string menuButton_;
    ClockCard* clock_ = nullptr;
    ExpandMenuButton* menu_ = nullptr;
    OrderTicket* ticket_ = nullptr;
    engine::Node* shopOnly_ = nullptr;
    engine::Node* kitchenOnly_ = nullptr;
    float left_ = 0, right_ = 0;  // where each row's next meter goes
    View view_ = View::shop;
};
