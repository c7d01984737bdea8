// How a player makes pizzas: dough, strokes of sauce and cheese, piece by piece, oven, cutter, box.
#pragma once

#include <cstdint>
#include <string>
#include <vector>

#include "Content/PizzaDefinition.h"
#include "Engine/Base/Ref.h"
#include "Engine/Testing/Pilot.h"
#include "Pizza/Pizza.h"

class KitchenLayer;

struct PlayerKind {
    const char* name;
    float shake;    // how far off its place a piece may land, in pizza radii
    float forgets;  // chance that he leaves out a piece, a stroke, a cut or a whole topping
    int rest;       // frames between two taps
    float idles;    // chance that he first lets a customer wait for two minutes
    bool contrary;  // true: gives any answer, taps anywhere, and bakes nothing for the courier
};
// perfect, usual, careless, idle, mischievous. The usual one when there is none of that name.
const PlayerKind& playerKind(const std::string& name);

class PlayersKitchen {
public:
    PlayersKitchen(engine::Pilot& pilot, const PlayerKind& kind) : pilot_(pilot), kind_(kind) {}

    // Does the next thing for the customer who waits. False: nothing to do, or the kitchen is closed.
    bool work();

private:
    struct Order {
        engine::RefPtr<Pizza> pizza;
        PizzaDefinition wanted;
        bool topped = false;
        bool forCourier = false;  // the pizza will wait for the courier in the warmer

        bool isDone() const;
    };

    bool isOpen() const;
    void thinkOfCourier();
    Pizza* unclaimed(Pizza::State state) const;
    Order* workOn(Pizza::State state);
    void top(Order& order);
    void spread(Topping topping, const Pizza* pizza, float from, float to);
    static std::vector<engine::Vec2> picturePlaces(const std::string& name, Topping topping, const Pizza& pizza);
    void layPieces(const Pizza* pizza, const std::vector<engine::Vec2>& places);
    void cut(int slices);

    // --- Fingers. Places in the kitchen's space.
    void look(float x);
    void tapAt(engine::Vec2 place);
    void carry(engine::Vec2 from, engine::Vec2 to);
    void putDownTopping();
    void take(Topping topping);
    engine::Vec2 bin(const std::string& picture) const;
    bool forgets() const;
    void rest(double seconds);

    engine::Pilot& pilot_;
    PlayerKind kind_;
    KitchenLayer* kitchen_ = nullptr;
    int order_ = -1;
    std::int64_t ignoredUntil_ = 0, doneSince_ = 0;
    std::vector<Order> orders_;
    std::string delivery_;   // tells deliveries apart: the pickup time and the pizzas, as one text
    std::size_t begun_ = 0;  // how many of the delivery's pizzas
};
