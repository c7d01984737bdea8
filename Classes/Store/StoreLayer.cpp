/*
 * Fills the store's strip with a single offer, money for a video, and adds the money meter. The
 * mode's bits choose between day and night look and where the two corner buttons lead. A press on
 * the offer shows the video; when SponsorVideo reports back, pay() books the money and starts the
 * next wait by a timestamp that ShopViewItem reads.
 */
#include "Store/StoreLayer.h"

#include "Content/SceneFactories.h"
#include "Content/TextTable.h"
#include "Engine/Input/Events.h"
#include "Engine/Stage/Stage.h"
#include "Profile/PlayerProfile.h"
#include "Shell/AmountText.h"
#include "Shell/AudioManager.h"
#include "Shell/Clock.h"
#include "Shell/GameEvents.h"
#include "Store/ShopViewItem.h"
#include "Widgets/AmountMeter.h"
#include "Widgets/PropAnimations.h"
#include "Widgets/SponsorVideo.h"

using namespace engine;

namespace {

// The bits of `Mode` that matter here.
enum { byDay = 1, overNightShop = 4 };

}  // namespace

Scene* StoreLayer::createScene(int mode) {
    return Scene::with(make<StoreLayer>(mode));
}

// The first way belongs to the back button, the second to the menu button. fromDay (3) lacks the
// bit 4: back closes the store, the menu opens the decoration.
StoreScreen::Ways StoreLayer::waysOut(int mode) {
    const auto close = [] { stage.pop(); };
    if (!(mode & overNightShop))
        return {close, [] {
                    // Opens the night shop with its decoration tabs alone. The way back from there skips this store.
                    if (const auto& decoration = sceneFactories().decorationMenu)
                        stage.push(decoration(decorationMenu | openedFromCounter));
                }};
    // fromDecoration (5) has both bits: back leaves for the root scene, while the menu button
    // returns to the decoration menu below. fromNight (4) falls through to the pause menu.
    if (mode & byDay) return {[] { stage.popToRoot(); }, close};
    return {close, pauseMenu};
}

bool StoreLayer::init(int mode) {
    const bool night = !(mode & byDay);
    if (!StoreScreen::init({.night = night,
                            .backdrop = night ? "nightexterior.png" : "titlescreen_backdrop.png",
                            .menuIcon = night ? "ui/buttonicons_pause_night" : "ui/buttonicons_decoration"},
                           waysOut(mode)))
        return false;
    money_ = MoneyMeter::create(night ? AmountMeter::Look::night : AmountMeter::Look::menu);
    addMeter(money_);
    video_ = SponsorVideo::create(
        "", [this] { pay(); }, nullptr);
    add(video_);
    // addOffer() needs `money_` and `video_`, so both are made before it.
    if (isOnline() && !PlayerProfile::getInstance()->isShopRewardedVideoDisabled()) addOffer();
    layCloth(night);
    return true;
}

void StoreLayer::addOffer() {
    auto* offer = ShopViewItem::create(
        getMoneyString(reward, true), "Store/shopimage_01", [this] { video_->show(); }, true);
    // The store's only offer may be large.
    const Size room = strip()->size();
    offer->setAnchor({0.5f, 0.5f});
    // Makes the offer 80% as high as the strip: with a strip of 300 and an offer of 200 the scale
    // is 1.2.
    offer->setScale(0.8f * room.height / offer->size().height);
    offer->setPosition(room * 0.5f);
    strip()->add(offer);
    // Elsewhere the plus on the money meter opens this store. Here it squashes the offer, to point it out.
    money_->onTap([offer] { poke(offer); });
}

// Starts the wait when the video begins, so that breaking it off doesn't bring the next one
// sooner. A store that isn't running leaves the timestamp alone.
void StoreLayer::onVideoStarted() {
    if (isRunning()) PlayerProfile::getInstance()->setRewardedVideoWatched(unixTime());
}

void StoreLayer::pay() {
    PlayerProfile* profile = PlayerProfile::getInstance();
    profile->addFundsIAP(reward);
    // Counts the wait anew from the payment. Money and timestamp are both set before Save(), so
    // one save holds them together.
    profile->setRewardedVideoWatched(unixTime());
    profile->Save(true);
    money_->updateMeter();
    AudioManager::getInstance()->PlaySoundEffect("Audio/Receiving Money");
    events.send(gameEvents::fundsChanged);
}
