// Advertises the game's own shirts, which a web shop sells.
#pragma once

#include "Content/LoadedSheet.h"
#include "Widgets/PopupView.h"

class ShirtsLayer : public PopupView {
public:
    static ShirtsLayer* create() { return engine::make<ShirtsLayer>(); }
    bool init() override;
    using PopupView::init;

private:
    void addShirt(const char* picture, float before, float after);

    const LoadedSheet sheet_{"Shirts Sprites"};
};
