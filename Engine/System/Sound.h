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

    // Volume 0 to 1. A looped sound is the track: a new one takes the place of the old. When every channel is
    // busy the oldest effect makes room.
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

    // What was asked for since the start of the run or the last clear, for tests. Not kept when a person plays.
    struct Played {
        std::string path;
        bool loop;
        float volume;
    };
    std::vector<Played>& played() { return played_; }
    // Sounds asked for that have no file. Also noticed in logic mode, where nothing is read.
    std::vector<std::string>& missing() { return missing_; }

private:
    friend class Stage;
    friend class SimpleSound;
    // Without a device, as in logic mode, sounds have valid ids and nobody hears them.
    void open();
    void close();

    int playEffect(const std::string& path, bool loop, float volume);
    int playTrack(const std::string& path, bool loop, float volume);
    void forEachEffect(const std::function<void(int)>& function);
    void note(const std::string& path, bool loop, float volume);

    std::vector<Played> played_;
    std::vector<std::string> missing_;
};

// The older way to the same mixer, for devices that lack the newer one: one volume for all effects, one
// track.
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
