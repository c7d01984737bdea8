// Sells what Dracula has in his cellar: three boosters that last for one night. When one is bought, the castle's screen
// gets an event, such as "TIPS_JAR_PURCHASED".
#pragma once

#include <map>
#include <vector>

#include "Castle/CastleCoinPopup.h"
#include "Castle/CastleNight.h"

class DraculaCastleBoosterLayer : public CastleCoinPopup {
public:
    using Boosters = std::vector<CastleBooster>;

    // `active`: the boosters already in effect tonight.
    static engine::Scene* createScene(engine::Vec2 coinBar, const Boosters& active, engine::Node* background);
    static DraculaCastleBoosterLayer* create(engine::Vec2 coinBar, const Boosters& active);
    virtual bool init(engine::Vec2 coinBar, const Boosters& active);
    using CastleCoinPopup::init;

private:
    struct Offer;
    void addColumn(float x, const Offer& offer, bool active);
    void buy(const Offer& offer);

    struct Column {
        AdvButton* button;
        engine::Sprite* mark;
    };
    std::map<CastleBooster, Column> columns_;
};
