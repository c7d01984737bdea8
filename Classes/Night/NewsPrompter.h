// The text of a news story, typed letter by letter on the front of the newsreader's desk.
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

    // `typed` is called with the last letter, `read` a few seconds later, when everybody has had time to read the text.
    void tell(const std::string& text, float delay, std::function<void()> typed, std::function<void()> read);
    void clear();

private:
    engine::Label* label_ = nullptr;
};
