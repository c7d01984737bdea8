// What the things in the shop ask of the screen that shows the shop.
#pragma once

#include <string>

namespace engine {
class Node;
}

class CounterScreen {
public:
    // Opens the tablet with this app; an empty name: with its home page.
    virtual void openTablet(const std::string& app) = 0;
    // The shop as it looks now, to lie behind a page that covers it.
    virtual engine::Node* takeScreenShot() = 0;

protected:
    ~CounterScreen() = default;
};
