/*
 * Runs the tutorials as a state machine. A start method sets the first state and asks the
 * listeners to point at their buttons; nextState() then removes the finished step's nodes, looks
 * the state up in a table, enters the following one and calls the function that shows it. Most
 * pointing functions create a hand, which the listener has to add to its own screen and register
 * with autoRemoveStateNodes().
 */
#include "Content/TutorialSystem.h"

#include <algorithm>
#include <utility>

#include "Engine/Actions/Actions.h"

using namespace engine;

namespace {

constexpr float handDelay = 1;
constexpr Vec2 fingertip{0.11f, 0.89f};
constexpr float aboveEverything = 3;

// The hand starts invisible, as both animations wait before they fade it in. With the anchor at
// the fingertip, its position is the point that it touches, and it turns and shrinks around that
// point.
Sprite* createHand() {
    Sprite* hand = Sprite::fromFrame("ui/tutorialhand");
    hand->setOpacity(0);
    hand->setAnchor(fingertip);
    hand->setGlobalZ(aboveEverything);
    return hand;
}

// Taps once: the hand comes down onto the point where it stands, and fades out.
void tap(Node* hand, float lift) {
    // Read before the hand is lifted, as the movement has to end here.
    const Vec2 point = hand->position();
    const auto easedMove = [](float seconds, Way way, Vec2 to) { return ease(Curve::sine, way, moveTo(seconds, to)); };
    hand->setPosition(point + Vec2(0, lift));
    // The previous tap left the hand at 0.87 of its size and turned by -11, so each tap starts
    // afresh.
    hand->setScale(1);
    hand->setRotation(0);
    // The longest branch takes 0.5 + 0.15 s; with the pause and the fading, a tap lasts 1.05 s.
    // The small move upwards at the end is the finger letting go.
    hand->run(sequence({together({fadeIn(0.3f), easeIn(Curve::sine, rotateTo(0.5f, -11)), scaleTo(0.5f, 0.87f),
                                  sequence({easedMove(0.5f, Way::in, point),
                                            easedMove(0.15f, Way::out, point + Vec2(0, 0.2f * lift))})}),
                        wait(0.15f), fadeOut(0.25f)}));
}

}  // namespace

// Static, so that listeners can add and remove themselves without an instance.
ListenerList<TutorialSystem::TutorialListener> TutorialSystem::listeners;

TutorialSystem* TutorialSystem::getInstance() {
    static TutorialSystem system;
    return &system;
}

// Comes before the listeners are told, so that getState() already returns the new state while they
// point.
void TutorialSystem::start(State first) {
    active_ = true;
    state_ = first;
}

// Works in any state. Afterwards a late nextState() finds no row for `none` and changes nothing.
void TutorialSystem::end() {
    removeStateNodes();
    state_ = none;
}

void TutorialSystem::startSharingTutorial() {
    start(shareButton);
    swingAtButton(&TutorialListener::getShareButton, &TutorialListener::pointToShareButton);
}

void TutorialSystem::startGiftBoxButtonTutorial() {
    start(giftBox);
    swingAtButton(&TutorialListener::getGiftBoxButton, &TutorialListener::pointToGiftBoxButton);
}

void TutorialSystem::startDorereTutorial() {
    start(tabletForDelivery);
    tapButton(&TutorialListener::getZavidButton, &TutorialListener::pointToZavidButton);
}

// Points at the same button as startDorereTutorial(), but the other state makes nextState()
// continue with the quests and not with the deliveries.
void TutorialSystem::pointZaVid() {
    start(tabletForQuests);
    tapButton(&TutorialListener::getZavidButton, &TutorialListener::pointToZavidButton);
}

// No hand is made here: the listener gets no argument and has to show the place itself.
void TutorialSystem::startBoosterTutorial() {
    start(ovenBooster);
    tell(&TutorialListener::pointToBoosterButton);
}

void TutorialSystem::startTipsJarGuide() {
    start(upgradesTab);
    tell(&TutorialListener::pointToUpgradesButton);
}

int TutorialSystem::nextState() {
    // A row reads: once `done` is finished, enter `next` and call `show`, if there is one. In
    // deliveryApp, for example, the state becomes acceptDelivery and pointAcceptDorere() runs.
    static constexpr struct {
        State done, next;
        void (TutorialSystem::*show)();
    } steps[] = {
        {shareButton, shareServices, &TutorialSystem::pointServiceButton},
        {shareServices, shared, &TutorialSystem::praisePhoto},
        {tabletForDelivery, deliveryApp, &TutorialSystem::pointDorereButton},
        {deliveryApp, acceptDelivery, &TutorialSystem::pointAcceptDorere},
        {acceptDelivery, pickupTime, &TutorialSystem::pointDorereTime},
        {pickupTime, tabletCloses, &TutorialSystem::closeZavidAndOpenKitchen},
        {tabletCloses, kitchenForDelivery, &TutorialSystem::openKitchenForDorere},
        {kitchenForDelivery, openWarmer, nullptr},
        {openWarmer, backToCustomer, &TutorialSystem::closeKitchenForDorere},
        {backToCustomer, pickPizzas, &TutorialSystem::openWarmerForDorere},
        {pickPizzas, none, &TutorialSystem::showUI},
        {giftBox, none, nullptr},
        {ovenBooster, none, nullptr},
        {tabletForQuests, questApp, &TutorialSystem::pointQuestsButton},
        {questApp, claimQuest, &TutorialSystem::pointToQuestsClaim},
        {upgradesTab, tipsJar, &TutorialSystem::pointToTipsJar},
        {tipsJar, none, nullptr},
    };
    // Has to come before `show`, during which the listeners register the next step's nodes; these
    // would be removed as well.
    removeStateNodes();
    if (state_ == claimQuest) {
        // Lets the listeners dismiss the customer first, while getState() still returns claimQuest.
        dismissCustomer();
        // `none` has no row, so the search below fails and `none` is returned.
        state_ = none;
    }
    const auto step =
        std::find_if(std::begin(steps), std::end(steps), [this](const auto& each) { return each.done == state_; });
    // `shared` has no row either: it stays until end() or another beginning.
    if (step == std::end(steps)) return state_;
    // Set before `show` runs, so that listeners see the new state. Should one of them call
    // nextState() in turn, the return below gives the state reached by then.
    state_ = step->next;
    if (step->show) (this->*step->show)();
    return state_;
}

void TutorialSystem::autoRemoveStateNodes(const std::vector<Node*>& nodes) {
    stateNodes_.insert(stateNodes_.end(), nodes.begin(), nodes.end());
}

// Also ends the active phase. nextState() comes through here and doesn't set `active_` again,
// which is why isActive() holds for a first step only.
void TutorialSystem::removeStateNodes() {
    active_ = false;
    // The list is emptied before the loop, so nodes that get registered during the removal can't
    // disturb it.
    for (const auto& node : std::exchange(stateNodes_, {})) node->removeFromParent();
}

void TutorialSystem::tell(void (TutorialListener::*operation)()) {
    listeners.tell([&](TutorialListener& listener) { (listener.*operation)(); });
}

void TutorialSystem::praisePhoto() {
    makeCustomerSay("dadad_slice_share_reaction");
}

void TutorialSystem::makeCustomerSay(const std::string& line) {
    listeners.tell([&](TutorialListener& listener) { listener.makeCustomerSay(line); });
}

// ======== Pointing

void TutorialSystem::tapButton(Node* (TutorialListener::*button)() const, Point point) {
    // The screen adds the hand to the button, so Vec2() is the button's origin.
    listeners.tell([&](TutorialListener& listener) {
        // Listeners without the button return null and get no hand.
        if ((listener.*button)()) (listener.*point)(addBoopFinger({Vec2()}, handDelay));
    });
}

void TutorialSystem::swingAtButton(Node* (TutorialListener::*button)() const, Point point) {
    listeners.tell([&](TutorialListener& listener) {
        const Node* node = (listener.*button)();
        if (!node) return;
        // Half the button's size is the way from its lower left corner to its centre, and the hand
        // goes 0.6 of it: on a button of 100 by 80 it swings between (0, 0) and (30, 24).
        const Vec2 half{node->size().width / 2, node->size().height / 2};
        // The hand comes from the lower left, so that the button's picture stays in sight.
        (listener.*point)(addBoopFingerForTopRightButtons(Vec2(), half * 0.6f, handDelay));
    });
}

// A template, because some of the position getters are const and others aren't, which makes their
// pointer types differ.
template <class Position>
void TutorialSystem::tapPosition(Position position, Point point) {
    listeners.tell(
        [&](TutorialListener& listener) { (listener.*point)(addBoopFinger({(listener.*position)()}, handDelay)); });
}

void TutorialSystem::pointServiceButton() {
    listeners.tell([&](TutorialListener& listener) {
        const std::vector<Vec2> points = listener.getServiceButtonPositions();
        // Without points the hand would only wait, and never become visible.
        if (!points.empty()) listener.pointToShareServiceButton(addBoopFinger(points, handDelay));
    });
}

void TutorialSystem::pointDorereButton() {
    tapPosition(&TutorialListener::getDorereButtonPosition, &TutorialListener::pointToDorereButton);
}
void TutorialSystem::pointQuestsButton() {
    tapPosition(&TutorialListener::getQuestsButtonPosition, &TutorialListener::pointToQuestsButton);
}
void TutorialSystem::pointAcceptDorere() {
    tapPosition(&TutorialListener::getDorereAcceptButtonPosition, &TutorialListener::pointToDorereAcceptButton);
}
void TutorialSystem::pointToQuestsClaim() {
    tapPosition(&TutorialListener::getQuestsAcceptButtonPosition, &TutorialListener::pointToQuestsAcceptButton);
}

Sprite* TutorialSystem::addBoopFinger(const std::vector<Vec2>& points, float delay) {
    Sprite* hand = createHand();
    const float lift = 0.4f * hand->size().height;
    // The delay belongs to the round and returns with each repetition: with a delay of 1 s and two
    // points, a round takes 1 + 2 * 2.5 = 6 s.
    std::vector<Action*> steps{wait(delay)};
    // tap() starts its own action beside this sequence, which doesn't wait for it. The 2 s must
    // outlast the tap, so that the hand has faded out before it is placed at the next point.
    for (const Vec2 point : points)
        steps.insert(steps.end(), {place(point), wait(0.5f), call([hand, lift] { tap(hand, lift); }), wait(2)});
    hand->run(forever(sequence(steps)));
    return hand;
}

Sprite* TutorialSystem::addBoopFingerForTopRightButtons(Vec2 from, Vec2 to, float delay) {
    Sprite* hand = createHand();
    hand->setFlipX(true);
    // The picture is mirrored, so the fingertip is now at 1 - 0.11 = 0.89 of its width.
    hand->setAnchor({1 - fingertip.x, fingertip.y});
    hand->setRotation(-15);
    hand->setPosition(from);
    const auto swing = [](Vec2 point) { return easeInOut(Curve::sine, moveTo(0.5f, point)); };
    // Unlike in addBoopFinger(), the delay and the fading happen once; after that the hand stays
    // visible and swings, 0.5 s each way.
    hand->run(sequence({wait(delay), fadeIn(0.5f), forever(sequence({swing(to), swing(from)}))}));
    return hand;
}
