/*
 * Collects the profiles of the day's pizzas and turns one of them into a published review in the
 * evening. During the day add() gathers them, and forceCurrentPizzaReview() may fix which pizza is
 * reviewed and how. endDay() then publishes according to the day's number and finally works out
 * the overall rating from the reviews.
 */
#include "Kitchen/TodaysPizzas.h"

#include <cmath>

#include "Content/GameManager.h"
#include "Engine/System/Random.h"
#include "Profile/PlayerProfile.h"
#include "Quests/AchievementSystem.h"
#include "Shell/Clock.h"
#include "Texts/ReviewSystem.h"

namespace {

constexpr int rivalsReviewDay = 33;  // from the next day on, one pizza is reviewed every evening
constexpr int rivalsBoxColor = 5;

void take(Pizza::PizzaProfile& profile, const ReviewItem& review) {
    profile.reviewGroup = review.starGroup;
    profile.reviewIndex = review.index;
}

ReviewItem draw(int stars, const std::string& key, int number = 0) {
    return ReviewSystem::getInstance()->getRandomReview(stars, key, number);
}

void publish(const Pizza::PizzaProfile& profile) {
    Pizza::saveProfile(&profile);
    PlayerProfile::getInstance()->setPieChartHasNewReview(true);
}

// Uses a pizza made only for its profile. If there is no review text or no pizza can be made,
// nothing is published.
void publishRivalsReview() {
    const ReviewItem review = draw(3, "Vorerava");
    Pizza* const pizza = review.text.empty() ? nullptr : Pizza::createWithOrder("[sa, ch, 6]");
    if (!pizza) return;
    Pizza::PizzaProfile profile = pizza->getProfile();
    profile.stars = review.starGroup;
    profile.boxColor = rivalsBoxColor;
    profile.reviewerName = review.reviewer;
    take(profile, review);
    publish(profile);
}

}  // namespace

int settleOverallRating() {
    const auto& reviews = Pizza::getReviewsCache();
    if (reviews.empty()) return 0;
    int sum = 0;
    for (const Pizza::PizzaProfile& review : reviews) sum += review.stars;
    // Rounds halves up: 4, 5, 4 and 5 stars have the mean 4.5 and give 5. Without reviews the
    // function has already returned 0 and left the stored rating alone.
    const int stars = int(std::floor(float(sum) / float(reviews.size()) + 0.5f));
    PlayerProfile::getInstance()->setOverallRating(stars);
    AchievementSystem::getInstance()->TrackVariableValue(AchievementVariable::PIECHART_STARS, stars);
    return stars;
}

void TodaysPizzas::add(const std::vector<Pizza::PizzaProfile>& profiles) {
    profiles_.insert(profiles_.end(), profiles.begin(), profiles.end());
}

// The pointer is valid only until the next add(), which may move the profiles in memory.
const Pizza::PizzaProfile* TodaysPizzas::getLastPizzaProfile() const {
    return profiles_.empty() ? nullptr : &profiles_.back();
}

Pizza::PizzaProfile* TodaysPizzas::getRandomPizzaProfile() {
    if (profiles_.empty()) return nullptr;
    return &profiles_[forced_ ? *forced_ : engine::randomBelow(std::uint32_t(profiles_.size()))];
}

void TodaysPizzas::forceCurrentPizzaReview(int stars, const std::string& tag, const std::string& gender, int number) {
    if (profiles_.empty()) return;
    // An index and not a pointer, so it still fits when add() makes the list grow. The pizza stays
    // chosen even if no review text is found below.
    forced_ = profiles_.size() - 1;
    const ReviewItem review = draw(stars, tag, number);
    if (review.text.empty()) return;
    Pizza::PizzaProfile& profile = profiles_.back();
    profile.stars = stars;
    profile.gender = gender;
    profile.reviewerName = review.reviewer;
    take(profile, review);
}

void TodaysPizzas::endDay() {
    const int day = GameManager::getInstance()->getCurrentDay();
    if (day == rivalsReviewDay) publishRivalsReview();
    if (day > rivalsReviewDay && !profiles_.empty()) publishOne();
    // Comes last, after the evening's review has been saved. Day 32 does nothing, day 33 publishes
    // the rival's review, and day 34 one of the day's own.
    if (day >= rivalsReviewDay) settleOverallRating();
}

void TodaysPizzas::publishOne() {
    Pizza::PizzaProfile& profile = *getRandomPizzaProfile();
    if (!forced_) {
        // -1 means that no review is chosen yet. The mascot may set one; otherwise one is drawn to
        // suit the pizza's stars. A forced review skips this and keeps its choice.
        profile.reviewIndex = -1;
        if (isMascotDue()) letMascotReview(profile);
    }
    if (profile.reviewIndex < 0) {
        const ReviewItem review = draw(profile.stars, "");
        if (!review.text.empty()) {
            take(profile, review);
            profile.reviewerName = review.reviewer;
        }
    }
    if (profile.reviewerName.empty()) profile.reviewerName = GameManager::getInstance()->getRandomReviewerName();
    publish(profile);
}

bool TodaysPizzas::isMascotDue() {
    const PlayerProfile* const profile = PlayerProfile::getInstance();
    if (!GameManager::getInstance()->isUpgradeUnlocked("PizzaMascot") || profile->getMascotReviewsAmount() <= 0)
        return false;
    // Drawn anew at each call, from 3 to 5 days. If the last mascot review was on day 40, the
    // chance is one in three on day 43, two in three on day 44, and certain from day 45.
    const int pause = 3 + int(engine::randomBelow(3));
    return pause <= GameManager::getInstance()->getCurrentDay() - profile->getMascotLastReviewDay();
}

void TodaysPizzas::letMascotReview(Pizza::PizzaProfile& profile) {
    const ReviewItem review = draw(0, "Mascot");
    // Without a text the index stays -1, and publishOne() draws an ordinary review instead.
    if (!review.text.empty()) {
        profile.stars = 5;
        take(profile, review);
    }
    PlayerProfile::getInstance()->useMascotReviewsAmount();
}
