// A banner that slides in for a few seconds, or until it is tapped. Doesn't block what lies below it; a tap on the news
// of an achievement opens the tablet.
#pragma once

#include <optional>

#include "Widgets/AdvButton.h"

class NotificationPopup : public engine::Node {
public:
    // A screen with things to read along its top edge tells where a notice has room. On others it hangs in the middle.
    class Host {
    public:
        struct Room {
            float from, to;      // its left and right end
            bool below = false;  // the top edge is full: the notice comes up from the lower one
        };
        // Nothing: the notice has to wait.
        virtual std::optional<Room> roomForNotice() const = 0;

    protected:
        ~Host() = default;
    };

    // The icon may be null.
    static NotificationPopup* create(const std::string& title, const std::string& message, engine::Node* icon);
    virtual bool init(const std::string& title, const std::string& message, engine::Node* icon);
    using Node::init;

    // Shows it when the earlier notices have gone: two at once would hide each other.
    void show(engine::Node* parent);

    void update(float seconds) override;  // as long as it waits for its turn

private:
    float upperEdge(bool shown) const;
    void leave();
    static NotificationPopup* firstOn(engine::Node* screen);
    void buildLayer(const std::string& title, const std::string& message, engine::Node* icon);

    AdvButton* panelButton_ = nullptr;
    bool below_ = false;
};
