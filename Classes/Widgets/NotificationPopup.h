// A banner that slides in for a few seconds, or until it is tapped. Doesn't block what lies below it; a tap on the news
// of an achievement opens the tablet.
#pragma once

#include <optional>

#include "Widgets/AdvButton.h"

class NotificationPopup : public engine::Node {
public:
    // A screen with things to read along its top edge. On others a notice hangs in the middle, at once.
    class Host {
    public:
        struct Room {
            float from, to;      // x
            bool below = false;  // the top edge is full: it comes up from the lower one
        };
        // Nothing: not now.
        virtual std::optional<Room> roomForNotice() const = 0;

    protected:
        ~Host() = default;
    };

    // The icon may be null.
    static NotificationPopup* create(const std::string& title, const std::string& message, engine::Node* icon);
    virtual bool init(const std::string& title, const std::string& message, engine::Node* icon);
    using Node::init;

    // One after the other: two at once would hide each other.
    void show(engine::Node* parent);

    void update(float seconds) override;  // as long as it waits

private:
    float upperEdge(bool shown) const;
    void leave();
    static NotificationPopup* firstOn(engine::Node* screen);
    void buildLayer(const std::string& title, const std::string& message, engine::Node* icon);

    AdvButton* panelButton_ = nullptr;
    bool below_ = false;
};
