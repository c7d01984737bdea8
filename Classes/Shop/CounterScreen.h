// What the things in the shop want of the screen above them.
#pragma once

#include <string>

namespace engine {
class Node;
}

class CounterScreen {
public:
    // On this app; an empty name: the tablet's home page.
    virtual void openTablet(const std::string& app) = 0;
    // The shop as it looks now, to lie behind a page that covers it.
    virtual engine::Node* takeScreenShot() = 0;

protected:
    ~CounterScreen() = default;
};
