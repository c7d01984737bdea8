/*
 * Lays open eyes, closed eyes and a mouth over a body as separate sprites and animates them by
 * switching visibility and pictures. build() must come first, since the other methods use the
 * sprites it makes. Blinking runs as an endless chain on the closed eyes and speaking as a
 * sequence on the mouth, so neither disturbs the other.
 */
#include "Customers/CustomerFace.h"

#include <array>
#include <cstdio>

#include "Engine/Actions/Actions.h"
#include "Engine/System/Random.h"

using engine::Sprite;

namespace {

constexpr float secondsPerMouth = 0.1f;
constexpr float closedSeconds = 0.05f;
constexpr std::array moodNames = {"Normal", "Irritated", "Mad", "Regret"};

std::string mouthFrame(const std::string& skin, const char* mood, int number) {
    char ending[40];
    std::snprintf(ending, sizeof ending, "%s_Dialogue_%02d", mood, number);
    return skin + ending;
}

}  // namespace

// Returns a sprite even when the picture is missing, so callers can add and hide it without a
// check.
Sprite* skinPart(const std::string& frame) {
    auto* sprite = Sprite::create();
    if (engine::Frame* picture = engine::frames.findOrLog(frame)) sprite->setFrame(picture);
    sprite->setAnchor({});
    return sprite;
}

// To be called once per face, as it appends to mouthFrames_. A skin with "_BlinkNormal_02" has
// open eyes in 01 and closed ones in 02; without it, 01 holds the closed eyes.
void CustomerFace::build(Sprite* body, const std::string& skin, bool cross) {
    skin_ = skin;
    ownNormalFace_ = engine::frames.find(skin + "_BlinkNormal_02") != nullptr;
    const int mouths = skin == "Jingles" ? 6 : 8;
    for (int i = 1; i <= mouths; ++i) mouthFrames_.push_back(mouthFrame(skin, cross ? "_Irritated" : "", i));

    eyes_ = skinPart(skin + "_BlinkNormal_01");
    closedEyes_ = skinPart(skin + (ownNormalFace_ ? "_BlinkNormal_02" : "_BlinkNormal_01"));
    mouth_ = skinPart(mouthFrames_.front());
    eyes_->setVisible(ownNormalFace_);
    closedEyes_->setVisible(false);
    mouth_->setVisible(false);
    for (Sprite* part : {eyes_, closedEyes_, mouth_}) body->add(part);
}

void CustomerFace::show(CustomerMood mood) {
    // The mood's number is the index into moodNames, so both must keep the same order.
    const std::string face = skin_ + "_Blink" + moodNames.at(std::size_t(mood));
    eyes_->setVisible(hasOpenEyes(mood));
    if (hasOpenEyes(mood)) eyes_->setFrame(face + "_01");
    closedEyes_->setFrame(face + (hasOpenEyes(mood) ? "_02" : "_01"));
}

// Each round waits 2 to 4 seconds, shuts the eyes for 0.05 and starts the next round with a new
// random wait. The mood is asked for only then, as it may have changed meanwhile. A second call
// from outside would start a second chain.
void CustomerFace::blink(std::function<CustomerMood()> mood) {
    using engine::call, engine::wait;
    closedEyes_->run(engine::sequence({wait(2 + 2 * engine::Random::unit()), call([this] {
                                           closedEyes_->setVisible(true);
                                           eyes_->setVisible(false);
                                       }),
                                       wait(closedSeconds), call([this, mood] {
                                           closedEyes_->setVisible(false);
                                           eyes_->setVisible(hasOpenEyes(mood()));
                                           blink(mood);
                                       })}));
}

void CustomerFace::startSpeaking(float delay, float seconds) {
    using engine::call;
    // Only whole passes through the mouths are played: 2 seconds with 8 mouths of 0.1 make 2.5, so
    // 2 passes or 1.6 seconds.
    const auto times = std::uint32_t(seconds / (float(mouthFrames_.size()) * secondsPerMouth));
    stopSpeaking();
    mouth_->run(engine::sequence({engine::wait(delay), call([this] {
                                      speaking_ = true;
                                      mouth_->setVisible(true);
                                  }),
                                  engine::repeat(engine::animate(mouthFrames_, secondsPerMouth), times),
                                  call([this] { stopSpeaking(); })}));
}

// Also cancels a speech that is still waiting for its delay.
void CustomerFace::stopSpeaking() {
    mouth_->stopAll();
    mouth_->setVisible(false);
    speaking_ = false;
}

// The open eyes run no actions of their own, so they need no pause.
void CustomerFace::pause() {
    closedEyes_->pause();
    mouth_->pause();
}

void CustomerFace::resume() {
    closedEyes_->resume();
    mouth_->resume();
}
