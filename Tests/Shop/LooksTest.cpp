// The shop in all its looks. KeptPictures.h tells how to see them.
#include "Content/Chapter3Story.h"
#include "Content/Decoration.h"
#include "Customers/Character.h"
#include "Engine/Graphics/Frames.h"
#include "KeptPictures.h"
#include "PlayedGame.h"
#include "Shop/ShopInteriorController.h"

namespace {

using engine::Vec2;

// Builds the shop in many decorations, weathers and events and keeps a picture of each. A test
// calls open() to launch the game with a given window and clock, mostly putUp() to fill the
// profile with decoration, and then show(), which builds the shop from what the profile holds at
// that moment. Customers and extras are added to the finished shop, and keep() lets time pass
// before it takes the picture. At the end TearDown() demands that no sprite frame was missing.
class Looks : public PlayedGame {
protected:
    void open(std::int64_t clock = 1750000000) {
        launch(forGallery({.width = 1024, .height = 768, .clock = clock}));
        game->loadSpritesheet("UI Sprites");
        // Forgets what was noted as missing up to here, so TearDown() judges only the frames asked
        // for from now on.
        engine::frames.missing().clear();
    }
    void TearDown() override {
        EXPECT_EQ(engine::frames.missing(), std::vector<std::string>());
        shop = nullptr;
        PlayedGame::TearDown();
    }

    // Items without a set have an empty set name and are taken only if sets contains "", as in
    // EverythingBought. The ids in without are left out even if their set is wanted. Nothing
    // changes in a shop that already stands, so this comes before show().
    void putUp(const std::set<std::string>& sets, const std::set<int>& without = {}) {
        for (const InteriorItem& item : game->getInteriorItemsByTypes({"EXTERIOR"}, true)) {
            if (!sets.count(item.set) || without.count(item.id)) continue;
            decoration::own(item);
            decoration::putUp(item);
        }
    }

    // Each call makes a further shop and moves the pointer to it. The former one stays in the
    // scene unless the test removes it, as Festivals does.
    ShopInteriorController* show(BackgroundType street = BackgroundType::street) {
        const decoration::ShopLook look = decoration::currentLook();
        shop = ShopInteriorController::create(look.boxSheet, look.boxColor, look.floorFile, look.wallsFile, look.items,
                                              street, true, true);
        onStage();
        return shop;
    }
    // Fits the shop to the width of the window with one scale for both directions: a shop 2048
    // wide would get 0.5 in the window of 1024. CastleNight calls this itself because it builds
    // its shop without show().
    void onStage() {
        const engine::Size window = engine::stage.windowSize();
        shop->setPosition({0, window.height});
        shop->setScale(window.width / shop->size().width);
        engine::stage.runningScene()->add(shop);
    }
    void queue(const std::vector<std::string>& skins) {
        for (const std::string& skin : skins) {
            CustomerDetails details;
            details.skin = skin;
            shop->attachCustomer(Character::create(details, nullptr), false, false);
        }
    }
    // The frames are counted from the previous picture, not from the start of the test. At 30
    // frames a second the default gives animations between six and seven seconds to settle.
    void keep(const char* name, int frames = 200) {
        pilot->step(frames);
        keepPicture(*pilot, name);
    }

    // Null until show() or CastleNight sets it, so queue() and the extras can be used only after
    // that.
    ShopInteriorController* shop = nullptr;
};

TEST_F(Looks, FirstDay) {
    open();
    show()->addCars();
    queue({"m010"});
    keep("first-day");
}

TEST_F(Looks, Rain) {
    open();
    profile->activateUpgradeItem("TipsJar");
    profile->activateUpgradeItem("ZaVid");
    putUp({"DEFAULT"});
    show()->addRain();
    shop->addBears();
    shop->addVoreravaPoster();
    shop->setTipsJarFillProcent(50);
    queue({"f012", "m010", "b001", "f001", "m002"});
    shop->showPizzaBoxes(3, false);
    shop->setDayTimeProcent(0.2f);
    keep("rain");
}

TEST_F(Looks, EverythingBought) {
    open();
    profile->activateUpgradeItem("TipsJar");
    profile->activateUpgradeItem("ZaVid");
    profile->setPlantHasReceived("eggplant", true);
    profile->setPlantState("eggplant", 5);
    putUp({"", "DEFAULT", "CATS", "CACTI", "MISC_SET1", "LUNARNEWYEAR", "VALENTINE_20", "VALENTINE"}, {1});
    show()->addMascot();
    shop->addCars();
    shop->setTipsJarFillProcent(100);
    queue({"f012", "m010"});
    keep("everything");
}

TEST_F(Looks, Delivery) {
    open();
    putUp({"DEFAULT"});
    profile->setPlantHasReceived("eggplant", true);
    // These stay mere purchases, neither owned nor put up by the test, so that the delivery box
    // has something to unpack. Decoration and upgrades are kept apart because each has ids of its
    // own.
    for (const int id : {5, 4, 25}) profile->addPurchasedDecorItem(std::uint32_t(id));
    for (const int id : {0, 24}) profile->addPurchasedUpgradeItem(std::uint32_t(id));
    show()->showBigBox();
    queue({"DeliveryMan"});
    keep("parcel", 40);
    shop->showDeliveryBox(false, false, nullptr);
    // The next three pictures follow one unboxing: they are taken 13, 38 and 73 frames after the
    // box was shown. Changing one number shifts all the later pictures.
    keep("parcel-open", 13);
    keep("unboxing", 25);
    keep("unboxing2", 35);
    shop->registerIncomeAnimation(1250);
    keep("income", 20);
    shop->registerIncomeAnimation(-250);
    keep("unboxed");
    shop->tipsJarIncomeAnimation(320);
    shop->showDeliveryBox(false, true, nullptr);
    keep("gift", 20);
    shop->animateGiftedItem(64, nullptr);
    keep("gifted", 80);
}

TEST_F(Looks, Courier) {
    open();
    putUp({"DEFAULT"});
    show()->addCars();
    CustomerDetails details;
    details.skin = "dorere_m1";
    shop->addDorereCharacter(Character::create(details, nullptr), false);
    keep("courier-drives", 20);
    keep("courier", 80);
    shop->showPizzaBoxes(5, true);
    shop->showPizzaToCustomerArrow();
    keep("courier-boxes", 82);
    shop->removeCustomer();
    keep("courier-leaves", 30);
}

TEST_F(Looks, Jingles) {
    open();
    putUp({"DEFAULT"});
    show();
    CustomerDetails details;
    details.skin = details.questId = "Jingles";
    shop->attachCustomer(Character::create(details, nullptr), false, false);
    // He has to be attached first so that getCustomer() finds him, and he is hidden before the van
    // sets off.
    shop->getCustomer()->hide();
    shop->jinglesVanComingAnimation();
    keep("jingles");
}

TEST_F(Looks, Festivals) {
    open();
    putUp({"DEFAULT"});
    // Relies on the festivals being numbered from 0 without gaps, with NONE right behind the last
    // one.
    for (int festival = 0; festival < int(Festival::NONE); ++festival) {
        show(BackgroundType::stewards)->addFestivalDecor(Festival(festival));
        if (festival == 0) queue({"steward01"});
        // The first festival gets the full time because a customer is queued there; the others are
        // taken after two frames.
        keep(("festival" + std::to_string(festival)).c_str(), festival ? 2 : 200);
        shop->removeFromParent();
    }
    // The loop has just removed its last shop from the scene, so a new one is put up for shop to
    // point to.
    show();
}

TEST_F(Looks, Convention) {
    open();
    profile->setChapter3Progress(chapter3::conventionDay2);
    putUp({"DEFAULT"});
    show(BackgroundType::conventionOpen)->addPizzaConEventDecor();
    shop->setupPizzaConBackground();
    for (const int hour : {1, 2, 3}) shop->updatePizzaConBackground(hour);
    shop->addCars();
    shop->addJinglesVan();
    keep("convention");
}

TEST_F(Looks, CastleSet) {
    open();
    putUp({"DEFAULT", "HALLOWEEN"}, {71});
    show()->putChaliceAsTipsJar();
    shop->hideTipsJar(false);
    shop->setDayTimeProcent(0);
    queue({"vampire"});
    keep("castle-set");
}

TEST_F(Looks, Winter) {
    open(1734264000);  // in December
    // The season runs across the turn of the year, and the clock given to open() lies inside it.
    // The dates are set before any decoration is put up or the shop is built.
    RemoteConfig::getInstance()->setVariables(
        {{"XMAS_CONTENT_START_DATE", "12/1"}, {"XMAS_CONTENT_END_DATE", "1/7"}, {"XMAS_EVENT_ENABLED", true}});
    putUp({"DEFAULT", "CHRISTMAS_19"});
    show()->addSnow();
    queue({"f012", "m010"});
    keep("winter");
}

TEST_F(Looks, CastleNight) {
    open();
    shop = ShopInteriorController::createDraculaCastle("pizzabox_dracula", PizzaBoxBaseColor::PURPLE, {});
    onStage();
    for (int i = 0; i < 14; ++i) shop->lightPumpkin(i, nullptr);
    queue({"vampire"});
    shop->showPizzaBoxes(2, false);
    keep("castle-night");
}

}  // namespace
