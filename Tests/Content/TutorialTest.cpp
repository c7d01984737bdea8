// The tutorials that lead over several screens: their steps, the pointing hands, and the darkness around a button.
#include <functional>

#include "Content/TutorialOverlay.h"
#include "Content/TutorialSystem.h"
#include "Engine/Nodes/Layer.h"
#include "PlayedGame.h"

using namespace engine;

namespace {

// Stands in for all screens: notes what it is told and puts every pointing hand onto the stage.
class Screen : public TutorialSystem::TutorialListener {
public:
    // The button is shared by the callbacks that ask for one, so a lesson finds the same node
    // whichever screen it turns to.
    explicit Screen(Node* button) : button_(button) {}

    // Hands over the notes and leaves an empty list behind, so each check sees just what was told
    // since the check before.
    std::vector<std::string> told() { return std::exchange(told_, {}); }
    Node* hand() const { return hand_; }

    void pointToShareButton(Node* hand) override { point("share", hand); }
    Node* getShareButton() const override { return button_; }
    void pointToShareServiceButton(Node* hand) override { point("services", hand); }
    std::vector<Vec2> getServiceButtonPositions() override { return {{100, 100}, {300, 100}}; }
    void makeCustomerSay(std::string line) override { told_.push_back(line); }
    Node* getZavidButton() const override { return button_; }
    void pointToZavidButton(Node* hand) override { point("tablet", hand); }
    void pointToDorereButton(Node* hand) override { point("delivery app", hand); }
    void pointToQuestsButton(Node* hand) override { point("quest app", hand); }
    void pointToDorereAcceptButton(Node* hand) override { point("accept", hand); }
    void pointToQuestsAcceptButton(Node* hand) override { point("claim", hand); }
    // The callbacks without a hand only take a note. hand() then still returns the hand of an
    // earlier step, which must have left the stage by that time.
    void pointToBoosterButton() override { told_.push_back("booster"); }
    void pointToUpgradesButton() override { told_.push_back("upgrades"); }
    void pointToTipsJarButton() override { told_.push_back("tips jar"); }
    void pointToDorereTime() override { told_.push_back("time"); }
    void closeZavidOpenKitchen() override { told_.push_back("close tablet"); }
    void openKitchenForDorere() override { told_.push_back("open kitchen"); }
    void openDorereUI() override { told_.push_back("open warmer"); }
    void backToKitchen() override { told_.push_back("close kitchen"); }
    void showUI() override { told_.push_back("show buttons"); }
    void makeCustomerDismiss() override {
        // Notes the state too, because the moment matters: the customer is dismissed while the
        // state is still 17, and only afterwards does it read 0.
        told_.push_back("dismiss in " + std::to_string(TutorialSystem::getInstance()->getState()));
    }
    Node* getGiftBoxButton() const override { return button_; }
    void pointToGiftBoxButton(Node* hand) override { point("gift box", hand); }

private:
    // Common path of the callbacks that receive a hand. The hand goes onto the running scene and
    // is registered with autoRemoveStateNodes, so taking it away is left to the tutorial system.
    // LeadFromScreenToScreen relies on this when it checks that the hand has lost its parent after
    // the next step.
    void point(const char* what, Node* hand) {
        told_.push_back(what);
        hand_ = hand;
        stage.runningScene()->add(hand);
        TutorialSystem::getInstance()->autoRemoveStateNodes({hand});
    }

    // Counted references keep both nodes readable after the stage or the fixture has let go of
    // them.
    RefPtr<Node> button_;
    RefPtr<Node> hand_;
    std::vector<std::string> told_;
};

// Runs the tutorials in a launched game but without a counter, so a Screen is the one who answers
// them.
class Tutorials : public PlayedGame {
protected:
    // The button never gets a parent. Its size of 80 by 60 is the area in which
    // SwingTheHandOnTheButton expects the fingertip.
    void SetUp() override {
        launch();
        game->loadSpritesheet("UI Sprites");
        button = Node::create();
        button->setSize({80, 60});
    }
    // The nodes of the current state are removed first, while the game they hang in is still up.
    // The base class ends the game last.
    void TearDown() override {
        tutorial->removeStateNodes();
        button = nullptr;
        PlayedGame::TearDown();
    }

    TutorialSystem* tutorial = TutorialSystem::getInstance();
    RefPtr<Node> button;
};

// What must hold after one step: the number of the state, and the one note taken by the Screen. An
// empty text means that no note may have been taken.
struct Step {
    int state;
    std::string told;
};

}  // namespace

TEST_F(Tutorials, LeadFromScreenToScreen) {
    // Each lesson is the method that starts it and the steps that follow. The sharing lesson goes
    // 1, 2, 12 and stays in 12 when asked to go on. The delivery lesson counts from 3 to 11, with
    // nothing told in 9, and returns to 0, where one more call tells nothing either.
    const std::pair<void (TutorialSystem::*)(), std::vector<Step>> lessons[] = {
        {&TutorialSystem::startSharingTutorial,
         {{1, "share"}, {2, "services"}, {12, "dadad_slice_share_reaction"}, {12, ""}}},
        {&TutorialSystem::startDorereTutorial,
         {{3, "tablet"},
          {4, "delivery app"},
          {5, "accept"},
          {6, "time"},
          {7, "close tablet"},
          {8, "open kitchen"},
          {9, ""},
          {10, "close kitchen"},
          {11, "open warmer"},
          {0, "show buttons"},
          {0, ""}}},
        {&TutorialSystem::startGiftBoxButtonTutorial, {{13, "gift box"}, {0, ""}}},
        {&TutorialSystem::startBoosterTutorial, {{14, "booster"}, {0, ""}}},
        {&TutorialSystem::pointZaVid, {{15, "tablet"}, {16, "quest app"}, {17, "claim"}, {0, "dismiss in 17"}}},
        {&TutorialSystem::startTipsJarGuide, {{18, "upgrades"}, {19, "tips jar"}, {0, ""}}}};
    Screen screen(button);
    for (const auto& [start, steps] : lessons)
        for (const Step& step : steps) {
            // Keeps the earlier hand alive beyond its state, so that its parent can still be asked
            // for below.
            const RefPtr<Node> before = screen.hand();
            // `step` refers into the vector itself, so comparing addresses finds the first step
            // even if another has equal contents.
            const bool begins = &step == &steps.front();
            if (begins)
                std::invoke(start, tutorial);
            else
                tutorial->nextState();
            SCOPED_TRACE("state " + std::to_string(step.state));
            EXPECT_EQ(tutorial->getState(), step.state);
            // A lesson counts as active only between its start and the first nextState: in state 3
            // it is, in state 4 no longer, although the lesson is still under way.
            EXPECT_EQ(tutorial->isActive(), begins);
            EXPECT_EQ(screen.told(), step.told.empty() ? std::vector<std::string>() : std::vector{step.told});
            // The first step is left out, as is a lesson that has shown no hand so far.
            EXPECT_TRUE(begins || !before || !before->parent()) << "the last step's hand is still there";
        }
}

// The Screen is destroyed at the end of its own block, before the first nextState. The states must
// advance from 1 to 2 to 12 all the same.
TEST_F(Tutorials, GoOnWithoutAnybodyWhoListens) {
    tutorial->startSharingTutorial();
    { Screen closed(button); }
    EXPECT_EQ(tutorial->nextState(), 2);
    EXPECT_EQ(tutorial->nextState(), 12);
}

TEST_F(Tutorials, TapOneButtonAfterTheOther) {
    // The hand gets two targets with the same y, so its x alone tells which button it is tapping.
    Sprite* hand = tutorial->addBoopFinger({{100, 100}, {300, 100}}, 1);
    stage.runningScene()->add(hand);
    // Lets the given time pass and returns the x of the hand, or 0 if its opacity is 200 or less.
    // In this test 0 therefore means hidden, which works because neither button is at x = 0.
    const auto seen = [&](double seconds) {
        pilot->step(int(seconds * 60), 1.0 / 60);
        return hand->opacity() > 200 ? hand->position().x : 0;
    };
    // One round takes 60 + 66 + 48 + 102 + 24 + 60 = 360 frames, or six seconds. The second round
    // proves that the taps repeat at the same pace.
    for (int round = 0; round < 2; ++round) {
        EXPECT_EQ(seen(1), 0) << "it waits";
        EXPECT_EQ(seen(1.1), 100);
        EXPECT_NEAR(hand->position().y, 100, 0.1f * hand->size().height) << "its tip is on the button";
        EXPECT_EQ(seen(0.8), 0);
        EXPECT_EQ(seen(1.7), 300);
        pilot->step(24, 1.0 / 60);
        EXPECT_EQ(seen(1), 0);
    }
}

TEST_F(Tutorials, SwingTheHandOnTheButton) {
    for (const bool giftBox : {false, true}) {
        Screen screen(button);
        giftBox ? tutorial->startGiftBoxButtonTutorial() : tutorial->startSharingTutorial();
        // The first 60 steps let the hand arrive. The 30 after them are checked one by one, since
        // a swing could leave the button between two samples.
        pilot->step(60);
        for (int i = 0; i < 30; ++i) {
            pilot->step();
            const Vec2 fingertip = screen.hand()->position();
            EXPECT_TRUE(Rect(0, 0, 80, 60).contains(fingertip)) << fingertip.x << ", " << fingertip.y;
        }
    }
}

TEST_F(Tutorials, LetNothingButTheButtonBeTouched) {
    int touches = 0;
    ColourLayer* below = ColourLayer::create({120, 160, 140, 255});
    TouchListener listener;
    // Returning true accepts the touch; the counter shows whether it got through the overlay to
    // the layer below.
    listener.began = [&touches](Touch&) {
        ++touches;
        return true;
    };
    below->listen(std::move(listener));
    stage.runningScene()->add(below);
    // Starts from zero for each touch, and asks for exactly one, so a touch delivered twice fails
    // as well.
    const auto reached = [&](Vec2 point) {
        touches = 0;
        pilot->touch(point);
        return touches == 1;
    };
    // A radius of 50 and a size of 100 by 100 must let the same touches through. The point (440,
    // 340) is about 57 away from the centre, outside a circle of 50 but inside the square, and it
    // counts. The point (460, 300) is 60 to the right and is outside both.
    const RefPtr<TutorialOverlay> holes[] = {TutorialOverlay::create({400, 300}, 50),
                                             TutorialOverlay::create({400, 300}, Size(100, 100))};
    for (TutorialOverlay* overlay : holes) {
        stage.runningScene()->add(overlay, 1000);
        pilot->step(1);
        EXPECT_FALSE(reached({480, 300})) << "the light still closes in on the button";
        pilot->step(30);
        EXPECT_TRUE(reached({400, 300}));
        EXPECT_TRUE(reached({440, 340})) << "corners count";
        EXPECT_FALSE(reached({460, 300}));
        EXPECT_FALSE(reached({10, 10}));
        // The next overlay must be tested alone. After the last one has gone, the far corner can
        // be touched again, which shows that it was the overlay that blocked it.
        overlay->removeFromParent();
    }
    EXPECT_TRUE(reached({10, 10}));
}
