#include "Engine/Input/Input.h"

#include <algorithm>
#include <deque>
#include <memory>
#include <set>
#include <unordered_map>
#include <utility>

#include "Engine/Nodes/Node.h"
#include "Engine/Stage/Cover.h"
#include "Engine/Stage/Scene.h"
#include "Engine/Stage/Stage.h"
#include "Engine/System/Device.h"
#include "Engine/Widgets/TextField.h"

namespace engine {

Input& input = *new Input;

namespace {

template <class Kind>
struct Entry {
    ListenerHandle handle;
    Node* node;  // null: the listener has a priority instead
    int priority;
    Kind listener;
    bool removed = false;

    bool hears() const { return !removed && (node ? node->isRunning() && cover.leavesAwake(node) : !cover.page()); }
};

template <class Kind>
using Entries = std::vector<std::shared_ptr<Entry<Kind>>>;

constexpr float hastySeconds = 0.8f;
constexpr float fingerWidth = 0.1f;  // as a fraction of the screen's height
// Some players double-click out of habit. Their second click comes this soon and hits nearly the same place.
constexpr float doubleClickSeconds = 0.4f, doubleClickWidth = fingerWidth / 2;

struct Happening {
    enum Kind { down, moved, up, key, mouse, wheel, typed, erased } kind;
    Vec2 point = {};
    KeyCode code = KeyCode::none;
    bool pressed = false;
    MouseEvent mouseEvent = {};
    std::string text = {};
};

// Collects the node and its descendants in drawing order: those with a global z in `raised`, the others in `normal`.
void collectDrawn(Node* node, std::vector<Node*>& normal, std::vector<Node*>& raised) {
    const auto& children = node->children();
    std::size_t i = 0;
    for (; i < children.size() && children[i]->z() < 0; ++i) collectDrawn(children[i], normal, raised);
    (node->globalZ() > 0 ? raised : normal).push_back(node);
    for (; i < children.size(); ++i) collectDrawn(children[i], normal, raised);
}

std::unordered_map<const Node*, int> drawingOrder() {
    std::unordered_map<const Node*, int> order;
    Scene* front = cover.page() ? cover.page() : stage.runningScene();
    if (!front) return order;
    std::vector<Node*> normal, raised;
    collectDrawn(front, normal, raised);
    std::stable_sort(raised.begin(), raised.end(), [](Node* a, Node* b) { return a->globalZ() < b->globalZ(); });
    normal.insert(normal.end(), raised.begin(), raised.end());
    for (std::size_t i = 0; i < normal.size(); ++i) order.emplace(normal[i], int(i));
    return order;
}

// The listeners to be asked, first to last.
template <class Kind>
Entries<Kind> asked(const Entries<Kind>& all) {
    Entries<Kind> result;
    bool needsOrder = false;
    for (const auto& entry : all) {
        if (!entry->hears()) continue;
        result.push_back(entry);
        needsOrder |= entry->node != nullptr;
    }
    if (result.size() < 2) return result;
    const auto order = needsOrder ? drawingOrder() : std::unordered_map<const Node*, int>();
    const auto place = [&order](const Entry<Kind>& entry) {
        const auto found = order.find(entry.node);
        return found == order.end() ? -1 : found->second;
    };
    std::stable_sort(result.begin(), result.end(), [&](const auto& a, const auto& b) {
        const int left = a->node ? 0 : a->priority, right = b->node ? 0 : b->priority;
        if (left != right) return left < right;
        if (!a->node) return a->handle < b->handle;
        const int leftPlace = place(*a), rightPlace = place(*b);
        return leftPlace != rightPlace ? leftPlace > rightPlace : a->handle > b->handle;
    });
    return result;
}

template <class Kind>
ListenerHandle enlist(Entries<Kind>& entries, Node* node, int priority, Kind listener) {
    const ListenerHandle handle = Input::nextHandle();
    entries.push_back(std::make_shared<Entry<Kind>>(handle, node, priority, std::move(listener)));
    return handle;
}

template <class Kind, class Matches>
void forget(Entries<Kind>& entries, const Matches& matches) {
    Entries<Kind> gone;  // die last: their functions may own nodes, and a dying node calls this function again
    std::erase_if(entries, [&](const auto& entry) {
        if (!matches(*entry)) return false;
        entry->removed = true;  // tells loops over a copy of the list to skip it
        gone.push_back(entry);
        return true;
    });
}

}  // namespace

struct Input::Inside {
    Entries<TouchListener> touches;
    Entries<KeyListener> keys;
    Entries<MouseListener> mice;

    std::deque<Happening> waiting;
    Touch touch;
    bool touching = false;
    float sinceTouch = hastySeconds;
    // A new touch is ignored this soon after the last one and this near to it: something new may have appeared under
    // the finger.
    float deafSeconds = 0, deafWidth = 0;
    bool blocked = false;
    Entries<TouchListener> claimers;
    struct Postponed {
        std::vector<Vec2> way;  // begins where the touch began
        bool ended = false;
    };
    std::deque<Postponed> postponed;
    // True: the current touch will be repeated later.
    bool isTouchPostponed() const { return !postponed.empty() && !postponed.back().ended; }
    std::set<KeyCode> keysDown;
    TextField* field = nullptr;

    template <class Matches>
    void forgetAll(const Matches& matches) {
        forget(touches, matches);
        forget(keys, matches);
        forget(mice, matches);
    }
    // True while scenes change, unless a page (see Cover.h) lies over them.
    bool isDeaf() const { return !cover.page() && (blocked || stage.isChanging()); }
    // True for a second tap that must be ignored: it comes so soon after the first, and so near to it, that the player
    // can't have read what is there now.
    bool isSecondTap(Vec2 point) const {
        return sinceTouch < deafSeconds && point.distance(touch.location_) < deafWidth * stage.windowSize().height;
    }
    void begin(Vec2 point);
    void tell(std::function<void(Touch&)> TouchListener::*phase);
    void move(Vec2 point);
    void end(Vec2 point);
    void press(KeyCode code, bool pressed);
    void mouse(const MouseEvent& event, bool wheel);
};

float Touch::tapRadius() {
    constexpr float inches = 0.09f;
    return Device::dpi() * inches;
}

ListenerHandle Input::nextHandle() {
    static ListenerHandle last = 0;
    return ++last;
}

Input::Inside& Input::inside() {
    if (!inside_) inside_ = new Inside;
    return *inside_;
}

ListenerHandle Input::listen(Node* node, TouchListener listener) {
    return enlist(inside().touches, node, 0, std::move(listener));
}

ListenerHandle Input::listen(Node* node, KeyListener listener) {
    return enlist(inside().keys, node, 0, std::move(listener));
}

ListenerHandle Input::listen(Node* node, MouseListener listener) {
    return enlist(inside().mice, node, 0, std::move(listener));
}

ListenerHandle Input::listen(TouchListener listener, int priority) {
    return enlist(inside().touches, nullptr, priority, std::move(listener));
}

ListenerHandle Input::listen(KeyListener listener, int priority) {
    return enlist(inside().keys, nullptr, priority, std::move(listener));
}

ListenerHandle Input::listen(MouseListener listener, int priority) {
    return enlist(inside().mice, nullptr, priority, std::move(listener));
}

void Input::remove(ListenerHandle handle) {
    inside().forgetAll([handle](const auto& entry) { return entry.handle == handle; });
}

void Input::removeAll(Node* node) {
    inside().forgetAll([node](const auto& entry) { return entry.node == node; });
}

void Input::setSwallow(ListenerHandle handle, bool swallow) {
    for (const auto& entry : inside().touches)
        if (entry->handle == handle) entry->listener.swallow = swallow;
}

// --- What comes in

void Input::touchDown(Vec2 point) {
    inside().waiting.push_back({.kind = Happening::down, .point = point});
}

void Input::touchMove(Vec2 point) {
    // Merges all moves of a frame into one, even if a key came between them: listeners work out the finger's speed as
    // one move divided by the frame's time.
    auto& waiting = inside().waiting;
    const auto last = std::find_if(waiting.rbegin(), waiting.rend(), [](const Happening& one) {
        return one.kind == Happening::down || one.kind == Happening::moved || one.kind == Happening::up;
    });
    if (last != waiting.rend() && last->kind == Happening::moved)
        last->point = point;
    else
        waiting.push_back({.kind = Happening::moved, .point = point});
}

void Input::touchUp(Vec2 point) {
    inside().waiting.push_back({.kind = Happening::up, .point = point});
}

void Input::key(KeyCode code, bool pressed) {
    inside().waiting.push_back({.kind = Happening::key, .code = code, .pressed = pressed});
}

void Input::mouse(const MouseEvent& event, bool wheel) {
    auto& waiting = inside().waiting;
    // A good mouse reports many times a frame: only the last place counts.
    if (!wheel && !waiting.empty() && waiting.back().kind == Happening::mouse) waiting.pop_back();
    waiting.push_back({.kind = wheel ? Happening::wheel : Happening::mouse, .mouseEvent = event});
}

void Input::typed(const std::string& text) {
    inside().waiting.push_back({.kind = Happening::typed, .text = text});
}

void Input::erased() {
    inside().waiting.push_back({.kind = Happening::erased});
}

bool Input::isTouching() const {
    return inside().touching;
}

void Input::setBlocked(bool blocked) {
    inside().blocked = blocked;
}

void Input::cancelTouch() {
    Inside& in = inside();
    in.postponed.clear();
    in.deafSeconds = hastySeconds;
    in.deafWidth = fingerWidth;
    if (!in.touching) return;
    in.touching = false;
    in.tell(&TouchListener::cancelled);
    in.claimers.clear();
}

void Input::expectTouch() {
    inside().deafSeconds = 0;
}

void Input::ignoreDoubleClick() {
    if (inside().deafSeconds > 0) return;
    inside().deafSeconds = doubleClickSeconds;
    inside().deafWidth = doubleClickWidth;
}

void Input::postponeTouch() {
    inside().postponed.push_back({{inside().touch.start_}});
}

bool Input::repeatTouch() {
    Inside& in = inside();
    auto waiting = std::exchange(in.postponed, {});
    if (waiting.empty() || in.isDeaf()) return false;
    const Inside::Postponed first = std::move(waiting.front());
    waiting.pop_front();
    in.touching = false;
    in.begin(first.way.front());
    for (const Vec2 point : first.way) in.move(point);
    if (first.ended) in.end(first.way.back());
    // If this touch has opened a popup, the other touches are dropped: the popup must not get them.
    if (in.deafSeconds == 0 && in.postponed.empty()) in.postponed = std::move(waiting);
    return true;
}

void Input::forgetPostponedTouches() {
    inside().postponed.clear();
}

void Input::releaseKeys() {
    for (const KeyCode code : std::set<KeyCode>(inside().keysDown)) inside().press(code, false);
    inside().keysDown.clear();
}

// --- Who hears of it

void Input::Inside::begin(Vec2 point) {
    // After a slow frame two taps arrive at once: the second must not open the next screen again.
    if (touching || isDeaf() || isSecondTap(point)) return;
    touching = true;
    deafSeconds = 0;
    sinceTouch = 0;  // set here, too: deliver() doesn't notice a touch that begins and ends in the same frame
    touch.start_ = touch.location_ = touch.previous_ = point;
    claimers.clear();
    for (const auto& entry : asked(touches)) {
        if (!entry->hears() || !entry->listener.began) continue;
        const RefPtr<Node> alive = entry->node;
        const auto began = entry->listener.began;
        if (!began(touch)) continue;
        // The handler has cancelled the touch, e.g. by opening a popup.
        if (!touching) return;
        claimers.push_back(entry);
        if (entry->listener.swallow) break;
    }
    if (!isTouchPostponed()) postponed.clear();
}

void Input::Inside::tell(std::function<void(Touch&)> TouchListener::*phase) {
    const auto told = claimers;
    for (const auto& entry : told) {
        if (!entry->hears()) continue;
        const RefPtr<Node> alive = entry->node;
        const auto function = entry->listener.*phase;
        if (function) function(touch);
    }
}

void Input::Inside::move(Vec2 point) {
    if (!touching || point == touch.location_) return;
    touch.previous_ = touch.location_;
    touch.location_ = point;
    if (isTouchPostponed()) postponed.back().way.push_back(point);
    tell(&TouchListener::moved);
}

void Input::Inside::end(Vec2 point) {
    if (!touching) return;
    touch.previous_ = touch.location_;
    touch.location_ = point;
    touching = false;
    if (isTouchPostponed()) postponed.back().way.push_back(point), postponed.back().ended = true;
    tell(&TouchListener::ended);
    if (!touching) claimers.clear();
}

void Input::Inside::press(KeyCode code, bool pressed) {
    if (pressed ? isDeaf() : blocked && !cover.page()) return;
    if (pressed)
        keysDown.insert(code);
    else
        keysDown.erase(code);
    KeyEvent event;
    for (const auto& entry : asked(keys)) {
        if (!entry->hears()) continue;
        const RefPtr<Node> alive = entry->node;
        const auto function = pressed ? entry->listener.pressed : entry->listener.released;
        if (function) function(code, event);
        if (event.isStopped()) return;
    }
}

void Input::Inside::mouse(const MouseEvent& event, bool wheel) {
    if (blocked && !cover.page()) return;
    for (const auto& entry : asked(mice)) {
        if (!entry->hears()) continue;
        const RefPtr<Node> alive = entry->node;
        const auto function = wheel ? entry->listener.scrolled : entry->listener.moved;
        if (function) function(event);
    }
}

void Input::deliver() {
    Inside& in = inside();
    in.sinceTouch = in.touching ? 0 : in.sinceTouch + stage.frameTime();
    if (in.waiting.empty()) return;
    // Input that the handlers send while they run waits for the next frame.
    auto arrived = std::move(in.waiting);
    in.waiting.clear();
    for (const Happening& happening : arrived) {
        switch (happening.kind) {
            case Happening::down:
                in.begin(happening.point);
                break;
            case Happening::moved:
                in.move(happening.point);
                break;
            case Happening::up:
                in.end(happening.point);
                break;
            case Happening::key:
                in.press(happening.code, happening.pressed);
                break;
            case Happening::mouse:
                in.mouse(happening.mouseEvent, false);
                break;
            case Happening::wheel:
                in.mouse(happening.mouseEvent, true);
                break;
            case Happening::typed:
                if (in.field) in.field->insert(happening.text);
                break;
            case Happening::erased:
                if (in.field) in.field->erase();
                break;
        }
    }
}

void Input::forgetLastGame() {
    inside().waiting.clear();
    inside().sinceTouch = hastySeconds;
}

void Input::setField(TextField* field) {
    inside().field = field;
}
TextField* Input::field() const {
    return inside().field;
}

}  // namespace engine
