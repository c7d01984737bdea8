// "You just got:" a pizza box with what the server has granted last. It gives nothing itself. A child of the screen at
// z 100; it goes by itself after the player has opened it.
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
