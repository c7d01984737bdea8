#include "Start/SplashScene.h"

#include <algorithm>
#include <utility>

#include "Content/GameManager.h"
#include "Engine/Input/Events.h"
#include "Engine/Nodes/Sprite.h"
#include "Engine/Stage/Stage.h"
#include "Engine/System/Log.h"
#include "Profile/PlayerProfile.h"
#include "Server/GameSwap.h"
#include "Server/RemoteConfig.h"
#include "Server/SyncConflictLayer.h"
#include "Shell/DeviceInfo.h"
#include "Shell/GameEvents.h"
#include "Shell/I18N.h"
#include "Title/IntroLayer.h"
#include "Widgets/Colours.h"
#include "Widgets/GameLabel.h"

using engine::Log;
using engine::Size;

namespace {

constexpr char logTag[] = "Splash";
constexpr float patience = 10;  // seconds for sign-in and cloud
constexpr char progressNote[] = "Funny loading progress description";
constexpr float outline = 0.0018f;  // of the picture's height

}  // namespace

engine::Scene* SplashScene::createScene() {
    return engine::Scene::with(create());
}

SplashScene* SplashScene::create() {
    return engine::make<SplashScene>();
}

bool SplashScene::init() {
    if (!Layer::init()) return false;
    auto* picture = engine::Sprite::fromFrame("splash_screen");
    const Size room = size(), full = picture->size();
    const float scale = std::max(room.width / full.width, room.height / full.height);
    picture->setScale(scale);
    picture->setPosition({room.width / 2, room.height / 2});
    add(picture);

    // The text stands a little above the screen's lower edge, however much of the picture lies below that edge.
    const float hidden = (full.height - room.height / scale) / 2, line = outline * full.height;
    for (const engine::Vec2 shift : {engine::Vec2(-line, -line), {line, -line}, {-line, line}, {line, line}, {0, 0}}) {
        const bool isText = shift == engine::Vec2();
        engine::Label* label = gameLabel("", isText ? engine::Colour::white : kTextColorBrown, true);
        label->setAnchor({0.5f, 0});
        label->setFontSize(0.03f * full.height);
        label->setPosition(engine::Vec2(full.width / 2, hidden + 0.05f * full.height) + shift);
        picture->add(label);
        labels_.push_back(label);
    }
    write("Preparing toppings...");
    add(GameSwap::create());
    return true;
}

void SplashScene::write(const std::string& text) {
    for (engine::Label* label : labels_) label->setText(text);
}

void SplashScene::tellProgress(const Text& text) {
    write(I18N::_x(text));
}

void SplashScene::onEnter() {
    Layer::onEnter();
    // After a long absence nobody will finish the open day. Drops that day only now that the counter's screen has gone:
    // until then the screen would write into the saved game.
    GameManager* game = GameManager::getInstance();
    game->dropOpenDay();
    // Takes a game in debt back to its morning before anybody signs in: no other device should go on with the debt.
    if (PlayerProfile::getInstance()->getFunds() < 0) game->bringMorningBack();
    doPlayfabSync();
}

void SplashScene::doPlayfabSync() {
    tellProgress(Text("Waking up the bears...", progressNote));
    if (isAmazonVersion() || !GameCenter::isInstalled() || !PlayerProfile::getInstance()->isGrownUp())
        return PreloadGraphics();
    // Even a player who is signed in signs in again: he may have played on another device meanwhile. But not without a
    // network: that would only sign him out.
    if (GameCenter::isEnabled() && !isInternedConnectionAvailable()) return PreloadGraphics();

    listen(gameEvents::playfabSynced, [this] { onSyncCompleted(); });
    listen(gameEvents::progressSyncConflict, [this] { onSyncConflict(); });
    listen(gameEvents::playfabDisabled, [this] { onSyncCompleted(); });
    Log::debug(logTag, "GameCenter login (wait for playfab)");
    scheduleOnce("watchdog", patience, [this](float) { onWatchDog(); });
    GameCenter::login();
}

void SplashScene::onGameCenterLoggedIn() {
    Log::debug(logTag, "Loggedin");
    tellProgress(Text("Warming up the oven...", progressNote));
}

void SplashScene::onGameCenterLoggedOut() {
    PreloadGraphics();
    Log::debug(logTag, "No Game Center - loading");
}

void SplashScene::onSyncConflict() {
    GameManager::getInstance()->loadSpritesheet("UI Sprites");
    SyncConflictLayer::askOn(this);
}

void SplashScene::onWatchDog() {
    Log::info(logTag, "Watchdog: woof! woof!");
    PreloadGraphics();
}

void SplashScene::PreloadGraphics() {
    if (preloading_) return;
    preloading_ = true;
    unschedule("watchdog");
    tellProgress(Text("                  ...", progressNote));
    for (const char* sheet : {"UI Sprites", "Achievements", "Pizza", "Interior Sprites"}) sheets_.push(sheet);
    setUpdating(true);
}

void SplashScene::update(float) {
    // Draws the picture first, as loading the sheets keeps the player waiting.
    if (!std::exchange(isDrawn_, true)) return;
    if (!sheets_.empty()) {
        GameManager::getInstance()->loadSpritesheet(sheets_.front());
        sheets_.pop();
        return;
    }
    setUpdating(false);
    write("Warming up the oven...");
    RemoteConfig::getInstance()->reset();
    RemoteConfig::getInstance()->updateFromServer([](bool) { GameManager::getInstance()->reloadSeasons(); });
    engine::stage.replace(IntroLayer::createScene());
}
