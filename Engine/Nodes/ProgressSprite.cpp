/*
 * Draws the share of an inner sprite's picture that matches the percentage. draw() takes the
 * visible rectangle from Sprite::picture(), cuts it down with straight lines as an Outline, and
 * sends what is left to the renderer as triangles with matching texture coordinates. A bar needs
 * one outline with four cuts, a radial picture one outline for each quarter begun. The inner
 * sprite isn't added as a child, so its colour and opacity are worked in here.
 */
#include "Engine/Nodes/ProgressSprite.h"

#include <algorithm>
#include <array>

#include "Engine/Graphics/Renderer.h"

namespace engine {

namespace {

// A convex outline cut with straight lines.
class Outline {
public:
    Outline(Vec2 from, Vec2 to) : corners_{from, {to.x, from.y}, to, {from.x, to.y}}, count_(4) {}

    int count() const { return count_; }
    Vec2 operator[](int i) const { return corners_[std::size_t(i)]; }

    // Cuts along a line through `point`, square to `keep`, and keeps the side that `keep` points to.
    void cut(Vec2 point, Vec2 keep) {
        const auto before = corners_;
        const int count = count_;
        count_ = 0;
        for (int i = 0; i < count; ++i) {
            const Vec2 a = before[std::size_t(i)], b = before[std::size_t((i + 1) % count)];
            const float sideA = (a - point).dot(keep), sideB = (b - point).dot(keep);
            if (sideA >= 0) add(a);
            // The edge crosses the line: with sides 3 and -1 the new corner lies 3 / 4 of the way
            // from a to b. The divisor can't be 0, since just one of the two is negative.
            if ((sideA < 0) != (sideB < 0)) add(a.lerp(b, sideA / (sideA - sideB)));
        }
    }

private:
    void add(Vec2 corner) {
        if (count_ < int(corners_.size())) corners_[std::size_t(count_++)] = corner;
    }
    std::array<Vec2, 12> corners_;  // each cut adds one at most
    int count_;
};

}  // namespace

ProgressSprite::ProgressSprite() {
    Node::setAnchor({0.5f, 0.5f});
}

ProgressSprite* ProgressSprite::create(Sprite* sprite) {
    return make<ProgressSprite>(sprite);
}

bool ProgressSprite::init(Sprite* sprite) {
    if (!Node::init()) return false;
    setSprite(sprite);
    return true;
}

void ProgressSprite::setSprite(Sprite* sprite) {
    sprite_ = sprite;
    // Taken over once: a later change of the sprite's size changes what is drawn, but not this
    // node's size.
    if (sprite_) setSize(sprite_->size());
}

void ProgressSprite::setPercentage(float percentage) {
    percentage_ = std::clamp(percentage, 0.0f, 100.0f);
}

void ProgressSprite::draw(Renderer& renderer, const Transform& transform, float opacity, Colour colour) {
    if (!sprite_ || !sprite_->frame() || percentage_ <= 0) return;
    const Colour4 tint = Renderer::tint(colour * sprite_->colour(), opacity * float(sprite_->opacity()) / 255);
    const Sprite::Picture picture = sprite_->picture();
    const Size size = sprite_->size();
    const float share = percentage_ / 100;
    const Vec2 middle{midpoint_.x * size.width, midpoint_.y * size.height};

    const auto show = [&](const Outline& outline) {
        const auto vertex = [&](int i) {
            return Renderer::Vertex{transform.apply(outline[i]),
                                    sprite_->frame()->coordinates(picture.share(outline[i])), tint};
        };
        // A fan around corner 0 covers the outline because it is convex; fewer than three corners
        // draw nothing.
        for (int i = 2; i < outline.count(); ++i) {
            const Renderer::Vertex triangle[] = {vertex(0), vertex(i - 1), vertex(i)};
            renderer.triangles(sprite_->frame()->texture(), triangle, 3);
        }
    };

    if (kind_ == Kind::bar) {
        // The part grows around the midpoint and stays inside the picture.
        const auto span = [share](float midpoint, float rate) {
            // With midpoint 1, rate 1 and share 0.25 the length is 0.25, and the start 0.875 is
            // pulled back to 0.75, so the bar fills 0.75 to 1. Rate 0 gives the full length.
            const float length = 1 - rate + rate * share;
            const float first = std::clamp(midpoint - length / 2, 0.0f, std::max(0.0f, 1 - length));
            return Vec2(first, first + length);
        };
        const Vec2 x = span(midpoint_.x, changeRate_.x) * size.width,
                   y = span(midpoint_.y, changeRate_.y) * size.height;
        Outline part(picture.from, picture.to);
        part.cut({x.x, 0}, {1, 0});
        part.cut({x.y, 0}, {-1, 0});
        part.cut({0, y.x}, {0, 1});
        part.cut({0, y.y}, {0, -1});
        show(part);
        return;
    }
    // Goes round from the top, a quarter at a time: two cuts through the midpoint can't leave more than a half.
    for (float done = 0; done < share; done += 0.25f) {
        const auto hand = [this](float turn) {
            const float angle = turn * 2 * pi;
            return Vec2((reversed_ ? -1.0f : 1.0f) * std::sin(angle), std::cos(angle));
        };
        const Vec2 first = hand(done), last = hand(std::min(done + 0.25f, share));
        const float side = reversed_ ? -1.0f : 1.0f;
        Outline part(picture.from, picture.to);
        // Clockwise from the top, the first full quarter has the hands (0, 1) and (1, 0): the cuts
        // keep what is right of the middle and then what is above it.
        part.cut(middle, Vec2(first.y, -first.x) * side);
        part.cut(middle, Vec2(-last.y, last.x) * side);
        show(part);
    }
}

}  // namespace engine
