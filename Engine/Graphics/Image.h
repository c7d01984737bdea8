// Pixels in memory: straight alpha, four bytes a pixel, top row first.
#pragma once

#include <cstdint>
#include <functional>
#include <string>
#include <vector>

namespace engine {

class Image {
public:
    Image() = default;
    Image(int width, int height) : width_(width), height_(height), pixels_(std::size_t(width) * height * 4) {}

    // Looks for the file in the search paths. Empty when there is no such picture.
    static Image load(const std::string& file);
    // Calls `use` with the decoder's own pixels, which `use` may change. They aren't copied: opening a day reads forty
    // megabytes. False when there is no such picture.
    static bool decode(const std::string& file,
                       const std::function<void(int width, int height, std::uint8_t* pixels)>& use);
    // Finds out width and height, for a PNG without reading the pixels. False when there is no such picture.
    static bool measure(const std::string& file, int& width, int& height);
    // ".png" keeps the alpha, ".jpg" doesn't.
    bool save(const std::string& path) const;

    bool isEmpty() const { return pixels_.empty(); }
    int width() const { return width_; }
    int height() const { return height_; }
    std::uint8_t* pixel(int x, int y) { return &pixels_[(std::size_t(y) * width_ + x) * 4]; }
    const std::uint8_t* pixel(int x, int y) const { return &pixels_[(std::size_t(y) * width_ + x) * 4]; }
    const std::vector<std::uint8_t>& pixels() const { return pixels_; }

    // The share of pixels that differ by more than the tolerance in any channel; 1 when the sizes differ.
    double difference(const Image& other, int tolerance) const;

private:
    int width_ = 0, height_ = 0;
    std::vector<std::uint8_t> pixels_;
};

}  // namespace engine
