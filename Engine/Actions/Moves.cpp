/*
 * Builds the timed actions that change a node's position, scale, rotation, colour, opacity,
 * picture or percentage. Move, Change and Fade read their start value from the node in start(),
 * and update() then works out the value for `t` from it, so a restart sets off from where the node
 * is by then. Timed keeps no start value and just passes `t` to a function. The factories at the
 * end pick the class and its settings.
 */
#include "Engine/Actions/Moves.h"

#include <algorithm>
#include <cmath>

#include "Engine/Nodes/ProgressSprite.h"
#include "Engine/Nodes/Sprite.h"

namespace engine {

namespace {

// Moves the node on from wherever it is: so several moves at once add up.
class Move : public TimedAction {
public:
    static Move* create(float seconds, Vec2 way, bool toPoint) {
        auto* move = new Move;
        Pool::add(move);
        move->setDuration(seconds);
        // `way_` is the target position if `toPoint` is set, otherwise the distance to go.
        move->way_ = way;
        move->toPoint_ = toPoint;
        return move;
    }
    Move* clone() const override { return create(duration(), way_, toPoint_); }
    // A move to a point doesn't know where it will start, so it has no way back; a move by a
    // distance just goes the opposite way.
    Move* reverse() const override { return toPoint_ ? nullptr : create(duration(), -way_, false); }
    void start(Node* node) override {
        TimedAction::start(node);
        // With `expected_` at the current position, the first update counts as undisturbed.
        // `given_` is cleared too, or a repeat would subtract the distance of the round before.
        start_ = expected_ = node->position();
        distance_ = toPoint_ ? way_ - start_ : way_;
        given_ = {};
    }
    void update(float t) override {
        // The whole distance due by `t`, not the step since the last update; the step is `now -
        // given_`.
        const Vec2 now = distance_ * t;
        const Vec2 place = node_->position();
        // Adding up small steps misses the target by a hair: if nothing else has moved the node, it is put exactly
        // there.
        const bool undisturbed = place == expected_;
        // A disturbed move adds only its own step. With a distance of 100, 25 already given and
        // the node pushed on to 30, t = 0.5 gives 30 + 50 - 25 = 55, which keeps the other 5.
        node_->setPosition(undisturbed ? (t == 1 && toPoint_ ? way_ : start_ + now) : place + now - given_);
        given_ = now;
        // NAN equals nothing, not even itself, so a move that was disturbed once goes on adding
        // steps until the next start().
        expected_ = undisturbed ? node_->position() : Vec2(NAN, NAN);
    }

private:
    Vec2 way_, start_, distance_, given_, expected_;
    bool toPoint_ = false;
};

// Changes a property gradually to a target value. Two changes at the same time don't add up as moves do: the later one
// wins.
template <class T>
class Change : public TimedAction {
public:
    // Plain function pointers, so the lambdas that fill them can't capture anything.
    struct Property {
        T (*read)(Node&);
        void (*write)(Node&, T);
        T (*between)(T from, T to, float t);
    };
    // `relative`: the target counts from the start value.
    static Change* create(float seconds, T target, const Property& property, bool relative = false) {
        auto* change = new Change;
        Pool::add(change);
        change->setDuration(seconds);
        change->target_ = target;
        change->property_ = property;
        change->relative_ = relative;
        return change;
    }
    Change* clone() const override { return create(duration(), target_, property_, relative_); }
    Change* reverse() const override {
        // The check is made at compile time because Colour has neither a minus nor a plus; for
        // types other than float, `relative` has no effect.
        if constexpr (std::is_same_v<T, float>)
            if (relative_) return create(duration(), -target_, property_, true);
        return nullptr;
    }
    void start(Node* node) override {
        TimedAction::start(node);
        from_ = property_.read(*node);
        // `target_` itself stays unchanged, so that clones and repeats of a relative change count
        // from it again.
        to_ = target_;
        if constexpr (std::is_same_v<T, float>)
            if (relative_) to_ = from_ + target_;
    }
    // The last update writes the target itself, free of rounding and of any detour that `between`
    // takes.
    void update(float t) override { property_.write(*node_, t == 1 ? to_ : property_.between(from_, to_, t)); }

protected:
    T from_{}, to_{}, target_{};
    Property property_{};
    bool relative_ = false;
};

float mix(float from, float to, float t) {
    return from + (to - from) * t;
}
Vec2 mix(Vec2 from, Vec2 to, float t) {
    return from.lerp(to, t);
}

std::uint8_t mixByte(std::uint8_t from, std::uint8_t to, float t) {
    // An ease may overshoot, and a float outside the byte's range must not be converted: from 200
    // to 250 at t = 1.2 gives 260, which is held at 255.
    return std::uint8_t(std::clamp(mix(from, to, t), 0.0f, 255.0f));
}

const Change<Vec2>::Property scaleProperty = {[](Node& node) { return Vec2(node.scaleX(), node.scaleY()); },
                                              [](Node& node, Vec2 scale) { node.setScale(scale.x, scale.y); }, mix};

// Mixes the plain numbers, so rotateBy() with 720 really makes two full turns.
const Change<float>::Property rotationProperty = {[](Node& node) { return node.rotation(); },
                                                  [](Node& node, float degrees) { node.setRotation(degrees); }, mix};

const Change<float>::Property shorterRotationProperty = {
    rotationProperty.read, rotationProperty.write,
    [](float from, float to, float t) { return from + std::remainder(to - from, 360.0f) * t; }};

const Change<Colour>::Property colourProperty = {
    [](Node& node) { return node.colour(); }, [](Node& node, Colour colour) { node.setColour(colour); },
    [](Colour from, Colour to, float t) {
        return Colour{mixByte(from.r, to.r, t), mixByte(from.g, to.g, t), mixByte(from.b, to.b, t)};
    }};

class Fade : public TimedAction {
public:
    static Fade* create(float seconds, int opacity) {
        auto* fade = new Fade;
        Pool::add(fade);
        fade->setDuration(seconds);
        fade->to_ = float(opacity);
        return fade;
    }
    Fade* clone() const override { return create(duration(), int(to_)); }
    // Fading in and out undo each other; a fade to anything in between has no way back.
    Fade* reverse() const override { return to_ == 0 || to_ == 255 ? create(duration(), 255 - int(to_)) : nullptr; }
    void start(Node* node) override {
        TimedAction::start(node);
        from_ = float(node->opacity());
    }
    // The fraction is cut off, not rounded: halfway from 0 to 255 is 127.
    void update(float t) override { node_->setOpacity(int(mix(from_, to_, t))); }

private:
    float from_ = 0, to_ = 0;
};

// Calls a function in every frame and passes it the fraction of the duration that has gone by.
class Timed : public TimedAction {
public:
    using Function = std::function<void(Node*, float)>;

    static Timed* create(float seconds, Function forth, Function back = nullptr) {
        auto* timed = new Timed;
        Pool::add(timed);
        timed->setDuration(seconds);
        timed->forth_ = std::move(forth);
        timed->back_ = std::move(back);
        return timed;
    }
    Timed* clone() const override { return create(duration(), forth_, back_); }
    // Without a function for the way back the reverse is a copy, which suits wait(): it lasts as
    // long in both directions.
    Timed* reverse() const override { return back_ ? create(duration(), back_, forth_) : clone(); }
    void update(float t) override {
        // wait() passes no function, and calling an empty std::function would throw.
        if (forth_) forth_(node_, t);
    }

private:
    Function forth_, back_;
};

}  // namespace

TimedAction* moveTo(float seconds, Vec2 position) {
    return Move::create(seconds, position, true);
}
TimedAction* moveBy(float seconds, Vec2 distance) {
    return Move::create(seconds, distance, false);
}
TimedAction* scaleTo(float seconds, float scale) {
    return scaleTo(seconds, scale, scale);
}
TimedAction* scaleTo(float seconds, float x, float y) {
    return Change<Vec2>::create(seconds, {x, y}, scaleProperty);
}
TimedAction* rotateTo(float seconds, float degrees) {
    return Change<float>::create(seconds, degrees, shorterRotationProperty);
}
TimedAction* rotateBy(float seconds, float degrees) {
    return Change<float>::create(seconds, degrees, rotationProperty, true);
}
TimedAction* fadeIn(float seconds) {
    return Fade::create(seconds, 255);
}
TimedAction* fadeOut(float seconds) {
    return Fade::create(seconds, 0);
}
TimedAction* fadeTo(float seconds, int opacity) {
    return Fade::create(seconds, opacity);
}
TimedAction* tintTo(float seconds, Colour colour) {
    return Change<Colour>::create(seconds, colour, colourProperty);
}
TimedAction* wait(float seconds) {
    return Timed::create(seconds, nullptr);
}

TimedAction* animate(const std::vector<std::string>& frameNames, float secondsEach) {
    std::vector<Frame*> found;
    for (const std::string& name : frameNames)
        if (Frame* frame = frames.find(name)) found.push_back(frame);
    // Skipped names also shorten the action: with 4 of 5 names found at 0.1 seconds each, it takes
    // 0.4 seconds.
    return animate(found, secondsEach);
}

TimedAction* animate(const std::vector<Frame*>& frames, float secondsEach) {
    // The function holds its own references, so the frames live at least as long as the action and
    // its clones.
    const std::vector<RefPtr<Frame>> pictures(frames.begin(), frames.end());
    const auto show = [pictures](Node* node, float t) {
        auto* sprite = dynamic_cast<Sprite*>(node);
        if (!sprite || pictures.empty()) return;
        // The clamp is for eases that leave the range from 0 to 1; a negative value must not be
        // turned into an index.
        const float place = std::clamp(t, 0.0f, 1.0f) * float(pictures.size());
        // With 4 pictures, t = 0.6 gives 2.4 and so index 2. At t = 1 the place is 4, one past the
        // end, and the minimum brings it back to 3.
        Frame* frame = pictures[std::min(std::size_t(place), pictures.size() - 1)];
        // Many updates fall on the same picture, so the sprite is only touched when the picture
        // changes.
        if (sprite->frame() != frame) sprite->setFrame(frame);
    };
    return Timed::create(secondsEach * float(pictures.size()), show,
                         [show](Node* node, float t) { show(node, 1 - t); });
}

TimedAction* progress(float seconds, float from, float to) {
    const auto set = [](Node* node, float percentage) {
        if (auto* bar = dynamic_cast<ProgressSprite*>(node)) bar->setPercentage(percentage);
    };
    // Starts at `from` whatever the bar shows at that moment; the reverse swaps the two ends.
    return Timed::create(
        seconds, [=](Node* node, float t) { set(node, mix(from, to, t)); },
        [=](Node* node, float t) { set(node, mix(to, from, t)); });
}

}  // namespace engine
