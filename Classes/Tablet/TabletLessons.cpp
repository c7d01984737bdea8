/*
 * Leads the player through the tutorial steps that take place on the tablet. Opening the tablet or
 * an app moves the tutorial on if it was waiting for that, and the tutorial in turn calls the
 * pointTo methods to light one thing and darken the rest. They measure their target in world
 * coordinates, pass the rectangle to leaveOnly(), and for deliveries hang a text panel on the
 * overlay it returns. Where the target doesn't exist, they show nothing.
 */
#include "Tablet/TabletLessons.h"

#include <algorithm>

#include "Content/TutorialOverlay.h"
#include "Engine/Nodes/NineSlice.h"
#include "Kitchen/DorereViewItem.h"
#include "Shell/I18N.h"
#include "Tablet/DeliveryApp.h"
#include "Tablet/HomeScreen.h"
#include "Tablet/QuestApp.h"
#include "Widgets/Colours.h"
#include "Widgets/GameLabel.h"

using namespace engine;

namespace {

constexpr int aboveEverything = 1000;
constexpr float rim = 8;  // how far the light reaches beyond the clock and the pick-up time
constexpr char note[] = "Dorere tutorial description";

TutorialSystem& tutorial() {
    return *TutorialSystem::getInstance();
}

// Converts both corners, so the scale of all parents is included: a node 100 wide in a parent of
// scale 0.5 gives 50. This holds for nodes that aren't rotated.
Rect worldRect(const Node* node) {
    const Vec2 from = node->toWorld({}), to = node->toWorld(node->size());
    return {from, {to.x - from.x, to.y - from.y}};
}

Vec2 middleOf(const Rect& rect) {
    return {rect.midX(), rect.midY()};
}

// A point in the button's lower right corner: a hand there doesn't cover the button's text.
Vec2 lowerRightOf(const Node* button) {
    const Rect box = worldRect(button);
    // For a button of 200 by 60 at (100, 50), this is (270, 59).
    return box.origin + Vec2(0.85f * box.size.width, 0.15f * box.size.height);
}

}  // namespace

bool TabletLessons::isRunning() {
    const int state = tutorial().getState();
    // The range relies on the sequence of the states in TutorialSystem: a state put between these
    // two counts as a lesson on the tablet as well.
    return (state >= TutorialSystem::deliveryApp && state <= TutorialSystem::pickupTime) ||
           state == TutorialSystem::questApp || state == TutorialSystem::claimQuest;
}

void TabletLessons::tabletOpened() {
    const int state = tutorial().getState();
    // Opening the tablet at any other time must not skip a step, so only the two states that wait
    // for it move on.
    if (state == TutorialSystem::tabletForDelivery || state == TutorialSystem::tabletForQuests) tutorial().nextState();
}

// Both checks use the state read on entry, and an app the lesson isn't waiting for changes
// nothing. Opening the quests can move the tutorial two steps, the second when the button is
// disabled or the app is missing.
void TabletLessons::appOpened(TabletApp::Type type) {
    const int state = tutorial().getState();
    if (type == TabletApp::Type::DORERE && state == TutorialSystem::deliveryApp) tutorial().nextState();
    if (type != TabletApp::Type::QUESTS || state != TutorialSystem::questApp) return;
    tutorial().nextState();
    // Skips the step that points at the quest's button if there is nothing to accept or claim just now.
    if (!tablet_.quests || !tablet_.quests->button()->isEnabled()) tutorial().nextState();
}

// ======== Icons

Vec2 TabletLessons::iconPlace(TabletApp::Type type) const {
    const Node* icon = tablet_.home->icon(type);
    if (!icon) return {};
    // The icon's position is relative to its parent, so it is converted from there to the screen,
    // after going down by half the icon's height.
    return tablet_.screen->convert(icon->position() - Vec2(0, icon->size().height / 2), icon->parent());
}

void TabletLessons::pointToIcon(TabletApp::Type type, Node* hand) {
    const Node* icon = tablet_.home->icon(type);
    if (!icon) return;
    // The caption is lit, too.
    const Rect box = worldRect(icon);
    const Size light{1.5f * box.size.width, 1.9f * box.size.height};
    // The centre lies below the icon's own middle to make room for the caption. For an icon of 100
    // by 100 at (0, 0), the light is 150 by 190 around (50, 33): it reaches 62 below the icon but
    // only 28 above it.
    const Vec2 centre = box.origin + Vec2(box.size.width / 2, 0.33f * box.size.height);
    leaveOnly({centre - light * 0.5f, light}, hand);
}

// The hand is added beside the overlay, not into it, so each is registered for removal on its own.
// Whatever a caller adds to the returned overlay goes away with it.
Node* TabletLessons::leaveOnly(const Rect& light, Node* hand) {
    Node* overlay = TutorialOverlay::create(middleOf(light), light.size);
    tablet_.screen->add(overlay, aboveEverything);
    tutorial().autoRemoveStateNodes({overlay});
    if (!hand) return overlay;
    tablet_.screen->add(hand);
    tutorial().autoRemoveStateNodes({hand});
    return overlay;
}

// ======== The first delivery

Vec2 TabletLessons::getDorereAcceptButtonPosition() const {
    const DorereViewItem* card = tablet_.deliveries ? tablet_.deliveries->firstCard() : nullptr;
    return card ? lowerRightOf(card->acceptButton()) : Vec2();
}

void TabletLessons::pointToDorereAcceptButton(Node* hand) {
    const DorereViewItem* card = tablet_.deliveries ? tablet_.deliveries->firstCard() : nullptr;
    if (!card) return;
    // leaveOnly() is an argument here, so the overlay is on the screen before explain() converts
    // coordinates with it and adds the panel.
    explain(I18N::_x("When a customer orders pizza on DoRere, his or her order will be picked up at a specific time by "
                     "a delivery person.",
                     note),
            leaveOnly(worldRect(card), hand));
}

void TabletLessons::pointToDorereTime() {
    const DorereViewItem* card = tablet_.deliveries ? tablet_.deliveries->firstCard() : nullptr;
    const Node* clock = card ? card->child("clock") : nullptr;
    const Node* time = card ? card->child("time") : nullptr;
    // Both parts are looked up by name in the card. If either is missing, no overlay appears, and
    // so there is no panel to tap either.
    if (!clock || !time) return;
    Rect lit = worldRect(clock).merged(worldRect(time));
    // The origin moves by one rim and the size grows by two, which leaves 8 on each side: 100 by
    // 40 becomes 116 by 56.
    lit = {lit.origin - Vec2(rim, rim), lit.size + Size(2 * rim, 2 * rim)};
    Node* text = explain(I18N::_x("Watch the pick-up time, you will need to have the pizza ready by then.", note),
                         leaveOnly(lit, nullptr));
    // This step has no button to press, so the panel itself takes the tap. Touches that begin
    // outside it are not claimed and don't move the tutorial on.
    text->listen(TouchListener{.began = [text](Touch& touch) { return text->containsWorldPoint(touch.location()); },
                               .ended = [](Touch&) { tutorial().nextState(); }});
}

Node* TabletLessons::explain(const std::string& text, Node* overlay) {
    const Node* tabletCase = tablet_.tabletCase;
    // size() leaves out the node's own scale, so it is multiplied in here. The point below is
    // given unscaled, as convert() applies the scale itself.
    Size box{0.71f * tabletCase->size().width * tabletCase->scale(),
             0.39f * tabletCase->size().height * tabletCase->scale()};
    Vec2 centre = overlay->convert({0.794f * tabletCase->size().width, 0.666f * tabletCase->size().height}, tabletCase);
    // A panel that would reach beyond the window is made narrower and taller instead.
    const float outside = centre.x + box.width / 2 - tablet_.screen->size().width;
    if (outside > 0) {
        // Keeps the area and the left edge. A panel of 400 by 200 around x = 700 in a window 800
        // wide reaches 100 too far: it becomes 300 by about 267 around 650, still starting at 500
        // and now ending at 800. Both new values are worked out from the old width before the
        // assignment.
        box = {box.width - outside, box.width * box.height / (box.width - outside)};
        centre.x -= outside / 2;
    }
    NineSlice* panel = NineSlice::fromFrame("ui/dialogue_button_normal");
    panel->setPreferredSize(box);
    panel->setPosition(centre);
    overlay->add(panel);
    Label* label = addGameLabel(panel, text, kTextColorBrown, 0, {box.width / 2, 0.54f * box.height});
    label->setFontSize(0.9f * label->defaultFontSize());
    label->setAlign(Label::Align::left, Label::VerticalAlign::centre);
    label->setOverflow(Label::Overflow::shrink);
    // The panel may have become narrow, so the text wraps inside nine tenths of it and shrinks if
    // that isn't enough.
    label->setTextBox(box * 0.9f);
    return panel;
}

// ======== The daily quest

Vec2 TabletLessons::getQuestsAcceptButtonPosition() {
    return tablet_.quests ? lowerRightOf(tablet_.quests->button()) : Vec2();
}

// Lights the button alone and adds no text. Without the quest app, neither the overlay nor the
// hand is added.
void TabletLessons::pointToQuestsAcceptButton(Node* hand) {
    if (tablet_.quests) leaveOnly(worldRect(tablet_.quests->button()), hand);
}
