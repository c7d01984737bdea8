/*
 * Builds the shop's small movements out of the engine's actions. Some functions only return an
 * action for the caller to run, others run it on a node at once. The scale steps aim at absolute
 * sizes, so pulse and squash have to be told the resting scale, while wiggle turns and moves by
 * amounts that cancel out.
 */
#include "Widgets/PropAnimations.h"

#include <cmath>

#include "Engine/Actions/Actions.h"
#include "Engine/Input/Input.h"
#include "Engine/Nodes/Sprite.h"
#include "Shell/AudioManager.h"
#include "Widgets/GameLabel.h"

using namespace engine;

Action* pulse(float scale) {
    return forever(sequence(
        {scaleTo(0.5f, 1.1f * scale), scaleTo(0.5f, scale), scaleTo(0.5f, 0.9f * scale), scaleTo(0.5f, scale)}));
}

TimedAction* squash(float scale) {
    return sequence({easeOut(Curve::sine, scaleTo(0.16f, 0.94f * scale, 1.07f * scale)),
                     easeIn(Curve::quartic, scaleTo(0.24f, 1.05f * scale, 0.94f * scale)),
                     easeInOut(Curve::sine, scaleTo(0.4f, scale))});
}

// The present scale is taken as the resting one. In the middle of another movement it could be a
// distorted one, which squash would then make permanent.
void poke(Node* thing) {
    if (thing->actionCount() == 0) thing->run(squash(thing->scale()));
}

void yieldToTouch(Node* thing) {
    thing->listen(TouchListener{.began = [thing](Touch& touch) {
        if (thing->isShown() && thing->containsWorldPoint(touch.location())) poke(thing);
        return false;
    }});
}

Action* wiggle(float hop) {
    std::vector<Action*> steps;
    float up = hop / 4;  // how far it rises for each degree that it turns
    // `up` changes sign after each step, so a rise is followed by an equal fall: with a `hop` of 8
    // the node goes up 8, down 8, up 8, down 8, then the same with 4. The turns add up to zero
    // too, so a round ends where it began.
    for (const float degrees : {4, -4, -4, 4, 2, -2, -2, 2}) {
        steps.push_back(together({rotateBy(0.05f, degrees), moveBy(0.05f, {0, up * std::abs(degrees)})}));
        up = -up;
    }
    steps.push_back(wait(2.1f));
    return forever(sequence(steps));
}

// Goes down through all descendants. Letting go resumes each of them, even one that was already
// paused before.
void setStill(Node* node, bool still) {
    still ? node->pause() : node->resume();
    for (const RefPtr<Node>& child : node->children()) setStill(child, still);
}

Label* floatingAmount(Node* parent, const std::string& text, Colour colour, Vec2 place, float rise) {
    Label* label = gameLabel(text, colour, true);
    label->setCascadeOpacity(true);
    label->setOpacity(0);
    label->setScale(0.5f);
    label->setPosition(place);
    parent->add(label, 42);
    // The fade's 0.08, 0.96 and 0.16 seconds add up to the 1.2 of the rise, so the text is
    // invisible when removeSelf takes it away.
    label->run(sequence({
        wait(0.3f),
        call([] { AudioManager::getInstance()->PlaySoundEffect("Audio/Receiving Money"); }),
        together({easeOut(Curve::cubic, moveBy(1.2f, {0, rise})), scaleTo(0.16f, 1),
                  sequence({fadeIn(0.08f), wait(0.96f), fadeOut(0.16f)})}),
        removeSelf(),
    }));
    return label;
}

// Measures the text once, so set its content first. A text of 100 by 20 gets a plate of 120 by 24.
void addPlate(Label* text) {
    Sprite* plate = Sprite::fromFrame("ui/countdown_plate");
    const Size size = text->size();
    plate->setPosition(size * 0.5f);
    plate->setScale((size.width + size.height) / plate->size().width, 1.2f * size.height / plate->size().height);
    text->add(plate, -1);
}
