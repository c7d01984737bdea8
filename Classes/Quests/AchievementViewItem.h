// A row of the tablet's achievement list: what to achieve, how far the player is, and the coins to claim.
#pragma once

#include <functional>

#include "Quests/AchievementSystem.h"
#include "Widgets/AdvButton.h"

class AchievementViewItem : public engine::Button {
public:
    // Called when the player claims the coins, to pay them out.
    using ClaimCallback = std::function<void(std::uint32_t achievement, AchievementViewItem* row)>;

    // The content comes after the delay (seconds), so a long list doesn't hold up the screen.
    static AchievementViewItem* create(const AchievementItem& achievement, ClaimCallback claim, float delay);
    virtual bool init(const AchievementItem& achievement, ClaimCallback claim, float delay);
    using Button::init;

    std::uint32_t getAchievementID() const { return achievement_.id; }
    void setProgress(int target, int progress);
    // Call it when the coins have been claimed.
    void greyOut();
    void spawnCoins(engine::Sprite* from, int count);
    void itemButtonPressed(engine::Ref* sender, engine::TouchPhase phase);

private:
    void build();
    void buildReward();
    void buildTexts();
    void buildProgress();
    engine::Label* addLine(const std::string& text, engine::Colour colour, float y, float height,
                           engine::Vec2 anchor = {0, 0.5f});

    ClaimCallback claim_;
    AchievementItem achievement_;
    engine::Sprite* icon_ = nullptr;
    engine::Label* title_ = nullptr;
    engine::Label* description_ = nullptr;
    engine::NineSlice* coinPanel_ = nullptr;
    engine::NineSlice* progressBar_ = nullptr;  // null unless the achievement is open
    engine::NineSlice* progressFill_ = nullptr;
    engine::Label* progressLabel_ = nullptr;
    engine::Label* status_ = nullptr;  // null while the achievement is open
    AdvButton* claimButton_ = nullptr;
    engine::Sprite* coin_ = nullptr;
};
