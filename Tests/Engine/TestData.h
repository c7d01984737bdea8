// A data folder with a font and two sheets whose every measure a test can count on. One picture pixel is one
// point in a window 768 points high.
#pragma once

#include "Engine/Testing/Pilot.h"
#include "Engine/Testing/TemporaryFolder.h"

// "letters.fnt": every letter is 20 pixels wide and 30 high on a line of 50; the font's own size is 40. A and V
// stand 4 pixels closer.
// "Sheet#0.plist": "square" (40 x 40, white), "ring" (60 x 60, a red rim 20 wide round blue), "trimmed" (100 x 80,
// of which 40 x 20 are there, 10 from the left and 30 from the bottom) and "turned" (as "trimmed", but stored
// turned), both green with a yellow left half.
// "Other#0.plist": "square" once more, 50 x 50.
class TestData {
public:
    TestData();

    engine::Pilot::Settings settings(int width = 1024, int height = 768,
                                     engine::Stage::Mode mode = engine::Stage::Mode::logic) const;

private:
    const engine::TemporaryFolder folder_;
};
