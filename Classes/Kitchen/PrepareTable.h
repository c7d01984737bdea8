// The kitchen's counter with its dough balls and the spots where they become pizzas.
#pragma once

#include <array>
#include <functional>
#include <vector>

#include "Engine/Nodes/NineSlice.h"
#include "Engine/Nodes/Sprite.h"
#include "Kitchen/CounterLayout.h"
#include "Kitchen/Kitchen.h"
#include "Pizza/PizzaSpot.h"

class PrepareTable {
public:
    static constexpr int doughBalls = 8;  // in rows of two; the lower two rows may be wheat dough

    // `left`: the counter's left edge in the kitchen.
    void build(Kitchen& kitchen, float left, int shownToppings);
    const CounterLayout& layout() const { return layout_; }
    engine::NineSlice* counter() const { return counter_; }

    // --- Spots. Places in the kitchen's space.
    const std::vector<engine::RefPtr<PizzaSpot>>& spots() const { return spots_; }
    engine::Rect getPizzaSpotRect(const PizzaSpot* spot) const;
    PizzaSpot* getEmptyPizzaSpot() const;
    // No pizza lies on the table, and no dough is on its way there.
    bool isEmpty() const;
    PizzaSpot* pickPizzaSpot(engine::Vec2 point) const;
    // The closest spot that is free or the pizza's own; null if there is none.
    PizzaSpot* getCloserPizzaSpot(Pizza* pizza) const;

    // For a pizza dropped over another spot. If a pizza lies there, the two change places.
    bool take(const DroppedPizza& dropped);
    // Slides the pizza to the nearest free spot, or to its own if that is closer.
    void slideHome(Pizza* pizza);

    // --- Dough
    engine::Rect doughContainer() const;
    engine::Sprite* doughBall(int index) const { return balls_[std::size_t(index)]; }
    engine::Vec2 doughHome(int index) const { return homes_[std::size_t(index)]; }
    // A ball that can be taken, or -1.
    int getDough(bool wheat) const;
    // The ball that a finger at `point` takes. The finger needn't hit a ball: anywhere in the dough container it gets
    // the closest one, but only of the kind of dough that belongs in that part. -1: no such ball can be taken, or
    // `point` isn't in the container.
    int pickDough(engine::Vec2 point) const;
    // The ball flies to the spot at `place` or, if that isn't a free one, to the first free spot; back home when there
    // is none.
    void releaseDough(int index, engine::Vec2 place = {});
    void returnDough(int index);

    // The dough is paid back.
    void removePizzasFromPrepareTable();

    // Called when a dough has become a pizza.
    std::function<void()> doughLanded;
    // Called when new balls fill the upper or the lower two rows.
    std::function<void(bool upper, bool lower)> doughRefilled;

private:
    bool isWheat(int index) const { return wheat_ && index >= doughBalls / 2; }
    bool isReady(int index) const;
    void buildDough();
    void moveDoughToTable(int index, PizzaSpot* spot);
    void dropDoughOnTable(PizzaSpot* spot, bool wheat);
    void addBoard(Pizza* pizza);
    void refillDough();

    Kitchen* kitchen_ = nullptr;
    CounterLayout layout_;
    engine::NineSlice* counter_ = nullptr;
    engine::Sprite* doughContainer_ = nullptr;
    std::vector<engine::RefPtr<PizzaSpot>> spots_;
    std::array<engine::Sprite*, doughBalls> balls_{};
    std::array<engine::Vec2, doughBalls> homes_;
    bool wheat_ = false;
    int doughCount_ = doughBalls;
    int doughInFlight_ = 0;
};
