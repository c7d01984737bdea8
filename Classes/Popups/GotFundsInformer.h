// A pizza box that tells the player what the server has just given him ("You just got:"), but gives him nothing itself.
// Add the informer to a screen at z 100: it fades away by itself after he has opened the box.
#pragma once

#include "Content/LoadedSheet.h"
#include "Engine/Nodes/Sprite.h"

class GotFundsInformer : public engine::Node {
public:
    static GotFundsInformer* create() { return engine::make<GotFundsInformer>(); }
    bool init() override;
    void openBox();

private:
    void buildGift();

    const LoadedSheet sheet_{"pizzabox_gotfunds"};
    engine::Node* table_ = nullptr;
    engine::Sprite *box_ = nullptr, *lid_ = nullptr;
    bool opened_ = false;
};
