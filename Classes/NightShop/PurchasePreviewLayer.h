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

    // `topping` matters only for a preview of that type.
    static PurchasePreviewLayer* create(PreviewType type, const Price& price, const std::string& title,
                                        const std::string& description, std::function<void(bool)> agreed,
                                        Topping topping);
    bool init(PreviewType type, const Price& price, const std::string& title, const std::string& description,
              std::function<void(bool)> agreed, Topping topping);
    using PopupView::init;
    // Shows a pizza box: only the night shop knows its picture.
    void showBox(const std::string& box);

private:
    // Shows a pizza with it, and its tray, in a kitchen.
    void showTopping(Topping topping, engine::Vec2 place);

    const LoadedSheet sheet_{"Pizza"};
};
