#include "Castle/DraculaCastleWinLayer.h"

#include "Engine/Stage/Stage.h"
#include "Shell/I18N.h"

engine::Scene* DraculaCastleWinLayer::createScene(std::function<void()> closed, engine::Node* background) {
    return create(std::move(closed))->inScene(background);
}

DraculaCastleWinLayer* DraculaCastleWinLayer::create(std::function<void()> closed) {
    return engine::make<DraculaCastleWinLayer>(std::move(closed));
}

bool DraculaCastleWinLayer::init(std::function<void()> closed) {
    if (!PopupView::init(engine::stage.inPoints({860, 680}),
                         I18N::_x("Raravur Uzed", "Title for halloween event popup"), true, "ui/ui_window_thicker"))
        return false;
    addPicture("Dracula Castle/event_prizes", {0.5f, 0.68f});
    addText(
        I18N::_x("Congratulations! You helped throw a truly terrifying Raravur Uzed! Dracula would like to give you "
                 "some gifts from his own personal collection as thanks!",
                 "Description for dracula castle event win"),
        0.042f, {0.5f, 0.37f}, {0.82f, 0.2f});
    addButton("ui/greenbutton", I18N::_x("Claim", "Button label for dracula castle event win popup"), {0.5f, 0.18f},
              {0.24f, 0.12f}, [this] { close(); });
    fitHeight();
    whenClosed(std::move(closed));
    return true;
}
