/*
 * Reads settings from a text file, emits particles over time, moves them each frame and draws each
 * as one textured quad. init() hands the lines to read(), which fills in the ranges; once
 * onEnter() has turned updates on, update() moves, drops and emits particles. The random values
 * are picked once in emit() and stay with the particle, so draw() only has to blend between its
 * start and end by age.
 */
#include "Engine/Nodes/Particles.h"

#include <algorithm>
#include <sstream>

#include "Engine/Graphics/Renderer.h"
#include "Engine/System/Files.h"
#include "Engine/System/Log.h"
#include "Engine/System/Random.h"

namespace engine {

namespace {
constexpr int mostParticles = 5000;
}

float Particles::Varied::pick() const {
    // Maps unit() from 0...1 to -1...1. With value 10 and variance 4, a unit() of 0.75 gives 12.
    return value + variance * (2 * Random::unit() - 1);
}

Particles* Particles::fromFile(const std::string& file) {
    return make<Particles>(file);
}

bool Particles::init(const std::string& file) {
    const auto text = files.readText(file);
    if (!text) Log::warning("particles", "no file %s", file.c_str());
    if (!text || !Node::init()) return false;

    std::istringstream lines(*text);
    for (std::string line; std::getline(lines, line);) {
        std::istringstream words(line);
        std::string key;
        if (!(words >> key)) continue;
        if (key == "picture") {
            std::string name;
            // Takes the rest of the line, so a picture's name may contain spaces.
            std::getline(words >> std::ws, name);
            // A known frame wins; only without one is the name tried as a texture of its own.
            frame_ = frames.find(name);
            Texture* texture = frame_ ? nullptr : textures.load(name);
            if (texture) frame_ = Frame::create(texture);
            if (!frame_) Log::warning("particles", "%s: no picture %s", file.c_str(), name.c_str());
            continue;
        }
        std::vector<float> numbers;
        for (float number; words >> number;) numbers.push_back(number);
        // read() indexes four numbers whatever the key, so short lines are filled up with zeros.
        // "life 2" thus has no variance, and a startColour of three numbers has an alpha of 0.
        numbers.resize(4);
        read(key, numbers);
    }
    // draw() uses frame_ without asking whether it is set.
    if (!frame_) frame_ = frames.placeholder();
    return true;
}

void Particles::read(const std::string& key, const std::vector<float>& numbers) {
    const Varied first{numbers[0], numbers[1]};
    const std::pair<const char*, Varied*> varied[] = {{"life", &life_},       {"speed", &speed_},
                                                      {"angle", &angle_},     {"startSize", &startSize_},
                                                      {"endSize", &endSize_}, {"spin", &spin_}};
    for (const auto& [name, value] : varied)
        if (key == name) *value = first;
    if (key == "count") setCount(int(numbers[0]));
    if (key == "duration") duration_ = numbers[0];
    if (key == "emission") emission_ = numbers[0];
    if (key == "gravity") gravity_ = {numbers[0], numbers[1]};
    if (key == "spread") spread_ = {numbers[0], numbers[1]};
    for (const auto& [name, tint] : {std::pair("startColour", &startTint_), std::pair("endColour", &endTint_)}) {
        Varied* channels[] = {&tint->r, &tint->g, &tint->b, &tint->a};
        // A colour's four numbers are all values, so its variances come from a line of their own,
        // such as "startColourVariance". The other ranges have both on one line.
        for (std::size_t i = 0; i < 4; ++i) {
            if (key == name) channels[i]->value = numbers[i];
            if (key == std::string(name) + "Variance") channels[i]->variance = numbers[i];
        }
    }
}

void Particles::setCount(int count) {
    count_ = std::clamp(count, 0, mostParticles);
}

void Particles::setDuration(float seconds) {
    // Spreads the particles over the whole duration, even if the file lets them all come at the beginning.
    duration_ = emission_ = seconds;
}

void Particles::onEnter() {
    Node::onEnter();
    // Needed at each entry, not just the first: removal without keep turns updating off.
    setUpdating(true);
}

Particles::Particle Particles::emit() const {
    const float direction = toRadians(angle_.pick());
    const auto tint = [](const VariedTint& varied) {
        return Tint{varied.r.pick(), varied.g.pick(), varied.b.pick(), varied.a.pick()};
    };
    Particle particle;
    // The spread serves as the variance around 0, so particles start up to that far to either side
    // of the node's origin.
    particle.position = {Varied{0, spread_.x}.pick(), Varied{0, spread_.y}.pick()};
    particle.speed = Vec2(std::cos(direction), std::sin(direction)) * speed_.pick();
    particle.age = 0;
    // Kept above zero because draw() divides by it.
    particle.life = std::max(life_.pick(), 0.01f);
    particle.startSize = std::max(startSize_.pick(), 0.0f);
    particle.endSize = std::max(endSize_.pick(), 0.0f);
    // Without any spin the pictures stay upright; otherwise each starts at a random angle.
    particle.rotation = spin_.value || spin_.variance ? Random::unit() * 360 : 0;
    particle.spin = spin_.pick();
    particle.start = tint(startTint_);
    particle.end = tint(endTint_);
    return particle;
}

void Particles::update(float seconds) {
    elapsed_ += seconds;
    const float emission = emission_ > 0 ? emission_ : duration_;
    // The number that should have been emitted by now: with count 100, emission 2 and 0.5 seconds
    // gone, 25. The cap at 1 stops it at count_. If neither emission nor duration is set, all come
    // in the first update.
    const int due = emission > 0 ? int(float(count_) * std::min(elapsed_ / emission, 1.0f)) : count_;
    for (Particle& particle : particles_) {
        particle.age += seconds;
        particle.speed += gravity_ * seconds;
        particle.position += particle.speed * seconds;
        particle.rotation += particle.spin * seconds;
    }
    std::erase_if(particles_, [](const Particle& particle) { return particle.age >= particle.life; });
    // Comes after the moving and dropping, so new particles are first drawn at age 0 where they
    // started.
    for (; emitted_ < due; ++emitted_) particles_.push_back(emit());
    // Must stay last, as it ends the node's schedules and updates. An emission longer than the
    // duration still runs to its end, because all of count_ must have been emitted.
    if (elapsed_ >= duration_ && emitted_ >= count_ && particles_.empty()) removeFromParent();
}

void Particles::draw(Renderer& renderer, const Transform& transform, float opacity, Colour colour) {
    for (const Particle& particle : particles_) {
        // Stays below 1, since update() drops a particle once its age reaches its life.
        const float share = particle.age / particle.life;
        const auto between = [share](float a, float b) { return a + (b - a) * share; };
        const auto channel = [&](float a, float b, int own) {
            // The node's colour scales the blended channel, and 0.5 rounds it: a blend of 0.5 with
            // an own value of 255 gives 128.
            return std::uint8_t(std::clamp(between(a, b), 0.0f, 1.0f) * float(own) + 0.5f);
        };
        const Tint &start = particle.start, &end = particle.end;
        const Colour shade{channel(start.r, end.r, colour.r), channel(start.g, end.g, colour.g),
                           channel(start.b, end.b, colour.b)};
        const Colour4 tint = Renderer::tint(shade, opacity * std::clamp(between(start.a, end.a), 0.0f, 1.0f));

        const Size picture = frame_->size();
        // A particle's size is the length of the picture's longer side, halved because right and
        // up reach from the centre to the edges. At size 20 a 64 x 32 picture gets a scale of 10 /
        // 64, so right is 10 long, up is 5, and the quad is 20 x 10.
        const float scale = between(particle.startSize, particle.endSize) / 2 / std::max(picture.width, picture.height);
        const float angle = toRadians(-particle.rotation);
        const Vec2 right = Vec2(std::cos(angle), std::sin(angle)) * (picture.width * scale);
        const Vec2 up = Vec2(-std::sin(angle), std::cos(angle)) * (picture.height * scale);
        Renderer::Vertex* corners = renderer.quad(frame_->texture());
        corners[0] = {transform.apply(particle.position - right - up), frame_->coordinates({0, 0}), tint};
        corners[1] = {transform.apply(particle.position + right - up), frame_->coordinates({1, 0}), tint};
        corners[2] = {transform.apply(particle.position - right + up), frame_->coordinates({0, 1}), tint};
        corners[3] = {transform.apply(particle.position + right + up), frame_->coordinates({1, 1}), tint};
    }
}

}  // namespace engine
