// Short effects, decoded once, and one long track at a time, streamed. A missing file is silent and harmless,
// and so is the id of a sound that has ended.
#pragma once

#include <functional>
#include <string>
#include <vector>

namespace engine {

class Sound {
public:
    static constexpr int none = -1;

    // `volume` is 0 to 1. A looped sound becomes the track and replaces the one before. When every channel is busy, the
    // oldest effect stops to make room.
    int play(const std::string& path, bool loop = false, float volume = 1);
    void stop(int id);
    void pause(int id);
    void resume(int id);
    void setVolume(int id, float volume);
    float volume(int id) const;
    bool isPlaying(int id) const;

    void preload(const std::string& path);
    void stopAll();
    void pauseAll();
    void resumeAll();

    // The sounds asked for since the program started or the list was last cleared, for tests. Not kept in window mode.
    struct Played {
        std::string path;
        bool loop;
        float volume;
    };
    std::vector<Played>& played() { return played_; }
    // Sounds that were asked for but have no file, for tests. Logic mode notices them, too, though it reads no files; a
    // game in a window doesn't.
    std::vector<std::string>& missing() { return missing_; }

private:
    friend class Stage;
    friend class SimpleSound;
    // Opens the sound device. Without one, as in logic mode, sounds still get valid ids, but nobody hears them.
    void open();
    void close();

    int playEffect(const std::string& path, bool loop, float volume);
    int playTrack(const std::string& path, bool loop, float volume);
    void forEachEffect(const std::function<void(int)>& function);
    void note(const std::string& path, bool loop, float volume);

    std::vector<Played> played_;
    std::vector<std::string> missing_;
};

// The older way to play sounds, for devices that lack the newer one: a single volume for all effects, and a track
// without an id. Both ways use the same mixer.
class SimpleSound {
public:
    int playEffect(const std::string& path, bool loop = false);
    void stopEffect(int id);
    void pauseEffect(int id);
    void resumeEffect(int id);
    void stopAllEffects();
    void pauseAllEffects();
    void resumeAllEffects();
    void setEffectsVolume(float volume);
    void preloadEffect(const std::string& path);

    void playTrack(const std::string& path, bool loop = true);
    void stopTrack();
    void pauseTrack();
    void resumeTrack();
    bool isTrackPlaying() const;
    void setTrackVolume(float volume);

private:
    float effectsVolume_ = 1;
    float trackVolume_ = 1;
    int track_ = Sound::none;
};

extern Sound& sound;
extern SimpleSound& simpleSound;

}  // namespace engine
