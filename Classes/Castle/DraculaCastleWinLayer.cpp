/*
 * Builds the popup that ends a won castle night: a picture, the thanks, a line about leftover
 * coins if there are any, and one button that closes it. It only shows the result and changes no
 * balance itself; `coins` serves for the text alone.
 */
#include "Castle/DraculaCastleWinLayer.h"

#include "Engine/Stage/Stage.h"
#include "Shell/AmountText.h"
#include "Shell/I18N.h"

engine::Scene* DraculaCastleWinLayer::createScene(int coins, std::function<void()> closed, engine::Node* background) {
    return create(coins, std::move(closed))->inScene(background);
}

DraculaCastleWinLayer* DraculaCastleWinLayer::create(int coins, std::function<void()> closed) {
    return engine::make<DraculaCastleWinLayer>(coins, std::move(closed));
}

// If the base popup can't be set up, this stops before `closed` is handed over, so `closed` is
// then never called from here.
bool DraculaCastleWinLayer::init(int coins, std::function<void()> closed) {
    if (!PopupView::init(engine::stage.inPoints({860, 680}),
                         I18N::_x("Raravur Uzed", "Title for halloween event popup"), true, "ui/ui_window_thicker"))
        return false;
    addPicture("Dracula Castle/event_prizes", {0.5f, 0.68f});
    addText(
        I18N::_x("Congratulations! You helped throw a truly terrifying Raravur Uzed! Dracula would like to give you "
                 "some gifts from his own personal collection as thanks!",
                 "Description for dracula castle event win"),
        0.042f, {0.5f, 0.38f}, {0.82f, 0.17f});
    // With 0 coins the line is left out, since there is nothing to report.
    if (coins > 0)
        addText(I18N::I18nUtils::formatMatch(
                    I18N::_x("Your last %s1 Doderaru Doduv are now real money!",
                             "Castle coins that are left after the won night and go into the shop's register"),
                    getMoneyString(coins, true)),
                0.036f, {0.5f, 0.265f}, {0.82f, 0.05f});
    addButton("ui/greenbutton", I18N::_x("Claim", "Button label for dracula castle event win popup"), {0.5f, 0.18f},
              {0.24f, 0.12f}, [this] { close(); });
    fitHeight();
    // Hooked to the closing itself and not to the button, whose action only calls `close()`.
    whenClosed(std::move(closed));
    letSleep(closeButton);
    return true;
}
