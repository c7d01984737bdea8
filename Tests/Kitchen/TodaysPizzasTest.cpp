// Which pizza of the day is reviewed, and by whom.
#include "Kitchen/TodaysPizzas.h"
#include "PlayedGame.h"
#include "Texts/ReviewSystem.h"

namespace {

// Checks which finished pizza of a day gets into the cache of reviews, with how many stars, and
// what that does to the overall rating. make() sets the day and starts a new list of pizzas,
// endDay() then picks the review, and the tests read the result from the cache and the profile.
// The cache belongs to Pizza and not to a single object, so it is emptied before each test and
// grows from one make() to the next.
class TodaysPizzasTest : public PlayedGame {
protected:
    TodaysPizzasTest() {
        launch();
        Pizza::ResetReviewsCache();
    }
    // Begins `day`, with a finished pizza for each of `stars`.
    void make(int day, const std::vector<int>& stars) {
        game->setCurrentDay(day);
        today = {};
        for (const int each : stars) {
            Pizza::PizzaProfile profile;
            profile.stars = each;
            today.add({profile});
        }
    }
    std::string reviewOf(const Pizza::PizzaProfile& profile) const {
        return ReviewSystem::getInstance()->getReview(profile.reviewGroup, profile.reviewIndex).text;
    }

    TodaysPizzas today;
};

}  // namespace

TEST_F(TodaysPizzasTest, ReviewsBeginWithTheRivalsOwn) {
    make(32, {5});
    today.endDay();
    EXPECT_TRUE(Pizza::getReviewsCache().empty());

    make(33, {5});
    today.endDay();
    ASSERT_EQ(Pizza::getReviewsCache().size(), 1u);
    EXPECT_EQ(Pizza::getReviewsCache()[0].stars, 3) << "whatever was made";
    EXPECT_EQ(profile->getOverallRating(), 3);
    EXPECT_TRUE(profile->getPieChartHasNewReview());

    // A day without pizzas adds no review, so the cache keeps its single entry.
    make(34, {});
    today.endDay();
    EXPECT_EQ(Pizza::getReviewsCache().size(), 1u);

    // Three pizzas, but one review: the ratings are now 3 and 4, on average 3.5.
    make(34, {4, 4, 4});
    today.endDay();
    ASSERT_EQ(Pizza::getReviewsCache().size(), 2u);
    EXPECT_NE(reviewOf(Pizza::getReviewsCache()[1]), "");
    EXPECT_NE(Pizza::getReviewsCache()[1].reviewerName, "");
    EXPECT_EQ(profile->getOverallRating(), 4) << "3.5 is rounded up";
}

TEST_F(TodaysPizzasTest, ACustomerMayInsistOnHisReview) {
    make(40, {2});
    today.forceCurrentPizzaReview(5, "Vorerava", "f", 0);
    // A later pizza with a blank profile, which would show if the last one were reviewed.
    today.add({Pizza::PizzaProfile()});
    today.endDay();
    ASSERT_EQ(Pizza::getReviewsCache().size(), 1u);
    const Pizza::PizzaProfile& first = Pizza::getReviewsCache()[0];
    EXPECT_GE(first.stars, 2) << "of the pizza that he got, not of the last one";

    // The mascot reviews a pizza now and then, but not when a customer insists on his review.
    game->unlockUpgrade("PizzaMascot");
    profile->setMascotReviewsAmount(1);
    profile->setMascotLastReviewDay(35);
    make(40, {1});
    today.forceCurrentPizzaReview(1, "nobody of that name", "m", 0);
    today.endDay();
    EXPECT_EQ(profile->getMascotReviewsAmount(), 1);
    // The same day and pizza as before, only without the insisting customer: now the mascot's one
    // review is used up.
    make(40, {1});
    today.endDay();
    EXPECT_EQ(profile->getMascotReviewsAmount(), 0);
    EXPECT_EQ(Pizza::getReviewsCache().back().stars, 5) << "he loves them all";
    EXPECT_NE(reviewOf(Pizza::getReviewsCache().back()), "");
}
