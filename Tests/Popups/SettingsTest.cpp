// The settings by touches: what they keep, what they offer to whom, and what another language does to the game.
#include <gtest/gtest.h>

#include <algorithm>

#include "Engine/Engine.h"
#include "PlayedGame.h"
#include "Popups/SettingsLayer.h"
#include "Quests/Ch3LeaderboardLayer.h"
#include "Shell/BuildSettings.h"
#include "Shell/GameCenterHelper.h"
#include "Shell/JavaClasses.h"
#include "Shell/PlayGamesIds.h"

using namespace engine;

namespace {

// Opens the settings over a launched game, taps them and checks the profile, the screen and what
// was asked of the phone. Several tests switch the profile to a shadow copy first, which is the
// open day, and change something in it: choices made in the settings must outlast that copy, while
// money earned in it must not. What the settings depend on, such as country, age and addresses, is
// put in place before they are created.
class Settings : public PlayedGame {
protected:
    void SetUp() override {
        launch();
        game->loadSpritesheet("UI Sprites");
    }

    bool says(const std::string& text) { return pilot->findText(text); }
};

}  // namespace

TEST_F(Settings, SettingsAreKeptWhenTheDayIsQuit) {
    events.record(true);
    profile->SwitchToShadowCopy();
    SettingsLayer::create()->show();
    pilot->step(15);
    for (const char* button : {"ui/music_icon", "ui/sounds_icon", "ui/notifymode_icon"}) tap(button);
    // The button for notifications is tapped last, so its call is the last on the bridge. Another
    // order of the buttons would break this check.
    EXPECT_EQ(platform::bridge.calls().back().method, "clearNotification") << "those that wait are told off, too";
    pilot->step(15);
    // Drops the day's copy without keeping its changes; the three switches must be off all the
    // same.
    profile->SwitchToGeneral(false);
    EXPECT_FALSE(profile->getMusicEnabled());
    EXPECT_FALSE(profile->getSFXEnabled());
    EXPECT_FALSE(profile->getNotifyEnabled());
    tap("ui/sounds_icon");
    EXPECT_TRUE(profile->getSFXEnabled());
    EXPECT_EQ(std::count(events.recorded().begin(), events.recorded().end(), "CHARACTER_UNLOCKED"), 1);
    events.record(false);
}

TEST_F(Settings, OnlyGrownUpsOutsideOfEuropeCanWriteToTheMakers) {
    // The first player meets all conditions, and each of the others fails just one: too young, age
    // 0, a European country, no address to write to.
    const struct {
        const char* country;
        int age;
        const char* address;
        bool contact;
    } players[] = {{"US", 30, "help@shop.example", true},
                   {"US", 12, "help@shop.example", false},
                   {"US", 0, "help@shop.example", false},
                   {"FR", 30, "help@shop.example", false},
                   {"US", 30, "", false}};
    for (const auto& player : players) {
        setBuildSetting("mail.support", player.address);
        platform::bridge.provide(java::activity, "getCountryAndroid", player.country);
        profile->setPlayerAge(player.age);
        stage.replace(SettingsLayer::createScene(nullptr));
        pilot->step(2);
        EXPECT_EQ(says("Contact"), player.contact) << player.country << ", " << player.age << ", " << player.address;
        // Offered to all of them. It also shows that the settings have really come when "Contact"
        // is missing.
        EXPECT_TRUE(says("Erase Data"));
    }
}

TEST_F(Settings, AFingerFindsTheSmallLinks) {
    setBuildSetting("page.privacy", "https://privacy.example");
    setBuildSetting("page.terms", "https://terms.example");
    stage.replace(SettingsLayer::createScene(nullptr));
    pilot->step(2);
    Device::openedUrls().clear();
    for (const char* text : {"Privacy", "Terms"}) {
        const Node* link = pilot->findText(text);
        const Vec2 middle = link->toWorld(link->size() * 0.5f);
        // Touches 35 units above and below the middle of the text. Each must open the page, so two
        // links give four entries, in this order.
        for (const float y : {-35, 35}) pilot->touch(middle + Vec2(0, y));
    }
    EXPECT_EQ(Device::openedUrls(), (std::vector<std::string>{"https://privacy.example", "https://privacy.example",
                                                              "https://terms.example", "https://terms.example"}));
    for (const char* page : {"page.privacy", "page.terms"}) setBuildSetting(page, "");
}

TEST_F(Settings, AnotherLanguageDropsTheOpenDayAndKeepsTheGame) {
    profile->addFunds(1000);
    // Noted before the day is opened: the 1000 must stay, and the 777 that are earned in the day
    // must go.
    const int funds = profile->getFunds();
    profile->setCompetitorShopTitle(3, "The Olive");
    profile->SwitchToShadowCopy();
    profile->addFunds(777);
    SettingsLayer::create()->show();
    pilot->step(15);

    const std::string question = "Changing language requires game restart, do you allow game restart now?";
    // Picks a language, closes the list with the back key and answers the question that follows. A
    // null `answer` means that no question may come.
    const auto choose = [&, this](const char* code, const char* answer) {
        tap("Language");
        pilot->step(15);
        tap(code);
        pilot->key(KeyCode::back);
        pilot->step(30);
        // The sentence about the day belongs to the question here because a day is open.
        EXPECT_EQ(says(question + "\nThe day will start over."), answer != nullptr);
        if (answer) tap(answer);
        pilot->step(30);
    };
    choose("en", nullptr);
    EXPECT_FALSE(says("Yes")) << "it is the language in use";
    choose("pt-BR", "No");
    // "No" leaves the day as it was, so the next choice begins from the same state.
    EXPECT_TRUE(profile->isDayOpen());
    choose("Brasileiro", "Yes");  // a tap on the language's name is as good as one on its box
    pilot->step(60);
    EXPECT_FALSE(profile->isDayOpen());
    EXPECT_EQ(profile->getFunds(), funds);
    EXPECT_EQ(getSystemLanguage(false), "pt-BR");
    // The name was made up in the old language, so it's forgotten and can be given anew.
    EXPECT_EQ(profile->getCompetitorShopTitle(3), "");
    EXPECT_FALSE(pilot->find<SettingsLayer>()) << "the title has come";
}

TEST_F(Settings, RivalShopsAreNamedAnewWhenThePhoneSpeaksAnotherLanguage) {
    const auto names = [this] {
        // Creating the layer is enough to give the rivals their names; it's never shown.
        Ch3LeaderboardLayer::create({1, 2, 3, 4, 5, 6, 7, 8, 9});
        pilot->step();
        std::string all;
        for (int rival = 1; rival <= 9; ++rival) all += profile->getCompetitorShopTitle(rival) + "\n";
        return all;
    };
    const std::string before = names();
    // Names that have been given stay while the language does.
    EXPECT_EQ(names(), before);
    profile->setCompetitorLanguage("");
    Device::setLanguage("ja");
    EXPECT_EQ(names(), before) << "an older game doesn't know its language";
    Device::setLanguage("de");
    // The names change now because the call under "ja" has noted that language. Had it still been
    // unknown, they would have been kept once more.
    EXPECT_NE(names(), before);
    Device::setLanguage("");
}

TEST_F(Settings, OnlyASecondYesErasesTheGameAndItsOpenDay) {
    profile->setCurrentDay(9);
    // At Halloween Dracula's guests come to a player who has saved the party, but not into a new game.
    RemoteConfig::getInstance()->setVariables({{"HALLOWEEN_EVENT_ENABLED", true},
                                               {"HALLOWEEN_CONTENT_START_DATE", "1/1"},
                                               {"HALLOWEEN_CONTENT_END_DATE", "12/31"}});
    profile->setDraculaCastleCompleted(true);
    // Loaded after the castle is marked as completed, so that the party's guests are among the
    // customers counted below.
    game->loadCustomers(false);
    const std::size_t customers = game->getCustomerSkins().size();
    const std::string ranking = playGamesId(customersLeaderboard);
    profile->setScoreTable(ranking, 50);
    // Takes the 50 over into the helper, which must forget it too when the game is erased.
    GameCenterHelper::getInstance()->readScores();
    profile->SwitchToShadowCopy();
    profile->addFunds(777);
    SettingsLayer::create()->show();
    pilot->step(15);
    tap("Erase Data");
    pilot->step(30);
    tap("Keep");
    pilot->step(30);
    // The first question was answered with "Keep", so both the saved game and its open day are
    // untouched.
    EXPECT_EQ(profile->getCurrentDay(), 9);
    EXPECT_TRUE(profile->isDayOpen());

    tap("Erase Data");
    pilot->step(60);
    pilot->tap(pilot->findText("Erase"));
    pilot->step(60);
    EXPECT_FALSE(profile->isDayOpen());
    // A new game begins at day 1, not at the 9 that was set above.
    EXPECT_EQ(profile->getCurrentDay(), 1);
    EXPECT_LT(game->getCustomerSkins().size(), customers) << "the guests were the old game's";
    EXPECT_EQ(GameCenterHelper::getInstance()->score(ranking), 0);
    EXPECT_FALSE(pilot->find<SettingsLayer>()) << "the title has come";
}
