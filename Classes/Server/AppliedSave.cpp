#include "Server/AppliedSave.h"

#include "Content/DynamicDifficultySystem.h"
#include "Content/GameManager.h"
#include "Pizza/Pizza.h"
#include "Profile/PlayerProfile.h"
#include "Shell/DeviceInfo.h"
#include "Shell/GameCenterHelper.h"
#include "Shell/Translation.h"

GameAge ageOf(const DataBuffer& save) {
    const PlayerProfile game(save);
    return {game.getCurrentDay(), game.getLocalSavedCounter()};
}

bool applySave(DataBuffer& save, const std::function<void(PlayerProfile&)>& adjust) {
    PlayerProfile* profile = PlayerProfile::getInstance();
    const std::string language = profile->getLanguage();
    save.seekTo(1);
    if (!profile->reinit(&save)) return false;
    adjust(*profile);
    // Its own morning has stayed elsewhere, and this one would come back in debt for ever.
    if (profile->getFunds() < 0) profile->setFunds(0);
    profile->Save(false);
    profile->MakeBackup();  // the one of the game before would bring that one back
    DynamicDifficultySystem::getInstance()->readLevel();
    if (profile->getLanguage() != language) {
        Translation::unloadLanguage();
        Translation::loadLanguage(getSystemLanguage(false));
        GameManager::getInstance()->reload();
    }
    return true;
}

void applyCaches(DataBuffer* achievements, DataBuffer* reviews) {
    if (achievements) {
        GameCenterHelper::getInstance()->initWithCache(achievements);
        GameCenterHelper::getInstance()->SaveData();
    }
    if (reviews) {
        Pizza::initReviewsWithCache(reviews);
        Pizza::SaveReviewsCache();
        PlayerProfile::getInstance()->MakeBackup();  // they belong to it
    }
}
