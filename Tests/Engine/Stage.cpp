/*
 * Checks how the stage deals with its window and with the system, by putting SDL events into the
 * queue as if the system had sent them. Nothing comes of an event until the next step reads the
 * queue. A Diary stands in for the game: it notes each call it gets, and stops and starts the
 * animation as it goes to the background and returns. The tests compare its notes with what the
 * scene saw.
 */
#include "Engine/Stage/Stage.h"

#include <SDL.h>
#include <gtest/gtest.h>

#include <thread>

#include "Engine/Engine.h"
#include "Engine/Stage/App.h"
#include "Engine/Testing/Pilot.h"

using namespace engine;

namespace {

// Writes down what the system tells it, and stands still in the background as the game does.
class Diary : public App {
public:
    // Makes itself the current app, so it has to exist before a pilot starts and launches it.
    Diary() { setCurrent(this); }
    ~Diary() override { setCurrent(nullptr); }
    void contextAttributes() override { write("attributes"); }
    // May be called again while the window is open, and then has to succeed as well.
    bool launch() override {
        write("launch");
        if (!stage.openWindow("Diary")) return false;
        stage.replace(Scene::create());
        return true;
    }
    void background() override {
        write("background");
        stage.stopAnimation();
    }
    void foreground() override {
        write("foreground");
        stage.startAnimation();
    }
    void write(const std::string& line) { lines += line + " "; }
    std::string lines;
};

void happens(SDL_Event event) {
    // SDL copies the event into its queue, so the local one may go when this returns.
    SDL_PushEvent(&event);
}
void window(Uint8 what) {
    SDL_Event event{.type = SDL_WINDOWEVENT};
    event.window.event = what;
    happens(event);
}
void button(Uint32 what, int x, int y) {
    SDL_Event event{.type = what};
    event.button.button = SDL_BUTTON_LEFT;
    event.button.x = x;
    event.button.y = y;
    happens(event);
}
void drag(int x, int y) {
    SDL_Event event{.type = SDL_MOUSEMOTION};
    // A motion counts as a drag only with the button held, and SDL tells that here rather than by
    // the earlier press.
    event.motion.state = SDL_BUTTON_LMASK;
    event.motion.x = x;
    event.motion.y = y;
    happens(event);
}

class StageWindow : public testing::Test {
protected:
    StageWindow() : pilot_({.mode = Stage::Mode::offscreen}) { pilot_.start(); }
    // Declared before `pilot_`, so that it is the current app when the pilot starts and still
    // there when the pilot goes.
    Diary diary_;
    Pilot pilot_;
};

}  // namespace

TEST_F(StageWindow, TellsOfTouchesCountedFromTheBottom) {
    std::vector<Vec2> places;
    const auto note = [&places](Touch& touch) { places.push_back(touch.location()); };
    stage.runningScene()->listen(TouchListener{.began =
                                                   [&](Touch& touch) {
                                                       note(touch);
                                                       return true;
                                                   },
                                               .moved = note,
                                               .ended = note});
    button(SDL_MOUSEBUTTONDOWN, 100, 20);
    drag(110, 20);
    drag(120, 20);
    button(SDL_MOUSEBUTTONUP, 130, 20);
    pilot_.step();
    // SDL counts y from the top, the stage from the bottom: 720 - 20 = 700. Of the two drags in
    // this frame only the last, at 120, is told.
    EXPECT_EQ(places, (std::vector<Vec2>{{100, 700}, {120, 700}, {130, 700}})) << "one move a frame";
}

TEST_F(StageWindow, StandsStillInTheBackground) {
    int frames = 0, touches = 0;
    stage.runningScene()->schedule("count", 0, [&](float) { ++frames; });
    stage.runningScene()->listen(TouchListener{.began = [&](Touch&) { return ++touches > 0; }});
    stage.post([&] { diary_.write("answer"); });
    window(SDL_WINDOWEVENT_FOCUS_LOST);
    // Losing the focus and being minimized are two events, but the app must hear of the background
    // only once.
    window(SDL_WINDOWEVENT_MINIMIZED);
    pilot_.step(3);
    button(SDL_MOUSEBUTTONDOWN, 100, 20);
    pilot_.step();
    EXPECT_EQ(diary_.lines, "attributes launch background ");
    window(SDL_WINDOWEVENT_RESTORED);
    pilot_.step();
    // The posted call has waited too: it comes after the return to the foreground.
    EXPECT_EQ(diary_.lines, "attributes launch background foreground answer ");
    // Only the step after the return counts. The four steps in the background ran no schedule.
    EXPECT_EQ(frames, 1);
    EXPECT_EQ(touches, 0) << "what was pressed meanwhile must not happen later";
    happens({.type = SDL_QUIT});
    pilot_.step();
    EXPECT_EQ(diary_.lines, "attributes launch background foreground answer background ");
    EXPECT_TRUE(stage.isEnding());
}

TEST_F(StageWindow, NeverJumpsInTime) {
    stage.replace(Scene::create());
    // Steps the stage itself, so that the real time spent asleep is what gets measured. This step
    // brings in the new scene.
    stage.step();
    std::this_thread::sleep_for(std::chrono::milliseconds(120));
    stage.step();
    EXPECT_FLOAT_EQ(stage.frameTime(), 1.0f / 30) << "building a scene eats no part of its first animations";
    std::this_thread::sleep_for(std::chrono::milliseconds(120));
    stage.step();
    // The 120 milliseconds asleep are cut to the longest frame allowed, a tenth of a second.
    EXPECT_FLOAT_EQ(stage.frameTime(), 0.1f);
}

TEST_F(StageWindow, LaunchesAgainWithTheWindowThatIsThere) {
    Scene* first = stage.runningScene();
    const std::string drawer = stage.info("gl.renderer");
    EXPECT_NE(drawer, "");
    ASSERT_TRUE(diary_.launch());
    pilot_.step();
    EXPECT_NE(stage.runningScene(), first);
    // The second launch replaces the first scene and doesn't stack another on it.
    EXPECT_EQ(stage.sceneCount(), 1);
    EXPECT_EQ(stage.info("gl.renderer"), drawer);
}
