// Handlers, actions and destructors may do anything to the stage, even to the object that has called them. Here they do
// so at random, while the sanitizers watch. At the end no object may be left.
#include <gtest/gtest.h>

#include <random>

#include "Engine/Engine.h"
#include "Engine/Testing/Pilot.h"

using namespace engine;

namespace {

constexpr int games = 25, framesAGame = 200;
constexpr int deepest = 6;             // levels of mischief inside of mischief
constexpr std::size_t crowded = 2000;  // with more live objects than this, no more are added

// Each mischief picks one random change to the stage; the callbacks it leaves behind call mischief
// again, at once or in later frames. The choices draw from one seeded generator, so the order of
// the draws is part of a game.
class Chaos : public testing::Test {
public:
    // Gives 0 to most, both included. most must not be negative: -1 would divide by zero, so
    // callers check for an empty container before they pass size() - 1.
    int upTo(int most) { return int(random_() % unsigned(most + 1)); }
    bool maybe() { return upTo(3) == 0; }
    void mischief();

protected:
    ~Chaos() override { current = nullptr; }

    Node* anyNode();
    Action* anyAction(int depth = 0);
    Scene* anyScene();
    TouchListener anyListener();
    Widget* anyWidget();

    // Imps reach the test through this pointer, which is null outside of a game, so one destroyed
    // later does nothing.
    static Chaos* current;
    friend class Imp;

    std::mt19937 random_;
    // Mischiefs now running inside of each other. The test also sets it past the limit to silence
    // callbacks.
    int depth_ = 0;
    std::vector<RefPtr<Node>> kept_;
    // These listeners belong to the global events and not to a node, and each owns a node, so they
    // must be removed by hand or the nodes stay alive.
    std::vector<ListenerHandle> handles_;
};

Chaos* Chaos::current = nullptr;

class Imp : public Layer {
public:
    static Imp* create() { return make<Imp>(); }
    // Even an object being destroyed may change the stage, in the middle of whatever released it.
    ~Imp() override { act(); }
    void onEnter() override {
        Layer::onEnter();
        act();
    }
    void onEntered() override {
        Layer::onEntered();
        act();
    }
    void onExit() override {
        Layer::onExit();
        act();
    }
    void update(float) override { act(); }

private:
    static void act() {
        if (Chaos::current && Chaos::current->maybe()) Chaos::current->mischief();
    }
};

// Any node of the running scene, as a bare pointer: even if the node is removed, it must live until the frame's end.
Node* Chaos::anyNode() {
    Node* node = stage.runningScene();
    // At each level the walk stops with one chance in four, otherwise goes on to a random child,
    // until it meets a childless node.
    while (!node->children().empty() && !maybe()) {
        Node* child = node->children()[std::size_t(upTo(int(node->children().size()) - 1))];
        // A ScrollView can't do without its container, so the container is never chosen.
        if (dynamic_cast<ScrollView*>(node)) break;
        node = child;
    }
    return node;
}

Action* Chaos::anyAction(int depth) {
    const auto several = [&] {
        std::vector<Action*> actions;
        // Counts down to 0 inclusive: one to five actions, never an empty list.
        for (int i = upTo(4); i >= 0; --i) actions.push_back(anyAction(depth + 1));
        return actions;
    };
    // From depth 3 on only the cases 0 to 5 can come up, which hold no other actions, so the
    // recursion ends.
    switch (upTo(depth > 2 ? 5 : 10)) {
        case 0:
            return moveBy(float(upTo(4)) * 0.05f, {10, 3});
        case 1:
            return fadeOut(float(upTo(4)) * 0.05f);
        case 2:
            return call([this] { mischief(); });
        case 3:
            return removeSelf();
        case 4:
            return wait(float(upTo(3)) * 0.04f);
        case 5:
            return hide();
        case 6:
            return together(several());
        case 7:
            return repeat(anyAction(depth + 1), unsigned(upTo(3)));
        case 8:
            return forever(sequence({wait(0.02f), call([this] { mischief(); })}));
        case 9:
            return easeOut(Curve::back, sequence({moveBy(0.1f, {5, 5}), call([this] { mischief(); }), removeSelf()}));
        default:
            return sequence(several());
    }
}

Scene* Chaos::anyScene() {
    Scene* scene = Scene::create();
    for (int i = upTo(3); i >= 0; --i) scene->add(Imp::create(), upTo(2) - 1);
    return scene;
}

TouchListener Chaos::anyListener() {
    const auto act = [this](Touch&) { mischief(); };
    return {.began =
                [this](Touch&) {
                    mischief();
                    return maybe();
                },
            .moved = act,
            .ended = act,
            .cancelled = act,
            .swallow = maybe()};
}

Widget* Chaos::anyWidget() {
    const auto button = [this] {
        Button* button = Button::create();
        button->setSize({600, 300});
        button->setPosition({300, float(upTo(700))});
        button->onTouch([this](Ref*, TouchPhase) { mischief(); });
        button->onClick([this](Ref*) { mischief(); });
        return button;
    };
    if (maybe()) return button();
    ScrollView* list = ScrollView::create({600, 700});
    list->setInnerSize({600, 2000});
    list->onScroll([this](ScrollView*, ScrollView::Report) { mischief(); });
    for (int i = 0; i < 3; ++i) list->add(button());
    list->scrollTo(100);
    return list;
}

void Chaos::mischief() {
    if (depth_ > deepest || !stage.runningScene()) return;
    ++depth_;
    Node* node = anyNode();
    // A reference of its own, because mischief inside of this one may empty kept_.
    const RefPtr<Node> kept = kept_.empty() ? nullptr : kept_[std::size_t(upTo(int(kept_.size()) - 1))];
    constexpr Event<> names[] = {{"0"}, {"1"}, {"2"}};
    const Event<> name = names[upTo(2)];
    // These functions run before mischief returns and may capture locals by reference. What they
    // leave behind for later captures only this or owns its node.
    const std::function<void()> adding[] = {
        [&] { stage.push(anyScene()); },
        [&] { stage.replace(anyScene()); },
        [&] { stage.replace(FadeScene::create(float(upTo(5)) * 0.05f, anyScene())); },
        [&] { node->add(Imp::create(), upTo(2) - 1); },
        [&] { node->add(anyWidget()); },
        [&] { node->add(ClipNode::create(Imp::create())); },
        [&] { (kept && maybe() ? kept.get() : node)->run(anyAction()); },
        [&] { node->listen(anyListener()); },
        [&] { node->listen(name, [this] { mischief(); }); },
        [&] { handles_.push_back(events.listen(name, [this, owned = RefPtr<Node>(node)] { mischief(); })); },
        [&] { kept_.push_back(node); },
        [&] { stage.post([this] { mischief(); }); },
    };
    const std::function<void()> others[] = {
        [&] { stage.pop(); },
        [&] { stage.popToRoot(); },
        [&] { node->removeFromParent(maybe()); },
        [&] { node->removeAllChildren(); },
        [&] { node->stopAll(); },
        [&] { maybe() ? node->pause() : node->resume(); },
        [&] { node->setUpdating(!maybe()); },
        [&] { node->schedule(name.name, 0.03f, [this](float) { mischief(); }); },
        [&] { node->unschedule(name.name); },
        [&] { node->removeListeners(); },
        [&] { node->setZ(upTo(4) - 2); },
        [&] { events.send(name); },
        [&] {
            // handles_ is emptied first: releasing a listener can release its node, and an Imp
            // destroyed with it may add new handles during the loop.
            for (const ListenerHandle handle : std::exchange(handles_, {})) events.remove(handle);
        },
        [&] { const auto gone = std::exchange(kept_, {}); },
        [&] {
            // A node can't go under itself or one of its own descendants, so nothing happens if
            // kept is found on the way up to the root.
            for (Node* above = node; above; above = above->parent())
                if (above == kept) return;
            if (!dynamic_cast<Scene*>(kept.get())) node->add(kept);
        },
    };
    // Three times in four something is added, until the crowd is too large; from then on only the
    // second list is used.
    if (maybe() || Ref::liveObjects().size() > crowded)
        others[upTo(int(std::size(others)) - 1)]();
    else
        adding[upTo(int(std::size(adding)) - 1)]();
    --depth_;
}

TEST_F(Chaos, LeavesNothingBehind) {
    const auto before = Pilot::liveObjects();
    Log::setLevel(LogLevel::error);  // hides the constant warnings that the last scene can't be popped
    for (int game = 0; game < games; ++game) {
        SCOPED_TRACE(game);
        // Seeded with its own number, a failing game can be repeated from its trace.
        random_.seed(unsigned(game));
        {
            Pilot pilot;
            pilot.start();
            current = this;
            for (int i = 0; i < framesAGame; ++i) {
                mischief();
                const Vec2 finger(float(upTo(1280)), float(upTo(720)));
                if (maybe()) input.touchDown(finger);
                input.touchMove(finger);
                if (maybe()) input.touchUp(finger);
                pilot.step();
            }
            // The order matters: Imps and callbacks are silenced first, so releasing the handles
            // and nodes can't create new ones. gone is destroyed before pilot, while the engine
            // still runs.
            current = nullptr;
            depth_ = deepest + 1;  // no more mischief
            for (const ListenerHandle handle : std::exchange(handles_, {})) events.remove(handle);
            const auto gone = std::exchange(kept_, {});
        }
        depth_ = 0;
        EXPECT_EQ(Pilot::liveObjects(), before);
    }
    Log::setLevel(LogLevel::info);
}

}  // namespace
