// What customers think of a pizza, worked out from its facts alone: pieces, cuts and bake.
#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include <algorithm>
#include <functional>
#include <map>

#include "Content/DynamicDifficultySystem.h"
#include "Content/GameManager.h"
#include "Pizza/PatternStorage.h"
#include "Pizza/PizzaRules.h"
#include "Profile/PlayerProfile.h"

using engine::Vec2;

namespace {

// With 100 as the radius, coordinates read as percentages of it.
constexpr float radius = 100;
const Vec2 right(0, -1), left(0, 1);  // where each half begins: it goes counter-clockwise from there

// Without a half these are the 18 places of a whole pizza; with one, the 9 of the half that begins
// there.
std::vector<Vec2> places(Vec2 half = {}) {
    return standardToppingPositions(half, radius);
}

// Strokes so close together that they cover every sample of the rating.
std::vector<Vec2> spread(std::function<bool(Vec2)> where = [](Vec2) { return true; }) {
    std::vector<Vec2> strokes;
    // A grid with steps of 10, cut to a circle of 90. The filter can leave out part of it, such as
    // one half.
    for (float x = -90; x <= 90; x += 10)
        for (float y = -90; y <= 90; y += 10)
            if (Vec2(x, y).length() <= 90 && where({x, y})) strokes.emplace_back(x, y);
    return strokes;
}

std::vector<MadePizza::Cut> cutAt(std::initializer_list<float> rotations) {
    std::vector<MadePizza::Cut> cuts;
    for (const float rotation : rotations) cuts.push_back({rotation});
    return cuts;
}

// Sauce, cheese and pepperoni, baked, in six slices.
MadePizza pepperoniPizza() {
    MadePizza pizza;
    pizza.radius = radius;
    pizza.of(Topping::SAUCE) = pizza.of(Topping::CHEESE) = spread();
    pizza.of(Topping::PEPPERONI) = places();
    pizza.bakeStage = 1;
    // Each cut goes right across, so three of them 60 degrees apart make six slices.
    pizza.cuts = cutAt({-90, -150, -210});
    return pizza;
}

using Faults = std::vector<PizzaDemerit>;

// Keeps the order of the rating's lines, so the lists expected in the tests depend on the order in
// which the rules complain.
Faults faultsOf(const PizzaRating& rating) {
    Faults faults;
    for (const PizzaDemeritEntry& entry : rating.entries)
        if (entry.type == RatingLine::penalty) faults.push_back(entry.fault);
    return faults;
}

std::string explain(const PizzaRating& rating) {
    std::string text;
    for (const PizzaDemeritEntry& entry : rating.entries)
        text += "\n  " + entry.name + " " + std::to_string(entry.value);
    return text;
}

class Rating : public testing::Test {
protected:
    // The level lives in a singleton that outlasts a test. Tests below raise it to 100, so it is
    // reset before and after each one.
    void SetUp() override { DynamicDifficultySystem::getInstance()->level = 0; }
    void TearDown() override { DynamicDifficultySystem::getInstance()->level = 0; }
};

}  // namespace

TEST_F(Rating, OfAPepperoniPizza) {
    const ToppingList usual = {Topping::SAUCE, Topping::CHEESE, Topping::PEPPERONI};
    struct Case {
        const char* what;
        // Spoils a fresh, faultless pizza in one way, so that the demerit can be traced to this
        // change.
        std::function<void(MadePizza&)> change;
        float demerit;
        Faults faults;
        bool wellDone = false, wheat = false;
    };
    // Keeps the first pieces. The count mustn't exceed 18, or resize() would add pieces in the
    // very middle.
    const auto pepperoni = [](std::size_t count) {
        return [count](MadePizza& pizza) { pizza.of(Topping::PEPPERONI).resize(count); };
    };
    // The count is copied into the inner function, which is called long after the outer one has
    // returned. Olives make a fourth topping, hence the division by 4 in the cases below.
    const auto olives = [](std::size_t count) {
        return [count](MadePizza& pizza) {
            pizza.of(Topping::OLIVE) = places();
            pizza.of(Topping::OLIVE).resize(count);
        };
    };
    // Amounts fit a full portion of twelve, cut to whole numbers: 9 pieces miss 25, 5 miss 58, and
    // 5 too many cost 41. Spread costs 100 * (1 - share²): 9 of 18 places give 75, and 5 of 18
    // give 92.28. A heap fills one place of 18, hence 1 / 324.
    const Case cases[] = {
        {"as ordered", [](MadePizza&) {}, 0, {}},
        // Demerits: 25 for the amount and 75 for the spread, 50 on average, for one of three toppings. Toppings weigh
        // 0.8, and the fault adds 10.
        {"half of the places", pepperoni(9), 50 / 3.0f * 0.8f + 10, {PizzaDemerit::BadSpread}},
        {"five pieces",
         pepperoni(5),
         (58 + 92.283951f) / 2 / 3 * 0.8f + 20,
         {PizzaDemerit::TooLittle, PizzaDemerit::BadSpread}},
        {"none at all", pepperoni(0), 100 / 3.0f * 0.8f + 30, {PizzaDemerit::TooLittle, PizzaDemerit::BadSpread}},
        {"everything in one heap",
         [](MadePizza& pizza) { pizza.of(Topping::PEPPERONI).assign(18, Vec2(33, 5)); },
         (0 + 100 * (1 - 1 / 324.0f)) / 2 / 3 * 0.8f + 10,
         {PizzaDemerit::BadSpread}},
        {"five olives too many", olives(5), 41 / 4.0f * 0.8f, {}},
        // At the sixth olive the customer complains. The complaint itself costs no points.
        {"six olives too many", olives(6), 50 / 4.0f * 0.8f, {PizzaDemerit::Unrequested}},
        {"no cheese",
         [](MadePizza& pizza) { pizza.of(Topping::CHEESE).clear(); },
         100 / 3.0f * 0.8f + 10,
         {PizzaDemerit::TooLittle}},
        {"baked once", [](MadePizza&) {}, 10, {PizzaDemerit::NotWellDone}, true},
        {"baked twice", [](MadePizza& pizza) { pizza.bakeStage = 2; }, 0, {}, true},
        {"regular dough", [](MadePizza&) {}, 10, {PizzaDemerit::NotWheatDough}, false, true},
        {"wheat dough", [](MadePizza& pizza) { pizza.wheat = true; }, 10, {PizzaDemerit::NotRegularDough}},
        {"not cut", [](MadePizza& pizza) { pizza.cuts.clear(); }, 30, {PizzaDemerit::NotCut}},
        {"eight slices",
         [](MadePizza& pizza) {
             // Two slices more than the six ordered is a third, cut to 33. That is averaged with
             // the faultless accuracy, and slicing weighs 0.2, so it costs 3.3 points. An uncut
             // pizza loses all 20 and 10 more for the fault.
             pizza.cuts = cutAt({0, -45, -90, -135});
         },
         33 / 2.0f * 0.2f,
         {}},
    };
    for (const Case& made : cases) {
        MadePizza pizza = pepperoniPizza();
        made.change(pizza);
        const PizzaRating rating = rateRegular(pizza, usual, 6, made.wellDone, made.wheat, "", true);
        EXPECT_NEAR(rating.demerit, made.demerit, 0.001f) << made.what << explain(rating);
        EXPECT_EQ(faultsOf(rating), made.faults) << made.what << explain(rating);
    }
}

TEST_F(Rating, OfHalves) {
    const ToppingList pepperoni = {Topping::SAUCE, Topping::CHEESE, Topping::PEPPERONI};
    const ToppingList mushroom = {Topping::SAUCE, Topping::CHEESE, Topping::MUSHROOM};
    const ToppingList bare = {Topping::CHEESE, Topping::MUSHROOM};
    // Six slices, regular bake and dough; just the two halves vary. Cuts are rated too, which
    // matters once they are cleared further down.
    const auto rate = [](const MadePizza& pizza, const ToppingList& first, const ToppingList& second) {
        return rateHalfAndHalf(pizza, {first, second}, 6, false, false, true);
    };
    MadePizza pizza = pepperoniPizza();
    pizza.of(Topping::PEPPERONI) = places(right);
    pizza.of(Topping::MUSHROOM) = places(left);
    EXPECT_FLOAT_EQ(rate(pizza, pepperoni, mushroom).demerit, 0);
    // The order doesn't say which half lies where, so the rating has to try the pizza both ways
    // round.
    EXPECT_FLOAT_EQ(rate(pizza, mushroom, pepperoni).demerit, 0) << "turned round it is the same pizza";

    // Sauce that isn't wanted on one half.
    const PizzaRating sauced = rate(pizza, pepperoni, bare);
    EXPECT_THAT(faultsOf(sauced), testing::Contains(PizzaDemerit::Unrequested)) << explain(sauced);
    // Sauce was wanted on one half, so a complaint about the whole pizza would be wrong.
    for (const PizzaDemeritEntry& entry : sauced.entries)
        EXPECT_TRUE(entry.fault != PizzaDemerit::Unrequested || entry.onHalf) << "the other half wanted it";

    // Nine pieces stray over the border of their half, by 3.2425 radii in all. How much that costs depends on how
    // strict the customers are.
    pizza.of(Topping::PEPPERONI) = places();
    const PizzaRating mixed = rate(pizza, pepperoni, mushroom);
    // Half the straying is multiplied by 10 for easy customers and by 100 for strict ones; a fifth
    // of that is weighed with 0.8. This gives 2.59 points here. Below it is 25.94, and 10 more
    // because the fault is now named.
    EXPECT_NEAR(mixed.demerit, 3.24246f / 2 * 10 / 5 * 0.8f, 0.001f) << explain(mixed);
    DynamicDifficultySystem::getInstance()->level = 100;
    const PizzaRating strict = rate(pizza, pepperoni, mushroom);
    EXPECT_NEAR(strict.demerit, 3.24246f / 2 * 100 / 5 * 0.8f + 10, 0.01f) << explain(strict);
    EXPECT_EQ(faultsOf(strict), Faults{PizzaDemerit::HalvesMixed});

    // Hardly any mushrooms on their half. The complaint must name the half, so the rating notes it.
    pizza.of(Topping::MUSHROOM).resize(3);
    const PizzaRating missing = rate(pizza, pepperoni, mushroom);
    const auto line = std::find_if(missing.entries.begin(), missing.entries.end(), [](const PizzaDemeritEntry& entry) {
        return entry.type == RatingLine::penalty && entry.topping == Topping::MUSHROOM;
    });
    ASSERT_NE(line, missing.entries.end()) << explain(missing);
    EXPECT_EQ(line->fault, PizzaDemerit::TooLittle);
    EXPECT_TRUE(line->onHalf);

    // On an uncut pizza the halves may meet at any angle: only the missing cut counts.
    pizza.cuts.clear();
    for (int angle = 0; angle < 360; angle += 15) {
        // Turns the border between the halves in steps of 15 degrees. The second half always
        // begins opposite the first, so the two fill the circle without overlapping.
        const Vec2 half(std::cos(engine::toRadians(float(angle))), std::sin(engine::toRadians(float(angle))));
        pizza.of(Topping::PEPPERONI) = places(half);
        pizza.of(Topping::MUSHROOM) = places(-half);
        const PizzaRating uncut = rate(pizza, pepperoni, mushroom);
        // The 30 points are the 20 that slicing can cost at most and 10 for the fault. Anything
        // above that would mean the halves were judged at the wrong angle.
        EXPECT_NEAR(uncut.demerit, 30, 0.001f) << angle << explain(uncut);
        EXPECT_EQ(faultsOf(uncut), Faults{PizzaDemerit::NotCut}) << angle;
    }

    // The same on both halves: nothing can be mixed.
    pizza = pepperoniPizza();
    EXPECT_FLOAT_EQ(rate(pizza, pepperoni, pepperoni).demerit, 0);
}

// Eggplant that nobody ordered costs no points, and may bring a tip.
TEST_F(Rating, OfASecretEggplantIsLeftToLuck) {
    MadePizza pizza = pepperoniPizza();
    pizza.of(Topping::EGGPLANT) = places();
    // The roll is random, so the best of a hundred is taken: a single low one proves nothing.
    const auto luckiest = [&pizza](const ToppingList& ordered) {
        int best = 0;
        for (int i = 0; i < 100; ++i)
            best = std::max(best, rateRegular(pizza, ordered, 6, false, false, "", true).eggplantRoll);
        return best;
    };
    const ToppingList usual = {Topping::SAUCE, Topping::CHEESE, Topping::PEPPERONI};
    EXPECT_FLOAT_EQ(rateRegular(pizza, usual, 6, false, false, "", true).demerit, 0);
    EXPECT_GT(luckiest(usual), 50);
    // When eggplant is ordered nothing is rolled, so even the best of a hundred is 0.
    EXPECT_EQ(luckiest({Topping::SAUCE, Topping::CHEESE, Topping::PEPPERONI, Topping::EGGPLANT}), 0);
}

TEST_F(Rating, OfHalvesCountsPiecesOnlyWithEggplant) {
    const auto amounts = [](const ToppingList& first, const ToppingList& second) {
        std::map<Topping, float> values;
        MadePizza pizza = pepperoniPizza();
        pizza.of(Topping::PEPPERONI).resize(6);
        // Picks the amounts that are rated for the whole pizza, leaving out penalties and lines
        // for one half. What remains shows whether pieces were counted across both halves.
        for (const auto& entry : rateHalfAndHalf(pizza, {first, second}, 6, false, false, false).entries)
            if (entry.type == RatingLine::amount && entry.level == 0 && !entry.onHalf)
                values[entry.topping] = entry.value;
        return values;
    };
    // Six pieces are half of a full portion of twelve, hence 50. Eggplant is ordered but none is
    // there, hence 100. Without eggplant in the order there are no such lines, although the same
    // pepperoni is short.
    const std::map<Topping, float> none, both = {{Topping::PEPPERONI, 50}, {Topping::EGGPLANT, 100}};
    EXPECT_EQ(amounts({Topping::PEPPERONI}, {Topping::PEPPERONI, Topping::MUSHROOM}), none);
    EXPECT_EQ(amounts({Topping::PEPPERONI}, {Topping::PEPPERONI, Topping::EGGPLANT}), both);
}

TEST_F(Rating, OfAPictureLaidCellForCell) {
    // Where any topping will do, the pattern is asked for with that topping's code, but the pieces
    // laid are still pepperoni and must be accepted.
    const std::pair<const char*, Topping> pictures[] = {{"smile", Topping::PEPPERONI},
                                                        {"leo", Topping::PEPPERONI},
                                                        {"scorpio", Topping::ANY},
                                                        {"cancer", Topping::ANY}};
    for (const auto& [label, topping] : pictures) {
        const auto grid = PatternStorage::getPattern(label, GameManager::getInstance()->getCodeFromTopping(topping));
        MadePizza pizza = pepperoniPizza();
        auto& pieces = pizza.of(Topping::PEPPERONI);
        pieces.clear();
        for (std::size_t row = 0; row < grid.size(); ++row)
            for (std::size_t column = 0; column < grid[row].size(); ++column)
                if (grid[row][column]) pieces.emplace_back(float(column) * 17 - 60, 70 - float(row) * 13);
        const ToppingList ordered = {Topping::SAUCE, Topping::CHEESE, topping};
        const PizzaRating followed = rateRegular(pizza, ordered, 6, false, false, label, true);
        EXPECT_FLOAT_EQ(followed.demerit, 0) << label << explain(followed);

        // Three pieces in a row have no height, and without pieces there is nothing to measure: the rating mustn't
        // divide by zero.
        pieces.assign({{-20, 0}, {0, 0}, {20, 0}});
        // The pieces are there but form no picture, so a good part of the points must go.
        EXPECT_GT(rateRegular(pizza, ordered, 6, false, false, label, true).demerit, 20) << label;
        pieces.clear();
        const PizzaRating ignored = rateRegular(pizza, ordered, 6, false, false, label, true);
        // A missing picture costs as much as a missing topping: all of one topping out of three,
        // weighed with 0.8, and 10 for the fault.
        EXPECT_NEAR(ignored.demerit, 100 / 3.0f * 0.8f + 10, 0.001f) << label << explain(ignored);
    }
}

// The helper's middle pieces lie exactly between two rows of the pattern: rounding must not toss them to and fro.
TEST_F(Rating, OfAPictureForWhichAHelperLaidTheUsual) {
    PizzaRating rating;
    MadePizza pizza;
    // The first size is a hair below the second. Rounding could send a piece to another row at one
    // of them and not at the other.
    for (const float size : {29.9999981f, 30.0f, 100.0f}) {
        pizza.radius = size;
        pizza.of(Topping::PEPPERONI) = standardToppingPositions({}, size);
        // The rating adds to the list, so without this the front would still be the line of the
        // first size.
        rating.entries.clear();
        rateToppingByPattern(pizza, Topping::ANY, "cancer", rating);
        // 15 of 31 are right at each size, which leaves a demerit of about 51.61.
        EXPECT_NEAR(rating.entries.front().value, 100 - 15 * 100 / 31.0f, 0.001f) << size;
    }
}

// Half the sauce is half the sauce, however large the screen shows the pizza.
TEST_F(Rating, OfSauceIsTheSameOnEveryScreen) {
    for (int height = 320; height <= 1440; height += 10) {
        MadePizza pizza;
        // The pizza grows with the height of the screen: 187 at 768, about 78 at 320 and 351 at
        // 1440. The strokes are scaled by the same measure, so they cover the same share.
        pizza.radius = 187 * float(height) / 768;
        for (const Vec2 stroke : spread([](Vec2 at) { return at.x < 0; }))
            pizza.of(Topping::SAUCE).push_back(stroke * (pizza.radius / radius));
        PizzaRating rating;
        rateSauceAndCheese(pizza, true, false, {}, rating, "");
        // 56 of 93 samples are covered. The squares come from missingShare(): small gaps weigh more than their share.
        EXPECT_NEAR(rating.entries.front().value, 100 - 100 * (56 * 56) / (93 * 93.0f), 0.001f) << height;
    }
}

TEST_F(Rating, OfCuts) {
    struct Case {
        int ordered;
        std::vector<MadePizza::Cut> cuts;
        // The plain lines by name, without penalties. A line that is absent here must be absent
        // from the rating too, because the whole map is compared.
        std::map<std::string, float> lines;
        Faults faults;
        int difficulty = 0;
    };
    const char *amount = "Slices amount:", *even = "Slices accuracy:", *done = "Slicing accuracy:";
    // Missing or extra slices are measured against those ordered: 6 instead of 8 is 25. Evenness
    // goes by the cuts that were made, so three at 60 degrees are even although eight slices were
    // ordered. Being 10 degrees off out of 60 gives 100 / 6, but 5 out of 45 is let pass. Where
    // the first cut lies doesn't matter.
    const Case cases[] = {
        {8, cutAt({0, -45, -90, -135}), {{amount, 0}, {even, 0}}, {}},
        {8, cutAt({0, -60, -120}), {{amount, 25}, {even, 0}}, {}, 100},
        {0, {}, {{amount, 0}, {even, 0}}, {}},
        {6, {}, {{amount, 100}, {done, 100}}, {PizzaDemerit::NotCut}},
        // Without a cut, and with one slice ordered, only the number of slices is rated.
        {1, {}, {{amount, 100}}, {PizzaDemerit::WrongCutCount}},
        {0, cutAt({-90}), {{amount, 100}, {even, 0}}, {PizzaDemerit::WrongCutCount}},
        {8, cutAt({0, 40, 90, 135}), {{amount, 0}, {even, 0}}, {}},
        {6, cutAt({0, 50, 120}), {{amount, 0}, {even, 100 / 6.0f}}, {}, 100},
        // One cut is a third of a slice off: only a strict customer minds.
        {6, cutAt({0, 40, 120}), {{amount, 0}, {even, 100 / 3.0f}}, {}},
        {6, cutAt({0, 40, 120}), {{amount, 0}, {even, 100 / 3.0f}}, {PizzaDemerit::UnevenCuts}, 100},
        {6, cutAt({-330, -270, -210}), {{amount, 0}, {even, 0}}, {}},
    };
    for (const Case& made : cases) {
        MadePizza pizza;
        pizza.cuts = made.cuts;
        // Set for each case, since the one before may have left it at 100.
        DynamicDifficultySystem::getInstance()->level = made.difficulty;
        PizzaRating rating;
        rateCuts(pizza, made.ordered, rating);
        std::map<std::string, float> lines;
        for (const auto& entry : rating.entries)
            if (entry.level == 0) lines[entry.name] = std::round(entry.value * 1000) / 1000;
        std::map<std::string, float> expected = made.lines;
        for (auto& [name, value] : expected) value = std::round(value * 1000) / 1000;
        const std::string what =
            std::to_string(made.ordered) + " slices ordered, cuts: " + std::to_string(made.cuts.size());
        EXPECT_EQ(lines, expected) << what;
        EXPECT_EQ(faultsOf(rating), made.faults) << what << explain(rating);
    }
}

TEST_F(Rating, AddsUp) {
    struct Case {
        std::vector<float> penalties;
        float slicing, toppings, demerit;
    };
    // Slicing weighs 0.2 and toppings 0.8: 50 * 0.2 + 20 * 0.8 = 26. A penalty adds what it has
    // above 100, so 110 adds 10, and 100 adds nothing. The last case would come to 155 and stops
    // at 100.
    const Case cases[] = {
        {{}, 50, 20, 26}, {{110}, 50, 20, 36}, {{120, 100}, 50, 20, 46}, {{120, 120, 120}, 95, 95, 100}};
    for (const Case& judged : cases) {
        PizzaRating rating;
        rating.entries.push_back({.value = judged.slicing, .type = RatingLine::slicing});
        rating.entries.push_back({.value = judged.toppings, .type = RatingLine::spread, .topping = Topping::HAM});
        for (const float value : judged.penalties)
            rating.entries.push_back({.value = value, .type = RatingLine::penalty, .level = 3});
        processRatings(rating);
        EXPECT_NEAR(rating.demerit, judged.demerit, 0.0001f) << explain(rating);
    }
    // Pieces that nobody wanted never help a bad pizza.
    PizzaRating bare;
    // Averaging both lines would give (100 + 8) / 2 * 0.8 = 43.2, so unwanted ham would make up
    // for missing sauce. The line is left out where it would help, and 80 remains.
    bare.entries = {{.value = 100, .type = RatingLine::sauceCover, .topping = Topping::SAUCE},
                    {.value = 8, .type = RatingLine::unrequested, .topping = Topping::HAM}};
    processRatings(bare);
    EXPECT_NEAR(bare.demerit, 80, 0.0001f) << explain(bare);

    PlayerProfile::getInstance()->setUpgradeUnlocked("HappyFolks", true);
    // Cuts off lines that the first run may have added, so that the second starts from the same
    // two. The upgrade then takes 5 points off the demerit.
    bare.entries.resize(2);
    processRatings(bare);
    EXPECT_NEAR(bare.demerit, 75, 0.0001f) << explain(bare);
    // The profile is shared with other tests. The check above is an EXPECT, so this line is
    // reached even if it fails.
    PlayerProfile::getInstance()->setUpgradeUnlocked("HappyFolks", false);

    // The limits 95, 90, 80 and 70 belong to the better side. There is no rating without a star,
    // even for a score below zero.
    const std::pair<float, int> stars[] = {{95, 5}, {94.99f, 4}, {90, 4},     {89.99f, 3},
                                           {80, 3}, {70, 2},     {69.99f, 1}, {-3, 1}};
    for (const auto& [score, expected] : stars) EXPECT_EQ(PizzaRating::starsForScore(score), expected) << score;
}
