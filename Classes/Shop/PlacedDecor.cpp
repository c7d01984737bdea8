/*
 * Turns the shop's items into sprites and keeps at most one item in each place. place() empties
 * the item's place, lets build() make the sprite, lets put() hang it in the view or on the
 * counter, and records it in placed_, so each entry there has a sprite. Windows and counters only
 * change a picture and are not recorded. Things for tables depend on table_, the picture of the
 * tables: until it is set they wait in waiting_. The lookups, the tint, the hop and the copies all
 * work from placed_.
 */
#include "Shop/PlacedDecor.h"

#include <algorithm>
#include <cstdio>

#include "Engine/Actions/Actions.h"
#include "Engine/System/Random.h"
#include "Shop/Animation.h"

using namespace engine;

namespace {

// Above the wall with the window, below the customers and the counter.
constexpr int lowestLayer = 11;
constexpr int frostLayer = 8;  // behind the window's frame
constexpr const char* lamppostPicture = "festive_lamppost";
constexpr const char* frostPicture = "frostywindows";

// Where the five table tops are: fractions of the view's width, from its upper left corner.
struct TableTops {
    const char* tables;  // how their picture's name begins
    Vec2 places[5];
};
// The search in buildTableSet() takes the first entry whose name begins the tables' picture name
// and uses it without a check, so one entry has to fit whatever tables can be placed.
constexpr TableTops tableTops[] = {
    {"tables_festive", {{0.203f, 0.303f}, {0.431f, 0.295f}, {0.499f, 0.349f}, {0.664f, 0.283f}, {0.781f, 0.344f}}},
    {"tables_round", {{0.214f, 0.277f}, {0.408f, 0.275f}, {0.499f, 0.321f}, {0.676f, 0.27f}, {0.778f, 0.334f}}},
    {"", {{0.212f, 0.298f}, {0.438f, 0.287f}, {0.5f, 0.349f}, {0.667f, 0.277f}, {0.779f, 0.341f}}},
};

// Two digits at least: 3 gives "03" and 12 gives "12".
std::string numbered(const std::string& picture, int number) {
    char text[8];
    std::snprintf(text, sizeof text, "%02d", number);
    return picture + text;
}

// Counts up from 01 and stops at the first missing number, so a gap hides all later pictures.
// Empty if there is no 01.
std::vector<std::string> existingFrames(const std::string& picture) {
    std::vector<std::string> names;
    for (int i = 1; frames.find(numbered(picture, i)); ++i) names.push_back(numbered(picture, i));
    return names;
}

// Null without pictures. If nothing may move, the first picture stands still.
Sprite* animated(const std::vector<std::string>& steps, float seconds, bool moving) {
    if (steps.empty()) return nullptr;
    Sprite* sprite = Sprite::fromFrame(steps.front());
    if (moving) sprite->run(forever(animate(steps, seconds)));
    return sprite;
}

// Only a sign with this tag is copied by copyOpenSign(). copyLights() leaves out open signs
// whatever their tag is.
bool isOpenSign(const InteriorItem& item) {
    return item.type == "OPENSIGN" && item.tag == "NEON";
}

}  // namespace

// If the picture is cut up, part 01 becomes the parent and the later parts its children, lower
// left corner on lower left corner. Colour and opacity reach them only if the caller switches
// cascading on.
Sprite* decorPicture(const std::string& picture) {
    if (frames.find(picture)) return Sprite::fromFrame(picture);
    Sprite* whole = nullptr;
    for (const std::string& part : existingFrames(picture + "-part")) {
        Sprite* sprite = Sprite::fromFrame(part);
        if (whole) {
            sprite->setAnchor({0, 0});
            whole->add(sprite);
        } else {
            whole = sprite;
        }
    }
    return whole;
}

// Searches in the order of placing. The pointer leads into placed_, so it is good only until
// place() or clear() changes that list.
template <class Test>
const InteriorItem* PlacedDecor::first(Test test) const {
    const auto item = std::find_if(placed_.begin(), placed_.end(), test);
    return item == placed_.end() ? nullptr : &*item;
}

// The old item goes before the new picture is looked up. If there is no such picture, the place
// stays empty, and the old item is still returned.
std::vector<InteriorItem> PlacedDecor::place(InteriorItem item, bool animated) {
    std::vector<InteriorItem> pushedOut;
    // The index moves on only if nothing was erased, because erasing shifts the next item to the
    // same index.
    for (std::size_t i = 0; i < placed_.size();) {
        if (placed_[i].place == item.place) {
            placed_[i].placedSprite->removeFromParent();
            pushedOut.push_back(placed_[i]);
            placed_.erase(placed_.begin() + std::ptrdiff_t(i));
        } else {
            ++i;
        }
    }
    // With a missing picture the old one stays. As nothing is recorded, isTaken() doesn't count a
    // window or counter.
    if (item.type == "WINDOW" || item.type == "COUNTER") {
        if (frames.find(item.sprite)) (item.type == "WINDOW" ? window_ : counter_)->setFrame(item.sprite);
        return pushedOut;
    }
    if (item.type == "TABLE_ITEMS" && table_.empty()) {
        waiting_.push_back(item);
        return pushedOut;
    }
    item.placedSprite = build(item, animated);
    if (!item.placedSprite) return pushedOut;
    put(item);
    placed_.push_back(item);

    if (item.type == "TABLE") {
        // Has to be set before the sets are placed below: with an empty table_, place() would send
        // them back to waiting_.
        table_ = item.sprite;
        // What stood on the old tables, or was waiting for tables, is put on the new ones.
        std::vector<InteriorItem> sets = std::move(waiting_);
        // A vector that was moved from may still hold anything, so it is emptied explicitly.
        waiting_.clear();
        if (const InteriorItem* set = first([](const InteriorItem& i) { return i.type == "TABLE_ITEMS"; })) {
            if (sets.empty()) sets.push_back(*set);
        }
        // Placing a standing set again pushes out its own old entry, whose id is the same. That
        // one isn't reported, or the caller would take the set for replaced. `sets` holds copies,
        // because place() changes placed_ meanwhile.
        for (const InteriorItem& set : sets)
            for (const InteriorItem& other : place(set, animated))
                if (other.id != set.id) pushedOut.push_back(other);
    }
    return pushedOut;
}

// `frameCount` only tells that there are several pictures. How many are played depends on which
// numbered frames exist.
Sprite* PlacedDecor::build(const InteriorItem& item, bool moving) const {
    if (item.type == "TABLE_ITEMS") return buildTableSet(item.sprite);
    if (item.frameCount > 1) return animated(existingFrames(item.sprite), item.frameDelay, moving);
    Sprite* sprite = decorPicture(item.sprite);
    if (!sprite) return nullptr;
    if (item.type == "TV") {
        // Now and then there is nothing on.
        const bool noise = engine::randomBelow(100) == 1;
        if (Sprite* screen = animated(existingFrames(item.sprite + (noise ? "_noid" : "_news")), 0.3f, moving)) {
            screen->setAnchor({0, 0});
            sprite->add(screen);
        }
    } else if (item.sprite == lamppostPicture) {
        // As children of the post both sprites leave with it, and they take its tint through the
        // cascading that put() switches on.
        for (const auto& [part, z] : {std::pair("_behind", -2), std::pair("_front", 2)}) {
            Sprite* glass = Sprite::fromFrame(item.sprite + part);
            glass->setPosition(Vec2(sprite->size()) / 2);
            sprite->add(glass, z);
        }
    }
    return sprite;
}

// The set is an empty sprite that put() hangs at the view's upper left corner, so y is negative to
// go down. Both coordinates are multiplied by the width: the first place of "tables_round" in a
// view 1024 wide is at x 219, y -284.
Sprite* PlacedDecor::buildTableSet(const std::string& picture) const {
    const auto& tops = *std::find_if(std::begin(tableTops), std::end(tableTops),
                                     [this](const TableTops& tops) { return table_.starts_with(tops.tables); });
    Sprite* set = Sprite::create();
    for (int i = 0; i < 5; ++i) {
        Sprite* thing = Sprite::fromFrame(picture + std::to_string(i + 1));
        thing->setAnchor({0.5f, 0});
        thing->setPosition(Vec2(tops.places[i].x, -tops.places[i].y) * view_->size().width);
        set->add(thing);
    }
    return set;
}

// Things on the counter become its children, without tint and without regard to their zOrder. The
// rest hangs from the view's upper left corner at layer 11 + zOrder, so a zOrder of 3 gives 14;
// only the frost has a fixed layer.
void PlacedDecor::put(const InteriorItem& item) {
    Sprite* sprite = item.placedSprite;
    sprite->setCascadeOpacity(true);
    sprite->setCascadeColour(true);
    if (item.type == "COUNTER_ITEM") {
        sprite->setAnchor({0, 0});
        counter_->add(sprite, 2);
        standOnFoot(sprite);
        return;
    }
    sprite->setAnchor({0, 1});
    sprite->setPosition({0, view_->size().height});
    sprite->setColour(tint_);
    view_->add(sprite, item.sprite == frostPicture ? frostLayer : lowestLayer + item.zOrder);
}

// The pictures of window and counter stay, and so does the tint. With table_ empty, things for
// tables wait again.
void PlacedDecor::clear() {
    for (const InteriorItem& item : placed_) item.placedSprite->removeFromParent();
    placed_.clear();
    waiting_.clear();
    table_.clear();
}

bool PlacedDecor::isTaken(const std::string& place) const {
    return first([&](const InteriorItem& item) { return item.place == place; });
}

Sprite* PlacedDecor::find(int id) const {
    const InteriorItem* item = first([id](const InteriorItem& i) { return i.id == id; });
    return item ? item->placedSprite : nullptr;
}

Sprite* PlacedDecor::tableSet() const {
    const InteriorItem* set = first([](const InteriorItem& i) { return i.type == "TABLE_ITEMS"; });
    return set ? set->placedSprite : nullptr;
}

Sprite* PlacedDecor::cashRegister() const {
    const InteriorItem* item = first([](const InteriorItem& i) { return i.type == "COUNTER_ITEM" && i.place == "CI"; });
    return item ? item->placedSprite : nullptr;
}

Sprite* PlacedDecor::lamppost() const {
    const InteriorItem* item = first([](const InteriorItem& i) { return i.sprite == lamppostPicture; });
    return item ? item->placedSprite : nullptr;
}

void PlacedDecor::touch(Vec2 worldPoint, Sprite* tipsJar) {
    // One hop at a time: while the last action still has its node, touches are ignored.
    if (hop_ && hop_->node()) return;
    constexpr std::string_view standsFirm[] = {"WINDOW", "COUNTER", "TABLE", "TABLE_ITEMS"};
    std::vector<Sprite*> light{tipsJar};
    for (const InteriorItem& item : placed_)
        if (std::ranges::find(standsFirm, item.type) == std::end(standsFirm)) light.push_back(item.placedSprite);
    // Hidden things and those without a frame drop out, then those whose visible part is not under
    // the point. Of a picture in several parts, only the first part counts.
    std::erase_if(light, [&](const Sprite* thing) {
        return !thing->isShown() || !thing->frame() ||
               !thing->frame()->visibleRect().contains(thing->fromWorld(worldPoint));
    });
    if (light.empty()) return;
    // Of several things at this point the smallest hops: what hangs in front is smaller than what it hangs on.
    const auto width = [](const Sprite* thing) { return thing->frame()->visibleRect().size.width; };
    // In a view 1024 wide the hop is about 16 high. Both moves are relative and cancel out, so the
    // thing ends where it stood.
    const Vec2 up{0, 0.016f * view_->size().width};
    hop_ = std::ranges::min(light, {}, width)
               ->run(sequence({easeOut(Curve::sine, moveBy(0.12f, up)), easeOut(Curve::bounce, moveBy(0.6f, -up))}));
}

// Remembered as well, so that put() gives the same tint to what is placed later.
void PlacedDecor::setTint(Colour tint) {
    tint_ = tint;
    for (const InteriorItem& item : placed_)
        if (item.type != "COUNTER_ITEM") item.placedSprite->setColour(tint);
}

void PlacedDecor::setFrostOpacity(int opacity) {
    if (const InteriorItem* frost = first([](const InteriorItem& i) { return i.sprite == frostPicture; }))
        frost->placedSprite->setOpacity(opacity);
}

Sprite* PlacedDecor::copyOpenSign() const {
    const InteriorItem* sign = first(isOpenSign);
    return sign ? decorPicture(sign->sprite) : nullptr;
}

// A copy is the bare picture without added parts, such as a television's screen. Items that exist
// only as numbered frames give no picture here and are skipped.
std::vector<Sprite*> PlacedDecor::copyLights() const {
    std::vector<Sprite*> lights;
    for (const InteriorItem& item : placed_) {
        if (item.tag != "NEON" || item.type == "OPENSIGN") continue;
        if (Sprite* light = decorPicture(item.sprite)) {
            light->setZ(item.zOrder);
            lights.push_back(light);
        }
    }
    return lights;
}
