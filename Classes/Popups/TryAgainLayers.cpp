/*
 * Builds the two popups that send the player back after a lost challenge. Both share the window,
 * title and button of TryAgainLayer::init, and their own init adds just a picture and a message.
 * Their create methods go through withCallback, which attaches the closing callback once the popup
 * has been made.
 */
#include "Popups/TryAgainLayers.h"

#include "Engine/Stage/Stage.h"
#include "Shell/I18N.h"

using I18N::_x;

namespace {

constexpr char textNote[] = "Prompt popup description";

template <class Popup>
Popup* withCallback(std::function<void()> closed) {
    auto* popup = engine::make<Popup>();
    popup->whenClosed(std::move(closed));
    return popup;
}

}  // namespace

bool TryAgainLayer::init(const std::string& picture, const std::string& text) {
    if (!PopupView::init(engine::stage.inPoints({780, 560}),
                         _x("Try Again!", "Title for Failed Stewards Challenge popup"), false, "ui/ui_window"))
        return false;
    addPicture(picture, {0.5f, 0.73f})->setScale(0.85f);
    addText(text, 0.06f, {0.5f, 0.44f}, {0.86f, 0.25f});
    // The button does nothing but close. What happens next is up to the callback that was given to
    // whenClosed.
    addButton("ui/greenbutton", _x("Okay", "Button label to confirm restart day from beginning."), {0.5f, 0.207f},
              {0.295f, 0.165f}, [this] { close(); });
    fitHeight();
    centerView();
    return true;
}

ZovozazizoFailLayer* ZovozazizoFailLayer::create(std::function<void()> closed) {
    return withCallback<ZovozazizoFailLayer>(std::move(closed));
}

bool ZovozazizoFailLayer::init() {
    // The class name in front is needed: this class's own init() hides the inherited one that
    // takes a picture and a text.
    return TryAgainLayer::init("pepglasses.png",
                               _x("You didn't help Zovozazizo!\nBake the right pizza in order to continue!", textNote));
}

StewardsFailLayer* StewardsFailLayer::create(std::function<void()> closed) {
    return withCallback<StewardsFailLayer>(std::move(closed));
}

bool StewardsFailLayer::init() {
    return TryAgainLayer::init(
        "stewardfail_medallion.png",
        _x("You didn't pass the Steward's challenge! Bake the right pizza in order to continue!", textNote));
}
