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
    // Calls the function at every such event until the handle is removed.
    template <class Freight>
    ListenerHandle listen(const Event<Freight>& event, EventFunction<Freight> function, int priority = 1) {
        return listen(event.name, EventListener<Freight>{std::move(function)}.plain(), priority);
    }
    void remove(ListenerHandle handle);

    // When it returns, every listener has been called: by priority, then in order of adding.
    void send(const Event<>& event) { send(event.name, nullptr); }
    template <class Freight>
    void send(const Event<Freight>& event, const std::type_identity_t<Freight>& freight) {
        send(event.name, const_cast<void*>(static_cast<const void*>(&freight)));
    }

    // From now on notes the names of the events sent, or stops doing so. For tests.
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
