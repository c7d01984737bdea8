/*
 * Plays the opening over a TitleScenery as a chain of timed actions: the logo fades out, the
 * shop's banner unrolls, confetti and balloons rise, the rival covers the street, and then the
 * caller's function runs. The last action of each step calls the next step. A tap goes through
 * hurry(), which uses the flags banner_ and rival_ to jump ahead, so showRival() must first stop
 * whatever is still under way. Some of these actions run on the scenery's own nodes, not on this
 * layer.
 */
#include "Title/TitleOpening.h"

#include <cstdio>
#include <utility>

#include "Engine/Actions/Actions.h"
#include "Engine/Nodes/Particles.h"
#include "Engine/Nodes/Sprite.h"
#include "Engine/Stage/Stage.h"
#include "Engine/System/Random.h"
#include "Profile/PlayerProfile.h"
#include "Shell/AudioManager.h"
#include "Shell/Clock.h"
#include "Shell/MusicFade.h"
#include "Title/TitleScenery.h"
#include "Widgets/PropAnimations.h"

using namespace engine;

namespace {

// Where the middle of the banner's cloth is, as fractions of the banner's picture.
constexpr Rect cloth{0.39f, 0.39f, 0.28f, 0.16f};
constexpr int balloons = 5;
constexpr float bannerFrameSeconds = 0.1f, rivalFrameSeconds = 0.15f;

// The 0 in the name is fixed, so `first` and `last` must lie between 0 and 9.
std::vector<std::string> bannerFrames(int first, int last) {
    std::vector<std::string> names;
    for (int i = first; i <= last; ++i) names.push_back("bannerL_0" + std::to_string(i));
    return names;
}

// Takes a list instead of a range because the pictures also run backwards. 4 gives titlePan_04 and
// 12 gives titlePan_12.
std::vector<std::string> rivalFrames(const std::vector<int>& numbers) {
    std::vector<std::string> names;
    for (const int number : numbers) {
        char name[16];
        std::snprintf(name, sizeof name, "titlePan_%02d", number);
        names.push_back(name);
    }
    return names;
}

// Only the pointer is kept until the action runs, so `sound` must be a string literal or live as
// long.
InstantAction* play(const char* sound) {
    return call([sound] { AudioManager::getInstance()->PlaySoundEffect(sound); });
}

}  // namespace

TitleOpening* TitleOpening::create(std::function<void()> over) {
    return make<TitleOpening>(std::move(over));
}

bool TitleOpening::init(std::function<void()> over) {
    if (!Layer::init()) return false;
    over_ = std::move(over);
    return true;
}

void TitleOpening::start(TitleScenery* scenery) {
    scenery_ = scenery;
    TouchListener everything;
    everything.began = [](Touch&) { return true; };
    everything.ended = [this](Touch&) { hurry(); };
    everything.swallow = true;
    listen(std::move(everything));

    Node* logo = scenery_->logo();
    // Ends the endless swelling that addLogo() started. The fade then takes 1 s, so the logo is
    // gone when the banner starts after 1.25 s.
    logo->stopAll();
    logo->run(easeInOut(Curve::sine, fadeOut(1)));
    run(sequence({wait(1.25f), call([this] { unrollBanner(); })}));
}

void TitleOpening::setStill(bool still) {
    if (!scenery_) return;
    ::setStill(this, still);
    ::setStill(scenery_, still);
    AudioManager* audio = AudioManager::getInstance();
    still ? audio->PauseSoundEffect(eerieSound_) : audio->ResumeSoundEffect(eerieSound_);
}

void TitleOpening::hurry() {
    // `rival_` is asked first because `banner_` stays true after the rival has come. A tap before
    // the banner unrolls does nothing.
    if (rival_)
        end();
    else if (banner_)
        showRival();
}

void TitleOpening::end() {
    removeAllChildren();
    AudioManager::getInstance()->StopSoundEffect(eerieSound_);
    // `over_` is emptied before the call, so the caller's function runs once even if end() is
    // reached again.
    if (const auto over = std::exchange(over_, nullptr)) over();
}

void TitleOpening::unrollBanner() {
    banner_ = true;
    scenery_->banner()->run(
        sequence({play("Audio/Pizza Box Disappear"), animate(bannerFrames(2, 5), bannerFrameSeconds), wait(0.25f),
                  play("Audio/Pizza Box Disappear"), animate(bannerFrames(6, 9), bannerFrameSeconds), wait(0.5f),
                  play("Audio/fanfare banner"), call([this] { celebrate(); })}));
}

void TitleOpening::celebrate() {
    const Sprite* banner = scenery_->banner();
    const Size picture = banner->size();
    // What is added to this node flies behind the street and disappears when showRival() hides the
    // clouds. Places on the banner therefore have to be converted to its coordinates.
    Node* sky = scenery_->clouds();
    const auto onCloth = [&](Vec2 share) {
        return sky->convert({share.x * picture.width, share.y * picture.height}, banner);
    };
    if (Particles* confetti = Particles::fromFile("Confetti.plist")) {
        confetti->setPosition(onCloth(cloth.centre()));
        confetti->setScale(size().height / 768);
        sky->add(confetti);
    }
    // The cloth's middle is at 0.53 and nine tenths of its width make 0.252, so a balloon starts
    // between 0.404 and 0.656 of the banner's width.
    for (int i = 0; i < balloons; ++i)
        addBalloon(onCloth({cloth.midX() + 0.9f * cloth.size.width * (0.5f - Random::unit()), cloth.maxY()}));
    run(sequence({MusicFade::create(3, 0, false), call([this] { showRival(); })}));
}

void TitleOpening::addBalloon(Vec2 from) {
    Sprite* balloon = Sprite::fromFrame("balloon01");
    balloon->setAnchor({0.5f, 1});
    balloon->setPosition(from);
    const float sideways = (float(engine::randomBelow(101)) - 50) / 50 * balloon->size().width;
    // The anchor is the balloon's top edge. One extra balloon height brings its lower edge to the
    // top of the screen: from 400 on a screen of 768, a balloon of 100 rises 468.
    const float up = size().height - from.y + balloon->size().height;
    balloon->run(sequence({wait(0.25f * float(engine::randomBelow(4))),
                           moveBy(2 + 0.5f * float(engine::randomBelow(3)), {sideways, up})}));
    balloon->run(forever(animate({"balloon01", "balloon02", "balloon03"}, 0.2f)));
    scenery_->clouds()->add(balloon);
}

void TitleOpening::showRival() {
    rival_ = true;
    // After a tap, the banner's sequence would still call celebrate() and this layer's would call
    // showRival() a second time.
    stopAll();
    scenery_->banner()->stopAll();
    AudioManager* audio = AudioManager::getInstance();
    audio->StopBackgroundMusic();
    // The fade may have left the volume low. It is restored only after the music has stopped, so
    // the old tune does not swell up again.
    audio->setMusicVolume(PlayerProfile::getInstance()->getMusicEnabled() ? 1 : 0);
    eerieSound_ = audio->PlaySoundEffect("Audio/rival creepy music");

    Sprite* rival = Sprite::fromFrame("titlePan_02");
    rival->setPosition(Vec2(size()) / 2);
    const float wide = 2 * scenery_->streetScale();
    rival->setScale(wide);
    add(rival);
    const auto zoom = [rival](float scale) { return call([rival, scale] { rival->setScale(scale); }); };
    rival->run(sequence({animate(rivalFrames({1, 2, 3, 4}), rivalFrameSeconds), wait(0.15f), zoom(wide / 2),
                         animate(rivalFrames({5}), rivalFrameSeconds), wait(1.35f), zoom(wide), play("Audio/lightning"),
                         call([this] { scenery_->clouds()->setVisible(false); }),
                         animate(rivalFrames({6, 7, 8, 9, 10, 11, 4, 3, 2, 1, 12}), rivalFrameSeconds), hide(), wait(2),
                         call([this] { end(); })}));
}
