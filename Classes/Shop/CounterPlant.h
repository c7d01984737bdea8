// The eggplant in its pot on the counter. Watered every day, it grows until it can be harvested. After a day without
// water it withers, and the next watering only revives it. Its state is in the saved game.
#pragma once

#include <functional>
#include <string>

#include "Engine/Nodes/Sprite.h"

class CounterPlant : public engine::Node {
public:
    enum class Type { eggplant };
    static CounterPlant* create(Type type);
    bool init(Type type);
    using Node::init;

    // Call these when the plant man brings the seedling, and when he takes the plant and all harvested eggplants away.
    void showWithAnimation();
    void hideWithAnimation();
    // Call it when the plant man comes for his last lesson. Until waitingForWater() the plant can't be watered.
    void plantManHasCome();
    // These let the player water or harvest the plant, and call back, once, when he has done so.
    void waitingForWater(std::function<void()> watered);
    void waitingForHarvest(std::function<void()> harvested);
    void stopWaiting();
    void setCanBeWatered(bool can) { canBeWatered_ = can; }

private:
    int stage() const;
    bool isWithered() const;
    bool wateredToday() const;
    std::string picture(int stage) const;
    engine::Sprite* addPart(const std::string& picture, int z);

    void wither();
    void waitForPlantMan();
    bool tap();
    void revive();
    void grow();
    void harvest();

    void water();
    void showWaterIcon();
    void showReady();
    void popFruit(int number, float delay);

    engine::Sprite* pot_ = nullptr;
    engine::Sprite* plant_ = nullptr;
    engine::Sprite* next_ = nullptr;  // the plant's next picture, which fades in over the current one
    engine::Sprite* waterIcon_ = nullptr;
    engine::Sprite* readyIcon_ = nullptr;
    engine::Sprite* glow_ = nullptr;
    engine::Sprite* can_ = nullptr;
    engine::Sprite* stream_ = nullptr;
    engine::Sprite* fruits_[5] = {};
    bool canBeWatered_ = true, canBeHarvested_ = true;
    std::function<void()> watered_, harvested_;
};
