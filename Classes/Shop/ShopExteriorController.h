// The shop from the street, with what the player has put onto its front. It never changes the saved game.
#pragma once

#include <vector>

#include "Content/LoadedSheet.h"
#include "Engine/Nodes/Sprite.h"

class ShopExteriorController : public engine::Node {
public:
    static ShopExteriorController* create();
    bool init() override;

    // Shows exactly what is in use, and removes previews.
    void reloadExterior();
    // Replaces what was in the same place.
    void addDecor(const InteriorItem& item);
    void removeDecor(const InteriorItem& item);
    void clearDecor();
    void setNightLook(bool night);

    enum class AnimType { appear = 1, disappear = 2 };
    void playAnimationForItem(const InteriorItem& item, AnimType type);

private:
    void addSparks(engine::Sprite* sprite);

    const LoadedSheet sheet_{"Exterior"};
    engine::Node* night_ = nullptr;
    std::vector<InteriorItem> placed_;  // with their sprites
};
