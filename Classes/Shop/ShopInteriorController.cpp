/*
 * Builds the shop's interior from street, window, floor, walls, counter, decoration and customers,
 * and passes the game's calls on to the objects that do the work. init() makes the ordinary shop;
 * the castle has its own way in and leaves street_ null, which is why some methods check it. Later
 * changes go through the setters or through reloadInterior(), which compares the current look with
 * what is shown. setWeather() stores tint_, and floors, walls and posters added afterwards take it
 * from there. Vehicles and pizza boxes report back through callbacks that look up the first
 * customer anew.
 */
#include "Shop/ShopInteriorController.h"

#include <algorithm>

#include "Content/Chapter3Story.h"
#include "Content/Decoration.h"
#include "Content/Season.h"
#include "Customers/Character.h"
#include "Engine/Actions/Actions.h"
#include "Engine/Input/Events.h"
#include "Engine/Input/Input.h"
#include "Engine/Stage/Stage.h"
#include "Profile/PlayerProfile.h"
#include "Shell/GameEvents.h"
#include "Shop/BoxStack.h"
#include "Shop/ConventionCrowd.h"
#include "Shop/CounterDeliveryBox.h"
#include "Shop/CounterPlant.h"
#include "Shop/CounterQuestTablet.h"
#include "Shop/CounterTop.h"
#include "Shop/CustomerLine.h"
#include "Shop/Kerb.h"
#include "Shop/PlacedDecor.h"
#include "Shop/ShopLook.h"
#include "Widgets/PointingHand.h"

using namespace engine;

namespace {

// From back to front. What the player puts up lies between walls and customers.
enum Depth {
    // PlacedDecor puts its items at 11 + zOrder, so a zOrder of 89 would reach the parcel at 100
    // and one of 90 the counter.
    outside = 0,
    floorDepth = 8,
    windowDepth = 9,
    wallDepth = 10,
    onTheWall = 11,
    glow = 12,
    lamps = 42,
    parcelDepth = 100,
    counterDepth = 101,
    handDepth = 1000
};

struct FestivalPictures {
    Festival festival;
    const char* flag;
    const char* poster;
};
constexpr FestivalPictures festivalPictures[] = {
    {Festival::HALFHALF, "Half_Flag", "Half_Poster"},
    {Festival::SAUSAGE, "Sausage_Flag", "Sausage_Poster"},
    {Festival::MUSHROOM, "Mushroom_Flag", "Mushroom_Poster"},
    {Festival::O, "O_Flag", "O_Poster"},
    {Festival::SUPREME, "Supreme_Flag", "Supreme_Poster"},
    {Festival::BASIL, "flag_basil", "poster_basil"},
    {Festival::ANCHOVY, "flag_anchovy", "poster_anchovy"},
    {Festival::PORK, "flag_pork", "poster_pork"},
    {Festival::WHEAT, "flag_wheat", "poster_wheat"},
    {Festival::PINEAPPLE, "flag_pineapple", "poster_pineapple"},
    {Festival::HAWAIIAN, "flag_hawaiian", "poster_hawaiian"},
};

}  // namespace

ShopInteriorController::ShopInteriorController() = default;

// Floor and walls are loaded by file name and belong to none of the sheets, so their textures are
// removed here. floorFile_ and wallsFile_ therefore have to name the files loaded last.
ShopInteriorController::~ShopInteriorController() {
    textures.remove(floorFile_);
    textures.remove(wallsFile_);
}

ShopInteriorController* ShopInteriorController::create(const std::string& pizzaBoxSheet, PizzaBoxBaseColor boxColor,
                                                       const std::string& floorFile, const std::string& wallsFile,
                                                       const std::vector<InteriorItem>& items,
                                                       BackgroundType background, bool animated, bool props) {
    return make<ShopInteriorController>(
        Look{pizzaBoxSheet, boxColor, floorFile, wallsFile, items, background, animated, props});
}

bool ShopInteriorController::init(const Look& look) {
    // Set first, because addCounter() places the decoration, and addDecor() uses this to decide
    // whether the profile may be changed.
    isDaysShop_ = look.props;
    boxColor_ = look.boxColor;
    const bool winter = seasons::christmas.isInDates();
    for (const char* sheet : {"Interior Sprites", "Flame Sprites"}) load(sheet);
    if (winter) load("Winter");
    loadBoxes(look.pizzaBoxSheet);

    street_ = Street::create(look.background, winter);
    // Comes before everything that is hung up, since hang(), setFloor() and setWalls() all measure
    // from size().
    setPictureSize(street_->size());
    street_->setPosition({0, size().height - street_->size().height});
    add(street_, outside);
    for (const auto& [picture, z] : {std::pair("lights-part01", lamps), std::pair("lights-part02", glow),
                                     std::pair("lights-part03", glow), std::pair("lights-part04", lamps)})
        hang(picture, z);
    // Has to exist before addCounter(), which hands the pointer to PlacedDecor for changing the
    // window's picture.
    window_ = hang("backwall_frame", windowDepth);
    setFloor(look.floorFile);
    setWalls(look.wallsFile);

    addCounter("counter_default", look.items, look.animated);
    // Possible only now: the jar is put up by addCounter().
    hideTipsJar(!PlayerProfile::getInstance()->isUpgradeItemActivated("TipsJar"));
    if (look.props) addProps();
    if (look.props && look.animated) candles_.refresh(this, decor_->lamppost());
    listen(gameEvents::interiorReload, [this] { reloadInterior(); });
    return true;
}

void ShopInteriorController::load(const std::string& sheet) {
    sheets_.push_back(std::make_unique<LoadedSheet>(sheet));
}

// The new sheet is loaded before the old one is released. With an empty name there is no sheet for
// boxes at all.
void ShopInteriorController::loadBoxes(const std::string& sheet) {
    boxSheetName_ = sheet;
    boxSheet_ = sheet.empty() ? nullptr : std::make_unique<LoadedSheet>(sheet);
}

// Only the picture's width counts. The height follows from it as 3 to 4: a width of 2048 gives
// 1536.
void ShopInteriorController::setPictureSize(Size picture) {
    setSize({picture.width, picture.width * 768 / 1024});
    setAnchor({0, 1});
    setCascadeOpacity(true);
}

// Needs street_ and window_ to be settled: a missing street means the castle, with a chalice for
// the tips. The items come last, because addDecor() works through decor_, which in turn needs the
// counter.
void ShopInteriorController::addCounter(const std::string& picture, const std::vector<InteriorItem>& items,
                                        bool animated) {
    counter_ = CounterTop::create(picture, !street_);
    counter_->liftIntoView(size());
    add(counter_, counterDepth);
    counter_->putJar(street_ ? CounterTop::Jar::glass : CounterTop::Jar::chalice);
    boxes_ = BoxStack::create(counter_->size());
    boxes_->whenTapped([this] { showPizzaToCustomerArrow(0); });
    counter_->add(boxes_, 3);
    line_ = std::make_unique<CustomerLine>(this, counter_);
    decor_ = std::make_unique<PlacedDecor>(this, counter_, window_);
    for (const InteriorItem& item : items) addDecor(item, animated);
}

// Only the day's shop has these things. Elsewhere plant_ and tablet_ stay null, so other methods
// check them first. Gift box and parcel are made hidden.
void ShopInteriorController::addProps() {
    PlayerProfile* profile = PlayerProfile::getInstance();
    const Size counter = counter_->size();
    plant_ = CounterPlant::create(CounterPlant::Type::eggplant);
    plant_->setPosition({0.584f * counter.width, 1.05f * counter.height});
    counter_->add(plant_, 1);

    // Holds only while the progress is at exactly this step, not after it.
    if (profile->getChapter3Progress() == chapter3::deliveriesBegin) {
        GameManager* game = GameManager::getInstance();
        profile->setPieChartHasNewReview(false);
        game->deliveriesAppSeen = game->questAppSeen = true;
    }
    tablet_ = CounterQuestTablet::create();
    tablet_->setPosition({0.74f * counter.width, 0.78f * counter.height});
    counter_->add(tablet_);
    if (profile->isUpgradeItemActivated("ZaVid")) tablet_->show(true);

    giftBox_ = CounterDeliveryBox::create();
    giftBox_->setPosition({0.32f * counter.width, 0.62f * counter.height});
    giftBox_->setVisible(false);
    counter_->add(giftBox_);

    parcel_ = Sprite::fromFrame("ZaVid/box1");
    parcel_->setAnchor({0.5f, 0});
    parcel_->setScale(1.5f);
    // The parcel is a child of the shop and not of the counter, so that it can lie behind it (100
    // against 101). That is why the counter's position is added.
    parcel_->setPosition(counter_->position() + Vec2(0.5f * counter.width, 0.38f * counter.height));
    parcel_->setVisible(false);
    add(parcel_, parcelDepth);

    listen(TouchListener{.began = [this](Touch& touch) {
        decor_->touch(touch.location(), getTipsJarNode());
        // The touch isn't claimed, whether or not something hops.
        return false;
    }});
}

// The tablet gets the screen only here, so this has to be called after init() has made the tablet.
void ShopInteriorController::setCounterScreen(CounterScreen* screen) {
    screen_ = screen;
    if (tablet_) tablet_->setCounterScreen(screen);
}

// ======== Looks

Sprite* ShopInteriorController::hang(const std::string& picture, int z, Vec2 fromCorner) {
    // Both parts of `fromCorner` are fractions of the width, and y counts downwards. In a shop
    // 1024 wide, {0.2268, 0.017} is 232 to the right and 17 below the upper edge. The tint is left
    // to the caller.
    Sprite* sprite = Sprite::fromFrame(picture);
    sprite->setAnchor({0, 1});
    sprite->setPosition({fromCorner.x * size().width, size().height - fromCorner.y * size().width});
    add(sprite, z);
    return sprite;
}

// The old sprite goes first, then its texture. The name is stored even if the file can't be
// loaded; floor_ is then null, and reloadInterior() doesn't try the same name again.
void ShopInteriorController::setFloor(const std::string& file) {
    if (floor_) floor_->removeFromParent();
    textures.remove(floorFile_);
    floorFile_ = file;
    floor_ = Sprite::fromFile(file);
    if (!floor_) return;
    floor_->setColour(tint_);
    floor_->setAnchor({0, 1});
    floor_->setPosition({0, size().height - 0.272f * size().width});
    add(floor_, floorDepth);
}

// One picture serves both sides: the right wall is its mirror image.
void ShopInteriorController::setWalls(const std::string& file) {
    for (Sprite* wall : {leftWall_, rightWall_})
        if (wall) wall->removeFromParent();
    textures.remove(wallsFile_);
    wallsFile_ = file;
    leftWall_ = Sprite::fromFile(file);
    rightWall_ = leftWall_ ? Sprite::fromFile(file) : nullptr;
    if (!leftWall_) return;
    // The number is both anchor and place: 0 puts the left edge on the shop's left edge, 1 the
    // right edge on its right edge.
    for (const auto& [wall, x] : {std::pair(leftWall_, 0.0f), std::pair(rightWall_, 1.0f)}) {
        wall->setFlipX(wall == rightWall_);
        wall->setColour(tint_);
        wall->setAnchor({x, 1});
        wall->setPosition({x * size().width, size().height});
        add(wall, wallDepth);
    }
}

void ShopInteriorController::setDayTimeProcent(float left) {
    if (street_) street_->darken(left);
    // The frost goes from 255 at 1 through 191 at 0.5 to 127 at 0, so it never vanishes
    // completely.
    decor_->setFrostOpacity(int(255 - 128 * (1 - left)));
}

// The copy isn't added to anything; that is up to the caller. It takes the shop's scale and the
// upper left corner of the visible area, so it covers the real sign only if the shop's upper left
// corner is there too.
Sprite* ShopInteriorController::createOpenSignSprite() {
    Sprite* sign = decor_->copyOpenSign();
    if (!sign) return nullptr;
    sign->setScale(scaleX(), scaleY());
    sign->setAnchor({0, 1});
    sign->setPosition({0, stage.visibleSize().height});
    return sign;
}

// The copies sit at the node's origin with their upper left corners, so scale and position are set
// once, on the node. Cascading lets the caller fade all lights together.
Node* ShopInteriorController::createBrightItemsNode() {
    Node* lights = Node::create();
    lights->setScale(scaleX(), scaleY());
    lights->setPosition({0, stage.visibleSize().height});
    lights->setCascadeOpacity(true);
    for (Sprite* light : decor_->copyLights()) {
        light->setAnchor({0, 1});
        lights->add(light);
    }
    return lights;
}

// ======== Decoration

void ShopInteriorController::addDecor(const InteriorItem& item, bool animated) {
    // Only the day's shop writes to the profile; other shops can show items without changing what
    // is in use. An item that replaced its own earlier copy has the same id and stays active.
    for (const InteriorItem& other : decor_->place(item, animated))
        if (isDaysShop_ && other.id != item.id) PlayerProfile::getInstance()->deactivateDecorItem(other.id);
}

bool ShopInteriorController::hasOtherDecorInTheSamePlace(const InteriorItem& item) const {
    return decor_->isTaken(item.place);
}

Node* ShopInteriorController::getDecorItemById(int id) const {
    return decor_->find(id);
}

// Brings the shop in line with the current look without building it anew. Floor, walls and boxes
// change only if their files differ, while the decoration is always taken down and put up again.
void ShopInteriorController::reloadInterior() {
    const decoration::ShopLook look = decoration::currentLook();
    if (look.floorFile != floorFile_) {
        setFloor(look.floorFile);
        events.send(gameEvents::floorTextureChanged);
    }
    if (look.wallsFile != wallsFile_) setWalls(look.wallsFile);
    decor_->clear();
    for (const InteriorItem& item : look.items) addDecor(item, true);
    // Without a box sheet in the look, the boxes keep both their sheet and their colour.
    if (!look.boxSheet.empty()) {
        boxColor_ = look.boxColor;
        if (look.boxSheet != boxSheetName_) {
            loadBoxes(look.boxSheet);
            boxes_->refreshPictures();
            events.send(gameEvents::pizzaboxTextureChanged);
        }
    }
    // After the player's own items, because the prizes only fill places that are still free.
    if (hasCastlePrizes_) lendCastlePrizes();
    // Clearing the decoration removed the old lamppost, so the candles have to be given the new
    // one.
    candles_.refresh(this, decor_->lamppost());
    events.send(gameEvents::bgmCheck);
}

// ======== Customers

void ShopInteriorController::attachCustomer(Character* customer, bool atFront, bool second) {
    line_->add(customer, atFront, second);
    if (tablet_) customer->setThingInFront(tablet_->device());
}

void ShopInteriorController::removeCustomer() {
    // The reference keeps the customer alive after he has left line and screen, so that his
    // details can still be read.
    if (const RefPtr<Character> customer = line_->removeFirst()) {
        const std::string& visit = customer->details().dialogueId;
        if (visit == "jingles_succeed" || visit == "jingles_fail") jinglesVanLeavingAnimation();
        // If the plant man has just gone, nobody waits any longer for the plant to be watered or harvested.
        if (plant_) plant_->stopWaiting();
    }
    // Done for whichever customer leaves, and even if the line was empty. Without a courier's
    // vehicle the kerb does nothing.
    if (street_) street_->kerb()->sendCourierAway();
}

void ShopInteriorController::removeOtherCustomers() {
    line_->sendOthersAway();
}
void ShopInteriorController::showNextCustomer() {
    line_->moveUp();
}
Character* ShopInteriorController::getCustomer() const {
    return line_->first();
}
// A copy, so a caller can go through it while the line changes.
std::deque<Character*> ShopInteriorController::getCustomers() const {
    return line_->customers();
}
Vec2 ShopInteriorController::getCustomerPosition(int place) const {
    return line_->position(place);
}
float ShopInteriorController::getCustomerScale(int place) const {
    return CustomerLine::scale(place);
}

// The courier takes the first place at once but stays hidden until his vehicle has stopped. An
// earlier vehicle must have been sent away before: while one is at the kerb, bringCourier()
// ignores the call, and this courier would never be let in.
void ShopInteriorController::addDorereCharacter(Character* courier, bool scooter) {
    attachCustomer(courier, true, false);
    courier->hide();
    street_->kerb()->bringCourier(scooter, [this, courier] { letIn(courier, 0.4f); });
}

void ShopInteriorController::addJinglesVan() {
    street_->kerb()->parkVan();
}

// The first customer is noted now and not on arrival, so Jingles has to be at the head of the line
// already.
void ShopInteriorController::jinglesVanComingAnimation() {
    street_->kerb()->bringVan([this, jingles = getCustomer()] { letIn(jingles, 0); });
}

void ShopInteriorController::jinglesVanLeavingAnimation() {
    if (street_) street_->kerb()->sendVanAway();
}

void ShopInteriorController::letIn(Character* customer, float delay) {
    // The customer may have been sent away while his vehicle was coming.
    if (!customer || customer != getCustomer()) return;
    constexpr float pace = 0.75f;
    customer->popUp(
        delay,
        [customer] {
            customer->startBobbing();
            customer->startDialog(false);
        },
        pace);
}

// ======== The counter

float ShopInteriorController::getCounterHeight() const {
    return counter_->position().y + counter_->size().height;
}
void ShopInteriorController::setTipsJarFillProcent(float percent) {
    counter_->fillJar(percent);
}
void ShopInteriorController::hideTipsJar(bool hide) {
    counter_->jar()->setVisible(!hide);
}
Sprite* ShopInteriorController::getTipsJarNode() const {
    return counter_->jar();
}
void ShopInteriorController::registerIncomeAnimation(int cents) {
    // The register is null if none stands on the counter.
    counter_->showIncome(cents, decor_->cashRegister());
}
void ShopInteriorController::tipsJarIncomeAnimation(int cents) {
    counter_->showTip(cents);
}

void ShopInteriorController::putChaliceAsTipsJar() {
    counter_->putJar(CounterTop::Jar::chalice);
    // Remembered for reloadInterior(), which clears the counter's decoration and has to lend the
    // prizes again.
    hasCastlePrizes_ = true;
    lendCastlePrizes();
}

// A prize that isn't found has the id 0 and is skipped. If the player has something in the same
// place, it stays, so lending never pushes an item out of the profile.
void ShopInteriorController::lendCastlePrizes() {
    for (const unsigned id : {126u, 125u}) {
        const InteriorItem prize = GameManager::getInstance()->getInteriorItemByID("COUNTER_ITEM", id);
        if (prize.id && !hasOtherDecorInTheSamePlace(prize)) addDecor(prize, true);
    }
}

void ShopInteriorController::showPizzaBoxes(int count, bool delivery) {
    boxes_->show(count, delivery);
}
// The hand points from the boxes to the customer, so it goes with them.
void ShopInteriorController::hidePizzaBoxes() {
    boxes_->hide();
    removeBoopFinger();
}
void ShopInteriorController::cancelPizzaBoxDraging() {
    boxes_->slideBack();
}
bool ShopInteriorController::pizzaBoxesWillRestAt(Vec2 worldPoint) const {
    return boxes_->willRestAt(worldPoint);
}
std::vector<Sprite*> ShopInteriorController::getPizzaBoxes() const {
    return boxes_->boxes();
}

// The customer is looked up when the boxes are dropped, so the callback stays valid when the line
// moves on. It returns true only if the boxes were handed over, and false if nobody is there or
// they miss him.
void ShopInteriorController::whenBoxesReachCustomer(std::function<void()> handedOver) {
    boxes_->whenDropped([this, handedOver = std::move(handedOver)](const Rect& lowest, const Rect& uppermost) {
        const Character* customer = getCustomer();
        if (!customer) return false;
        const auto bodyOf = [](const Node* person) {
            return person->toWorldTransform().apply(Rect({}, person->size()));
        };
        // The body is compared in world space. Merging gives one rectangle around the whole group,
        // so the gaps between its people count as a hit too.
        Rect body = bodyOf(customer);
        // A customer may be a group: each of its people can take the boxes.
        for (const auto& child : customer->children())
            if (const auto* other = dynamic_cast<const Character*>(child.get())) body = body.merged(bodyOf(other));
        // One end of the stack is enough: a high pile may touch the customer with its uppermost
        // box alone.
        if (!body.intersects(lowest) && !body.intersects(uppermost)) return false;
        handedOver();
        return true;
    });
}

void ShopInteriorController::showPizzaToCustomerArrow(float wait) {
    const Character* customer = getCustomer();
    if (!customer) return;
    // Half the height as it appears on the screen: a height of 400 at a scale of 0.8 gives 160
    // above the customer's position.
    const Vec2 middle = Vec2(0, customer->size().height / 2 * customer->scaleY());
    // The resting place is in the counter's space, but the hand is added to the shop, hence the
    // conversion.
    addBoopFinger(convert(boxes_->restPlace(), counter_), customer->position() + middle, wait);
}

// There is one hand at most; a new one replaces the old.
void ShopInteriorController::addBoopFinger(Vec2 from, Vec2 to, float wait) {
    removeBoopFinger();
    hand_ = PointingHand::create({.from = from, .to = to, .firstWait = wait, .pause = 2});
    add(hand_, handDepth);
}

void ShopInteriorController::removeBoopFinger() {
    if (hand_) hand_->leave();
    // Forgotten at once, so calling this again does nothing.
    hand_ = nullptr;
}

// ======== Weather and street

void ShopInteriorController::setWeather(Weather::Kind weather) {
    // The tint comes from the weather that the street reports afterwards, not from the argument.
    street_->setWeather(weather);
    tint_ = Weather::tints(street_->weather()).inside;
    // Flags and posters of a festival or the convention are not in this list: they take tint_ when
    // they are hung, so the weather has to be set before them. Parts that don't exist are null and
    // skipped.
    for (Sprite* part : {floor_, leftWall_, rightWall_, window_, rivalPoster_})
        if (part) part->setColour(tint_);
    decor_->setTint(tint_);
}

void ShopInteriorController::addRain() {
    setWeather(Weather::Kind::rain);
}
void ShopInteriorController::addSnow() {
    setWeather(Weather::Kind::snow);
}
void ShopInteriorController::addBears() {
    street_->addBears();
}
void ShopInteriorController::addCars() {
    street_->addCars();
}
void ShopInteriorController::addMascot() {
    street_->addMascot();
}

// The first festival stays for the life of this shop. One without an entry in the table changes
// nothing, so another can still follow.
void ShopInteriorController::addFestivalDecor(Festival festival) {
    if (festival_ != Festival::NONE) return;
    const auto pictures = std::find_if(std::begin(festivalPictures), std::end(festivalPictures),
                                       [festival](const FestivalPictures& each) { return each.festival == festival; });
    if (pictures == std::end(festivalPictures)) return;
    festival_ = festival;
    hang(pictures->flag, onTheWall, {0.2268f, 0.017f})->setColour(tint_);
    hang(pictures->poster, onTheWall, {0.4154f, 0.1094f})->setColour(tint_);
}

// A child of the window, so its place is a fraction of the window's size and not of the shop's. A
// second call adds nothing.
void ShopInteriorController::addVoreravaPoster() {
    if (rivalPoster_) return;
    rivalPoster_ = Sprite::fromFrame("vorerava_poster");
    rivalPoster_->setPosition({0.338f * window_->size().width, 0.508f * window_->size().height});
    rivalPoster_->setColour(tint_);
    window_->add(rivalPoster_);
}

void ShopInteriorController::addPizzaConEventDecor() {
    // The player's progress decides, so this can be called on a day without the convention.
    if (!chapter3::isConventionOpen(PlayerProfile::getInstance()->getChapter3Progress())) return;
    hang("pizzacon_ceilingdecor", onTheWall, {0.216f, 0})->setColour(tint_);
    hang("pizzacon_stand", onTheWall)->setColour(tint_);
    street_->addRopes();
}

void ShopInteriorController::setupPizzaConBackground() {
    street_->openConvention();
}

// Without a crowd in the street the hour is ignored.
void ShopInteriorController::updatePizzaConBackground(int hour) {
    if (ConventionCrowd* crowd = street_->convention()) crowd->setHour(hour);
}
