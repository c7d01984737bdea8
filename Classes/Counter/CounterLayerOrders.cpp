// From the accepted order to the tip.
#include <algorithm>
#include <string>

#include "Content/DynamicDifficultySystem.h"
#include "Content/GameManager.h"
#include "Counter/CounterLayer.h"
#include "Counter/DayMeters.h"
#include "Counter/Payment.h"
#include "Counter/Tip.h"
#include "Customers/Character.h"
#include "Engine/System/Random.h"
#include "Kitchen/KitchenLayer.h"
#include "Profile/PlayerProfile.h"
#include "Quests/AchievementSystem.h"
#include "Quests/QuestManager.h"
#include "Server/Analytics.h"
#include "Shell/AudioManager.h"
#include "Shell/DeviceInfo.h"
#include "Shell/GameCenterHelper.h"
#include "Shell/PlayGamesIds.h"
#include "Shell/Translation.h"
#include "Shop/ShopInteriorController.h"

namespace {

// With 1500 cents of tips booked, takeTip sets the jar to 50 percent.
constexpr float fullJar = 3000;   // cents
constexpr float goodScore = 75;   // for the first day's achievement
constexpr float greatScore = 90;  // counts on the leaderboard
constexpr float deliveredWell = 85;
constexpr int coldWarmerHealth = 1;
constexpr int allDaters = 15;  // a bit for each of the four daters
constexpr float vialFactor = 1.5f, chaliceBonus = 5;
constexpr char loveStory[] = "PIZZA_MY_HEART";

// Pairs a count of pizzas made on day 1 with the funnel point that finishOrder sends when the
// count matches exactly.
constexpr std::pair<int, FunnelPointsType> handedOver[] = {{1, FunnelPointsType::HANDED_1},
                                                           {2, FunnelPointsType::HANDED_2},
                                                           {3, FunnelPointsType::HANDED_3},
                                                           {4, FunnelPointsType::HANDED_4},
                                                           {5, FunnelPointsType::HANDED_5}};

// Some customers want the player himself to make their pizza. A picture made of toppings needs him, too: helpers can't
// lay it.
KitchenRules rulesFor(const CustomerDetails& customer, bool tutorial) {
    // Every other customer gets -1, which matches neither comparison below, so progress in the
    // love story can only change the rules for this one visitor.
    const int progress =
        customer.questId == "Valentine_Girl" ? PlayerProfile::getInstance()->getEventProgress(loveStory) : -1;
    const bool picture =
        std::ranges::any_of(customer.pizzas, [](const PizzaDefinition& pizza) { return !pizza.patternLabel.empty(); });
    // Progress 4 takes the helpers away and progress 1 switches off automatic cutting; the two
    // steps are independent of each other.
    return {.tutorial = tutorial,
            .helpers = !picture && customer.questId != "Weird" && progress != 4,
            .autoCut = progress != 1};
}

// Only sauce and cheese, as the first lesson teaches it.
bool isPlain(const PizzaDefinition& pizza) {
    // A pizza without any toppings also passes, since all_of is true for an empty range. A
    // half-and-half pizza never does, whatever lies on it.
    return !pizza.isHalfAndHalf() && std::ranges::all_of(pizza.toppings, [](Topping topping) {
        return topping == Topping::SAUCE || topping == Topping::CHEESE;
    });
}

// Customers "d1" to "d4" look for each other: an achievement if all four are served.
void noteDater(const std::string& type) {
    // The length is tested first, so that both characters exist when they are compared.
    if (type.size() != 2 || type[0] != 'd' || type[1] < '1' || type[1] > '4') return;
    PlayerProfile* profile = PlayerProfile::getInstance();
    // The digit chooses the bit: "d3" gives 1 << 2, which is 4, so known flags 3 become 7. Serving
    // the same dater twice changes nothing.
    const int known = profile->getDatersFlags() & allDaters, now = known | 1 << (type[1] - '1');
    // Once all four bits are set there is nothing left to record, and the achievement isn't
    // reported again on later visits.
    if (known == allDaters) return;
    profile->setDatersFlags(now);
    if (now == allDaters) AchievementSystem::getInstance()->TrackVariableValue(AchievementVariable::HELP_DATERS, 1);
}

// Averages the rolls of all ratings, including pizzas that weren't made. Whole-number division
// drops the rest: rolls of 10 and 5 give 7. The size is cast to int to keep the division signed,
// and an empty list gives 0 instead of dividing by zero.
int eggplantTip(const std::vector<PizzaRating>& ratings) {
    int sum = 0;
    for (const PizzaRating& rating : ratings) sum += rating.eggplantRoll;
    return ratings.empty() ? 0 : sum / int(ratings.size());
}

}  // namespace

// ======== Taken

void CounterLayer::onOrderAccepted(bool free) {
    const Character* guest = customer();
    if (!guest) return;
    // If there is nothing that the kitchen could make for him, he leaves.
    if (guest->details().pizzas.empty()) return dismissCustomer(true);
    const bool owed = kitchen()->firstPizzaLesson().isOwed() && PlayerProfile::getInstance()->getTutorialActive();
    // The first customer gets the lesson whatever he orders; a later one only if it is still owed
    // and all his pizzas are plain. An empty order would count as plain here, but it has already
    // been turned away above.
    const bool learns = isFirstCustomer() || (owed && std::ranges::all_of(guest->details().pizzas, isPlain));
    startOrder(rulesFor(guest->details(), day_ == 1 && learns), free);
    meters_->updateTabletNews();
}

// `countAsIncome` is false only for the oven's oil: the receipt lists that with the dough.
void CounterLayer::addFunds(int cents, bool countAsIncome) {
    // Cents are positive when the player gains. Supplies are counted as a cost, so the sign is
    // turned: -200 with false becomes a payment of 200.
    if (countAsIncome)
        book_.book(DayBook::Line::income, cents);
    else
        paySupplies(Topping::NONE, -cents);
}

// ======== Made

void CounterLayer::transferPizzasFromKitchen(std::vector<PizzaRating> ratings) {
    // The customer is looked up first but tested only after closeKitchen, so the kitchen closes
    // even if nobody stands at the counter any more.
    Character* guest = customer();
    // Changes the convention's crowd now, while the kitchen still hides the street and nobody can see it.
    shop()->updatePizzaConBackground(std::stoi(GameManager::getInstance()->getDayTime(clock_.elapsedShare())));
    closeKitchen();
    if (!guest) return;
    const CustomerDetails& details = guest->details();
    // A courier whose single rating shows everything as missing, say 2 of 2, is answered at once.
    // Nothing is scored and no boxes are shown. The pay is booked with the sign courierAnswer
    // gives it.
    if (details.isCourier() && ratings.size() == 1 && ratings[0].missingCount > 0 &&
        ratings[0].missingCount == ratings[0].orderedCount) {
        const CourierAnswer answer = courierAnswer(ratings, 0, 0, false, false);
        book_.book(DayBook::Line::refund, answer.pay);
        shop()->registerIncomeAnimation(answer.pay);
        guest->setMood(CustomerMood(answer.mood), true);
        return sayAtCounter(answer.line);
    }
    // Scores must be noted before the boxes are shown, because showBoxes takes the ratings over
    // and leaves this list moved from.
    noteScores(ratings);
    showBoxes(std::move(ratings), details.isCourier() || details.questId == "DoRere Intro");
}

// Needs a customer at the counter, as it reads his details without a test;
// transferPizzasFromKitchen makes sure of that. It only records and reports scores, while money
// and the total of pizzas wait for finishOrder.
void CounterLayer::noteScores(const std::vector<PizzaRating>& ratings) {
    Analytics* analytics = Analytics::getInstance();
    AchievementSystem* achievements = AchievementSystem::getInstance();
    const CustomerDetails& details = customer()->details();
    // An order without pizzas falls back on a default pizza, so the log below still has values for
    // slices and baking.
    const PizzaDefinition first = details.pizzas.empty() ? PizzaDefinition() : details.pizzas.front();
    const std::string code = getSystemLanguage(false), language = Translation::getUnifiedLanguageName(code);
    // Counts on from the player's total, which only grows when the pizzas are handed over.
    int number = int(achievements->getVariableValue(AchievementVariable::TOTAL_PIZZAS));
    for (const PizzaRating& rating : ratings) {
        if (rating.missingCount > 0) continue;  // not made: it has no score
        const float score = rating.score();
        scores_.push_back(score);
        ++number;
        if (day_ == 1 && score > goodScore)
            achievements->TrackVariableValue(AchievementVariable::GOOD_PIZZAS_DAY1, std::uint32_t(++goodPizzas_));
        // Adding 0.5 rounds the score to the nearest whole number: 84.5 is logged as 85. The
        // order's time is shared evenly among all ratings, so 90 seconds for 3 pizzas are logged
        // as 30 each. With a total of 7 before the order, the first pizza made is number 8.
        analytics->logPizzaMade(int(score + 0.5f), number, first.slices, first.wellDone,
                                std::uint32_t(orderSeconds() / float(ratings.size())),
                                language.empty() ? "en" : language, code);
        analytics->LogDetailedPizzaScore(number, rating);
    }
}

// ======== Handed over

void CounterLayer::finishOrder() {
    // The reference keeps the customer alive until the end of this method. He is used without a
    // test once takeOrder has returned an order, so an order must never be open without a customer
    // at the counter.
    engine::RefPtr<Character> guest(customer());
    const auto order = takeOrder();
    if (!order) return;
    if (day_ == 1 && isFirstCustomer()) PlayerProfile::getInstance()->setTutorialCompleted(true);

    AchievementSystem* achievements = AchievementSystem::getInstance();
    const bool courier = guest->details().isCourier();
    int made = 0;
    // Pizzas with something missing count neither for the total nor for the leaderboard or the
    // quests. A courier's pizza with a score of 92 passes both limits, one with 87 only the
    // courier's.
    for (const PizzaRating& rating : order->ratings) {
        if (rating.missingCount > 0) continue;
        ++made;
        if (rating.score() >= greatScore)
            GameCenterHelper::getInstance()->IncrementScore(playGamesId(customersLeaderboard), 1);
        achievements->TrackVariableIncrement(AchievementVariable::TOTAL_PIZZAS, 1);
        if (courier && rating.score() >= deliveredWell)
            achievements->TrackVariableIncrement(AchievementVariable::DELIVER_GOOD_PIZZAS, 1);
    }
    // Read before settling, because the sound at the end depends on whether the day's tips have
    // grown with this order.
    const int tipsBefore = book_.tips();
    const DialogueItem words = courier ? settleDelivery(*order, *guest) : settle(*order, *guest);
    noteDater(guest->details().customerType);
    guest->say(words);

    ++ordersServed_;
    Analytics::getInstance()->logCustomerServed();
    achievements->TrackVariableIncrement(AchievementVariable::DAY_CUSTOMERS_SERVED, 1);
    QuestManager::getInstance()->onPizzaMade(made);
    updateTablet();
    AudioManager::getInstance()->PlaySoundEffect(book_.tips() > tipsBefore ? "Audio/Finishing the order positive"
                                                                           : "Audio/Finishing the order negative");
    // Only an exact count sends a point: with 3 pizzas made today it is HANDED_3, and from the
    // sixth on there is none.
    if (day_ == 1)
        for (const auto& [pizzas, point] : handedOver)
            if (kitchen()->getPizzasMadeTodayAmount() == pizzas) Analytics::getInstance()->SendFunnelEvent(point);
}

// Books refund and tip. Returns what the customer says about his pizzas.
DialogueItem CounterLayer::settle(const CounterOrder& order, Character& guest) {
    GameManager* game = GameManager::getInstance();
    const CustomerDetails& details = guest.details();
    const int good = DynamicDifficultySystem::getInstance()->goodScore();

    // A quest ratio of 0 or more replaces the pizzas' mean score; a negative one means that the
    // pizzas decide. The vial multiplies before the chalice adds: 60 becomes 90, then 95. The
    // result stays within 100, so 80 with the vial, which would be 120, ends at 100. Complaint,
    // tip, refund and coins all use this final score.
    float score = details.questRatio >= 0 ? details.questRatio : meanScore(order.ratings);
    if (game->ch3FinaleContender && PlayerProfile::getInstance()->getChapter3VialUse()) score *= vialFactor;
    if (hasChalice_) score = std::min(100.0f, score) + chaliceBonus;
    score = std::min(100.0f, score);

    // Luck runs from 0 to 100 inclusive. The tip is reckoned from the base price, while the refund
    // further down uses the order's price.
    const int tip = tipFor({.basePrice = order.basePrice,
                            .score = score,
                            .goodScore = good,
                            .luck = int(engine::randomBelow(101)),
                            .eggplant = eggplantTip(order.ratings),
                            .pizzas = int(order.ratings.size()),
                            .toppingBonuses = toppingBonuses(details.pizzas),
                            .extraTips = game->getGiveExtraTips(),
                            .patience = guest.getPatientProcent(),
                            .fixedTip = details.extraAmount});

    // Stays empty when the score is good enough, and gotPizza receives it to choose the line the
    // customer says.
    const std::string complaint = score < float(good) ? spokenComplaint(order.ratings, day_) : "";
    DialogueItem words =
        DialogueSystem::getInstance()->getDialogueItem(guest.gotPizza(score, order.ratings, complaint, false));
    // Praise may be followed by what was still missing. A visitor who has his own line for bad pizzas first says what
    // was wrong.
    if (score >= float(good)) {
        if (const std::string wish = forgottenWish(order.ratings, day_); !wish.empty()) words.text += "\n" + wish;
    } else if (details.reactionBad != details.reactionGood && !complaint.empty()) {
        words.text = complaint + "\n" + words.text;
    }

    // refundFor returns a positive amount, which is booked and shown as a loss. Refund and tip are
    // decided separately.
    if (const int refund = refundFor(order.price, score); refund > 0) {
        book_.book(DayBook::Line::refund, -refund);
        shop()->registerIncomeAnimation(-refund);
    }
    // The book and the jar get the scaled tip, the quests the unscaled one. Coins come only
    // together with a tip.
    if (tip > 0) {
        takeTip(scaled(tip));
        QuestManager::getInstance()->onGotTip(tip);
        giveCoins(coinsFor(score));
    }
    return words;
}

// The courier's counterpart to settle: courierAnswer decides mood, pay and words together, and the
// pay is booked as income rather than as a tip. A mood of 0 leaves his present mood alone, and a
// pay of 0 is neither booked nor shown.
DialogueItem CounterLayer::settleDelivery(const CounterOrder& order, Character& courier) {
    const CustomerDetails& details = courier.details();
    const bool coldWarmer = GameManager::getInstance()->getWarmerHealth(day_) <= coldWarmerHealth;
    const CourierAnswer answer =
        courierAnswer(order.ratings, details.amount, DynamicDifficultySystem::getInstance()->goodScore(), coldWarmer,
                      details.skin.ends_with("2"));
    if (answer.mood > 0) courier.setMood(CustomerMood(answer.mood), true);
    if (answer.pay != 0) {
        addFunds(answer.pay, true);
        shop()->registerIncomeAnimation(answer.pay);
    }
    return DialogueSystem::getInstance()->getDialogueItem(answer.line);
}

// ======== Money beside the price

void CounterLayer::takeTip(int cents) {
    // Has to be booked before the jar is filled, since the level is reckoned from the day's tips
    // including this one. With the chalice the level isn't set here.
    book_.book(DayBook::Line::tip, cents);
    shop()->tipsJarIncomeAnimation(cents);
    if (!hasChalice_) shop()->setTipsJarFillProcent(float(book_.tips()) * 100 / fullJar);
}

void CounterLayer::giveCoins(int count) {
    if (count < 1) return;
    // The coins start from the middle of the tips jar, converted to world coordinates, or from the
    // middle of this layer if there is no jar.
    const engine::Sprite* jar = shop()->getTipsJarNode();
    meters_->flyCoins(count, jar ? jar->toWorld({jar->size().width / 2, jar->size().height / 2})
                                 : engine::Vec2(size().width / 2, size().height / 2));
    Analytics::getInstance()->logCoinsReceived(count, false);
    PlayerProfile::getInstance()->addCoinsToTodaysAverage({float(count)});
}

void CounterLayer::onCustomerGiveReward(int cents) {
    // Scaled once, so that the book, the animation and the analytics all show the same amount.
    const int reward = scaled(cents);
    addFunds(reward, true);
    shop()->registerIncomeAnimation(reward);
    Analytics::getInstance()->logRewardReceived(reward);
}

void CounterLayer::onCustomerGiveTips(int cents) {
    // Goes straight to the book and the jar: unlike the tip for an order, it brings no coins and
    // isn't reported to the quests.
    takeTip(scaled(cents));
}

void CounterLayer::onCustomerGetInvested(int cents) {
    // The amount comes in positive and leaves the till, hence the minus sign. It isn't scaled,
    // unlike rewards and tips.
    book_.book(DayBook::Line::invested, -cents);
    shop()->registerIncomeAnimation(-cents);
}
