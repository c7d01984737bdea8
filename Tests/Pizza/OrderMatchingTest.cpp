// Which finished pizza was meant for which ordered one.
#include "Pizza/OrderMatching.h"

#include "Content/OrderText.h"
#include "Quests/AchievementSystem.h"
#include "Shop.h"

namespace {

// `meant` says which order each box fits. With any other order the box loses 50 points.
struct Boxes {
    // The index is the number of the box. Each text must hold at least one pizza in brackets,
    // because match() takes the front of what it parses to.
    std::vector<std::string> meant;

    OrderMatch match(const std::string& orders) {
        const std::vector<PizzaDefinition> ordered = parseOrderText(orders);
        // The matcher asks for ratings by box number and ordered pizza, and it learns how many
        // boxes there are from `meant`. A text with several pizzas still counts as one box.
        return matchOrder(ordered, int(meant.size()), [this](int box, const PizzaDefinition& pizza) {
            PizzaRating rating;
            rating.demerit = parseOrderText(meant[std::size_t(box)]).front() == pizza ? 0 : 50;
            return rating;
        });
    }
};

}  // namespace

TEST(OrderMatching, FindsTheBestArrangement) {
    struct Case {
        const char* what;
        const char* orders;
        std::vector<std::string> boxes;
        // The mean is taken over the ordered pizzas. With one wrong it is (100 + 50) / 2 = 75,
        // with one missing (100 + 100 + 0) / 3. A surplus box doesn't lower it.
        float mean;
    };
    const Case cases[] = {
        {"swapped", "[pe][mu]", {"[mu]", "[pe]"}, 100},
        {"twins", "[pe][pe]", {"[pe]", "[pe]"}, 100},
        // In the next five orders the two pizzas look alike to a hurried eye.
        {"one well done", "[pe, wd][pe]", {"[pe]", "[pe, wd]"}, 100},
        {"the other well done", "[pe][pe, wd]", {"[pe, wd]", "[pe]"}, 100},
        {"one on wheat", "[pe, wt][pe]", {"[pe]", "[pe, wt]"}, 100},
        {"one with a face", "[pe, @smile][pe]", {"[pe]", "[pe, @smile]"}, 100},
        {"one in any slices", "[pe, anycuts][pe]", {"[pe]", "[pe, anycuts]"}, 100},
        {"halves", "[pe|mu][pe|ol]", {"[pe|ol]", "[pe|mu]"}, 100},
        {"three of them", "[pe][mu][ol]", {"[ol]", "[pe]", "[mu]"}, 100},
        {"one wrong", "[pe][mu]", {"[ol]", "[pe]"}, 75},
        {"one missing", "[pe][mu][ol]", {"[ol]", "[pe]"}, 200 / 3.0f},
        {"one too many", "[pe][mu]", {"[mu]", "[pe]", "[ol]"}, 100},
    };
    for (const Case& handed : cases) {
        Boxes boxes{handed.boxes};
        const OrderMatch match = boxes.match(handed.orders);
        EXPECT_FLOAT_EQ(match.meanScore, handed.mean) << handed.what;
        // There is one pair for each ordered pizza, however many boxes were handed over.
        EXPECT_EQ(match.pairs.size(), parseOrderText(handed.orders).size()) << handed.what;
    }
    EXPECT_TRUE(Boxes{}.match("").pairs.empty());

    // The pepperoni pizza was ordered first, but its pair comes last, since the only box went to
    // the mushroom pizza. An ordered pizza without a box comes after the matched ones.
    const PizzaRating missing = Boxes{{"[mu]"}}.match("[pe][mu]").pairs.back().rating;
    EXPECT_EQ(missing.missingCount, 1);
    // The matching leaves this count at 0. It is filled in by the time rateOrder() returns, as the
    // tests below show.
    EXPECT_EQ(missing.orderedCount, 0);
    EXPECT_EQ(missing.demerit, 100);
}

class HandOverTest : public Shop {
protected:
    // Makes a finished pizza from the text of each box, puts it into the scene and rates them all
    // together. The 7 and the "f" are the box colour and the gender that must turn up again in the
    // profiles.
    HandOver handOver(const std::string& orders, const std::vector<std::string>& boxes, bool rateCuts = true) {
        std::vector<Pizza*> pizzas;
        for (const std::string& box : boxes) pizzas.push_back(put(Pizza::createWithOrder(box)));
        return rateOrder(parseOrderText(orders), pizzas, rateCuts, 7, "f");
    }
    static int counted(const char* variable) {
        return int(AchievementSystem::getInstance()->getVariableValue(variable));
    }
};

TEST_F(HandOverTest, TellsTheCounterAndTheReviews) {
    // The boxes come in another order than the pizzas were ordered, the halves are turned round,
    // and the corn pizza is one too many.
    const HandOver result =
        handOver("[sa, ch, pe, %5][sa, ch|sa, ch, mu]", {"[sa, ch, mu|sa, ch]", "[sa, ch, pe]", "[sa, ch, co]"});
    ASSERT_EQ(result.ratings.size(), 2u);
    // Ratings follow the boxes, not the orders: pepperoni was ordered first but lies in the second
    // box, so its rating is the last of the two.
    const PizzaRating& pepperoni = result.ratings.back();
    // The bonus of 5 isn't part of the text. It is carried in a field of its own, checked below.
    EXPECT_EQ(pepperoni.orderedText, "[sa, ch, pe]");
    EXPECT_EQ(pepperoni.madeText, "[sa,ch,pe]");
    EXPECT_EQ(pepperoni.orderedCount, 2);
    EXPECT_EQ(pepperoni.bonus, 5);

    // A profile is made for each box, even for the one without a rating. That is why there are
    // three profiles but two ratings.
    ASSERT_EQ(result.profiles.size(), 3u);
    for (const Pizza::PizzaProfile& profile : result.profiles) {
        EXPECT_EQ(profile.boxColor, 7);
        EXPECT_EQ(profile.gender, "f");
        EXPECT_EQ(profile.reviewIndex, -1);
    }
    EXPECT_EQ(result.profiles[0].stars, 5);
    EXPECT_EQ(result.profiles[2].stars, 0) << "nobody had ordered it";

    EXPECT_EQ(counted(AchievementVariable::TOTAL_HALF_PIZZAS), 1);
    EXPECT_EQ(counted(AchievementVariable::TOTAL_PEPPERONI_PIZZAS), 1);
    // Counters and new recipes go by what was made, so the corn pizza counts although nobody
    // ordered it.
    EXPECT_EQ(counted(AchievementVariable::TOTAL_CORN_PIZZAS), 1);
    EXPECT_TRUE(profile->isRecipeNew("pepperoni"));
    EXPECT_TRUE(profile->isRecipeNew("corn"));
    EXPECT_TRUE(pilot->findText("New Recipe Discovered"));
}

TEST_F(HandOverTest, UncutPizzasAreJudgedAlikeInEveryBox) {
    const std::string pepperoni = "[sa, ch, pe, 0]";
    // The second pizza is a plain one and then one in halves. It is ordered uncut, while the
    // pepperoni pizza is ordered in slices and handed over uncut.
    for (const std::string other : {"[sa, ch, 0]", "[sa, ch|sa, ch, mu, 0]"}) {
        // The pepperoni pizza lies in the first box here and in the second box below, so its
        // rating is at the front and then at the back.
        const float first = handOver("[sa, ch, pe]" + other, {pepperoni, other}).ratings.front().score();
        const float second = handOver("[sa, ch, pe]" + other, {other, pepperoni}).ratings.back().score();
        EXPECT_EQ(first, second) << "beside " << other;
    }
    // The flag tells that the pizza has no cuts, even where the customer takes it in any slices.
    EXPECT_TRUE(handOver("[sa, ch, anycuts]", {"[sa, ch, 0]"}).ratings.front().uncut);
}

TEST_F(HandOverTest, OfNothingSaysHowMuchIsMissing) {
    const HandOver nothing = handOver("[pe][mu][ol]", {});
    // Without boxes there is one rating for the whole order, not one for each pizza. It carries
    // the count of the three missing ones.
    ASSERT_EQ(nothing.ratings.size(), 1u);
    EXPECT_EQ(nothing.ratings.front().missingCount, 3);
    EXPECT_EQ(nothing.ratings.front().orderedCount, 3);
    EXPECT_EQ(nothing.ratings.front().orderedText, "[]");
    EXPECT_TRUE(nothing.profiles.empty());
    // The reverse case: a box but no order gives no ratings at all.
    EXPECT_TRUE(handOver("", {"[pe]"}).ratings.empty());
}

TEST_F(HandOverTest, GoodShrimpPizzasRaiseTheRank) {
    // Rank before and after the fifth good shrimp pizza; a lower number is better. 30 becomes 20,
    // but 25 becomes 19 and not 15, and 12 stays as it is.
    const std::pair<int, int> ranks[] = {{30, 20}, {25, 19}, {12, 12}};
    for (const auto& [before, after] : ranks) {
        profile->setChapter3GoodShrimpPizzas(3);
        profile->setChapter3Ranking(before);
        // The shrimp pizza itself is good, but it answers an order for pepperoni, so the count
        // stays at 3.
        handOver("[pe]", {"[sa, ch, sh]"});
        EXPECT_EQ(profile->getChapter3GoodShrimpPizzas(), 3) << "not what was ordered";
        handOver("[sa, ch, sh]", {"[sa, ch, sh]"});
        EXPECT_EQ(profile->getChapter3Ranking(), before);
        // The pizza above made it four, and these two would make six. The count stops at five, and
        // that is where the rank changes.
        for (int i = 0; i < 2; ++i) handOver("[sa, ch, sh]", {"[sa, ch, sh]"});
        EXPECT_EQ(profile->getChapter3GoodShrimpPizzas(), 5);
        EXPECT_EQ(profile->getChapter3Ranking(), after);
    }
}
