// What the things in the shop ask of the screen that shows the shop.
#pragma once

#include <string>

namespace engine {
class Node;
}

class CounterScreen {
public:
    // Opens the tablet with this app, or with its home page if `app` is empty.
    virtual void openTablet(const std::string& app) = 0;
    // Returns a picture of the shop as it looks now: the backdrop of a page that opens over it.
    virtual engine::Node* takeScreenShot() = 0;

protected:
    ~CounterScreen() = default;
};
