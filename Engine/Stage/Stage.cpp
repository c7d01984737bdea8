#include "Engine/Stage/Stage.h"

#include <SDL.h>
#include <SDL_opengles2.h>

#include <algorithm>
#include <mutex>
#include <optional>
#include <thread>

#include "Engine/Graphics/Frames.h"
#include "Engine/Graphics/Renderer.h"
#include "Engine/Input/Input.h"
#include "Engine/Stage/App.h"
#include "Engine/Stage/Cover.h"
#include "Engine/Stage/Scene.h"
#include "Engine/Stage/Ticker.h"
#include "Engine/System/Clock.h"
#include "Engine/System/Http.h"
#include "Engine/System/Log.h"
#include "Engine/System/Sound.h"
#include "Engine/Text/Font.h"

namespace engine {

Stage& stage = *new Stage;

namespace {

// A frame in which pictures are loaded takes long: the game's clocks must not jump by that.
constexpr double longestFrame = 0.1;
constexpr double shortestFrame = 0.0001;

struct Key {
    SDL_Keycode system;
    KeyCode ours;
};
constexpr Key keys[] = {
    {SDLK_ESCAPE, KeyCode::back},
    {SDLK_AC_BACK, KeyCode::back},
    {SDLK_RETURN, KeyCode::enter},
    {SDLK_KP_ENTER, KeyCode::enter},
    {SDLK_LSHIFT, KeyCode::leftShift},
    {SDLK_LEFT, KeyCode::leftArrow},
    {SDLK_RIGHT, KeyCode::rightArrow},
    {SDLK_a, KeyCode::a},
    {SDLK_d, KeyCode::d},
    {SDLK_0, KeyCode::digit0},
    {SDLK_1, KeyCode::digit1},
    {SDLK_2, KeyCode::digit2},
    {SDLK_3, KeyCode::digit3},
    {SDLK_4, KeyCode::digit4},
    {SDLK_5, KeyCode::digit5},
    {SDLK_6, KeyCode::digit6},
    {SDLK_7, KeyCode::digit7},
    {SDLK_8, KeyCode::digit8},
    {SDLK_9, KeyCode::digit9},
};

KeyCode ourKey(const SDL_Keysym& pressed) {
    // Recognises digit keys by their place on the keyboard: on a French one digits need Shift.
    SDL_Keycode system = pressed.sym;
    if (pressed.scancode >= SDL_SCANCODE_1 && pressed.scancode <= SDL_SCANCODE_9)
        system = SDLK_1 + (pressed.scancode - SDL_SCANCODE_1);
    if (pressed.scancode == SDL_SCANCODE_0) system = SDLK_0;
    for (const Key& key : keys)
        if (key.system == system) return key.ours;
    return KeyCode::none;
}

// Makes the window as large as fits on the screen beside panels and the title bar, but at most 1920 x 1080. All in the
// screen's own units, which are not pixels on a high-resolution screen.
void fitToScreen(SDL_Rect& window) {
    constexpr int titleBar = 40, largestWidth = 1920, largestHeight = 1080;
    SDL_Rect room;
    if (SDL_GetDisplayUsableBounds(0, &room) != 0) return;
    room.h -= titleBar;
    const float scale = std::min(float(std::min(room.w, largestWidth)) / float(window.w),
                                 float(std::min(room.h, largestHeight)) / float(window.h));
    window.w = int(float(window.w) * scale);
    window.h = int(float(window.h) * scale);
    window.x = room.x + (room.w - window.w) / 2;
    window.y = room.y + (room.h - window.h) / 2;
}

}  // namespace

struct Stage::Inside {
    SDL_Window* window = nullptr;
    SDL_GLContext context = nullptr;
    Renderer renderer;
    std::mutex mutex;
    std::vector<std::function<void()>> posted;
    std::vector<RefPtr<Scene>> leaving;  // kept alive until the new scene has been entered
    double lastFrame = 0;
    bool fresh = true;  // true after building a scene or standing still: the next frame leaves that time out
};

Stage::Inside& Stage::inside() {
    if (!inside_) inside_ = new Inside;
    return *inside_;
}

Renderer& Stage::renderer() {
    return inside().renderer;
}

void Stage::setWindowSize(int width, int height) {
    if (!inside().window) windowSize_ = {float(width), float(height)};
}

// --- Window

bool Stage::openWindow(const std::string& title) {
    if (hasWindow_) return true;
    Inside& in = inside();
    if (mode_ != Mode::logic) {
        if (mode_ == Mode::offscreen) SDL_SetHint(SDL_HINT_VIDEODRIVER, "offscreen");
        const bool ready = SDL_InitSubSystem(SDL_INIT_VIDEO) == 0;
        // Without a display SDL may fall back to drawing offscreen, where nobody would see the game.
        if (!ready || (mode_ == Mode::window && SDL_GetCurrentVideoDriver() == std::string_view("offscreen"))) {
            Log::error("Stage", "There is no display to open a window on. %s", ready ? "" : SDL_GetError());
            closeWindow();
            return false;
        }
        const std::pair<SDL_GLattr, int> wishes[] = {{SDL_GL_CONTEXT_PROFILE_MASK, SDL_GL_CONTEXT_PROFILE_ES},
                                                     {SDL_GL_CONTEXT_MAJOR_VERSION, 2},
                                                     {SDL_GL_CONTEXT_MINOR_VERSION, 0},
                                                     {SDL_GL_RED_SIZE, attributes_.red},
                                                     {SDL_GL_GREEN_SIZE, attributes_.green},
                                                     {SDL_GL_BLUE_SIZE, attributes_.blue},
                                                     {SDL_GL_ALPHA_SIZE, attributes_.alpha},
                                                     {SDL_GL_DEPTH_SIZE, attributes_.depth},
                                                     {SDL_GL_STENCIL_SIZE, attributes_.stencil},
                                                     {SDL_GL_MULTISAMPLESAMPLES, attributes_.samples}};
        for (const auto& [attribute, value] : wishes) SDL_GL_SetAttribute(attribute, value);
        SDL_Rect place{SDL_WINDOWPOS_CENTERED, SDL_WINDOWPOS_CENTERED, int(windowSize_.width), int(windowSize_.height)};
        if (mode_ == Mode::window && fitsScreen_) fitToScreen(place);
        in.window = SDL_CreateWindow(title.c_str(), place.x, place.y, place.w, place.h,
                                     SDL_WINDOW_OPENGL | SDL_WINDOW_ALLOW_HIGHDPI);
        in.context = in.window ? SDL_GL_CreateContext(in.window) : nullptr;
        if (!in.context) {
            Log::error("Stage", "No window could be opened: %s", SDL_GetError());
            closeWindow();
            return false;
        }
        SDL_GL_SetSwapInterval(mode_ == Mode::window ? 1 : 0);
        SDL_StopTextInput();
        int width = 0, height = 0;
        SDL_GL_GetDrawableSize(in.window, &width, &height);
        windowSize_ = {float(width), float(height)};
        in.renderer.open();
    }
    sound.open();
    hasWindow_ = true;
    return true;
}

void Stage::closeWindow() {
    Inside& in = inside();
    if (in.renderer.isOpen()) in.renderer.close();
    if (in.context) SDL_GL_DeleteContext(in.context);
    if (in.window) SDL_DestroyWindow(in.window);
    if (in.window || SDL_WasInit(SDL_INIT_VIDEO)) SDL_QuitSubSystem(SDL_INIT_VIDEO);
    in.context = nullptr;
    in.window = nullptr;
    hasWindow_ = false;
}

Rect Stage::safeArea() const {
    if (!safeArea_) return Rect({}, windowSize_);
    // Leaves the same margin on both sides, so that nothing moves when the phone is held the other way round.
    const float inset = std::max(safeArea_->minX(), windowSize_.width - safeArea_->maxX());
    return {{inset, safeArea_->minY()}, {windowSize_.width - 2 * inset, safeArea_->size.height}};
}

std::string Stage::info(const std::string& key) const {
    if (!inside_ || !inside_->context) return "";
    const GLenum name = key == "gl.vendor" ? GL_VENDOR : key == "gl.renderer" ? GL_RENDERER : 0;
    const auto* text = name ? glGetString(name) : nullptr;
    return text ? reinterpret_cast<const char*>(text) : "";
}

// --- Scenes

void Stage::leave(std::size_t index) {
    inside().leaving.push_back(std::move(scenes_[index]));
    scenes_.erase(scenes_.begin() + std::ptrdiff_t(index));
}

void Stage::replace(Scene* scene) {
    if (!scene) return;
    const RefPtr<Scene> next = scene;
    if (!scenes_.empty()) leave(scenes_.size() - 1);
    scenes_.push_back(next);
}

void Stage::push(Scene* scene) {
    if (scene) scenes_.push_back(scene);
}

void Stage::pop() {
    if (scenes_.size() < 2) {
        Log::warning("Stage", "The last scene can't be popped");
        return;
    }
    leave(scenes_.size() - 1);
}

void Stage::popToRoot() {
    while (scenes_.size() > 1) leave(scenes_.size() - 1);
}

void Stage::changeScene() {
    Inside& in = inside();
    const RefPtr<Scene> next = scenes_.empty() ? nullptr : scenes_.back();
    if (next != running_) {
        in.fresh = true;
        input.cancelTouch();
        input.releaseKeys();
        const RefPtr<Scene> old = running_;
        if (old) {
            old->seen_ = false;
            old->onExit();
        }
        running_ = next;
        auto* fade = dynamic_cast<FadeScene*>(next.get());
        if (fade && !fade->from_) {
            const auto* interrupted = dynamic_cast<FadeScene*>(old.get());
            if (interrupted)
                fade->from_ =
                    interrupted->elapsed_ * 2 < interrupted->seconds_ ? interrupted->from_ : interrupted->target_;
            else
                fade->from_ = old;
        }
        input.setBlocked(fade != nullptr);
        if (next) next->onEnter();
        if (next && !fade) enterFully(next);
    }
    // Releases the scenes that have left, now that the new one is running. If their end asks for another change, that
    // waits for the next frame.
    const auto leaving = std::exchange(in.leaving, {});
    for (const RefPtr<Scene>& scene : leaving) {
        if (std::find(scenes_.begin(), scenes_.end(), scene) != scenes_.end()) continue;
        if (scene == running_)
            in.leaving.push_back(scene);  // replaced while it was being entered: it runs for one more frame
        else
            retire(scene);
    }
}

void Stage::retire(Scene* scene) {
    scene->cleanUp();
    scene->retain();
    Pool::add(scene);
}

void Stage::enterFully(Scene* scene) {
    scene->seen_ = true;
    scene->onEntered();
}

// True when the fade has ended in this frame.
bool Stage::finishFade(double seconds) {
    const RefPtr<FadeScene> fade = dynamic_cast<FadeScene*>(running_.get());
    if (!fade || scenes_.empty() || scenes_.back() != running_) return false;
    fade->elapsed_ += float(seconds);
    if (fade->elapsed_ < fade->seconds_) return false;
    scenes_.back() = fade->target_;
    running_ = fade->target_;
    inside().fresh = true;
    input.setBlocked(false);
    // Popups that came up during the fade belong to the new scene.
    const auto popups = fade->children();
    for (const auto& popup : popups) running_->add(popup, popup->z());
    fade->running_ = false;
    retire(fade);  // and with it the old scene
    enterFully(running_);
    return true;
}

// --- Frames

void Stage::post(std::function<void()> function) {
    Inside& in = inside();
    const std::lock_guard lock(in.mutex);
    in.posted.push_back(std::move(function));
}

void Stage::runPosted() {
    std::vector<std::function<void()>> posted;
    {
        const std::lock_guard lock(inside().mutex);
        posted.swap(inside().posted);
    }
    for (const auto& function : posted) function();
    http.poll();
}

void Stage::stopAnimation() {
    animating_ = false;
}

void Stage::startAnimation() {
    if (!animating_) input.cancelTouch();  // the finger may have been lifted while nobody listened
    animating_ = true;
    inside().fresh = true;
}

void Stage::pumpEvents() {
    if (!inside().window) return;
    const float density = windowSize_.width / std::max(1.0f, [this] {
                              int width = 0;
                              SDL_GetWindowSize(inside().window, &width, nullptr);
                              return float(width);
                          }());
    const auto point = [this, density](int x, int y) {
        return Vec2(float(x) * density, windowSize_.height - float(y) * density);
    };
    SDL_Event event;
    while (SDL_PollEvent(&event)) {
        // Ignores keys and clicks while everything stands still: they must not take effect later.
        if (!animating_ && event.type >= SDL_KEYDOWN && event.type <= SDL_MOUSEWHEEL) continue;
        switch (event.type) {
            case SDL_QUIT:
                if (App::current()) App::current()->background();
                end();
                break;
            case SDL_WINDOWEVENT:
                if (event.window.event == SDL_WINDOWEVENT_FOCUS_LOST) input.releaseKeys();
                // Some screens move their view while the pointer is near the window's edge. We hear nothing of a
                // pointer outside the window, and the view would move for ever: so a pointer that leaves is reported as
                // above the window.
                if (event.window.event == SDL_WINDOWEVENT_LEAVE) input.mouse({-1, 1, 0}, false);
                if (!App::current()) break;
                if (event.window.event == SDL_WINDOWEVENT_MINIMIZED) App::current()->background();
                if (event.window.event == SDL_WINDOWEVENT_RESTORED) App::current()->foreground();
                break;
            case SDL_MOUSEBUTTONDOWN:
                if (event.button.button == SDL_BUTTON_LEFT) input.touchDown(point(event.button.x, event.button.y));
                break;
            case SDL_MOUSEBUTTONUP:
                if (event.button.button == SDL_BUTTON_LEFT) input.touchUp(point(event.button.x, event.button.y));
                break;
            case SDL_MOUSEMOTION:
                if (event.motion.state & SDL_BUTTON_LMASK)
                    input.touchMove(point(event.motion.x, event.motion.y));
                else
                    input.mouse({float(event.motion.x) * density, -float(event.motion.y) * density, 0}, false);
                break;
            case SDL_MOUSEWHEEL:
                input.mouse({0, 0, -float(event.wheel.y)}, true);
                break;
            case SDL_KEYDOWN:
                if (event.key.keysym.sym == SDLK_BACKSPACE) input.erased();
                if (event.key.repeat == 0) input.key(ourKey(event.key.keysym), true);
                break;
            case SDL_KEYUP:
                input.key(ourKey(event.key.keysym), false);
                break;
            case SDL_TEXTINPUT:
                input.typed(event.text.text);
                break;
            default:
                break;
        }
    }
}

void Stage::step(double seconds) {
    Inside& in = inside();
    const double now = Clock::monotonicSeconds();
    if (seconds < 0) seconds = in.fresh ? interval_ : std::clamp(now - in.lastFrame, shortestFrame, longestFrame);
    in.lastFrame = now;
    pumpEvents();
    if (!animating_) return;
    in.fresh = false;
    frameTime_ = float(seconds);
    // Runs before the touches are delivered: what a touch posts runs in the next frame, when the scene that the touch
    // asked for is there.
    if (!cover.page()) runPosted();
    input.deliver();
    ticker.step(seconds);
    draw();
    if (!cover.page() && !finishFade(seconds)) changeScene();
    Pool::drain();
}

void Stage::draw() {
    Inside& in = inside();
    if (!in.context || !running_ || !drawing_) return;
    in.renderer.beginFrame(windowSize_, Colour4::black);
    cover.drawAll(in.renderer);
    in.renderer.endFrame();
    SDL_GL_SwapWindow(in.window);
}

bool Stage::launch() {
    App* app = App::current();
    ending_ = false;
    animating_ = true;
    if (!files.lockWritableFolder()) {
        Log::error("Stage", "This saved game is open already, in another window");
        return false;
    }
    app->contextAttributes();
    if (!app->launch() || !hasWindow_) return false;
    changeScene();
    Pool::drain();
    return true;
}

int Stage::runLoop() {
    if (!launch()) {
        shutdown();
        return 1;
    }
    // Frames keep a steady beat: a delay of up to one frame is made up for, a longer one is not.
    double next = Clock::monotonicSeconds();
    while (!ending_) {
        step();
        next += interval_;
        const double now = Clock::monotonicSeconds();
        if (next < now - interval_) next = now;
        if (next > now) std::this_thread::sleep_for(std::chrono::duration<double>(next - now));
    }
    shutdown();
    return 0;
}

void Stage::shutdown() {
    Inside& in = inside();
    cover.lift();
    input.cancelTouch();
    // Destructors may push further scenes: so this is repeated until none is left, but ten times at most.
    for (int round = 0; round < 10 && (running_ || !scenes_.empty() || !in.leaving.empty()); ++round) {
        if (running_) running_->onExit();
        popToRoot();
        if (!scenes_.empty()) leave(0);
        if (running_) in.leaving.push_back(std::exchange(running_, nullptr));
        for (const RefPtr<Scene>& scene : std::exchange(in.leaving, {})) retire(scene);
        Pool::drain();
    }
    input.setBlocked(false);
    input.forgetLastGame();
    http.close();
    sound.close();
    std::vector<std::function<void()>> unheard;  // die after the lock is released: what they own may post again
    {
        const std::lock_guard lock(in.mutex);
        unheard.swap(in.posted);
    }
    unheard.clear();
    frames.unloadAll();
    Font::unloadAll();
    textures.removeAll();
    Pool::drain();
    closeWindow();
    files.unlockWritableFolder();
}

}  // namespace engine
