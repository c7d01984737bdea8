// Leads a new player through his first pizza: dough, sauce, cheese, oven, cutter, box. What comes next follows from
// what lies in the kitchen, so that he may do things in his own order.
#pragma once

#include <array>
#include <optional>

#include "Content/Topping.h"
#include "Engine/Nodes/Sprite.h"

class CuttingTable;
class OrderBoxes;
class Oven;
class Pizza;
class PrepareTable;
class Teacher;
class ToppingShelf;
struct Kitchen;

class FirstPizzaLesson {
public:
    enum Step {
        begun = 0,
        introduceDough = 1,
        takeDough = 2,
        explainToppings = 3,
        takeSauce = 4,
        spreadSauce = 6,
        cheeseIsNext = 7,
        takeCheese = 8,
        spreadCheese = 10,
        toppingsDone = 11,
        intoOven = 12,
        entersOven = 13,
        ontoCuttingTable = 14,
        cut = 15,
        intoBox = 16,
        off = 17,
    };

    // What the next step depends on.
    struct Facts {
        bool anyPizza = false;
        bool sauceDone = false, cheeseDone = false;
        Topping selected = Topping::NONE;
        bool bakes = false, waitsAtExit = false, boxed = false;
        int cuts = -1;  // of the pizza on the cutting table; -1 without one
    };
    static Step next(Step step, const Facts& facts);

    // What the lesson points at.
    struct Stations {
        PrepareTable& table;
        ToppingShelf& shelf;
        Oven& oven;
        CuttingTable& cutting;
        OrderBoxes& boxes;
    };
    void build(Kitchen& kitchen, Teacher& teacher, const Stations& stations);

    // Starts the lesson from the beginning, or ends it.
    void setTutorial(bool on);
    bool isOn() const { return step_ != off; }
    // No pizza with sauce and cheese has been boxed today. A player who has sent the very first customer away, or
    // served him bare dough, gets the lesson with that day's next customer who wants only sauce and cheese.
    bool isOwed() const { return owed_; }
    Step step() const { return step_; }

    // Call it after whatever can move the lesson on, but only once for each event: a second call may skip a step.
    void updateTutorialState();
    // Call it after a stroke of sauce or cheese on this pizza.
    void checkSauceAndCheeseForTutorial(Pizza* pizza);
    // Shows the current step again. Call it when the thing that the hand points at has moved.
    void updateTutorialVisuals();
    // Shows that a pizza's board is its handle. Call it when the player has pulled at a pizza in vain. After the first
    // days, the first such pull of a day doesn't count. False: nothing was shown.
    bool showHandle();
    // Starts an explanation again if the kitchen closed in the middle of it.
    void onKitchenOpen();

private:
    Facts facts() const;
    void enter(Step step);
    void introduce();
    void explainSauceAndCheese();
    void explainCheese();
    void pointToDough();
    void pointToSpread(Topping topping);
    void pointToOven();
    void pointToCut();
    void addLabel(Topping topping);
    void removeLabels();

    Kitchen* kitchen_ = nullptr;
    Teacher* teacher_ = nullptr;
    std::optional<Stations> stations_;
    Step step_ = off;
    bool sauceDone_ = false, cheeseDone_ = false, owed_ = true;
    int pulls_ = 0;  // how often the player has pulled at a pizza in vain today
    // Name tags and the topping containers that they name, lifted above the shroud together.
    struct Label {
        engine::RefPtr<engine::Node> tag, container;
    };
    std::array<Label, 2> labels_;
};
