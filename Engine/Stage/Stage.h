// The window, the scenes and the frame loop.
//
// A scene change that is asked for during a frame happens when that frame ends. Until then the old scene runs on, and
// the code after the request can still use it. Scenes that leave the stage die after the new one has been entered.
#pragma once

#include <functional>
#include <optional>
#include <string>
#include <vector>

#include "Engine/Base/Geometry.h"
#include "Engine/Base/Ref.h"

namespace engine {

class Node;
class Scene;
class Renderer;

struct ContextAttributes {
    int red = 8, green = 8, blue = 8, alpha = 8, depth = 24, stencil = 8, samples = 0;
};

class Stage {
public:
    // Window: for people. Offscreen: draws without a display. Logic: draws nothing and plays no sound, but
    // every size, layout, action and touch is right.
    enum class Mode { window, offscreen, logic };

    // Call it before launch().
    void setMode(Mode mode) { mode_ = mode; }
    Mode mode() const { return mode_; }
    void setWindowSize(int width, int height);
    // True: the window is as large as the screen allows, up to 1920 x 1080, and setWindowSize gives only its shape.
    void setFitsScreen(bool fits) { fitsScreen_ = fits; }
    void setContextAttributes(const ContextAttributes& attributes) { attributes_ = attributes; }

    // Called in App::launch. False when no window can be opened, e.g. without a display.
    bool openWindow(const std::string& title);
    bool hasWindow() const { return hasWindow_; }

    // Window size and visible size are the same: the drawable area in pixels. One point is one of these pixels.
    Size windowSize() const { return windowSize_; }
    Size visibleSize() const { return windowSize_; }
    Vec2 visibleOrigin() const { return {}; }
    // The part of the window that no cut-out of the screen covers.
    Rect safeArea() const;
    void setSafeArea(std::optional<Rect> area) { safeArea_ = area; }

    // Picture pixels per point: a picture p pixels wide is p / contentScale points wide.
    float contentScale() const { return contentScale_; }
    // The size in points of a picture that measures `pixels`.
    Size inPoints(Size pixels) const { return pixels / contentScale_; }
    void setContentScale(float scale) { contentScale_ = scale; }

    void setAnimationInterval(double seconds) { interval_ = seconds; }
    // Between stopAnimation and startAnimation only window events are handled. The next frame doesn't include the time
    // in between.
    void stopAnimation();
    void startAnimation();

    // Off: frames aren't drawn, for when nobody is watching. Pilot::picture() still draws the stage.
    void setDrawing(bool on) { drawing_ = on; }

    // Length of the current frame in seconds, for code outside update(), too.
    float frameTime() const { return frameTime_; }

    // Null before the first scene.
    Scene* runningScene() const { return running_; }
    void run(Scene* scene) { replace(scene); }
    void replace(Scene* scene);
    void push(Scene* scene);
    void pop();
    void popToRoot();
    int sceneCount() const { return int(scenes_.size()); }
    // True when another scene comes after this frame.
    bool isChanging() const { return running_ && (scenes_.empty() || scenes_.back() != running_); }

    // Runs the function on the main thread between two frames. Safe to call from other threads.
    void post(std::function<void()> function);

    // "gl.vendor", "gl.renderer": maker and name of the graphics card.
    std::string info(const std::string& key) const;
    // The same point with y counted from the top, as the system does.
    Vec2 toScreen(Vec2 point) const { return {point.x, windowSize_.height - point.y}; }

    // Ends the loop after this frame.
    void end() { ending_ = true; }
    bool isEnding() const { return ending_; }

    // Plays one frame of this length. Below 0, the frame is as long as the time since the last one, 0.1 seconds at
    // most.
    void step(double seconds = -1);
    // Plays frames until end() is called. Launches the current App first and shuts down last.
    int runLoop();
    // Calls the current App's launch(). False when that fails, or when the saved game is already open in another
    // window.
    bool launch();
    // Destroys the scenes while the game's services still exist. Afterwards it does no harm to remove listeners,
    // release or unload something, and launch() may be called again.
    void shutdown();

    Renderer& renderer();

private:
    void closeWindow();
    void pumpEvents();
    void runPosted();
    void draw();
    void leave(std::size_t index);
    void changeScene();
    void enterFully(Scene* scene);
    bool finishFade(double seconds);
    void retire(Scene* scene);

    Mode mode_ = Mode::window;
    ContextAttributes attributes_;
    Size windowSize_{1280, 720};
    bool fitsScreen_ = false;
    std::optional<Rect> safeArea_;
    float contentScale_ = 1;
    double interval_ = 1.0 / 30;
    float frameTime_ = 1.0f / 30;
    bool hasWindow_ = false;
    bool animating_ = true;
    bool drawing_ = true;
    bool ending_ = false;
    RefPtr<Scene> running_;
    std::vector<RefPtr<Scene>> scenes_;
    struct Inside;  // window, context and so on: keeps SDL's headers out of this file
    Inside* inside_ = nullptr;
    Inside& inside();
};

extern Stage& stage;

}  // namespace engine
