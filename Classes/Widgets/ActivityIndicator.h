// "Please wait": a spinning pizza with three bears running on its rim. Nothing can be touched until it is hidden.
#pragma once

#include "Engine/Nodes/Layer.h"
#include "Engine/Nodes/Sprite.h"

class ActivityIndicator : public engine::Node {
public:
    static ActivityIndicator* create();
    bool init() override;

    // Over the running scene.
    void show();
    // Fades out for half a second, then leaves the scene.
    void hide();

private:
    void addRunningBear(float angle, float scale);

    engine::ColourLayer* background_ = nullptr;
    engine::Sprite* pizza_ = nullptr;
};
