// The night: settles the day just played, then shows its receipt and the night shop, where the player buys for
// tomorrow. Opened from the title or the counter, it shows only the night shop and settles nothing.
#pragma once

#include <cstdint>

#include "Content/LoadedSheet.h"
#include "Content/SceneFactories.h"
#include "Content/TutorialSystem.h"
#include "Engine/Nodes/Layer.h"
#include "Engine/Stage/Scene.h"
#include "Night/NightHud.h"
#include "Night/ReceiptScreen.h"
#include "NightShop/NightShop.h"
#include "Shell/Clock.h"

class NightLayer : public engine::Layer, public TutorialSystem::TutorialListener, public NotificationPopup::Host {
public:
    using PanelTabType = ::PanelTabType;

    // `flags`: a sum of NightMenuFlags.
    static engine::Scene* createScene(int flags, const DayResultsType& results);
    static NightLayer* create(int flags, const DayResultsType& results);
    static engine::Scene* createDecorationScene(int flags);
    static NightLayer* createDecorationMenu(int flags);
    bool init(const DayResultsType& results, int flags);
    using Layer::init;

    // Fills in expenses, profit and the fine for pests. `apply`: also pays the rent and reports the day.
    void calculateProfit(DayResultsType& results, bool apply);

    // What "Okay" on the receipt does: a player who is in debt first has to get out of it.
    void openShop();
    NightShop* shop() const { return shop_; }

    void pointToUpgradesButton() override { shop_->pointToUpgradesButton(); }
    void pointToTipsJarButton() override { shop_->pointToTipsJarButton(); }

    std::optional<Room> roomForNotice() const override { return hud_->roomForNotice(); }

    void onEnter() override;
    void update(float seconds) override;
    void onKeyPressed(engine::KeyCode code, engine::KeyEvent& event) override;

private:
    void closeDay();
    void askForRating();
    void showReceipt(bool shown);
    void goBack();

    const LoadedSheet nightSheet_{"Night Sprites"}, exteriorSheet_{"Exterior"}, pizzaSheet_{"Pizza"};
    Night night_;
    NightHud* hud_ = nullptr;
    ReceiptScreen* receipt_ = nullptr;
    NightShop* shop_ = nullptr;
    std::int64_t loadingSince_ = timeMillisecs();  // 0: the loading time is in the log
};
