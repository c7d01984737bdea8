// The whole game without a person: launched as on a desktop, a new game in a folder of its own, nothing on the stage.
#pragma once

#include <gtest/gtest.h>

#include <fstream>
#include <optional>

#include "Content/GameManager.h"
#include "Engine/Stage/Scene.h"
#include "Engine/System/Sound.h"
#include "Engine/Testing/Pilot.h"
#include "Profile/PlayerProfile.h"
#include "Shell/AppDelegate.h"
#include "Shell/AudioManager.h"
#include "Shell/DeviceInfo.h"

class PlayedGame : public testing::Test {
protected:
    void launch(engine::Pilot::Settings settings = {}) {
        settings.dataFolder = GAME_DATA_DIR;
        pilot.emplace(settings);
        // Services live as long as the program: this one still has the game of the test before.
        profile = PlayerProfile::getInstance();
        *profile = PlayerProfile();
        game = GameManager::getInstance();
        AppDelegate::enter();
        pilot->start();
        // The splash screen asks and sends on its own.
        engine::stage.replace(engine::Scene::create());
        pilot->step(2);
        game->resetGameData(false);
        // As the title screen does.
        AudioManager::getInstance()->setSoundsExtension(getSoundExtension());
        AudioManager::getInstance()->setMusicExtension(getSoundExtension());
        engine::sound.missing().clear();
    }
    // A table of our own rows, below a heading.
    std::string writeTable(const std::vector<std::string>& rows) {
        const std::string file = pilot->writableFolder() + "/table.csv";
        std::ofstream out(file);
        out << "heading\n";
        for (const std::string& row : rows) out << row << "\n";
        return file;
    }
    void TearDown() override {
        if (profile && profile->isDayOpen()) profile->SwitchToGeneral(false);
        if (!pilot) return;
        engine::stage.popToRoot();
        engine::stage.replace(engine::Scene::create());
        pilot->step(2);
        using Nodes = std::map<std::string, int>;
        EXPECT_EQ(engine::Pilot::liveNodes(), (Nodes{{"Scene", 1}})) << "something of a screen outlives it";
        EXPECT_EQ(engine::sound.missing(), std::vector<std::string>()) << "sounds that nobody has made";
    }

    std::optional<engine::Pilot> pilot;
    GameManager* game = nullptr;
    PlayerProfile* profile = nullptr;
};
