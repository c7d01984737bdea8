// Popups, buttons and menus under fingers that tap too often.
#include "Engine/Input/Events.h"
#include "PlayedGame.h"
#include "Shell/AmountText.h"
#include "Shell/GameEvents.h"
#include "Widgets/ActivityIndicator.h"
#include "Widgets/AmountMeter.h"
#include "Widgets/ChapterButton.h"
#include "Widgets/ExpandMenuButton.h"
#include "Widgets/GameLabel.h"
#include "Widgets/NotificationPopup.h"
#include "Widgets/PromptLayer.h"
#include "Widgets/UpgradeViewItem.h"

using namespace engine;

namespace {

// Puts widgets on a bare scene and handles them the way hasty fingers do, with double taps, a back
// key in between or a finger that slides away. A plain button in the middle of the scene lies
// below whatever a case opens. Its counter tells whether a touch got through a popup, menu or
// waiting sign that should have stopped it. Dialogs write their answers into one string, where a
// second answer would show as a second letter.
class Widgets : public PlayedGame {
protected:
    void SetUp() override {
        launch();
        for (const char* sheet : {"UI Sprites", "Achievements"}) game->loadSpritesheet(sheet);
        scene = stage.runningScene();
        below = AdvButton::create("ui/greenbutton_normal", "ui/greenbutton_pressed", "ui/greenbutton_normal", 0, false);
        below->setPosition(scene->size() * 0.5f);
        below->addTapCallback([this] { ++tapsBelow; });
        scene->add(below);
    }
    void tapBelow() {
        pilot->tap(below);
        pilot->step();
    }
    PromptLayer* ask() {
        auto* prompt = PromptLayer::create(
            "Sure?", "Yes", "No", [this](bool yes) { answers += yes ? 'y' : 'n'; }, true, "", {}, 1);
        scene->add(prompt);
        // Fully visible at once, so a case can tap the prompt without waiting for it to appear.
        prompt->setOpacity(255);
        return prompt;
    }

    Scene* scene = nullptr;
    AdvButton* below = nullptr;
    int tapsBelow = 0;
    std::string answers;
};

}  // namespace

TEST_F(Widgets, APromptIsAnsweredOnce) {
    ask();
    tapBelow();
    EXPECT_EQ(tapsBelow, 0) << "a dialog blocks what lies below";
    // The place is worked out while the prompt is still whole. Later the finger goes to this point
    // without needing the button.
    Node* no = pilot->findText("No")->parent();
    const Vec2 noPlace = no->toWorld(no->size() * 0.5f);
    tap("Yes");
    // Both come while the prompt is on its way out. Neither the other button nor the back key may
    // add an answer to the one already given.
    pilot->touch(noPlace);
    pilot->key(KeyCode::back);
    EXPECT_EQ(answers, "y");
    pilot->step(60);
    EXPECT_FALSE(pilot->find<PromptLayer>());
    tapBelow();
    EXPECT_EQ(tapsBelow, 1);

    ask();
    // The finger is already down on "No" when the back key closes the prompt. Lifting it there
    // must not count as a tap any more, and neither does the touch that follows.
    pilot->press(noPlace);
    pilot->key(KeyCode::back);
    pilot->release(noPlace);
    pilot->touch(noPlace);
    pilot->key(KeyCode::back);
    pilot->step(60);
    EXPECT_FALSE(pilot->find<PromptLayer>());
    EXPECT_EQ(answers, "y") << "leaving is no answer";
}

TEST_F(Widgets, AClosedDialogPopsItsSceneOnce) {
    // Here the dialog has a scene of its own on the stack. Two back keys arrive before it is gone,
    // and the second must not pop the scene beneath as well.
    stage.push(PromptLayer::create("Well?", "", "Okay", nullptr, true, "", {}, 1)->inScene(nullptr));
    pilot->step(2);
    ASSERT_NE(stage.runningScene(), scene);
    pilot->key(KeyCode::back);
    pilot->key(KeyCode::back);
    pilot->step(2);
    EXPECT_EQ(stage.runningScene(), scene);
}

TEST_F(Widgets, WhoLeavesTheScreenHearsOfNoClosedDialog) {
    int heard = 0;
    // In the first round the closing is heard and the count becomes 1. In the second the answer
    // itself replaces the scene, so nobody is left to be told and the count stays at 1.
    for (const bool leaves : {false, true}) {
        const auto answer = [leaves](bool) {
            if (leaves) stage.replace(Scene::create());
        };
        auto* prompt = PromptLayer::create("Leave?", "Yes", "", answer, false, "", {}, 1);
        prompt->whenClosed([&heard] { ++heard; });
        prompt->show(scene);
        tap("Yes");
        pilot->step(60);
        EXPECT_EQ(heard, 1);
    }
}

TEST_F(Widgets, MetersFollowTheMoney) {
    auto* meter = MoneyMeter::create();
    scene->add(meter);
    // Money is kept in hundredths, so -250 reads -2.50. The sign and both decimals have to
    // survive.
    profile->setFunds(-250);
    pilot->step();
    EXPECT_EQ(meter->getLabel()->text(), "-2.50");
}

TEST_F(Widgets, APressedButtonReturnsToItsPlace) {
    below->setSelectAnimationType(AdvButton::AnimationType::grow);
    // Anchored in a corner, the button would have to move in order to grow around its middle. This
    // makes a lost or shifted place visible.
    below->setAnchor({1, 0});
    below->setPosition({});  // (0, 0) is a place like any other
    const Vec2 middle = below->toWorld(below->size() * 0.5f);
    for (int i = 0; i < 3; ++i) {
        pilot->press(middle);
        EXPECT_GT(below->scale(), 1);
        // The finger slides off the button and back before it is lifted. If growing started again
        // from a place already changed, the button would wander a little with each of the three
        // rounds.
        pilot->move({900, 700});
        pilot->move(middle);
        pilot->release(middle);
    }
    pilot->press(middle);
    // The release no longer reaches a disabled button, so switching it off has to undo the growth
    // itself.
    below->setEnabled(false);  // while the finger presses it
    pilot->release(middle);
    EXPECT_EQ(below->position(), Vec2());
    EXPECT_EQ(below->scale(), 1);
}

TEST_F(Widgets, OneOfSeveralTabsIsChosen) {
    std::vector<AdvButton*> tabs;
    std::string taps;
    for (const char letter : {'a', 'b'}) {
        tabs.push_back(
            AdvButton::create("ui/greenbutton_normal", "ui/greenbutton_pressed", "ui/greenbutton_pressed", 0, true));
        tabs.back()->setPosition({300, letter == 'a' ? 100.0f : 300.0f});
        tabs.back()->addTapCallback([&taps, letter] { taps += letter; });
        scene->add(tabs.back());
        tabs.back()->enableNewBadge(true);
    }
    // The taps 0, 0, 1, 1, 0 give "a", nothing, "b", nothing and "a". A repeated tap on the chosen
    // tab neither calls back nor deselects it.
    for (const int tab : {0, 0, 1, 1, 0}) {
        pilot->tap(tabs[std::size_t(tab)]);
        EXPECT_TRUE(tabs[std::size_t(tab)]->isSelected());
        EXPECT_FALSE(tabs[std::size_t(1 - tab)]->isSelected());
        // The badge is a child of the tab, and an empty list of children means that it is gone.
        EXPECT_TRUE(tabs[std::size_t(tab)]->children().empty()) << "what has been seen is no news";
    }
    EXPECT_EQ(taps, "aba") << "the chosen one can't be chosen again";
    EXPECT_TRUE(below->isEnabled()) << "it is no tab";
}

TEST_F(Widgets, AChapterKeepsItsCaptionUnderTheLock) {
    auto* chapter =
        ChapterButton::create("ui/greenbutton_normal", "ui/greenbutton_pressed", "ui/greenbutton_normal", 0.1f, false);
    scene->add(chapter);
    // The caption is set while the chapter is still locked. It has to be remembered behind
    // "Locked" and appear with unlock().
    chapter->setLabel("Start", 0.3f, "ChalkboardSE-Regular.fnt", Colour::black, Colour::black, {0.9f, 0.5f});
    EXPECT_EQ(chapter->getLabel()->text(), "Locked");
    chapter->setLocked();
    Node* ornament = Sprite::fromFrame("ui/coin_icon");
    chapter->add(ornament);
    chapter->addChildDecors(ornament);
    // Collects where all children stand, so one comparison covers the label, the lock and the
    // ornament together.
    const auto places = [chapter] {
        std::vector<Vec2> all;
        for (const auto& child : chapter->children()) all.push_back(child->position());
        return all;
    };
    const auto before = places();
    for (const int opacity : {0, 100, 255}) chapter->setOpacity(opacity);
    EXPECT_EQ(places(), before) << "fading moves nothing";
    pilot->press(chapter->toWorld(chapter->size() * 0.5f));
    // The ornament was never given a position and stands at 0, so a value below that means it went
    // down with the pressed button. The release must bring everything back exactly.
    EXPECT_LT(ornament->position().y, 0);
    pilot->release(chapter->toWorld(chapter->size() * 0.5f));
    EXPECT_EQ(places(), before);
    chapter->unlock(false);
    EXPECT_EQ(chapter->getLabel()->text(), "Start");
}

TEST_F(Widgets, AMenuUnfoldsWhatCanBeSeen) {
    auto* menu = ExpandMenuButton::create("ui/greenbutton_normal", "ui/greenbutton_pressed", 400, 20);
    menu->setPosition(scene->size());
    scene->add(menu, 1);
    std::vector<Button*> entries;
    for (int i = 0; i < 3; ++i) {
        entries.push_back(Button::create("ui/greenbutton_normal", "ui/greenbutton_pressed"));
        menu->addSubButton(entries.back());
    }
    menu->enableBlockLayer(true);
    // Hidden before the menu unfolds. It must neither reappear with the others nor leave a gap.
    menu->setSubButtonVisibility(entries[1], false);
    pilot->tap(menu->getMainButton());
    pilot->step(40);
    EXPECT_FALSE(entries[1]->isVisible());
    const float height = entries[0]->size().height;
    // The entries go downwards, so the first has the greater y. With the middle one hidden, the
    // other two are one height and the gap of 20 apart. An empty place would double that.
    EXPECT_NEAR(entries[0]->position().y - entries[2]->position().y, height + 20, 0.5f) << "no empty place";
    // This tap falls outside the menu. The block layer takes it and folds the menu, and only the
    // tap after that reaches the button again.
    tapBelow();
    EXPECT_EQ(tapsBelow, 0);
    EXPECT_FALSE(menu->isExpanded());
    pilot->step(40);
    EXPECT_FALSE(entries[0]->isVisible());
    tapBelow();
    EXPECT_EQ(tapsBelow, 1);
}

TEST_F(Widgets, NoticesOfAchievementsLeadToTheTablet) {
    int opened = 0;
    const auto listener = events.listen(gameEvents::openZavidAchievement, [&opened] { ++opened; });
    for (const char* title : {"Achievement Unlocked", "New recipe"})
        NotificationPopup::create(title, "Sauce!", nullptr)->show(scene);
    // The notices are tapped in the order in which they were shown. Both go away, but only the one
    // about an achievement opens the tablet, so the count is 1 and not 2.
    for (const char* title : {"Achievement Unlocked", "New recipe"}) {
        pilot->step(15);
        tap(title);
        pilot->step(10);
    }
    EXPECT_FALSE(pilot->find<NotificationPopup>()) << "whoever has read one taps it away";
    EXPECT_EQ(opened, 1);
    // The listener holds a reference to a local counter. Left in place, it would write to it after
    // the case has ended.
    events.remove(listener);
}

TEST_F(Widgets, NothingIsTouchedWhileWaiting) {
    auto* waiting = ActivityIndicator::create();
    waiting->show();
    pilot->step(20);
    tapBelow();
    EXPECT_EQ(tapsBelow, 0);
    waiting->hide();
    // The sign needs some frames to go, and the next tap counts only after that.
    pilot->step(30);
    tapBelow();
    EXPECT_EQ(tapsBelow, 1);
}

TEST_F(Widgets, ATypedNameKeepsLettersThatNoTextHas) {
    // A Latin letter followed by a Chinese and a Korean one. A player may type such signs although
    // no text of the game contains them.
    engine::Label* name = gameLabel("A\u9955\ubdc1");
    for (int i = 0; i < 3; ++i) {
        ASSERT_NE(name->letter(i), nullptr) << i;
        // Each letter must stand to the right of the one before, so a sign without any width would
        // be noticed as well. The first is compared with 0.
        EXPECT_GT(name->letter(i)->position.x, i ? name->letter(i - 1)->position.x : 0) << i;
    }
}

TEST(UpgradeRows, TellTheTimeLeft) {
    // 90061 is 86400 + 3600 + 60 + 1, one of each unit, and the last second is dropped. Zero still
    // shows all three parts.
    EXPECT_EQ(UpgradeViewItem::getTimeString(90061), "1d:1h:1m");
    EXPECT_EQ(UpgradeViewItem::getTimeString(0), "0d:0h:0m");
}
