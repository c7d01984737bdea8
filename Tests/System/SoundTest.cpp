/*
 * Tries the shared sound object in two ways: with the pilot's usual settings, where sounds merely
 * get ids, and offscreen, where SDL_mixer plays a real file. Both tests check that a new track
 * replaces the old one and that many effects push out older effects but not the track. Played
 * sounds are noted in sound.played(), which each test empties at its end.
 */
#include "Engine/System/Sound.h"

#include <SDL_mixer.h>
#include <gtest/gtest.h>

#include "Engine/System/Files.h"
#include "Engine/Testing/Pilot.h"

namespace {

using engine::Sound;
using engine::sound;

// Half a second of silence, as a WAV file.
engine::Bytes silence() {
    // 22050 samples a second, one byte each, for half a second.
    const std::uint32_t bytes = 11025;
    engine::Bytes file;
    const auto text = [&file](const char* letters) { file.insert(file.end(), letters, letters + 4); };
    // WAV numbers have their lowest byte first: 22050 is 0x5622 and is written as 22 56 00 00.
    const auto number = [&file](std::uint32_t value, int size) {
        for (; size > 0; --size, value >>= 8) file.push_back(std::uint8_t(value));
    };
    // The RIFF size counts what follows it: 36 bytes of header and the samples. After the chunk
    // length of 16 come format 1, plain samples, and one channel.
    text("RIFF"), number(36 + bytes, 4), text("WAVE"), text("fmt "), number(16, 4), number(1, 2), number(1, 2);
    number(22050, 4), number(22050, 4), number(1, 2), number(8, 2), text("data"), number(bytes, 4);
    // Samples of 8 bits are unsigned, so silence is the middle, 128, and not 0.
    file.resize(file.size() + bytes, 128);
    return file;
}

TEST(SoundTest, WithoutADeviceEverySoundHasAnId) {
    engine::Pilot pilot;
    pilot.start();
    const int effect = sound.play("Audio/Button Back.ogg");
    const int first = sound.play("Audio/Title.ogg", true, 0);
    const int second = sound.play("Audio/Day.ogg", true, 0.5f);
    EXPECT_NE(effect, Sound::none);
    EXPECT_TRUE(sound.isPlaying(effect));
    EXPECT_FALSE(sound.isPlaying(first)) << "there is one track";
    EXPECT_EQ(sound.volume(second), 0.5f);
    for (int i = 0; i < 100; ++i) EXPECT_NE(sound.play("Audio/Cut.ogg"), Sound::none);
    EXPECT_FALSE(sound.isPlaying(effect)) << "the oldest makes room";
    EXPECT_TRUE(sound.isPlaying(second)) << "but never the track";
    // Ids that name nothing, or a sound that is over, have to be accepted without harm.
    for (int id : {Sound::none, 0, effect, 99999}) {
        sound.stop(id);
        sound.setVolume(id, 1);
        sound.resume(id);
    }
    // One effect, two tracks and the hundred cuts.
    EXPECT_EQ(sound.played().size(), 103u);
    sound.played().clear();
}

TEST(SoundTest, TheMixerPlaysWhatIsThere) {
    engine::Pilot pilot({.mode = engine::Stage::Mode::offscreen, .width = 64, .height = 64});
    pilot.start();
    const std::string file = pilot.writableFolder() + "a sound.wav";
    ASSERT_TRUE(engine::files.write(file, silence()));
    // With a mixer, a file that can't be found gives no id.
    EXPECT_EQ(sound.play("Audio/No such thing.ogg"), Sound::none);
    EXPECT_EQ(sound.play("Audio/No such thing.ogg", true), Sound::none);
    sound.preload(file);
    const int track = sound.play(file, true, 0);
    const int effect = sound.play(file);
    EXPECT_TRUE(sound.isPlaying(track));
    EXPECT_TRUE(sound.isPlaying(effect));
    sound.stop(effect);
    EXPECT_FALSE(sound.isPlaying(effect));
    const auto fading = [] {
        int channels = 0;
        // Mix_AllocateChannels(-1) changes nothing and returns the number of channels. A stopped
        // effect no longer counts as playing, but its channel is still fading out.
        for (int i = 0; i < Mix_AllocateChannels(-1); ++i) channels += Mix_FadingChannel(i) == MIX_FADING_OUT;
        return channels;
    };
    EXPECT_EQ(fading(), 1) << "cut off it would click";
    sound.play(file);
    // The new sound took a silent channel and let the fading one finish.
    EXPECT_EQ(fading(), 1) << "there are silent channels";
    for (int i = 0; i < 40; ++i) EXPECT_NE(sound.play(file), Sound::none);
    EXPECT_TRUE(sound.isPlaying(track));

    auto& simple = engine::simpleSound;
    simple.playTrack(file);
    // simpleSound and sound share the single track, so this ends the one started above.
    EXPECT_FALSE(sound.isPlaying(track));
    simple.pauseTrack();
    EXPECT_TRUE(simple.isTrackPlaying()) << "it waits";
    simple.resumeTrack();
    simple.stopTrack();
    EXPECT_FALSE(simple.isTrackPlaying());
    sound.played().clear();
}

}  // namespace
