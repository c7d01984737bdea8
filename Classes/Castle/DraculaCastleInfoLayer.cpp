/*
 * Fills the shared ticket popup with its title, prize picture and text; CastleTicketPopup supplies
 * the timers and the play button.
 */
#include "Castle/DraculaCastleInfoLayer.h"

#include "Shell/I18N.h"

DraculaCastleInfoLayer* DraculaCastleInfoLayer::create() {
    return engine::make<DraculaCastleInfoLayer>();
}

bool DraculaCastleInfoLayer::init() {
    return CastleTicketPopup::init(
        I18N::_x("Raravur Uzed", "Title for halloween event popup"), "Dracula Castle/event_prizes",
        I18N::_x("Complete this event to get these rewards!", "Description for dracula castle event info"));
}
