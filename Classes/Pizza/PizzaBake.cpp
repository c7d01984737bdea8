// The pizza in the oven: how its looks change, and how layers become pictures.
#include <algorithm>

#include "Engine/Actions/Actions.h"
#include "Engine/Nodes/RenderTexture.h"
#include "Engine/Text/Label.h"
#include "Pizza/Pizza.h"

using namespace engine;

namespace {
constexpr float margin = 1.05f;
}  // namespace

// Lays the next stage's crust unseen over the present one, turned and flipped alike, so that
// nothing seems to move while it fades in. Stage 1 is cooked, later ones are well done.
void Pizza::startBakeFade() {
    ++made_.bakeStage;
    const std::string dough = made_.wheat ? "Pizza_wheat" : "Pizza";
    bakeCrust_ = Sprite::fromFrame(dough + (made_.bakeStage == 1 ? "_Cooked_Crust" : "_Welldone_Crust"));
    bakeCrust_->setRotation(crust_->rotation());
    bakeCrust_->setFlipX(crust_->flipX());
    bakeCrust_->setOpacity(0);
    add(bakeCrust_, crustZ);
    sauce_->startFade("Pizza_Cooked_Sauce");
    cheese_->startFade("Pizza_Cooked_Cheese");
}

void Pizza::endBakeFade() {
    crust_->removeFromParent();
    crust_ = std::exchange(bakeCrust_, nullptr);
    sauce_->endFade();
    cheese_->endFade();
}

// A level below 1 opens a stage unless one is open, and 1 closes it; a further 1 does nothing. So
// 0, 0.5 and 1 raise `bakeStage` once, with opacities 0, 127 and 255.
void Pizza::setCookStateInternal(float level) {
    if (!crust_) return;  // its layers are gone: only pictures are left
    level = std::clamp(level, 0.0f, 1.0f);
    if (level < 1 && !bakeCrust_) startBakeFade();
    if (!bakeCrust_) return;
    const int opacity = int(level * 255);
    bakeCrust_->setOpacity(opacity);
    sauce_->fade(opacity);
    cheese_->fade(opacity);
    if (level >= 1) endBakeFade();
}

RenderTexture* Pizza::cachePizza() {
    const int side = int(std::max(crust_->size().width, crust_->size().height) * margin);
    RenderTexture* picture = RenderTexture::create(side, side);
    const Vec2 place = position();
    const float scaleBefore = scale();
    // The pizza is drawn where it stands, so it moves to the middle of the picture at scale 1 and
    // is put back afterwards.
    setPosition({float(side) / 2, float(side) / 2});
    setScale(1);
    picture->begin();
    picture->draw(this);
    picture->end();
    picture->texture()->smoothWhenSmall();  // recipes and notices show it as small as a coin
    setPosition(place);
    setScale(scaleBefore);
    picture->setCascadeOpacity(true);
    return picture;
}

void Pizza::switchLayeredPizzaToFlatten(bool dropLayers) {
    if (!crust_) return;
    for (RefPtr<Node>* flat : {&flatRaw_, &flatCooked_}) {
        if (*flat) (*flat)->removeFromParent();
        *flat = nullptr;
    }
    if (guide_) removeGuide(0);
    if (testLabel_) testLabel_->removeFromParent(true);
    // An earlier call leaves the layers hidden, and hidden layers would be missing from the new
    // pictures.
    showLayers(true);

    setCookStateInternal(0);
    flatRaw_ = cachePizza();
    // The 2 is clamped to 1 and closes the stage that the 0 above has opened, so flattening moves
    // the pizza on by one bake stage.
    setCookStateInternal(2);
    flatCooked_ = cachePizza();
    flatCooked_->setOpacity(0);

    // From here on, a null `crust_` tells this method and setCookStateInternal that there are no
    // layers to work on.
    if (dropLayers) {
        removeAllChildren();
        sauce_ = cheese_ = nullptr;
        crust_ = nullptr;
        halvesLine_ = nullptr;
    }
    add(flatRaw_);
    add(flatCooked_);
    if (testLabel_) add(testLabel_, testLabelZ);
    showLayers(false);
}

// Children that are neither flat pictures nor at the two layer depths are hidden both ways, except
// the test label.
void Pizza::showLayers(bool shown) {
    for (const auto& child : children()) {
        const bool isFlat = child == flatRaw_ || child == flatCooked_;
        const bool isLayer = !isFlat && (child->z() == crustZ || child->z() == pieceZ);
        child->setVisible(child == testLabel_ || (shown ? isLayer : isFlat));
    }
}

void Pizza::setCookState(float level) {
    if (flatRaw_) flatCooked_->setOpacity(int(std::clamp(level, 0.0f, 1.0f) * 255));
}
