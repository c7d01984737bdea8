// The game's handwriting: the faces that its fonts are cut from. A letter comes from the first face that has it.
#pragma once

#include <string>
#include <vector>

namespace letters {

struct Face {
    const char* file;
    double size;    // of the em square, in pixels; chosen so that lower-case letters of all faces are equally tall
    double spread;  // pixels that a round pen adds on every side of the strokes
};

// All fonts share this size, line height and baseline, because the screens' layouts depend on them.
constexpr int fontSize = 40, lineHeight = 48, baseline = 37;

inline std::vector<Face> handFor(const std::string& font) {
    if (font.find("Subtitle") != std::string::npos) {
        return {{COMIC_NEUE_FOLDER "/ComicNeue-Regular.otf", 40, 0.25},
                {WENKAI_FOLDER "/LXGWWenKai-Regular.ttf", 38, 0.2}};
    }
    return {{COMIC_NEUE_FOLDER "/ComicNeue-Bold.otf", 40, 0.3}, {WENKAI_FOLDER "/LXGWWenKai-Bold.ttf", 38, 0.7}};
}

// The font for text typed by the player, and for letters that the bitmap fonts lack.
constexpr const char* vectorFace = WENKAI_FOLDER "/LXGWWenKai-Regular.ttf";

}  // namespace letters
