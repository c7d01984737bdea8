// A pizza: the dough that lands on the table, gets sauce, cheese and toppings drawn onto it, is baked, cut, boxed and
// handed over. Every finished pizza in a picture is a `Pizza`, too.
//
// Every piece and every cut is kept twice: as a fact in `MadePizza`, and as a picture.
// Positions are measured from the pizza's centre. Angles of cuts are in degrees, counter-clockwise.
#pragma once

#include <cstdint>
#include <map>
#include <memory>
#include <string>
#include <utility>
#include <vector>

#include "Content/PizzaDefinition.h"
#include "Engine/Nodes/ProgressSprite.h"
#include "Engine/Nodes/RenderTexture.h"
#include "Engine/Nodes/Sprite.h"
#include "Engine/Text/Label.h"
#include "Pizza/MadePizza.h"
#include "Pizza/PizzaRating.h"
#include "Pizza/SpreadLayer.h"

class DataBuffer;
class Pizza;
class PizzaSpot;

// What a helper lays, reported as soon as he begins.
struct ToppingPortions {
    Topping topping;
    int count;
    const Pizza* pizza;
};

class Pizza : public engine::Sprite {
public:
    enum class State : std::int32_t {
        flung = 0,  // the dough is landing
        trashed = 1,
        onTable = 2,
        enteringOven = 3,
        inOven = 4,
        outOfOven = 5,
        onCuttingTable = 6,
        boxed = 7,
        inWarmer = 8,
    };

    // Which part of the pizza a helper has to cover.
    enum Part { wholePizza = 1, rightHalf = 2, leftHalf = 3 };

    // A made pizza as the reviews remember it.
    struct PizzaProfile {
        bool wheat = false;
        bool flag = false;  // kept in the file, without a meaning so far
        std::int32_t stars = 0;
        std::uint8_t boxColor = 3;
        // Where the review's text stands in the table of reviews.
        std::int32_t reviewGroup = 0;
        std::int32_t reviewIndex = -1;
        std::string gender = "m";
        std::string reviewerName;
        // In 127ths of the pizza's radius. Strokes of sauce and cheese are included.
        std::map<Topping, std::vector<std::pair<std::int8_t, std::int8_t>>> toppingPositions;
        std::vector<std::uint8_t> cutAngles;  // clockwise, in steps of 2 degrees
        std::uint8_t version = 2;
    };

    // --- Making one
    // Dough that is being flung onto the table. The pizza takes `state` when it has landed.
    static Pizza* create(State state, bool wheat, bool tutorial);
    // Finished pizzas, to be shown as pictures. Null when `order` describes no pizza.
    static Pizza* create(const PizzaProfile& profile);
    static Pizza* createWithOrder(const std::string& order);

    // --- By hand
    // Lays one piece, or one dab of sauce or cheese. Returns what that costs the shop, in cents.
    float placeTopping(engine::Vec2 position, Topping topping, bool playSound);
    // Removes the last strokes of sauce or cheese, which were a mistake. `cents`: what they have cost together.
    void takeStrokesBack(Topping topping, int count, int cents);
    void placeCut(float angle, bool animated, bool playSound);
    State getState() const { return state_; }
    void setState(State state);
    void dragStarted();

    // --- By helpers
    bool canPlaceToppingAutomatically(Topping topping) const;
    // Where pieces belong: on the half counter-clockwise of `direction`, or for (0, 0) on the whole pizza.
    std::vector<engine::Vec2> getToppingPositions(engine::Vec2 direction) const;
    void autoSauceOrCheese(bool sauce, int part, bool animated);
    void autoPlaceTopping(Topping topping, int part, bool animated);
    void autoPlaceHalfTopping(Topping topping, engine::Vec2 touch);
    // For when the player takes the pizza: lays at once what the helpers still have to lay.
    void hurryHelpers();
    void autoCut(int slices);
    // Like autoCut(), but makes all cuts at once: there is no time to watch.
    void cutAtOnce(int slices);
    void applyPattern(Topping topping, const std::vector<std::vector<std::uint8_t>>& grid);

    // --- For beginners
    void placeToppingForTutorial(engine::Vec2 position, Topping topping);
    void addPepperoniGuide(bool force);
    void removePepperoniGuide(bool animated);
    void setShowCuttingHint(bool shown) { showCuttingHint_ = shown; }
    void setHalvesLineVisible(bool visible, bool animated);

    // --- Oven
    // `level`, from 0 to 1: how far the pizza has come on its way to the next stage (baked, then well done). The first
    // function changes the layers, the second the pictures of a flattened pizza.
    void setCookStateInternal(float level);
    void setCookState(float level);
    // Turns the layers into two pictures, one of this baking stage and one of the next: cheap to draw and to fade.
    void switchLayeredPizzaToFlatten(bool dropLayers);
    // False: shows the flat pictures instead of the layers.
    void showLayers(bool shown);
    int getBakeStage() const { return made_.bakeStage; }

    // --- What it is and costs
    bool isWheat() const { return made_.wheat; }
    bool isTutorial() const { return tutorial_; }
    // The pizza's guide lines change with the next setState.
    void setTutorial(bool tutorial) { tutorial_ = tutorial; }
    float getRadius() const { return made_.radius; }
    int getExpenses() const { return expenses_; }
    void addExpences(int amount) { expenses_ += amount; }
    // What one more stroke costs, if `cost` is the full price: less, once a lot has been spread.
    float adjustSauceExpence(float cost) const { return strokeCost(cost, sauceSpent_); }
    float adjustCheeseExpence(float cost) const { return strokeCost(cost, cheeseSpent_); }
    PizzaKind getPizzaType() const { return kindOf(made_); }
    int getPieceCount(Topping topping) const { return int(made_.of(topping).size()); }
    int getCutCount() const { return int(made_.cuts.size()); }
    // True: there is a cut along this line through the middle (in degrees), or so close to it that nobody orders
    // another one there.
    bool isCutAt(float angle) const;
    PizzaProfile getProfile() const;
    std::string getOrderString() const { return orderText(made_); }
    void resetCrustRotation() { crust_->setRotation(0); }

    PizzaSpot* getPizzaSpot() const { return spot_; }
    void setPizzaSpot(PizzaSpot* spot) { spot_ = spot; }

    // --- Rating
    const MadePizza& facts() const { return made_; }
    PizzaRating rateRegularPizza(std::vector<Topping> toppings, int slices, bool wellDone, bool wheat,
                                 std::string patternLabel, bool rateCuts);
    PizzaRating rateHalfAndHalfPizza(std::pair<std::vector<Topping>, std::vector<Topping>> halves, int slices,
                                     bool wellDone, bool wheat, bool rateCuts);
    PizzaRating rate(const PizzaDefinition& ordered, bool rateCuts);
    // For those who tune the rules: shows on the pizza the best score that it would get for one of `orders`, updated
    // after every change.
    void debugRateSystem(bool on, const std::vector<PizzaDefinition>& orders);
    void preRatePizza();

    // --- Reviewed pizzas of the last days, oldest first
    static const std::vector<PizzaProfile>& getReviewsCache();
    static void saveProfile(const PizzaProfile* profile);
    // False, and a line in the log, when it couldn't be written.
    static bool SaveReviewsCache();
    static void LoadReviewsCache();
    static void ResetReviewsCache();
    // How many reviewed pizzas are kept. The buffer holds the latest, `newest` of them at most, and is null while their
    // file can't be read.
    static constexpr std::size_t keptReviews = 10;
    static std::unique_ptr<DataBuffer> getReviewsCacheBuffer(std::size_t newest = keptReviews);
    static void initReviewsWithCache(DataBuffer* buffer);

    bool init(State state, bool wheat, bool tutorial);
    bool init(const PizzaProfile& profile);
    bool initWithOrder(const std::string& order);
    using Sprite::init;

private:
    // Where helpers lay a topping. All but the first layer are shifted a little: different toppings must not lie
    // exactly on each other.
    struct PizzaLayer {
        Topping leftTopping = Topping::NONE;
        Topping rightTopping = Topping::NONE;
        engine::Vec2 offset;
    };

    // The z of the pizza's children. Boards lie below the crust, tools and guides above the pieces: they aren't parts
    // of the pizza itself.
    enum { crustZ = -1, pieceZ = 0, cutterZ = 2, guideZ = 5, testLabelZ = 10 };

    void buildDough(bool wheat, bool cooked);
    void showDough(bool shown);
    void fling(State state);
    engine::Sprite* addPiece(engine::Vec2 position, Topping topping);
    void playPlaced(Topping topping);
    float charge(Topping topping);
    static float strokeCost(float cost, int spent);

    static std::vector<int> evenCuts(int slices);  // the cuts' angles; none for fewer than two slices
    engine::ProgressSprite* makeCut(float angle);
    void animateCutter(float angle);
    void fadeGuideLines();
    void removeGuide(float fadeSeconds);
    void addCuttingGuide();
    void addCuttingHint();
    void changed() {
        if (testing_) preRatePizza();
    }

    void startBakeFade();
    void endBakeFade();
    engine::RenderTexture* cachePizza();

    PizzaLayer& chooseLayer(Topping topping, int part);
    void autoPlace(Topping topping, int part, bool animated);
    void placeAlongOrder(const PizzaDefinition& pizza);
    void finishAutomaticPlacement(Topping topping, int part, int pieces);

    State state_ = State::flung;
    bool tutorial_ = false;
    bool showCuttingHint_ = true;
    int sauceSpent_ = 0, cheeseSpent_ = 0, expenses_ = 0;
    std::int64_t lastPlacedHeard_ = 0;  // ms

    // What is rated. The nodes below only show it.
    MadePizza made_;
    engine::RefPtr<engine::Sprite> crust_;
    engine::RefPtr<SpreadLayer> sauce_, cheese_;
    // The crust of the next stage, which shines through while the pizza bakes.
    engine::RefPtr<engine::Sprite> bakeCrust_;
    engine::RefPtr<engine::Node> flatRaw_, flatCooked_;
    engine::RefPtr<engine::Node> guide_;
    engine::Sprite* halvesLine_ = nullptr;
    PizzaSpot* spot_ = nullptr;

    // Helpers at work.
    std::vector<PizzaLayer> layers_;
    std::map<Topping, int> autoCoverage_;  // the Part that each topping's helper has covered
    bool autoPlacing_ = false;
    struct StrokeRuns {
        int running = 0;
        int sound = -1;
    } sauceRuns_, cheeseRuns_;

    bool testing_ = false;
    std::vector<PizzaDefinition> testOrders_;
    engine::RefPtr<engine::Label> testLabel_;
};
