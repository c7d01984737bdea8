/*
 * Moves the music volume in a straight line from its value at the start to the target, through the
 * shared AudioManager. The node it runs on is not changed.
 */
#include "Shell/MusicFade.h"

#include "Shell/AudioManager.h"

MusicFade* MusicFade::create(float seconds, float volume, bool pauseAtEnd) {
    auto* fade = new MusicFade;
    engine::Pool::add(fade);
    return fade->initWithDuration(seconds, volume, pauseAtEnd) ? fade : nullptr;
}

bool MusicFade::initWithDuration(float seconds, float volume, bool pauseAtEnd) {
    setDuration(seconds);
    targetVolume_ = volume;
    pauseAtEnd_ = pauseAtEnd;
    return true;
}

MusicFade* MusicFade::clone() const {
    return create(duration(), targetVolume_, pauseAtEnd_);
}

// The start volume is known only once start() has run; before that, it is 0.
MusicFade* MusicFade::reverse() const {
    return create(duration(), startVolume_, false);
}

void MusicFade::start(engine::Node* node) {
    TimedAction::start(node);
    startVolume_ = AudioManager::getInstance()->getMusicVolume();
}

void MusicFade::update(float t) {
    // Going from 0.8 to 0.2, t = 0.5 sets 0.5.
    AudioManager::getInstance()->setMusicVolume(startVolume_ + (targetVolume_ - startVolume_) * t);
}

void MusicFade::stop() {
    if (pauseAtEnd_) AudioManager::getInstance()->PauseBackgroundMusic();
    TimedAction::stop();
}
