// A data folder for tests, with a font and two sprite sheets of known sizes. In a window 768 points high, one picture
// pixel is one point.
#pragma once

#include "Engine/Testing/Pilot.h"
#include "Engine/Testing/TemporaryFolder.h"

// "letters.fnt": every letter is 20 pixels wide and 30 high on a line of 50; the font's own size is 40. A V after an A
// stands 4 pixels closer.
// "Sheet#0.plist": "square" (40 x 40, white), "ring" (60 x 60, a red rim 20 wide round blue), "trimmed" (100 x 80, of
// which only 40 x 20 are stored, 10 from the left and 30 from the bottom) and "turned" (as "trimmed", but stored on its
// side), both green with a yellow left half, and "damaged" (lies partly outside the sheet).
// "Other#0.plist": "square" once more, but 50 x 50.
class TestData {
public:
    TestData();

    engine::Pilot::Settings settings(int width = 1024, int height = 768,
                                     engine::Stage::Mode mode = engine::Stage::Mode::logic) const;

private:
    const engine::TemporaryFolder folder_;
};
