/*
 * Shows one ticket in two forms: a small button that slides in and out, and a big paper on a dark
 * layer, built anew by zoom() and removed by folded(). hanging_ says whether the order still wants
 * a ticket, paper_ whether the big form exists, and folding_ whether it is on its way back.
 * Because these are separate, slideIn() and slideOut() may be called while the paper is open;
 * folded() then brings the small ticket into the state that hanging_ asks for.
 */
#include "Counter/OrderTicket.h"

#include <algorithm>

#include "Engine/Actions/Actions.h"
#include "Engine/Stage/Stage.h"
#include "Widgets/Colours.h"
#include "Widgets/GameLabel.h"
#include "Widgets/PropAnimations.h"

using namespace engine;

namespace {
constexpr float seconds = 0.5f;  // for every movement
constexpr int darkness = 164;
constexpr float hangingShare = 0.8f;  // the part of the small ticket that is seen: more would cover toppings
constexpr float textScale = 0.75f;
constexpr float textWidth = 0.85f;  // a fraction of the paper's width
constexpr float menuWidth = 95;     // kept free on the right, or the menu would cover words
constexpr Colour customersWords{129, 50, 66};
constexpr Colour playersWords = kTextColorLightBrown;
}  // namespace

OrderTicket* OrderTicket::create(std::function<std::vector<std::string>()> talk) {
    return make<OrderTicket>(std::move(talk));
}

bool OrderTicket::init(std::function<std::vector<std::string>()> talk) {
    if (!Node::init()) return false;
    talk_ = std::move(talk);
    button_ = Button::create("Counter/HUD_Ticket");
    // With the button at height 0, four fifths of it hang below the edge: of a ticket 200 high,
    // 160 are seen and 40 are above.
    button_->setAnchor({0, hangingShare});
    button_->setVisible(false);
    button_->onClick([this](Ref*) { zoom(); });
    add(button_);
    return true;
}

// ======== The small one

void OrderTicket::slideIn(bool pulsing) {
    hanging_ = true;
    button_->setTouchable(true);
    // While the paper is open, setting hanging_ is enough: folded() shows the button, which zoom()
    // has already put in its place.
    if (paper_) return;
    // Also ends a slideOut() that is still running and would hide the button at its end.
    button_->stopAll();
    button_->setScale(1);
    button_->setVisible(true);
    button_->setPosition({0, button_->size().height});
    button_->run(easeOut(Curve::exponential, moveTo(seconds, {})));
    if (!pulsing) return;
    const auto scaleSlowly = [](float scale) { return easeInOut(Curve::sine, scaleTo(0.35f, scale)); };
    button_->run(forever(sequence({wait(10), scaleSlowly(1.5f), scaleSlowly(1), scaleSlowly(1.5f), scaleSlowly(1)})));
}

void OrderTicket::remind() {
    // Moves the whole node, not the button, so sliding and pulsing go on undisturbed. An open
    // paper would be shaken along with it.
    if (hanging_ && !paper_) poke(this);
}

void OrderTicket::slideOut() {
    if (!hanging_) return;
    hanging_ = false;
    button_->setTouchable(false);
    // folded() calls slideOut() again once the paper is gone.
    if (paper_) return fold();
    button_->stopAll();
    button_->run(sequence({easeIn(Curve::exponential, moveTo(seconds, {0, button_->size().height})), hide()}));
}

// ======== The big one

void OrderTicket::zoom() {
    if (paper_ || !hanging_) return;
    input.ignoreDoubleClick();
    stopAll();  // remind() may still be moving the ticket
    // The places below are converted through this node, so a scale left over from remind() would
    // falsify them.
    setScale(1);
    button_->stopAll();
    button_->setScale(1);
    button_->setPosition({});
    button_->setVisible(false);

    dark_ = ColourLayer::create();
    dark_->setOpacity(0);
    dark_->setPosition(fromWorld(stage.visibleOrigin()));
    add(dark_);
    // This node's origin in the dark layer's coordinates; valid only after the layer has been
    // placed and added.
    home_ = top_ = dark_->fromWorld(toWorld({}));
    paper_ = Sprite::fromFrame("Counter/bigticket_top");
    paper_->setAnchor({0, 1});
    paper_->setPosition(home_);
    // Moves the paper left if it would reach under the menu. On a layer 960 wide, a paper of 500
    // may start at 960 - 95 - 500 = 365 at most.
    top_.x = std::min(top_.x, dark_->size().width - menuWidth - paper_->size().width);
    dark_->add(paper_);
    length_ = paper_->size().height + addPaper(writeTalk());
    listen();

    dark_->run(fadeTo(seconds, darkness));
    // Starts as wide as the small ticket, so that the one seems to grow out of the other.
    paper_->setScale(button_->size().width / paper_->size().width);
    paper_->run(easeOut(Curve::back, scaleTo(seconds, 1)));
    paper_->run(easeOut(Curve::back, moveTo(seconds, top_)));
}

// Returns how far down the lines reach.
float OrderTicket::writeTalk() {
    const float width = paper_->size().width;
    float depth = 0;
    // The lines carry no speaker: the customer begins and the turns alternate, so `talk_` must not
    // leave one out.
    bool customer = true;
    for (const std::string& line : talk_()) {
        Label* label = gameLabel(line, customer ? customersWords : playersWords);
        label->setScale(textScale);
        label->setAlign(customer ? Label::Align::left : Label::Align::right);
        // Divided by the scale, because the label is shrunk afterwards: on a paper 400 wide the
        // box is 453 wide and appears as 340, which is 85%.
        label->setTextBox({textWidth * width / textScale, 0});
        label->setAnchor({0.5f, 1});
        label->setPosition({width / 2, -depth});
        paper_->add(label, 1);
        depth += textScale * label->size().height;
        customer = !customer;
    }
    return depth;
}

// Adds as much paper below the upper piece as the text needs. Returns how long the added paper is.
float OrderTicket::addPaper(float textDepth) {
    constexpr float overlap = 1;
    float length = 0;
    const auto addPiece = [&](Sprite* piece) {
        piece->setAnchor({0.5f, 1});
        // Each piece begins one unit above the end of the last, which hides the seam. A piece 61
        // high therefore adds 60.
        piece->setPosition({paper_->size().width / 2, overlap - length});
        paper_->add(piece);
        length += piece->size().height - overlap;
    };
    Sprite* end = Sprite::fromFrame("Counter/bigticket_bottom");
    // The text may run into the upper 70% of the end piece. For a text 200 deep and an end 100
    // high, middle pieces that add 60 each are needed until `length` is 180: three of them. A
    // short text gets none. A middle piece must be higher than the overlap, or the loop wouldn't
    // end.
    while (length - overlap < textDepth - 0.7f * end->size().height)
        addPiece(Sprite::fromFrame("Counter/bigticket_middle"));
    addPiece(end);
    return length;
}

void OrderTicket::listen() {
    TouchListener fingers;
    fingers.swallow = true;
    fingers.began = [this](Touch& touch) {
        finger_ = touch.start();
        dragging_ = false;
        return isShown();
    };
    fingers.moved = [this](Touch& touch) {
        const Vec2 way = touch.location() - finger_;
        // Small movements still count as a tap. Only a paper that reaches below the screen can be
        // dragged, which also keeps the limits of the clamp in order.
        if (way.length() > dark_->size().width / 40 && length_ > top_.y) dragging_ = true;
        if (!dragging_) return;
        // Stops the paper when its upper or lower end reaches the edge of the screen.
        paper_->setY(std::clamp(paper_->position().y + way.y, top_.y, length_));
        finger_ = touch.location();
    };
    fingers.ended = [this](Touch&) {
        // A touch that didn't drag folds the ticket, wherever it was.
        if (!dragging_) fold();
    };
    dark_->listen(std::move(fingers));
}

void OrderTicket::fold() {
    if (!paper_ || folding_) return;
    folding_ = true;
    input.ignoreDoubleClick();
    dark_->removeListeners();
    // The ticket may be folded while it is still opening; the old movements would work against the
    // new ones.
    dark_->stopAll();
    dark_->run(fadeOut(seconds));
    paper_->stopAll();
    paper_->run(sequence({together({easeIn(Curve::back, scaleTo(seconds, button_->size().width / paper_->size().width)),
                                    easeIn(Curve::back, moveTo(seconds, home_))}),
                          call([this] { folded(); })}));
}

void OrderTicket::folded() {
    // Takes the paper along, which is the layer's child, so both pointers are cleared.
    dark_->removeFromParent();
    dark_ = nullptr;
    paper_ = nullptr;
    folding_ = false;
    button_->setVisible(true);
    if (hanging_) return;
    // The order has ended while the ticket was unfolded: now it slides out.
    hanging_ = true;
    // slideOut() returns at once unless hanging_ is true, hence the line above.
    slideOut();
}
