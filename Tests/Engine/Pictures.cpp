/*
 * Checks how pictures reach the screen from a sheet: the global `frames` looks up a name, and
 * sprites, nine-slices, buttons and particles take their size and look from what it finds. The
 * fixture starts a pilot on the files of TestData, loads one sheet and empties the list of missing
 * names, so that each test begins with a clean record. As `frames` and `textures` are global, a
 * second sheet or an unloaded one changes the answers for everyone at once.
 */
#include <gtest/gtest.h>

#include "Engine/Engine.h"
#include "Engine/TestData.h"

using namespace engine;

namespace {

class Pictures : public testing::Test {
protected:
    Pictures() : pilot_(data_.settings()) {
        pilot_.start();
        frames.load("Sheet#0.plist");
        frames.missing().clear();
    }

    // Must come before `pilot_`, whose settings name the folder that this member fills.
    TestData data_;
    Pilot pilot_;
};

}  // namespace

TEST_F(Pictures, AreAsLargeAsTheyWereBeforeTheyWereTrimmed) {
    for (const char* name : {"trimmed", "turned"}) {
        const Frame* frame = frames.find(name);
        ASSERT_NE(frame, nullptr) << name;
        EXPECT_EQ(frame->size(), Size(100, 80));
        // The sheet holds "turned" as 20 by 40 with its turn flag set, yet both frames report the
        // same upright 40 by 20 at (10, 30) inside 100 by 80.
        EXPECT_EQ(frame->visibleRect(), Rect(10, 30, 40, 20));
        EXPECT_EQ(Sprite::fromFrame(name)->size(), Size(100, 80));
    }
    // It starts at x = 250 and is 40 wide, so it would end at 290 in a texture of 256.
    EXPECT_EQ(frames.find("damaged"), nullptr) << "lies outside of its texture";
    Sprite* sprite = Sprite::fromFrame("square");
    sprite->setPosition({5, 6});
    sprite->setScale(2);
    sprite->setFrame("trimmed");
    // A new frame brings its own size but leaves place and scale alone.
    EXPECT_EQ(sprite->size(), Size(100, 80));
    EXPECT_EQ(sprite->position(), Vec2(5, 6));
    EXPECT_EQ(sprite->scale(), 2);
}

TEST_F(Pictures, ThatAreMissingAreSeenAndSurvived) {
    EXPECT_EQ(frames.find("nowhere"), nullptr);
    EXPECT_TRUE(frames.missing().empty()) << "asking is no fault";

    EXPECT_EQ(Sprite::fromFrame("nowhere")->size(), Size(64, 64));
    EXPECT_EQ(NineSlice::fromFrame("nowhere")->originalSize(), Size(64, 64));
    Sprite* sprite = Sprite::fromFrame("square");
    sprite->setFrame("nowhere");
    EXPECT_EQ(sprite->frame(), frames.find("square"));
    // Three calls above wanted this name, two fromFrame() and one setFrame(), but it is noted
    // once. find() notes nothing.
    EXPECT_EQ(frames.missing(), std::vector<std::string>{"nowhere"});

    RefPtr<Sprite> picky = Sprite::create();
    EXPECT_FALSE(picky->initWithFrame("nowhere"));
    EXPECT_EQ(Sprite::fromFile("nowhere.png"), nullptr);
    EXPECT_NE(Sprite::fromFile("letters.png"), nullptr);
    EXPECT_FALSE(frames.load("nowhere.plist"));
    frames.unload("nowhere.plist");
    textures.remove("");
}

TEST_F(Pictures, OfTheSheetLoadedLastHideOthersOfTheirName) {
    frames.load("Other#0.plist");
    // Both sheets cut the same 40 by 40 square from the same texture. Only the original size
    // differs, 50 against 40, and so tells which sheet answered.
    EXPECT_EQ(frames.find("square")->size(), Size(50, 50));
    RefPtr<Sprite> sprite = Sprite::fromFrame("square");
    frames.unload("Other#0.plist");
    EXPECT_EQ(frames.find("square")->size(), Size(40, 40));
    // A sprite keeps the frame it was given, even after the sheet of that frame is unloaded.
    EXPECT_EQ(sprite->size(), Size(50, 50));

    frames.unload("Sheet#0.plist");
    pilot_.step();
    textures.removeUnused();
    EXPECT_NE(textures.describe().find("Sheet#0.png"), std::string::npos) << "the sprite still shows it";
    sprite = nullptr;
    pilot_.step();
    textures.removeUnused();
    EXPECT_EQ(textures.describe().find("Sheet#0.png"), std::string::npos);
}

TEST_F(Pictures, ArriveLaterOneByOne) {
    std::vector<std::string> arrived;
    textures.loadLater({"letters.png", "nowhere.png"}, [&](const std::string& file, Texture* texture) {
        arrived.push_back(file + (texture ? "" : " missing"));
    });
    // The callback never runs inside loadLater(), so a caller can finish its own setup first. A
    // file that can't be loaded still calls back, with a null texture.
    EXPECT_TRUE(arrived.empty());
    pilot_.step();
    EXPECT_EQ(arrived, (std::vector<std::string>{"letters.png", "nowhere.png missing"}));
}

TEST_F(Pictures, StretchBetweenTheirInsets) {
    NineSlice* slice = NineSlice::fromFrame("ring");
    // Until a middle is set, the insets are a third of the frame: 60 / 3 = 20.
    EXPECT_EQ(slice->insets(), (Insets{20, 20, 20, 20}));
    slice->setMiddle({10, 5, 20, 0});
    // Right is 60 - 10 - 20 = 30 and bottom is 60 - 5 - 0 = 55. A middle of no height is allowed.
    EXPECT_EQ(slice->insets(), (Insets{10, 5, 30, 55})) << "counted from the top";
    slice->setPreferredSize({30, 200});
    // The width of 30 is less than the 10 + 30 of the side insets, and is obeyed all the same.
    EXPECT_EQ(slice->size(), Size(30, 200));
    slice->setFrame("square");
    EXPECT_EQ(slice->size(), Size(30, 200));

    Button* bubble = Button::create("ring");
    bubble->setMiddle({10, 5, 20, 0});
    bubble->setSize({30, 200});
    EXPECT_EQ(bubble->insets(), (Insets{10, 5, 30, 55}));
    EXPECT_EQ(bubble->size(), Size(30, 200));
}

TEST_F(Pictures, BehindStencilsMoveOnTheirOwn) {
    Node* stencil = Sprite::fromFrame("square");
    // Held here because the clip has no parent at first and loses it again at the end, when its
    // stencil is still asked about.
    const RefPtr<ClipNode> clip = ClipNode::create(stencil);
    stencil->run(moveBy(1, {30, 0}));
    pilot_.step(5);
    EXPECT_EQ(stencil->position().x, 0) << "not on the stage yet";
    stage.runningScene()->add(clip);
    // 30 steps cover the one second of the move. The five steps before the clip was on the stage
    // must not count towards it.
    pilot_.step(30);
    EXPECT_NEAR(stencil->position().x, 30, 0.01);

    Node* next = Sprite::fromFrame("ring");
    clip->setStencil(next);
    EXPECT_TRUE(next->isRunning());
    clip->removeFromParent();
    EXPECT_FALSE(next->isRunning());
}

TEST_F(Pictures, BurstAndGo) {
    Node* place = Node::create();
    stage.runningScene()->add(place);
    files.write(pilot_.writableFolder() + "burst.plist", [] {
        const std::string text = "picture square\ncount 20\nduration 0.5\nlife 0.2 0.1\nspeed 10 5\n";
        return Bytes(text.begin(), text.end());
    }());
    place->add(Particles::fromFile(pilot_.writableFolder() + "burst.plist"));
    EXPECT_EQ(Particles::fromFile("nowhere.plist"), nullptr);
    // About the burst's duration of 0.5 seconds. The node must still be there now and take itself
    // out of its parent by the second check.
    pilot_.step(15);
    EXPECT_EQ(place->children().size(), 1u);
    pilot_.step(15);
    EXPECT_TRUE(place->children().empty());
}
