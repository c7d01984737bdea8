/*
 * Opens a single screen by its name, with the game put into a state that gives the screen
 * something to show. openScreen splits the name from its detail, finds the row in the table,
 * prepares the profile and the sprite sheets, and then lets the row's function build the scene.
 * Those functions write to the same shared profile and managers that the screens read, so their
 * preparations must come before the scene is created. A function that returns null makes
 * openScreen report failure and leaves the running scene in place.
 */
#include "Start/Screens.h"

#include <algorithm>
#include <cstdio>

#include "Castle/DraculaCastleBoosterLayer.h"
#include "Castle/DraculaCastleInfoLayer.h"
#include "Castle/DraculaCastleLayer.h"
#include "Castle/DraculaCastleLoseLayer.h"
#include "Castle/DraculaCastleNotEnoughCoinsLayer.h"
#include "Castle/DraculaCastlePayToContinueLayer.h"
#include "Castle/DraculaCastleProgressLayer.h"
#include "Castle/DraculaCastleSetOrderDebugLayer.h"
#include "Castle/DraculaCastleStoreLayer.h"
#include "Castle/DraculaCastleWinLayer.h"
#include "Content/Decoration.h"
#include "Content/DeliveryManager.h"
#include "Content/GameManager.h"
#include "Content/Season.h"
#include "Content/TutorialSystem.h"
#include "Counter/CounterLayer.h"
#include "Counter/DayPreparation.h"
#include "Customers/Character.h"
#include "Customers/CharacterCollectionView.h"
#include "Engine/Input/Events.h"
#include "Engine/Nodes/Layer.h"
#include "Engine/Nodes/RenderTexture.h"
#include "Engine/Stage/Stage.h"
#include "Kitchen/OilOvenLayer.h"
#include "Kitchen/WarmerInventoryView.h"
#include "Night/NewsLayer.h"
#include "Night/NightLayer.h"
#include "Popups/DataCollectionLayer.h"
#include "Popups/DerovozWinLayer.h"
#include "Popups/EraseDataPopup.h"
#include "Popups/GotFundsInformer.h"
#include "Popups/PauseLayer.h"
#include "Popups/PizzaCoinInfoLayer.h"
#include "Popups/RateUsLayer.h"
#include "Popups/RecipeBook.h"
#include "Popups/SelectLanguageLayer.h"
#include "Popups/SettingsLayer.h"
#include "Popups/ShareLayer.h"
#include "Popups/ShirtsLayer.h"
#include "Popups/SpecialDeliveryLayer.h"
#include "Popups/TipsDoubledLayer.h"
#include "Popups/TryAgainLayers.h"
#include "Popups/UpdateRewardLayer.h"
#include "Popups/ValentinesDayLayer.h"
#include "Popups/VialUseLayer.h"
#include "Popups/WinterEventNotificationView.h"
#include "Profile/PlayerProfile.h"
#include "Quests/Ch3LeaderboardLayer.h"
#include "Quests/EventInfoLayer.h"
#include "Quests/EventSystem.h"
#include "Quests/GiftBoxView.h"
#include "Quests/QuestManager.h"
#include "Quests/QuestSystem.h"
#include "Server/PlayfabHelper.h"
#include "Server/RemoteConfig.h"
#include "Server/SyncConflictLayer.h"
#include "Shell/AmountText.h"
#include "Shell/BuildSettings.h"
#include "Shell/DeviceInfo.h"
#include "Shell/GameEvents.h"
#include "Start/BareCounter.h"
#include "Start/SplashScene.h"
#include "Store/NoFunds.h"
#include "Store/StoreLayer.h"
#include "Tablet/ZavidLayer.h"
#include "Texts/NewsTag.h"
#include "Title/AgeGate.h"
#include "Title/ExteriorMenu.h"
#include "Title/IntroLayer.h"

namespace {

using engine::Scene;

// openScreen sets this before it calls the row's function, because those functions take no
// arguments. pizza and counter read it.
std::string detail;  // what follows a colon in the screen's name

// A popup over an empty screen.
Scene* over(PopupView* popup) {
    Scene* scene = Scene::with(engine::ColourLayer::create({214, 255, 246, 255}));
    popup->show(scene);
    return scene;
}

// Where the castle's coin bar lies.
engine::Vec2 topRight() {
    const engine::Size window = engine::stage.windowSize();
    return {0.9f * window.width, window.height};
}

// A later night, with all that Dracula sells.
Scene* boostedCastle() {
    PlayerProfile::getInstance()->setDraculaTutorialCompleted(true);
    // The numbers are the guests, the same kind of list that the callback of "popup-castle-order"
    // hands over.
    Scene* castle = DraculaCastleLayer::createScene({4, 5, 6, 7});
    // Sent after the castle is created, so that whatever it listens for can reach it. The events
    // stand for purchases without a visit to the store.
    for (const auto& bought :
         {gameEvents::tipsJarPurchased, gameEvents::moonlightPotionPurchased, gameEvents::omniAutoBuddyPurchased})
        engine::events.send(bought);
    return castle;
}

// With something on every line of the receipt.
NightLayer* eventfulNight() {
    DayResultsType day;
    day.income = 21350;
    day.tips = 2475;
    day.refunds = 800;
    day.theft = 1500;
    day.invested = 10000;
    day.hireCost = 1200;
    day.infested = true;
    // The loop includes NONE itself. Topping 0 costs 35 and topping 9 costs 350, toppings 10 to 16
    // cost nothing, and from 17 on the amounts continue with 630.
    for (int topping = 0; topping <= int(Topping::NONE); ++topping)
        day.suppliesByTopping[Topping(topping)] = topping < 10 || topping > 16 ? 35 * (topping + 1) : 0;
    // The jar is unlocked and activated before the layer is created, so the night finds it in the
    // profile from the start.
    PlayerProfile::getInstance()->setUpgradeUnlocked("TipsJar", true);
    PlayerProfile::getInstance()->activateUpgradeItem("TipsJar");
    return NightLayer::create(0, day);
}

// The night shop on the evening before the current day, for a player who has earned well.
template <PanelTabType tab>
Scene* nightShop() {
    // Added to whatever the profile holds, not set: opening several of these screens in one run
    // makes the player richer each time.
    PlayerProfile::getInstance()->addFunds(20000);
    PlayerProfile::getInstance()->addCoins(40);
    NightLayer* night = NightLayer::create(0, {});
    Scene* scene = Scene::with(night);
    // The shop must be opened before shop() is used to choose its tab.
    night->openShop();
    night->shop()->open(tab);
    return scene;
}

// The shop alone, for looking at its pictures: no day is running.
Scene* shopWith(const std::set<std::string>& sets) {
    GameManager* game = GameManager::getInstance();
    PlayerProfile* profile = PlayerProfile::getInstance();
    for (const InteriorItem& item : game->getInteriorItemsByTypes({"EXTERIOR", "ZAVID_CASE"}, true)) {
        // With no sets named, every item is skipped and the shop looks just as the profile has it.
        if (!sets.count(item.set)) continue;
        // Each item becomes the player's own before it is put up. Both change the profile's game
        // and not merely this picture.
        decoration::own(item);
        decoration::putUp(item);
    }
    if (!sets.empty()) {
        for (const char* upgrade : {"TipsJar", "ZaVid"}) profile->activateUpgradeItem(upgrade);
        profile->setPlantHasReceived("eggplant", true);
    }
    const int day = profile->getCurrentDay();
    // Read only now, after the items above are put up. Taken any earlier, the look would lack
    // them.
    const decoration::ShopLook look = decoration::currentLook();
    // The street depends on the day, the progress in chapter 3 and the bears, so the same shop can
    // stand in front of different streets. The day is the one that openScreen was given, if it was
    // above 0.
    const BackgroundType street = streetOfDay(day, profile->getChapter3Progress(), profile->playerEarnedBears());
    auto* shop = ShopInteriorController::create(look.boxSheet, look.boxColor, look.floorFile, look.wallsFile,
                                                look.items, street, true, true);
    const engine::Size window = engine::stage.windowSize();
    shop->setPosition({0, window.height});
    // Fits the shop to the window's width: a shop 2000 wide in a window of 1000 gets a scale of
    // 0.5. The height follows from that and isn't fitted.
    shop->setScale(window.width / shop->size().width);
    // Rain, bears and festival decor follow the day, as asked of the game's manager, so another
    // day given to openScreen can change the picture.
    if (game->checkRainForDay(day)) shop->addRain();
    if (game->bearsVisibleToday(day)) shop->addBears();
    shop->addFestivalDecor(game->getFestival(day));
    shop->addCars();
    // Two fixed skins, so that the picture has the same customers each time.
    for (const char* skin : {"f012", "m010"}) {
        CustomerDetails details;
        details.skin = skin;
        shop->attachCustomer(Character::create(details, nullptr), false, false);
    }
    return Scene::with(shop);
}

// The wall with every visitor's photo. Tavernel's is marked as new.
Scene* pictureWall() {
    PlayerProfile* profile = PlayerProfile::getInstance();
    // Every visitor counts as seen once before the collection is created, which is what fills the
    // whole wall.
    for (const auto& photo : CharacterCollectionView::photos) profile->setSpecialCharacterCounter(photo.name, 1);
    profile->setCollectibleNewMark("Tavernel");
    return CharacterCollectionView::createScene(false, nullptr);
}

// Three pizzas for the customer, or for the courier of the day's first delivery.
template <bool courier>
Scene* warmer() {
    // openScreen loads four sheets for all screens and this isn't one of them, so it is loaded
    // here, before the first pizza is made.
    GameManager::getInstance()->loadSpritesheet("Kitchen Sprites");
    // The pointer shares ownership, so the warmer stays alive while it is filled and handed to the
    // view.
    engine::RefPtr<PizzaWarmer> warmer = PizzaWarmer::create();
    for (const char* order : {"[sa, ch, pe]", "[sa, ch, mu]", "[sa, ch]"}) {
        Pizza* pizza = Pizza::createWithOrder(order);
        pizza->setState(Pizza::State::onCuttingTable);
        warmer->storePizza(pizza, PizzaWarmer::shelves, 0);
    }
    if (courier) {
        // The deliveries are set up first, then the one with index 0 is made active, and a single
        // update follows before the view is created.
        DeliveryManager::getInstance()->setupSystem(300, 3);
        DeliveryManager::getInstance()->setOrderActive(0);
        DeliveryManager::getInstance()->update(1);
    }
    auto* view = WarmerInventoryView::create(warmer, courier, {});
    // Three pizzas are stored but two may be chosen, so the limit can be tried out. The courier's
    // view keeps its own limit.
    if (!courier) view->setSelectionLimit(2);
    return over(view);
}

// News for any day: pests, and two reviews.
Scene* news() {
    const auto& table = GameManager::getInstance()->getNewsTable();
    Broadcast broadcast;
    // Takes the first story in the table for each kind; the break leaves only the inner loop. The
    // stories come in the order of the kinds here, not of the table, and a kind without a story is
    // left out.
    for (const int kind : {int(NewsTag::INFESTED), int(NewsTag::CRITIC_REVIEW), int(NewsTag::AVERAGE_REVIEW)})
        for (const NewsStory& story : table)
            if (story.key == kind) {
                broadcast.stories.push_back(story);
                break;
            }
    return Scene::with(NewsLayer::create(broadcast));
}

// With something in every app: orders, reviews, a story and a quest that is done.
void fillTablet() {
    // Upgrades, apps, orders, a story and a quest are all written to the profile and managers
    // before tablet creates its layer. All of it is filled in whichever app is opened, because the
    // tablet can switch between them.
    PlayerProfile* profile = PlayerProfile::getInstance();
    for (const char* upgrade : {"ZaVid", "PizzaWarmer"}) {
        profile->setUpgradeUnlocked(upgrade, true);
        profile->activateUpgradeItem(upgrade);
    }
    profile->unlockDorere();
    profile->setStoryAppUnlocked(true);
    profile->setDoRereHasSeenTutorial(true);
    DeliveryManager::getInstance()->setupSystem(300, 5);
    constexpr char story[] = "PIZZA_MY_HEART";
    profile->setEventStarted(story, true);
    profile->setEventProgress(story, 3);
    // An unknown story gives no event, so the result is tested before it is forced.
    if (EventSystemItem* event = EventSystem::getInstance()->getEvent(story)) event->forced = true;
    // The quest has to exist before it can be accepted, and the tips are counted only after that.
    QuestManager::getInstance()->createQuest(QuestType::EARN_TIP);
    QuestManager::getInstance()->setQuestAccepted(true);
    QuestManager::getInstance()->incrementQuestBy(QuestType::EARN_TIP, 5000);
    Pizza::ResetReviewsCache();
    // One review for each number of stars, with box colors 2, 4, 6, 8 and 10, so that the five can
    // be told apart.
    for (int stars = 1; stars <= 5; ++stars) {
        // This is a copy of the pizza's profile. Changes to it reach the reviews only through
        // saveProfile at the end of the loop.
        Pizza::PizzaProfile review = Pizza::createWithOrder("[sa, ch, pe, mu, 6]")->getProfile();
        review.stars = review.reviewGroup = stars;
        review.boxColor = std::uint8_t(2 * stars);
        review.reviewerName = GameManager::getInstance()->getRandomReviewerName();
        Pizza::saveProfile(&review);
    }
}

// TabletApp::Type() means no app: the tablet shows its icons.
template <TabletApp::Type app>
Scene* tablet() {
    fillTablet();
    const engine::Size window = engine::stage.windowSize();
    // The two points lie 20 below the window's top edge and 260 apart, measured from the right, so
    // they move along with the window's width.
    ZavidLayer* tablet = ZavidLayer::create(getHourString("4:30", "PM"), {window.width - 280, window.height - 20},
                                            {window.width - 20, window.height - 20}, {}, nullptr, "");
    if (app != TabletApp::Type()) tablet->showApp(app);
    return Scene::with(tablet);
}

// With two recipes known, one of them new.
Scene* recipeBook() {
    // The recipes get the states 2, 1, 0, 0 and so on, in the order of the list. The zeros are
    // written too, so recipes unlocked earlier don't stay in the book.
    int state = 2;
    for (const RecipeDescription& recipe : GameManager::getInstance()->getPizzaRecipes()) {
        PlayerProfile::getInstance()->setRecipeUnlocked(recipe.key, state);
        if (state) --state;
    }
    return RecipeBook::createScene(nullptr);
}

Scene* share() {
    // The shop is built only to be painted into the texture and is never the running scene. The
    // drawing must stand between begin and end to land in the picture.
    engine::Scene* shop = shopWith({});
    auto* photo = engine::RenderTexture::create(int(shop->size().width), int(shop->size().height));
    photo->begin();
    photo->draw(shop);
    photo->end();
    return ShareLayer::createScene(photo, nullptr);
}

// With the store's offer of a video, which a new game doesn't have yet.
template <int mode>
Scene* store() {
    PlayerProfile::getInstance()->disableShopRewardedVideo(false);
    // These two calls report what the video service would: first that it is ready for use, then
    // that a video is waiting. They come before the store is created, so it can make its offer at
    // once.
    IronSourceWrapper::onInitialized();
    IronSourceWrapper::onVideoReady();
    return StoreLayer::createScene(mode);
}

// The amount can be a template argument but a string literal can't, so the currency is passed as a
// parameter and the table wraps this call in a lambda.
template <int amount>
Scene* gift(const char* currency) {
    // Must be set before the informer is created, as create gets neither amount nor currency.
    PlayfabHelper::lastBoughtMoneyPack = {amount, currency};
    return Scene::with(GotFundsInformer::create());
}

// As if it were that season, whatever the server says.
template <const Season& season>
Scene* titleIn() {
    setBuildSetting("statistics.url", "");
    // From 1/1 to 12/31 covers the whole year, so the season is on whatever today's date is. The
    // variables must be set before the title is created.
    RemoteConfig::getInstance()->setVariables({{season.isOn, engine::Value(true)},
                                               {season.start, engine::Value(std::string("1/1"))},
                                               {season.end, engine::Value(std::string("12/31"))}});
    PlayerProfile::getInstance()->setDraculaCastleInvited(true);
    return IntroLayer::createScene();
}

// With all its buttons: for a grown-up player, and with other games to show.
Scene* pauseMenu() {
    PlayerProfile::getInstance()->setPlayerAge(20);
    for (const char* game : {"1", "2", "3"})
        setBuildSetting(std::string("games.") + game + "." + getPlatformCode(), "https://example.com");
    return over(PauseLayer::create());
}

// "pizza:[sa, ch, mu]": what that order asks for.
Scene* pizza() {
    Pizza* pizza = Pizza::createWithOrder(detail.empty() ? "[sa, ch, pe]" : detail);
    // An order that can't be made into a pizza ends here, and openScreen then returns false.
    if (!pizza) return nullptr;
    const engine::Size window = engine::stage.windowSize();
    pizza->setPosition(window * 0.5f);
    // Makes the radius 45% of the window's height, so the pizza fills 90% of it. In a window 800
    // high, a radius of 200 gets a scale of 1.8 and becomes 360.
    pizza->setScale(0.45f * window.height / pizza->getRadius());
    Scene* scene = Scene::with(engine::ColourLayer::create({214, 255, 246, 255}));
    scene->add(pizza);
    return scene;
}

// "counter:farmer_come": with the visitor who begins with that line.
Scene* counter() {
    const auto& visits = QuestSystem::getInstance()->getQuests();
    const auto begins = [](const QuestItem& visit) { return visit.orderDialogue == detail; };
    // A line that no visitor begins with is refused, so a mistyped name doesn't open the counter
    // with somebody else. Without a detail, this check is skipped.
    if (!detail.empty() && std::ranges::none_of(visits, begins)) return nullptr;
    // The visitor must be settled before the counter is created.
    QuestSystem::getInstance()->setForcedCustomer(detail);
    return CounterLayer::createScene(false, false);
}

struct Screen {
    const char* name;
    // A plain function pointer can't carry values along. That is why tabs, apps and store modes
    // are template arguments, and why the lambdas in the table capture nothing.
    Scene* (*create)();
};

// A new screen gets a row.
constexpr Screen screens[] = {
    {"title", IntroLayer::createScene},
    {"title-winter", titleIn<seasons::christmas>},
    {"title-castle", titleIn<seasons::castleEvent>},
    {"splash", SplashScene::createScene},
    {"pizza", pizza},
    {"kitchen", [] { return Scene::with(BareCounter::create()); }},
    {"shop", [] { return shopWith({}); }},
    {"shop-bought",
     [] {
         // Each name is compared with an item's set, and an item outside the five isn't bought.
         // The two rows below mix the default set with a season's.
         return shopWith({"", "DEFAULT", "CATS", "CACTI", "MISC_SET1"});
     }},
    {"shop-castle",
     [] {
         return shopWith({"DEFAULT", "HALLOWEEN"});
     }},
    {"shop-winter",
     [] {
         return shopWith({"DEFAULT", "CHRISTMAS_19"});
     }},
    {"shop-front", ExteriorMenu::createScene},
    {"counter", counter},
    {"receipt", [] { return Scene::with(eventfulNight()); }},
    {"nightshop", nightShop<PanelTabType::toppings>},
    {"nightshop-upgrades", nightShop<PanelTabType::upgrades>},
    {"nightshop-repairs", nightShop<PanelTabType::repairs>},
    {"nightshop-items", nightShop<PanelTabType::items>},
    {"nightshop-posters", nightShop<PanelTabType::posters>},
    {"nightshop-walls", nightShop<PanelTabType::walls>},
    {"nightshop-floor", nightShop<PanelTabType::floor>},
    {"nightshop-boxes", nightShop<PanelTabType::boxes>},
    {"nightshop-tables", nightShop<PanelTabType::tables>},
    {"decoration-from-title", [] { return NightLayer::createDecorationScene(decorationMenu | openedFromTitle); }},
    {"decoration-from-counter", [] { return NightLayer::createDecorationScene(decorationMenu | openedFromCounter); }},
    {"night", [] { return NightLayer::createScene(0, {}); }},
    {"news", news},
    {"tablet", tablet<TabletApp::Type{}>},
    {"tablet-reviews", tablet<TabletApp::Type::PIE_CHART>},
    {"tablet-deliveries", tablet<TabletApp::Type::DORERE>},
    {"tablet-quest", tablet<TabletApp::Type::QUESTS>},
    {"tablet-achievements", tablet<TabletApp::Type::ACHIEVEMENTS>},
    {"tablet-stories", tablet<TabletApp::Type::STORIES>},
    {"tablet-first-delivery",
     [] {
         // The tutorial is started before the tablet is created, so the tablet finds it running.
         // The next row does the same with its own hint.
         TutorialSystem::getInstance()->startDorereTutorial();
         return tablet<TabletApp::Type{}>();
     }},
    {"tablet-first-quest",
     [] {
         TutorialSystem::getInstance()->pointZaVid();
         return tablet<TabletApp::Type{}>();
     }},
    {"castle", [] { return DraculaCastleLayer::createScene(); }},
    {"castle-boosted", boostedCastle},
    {"popup-castle", [] { return over(DraculaCastleInfoLayer::create()); }},
    {"popup-castle-lost", [] { return DraculaCastleLoseLayer::createScene(nullptr); }},
    {"popup-castle-won", [] { return over(DraculaCastleWinLayer::create(1250, {})); }},
    {"popup-castle-progress", [] { return over(DraculaCastleProgressLayer::create(4, 13)); }},
    {"popup-castle-boosters",
     [] { return over(DraculaCastleBoosterLayer::create(topRight(), {CastleBooster::potion})); }},
    {"popup-castle-continue", [] { return over(DraculaCastlePayToContinueLayer::create(topRight(), 0, {})); }},
    {"popup-castle-coins", [] { return over(DraculaCastleNotEnoughCoinsLayer::create(topRight(), {})); }},
    {"popup-castle-order",
     [] {
         // The chosen guests replace this popup's scene with a castle that serves them.
         return over(DraculaCastleSetOrderDebugLayer::create(
             [](const std::vector<int>& guests) { engine::stage.replace(DraculaCastleLayer::createScene(guests)); }));
     }},
    {"popup-gift-box",
     [] {
         const engine::Vec2 money = topRight();
         // The first point lies left of the coin bar by 28% of the visible height. With a height
         // of 1000 that is 280, on the same level.
         return GiftBoxView::createScene({money.x - 0.28f * engine::stage.visibleSize().height, money.y}, money, {},
                                         nullptr);
     }},
    {"popup-season", [] { return over(EventInfoLayer::create()); }},
    {"popup-ranking",
     [] {
         return Ch3LeaderboardLayer::createScene({1, 2, 3, 4, 5, 6, 7, 8, 9}, nullptr);
     }},
    {"popup-picture-wall", pictureWall},
    {"popup-oven-booster", [] { return OilOvenLayer::createScene({}, nullptr); }},
    {"popup-warmer", warmer<false>},
    {"popup-courier", warmer<true>},
    {"popup-vial", [] { return over(VialUseLayer::create({})); }},
    {"store", store<3>},
    {"store-night", store<4>},
    {"store-castle", [] { return DraculaCastleStoreLayer::createScene(0, nullptr); }},
    {"settings", [] { return over(engine::make<SettingsLayer>()); }},
    {"languages", [] { return over(SelectLanguageLayer::create({})); }},
    {"recipes", recipeBook},
    {"share", share},
    {"popup-coins", [] { return PizzaCoinInfoLayer::createScene(nullptr); }},
    {"popup-gift-money", [] { return gift<12345>("VM"); }},
    {"popup-gift-tickets", [] { return gift<3>("ET"); }},
    {"popup-update", [] { return over(UpdateRewardLayer::create()); }},
    {"popup-valentine", [] { return over(ValentinesDayLayer::create({})); }},
    {"popup-winter", [] { return over(WinterEventNotificationView::create()); }},
    {"popup-shirts", [] { return over(ShirtsLayer::create()); }},
    {"popup-tips", [] { return over(TipsDoubledLayer::create(2550, {})); }},
    {"popup-won", [] { return DerovozWinLayer::createScene({}, nullptr); }},
    {"popup-stewards", [] { return over(StewardsFailLayer::create({})); }},
    {"popup-zovozazizo", [] { return over(ZovozazizoFailLayer::create({})); }},
    {"popup-letter", [] { return SpecialDeliveryLayer::createScene({}, nullptr); }},
    {"popup-no-money",
     [] {
         Scene* scene = Scene::create();
         // showNoFunds isn't given a scene, so it can't be called while this one is still being
         // built. The short delay lets openScreen put the scene on the stage first.
         scene->scheduleOnce("show", 0.1f, [](float) { showNoFunds(3); });
         return scene;
     }},
    {"popup-pause", pauseMenu},
    {"popup-rating", [] { return over(RateUsLayer::create()); }},
    {"popup-data", [] { return over(DataCollectionLayer::create()); }},
    {"popup-erase", [] { return over(EraseDataPopup::create({})); }},
    {"popup-age", [] { return over(AgeGate::create({})); }},
    {"popup-two-saves", [] { return over(SyncConflictLayer::create()); }},
};

void setDay(int day) {
    constexpr int lastDayOfChapter2 = 80;  // for these screens; in a played game it depends on the story
    // Each comparison adds 1 if true. Day 80 is still in chapter 2 and day 81 gives 1 + 1 + 1 = 3.
    const int chapter = 1 + (day > GameManager::lastDayOfChapter1) + (day > lastDayOfChapter2);
    // The chapter's start comes first and the wanted day after it, so that the day asked for has
    // the last word.
    GameManager::getInstance()->setProgressToChapterStart(chapter);
    PlayerProfile::getInstance()->setCurrentDay(day);
    PlayerProfile::getInstance()->setIntroSceneCompleted(true);
    PlayerProfile::getInstance()->setPlayerAge(20);
}

}  // namespace

std::vector<std::string> screenNames() {
    std::vector<std::string> names;
    for (const Screen& screen : screens) names.emplace_back(screen.name);
    return names;
}

bool openScreen(const std::string& nameAndDetail, int day) {
    // Only the first colon separates, so the detail may contain others. "pizza:[sa, ch, mu]" gives
    // "pizza" and "[sa, ch, mu]".
    const std::size_t colon = nameAndDetail.find(':');
    const std::string name = nameAndDetail.substr(0, colon);
    // The test for npos is needed: npos + 1 wraps to 0, and the whole name would become the
    // detail.
    detail = colon == std::string::npos ? "" : nameAndDetail.substr(colon + 1);
    // Answered before the search and before anything is prepared, so printing the names changes
    // neither the profile nor the stage.
    if (name == "list") {
        for (const Screen& screen : screens) std::puts(screen.name);
        return true;
    }
    for (const Screen& screen : screens) {
        // An empty name opens the first row, which is found by comparing addresses. This works
        // because the loop variable is a reference into the table and not a copy.
        if (name != screen.name && !(name.empty() && &screen == screens)) continue;
        // A profile without a version gets fresh game data first. Doing it after setDay could undo
        // the day.
        if (PlayerProfile::getInstance()->getCurrentVersion().empty()) GameManager::getInstance()->resetGameData(false);
        // A day of 0 or less keeps the day that the profile has.
        if (day > 0) setDay(day);
        // Usually the splash screen loads these, and asks the server for the seasons.
        for (const char* sheet : {"UI Sprites", "Achievements", "Pizza", "Interior Sprites"})
            GameManager::getInstance()->loadSpritesheet(sheet);
        Scene* scene = screen.create();
        // Asked after the scene is built, so the screen starts with the seasons known so far. The
        // answer reloads items, customers and quests and sends seasonsKnown.
        RemoteConfig::getInstance()->updateFromServer([](bool) { GameManager::getInstance()->reloadSeasons(); });
        // Without a scene the stage keeps what it shows, but the changes made to the profile
        // remain. The pointer becomes the result: true only if a scene was built.
        if (scene) engine::stage.replace(scene);
        return scene;
    }
    return false;
}
