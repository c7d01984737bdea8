// Every sound of the list can be played by the game's mixer, without clicks, gaps or clipping.
#include <SDL.h>
#include <SDL_mixer.h>
#include <gtest/gtest.h>

#include <algorithm>
#include <cmath>

#include "Lists.h"

namespace {

constexpr int rate = 44100;

class Sounds : public testing::Test {
protected:
    static void SetUpTestSuite() {
        SDL_setenv("SDL_AUDIODRIVER", "dummy", 1);
        ASSERT_EQ(SDL_InitSubSystem(SDL_INIT_AUDIO), 0) << SDL_GetError();
        ASSERT_EQ(Mix_OpenAudioDevice(rate, AUDIO_F32SYS, 2, 1024, nullptr, 0), 0) << Mix_GetError();
    }
    static void TearDownTestSuite() {
        Mix_CloseAudio();
        SDL_QuitSubSystem(SDL_INIT_AUDIO);
    }

    // The samples of the left channel; none when the file is missing or broken.
    static std::vector<float> load(const std::string& name) {
        std::vector<float> samples;
        Mix_Chunk* chunk = Mix_LoadWAV((GAME_DATA_DIR "/" + name + ".ogg").c_str());
        if (!chunk) return samples;
        const auto* data = reinterpret_cast<const float*>(chunk->abuf);
        for (std::size_t i = 0; i < chunk->alen / sizeof(float); i += 2) samples.push_back(data[i]);
        Mix_FreeChunk(chunk);
        return samples;
    }
};

float loudest(const std::vector<float>& samples, std::size_t from, std::size_t to) {
    float most = 0;
    for (std::size_t i = from; i < std::min(to, samples.size()); ++i) most = std::max(most, std::abs(samples[i]));
    return most;
}

TEST_F(Sounds, AreAsLongAsTheListSaysAndNeitherSilentNorClipped) {
    for (const auto& row : readList("sounds.tsv")) {
        SCOPED_TRACE(row[0]);
        const std::vector<float> samples = load(row[0]);
        ASSERT_FALSE(samples.empty()) << "missing or broken";
        EXPECT_NEAR(static_cast<double>(samples.size()) / rate, std::stod(row[2]), 0.01);
        const float peak = loudest(samples, 0, samples.size());
        EXPECT_GT(peak, 0.05);
        EXPECT_LT(peak, 0.95);
        // No click where an effect ends.
        const float end = loudest(samples, samples.size() - 40, samples.size());
        EXPECT_TRUE(row[1] == "music" || end < 0.02) << "ends with " << end;
    }
}

TEST_F(Sounds, LoopsRunOnWithoutAGap) {
    for (const auto& row : readList("sounds.tsv")) {
        if (row[1] != "music") continue;
        SCOPED_TRACE(row[0]);
        const std::vector<float> samples = load(row[0]);
        ASSERT_GT(samples.size(), std::size_t{rate});
        // The step from the last sample to the first is hardly larger than those around it, or the loop would click.
        float usual = 0;
        for (std::size_t i = 1; i < 2000; ++i) {
            usual = std::max(usual, std::abs(samples[i] - samples[i - 1]));
            usual = std::max(usual, std::abs(samples[samples.size() - i] - samples[samples.size() - i - 1]));
        }
        EXPECT_LT(std::abs(samples.front() - samples.back()), 1.5f * usual + 0.002f);
        // The tune must still ring at its end, or there would be a pause before it begins again.
        EXPECT_GT(loudest(samples, samples.size() - rate / 10, samples.size()), 0.001f);
    }
}

}  // namespace
