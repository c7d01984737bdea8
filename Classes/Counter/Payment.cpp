#include "Counter/Payment.h"

#include <algorithm>
#include <array>
#include <cmath>
#include <optional>
#include <span>

#include "Content/GameManager.h"
#include "Content/OrderText.h"
#include "Engine/System/Random.h"
#include "Texts/FreshLine.h"

// ======== Price and complaint

int orderPrice(const CustomerDetails& customer, bool free) {
    if (customer.amount >= 0) return customer.amount;
    if (free) return 0;
    int price = 0;
    for (const PizzaDefinition& pizza : customer.pizzas) price += GameManager::getInstance()->getPriceForPizza(pizza);
    return price;
}

float meanScore(const std::vector<PizzaRating>& ratings) {
    float sum = 0;
    for (const PizzaRating& rating : ratings) sum += rating.score();
    return ratings.empty() ? 0 : sum / float(ratings.size());
}

namespace {

bool isOn(const PizzaDefinition& pizza, Topping topping) {
    const auto has = [topping](const std::vector<Topping>& half) {
        return std::ranges::find(half, topping) != half.end();
    };
    return has(pizza.toppings) || has(pizza.secondHalfToppings);
}

bool isHalved(const PizzaRating& rating) {
    return rating.orderedText.find('|') != std::string::npos;
}

bool isTooFew(const PizzaRating& rating, Topping topping) {
    return std::ranges::find(rating.tooFew, topping) != rating.tooFew.end();
}

PizzaDefinition orderOf(const PizzaRating& rating) {
    const auto pizzas = parseOrderText(rating.orderedText);
    return pizzas.empty() ? PizzaDefinition() : pizzas.front();
}

// The ratings as the customer sees them. In a picture made of toppings, gaps are no fault; in a half-and-half pizza
// they count for one half only. A topping meant for his other pizza doesn't count as unrequested where it replaces a
// missing one.
std::vector<PizzaRating> asOrdered(std::vector<PizzaRating> ratings) {
    const auto isGap = [](const PizzaDemeritEntry& entry) {
        return entry.type == RatingLine::spread || entry.fault == PizzaDemerit::BadSpread;
    };
    const auto isMissingPiece = [](const PizzaDemeritEntry& entry) {
        return entry.fault == PizzaDemerit::TooLittle && !isSpread(entry.topping);
    };
    const auto isFromOtherPizza = [&ratings](const PizzaDemeritEntry& entry) {
        const bool isUnwanted = entry.type == RatingLine::unrequested || entry.fault == PizzaDemerit::Unrequested;
        return isUnwanted && std::ranges::any_of(ratings, [&entry](const PizzaRating& rating) {
                   return isOn(orderOf(rating), entry.topping);
               });
    };
    for (PizzaRating& rating : ratings) {
        // A topping with enough pieces for its half isn't missing: they lie in a heap, or on the other half.
        for (PizzaDemeritEntry& entry : rating.entries)
            if (isMissingPiece(entry) && entry.onHalf && !isTooFew(rating, entry.topping))
                entry.fault = PizzaDemerit::BadSpread;
        if (std::ranges::any_of(rating.entries, isMissingPiece)) std::erase_if(rating.entries, isFromOtherPizza);
        if (rating.orderedText.find('@') != std::string::npos) std::erase_if(rating.entries, isGap);
        if (!isHalved(rating)) continue;
        for (PizzaDemeritEntry& entry : rating.entries) entry.onHalf |= isGap(entry);
    }
    return ratings;
}

// Goes through the faults, the gravest first. Returns the worst entry of the first fault that any pizza has; null when
// there is none.
const PizzaDemeritEntry* worstFault(const std::vector<PizzaRating>& ratings,
                                    std::span<const PizzaDemerit> gravestFirst) {
    for (const PizzaDemerit fault : gravestFirst) {
        const PizzaDemeritEntry* worst = nullptr;
        for (const PizzaRating& rating : ratings)
            for (const PizzaDemeritEntry& entry : rating.entries)
                if (entry.type == RatingLine::penalty && entry.fault == fault && (!worst || entry.value > worst->value))
                    worst = &entry;
        if (worst) return worst;
    }
    return nullptr;
}

PizzaDemerit faultBehind(const PizzaDemeritEntry& flaw, const PizzaRating& rating) {
    switch (flaw.type) {
        case RatingLine::amount:
            return PizzaDemerit::TooLittle;
        case RatingLine::sauceCover:
        case RatingLine::cheeseCover:
            return isOn(orderOf(rating), flaw.topping) ? PizzaDemerit::TooLittle : PizzaDemerit::Unrequested;
        case RatingLine::spread:
            return PizzaDemerit::BadSpread;
        case RatingLine::unrequested:
            return PizzaDemerit::Unrequested;
        case RatingLine::separation:
            return PizzaDemerit::HalvesMixed;
        case RatingLine::slicing:
            return rating.otherSliceCount ? PizzaDemerit::WrongCutCount : PizzaDemerit::UnevenCuts;
        default:
            return PizzaDemerit::None;
    }
}

// Returns the largest flaw, with the fault that it comes closest to. Several small flaws can spoil a pizza, though none
// of them is a fault by itself.
PizzaDemeritEntry largestFlaw(const std::vector<PizzaRating>& ratings) {
    PizzaDemeritEntry largest;
    for (const PizzaRating& rating : ratings)
        for (const PizzaDemeritEntry& entry : rating.entries) {
            const PizzaDemerit fault = faultBehind(entry, rating);
            if (entry.level != 0 || entry.value <= largest.value || fault == PizzaDemerit::None) continue;
            largest = entry;
            largest.fault = fault;
        }
    return largest;
}

// The first entry of this kind, with the fault it is closest to.
template <class Kind>
std::optional<PizzaDemeritEntry> firstFlaw(const std::vector<PizzaRating>& ratings, Kind isOfKind) {
    for (const PizzaRating& rating : ratings)
        if (const auto found = std::ranges::find_if(rating.entries, isOfKind); found != rating.entries.end()) {
            PizzaDemeritEntry flaw = *found;
            if (flaw.fault == PizzaDemerit::None) flaw.fault = faultBehind(flaw, rating);
            return flaw;
        }
    return {};
}

// False when a whole pizza has the fault, or both its halves have it.
bool isOnOneHalf(const std::vector<PizzaRating>& ratings, const PizzaDemeritEntry& fault) {
    return std::ranges::none_of(ratings, [&fault](const PizzaRating& rating) {
        int lines = 0, halves = 0;
        for (const PizzaDemeritEntry& entry : rating.entries) {
            if (entry.fault != fault.fault || entry.topping != fault.topping) continue;
            ++lines;
            halves += entry.onHalf;
        }
        return lines > 0 && halves != 1;
    });
}

// How far pieces have strayed onto the wrong half: far enough to mix the halves, or just across the border. `strayed`:
// see PizzaRating.
constexpr auto isMixed = [](float strayed) { return strayed > 0.5f; };
constexpr auto hasStrayed = [](float strayed) { return strayed > 0.11f; };
// The cut is to blame only if a better one would have helped; else the halves are mixed.
PizzaDemerit faultOfHalves(const std::vector<PizzaRating>& ratings) {
    const auto isMixedHoweverCut = [](const PizzaRating& rating) {
        return isMixed(rating.mixed) || (hasStrayed(rating.strayed) && rating.mixed > rating.strayed / 2);
    };
    return std::ranges::any_of(ratings, isMixedHoweverCut) ? PizzaDemerit::HalvesMixed : PizzaDemerit::CutAcross;
}
bool isStranger(const PizzaDemeritEntry& entry) {
    return entry.type == RatingLine::unrequested && entry.value >= 25;  // three pieces; two may be an accident
}
bool isGapInCover(const PizzaDemeritEntry& entry) {
    return (entry.type == RatingLine::sauceCover || entry.type == RatingLine::cheeseCover) && entry.value > 25;
}
bool isUneven(const PizzaRating& rating) {
    return std::ranges::any_of(rating.entries, [](const PizzaDemeritEntry& entry) {
        return entry.type == RatingLine::slicing && entry.value > 30;
    });
}

// Returns the fault as the customer sees it. Gaps come from pieces in a heap, from too few pieces, or from a cut in the
// wrong place, which leaves some pieces on the other half.
PizzaDemerit seenAs(const std::vector<PizzaRating>& ratings, const PizzaDemeritEntry& fault, bool onHalf) {
    const bool isGap = fault.fault == PizzaDemerit::BadSpread;
    const bool tooFew = std::ranges::any_of(ratings, [&fault, onHalf](const PizzaRating& rating) {
        return isHalved(rating) == onHalf && isTooFew(rating, fault.topping);
    });
    const auto isAcross = [tooFew](float strayed) { return tooFew ? isMixed(strayed) : hasStrayed(strayed); };
    const bool isOverBorder = isGap && onHalf && std::ranges::any_of(ratings, isAcross, &PizzaRating::strayed);
    if (isOverBorder || fault.fault == PizzaDemerit::HalvesMixed) return faultOfHalves(ratings);
    if (!tooFew || (!isGap && fault.fault != PizzaDemerit::TooLittle)) return fault.fault;
    return onHalf ? PizzaDemerit::TooLittle : PizzaDemerit::TooFewPieces;
}

}  // namespace

std::string complaintAbout(const std::vector<PizzaRating>& allRatings) {
    constexpr std::array gravestFirst = {
        PizzaDemerit::Unrequested,   PizzaDemerit::TooLittle,       PizzaDemerit::HalvesMixed, PizzaDemerit::BadSpread,
        PizzaDemerit::NotWheatDough, PizzaDemerit::NotRegularDough, PizzaDemerit::NotWellDone, PizzaDemerit::NotCut,
        PizzaDemerit::WrongCutCount, PizzaDemerit::UnevenCuts};
    const std::vector<PizzaRating> ratings = asOrdered(allRatings);
    const auto say = [&ratings](const PizzaDemeritEntry& entry, bool onHalf) {
        return GameManager::getInstance()->getResponseTextForDemerit(seenAs(ratings, entry, onHalf), entry.topping,
                                                                     onHalf);
    };
    if (const PizzaDemeritEntry* worst = worstFault(ratings, gravestFirst))
        return say(*worst, isOnOneHalf(ratings, *worst));
    const PizzaDemeritEntry flaw = largestFlaw(ratings);
    return flaw.value > 0 ? say(flaw, flaw.onHalf) : "";
}

std::string forgottenWish(const std::vector<PizzaRating>& allRatings, int day) {
    constexpr int lastLearningDay = 7;
    constexpr std::array wishes = {PizzaDemerit::Unrequested,   PizzaDemerit::TooLittle,
                                   PizzaDemerit::NotWheatDough, PizzaDemerit::NotRegularDough,
                                   PizzaDemerit::NotWellDone,   PizzaDemerit::NotCut};
    constexpr std::array gaps = {PizzaDemerit::BadSpread};
    GameManager* game = GameManager::getInstance();
    const std::vector<PizzaRating> ratings = asOrdered(allRatings);
    const bool learning = day <= lastLearningDay;
    const auto say = [game](PizzaDemerit wish, Topping topping = Topping::NONE, bool onHalf = false) {
        return game->getForgottenWishText(wish, topping, onHalf);
    };

    if (const PizzaDemeritEntry* worst = worstFault(ratings, wishes))
        return say(worst->fault, worst->topping, isOnOneHalf(ratings, *worst));
    if (const auto stranger = firstFlaw(ratings, isStranger)) return say(stranger->fault, stranger->topping);
    // True for gaps that come from a heap, not from too few pieces.
    const auto isHeap = [&ratings](const PizzaDemeritEntry& entry) {
        return entry.fault == PizzaDemerit::BadSpread &&
               seenAs(ratings, entry, isOnOneHalf(ratings, entry)) == PizzaDemerit::BadSpread;
    };
    if (const auto heap = firstFlaw(ratings, isHeap))
        return say(heap->fault, heap->topping, isOnOneHalf(ratings, *heap));
    if (std::ranges::any_of(ratings, isMixed, &PizzaRating::mixed)) return say(PizzaDemerit::HalvesMixed);
    if (const auto cover = firstFlaw(ratings, isGapInCover)) return say(cover->fault, cover->topping);
    if (std::ranges::any_of(ratings, hasStrayed, &PizzaRating::strayed)) return say(faultOfHalves(ratings));
    // In the first week the player is told how many pieces fill a pizza.
    if (learning && worstFault(ratings, gaps)) return say(PizzaDemerit::TooFewPieces);
    if (std::ranges::any_of(ratings, &PizzaRating::otherSliceCount)) {
        // Orders don't mention the usual number of slices, so beginners are told what it is.
        const bool named = std::ranges::any_of(
            ratings, [](const PizzaRating& rating) { return orderOf(rating).slices != PizzaDefinition::usualSlices; });
        return learning && !named ? game->getUsualSlicesText() : say(PizzaDemerit::WrongCutCount);
    }
    return std::ranges::any_of(ratings, isUneven) ? say(PizzaDemerit::UnevenCuts) : "";
}

std::string spokenComplaint(const std::vector<PizzaRating>& ratings, int day) {
    constexpr int firstShruggingDay = 31;
    constexpr std::uint32_t shrugChance = 10;  // in a hundred
    return day >= firstShruggingDay && engine::randomBelow(100) < shrugChance ? "" : complaintAbout(ratings);
}

// ======== What he wants back

int refundFor(int price, float score) {
    return score < 50 ? int(float(price) * std::sqrt((50 - score) / 50)) : 0;
}

// ======== The courier

namespace {

// One of the lines "<name>1" to "<name><count>".
std::string oneOf(const std::string& name, int count) {
    return freshLine([&] { return name + std::to_string(1 + engine::randomBelow(std::uint32_t(count))); });
}

std::string aboutColdPizzas(float score) {
    const std::string name = "dorere_cold_pizzas";
    const int number = 1 + int(engine::randomBelow(5));
    const bool praises = number == 5;
    return praises && score <= 90 ? oneOf(name, 3) : name + std::to_string(number);
}

std::string praise(float score, bool scooter) {
    if (score <= 90) return oneOf("dorere_good_all", 9);
    const std::string line = oneOf("dorere_great_all", 8);
    return line == "dorere_great_all4" && !scooter ? "dorere_great_all3" : line;
}

}  // namespace

CourierAnswer courierAnswer(const std::vector<PizzaRating>& ratings, int price, int goodScore, bool coldWarmer,
                            bool scooter) {
    enum { content, irritated, mad };
    const int count = int(ratings.size());
    if (count == 0 || (count == 1 && ratings[0].missingCount > 0 && ratings[0].missingCount == ratings[0].orderedCount))
        return {oneOf("dorere_missing_all", 5), -costOfWastedTrip, 0, mad};

    int made = 0, low = 0;
    float sumMade = 0;
    for (const PizzaRating& rating : ratings) {
        if (rating.score() <= float(goodScore)) ++low;
        if (rating.missingCount > 0) continue;
        ++made;
        sumMade += rating.score();
    }
    if (made < count)
        return {oneOf("dorere_missing_pizza", 6), price * made / count, made ? sumMade / float(made) : 0,
                made ? irritated : mad};

    const float score = sumMade / float(count);
    if (low == 0 && coldWarmer) return {aboutColdPizzas(score), price / 2, score, irritated};
    if (low == 0) return {praise(score, scooter), price, score, content};
    if (low == count)
        return {low == 3 ? oneOf("dorere_failed_3pizza", 3) : oneOf("dorere_failed_all", 4), 0, score, mad};
    // There are lines for up to four failed pizzas.
    const std::string failed = "dorere_failed_" + std::to_string(std::min(low, 4)) + "pizza";
    const float share = std::clamp((score - 50) / 40, 0.0f, 1.0f);
    return {oneOf(failed, low == 1 ? 4 : 3), int(share * float(price)), score, irritated};
}
