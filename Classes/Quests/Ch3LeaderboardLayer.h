// The ranking of pizza shops in chapter 3: the player's place and the ten best, his own row outlined in red.
#pragma once

#include <string>
#include <vector>

#include "Content/LoadedSheet.h"
#include "Engine/Widgets/ScrollView.h"
#include "Widgets/PopupView.h"

struct Competitor {
    std::string name;
    std::string avatar;  // a frame's name, without "Leaderboard/"
};

class Ch3LeaderboardLayer : public PopupView {
public:
    // `order`: the nine rivals, 1 to 9, the best one first.
    static Ch3LeaderboardLayer* create(const std::vector<int>& order);
    static engine::Scene* createScene(const std::vector<int>& order, engine::Node* background) {
        return create(order)->inScene(background);
    }
    virtual bool init(const std::vector<int>& order);
    using PopupView::init;

    // `pattern`: a picture whose tiles cover the inner area; empty: none.
    static engine::ScrollView* createScrollPanel(engine::Size size, engine::Size innerSize, const std::string& pattern);
    static void fillNodeWithPattern(engine::Node* node, const std::string& pattern);

private:
    const LoadedSheet sheet_{"Leaderboard Sprites"};
    void buildLayer(const std::vector<int>& order);
    void addRankPanel(engine::ScrollView* list, int rank);
    void addRow(engine::ScrollView* list, int place, const Competitor& competitor, bool isPlayer);
};
