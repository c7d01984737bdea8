// For tests of the whole game. launch() starts the game as on a desktop, with a new saved game in a folder of its own
// and an empty stage.
#pragma once

#include <gtest/gtest.h>

#include <map>
#include <optional>
#include <string>
#include <vector>

#include "Content/GameManager.h"
#include "Engine/Graphics/Frames.h"
#include "Engine/Stage/Scene.h"
#include "Engine/System/Sound.h"
#include "Engine/Testing/Pilot.h"
#include "Engine/Text/Font.h"
#include "Platform/Bridge.h"
#include "Profile/PlayerProfile.h"
#include "Server/RemoteConfig.h"
#include "Shell/AudioManager.h"
#include "Shell/DeviceInfo.h"
#include "Shell/GameCenter.h"
#include "Start/AppDelegate.h"

// Resets what lives as long as the program: otherwise the phone, the seasons and the saved game would last from one
// test to the next.
inline void forgetLastGame() {
    platform::bridge.provideDefaults();
    GameCenter::onGameCenterLogout();
    RemoteConfig::getInstance()->reset();
    *PlayerProfile::getInstance() = PlayerProfile();
}

class PlayedGame : public testing::Test {
protected:
    void launch(engine::Pilot::Settings settings = {}) {
        settings.dataFolder = GAME_DATA_DIR;
        pilot.emplace(settings);
        forgetLastGame();
        profile = PlayerProfile::getInstance();
        game = GameManager::getInstance();
        AppDelegate::enter();
        pilot->start();
        // Leaves the splash screen, which would open the title by itself.
        engine::stage.replace(engine::Scene::create());
        pilot->step(2);
        game->resetGameData(false);
        // In the game the title screen does this.
        AudioManager::getInstance()->setSoundsExtension(getSoundExtension());
        AudioManager::getInstance()->setMusicExtension(getSoundExtension());
        engine::frames.missing().clear();
        engine::sound.missing().clear();
        engine::Font::missingGlyphs().clear();
    }

    // Taps the button with this name or text.
    void tap(const std::string& button) {
        engine::Node* node = pilot->findName(button);
        if (engine::Node* text = node ? nullptr : pilot->findText(button)) node = text->parent();
        ASSERT_TRUE(node) << "there is no button \"" << button << "\"";
        pilot->tap(node);
    }

    // How often the log has said this since the last call.
    int logged(const std::string& text) {
        int count = 0;
        for (; readLines < pilot->lines().size(); ++readLines)
            count += pilot->lines()[readLines].find(text) != std::string::npos;
        return count;
    }

    void TearDown() override {
        if (game) game->dropOpenDay();
        if (!pilot) return;
        engine::stage.popToRoot();
        engine::stage.replace(engine::Scene::create());
        pilot->step(2);
        using Nodes = std::map<std::string, int>;
        EXPECT_EQ(engine::Pilot::liveNodes(), (Nodes{{"Scene", 1}})) << "something of a screen outlives it";
        EXPECT_EQ(engine::sound.missing(), std::vector<std::string>()) << "sounds that nobody has made";
        EXPECT_EQ(engine::Font::missingGlyphs(), std::vector<char32_t>()) << "letters that no font has";
    }

    std::optional<engine::Pilot> pilot;
    GameManager* game = nullptr;
    PlayerProfile* profile = nullptr;
    std::size_t readLines = 0;
};
