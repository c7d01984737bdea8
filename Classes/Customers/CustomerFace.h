// The face on a customer's body: his mood, his blinking eyes and his speaking mouth.
#pragma once

#include <functional>
#include <string>
#include <vector>

#include "Engine/Nodes/Sprite.h"

enum class CustomerMood : int { normal = 0, irritated = 1, mad = 2, regret = 3 };

// A picture of a skin, standing on its bottom left corner. Draws nothing when the skin doesn't have it.
engine::Sprite* skinPart(const std::string& frame);

class CustomerFace {
public:
    // `cross`: he speaks with an angry mouth.
    void build(engine::Sprite* body, const std::string& skin, bool cross);
    void show(CustomerMood mood);
    // For ever, every few seconds. Before the eyes open again `mood` is asked what they show.
    void blink(std::function<CustomerMood()> mood);

    void startSpeaking(float delay, float seconds);
    void stopSpeaking();
    bool isSpeaking() const { return speaking_; }

    void pause();
    void resume();

private:
    // The friendly face may be a part of the body; then there is only a picture for closed eyes.
    bool hasOpenEyes(CustomerMood mood) const { return ownNormalFace_ || mood != CustomerMood::normal; }

    std::string skin_;
    engine::Sprite* eyes_ = nullptr;
    engine::Sprite* closedEyes_ = nullptr;
    engine::Sprite* mouth_ = nullptr;
    std::vector<std::string> mouthFrames_;
    bool ownNormalFace_ = false;
    bool speaking_ = false;
};
