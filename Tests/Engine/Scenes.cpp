/*
 * Checks when scenes enter, exit and die, how nodes are ordered and placed, and how listeners may
 * come and go while they are being called. Requests to the stage are only noted when made and
 * carried out in a later step, so the tests ask, step the pilot and then compare the journal.
 * Witness layers write that journal, and a Meddler makes requests at awkward moments, on entering
 * or on dying. Several tests also compare the count of live objects before and after, to find
 * whatever is kept too long.
 */
#include <gtest/gtest.h>

#include "Engine/Engine.h"
#include "Engine/Stage/Cover.h"
#include "Engine/Testing/Pilot.h"

using namespace engine;

namespace {

// Tests compare the whole list, order included, and clear it first where the setup has written
// lines too.
struct Journal {
    std::vector<std::string> lines;
};

// Writes into the journal when it enters, exits and dies, and which scene is running when it dies.
class Witness : public Layer {
public:
    static Witness* create(Journal& journal, const std::string& name) {
        auto* witness = make<Witness>();
        witness->journal_ = &journal;
        witness->setName(name);
        return witness;
    }
    ~Witness() override {
        // A fade has no name, so a line that ends in "under " means that the witness died while a
        // fade was running.
        if (journal_) write("dies under " + (stage.runningScene() ? stage.runningScene()->name() : "nobody"));
    }
    void onEnter() override {
        Layer::onEnter();
        write("enters");
    }
    void onEntered() override {
        Layer::onEntered();
        write("entered");
    }
    void onExit() override {
        Layer::onExit();
        write("exits");
    }

private:
    void write(const std::string& what) {
        if (journal_) journal_->lines.push_back(name() + " " + what);
    }
    // Null between make() and the assignment in create(), hence the checks before writing.
    Journal* journal_ = nullptr;
};

// Scene and witness share the name, so the journal and runningScene()->name() speak of the same
// thing. Tests reach the witness as the scene's first child.
Scene* sceneOf(Journal& journal, const std::string& name) {
    Scene* scene = Scene::with(Witness::create(journal, name));
    scene->setName(name);
    return scene;
}

using Lines = std::vector<std::string>;

class Scenes : public testing::Test {
protected:
    Scenes() { pilot.start(); }

    Journal journal;  // declared before `pilot`: dying scenes still write into it
    Pilot pilot;
};
// The same fixture under a second name, which groups the tests about nodes.
class Nodes : public Scenes {};

TEST_F(Scenes, StandStillUnderAPageAndNeverHearOfIt) {
    stage.replace(sceneOf(journal, "counter"));
    pilot.step();
    journal.lines.clear();
    Node* counter = stage.runningScene()->children().front();
    int ticks = 0, touches = 0, posted = 0;
    counter->schedule("clock", 0, [&](float) { ++ticks; });
    // The comparison is always true: the listener counts the touch and claims it.
    counter->listen(TouchListener{.began = [&](Touch&) { return ++touches > 0; }});
    // Bound to no node, so standing still with the scene isn't enough to silence it; the cover has
    // to. It refers to a local variable and must be removed before the test ends.
    const ListenerHandle anywhere = input.listen(KeyListener{.pressed = [&](KeyCode, KeyEvent&) { ++touches; }}, -1);
    pilot.step();
    const int before = ticks;

    Journal ofThePage;
    cover.lay(sceneOf(ofThePage, "page"));
    // From here on each request is made under the page, and must wait until the cover is lifted.
    stage.post([&] { ++posted; });
    stage.push(sceneOf(journal, "menu"));
    pilot.touch({100, 100});
    pilot.key(KeyCode::back);
    EXPECT_EQ(ticks, before);
    EXPECT_EQ(touches + posted, 0);
    input.remove(anywhere);
    EXPECT_EQ(journal.lines, Lines());

    cover.lift();
    pilot.step(2);
    // The page dies under "menu", so the waiting push was carried out before the page was let go.
    EXPECT_EQ(ofThePage.lines, (Lines{"page enters", "page entered", "page exits", "page dies under menu"}));
    EXPECT_EQ(posted, 1);
    EXPECT_EQ(journal.lines, (Lines{"counter exits", "menu enters", "menu entered"})) << "what was asked for comes now";
}

TEST_F(Scenes, ChangesWaitForTheEndOfTheFrame) {
    stage.replace(sceneOf(journal, "counter"));
    pilot.step();
    stage.push(sceneOf(journal, "menu"));
    pilot.step();
    // The counter exits but doesn't die, because a push keeps the scene below on the stack.
    EXPECT_EQ(journal.lines,
              (Lines{"counter enters", "counter entered", "counter exits", "menu enters", "menu entered"}));
    journal.lines.clear();
    stage.runningScene()->children().front()->scheduleOnce("swap", 0, [&](float) {
        stage.pop();
        stage.push(sceneOf(journal, "store"));
        journal.lines.push_back("the rest of the call runs under " + stage.runningScene()->name());
    });
    pilot.step(2);
    // The counter never enters in between, though a pop alone would have brought it back: both
    // requests take effect as one change. The menu dies only after the store has entered.
    EXPECT_EQ(journal.lines, (Lines{"the rest of the call runs under menu", "menu exits", "store enters",
                                    "store entered", "menu dies under store"}));
    journal.lines.clear();
    stage.popToRoot();
    pilot.step();
    EXPECT_EQ(journal.lines, (Lines{"store exits", "counter enters", "counter entered", "store dies under counter"}));
}

TEST_F(Scenes, AFadeLeavesTheOldSceneBehind) {
    stage.replace(sceneOf(journal, "day"));
    pilot.step();
    stage.push(sceneOf(journal, "tablet"));
    pilot.step();
    journal.lines.clear();
    stage.popToRoot();
    // Replaces the root, since popToRoot() has already been asked for. The day goes without being
    // shown again.
    stage.replace(FadeScene::create(0.5f, sceneOf(journal, "night")));
    pilot.step();
    // The tablet has exited but lives on, as the fade still needs it.
    EXPECT_EQ(journal.lines, (Lines{"tablet exits", "night enters", "day dies under "}))
        << "only scenes that were seen exit";
    journal.lines.clear();
    // With the step above this makes 15 frames, the half second of the fade. Its end must not show
    // in the journal yet.
    pilot.step(14);
    EXPECT_TRUE(journal.lines.empty());
    Node* popup = Node::create();
    popup->run(wait(1));
    // The running scene is still the fade here, so the popup has to move to the night when the
    // fade ends.
    stage.runningScene()->add(popup);
    pilot.step(2);
    EXPECT_EQ(journal.lines, (Lines{"night entered", "tablet dies under night"}));
    EXPECT_EQ(stage.sceneCount(), 1);
    EXPECT_EQ(popup->scene(), stage.runningScene()) << "what pops up during a fade isn't lost";
    // The wait of one second outlasts these two steps, so the action is gone only if the move
    // dropped it.
    EXPECT_EQ(popup->actionCount(), 1);
}

TEST_F(Scenes, TheLastRequestDuringAFadeWins) {
    stage.replace(FadeScene::create(1, sceneOf(journal, "news")));
    pilot.step(5);
    stage.replace(FadeScene::create(1, sceneOf(journal, "title")));
    pilot.step(40);
    EXPECT_EQ(stage.runningScene()->name(), "title");
    // The news never gets "entered", which comes at the end of a fade: this one was cut off after
    // 5 of its 30 frames.
    EXPECT_EQ(journal.lines, (Lines{"news enters", "news exits", "title enters", "news dies under ", "title entered"}));
}

// Calls back when it enters and when it dies.
class Meddler : public Layer {
public:
    static Meddler* create(std::function<void()> entering, std::function<void()> dying) {
        auto* meddler = make<Meddler>();
        meddler->entering_ = std::move(entering);
        meddler->dying_ = std::move(dying);
        return meddler;
    }
    // Runs whatever it was given while the layer is being destroyed, so anything the function
    // refers to must outlive the layer. Either function may be null.
    ~Meddler() override {
        if (dying_) dying_();
    }
    void onEnter() override {
        Layer::onEnter();
        if (entering_) entering_();
    }

private:
    std::function<void()> entering_, dying_;
};

TEST_F(Scenes, MayBeLeftWhileTheyAreEntered) {
    const auto before = Pilot::liveObjects();
    Scene* passed = sceneOf(journal, "title");
    // The request comes in the middle of entering. The title must still be entered in full before
    // it exits.
    passed->add(Meddler::create([&] { stage.replace(sceneOf(journal, "counter")); }, nullptr));
    stage.replace(passed);
    pilot.step(2);
    EXPECT_EQ(journal.lines, (Lines{"title enters", "title entered", "title exits", "counter enters", "counter entered",
                                    "title dies under counter"}));
    // An empty scene takes the place of the one that ran when the objects were counted, so the two
    // counts can be equal.
    stage.replace(Scene::create());
    pilot.step();
    EXPECT_EQ(Pilot::liveObjects(), before);
}

// Uses no fixture, because the pilot has to die inside the test, before the last count. Its three
// scenes then ask for five more each. Those are empty and ask for nothing, so shutting down can
// come to an end.
TEST(ShuttingDown, EndsThoughDestructorsAskForScenes) {
    const auto before = Pilot::liveObjects();
    {
        Pilot pilot;
        pilot.start();
        for (int i = 0; i < 3; ++i) {
            stage.push(Scene::with(Meddler::create(nullptr, [] {
                for (int j = 0; j < 5; ++j) stage.push(Scene::create());
            })));
            pilot.step();
        }
    }
    EXPECT_EQ(Pilot::liveObjects(), before);
}

TEST_F(Scenes, NothingOfAScreenStaysAlive) {
    const auto before = Pilot::liveObjects();
    Scene* scene = sceneOf(journal, "screen");
    // An action that never ends by itself, so it has to go together with its node.
    scene->children().front()->run(forever(sequence({wait(1), call([] {})})));
    stage.push(scene);
    pilot.step(3);
    stage.popToRoot();
    pilot.step();
    EXPECT_EQ(Pilot::liveObjects(), before);
}

TEST_F(Nodes, ChildrenComeInDrawingOrder) {
    Node* parent = Node::create();
    for (const auto& [name, z] : {std::pair("a", 1), std::pair("b", 0), std::pair("c", -1), std::pair("d", 0)})
        parent->add(Node::create(), z, std::string(name));
    const auto order = [parent] {
        std::string names;
        for (const auto& child : parent->children()) names += child->name();
        return names;
    };
    EXPECT_EQ(order(), "cbda");
    parent->child("c")->setZ(5);
    EXPECT_EQ(order(), "bdac");
    // c was added after b and before d, so it returns to its place between them. a has z = 1 and
    // stays last.
    parent->child("c")->setZ(0);
    EXPECT_EQ(order(), "bcda") << "equal z: in order of adding";
}

TEST_F(Nodes, SpacesRespectAnchorScaleAndTurn) {
    Node* parent = Node::create();
    parent->setSize({100, 50});
    parent->setAnchor({0.5f, 0.5f});
    parent->setPosition({200, 100});
    parent->setScale(2);
    Node* child = Node::create();
    child->setPosition({100, 50});
    parent->add(child);
    // The child sits on the parent's top right corner, (50, 25) from the anchor. Doubled that is
    // (100, 50), added to (200, 100).
    EXPECT_EQ(child->toWorld({}), Vec2(300, 150));
    parent->setRotation(90);  // clockwise
    // A quarter turn clockwise makes (100, 50) into (50, -100), and so (250, 0).
    EXPECT_NEAR(child->toWorld({}).x, 250, 0.001);
    EXPECT_NEAR(child->toWorld({}).y, 0, 0.001);
    EXPECT_NEAR(child->fromWorld({250, 0}).length(), 0, 0.001);
    Layer* layer = Layer::create();
    layer->setScale(0.5f);
    // The origin moves a quarter of the size inwards: half the size, less half of that half.
    EXPECT_EQ(layer->toWorld({}), layer->size() * 0.25f) << "layers scale about their middle";
}

TEST_F(Nodes, HearOnceThatTheyHaveEntered) {
    // As soon as the host has entered, it adds a popup to its neighbour.
    class Host : public Layer {
    public:
        void onEntered() override {
            Layer::onEntered();
            if (neighbour) neighbour->add(popup);
        }
        Node *neighbour = nullptr, *popup = nullptr;
    };
    Scene* scene = Scene::create();
    auto* host = make<Host>();
    host->popup = Witness::create(journal, "popup");
    host->neighbour = Node::create();
    scene->add(host);
    // Added after the host, so it is told later that it has entered. The popup joins it in between
    // and could be told twice, by add() and by its new parent.
    scene->add(host->neighbour);
    stage.push(scene);
    pilot.step();
    EXPECT_EQ(journal.lines, (Lines{"popup enters", "popup entered"}));
}

constexpr Event<> changed{"CHANGED"};

TEST(NamedEvents, SurviveTheirListeners) {
    std::string heard;
    // Declared ahead of the listeners because the first one refers to handles that are filled in
    // only later.
    ListenerHandle second = 0, third = 0;
    const ListenerHandle first = events.listen(changed, [&] {
        heard += "1";
        events.remove(second);
        third = events.listen(changed, [&] { heard += "3"; });
    });
    second = events.listen(changed, [&] { heard += "2"; });
    events.send(changed);
    EXPECT_EQ(heard, "1") << "the second was removed, the third is new";
    // The first listener must go before the second send, or it would add another third one and
    // overwrite its handle.
    events.remove(first);
    events.send(changed);
    EXPECT_EQ(heard, "13");
    // `events` outlives the test, but `heard`, to which this listener writes, does not.
    events.remove(third);
}

TEST(Listeners, MayOwnOthersWhoListen) {
    const auto before = Pilot::liveObjects();
    std::vector<ListenerHandle> handles;
    for (int i = 0; i < 4; ++i) {
        const RefPtr<Node> owned = Node::create();
        owned->listen(changed, [] {});
        owned->listen(TouchListener{});
        // This listener and the next share ownership of the node, which has listeners of its own
        // in the same two places.
        handles.push_back(events.listen(changed, [owned] {}));
        handles.push_back(input.listen(TouchListener{.began = [owned](Touch&) { return false; }}, 0));
    }
    // Drops the pool's references, so that the listeners alone keep the nodes alive.
    Pool::drain();
    for (const ListenerHandle handle : handles) {
        // The list mixes handles of both kinds, so each is offered to both. When the second owner
        // goes, a node that listens dies in the middle of a removal.
        events.remove(handle);
        input.remove(handle);
    }
    EXPECT_EQ(Pilot::liveObjects(), before);
}

}  // namespace
