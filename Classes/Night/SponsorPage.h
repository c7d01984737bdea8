// The end of a broadcast, on the sponsor's wall: money for watching another video.
#pragma once

#include <functional>

#include "Engine/Nodes/Node.h"
#include "Widgets/AdvButton.h"

// What the sponsor pays a player with these funds, in cents.
int sponsorReward(int funds);

class SponsorPage : public engine::Node {
public:
    // `room`: the wall as far as the screen shows it. Its origin is the middle of the lower edge.
    static SponsorPage* create(engine::Size room, std::function<void()> watch, std::function<void()> later);
    bool init(engine::Size room, std::function<void()> watch, std::function<void()> later);
    using Node::init;
    // A tap on the television starts the video, too.
    void setPicture(engine::Node* picture) { buttons_.back()->answerFor(picture); }

private:
    void addReward(float y);
    void addButton(const std::string& picture, const std::string& text, float x, std::function<void()> chosen);

    engine::Size room_;
    std::vector<AdvButton*> buttons_;
};
