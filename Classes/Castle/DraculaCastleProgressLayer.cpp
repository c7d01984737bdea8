/*
 * Builds a popup with a warning, a picture and the count of guests served, closed by its button.
 * `createScene` lays it over the given background, and both numbers pass through `create` to
 * `init`. They are written there once, so an open popup doesn't follow later changes.
 */
#include "Castle/DraculaCastleProgressLayer.h"

#include "Engine/Stage/Stage.h"
#include "Shell/I18N.h"

engine::Scene* DraculaCastleProgressLayer::createScene(int servedGuests, int totalGuests, engine::Node* background) {
    return create(servedGuests, totalGuests)->inScene(background);
}

DraculaCastleProgressLayer* DraculaCastleProgressLayer::create(int servedGuests, int totalGuests) {
    return engine::make<DraculaCastleProgressLayer>(servedGuests, totalGuests);
}

bool DraculaCastleProgressLayer::init(int servedGuests, int totalGuests) {
    if (!PopupView::init(engine::stage.inPoints({860, 680}),
                         I18N::_x("Raravur Uzed", "Title for halloween event popup"), true, "ui/ui_window_thicker"))
        return false;
    constexpr float textSize = 0.045f;
    addText(I18N::_x("Serve 13 guests or YOU might just end up on the menu!", "Event progress description."), textSize,
            {0.5f, 0.84f}, {0.75f, 0.12f});
    addPicture("Dracula Castle/event_monsters", {0.5f, 0.57f});
    addText(I18N::_x("Current progress:", "Label for dracula castle event progress"), textSize, {0.5f, 0.35f},
            {0.82f, 0.06f});
    // With 4 guests served out of 13 this reads "4 / 13".
    addText(std::to_string(servedGuests) + " / " + std::to_string(totalGuests), textSize, {0.5f, 0.28f},
            {0.82f, 0.06f});
    addButton("ui/greenbutton", I18N::__("Okay"), {0.5f, 0.16f}, {0.24f, 0.12f}, [this] { close(); });
    // Comes after all texts, the picture and the button have been added.
    fitHeight();
    return true;
}
