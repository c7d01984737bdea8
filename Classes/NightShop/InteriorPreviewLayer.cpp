/*
 * Shows in a popup how the shop would look with one ware in it. shopWith() builds a shop from the
 * present look plus the candidate, without changing what is in use; init() puts it into the popup,
 * and buildLayer() scales and clips it. The caller decides by the arguments whether the player can
 * only look, select or buy.
 */
#include "NightShop/InteriorPreviewLayer.h"

#include <algorithm>

#include "Content/Decoration.h"
#include "Engine/Nodes/ClipNode.h"
#include "Engine/Stage/Stage.h"
#include "Shell/I18N.h"
#include "Shop/ShopInteriorController.h"

using namespace engine;

ShopInteriorController* shopWith(const InteriorItem& candidate) {
    decoration::ShopLook look = decoration::currentLook();
    if (candidate.type == "FLOOR") {
        look.floorFile = candidate.sprite + ".png";
    } else if (candidate.type == "WALL") {
        look.wallsFile = candidate.sprite + ".png";
    } else if (!candidate.sprite.empty()) {
        // What stands in the same place has to go first. This also keeps a candidate that is
        // already in the look from appearing twice. One without a sprite changes nothing.
        std::erase_if(look.items, [&](const InteriorItem& item) { return item.place == candidate.place; });
        look.items.push_back(candidate);
    }
    return ShopInteriorController::create(look.boxSheet, look.boxColor, look.floorFile, look.wallsFile, look.items,
                                          BackgroundType::street, false, false);
}

InteriorPreviewLayer* InteriorPreviewLayer::create(ShopInteriorController* shop, const std::string& title,
                                                   std::optional<Price> price, std::function<void(bool)> agreed) {
    return make<InteriorPreviewLayer>(shop, title, price, std::move(agreed));
}

bool InteriorPreviewLayer::init(ShopInteriorController* shop, const std::string& title, std::optional<Price> price,
                                std::function<void(bool)> agreed) {
    const Size size = stage.inPoints({900, 640});
    if (!PopupView::init(size, "", true, "ui/ui_window")) return false;
    buildLayer(shop);
    addText(title, 0.075f, {0.5f, 0.9f}, {0.78f, 0.11f});
    // Without a callback there is nothing to agree to, so the popup has no such button. With one,
    // the price decides between the green button that shows it and the yellow one.
    if (!agreed) return true;
    AdvButton* button = addButton(price ? "ui/greenbutton" : "ui/nightmenu_board_yellow_button",
                                  I18N::_x("Select", "Button label to select the decoration"), {0.5f, 0.142f},
                                  agreeButton(size), [this, agreed] {
                                      close();
                                      agreed(true);
                                  });
    button->setName("agree");
    if (price) price->writeOn(button);
    return true;
}

void InteriorPreviewLayer::buildLayer(ShopInteriorController* shop) {
    const Size box = window->size(), screen = stage.visibleSize(), view = shop->size();
    // As much of the shop as the screen shows.
    const float height = view.width * screen.height / screen.width;
    // The tighter side decides the scale. On a 1600 x 900 screen, a shop 2000 wide shows 1125 of
    // its height; in a box of 900 x 640 the sides allow 0.3825 and 0.322, so the frame becomes
    // about 644 x 362.
    const float scale = std::min(0.85f * box.width / view.width, 0.566f * box.height / height);
    const Size clip{scale * view.width, scale * height};
    auto* frame = ClipRect::create(Rect({}, clip));
    frame->setSize(clip);
    frame->setAnchor({0.5f, 0.5f});
    frame->setPosition({0.5f * box.width, 0.539f * box.height});
    frame->setCascadeOpacity(true);
    window->add(frame);
    // Puts the shop's anchor, its top left corner, into the top left corner of the frame.
    shop->setScale(scale);
    // y grows upwards, so the top edge is at clip.height; whatever hangs below 0 is cut off.
    shop->setPosition({0, clip.height});
    frame->add(shop);
}
