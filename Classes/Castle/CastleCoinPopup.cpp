/*
 * Lays a coin bar over a popup and opens the store from its plus button. The offer popups build on
 * this with initOffer() and addOfferButton(). Closing such a popup answers false unless agree()
 * has put true in its place.
 */
#include "Castle/CastleCoinPopup.h"

#include "Castle/DraculaCastleStoreLayer.h"
#include "Engine/Graphics/Frames.h"
#include "Engine/Stage/Stage.h"
#include "Shell/I18N.h"
#include "Widgets/Colours.h"

using namespace engine;

namespace {
constexpr int aboveWindow = 2;
}

bool CastleCoinPopup::init(Size size, const std::string& title, Vec2 coinBar) {
    if (!PopupView::init(size, title, true, "ui/ui_window")) return false;
    CastleCoinBar* bar = CastleCoinBar::create();
    bar->setPosition(coinBar);
    bar->onTap([this] { openStore(); });
    add(bar, aboveWindow);
    return true;
}

void CastleCoinPopup::openStore() {
    stage.push(DraculaCastleStoreLayer::createScene(0, {}));
}

bool CastleCoinPopup::initOffer(const std::string& picture, const std::string& text, Vec2 coinBar,
                                std::function<void(bool)> answer) {
    const Size frame = stage.inPoints({860, 600});
    if (!init({0.8f * frame.width, 0.9f * frame.height}, I18N::_x("Oh No!", "Popup Title of failed event informer"),
              coinBar))
        return false;
    addPicture(picture, {0.5f, 0.69f})->setScale(0.8f);
    addText(text, 0.05f, {0.5f, 0.44f}, {0.8f, 0.17f});
    Label* warning = addText(I18N::_x("*You will lose event progress if you choose not to continue!",
                                      "Warning of losing event progress if they choose to quit event."),
                             0.035f, {0.5f, 0.08f}, {0.9f, 0.08f});
    warning->setAlign(Label::Align::left, Label::VerticalAlign::centre);
    warning->setTextColour(kTextColorRed);
    // Calling an empty std::function throws, so one that does nothing takes its place.
    answer_ = answer ? std::move(answer) : [](bool) {};
    // The handler holds its own copy of the answer and so doesn't depend on this popup's field
    // when it runs.
    whenClosed([answer = answer_] { answer(false); });
    letSleep(closeButton);  // the player may still be tapping there to hurry Dracula along
    return true;
}

AdvButton* CastleCoinPopup::addOfferButton(const std::string& text, std::function<void()> tapped) {
    const float height = frames.get("ui/greenbutton_normal")->size().height;
    // addButton() takes shares of the window: a frame 100 high in a window of 1000 by 800 gives
    // 0.23 by 0.1125, or 230 by 90 points.
    const Size size = getWindow()->size();
    return addButton("ui/greenbutton", text, {0.5f, 0.23f}, {2.3f * height / size.width, 0.9f * height / size.height},
                     std::move(tapped));
}

void CastleCoinPopup::agree() {
    // Must be set before close(), or the handler from initOffer() would still answer false.
    whenClosed([answer = answer_] { answer(true); });
    close();
}
