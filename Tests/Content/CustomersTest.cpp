// Who comes to the counter, in which clothes, and how he says what he wants.
#include <set>

#include "Customers/DialogueSystem.h"
#include "OwnTables.h"
#include "Server/Desk.h"
#include "Start/SplashScene.h"

namespace {

// Draws guests from small tables and checks their clothes, their voices and the words that their
// order puts into their mouths. A test writes its skins with invite and its orders with offer, has
// the dialogues built, and only then asks for guests with next. Since guests come by chance,
// several tests draw many of them and work out from each one what he should have said. The last
// test starts from the splash screen instead and lets the server's answer open the season.
class Guests : public OwnTables {
protected:
    // Turns the names into the rows of the table: "b003 f034" becomes "b003,1" and "f034,1", each
    // on its own line. An empty text still gives one row, without a name. The names have to be
    // read before the customers, who are chosen from them.
    void invite(const std::string& skins) {
        std::string index;
        for (const char letter : skins) index += letter == ' ' ? std::string(",1\n") : std::string(1, letter);
        write(GameManager::kSpritesheetCountFilename, index + ",1\n");
        game->loadSpritesheetNames();
        game->loadCustomers(false);
    }
    // Loads the customers again first, because the season or the profile may have changed since
    // the last time. The set drops order and duplicates.
    std::set<std::string> skins(bool castle = false) {
        game->loadCustomers(castle);
        return {game->getCustomerSkins().begin(), game->getCustomerSkins().end()};
    }
    // Row 0 asks for no order in particular. Other rows count from 1.
    CustomerDetails next(bool secondWhat = true, int row = 0) {
        return game->getCustomer(profile->getCurrentDay(), secondWhat, row);
    }

    DialogueSystem* dialogues = DialogueSystem::getInstance();
};

using Skins = std::set<std::string>;

}  // namespace

TEST_F(Guests, DressForTheSeason) {
    // One name for each kind of ending. f003pa, m009pj, Zombie, Interior and 12 are there to be
    // left out of the sets spelled out below.
    invite("b003 f034 f001h m002w f003pa m009pj Zombie Interior 12");
    const Skins ordinary = {"b003", "f034"};
    EXPECT_EQ(skins(), ordinary);
    EXPECT_EQ(skins(true), Skins{"f001h"}) << "in the castle";
    openSeason("XMAS_EVENT_ENABLED", "XMAS");
    EXPECT_EQ(skins(), (Skins{"b003", "f034", "m002w"}));
    openSeason("HALLOWEEN_EVENT_ENABLED", "HALLOWEEN");
    EXPECT_EQ(skins(), (Skins{"b003", "f034", "f001h"}));
    profile->setDraculaCastleCompleted(true);
    // Three dressed for Halloween as before, and eight more once the castle is completed. The
    // castle's own guests stay the same.
    EXPECT_EQ(skins().size(), 3u + 8u) << "the monsters return the visit";
    EXPECT_EQ(skins(true), Skins{"f001h"});
}

TEST_F(Guests, HaveTheVoiceThatFitsThem) {
    openSeason("HALLOWEEN_EVENT_ENABLED", "HALLOWEEN");
    profile->setDraculaCastleCompleted(true);
    invite("b003 f034 m001");
    // Gender and voice are separate: b003 counts as "m" but speaks with a female voice. The bool
    // says whether the voice comes from the female recordings.
    const std::map<std::string, std::pair<std::string, bool>> expected = {{"b003", {"m", true}},
                                                                          {"f034", {"f", true}},
                                                                          {"m001", {"m", false}},
                                                                          {"Witch", {"f", true}},
                                                                          {"MonsterFrankenstein", {"m", false}},
                                                                          {"Zombie", {"m", false}},
                                                                          {"BatCat", {"f", true}}};
    Skins seen;
    // Three invited skins and eight monsters make 11. As nobody repeats before all have come, 60
    // draws are more than enough to see each of them.
    for (int i = 0; i < 60; ++i) {
        const CustomerDetails guest = next();
        seen.insert(guest.skin);
        EXPECT_TRUE(engine::files.exists(guest.voice + ".ogg")) << guest.voice;
        const auto person = expected.find(guest.skin);
        // Guests who are not in the table only need a voice file that exists.
        if (person == expected.end()) continue;
        EXPECT_EQ(guest.gender, person->second.first) << guest.skin;
        EXPECT_EQ(guest.voice.starts_with("Audio/Female"), person->second.second) << guest.skin;
    }
    EXPECT_GE(seen.size(), 11u) << "everybody comes before the first comes again";
}

TEST_F(Guests, SayExactlyWhatTheyWant) {
    std::vector<std::string> cuts, bakes;
    // Builds a row for each cut and number of pizzas, such as "2Single#again 2Single##2#Single".
    // There is none for 6 slices, the usual cut, about which a guest says nothing.
    for (const std::string pizzas : {"Single", "Multiple"}) {
        for (const char* slices : {"0", "2", "4", "8"})
            cuts.push_back(slices + pizzas + "#again " + slices + pizzas + "##" + slices + "#" + pizzas);
        bakes.push_back("black" + pizzas + "#again black" + pizzas + "##" + pizzas);
    }
    write(GameManager::kSliceOptionFilename, cuts);
    write(GameManager::kCookOptionFilename, bakes);
    write(GameManager::kDialogueSystemFilename, std::vector<std::string>{"welldone_hint#dark###"});
    game->loadSlicesDescription();
    game->loadWellDoneDescription();
    game->loadDialogueSystem();
    // The last order asks for well done itself, so the guest must not mention it again as a wish
    // of his own.
    offer({{"[sa, ch]"}, {"[sa, ch][sa, ch]"}, {"[sa, ch|sa]"}, {"[sa, ch, wd]"}});
    profile->setCurrentDay(40);
    game->buildDialogsPool(40);

    bool hadHint = false;
    int bakedByWish = 0;
    // The cut and the baking are worked out from the pizza drawn, not from the row. A guest with 4
    // slices and a baking wish says "Hello 4Single blackSingle", and when asked again "Again again
    // 4Single again blackSingle".
    for (int i = 0; i < 400; ++i) {
        const CustomerDetails guest = next();
        const PizzaDefinition& pizza = guest.pizzas.at(0);
        const std::string pizzas = guest.pizzas.size() > 1 ? "Multiple" : "Single";
        std::string first, second;
        if (pizza.slices != 6) {
            first = " " + std::to_string(pizza.slices) + pizzas;
            second = " again" + first;
        }
        // The first such wish of all is put as the hint "dark", in both lines, and each later one
        // takes the words of the cook table. Hence the flag outlives the single guest.
        if (pizza.wellDone && !pizza.wellDoneOrdered) {
            first += hadHint ? " black" + pizzas : " dark";
            second += hadHint ? " again black" + pizzas : " dark";
            hadHint = true;
            ++bakedByWish;
        }
        const DialogueItem said = dialogues->getDialogueItem(guest.dialogueId);
        ASSERT_EQ(said.text, "Hello" + first);
        // The second button is the player asking back, and its target is the guest's second line.
        ASSERT_EQ(dialogues->getDialogueText(said.buttons.at(1).target), "Again" + second);
    }
    EXPECT_GT(bakedByWish, 10);
    EXPECT_TRUE(profile->getWellDoneTutorialComplete());
}

TEST_F(Guests, ExplainThemselvesTwiceAtTheCounterAndOnceInTheCastle) {
    offer({{"[sa, ch]"}, {"[sa, ch|sa, 0]"}});
    game->buildDialogsPool(40);
    for (const bool secondWhat : {true, false}) {
        const CustomerDetails guest = next(secondWhat);
        const DialogueItem first = dialogues->getDialogueItem(guest.dialogueId);
        const DialogueItem second = dialogues->getDialogueItem(first.buttons.at(1).target);
        for (const DialogueItem& line : {first, second}) EXPECT_EQ(line.buttons.at(0).target, "do:place_order");
        // At the counter the second line can be asked about once more, which leads to a plain list
        // of the toppings. In the castle it offers nothing but taking the order.
        ASSERT_EQ(second.buttons.size(), secondWhat ? 2u : 1u);
        if (!secondWhat) continue;
        const DialogueItem plain = dialogues->getDialogueItem(second.buttons[1].target);
        EXPECT_NE(plain.text.find("sauce and cheese"), std::string::npos) << plain.text;
        EXPECT_EQ(plain.buttons.size(), 1u);
    }
    // Row 2 is the halved pizza, whose text asks for 0 slices. It still arrives cut in 2.
    EXPECT_EQ(next(true, 2).pizzas.at(0).slices, 2) << "a visit's own order: nobody can leave the halves together";
    EXPECT_FALSE(next(true, 99).pizzas.empty()) << "no such order: the next one then";
}

TEST_F(Guests, ComeWithoutAnOrderWhenThereIsNone) {
    invite("f034");
    // The topping is made available so that only her diet can rule the order out.
    game->unlockTopping(Topping::PEPPERONI);
    offer({{"[sa, ch, pe]"}});
    game->buildDialogsPool(40);
    EXPECT_TRUE(next().pizzas.empty()) << "she eats no meat, and nobody else lives here";
    invite("");
    offer({});
    game->buildDialogsPool(40);
    const CustomerDetails nobody = next();
    EXPECT_TRUE(nobody.pizzas.empty());
    EXPECT_EQ(nobody.skin, "");
    EXPECT_EQ(game->getRandomPreviousCharacter(), "");
}

// The tables are read long before the server says which season it is: its answer must still bring costumes and
// decoration.
TEST_F(Desk, ASeasonOpensWithTheServersAnswer) {
    // Counts the skins that end in "h", the ones that came with Halloween in the tests above.
    const auto costumes = [this] {
        const auto& skins = game->getCustomerSkins();
        return std::count_if(skins.begin(), skins.end(), [](const std::string& skin) { return skin.ends_with("h"); });
    };
    EXPECT_EQ(costumes(), 0);
    engine::stage.replace(SplashScene::createScene());
    ASSERT_TRUE(pilot->runUntil([this] { return sent<GetRemoteConfig>() != nullptr; }, 600));
    RemoteConfigData data;
    // The dates must enclose the day that unixTime gives in the test, or the season would stay
    // closed.
    data.variables = {{"HALLOWEEN_EVENT_ENABLED", "1", "bool"},
                      {"HALLOWEEN_CONTENT_START_DATE", "6/1", "string"},
                      {"HALLOWEEN_CONTENT_END_DATE", "7/1", "string"}};
    data.serverTime = std::uint32_t(unixTime());
    answer<GetRemoteConfig>(data);
    // Nothing is loaded by hand here: handling the answer has to renew the customers by itself.
    EXPECT_GT(costumes(), 0);
    const auto items = game->getInteriorItemsOfSet("HALLOWEEN", "");
    ASSERT_FALSE(items.empty());
    EXPECT_GT(items[0].eventEndTime, unixTime());
}
