// What stands at the edges of the title: settings and decoration, and for grown-ups Play Games and the box with the
// developers' pages.
#pragma once

#include <functional>
#include <string>

#include "Engine/Nodes/Layer.h"
#include "Engine/Widgets/Button.h"

class PlayGamesButtons;
class SocialCategoryButton;

class TitleCorners : public engine::Layer {
public:
    static TitleCorners* create(std::function<void()> decorate);
    bool init(std::function<void()> decorate);
    using Layer::init;

    void showNonChildFeatures();

private:
    void addShirts();
    void addSocial(float lowest, float box);
    void addPage(const std::string& picture, std::function<void()> open);

    PlayGamesButtons* playGames_ = nullptr;
    SocialCategoryButton* social_ = nullptr;
    bool leadsSomewhere_ = false;       // at least one page in the box has an address
    engine::Button* shirts_ = nullptr;  // null except in the build for the store that sells shirts
};
