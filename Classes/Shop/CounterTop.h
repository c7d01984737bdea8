// The counter, with the register and the tips jar, where money is seen to come in.
#pragma once

#include "Engine/Nodes/Sprite.h"

class CounterTop : public engine::Sprite {
public:
    // `picture`: "counter_default". `castle`: the night's own money.
    static CounterTop* create(const std::string& picture, bool castle);

    // How high customers stand behind it.
    static constexpr float standingHeight = 0.424f;
    // Raised as far as the screen, which shows the upper part of a view as wide as itself, would cut it off.
    void liftIntoView(engine::Size view);

    enum class Jar { glass, chalice };
    void putJar(Jar kind);
    engine::Sprite* jar() const { return jar_; }
    // 0 to 100. The chalice is always full.
    void fillJar(float percent);

    // Cents; nothing for 0. Without a register the amount shows all the same.
    void showIncome(int cents, engine::Node* register_);
    void showTip(int cents);

private:
    void showAmount(int cents, engine::Vec2 place);

    engine::Sprite* jar_ = nullptr;
    Jar kind_ = Jar::glass;
    bool castle_ = false;
    float shownFrom_ = 0;  // lowest height that is on the screen
};
