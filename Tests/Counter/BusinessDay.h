// A business day, played by touches until its results go to the night screen.
#pragma once

#include "Content/TutorialSystem.h"
#include "Counter/CounterLayer.h"
#include "PlayedCounter.h"
#include "Quests/AchievementSystem.h"

// Base of the tests that need a whole counter. openShop begins a day and replaces the night
// screen, so that the results of a finished day end up in `nights`, where expectBooksAgree looks
// for them. A test either plays by touches through act(), or takes the short way with receive,
// serve and closeNow.
class BusinessDay : public PlayedCounter {
protected:
    // May be called repeatedly in one test. Each call forgets the earlier nights and finds the new
    // counter, so a counterLayer or customer from the day before must not be used afterwards. The
    // funds are noted before the scene is created, so whatever the scene books at its start counts
    // as part of the day.
    void openShop(int day, bool robbed = false, bool infested = false) {
        profile->setCurrentDay(day);
        nights.clear();
        // Takes the place of the night screen: keeps the results and returns an empty scene. Since
        // it appends, a day that ended twice would leave two entries.
        sceneFactories().night = [this](const DayResultsType& results) {
            nights.push_back(results);
            profile->SwitchToGeneral(true);
            return engine::Scene::create();
        };
        fundsBefore = profile->getFunds();
        enter(CounterLayer::createScene(robbed, infested));
        counterLayer = pilot->find<CounterLayer>();
    }
    // Sends the customer away when one of TutorialSystem's lessons has begun: these lessons have tests of their own.
    bool act() override {
        // The base class also acts when another scene lies on top of the counter, because the
        // customer can't be sent away from there.
        if (isOver() || !TutorialSystem::getInstance()->isActive() || engine::stage.sceneCount() > 1)
            return PlayedCounter::act();
        TutorialSystem::getInstance()->removeStateNodes();
        counterLayer->makeCustomerDismiss();
        return true;
    }

    // Puts a customer in line who wants a plain pizza.
    Character* receive(CustomerDetails details = {}, bool atFront = false) {
        // `details` is a copy, so the caller can use his own again for another customer. Skin,
        // gender and toppings are overwritten; the dialogue is kept if the caller has chosen one.
        details.skin = "m010";
        details.gender = "m";
        if (details.dialogueId.empty()) details.dialogueId = "landlord_come_day3";
        details.pizzas.resize(1);
        details.pizzas[0].toppings = {Topping::SAUCE, Topping::CHEESE};
        Character* guest = Character::create(details, counterLayer);
        shop->attachCustomer(guest, atFront, false);
        return guest;
    }
    // Opens the shop, and lets a customer begin to say `line`.
    Character* openShopTo(const std::string& line, int frames = 5) {
        // The few frames decide how much of the line has been said when the test goes on.
        openShop(6);
        CustomerDetails details;
        details.dialogueId = line;
        Character* guest = receive(details, true);
        guest->startDialog(false);
        pilot->step(frames);
        return guest;
    }
    // Serves one pizza through the cashier and waits for the coins. Returns what the customer says about the pizza.
    std::string serve(const CustomerDetails& details, float score, PizzaDemerit fault = PizzaDemerit::None) {
        profile->setUpgradeUnlocked("Cashier", true);
        profile->activateUpgradeItem("Cashier");
        // The customer may leave during the 90 frames below, but his dialogue log is still read,
        // so he is held here.
        const engine::RefPtr<Character> guest(receive(details, true));
        if (!details.isCourier()) guest->processActionID("do:place_order");
        PizzaRating rating;
        // A rating stores what is deducted: a score of 93 becomes a demerit of 7.
        rating.demerit = 100 - score;
        rating.orderedCount = 1;
        if (fault != PizzaDemerit::None) rating.entries.push_back({110, RatingLine::penalty, fault});
        counterLayer->transferPizzasFromKitchen({rating});
        std::string words;
        for (int frame = 0; frame < 90; ++frame) {
            pilot->step(1);
            // Overwritten in each frame, so that the latest words remain.
            if (!guest->getDialogLog().empty()) words = guest->getDialogLog().back();
        }
        return words;
    }
    void closeNow() {
        counterLayer->setTimeRunning(true);
        counterLayer->debugForceEndDay();
        pilot->step(2);
    }
    static std::uint32_t happyDays() {
        return AchievementSystem::getInstance()->getVariableValue(AchievementVariable::ALL_CUSTOMERS_HAPPY);
    }

    void expectBooksAgree() {
        // ASSERT_EQ leaves only this method, not the test that called it. A test that goes on to
        // read `nights` has to ask HasFatalFailure first.
        pilot->step(60);
        ASSERT_EQ(nights.size(), 1u) << "the day ends exactly once: " << state() << " at "
                                     << (isOver() ? 1 : counterLayer->clock().elapsedShare());
        const DayResultsType& day = nights[0];
        int supplies = 0;
        for (const auto& [topping, cost] : day.suppliesByTopping) supplies += cost;
        // The results hold no pest fine yet, so the amount comes from the game, and only for an
        // infested day.
        const int pestFine = day.infested ? game->getPestControlFine() : 0;
        // The change in funds must equal the income less all costs. An income of 3000 with refunds
        // of 700 and supplies of 200, for example, has to leave 2100 more than before.
        EXPECT_EQ(profile->getFunds() - fundsBefore,
                  day.income - day.refunds - day.theft - day.invested - day.hireCost - pestFine - supplies);
    }

    CounterLayer* counterLayer = nullptr;
    std::vector<DayResultsType> nights;
    int fundsBefore = 0;
};
