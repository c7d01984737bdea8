/*
 * Keeps a tree in which a parent owns its children through RefPtr while a child points back with a
 * plain pointer. Setters of place, size and z store the value and mark the cached transform or
 * child order stale; toParentTransform() and children() do the work when next asked. Actions and
 * schedules go to the shared ticker and listeners to input and events, registered under this node,
 * so the destructor and cleanUp() have to withdraw them. add() and removeFromParent() start the
 * enter and exit calls that run down the tree, and visit() draws it, handing transform, opacity
 * and colour from parent to child.
 */
#include "Engine/Nodes/Node.h"

#include <algorithm>

#include "Engine/Actions/Action.h"
#include "Engine/Graphics/Renderer.h"
#include "Engine/Input/Events.h"
#include "Engine/Input/Input.h"
#include "Engine/Stage/Scene.h"
#include "Engine/Stage/Ticker.h"

namespace engine {

Node* Node::create() {
    return make<Node>();
}

Node::Node() = default;

Node::~Node() {
    ticker.stopActions(this);
    ticker.forget(this);
    removeListeners();
    // A child outlives its parent when somebody else holds a reference to it. Its back pointer
    // must be cleared, or scene() and isShown() would follow a dangling one.
    for (const auto& child : children_) child->parent_ = nullptr;
}

bool Node::init() {
    return true;
}

// --- Place and size

void Node::setPosition(Vec2 position) {
    position_ = position;
    transformDirty_ = true;
}

void Node::setAnchor(Vec2 anchor) {
    anchor_ = anchor;
    transformDirty_ = true;
}

void Node::setSize(Size size) {
    size_ = size;
    transformDirty_ = true;
}

void Node::setScale(float x, float y) {
    scaleX_ = x;
    scaleY_ = y;
    transformDirty_ = true;
}

void Node::setRotation(float degrees) {
    rotation_ = degrees;
    transformDirty_ = true;
}

void Node::setIgnoresAnchorForPosition(bool ignores) {
    ignoresAnchor_ = ignores;
    transformDirty_ = true;
}

// --- Looks

void Node::setOpacity(int opacity) {
    // Clamped before narrowing to eight bits: 300 becomes 255, where a bare cast would give 44.
    opacity_ = std::uint8_t(std::clamp(opacity, 0, 255));
}
void Node::setColour(Colour colour) {
    colour_ = colour;
}
void Node::setCascadeOpacity(bool cascade) {
    cascadeOpacity_ = cascade;
}
void Node::setCascadeColour(bool cascade) {
    cascadeColour_ = cascade;
}

bool Node::isShown() const {
    for (const Node* node = this; node; node = node->parent_)
        if (!node->visible_) return false;
    return true;
}

// --- Tree

Scene* Node::scene() const {
    const Node* top = this;
    while (top->parent_) top = top->parent_;
    // A subtree that hangs under no scene has a plain node at its top, so the cast fails and gives
    // null.
    return dynamic_cast<Scene*>(const_cast<Node*>(top));
}

const std::vector<RefPtr<Node>>& Node::children() const {
    if (unsorted_) {
        unsorted_ = false;
        // std::sort doesn't keep the order of equals, so added_ settles equal z. The vector is
        // sorted in place: a reference taken earlier sees the new order too.
        std::sort(children_.begin(), children_.end(), [](const RefPtr<Node>& a, const RefPtr<Node>& b) {
            return a->z_ != b->z_ ? a->z_ < b->z_ : a->added_ < b->added_;
        });
    }
    return children_;
}

void Node::setZ(int z) {
    if (z_ == z) return;
    z_ = z;
    if (parent_) parent_->unsorted_ = true;
}

void Node::add(Node* child, int z) {
    if (!child || child == this) return;
    const RefPtr<Node> alive = child;
    // Leaving the old parent with keep set spares the actions and schedules. Adding a node to its
    // present parent again also passes here and puts it last among its equals in z.
    child->removeFromParent(true);
    static unsigned added = 0;
    child->added_ = ++added;
    child->z_ = z;
    child->parent_ = this;
    // Equal z needs no sorting, because the newcomer has the highest added_ and belongs at the end
    // anyway. The flag is only ever raised here, so an earlier pending sort isn't lost.
    if (!children_.empty() && children_.back()->z_ > z) unsorted_ = true;
    children_.push_back(alive);
    if (!running_) return;
    child->onEnter();
    const Scene* top = scene();
    // During a transition this is skipped, and the child hears onEntered() later through its
    // parent. running_ is asked again because the child's onEnter() may have taken it off the
    // tree.
    if (top && top->isEntered() && child->running_ && !child->entered_) child->onEntered();
}

void Node::add(Node* child, int z, int tag) {
    if (child) child->setTag(tag);
    add(child, z);
}

void Node::add(Node* child, int z, const std::string& name) {
    if (child) child->setName(name);
    add(child, z);
}

Node* Node::child(int tag) const {
    // Going through children() sorts first, so of several children with the same tag the first in
    // drawing order is found.
    for (const auto& child : children())
        if (child->tag_ == tag) return child;
    return nullptr;
}

Node* Node::child(const std::string& name) const {
    for (const auto& child : children())
        if (child->name_ == name) return child;
    return nullptr;
}

void Node::removeFromParent(bool keep) {
    if (!parent_) return;
    auto& siblings = parent_->children_;
    // The pool keeps this node until the end of the frame: the call may come from one of its own functions, which has
    // yet to finish.
    retain();
    Pool::add(this);
    // The node is cut off before onExit() runs, so an override sees no parent and scene() no
    // longer finds the old scene.
    parent_ = nullptr;
    siblings.erase(std::find(siblings.begin(), siblings.end(), this));
    if (running_) onExit();
    if (!keep) cleanUp();
}

void Node::remove(Node* child, bool keep) {
    if (child && child->parent_ == this) child->removeFromParent(keep);
}

void Node::removeChild(int tag) {
    remove(child(tag));
}
void Node::removeChild(const std::string& name) {
    remove(child(name));
}

void Node::removeAllChildren() {
    // A copy, because each removal erases from children_ and the exit calls may change it further.
    // remove() passes over a child that has moved elsewhere meanwhile.
    const auto leaving = children_;
    for (const auto& child : leaving) remove(child);
}

void Node::cleanUp() {
    ticker.stopActions(this);
    ticker.setUpdating(this, false);
    ticker.unscheduleAll(this);
    removeListeners();
    const auto children = children_;
    for (const auto& child : children) child->cleanUp();
}

// --- Life on the stage

void Node::onEnter() {
    // Set before the children are told: a node added from a child's onEnter() is then entered by
    // add() at once, and the running_ check below keeps it from being entered twice.
    running_ = true;
    const auto children = children_;
    for (const auto& child : children)
        if (child->parent_ == this && !child->running_) child->onEnter();
}

void Node::onEntered() {
    entered_ = true;
    const auto children = children_;
    for (const auto& child : children)
        if (child->parent_ == this && !child->entered_) child->onEntered();
}

void Node::onExit() {
    // Cleared first, so that a child added by some onExit() below isn't entered on a node that is
    // leaving.
    running_ = entered_ = false;
    const auto children = children_;
    for (const auto& child : children)
        if (child->parent_ == this && child->running_) child->onExit();
}

void Node::pause() {
    paused_ = true;
}
void Node::resume() {
    paused_ = false;
}

// --- Time

void Node::setUpdating(bool updating) {
    ticker.setUpdating(this, updating);
}

void Node::schedule(const std::string& name, float interval, std::function<void(float)> function) {
    ticker.schedule(this, name, interval, false, std::move(function));
}

void Node::scheduleOnce(const std::string& name, float delay, std::function<void(float)> function) {
    ticker.schedule(this, name, delay, true, std::move(function));
}

void Node::unschedule(const std::string& name) {
    ticker.unschedule(this, name);
}
void Node::unscheduleAll() {
    ticker.unscheduleAll(this);
}
bool Node::isScheduled(const std::string& name) const {
    return ticker.isScheduled(this, name);
}

Action* Node::run(Action* action) {
    if (action) ticker.add(this, action);
    return action;
}

void Node::stopAll() {
    ticker.stopActions(this);
}
void Node::stop(Action* action) {
    ticker.stopAction(this, action);
}

void Node::stop(int tag) {
    // Ends one action at most, the one that action() finds, even if several share the tag.
    if (Action* running = action(tag)) ticker.stopAction(this, running);
}

Action* Node::action(int tag) const {
    return ticker.action(this, tag);
}
int Node::actionCount() const {
    return ticker.actionCount(this);
}

// --- Input

ListenerHandle Node::listen(TouchListener listener) {
    listens_ = true;
    return input.listen(this, std::move(listener));
}

ListenerHandle Node::listen(KeyListener listener) {
    listens_ = true;
    return input.listen(this, std::move(listener));
}

ListenerHandle Node::listen(MouseListener listener) {
    listens_ = true;
    return input.listen(this, std::move(listener));
}

ListenerHandle Node::listenTo(const std::string& event, std::function<void(void*)> function) {
    listens_ = true;
    return events.listen(this, event, std::move(function));
}

void Node::removeListeners() {
    // Spares nodes that never listened two searches. The flag stays up when a single listener is
    // removed by its handle, so it may be true with none left.
    if (!listens_) return;
    listens_ = false;
    input.removeAll(this);
    events.removeAll(this);
}

// --- Spaces

Transform Node::toParentTransform() const {
    if (transformDirty_) {
        transformDirty_ = false;
        // Negated because rotation_ counts clockwise, while the matrix turns anticlockwise with y
        // pointing up.
        const float angle = toRadians(-rotation_);
        const float cosine = rotation_ == 0 ? 1 : std::cos(angle), sine = rotation_ == 0 ? 0 : std::sin(angle);
        transform_ = {cosine * scaleX_, sine * scaleX_, -sine * scaleY_, cosine * scaleY_, 0, 0};
        const Vec2 pivot = anchorInPoints();
        // Chosen so that the anchor lands on position_; transform_ must still have no offset here.
        // Size 100 x 40, anchor (0.5, 0.5), scale 2, position (200, 100): the pivot (50, 20) maps
        // to (100, 40), so the corner is (100, 60). With ignoresAnchor_ it is (150, 80), which
        // grows the node about its anchor while its unscaled corner stays at (200, 100).
        const Vec2 corner = position_ + (ignoresAnchor_ ? pivot : Vec2()) - transform_.apply(pivot);
        transform_.tx = corner.x;
        transform_.ty = corner.y;
    }
    return transform_;
}

Transform Node::toWorldTransform() const {
    Transform transform = toParentTransform();
    for (const Node* node = parent_; node; node = node->parent_) transform = transform.then(node->toParentTransform());
    return transform;
}

bool Node::containsWorldPoint(Vec2 point) const {
    const Transform transform = toWorldTransform();
    // What is scaled to nothing has no inside.
    if (transform.a * transform.d - transform.b * transform.c == 0) return false;
    // The point is taken into the node's own space, so a rotated node is hit only within its
    // tilted rectangle, not in the larger box around it.
    return Rect({}, size_).contains(transform.inverse().apply(point));
}

Rect Node::box() const {
    return toParentTransform().apply(Rect({}, size_));
}

Rect Node::worldBox() const {
    Rect all = toWorldTransform().apply(ownBox());
    // A node without size, such as a mere group, must not pull its origin into the result. With a
    // group at (0, 0) and one child covering (100, 100) to (110, 110), the answer is the child's
    // box alone.
    bool empty = ownBox().size == Size();
    for (const auto& child : children()) {
        if (!child->isVisible()) continue;
        const Rect box = child->worldBox();
        if (box.size == Size()) continue;
        all = empty ? box : all.merged(box);
        empty = false;
    }
    return all;
}

// --- Drawing

void Node::visit(Renderer& renderer, const Transform& transform, float opacity, Colour colour) {
    if (!visible_) return;
    const Transform own = toParentTransform().then(transform);
    const float ownOpacity = opacity * float(opacity_) / 255;
    const Colour ownColour = colour * colour_;
    // Without the cascade the children start afresh at 1 and white, which also drops what this
    // node inherited from its own ancestors.
    const float childOpacity = cascadeOpacity_ ? ownOpacity : 1;
    const Colour childColour = cascadeColour_ ? ownColour : Colour::white;
    const auto& all = children();
    std::size_t i = 0;
    // children() is sorted by z, so this loop can stop at the first child not below 0 and the last
    // loop goes on from there.
    for (; i < all.size() && all[i]->z_ < 0; ++i) all[i]->visit(renderer, own, childOpacity, childColour);
    // Only the node's own picture is put off; its children are still visited in their normal
    // place. A picture with no opacity is skipped, but its children are not, since they may not
    // inherit it.
    if (globalZ_ > 0)
        renderer.defer(this, own, ownOpacity, ownColour);
    else if (ownOpacity > 0)
        draw(renderer, own, ownOpacity, ownColour);
    for (; i < all.size(); ++i) all[i]->visit(renderer, own, childOpacity, childColour);
}

}  // namespace engine
