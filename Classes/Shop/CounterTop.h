// The counter, with the register and the tips jar, where money is seen to come in.
#pragma once

#include "Engine/Nodes/Sprite.h"

class CounterTop : public engine::Sprite {
public:
    // `picture`: "counter_default". `castle`: incomes are violet, not green.
    static CounterTop* create(const std::string& picture, bool castle);

    // How high customers stand behind it, in shares of its height.
    static constexpr float standingHeight = 0.424f;
    // A wide screen cuts off the lower part of `view`. Raises the counter so that it is seen from `standingHeight` up.
    void liftIntoView(engine::Size view);

    enum class Jar { glass, chalice };
    void putJar(Jar kind);
    engine::Sprite* jar() const { return jar_; }
    // 0 to 100. The chalice is always full.
    void fillJar(float percent);

    // Shows nothing for 0 cents. `register_` is squashed; without one only the amount shows.
    void showIncome(int cents, engine::Node* register_);
    void showTip(int cents);

private:
    void showAmount(int cents, engine::Vec2 place);

    engine::Sprite* jar_ = nullptr;
    Jar kind_ = Jar::glass;
    bool castle_ = false;
    float shownFrom_ = 0;  // the counter is on the screen from this height up
};
