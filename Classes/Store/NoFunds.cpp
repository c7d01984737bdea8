/*
 * Puts up a prompt with a picture when the player can't pay. Both public functions go through one
 * helper, which plays the sound and shows the dialog. Money, except on Windows, gets a second
 * button and an answer to act on; everything else is just a message to close.
 */
#include "Store/NoFunds.h"

#include "Engine/Stage/Stage.h"
#include "Shell/AudioManager.h"
#include "Shell/DeviceInfo.h"
#include "Shell/I18N.h"
#include "Store/StoreLayer.h"
#include "Widgets/PromptLayer.h"

namespace {

void show(const std::string& message, const std::string& yes, const std::string& no, PromptLayer::Answer answer) {
    AudioManager::getInstance()->PlaySoundEffect("Audio/Button Back");
    PromptLayer::create(message, yes, no, std::move(answer), true, "bankrupt_popup_pig.png",
                        engine::stage.inPoints({720, 620}), 0.9f)
        ->show();
}

}  // namespace

// `storeMode` takes the values of StoreLayer::Mode. It goes on unchanged and decides the store's
// look and where its buttons lead.
void showNoFunds(int storeMode) {
    constexpr char note[] = "Dialog shown if the player selects an upgrade that they cannot afford";
    // On Windows there are no videos with which to earn money.
    if (getPlatformCode() == "win32")
        return show(I18N::_x("You don’t have enough money!", note), I18N::__("Okay"), "", nullptr);
    show(I18N::_x("You don’t have enough money!\nWould you like to add funds now?", note),
         I18N::_x("Add Funds", "Button label to add funds (goto store menu)"),
         I18N::_x("No thanks", "Button label to decline adding more funds"), [storeMode](bool yes) {
             // Pushed, not replaced: the store's way back pops it or unwinds the stack.
             if (yes) engine::stage.push(StoreLayer::createScene(storeMode));
         });
}

void showNoCoins() {
    show(I18N::_x("You don’t have enough coins!",
                  "Dialog shown if the player tries to buy something that they cannot afford"),
         I18N::__("Okay"), "", nullptr);
}
