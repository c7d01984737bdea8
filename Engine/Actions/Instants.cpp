/*
 * Wraps small node changes as actions that happen in one go. Each factory hands Call a function
 * and, where there is a way back, its opposite; clone() and reverse() build new Calls from copies
 * of that pair, and act() runs the first of the two on the node.
 */
#include "Engine/Actions/Instants.h"

#include "Engine/Nodes/Sprite.h"

namespace engine {

namespace {

// All instant actions below are of this class: `function` does the thing, `opposite` undoes it.
class Call : public InstantAction {
public:
    using Function = std::function<void(Node*)>;

    static Call* create(Function function, Function opposite = nullptr) {
        auto* action = new Call;
        Pool::add(action);
        action->function_ = std::move(function);
        action->opposite_ = std::move(opposite);
        return action;
    }
    Call* clone() const override { return create(function_, opposite_); }
    // Swapping the pair means that reversing twice gives the first behaviour again. Without an
    // opposite, as for place(), the reverse is a plain copy rather than null.
    Call* reverse() const override { return opposite_ ? create(opposite_, function_) : clone(); }
    void act() override {
        const RefPtr<Call> alive(this);  // the call may drop this action
        function_(node_);
    }

private:
    Function function_, opposite_;
};

void setShown(Node* node, bool shown) {
    node->setVisible(shown);
}

void setMirrored(Node* node, bool flipped) {
    // A node that isn't a Sprite is left as it is.
    if (auto* sprite = dynamic_cast<Sprite*>(node)) sprite->setFlipX(flipped);
}

}  // namespace

InstantAction* place(Vec2 position) {
    return Call::create([position](Node* node) { node->setPosition(position); });
}

InstantAction* show() {
    return Call::create([](Node* node) { setShown(node, true); }, [](Node* node) { setShown(node, false); });
}

InstantAction* hide() {
    return Call::create([](Node* node) { setShown(node, false); }, [](Node* node) { setShown(node, true); });
}

InstantAction* mirror(bool flipped) {
    return Call::create([flipped](Node* node) { setMirrored(node, flipped); },
                        [flipped](Node* node) { setMirrored(node, !flipped); });
}

InstantAction* call(std::function<void()> function) {
    return Call::create([function = std::move(function)](Node*) { function(); });
}

InstantAction* removeSelf() {
    return Call::create([](Node* node) { node->removeFromParent(); });
}

}  // namespace engine
