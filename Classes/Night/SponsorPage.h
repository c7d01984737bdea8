// The last page of a broadcast, on the sponsor's wall: money for watching a video.
#pragma once

#include <functional>

#include "Engine/Nodes/Node.h"
#include "Widgets/AdvButton.h"

// What the sponsor pays a player who has `funds`, both in cents.
int sponsorReward(int funds);

class SponsorPage : public engine::Node {
public:
    // `room`: the size of the wall's visible part. The page's (0, 0) lies on the wall's lower edge, in the middle of
    // the page.
    static SponsorPage* create(engine::Size room, std::function<void()> watch, std::function<void()> later);
    bool init(engine::Size room, std::function<void()> watch, std::function<void()> later);
    using Node::init;
    // `picture`: what the television shows. A tap on it starts the video, too.
    void setPicture(engine::Node* picture) { buttons_.back()->answerFor(picture); }

private:
    void addReward(float y);
    void addButton(const std::string& picture, const std::string& text, float x, std::function<void()> chosen);

    engine::Size room_;
    std::vector<AdvButton*> buttons_;
};
