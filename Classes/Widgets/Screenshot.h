// Pictures of what the player sees: backdrops of popups that fill a screen of their own, and photos.
#pragma once

#include <functional>

namespace engine {
class Node;
class RenderTexture;
}  // namespace engine

// As large as the window. Null: the whole running scene.
engine::RenderTexture* takePicture(engine::Node* what = nullptr);
// The screen goes white for a moment, with the camera's sound. `atTheEnd` takes the photo.
void flash(engine::Node* screen, std::function<void()> atTheEnd);
