/*
 * Reads reviews from a table into groups by stars and hands out copies, drawn at random or picked
 * by group and index. Until initialize() has run, every request gives an empty review.
 */
#include "Texts/ReviewSystem.h"

#include "Content/TextTable.h"
#include "Texts/AnyLine.h"

namespace {

constexpr int mostStars = 5;

}  // namespace

ReviewSystem* ReviewSystem::getInstance() {
    static ReviewSystem system;
    return &system;
}

void ReviewSystem::initialize(const std::string& fileName) {
    // Loading again replaces the old reviews instead of adding to them.
    groups_.clear();
    for (TableReader table(fileName, 5); table.next();) {
        auto& group = groups_[table.number(0)];
        // The size before the insertion becomes the review's index, which getReview() can use to
        // find it again.
        group.push_back(
            {table.text(1), table.text(2), table.text(3), table.number(4), table.number(0), int(group.size())});
    }
}

ReviewItem ReviewSystem::getRandomReview(int stars, const std::string& key, int number) const {
    // 0 stars need a `key`: characters like the mascot write without having tasted a pizza.
    if (stars < (key.empty() ? 1 : 0) || stars > mostStars) return {};
    std::vector<const ReviewItem*> suitable;
    for (const auto& [group, reviews] : groups_) {
        // Group 0 joins the draw for every rating.
        if (group != 0 && group != stars) continue;
        for (const ReviewItem& review : reviews)
            if (review.key == key && (key.empty() || review.number < 1 || review.number == number))
                suitable.push_back(&review);
    }
    return suitable.empty() ? ReviewItem() : *anyLine(suitable);
}

ReviewItem ReviewSystem::getReview(int starGroup, int index) const {
    const auto group = groups_.find(starGroup);
    if (group == groups_.end() || starGroup < 0 || starGroup > mostStars) return {};
    const std::vector<ReviewItem>& reviews = group->second;
    // Only -1 draws at random; other indexes outside the group give an empty review.
    if (index == -1 && !reviews.empty()) return anyLine(reviews);
    return index >= 0 && index < int(reviews.size()) ? reviews[std::size_t(index)] : ReviewItem();
}
