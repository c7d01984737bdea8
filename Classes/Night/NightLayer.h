// The night: settles the day that was just played, shows its receipt and then the shop that sells for tomorrow. Opened
// from the title or the counter it is the shop alone, and settles nothing.
#pragma once

#include "Content/TutorialSystem.h"
#include "Engine/Nodes/Layer.h"
#include "Engine/Stage/Scene.h"
#include "NightShop/Night.h"

class NightLayer : public engine::Layer, public TutorialSystem::TutorialListener {
public:
    // `flags`: a sum of NightMenuFlags.
    static engine::Scene* createScene(int flags, const DayResultsType& results);
    static NightLayer* create(int flags, const DayResultsType& results);
    static engine::Scene* createDecorationScene(int flags);
    static NightLayer* createDecorationMenu(int flags);
    bool init(const DayResultsType& results, int flags);
    using Layer::init;

    // Fills in expenses, profit and fine. `apply`: the rent is paid, and the day is reported.
    void calculateProfit(DayResultsType& results, bool apply);

    void pointToUpgradesButton() override;
    void pointToTipsJarButton() override;

private:
    Night night_;
};
