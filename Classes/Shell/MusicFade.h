// Fades the music to another volume; runs on any node.
#pragma once

#include "Engine/Actions/Action.h"

class MusicFade : public engine::TimedAction {
public:
    static MusicFade* create(float seconds, float volume, bool pauseAtEnd);
    bool initWithDuration(float seconds, float volume, bool pauseAtEnd);

    MusicFade* clone() const override;
    // Fades back to the volume at which this fade started, and doesn't pause the music at the end.
    MusicFade* reverse() const override;
    void start(engine::Node* node) override;
    void stop() override;
    void update(float t) override;

private:
    float targetVolume_ = 0;
    float startVolume_ = 0;
    bool pauseAtEnd_ = false;
};
