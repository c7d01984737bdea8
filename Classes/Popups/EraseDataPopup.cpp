/*
 * Asks whether to erase a saved game and passes the answer to the callback given to create(): true
 * from the button, false from the link. Both go through answer(), which closes the popup first and
 * then reports.
 */
#include "Popups/EraseDataPopup.h"

#include "Engine/Actions/Actions.h"
#include "Engine/Stage/Stage.h"
#include "Shell/I18N.h"

using namespace engine;
using I18N::_x;

namespace {
constexpr Colour warning{255, 84, 81};
constexpr int opaque = 255, asleep = 70;
}  // namespace

EraseDataPopup* EraseDataPopup::create(std::function<void(bool)> answered) {
    return make<EraseDataPopup>(std::move(answered));
}

bool EraseDataPopup::init(std::function<void(bool)> answered) {
    if (!PopupView::init(stage.inPoints({700, 560}), "", true, "ui/ui_window")) return false;
    answered_ = std::move(answered);
    addText(
        _x("Are you sure you want to erase your save file?", "Confirmation dialog for erasing the player’s save file"),
        0.1f, {0.5f, 0.695f}, {0.8f, 0.31f});
    const Size room = window->size();
    // The height is a share of the window's width, turned into a share of its height: at 700 by
    // 560 it is 0.1292 * 1.25, about 0.16.
    addButton("ui/greenbutton", _x("Keep", "Button label to cancel the erasure the player’s save file"), {0.5f, 0.429f},
              {0.34f, 0.1292f * room.width / room.height}, [this] { answer(true); });
    addEraseLink();
    return true;
}

void EraseDataPopup::addEraseLink() {
    const Size room = window->size();
    Label* link = addText(_x("Erase", "Button label to confirm erasing the player’s save file"),
                          0.058f * room.width / room.height, {0.5f, 0.19f}, {0.6f, 0.15f});
    link->setTextColour(warning);
    link->setUnderlined(true);
    link->setTextBox({});
    // The link sleeps at first: nobody erases his game by a second tap on the button that opened this popup.
    link->setOpacity(asleep);
    link->run(sequence({wait(1.5f), fadeTo(0.2f, opaque)}));
    TouchListener finger;
    finger.began = [this, link](Touch& touch) {
        // The link ignores touches until it is fully opaque, 1.7 seconds after it was built.
        if (link->opacity() < opaque || !link->containsWorldPoint(touch.location())) return false;
        answer(false);
        return true;
    };
    link->listen(std::move(finger));
}

void EraseDataPopup::answer(bool keep) {
    // close() may drop the last other reference to the popup, and answered_ is still needed after
    // it.
    const RefPtr<EraseDataPopup> alive(this);
    close();
    // Emptying the member first means that a second answer finds nothing to call.
    if (const auto answered = std::exchange(answered_, nullptr)) answered(keep);
}
