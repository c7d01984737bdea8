// The title: where the game starts and returns to.
#pragma once

#include "Content/LoadedSheet.h"
#include "Engine/Nodes/Layer.h"
#include "Engine/Stage/Scene.h"

class ChapterTiles;
struct Homecoming;
class ServerMessage;
class TitleCorners;
class TitleOpening;
class TitleScenery;

class IntroLayer : public engine::Layer {
public:
    static engine::Scene* createScene();
    static IntroLayer* create();
    bool init() override;

    void showDecorationMenu();

    // Asks the server which commands it has for this player. They are carried out even if the title has been left
    // meanwhile.
    static void loadServerCommands();
    static bool onServerCommandsReceived(ServerMessage* answer);

    void onEnter() override;
    void onEntered() override;
    void update(float seconds) override;
    void onKeyPressed(engine::KeyCode code, engine::KeyEvent& event) override;

private:
    void buildLayer(const Homecoming& visit);
    void greet(const Homecoming& visit);
    void greetForTheSeason();
    void startMusic();
    void playOpening();
    void endOpening();
    void onAgeAnswered(int age);
    void showConflictDialog();
    // Called when another saved game has replaced the old one: builds the title again.
    void reload();

    const LoadedSheet titleSheet_{"Intro Sprites"}, pizzaSheet_{"Pizza"};
    TitleScenery* scenery_ = nullptr;
    ChapterTiles* chapters_ = nullptr;
    TitleCorners* corners_ = nullptr;
    TitleOpening* opening_ = nullptr;  // null except on the first run
};
