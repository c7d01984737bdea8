// The parcel, the gift box, and how their contents drop into place.
#include "Content/Decoration.h"
#include "Engine/Actions/Actions.h"
#include "Engine/Stage/Stage.h"
#include "Popups/SpecialDeliveryLayer.h"
#include "Profile/PlayerProfile.h"
#include "Quests/AchievementSystem.h"
#include "Quests/AchievementVariable.h"
#include "Server/Analytics.h"
#include "Shop/Animation.h"
#include "Shop/CounterDeliveryBox.h"
#include "Shop/CounterQuestTablet.h"
#include "Shop/CounterScreen.h"
#include "Shop/CounterTop.h"
#include "Shop/PlacedDecor.h"
#include "Shop/ShopInteriorController.h"
#include "Shop/Unboxing.h"

using namespace engine;

namespace {

constexpr float firstDelay = 0.05f;
// The first two number purchases whose kind is not "D", the last is the id of an interior item.
// The kind is checked before the number, so the same number may occur in both.
constexpr int tipsJarUpgrade = 0, tabletUpgrade = 24, cactus = 64;

std::vector<InteriorItem> deliverable() {
    return GameManager::getInstance()->getInteriorItemsByTypes({"FLOOR", "WALL", "EXTERIOR", "PIZZABOX"}, true);
}

// Searches a freshly fetched list and returns a copy. An unknown id gives a default item, and
// `animateGiftedItem` takes an id of 0 as nothing to show.
InteriorItem deliverable(int id) {
    for (const InteriorItem& item : deliverable())
        if (item.id == id) return item;
    return {};
}

}  // namespace

void ShopInteriorController::showBigBox() {
    if (!parcel_) return;
    // The resting place has to be read before `setY` shifts the parcel, because the move below
    // leads back to it.
    const Vec2 place = parcel_->position();
    const Size box = parcel_->size();
    const float scale = parcel_->scaleX();
    parcel_->setVisible(true);
    parcel_->setOpacity(255);
    parcel_->setScale(1, 0.1f);
    parcel_->setY(place.y - scale * box.height);
    // The height gains as much as the width loses: at scale 1, a box of 200 by 100 ends as 195 by
    // 105. The move takes half as long as the stretching.
    parcel_->run(together({easeOut(Curve::back, scaleTo(0.75f, scale - 0.05f * box.height / box.width, scale + 0.05f)),
                           easeOut(Curve::quadratic, moveTo(0.375f, place))}));
}

// Plays the five frames after the closed one, then calls `opened` while the parcel is still in
// sight, so the contents drop as it fades. The closed frame is put back last, ready for the next
// `showBigBox`.
void ShopInteriorController::openParcel(std::function<void()> opened) {
    std::vector<std::string> steps = frameNames("ZaVid/box", 6);
    const std::string closed = steps.front();
    steps.erase(steps.begin());
    parcel_->run(sequence({animate(steps, 0.1f), call(std::move(opened)), fadeOut(0.3f), hide(),
                           call([this, closed] { parcel_->setFrame(closed); })}));
}

// A visible parcel takes precedence: it is opened instead of the gift box, and `withCard` and
// `pointing` have no effect. Without a gift box nothing happens and `done` is not called.
void ShopInteriorController::showDeliveryBox(bool withCard, bool pointing, std::function<void(float)> done) {
    if (!giftBox_) return;
    if (parcel_->isVisible()) return openParcel([this, done = std::move(done)] { unboxPurchases(done); });
    giftBox_->showWithAnimation(withCard, pointing, [this, withCard, done = std::move(done)] {
        // The screenshot for the card is taken while the gift box is still up. With no screen set
        // the card is skipped, but the purchases are unpacked all the same.
        if (withCard && screen_) stage.push(SpecialDeliveryLayer::createScene(nullptr, screen_->takeScreenShot()));
        giftBox_->hide();
        unboxPurchases(done);
    });
}

// Hands `time` from one drop to the next, so that things land one after another. Purchases that
// match none of the branches are passed over and take no time.
void ShopInteriorController::unboxPurchases(const std::function<void(float)>& done) {
    PlayerProfile* profile = PlayerProfile::getInstance();
    float time = firstDelay;
    for (const auto& [kind, id] : unboxingOrder(profile->getPurchasedItems(), deliverable())) {
        if (kind == "D") {
            const InteriorItem item = deliverable(id);
            decoration::putUp(item);
            // The decoration must be added first, because `unbox` looks up its sprite by id.
            addDecor(item, true);
            time = unbox(item, time);
        } else if (id == tabletUpgrade) {
            profile->activateUpgradeItem("ZaVid");
            tablet_->show(true);
            time = dropIntoPlace(tablet_, time, size().height / 10);
            Analytics::getInstance()->SendFunnelEvent(FunnelPointsType::ZAVID_RECEIVED);
        } else if (id == tipsJarUpgrade) {
            profile->activateUpgradeItem("TipsJar");
            // A jar that already stands there doesn't drop again, and `time` stays as it was.
            if (!getTipsJarNode()->isVisible()) time = dropIntoPlace(getTipsJarNode(), time, size().height / 10);
            Analytics::getInstance()->SendFunnelEvent(FunnelPointsType::TIPJAR_RECEIVED);
        }
    }
    // Empties the list, so that the next delivery doesn't unpack the same things again.
    profile->resetPurchasedItems();
    AchievementSystem::getInstance()->TrackVariableValue(AchievementVariable::CAT_DECOR_ACTIVATED,
                                                         std::uint32_t(decoration::countInUse("CATS")));
    // Called at once, not after the last landing: the caller has to wait `time` seconds itself.
    // With no purchases that is 0.05.
    if (done) done(time);
}

// Returns the delay for the next thing. An item without a sprite gives `delay` back unchanged, and
// so does a set without children.
float ShopInteriorController::unbox(const InteriorItem& item, float delay) {
    Sprite* thing = decor_->find(item.id);
    if (!thing) return delay;
    const float height = size().height / 10;
    // A sprite without a frame of its own is merely a holder for several pictures.
    if (thing->frame()) {
        const float time = dropIntoPlace(thing, delay, height);
        // Hides the table set until the tables have landed.
        Sprite* set = item.type == "TABLE" ? decor_->tableSet() : nullptr;
        if (set) set->run(sequence({hide(), wait(time), show()}));
        return time;
    }
    // A set for several tables drops onto all of them at the same time.
    float time = delay;
    for (const auto& each : thing->children()) time = dropIntoPlace(each, delay, height);
    return time;
}

// Brings a single gift without touching the list of purchases. If there is no gift box or no
// sprite, nothing drops and `done` gets 0.05.
void ShopInteriorController::animateGiftedItem(int id, std::function<void(float)> done) {
    float time = firstDelay;
    const InteriorItem item = deliverable(id);
    Sprite* thing = nullptr;
    // The cactus is a plain sprite on this node and doesn't go through `addDecor`.
    if (item.id == cactus) {
        thing = Sprite::fromFrame("plant_flatcacti_counter");
        add(thing);
    } else if (item.id) {
        addDecor(item, true);
        thing = decor_->find(id);
    }
    if (thing && giftBox_) {
        // The gift drops onto the counter, beside the place where pizzas are handed over.
        standOnFoot(thing);
        thing->setZ(counter_->z() + 1);
        const Vec2 inside =
            giftBox_->position() + Vec2(0.13f * counter_->size().width, -0.3f * giftBox_->size().height);
        // `inside` is in the counter's space, but the gift may hang on another node, so the point
        // is converted to its parent's space.
        thing->setPosition(thing->parent()->convert(inside, counter_));
        time = dropIntoPlace(thing, 0, size().height / 10);
    }
    if (done) done(time);
}
