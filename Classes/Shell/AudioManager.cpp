/*
 * Plays effects and music through one of two engines. The choice is made once, in the constructor,
 * so an id goes back to the engine that issued it. Effects belong to the caller, who keeps their
 * ids. Music is tracked here: musicId_ tells whether there is a track to stop, pause or change in
 * volume, and musicName_ lets the newer engine start it again on resuming.
 */
#include "Shell/AudioManager.h"

#include <algorithm>

#include "Engine/System/Log.h"
#include "Engine/System/Sound.h"
#include "Shell/DeviceInfo.h"

using engine::simpleSound;
using engine::sound;

namespace {
constexpr int modernAndroid = 21;
constexpr float audible = 0.01f;
constexpr int noSound = engine::Sound::none;
constexpr int theOnlyTrack = 1;  // the older engine gives its track no id
}  // namespace

AudioManager* AudioManager::getInstance() {
    static AudioManager manager;
    return &manager;
}

// Runs at the first getInstance() and asks the phone for its API level through the bridge, which
// has to work by then.
AudioManager::AudioManager() : modern_(getAndroidAPI() >= modernAndroid) {
    engine::Log::info("Audio", "AudioEngine: %s", modern_ ? "Modern" : "Legacy");
}

int AudioManager::PlaySoundEffect(const std::string& name) {
    // A sound this quiet isn't started at all, so turning the volume up later doesn't bring it in.
    if (soundsVolume_ < audible) return noSound;
    if (modern_) return sound.play(name + soundsExtension_, false, soundsVolume_);
    simpleSound.setEffectsVolume(soundsVolume_);
    return simpleSound.playEffect(name + soundsExtension_);
}

int AudioManager::PlaySoundEffect(const std::string& name, float volume) {
    volume = std::clamp(volume, 0.0f, 1.0f);
    // The product decides: 0.5 with a general volume of 0.01 makes 0.005, and nothing is played.
    if (volume * soundsVolume_ < audible) return noSound;
    if (modern_) return sound.play(name + soundsExtension_, false, volume * soundsVolume_);
    simpleSound.setEffectsVolume(volume);
    return simpleSound.playEffect(name + soundsExtension_);
}

void AudioManager::StopSoundEffect(int id) {
    modern_ ? sound.stop(id) : simpleSound.stopEffect(id);
}
void AudioManager::PauseSoundEffect(int id) {
    modern_ ? sound.pause(id) : simpleSound.pauseEffect(id);
}
void AudioManager::ResumeSoundEffect(int id) {
    modern_ ? sound.resume(id) : simpleSound.resumeEffect(id);
}

void AudioManager::PreloadSounds(const std::vector<std::string>& names) {
    for (const std::string& name : names) {
        if (modern_)
            sound.preload(name + soundsExtension_);
        else
            simpleSound.preloadEffect(name + soundsExtension_);
    }
}

void AudioManager::PlayBackgroundMusic(const std::string& name) {
    // Has to come first: musicId_ is overwritten below, and the newer engine could then no longer
    // be told to stop the old track.
    StopBackgroundMusic();
    musicName_ = name;
    if (modern_) {
        musicId_ = sound.play(name + musicExtension_, true, musicVolume_);
        return;
    }
    // The older engine's calls don't take this id. It marks the track as present for the checks
    // against noSound.
    musicId_ = theOnlyTrack;
    simpleSound.playTrack(name + musicExtension_);
    simpleSound.setTrackVolume(musicVolume_);
}

void AudioManager::StopBackgroundMusic() {
    if (musicId_ == noSound) return;
    modern_ ? sound.stop(musicId_) : simpleSound.stopTrack();
    musicId_ = noSound;
}

void AudioManager::PauseBackgroundMusic() {
    if (musicId_ == noSound) return;
    modern_ ? sound.pause(musicId_) : simpleSound.pauseTrack();
}

void AudioManager::ResumeBackgroundMusic() {
    // No music has been asked for yet in this run.
    if (musicName_.empty()) return;
    if (modern_)
        PlayBackgroundMusic(std::string(musicName_));  // from its beginning
    else
        simpleSound.resumeTrack();
}

void AudioManager::setMusicVolume(float volume) {
    // Kept even when there is no track, because the next PlayBackgroundMusic() starts with it.
    musicVolume_ = volume;
    if (musicId_ == noSound) return;
    modern_ ? sound.setVolume(musicId_, volume) : simpleSound.setTrackVolume(volume);
}

void AudioManager::PauseAll() {
    modern_ ? sound.pauseAll() : simpleSound.pauseAllEffects();
    // The older engine pauses effects and track by separate calls, so the music needs its own.
    PauseBackgroundMusic();
}

void AudioManager::ResumeAll() {
    modern_ ? sound.resumeAll() : simpleSound.resumeAllEffects();
    if (musicId_ != noSound) ResumeBackgroundMusic();  // stopped music doesn't begin again
}

void AudioManager::StopAll() {
    if (modern_) {
        sound.stopAll();
        return;
    }
    simpleSound.stopAllEffects();
    simpleSound.stopTrack();
}
