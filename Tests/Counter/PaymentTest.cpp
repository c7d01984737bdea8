/*
 * Checks the money and the words at the counter: refunds, prices, complaints, the wishes that go
 * with praise, and the courier's answers. baked() lays out a pizza, served() rates it against an
 * order text with the game's own rating functions, and rated() makes a bare rating where only the
 * score matters. The ratings then go to complaintAbout(), forgottenWish() or courierAnswer().
 * Where a line is drawn at random, a test either seeds the generator or draws many times. The
 * difficulty level sits in a singleton, so a test that raises it has to put it back to 0.
 */
#include "Counter/Payment.h"

#include <gmock/gmock.h>

#include <set>

#include "Content/DynamicDifficultySystem.h"
#include "Content/OrderText.h"
#include "Customers/DialogueSystem.h"
#include "Engine/System/Random.h"
#include "Pizza/PizzaRules.h"
#include "PlayedGame.h"

namespace {

// The rating holds the demerit, not the score: rated(60) carries a demerit of 40, and no entry
// that says why.
PizzaRating rated(float score) {
    PizzaRating rating;
    rating.demerit = 100 - score;
    rating.orderedCount = 1;
    return rating;
}

PizzaRating missing() {
    PizzaRating rating = rated(0);
    rating.missingCount = 1;
    return rating;
}

TEST(Refund, GrowsAsThePizzaGetsWorse) {
    // The expected refunds follow price times the square root of (50 - score) / 50, cut to a whole
    // number. A score of 40 gives 1000 * sqrt(0.2) = 447.2, so 447; 49.9 gives 44.7, so 44. From
    // 50 upwards nothing is paid back.
    constexpr struct {
        int price;
        float score;
        int refund;
    } cases[] = {{1000, 0, 1000}, {1000, 40, 447}, {1000, 49, 141}, {1000, 49.9f, 44},
                 {1000, 50, 0},   {1000, 100, 0},  {0, 0, 0}};
    for (const auto& c : cases) EXPECT_EQ(refundFor(c.price, c.score), c.refund) << "score " << c.score;
}

class Payment : public PlayedGame {
protected:
    void SetUp() override { launch(); }
};

TEST_F(Payment, PriceOfAnOrder) {
    CustomerDetails customer;
    customer.pizzas.resize(2);
    customer.pizzas[0].toppings = {Topping::SAUCE, Topping::CHEESE};
    // A pizza costs 700 and each topping 100 more, so the first comes to 900 and the bare second
    // one to 700. With true the pizzas don't count: the customer's amount is the price.
    EXPECT_EQ(orderPrice(customer, false), 700 + 100 + 100 + 700);
    EXPECT_EQ(orderPrice(customer, true), 0);
    customer.amount = 350;
    EXPECT_EQ(orderPrice(customer, true), 350);
}

TEST_F(Payment, TheGravestFaultIsComplainedAbout) {
    PizzaRating first = rated(60), second = rated(60);
    const auto penalty = [](PizzaDemerit fault, float value, Topping topping = Topping::NONE) {
        PizzaDemeritEntry entry;
        entry.type = RatingLine::penalty;
        entry.fault = fault;
        entry.value = value;
        entry.topping = topping;
        return entry;
    };
    // Both texts are random picks, so the same seed is set before each and equal faults give equal
    // lines. first and second are captured by reference: the lambda sees the entries that are set
    // between its calls.
    const auto about = [&](PizzaDemerit fault, Topping topping) {
        engine::Random::seed(5);
        const std::string expected = game->getResponseTextForDemerit(fault, topping, false);
        engine::Random::seed(5);
        const std::string complaint = complaintAbout({first, second});
        EXPECT_FALSE(expected.empty());
        EXPECT_EQ(complaint, expected);
    };
    EXPECT_EQ(complaintAbout({first, second}), "");
    first.entries = {penalty(PizzaDemerit::WrongCutCount, 130)};
    about(PizzaDemerit::WrongCutCount, Topping::NONE);
    // The cutting faults have the largest values, 130 and 140, yet he complains of TooLittle, so
    // the largest single value doesn't settle it. Between the two shortages it does: ham with 105
    // comes before olives with 101.
    second.entries = {penalty(PizzaDemerit::TooLittle, 101, Topping::OLIVE), penalty(PizzaDemerit::NotCut, 140),
                      penalty(PizzaDemerit::TooLittle, 105, Topping::HAM)};
    about(PizzaDemerit::TooLittle, Topping::HAM);
}

// A pizza with sauce and cheese all over it and these pieces of pepperoni, evenly cut.
MadePizza baked(const std::vector<engine::Vec2>& pepperoni, int slices = 6) {
    MadePizza pizza;
    pizza.radius = 100;
    for (const Topping spread : {Topping::SAUCE, Topping::CHEESE})
        pizza.pieces[spread] = standardToppingPositions({}, pizza.radius);
    pizza.pieces[Topping::PEPPERONI] = pepperoni;
    // A cut runs right across and makes two slices, so 6 slices need 3 cuts, at 0, 60 and 120
    // degrees. slices has to be even: 5 would give just 2 cuts.
    for (int cut = 0; cut < slices / 2; ++cut) pizza.cuts.push_back({360.0f / float(slices) * float(cut)});
    return pizza;
}

PizzaRating served(const MadePizza& pizza, const std::string& order) {
    const PizzaDefinition wanted = parseOrderText(order).front();
    PizzaRating rating =
        wanted.isHalfAndHalf()
            ? rateHalfAndHalf(pizza, {wanted.toppings, wanted.secondHalfToppings}, wanted.slices, false, false, true)
            : rateRegular(pizza, wanted.toppings, wanted.slices, false, false, "", true);
    // The rating functions aren't given the order's text, so it is added here. Complaints and
    // wishes need it to tell an order for a half or a picture from one for a whole pizza.
    rating.orderedText = wanted.getOrderString();
    return rating;
}

TEST_F(Payment, GuestsComplainOfWhatTheySee) {
    using enum PizzaDemerit;
    // The standard layout has 18 places. heap puts 18 pieces on the first of them, twelve skips
    // the first 6, and shared takes every second place, which makes 9.
    const std::vector<engine::Vec2> all = standardToppingPositions({}, 100), heap(18, all.front());
    const std::vector<engine::Vec2> twelve(all.begin() + 6, all.end());
    std::vector<engine::Vec2> shared, aside = standardToppingPositions({1, 0}, 100);
    for (std::size_t i = 0; i < all.size(); i += 2) shared.push_back(all[i]);
    // This copy has to be made before aside shrinks to 5 pieces: turned needs the fully covered
    // half, so that the cut is what he complains about.
    MadePizza turned = baked(aside);
    turned.cuts = {{90}};
    aside.resize(5);
    MadePizza splashed = baked({});
    splashed.pieces[Topping::CHEESE] = {{60, 0}, {0, 60}, {-60, 0}};

    MadePizza twoHalves = baked(standardToppingPositions({0, 1}, 100));
    twoHalves.cuts = {{30}};
    twoHalves.pieces[Topping::MUSHROOM] = standardToppingPositions({0, -1}, 100);
    MadePizza mistaken = baked({}), both = baked(all);
    mistaken.pieces[Topping::MUSHROOM] = both.pieces[Topping::MUSHROOM] = all;

    const PizzaRating few = served(baked(shared), "[sa, ch, pe]"), heaped = served(baked(heap), "[sa, ch, pe]"),
                      good = served(baked(all), "[sa, ch, pe]"), half = served(baked(aside), "[sa, ch|sa, ch, pe]"),
                      across = served(twoHalves, "[sa, ch, mu|sa, ch, pe, 2]");
    // Even the strictest customer complains of what a half lacks, not of one piece that strayed onto the other half.
    aside.emplace_back(0, -20);
    // The level has to be set before served() runs, because the rating is made there. It goes back
    // to 0 before the table below, which rates more pizzas and expects the complaints of an
    // ordinary day.
    DynamicDifficultySystem::getInstance()->level = 100;
    const PizzaRating strict = served(baked(aside), "[sa, ch|sa, ch, pe]"),
                      everywhere = served(baked(all), "[sa, ch|sa, ch, pe]"),
                      acrossLate = served(twoHalves, "[sa, ch, mu|sa, ch, pe, 2]");
    DynamicDifficultySystem::getInstance()->level = 0;
    const struct {
        const char* what;
        std::vector<PizzaRating> ratings;
        PizzaDemerit fault;
        bool onHalf;
        Topping topping;
    } cases[] = {
        {"nine pieces, shared out", {few}, TooFewPieces, false, Topping::PEPPERONI},
        {"twelve", {served(baked(twelve), "[sa, ch, pe]")}, TooFewPieces, false, Topping::PEPPERONI},
        {"none at all", {served(baked({}), "[sa, ch, pe]")}, TooLittle, false, Topping::PEPPERONI},
        {"mushrooms instead", {served(mistaken, "[sa, ch, pe]")}, Unrequested, false, Topping::MUSHROOM},
        {"enough, in a heap", {good, heaped}, BadSpread, false, Topping::PEPPERONI},
        {"a half", {half}, TooLittle, true, Topping::PEPPERONI},
        {"nothing on a half", {served(baked({}), "[sa, ch|sa, ch, pe]")}, TooLittle, true, Topping::PEPPERONI},
        {"nine on a half, in a heap",
         {served(baked(std::vector(9, all.front())), "[sa, ch|sa, ch, pe]")},
         BadSpread,
         true,
         Topping::PEPPERONI},
        {"nine on a half, cut across", {served(turned, "[sa, ch|sa, ch, pe, 2]")}, CutAcross, false, Topping::NONE},
        {"a half, on a late day", {strict}, TooLittle, true, Topping::PEPPERONI},
        {"two full halves, cut across", {across}, CutAcross, false, Topping::NONE},
        {"the same on a late day", {acrossLate}, CutAcross, false, Topping::NONE},
        {"all over, though a half was ordered", {everywhere}, HalvesMixed, false, Topping::NONE},
        {"two halves, on two pizzas", {half, half}, TooLittle, true, Topping::PEPPERONI},
        {"a half and a whole pizza", {half, few}, TooFewPieces, false, Topping::PEPPERONI},
        {"cheese that nobody wanted", {served(splashed, "[sa]")}, Unrequested, false, Topping::CHEESE},
        {"six slices for eight", {served(baked(all), "[sa, ch, pe, 8]")}, WrongCutCount, false, Topping::NONE},
        {"pepperoni on both pizzas", {good, served(baked(all), "[sa, ch, mu]")}, TooLittle, false, Topping::MUSHROOM},
        {"pepperoni below the mushrooms", {good, served(both, "[sa, ch, mu]")}, Unrequested, false, Topping::PEPPERONI},
    };
    // 200 draws collect the lines that fit the fault, then 20 complaints have to be among them. A
    // line that the first loop missed could make the test fail by chance, so it draws far more
    // often.
    for (const auto& c : cases) {
        std::set<std::string> lines;
        for (int draw = 0; draw < 200; ++draw)
            lines.insert(game->getResponseTextForDemerit(c.fault, c.topping, c.onHalf));
        for (int draw = 0; draw < 20; ++draw)
            EXPECT_THAT(lines, testing::Contains(complaintAbout(c.ratings))) << c.what;
    }
}

TEST_F(Payment, WhoPraisesAPizzaStillCountsItsSlices) {
    const auto cut = [](int slices, const char* order) {
        return served(baked(standardToppingPositions({}, 100), slices), order);
    };
    const char *usual = "[sa, ch, pe]", *eight = "[sa, ch, pe, 8]";
    enum Wish { nothing, theUsualSix, anotherNumber };
    // An order without a number means six slices. Up to day 7 he explains that, from day 8 he uses
    // another line. If one pizza of the order names a number, as the 8 in the last row does, the
    // explanation is dropped even on day 3.
    const struct {
        const char* what;
        std::vector<PizzaRating> ratings;
        int day;
        Wish wish;
    } cases[] = {
        {"six, as usual", {cut(6, usual)}, 3, nothing},
        {"four for six", {cut(4, usual)}, 7, theUsualSix},
        {"two for six", {cut(2, usual)}, 3, theUsualSix},
        {"four for six, later", {cut(4, usual)}, 8, anotherNumber},
        {"six for eight", {cut(6, usual), cut(6, eight)}, 3, anotherNumber},
        {"four for six, but he did name a number", {cut(4, usual), cut(8, eight)}, 3, anotherNumber},
    };
    for (const auto& c : cases) {
        const std::string wish = forgottenWish(c.ratings, c.day);
        const bool six = wish == "But six slices, please, unless I say otherwise!";
        EXPECT_EQ(wish.empty() ? nothing : six ? theUsualSix : anotherNumber, c.wish) << c.what << ": " << wish;
    }
}

TEST_F(Payment, WhoPraisesAPizzaSaysWhatItCost) {
    const engine::Vec2 upper(1, 0), right(0, -1);
    const std::vector<engine::Vec2> all = standardToppingPositions({}, 100),
                                    half = standardToppingPositions(upper, 100);
    const auto with = [](std::vector<engine::Vec2> pieces, engine::Vec2 another) {
        pieces.push_back(another);
        return pieces;
    };
    const auto cutAt = [](MadePizza pizza, std::vector<MadePizza::Cut> cuts) {
        pizza.cuts = std::move(cuts);
        return pizza;
    };
    const auto strewn = [&](std::size_t pieces) {
        MadePizza pizza = baked(all);
        pizza.pieces[Topping::OLIVE].assign(all.begin(), all.begin() + std::ptrdiff_t(pieces));
        return pizza;
    };
    // The extra piece lies 10 past the border of the half, then all of them turn by 5 degrees
    // about the centre. They still form one half, but its border has left the cut at 0, so he
    // speaks of the cut and not of a stray piece.
    std::vector<engine::Vec2> aslant = with(half, {-90, -10});
    for (engine::Vec2& piece : aslant) piece = piece.rotatedAround({}, engine::toRadians(5));
    std::vector<engine::Vec2> oneSide = half;
    oneSide.insert(oneSide.end(), half.begin(), half.end());
    const char *whole = "[sa, ch, pe]", *halves = "[sa, ch|sa, ch, pe]", *twoSlices = "[sa, ch|sa, ch, pe, 2]";
    const char *apart = "Keep the halves apart next time!", *atCut = "But each half should end at a cut.",
               *evenly = "Please cut it evenly next time.", *allOver = "The pepperonis should be all over the pizza!";
    // A piece 60 or 30 beyond the border of the half has strayed, one at 8 still passes. Cuts at
    // 0, 40 and 120 make slices of 40, 80 and 60 degrees, which is too uneven; with 45 in the
    // middle they are 45, 75 and 60, and pass. Three unwanted olives are mentioned, two are not.
    // Bad spread comes before a wrong number of slices, as the row with four slices shows.
    const struct {
        const char* what;
        MadePizza pizza;
        const char *order, *wish;
    } cases[] = {
        {"a tidy half", baked(half), halves, ""},
        {"all over, though a half was ordered", baked(all), halves, apart},
        {"one piece has strayed", baked(with(half, {0, -60})), halves, apart},
        {"it hasn't strayed far, but no cut would help", baked(with(half, {0, -30})), halves, apart},
        {"one piece lies on the border", baked(with(half, {0, -8})), halves, ""},
        {"a cut beside the half", baked(standardToppingPositions(right, 100)), halves, atCut},
        {"a half that lies a little aslant", baked(aslant), halves, atCut},
        {"nine pieces in a heap", baked(std::vector(9, half.front())), halves,
         "The pepperonis should be all over that half!"},
        {"a cut across the half", cutAt(baked(half), {{90}}), twoSlices, atCut},
        {"uneven slices", cutAt(baked(all), {{0}, {40}, {120}}), whole, evenly},
        {"nearly even slices", cutAt(baked(all), {{0}, {45}, {120}}), whole, ""},
        {"18 pieces on one side", baked(oneSide), whole, allOver},
        {"the same, in four slices", baked(oneSide, 4), whole, allOver},
        {"a few that nobody wanted", strewn(3), whole, "But I never asked for olives."},
        {"two that have slipped from the hand", strewn(2), whole, ""},
    };
    // The pizzas are rated inside the loop, after the level is set, and a row has to bring the
    // same wish at both levels.
    for (const int level : {0, 100}) {
        DynamicDifficultySystem::getInstance()->level = level;
        for (const auto& c : cases)
            EXPECT_EQ(forgottenWish({served(c.pizza, c.order)}, 10), c.wish) << c.what << ", level " << level;
    }
    DynamicDifficultySystem::getInstance()->level = 0;

    std::vector<engine::Vec2> few;
    for (std::size_t i = 0; i < all.size(); i += 2) few.push_back(all[i]);
    MadePizza heap = baked({});
    heap.pieces[Topping::MUSHROOM] = oneSide;
    EXPECT_EQ(forgottenWish({served(baked(few), whole), served(heap, "[sa, ch, mu]")}, 10),
              "The mushrooms should be all over the pizza!")
        << "whatever box it is in";
}

// Whether a customer praises the pizza or frowns at it, he says what was wrong.
TEST_F(Payment, NobodyHasToGuessWhatWasWrong) {
    const std::vector<engine::Vec2> all = standardToppingPositions({}, 100);
    MadePizza pizza;
    pizza.radius = 100;
    for (const float rotation : {0.0f, 60.0f, 120.0f}) pizza.cuts.push_back({.rotation = rotation});
    // pizza is captured by reference, so a call rates it as it is at that moment. The test spoils
    // one pizza step by step: later checks build on earlier flaws, and the steps can't be swapped.
    const auto rate = [&] {
        return rateRegular(pizza, {Topping::SAUCE, Topping::CHEESE, Topping::OLIVE}, 6, false, false, "", true);
    };
    for (const Topping topping : {Topping::SAUCE, Topping::CHEESE, Topping::OLIVE}) pizza.pieces[topping] = all;
    EXPECT_EQ(forgottenWish({rate()}, 3), "");

    // With 12 olives he names the number 18 on day 3 but is silent on day 9. Two cuts instead of
    // three then make four slices for six, and the olives are still what he mentions.
    pizza.pieces[Topping::OLIVE].resize(12);
    EXPECT_THAT(forgottenWish({rate()}, 3), testing::HasSubstr("18")) << "of each topping";
    EXPECT_EQ(forgottenWish({rate()}, 9), "") << "he has heard it often enough";
    pizza.cuts.pop_back();
    EXPECT_THAT(forgottenWish({rate()}, 3), testing::HasSubstr("18")) << "the slices have cost him less";

    // A quarter without cheese outweighs both olives and slices, and he says so on day 9 too.
    // Missing sauce then outweighs the cheese.
    std::erase_if(pizza.pieces[Topping::CHEESE], [](engine::Vec2 place) { return place.x > 0 && place.y > 0; });
    EXPECT_THAT(forgottenWish({rate()}, 9), testing::HasSubstr("cheese")) << "a quarter without";
    pizza.pieces[Topping::SAUCE].clear();
    EXPECT_THAT(forgottenWish({rate()}, 9), testing::HasSubstr("sauce"));

    const auto twoSided = [&] {
        return complaintAbout(
            {rateHalfAndHalf(pizza, {{Topping::SAUCE}, {Topping::SAUCE, Topping::OLIVE}}, 6, false, false, true)});
    };
    EXPECT_THAT(twoSided(), testing::Not(testing::HasSubstr("half"))) << "there is no sauce anywhere";

    // Neither entry is a penalty, so there is no single fault to name. The larger loss gives the
    // reason instead: 45 for the sauce against 30 for the slicing.
    PizzaRating sloppy = rated(60);
    sloppy.orderedText = "[sa]";
    sloppy.entries = {{.value = 30, .type = RatingLine::slicing},
                      {.value = 45, .type = RatingLine::sauceCover, .topping = Topping::SAUCE}};
    EXPECT_THAT(complaintAbout({sloppy}), testing::HasSubstr("sauce")) << "many small flaws";
}

// A customer who ordered a smile of pepperoni, or pepperoni on one half, must not ask for a whole pizza of it: a player
// who believes him spoils the next one.
TEST_F(Payment, NobodyWantsMoreThanHeHasOrdered) {
    // The same gap comes in two forms, as a spread loss of 60 and as a BadSpread penalty of 110.
    // Both have to lead to the same answers.
    PizzaDemeritEntry gaps{.value = 60,
                           .type = RatingLine::spread,
                           .name = "",
                           .topping = Topping::PEPPERONI,
                           .onHalf = false,
                           .level = 0};
    PizzaDemeritEntry fault = gaps;
    fault.value = 110;
    fault.type = RatingLine::penalty;
    fault.fault = PizzaDemerit::BadSpread;
    for (const PizzaDemeritEntry& entry : {gaps, fault}) {
        PizzaRating pizza = rated(40);
        pizza.entries = {entry};
        pizza.tooFew = {Topping::PEPPERONI};
        pizza.orderedText = "[sa, ch, pe, @smile]";
        EXPECT_EQ(complaintAbout({pizza}), "");
        EXPECT_EQ(forgottenWish({pizza}, 3), "");
        for (int draw = 0; draw < 20; ++draw) {
            // onHalf is false in both entries, so the words for a half have to come from the
            // ordered text. That is why it changes between the two checks.
            pizza.orderedText = "[sa, ch|sa, ch, pe]";
            EXPECT_THAT(complaintAbout({pizza}), testing::HasSubstr("pepperoni on this half"));
            pizza.orderedText = "[sa, ch, pe]";
            EXPECT_THAT(complaintAbout({pizza}), testing::Not(testing::HasSubstr("half")));
        }
    }
}

// The courier's lines are picked at random: every line that he may say has to be in the dialogue table.
TEST_F(Payment, CourierPaysForWhatHeGets) {
    // 3000 is the full pay, and 70 has to be beaten: a score of 70 is still bad. One missing of
    // three leaves 2000, cold pizzas leave half. Missing or bad pizzas are judged before coldness,
    // which then takes nothing more off. One missing pizza alone, or no order, costs 700, but two
    // missing ones give 0. The last row expects 1200, more than the 500 of an even share, so pay
    // isn't a plain proportion.
    const struct {
        const char* what;
        std::vector<PizzaRating> ratings;
        bool cold;
        std::string line;
        int pay, mood;
    } cases[] = {
        {"nothing", {missing()}, false, "dorere_missing_all", -700, 2},
        {"no order", {}, false, "dorere_missing_all", -700, 2},
        {"one of three missing", {rated(90), missing(), rated(90)}, true, "dorere_missing_pizza", 2000, 1},
        {"none of two made", {missing(), missing()}, false, "dorere_missing_pizza", 0, 2},
        {"good ones", {rated(80), rated(90)}, false, "dorere_good_all", 3000, 0},
        {"great ones", {rated(95)}, false, "dorere_great_all", 3000, 0},
        {"cold ones", {rated(95), rated(95)}, true, "dorere_cold_pizzas", 1500, 1},
        {"all bad, by a hair", {rated(70), rated(70)}, true, "dorere_failed_all", 0, 2},
        {"three bad ones", {rated(60), rated(60), rated(60)}, false, "dorere_failed_3pizza", 0, 2},
        {"one bad", {rated(60), rated(80)}, false, "dorere_failed_1pizza", 1500, 1},
        {"five bad",
         {rated(60), rated(60), rated(60), rated(60), rated(60), rated(96)},
         false,
         "dorere_failed_4pizza",
         1200,
         1},
    };
    for (const auto& c : cases)
        for (int draw = 0; draw < 30; ++draw) {
            const CourierAnswer answer = courierAnswer(c.ratings, 3000, 70, c.cold, draw % 2);
            EXPECT_EQ(answer.pay, c.pay) << c.what;
            EXPECT_EQ(answer.mood, c.mood) << c.what;
            // The last character is the number of the variant, so variants have to stay single
            // digits. draw % 2 switches the last flag, so that the lines for both its values get
            // looked up.
            EXPECT_EQ(answer.line.substr(0, answer.line.size() - 1), c.line) << c.what;
            EXPECT_FALSE(DialogueSystem::getInstance()->getDialogueText(answer.line).empty()) << answer.line;
        }
    std::set<std::string> cold;
    for (int draw = 0; draw < 200; ++draw) cold.insert(courierAnswer({rated(80)}, 3000, 70, true, false).line);
    // ElementsAre compares in order, which works because std::set keeps the names sorted. Each of
    // the four has to turn up at least once, hence the 200 draws.
    EXPECT_THAT(cold, testing::ElementsAre("dorere_cold_pizzas1", "dorere_cold_pizzas2", "dorere_cold_pizzas3",
                                           "dorere_cold_pizzas4"))
        << "the fifth is for the best in town";
}

}  // namespace
