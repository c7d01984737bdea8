// Named events between parts of the game that don't know each other. Independent of scenes.
#pragma once

#include <functional>
#include <string>
#include <type_traits>
#include <vector>

#include "Engine/Input/Listeners.h"

namespace engine {

class Node;

class Events {
public:
    // Calls `function` each time `event` is sent, until the listener is removed.
    template <class Freight>
    ListenerHandle listen(const Event<Freight>& event, EventFunction<Freight> function, int priority = 1) {
        return listen(event.name, EventListener<Freight>{std::move(function)}.plain(), priority);
    }
    void remove(ListenerHandle handle);

    // Returns when every listener has been called: lowest priority first, then in the order in which they were added.
    void send(const Event<>& event) { send(event.name, nullptr); }
    template <class Freight>
    void send(const Event<Freight>& event, const std::type_identity_t<Freight>& freight) {
        send(event.name, const_cast<void*>(static_cast<const void*>(&freight)));
    }

    // True: from now on notes the names of the events sent. Either way, forgets those noted before. For tests.
    void record(bool recording);
    const std::vector<std::string>& recorded() const { return recorded_; }

private:
    using Function = std::function<void(void*)>;
    ListenerHandle listen(const std::string& name, Function function, int priority);
    void send(const std::string& name, void* freight);
    // For Node::listen, whose listeners end with the node.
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
