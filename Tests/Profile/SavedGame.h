// Gives each test a folder for saved games, and a clock that stands still.
#pragma once

#include <gtest/gtest.h>

#include <filesystem>
#include <fstream>
#include <string>

#include "Engine/System/Clock.h"
#include "Engine/System/Files.h"
#include "Engine/System/Log.h"
#include "Engine/Testing/TemporaryFolder.h"
#include "Profile/PlayerProfile.h"

// The engine's files, clock and log are globals, so the constructor points them at this test and
// the destructor puts back neutral values before the next test runs.
class SavedGame : public testing::Test {
protected:
    static constexpr std::int64_t now = 1'800'000'000;

    SavedGame() {
        engine::files.setWritableFolder(folder);
        engine::Clock::set(now);
        engine::Log::setLevel(engine::LogLevel::error);
    }
    ~SavedGame() override {
        engine::files.setDiskSpace(nullptr);
        engine::files.setWritableFolder("");
        engine::Clock::set({});
        engine::Log::setLevel(engine::LogLevel::info);
    }

    engine::Bytes read(const std::string& name) const {
        // A file that can't be read looks the same as an empty one; exists() tells them apart.
        return engine::files.read(folder + name).value_or(engine::Bytes());
    }
    void write(const std::string& name, const engine::Bytes& bytes) const {
        std::ofstream(folder + name, std::ios::binary)
            .write(reinterpret_cast<const char*>(bytes.data()), std::streamsize(bytes.size()));
    }
    bool exists(const std::string& name) const { return engine::files.exists(folder + name); }

    // Must stand before folder, which refers to its path: members are initialised in this order,
    // and the constructor's body already uses folder.
    const engine::TemporaryFolder temporary;
    const std::string& folder = temporary.path();
};
