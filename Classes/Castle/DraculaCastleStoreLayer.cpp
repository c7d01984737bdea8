/*
 * Builds the store of the castle event on top of the general store screen: night look, coin meter,
 * sponsor video and, when online, a notice. Control comes back in two ways: the back action pops
 * the screen, and the video's callback runs `reward`, which changes the profile, saves it and then
 * tells the rest of the game.
 */
#include "Castle/DraculaCastleStoreLayer.h"

#include "Castle/CastleCoinBar.h"
#include "Content/GameManager.h"
#include "Engine/Input/Events.h"
#include "Engine/Stage/Scene.h"
#include "Engine/Stage/Stage.h"
#include "Profile/PlayerProfile.h"
#include "Shell/AudioManager.h"
#include "Shell/Clock.h"
#include "Shell/GameEvents.h"
#include "Shell/I18N.h"
#include "Widgets/Screenshot.h"
#include "Widgets/SponsorVideo.h"

using namespace engine;

namespace {
constexpr int coinsForVideo = 500;  // hundredths of a coin
}

Scene* DraculaCastleStoreLayer::createScene(int, std::function<void()> closed) {
    return Scene::with(make<DraculaCastleStoreLayer>(std::move(closed)));
}

bool DraculaCastleStoreLayer::init(std::function<void()> closed) {
    // `closed` is posted: it has to wait until the screen below runs again.
    const auto back = [closed = std::move(closed)] {
        stage.pop();
        // An empty `closed` is allowed: then the pop is all that happens.
        if (closed) stage.post(closed);
    };
    // The base screen has to be set up first; if that fails, nothing is added and the failure is
    // passed on.
    if (!StoreScreen::init({.night = true,
                            .backdrop = "nightexterior.png",
                            .menuIcon = "ui/buttonicons_pause_night",
                            .seasonal = false},
                           {back, pauseMenu}))
        return false;
    addMeter(CastleCoinBar::create(AmountMeter::Look::night));
    // `reward` is static, so this callback captures nothing and needs no pointer to the layer.
    add(SponsorVideo::create(
        "", [] { reward(); }, nullptr));
    layCloth(true);
    // Explains the empty shelf, which would look broken on its own.
    if (isOnline())
        addNotice("ui/invitation", I18N::_x("Nothing for sale tonight! Guests bring coins, and every hour brings an "
                                            "invitation.",
                                            "Message in the store of the castle event, which sells nothing"));
    return true;
}

void DraculaCastleStoreLayer::reward() {
    PlayerProfile* profile = PlayerProfile::getInstance();
    profile->addHalloweenCoinsIAP(coinsForVideo);
    profile->setRewardedVideoWatched(unixTime());
    // Comes after both changes, so that one save covers the coins and the time of the video.
    profile->Save(true);
    AudioManager::getInstance()->PlaySoundEffect("Audio/Receiving Money");
    // Sent last: whoever reads the balance on this event finds the new coins.
    events.send(gameEvents::fundsChanged);
}
