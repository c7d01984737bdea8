/*
 * Draws the counter and its tips jar and lets amounts of money float up from them. Places are
 * fractions of the counter's size, so they fit each picture given to create(). putJar() has to
 * come before fillJar() and showTip(), which use the jar without a check. liftIntoView() notes how
 * much of the counter is cut off, and showIncome() chooses its place by that.
 */
#include "Shop/CounterTop.h"

#include <algorithm>
#include <cmath>

#include "Content/TextTable.h"
#include "Engine/Actions/Actions.h"
#include "Engine/Stage/Stage.h"
#include "Engine/Text/Label.h"
#include "Shell/AmountText.h"
#include "Widgets/Colours.h"
#include "Widgets/GameLabel.h"
#include "Widgets/PropAnimations.h"

using namespace engine;

namespace {
constexpr float jarScale = 0.95f;
constexpr Colour expense{250, 110, 100}, castleIncome{171, 137, 166};
}  // namespace

CounterTop* CounterTop::create(const std::string& picture, bool castle) {
    CounterTop* counter = make<CounterTop>();
    counter->setFrame(picture);
    counter->setAnchor({0, 0});
    counter->setCascadeOpacity(true);
    counter->castle_ = castle;
    return counter;
}

void CounterTop::liftIntoView(Size view) {
    const Size window = stage.windowSize();
    // The view fills the window's width. A view of 1000 x 800 in a window of 2000 x 1000 shows 500
    // of its height, so 300 are cut off. A counter 400 high is then raised by 300 - 169.6 = 130.4,
    // and shownFrom_ becomes 169.6. In a narrow window both are 0.
    const float cutOff = view.height - view.width * window.height / window.width;
    const float lift = std::max(0.0f, cutOff - standingHeight * size().height);
    setY(lift);
    shownFrom_ = std::max(0.0f, cutOff - lift);
}

void CounterTop::putJar(Jar kind) {
    if (jar_) jar_->removeFromParent();
    kind_ = kind;
    jar_ = Sprite::fromFrame(kind == Jar::glass ? "TipJar_01" : "dracula_chalice");
    jar_->setAnchor({0.5f, 0});
    jar_->setPosition({0.171f * size().width, 0.462f * size().height});
    jar_->setScale(jarScale);
    add(jar_, 1);
}

void CounterTop::fillJar(float percent) {
    if (kind_ == Jar::chalice) return;
    // Below 1 percent the jar has picture 1, from 1 to 20 picture 2, at 21 picture 3 and at 100
    // picture 6. The clamp keeps larger values at 6.
    const int level = percent < 1 ? 1 : std::clamp(int(std::ceil(percent / 20)) + 1, 2, 6);
    jar_->setFrame("TipJar_0" + std::to_string(level));
}

void CounterTop::showIncome(int cents, Node* register_) {
    if (cents == 0) return;
    if (register_) register_->run(squash());
    // On the counter's front, or above the register if the front is below the screen's edge.
    const float front = 0.222f * size().height;
    showAmount(cents, {0.092f * size().width, front > shownFrom_ ? front : 0.8f * size().height});
}

void CounterTop::showTip(int cents) {
    if (cents == 0 || !jar_->isVisible()) return;
    jar_->run(squash(jarScale));
    showAmount(cents, jar_->position() + Vec2(0, jar_->size().height / 2));
}

void CounterTop::showAmount(int cents, Vec2 place) {
    // A negative amount has the expense colour in the castle too.
    const Colour colour = cents < 0 ? expense : castle_ ? castleIncome : kTextColorGreenLight;
    Label* amount = floatingAmount(this, getMoneyString(cents, false), colour, place, 0.0875f * size().height);
    amount->setFont(gameFont());
    addPlate(amount);
}
