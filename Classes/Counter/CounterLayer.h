// One business day at the counter, from the morning's music to the flickering sign at night. Customers come, order,
// wait for their pizzas, pay and go; stories, lessons and couriers come in between. At the end the night gets the day's
// books.
//
// The day plays on a shadow copy of the saved game: the night saves that copy, the title drops it.
//
// CounterLayer.cpp has the morning and what happens in each frame. The first lines of every other CounterLayer*.cpp say
// what is in it.
#pragma once

#include <memory>
#include <string>
#include <vector>

#include "Content/DeliveryManager.h"
#include "Content/LoadedSheet.h"
#include "Content/TutorialSystem.h"
#include "Counter/DayBook.h"
#include "Counter/DayClock.h"
#include "Counter/DayVisitors.h"
#include "Counter/PizzaCounter.h"
#include "Engine/Stage/Scene.h"
#include "Profile/PlayerProfile.h"
#include "Shop/CounterScreen.h"

class DayMenu;
class DayMeters;
class EventButtons;
struct DialogueItem;

class CounterLayer : public PizzaCounter,
                     public CounterScreen,
                     public TutorialSystem::TutorialListener,
                     public DeliveryEventListener {
public:
    // Last night's news: whether the shop was robbed, or has pests.
    static engine::Scene* createScene(bool robbed, bool infested);
    static CounterLayer* create(bool robbed, bool infested);
    bool init(bool robbed, bool infested);
    using Layer::init;

    void onEntered() override;
    void update(float seconds) override;

    // ======== The kitchen's host
    void addFunds(int cents, bool countAsIncome) override;
    void setTimeRunning(bool running) override { clock_.setRunning(running); }
    void transferPizzasFromKitchen(std::vector<PizzaRating> ratings) override;
    void updateTablet() override;
    void showUI() override { PizzaCounter::showUI(); }
    engine::Node* takeScreenShot() override { return PizzaCounter::takeScreenShot(); }

    // ======== The customer's visit
    void onOrderAccepted(bool free) override;
    bool onOrderTimeStarted() override { return clock_.isRunning(); }
    void onCustomerMoodChanged(int mood) override;
    void onCustomerGiveReward(int cents) override;
    void onCustomerGiveTips(int cents) override;
    void onCustomerGetInvested(int cents) override;
    bool hasPests() const override { return infested_; }

    // ======== Stories
    void onCustomerForceReview(int stars, std::string name, std::string gender, int number) override;
    void onStewardsChallengeFailed() override;
    void onZovozazizoChallengeFailed() override;
    void onPizzaConInvitationAccepted() override;
    void onChapter3RankingChanged() override;
    void onDerovozWon() override;
    void onStoryAppUnlocked() override;
    void onValentinesEventQuit() override;
    void onValentinesEventWin() override;
    void onEventQuit(std::vector<std::string> names) override { visitors_.drop(names); }
    void onGetEggplant() override;
    void onLoseEggplant() override;
    void onNeedToWaterEggplant(std::function<void()> done) override;
    void onNeedToHarvestEggplant(std::function<void()> done) override;
    void onBlockInteractionEggplant() override;
    void onGetDelivery(bool bigBox, bool unbox) override;
    void onGetItemGift(int id) override;
    void onDraculaInvitationReceived() override;
    void showGiftBoxButton(std::function<void()> done) override;
    void showGiftBoxPopupAndButton() override;

    // ======== Lessons
    void onHalfAndHalfTutorial() override;
    void onPepperoniTutorial(bool start) override;
    void onZavidOpen() override;
    void onNeedToCompleteDorereOrder() override;
    void makeCustomerSay(std::string line) override;
    void makeCustomerDismiss() override { dismissCustomer(false); }
    void closeZavidOpenKitchen() override;
    void openKitchenForDorere() override;
    void openDorereUI() override { onNeedToCompleteDorereOrder(); }
    void backToKitchen() override;
    engine::Node* getShareButton() const override;
    void pointToShareButton(engine::Node* hand) override;
    engine::Node* getZavidButton() const override;
    void pointToZavidButton(engine::Node* hand) override;
    engine::Node* getGiftBoxButton() const override;
    void pointToGiftBoxButton(engine::Node* hand) override;
    void onDeliveryReminder(int id) override;

    void openTablet(const std::string& app) override;

    // ======== For trying the game out
    // Plays the rest of the day at once. `skill`: 0 to 2; the higher, the steadier the baker.
    void AutoDay(int skill);
    void debugForceEndDay() { clock_.jumpTo(clock_.length()); }
    void debugForceMidDay() { clock_.jumpTo(clock_.length() / 2); }
    const DayClock& clock() const { return clock_; }
    const DayBook& book() const { return book_; }

private:
    // How far the day is. It only moves forward.
    enum class Stage { open, missedVisits, lateVisits, closing, gone };

    // --- The morning
    void prepareDay();
    void buildShop();
    void buildHud();
    void listenToEvents();
    void openShop();
    void checkMusic();
    void showTime();
    void startFirstCustomer();

    // --- Customers
    void callNextCustomer();
    // Lets a customer in, unless he has no reason to come.
    void receive(CustomerDetails details);
    bool fitsStory(CustomerDetails& details);
    void callFurtherCustomer();  // at the convention: sometimes lets one more customer join the line
    void customerGone(Character& guest);
    void letNextIn();
    void sayAtCounter(const std::string& line);

    // --- Orders. PizzaCounter calls the overrides.
    void paySupplies(Topping topping, int cents) override { book_.bookSupplies(topping, cents); }
    void finishOrder() override;
    void dismissCustomer(bool unserved) override;
    PromptLayer* showQuitPopup() override;
    DialogueItem settle(const CounterOrder& order, Character& customer);
    DialogueItem settleDelivery(const CounterOrder& order, Character& courier);
    void noteScores(const std::vector<PizzaRating>& ratings);
    void takeTip(int cents);
    void giveCoins(int count);

    // --- Stories
    void repeatDay(void (PlayerProfile::*setFailed)(bool));
    // For callbacks: `then` only runs if the current customer still stands at the counter.
    std::function<void()> ifStillHere(std::function<void()> then) const;
    void tell(const std::string& line, const std::string& picture, std::function<void()> closed);
    // The customer leaves after `seconds`, when all is unpacked.
    void leaveLater(float seconds);

    // --- Lessons
    void endGiftBoxLesson();
    void pointTo(engine::Node* target, engine::Node* hand, engine::Node* overlay);

    // --- The evening
    bool isClosingTime() const { return stage_ != Stage::open || clock_.isClosed(); }
    void closeShop();
    void waitForLastOrder(const engine::RefPtr<Character>& guest);
    void endDay();
    void settleDeliveries();
    void closeBooks();
    void endDayAnimation();
    void darken(int opacity, std::function<void()> done);
    void goIntoNight();

    static constexpr char nextCustomer[] = "next customer";  // the timer that lets him in
    const LoadedSheet sheet_{"Counter Sprites"};

    int day_ = 1;
    bool robbed_ = false, infested_ = false;
    bool hasChalice_ = false;
    bool afterFailure_ = false;  // the day is played again: a challenge was lost
    std::vector<std::string> tags_;
    std::string music_;

    DayClock clock_;
    DayBook book_;
    DayVisitors visitors_;
    Stage stage_ = Stage::open;

    int ordersServed_ = 0, goodPizzas_ = 0;
    bool everybodyHappy_ = true;
    std::vector<float> scores_;  // of every pizza made today
    float furtherCustomerAt_ = 0;

    DayMeters* meters_ = nullptr;
    EventButtons* events_ = nullptr;
    DayMenu* menu_ = nullptr;
};
