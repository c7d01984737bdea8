/*
 * Brings picture files into memory as rows of RGBA bytes, writes them back and compares them.
 * Loading goes through read(), which decodes a file with SDL_image, and decode(), which converts
 * the result to tightly packed RGBA and lends it to a callback; load() is a callback that copies.
 * measure() tries to get by with the first bytes of the file and decodes only if that fails.
 * Failure shows as false or as an empty image.
 */
#include "Engine/Graphics/Image.h"

#include <SDL_image.h>

#include <cstdio>
#include <cstdlib>
#include <cstring>
#include <memory>

#include "Engine/System/Files.h"
#include "Engine/System/Log.h"

namespace engine {

namespace {

using Surface = std::unique_ptr<SDL_Surface, decltype(&SDL_FreeSurface)>;

// The largest side to believe in: a damaged file may claim any size. Our sheets are far smaller.
constexpr int largestSide = 16384;

Surface read(const std::string& file) {
    Surface surface(nullptr, SDL_FreeSurface);
    const auto bytes = files.read(file);
    if (!bytes) return surface;
    // The 1 lets SDL_image close the stream, even on failure. The stream reads straight from
    // `bytes`, which must live until decoding is done.
    surface.reset(IMG_Load_RW(SDL_RWFromConstMem(bytes->data(), int(bytes->size())), 1));
    if (!surface) Log::warning("image", "%s is no picture: %s", file.c_str(), IMG_GetError());
    return surface;
}

// Each byte is widened before its shift, as a high bit moved by 24 wouldn't fit an int. The bytes
// 0, 0, 5, 0 give 1280.
std::uint32_t bigEndian(const unsigned char* bytes) {
    return std::uint32_t(bytes[0]) << 24 | std::uint32_t(bytes[1]) << 16 | std::uint32_t(bytes[2]) << 8 | bytes[3];
}

}  // namespace

// The pixels belong to the surface and are gone when decode() returns, so `use` must copy what it
// wants to keep. It isn't called on failure.
bool Image::decode(const std::string& file,
                   const std::function<void(int width, int height, std::uint8_t* pixels)>& use) {
    Surface picture = read(file);
    if (!picture) return false;
    // Rows may be padded. Callers take the pixels as one block of width * height * 4 bytes, so a
    // picture 3 wide needs a pitch of exactly 12; anything else is converted.
    if (picture->format->format != SDL_PIXELFORMAT_RGBA32 || picture->pitch != picture->w * 4)
        picture.reset(SDL_ConvertSurfaceFormat(picture.get(), SDL_PIXELFORMAT_RGBA32, 0));
    if (!picture) return false;
    use(picture->w, picture->h, static_cast<std::uint8_t*>(picture->pixels));
    return true;
}

Image Image::load(const std::string& file) {
    Image image;
    decode(file, [&image](int width, int height, const std::uint8_t* pixels) {
        image.width_ = width;
        image.height_ = height;
        image.pixels_.assign(pixels, pixels + std::size_t(width) * std::size_t(height) * 4);
    });
    return image;
}

// On false, `width` and `height` keep their old values.
bool Image::measure(const std::string& file, int& width, int& height) {
    const std::string path = files.fullPath(file);
    if (path.empty()) return false;
    // A PNG begins with its signature and a header that tells width and height: no need to read the rest.
    unsigned char head[24] = {};
    if (std::FILE* opened = std::fopen(path.c_str(), "rb")) {
        const std::size_t count = std::fread(head, 1, sizeof head, opened);
        std::fclose(opened);
        if (count == sizeof head && std::memcmp(head, "\x89PNG\r\n\x1a\n", 8) == 0) {
            // After the 8 bytes of the signature come the header's length and type, 4 bytes each,
            // so the width is at 16 and the height at 20. They are checked while unsigned: cast
            // first, a huge value could turn negative and pass.
            const std::uint32_t w = bigEndian(head + 16), h = bigEndian(head + 20);
            if (w == 0 || h == 0 || w > largestSide || h > largestSide) return false;
            width = int(w);
            height = int(h);
            return true;
        }
    }
    // Other formats, and files too short for the header, are decoded in full just to learn their
    // size.
    const Surface picture = read(file);
    if (!picture) return false;
    width = picture->w;
    height = picture->h;
    return true;
}

bool Image::save(const std::string& path) const {
    if (isEmpty()) return false;
    // The surface borrows the image's pixels without copying them, and SDL_FreeSurface leaves such
    // pixels alone. The const_cast is only for SDL's signature: saving just reads.
    const Surface surface(SDL_CreateRGBSurfaceWithFormatFrom(const_cast<std::uint8_t*>(pixels_.data()), width_, height_,
                                                             32, width_ * 4, SDL_PIXELFORMAT_RGBA32),
                          SDL_FreeSurface);
    if (!surface) return false;
    const std::string extension = Files::extension(path);
    // Written beside the target and then renamed, so a failed save leaves an existing file as it
    // was. The format follows the extension of `path`, since the new name ends in ".new"; whatever
    // isn't JPEG is written as PNG.
    const std::string fresh = path + ".new";
    const int failed = extension == ".jpg" || extension == ".jpeg" ? IMG_SaveJPG(surface.get(), fresh.c_str(), 90)
                                                                   : IMG_SavePNG(surface.get(), fresh.c_str());
    if (failed || std::rename(fresh.c_str(), path.c_str()) != 0) {
        Log::error("image", "can't save %s: %s", path.c_str(), failed ? IMG_GetError() : std::strerror(errno));
        std::remove(fresh.c_str());
        return false;
    }
    return true;
}

// The share of pixels, 0 to 1, in which some channel differs by more than `tolerance`. With a
// tolerance of 2, one pixel of four that is off by 3 gives 0.25, and being off by 2 counts as
// equal. Images of different sizes differ wholly.
double Image::difference(const Image& other, int tolerance) const {
    if (width_ != other.width_ || height_ != other.height_) return 1;
    std::size_t different = 0;
    for (std::size_t i = 0; i < pixels_.size(); i += 4) {
        int largest = 0;
        for (std::size_t channel = 0; channel < 4; ++channel)
            largest = std::max(largest, std::abs(pixels_[i + channel] - other.pixels_[i + channel]));
        different += largest > tolerance;
    }
    // Two empty images are equal; without the check this would be 0 / 0.
    return pixels_.empty() ? 0 : double(different) / (double(pixels_.size()) / 4);
}

}  // namespace engine
