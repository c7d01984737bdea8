// A banner that slides down from the top edge for a few seconds, or until it is tapped. Doesn't block what lies below
// it; a tap on the news of an achievement opens the tablet.
#pragma once

#include "Widgets/AdvButton.h"

class NotificationPopup : public engine::Node {
public:
    // The icon may be null.
    static NotificationPopup* create(const std::string& title, const std::string& message, engine::Node* icon);
    virtual bool init(const std::string& title, const std::string& message, engine::Node* icon);
    using Node::init;

    // One after the other: two at once would hide each other.
    void show(engine::Node* parent);

private:
    void slide();
    void leave();
    static NotificationPopup* firstOn(engine::Node* screen);
    void buildLayer(const std::string& title, const std::string& message, engine::Node* icon);

    AdvButton* panelButton_ = nullptr;
};
