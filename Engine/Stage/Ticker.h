// Moves time on for all nodes: first their actions, then update(), then their schedules. Nodes talk to the ticker; the
// game talks to nodes.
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
    // One list for each kind of work: the nodes that have actions, updates or schedules, in the order in which they got
    // some. A node that dies leaves a null until the end of the step.
    using List = std::vector<struct Ticks*>;
    Ticks& notes(Node* node);
    static bool isActive(const Ticks& ticks);
    // `name`: null ends all of them.
    void endSchedules(Node* node, const std::string* name);
    template <class Function>
    void walk(List& list, Function function);

    List actors_, updaters_, planners_;
    int walking_ = 0;
    unsigned walk_ = 0;  // the current step's number; an action or schedule added during it waits for the next
};

extern Ticker& ticker;

}  // namespace engine
