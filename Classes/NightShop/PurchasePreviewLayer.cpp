/*
 * Shows a ware with its price and asks the player to agree. The preview's type picks a row of the
 * layout table, from which init() places title, description, picture and button; toppings get a
 * picture put together from several parts instead. Nothing is paid here: the button closes the
 * window and reports to the callback, which has to do the rest.
 */
#include "NightShop/PurchasePreviewLayer.h"

#include "Engine/Stage/Stage.h"
#include "Pizza/Pizza.h"

using namespace engine;

namespace {

// Where things stand, as fractions of the window. Pictures, texts and the button are always centred from left to right.
struct Layout {
    Size windowSize;  // pixels
    float buttonY, titleY, descriptionY;
    Vec2 descriptionBox;
    // Of the window's height, like the title's size that init() works out.
    float descriptionSize;
    // Null: init() takes no picture from the table. pictureY still counts for a topping, whose
    // picture is built in showTopping().
    const char* picture;
    float pictureY;
};
constexpr Size smallWindow{640, 420};
constexpr Size boxWindow{640, 520};
constexpr Size tallWindow{640, 660};
// Indexed by PreviewType.
constexpr Layout layouts[] = {
    {smallWindow, 0.255f, 0.77f, 0.55f, {0.83f, 0.26f}, 0.075f, nullptr, 0},
    {tallWindow, 0.13f, 0.894f, 0.25f, {0.83f, 0.09f}, 0.048f, "mascotpreview.png", 0.556f},
    {boxWindow, 0.2f, 0.84f, 0, {}, 0, nullptr, 0},
    {tallWindow, 0.16f, 0.894f, 0, {}, 0, nullptr, 0.556f},
    {tallWindow, 0.16f, 0.889f, 0.365f, {0.85f, 0.215f}, 0.058f, "icons/upgrade_tips_jar", 0.646f},
    {tallWindow, 0.16f, 0.889f, 0.365f, {0.85f, 0.215f}, 0.058f, "icons/upgrade_zavid", 0.646f},
    {tallWindow, 0.16f, 0.889f, 0.365f, {0.85f, 0.215f}, 0.058f, "icons/upgrade_ovenbooster", 0.646f},
};
constexpr float titleHeight = 48;  // points
constexpr float iconScale = 1.5f;

}  // namespace

PurchasePreviewLayer* PurchasePreviewLayer::create(PreviewType type, const Price& price, const std::string& title,
                                                   const std::string& description, std::function<void(bool)> agreed,
                                                   Topping topping) {
    return make<PurchasePreviewLayer>(type, price, title, description, std::move(agreed), topping);
}

bool PurchasePreviewLayer::init(PreviewType type, const Price& price, const std::string& title,
                                const std::string& description, std::function<void(bool)> agreed, Topping topping) {
    // There is no range check, so a new PreviewType needs its row at the matching place in the
    // table.
    const Layout& layout = layouts[type];
    const Size size = stage.inPoints(layout.windowSize);
    if (!PopupView::init(size, "", true, "ui/ui_window")) return false;

    // Dividing by the window's height keeps the title equally large in every window: 48 points are
    // 0.1 of a window 480 points high, and 0.2 of one 240 high.
    addText(title, titleHeight / size.height, {0.5f, layout.titleY}, {0.7f, 1.5f * titleHeight / size.height});
    if (!description.empty())
        addText(description, layout.descriptionSize, {0.5f, layout.descriptionY}, layout.descriptionBox);
    if (type == TOPPING)
        showTopping(topping, {0.5f, layout.pictureY});
    else if (layout.picture) {
        Sprite* picture = addPicture(layout.picture, {0.5f, layout.pictureY});
        // The mascot's picture is used at its own size; the upgrade icons are enlarged.
        if (type != MASCOT) picture->setScale(iconScale);
    }
    // The callback hears true after close() has been called, and may be empty.
    AdvButton* button = addButton("ui/greenbutton", "", {0.5f, layout.buttonY}, agreeButton(size), [this, agreed] {
        close();
        if (agreed) agreed(true);
    });
    button->setName("agree");
    price.writeOn(button);
    return true;
}

void PurchasePreviewLayer::showBox(const std::string& box) {
    // Call it after init(), which sets up the window that the picture is added to. It suits a type
    // whose row has no picture, as both would stand near the middle.
    addPicture("icons/" + box, {0.5f, 0.54f})->setScale(iconScale);
}

void PurchasePreviewLayer::showTopping(Topping topping, Vec2 place) {
    const bool isDough = topping == Topping::WHEAT_DOUGH;
    Sprite* kitchen = addPicture(isDough ? "toppingpreview_wheat.png" : "toppingpreview.png", place);
    // The dough's picture is complete as it is, with no sample pizza or container.
    if (isDough) return;
    const Size size = kitchen->size();
    // The same code names the topping in the pizza's order and in the name of its container
    // picture, so both have to know it.
    const std::string code = GameManager::getInstance()->getShortStringForTopping(topping);
    // If no pizza comes back, the kitchen is still shown with the container alone.
    if (Pizza* pizza = Pizza::createWithOrder("[sa, ch, " + code + ", 6]")) {
        pizza->switchLayeredPizzaToFlatten(true);
        pizza->setScale(0.559f);
        pizza->setPosition({0.68f * size.width, 0.55f * size.height});
        kitchen->add(pizza);
    }
    auto* tray = Sprite::fromFrame("containers/topping_container");
    auto* heap = Sprite::fromFrame("containers/topping_" + code);
    // Both parts stand on the same bottom centre at the same scale, so the heap lines up with its
    // tray.
    for (Sprite* part : {tray, heap}) {
        part->setAnchor({0.5f, 0});
        part->setScale(0.6f);
        part->setPosition({0.227f * size.width, 0.197f * size.height});
        part->setCascadeOpacity(true);
        kitchen->add(part);
    }
}
