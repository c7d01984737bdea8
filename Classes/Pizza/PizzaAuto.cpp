// Hired helpers: toppings that find their places by themselves.
#include <cmath>

#include "Content/GameManager.h"
#include "Engine/Actions/Actions.h"
#include "Engine/Input/Events.h"
#include "Engine/System/Log.h"
#include "Engine/System/Random.h"
#include "Pizza/Pizza.h"
#include "Shell/AudioManager.h"
#include "Shell/Clock.h"
#include "Shell/GameEvents.h"

using namespace engine;

namespace {

constexpr float secondsBetweenStrokes = 0.015f;
constexpr float secondsBetweenPieces = 0.15f;
constexpr float coveredShare = 0.85f;  // of the radius: the rim stays bare
// The loop below stops at ring 4, so strokes lie at 0.17, 0.34, 0.51 and 0.68 of the radius, with
// none at the centre.
constexpr int rings = 5;
constexpr int helping = 2;  // tag of the actions in which helpers work

// Spaces strokes along a ring about as far apart as the rings themselves, so outer rings get more:
// 7, 13, 19 and 26 on a whole pizza, 3, 6, 9 and 12 on a half. A half runs counterclockwise from
// `start`.
std::vector<Vec2> strokePositions(int part, float radius) {
    const bool half = part == Pizza::rightHalf || part == Pizza::leftHalf;
    const float start = part == Pizza::rightHalf ? -pi / 2 : part == Pizza::leftHalf ? pi / 2 : 0;
    std::vector<Vec2> positions;
    for (int ring = 1; ring < rings; ++ring) {
        const int around = int(std::ceil(2 * pi * float(ring)));
        const int strokes = half ? (around - 1) / 2 : around;
        for (int i = 1; i <= strokes; ++i) {
            // On a half, the first stroke lies half a step past the border, so the strokes of both halves join evenly.
            const float angle = start + (half ? pi * (float(i) - 0.5f) : 2 * pi * float(i)) / float(strokes);
            positions.push_back(Vec2(std::cos(angle), std::sin(angle)) * (coveredShare * radius * float(ring) / rings));
        }
    }
    return positions;
}

// A draw of 0 gives -0.1 radius, 100 gives 0 and 199 gives 0.099 radius.
float randomShift(float radius) {
    return 0.1f * radius * (float(engine::randomBelow(200)) / 100 - 1);
}

}  // namespace

bool Pizza::canPlaceToppingAutomatically(Topping topping) const {
    GameManager* game = GameManager::getInstance();
    return game->toppingAvailable(topping) && game->getActiveAutoBuddies().contains(topping);
}

std::vector<Vec2> Pizza::getToppingPositions(Vec2 direction) const {
    return standardToppingPositions(direction, made_.radius);
}

// Runs when the actions are queued, not when they end, so a second request for the same part is
// turned away while the helper is still at work. Callers must have ruled out that `part` is
// covered, or one half asked for twice would count as the whole pizza.
void Pizza::finishAutomaticPlacement(Topping topping, int part, int pieces) {
    int& coverage = autoCoverage_[topping];
    coverage = coverage == 0 ? part : int(wholePizza);  // if not 0, the other half is covered already
    ToppingPortions portions{topping, pieces, this};
    events.send(gameEvents::autoToppingPlaced, portions);
}

void Pizza::autoSauceOrCheese(bool sauce, int part, bool animated) {
    const Topping topping = sauce ? Topping::SAUCE : Topping::CHEESE;
    const int coverage = autoCoverage_[topping];
    if (coverage == wholePizza || coverage == part) return;
    const std::vector<Vec2> positions = strokePositions(part, made_.radius);
    // The direct way records no coverage and sends no event, so a second call lays the strokes
    // again.
    if (!animated) {
        for (const Vec2 position : positions) placeTopping(position, topping, false);
        return;
    }
    std::vector<Action*> steps;
    // Both halves can be under way at once, so runs are counted and share one sound: the first
    // starts it, and the last to finish stops it.
    steps.push_back(call([this, sauce] {
        StrokeRuns& runs = sauce ? sauceRuns_ : cheeseRuns_;
        if (runs.running++ == 0)
            runs.sound = AudioManager::getInstance()->PlaySoundEffect(sauce ? "Audio/autosauce" : "Audio/autocheese");
    }));
    for (const Vec2 position : positions) {
        steps.push_back(call([this, position, topping] { placeTopping(position, topping, false); }));
        steps.push_back(wait(secondsBetweenStrokes));
    }
    steps.push_back(call([this, sauce] {
        StrokeRuns& runs = sauce ? sauceRuns_ : cheeseRuns_;
        if (--runs.running == 0) AudioManager::getInstance()->StopSoundEffect(runs.sound);
    }));
    run(sequence(steps))->setTag(helping);
    finishAutomaticPlacement(topping, part, int(positions.size()));
}

// Finds or makes the layer that gives this topping its shift, and books the topping there. The
// reference points into `layers_`, so read it before another layer is added.
Pizza::PizzaLayer& Pizza::chooseLayer(Topping topping, int part) {
    constexpr auto wanted = [](PizzaLayer& layer, int half) -> Topping& {
        return half == leftHalf ? layer.leftTopping : layer.rightTopping;
    };
    if (part != wholePizza) {
        const int other = part == leftHalf ? rightHalf : leftHalf;
        // First choice is a layer whose other half already has this topping: with the same shift,
        // the pieces of both halves continue one pattern.
        for (PizzaLayer& layer : layers_) {
            if (wanted(layer, part) != Topping::NONE || wanted(layer, other) != topping) continue;
            wanted(layer, part) = topping;
            return layer;
        }
        // Otherwise the first layer with a free half decides. If that half isn't the wanted one,
        // the search ends and a new layer is started.
        for (PizzaLayer& layer : layers_) {
            if (layer.leftTopping != Topping::NONE && layer.rightTopping != Topping::NONE) continue;
            if (wanted(layer, part) != Topping::NONE) break;
            wanted(layer, part) = topping;
            return layer;
        }
    }
    PizzaLayer layer;
    if (part != rightHalf) layer.leftTopping = topping;
    if (part != leftHalf) layer.rightTopping = topping;
    // Layers share the same standard positions, so without a shift later pieces would lie exactly
    // on those of the first layer. The shift is at most 0.14 radius, less than the 0.22 radius by
    // which rateToppingDistribution2 lets a piece miss its place.
    if (!layers_.empty()) {
        layer.offset.x = randomShift(made_.radius);
        layer.offset.y = randomShift(made_.radius);
    }
    layers_.push_back(layer);
    return layers_.back();
}

void Pizza::autoPlaceTopping(Topping topping, int part, bool animated) {
    const int coverage = autoCoverage_[topping];
    if (part == 0 || coverage == wholePizza || coverage == part) return;
    const Vec2 offset = chooseLayer(topping, part).offset;
    // The vector points along the border, and the half lies counterclockwise from it: (0, -1)
    // stands for the right half. A zero vector means the whole pizza.
    const Vec2 direction = part == rightHalf ? Vec2(0, -1) : part == leftHalf ? Vec2(0, 1) : Vec2();
    const std::vector<Vec2> positions = getToppingPositions(direction);
    if (!animated) {
        for (const Vec2 position : positions) placeTopping(position + offset, topping, false);
        return;
    }
    const bool audible = !autoPlacing_;  // one helper at a time can be heard
    autoPlacing_ = true;
    std::vector<Action*> steps;
    for (const Vec2 position : positions) {
        steps.push_back(call([=, this] { placeTopping(position + offset, topping, audible); }));
        steps.push_back(wait(secondsBetweenPieces));
    }
    steps.push_back(call([this] { autoPlacing_ = false; }));
    run(sequence(steps))->setTag(helping);
    finishAutomaticPlacement(topping, part, int(positions.size()));
}

void Pizza::autoPlaceHalfTopping(Topping topping, Vec2 touch) {
    Log::debug("Pizza", "x=%f; y=%f\n", double(touch.x), double(touch.y));
    autoPlace(topping, touch.x > 0 ? rightHalf : leftHalf, true);
}

// Finishes the helpers' work at once. Advancing by the full duration also reaches the last steps,
// which end the sound and clear `autoPlacing_`; merely stopping would lose them and the remaining
// pieces. The stop lets the next search find another action, or none.
void Pizza::hurryHelpers() {
    while (const RefPtr<Action> work = action(helping)) {
        work->advance(work->duration());
        stop(work);
    }
}

void Pizza::autoPlace(Topping topping, int part, bool animated) {
    if (isSpread(topping))
        autoSauceOrCheese(topping == Topping::SAUCE, part, animated);
    else if (isRealTopping(topping))
        autoPlaceTopping(topping, part, animated);
}

void Pizza::applyPattern(Topping topping, const std::vector<std::vector<std::uint8_t>>& grid) {
    const float rows = float(grid.size());
    for (std::size_t row = 0; row < grid.size(); ++row) {
        const float columns = float(grid[row].size());
        for (std::size_t column = 0; column < grid[row].size(); ++column) {
            if (grid[row][column] == 0) continue;
            placeTopping({made_.radius / columns * 2 * (float(column) - (columns - 1) / 2),
                          made_.radius / rows * 2 * ((rows - 1) / 2 - float(row))},
                         topping, false);
        }
    }
}
