/*
 * Shows two pages in one window: the congratulations that init() builds, then the prize that
 * showPrize() puts in their place. The prize is only pictured and named here. Paying it is left to
 * the callback that createScene() stores and onClose() calls.
 */
#include "Popups/DerovozWinLayer.h"

#include "Engine/Input/Input.h"
#include "Engine/Stage/Stage.h"
#include "Shell/I18N.h"

using I18N::_x;

namespace {

constexpr char textNote[] = "Description when player has won the competition.";
constexpr char prize[] = "200";
constexpr float textSize = 0.06f;
constexpr float pictureScale = 0.8f;  // so nothing touches the text
constexpr engine::Size buttonSize{0.4f, 0.15f};

}  // namespace

engine::Scene* DerovozWinLayer::createScene(std::function<void()> claimed, engine::Node* background) {
    auto* popup = engine::make<DerovozWinLayer>();
    // init() has no use for the callback: it is read when the popup closes.
    popup->claimed_ = std::move(claimed);
    return popup->inScene(background);
}

bool DerovozWinLayer::init() {
    if (!PopupView::init(engine::stage.inPoints({720, 620}), _x("You Won!", "Title for palooza win info popup"), false,
                         "ui/ui_window"))
        return false;
    newPage();
    addPicture("ui/derovoz_win_illustration", {0.5f, 0.7f})->setScale(pictureScale);
    addText(_x("Congratulations! Your pizzeria has won 1st place in this year’s Pizza Derovoz!", textNote), textSize,
            {0.5f, 0.38f}, {0.84f, 0.25f});
    addButton("ui/greenbutton", _x("Okay", "Button label to confirm palooza win information"), {0.5f, 0.175f},
              buttonSize, [this] { showPrize(); })
        ->setSoundEffect("Audio/Button Back", 1);
    fitHeight();
    return true;
}

void DerovozWinLayer::showPrize() {
    engine::input.cancelTouch();  // a second tap doesn't claim what nobody has seen
    newPage();
    addPicture("ui/derovoz_win_flag", {0.5f, 0.71f})->setScale(pictureScale);
    addPicture("ui/derovoz_win_cup", {0.4f, 0.64f})->setScale(pictureScale);
    addPicture("ui/derovoz_win_cash", {0.6f, 0.62f})->setScale(pictureScale);
    // The amount is put in after translation, so a translator may move %s1 within the sentence. In
    // English it ends with "and 200 cash!".
    const std::string text = _x("You have won the Derovoz Cup, a Derovoz Flag, and %s1 cash!", textNote);
    addText(I18N::I18nUtils::formatMatch(text, prize), textSize, {0.5f, 0.38f}, {0.84f, 0.3f});
    addButton("ui/greenbutton", _x("Claim", "Button label to claim palooza win rewards."), {0.5f, 0.175f}, buttonSize,
              [this] { close(); })
        ->setSoundEffect("Audio/Button Back", 1);
}

void DerovozWinLayer::onClose() {
    if (claimed_) claimed_();
}
