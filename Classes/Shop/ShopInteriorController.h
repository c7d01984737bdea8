// The shop seen from behind the counter: the street behind the window, walls and floor, what the player has put up, the
// counter with all that stands on it, and the people in line.
//
// The node is a 4:3 box with its anchor at its top left corner. Its owner puts that corner on the screen's top left
// corner and scales the box to the screen's width. A wide screen cuts off the bottom of the box: there the counter is
// raised to stay in sight.
#pragma once

#include <deque>
#include <functional>
#include <memory>
#include <string>
#include <vector>

#include "Content/Festival.h"
#include "Content/Records.h"
#include "Engine/Nodes/Sprite.h"
#include "Shop/CandleLight.h"
#include "Shop/Street.h"

class BoxStack;
class Character;
class CounterDeliveryBox;
class CounterPlant;
class CounterQuestTablet;
class CounterScreen;
class CounterTop;
class CustomerLine;
class PlacedDecor;
class PointingHand;

class ShopInteriorController : public engine::Node {
public:
    // `items`: what is put up, one in each place. Floor and walls are picture files, the pizza box is a sprite sheet.
    // With `props` this is the day's shop, with plant and tablet. Without them it is a preview that changes nothing in
    // the saved game.
    static ShopInteriorController* create(const std::string& pizzaBoxSheet, PizzaBoxBaseColor boxColor,
                                          const std::string& floorFile, const std::string& wallsFile,
                                          const std::vector<InteriorItem>& items, BackgroundType background,
                                          bool animated, bool props);
    // The hall of the castle night.
    static ShopInteriorController* createDraculaCastle(const std::string& pizzaBoxSheet, PizzaBoxBaseColor boxColor,
                                                       const std::vector<InteriorItem>& items);
    ShopInteriorController();
    ~ShopInteriorController() override;

    // Sets the screen that opens the tablet when it is tapped. With null, the default, the tablet stays closed.
    void setCounterScreen(CounterScreen* screen);

    // ======== Looks
    PizzaBoxBaseColor getCurrentBoxColor() const { return boxColor_; }
    void setFloor(const std::string& file);
    void setWalls(const std::string& file);
    // Darkens the street as the day passes. `left`: what is left of the day, from 1 to 0.
    void setDayTimeProcent(float left);
    // Copies of the lit open sign and of all other lights, to lie over the closed, dark shop. The sign is null when
    // there is none.
    engine::Sprite* createOpenSignSprite();
    engine::Node* createBrightItemsNode();

    // ======== Decoration
    void addDecor(const InteriorItem& item, bool animated);
    bool hasOtherDecorInTheSamePlace(const InteriorItem& item) const;
    // Null if the item isn't on show, or is a counter or window.
    engine::Node* getDecorItemById(int id) const;

    // ======== The line of customers. The first one is served.
    void attachCustomer(Character* customer, bool atFront, bool second);
    void removeCustomer();
    // At closing time: everybody but the first.
    void removeOtherCustomers();
    // After the first has gone: everybody moves up, and the new first one begins to talk.
    void showNextCustomer();
    Character* getCustomer() const;
    std::deque<Character*> getCustomers() const;
    engine::Vec2 getCustomerPosition(int place) const;
    float getCustomerScale(int place) const;
    // The courier and Jingles stay hidden behind the counter until their vehicles have arrived.
    void addDorereCharacter(Character* courier, bool scooter);
    void addJinglesVan();
    void jinglesVanComingAnimation();
    void jinglesVanLeavingAnimation();

    // ======== The counter
    CounterPlant* getCounterPlant() const { return plant_; }
    CounterQuestTablet* getCounterQuestTablet() const { return tablet_; }
    float getCounterHeight() const;
    void setTipsJarFillProcent(float percent);
    void hideTipsJar(bool hide);
    engine::Sprite* getTipsJarNode() const;
    // The amount, in cents, floats up from the register or the jar.
    void registerIncomeAnimation(int cents);
    void tipsJarIncomeAnimation(int cents);
    // Call it in the 24 hours after a won castle night. Lends the shop the chalice as tips jar, and potion and
    // spellbook where their places are free.
    void putChaliceAsTipsJar();

    // --- The order's boxes. The player drags them onto the customer.
    void showPizzaBoxes(int count, bool delivery);
    void hidePizzaBoxes();
    void cancelPizzaBoxDraging();
    // True if a pizza box lies at this point, or will lie there once the boxes have come up.
    bool pizzaBoxesWillRestAt(engine::Vec2 worldPoint) const;
    std::vector<engine::Sprite*> getPizzaBoxes() const;
    void whenBoxesReachCustomer(std::function<void()> handedOver);
    void showPizzaToCustomerArrow(float wait = 2);
    // Shows a pointing hand that drags from `from` to `to`, or taps if both are the same. Both are in this node's
    // space.
    void addBoopFinger(engine::Vec2 from, engine::Vec2 to, float wait = 2);
    void removeBoopFinger();

    // ======== Weather and street
    void addRain();
    void addSnow();
    void addBears();
    void addCars();
    void addMascot();
    void addFestivalDecor(Festival festival);
    void addVoreravaPoster();
    void addPizzaConEventDecor();
    void setupPizzaConBackground();
    // `hour` is what the clock shows: 12, 1, 2 ...
    void updatePizzaConBackground(int hour);

    // ======== What the delivery man brings (ShopInteriorDeliveries.cpp)
    void showBigBox();
    // `done` gets the seconds until the last thing stands in its place.
    void showDeliveryBox(bool withCard, bool pointing, std::function<void(float)> done);
    void animateGiftedItem(int id, std::function<void(float)> done);

    // ======== The castle (ShopInteriorCastle.cpp)
    // Lights a pumpkin, then calls `lit`, even if there is no pumpkin with this number.
    void lightPumpkin(int index, std::function<void()> lit);

    struct Look;
    bool init(const Look& look);
    bool initDraculaCastle(const Look& look);
    using Node::init;

private:
    void load(const std::string& sheet);
    void loadBoxes(const std::string& sheet);
    void setPictureSize(engine::Size picture);
    void addCounter(const std::string& picture, const std::vector<InteriorItem>& items, bool animated);
    void addProps();
    // Hangs up a picture. `fromCorner`: how far from the view's upper left corner, in fractions of the view's width.
    engine::Sprite* hang(const std::string& picture, int z, engine::Vec2 fromCorner = {});
    void setWeather(Weather::Kind weather);
    void lendCastlePrizes();
    void reloadInterior();
    void letIn(Character* customer, float delay);
    void openParcel(std::function<void()> opened);
    void unboxPurchases(const std::function<void(float)>& done);
    float unbox(const InteriorItem& item, float delay);

    // As long as these exist, the shop's pictures stay loaded.
    std::vector<std::unique_ptr<LoadedSheet>> sheets_;
    std::unique_ptr<LoadedSheet> boxSheet_;
    std::string boxSheetName_, floorFile_, wallsFile_;
    PizzaBoxBaseColor boxColor_ = PizzaBoxBaseColor::NONE;
    bool isDaysShop_ = false;

    Street* street_ = nullptr;  // none in the castle
    engine::Sprite* hall_ = nullptr;
    engine::Sprite* floor_ = nullptr;
    engine::Sprite* leftWall_ = nullptr;
    engine::Sprite* rightWall_ = nullptr;
    engine::Sprite* window_ = nullptr;
    engine::Sprite* rivalPoster_ = nullptr;
    engine::Colour tint_;
    Festival festival_ = Festival::NONE;
    std::vector<engine::Sprite*> pumpkins_;

    CounterTop* counter_ = nullptr;
    BoxStack* boxes_ = nullptr;
    CounterPlant* plant_ = nullptr;
    CounterQuestTablet* tablet_ = nullptr;
    CounterDeliveryBox* giftBox_ = nullptr;
    engine::Sprite* parcel_ = nullptr;
    PointingHand* hand_ = nullptr;
    CounterScreen* screen_ = nullptr;
    bool hasCastlePrizes_ = false;

    std::unique_ptr<PlacedDecor> decor_;
    std::unique_ptr<CustomerLine> line_;
    CandleLight candles_;
};
