// The picture that covers a whole screen: the town by day or by night. At Halloween a `seasonal` one has Dracula's
// castle in it.
#pragma once

#include <string>

namespace engine {
class Node;
}

// Adds the picture below everything else on the screen.
void addBackdrop(engine::Node* screen, const std::string& file, bool seasonal = true);
