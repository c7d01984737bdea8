// Pictures on the graphics card, with premultiplied alpha.
#pragma once

#include <cstdint>
#include <functional>
#include <string>
#include <unordered_map>
#include <vector>

#include "Engine/Base/Geometry.h"
#include "Engine/Base/Ref.h"

namespace engine {

class Image;

class Texture : public Ref {
public:
    // Without a drawing context a texture has only its size, no pixels.
    static Texture* fromImage(const Image& image);
    static Texture* empty(int width, int height);
    ~Texture() override;
    // Copies `part` over the old pixels: its top left corner goes to (x, y), counted from the top left.
    void write(int x, int y, const Image& part);
    // Makes smaller copies of a finished picture. Without them fine lines turn into noise when the picture is shown at
    // less than half its size.
    void smoothWhenSmall();

    int width() const { return width_; }  // texels
    int height() const { return height_; }
    unsigned id() const { return id_; }
    // Texels per point: the content scale for pictures, 1 for all other textures.
    float scale() const { return scale_; }
    void setScale(float scale) { scale_ = scale; }
    Size size() const { return {float(width_) / scale_, float(height_) / scale_}; }

    // The number of the current drawing context, in which new textures are made. 0: there is none, and textures have
    // only a size. A texture that outlives its context has nothing left to free.
    static unsigned context;

private:
    friend class Textures;
    // `premultiplied`: the pixels; null: to be written or drawn later.
    static Texture* create(int width, int height, const std::uint8_t* premultiplied);

    int width_ = 0, height_ = 0;
    unsigned id_ = 0, context_ = 0;
    float scale_ = 1;
};

// The cache of loaded files.
class Textures {
public:
    // Null when the file is missing or isn't a picture.
    Texture* load(const std::string& file);
    // `done` is called in the next frame, once for each file, with null if it couldn't be loaded.
    void loadLater(std::vector<std::string> files, std::function<void(const std::string& file, Texture*)> done);
    // Unknown and empty names do nothing. Sprites keep what they show.
    void remove(const std::string& file);
    void removeUnused();
    void removeAll() { textures_.clear(); }
    // A line for each texture, with its size in memory, for the log.
    std::string describe() const;

private:
    std::unordered_map<std::string, RefPtr<Texture>> textures_;
};

extern Textures& textures;

}  // namespace engine
