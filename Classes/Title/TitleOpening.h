// What a new player sees before his first day: his shop's banner unrolls, balloons rise, and a rival moves in across
// the street.
#pragma once

#include <functional>

#include "Content/LoadedSheet.h"
#include "Engine/Nodes/Layer.h"

class TitleScenery;

class TitleOpening : public engine::Layer {
public:
    // Waits on the stage until start(). `over` is called at its end. Create it before the scenery, which measures its
    // pictures.
    static TitleOpening* create(std::function<void()> over);
    bool init(std::function<void()> over);
    using Layer::init;

    void start(TitleScenery* scenery);
    bool hasStarted() const { return scenery_ != nullptr; }
    // Stands still while the player is asked something.
    void setStill(bool still);

private:
    // The player has seen enough of this picture.
    void hurry();
    void end();
    void unrollBanner();
    void celebrate();
    void addBalloon(engine::Vec2 from);
    void showRival();

    const LoadedSheet sheet_{"titlePan"};
    TitleScenery* scenery_ = nullptr;
    std::function<void()> over_;
    bool banner_ = false, rival_ = false;  // which of its two pictures is seen
    int eerieSound_ = -1;
};
