// The title: where the game starts and returns to.
#pragma once

#include "Engine/Nodes/Layer.h"
#include "Engine/Stage/Scene.h"

class IntroLayer : public engine::Layer {
public:
    static engine::Scene* createScene();
    static IntroLayer* create();

    bool init() override;
    void onEnter() override;
    void update(float seconds) override;

private:
    void buildLayer();
    void showConflictDialog();
    void startMusic();
};
