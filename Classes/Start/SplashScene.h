// The first picture of every start: signs the player in, waits a while for the cloud's saved game, loads the pictures
// that all screens share and goes on to the title.
#pragma once

#include <queue>
#include <string>
#include <vector>

#include "Content/LoadedSheet.h"
#include "Engine/Nodes/Layer.h"
#include "Engine/Stage/Scene.h"
#include "Engine/Text/Label.h"
#include "Shell/GameCenter.h"

class SplashScene : public engine::Layer, public GameCenter::GameCenterListener {
public:
    static engine::Scene* createScene();
    static SplashScene* create();

    bool init() override;
    void onEnter() override;
    void update(float seconds) override;

    void onGameCenterLoggedIn() override;
    void onGameCenterLoggedOut() override;
    void onUserActionNeeded() override { onGameCenterLoggedOut(); }

    void doPlayfabSync();
    // Only the first call counts.
    void PreloadGraphics();
    void onWatchDog();
    void onSyncCompleted() { PreloadGraphics(); }
    void onSyncConflict();

private:
    const LoadedSheet sheet_{"Splash"};
    void tellProgress(const Text& text);
    void write(const std::string& text);

    std::vector<engine::Label*> labels_;  // four make the outline, the last one is the text
    bool preloading_ = false;
    bool isDrawn_ = false;
    std::queue<std::string> sheets_;
};
