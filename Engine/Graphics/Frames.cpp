/*
 * Loads sheets of pictures and finds their frames by name. load() reads a list, has its texture
 * loaded and turns each usable line into a Frame that knows its size in points and its place in
 * the texture. The loaded sheets stay in order, and a search runs from the newest back to the
 * oldest. A name that isn't found is remembered, so that it is logged once, and get() then answers
 * with a chequered placeholder that is made at its first use.
 */
#include "Engine/Graphics/Frames.h"

#include <array>
#include <charconv>
#include <optional>
#include <sstream>
#include <string_view>

#include "Engine/Graphics/Image.h"
#include "Engine/Stage/Stage.h"
#include "Engine/System/Files.h"
#include "Engine/System/Log.h"

namespace engine {

// Never destroyed, so the frames and textures it holds aren't released by static destructors at
// exit.
Frames& frames = *new Frames;

namespace {

constexpr int placeholderPixels = 64;

// The numbers that follow the name in a line of the list; nothing when one is missing or isn't a number.
template <std::size_t count>
std::optional<std::array<int, count>> numbersAfterName(std::string_view line, std::string& name) {
    std::array<int, count> numbers;
    std::size_t tab = line.find('\t');
    name = line.substr(0, tab);
    for (int& number : numbers) {
        if (tab == line.npos) return {};
        line.remove_prefix(tab + 1);
        tab = line.find('\t');
        const std::string_view field = line.substr(0, tab);
        const auto [end, error] = std::from_chars(field.data(), field.data() + field.size(), number);
        // The whole field must be a number: "12px" stops before its end and an empty field is an
        // error. Fields after the last number wanted are ignored.
        if (error != std::errc() || end != field.data() + field.size()) return {};
    }
    return numbers;
}

}  // namespace

Frame* Frame::create(Texture* texture, const Rect& pixels, bool turned, Vec2 margin, Size fullPixels,
                     const std::string& name) {
    auto* frame = new Frame;
    // The pool takes over the reference that the object is born with. The frame outlives the
    // pool's next emptying only if someone retains it, as a sheet does through its RefPtr.
    Pool::add(frame);
    frame->texture_ = texture;
    frame->name_ = name;
    // `pixels` is the area as stored. A turned picture stored 30 wide and 50 high is really 50
    // wide and 30 high.
    const Size picture = turned ? Size(pixels.size.height, pixels.size.width) : pixels.size;
    frame->size_ = fullPixels / texture->scale();
    frame->visibleRect_ = {margin / texture->scale(), picture / texture->scale()};

    const float width = float(texture->width()), height = float(texture->height());
    const Vec2 topLeft{pixels.minX() / width, pixels.minY() / height};
    const Vec2 bottomRight{pixels.maxX() / width, pixels.maxY() / height};
    const Vec2 extent = bottomRight - topLeft;
    // Turned clockwise, a picture's bottom left has become the top left, and its bottom edge runs down the left side.
    frame->origin_ = turned ? topLeft : Vec2(topLeft.x, bottomRight.y);
    // One step to the right in the picture is a step down in the texture when turned, and one step
    // up is a step to the right. Otherwise up is negative, as y counts from the top.
    frame->right_ = turned ? Vec2(0, extent.y) : Vec2(extent.x, 0);
    frame->up_ = turned ? Vec2(extent.x, 0) : Vec2(0, -extent.y);
    return frame;
}

Frame* Frame::create(Texture* texture) {
    const Size size{float(texture->width()), float(texture->height())};
    return create(texture, {{}, size}, false, {}, size);
}

bool Frames::load(const std::string& list) {
    if (isLoaded(list)) return true;
    const auto text = files.readText(list);
    if (!text) {
        Log::warning("frames", "no frame list %s", list.c_str());
        return false;
    }
    std::istringstream lines(*text);
    std::string line, name;
    std::getline(lines, line);
    // The sheet's width and height must be there as numbers, but their values aren't used: the
    // frames are checked against the loaded texture.
    const auto measures = numbersAfterName<2>(line, name);
    Texture* texture = measures ? textures.load(name) : nullptr;
    if (!texture) {
        Log::warning("frames", "%s names no texture", list.c_str());
        return false;
    }
    Sheet sheet{list, {}};
    // Rows count from 2, since the first line is already read, so that the log gives the line as
    // an editor shows it. A bad line costs only its own frame; the list still counts as loaded.
    for (int row = 2; std::getline(lines, line); ++row) {
        if (line.empty()) continue;
        const auto numbers = numbersAfterName<9>(line, name);
        if (!numbers) {
            Log::warning("frames", "%s, line %d: not a frame", list.c_str(), row);
            continue;
        }
        const auto [x, y, width, height, turned, left, bottom, fullWidth, fullHeight] = *numbers;
        // Compares with the space left instead of adding x and width, whose sum could overflow. x
        // is known not to be negative by then. An area of 0 is allowed, a full size of 0 isn't.
        if (x < 0 || y < 0 || width < 0 || height < 0 || width > texture->width() - x ||
            height > texture->height() - y || fullWidth <= 0 || fullHeight <= 0) {
            Log::warning("frames", "%s, line %d: %s lies outside of its texture", list.c_str(), row, name.c_str());
            continue;
        }
        sheet.frames[name] =
            Frame::create(texture, Rect(float(x), float(y), float(width), float(height)), turned != 0,
                          Vec2(float(left), float(bottom)), Size(float(fullWidth), float(fullHeight)), name);
    }
    // Added only when complete, and at the end, which makes it the first sheet that find()
    // searches.
    sheets_.push_back(std::move(sheet));
    return true;
}

// Reads the file anew at each call. The list's first line normally has just two numbers, so it
// fails as a frame and is passed over. Dividing by the content scale turns pixels into points: 200
// at a scale of 2 gives 100.
Size Frames::sizeIn(const std::string& list, const std::string& name) {
    std::istringstream lines(files.readText(list).value_or(""));
    std::string line, found;
    while (std::getline(lines, line)) {
        const auto numbers = numbersAfterName<9>(line, found);
        if (numbers && found == name) return Size(float((*numbers)[7]), float((*numbers)[8])) / stage.contentScale();
    }
    return {};
}

// Drops only the sheet's own references: a frame that something else retains lives on, and with it
// the texture.
void Frames::unload(const std::string& list) {
    std::erase_if(sheets_, [&list](const Sheet& sheet) { return sheet.list == list; });
}

void Frames::unloadAll() {
    sheets_.clear();
    // The next placeholder() makes a new one. The list of missing names stays, so those names
    // aren't logged again.
    placeholder_ = nullptr;
}

bool Frames::isLoaded(const std::string& list) const {
    return std::any_of(sheets_.begin(), sheets_.end(), [&list](const Sheet& sheet) { return sheet.list == list; });
}

// The pointer is borrowed: whoever needs the frame after its sheet is unloaded must retain it.
Frame* Frames::find(const std::string& name) const {
    for (auto sheet = sheets_.rbegin(); sheet != sheets_.rend(); ++sheet)
        if (const auto found = sheet->frames.find(name); found != sheet->frames.end()) return found->second;
    return nullptr;
}

Frame* Frames::findOrLog(const std::string& name) {
    Frame* frame = find(name);
    // Logged once for each name: some are asked for again and again.
    if (!frame && std::find(missing_.begin(), missing_.end(), name) == missing_.end()) {
        Log::warning("frames", "no frame \"%s\"", name.c_str());
        missing_.push_back(name);
    }
    return frame;
}

Frame* Frames::get(const std::string& name) {
    Frame* frame = findOrLog(name);
    return frame ? frame : placeholder();
}

Frame* Frames::placeholder() {
    if (placeholder_) return placeholder_;
    Image image(placeholderPixels, placeholderPixels);
    for (int y = 0; y < placeholderPixels; ++y)
        for (int x = 0; x < placeholderPixels; ++x) {
            // Squares of 16 pixels, 4 by 4 of them: pixel (20, 5) is in square (1, 0), an odd sum,
            // so it is dark.
            const bool light = (x / 16 + y / 16) % 2 == 0;
            std::uint8_t* pixel = image.pixel(x, y);
            pixel[0] = pixel[2] = light ? 255 : 90;
            pixel[1] = 0;
            pixel[3] = 255;
        }
    Texture* texture = Texture::fromImage(image);
    // Must come before Frame::create(), which divides by the texture's scale: at a scale of 2 the
    // 64 pixels become 32 points.
    texture->setScale(stage.contentScale());
    placeholder_ = Frame::create(texture);
    return placeholder_;
}

}  // namespace engine
