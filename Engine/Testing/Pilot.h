// Plays the game without a person: steps frames of a fixed length, touches what a player would touch, and
// tells what is on the stage.
#pragma once

#include <functional>
#include <map>
#include <optional>
#include <string>
#include <vector>

#include "Engine/Graphics/Image.h"
#include "Engine/Input/Listeners.h"
#include "Engine/Stage/Stage.h"
#include "Engine/Testing/TemporaryFolder.h"

namespace engine {

class Node;

class Pilot {
public:
    struct Settings {
        Stage::Mode mode = Stage::Mode::logic;
        int width = 1280;
        int height = 720;
        std::string dataFolder;
        std::string writableFolder;  // empty: a new one, deleted with the pilot
        std::string language = "en";
        std::string timeZone = "UTC";
        float dpi = 0;                 // 0: a third of the window's height
        std::optional<Rect> safeArea;  // nothing: the whole window
        std::uint64_t seed = 1;
        std::int64_t clock = 1750000000;  // moves with the frames
    };

    // Sets the stage up. start() then launches the current App, or shows an empty scene if there is none.
    explicit Pilot(Settings settings);
    Pilot() : Pilot(Settings{}) {}
    ~Pilot();  // shuts down
    void start();

    void step(int frames = 1, double seconds = 1.0 / 30);
    // `watcher` is called after every frame.
    void setWatcher(std::function<void()> watcher) { watcher_ = std::move(watcher); }
    // Plays until the condition holds; false when the limit (frames) was reached first.
    bool runUntil(const std::function<bool()>& condition, int limit = 3000);

    // All points are in world space.
    void touch(Vec2 point);
    void press(Vec2 point);
    void move(Vec2 point);
    void release(Vec2 point);
    void drag(Vec2 from, Vec2 to, int frames = 10);
    // Moves the mouse to `point`, with no button pressed, and plays that many frames. With 0 the move arrives in the
    // next frame.
    void point(Vec2 point, int frames = 1);
    // Touches the node's centre. Whatever lies on top there gets the touch, so a test notices when a button is covered.
    void tap(Node* node);
    void key(KeyCode code);
    void type(const std::string& text);

    // The first match in `below`, by default in the running scene or the page that covers it. Null when there is none.
    Node* find(const std::function<bool(Node*)>& matches, Node* below = nullptr) const;
    Node* findName(const std::string& name, Node* below = nullptr) const;
    Node* findText(const std::string& text, Node* below = nullptr) const;  // a label that shows it
    template <class T>
    T* find(Node* below = nullptr) const {
        return static_cast<T*>(find([](Node* node) { return dynamic_cast<T*>(node) != nullptr; }, below));
    }
    template <class T>
    std::vector<T*> findAll(Node* below = nullptr) const {
        std::vector<T*> all;
        find(
            [&all](Node* node) {
                if (auto* match = dynamic_cast<T*>(node)) all.push_back(match);
                return false;
            },
            below);
        return all;
    }

    Image picture() const;  // the stage as it looks now; empty without graphics
    bool screenshot(const std::string& path) const;

    // How many objects of each class are alive.
    static std::map<std::string, int> liveObjects();
    // The same for nodes alone. While an empty scene is running, it should be the only one: any other node has leaked.
    static std::map<std::string, int> liveNodes();
    const std::vector<std::string>& errors() const { return errors_; }  // log lines of level error
    const std::vector<std::string>& lines() const { return lines_; }
    const std::string& writableFolder() const { return folder_; }

private:
    std::optional<TemporaryFolder> ownFolder_;
    std::string folder_;
    std::optional<std::string> timeZoneBefore_;
    bool started_ = false;
    std::function<void()> watcher_;
    std::vector<std::string> errors_, lines_;
};

}  // namespace engine
