// The counter with its tips jar. Shows the amounts that come in, at the register and in the jar.
#pragma once

#include "Engine/Nodes/Sprite.h"

class CounterTop : public engine::Sprite {
public:
    // `picture`: such as "counter_default". `castle`: income is shown in violet, not green.
    static CounterTop* create(const std::string& picture, bool castle);

    // How high customers stand behind the counter, as a fraction of its height.
    static constexpr float standingHeight = 0.424f;
    // A wide screen cuts off the lower part of `view`. Raises the counter just enough to keep its part above
    // `standingHeight` in sight.
    void liftIntoView(engine::Size view);

    enum class Jar { glass, chalice };
    void putJar(Jar kind);
    engine::Sprite* jar() const { return jar_; }
    // 0 to 100. The chalice is always full.
    void fillJar(float percent);

    // Shows nothing for 0 cents. `register_` is squashed for a moment; if it is null, only the amount shows.
    void showIncome(int cents, engine::Node* register_);
    void showTip(int cents);

private:
    void showAmount(int cents, engine::Vec2 place);

    engine::Sprite* jar_ = nullptr;
    Jar kind_ = Jar::glass;
    bool castle_ = false;
    float shownFrom_ = 0;  // the counter is on the screen from this height up
};
