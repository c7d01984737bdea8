// What a new player sees before his first day: his shop's banner unrolls, balloons rise, and a rival moves in across
// the street.
#pragma once

#include <functional>

#include "Content/LoadedSheet.h"
#include "Engine/Nodes/Layer.h"

class TitleScenery;

class TitleOpening : public engine::Layer {
public:
    // Does nothing until start(). `over` is called when the opening ends. Create the opening before the scenery, which
    // measures the opening's pictures.
    static TitleOpening* create(std::function<void()> over);
    bool init(std::function<void()> over);
    using Layer::init;

    void start(TitleScenery* scenery);
    bool hasStarted() const { return scenery_ != nullptr; }
    // Pauses the opening while the player is asked something, or lets it go on again.
    void setStill(bool still);

private:
    // Called after a tap: shows the next picture, or ends.
    void hurry();
    void end();
    void unrollBanner();
    void celebrate();
    void addBalloon(engine::Vec2 from);
    void showRival();

    const LoadedSheet sheet_{"titlePan"};
    TitleScenery* scenery_ = nullptr;
    std::function<void()> over_;
    bool banner_ = false, rival_ = false;  // each is true once its picture has appeared
    int eerieSound_ = -1;
};
