// What the player has achieved, and the pizza coins for it. What waits to be claimed stands at the top.
#pragma once

#include <cstdint>
#include <vector>

#include "Tablet/TabletApp.h"

class AchievementViewItem;
struct AchievementItem;

class AchievementsApp : public TabletApp {
public:
    static AchievementsApp* create(engine::Size area, Ways ways);
    bool init(engine::Size area, Ways ways);
    using TabletApp::init;

private:
    engine::Node* createHeader();
    AchievementViewItem* createRow(const AchievementItem& achievement, float delay);
    void onAchievementClaimReward(std::uint32_t id, AchievementViewItem* row);
    void replaceRow(AchievementViewItem* row, const AchievementItem& next);
    // Makes all rows ignore taps for `seconds`: they are about to change places.
    void FreezeItems(float seconds);
    void ArrangeItems();

    engine::ScrollView* list_ = nullptr;
    std::vector<AchievementViewItem*> rows_;
    float lowest_ = 0;  // where the lowest row stands
};
