// The front door to the game's content: what can be bought, ordered and asked for, what a day is like, and how one
// screen leads to the next. One object for the whole run; what lasts between runs is kept in the player's profile.
//
// Each heading below names the file that defines its functions. Files named without a folder are in Content/, those
// under "Words" in Texts/.
#pragma once

#include <cstdint>
#include <functional>
#include <map>
#include <set>
#include <string>
#include <utility>
#include <vector>

#include "Content/CustomerDetails.h"
#include "Content/Festival.h"
#include "Content/FunnelPoints.h"
#include "Content/PizzaDefinition.h"
#include "Content/Records.h"
#include "Content/SceneFactories.h"
#include "Content/TextTable.h"
#include "Content/ToppingAmountListener.h"
#include "Engine/Base/Colour.h"
#include "Engine/Base/Ref.h"
#include "Shell/ListenerList.h"

namespace engine {
class Texture;
}
enum class NewsTag : int;
enum class PizzaDemerit : std::int32_t;

class GameManager : public engine::Ref {
public:
    static GameManager* getInstance();

    // ======== Money and day at a glance (GameManager.cpp)
    int getCurrentDay();
    int getCurrentFunds();
    void setCurrentFunds(int cents);  // also saves the game
    // True: today already has something special, so no other special visit comes.
    bool getHadSpecialContentToday();
    void setHadSpecialContentToday(bool had) { hadSpecialContentToday_ = had; }
    int getHappyFolksBonusPercent() { return kHappyFolksPercent; }

    // ======== Loading (Start/GameManagerLaunch.cpp)
    // Loads every table. Called once, when the game starts.
    void loadResources();
    // Reloads everything that is translated, after the language has changed.
    void reload();
    // Reloads everything that depends on the season, once the server has told which season it is.
    void reloadSeasons();
    void loadDialogueSystem();
    void loadQuestSystem();
    void loadReviews();
    void loadAchievements();
    void setCharacterScale();
    // Starts the ad network, but not before the player's age is known.
    void InitIronSource();

    // ======== Tables (GameManagerTables.cpp)
    void loadDialog();
    void loadSlicesDescription();
    void loadWellDoneDescription();
    void loadNewsStories();
    const std::vector<SliceDescription>& getSliceOptions() const { return sliceOptions_; }
    const std::vector<CookDescription>& getCookOptions() const { return cookOptions_; }
    const std::vector<NewsStory>& getNewsTable() const { return newsStories_; }
    const std::vector<PizzaOrder>& getOrders() const { return orders_; }

    // ======== Sprite sheets, counted by use (GameManagerSheets.cpp)
    void loadSpritesheetNames();
    std::vector<std::string> getSpritesheetFilenames(const std::string& name);
    void loadSpritesheet(const std::string& name);
    // Returns how many textures `callback` will get.
    int loadSpritesheetAsync(const std::string& name, std::function<void(engine::Texture*)> callback);
    void unloadSpritesheet(const std::string& name);
    float getIconScalingFactor();
    // A finger that moves less than this isn't dragging.
    float getDragIgnoreRadius();

    // ======== Toppings (GameManagerToppings.cpp)
    std::map<Topping, ToppingItem> getToppingItems();  // all toppings that the night shop ever sells
    // The toppings that the night shop has now, bought or not. Those of chapter 2 need a wide counter.
    std::map<Topping, ToppingItem> getToppingsForSale(bool wideCounter);
    // Every word of the order notation: see OrderText.h.
    std::map<std::string, Topping> getCodeToppingMap();
    std::string getCodeFromTopping(Topping topping);
    std::vector<std::pair<Topping, Topping>> getToppingCategoryPair();
    std::vector<ToppingHint> getToppingHints();
    // True: the player can put it on pizzas now.
    bool toppingAvailable(Topping topping);
    bool isToppingUnlocked(const std::string& profileKey);
    void unlockTopping(Topping topping);
    std::vector<Topping> getMissingCh1Toppings();
    // The stock of eggplant; 0 for any other topping.
    int getToppingAmount(Topping topping);
    void setToppingAmount(Topping topping, int amount);
    void registerToppingAmountListener(ToppingAmountListener* listener) { toppingAmountListeners_.add(listener); }
    void unregisterToppingAmountListener(ToppingAmountListener* listener) { toppingAmountListeners_.remove(listener); }
    // How many of the toppings sold up to this chapter the player owns.
    int getToppingsUnlocked(int chapter);
    int getToppingsUnlocksAmount(int chapter) { return chapter == 1 ? 6 : 16; }

    // ======== Recipes (GameManagerRecipes.cpp)
    std::vector<RecipeDescription> getPizzaRecipes();
    std::vector<RecipeDescription> getPizzaRecipesAvailable();
    std::string pizzaOrderForTitle(const std::string& title);
    std::string getRecipeTitle(const std::string& order);
    // The recipe that the order's first pizza follows; its `key` is empty if there is none.
    RecipeDescription getRecipeByOrder(const std::string& order);

    // ======== Upgrades and helpers (GameManagerUpgrades.cpp)
    static constexpr int anyChapter = 99;
    // What the night shop sells in a chapter. `all`: every upgrade, whatever the player's progress.
    std::vector<UpgradeItemEntry> getUpgradeItems(int chapter, bool all);
    // The ids of all helpers that can be hired for the kitchen.
    std::vector<std::string> getHelpers();
    UpgradeItemEntry findUpgradeItem(const std::string& id, bool all);
    bool isUpgradeUnlocked(const std::string& id);   // bought
    bool isUpgradeAvailable(const std::string& id);  // bought and switched on
    void unlockUpgrade(const std::string& id);
    int getUpgradesUnlocked(int chapter);
    int getUpgradesUnlocksAmount(int chapter);
    // The buddies (helpers for one topping each): all, those hired, and those switched on.
    std::map<Topping, std::string> getTotalAutoBuddies();
    std::map<Topping, std::string> getUnlockedAutoBuddies();
    std::map<Topping, std::string> getActiveAutoBuddies();

    // ======== Decoration (GameManagerItems.cpp)
    void loadItems();
    std::vector<InteriorItem> getInteriorItemsByTypes(const std::set<std::string>& types, bool exclude);
    std::set<std::string> getValidSets();
    // What the night shop may show of each kind: what is in season and for sale, or owned.
    std::vector<InteriorItem> getDecorElements();
    std::vector<InteriorItem> getDecorElementsWithoutPosters();
    std::vector<InteriorItem> getPizzaBoxes();
    std::vector<InteriorItem> getPosterItems();
    std::vector<InteriorItem> getWallItems();
    std::vector<InteriorItem> getFloorItems();
    std::vector<InteriorItem> getExteriorItems();
    // An empty `type` means any type.
    std::vector<InteriorItem> getInteriorItemsOfSet(const std::string& set, const std::string& type);
    InteriorItem getInteriorItemByID(const std::string& type, unsigned id);
    // True: the player owns it. A shop front never counts as owned here.
    bool isInteriorItemUnlocked(InteriorItem item);
    // The items of a set that the player doesn't own yet.
    std::vector<InteriorItem> getAvailableEventItems(std::string set);
    bool isDraculaSetActivated();
    bool isWinter19SetActivated();
    bool isDecorAwaitingDelivery(int id);

    // ======== The day's orders (GameManagerOrders.cpp)
    void buildDialogsPool(int day);
    void buildDialogsPoolChapterRelated(int kind, std::set<Topping> toppings);
    // The next order that suits the customer, sometimes with an extra wish for its slices or bake; PizzaOrder::EMPTY
    // when none suits.
    PizzaOrder getStandardDialog(int day, bool noMeat);
    PizzaOrder fastSelectOrder(std::vector<PizzaOrder>& list, int low, int high, int value, int& index);
    bool isOrderHasTopping(PizzaOrder& order, Topping topping);
    void shuffleDialog();
    const std::vector<PizzaOrder>& getDialogsPool() const { return dialogsPool_; }

    // ======== Customers (Customers/GameManagerCustomers.cpp)
    void loadCustomers(bool castle);
    std::string getRandomCustomerSkin(std::string& gender);
    // The skin of somebody who was here some customers ago.
    std::string getRandomPreviousCharacter();
    std::string getCustomerSound(bool female);
    // `row`: the customer's order, by its row in the order table; below 1: the day's next order. `secondWhat`: he can
    // be asked twice what he means. His `pizzas` are empty if there is no order for him.
    CustomerDetails getCustomer(int day, bool secondWhat, int row);
    const std::vector<std::string>& getCustomerSkins() const { return customerSkins_; }

    // ======== From day to day, from scene to scene (Start/GameManagerDays.cpp)
    void advanceDay();
    void setCurrentDay(int day);
    void scheduleAverageScoreReset() { averageScoreResetPending_ = true; }
    void scheduleCriticScoreReset() { criticScoreResetPending_ = true; }
    bool bearsVisibleToday(int day);
    void gotoNewsScene(BroadcastType type);
    void gotoGameScene(bool robbed, bool infested);
    void gotoNightScene(const DayResultsType& results);
    void gotoStartScene();  // forgets a day that isn't over
    // Forgets the day in progress, as if it had never begun.
    void dropOpenDay();
    // Brings back the day's morning, with its reviews and the customers' strictness. For a player who is in debt in the
    // evening and starts the day again.
    void bringMorningBack();
    void gotoPauseScene(engine::Node* backdrop);
    // Call it to begin a new game. `flag` has no effect.
    void resetGameData(bool flag);
    // Clears what is left of the old game in memory.
    void forgetOldGame();
    void setProgressToChapterStart(int chapter);
    // The time on the shop's clock, such as "4:30", at this fraction of the day.
    std::string getDayTime(float fraction);
    int getDayHours();

    // ======== What a day is like (GameManagerTuning.cpp). Times in seconds, money in cents, chances from 0 to 1.
    bool checkRainForDay(int day);  // after chapter 1 each call picks at random: today's weather is `rainingToday`
    bool checkSnowForDay(int day);
    float getStageTimeForDay(int day);  // from opening to closing
    float getCustomerPatienceTime();
    float getCustomerDelayForDay(int day);    // before the next one comes in
    int getOvenHealth(int day);               // 100 after a repair; at 20 or less the oven breaks down
    float getOvenSpeed(int day, bool oiled);  // 1 is normal speed
    float getOvenTotalDuration(bool oiled);   // for one pizza, at normal speed
    float getInfestationChance(int day);
    float getBreakInChance(int day);
    int getWarmerHealth(int day);  // from 4 down to 0
    int getPriceForPizza(PizzaDefinition pizza);
    int getPriceForTopings(Topping topping);
    // What a pizza costs the shop: an estimate, for pizzas that nobody has made by hand. Adds each topping's part to
    // `costs`; NONE is the dough.
    int getCostForPizza(PizzaDefinition pizza, std::map<Topping, int>& costs);
    int getToppingCost(Topping topping);
    int getDoughCost();
    int getRent(int day);
    int getPestControlFine();
    float getDailyRatingBooster(int rating);

    // ======== Festivals and chapters (GameManagerFestivals.cpp)
    static constexpr int lastDayOfChapter1 = 30;
    Festival getFestival(int day);
    Festival getFestivalKind(int day);  // only those of chapter 2
    std::vector<Topping> getFestivalToppings(Festival festival) { return toppingsOfFestival(festival); }
    std::vector<Topping> getFestivalToppings(int day) { return toppingsOfFestival(getFestival(day)); }
    std::string getFestivalID(Festival festival) { return std::string(festivalId(festival)); }
    int getCh2FestivalDay(Festival festival);
    int getCh2FirstFestivalDay() { return firstFestivalSlot; }
    bool isCh2FestivalDay(int day) { return isFestivalSlot(day); }
    // Finds a day for every festival whose toppings the shop has by now.
    void scheduleFestival();
    int getCurrentChapter();
    bool isChapter2();
    // Gives the toppings of chapter 1 to a player who hasn't bought them by day 36.
    void forceCh1Toppings();
    bool isValentinesDay();

    // ======== Notices, groups, odds and ends (Tablet/GameManagerNotices.cpp)
    void scheduleReminders();
    // How many things wait for the player in each of the tablet's apps.
    int getPieChartNotifications();
    int getDoRereNotifications();
    int getQuestNotifications();
    int getAchievementNotifications();
    int getStoryNotifications();
    std::string getFunnelPointsTypeAsString(FunnelPointsType point) { return funnelPointName(point); }
    bool isABTestGroupB();
    // True: the player has lately watched an advertisement to get a reward.
    bool isUserGroupB();
    // True: the day may end with a short advertisement, as the player hasn't watched one for a reward lately. Never in
    // his first days.
    bool needsToShowInterstitial();
    bool getGiveExtraTips();
    // True: the graphics chip can't clip with a stencil.
    bool hasStensilBug();

    // ======== Words (Texts/)
    // --- ToppingNames.cpp
    std::string getNameForTopping(Topping topping, bool plural, bool capitalised, bool declension);
    // The code of a topping, wheat dough or ANY; empty for everything else.
    std::string getShortStringForTopping(Topping topping);
    // --- OrderSpeech.cpp
    std::string getDescriptionForOrder(std::vector<PizzaDefinition> order);
    // --- TextTags.cpp
    static std::string handleAllTags(std::string text, std::string key);
    static std::string handleTranslationTags(std::string text, std::string key);
    // --- Customers/ReactionLines.cpp
    std::string getResponseTextForDemerit(PizzaDemerit fault, Topping topping, bool onHalf);
    // Said after praise: what was wrong with the pizza all the same.
    std::string getForgottenWishText(PizzaDemerit fault, Topping topping, bool onHalf);
    // Said after praise to a beginner, who can't know yet how many slices everybody wants.
    std::string getUsualSlicesText();
    std::string getStockResponseText(int score);
    std::string getPatienceResponseText(int score, float patience);
    std::string getToppingHintRequest();
    std::string getToppingHintResponse();
    // --- Titles.cpp
    std::string getShopTitle();
    void setShopTitle(std::string title);
    // `name`, `kind`: the indexes of its two words. An index below 0 is set to that of a random word; null: random.
    std::string getRandomShopTitle(int* name, int* kind);
    std::string getRandomReviewerName();
    // --- NewsSelection.cpp
    std::vector<NewsStory> getNewsStories(int day);
    std::vector<NewsStory> getNewsReviews(int stars, bool average, int number);
    std::vector<NewsStory> getNoNews();
    std::vector<NewsStory> getDogNews();
    NewsStory getNewsSignoff();
    std::vector<NewsStory> getHalfHalfDayStories();
    std::vector<NewsStory> getBreakingStories(int earlierBreakins);
    int increaseSpecialStoriesAppearance(NewsTag tag);
    std::vector<NewsStory> getSpecialStories(NewsTag tag, int appearance);
    std::vector<NewsStory> getZovozazizoStories();
    std::vector<NewsStory> getZovozazizoWinStories();

    // ======== For this run, set and read by the screens
    bool deliveriesAppSeen = false;
    bool questAppSeen = false;
    bool achievementsAppSeen = false;
    float characterScale = 1;
    bool rainingToday = false;
    // Prices, costs, rent and payments are multiplied by it.
    float moneyMultiplier = 1;
    bool ch3FinaleContender = false;
    bool gameCenterNoticeShown = false;
    bool dataChoiceMadeThisRun = false;

    // ======== Files and colours
    static constexpr char kSpritesheetCountFilename[] = "spritesheetCounts.csv";
    static constexpr char kDialogFilename[] = "Dialog/dialog.csv";
    static constexpr char kNewsFilename[] = "Dialog/news.csv";
    static constexpr char kDialogueSystemFilename[] = "Dialog/stories.csv";
    static constexpr char kQuestSystemFilename[] = "Dialog/quests.csv";
    static constexpr char kSliceOptionFilename[] = "Dialog/sliceOptions.csv";
    static constexpr char kItemsFilename[] = "Dialog/items.csv";
    static constexpr char kItemsTierPriceMoneyFilename[] = "Dialog/items_tier_price_money.csv";
    static constexpr char kItemsTierPriceCoinFilename[] = "Dialog/items_tier_price_coin.csv";
    static constexpr char kCookOptionFilename[] = "Dialog/cookOptions.csv";
    static constexpr char kReviewFilename[] = "Dialog/reviews.csv";
    static constexpr char kAchievementsFilename[] = "Dialog/achievement.csv";
    static constexpr int kHappyFolksPercent = 5;

private:
    GameManager() = default;
    // Switches on all hired helpers in a saved game from before helpers had a switch.
    void init();
    std::vector<InteriorItem> shownItems(const std::set<std::string>& types, bool exclude);

    ListenerList<ToppingAmountListener> toppingAmountListeners_;
    std::vector<TableRow> spritesheetRows_;
    std::map<std::string, int> spritesheetUseCounts_;
    std::vector<PizzaOrder> orders_;
    std::vector<PizzaOrder> dialogsPool_;
    std::vector<std::string> customerSkins_;
    bool castleCustomers_ = false;
    int skinCounter_ = 0;
    int poolPosition_ = 0;
    std::uint32_t voiceCounter_ = 0;
    std::vector<NewsStory> newsStories_;
    std::vector<SliceDescription> sliceOptions_;
    std::vector<CookDescription> cookOptions_;
    std::vector<InteriorItem> interiorItems_;
    bool averageScoreResetPending_ = false;
    bool criticScoreResetPending_ = false;
    bool hadSpecialContentToday_ = false;
};

// Toppings in a sentence: "olives, onions, and ham".
std::string toppingList(std::vector<Topping> toppings, bool declension);
// The wordings in a tag, by their keys. Pass the tag without its brackets: "m:he:f:she".
std::map<std::string, std::string> parseTranslationTag(std::string tag);
