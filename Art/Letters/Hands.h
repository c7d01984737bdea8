// The game's handwriting: the faces that its fonts are cut from. A letter comes from the first that has it.
#pragma once

#include <string>
#include <vector>

namespace letters {

struct Face {
    const char* file;
    double size;    // of the em square, in pixels; differs so that small letters are equally tall
    double spread;  // pixels that a round pen adds on every side of the strokes
};

// All fonts have this size and these lines: screens lay themselves out by them.
constexpr int fontSize = 40, lineHeight = 48, baseline = 37;

inline std::vector<Face> handFor(const std::string& font) {
    if (font.find("Subtitle") != std::string::npos) {
        return {{COMIC_NEUE_FOLDER "/ComicNeue-Regular.otf", 40, 0.25},
                {WENKAI_FOLDER "/LXGWWenKai-Regular.ttf", 38, 0.2}};
    }
    return {{COMIC_NEUE_FOLDER "/ComicNeue-Bold.otf", 40, 0.3}, {WENKAI_FOLDER "/LXGWWenKai-Bold.ttf", 38, 0.7}};
}

// The font of text fields, which take letters of any script.
constexpr const char* vectorFace = WENKAI_FOLDER "/LXGWWenKai-Regular.ttf";

}  // namespace letters
