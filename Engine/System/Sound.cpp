/*
 * Plays effects on the mixer's channels and at most one track as its music. Starting a sound adds
 * an entry with a new id to a shared list, and the calls that stop, pause or change a sound look
 * it up by that id. The list is kept even while the mixer is closed, so ids and volumes work
 * without any audio. SimpleSound sits on top: it adds one volume for all effects, and remembers
 * the current track and its volume.
 */
#include "Engine/System/Sound.h"

#include <SDL.h>
#include <SDL_mixer.h>

#include <algorithm>
#include <list>
#include <map>

#include "Engine/Stage/Stage.h"
#include "Engine/System/Files.h"
#include "Engine/System/Log.h"

namespace engine {

Sound& sound = *new Sound;
SimpleSound& simpleSound = *new SimpleSound;

namespace {

constexpr int channelCount = 32;
constexpr std::size_t decodedLimit = 64 << 20;  // bytes of effects kept ready
constexpr int noChannel = -1;
constexpr int fadeOut = 90;  // ms; without a fade, a sound clicks when it is stopped

// A sound that was started and not yet stopped. It may have ended by itself, which hasEnded()
// tells. The volume is kept as it was given, not clamped.
struct Playing {
    int id;
    int channel;  // noChannel: the track
    float volume;
};

struct Mixer {
    bool open = false;
    int lastId = 0;
    // Oldest first, so the first effect is the one to make room.
    std::list<Playing> playing;
    // Can be loaded without an entry in `playing`, when the music failed to start.
    Mix_Music* music = nullptr;
    // Owns the chunks; the key is the full path.
    std::map<std::string, Mix_Chunk*> decoded;

    // The pointer holds until this entry is removed: a list doesn't move its other entries.
    Playing* find(int id) {
        const auto found = std::find_if(playing.begin(), playing.end(), [id](const auto& one) { return one.id == id; });
        return found == playing.end() ? nullptr : &*found;
    }
    // Also frees a track that has ended by itself.
    void haltMusic() {
        if (!music) return;
        Mix_HaltMusic();
        Mix_FreeMusic(music);
        music = nullptr;
    }
    // Silences the sound but leaves its entry in `playing`, which the caller has to remove. A
    // track stops at once, without a fade.
    void halt(const Playing& one) {
        if (one.channel == noChannel)
            haltMusic();
        else if (open && Mix_Paused(one.channel))
            Mix_HaltChannel(one.channel);  // a paused sound would fade only after resumeAll(), and be heard then
        else if (open)
            Mix_FadeOutChannel(one.channel, fadeOut);
    }
    void haltTrack() {
        playing.remove_if([](const Playing& one) { return one.channel == noChannel; });
        haltMusic();
    }
    // The mixer counts a paused sound as playing, so it hasn't ended. While the mixer is closed,
    // no sound ends by itself.
    bool hasEnded(const Playing& one) const {
        return open && !(one.channel == noChannel ? Mix_PlayingMusic() : Mix_Playing(one.channel));
    }
    void forgetEnded() {
        playing.remove_if([this](const Playing& one) { return hasEnded(one); });
    }
    // Prefers a silent channel to one where a stopped sound is still fading out.
    int freeChannel() {
        int free = noChannel;
        for (int channel = 0; channel < channelCount; ++channel) {
            if (std::any_of(playing.begin(), playing.end(),
                            [channel](const Playing& one) { return one.channel == channel; }))
                continue;
            free = channel;
            // A channel without an entry may still be fading out. The search then goes on, and
            // settles for the last such channel if none is silent.
            if (!open || !Mix_Playing(channel)) break;
        }
        if (free != noChannel) return free;
        // Here all 32 channels have an entry, so there is an effect to find.
        const auto oldest =
            std::find_if(playing.begin(), playing.end(), [](const Playing& one) { return one.channel != noChannel; });
        const int channel = oldest->channel;
        halt(*oldest);
        playing.erase(oldest);
        return channel;
    }
    void freeSomeDecoded() {
        std::size_t bytes = 0;
        for (const auto& [path, chunk] : decoded) bytes += chunk->alen;
        // Goes in the order of the paths, not by age, and stops as soon as the rest fits the
        // limit.
        for (auto one = decoded.begin(); one != decoded.end() && bytes > decodedLimit;) {
            // Freeing a chunk would cut off a sound that still uses it, even one that is paused or
            // fading. Mix_GetChunk() alone doesn't tell, since it also returns the chunk of a
            // sound that has ended.
            bool heard = false;
            for (int channel = 0; channel < channelCount; ++channel)
                heard |= Mix_Playing(channel) && Mix_GetChunk(channel) == one->second;
            if (heard) {
                ++one;
                continue;
            }
            bytes -= one->second->alen;
            Mix_FreeChunk(one->second);
            one = decoded.erase(one);
        }
    }
    // The chunk stays owned by `decoded`. Use it before the next decode(), which may free it to
    // make room.
    Mix_Chunk* decode(const std::string& path) {
        const auto found = decoded.find(path);
        if (found != decoded.end()) return found->second;
        // Done before loading, so the new chunk isn't counted and the total can pass the limit by
        // its size.
        freeSomeDecoded();
        Mix_Chunk* chunk = Mix_LoadWAV(path.c_str());
        if (chunk)
            decoded[path] = chunk;
        else
            Log::warning("sound", "can't decode %s: %s", path.c_str(), Mix_GetError());
        return chunk;
    }
};

Mixer& mixer = *new Mixer;

int steps(float volume) {
    // MIX_MAX_VOLUME is 128: a volume of 0.3 gives 38.4 + 0.5, cut to 38, and 2.0 is clamped and
    // gives 128.
    return int(std::clamp(volume, 0.0f, 1.0f) * MIX_MAX_VOLUME + 0.5f);
}

}  // namespace

void Sound::open() {
    if (mixer.open || stage.mode() == Stage::Mode::logic) return;
    // With this driver all of the code runs offscreen, but nothing is heard.
    if (stage.mode() == Stage::Mode::offscreen) SDL_SetHint(SDL_HINT_AUDIODRIVER, "dummy");
    if (SDL_InitSubSystem(SDL_INIT_AUDIO) != 0 || Mix_OpenAudio(44100, MIX_DEFAULT_FORMAT, 2, 1024) != 0) {
        // The mixer stays closed and the game goes on in silence; a later open() tries again.
        Log::warning("sound", "no sound: %s", SDL_GetError());
        return;
    }
    Mix_AllocateChannels(channelCount);
    mixer.open = true;
}

void Sound::close() {
    // Comes first, because the music has to be freed while the audio is still open.
    stopAll();
    if (!mixer.open) return;
    for (const auto& [path, chunk] : mixer.decoded) Mix_FreeChunk(chunk);
    mixer.decoded.clear();
    Mix_CloseAudio();
    Mix_Quit();
    SDL_QuitSubSystem(SDL_INIT_AUDIO);
    mixer.open = false;
}

// Keeps a record of what was asked for, even if it then fails to play. In window mode nothing is
// recorded, so the list doesn't grow during a real game.
void Sound::note(const std::string& path, bool loop, float volume) {
    if (stage.mode() == Stage::Mode::window) return;
    played_.push_back({path, loop, volume});
    if (!files.exists(path) && std::find(missing_.begin(), missing_.end(), path) == missing_.end())
        missing_.push_back(path);
}

int Sound::play(const std::string& path, bool loop, float volume) {
    // Whatever loops counts as the track and so replaces the one before.
    return loop ? playTrack(path, loop, volume) : playEffect(path, loop, volume);
}

int Sound::playEffect(const std::string& path, bool loop, float volume) {
    note(path, loop, volume);
    Mix_Chunk* chunk = nullptr;
    if (mixer.open) {
        const std::string file = files.fullPath(path);
        chunk = file.empty() ? nullptr : mixer.decode(file);
        if (!chunk) return none;
    }
    // Without this, effects that have ended would keep their channels, and freeChannel() would
    // stop one that is still heard.
    mixer.forgetEnded();
    const int channel = mixer.freeChannel();
    if (chunk) {
        Mix_HaltChannel(channel);  // otherwise the new sound gets the volume of one still fading out
        Mix_Volume(channel, steps(volume));
        // -1 repeats without end, 0 plays once.
        if (Mix_PlayChannel(channel, chunk, loop ? -1 : 0) < 0) return none;
    }
    // Effects and tracks share one counter that close() doesn't reset, so an old id doesn't come
    // to mean a newer sound.
    mixer.playing.push_back({++mixer.lastId, channel, volume});
    return mixer.lastId;
}

int Sound::playTrack(const std::string& path, bool loop, float volume) {
    note(path, loop, volume);
    // The old track stops before the new file is looked up, so it is gone even when the new one
    // can't be played.
    mixer.haltTrack();
    if (mixer.open) {
        const std::string file = files.fullPath(path);
        if (file.empty()) return none;
        mixer.music = Mix_LoadMUS(file.c_str());
        if (!mixer.music) {
            Log::warning("sound", "can't play %s: %s", file.c_str(), Mix_GetError());
            return none;
        }
        Mix_VolumeMusic(steps(volume));
        // On failure the loaded music stays in `mixer.music` until the next haltMusic() frees it.
        if (Mix_PlayMusic(mixer.music, loop ? -1 : 0) != 0) return none;
    }
    mixer.playing.push_back({++mixer.lastId, noChannel, volume});
    return mixer.lastId;
}

void Sound::stop(int id) {
    mixer.playing.remove_if([id](const Playing& one) {
        // An id that isn't in the list, such as that of a forgotten effect, does nothing.
        if (one.id == id) mixer.halt(one);
        return one.id == id;
    });
}

void Sound::pause(int id) {
    const Playing* one = mixer.find(id);
    if (one && mixer.open) one->channel == noChannel ? Mix_PauseMusic() : Mix_Pause(one->channel);
}

void Sound::resume(int id) {
    const Playing* one = mixer.find(id);
    if (one && mixer.open) one->channel == noChannel ? Mix_ResumeMusic() : Mix_Resume(one->channel);
}

void Sound::setVolume(int id, float volume) {
    Playing* one = mixer.find(id);
    if (!one) return;
    // Stored even while the mixer is closed, so that volume() returns it.
    one->volume = volume;
    if (mixer.open)
        one->channel == noChannel ? Mix_VolumeMusic(steps(volume)) : Mix_Volume(one->channel, steps(volume));
}

void Sound::forEachEffect(const std::function<void(int)>& function) {
    // A copy, because the function may call stop(), which removes entries from the list.
    const auto all = mixer.playing;
    for (const Playing& one : all)
        if (one.channel != noChannel) function(one.id);
}

float Sound::volume(int id) const {
    const Playing* one = mixer.find(id);
    return one ? one->volume : 0;
}

bool Sound::isPlaying(int id) const {
    const Playing* one = mixer.find(id);
    // True for a paused sound, too.
    return one && !mixer.hasEnded(*one);
}

void Sound::preload(const std::string& path) {
    const std::string file = mixer.open ? files.fullPath(path) : "";
    if (!file.empty()) mixer.decode(file);
}

void Sound::stopAll() {
    mixer.haltTrack();
    // The track is gone by now, so only effects are left, and they fade out after their entries
    // are cleared.
    for (const Playing& one : mixer.playing) mixer.halt(one);
    mixer.playing.clear();
}

void Sound::pauseAll() {
    if (!mixer.open) return;
    // -1 means all channels, including those where a stopped sound is still fading.
    Mix_Pause(-1);
    Mix_PauseMusic();
}

void Sound::resumeAll() {
    if (!mixer.open) return;
    // Also wakes sounds that were paused one by one through pause().
    Mix_Resume(-1);
    Mix_ResumeMusic();
}

int SimpleSound::playEffect(const std::string& path, bool loop) {
    return sound.playEffect(path, loop, effectsVolume_);
}

void SimpleSound::stopEffect(int id) {
    sound.stop(id);
}

void SimpleSound::pauseEffect(int id) {
    sound.pause(id);
}

void SimpleSound::resumeEffect(int id) {
    sound.resume(id);
}

void SimpleSound::stopAllEffects() {
    sound.forEachEffect([](int id) { sound.stop(id); });
}

void SimpleSound::pauseAllEffects() {
    sound.forEachEffect([](int id) { sound.pause(id); });
}

void SimpleSound::resumeAllEffects() {
    sound.forEachEffect([](int id) { sound.resume(id); });
}

void SimpleSound::setEffectsVolume(float volume) {
    // Kept for effects that start later; the call below changes those already playing.
    effectsVolume_ = volume;
    sound.forEachEffect([volume](int id) { sound.setVolume(id, volume); });
}

void SimpleSound::preloadEffect(const std::string& path) {
    sound.preload(path);
}

void SimpleSound::playTrack(const std::string& path, bool loop) {
    // When the new track can't start, this becomes Sound::none.
    track_ = sound.playTrack(path, loop, trackVolume_);
}

void SimpleSound::stopTrack() {
    sound.stop(track_);
    track_ = Sound::none;
}

void SimpleSound::pauseTrack() {
    sound.pause(track_);
}

void SimpleSound::resumeTrack() {
    sound.resume(track_);
}

bool SimpleSound::isTrackPlaying() const {
    return sound.isPlaying(track_);
}

void SimpleSound::setTrackVolume(float volume) {
    // Kept for the next track as well, so it can be set before any track plays.
    trackVolume_ = volume;
    sound.setVolume(track_, volume);
}

}  // namespace engine
