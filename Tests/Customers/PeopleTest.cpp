// Everybody who comes to the counter, in every mood, speaking and blinking. KeptPictures.h tells how to see them.
#include <set>

#include "Customers/Character.h"
#include "Engine/Actions/Actions.h"
#include "Engine/Nodes/ClipNode.h"
#include "Engine/Nodes/Layer.h"
#include "KeptPictures.h"
#include "PlayedGame.h"
#include "Quests/QuestSystem.h"

using namespace engine;

namespace {

// Lays another of the customer's pictures over his body, such as an open mouth. `alone`: instead of the face.
void cover(Character* customer, const std::string& frame, bool alone = false) {
    // The parts of a customer's picture hang on his first child, so the extra one goes there too
    // and moves and scales with him.
    Node* body = customer->children().front();
    for (const auto& part : body->children())
        if (alone) part->setVisible(false);
    // Comes after the loop, so that `alone` doesn't hide the new part as well.
    body->add(skinPart(frame), 5);
}

}  // namespace

class People : public PlayedGame {
protected:
    std::set<std::string> skins() {
        std::set<std::string> all = {"newsguy"};
        for (const bool castle : {false, true}) {
            // The skins are read after each load, so the set holds both lists even if the second
            // load replaces the first.
            game->loadCustomers(castle);
            all.insert(game->getCustomerSkins().begin(), game->getCustomerSkins().end());
        }
        // Skips names that begin with '*' or '!'. "!Stewards", for example, makes six characters
        // in the test below, not one.
        for (const QuestItem& visit : QuestSystem::getInstance()->getQuests())
            if (!visit.skin.empty() && visit.skin[0] != '*' && visit.skin[0] != '!') all.insert(visit.skin);
        // The picks are random and may repeat, so each kind is drawn thirty times and the set
        // keeps each skin once. That gathers many skins but doesn't promise all of them.
        for (int i = 0; i < 30; ++i) {
            all.insert(QuestSystem::getInstance()->getRandomPJ().skin);
            all.insert(QuestSystem::getInstance()->getRandomPA(false, false).skin);
        }
        // The customer lists and the random visits go in unchecked, so an empty name is taken out
        // here.
        all.erase("");
        return all;
    }
};

// Each skin fills one row of seven cells: four moods, two mouths and a blink. Ten rows make a
// page, and each page is kept as one picture.
TEST_F(People, HaveAFaceForEveryMood) {
    constexpr int rows = 10;
    constexpr Size cell(228, 150);
    Pilot::Settings settings = forGallery();
    settings.width = int(cell.width * 7);
    settings.height = int(cell.height * rows);
    launch(settings);
    stage.setContentScale(1);

    int row = 0, page = 0;
    // Draws the page before keeping it, then puts in an empty scene, so that the next page doesn't
    // cover this one's customers.
    const auto finishPage = [&] {
        pilot->step(2);
        keepPicture(*pilot, "people" + std::to_string(page));
        stage.replace(Scene::create());
        pilot->step(2);
        row = 0;
        ++page;
    };
    for (const std::string& skin : skins()) {
        if (row == 0) stage.runningScene()->add(ColourLayer::create({214, 170, 120, 255}));
        for (int column = 0; column < 7; ++column) {
            auto* window = ClipRect::create();
            window->setSize(cell);
            // Height counts from the bottom, so row 0 lies at (10 - 1 - 0) * 150 = 1350, the top
            // of the page, and row 9 at 0.
            window->setPosition({float(column) * cell.width, float(rows - 1 - row) * cell.height});
            stage.runningScene()->add(window);
            Character* customer = Character::create(skin);
            ASSERT_TRUE(customer) << skin;
            EXPECT_GT(customer->size().height, 0) << skin << " has no body";
            customer->setScale(0.63f / game->characterScale);
            customer->setPosition({cell.width / 2, -0.63f * 520 + cell.height});
            window->add(customer);
            // Columns 0 to 3 show the four moods. Columns 4, 5 and 6 start again with moods 0, 1
            // and 2 beneath the extra pictures.
            customer->setMood(CustomerMood(column % 4), true);
            if (column == 4) cover(customer, skin + "_Dialogue_03");
            if (column == 5) cover(customer, skin + "_Dialogue_04");
            if (column == 6) cover(customer, skin + "_BlinkRegret_02", true);
        }
        if (++row == rows) finishPage();
    }
    // Keeps the rows that are left: with 23 skins the loop has finished two pages, and this one
    // shows the last three.
    finishPage();
    EXPECT_TRUE(pilot->errors().empty()) << pilot->errors().front();
    EXPECT_TRUE(frames.missing().empty()) << frames.missing().front();
}

TEST_F(People, StewardsComeAndGoTogether) {
    launch(forGallery());
    Scene* scene = stage.runningScene();
    scene->add(ColourLayer::create({214, 170, 120, 255}));
    Character* stewards = Character::create("!Stewards");
    stewards->setPosition({350, 100});
    scene->add(stewards);
    const auto all = [&] { return pilot->findAll<Character>(); };
    ASSERT_EQ(all().size(), 6u);
    const auto standing = [&] {
        int count = 0;
        for (const Character* steward : all()) count += steward->children().back()->position().y > -1;
        return count;
    };
    const auto look = [&](const std::string& name) { keepPicture(*pilot, "stewards_" + name); };

    bool here = false, gone = false;
    stewards->hide();
    stewards->popUp(
        0, [&] { here = true; }, 0.75f);
    // At 30 steps a second this is about 0.83 s. The callback must still be waiting then, because
    // it may only come after the last steward.
    pilot->step(25);
    EXPECT_FALSE(here) << "the last ones are still to come";
    look("coming");
    pilot->step(60);
    EXPECT_TRUE(here);
    EXPECT_EQ(standing(), 6);
    // The mood is set on the one character that was created, but all six must take it on.
    stewards->setMood(CustomerMood::mad, true);
    pilot->step(30);
    for (Character* steward : all()) EXPECT_EQ(steward->getMood(), CustomerMood::mad);
    look("cross");
    EXPECT_TRUE(stewards->dismiss([&] { gone = true; }, 0.75f));
    pilot->step(60);
    EXPECT_TRUE(gone);
    EXPECT_EQ(standing(), 0);
}
