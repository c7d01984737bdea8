// ZaVid, the tablet on the counter: a case with a screen, icons on it, and the apps that they open. It lies over the
// darkened shop, whose clock stops meanwhile. A tap beside it puts it away.
//
// It keeps nothing: whatever the player changes is in the saved game at once.
#pragma once

#include <functional>
#include <map>
#include <memory>
#include <string>

#include "Engine/Nodes/Layer.h"
#include "Engine/Nodes/NineSlice.h"
#include "Tablet/TabletApp.h"

class HomeScreen;
class LoadedSheet;
class TabletLessons;

class ZavidLayer : public engine::Layer {
public:
    using AppType = TabletApp::Type;

    // To be pushed over the shop. `coins`, `money`: where the shop has these meters. `backdrop`: a picture of the shop,
    // or null. `app`: "Achievement" opens the achievements, anything else the icons.
    static engine::Scene* createScene(const std::string& clock, engine::Vec2 coins, engine::Vec2 money,
                                      std::function<void()> closed, engine::Node* backdrop, const std::string& app);
    static ZavidLayer* create(const std::string& clock, engine::Vec2 coins, engine::Vec2 money,
                              std::function<void()> closed, engine::Node* backdrop, const std::string& app);
    ZavidLayer();
    ~ZavidLayer() override;
    bool init(const std::string& clock, engine::Vec2 coins, engine::Vec2 money, std::function<void()> closed,
              engine::Node* backdrop, const std::string& app);
    using Layer::init;

    void showApp(AppType type);
    // Closes the open app. If none is open, closes the tablet.
    void closeAllApps();
    void close();

    void onKeyPressed(engine::KeyCode code, engine::KeyEvent& event) override;

private:
    void showBackdrop(engine::Node* backdrop);
    void addMeters(engine::Vec2 coins, engine::Vec2 money);
    void buildCase();
    void buildScreen(const std::string& clock);
    engine::Node* addStraightWindow(float edge);
    void addStatusBar(const std::string& clock);
    void buildApps();
    void closeApp(AppType type, TabletApp* app);

    std::unique_ptr<LoadedSheet> caseSheet_;
    std::string design_;  // prefix of the case's pictures, e.g. "Bat Case/"; empty for the usual case
    engine::NineSlice* case_ = nullptr;
    engine::NineSlice* screen_ = nullptr;
    engine::Node* pages_ = nullptr;  // the icons and apps, clipped to the screen
    HomeScreen* home_ = nullptr;
    std::map<AppType, TabletApp*> apps_;
    std::unique_ptr<TabletLessons> lessons_;
    std::function<void()> closed_;
    bool isScene_ = false, closing_ = false;
};
