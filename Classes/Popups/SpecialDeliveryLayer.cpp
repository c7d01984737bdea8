/*
 * Builds a popup in the form of a letter: a logo, a greeting, the body, a signature and a knot
 * that sticks out at the top left. createScene makes the popup, hands it the closing callback and
 * returns it inside a scene with the given backdrop. init does the layout, placing texts and
 * pictures by shares of the window.
 */
#include "Popups/SpecialDeliveryLayer.h"

#include "Engine/Nodes/Sprite.h"
#include "Engine/Stage/Stage.h"
#include "Engine/Text/Label.h"
#include "Shell/I18N.h"

using namespace engine;

Scene* SpecialDeliveryLayer::createScene(std::function<void()> closed, Node* backdrop) {
    auto* letter = make<SpecialDeliveryLayer>();
    letter->whenClosed(std::move(closed));
    return letter->inScene(backdrop);
}

bool SpecialDeliveryLayer::init() {
    if (!PopupView::init(stage.inPoints({520, 320}) * 1.8f, "", true, "ui/ui_window")) return false;
    fitHeight();
    setCascadeOpacity(true);
    constexpr float textSize = 0.068f;
    const auto write = [&](const std::string& text, Label::Align align, Vec2 place, Vec2 box) {
        addText(text, textSize, place, box)->setAlign(align);
    };
    addPicture("ZaVid/zavid_wpa_logo", {0.5f, 0.2f});
    write(I18N::_x("Dear Ovenist!", "Header in Special Delivery Popup"), Label::Align::left, {0.56f, 0.78f},
          {0.84f, 0.08f});
    write(I18N::_x("Greetings from the World Pizza Association (WPA). We want to welcome you into the wonderful world "
                   "of pizza. Here is a ZaVid where you can compete in international pizza challenges to win rewards "
                   "to grow your business. Enjoy!",
                   "Body in Special Delivery Popup"),
          Label::Align::left, {0.5f, 0.53f}, {0.84f, 0.42f});
    write(I18N::_x("Sincerely,\nWPA.", "Footer in Special Delivery Popup"), Label::Align::right, {0.735f, 0.2f},
          {0.29f, 0.19f});
    // The knot starts at the window's top left corner, then moves left and up by a fiftieth of its
    // own width, so that it laps over the edge. A knot 200 wide moves by 4 each way.
    Sprite* knot = addPicture("ZaVid/zavid_letter_knot", {0, 1});
    const float beyond = 0.02f * knot->size().width;
    knot->setAnchor({0, 1});
    knot->setPosition(knot->position() + Vec2(-beyond, beyond));
    return true;
}
