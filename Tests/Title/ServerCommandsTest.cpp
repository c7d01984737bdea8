// What the server may tell the game to do, and what it may not.
#include "Content/Decoration.h"
#include "Engine/Stage/Stage.h"
#include "Night/NightLayer.h"
#include "PlayedGame.h"
#include "Popups/GotFundsInformer.h"
#include "Server/PlayfabHelper.h"
#include "Store/StoreLayer.h"
#include "Title/IntroLayer.h"
#include "Title/ServerCommands.h"

namespace {

// Hands lists of commands to the title's receiver and checks what becomes of them. Sensible ones
// change the profile and are saved, while the rest is logged and left out. During an open day they
// are kept, even over a restart, and carried out once the day has ended. A grant of money is also
// told to the player in a popup, on whichever suitable screen he reaches first. The receiver needs
// no title on the stage, so many cases call it without one.
class ServerCommands : public PlayedGame {
protected:
    void SetUp() override {
        launch();
        for (const char* sheet : {"UI Sprites", "Interior Sprites", "Achievements"}) game->loadSpritesheet(sheet);
        profile->setIntroSceneCompleted(true);
        profile->setPlayerAge(20);
    }
    // Commands name an upgrade by its number, which is looked up here by its id. The result is -1
    // if there is no such upgrade.
    int numberOf(const std::string& upgrade) {
        for (const UpgradeItemEntry& entry : game->getUpgradeItems(GameManager::anyChapter, true))
            if (entry.id == upgrade) return entry.itemNumber;
        return -1;
    }
    void receive(std::vector<ServerCommand> commands) {
        // The list lives only as long as this call. Whatever has to wait for the evening must have
        // been copied out of it before the call returns.
        ServerCommandsList list;
        list.commands = std::move(commands);
        IntroLayer::onServerCommandsReceived(&list);
    }
};

TEST_F(ServerCommands, GrantWhatMakesSense) {
    // The 0 is no grant and doesn't use up the one that a list may have. The 500 count, the 700
    // come too late, and 4000 becomes 4500. Of the coins, 20 arrive and the 501 don't.
    receive({{"addfunds", 0},
             {"addfunds", 500},
             {"addfunds", 700},
             {"addcoins", 20},
             {"addcoins", 501},
             {"addtopping", int(Topping::HAM)},
             {"addtopping", int(Topping::EGGPLANT)},
             {"addwall", 3},
             {"addupgrade", numberOf("MoreTables")},
             {"addupgrade", numberOf("PizzaWarmer")}});
    EXPECT_EQ(profile->getFunds(), 4500) << "one grant a list";
    EXPECT_EQ(PlayfabHelper::lastBoughtMoneyPack.amount, 500);
    EXPECT_EQ(profile->getCoins(), 20);
    EXPECT_TRUE(game->isToppingUnlocked("HAM"));
    // An eggplant is given as the plant, so it is looked for there and not among the unlocked
    // toppings.
    EXPECT_TRUE(profile->getPlantHasReceived("eggplant"));
    EXPECT_EQ(PlayerProfile().getFunds(), 4500) << "saved";
    // A table has to stand in the restaurant as well, because the upgrade alone would give the
    // player nothing to use.
    const auto tables = game->getInteriorItemsByTypes({"TABLE"}, true);
    EXPECT_TRUE(std::any_of(tables.begin(), tables.end(), decoration::isInUse));
    EXPECT_EQ(profile->getLastRepairWarmerDay(), 1) << "else it comes broken";
}

TEST_F(ServerCommands, SkipWhatMakesNone) {
    const auto before = profile->getSyncProgressData();
    // Unknown names, a format string, a huge name, and numbers below or beyond what exists. Each
    // must be refused without harm to the profile or to the log.
    const std::vector<ServerCommand> nonsense = {{"ADDBOX", 1},
                                                 {"", 1},
                                                 {"%s%n", 5},
                                                 {std::string(100000, 'x'), 1},
                                                 {"setday", 0},
                                                 {"setday", -7},
                                                 {"setday", 2147483647},
                                                 {"addbox", 99999},
                                                 {"additem", -1},
                                                 {"addwall", -1},
                                                 {"addfloor", 99999},
                                                 {"addexterior", 99999},
                                                 {"addfunds", -50},
                                                 {"addcoins", -1},
                                                 {"addtopping", 17},
                                                 {"addtopping", -1},
                                                 {"addupgrade", -3},
                                                 {"setchapter", 9},
                                                 {"addachievement", 99999}};
    const std::uint32_t saves = profile->getLocalSavedCounter();
    receive({});
    EXPECT_EQ(profile->getLocalSavedCounter(), saves) << "the title would sign in again and again";
    logged("");
    // Each command comes in a list of its own. Together, one could be passed over because of
    // another, and the count of refusals would say little.
    for (const ServerCommand& command : nonsense) receive({command});
    EXPECT_EQ(logged("is left out"), int(nonsense.size()));
    EXPECT_EQ(profile->getCurrentDay(), 1);
    EXPECT_EQ(profile->getFunds(), 4000);
    EXPECT_EQ(profile->getCoins(), 0);
    profile->setLocalSavedCounter(0);
    // The size speaks for what isn't compared by value above, such as an item or achievement that
    // was unlocked by mistake.
    EXPECT_EQ(profile->getSyncProgressData()->getSize(), before->getSize());
}

TEST_F(ServerCommands, WaitForTheEndOfAnOpenDay) {
    // Both commands lead to day 31. The bool picks one as an index, setday for the dropped day and
    // setchapter for the finished one.
    const ServerCommand changes[] = {{"setday", 31}, {"setchapter", 2}};
    for (const bool finished : {false, true}) {
        profile->setFunds(1000);
        profile->SwitchToShadowCopy();
        profile->addFunds(300);
        // The 500 must not show during the day, which has 1000 + 300. Finished, it ends with 1300
        // + 500 = 1800. Dropped, it loses the 300 but not the grant, which makes 1000 + 500 =
        // 1500.
        receive({{"addfunds", 500}, changes[finished]});
        pilot->step(5);
        EXPECT_TRUE(profile->isDayOpen());
        EXPECT_EQ(profile->getFunds(), 1300);
        profile->SwitchToGeneral(finished);
        // Nobody calls for the title here. The change of day has to lead there by itself once the
        // open day is over.
        ASSERT_TRUE(pilot->runUntil([&] { return pilot->find<IntroLayer>() != nullptr; }, 90));
        EXPECT_EQ(profile->getFunds(), finished ? 1800 : 1500);
        EXPECT_EQ(profile->getCurrentDay(), 31);
        // An empty scene takes the title away. Otherwise the next round would find this one and
        // not notice if no new one came.
        engine::stage.replace(engine::Scene::create());
        pilot->step(30);
    }
}

// The castle's last page has no popup for money, so the server's grants wait for the title.
TEST_F(ServerCommands, WaitForTheTitleAfterANightInTheCastle) {
    profile->SwitchToShadowCopy(true);
    receive({{"addfunds", 500}});
    profile->SwitchToGeneral(true);
    pilot->step(5);
    // The night is over, yet the money is neither added nor told until the title is there to do
    // both.
    EXPECT_EQ(profile->getFunds(), 4000);
    game->gotoStartScene();
    EXPECT_TRUE(pilot->runUntil([&] { return pilot->find<GotFundsInformer>() != nullptr; }, 90));
    EXPECT_EQ(profile->getFunds(), 4500);
}

TEST_F(ServerCommands, AreKeptWhenTheGameIsEndedDuringTheDay) {
    profile->SwitchToShadowCopy();
    logged("");
    receive({{"addfunds", 500}, {"nonsense", 1}});
    EXPECT_EQ(logged("\"nonsense\" 1 is left out"), 1) << "it isn't kept for the evening";
    // A second list must join the first and not replace it. One grant of money counts for each, so
    // 4000 + 500 + 100 = 4600.
    receive({{"addcoins", 20}, {"addfunds", 100}});
    *profile = PlayerProfile();  // the next start
    EXPECT_EQ(profile->getFunds(), 4000);
    // The second visit shows that kept commands are struck off once they have been carried out,
    // and not granted again.
    for (int visit = 0; visit < 2; ++visit) {
        engine::stage.replace(IntroLayer::createScene());
        pilot->step(30);
        EXPECT_EQ(profile->getFunds(), 4600) << "a grant of each list";
        EXPECT_EQ(PlayerProfile().getCoins(), 20);
    }
}

TEST_F(ServerCommands, OutliveABankruptEvening) {
    profile->SwitchToShadowCopy();
    // Made before the grants arrive, so this backup knows nothing of them.
    profile->MakeBackup();
    profile->SwitchToGeneral(true);
    receive({{"addfunds", 500}, {"addcoins", 20}, {"addtopping", int(Topping::HAM)}, {"addwall", 3}});
    // The debt sends the player back to the morning with 4000, and the grants must be given again
    // on top, which makes 4500. The second visit must not add them once more.
    profile->setFunds(-1);
    for (int visit = 0; visit < 2; ++visit) {
        engine::stage.replace(IntroLayer::createScene());
        pilot->step(30);
        EXPECT_EQ(profile->getFunds(), 4500);
        EXPECT_EQ(profile->getCoins(), 20);
        EXPECT_TRUE(game->isToppingUnlocked("HAM"));
        EXPECT_TRUE(profile->isWallItemUnlocked(3));
    }
}

TEST_F(ServerCommands, AreToldInTheEvening) {
    profile->SwitchToShadowCopy();
    profile->setCurrentDay(3);
    // Arrives during the day and stays silent until the night scene opens, which tells of it
    // without a visit to the title.
    receive({{"addfunds", 500}});
    pilot->step(3);
    game->gotoNightScene({});
    EXPECT_TRUE(pilot->runUntil([&] { return pilot->find<GotFundsInformer>() != nullptr; }, 60));
}

TEST_F(ServerCommands, AreToldOnTheTitle) {
    engine::stage.replace(IntroLayer::createScene());
    pilot->step(30);
    receive({{"addfunds", 500}});
    pilot->step(3);
    EXPECT_TRUE(pilot->find<GotFundsInformer>());
    pilot->find<IntroLayer>()->showDecorationMenu();
    pilot->step(3);
    EXPECT_TRUE(pilot->findName("Toppings")) << "the whole night shop is open";
    // The store now lies over the decoration menu, which lies over the title. This is why two
    // scenes are popped below.
    engine::stage.push(StoreLayer::createScene(StoreLayer::fromDecoration));
    pilot->step(3);
    receive({{"addfunds", 500}});
    pilot->step(3);
    EXPECT_TRUE(pilot->find<GotFundsInformer>());
    engine::stage.pop();
    pilot->step(3);
    EXPECT_FALSE(pilot->find<GotFundsInformer>()) << "the store has told it";
    engine::stage.pop();
    // On the title nothing has to wait. The jump to the second chapter happens at once, and the
    // text must show its first day.
    receive({{"setchapter", 2}});
    pilot->step(90);
    EXPECT_TRUE(pilot->findText("Day 31"));
}

}  // namespace
