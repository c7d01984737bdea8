/*
 * Builds a popup that advertises shirts: a ribbon across the window, a figure in both lower
 * corners, three pulsing shirts and a button that opens the shop's page. init() does the whole
 * layout, and addShirt() starts an endless animation for each shirt.
 */
#include "Popups/ShirtsLayer.h"

#include "Engine/Actions/Actions.h"
#include "Engine/Stage/Stage.h"
#include "Engine/System/Device.h"
#include "Shell/BuildSettings.h"
#include "Shell/I18N.h"

using namespace engine;
using I18N::_x;

bool ShirtsLayer::init() {
    if (!PopupView::init(stage.inPoints({1000, 640}),
                         _x("Fine Shirts, Grand Shirts!", "Title for shirts promotional popup"), true, "ui/ui_window"))
        return false;
    const Size size = window->size();
    auto* band = NineSlice::fromFrame("ui/tshirt_popupribbon");
    band->setPreferredSize({size.width, band->size().height});
    band->setPosition({0.5f * size.width, 0.64f * size.height});
    window->add(band);
    for (const int side : {0, 1}) {
        Sprite* boy = addPicture("shirts/tshirt_pizzaboycorner", {float(side), 0});
        // Anchor and position use the same side, so each picture sits in its own lower corner, and
        // the right one is mirrored.
        boy->setAnchor({float(side), 0});
        boy->setFlipX(side);
    }
    addButton("ui/greenbutton", _x("SHOP NOW", "Button label to goto amazon site to buy shirts"), {0.5f, 0.136f},
              {0.25f, 0.13f}, [] { Device::openUrl(buildSetting("page.shirts")); })
        ->setSoundEffect("Audio/Button Back", 1);

    // The shirts swell one after another. The one in the middle lies on top.
    constexpr float beat = 0.33f;
    // The two waits of a shirt add up to two beats, so all rounds last 2.66 seconds and the starts
    // stay apart at 0, 0.66 and 0.33.
    addShirt("shirts/UI2_shirtad_shirt01", 0, 2 * beat);
    addShirt("shirts/UI2_shirtad_shirt03", 2 * beat, 0);
    addShirt("shirts/UI2_shirtad_shirt02", beat, beat);

    addPicture("shirts/UI2_shirtad_amazon", {0.627f, 0.284f})->setAnchor({0, 0.5f});
    addText(_x("New shirts available on", "Label before amazon logo, that followed after this text"), 0.055f,
            {0.415f, 0.284f}, {0.37f, 0.12f})
        ->setAlign(Label::Align::right);
    fitHeight();
    return true;
}

void ShirtsLayer::addShirt(const char* picture, float before, float after) {
    addPicture(picture, {0.5f, 0.6f})
        ->run(forever(sequence({wait(before), easeInOut(Curve::sine, scaleTo(1, 1.1f)),
                                easeInOut(Curve::sine, scaleTo(1, 1)), wait(after)})));
}
