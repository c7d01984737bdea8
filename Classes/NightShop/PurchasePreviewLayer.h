// Shows what the player is about to buy, and the button that buys it. Closing it buys nothing.
#pragma once

#include <functional>

#include "Content/LoadedSheet.h"
#include "Content/Topping.h"
#include "NightShop/Price.h"
#include "Widgets/PopupView.h"

class PurchasePreviewLayer : public PopupView {
public:
    enum PreviewType { UPGRADE, MASCOT, PIZZA_BOX, TOPPING, TIPS_JAR, TABLET, OVEN_BOOSTER };

    // `topping` matters only when `type` is TOPPING.
    static PurchasePreviewLayer* create(PreviewType type, const Price& price, const std::string& title,
                                        const std::string& description, std::function<void(bool)> agreed,
                                        Topping topping);
    bool init(PreviewType type, const Price& price, const std::string& title, const std::string& description,
              std::function<void(bool)> agreed, Topping topping);
    using PopupView::init;
    // For PIZZA_BOX: adds the box's picture, which only the night shop knows.
    void showBox(const std::string& box);

private:
    // Shows the topping in a kitchen, on a pizza and in its tray.
    void showTopping(Topping topping, engine::Vec2 place);

    const LoadedSheet sheet_{"Pizza"};
};
