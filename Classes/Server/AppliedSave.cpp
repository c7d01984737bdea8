#include "Server/AppliedSave.h"

#include "Content/DynamicDifficultySystem.h"
#include "Content/GameManager.h"
#include "Engine/Input/Events.h"
#include "Pizza/Pizza.h"
#include "Profile/PlayerProfile.h"
#include "Quests/EventSystem.h"
#include "Server/Analytics.h"
#include "Shell/GameCenterHelper.h"
#include "Shell/GameEvents.h"

GameAge ageOf(const DataBuffer& save) {
    const PlayerProfile game(save);
    return {game.getCurrentDay(), game.getLocalSavedCounter()};
}

bool takeOver(const StoredGame& game, const std::function<void(PlayerProfile&)>& adjust) {
    PlayerProfile* profile = PlayerProfile::getInstance();
    const std::string language = profile->getLanguage();
    game.progress->seekTo(1);
    if (!profile->reinit(game.progress.get())) return false;
    adjust(*profile);
    // Cancels a debt. A game in debt goes back to its morning, but that is saved only on the other device: here the
    // same evening would come back for ever.
    if (profile->getFunds() < 0) profile->setFunds(0);
    profile->Save(false);
    if (game.achievements) {
        GameCenterHelper::getInstance()->initWithCache(game.achievements.get());
        GameCenterHelper::getInstance()->SaveData();
    }
    if (game.reviews) {
        Pizza::initReviewsWithCache(game.reviews.get());
        Pizza::SaveReviewsCache();
    }
    profile->MakeBackup();  // the old backup would bring the old game back

    GameManager::getInstance()->forgetOldGame();
    DynamicDifficultySystem::getInstance()->readLevel();
    EventSystem::getInstance()->initialize();          // reads how far the love stories have come in this game
    GameManager::getInstance()->loadCustomers(false);  // includes Dracula's guests at Halloween, if the castle is won
    if (profile->getLanguage() != language) GameManager::getInstance()->reload();
    Analytics::getInstance()->ChangeUserID(profile->getAnalyticsUserID());
    engine::events.send(gameEvents::progressUpdatedRemotely);
    return true;
}
