// For translators: finds orders that no kitchen can make.
#pragma once

#include <string>
#include <vector>

namespace engine {
class Node;
}

// Returns one line for each fault in the orders written in `language`.
std::vector<std::string> findFaultyOrders(const std::string& language);
// Shows each fault in a popup over that screen.
void showFaultyOrders(engine::Node* screen, const std::string& language);
