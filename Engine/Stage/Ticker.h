// Moves on everything that lives by time: first the actions, then updates, then named schedules. Nodes talk
// to it; the game talks to nodes.
#pragma once

#include <functional>
#include <string>
#include <vector>

namespace engine {

class Action;
class Node;

class Ticker {
public:
    void add(Node* node, Action* action);
    void stopActions(Node* node);
    void stopAction(Node* node, const Action* action);
    Action* action(const Node* node, int tag) const;
    int actionCount(const Node* node) const;

    void setUpdating(Node* node, bool updating);
    void schedule(Node* node, const std::string& name, double interval, bool once, std::function<void(float)> function);
    void unschedule(Node* node, const std::string& name);
    void unscheduleAll(Node* node);
    bool isScheduled(const Node* node, const std::string& name) const;

    // Called when the node dies.
    void forget(Node* node);

    void step(double seconds);

private:
    // Nodes with something of one kind to do (actions, updates or schedules), in the order in which they got it. A node
    // that dies leaves a null until the end of the step.
    using List = std::vector<struct Ticks*>;
    Ticks& notes(Node* node);
    static bool isActive(const Ticks& ticks);
    // `name`: null ends all of them.
    void endSchedules(Node* node, const std::string* name);
    template <class Function>
    void walk(List& list, Function function);

    List actors_, updaters_, planners_;
    int walking_ = 0;
    unsigned walk_ = 0;  // the number of the present step; what was added during it waits for the next
};

extern Ticker& ticker;

}  // namespace engine
