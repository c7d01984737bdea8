// Our other games, a page each. A tap on the picture leads to the store.
#pragma once

#include <string>
#include <vector>

#include "Widgets/PopupView.h"

class MoreGamesLayer : public PopupView {
public:
    // False when this build's store has none of our other games.
    static bool hasGames();
    static MoreGamesLayer* create() { return engine::make<MoreGamesLayer>(); }
    bool init() override;
    using PopupView::init;

private:
    void addArrow(bool next);
    void showPage(int page);

    struct Game {
        std::string picture, link;
    };
    static std::vector<Game> games();

    const std::vector<Game> games_ = games();
    std::vector<engine::Sprite*> dots_;
    int page_ = 0;
};
