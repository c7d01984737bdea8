// What customers write about the shop: texts by stars, some of them kept for an occasion.
#pragma once

#include <map>
#include <string>
#include <vector>

struct ReviewItem {
    std::string text;      // empty: no review
    std::string reviewer;  // empty: anybody
    std::string key;       // of the occasion that it is kept for
    int number = 0;        // which of several such occasions; below 1: any
    int starGroup = 0;     // 0 suits every rating
    int index = 0;         // in its group
};

class ReviewSystem {
public:
    static ReviewSystem* getInstance();
    virtual ~ReviewSystem() = default;

    void initialize(const std::string& fileName);
    // `stars`: 1 to 5; 0 for an occasion without a pizza. The empty review when none suits.
    ReviewItem getRandomReview(int stars, const std::string& key, int number) const;
    // Index -1: any of the group.
    ReviewItem getReview(int starGroup, int index) const;

private:
    std::map<int, std::vector<ReviewItem>> groups_;
};
