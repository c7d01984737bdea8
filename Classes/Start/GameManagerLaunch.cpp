// What is loaded when the game starts, and again when its language changes.
#include <algorithm>

#include "Content/GameManager.h"
#include "Customers/DialogueSystem.h"
#include "Engine/Graphics/Frames.h"
#include "Engine/Input/Events.h"
#include "Engine/Stage/Stage.h"
#include "Engine/System/Random.h"
#include "Profile/PlayerProfile.h"
#include "Quests/AchievementSystem.h"
#include "Quests/EventSystem.h"
#include "Quests/QuestSystem.h"
#include "Shell/BuildSettings.h"
#include "Shell/DeviceInfo.h"
#include "Shell/GameEvents.h"
#include "Shell/IronSourceWrapper.h"
#include "Shell/Translation.h"
#include "Texts/ReviewSystem.h"

namespace {

// setCharacterScale divides the height of the window by this number, so a customer keeps the same
// proportion to the wall in every window.
constexpr float backdropHeight = 666;  // in picture pixels: customers are painted for a back wall of this height

}  // namespace

void GameManager::loadResources() {
    loadSpritesheetNames();
    loadDialog();
    loadItems();
    loadCustomers(false);
    loadDialogueSystem();
    loadQuestSystem();
    loadNewsStories();
    loadSlicesDescription();
    loadWellDoneDescription();
    loadReviews();
    loadAchievements();
    setCharacterScale();
    EventSystem::getInstance()->initialize();
    voiceCounter_ = engine::Random::next32();
}

// The new language is loaded before any table, because translatedTable is called again for each
// text that follows. Sheet names, customers, quests and the character scale stay as loadResources
// left them.
void GameManager::reload() {
    Translation::unloadLanguage();
    Translation::loadLanguage(getSystemLanguage(false));
    loadDialog();
    loadItems();
    loadDialogueSystem();
    loadNewsStories();
    loadSlicesDescription();
    loadWellDoneDescription();
    loadReviews();
    loadAchievements();
    EventSystem::getInstance()->initialize();
}

void GameManager::reloadSeasons() {
    loadItems();
    // If the player is in the castle just now, loads the castle's guests again.
    loadCustomers(castleCustomers_);
    loadQuestSystem();
    // Sent last, so that a listener who asks for items, customers or quests finds the reloaded
    // ones.
    engine::events.send(gameEvents::seasonsKnown);
}

void GameManager::loadDialogueSystem() {
    DialogueSystem::getInstance()->initialize(translatedTable(kDialogueSystemFilename));
}

void GameManager::loadQuestSystem() {
    QuestSystem::getInstance()->initialize(kQuestSystemFilename);
}

void GameManager::loadReviews() {
    ReviewSystem::getInstance()->initialize(translatedTable(kReviewFilename));
}

void GameManager::loadAchievements() {
    AchievementSystem::getInstance()->initialize(translatedTable(kAchievementsFilename));
}

// With a window of 1000 by 500, a content scale of 1 and a backdrop 800 wide, the height gives 500
// / 666 = 0.75. The window is 1.25 times as wide as the backdrop, so the result is 0.6.
void GameManager::setCharacterScale() {
    const engine::Size window = engine::stage.windowSize();
    float backdropWidth = 0;
    // Takes the widest back wall of all the interior sheets. If none has a width, it stays 0 and
    // the division below is skipped.
    for (const std::string& part : getSpritesheetFilenames("Interior Sprites"))
        backdropWidth = std::max(backdropWidth, engine::Frames::sizeIn(part + ".plist", "backwall_bg").width);
    float scale = window.height * engine::stage.contentScale() / backdropHeight;
    // The lower limit of 1 keeps a window narrower than the backdrop from making customers larger.
    if (backdropWidth > 0) scale /= std::max(1.0f, window.width / backdropWidth);
    // Customers are only ever made smaller than they are painted, never larger.
    characterScale = std::min(scale, 1.0f);
}

void GameManager::InitIronSource() {
    const PlayerProfile* profile = PlayerProfile::getInstance();
    const int age = profile->getPlayerAge();
    // An age below 1 stops here without a key being looked up, and a later call can still succeed
    // once an age is set.
    if (age < 1 || IronSourceWrapper::isInitialized()) return;
    // Gives names such as "ads.google.child". An empty setting leaves the wrapper uninitialized.
    const std::string key = buildSetting(std::string("ads.") + (isAmazonVersion() ? "amazon" : "google") +
                                         (profile->isGrownUp() ? ".adult" : ".child"));
    if (!key.empty()) IronSourceWrapper::Initialize(key, isEUCountry(getCountry()), age);
}
