/*
 * Drives the stage frame by frame with made-up input and a clock of its own. The constructor sets
 * global things such as folders, language, chance, time and the log listener, and the destructor
 * resets most of them, so two pilots at once would disturb each other. After start, an input
 * method passes its event on and then steps, so the game has had a frame to react before the call
 * returns. The searches walk the tree of nodes from the top down.
 */
#include "Engine/Testing/Pilot.h"

#include <cstdlib>
#include <ctime>

#include "Engine/Graphics/Renderer.h"
#include "Engine/Input/Events.h"
#include "Engine/Input/Input.h"
#include "Engine/Nodes/RenderTexture.h"
#include "Engine/Stage/App.h"
#include "Engine/Stage/Cover.h"
#include "Engine/Stage/Scene.h"
#include "Engine/System/Clock.h"
#include "Engine/System/Device.h"
#include "Engine/System/Files.h"
#include "Engine/System/Log.h"
#include "Engine/System/Random.h"
#include "Engine/Text/Label.h"

namespace engine {

namespace {

// For tests of the engine alone: an empty scene with the game's content scale and search paths.
class EmptyApp : public App {
public:
    void contextAttributes() override { stage.setContextAttributes({}); }
    bool launch() override {
        if (!stage.openWindow("Pilot")) return false;
        stage.setContentScale(768 / stage.visibleSize().height);
        files.setSearchPaths({"HD", "HD/Fonts"});
        stage.run(Scene::create());
        return true;
    }
    void background() override {}
    void foreground() override {}
};

// Without a zone the variable is removed, which isn't the same as setting it to an empty text.
// tzset makes the C library take up the change.
void setTimeZone(const std::optional<std::string>& zone) {
    if (zone)
        setenv("TZ", zone->c_str(), 1);
    else
        unsetenv("TZ");
    tzset();
}

}  // namespace

Pilot::Pilot(Settings settings) {
    // The temporary folder is made only when none is given; ownFolder_ then deletes it.
    folder_ = settings.writableFolder.empty() ? ownFolder_.emplace().path() : settings.writableFolder;
    // Set before the rest, so that messages from the setup are caught, too. It holds `this`, so
    // the destructor must take it away. An error goes into both lists.
    Log::setListener([this](LogLevel level, const std::string& tag, const std::string& line) {
        lines_.push_back(tag + ": " + line);
        if (level == LogLevel::error) errors_.push_back(lines_.back());
    });
    if (!settings.dataFolder.empty()) files.setDataRoot(settings.dataFolder);
    files.setWritableFolder(folder_);
    Device::setLanguage(settings.language);
    Device::setDpi(settings.dpi);
    // Has to be copied before setTimeZone overwrites it. If there was no TZ, timeZoneBefore_ stays
    // empty and the destructor removes the variable again.
    if (const char* zone = std::getenv("TZ")) timeZoneBefore_ = zone;
    setTimeZone(settings.timeZone);
    Random::seed(settings.seed);
    Clock::set(settings.clock);
    stage.setMode(settings.mode);
    stage.setWindowSize(settings.width, settings.height);
    stage.setSafeArea(settings.safeArea);
}

Pilot::~Pilot() {
    // Comes first, while the clock, the language and the listener still hold. An own folder is
    // deleted only after this body, so it still exists during the shutdown.
    if (started_) stage.shutdown();
    Log::setListener(nullptr);
    Clock::set({});
    Random::seed({});
    Device::setLanguage("");
    Device::setDpi(0);
    stage.setSafeArea({});
    setTimeZone(timeZoneBefore_);
}

void Pilot::start() {
    // Static, because App keeps its address as the current one. It is taken out again after the
    // launch, so a later pilot finds no App, as this one did; a game's own App stays.
    static EmptyApp emptyApp;
    if (!App::current()) App::setCurrent(&emptyApp);
    started_ = stage.launch();
    if (App::current() == &emptyApp) App::setCurrent(nullptr);
    step();
}

void Pilot::step(int frames, double seconds) {
    for (int i = 0; i < frames; ++i) {
        // The clock moves first, so code that runs in the frame already sees its new time.
        Clock::advance(seconds);
        stage.step(seconds);
        if (watcher_) watcher_();
    }
}

bool Pilot::runUntil(const std::function<bool()>& condition, int limit) {
    for (int i = 0; i < limit; ++i) {
        // Asked before each frame, so nothing is played if the condition holds already. The last
        // check, after the loop, covers the final frame.
        if (condition()) return true;
        step();
    }
    return condition();
}

void Pilot::press(Vec2 point) {
    input.touchDown(point);
    step();
}

void Pilot::move(Vec2 point) {
    input.touchMove(point);
    step();
}

void Pilot::release(Vec2 point) {
    input.touchUp(point);
    step();
}

void Pilot::touch(Vec2 point) {
    press(point);
    release(point);
}

void Pilot::drag(Vec2 from, Vec2 to, int frames) {
    press(from);
    // With 10 frames from x 0 to x 100 the moves go to 10, 20 and so on up to 100. Press and
    // release add a frame each.
    for (int i = 1; i <= frames; ++i) move(from.lerp(to, float(i) / float(frames)));
    release(to);
}

void Pilot::point(Vec2 point, int frames) {
    // Mouse places have y 0 at the upper edge and negative values below: in a window 720 high, y
    // 700 becomes -20.
    input.mouse({point.x, point.y - stage.windowSize().height, 0}, false);
    step(frames);
}

void Pilot::tap(Node* node) {
    // The node must not be null, so check what a search returned before passing it on.
    touch(node->toWorld(node->size() * 0.5f));
}

void Pilot::key(KeyCode code) {
    // Down and up fall into different frames, so the key is held for one whole frame.
    input.key(code, true);
    step();
    input.key(code, false);
    step();
}

void Pilot::type(const std::string& text) {
    input.typed(text);
    step();
}

Node* Pilot::find(const std::function<bool(Node*)>& matches, Node* below) const {
    // A covering page hides the scene from the search, like from a player. The recursion passes
    // `below`, so this choice is made only once.
    Node* start = below ? below : cover.page() ? cover.page() : stage.runningScene();
    // A parent is tested before its children, and the first match ends the search. A function that
    // never matches therefore visits the whole tree, which is how findAll collects.
    if (!start || matches(start)) return start;
    // A copy: `matches` may change the tree.
    const auto children = start->children();
    for (const auto& child : children)
        if (Node* found = find(matches, child)) return found;
    return nullptr;
}

Node* Pilot::findName(const std::string& name, Node* below) const {
    return find([&name](Node* node) { return node->name() == name; }, below);
}

Node* Pilot::findText(const std::string& text, Node* below) const {
    return find(
        [&text](Node* node) {
            auto* label = dynamic_cast<Label*>(node);
            return label && label->text() == text && label->isShown();
        },
        below);
}

Image Pilot::picture() const {
    // The empty image makes screenshot return false.
    if (stage.mode() == Stage::Mode::logic || !stage.runningScene()) return {};
    const Size size = stage.windowSize();
    RenderTexture* texture = RenderTexture::create(int(size.width), int(size.height));
    texture->begin(Colour4::black);
    cover.drawAll(stage.renderer());
    texture->end();
    return texture->toImage();
}

bool Pilot::screenshot(const std::string& path) const {
    const Image image = picture();
    return !image.isEmpty() && image.save(path);
}

std::map<std::string, int> Pilot::liveObjects() {
    std::map<std::string, int> counts;
    // A new name starts at 0, and a class without living objects doesn't appear.
    for (Ref* object : Ref::liveObjects()) ++counts[Ref::className(*object)];
    return counts;
}

std::map<std::string, int> Pilot::liveNodes() {
    std::map<std::string, int> counts;
    for (Ref* object : Ref::liveObjects())
        if (dynamic_cast<Node*>(object)) ++counts[Ref::className(*object)];
    return counts;
}

}  // namespace engine
