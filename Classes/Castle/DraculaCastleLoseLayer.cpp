#include "Castle/DraculaCastleLoseLayer.h"

#include "Content/Season.h"
#include "Shell/I18N.h"

engine::Scene* DraculaCastleLoseLayer::createScene(engine::Node* background) {
    return create()->inScene(background);
}

DraculaCastleLoseLayer* DraculaCastleLoseLayer::create() {
    return engine::make<DraculaCastleLoseLayer>();
}

bool DraculaCastleLoseLayer::init() {
    if (!CastleTicketPopup::init(I18N::_x("Oh No!", "Title for halloween event popup"), "Dracula Castle/event_monsters",
                                 I18N::_x("Dracula's guests are still starving for pizza! Try again!",
                                          "Description for dracula castle event lost")))
        return false;
    // The back key presses this button too, so both lead back to the title.
    getCloseButton()->addTapCallback([] { GameManager::getInstance()->gotoStartScene(); });
    letSleep(closeButton);
    return true;
}

// Another night can begin as long as other screens show the castle's button.
bool DraculaCastleLoseLayer::isOpen() const {
    return CastleTicketPopup::isOpen() && seasons::castleEvent.isOpen();
}
