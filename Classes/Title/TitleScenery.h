// The street of the title: sky, clouds and the shop under its banner, in the dress of the season, and the game's name.
#pragma once

#include "Engine/Nodes/Layer.h"
#include "Engine/Nodes/Sprite.h"

class TitleScenery : public engine::Layer {
public:
    // First run: the banner is still rolled up, and the street fits the pictures of the opening.
    static TitleScenery* create(bool firstRun);
    bool init(bool firstRun);
    using Layer::init;
    // Call it again when the server has sent the seasons: when the program starts, the title appears before they
    // arrive.
    void dressForTheSeason();

    engine::Sprite* banner() const { return banner_; }
    engine::Sprite* logo() const { return logo_; }
    // Whatever flies in front of the sky, behind the street.
    engine::Node* clouds() const { return clouds_; }
    float streetScale() const { return street_->scale(); }

private:
    void addCloud(const std::string& frame, engine::Vec2 anchor, float height, float seconds);
    void addStreet(bool firstRun);
    void addLogo();
    void addSnow();

    engine::Node* clouds_ = nullptr;
    engine::Sprite* street_ = nullptr;
    engine::Sprite* banner_ = nullptr;
    engine::Sprite* logo_ = nullptr;
    int snowColumn_ = 0;
    float wind_ = 0;  // how far a flake drifts, as a share of the screen
};
