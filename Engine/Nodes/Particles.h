// Confetti and sparks. Removes itself when its time is over and the last particle has gone. Its file is made of
// "key value" lines, which Confetti.plist explains at its head.
#pragma once

#include "Engine/Nodes/Sprite.h"

namespace engine {

class Particles : public Node {
public:
    // Null and a log line when the file is missing.
    static Particles* fromFile(const std::string& file);
    bool init(const std::string& file);
    using Node::init;

    // Call these two before the node's first frame.
    void setCount(int count);
    void setDuration(float seconds);
    // Half the width and height of the area in which particles start.
    void setSpread(Vec2 spread) { spread_ = spread; }

    void onEnter() override;
    void update(float seconds) override;
    void draw(Renderer& renderer, const Transform& transform, float opacity, Colour colour) override;

private:
    struct Varied {
        float value = 0, variance = 0;
        float pick() const;
    };
    struct VariedTint {
        Varied r{1}, g{1}, b{1}, a{1};
    };
    struct Tint {
        float r, g, b, a;
    };
    struct Particle {
        Vec2 position, speed;
        float age, life, startSize, endSize, rotation, spin;
        Tint start, end;
    };
    void read(const std::string& key, const std::vector<float>& numbers);
    Particle emit() const;

    int count_ = 0, emitted_ = 0;
    float duration_ = 0, emission_ = 0, elapsed_ = 0;
    Varied life_, speed_, angle_, startSize_, endSize_, spin_;
    Vec2 gravity_, spread_;
    VariedTint startTint_, endTint_;
    RefPtr<Frame> frame_;
    std::vector<Particle> particles_;
};

}  // namespace engine
