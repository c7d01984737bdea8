// A banner that slides in for a few seconds, or until it is tapped. The screen below stays usable. In the shop, a tap
// on the news of an achievement opens the tablet.
#pragma once

#include <optional>

#include "Widgets/AdvButton.h"

class NotificationPopup : public engine::Node {
public:
    // A screen with things to read along its top edge implements this, to say where a notice has room. On other screens
    // the notice takes the middle of the top edge.
    class Host {
    public:
        struct Room {
            float from, to;      // the left and right end of the free space
            bool below = false;  // true: the top edge is full, so the notice comes up from the lower edge
        };
        // Empty while the notice has to wait.
        virtual std::optional<Room> roomForNotice() const = 0;

    protected:
        ~Host() = default;
    };

    // The icon may be null.
    static NotificationPopup* create(const std::string& title, const std::string& message, engine::Node* icon);
    virtual bool init(const std::string& title, const std::string& message, engine::Node* icon);
    using Node::init;

    // Shows the notice when the earlier ones have gone: two at once would hide each other.
    void show(engine::Node* parent);

    void update(float seconds) override;  // runs only while the notice waits for its turn

private:
    float upperEdge(bool shown) const;
    void leave();
    static NotificationPopup* firstOn(engine::Node* screen);
    void buildLayer(const std::string& title, const std::string& message, engine::Node* icon);

    AdvButton* panelButton_ = nullptr;
    bool below_ = false;
};
