// The shop seen from behind the counter: the street behind the window, walls and floor, what the player has put up, the
// counter with all that stands on it, and the people in line.
//
// The view is a 4:3 box with its anchor at its top left corner. Its owner puts that corner into the screen's and scales
// the box to the screen's width; what is too high goes below the screen, and the counter is raised by as much.
#pragma once

#include <deque>
#include <functional>
#include <string>
#include <vector>

#include "Content/Festival.h"
#include "Content/Records.h"
#include "Engine/Nodes/Sprite.h"

class Character;
class CounterPlant;
class CounterQuestTablet;
class CounterScreen;

// What stands on the other side of the street.
enum class BackgroundType { street, deadRival, stewards, brokenSauceSayer, conventionOpen, conventionClosed };

class ShopInteriorController : public engine::Node {
public:
    // `items`: what is put up, one a place. Floor and walls are files, the box is a sprite sheet. Only with `props` is
    // it the day's shop, with plant and tablet; without them it is a picture that changes nothing in the saved game.
    static ShopInteriorController* create(const std::string& pizzaBoxSheet, PizzaBoxBaseColor boxColor,
                                          const std::string& floorFile, const std::string& wallsFile,
                                          const std::vector<InteriorItem>& items, BackgroundType background,
                                          bool animated, bool props);
    // The hall of the castle night.
    static ShopInteriorController* createDraculaCastle(const std::string& pizzaBoxSheet, PizzaBoxBaseColor boxColor,
                                                       const std::vector<InteriorItem>& items);

    // For the props. Null (the default): the tablet doesn't open.
    void setCounterScreen(CounterScreen* screen);

    // ======== Looks
    PizzaBoxBaseColor getCurrentBoxColor() const { return boxColor_; }
    void setFloor(const std::string& file);
    void setWalls(const std::string& file);
    // What is left of the day, from 1 to 0: it gets dark outside.
    void setDayTimeProcent(float left);
    // Copies of what shines, to lie over the closed, dark shop. Null when there is no lit sign.
    engine::Sprite* createOpenSignSprite();
    engine::Node* createBrightItemsNode();

    // ======== Decoration
    void addDecor(const InteriorItem& item, bool animated);
    bool hasOtherDecorInTheSamePlace(const InteriorItem& item) const;
    void clearDecor();
    // Null when it isn't on show.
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
    // The courier and Jingles wait below the counter until their vehicle has come.
    void addDorereCharacter(Character* courier, bool scooter);
    void addJinglesVan();
    void jinglesVanComingAnimation();

    // ======== The counter
    CounterPlant* getCounterPlant() const { return plant_; }
    CounterQuestTablet* getCounterQuestTablet() const { return tablet_; }
    float getCounterHeight() const;
    void setTipsJarFillProcent(float percent);
    void hideTipsJar(bool hide);
    engine::Sprite* getTipsJarNode() const { return tipsJar_; }
    // Amounts in cents float up, where they come from.
    void registerIncomeAnimation(int cents);
    void tipsJarIncomeAnimation(int cents);
    void putChaliceAsTipsJar();

    // --- The order's boxes. The player drags them onto the customer.
    void showPizzaBoxes(int count, bool delivery);
    void hidePizzaBoxes();
    void cancelPizzaBoxDraging();
    std::vector<engine::Sprite*> getPizzaBoxes() const;
    void whenBoxesReachCustomer(std::function<void()> handedOver);
    void showPizzaToCustomerArrow();
    // A pointing hand that taps `from`, or drags from there to `to`. In the view's own measures.
    void addBoopFinger(engine::Vec2 from, engine::Vec2 to);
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
    // By the hour that the clock shows: 12, 1, 2 ...
    void updatePizzaConBackground(int hour);

    // ======== What the delivery man brings
    void showBigBox();
    // `done` gets the seconds until the last thing stands in its place.
    void showDeliveryBox(bool withCard, bool pointing, std::function<void(float)> done);
    void animateGiftedItem(int id, std::function<void(float)> done);

    // ======== The castle
    // Calls back for every number, also when there is no such pumpkin.
    void lightPumpkin(int index, std::function<void()> lit);

private:
    PizzaBoxBaseColor boxColor_ = PizzaBoxBaseColor::NONE;
    CounterPlant* plant_ = nullptr;
    CounterQuestTablet* tablet_ = nullptr;
    engine::Sprite* tipsJar_ = nullptr;
};
