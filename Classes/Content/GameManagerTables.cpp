// Orders, ways to ask for slices and bakes, and the news, as they stand in the game's tables.
#include <algorithm>

#include "Content/GameManager.h"
#include "Content/OrderText.h"
#include "Engine/System/Random.h"

namespace {

// Reads a story's tags, such as "r5, c1": its conditions, and which review follows.
void readNewsTags(const std::string& tags, NewsStory& story) {
    TableRow pieces;
    for (const std::string& piece : split(tags, ",", pieces)) {
        // Cuts leading blanks, so " c1" from "r5, c1" becomes "c1". For a blank piece the search
        // returns npos; min turns that into the length, as substr would throw otherwise.
        const std::string tag = piece.substr(std::min(piece.find_first_not_of(" \t\n\v\f\r"), piece.size()));
        if (tag.empty()) continue;
        // Assumes a single letter before the number; the two-letter tags below read theirs again
        // from the third character.
        const int number = stringToInt(tag.substr(1));
        switch (tag[0]) {
            case 'a':
                story.reviewVariant = number;
                break;
            case 'c':
                story.criticReviewFollows = true;
                // Shares its field with 'a', so if a story has both tags the later one counts.
                story.reviewVariant = number;
                break;
            case 'f':
                story.fundsCondition = number;
                break;
            case 'h':
                story.hoboVisits = number;
                break;
            case 'l':
                story.averageReviewFollows = true;
                break;
            case 'r':
                story.reviewStars = number;
                break;
            case 'y':
                story.overallRating = number;
                break;
            case 'i':
                if (tag.starts_with("ip")) story.rizuzuvodaCondition = stringToInt(tag.substr(2));
                if (tag.starts_with("iz")) story.dorereCondition = stringToInt(tag.substr(2));
                break;
            default:
                break;
        }
    }
}

}  // namespace

void GameManager::loadDialog() {
    orders_.clear();
    for (TableReader table(translatedTable(kDialogFilename), 8); table.next();) {
        PizzaOrder order;
        // A row without these four numbers is skipped, so the rest of the code can rely on them.
        if (!table.readNumber(2, order.orderNumber) || !table.readNumber(5, order.baseWeight) ||
            !table.readNumber(6, order.kind) || !table.readNumber(7, order.customerNumber))
            continue;
        order.firstLine = table.text(0);
        order.secondLine = table.text(1);
        order.orderText = table.text(3);
        // Parsed once here, so building a pool needn't read the texts again.
        order.pizzas = parseOrderText(order.orderText);
        order.category = table.text(4);
        // Shuffling loses the table's sequence; this number still tells where the order stood.
        order.rowNumber = table.rowNumber();
        orders_.push_back(std::move(order));
    }
    shuffleDialog();
}

// Reorders orders_ itself, so an index into it is worthless after the next shuffle. Both pool
// builders call this to vary the days.
void GameManager::shuffleDialog() {
    std::shuffle(orders_.begin(), orders_.end(), engine::Random());
}

void GameManager::loadSlicesDescription() {
    sliceOptions_.clear();
    for (TableReader table(translatedTable(kSliceOptionFilename), 5); table.next();) {
        int slices = 0;
        // Only the exact word "Multiple" sets the flag; other text, or none, leaves it false. Rows
        // without a readable number of slices are dropped.
        if (table.readNumber(3, slices))
            sliceOptions_.push_back({table.text(0), table.text(1), table.text(2), slices, table.text(4) == "Multiple"});
    }
}

void GameManager::loadWellDoneDescription() {
    cookOptions_.clear();
    // No column has to be a number here, so no row is rejected.
    for (TableReader table(translatedTable(kCookOptionFilename), 4); table.next();)
        cookOptions_.push_back({table.text(0), table.text(1), table.text(2), table.text(3) == "Multiple"});
}

void GameManager::loadNewsStories() {
    newsStories_.clear();
    for (TableReader table(translatedTable(kNewsFilename), 5); table.next();) {
        NewsStory story;
        if (!table.readNumber(0, story.key) || !table.readNumber(1, story.visual) ||
            !table.readNumber(3, story.alternativeGroup))
            continue;
        story.text = table.text(2);
        // Conditions that the tags don't mention keep the defaults of a new NewsStory.
        readNewsTags(table.text(4), story);
        newsStories_.push_back(std::move(story));
    }
}
