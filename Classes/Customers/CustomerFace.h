// The face on a customer's body: his mood, his blinking eyes and his speaking mouth.
#pragma once

#include <functional>
#include <string>
#include <vector>

#include "Engine/Nodes/Sprite.h"

enum class CustomerMood : int { normal = 0, irritated = 1, mad = 2, regret = 3 };

// One of a skin's pictures, anchored at its bottom left corner. Draws nothing when the skin doesn't have it.
engine::Sprite* skinPart(const std::string& frame);

class CustomerFace {
public:
    // `cross`: he speaks with an angry mouth.
    void build(engine::Sprite* body, const std::string& skin, bool cross);
    void show(CustomerMood mood);
    // Blinks every few seconds, for ever. `mood` is called before the eyes open again, and decides how they look.
    void blink(std::function<CustomerMood()> mood);

    void startSpeaking(float delay, float seconds);
    void stopSpeaking();
    bool isSpeaking() const { return speaking_; }

    void pause();
    void resume();

private:
    // True when the open eyes have a picture. A friendly face may be painted on the body: then only the closed eyes
    // have one.
    bool hasOpenEyes(CustomerMood mood) const { return ownNormalFace_ || mood != CustomerMood::normal; }

    std::string skin_;
    engine::Sprite* eyes_ = nullptr;
    engine::Sprite* closedEyes_ = nullptr;
    engine::Sprite* mouth_ = nullptr;
    std::vector<std::string> mouthFrames_;
    bool ownNormalFace_ = false;
    bool speaking_ = false;
};
