/*
 * Plays fingers and keys on a small stage and checks who hears of them. A fixture starts the pilot
 * and offers buttons that append what happens to them to one shared string, so a test compares
 * that string with the expected sequence. Touches go in through the pilot, which also runs frames,
 * or straight into the input when no frame may pass in between. The string grows until a test
 * clears it, so an unchanged expectation after a second touch means that nobody answered.
 */
#include <gtest/gtest.h>

#include "Engine/Engine.h"
#include "Engine/System/Device.h"
#include "Engine/Testing/Pilot.h"

using namespace engine;

namespace {

class Touches : public testing::Test {
protected:
    // The pilot has to be started before a test body asks for the running scene.
    Touches() { pilot.start(); }

    // Makes a button that writes down what is done to it, e.g. "button began, button ended, ".
    Button* button(const std::string& name, Node* parent, int z = 0) {
        Button* button = Button::create();
        button->setNineSlice(true);
        button->setSize({100, 60});
        button->setPosition({300, 300});
        // The phase serves as an index into the array, so the array must keep the order of
        // TouchPhase. Moves are left out because their number depends on how a drag is cut into
        // steps.
        button->onTouch([this, name](Ref*, TouchPhase phase) {
            constexpr const char* phases[] = {"began", "moved", "ended", "cancelled"};
            if (phase != TouchPhase::moved) heard += name + " " + phases[int(phase)] + ", ";
        });
        parent->add(button, z);
        return button;
    }

    // Returns the middle of a button that opens another screen, where a button to pay lies in the same place.
    Vec2 wayToTheTill() {
        Button* opener = button("opener", stage.runningScene());
        opener->onClick([this](Ref*) {
            Scene* next = Scene::create();
            button("pay", next);
            // Only "look" is moved aside; "pay" keeps the default place and so lies exactly under
            // the finger that opened the screen.
            button("look", next)->setPosition({600, 300});
            stage.replace(next);
        });
        return opener->worldBox().centre();
    }

    Pilot pilot;
    std::string heard;
};

TEST_F(Touches, ReachWhatLiesOnTop) {
    Button* below = button("button", stage.runningScene());
    Button* popup = button("popup", stage.runningScene(), 1);
    pilot.tap(below);
    EXPECT_EQ(heard, "popup began, popup ended, ");
    heard.clear();
    popup->setEnabled(false);
    pilot.tap(below);
    EXPECT_EQ(heard, "button began, button ended, ") << "a disabled one lets the touch through";
}

TEST_F(Touches, GoOnBelowWhoeverRefuses) {
    Button* below = button("button", stage.runningScene());
    Layer* hint = Layer::create();
    // The listener takes its own layer off the scene while it is being called. Although it would
    // swallow touches, it returns false, so the button below still has to get this one.
    hint->listen(TouchListener{.began =
                                   [&](Touch&) {
                                       heard += "hint goes, ";
                                       hint->removeFromParent();
                                       return false;
                                   },
                               .swallow = true});
    stage.runningScene()->add(hint, 1);
    pilot.tap(below);
    EXPECT_EQ(heard, "hint goes, button began, button ended, ");
}

TEST_F(Touches, OnACardScrollItsList) {
    ScrollView* list = ScrollView::create({400, 400});
    stage.runningScene()->add(list);
    list->setInnerSize({400, 2000});
    list->scrollTo(50);
    Button* card = button("card", list);
    // The container has been scrolled, so the card's place is worked out from a world point to
    // make sure that it is in view.
    card->setPosition(list->container()->fromWorld({200, 200}));
    pilot.step();
    // The distance is tied to the screen's density. At 160 dpi it is 14.4: a drag over 7.2 still
    // counts as a tap, one over 28.8 scrolls the list and cancels the card's touch.
    const float radius = float(Device::dpi()) * 0.09f, before = list->container()->position().y;
    const Vec2 finger = card->toWorld(card->size() * 0.5f);

    pilot.drag(finger, finger + Vec2(0, radius / 2));
    EXPECT_EQ(heard, "card began, card ended, ");
    EXPECT_EQ(list->container()->position().y, before);
    heard.clear();
    pilot.drag(finger, finger + Vec2(0, radius * 2));
    EXPECT_EQ(heard, "card began, card cancelled, ");
    EXPECT_GT(list->container()->position().y, before);

    // The list is still scrolling: a finger stops it and taps nothing.
    heard.clear();
    pilot.tap(card);
    // Measured right after the tap, so that ten more frames would show any scrolling that goes on.
    const float stopped = list->container()->position().y;
    pilot.step(10);
    EXPECT_EQ(heard, "");
    EXPECT_EQ(list->container()->position().y, stopped);
    pilot.tap(card);
    EXPECT_EQ(heard, "card began, card ended, ");
}

TEST_F(Touches, MissWhatIsScaledToNothing) {
    button("below", stage.runningScene());
    Button* hidden = button("hidden", stage.runningScene());
    hidden->setScale(0);
    pilot.touch(hidden->position());
    EXPECT_EQ(heard, "below began, below ended, ");
}

TEST_F(Touches, AMarkThatSticksOutBelongsToItsButton) {
    Button* menu = button("menu", stage.runningScene());
    Node* mark = Node::create();
    mark->setSize({20, 20});
    mark->setPosition({-15, 20});
    menu->add(mark);
    // The mark lies outside the menu's own box; this call makes the menu answer for touches on it.
    menu->answerFor(mark);
    const Vec2 middle = mark->toWorld({10, 10});
    pilot.touch(middle);
    EXPECT_EQ(heard, "menu began, menu ended, ");
    mark->setVisible(false);
    pilot.touch(middle);
    EXPECT_EQ(heard, "menu began, menu ended, ") << "there is nothing to touch";
}

TEST_F(Touches, KeysThatAreDownEndWithTheirScreen) {
    const auto listener = [&](Scene* scene) {
        scene->listen(KeyListener{.pressed = [&](KeyCode, KeyEvent&) { heard += "down "; },
                                  .released = [&](KeyCode, KeyEvent&) { heard += "up "; }});
    };
    listener(stage.runningScene());
    // The test never lets go of this key. The "up" it expects comes from pushing another scene
    // over the one that listens.
    input.key(KeyCode::leftArrow, true);
    pilot.step();
    stage.push(Scene::create());
    pilot.step(2);
    EXPECT_EQ(heard, "down up ");
    stage.pop();
}

TEST_F(Touches, MayLoseTheirCardWhileItScrolls) {
    ScrollView* list = ScrollView::create({400, 400});
    stage.runningScene()->add(list);
    list->setInnerSize({400, 2000});
    std::string reports;
    list->onScroll([&](ScrollView*, ScrollView::Report report) {
        reports += report == ScrollView::Report::scrolling ? "scrolling, " : "moved, ";
    });
    const Vec2 finger(200, 200), away(200, 300);
    // Leaves the finger down on a card that is being dragged, so that each caller can take
    // something away in the middle of the gesture.
    const auto dragCard = [&] {
        list->scrollTo(50);
        Button* card = button("card", list);
        card->setPosition(list->container()->fromWorld(finger));
        pilot.press(finger);
        pilot.move(away);
        return card;
    };

    list->remove(dragCard());
    pilot.release(away);
    pilot.step();
    reports.clear();
    // Scrolling by code reports "moved"; "scrolling" here would mean that the list still believes
    // in a finger.
    list->scrollTo(0);
    EXPECT_EQ(reports, "moved, ") << "no finger drags it any more";

    // This time the card survives in another parent, and it is the list that goes while the finger
    // is down.
    stage.runningScene()->add(dragCard());
    list->removeFromParent();
    pilot.step();
    heard.clear();
    pilot.move(finger);
    pilot.release(finger);
    EXPECT_EQ(heard, "") << "neither a scroll nor a tap";
}

TEST_F(Touches, MayChangeTheScene) {
    // Counted before the menu is made, so the comparison at the end shows whether the scenes and
    // their buttons have all been freed.
    const auto before = Pilot::liveObjects();
    Scene* menu = Scene::create();
    Button* close = button("close", menu);
    // The handler removes the scene that its own button belongs to and then still uses what it has
    // captured. "done" proves that it ran to its end.
    close->onClick([&](Ref*) {
        stage.pop();
        stage.push(Scene::create());
        heard += "done";
    });
    stage.push(menu);
    pilot.step();
    pilot.tap(close);
    EXPECT_EQ(heard, "close began, close ended, done");
    stage.popToRoot();
    pilot.step();
    EXPECT_EQ(Pilot::liveObjects(), before);
}

TEST_F(Touches, AnswerNothingThatHasOnlyJustComeUnderTheFinger) {
    const Vec2 finger = wayToTheTill();
    pilot.touch(finger);
    heard.clear();
    for (int taps = 0; taps < 3; ++taps) {
        pilot.step(5);
        // Ten points off the first touch is still the same place for a hasty finger, so "pay" has
        // to stay silent.
        pilot.touch(finger + Vec2(0, 10));
    }
    EXPECT_EQ(heard, "") << "he still hammers on what has gone";
    pilot.touch({600, 300});
    EXPECT_EQ(heard, "look began, look ended, ") << "somewhere else he has looked";
    heard.clear();
    // Only the touch elsewhere has come in between. From then on "pay" answers at once, and each
    // time.
    pilot.touch(finger);
    pilot.touch(finger);
    EXPECT_EQ(heard, "pay began, pay ended, pay began, pay ended, ") << "now he knows it";
}

TEST_F(Touches, WaitForWhatIsStillComing) {
    // Each case says what happens while a touch is postponed, and what the button that comes later
    // must hear once the touch is repeated.
    struct Case {
        const char* what;
        std::function<void()> meanwhile;
        std::string heard;
    };
    const Vec2 finger(300, 300), aside(600, 300);
    for (const Case& each :
         {Case{"he has tapped", [&] { pilot.release(finger); }, "button began, button ended, "},
          Case{"his finger is still down", [] {}, "button began, "},
          Case{"he has tapped elsewhere, too", [&] { pilot.release(finger), pilot.touch(aside); }, ""},
          Case{"a popup has come up", [] { input.cancelTouch(); }, ""},
          Case{"he sees another screen", [] { stage.replace(Scene::create()); }, ""}}) {
        SCOPED_TRACE(each.what);
        stage.replace(Scene::create());
        pilot.step(30);
        Layer* way = Layer::create();
        way->listen(TouchListener{.began = [&](Touch& touch) {
            // Only the first finger's touch is postponed and accepted. One that starts aside is
            // refused, but it still counts as a newer touch.
            if (touch.start() == finger) input.postponeTouch();
            return touch.start() == finger;
        }});
        stage.runningScene()->add(way);
        pilot.press(finger);
        each.meanwhile();
        pilot.step(30);
        // The layer that postponed the touch goes, and a button takes its place, before the touch
        // is repeated. The button therefore hears a "began" for a finger that came down before it
        // existed.
        stage.runningScene()->removeAllChildren();
        button("button", stage.runningScene());
        input.repeatTouch();
        EXPECT_EQ(heard, each.heard);
        // In the first case the finger is up already and this adds nothing; in the second it
        // brings the missing "ended".
        pilot.release(finger);
        EXPECT_EQ(heard, each.heard.empty() ? "" : "button began, button ended, ") << "it goes on from there";
        heard.clear();
    }
}

TEST_F(Touches, MayBeShorterThanAFrameAndStillCount) {
    const Vec2 finger = wayToTheTill();
    // Down and up reach the input with no frame in between, so a tap must not get lost when both
    // are handled together.
    input.touchDown(finger);
    input.touchUp(finger);
    pilot.step(5);
    EXPECT_EQ(heard, "opener began, opener ended, ");
    pilot.touch(finger);
    // The string wasn't cleared: the same text as before means that "pay" has heard nothing.
    EXPECT_EQ(heard, "opener began, opener ended, ") << "a second tap pays";
}

TEST_F(Touches, OpenAScreenOnceHoweverManyArriveInASlowFrame) {
    Button* menu = button("menu", stage.runningScene());
    menu->onClick([](Ref*) { stage.push(Scene::create()); });
    for (int i = 0; i < 2; ++i) {
        input.touchDown(menu->position());
        input.touchUp(menu->position());
    }
    pilot.step();
    // The root and one new scene; a second push would make it three.
    EXPECT_EQ(stage.sceneCount(), 2);
    stage.popToRoot();
}

}  // namespace
