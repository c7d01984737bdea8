// What customers write about the shop: texts for each number of stars, some of them kept for a certain character.
#pragma once

#include <map>
#include <string>
#include <vector>

struct ReviewItem {
    std::string text;      // empty: no review
    std::string reviewer;  // empty: a random name
    std::string key;       // the character that the text is kept for: "Poet"; empty: none
    int number = 0;        // which of the character's visits the text is for; below 1: any
    int starGroup = 0;     // 0 suits every rating
    int index = 0;         // in its group
};

class ReviewSystem {
public:
    static ReviewSystem* getInstance();
    virtual ~ReviewSystem() = default;

    void initialize(const std::string& fileName);
    // `stars`: 1 to 5; 0 for a character who hasn't tasted a pizza. Returns an empty review if none suits.
    ReviewItem getRandomReview(int stars, const std::string& key, int number) const;
    // Index -1: any of the group.
    ReviewItem getReview(int starGroup, int index) const;

private:
    std::map<int, std::vector<ReviewItem>> groups_;
};
