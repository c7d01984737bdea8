/*
 * Writes the small sheets and the font that the tests load, and hands out pilot settings that
 * point to their folder. The constructor writes everything, so the files are there before any
 * pilot starts. The tests' expected numbers come from here, so a change to a size or place has to
 * be made in both.
 */
#include "Engine/TestData.h"

#include <fstream>

#include "Engine/Base/Colour.h"

using namespace engine;

namespace {

// Covers left to left + width - 1, and likewise downwards. It checks no bounds itself.
void fill(Image& image, int left, int top, int width, int height, Colour4 colour) {
    for (int y = top; y < top + height; ++y)
        for (int x = left; x < left + width; ++x) {
            std::uint8_t* pixel = image.pixel(x, y);
            pixel[0] = colour.r;
            pixel[1] = colour.g;
            pixel[2] = colour.b;
            pixel[3] = colour.a;
        }
}

}  // namespace

TestData::TestData() {
    const std::string& folder = folder_.path();
    Image sheet(256, 128);
    fill(sheet, 1, 1, 40, 40, Colour::white);
    fill(sheet, 50, 1, 60, 60, {255, 0, 0});
    // Lies 20 in from each edge of the red square, so thirds of 60 separate border and middle.
    fill(sheet, 70, 21, 20, 20, {0, 0, 255});
    const Colour4 green{0, 255, 0}, yellow{255, 255, 0};
    fill(sheet, 1, 70, 20, 20, yellow);
    fill(sheet, 21, 70, 20, 20, green);
    // The picture above turned clockwise: its yellow left half is now on top.
    fill(sheet, 120, 1, 20, 20, yellow);
    fill(sheet, 120, 21, 20, 20, green);
    sheet.save(folder + "Sheet#0.png");
    // Each frame's line gives name, place and size in the sheet, whether it is turned, the offset
    // of the visible part, and the size before trimming.
    std::ofstream(folder + "Sheet#0.plist") << "Sheet#0.png\t256\t128\n"
                                               "square\t1\t1\t40\t40\t0\t0\t0\t40\t40\n"
                                               "ring\t50\t1\t60\t60\t0\t0\t0\t60\t60\n"
                                               "trimmed\t1\t70\t40\t20\t0\t10\t30\t100\t80\n"
                                               "turned\t120\t1\t20\t40\t1\t10\t30\t100\t80\n"
                                               "damaged\t250\t1\t40\t40\t0\t0\t0\t40\t40\n";
    std::ofstream(folder + "Other#0.plist") << "Sheet#0.png\t256\t128\nsquare\t1\t1\t40\t40\t0\t0\t0\t50\t50\n";

    Image letters(32, 32);
    fill(letters, 1, 1, 20, 30, Colour::white);
    letters.save(folder + "letters.png");
    std::ofstream font(folder + "letters.fnt");
    font << "info face=\"Test Letters\" size=40 bold=0\ncommon lineHeight=50 base=40 scaleW=32 scaleH=32 pages=1\n"
            "page id=0 file=\"letters.png\"\nchar id=32 x=0 y=0 width=0 height=0 xoffset=0 yoffset=0 xadvance=20 "
            "page=0 chnl=15\n";
    // All these letters share one white block of 20 by 30. Letters with accents are left out, and
    // tests count on their being missing.
    std::u32string alphabet = U"中文がと、。「」っ";
    for (char32_t letter = '!'; letter <= '~'; ++letter) alphabet += letter;
    for (const char32_t letter : alphabet)
        font << "char id=" << unsigned(letter)
             << " x=1 y=1 width=20 height=30 xoffset=0 yoffset=10 xadvance=20 page=0 chnl=15\n";
    // 65 and 86 are A and V: the V of "AVA" moves 4 to the left.
    font << "kerning first=65 second=86 amount=-4\n";
}

Pilot::Settings TestData::settings(int width, int height, Stage::Mode mode) const {
    Pilot::Settings settings;
    settings.mode = mode;
    settings.width = width;
    settings.height = height;
    settings.dataFolder = folder_.path();
    return settings;
}
