/*
 * Trims painted pictures to their visible pixels, packs them into textures and writes each texture
 * as a PNG, along with a text list that tells where its pictures lie. A Cutting does the trimming.
 * writeAtlas then goes from tall to short, asks a Skyline for a place for each, copies the pixels
 * there and starts another texture with whatever found no room. Pixels are cairo's 32-bit words,
 * alpha in the highest byte and colours premultiplied, until writePng converts them. Files are
 * written under a second name and renamed once complete.
 */
#include "Workshop/Atlas.h"

#include <png.h>

#include <algorithm>
#include <cmath>
#include <cstdio>
#include <cstring>
#include <filesystem>
#include <numeric>

namespace art {

namespace {
constexpr int kLargest = 2048;  // the widest and tallest texture that every phone supports
constexpr int kGap = 2;         // pixels between pictures, so that scaled ones don't bleed into each other

// As 0, 0 is a valid place, `taken` is what tells a placed picture from one that is still waiting.
struct Place {
    int x = 0, y = 0;
    bool taken = false;
};

// Packs pictures into a strip of the given width, each as near to the top as it fits.
class Skyline {
public:
    Skyline(int width, int height) : height_(height), heights_(static_cast<size_t>(width), 0) {}

    bool put(int width, int height, Place& place) {
        // One more than the lowest row at which the picture still fits, so that top < best also
        // checks the height. In a strip of 2048, a picture of 100 starts with 1949: row 1948 is
        // still accepted and ends exactly at 2048.
        int best = height_ - height + 1, at = -1;
        int last = static_cast<int>(heights_.size()) - width;
        for (int x = 0; x <= last;) {
            int top = 0, highest = x;
            for (int i = x; i < x + width; ++i) {
                // With >=, the rightmost of equally full columns counts, which makes the next jump
                // as long as possible. For heights 5 5 9 9 0 0 0 and a width of 3, x goes from 0
                // to 3 and then to 4, where the picture fits at the top.
                if (heights_[static_cast<size_t>(i)] >= top) {
                    top = heights_[static_cast<size_t>(i)];
                    highest = i;
                }
            }
            if (top < best) {
                best = top;
                at = x;
            }
            // As long as the picture covers the fullest column, it can't move up, so the search goes on to the right of
            // that column.
            x = top == 0 ? last + 1 : highest + 1;
        }
        // Either the picture is wider than the strip or no spot leaves enough height. Nothing has
        // changed then, so the caller can go on with smaller pictures.
        if (at < 0) return false;
        std::fill_n(heights_.begin() + at, width, best + height);
        used_ = std::max(used_, best + height);
        place = {at, best, true};
        return true;
    }
    int used() const { return used_; }

private:
    int height_, used_ = 0;
    // For each column of pixels, the first row that is free down to the bottom. Gaps that a wide
    // picture covers are not filled later.
    std::vector<int> heights_;
};

// Copies the picture. Where it reaches the edge of its canvas, its outermost pixels are repeated once, so that pictures
// side by side or stretched show no seam.
void copy(const Cutting& from, std::vector<unsigned>& to, int toWidth, int toHeight, Place place) {
    // An edge counts only if trimming left it at the border of the canvas. The repeated pixel
    // falls into the margin of kGap / 2 that writeAtlas leaves around each picture.
    int before = from.left == 0 ? 1 : 0, above = from.top == 0 ? 1 : 0;
    int behind = from.left + from.width == from.fullWidth ? 1 : 0;
    int below = from.top + from.height == from.fullHeight ? 1 : 0;
    for (int y = -above; y < from.height + below; ++y) {
        int targetY = place.y + y;
        if (targetY < 0 || targetY >= toHeight) continue;
        // Row -1 reads row 0, and the row after the last reads the last; the columns do the same
        // below, so corners are repeated too.
        const unsigned* row = &from.pixels[static_cast<size_t>(std::clamp(y, 0, from.height - 1) * from.width)];
        for (int x = -before; x < from.width + behind; ++x) {
            int targetX = place.x + x;
            if (targetX < 0 || targetX >= toWidth) continue;
            to[static_cast<size_t>(targetY) * static_cast<size_t>(toWidth) + static_cast<size_t>(targetX)] =
                row[std::clamp(x, 0, from.width - 1)];
        }
    }
}
}  // namespace

Cutting::Cutting(std::string name, cairo_surface_t* surface) : name(std::move(name)) {
    // Cairo may still hold back drawing; it has to be finished before the pixels are read
    // directly.
    cairo_surface_flush(surface);
    const unsigned char* data = cairo_image_surface_get_data(surface);
    int stride = cairo_image_surface_get_stride(surface);
    fullWidth = cairo_image_surface_get_width(surface);
    fullHeight = cairo_image_surface_get_height(surface);
    // These begin at impossible values, so the first visible row sets them all. If right is still
    // -1 afterwards, nothing is visible.
    int right = -1, bottom = -1;
    left = fullWidth;
    top = fullHeight;
    for (int y = 0; y < fullHeight; ++y) {
        const auto* row = reinterpret_cast<const unsigned*>(data + y * stride);
        int first = 0, last = fullWidth - 1;
        while (first < fullWidth && row[first] >> 24 == 0) ++first;
        if (first == fullWidth) continue;
        while (row[last] >> 24 == 0) --last;
        left = std::min(left, first);
        right = std::max(right, last);
        top = std::min(top, y);
        bottom = y;
    }
    // An entirely clear picture becomes a single clear pixel, with width and height left at 1. It
    // thus still gets a place and a line in the list.
    if (right < 0) {
        left = top = 0;
        pixels.assign(1, 0);
        return;
    }
    width = right - left + 1;
    height = bottom - top + 1;
    pixels.resize(static_cast<size_t>(width * height));
    for (int y = 0; y < height; ++y) {
        // Goes row by row because the surface's rows may be padded: stride can be more than
        // fullWidth * 4.
        std::memcpy(&pixels[static_cast<size_t>(y * width)], data + (top + y) * stride + left * 4,
                    static_cast<size_t>(width) * 4);
    }
}

// Each round fills one texture and passes on the indices that are left; the cuttings themselves
// stay unchanged. Without any cuttings it writes nothing, removes old parts from #0 on and returns
// 0, just as after a failure.
int writeAtlas(const std::string& folder, const std::string& name, std::vector<Cutting>& cuttings) {
    std::vector<size_t> order(cuttings.size());
    std::iota(order.begin(), order.end(), 0);
    // Tall pictures first leave fewer gaps beneath the skyline. The stable sort keeps equal
    // heights in the given order, so the same input is packed the same way again.
    std::stable_sort(order.begin(), order.end(),
                     [&](size_t a, size_t b) { return cuttings[a].height > cuttings[b].height; });
    int part = 0;
    for (; !order.empty(); ++part) {
        double area = 0;
        int widest = 0;
        for (size_t i : order) {
            area += (cuttings[i].width + kGap) * double(cuttings[i].height + kGap);
            widest = std::max(widest, cuttings[i].width + kGap);
        }
        // Aims at a square with 5% to spare for gaps. 100 pictures of 62 x 62 take 64 x 64 each
        // with their gap: the root of 409600 * 1.05 gives a width of 655.
        int width = std::clamp(static_cast<int>(std::sqrt(area * 1.05)), widest, kLargest);
        std::vector<Place> places(cuttings.size());
        std::vector<size_t> left;
        Skyline skyline(width, kLargest);
        for (size_t i : order) {
            if (!skyline.put(cuttings[i].width + kGap, cuttings[i].height + kGap, places[i])) left.push_back(i);
        }
        // If not even one picture found a place in an empty texture, another round would end the
        // same way and the loop would go on forever.
        if (left.size() == order.size()) {
            std::fprintf(stderr, "%s: %s is too large for a texture\n", name.c_str(), cuttings[left[0]].name.c_str());
            return 0;
        }
        int height = std::min(skyline.used(), kLargest);
        std::vector<unsigned> texture(static_cast<size_t>(width) * static_cast<size_t>(height));
        std::string file = name + "#" + std::to_string(part);
        std::string list = file + ".png\t" + std::to_string(width) + "\t" + std::to_string(height) + "\n";
        for (size_t i : order) {
            if (!places[i].taken) continue;
            const Cutting& c = cuttings[i];
            // Half the gap goes to each side, so a picture placed at 0, 0 starts at pixel 1, 1.
            Place place{places[i].x + kGap / 2, places[i].y + kGap / 2, true};
            copy(c, texture, width, height, place);
            list += c.name;
            // The seventh number is the count of clear rows below the visible part, measured from
            // the bottom: on a canvas 100 high, with top 10 and height 60, it is 30.
            for (int number : {place.x, place.y, c.width, c.height, 0, c.left, c.fullHeight - c.top - c.height,
                               c.fullWidth, c.fullHeight}) {
                list += "\t" + std::to_string(number);
            }
            list += "\n";
        }
        // The texture goes out before its list, so a new list has its PNG beside it. After a
        // failure, parts already written stay.
        if (!writePng(folder + file + ".png", texture, width, height)) return 0;
        if (!writeText(folder + file + ".plist", list)) return 0;
        order = left;
    }
    // Removes what an earlier, larger version of the sheet left behind.
    for (int old = part;; ++old) {
        std::string file = folder + name + "#" + std::to_string(old);
        if (!std::filesystem::remove(file + ".plist")) break;
        std::filesystem::remove(file + ".png");
    }
    return part;
}

bool writePng(const std::string& file, const std::vector<unsigned>& pixels, int width, int height) {
    std::string fresh = file + ".new";
    FILE* out = std::fopen(fresh.c_str(), "wb");
    if (!out) {
        std::perror(fresh.c_str());
        return false;
    }
    png_structp png = png_create_write_struct(PNG_LIBPNG_VER_STRING, nullptr, nullptr, nullptr);
    png_infop info = png_create_info_struct(png);
    std::vector<unsigned char> row(static_cast<size_t>(width) * 4);
    // libpng reports errors by jumping back to this line, where setjmp then returns something
    // other than 0 and the writing is skipped. `row` is created before it, so the jump doesn't
    // bypass its destructor.
    bool written = !setjmp(png_jmpbuf(png));
    if (written) {
        png_init_io(png, out);
        // Compresses lightly: the file is a little larger, but quick to write and to read.
        png_set_compression_level(png, 2);
        png_set_filter(png, 0, PNG_FILTER_SUB);
        png_set_IHDR(png, info, static_cast<png_uint_32>(width), static_cast<png_uint_32>(height), 8,
                     PNG_COLOR_TYPE_RGB_ALPHA, PNG_INTERLACE_NONE, PNG_COMPRESSION_TYPE_DEFAULT,
                     PNG_FILTER_TYPE_DEFAULT);
        png_write_info(png, info);
        for (int y = 0; y < height; ++y) {
            const unsigned* from = &pixels[static_cast<size_t>(y) * static_cast<size_t>(width)];
            unsigned char* to = row.data();
            for (int x = 0; x < width; ++x, to += 4) {
                unsigned pixel = from[x], alpha = pixel >> 24;
                if (alpha == 0) {
                    to[0] = to[1] = to[2] = to[3] = 0;
                    continue;
                }
                for (int i = 0; i < 3; ++i) {
                    unsigned channel = (pixel >> (16 - 8 * i)) & 255;
                    // PNG wants colours that are not multiplied by alpha. Half of alpha is added
                    // to round: channel 64 at alpha 128 gives (16320 + 64) / 128 = 128. Clear
                    // pixels are dealt with above, as they would divide by zero.
                    to[i] = static_cast<unsigned char>(std::min(255u, (channel * 255 + alpha / 2) / alpha));
                }
                to[3] = static_cast<unsigned char>(alpha);
            }
            png_write_row(png, row.data());
        }
        png_write_end(png, info);
    }
    png_destroy_write_struct(&png, &info);
    // fclose comes first in the condition so that the file is closed after an error as well. It
    // can fail itself, when the last buffered bytes don't get onto the disk. The old file is
    // replaced only if all went well; otherwise the .new file stays.
    written = std::fclose(out) == 0 && written;
    return written && std::rename(fresh.c_str(), file.c_str()) == 0;
}

bool writePng(const std::string& file, cairo_surface_t* surface) {
    cairo_surface_flush(surface);
    const unsigned char* data = cairo_image_surface_get_data(surface);
    int width = cairo_image_surface_get_width(surface), height = cairo_image_surface_get_height(surface);
    // The other writePng expects rows without padding, so they are moved together here.
    std::vector<unsigned> pixels(static_cast<size_t>(width) * static_cast<size_t>(height));
    for (int y = 0; y < height; ++y) {
        std::memcpy(&pixels[static_cast<size_t>(y) * static_cast<size_t>(width)],
                    data + y * cairo_image_surface_get_stride(surface), static_cast<size_t>(width) * 4);
    }
    return writePng(file, pixels, width, height);
}

bool writeText(const std::string& file, const std::string& text) {
    std::string fresh = file + ".new";
    FILE* out = std::fopen(fresh.c_str(), "wb");
    if (!out) {
        std::perror(fresh.c_str());
        return false;
    }
    bool written = std::fwrite(text.data(), 1, text.size(), out) == text.size();
    written = std::fclose(out) == 0 && written;
    return written && std::rename(fresh.c_str(), file.c_str()) == 0;
}

}  // namespace art
