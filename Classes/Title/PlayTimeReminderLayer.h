// Reminds players in China of how long they have been playing. From three hours on they earn half, from five hours on
// nothing. No screen uses the reminder yet.
#pragma once

#include <string>

#include "Engine/Nodes/Node.h"

class PlayTimeReminderLayer : public engine::Node {
public:
    // Adds the reminder to `host`, and goes on from the time already played.
    static PlayTimeReminderLayer* create(engine::Node* host);
    bool init(engine::Node* host);
    using Node::init;

    void showTexts(const std::string& text);

private:
    void remindAt(std::int64_t played, std::int64_t moment, int text);

    engine::Node* host_ = nullptr;
};
