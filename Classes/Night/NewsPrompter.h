// The text of a story, typed letter by letter over the desk.
#pragma once

#include <functional>
#include <string>

#include "Engine/Text/Label.h"

class NewsPrompter : public engine::Node {
public:
    // `room`: what the text may fill.
    static NewsPrompter* create(engine::Size room);
    bool init(engine::Size room);
    using Node::init;

    // `typed` comes with the last letter, `read` when everybody has had the time to read it.
    void tell(const std::string& text, float delay, std::function<void()> typed, std::function<void()> read);
    void clear();

private:
    engine::Label* label_ = nullptr;
};
