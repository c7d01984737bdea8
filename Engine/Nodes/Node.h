// A place in the scene tree: position, size, looks, children, actions and schedules.
//
// A child's position is where its anchor lies, counted from the bottom left corner of its parent's box. An override of
// onEnter, onEntered or onExit must call the base class's function, which tells the children.
#pragma once

#include <climits>
#include <functional>
#include <string>
#include <vector>

#include "Engine/Base/Colour.h"
#include "Engine/Base/Geometry.h"
#include "Engine/Base/Ref.h"
#include "Engine/Input/Listeners.h"

namespace engine {

class Action;
class Renderer;
class Scene;
class Touch;

class Node : public Ref {
public:
    static constexpr int noTag = INT_MIN;

    static Node* create();
    Node();
    ~Node() override;
    virtual bool init();

    // --- Place and size
    Vec2 position() const { return position_; }
    virtual void setPosition(Vec2 position);
    void setX(float x) { setPosition({x, position_.y}); }
    void setY(float y) { setPosition({position_.x, y}); }
    // A fraction of the size; changing it leaves the position as it is, so the picture jumps.
    Vec2 anchor() const { return anchor_; }
    virtual void setAnchor(Vec2 anchor);
    Vec2 anchorInPoints() const { return {anchor_.x * size_.width, anchor_.y * size_.height}; }
    // Before scaling.
    Size size() const { return size_; }
    virtual void setSize(Size size);

    float scale() const { return scaleX_; }
    virtual void setScale(float scale) { setScale(scale, scale); }
    virtual void setScale(float x, float y);
    float scaleX() const { return scaleX_; }
    float scaleY() const { return scaleY_; }
    void setScaleX(float x) { setScale(x, scaleY_); }
    // Degrees, clockwise; kept as it is set: -330 stays -330.
    float rotation() const { return rotation_; }
    virtual void setRotation(float degrees);

    // --- Looks. Opacity and colour reach the children only where the cascade is on.
    int opacity() const { return opacity_; }
    virtual void setOpacity(int opacity);  // 0 to 255
    Colour colour() const { return colour_; }
    virtual void setColour(Colour colour);
    void setCascadeOpacity(bool cascade);
    void setCascadeColour(bool cascade);
    bool isVisible() const { return visible_; }
    virtual void setVisible(bool visible) { visible_ = visible; }
    // True when this node and all its ancestors are visible.
    bool isShown() const;

    // --- Names. The engine never uses them itself.
    int tag() const { return tag_; }
    void setTag(int tag) { tag_ = tag; }
    const std::string& name() const { return name_; }
    void setName(const std::string& name) { name_ = name; }

    // --- Tree
    Node* parent() const { return parent_; }
    // The scene that this node is in, or null when it is in none.
    Scene* scene() const;
    // In drawing order: by z, equal z in order of adding.
    const std::vector<RefPtr<Node>>& children() const;
    // A child that still has a parent changes parents and keeps its actions.
    void add(Node* child) { add(child, child ? child->z_ : 0); }
    virtual void add(Node* child, int z);
    void add(Node* child, int z, int tag);
    void add(Node* child, int z, const std::string& name);
    // Searches direct children only. Null when there is none.
    Node* child(int tag) const;
    Node* child(const std::string& name) const;
    template <class T>
    T* child(const std::string& name) const {
        return dynamic_cast<T*>(child(name));
    }
    template <class T>
    T* child(int tag) const {
        return dynamic_cast<T*>(child(tag));
    }
    // Also ends the actions, schedules and listeners of the whole subtree. With `keep` they pause until the node is
    // added again; only named events are still heard. Does nothing without a parent.
    virtual void removeFromParent(bool keep = false);
    virtual void remove(Node* child, bool keep = false);
    void removeChild(int tag);
    void removeChild(const std::string& name);
    virtual void removeAllChildren();

    // Children with a z below 0 are drawn before the parent's own picture.
    int z() const { return z_; }
    void setZ(int z);
    // Above 0: this node's own picture is drawn after the whole normal tree, the highest value last, and no clip cuts
    // it. Children don't inherit this.
    float globalZ() const { return globalZ_; }
    void setGlobalZ(float z) { globalZ_ = z; }

    // --- Life on the stage
    virtual void onEnter();    // called as soon as the node is in the running scene, also after Stage::pop
    virtual void onEntered();  // ... and the transition is over
    virtual void onExit();
    // True from onEnter to onExit: while the node is in the running scene, but not during the transition away from it.
    bool isRunning() const { return running_; }
    // Pauses this node's actions, schedules and update() until resume(). Its children go on.
    virtual void pause();
    virtual void resume();
    bool isPaused() const { return paused_; }

    // --- Time
    virtual void update(float seconds) {}
    // True: update() is called in every frame.
    void setUpdating(bool updating);
    // Calls `function` every `interval` seconds, at most once a frame, and passes it the time since its last call. The
    // first call comes after one interval. A second schedule of the same name replaces this node's first one.
    void schedule(const std::string& name, float interval, std::function<void(float)> function);
    void scheduleOnce(const std::string& name, float delay, std::function<void(float)> function);
    void unschedule(const std::string& name);
    void unscheduleAll();
    bool isScheduled(const std::string& name) const;

    Action* run(Action* action);
    void stopAll();
    void stop(int tag);
    void stop(Action* action);
    Action* action(int tag) const;
    // The node's own actions; a sequence counts as one.
    int actionCount() const;

    // --- Input. Listeners live and die with the node and are asked in reverse drawing order.
    ListenerHandle listen(TouchListener listener);
    ListenerHandle listen(KeyListener listener);
    ListenerHandle listen(MouseListener listener);
    // Calls `function` each time `event` is sent, until the listener is removed or the node dies.
    template <class Freight>
    ListenerHandle listen(const Event<Freight>& event, EventFunction<Freight> function) {
        return listenTo(event.name, EventListener<Freight>{std::move(function)}.plain());
    }
    void removeListeners();

    // --- Spaces. Worked out when asked for, right also for nodes never drawn.
    Transform toParentTransform() const;
    Transform toWorldTransform() const;
    Vec2 toWorld(Vec2 point) const { return toWorldTransform().apply(point); }
    Vec2 fromWorld(Vec2 point) const { return toWorldTransform().inverse().apply(point); }
    Vec2 convert(Vec2 point, const Node* from) const { return fromWorld(from->toWorld(point)); }
    // In the parent's space, with the current scale, rotation and anchor.
    Rect box() const;
    // This node with all visible descendants, in world space.
    Rect worldBox() const;
    // Whether the point (world space) lies in this node's own rectangle.
    bool containsWorldPoint(Vec2 point) const;

    // --- Drawing
    // Draws this node and all below it. `transform` maps the space of the node's parent to the target; `opacity` and
    // `colour` are what the node inherits.
    virtual void visit(Renderer& renderer, const Transform& transform, float opacity, Colour colour);
    // Draws this node's own picture, without its children. `transform` maps the node's space to the target; `opacity`
    // (0 to 1) and `colour` already include the node's own.
    virtual void draw(Renderer& renderer, const Transform& transform, float opacity, Colour colour) {}
    // True: the position is that of the unscaled node's bottom left corner, whatever its anchor is. Layers are placed
    // so.
    void setIgnoresAnchorForPosition(bool ignores);
    // True when the point in world space is hidden from touches by this node's clipping (panels, scroll views).
    virtual bool clipsTouch(Vec2 worldPoint) const { return false; }

protected:
    // This node's own part of worldBox(), in its own space. Nodes whose picture is larger than their size override it.
    virtual Rect ownBox() const { return {{}, size_}; }

private:
    ListenerHandle listenTo(const std::string& event, std::function<void(void*)> function);

    friend class Input;
    friend class Ticker;
    friend class Stage;
    // Ends the actions, schedules and listeners of the whole subtree.
    void cleanUp();

    Vec2 position_;
    Vec2 anchor_;
    Size size_;
    float scaleX_ = 1, scaleY_ = 1, rotation_ = 0;
    float globalZ_ = 0;
    int z_ = 0, tag_ = noTag;
    unsigned added_ = 0;  // counts up: of two with the same z the earlier one is drawn first
    std::uint8_t opacity_ = 255;
    Colour colour_;
    bool visible_ = true, cascadeOpacity_ = false, cascadeColour_ = false, ignoresAnchor_ = false;
    bool running_ = false, entered_ = false, paused_ = false;
    bool listens_ = false;  // has, or had, listeners: most nodes never do
    mutable bool unsorted_ = false;
    mutable bool transformDirty_ = true;
    mutable Transform transform_;
    Node* parent_ = nullptr;
    struct Ticks* ticks_ = nullptr;  // the ticker's notes on this node
    mutable std::vector<RefPtr<Node>> children_;
    std::string name_;
};

}  // namespace engine
