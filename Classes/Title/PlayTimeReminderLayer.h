// Reminds players in China of how long they have been playing. From three hours on they earn half, from five hours on
// nothing. It counts as soon as a screen attaches it, and none does yet.
#pragma once

#include <string>

#include "Engine/Nodes/Node.h"

class PlayTimeReminderLayer : public engine::Node {
public:
    // Adds itself to the screen, in the state that the time already played asks for.
    static PlayTimeReminderLayer* create(engine::Node* host);
    bool init(engine::Node* host);
    using Node::init;

    void showTexts(const std::string& text);

private:
    void remindAt(std::int64_t played, std::int64_t moment, int text);

    engine::Node* host_ = nullptr;
};
