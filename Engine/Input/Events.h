// Named events between parts of the game that don't know each other. Independent of scenes: whoever listens
// hears until he removes his handle.
#pragma once

#include <functional>
#include <string>
#include <vector>

#include "Engine/Input/Listeners.h"

namespace engine {

class Node;

class Events {
public:
    using Function = std::function<void(EventWord)>;

    ListenerHandle listen(const std::string& name, Function function, int priority = 1);
    void remove(ListenerHandle handle);

    // Every listener has run when it returns, by priority, then in order of adding.
    void send(const std::string& name, EventWord word = {});

    // Names of the events sent, for tests; recorded while switched on.
    void record(bool recording);
    const std::vector<std::string>& recorded() const { return recorded_; }

private:
    // A node's listeners end with it: Node::listen.
    friend class Node;
    ListenerHandle listen(Node* node, const std::string& name, Function function);
    void removeAll(Node* node);

    struct Listener {
        ListenerHandle handle;
        std::string name;
        int priority;
        Node* node;
        Function function;
    };
    void blank(const std::function<bool(const Listener&)>& matches);

    std::vector<Listener> listeners_;
    std::vector<std::string> recorded_;
    bool recording_ = false;
    int sending_ = 0;
};

extern Events& events;

}  // namespace engine
