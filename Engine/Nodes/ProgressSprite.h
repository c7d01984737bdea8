// A picture of which only a part is drawn, to show progress. The part grows like a bar, or like the slice of a pie
// chart.
#pragma once

#include "Engine/Nodes/Sprite.h"

namespace engine {

class ProgressSprite : public Node {
public:
    enum class Kind { bar, radial };

    // The inner sprite gives the picture and may be mirrored and tinted.
    static ProgressSprite* create(Sprite* sprite);
    bool init(Sprite* sprite);
    using Node::init;
    ProgressSprite();

    Sprite* sprite() const { return sprite_; }
    void setSprite(Sprite* sprite);

    float percentage() const { return percentage_; }
    void setPercentage(float percentage);  // 0 to 100; 0 draws nothing
    Kind kind() const { return kind_; }
    void setKind(Kind kind) { kind_ = kind; }
    // Radial: counter-clockwise instead of clockwise.
    void setReversed(bool reversed) { reversed_ = reversed; }
    // Where a bar grows from, or the centre of a radial picture. `rate`: the axes along which a bar grows. Midpoint (1,
    // 0.5) with rate (1, 0) grows from the right.
    Vec2 midpoint() const { return midpoint_; }
    void setMidpoint(Vec2 midpoint) { midpoint_ = midpoint; }
    void setChangeRate(Vec2 rate) { changeRate_ = rate; }

    void draw(Renderer& renderer, const Transform& transform, float opacity, Colour colour) override;

private:
    RefPtr<Sprite> sprite_;
    float percentage_ = 0;
    Kind kind_ = Kind::radial;
    bool reversed_ = false;
    Vec2 midpoint_{0.5f, 0.5f};
    Vec2 changeRate_{1, 1};
};

}  // namespace engine
