// Listeners, called by tell() in the order in which they were added. While tell() runs, removed listeners are skipped,
// and added ones are called, too. The list doesn't own them.
#pragma once

#include <algorithm>
#include <vector>

template <class Listener>
class ListenerList {
public:
    // Adding a listener twice changes nothing.
    void add(Listener* listener) {
        if (!contains(listener)) listeners_.push_back(listener);
    }

    void remove(Listener* listener) {
        const auto found = std::find(listeners_.begin(), listeners_.end(), listener);
        if (found == listeners_.end()) return;
        if (telling_ > 0)
            *found = nullptr;  // while tell() runs, the others keep their places
        else
            listeners_.erase(found);
    }

    bool contains(const Listener* listener) const {
        return listener && std::find(listeners_.begin(), listeners_.end(), listener) != listeners_.end();
    }

    bool empty() const {
        return std::none_of(listeners_.begin(), listeners_.end(), [](const Listener* listener) { return listener; });
    }

    template <class Function>
    void tell(Function function) {
        ++telling_;
        for (std::size_t i = 0; i < listeners_.size(); ++i)
            if (listeners_[i]) function(*listeners_[i]);
        if (--telling_ == 0) std::erase(listeners_, nullptr);
    }

private:
    std::vector<Listener*> listeners_;
    int telling_ = 0;
};
