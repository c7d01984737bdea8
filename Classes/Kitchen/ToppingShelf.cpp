/*
 * Sets out the toppings' containers and keeps track of the topping in the hand. build() gives each
 * shown topping a place from the table's layout and fills the remaining places with empty
 * containers. A tap goes through onTap() to selectTopping(), which opens the container and puts
 * guides on the pizzas; deselectTopping() takes this back. containers_ is what hits, pictures and
 * areas are looked up in, so a topping without an entry there can't be taken.
 */
#include "Kitchen/ToppingShelf.h"

#include <algorithm>
#include <cstdio>

#include "Content/GameManager.h"
#include "Engine/Actions/Actions.h"
#include "Kitchen/Oven.h"
#include "Kitchen/PrepareTable.h"
#include "Profile/PlayerProfile.h"
#include "Shell/AudioManager.h"
#include "Widgets/Colours.h"
#include "Widgets/GameLabel.h"

using namespace engine;

namespace {

// Numbers of a container's pictures: 3 to 9 repeat while its topping is in the hand, and 2 is
// shown briefly on the way to open and to closed.
constexpr int closed = 1, halfOpen = 2, firstOpen = 3, lastOpen = 9;

constexpr int ripePlant = 4;
// The stock that counts as 100 percent on the meter; more doesn't raise it further.
constexpr int fullEggplantStock = 90;
constexpr int meterBars = 10;
constexpr Colour locked{128, 128, 128};

std::string pictureOf(Topping topping, int number) {
    char name[64];
    std::snprintf(name, sizeof name, "Topping Containers/topping_%s%02d", findTopping(topping)->code, number);
    return name;
}

// The picture changes when the action's turn comes, not when the sequence is put together.
InstantAction* showPicture(Sprite* sprite, Topping topping, int number) {
    return call([sprite, topping, number] { sprite->setFrame(pictureOf(topping, number)); });
}

// Seven swings of 0.1 seconds take as long as the growing and shrinking beside them, 0.1 + 0.4 +
// 0.2. The last swing, to 0, leaves the lock upright.
Action* rattle() {
    std::vector<Action*> swings;
    for (const float degrees : {18, -18, 18, -18, 10, -10, 0}) swings.push_back(rotateTo(0.1f, degrees));
    return together({sequence(swings), sequence({scaleTo(0.1f, 1.3f), wait(0.4f), scaleTo(0.2f, 1)})});
}

bool isPlantRipe() {
    const PlayerProfile* profile = PlayerProfile::getInstance();
    return !profile->getPlantWithered("eggplant") && profile->getPlantState("eggplant") >= ripePlant;
}

}  // namespace

// The modes' exclusions are tested first, so they hold for forced toppings too.
std::set<Topping> ToppingShelf::shownToppings(const Kitchen& kitchen, const std::set<Topping>& forced) {
    std::set<Topping> shown;
    for (const ToppingEntry& entry : toppingTable) {
        const Topping topping = entry.topping;
        if (topping == Topping::EGGPLANT && kitchen.has(Kitchen::withoutEggplant)) continue;
        if ((isLate(topping) || topping == Topping::EGGPLANT) && kitchen.has(Kitchen::withoutLateToppings)) continue;
        // A ripe plant is enough to show the eggplants' container, but not to take from it:
        // canBeTaken() doesn't ask about the plant.
        if (forced.contains(topping) || GameManager::getInstance()->toppingAvailable(topping) ||
            (topping == Topping::EGGPLANT && isPlantRipe()))
            shown.insert(topping);
    }
    return shown;
}

void ToppingShelf::build(Kitchen& kitchen, const PrepareTable& table, const std::set<Topping>& forced) {
    kitchen_ = &kitchen;
    forced_ = forced;
    const auto& places = table.layout().containers;
    auto place = places.begin();
    // Containers are filled in the order of the Topping values. The layout must have at least as
    // many places as there are shown toppings, since the iterator isn't checked here.
    for (const Topping topping : shownToppings(kitchen, forced))
        addContainer(topping, *place++ + table.counter()->position());
    for (; place != places.end(); ++place) {
        // Empty containers hang on the counter, so their place is used as it is. The filled ones
        // hang in the room and need the counter's position added.
        Sprite* empty = Sprite::fromFrame("toppingcontainer");
        empty->setAnchor({1, 0});
        empty->setPosition(*place);
        table.counter()->add(empty);
    }
    updateEggplantContainerMeter();
    // Must follow the containers: the lock is attached to the pepperoni's picture.
    if (PlayerProfile::getInstance()->getCurrentDay() == 1) lockPepperoni();
}

void ToppingShelf::addContainer(Topping topping, Vec2 corner) {
    Sprite* picture = Sprite::fromFrame(pictureOf(topping, closed));
    Sprite* outside = picture;
    // The sauce has no frame: its picture is the whole container. For the others the picture is a
    // child of the frame, which is what container() relies on when it returns the parent.
    if (topping != Topping::SAUCE) {
        outside = Sprite::fromFrame(topping == Topping::EGGPLANT ? "toppingcontainer_meter" : "toppingcontainer");
        picture->setAnchor({});
        outside->add(picture);
    }
    outside->setAnchor({1, 0});
    outside->setPosition(corner);
    kitchen_->room->add(outside);
    // The area is measured once, after anchor and position are set. Taps are tested against this
    // copy, so a container moved later would need it updated.
    containers_[topping] = {picture, outside->box()};
    if (topping == Topping::EGGPLANT) addMeter(outside);
}

Sprite* ToppingShelf::pictureIn(Topping topping) const {
    const auto found = containers_.find(topping);
    return found == containers_.end() ? nullptr : found->second.picture;
}

Rect ToppingShelf::containerArea(Topping topping) const {
    const auto found = containers_.find(topping);
    return found == containers_.end() ? Rect() : found->second.area;
}

Node* ToppingShelf::container(Topping topping) const {
    Node* picture = pictureIn(topping);
    return picture && topping != Topping::SAUCE ? picture->parent() : picture;
}

// --- What is in the hand

bool ToppingShelf::canBeTaken(Topping topping) const {
    return forced_.contains(topping) || GameManager::getInstance()->toppingAvailable(topping);
}

Topping ToppingShelf::toppingAt(Vec2 point) const {
    const auto hit =
        std::ranges::find_if(containers_, [point](const auto& each) { return each.second.area.contains(point); });
    return hit == containers_.end() ? Topping::NONE : hit->first;
}

bool ToppingShelf::onTap(Vec2 point) {
    const Topping topping = toppingAt(point);
    if (topping == Topping::NONE) return false;
    if (topping == Topping::PEPPERONI && pepperoniLocked_) {
        // Another tap restarts the rattle instead of adding a second one.
        lock_->stopAll();
        lock_->run(rattle());
        AudioManager::getInstance()->PlaySoundEffect("Audio/Button Back");
        if (lockTapped) lockTapped();
    } else if (canBeTaken(topping)) {
        selectTopping(topping);
    }
    return true;
}

void ToppingShelf::selectTopping(Topping topping) {
    Sprite* picture = pictureIn(topping);
    // The lock is tested here as well as in onTap(), so that it also holds for callers that select
    // a topping directly.
    if (!picture || topping == selected_ || (topping == Topping::PEPPERONI && pepperoniLocked_)) return;
    // Must run before selected_ changes: it closes the container that selected_ still names.
    deselectTopping();
    selected_ = topping;
    if (toppingSelected) toppingSelected(topping);

    std::vector<std::string> open;
    for (int i = firstOpen; i <= lastOpen; ++i) open.push_back(pictureOf(topping, i));
    // A container put back a moment ago may still be closing, and would end up shut while its
    // topping is in the hand. Stopping can also cut short the tint after unlocking, hence the
    // white.
    picture->stopAll();
    picture->setColour(Colour::white);
    picture->setFrame(pictureOf(topping, halfOpen));
    picture->run(sequence({wait(0.2f), forever(animate(open, 0.2f))}));
    if (kitchen_->has(Kitchen::namesToppings)) showName(topping);

    // The pointers for toppings must be listed in the same order as the toppings' numbers,
    // beginning at `topping`.
    kitchen_->host->ChangeMousePointer(MousePointerType(int(MousePointerType::topping) + toInt(topping)));
    // Comes before the loop: it treats all pizzas alike, and the loop then takes the guide off
    // those where a helper fills halves and shows them the dividing line instead.
    enableToppingGuide(isPiece(topping));
    for (const auto& pizza : kitchen_->pizzas) {
        const bool helps = pizza->getState() == Pizza::State::onTable && kitchen_->helps(pizza, topping);
        pizza->setHalvesLineVisible(helps, true);
        if (helps) pizza->removePepperoniGuide(false);
    }
}

void ToppingShelf::deselectTopping() {
    if (selected_ == Topping::NONE) return;
    Sprite* picture = pictureIn(selected_);
    picture->stopAll();
    picture->run(
        sequence({showPicture(picture, selected_, halfOpen), wait(0.2f), showPicture(picture, selected_, closed)}));
    if (nameLabel_) nameLabel_->removeFromParent();
    nameLabel_ = nullptr;
    selected_ = Topping::NONE;
    for (const auto& pizza : kitchen_->pizzas) pizza->setHalvesLineVisible(false, true);
    enableToppingGuide(false);
    kitchen_->host->ChangeMousePointer(MousePointerType::normal);
    // Comes last, when the hand is already empty for whoever looks at it.
    kitchen_->updateTutorialState();
}

void ToppingShelf::showName(Topping topping) {
    Sprite* picture = pictureIn(topping);
    const float width = picture->size().width;
    nameLabel_ =
        gameLabel(GameManager::getInstance()->getNameForTopping(topping, false, true, false), kTextColorBrown, true);
    nameLabel_->setAnchor({0.5f, 0});
    nameLabel_->setPosition({(topping == Topping::SAUCE ? 0.6f : 0.5f) * width, 0});
    // A name too long for the picture is shrunk to its width rather than broken into lines.
    nameLabel_->setWrapping(false);
    nameLabel_->setTextBox({width, 0});
    nameLabel_->setAlign(Label::Align::centre);
    nameLabel_->setOverflow(Label::Overflow::shrink);
    picture->add(nameLabel_);
}

void ToppingShelf::enableToppingGuide(bool on) {
    const bool owned = GameManager::getInstance()->isUpgradeAvailable("ToppingGuide");
    // The guide shows where pieces lie on an ordinary pizza: it is no use for drawing a face.
    const bool isPicture = std::ranges::any_of(
        kitchen_->order.pizzas, [](const PizzaDefinition& wanted) { return !wanted.patternLabel.empty(); });
    // A single patterned pizza in the order removes the guide from all pizzas. Without the upgrade
    // addPepperoniGuide() is still called, with false.
    for (const auto& pizza : kitchen_->pizzas) {
        if (on && !isPicture)
            pizza->addPepperoniGuide(owned);
        else
            pizza->removePepperoniGuide(true);
    }
}

void ToppingShelf::pizzaAdded(Pizza* pizza) {
    if (selected_ == Topping::NONE) return;
    if (kitchen_->contains(pizza) && kitchen_->helps(pizza, selected_))
        pizza->setHalvesLineVisible(true, true);
    else
        enableToppingGuide(isPiece(selected_));
}

// --- The pepperoni's lock

void ToppingShelf::lockPepperoni() {
    Sprite* picture = pictureIn(Topping::PEPPERONI);
    // Without a container there is no lock, and unlockPepperoni() then calls its callback at once.
    if (!picture) return;
    pepperoniLocked_ = true;
    picture->setColour(locked);
    lock_ = Sprite::fromFrame("ui/unlock01");
    lock_->setPosition(picture->size() * 0.5f);
    picture->add(lock_);
}

void ToppingShelf::unlockPepperoni(std::function<void()> then) {
    if (!pepperoniLocked_) {
        if (then) then();
        return;
    }
    // Cleared before the animation, so the pepperoni can be taken while the lock is still opening,
    // and a second call doesn't touch the lock again.
    pepperoniLocked_ = false;
    std::vector<std::string> opening;
    char name[32];
    for (int i = 1; i <= 12; ++i) {
        std::snprintf(name, sizeof name, "ui/unlock%02d", i);
        opening.push_back(name);
    }
    TimedAction* open = animate(opening, 0.1f);
    const float seconds = open->duration();
    lock_->run(sequence({open, removeSelf()}));
    // The sprite removes itself when its animation ends, so the pointer is given up now. onTap()
    // uses it just while pepperoniLocked_ is set.
    lock_ = nullptr;
    pictureIn(Topping::PEPPERONI)->run(sequence({wait(seconds), tintTo(0.3f, Colour::white)}));
    // Runs on the frame, not on the picture: taking the topping stops all actions of the picture.
    container(Topping::PEPPERONI)->run(sequence({wait(seconds + 0.3f), call([then] {
                                                     if (then) then();
                                                 })}));
}

// --- The eggplants' meter

void ToppingShelf::addMeter(Node* frame) {
    // Bars are stacked from the bottom: the first sits at 0.26 of the frame's height, the tenth at
    // about 0.86.
    for (int i = 0; i < meterBars; ++i) {
        meterBars_.push_back(Sprite::fromFrame("toppingcontainer_bar"));
        meterBars_.back()->setPosition(
            {0.944f * frame->size().width, (0.0667f * float(i) + 0.26f) * frame->size().height});
        frame->add(meterBars_.back());
    }
}

void ToppingShelf::updateEggplantContainerMeter() {
    Sprite* picture = pictureIn(Topping::EGGPLANT);
    if (!picture) return;
    const int stock = GameManager::getInstance()->getToppingAmount(Topping::EGGPLANT);
    const int percent = std::clamp(stock * 100 / fullEggplantStock, 0, 100);
    // Ten bars make ten percent per bar, so dividing by their number works. A stock of 45 is 50
    // percent and shows 5 bars; a stock of 5 is 5 percent and is raised to 1 bar, so that a
    // remainder stays visible.
    const int bars = percent < 1 ? 0 : std::max(1, percent / meterBars);
    // The last eggplant is used up: the hand is emptied too. The picture is hidden below, while
    // its frame stays.
    if (percent < 1 && selected_ == Topping::EGGPLANT) deselectTopping();
    picture->setVisible(percent >= 1);
    for (int i = 0; i < meterBars; ++i) {
        meterBars_[std::size_t(i)]->setVisible(i < bars);
        meterBars_[std::size_t(i)]->setColour(gaugeColour(percent));
    }
}
