#include "Server/AppliedSave.h"

#include "Content/GameManager.h"
#include "Pizza/Pizza.h"
#include "Profile/PlayerProfile.h"
#include "Shell/DeviceInfo.h"
#include "Shell/GameCenterHelper.h"
#include "Shell/Translation.h"

bool applySave(DataBuffer& save) {
    save.seekTo(1);  // the first byte belongs to the file
    return PlayerProfile::getInstance()->reinit(&save);
}

void applyCaches(DataBuffer* achievements, DataBuffer* reviews) {
    if (achievements) {
        GameCenterHelper::getInstance()->initWithCache(achievements);
        GameCenterHelper::getInstance()->SaveData();
    }
    if (reviews) {
        Pizza::initReviewsWithCache(reviews);
        Pizza::SaveReviewsCache();
    }
}

void followLanguage(const std::string& previous) {
    if (PlayerProfile::getInstance()->getLanguage() == previous) return;
    Translation::unloadLanguage();
    Translation::loadLanguage(getSystemLanguage(false));
    GameManager::getInstance()->reload();
}
