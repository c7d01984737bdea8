// A small view of the shop, as it would look with something new in it. Closing the view changes nothing.
#pragma once

#include <functional>
#include <optional>

#include "Content/Records.h"
#include "NightShop/Price.h"
#include "Widgets/PopupView.h"

class ShopInteriorController;

// The player's shop with `candidate` in its place. Writes nothing into the saved game.
ShopInteriorController* shopWith(const InteriorItem& candidate);

class InteriorPreviewLayer : public PopupView {
public:
    // Without a price the button says "Select".
    static InteriorPreviewLayer* create(ShopInteriorController* shop, const std::string& title,
                                        std::optional<Price> price, std::function<void(bool)> agreed);
    bool init(ShopInteriorController* shop, const std::string& title, std::optional<Price> price,
              std::function<void(bool)> agreed);
    using PopupView::init;

private:
    void buildLayer(ShopInteriorController* shop);
};
