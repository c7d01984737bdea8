// One night at the counter of Dracula's castle. His friends come one by one and pay in castle coins. A pizza that isn't
// nearly perfect ends the party, unless the player pays to go on. When all guests are full, Dracula gives presents.
//
// The night is played on a shadow copy of the saved game. Won or lost, the copy is kept; a night that the player quits
// never happened.
//
// DraculaCastleLayer.cpp has the hall and the orders. Each of the other DraculaCastleLayer*.cpp says in its first line
// what it has.
#pragma once

#include <set>
#include <string>
#include <vector>

#include "Castle/CastleNight.h"
#include "Castle/GuestPlan.h"
#include "Content/LoadedSheet.h"
#include "Counter/PizzaCounter.h"
#include "Engine/Stage/Scene.h"

class AdvButton;
class CastleCoinBar;
struct DialogueItem;

class DraculaCastleLayer : public PizzaCounter {
public:
    // `order`: the numbers of the guests (GuestPlan.h); empty: the castle's own plan.
    static engine::Scene* createScene(const std::vector<int>& order = {});
    static DraculaCastleLayer* create(const std::vector<int>& order);
    bool init(const std::vector<int>& order);
    using Layer::init;
    ~DraculaCastleLayer() override;

    void update(float seconds) override;

    // ======== The kitchen's host. Funds are castle coins, in hundredths.
    void addFunds(int coins, bool countAsIncome) override;
    void setTimeRunning(bool running) override { timeRunning_ = running; }

    // ======== A guest's visit
    void onOrderAccepted(bool free) override;
    bool onOrderTimeStarted() override { return timeRunning_; }
    void onCustomerGiveReward(int coins) override;
    void onShowBoosters() override;

    // ======== What Dracula's lines lead to
    void onDraculaShowPayToContinueLayer() override;
    void onDraculaContinueToNextCustomer() override;
    void onDraculaShowLoseLayer() override;
    void onDraculaChallengeFailed() override;
    void onDraculaShowWinLayer() override;
    void onDraculaEventEnd() override;

    // ======== For trying the night out
    std::string getOrdersString() const { return plan_.text(); }
    bool parseOrdersString(const std::string& text) { return plan_.read(text); }
    // Earns one ordinary order's profit and skips to the end of the night.
    void AutoDay();
    void debugForceEndDay() { night_.jumpTo(1); }
    void debugForceMidDay() { night_.jumpTo(0.5f); }
    const CastleNight& night() const { return night_; }

private:
    // --- The hall
    void prepareNight(const std::vector<int>& order);
    void buildHall();
    void buildHud();
    void listenToBoosters();
    void showTime();
    void showProgress();
    // The pumpkin button swells and shows the new number of guests served.
    void celebratePumpkin();

    // --- Orders. PizzaCounter calls the overrides.
    void paySupplies(Topping, int coins) override { addFunds(-coins, false); }
    void finishOrder() override;
    void dismissCustomer(bool unserved) override;
    PromptLayer* showQuitPopup() override;
    DialogueItem settle(const CounterOrder& order, Character& guest);
    void takeTip(int coins);

    // --- Guests
    void callNextGuest();
    void receiveNextGuest();
    CustomerDetails ordinaryGuest(int orderKind);
    // False: the guest can't come.
    bool receive(const CustomerDetails& details);
    // Starts what follows when a guest has left.
    void goOn();
    // Dracula comes in to say `line`, or says it at once if he is there. If he can't come, the night goes on without
    // him.
    void showDracula(const std::string& line);

    // --- Outcomes
    void askForCoins();
    void report(CastleNight::Result result);
    void lose();

    const LoadedSheet sheet_{"Counter Sprites"};

    int day_ = 1;
    std::set<Topping> toppings_;
    std::vector<QuestItem> introduction_;  // Dracula's own visit, before the plan's guests
    GuestPlan plan_;
    CastleNight night_;
    bool timeRunning_ = false;
    int tips_ = 0;

    CastleCoinBar* coinBar_ = nullptr;
    AdvButton* progress_ = nullptr;
};
