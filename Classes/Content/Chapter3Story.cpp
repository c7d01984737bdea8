#include "Content/Chapter3Story.h"

#include <algorithm>

using namespace chapter3;

namespace {

// Moves the rank up by `places`, but not past `best`. A rank that is already better than that stays as it is.
int risen(int rank, int places, int best) {
    return std::min(rank, std::max(rank - places, best));
}

constexpr float scoreOfGoodDay = 90;

}  // namespace

int chapter3::progressWith(Topping bought, int progress) {
    const bool waitsForEither = progress == waitsForCornOrChicken;
    if (bought == Topping::SHRIMP && (progress == shrimpAnnounced || progress == waitsForShrimp)) return shrimpOnMenu;
    if (bought == Topping::CORN && (waitsForEither || progress == chickenPraised)) return cornOnMenu;
    if (bought == Topping::CHICKEN && (waitsForEither || progress == cornPraised)) return chickenOnMenu;
    return progress;
}

Chapter3Step nextChapter3Step(const Chapter3Day& day) {
    Chapter3Step step;
    step.progress = day.progress;
    step.rank = day.rank;
    // Goes on to `next` once the shop has this rank. Until then any shop climbs by one place a night, and judges lift
    // good shops further.
    const auto waitForRank = [&](int rank, int next) {
        if (day.rank <= rank)
            step.progress = next;
        else
            step.rank = day.rank - 1;
    };
    switch (day.progress) {
        case begins:
        case deliveriesAnnounced:
        case deliveriesBegin:
        case invited:
        case attendeesCome:
        case shrimpOnMenu:
        case zezLooksIn:
        case cornOnMenu:
        case chickenOnMenu:
        case athleteContent:
        case zezDares:
        case cookOffResult:
        case eveOfConvention:
        case derovoz:
        case derovozResult:
            step.progress = day.progress + 1;
            break;
        case shrimpAnnounced:
            step.progress = waitsForShrimp;
            step.offersShrimp = true;
            break;
        case waitsForShrimp:
            // Having shrimps is enough: if it took a purchase, a player who already has them would wait for ever.
            if (day.shrimpAvailable) step.progress = shrimpOnMenu;
            break;
        case waitsForRank20:
            waitForRank(20, zezLooksIn);
            break;
        case farmerComes:
            step.progress = cornAndChickenForSale;
            step.offersCornAndChicken = true;
            break;
        case cornAndChickenForSale:
            step.progress = day.chickenAvailable ? chickenOnMenu
                            : day.cornAvailable  ? cornOnMenu
                                                 : waitsForCornOrChicken;
            break;
        case cornPraised:
            step.progress = day.chickenAvailable ? athleteOrders : waitsForCornOrChicken;
            break;
        case chickenPraised:
            step.progress = day.cornAvailable ? athleteOrders : waitsForCornOrChicken;
            break;
        case athleteOrders:
            step.progress = day.fitnessGuyFailed ? athleteOrdersAgain : athleteContent;
            if (!day.fitnessGuyFailed) step.rank = risen(day.rank, 8, 10);
            break;
        case athleteOrdersAgain:
            step.progress = day.fitnessGuyFailed ? waitsForRank10 : athleteContent;
            if (!day.fitnessGuyFailed) step.rank = risen(day.rank, 6, 10);
            break;
        case waitsForRank10:
            waitForRank(10, zezDares);
            break;
        case cookOff:
            step.progress = cookOffResult;
            if (day.cookOffTie) step.rank = std::min(day.rank, 2);
            break;
        case conventionDay1:
        case conventionDay2:
        case conventionDay3:
            step.progress = day.progress == conventionDay3 ? eveOfDerovoz : day.progress + 1;
            if (day.todaysAverageScore >= scoreOfGoodDay) step.rank = risen(day.rank, 3, 2);
            break;
        case eveOfDerovoz:
            step.progress = derovoz;
            step.judgesChange = true;
            break;
        default:
            break;  // waits for corn or chicken, or is over
    }
    return step;
}
