// Pictures that share a sheet. A sheet is a texture and a list of its frames:
//   first line: texture file, width, height; then a line a frame: name, x, y, width, height in the texture,
//   turned (1: stored turned clockwise), left margin, bottom margin, full width, full height. Tabs between,
//   all in pixels.
#pragma once

#include <string>
#include <unordered_map>
#include <vector>

#include "Engine/Graphics/Texture.h"

namespace engine {

class Frame : public Ref {
public:
    static Frame* create(Texture* texture, const Rect& pixels, bool turned, Vec2 margin, Size fullPixels,
                         const std::string& name = "");
    // The whole texture.
    static Frame* create(Texture* texture);

    const std::string& name() const { return name_; }
    Texture* texture() const { return texture_; }
    // In texels, y from the top.
    const Rect& pixels() const { return pixels_; }
    bool isTurned() const { return turned_; }
    // All in points.
    Size size() const;         // the full picture, empty margins included
    Rect visibleRect() const;  // the part that the sheet holds, counted from the full picture's bottom left

private:
    RefPtr<Texture> texture_;
    Rect pixels_;
    bool turned_ = false;
    Vec2 margin_;
    Size fullPixels_;
    std::string name_;
};

class Frames {
public:
    // "UI Sprites#0.plist". A missing list is logged.
    bool load(const std::string& list);
    void unload(const std::string& list);
    void unloadAll();
    bool isLoaded(const std::string& list) const;

    // Null and silent when no loaded sheet has it. Where two have the same name the one loaded last answers.
    Frame* find(const std::string& name) const;
    // As find, but a missing one is logged and answered with a visible placeholder.
    Frame* get(const std::string& name);
    Frame* placeholder();

    // What get() and setFrame() didn't find, for tests.
    std::vector<std::string>& missing() { return missing_; }

private:
    struct Sheet {
        std::string list;
        std::unordered_map<std::string, RefPtr<Frame>> frames;
    };
    std::vector<Sheet> sheets_;
    RefPtr<Frame> placeholder_;
    std::vector<std::string> missing_;
};

extern Frames& frames;

}  // namespace engine
