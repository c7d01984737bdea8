/*
 * Offers the player the opposite of his stored choice about data collection. init() opens the
 * window and leaves the page to buildLayer(), which shows the offer or, once a choice has been
 * made in this run, just the restart note. The button leads to choose(), which stores the new
 * flag, starts the removal after an opt-out and builds the page again in the same window.
 */
#include "Popups/DataCollectionLayer.h"

#include "Content/GameManager.h"
#include "Engine/Stage/Stage.h"
#include "Profile/PlayerProfile.h"
#include "Server/Analytics.h"
#include "Server/PlayfabHelper.h"
#include "Shell/I18N.h"

using namespace engine;

namespace {
// What our lawyers have written; it isn't translated.
constexpr char askToOptOut[] =
    "We collect data only for the purpose of improving Fine Crust, Grand Crust. By opting out, we will remove your "
    "data we have collected so far, and no longer collect any data. Our copy of your game progress will be gone as "
    "well, if there was any.";
constexpr char askToOptIn[] =
    "We collect data only for the purpose of improving Fine Crust, Grand Crust. By opting in, we will start collecting "
    "your basic information and behavioral data, and possibly, will have a copy of your game progress.";
constexpr char restart[] = "Changes will be effective after restarting the game.";

constexpr float textSize = 0.06f;
}  // namespace

bool DataCollectionLayer::init() {
    if (!PopupView::init(stage.inPoints({1000, 640}),
                         I18N::_x("Data Collection", "Button caption and popup title for personal data management"),
                         true, "ui/ui_window"))
        return false;
    buildLayer();
    fitHeight();
    return true;
}

void DataCollectionLayer::buildLayer() {
    newPage();
    // GameManager holds this flag, so a popup opened again while it is set shows the note and
    // offers no second choice.
    if (GameManager::getInstance()->dataChoiceMadeThisRun)
        addText(restart, textSize, {0.5f, 0.52f}, {0.9f, 0.7f});
    else
        buildChoice(PlayerProfile::getInstance()->getDataCollectionOptOut());
}

void DataCollectionLayer::buildChoice(bool optedOut) {
    addText(optedOut ? askToOptIn : askToOptOut, textSize, {0.5f, 0.57f}, {0.88f, 0.6f})
        ->setAlign(Label::Align::left, Label::VerticalAlign::centre);
    addButton("ui/greenbutton", optedOut ? "Opt In" : "Opt Out", {0.5f, 0.16f}, {0.34f, 0.14f}, [this, optedOut] {
        choose(!optedOut);
    })->setSoundEffect("Audio/Button Back", 1);
}

void DataCollectionLayer::choose(bool optOut) {
    PlayerProfile* profile = PlayerProfile::getInstance();
    profile->setDataCollectionOptOut(optOut);
    // Opting in also resets the profile's two erasure fields, before Save(), so that one save
    // covers them and the flag.
    if (!optOut) {
        profile->setErasureRequested(false);
        profile->setCloudErasurePlayer("");
    }
    profile->Save(true);
    if (optOut) {
        Analytics::getInstance()->removeAllUserDataFromServers();
        PlayfabHelper::getInstance()->removeCopy();
    }
    // Must be set before buildLayer() reads it: otherwise the page would come back with the
    // opposite offer.
    GameManager::getInstance()->dataChoiceMadeThisRun = true;
    buildLayer();
}
