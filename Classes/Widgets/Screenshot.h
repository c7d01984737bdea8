// Pictures of what the player sees: backdrops of popups that fill a screen of their own, and photos.
#pragma once

#include <functional>

namespace engine {
class Node;
class RenderTexture;
}  // namespace engine

// Draws the running scene into a picture the size of the window.
engine::RenderTexture* takePicture();
// Flashes the screen white, with a camera's click. `atTheEnd` is called after the flash: take the photo there.
void flash(engine::Node* screen, std::function<void()> atTheEnd);
