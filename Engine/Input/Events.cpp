#include "Engine/Input/Events.h"

#include <algorithm>

#include "Engine/Input/Input.h"

namespace engine {

Events& events = *new Events;

ListenerHandle Events::listen(const std::string& name, Function function, int priority) {
    listeners_.push_back({Input::nextHandle(), name, priority, nullptr, std::move(function)});
    return listeners_.back().handle;
}

ListenerHandle Events::listen(Node* node, const std::string& name, Function function) {
    const ListenerHandle handle = listen(name, std::move(function), 1);
    listeners_.back().node = node;
    return handle;
}

void Events::blank(const std::function<bool(const Listener&)>& matches) {
    // Keeps the removed functions until the loop is over. They may own nodes, and a dying node removes its own
    // listeners: that would start this loop again.
    std::vector<Function> gone;
    for (Listener& listener : listeners_) {
        if (listener.handle == 0 || !matches(listener)) continue;
        listener.handle = 0;
        gone.push_back(std::move(listener.function));
    }
    // send() knows listeners by their place in the list: while it runs, removed ones stay as blanks.
    if (sending_ == 0) std::erase_if(listeners_, [](const Listener& listener) { return listener.handle == 0; });
}

void Events::remove(ListenerHandle handle) {
    blank([handle](const Listener& listener) { return listener.handle == handle; });
}

void Events::removeAll(Node* node) {
    blank([node](const Listener& listener) { return listener.node == node; });
}

void Events::send(const std::string& name, void* freight) {
    if (recording_) recorded_.push_back(name);
    std::vector<std::pair<int, std::size_t>> told;
    for (std::size_t i = 0; i < listeners_.size(); ++i)
        if (listeners_[i].handle != 0 && listeners_[i].name == name) told.emplace_back(listeners_[i].priority, i);
    std::sort(told.begin(), told.end());
    ++sending_;
    for (const auto& [priority, index] : told) {
        if (listeners_[index].handle == 0) continue;
        const Function function = listeners_[index].function;  // a copy: it may remove itself or make the list grow
        function(freight);
    }
    if (--sending_ == 0) blank([](const Listener&) { return false; });
}

void Events::record(bool recording) {
    recording_ = recording;
    recorded_.clear();
}

}  // namespace engine
