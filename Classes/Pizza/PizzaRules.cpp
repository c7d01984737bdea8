/*
 * Judges a pizza against an order and collects the findings as entries whose demerit runs from 0,
 * faultless, upwards. rateRegular and rateHalfAndHalf call the single rules, which append measured
 * entries and penalties, and finish with processRatings, which averages the former, adds the
 * latter and sets the final demerit. It must run once per rating and after the rules, as it reads
 * their entries and appends its own. For halves, the rules that depend on the border are repeated
 * for several borders, and the best score wins.
 */
#include "Pizza/PizzaRules.h"

#include <cmath>
#include <functional>
#include <map>

#include "Content/DynamicDifficultySystem.h"
#include "Content/GameManager.h"
#include "Engine/System/Log.h"
#include "Engine/System/Random.h"
#include "Pizza/PatternStorage.h"
#include "Shell/Clock.h"

using engine::Log;
using engine::Size;
using engine::Vec2;

namespace {

constexpr char logTag[] = "Rating";

constexpr int piecesOfWholePizza = 12;
constexpr int piecesOfHalfPizza = 6;
// A whole pizza with 12 to 17 pieces of a topping has no demerit for the amount, but the topping
// is still listed in `tooFew`. From 18 on it isn't.
constexpr int roomOnWholePizza = 18;
constexpr int roomOnHalfPizza = 9;

// Values of penalty lines: whatever exceeds 100 is added to the total.
constexpr float remark = 100;  // only names the fault
// Adds 10 points of demerit, the heavy one 20.
constexpr float penalty = 110;
constexpr float heavyPenalty = 120;

// The two weights add up to 1, so the total stays on the same scale: a slicing demerit of 50 and a
// toppings demerit of 25 give 10 + 20 = 30.
constexpr float slicingWeight = 0.2f;
constexpr float toppingsWeight = 0.8f;

std::string nameOf(Topping topping) {
    return GameManager::getInstance()->getNameForTopping(topping, false, true, false);
}

// Level 0 marks the entry as measured; processRatings takes its averages from these alone.
void addMeasured(PizzaRating& rating, RatingLine type, std::string name, float value, Topping topping = Topping::NONE,
                 bool onHalf = false) {
    rating.entries.push_back({value, type, PizzaDemerit::None, std::move(name), topping, onHalf, 0});
}

// Level 3 keeps penalties out of the averages. They are added to the total afterwards.
void addPenalty(PizzaRating& rating, std::string name, float value, PizzaDemerit fault, Topping topping = Topping::NONE,
                bool onHalf = false) {
    rating.entries.push_back({value, RatingLine::penalty, fault, std::move(name), topping, onHalf, 3});
}

void addTotal(PizzaRating& rating, RatingLine type, std::string name, float value, int level,
              Topping topping = Topping::NONE) {
    rating.entries.push_back({value, type, PizzaDemerit::None, std::move(name), topping, false, level});
}

bool isListed(const ToppingList& list, Topping topping) {
    return std::find(list.begin(), list.end(), topping) != list.end();
}

// An empty label means that no pattern was ordered, and the storage isn't asked.
bool hasPattern(const std::string& label, Topping topping) {
    return !label.empty() && PatternStorage::hasPattern(label, GameManager::getInstance()->getCodeFromTopping(topping));
}

// Small misses weigh more than their share.
float missingShare(float share) {
    // Takes a share from 0 to 1: 0.1 gives 19, 0.3 gives 51 and 0.5 gives 75. A rule that adds a
    // penalty from 50 on therefore does so when about 30% is missing.
    return (1 - (1 - share) * (1 - share)) * 100;
}

// Rises steeply at first and flattens towards the top: level 0 gives 0, level 50 gives 0.71 and
// level 100 gives 1.
double sineOfDifficulty() {
    return std::sin(double(float(DynamicDifficultySystem::getInstance()->level) * 0.01f) * M_PI / 2);
}

void logInvalid() {
    Log::warning(logTag, "OOPS! Attempt to rate unvalid topping");
}

// The check for baking goes one way: a well done pizza that wasn't ordered so costs nothing, while
// the wrong dough costs points both ways.
void rateBakeAndDough(const MadePizza& pizza, bool wellDone, bool wheat, PizzaRating& rating) {
    if (wellDone && pizza.bakeStage < 2)
        addPenalty(rating, "Not well done penalty", penalty, PizzaDemerit::NotWellDone);
    if (wheat && !pizza.wheat) addPenalty(rating, "Not wheat dough penalty", penalty, PizzaDemerit::NotWheatDough);
    if (!wheat && pizza.wheat) addPenalty(rating, "Not regular dough penalty", penalty, PizzaDemerit::NotRegularDough);
}

// Rates pieces that nobody ordered. Home-grown eggplant counts as a present, not as a fault.
void rateStrangers(const MadePizza& pizza, const std::function<bool(Topping)>& isOrdered, PizzaRating& rating) {
    for (const ToppingEntry& entry : toppingTable)
        if (isPiece(entry.topping) && entry.topping != Topping::EGGPLANT && !isOrdered(entry.topping))
            rateUnrequestedToppings(pizza, entry.topping, rating);
    if (isOrdered(Topping::EGGPLANT)) return;
    // Pieces beyond 18 don't raise the share. With 9 pieces it is 0.5, so a draw of 80 becomes 40.
    const float share =
        float(std::min<std::size_t>(pizza.of(Topping::EGGPLANT).size(), roomOnWholePizza)) / roomOnWholePizza;
    rating.eggplantRoll = int(float(engine::randomBelow(100)) * share);
}

// Which cells hold pieces, on a grid just as large as the area where these pieces lie.
PatternStorage::Grid cellsOf(const MadePizza& pizza, const ToppingList& toppings, int rows, int columns) {
    PatternStorage::Grid cells(std::size_t(rows), PatternStorage::Row(std::size_t(columns), 0));
    // Without pieces this area has a negative size, but then the loops below have nothing to place
    // and the cells stay 0.
    const engine::Rect area = getToppingABRect(pizza, toppings);
    // Pieces on the far edges belong to the last cells. If all pieces lie in one row or column, that counts as the
    // first. Helpers lay pieces exactly on the line between two cells: the second cell gets them, however they were
    // rounded.
    constexpr float rounding = 0.001f;
    // With 4 columns over a width of 200, a distance of 100 goes to cell 2, and 200, which would
    // be cell 4, is held at 3.
    const auto cell = [](float distance, float length, int count) {
        return std::size_t(length > 0 ? std::clamp(int(distance * float(count) / length + rounding), 0, count - 1) : 0);
    };
    for (const Topping topping : toppings)
        for (const Vec2 piece : pizza.of(topping))
            cells[cell(area.maxY() - piece.y, area.size.height, rows)]
                 [cell(piece.x - area.minX(), area.size.width, columns)] = 1;
    return cells;
}

}  // namespace

PizzaRating rateRegular(const MadePizza& pizza, const ToppingList& ordered, int slices, bool wellDone, bool wheat,
                        const std::string& patternLabel, bool withCuts) {
    PizzaRating rating;
    bool anyPattern = false;
    Log::debug(logTag, "Pizza Rating:");
    for (const Topping topping : ordered) {
        Log::debug(logTag, "Requested Topping: %d", toInt(topping));
        const bool any = topping == Topping::ANY;
        // Sauce and cheese are skipped here; rateSauceAndCheese judges them below, ordered or not.
        if (!isPiece(topping) && !any) continue;
        // A pattern replaces the rules for amount and spread, so such a topping gets no amount
        // entry and isn't listed in `tooFew`.
        if (hasPattern(patternLabel, topping)) {
            rateToppingByPattern(pizza, topping, patternLabel, rating);
            anyPattern |= any;
        } else if (!any) {
            rateNumberOfTopping(pizza, topping, piecesOfWholePizza, rating);
            rateToppingDistribution2(pizza, topping, {}, rating);
            const int pieces = int(pizza.of(topping).size());
            if (pieces > 0 && pieces < roomOnWholePizza) rating.tooFew.push_back(topping);
        }
    }
    rateSauceAndCheese(pizza, isListed(ordered, Topping::SAUCE), isListed(ordered, Topping::CHEESE), {}, rating,
                       patternLabel);
    // A pattern for ANY takes pieces of whatever kind, so none of them can be unrequested, and no
    // `eggplantRoll` is drawn either.
    if (!anyPattern)
        rateStrangers(
            pizza, [&ordered](Topping topping) { return isListed(ordered, topping); }, rating);
    rateBakeAndDough(pizza, wellDone, wheat, rating);
    if (withCuts) rateCuts(pizza, slices, rating);
    processRatings(rating);
    return rating;
}

PizzaRating rateHalfAndHalf(const MadePizza& pizza, const std::pair<ToppingList, ToppingList>& ordered, int slices,
                            bool wellDone, bool wheat, bool withCuts) {
    const auto& [first, second] = ordered;
    PizzaRating base;
    std::map<Topping, int> halves;  // on how many halves each topping is wanted
    for (const ToppingList* half : {&first, &second})
        for (const Topping topping : *half)
            if (topping != Topping::NONE && topping != Topping::ANY) ++halves[topping];
    // A topping wanted on both halves needs 18 pieces to stay off this list, one wanted on a
    // single half needs 9. Unlike on a whole pizza, none at all counts as too few.
    for (const auto& [topping, count] : halves)
        if (!isSpread(topping) && int(pizza.of(topping).size()) < roomOnHalfPizza * count)
            base.tooFew.push_back(topping);

    if (halves.count(Topping::EGGPLANT))
        for (const auto& [topping, count] : halves)
            if (isPiece(topping)) rateNumberOfTopping(pizza, topping, piecesOfHalfPizza * count, base);
    rateStrangers(
        pizza, [&halves](Topping topping) { return halves.count(topping) != 0; }, base);
    rateBakeAndDough(pizza, wellDone, wheat, base);
    if (withCuts) rateCuts(pizza, slices, base);

    // Any cut may be the border of the halves, either way round: the customer turns the pizza so that it looks best.
    // Without a cut he looks for the border himself.
    std::vector<MadePizza::Cut> borders = pizza.cuts;
    if (borders.empty()) borders = {{-90}, {-60}, {-30}, {0}, {30}, {60}};
    PizzaRating best;
    bool found = false;
    for (const MadePizza::Cut& border : borders) {
        // The two directions are opposite ends of the same line. The rotation changes its sign
        // because it is turned into a counterclockwise angle: -90 gives -90 and 90 degrees, so
        // first the first list belongs on the right half, then on the left.
        for (const float angle : {-180 - border.rotation, -border.rotation}) {
            const float radians = angle * 0.017453292f;
            const Vec2 direction(std::cos(radians), std::sin(radians));
            // Each try starts from the results that don't depend on the border. They include the
            // `eggplantRoll`, which is thus drawn once and is the same for all borders.
            PizzaRating rating = base;
            const auto rateHalf = [&](const ToppingList& half, Vec2 side) {
                rateSauceAndCheese(pizza, isListed(half, Topping::SAUCE), isListed(half, Topping::CHEESE), side, rating,
                                   "");
            };
            const auto rateSpread = [&](const ToppingList& half, Vec2 side) {
                for (const Topping topping : half)
                    if (isPiece(topping)) rateToppingDistribution2(pizza, topping, side, rating);
            };
            // A half lies counterclockwise from the vector it is given, so the opposite vector
            // selects the other half.
            rateHalf(first, direction);
            rateHalf(second, -direction);
            rateErrantToppings(pizza, first, second, direction, rating);
            rateSpread(first, direction);
            rateSpread(second, -direction);
            processRatings(rating);
            // The first rating is taken whatever its score; later ones must be strictly better, so
            // a tie keeps the earlier border.
            if (!found || rating.score() > best.score()) best = std::move(rating);
            found = true;
        }
    }
    // Tries borders without a cut, too: two tidy halves aren't mixed just because the cut missed their border.
    constexpr int borderAngles = 24;
    // Starting from the result for the chosen border keeps `mixed` from exceeding `strayed`. The
    // loop then tries a full turn in steps of 15 degrees, which covers both ways round.
    best.mixed = best.strayed;
    for (int i = 0; i < borderAngles; ++i) {
        const float angle = 2 * engine::pi / borderAngles * float(i);
        // A throwaway rating: only its `strayed` is used, and its entries don't reach the result.
        PizzaRating turned;
        rateErrantToppings(pizza, first, second, {std::cos(angle), std::sin(angle)}, turned);
        best.mixed = std::min(best.mixed, turned.strayed);
    }
    return best;
}

void rateNumberOfTopping(const MadePizza& pizza, Topping topping, int needed, PizzaRating& rating) {
    if (!isRealTopping(topping)) {
        logInvalid();
        return;
    }
    const int count = int(pizza.of(topping).size());
    // Calculates in whole numbers: 5 pieces of 12 give 700 / 12 = 58, enough for a penalty, while
    // 6 give exactly 50, which isn't. `needed` must be above 0.
    const int value = count >= needed ? 0 : std::clamp((needed * 100 - count * 100) / needed, 0, 100);
    Log::debug(logTag, "Number demerit: %f", double(value));
    addMeasured(rating, RatingLine::amount, nameOf(topping) + " amount", float(value), topping);
    if (count >= needed) return;
    if (count == 0)
        addPenalty(rating, "Missing " + nameOf(topping) + " penalty", heavyPenalty, PizzaDemerit::TooLittle, topping);
    else if (value > 50)
        addPenalty(rating, nameOf(topping) + " amount penalty", penalty, PizzaDemerit::TooLittle, topping);
}

void rateUnrequestedToppings(const MadePizza& pizza, Topping topping, PizzaRating& rating) {
    const int count = int(pizza.of(topping).size());
    if (count == 0) return;
    // Six pieces give 50 and name the fault, five give 41 and don't. The remark itself adds
    // nothing to the total, but the measured entry counts in the averages.
    const int value = std::min(100, count * 100 / piecesOfWholePizza);
    const std::string name = "Unrequested topping: " + nameOf(topping);
    addMeasured(rating, RatingLine::unrequested, name, float(value), topping);
    if (value >= 50) addPenalty(rating, name, remark, PizzaDemerit::Unrequested, topping);
}

void rateToppingDistribution2(const MadePizza& pizza, Topping topping, Vec2 direction, PizzaRating& rating) {
    const bool whole = direction == Vec2();
    // These are the places where helpers lay their pieces, so a pizza topped by them is measured
    // by its own pattern.
    const std::vector<Vec2> places = standardToppingPositions(direction, pizza.radius);
    const int wanted = int(places.size());
    // Comes to about 0.22 radius: a piece nearer than that covers its place.
    const float reach = ((0.85f * pizza.radius / 3) * 2 * engine::pi * 2 / 6) * 0.25f * 1.5f;
    const auto& pieces = pizza.of(topping);
    // Counts covered places, not pieces, so a heap of pieces in one spot gains nothing, and one
    // piece may cover two neighbouring places.
    const int covered = int(std::count_if(places.begin(), places.end(), [&](Vec2 place) {
        return std::any_of(pieces.begin(), pieces.end(), [&](Vec2 piece) { return piece.distance(place) < reach; });
    }));
    // With 8 of 12 places covered, a third is missing, which gives 1 - 4/9, or 56, and so a
    // penalty. Without places to cover, the 0 also avoids a division by zero.
    const float value = missingShare(covered < wanted ? float(wanted - covered) / float(wanted) : 0);
    // On a half that is mostly bare, the topping counts as too little, not as badly spread.
    const bool mostlyMissing = !whole && covered < wanted / 2;
    addMeasured(rating, mostlyMissing ? RatingLine::amount : RatingLine::spread, nameOf(topping) + " distribution",
                value, topping, mostlyMissing);
    if (value >= 50)
        addPenalty(rating, nameOf(topping) + " distribution penalty", penalty,
                   mostlyMissing ? PizzaDemerit::TooLittle : PizzaDemerit::BadSpread, topping, mostlyMissing);
}

engine::Rect getToppingABRect(const MadePizza& pizza, const ToppingList& toppings) {
    // Starts inside out, so the first piece sets both corners; this takes coordinates to lie
    // within 1000 of the centre. Without pieces, the result has a width and height of -2000.
    Vec2 low(1000, 1000), high(-1000, -1000);
    for (const Topping topping : toppings)
        for (const Vec2 piece : pizza.of(topping)) {
            low = {std::min(low.x, piece.x), std::min(low.y, piece.y)};
            high = {std::max(high.x, piece.x), std::max(high.y, piece.y)};
        }
    return {low, Size(high.x - low.x, high.y - low.y)};
}

void rateToppingByPattern(const MadePizza& pizza, Topping topping, const std::string& label, PizzaRating& rating) {
    ToppingList laid = {topping};
    // For ANY, the pieces of all kinds are looked at together, as if they were one topping.
    if (topping == Topping::ANY) {
        laid.clear();
        for (const ToppingEntry& entry : toppingTable)
            if (isPiece(entry.topping)) laid.push_back(entry.topping);
    } else if (!isRealTopping(topping)) {
        logInvalid();
        return;
    }
    // Only how the pieces lie relative to each other counts, not where on the pizza: so the pattern loses its margins.
    const PatternStorage::Grid wanted = PatternStorage::withoutMargins(
        PatternStorage::getPattern(label, GameManager::getInstance()->getCodeFromTopping(topping)));
    // Compares the cells that both grids fill with those that at least one fills, so gaps and
    // surplus pieces both cost. With 10 wanted, 10 made and 6 in common, that is 6 of 14, a
    // demerit of 57. An empty pattern gives 100.
    int both = 0, either = 0;
    if (!wanted.empty()) {
        const PatternStorage::Grid made = cellsOf(pizza, laid, int(wanted.size()), int(wanted.front().size()));
        for (std::size_t row = 0; row < wanted.size(); ++row)
            for (std::size_t column = 0; column < wanted[row].size(); ++column) {
                both += wanted[row][column] && made[row][column];
                either += wanted[row][column] || made[row][column];
            }
    }
    const float value = 100 - float(both) * 100 / float(std::max(either, 1));
    Log::debug(logTag, "demerit: %f", double(value));
    addMeasured(rating, RatingLine::spread, nameOf(topping) + " distribution", value, topping);
    if (value >= 70)
        addPenalty(rating, nameOf(topping) + " distribution penalty", penalty, PizzaDemerit::BadSpread, topping);
}

void rateSauceAndCheese(const MadePizza& pizza, bool sauceOrdered, bool cheeseOrdered, Vec2 direction,
                        PizzaRating& rating, const std::string& patternLabel) {
    const bool whole = direction == Vec2();
    // A half is sampled counterclockwise from this angle over half a turn, matching the positions
    // that helpers use for it.
    const float start = whole ? 0 : std::atan2(direction.y, direction.x);
    constexpr int rings = 6;
    const float ring = 0.85f * pizza.radius / rings;
    const auto isCovered = [&](Topping topping, Vec2 point) {
        const auto& strokes = pizza.of(topping);
        return std::any_of(strokes.begin(), strokes.end(),
                           [&](Vec2 stroke) { return stroke.distance(point) < 1.5f * ring; });
    };
    // A whole pizza gets 1, 6, 12, 18, 25 and 31 samples from the centre outwards, 93 in all; a
    // half gets 45. The outermost lie at 0.71 of the radius, so the rim isn't judged.
    int samples = 0, sauce = 0, cheese = 0;
    // The loops count rings and samples: if they added up lengths, rounding would give one more on some screens.
    for (int step = 0; step < rings; ++step) {
        const float radius = ring * float(step);
        // A half has no sample at the centre.
        const int around = step == 0 ? 1 : int(2 * engine::pi * float(step));
        for (int i = 0; i < (whole ? around : around / 2); ++i) {
            const float angle = start + 2 * engine::pi / float(around) * float(i);
            const Vec2 point = Vec2(std::cos(angle), std::sin(angle)) * radius;
            ++samples;
            sauce += isCovered(Topping::SAUCE, point);
            cheese += isCovered(Topping::CHEESE, point);
        }
    }
    const auto rate = [&](Topping topping, bool ordered, int covered, RatingLine type, const char* name) {
        if (hasPattern(patternLabel, topping)) {
            rateToppingByPattern(pizza, topping, patternLabel, rating);
            return;
        }
        // If the topping wasn't ordered, the covered samples are the wrong ones. On a whole pizza,
        // 27 wrong samples of 93 give just under 50, and from 28 on there is a penalty.
        const int wrong = ordered ? samples - covered : covered;
        const float value = missingShare(float(wrong) / float(std::max(samples, 1)));
        addMeasured(rating, type, name, value, topping);
        if (value >= 50)
            addPenalty(rating, nameOf(topping) + " distribution penalty", penalty,
                       ordered ? PizzaDemerit::TooLittle : PizzaDemerit::Unrequested, topping, !whole);
    };
    rate(Topping::SAUCE, sauceOrdered, sauce, RatingLine::sauceCover, "Sauce distribution");
    rate(Topping::CHEESE, cheeseOrdered, cheese, RatingLine::cheeseCover, "Cheese distribution");
}

void rateErrantToppings(const MadePizza& pizza, const ToppingList& firstHalf, const ToppingList& secondHalf,
                        Vec2 direction, PizzaRating& rating) {
    int toppings = 0;
    float strayed = 0;
    // `side`: the sign of the angle from `direction` to pieces on the wrong half.
    const auto measure = [&](const ToppingList& half, const ToppingList& other, float side) {
        for (const Topping topping : half) {
            // A topping wanted on both halves can't lie on the wrong one, so it isn't measured.
            if (!isRealTopping(topping) || isListed(other, topping)) continue;
            ++toppings;
            for (const Vec2 piece : pizza.of(topping)) {
                if (direction.angleTo(piece) * side <= 0) continue;
                // The nearest point on the border line, so what is added is the straight distance
                // across it. For the direction (0, -1) and a piece at (-30, 40) it is (0, 40), and
                // the piece has strayed by 30.
                const Vec2 onBorder = direction * (piece.dot(direction) / direction.dot(direction));
                strayed += piece.distance(onBorder);
            }
        }
    };
    measure(firstHalf, secondHalf, -1);
    measure(secondHalf, firstHalf, 1);
    // Grows from 10 at level 0 to 100 at level 100. Pieces that strayed by 0.6 radius therefore
    // cost 6 points at the lowest level, but 60 and a penalty at the highest.
    const int strictness = int(10 + 90 * sineOfDifficulty());
    // 0 where both halves want the same: there is nothing to keep apart.
    rating.strayed = toppings > 0 ? strayed / float(toppings) / pizza.radius : 0;
    const float value = rating.strayed * float(strictness);
    addMeasured(rating, RatingLine::separation, "Halves separation", value);
    if (value > 50) addPenalty(rating, "Halves not well separated", penalty, PizzaDemerit::HalvesMixed);
}

void rateCuts(const MadePizza& pizza, int slices, PizzaRating& rating) {
    constexpr float unnoticedDegrees = 7;
    const int lines = int(pizza.cuts.size());
    // Falls from 50 at level 0 to 25 at level 100. It decides when a fault is named; the measured
    // values count in full either way.
    const float tolerance = float(int(50 - 25 * sineOfDifficulty()));

    // An uncut pizza that was ordered uncut gets two faultless entries, so its slicing average is
    // 0.
    if (lines == 0 && slices == 0) {
        addMeasured(rating, RatingLine::slicing, "Slices accuracy:", 0);
        addMeasured(rating, RatingLine::slicing, "Slices amount:", 0);
        return;
    }
    if (lines == 0 && slices >= 2) {
        addPenalty(rating, "Slicing penalty", penalty, PizzaDemerit::NotCut);
        addMeasured(rating, RatingLine::slicing, "Slicing accuracy:", 100);
        addMeasured(rating, RatingLine::slicing, "Slices amount:", 100);
        return;
    }
    // A straight cut adds two slices, hence twice the lines. An order of 0 slices counts as 1 to
    // avoid dividing by zero. With 8 ordered and 3 cuts, 2 slices are missing, which gives 25.
    const int wanted = std::max(slices, 1);
    rating.otherSliceCount = wanted != 2 * lines;
    const float amount = float(std::clamp(std::abs(wanted - 2 * lines) * 100 / wanted, 0, 100));
    if (amount > tolerance) addPenalty(rating, "Wrong number of cuts", remark, PizzaDemerit::WrongCutCount);
    addMeasured(rating, RatingLine::slicing, "Slices amount:", amount);

    if (lines >= 2) {
        std::vector<float> angles;
        for (const MadePizza::Cut& cut : pizza.cuts) {
            // A cut is a line without a direction, so angles are brought into half a turn: 200
            // becomes 20, and -90 becomes 270 and then 90.
            float angle = cut.rotation < 0 ? cut.rotation + 360 : cut.rotation;
            if (angle > 180) angle -= 180;
            angles.push_back(std::fmod(angle, 360.0f));
        }
        // The cuts are stored in no particular order here, and the gaps make sense only between
        // neighbours.
        std::sort(angles.begin(), angles.end());
        // Four lines should be 45 degrees apart. With cuts at 0, 45, 90 and 150, the worst gap is
        // off by 15, which gives 33: too little for a remark at level 0, enough at level 100.
        // Differences below 7 degrees count as none.
        const int ideal = std::max(180 / lines, 1);
        float worst = 0;
        for (std::size_t i = 1; i < angles.size(); ++i)
            worst = std::max(worst, std::abs(angles[i] - angles[i - 1] - float(ideal)));
        const float value = worst < unnoticedDegrees ? 0 : std::clamp(worst * 100 / float(ideal), 0.0f, 100.0f);
        addMeasured(rating, RatingLine::slicing, "Slices accuracy:", value);
        if (value > tolerance) addPenalty(rating, "Cuts not even", remark, PizzaDemerit::UnevenCuts);
    } else if (lines == 1) {
        addMeasured(rating, RatingLine::slicing, "Slices accuracy:", 0);  // one line makes two equal halves
    }
}

void processRatings(PizzaRating& rating) {
    struct Mean {
        float sum = 0;
        int count = 0;
        void add(float value) {
            sum += value;
            ++count;
        }
        float value() const { return count > 0 ? sum / float(count) : 0; }
    };
    Mean slicing, toppings, orderedToppings;
    std::map<Topping, Mean> byTopping;
    ToppingList strangers;
    for (const PizzaDemeritEntry& entry : rating.entries) {
        // Skips penalties and earlier totals, which would otherwise be counted twice.
        if (entry.level != 0) continue;
        if (entry.type == RatingLine::slicing)
            slicing.add(entry.value);
        else if (entry.topping != Topping::NONE)
            byTopping[entry.topping].add(entry.value);
        if (entry.type == RatingLine::unrequested) strangers.push_back(entry.topping);
    }
    for (const auto& [topping, mean] : byTopping)
        addTotal(rating, RatingLine::toppingOverall, nameOf(topping) + " overall rating", mean.value(), 1, topping);
    addTotal(rating, RatingLine::slicing, "Slicing overall rating", slicing.value(), 1);
    // Works on the overall lines just added, so a topping counts once, however many rules measured
    // it. The separation of the halves joins in as if it were another topping.
    for (const PizzaDemeritEntry& entry : rating.entries) {
        if (entry.type != RatingLine::separation && entry.type != RatingLine::toppingOverall) continue;
        toppings.add(entry.value);
        // With one ordered topping at 40 and a stranger at 10, the average over both is 25, so the
        // 40 without the stranger is used. A stranger can make the result worse, but not better.
        if (!isListed(strangers, entry.topping)) orderedToppings.add(entry.value);
    }
    // A few pieces that nobody wanted must not make a bad pizza look better.
    const float toppingsMean = std::max(toppings.value(), orderedToppings.value());
    addTotal(rating, RatingLine::toppingsAverage, "Toppings average rating", toppingsMean, 2);

    float total = slicingWeight * slicing.value() + toppingsWeight * toppingsMean;
    addTotal(rating, RatingLine::total, "Total rating", total, 3);
    GameManager* game = GameManager::getInstance();
    const int happyFolks = game->isUpgradeUnlocked("HappyFolks") ? game->getHappyFolksBonusPercent() : 0;
    if (happyFolks > 0) {
        // The line holds 100 minus the bonus, so its difference from 100 is negative: a bonus of 5
        // is stored as 95.
        addTotal(rating, RatingLine::happyFolks, "Happy Folks Upgrade", float(100 - happyFolks), 3);
        total = std::clamp(total - float(happyFolks), 0.0f, 100.0f);
    }
    // The bonus comes first and the limits apply after each step. A total of 3 with a bonus of 5
    // stops at 0, and one penalty then makes it 10, not 8. Lines with the value 100 change
    // nothing.
    for (const PizzaDemeritEntry& entry : rating.entries)
        if (entry.type == RatingLine::penalty) total = std::clamp(total + (entry.value - 100), 0.0f, 100.0f);
    rating.demerit = total;
    addTotal(rating, RatingLine::finalTotal, "Total rating w/boosters", total, 4);
}
