// Pictures that share a sheet. A sheet is a texture and a list of its frames:
//   first line: texture file, width, height; then one line for each frame: name, x, y, width, height in the texture,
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
    // `pixels`: the frame's place in the texture, in texels, y from the top.
    static Frame* create(Texture* texture, const Rect& pixels, bool turned, Vec2 margin, Size fullPixels,
                         const std::string& name = "");
    // A frame of the whole texture.
    static Frame* create(Texture* texture);

    const std::string& name() const { return name_; }
    Texture* texture() const { return texture_; }
    // In points: the full picture, empty margins included.
    Size size() const { return size_; }
    // In points: the part that the sheet holds, counted from the full picture's bottom left.
    const Rect& visibleRect() const { return visibleRect_; }
    // Where in the texture (0 to 1) a point of the visible part lies. `share`: (0, 0) is the part's bottom left, (1, 1)
    // its top right.
    Vec2 coordinates(Vec2 share) const { return origin_ + right_ * share.x + up_ * share.y; }

private:
    RefPtr<Texture> texture_;
    std::string name_;
    Size size_;
    Rect visibleRect_;
    Vec2 origin_, right_, up_;
};

class Frames {
public:
    // `list`: the sheet's file, such as "UI Sprites#0.plist". A missing one is logged.
    bool load(const std::string& list);
    void unload(const std::string& list);
    void unloadAll();
    bool isLoaded(const std::string& list) const;
    // A picture's full size, read from its list alone: without loading the picture. 0 when the list doesn't have it.
    static Size sizeIn(const std::string& list, const std::string& name);

    // Null, without a log line, when no loaded sheet has a frame of this name. If several have one, the sheet loaded
    // last counts.
    Frame* find(const std::string& name) const;
    // Like find(), but logs a missing frame and returns a visible placeholder instead.
    Frame* get(const std::string& name);
    // Like find(), but logs a missing frame.
    Frame* findOrLog(const std::string& name);
    Frame* placeholder();

    // What get() and findOrLog() didn't find, for tests.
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
