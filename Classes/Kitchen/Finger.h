// What one touch does in the kitchen, from start to end: takes dough, paints, lays toppings, carries pizzas and cuts.
#pragma once

#include <functional>
#include <optional>
#include <vector>

#include "Engine/Input/Input.h"
#include "Kitchen/Kitchen.h"

class CuttingTable;
class KitchenCamera;
class OrderBoxes;
class Oven;
class PizzaSpot;
class PrepareTable;
class ToppingShelf;

class Finger {
public:
    struct Stations {
        PrepareTable& table;
        ToppingShelf& shelf;
        Oven& oven;
        CuttingTable& cutting;
        OrderBoxes& boxes;
        KitchenCamera& camera;
    };
    void build(Kitchen& kitchen, const Stations& stations);

    // False: nothing here for a finger. The drawer may have it.
    bool onTouchBegan(engine::Touch& touch);
    void onTouchMoved(engine::Touch& touch);
    void onTouchEnded(engine::Touch& touch);
    // A call or a question came in between, or the kitchen closes: nobody has decided anything.
    void onTouchCancelled();
    // It might have come onto a pizza from beside it, or have cut one, and has turned away.
    bool dragsView() const { return dragsView_; }
    void update(float seconds);
    // When the view has moved below the finger: what it drags stays with it.
    void follow();

    std::function<void(const DroppedPizza&)> pizzaDropped;
    // It belongs to where it was taken from.
    std::function<void(Pizza*)> pizzaReturned;
    // Sauce or cheese has been spread on it.
    std::function<void(Pizza*)> pizzaSpread;
    // A hired hand covers the half below this point, in the pizza's space.
    std::function<void(Pizza*, Topping, engine::Vec2)> halfTopped;
    std::function<void()> pizzaGrabbed;  // from its spot
    // The lesson waits for the pizza to leave the table: whoever pulls it then doesn't want more cheese.
    std::function<bool()> pizzaIsAwaited;
    // Away to the right, with a topping in the hand: that only spreads it.
    std::function<void()> pizzaPulled;
    std::function<void()> dragStarted;
    // On a container, or on bare wood.
    std::function<void(engine::Vec2)> tapped;

private:
    bool grab(Pizza* pizza, engine::Vec2 point);
    bool startTopping(Pizza* pizza, engine::Vec2 point);
    // Sauce or cheese by his own hand. Everything else falls when the finger is lifted.
    bool paintsOn(const Pizza* pizza) const;
    bool isPainting() const { return paintsOn(topped_); }
    bool isHired() const;  // ... spread by somebody else's
    void layHalf(engine::RefPtr<Pizza> pizza, Topping topping, engine::Vec2 grip);
    void layEarlyHalves();
    // Of a topping that was dragged out of its container.
    void startToppingBelow();
    bool takePizza(Pizza* pizza, engine::Vec2 point);
    void spreadFrom(engine::Vec2 point);
    // The first dab. Its place is in the pizza's space.
    void startStroke(engine::Vec2 place);
    // Somebody reaches for a pizza that still lands, slides, comes out of the oven or is in other hands.
    bool reachesEarly(engine::Vec2 point);
    // Where the middle of the pizza will be when it is as close to this point as it gets by itself.
    engine::Vec2 closestPlace(const Pizza* pizza, engine::Vec2 point) const;
    void takeEarly();
    void hold(engine::Node* node, engine::Vec2 point);
    bool hasMovedFar() const;
    // Across a pizza on the cutting table, from the wood or from its rim: that cuts it, or does nothing when it has its
    // slices. Past it he wants to see more of the kitchen.
    void beginSwipe(engine::Vec2 from, engine::Vec2 to);
    void swipe();
    // Out of a container: to a pizza, or along the shelf?
    void beginScoop(engine::Vec2 from, engine::Vec2 to);
    // With sauce or cheese in the hand a stroke may begin so close beside the pizza.
    bool canComeTo(const Pizza* pizza, engine::Vec2 from) const;
    // ... Across it or along its crust he spreads from where he reaches it. Else he moves the kitchen, or has taken the
    // pizza by its board. Nothing is decided as long as he may still come onto it.
    void approach();
    void spreadFromBeside(Pizza* pizza, engine::Vec2 from);
    // Many pull the pizza, not the wood.
    void pullBoard();
    // Whoever has begun on the wood and stays or lets go far aside has carried it, whatever he has crossed on his way.
    // Who only swings out comes back to spread more.
    bool carriesBoard() const;
    // Sauce in the hand: so far to the right nobody spreads it. Nor to the left, where he has begun on the board or
    // hired hands do the work: else he may go on to another pizza there.
    bool isFarAway() const;
    // The oven may lie beyond the picture: who pulls a pizza there gets no further than the picture's edge.
    void feelEdge(float seconds);
    void letGoAtEdge(engine::Vec2 point);
    bool isWherePictureEnds() const;
    bool isAtEdge(float part) const;  // the right one
    bool restsAtEdge() const;
    void showOven();
    // The ladle has come well into another pizza: it goes on with that one.
    void goOn();
    // From where it came onto a pizza until it has gone on to another one.
    struct Stroke {
        engine::RefPtr<Pizza> pizza;
        Topping topping;
        int before;                  // dabs that there were
        std::vector<int> paid = {};  // cents
        int dabs() const { return pizza->getPieceCount(topping) - before; }
    };
    void takeBack(Stroke& stroke);
    // The pizza as it was before he has spread anything there.
    MadePizza beforeTouch() const;
    // Sauce on a pizza that needs none, on the way to the oven or to another one: that was no stroke.
    bool takeStrokeBack();
    void startDrag();
    void lift();
    void carry();
    // `way`: to the right, since the last move.
    void drag(float way);
    bool paint(engine::Vec2 point);
    float InterpolatedToppingDrawing(Pizza* pizza, float step, engine::Vec2 to);
    void placeTopping(engine::Vec2 place);
    void charge(float cost);
    // In the kitchen's space; nowhere when the touch was cancelled.
    void letGo(std::optional<engine::Vec2> point);

    Kitchen* kitchen_ = nullptr;
    PrepareTable* table_ = nullptr;
    ToppingShelf* shelf_ = nullptr;
    Oven* oven_ = nullptr;
    CuttingTable* cutting_ = nullptr;
    OrderBoxes* boxes_ = nullptr;
    KitchenCamera* camera_ = nullptr;

    bool dragging_ = false, shownOven_ = false;
    bool waits_ = false;              // for a pizza that isn't ready:
    engine::RefPtr<Pizza> early_;     // this one,
    PizzaSpot* earlySpot_ = nullptr;  // ... or the one that comes from the dough that lands there
    // Who has hired hands taps faster than the dough lands: his half comes down with it.
    struct EarlyHalf {
        PizzaSpot* spot;
        Topping topping;
        engine::Vec2 grip;
    };
    std::vector<EarlyHalf> earlyHalves_;
    bool scoops_ = false;             // began on a container, and has reached no pizza yet
    bool pullsNone_ = false;          // began on a container or on bare wood, or has gone on to another pizza
    bool swipes_ = false;             // began on the cutting table's wood, or above or below it
    bool browses_ = false;            // along the containers or the wood: the kitchen follows
    bool beside_ = false;             // began beside a pizza, with sauce or cheese, and may still come onto it
    bool dragsView_ = false;          // has turned away from a pizza: the kitchen moves as everywhere
    bool several_ = false;            // has come to more than one pizza, or passed one that was ready
    Topping pulled_ = Topping::NONE;  // was in the hand that pulls the pizza now
    int dough_ = -1;                  // the ball that is held
    engine::Vec2 offset_;             // from what is held to the finger, in the kitchen's space
    engine::Vec2 behind_;             // as much as it still has to catch up
    engine::Vec2 start_, location_;   // of the finger, in the world
    engine::Vec2 resting_;            // where it came to rest at the picture's edge,
    float rest_ = 0;                  // ... seconds ago
    float away_ = 0;                  // seconds that it has been far aside of the pizza that gets something
    engine::RefPtr<Pizza> topped_;    // gets what is in the hand
    engine::Vec2 grip_;               // from a pizza's middle to where the finger came down on it
    engine::Vec2 lastStroke_;         // in its own space
    Topping spread_ = Topping::NONE;  // by the present stroke
    std::vector<Stroke> strokes_;     // of this touch, the present one last
    engine::RefPtr<Pizza> board_;     // he has begun on its wood, and spreads since he has come onto a pizza
    std::vector<engine::Vec2> way_;   // of the finger, with sauce or cheese, where there was no pizza for it
};
