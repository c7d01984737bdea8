// To see what a test sees: GALLERY=folder in the environment saves the pictures there, SIZE=1600x720 sets their size.
#pragma once

#include <cstdio>
#include <cstdlib>
#include <string>

#include "Engine/Graphics/Image.h"
#include "Engine/Testing/Pilot.h"

// The folder for pictures; null when nobody wants any.
inline const char* gallery() {
    return std::getenv("GALLERY");
}

inline engine::Pilot::Settings forGallery(engine::Pilot::Settings settings = {}) {
    if (gallery()) settings.mode = engine::Stage::Mode::offscreen;
    if (const char* size = std::getenv("SIZE")) std::sscanf(size, "%dx%d", &settings.width, &settings.height);
    return settings;
}

inline void keepPicture(const engine::Image& picture, const std::string& name) {
    if (gallery()) picture.save(gallery() + ("/" + name + ".png"));
}
inline void keepPicture(const engine::Pilot& pilot, const std::string& name) {
    if (gallery()) keepPicture(pilot.picture(), name);
}
