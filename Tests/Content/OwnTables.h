// For tests that play the whole game, but with small tables of their own in place of some of the real ones. The next
// launch reads the real tables again.
#pragma once

#include <filesystem>
#include <fstream>

#include "Engine/System/Files.h"
#include "PlayedGame.h"
#include "Server/RemoteConfig.h"

class OwnTables : public PlayedGame {
protected:
    void SetUp() override {
        launch();
        engine::files.setSearchPaths({folder(), "HD", "HD/Fonts"});
    }

    std::string folder() const { return pilot->writableFolder() + "Tables/"; }
    void write(const std::string& name, const std::string& text) {
        const std::filesystem::path file = folder() + name;
        std::filesystem::create_directories(file.parent_path());
        std::ofstream(file, std::ios::binary) << text;
    }
    // Writes the rows below a heading.
    void write(const std::string& name, const std::vector<std::string>& rows) {
        std::string text = "heading\n";
        for (const std::string& row : rows) text += row + "\n";
        write(name, text);
    }

    struct Order {
        const char* text;
        int weight = 10;
        int kind = 0;
    };
    // Fills the order table with these alone, from row 1 on.
    void offer(const std::vector<Order>& orders) {
        std::vector<std::string> rows;
        for (const Order& order : orders)
            rows.push_back("Hello#Again#1#" + std::string(order.text) + "##" + std::to_string(order.weight) + "#" +
                           std::to_string(order.kind) + "#0");
        write(GameManager::kDialogFilename, rows);
        game->loadDialog();
    }

    // Puts the season in June, the month of the pilot's clock.
    static void openSeason(const std::string& isOn, const std::string& name) {
        RemoteConfig::getInstance()->setVariables(
            {{isOn, true}, {name + "_CONTENT_START_DATE", "6/1"}, {name + "_CONTENT_END_DATE", "7/1"}});
    }
};
