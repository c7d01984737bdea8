// Plays sounds, and one track of music at a time, by file name without extension.
#pragma once

#include <string>
#include <vector>

class AudioManager {
public:
    static AudioManager* getInstance();

    // Returns the sound's id, or -1 if it isn't played: the volume is too low, or the file is missing.
    int PlaySoundEffect(const std::string& name);
    int PlaySoundEffect(const std::string& name, float volume);
    void StopSoundEffect(int id);
    void PauseSoundEffect(int id);
    void ResumeSoundEffect(int id);
    void PreloadSounds(const std::vector<std::string>& names);

    // Starts the track from its beginning, even if it is playing already. At volume 0 it plays silently.
    void PlayBackgroundMusic(const std::string& name);
    void StopBackgroundMusic();
    void PauseBackgroundMusic();
    void ResumeBackgroundMusic();

    float getMusicVolume() const { return musicVolume_; }
    void setMusicVolume(float volume);
    // For the effects played from now on.
    void setSoundsVolume(float volume) { soundsVolume_ = volume; }
    void setSoundsExtension(const std::string& extension) { soundsExtension_ = extension; }
    void setMusicExtension(const std::string& extension) { musicExtension_ = extension; }

    void PauseAll();
    void ResumeAll();
    void StopAll();

private:
    AudioManager();

    float soundsVolume_ = 1;
    float musicVolume_ = 1;
    std::string soundsExtension_ = ".mp3";
    std::string musicExtension_ = ".mp3";
    std::string musicName_;
    int musicId_ = -1;
    bool modern_ = false;  // true: uses the newer sound engine, which older phones lack
};
