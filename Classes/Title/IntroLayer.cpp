#include "Title/IntroLayer.h"

#include <algorithm>

#include "Content/GameManager.h"
#include "Engine/Actions/Actions.h"
#include "Engine/Input/Events.h"
#include "Engine/Nodes/Sprite.h"
#include "Pizza/Pizza.h"
#include "Profile/PlayerProfile.h"
#include "Server/Analytics.h"
#include "Server/PlayfabHelper.h"
#include "Server/SyncConflictLayer.h"
#include "Shell/AudioManager.h"
#include "Shell/DeviceInfo.h"

using engine::Size;
using engine::Sprite;

engine::Scene* IntroLayer::createScene() {
    return engine::Scene::with(create());
}

IntroLayer* IntroLayer::create() {
    return engine::make<IntroLayer>();
}

bool IntroLayer::init() {
    if (!Layer::init()) return false;
    // A game from the cloud looks different.
    listen("PROGRESS_UPDATED_REMOTELY", [](engine::EventWord) { GameManager::getInstance()->gotoStartScene(); });
    listen("PROGRESS_SYNC_CONFLICT", [this](engine::EventWord) { showConflictDialog(); });
    buildLayer();
    startMusic();
    Pizza::LoadReviewsCache();
    if (PlayfabHelper::getInstance()->hasConflict()) showConflictDialog();
    setUpdating(true);
    return true;
}

void IntroLayer::onEnter() {
    Layer::onEnter();
    PlayfabHelper::getInstance()->onTitleShown();
    Analytics::getInstance()->onTitleShown();
}

void IntroLayer::buildLayer() {
    const Size room = size();
    const engine::Vec2 centre{room.width / 2, room.height / 2};
    add(engine::ColourLayer::create({214, 255, 246, 255}));  // the sky
    if (auto* backdrop = Sprite::fromFile("titlescreen_backdrop.png")) {
        backdrop->setPosition(centre);
        backdrop->setScale(std::max(room.width / backdrop->size().width, room.height / backdrop->size().height));
        add(backdrop);
    }
    if (auto* logo = Sprite::fromFile("Title_logo.png")) {
        logo->setAnchor({0.5f, 0.2f});
        logo->setPosition(centre);
        add(logo, 2);
    }
}

void IntroLayer::showConflictDialog() {
    add(SyncConflictLayer::create(), 100);
}

void IntroLayer::startMusic() {
    const PlayerProfile* profile = PlayerProfile::getInstance();
    AudioManager* audio = AudioManager::getInstance();
    audio->setSoundsVolume(profile->getSFXEnabled() ? 1 : 0);
    audio->setSoundsExtension(getSoundExtension());
    audio->setMusicVolume(profile->getMusicEnabled() ? 1 : 0);
    audio->setMusicExtension(getSoundExtension());
    if (!isOtherMusicPlaying()) audio->PlayBackgroundMusic("Audio/Title Screen");
}

void IntroLayer::update(float seconds) {
    Analytics::getInstance()->Update(seconds);
    PlayfabHelper::getInstance()->update();
}
