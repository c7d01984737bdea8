/*
 * Keeps the waiting customers in customers_, where the index is the place and 0 is the front.
 * Position, scale and layer all follow from the place. add() and removeFirst() change the list but
 * leave the others standing where they are, and moveUp() then walks each one to the place of his
 * index. Jingles is a child of the counter, so his position is converted to its coordinates.
 */
#include "Shop/CustomerLine.h"

#include <algorithm>

#include "Customers/Character.h"
#include "Engine/Actions/Actions.h"
#include "Engine/Stage/Stage.h"
#include "Shell/AudioManager.h"
#include "Shop/CounterTop.h"

using namespace engine;

namespace {

// Fractions of the counter's width.
constexpr float placesBySide[2][CustomerLine::places] = {{0.162f, 0.262f, 0.062f, 0.212f, 0.112f},
                                                         {0.162f, 0.062f, 0.262f, 0.112f, 0.212f}};
constexpr float pace = 0.75f;
constexpr int frontLayer = 100;  // directly behind the counter

// Jingles jumps out of his van onto the counter. So his node is a child of the counter, not of the view.
bool isJingles(const Character& customer) {
    return customer.details().questId == "Jingles";
}
constexpr float jinglesLift = 0.15f;  // counter heights

}  // namespace

Vec2 CustomerLine::position(int place) const {
    // Both rows begin with 0.162, so the first customer's spot doesn't depend on the side, and the
    // others are mirrored around it. Places past the last share the last spot.
    const float share = placesBySide[otherSide_][std::clamp(place, 0, places - 1)];
    // Converted from the counter, because liftIntoView() may have raised it within the view.
    const Vec2 behind = view_->convert({0, counter_->size().height * CounterTop::standingHeight}, counter_);
    return {counter_->size().width * share, behind.y};
}

float CustomerLine::scale(int place) {
    // Place 0 has 1, place 1 has 0.96 and place 4 has 0.9.
    return place < 1 ? 1 : 0.98f - 0.02f * float(place);
}

Vec2 CustomerLine::standingPlace(const Character& customer, int place) const {
    if (!isJingles(customer)) return position(place);
    return counter_->convert(position(place), view_) + Vec2(0, jinglesLift * counter_->size().height);
}

void CustomerLine::add(Character* customer, bool atFront, bool second) {
    // `second` matters only together with `atFront`: the customer goes behind the first one, or to
    // place 0 if nobody is there.
    const int place = !atFront ? int(customers_.size()) : second && !customers_.empty() ? 1 : 0;
    customers_.insert(customers_.begin() + place, customer);
    if (isJingles(*customer)) {
        counter_->add(customer, -1);
    } else {
        view_->add(customer, frontLayer - place);
    }
    customer->setPosition(standingPlace(*customer, place));
    customer->setMessageArea(roomForSpeech(*customer));
    customer->setScale(scale(place));
}

// The room for the customer's speech: right of him, below the upper row of buttons, and clear of the gift button and of
// a notch in the screen.
Rect CustomerLine::roomForSpeech(const Character& customer) const {
    const auto frameSize = [](const char* name) { return frames.get(name)->size() * 0.75f; };
    const float button = frameSize("ui/hudbutton_top_normal").height, gift = frameSize("ui/giftbox_icon").width;
    // The buttons' sizes are divided by the view's scale to get lengths in the view's own units.
    const float top = 1.2f * button / view_->scaleY();
    const Vec2 first = position(0);
    const float lower = isJingles(customer) ? jinglesLift * counter_->size().height : 0;
    const float width = customer.size().width;
    const float right = (0.2f * button + gift + stage.safeArea().origin.x) / view_->scaleX();
    // The area is measured from the customer's lower left corner. With a view 1000 wide, first.x
    // 162, a customer 200 wide anchored at 100, and `right` 80, it starts at 180 and is 20 + 1000
    // - 162 - 100 - 80 = 678 wide. In the view that is 242 to 920, exactly 80 from the edge.
    return {0.9f * width, top - lower,
            0.1f * width + view_->size().width - first.x - (width - customer.anchorInPoints().x) - right,
            view_->size().height - first.y - 2 * top};
}

RefPtr<Character> CustomerLine::removeFirst() {
    if (customers_.empty()) return nullptr;
    // The RefPtr keeps the customer alive when his parent lets go of him, so the caller can still
    // use him.
    RefPtr<Character> customer = customers_.front();
    customers_.pop_front();
    customer->removeFromParent();
    return customer;
}

void CustomerLine::sendOthersAway() {
    while (customers_.size() > 1) {
        Character* customer = customers_.back();
        customers_.pop_back();
        // The size is read after the removal. Of four customers the last waits 0.75 seconds, the
        // third 0.5 and the second 0.25. They leave the list at once, so moveUp() doesn't touch
        // them while they walk off.
        customer->run(sequence({wait(0.25f * float(customers_.size())), call([customer] {
                                    customer->dismiss([customer] { customer->removeFromParent(); }, pace);
                                })}));
    }
}

void CustomerLine::moveUp() {
    // Changes the side before the targets are worked out, so those behind the first step across at
    // each move.
    otherSide_ = !otherSide_;
    for (int i = 0; i < int(customers_.size()); ++i) {
        Character* customer = customers_[std::size_t(i)];
        // Ends a walk that is still going on. The new one starts from wherever the customer is, as
        // its targets are absolute.
        customer->stopAll();
        customer->setCascadeOpacity(true);
        const Vec2 target = standingPlace(*customer, i);
        const Vec2 middle = customer->position().lerp(target, 0.5f);
        // The ghost glides.
        const float bob = customer->details().skin == "f040" ? 0 : 0.01f * counter_->size().width;
        const auto step = [](float seconds, float height) { return moveBy(seconds, {0, height}); };
        // The bob goes up by 1, down by 2 and up by 1, which adds up to zero, and takes the same
        // 0.6 seconds as the walk.
        TimedAction* walk = together({
            sequence({easeIn(Curve::sine, moveTo(0.3f, middle)), easeOut(Curve::sine, moveTo(0.3f, target))}),
            sequence({easeOut(Curve::sine, step(0.15f, bob)), easeIn(Curve::sine, step(0.3f, -2 * bob)),
                      call([] { AudioManager::getInstance()->PlaySoundEffect("Audio/customer_up"); }),
                      easeOut(Curve::sine, step(0.15f, bob))}),
            scaleTo(0.6f, scale(i)),
            call([this, customer, i] {
                // Jingles keeps his layer behind the counter, as these layers count only among the
                // view's children.
                if (customer->parent() == view_) customer->setZ(frontLayer - i);
            }),
        });
        const bool speaks = i == 0;
        // The first sets off after 0.5 seconds, the next after 1.2 and 1.4. The first speaks 0.5
        // seconds after he has arrived.
        customer->run(sequence({wait(speaks ? 0.5f : 1 + 0.2f * float(i)), walk, wait(0.5f), call([customer, speaks] {
                                    if (speaks) customer->startDialog(false);
                                })}));
    }
}
