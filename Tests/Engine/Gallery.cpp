// Pictures, clips, shapes, texts and widgets, drawn in two window sizes to check their colours. KeptPictures.h tells
// how to see the pictures.
#include <GLES2/gl2.h>
#include <gtest/gtest.h>

#include <algorithm>

#include "Engine/Engine.h"
#include "Engine/Graphics/Renderer.h"
#include "Engine/TestData.h"
#include "KeptPictures.h"

using namespace engine;

namespace {

constexpr Colour red{255, 0, 0}, green{0, 255, 0}, blue{0, 0, 255}, yellow{255, 255, 0}, grey{128, 128, 128};

// Hang the nodes, call look to draw them, then expect colours: expect reads the picture that look
// has stored.
class Gallery {
public:
    // unit_ is the number of window pixels in a picture pixel: 720 / 768 = 0.9375 or 1080 / 768 =
    // 1.40625. Both windows are then about 1365 picture pixels wide, so one set of coordinates
    // serves both.
    Gallery(int width, int height) : pilot_(data_.settings(width, height, Stage::Mode::offscreen)) {
        pilot_.start();
        frames.load("Sheet#0.plist");
        unit_ = float(height) / 768;
    }

    // Positions are in picture pixels: every window is 768 of them high.
    template <class T>
    T* hang(T* node, float x, float y) {
        node->setPosition(Vec2(x, y) * unit_);
        stage.runningScene()->add(node);
        return node;
    }
    float unit() const { return unit_; }
    Pilot& pilot() { return pilot_; }

    void look(const char* name) {
        pilot_.step(2);
        // Later checks read only this picture, so it is first compared with the window itself;
        // otherwise an error in one of the two ways of drawing could go unseen.
        picture_ = pilot_.picture();
        EXPECT_LT(picture_.difference(screen(), 3), 0.001) << "the window shows something else";
        keepPicture(picture_, name + std::to_string(picture_.height()));
    }
    void expect(float x, float y, Colour expected, const char* what) const {
        // Positions count y from the bottom, rows of an image from the top. In the 720 window y =
        // 700 becomes int(656.25) = 656 and row 719 - 656 = 63.
        const std::uint8_t* pixel = picture_.pixel(int(x * unit_), picture_.height() - 1 - int(y * unit_));
        for (const auto& [seen, wanted] :
             {std::pair(pixel[0], expected.r), std::pair(pixel[1], expected.g), std::pair(pixel[2], expected.b)})
            EXPECT_NEAR(seen, wanted, 3) << what << " at " << x << ", " << y << ", window height " << picture_.height();
    }

private:
    // Reads the window itself. Pilot::picture() doesn't, but draws the scene once more, into a texture.
    static Image screen() {
        const Size size = stage.windowSize();
        Image bottomUp(int(size.width), int(size.height)), image = bottomUp;
        // OpenGL returns the bottom row first, so the rows are copied in reverse order below. A
        // row of four-byte pixels needs no padding at the default alignment of 4.
        glReadPixels(0, 0, image.width(), image.height(), GL_RGBA, GL_UNSIGNED_BYTE, bottomUp.pixel(0, 0));
        for (int y = 0; y < image.height(); ++y)
            std::copy_n(bottomUp.pixel(0, image.height() - 1 - y), image.width() * 4, image.pixel(0, y));
        return image;
    }

    // Must stay above pilot_: members are built in this order, and the pilot's settings come from
    // data_.
    TestData data_;
    Pilot pilot_;
    float unit_;
    Image picture_;
};

class Galleries : public testing::TestWithParam<std::pair<int, int>> {
protected:
    Galleries() : gallery_(GetParam().first, GetParam().second) {}
    Gallery gallery_;
};
INSTANTIATE_TEST_SUITE_P(Sizes, Galleries, testing::Values(std::pair(1280, 720), std::pair(1920, 1080)));

}  // namespace

TEST_P(Galleries, Sprites) {
    gallery_.hang(Sprite::fromFrame("square"), 100, 700);
    gallery_.hang(Sprite::fromFrame("square"), 200, 700)->setOpacity(128);
    gallery_.hang(Sprite::fromFrame("square"), 300, 700)->setColour(red);
    gallery_.hang(Sprite::fromFrame("trimmed"), 400, 700);
    gallery_.hang(Sprite::fromFrame("turned"), 520, 700);
    gallery_.hang(Sprite::fromFrame("turned"), 640, 700)->setFlipX(true);
    gallery_.hang(Sprite::fromFrame("trimmed"), 760, 700)->setRotation(90);
    // Hung before its neighbour, so by order alone the white square would cover it at x = 905; the
    // global z lifts it on top.
    Sprite* above = gallery_.hang(Sprite::fromFrame("square"), 900, 700);
    above->setColour(blue);
    above->setGlobalZ(1);
    gallery_.hang(Sprite::fromFrame("square"), 910, 700);

    NineSlice* wide = gallery_.hang(NineSlice::fromFrame("ring"), 200, 560);
    wide->setPreferredSize(Size(200, 100) * gallery_.unit());
    NineSlice* small = gallery_.hang(NineSlice::fromFrame("ring"), 400, 560);
    small->setPreferredSize(Size(20, 100) * gallery_.unit());

    gallery_.look("sprites");
    gallery_.expect(100, 700, Colour::white, "plain");
    gallery_.expect(122, 700, Colour::black, "beside it");
    gallery_.expect(200, 700, grey, "half opaque");
    gallery_.expect(300, 700, red, "tinted");
    // The middle of the picture is (50, 40). 30 to the left is x = 20 and 10 to the left x = 40,
    // one in each visible half; 10 to the right is x = 60 and 12 up lies beyond the visible 10.
    for (const float x : {400.0f, 520.0f}) {
        // Of these pictures, 100 x 80, only x = 10 to 50 and y = 30 to 50 are visible.
        gallery_.expect(x - 30, 700, yellow, "left half");
        gallery_.expect(x - 10, 700, green, "right half");
        gallery_.expect(x + 10, 700, Colour::black, "margin");
        gallery_.expect(x - 10, 712, Colour::black, "margin above");
    }
    // x = 20 in the picture becomes 80, which is 30 right of the middle. Mirroring only the
    // visible part, 10 to 50, would put it at 40, left of the middle.
    gallery_.expect(640 + 30, 700, yellow, "mirrored about the middle of the full size");
    gallery_.expect(760, 730, yellow, "turned clockwise: left has become up");
    gallery_.expect(905, 700, blue, "global z");
    gallery_.expect(925, 700, Colour::white, "what it lies on");

    gallery_.expect(110, 560, red, "left cap keeps its width");
    gallery_.expect(135, 560, blue, "middle stretches");
    gallery_.expect(265, 560, blue, "middle stretches");
    gallery_.expect(290, 600, red, "corner");
    gallery_.expect(397, 560, red, "caps alone share a narrow place");
    gallery_.expect(412, 560, Colour::black, "and stay inside of it");
}

TEST_P(Galleries, Clips) {
    const float unit = gallery_.unit();
    // Far larger than the stencils, so the visible outline is that of the clip and not of the
    // curtain.
    const auto curtain = [](Colour colour) {
        Sprite* sprite = Sprite::fromFrame("square");
        sprite->setColour(colour);
        sprite->setScale(5);
        return sprite;
    };
    const auto brushes = [unit](Vec2 first, Vec2 second) {
        Node* stencil = Node::create();
        for (const Vec2 place : {first, second}) {
            Sprite* brush = Sprite::fromFrame("square");
            brush->setPosition(place * unit);
            stencil->add(brush);
        }
        return stencil;
    };

    ClipNode* clip = gallery_.hang(ClipNode::create(brushes({-10, 0}, {10, 0})), 150, 600);
    clip->add(curtain(red));
    // These brushes stand 10 higher than the outer ones. Counting a square as 40 wide, the inner
    // stencil reaches y = 630 but the outer ends at 620, so 625 must stay black.
    ClipNode* inner = ClipNode::create(brushes({10, 10}, {15, 10}));
    inner->add(curtain(blue));
    clip->add(inner);
    Sprite* hand = Sprite::fromFrame("square");
    hand->setPosition(Vec2(0, 60) * unit);
    hand->setGlobalZ(1);
    clip->add(hand);

    // The rectangle starts at its node's position and covers 350 to 450 by 550 to 650. The curtain
    // reaches further left, so only the rectangle can keep x = 340 black.
    ClipRect* frame = gallery_.hang(ClipRect::create({{}, Size(100, 100) * unit}), 350, 550);
    ClipNode* inverted = ClipNode::create(brushes({50, 50}, {60, 50}));
    inverted->setInverted(true);
    inverted->add(curtain(green));
    frame->add(inverted);

    // Turned by 45 degrees, a half side of 50 reaches 70.7 along the axes: 65 to the right is
    // inside, but (45, 45) is 63.6 from the middle along a turned axis and so outside. A plain
    // bounding box would let it through.
    ClipRect* turned = gallery_.hang(ClipRect::create({Vec2(-50, -50) * unit, Size(100, 100) * unit}), 600, 600);
    turned->setRotation(45);
    turned->add(curtain(yellow));

    // 100 of 255 is 0.39, below the threshold of 0.5, so no part of this stencil counts.
    Sprite* faint = Sprite::fromFrame("square");
    faint->setOpacity(100);
    ClipNode* strict = gallery_.hang(ClipNode::create(faint), 800, 600);
    strict->setAlphaThreshold(0.5f);
    strict->add(curtain(red));
    gallery_.hang(ClipNode::create(Node::create()), 900, 600)->add(curtain(red));
    gallery_.hang(Sprite::fromFrame("square"), 1000, 600);

    gallery_.look("clips");
    gallery_.expect(125, 600, red, "left brush");
    gallery_.expect(150, 585, red, "where the brushes overlap");
    gallery_.expect(165, 610, blue, "inner clip");
    gallery_.expect(165, 625, Colour::black, "inner clip outside of the outer one");
    gallery_.expect(185, 600, Colour::black, "outside");
    gallery_.expect(150, 660, Colour::white, "global z is not clipped");
    gallery_.expect(360, 560, green, "inverted");
    gallery_.expect(405, 600, Colour::black, "inverted, where the brushes are");
    gallery_.expect(340, 600, Colour::black, "outside of the rectangle");
    gallery_.expect(600 + 65, 600, yellow, "turned rectangle reaches its corner");
    gallery_.expect(600 + 45, 645, Colour::black, "but no further");
    gallery_.expect(800, 600, Colour::black, "not opaque enough");
    gallery_.expect(900, 600, Colour::black, "nothing shows through nothing");
    gallery_.expect(1000, 600, Colour::white, "and the clips are over");
}

TEST_P(Galleries, BarsShapesAndTextures) {
    const float unit = gallery_.unit();
    const auto bar = [this](float x, Vec2 midpoint, Vec2 rate, float percentage) {
        ProgressSprite* bar = gallery_.hang(ProgressSprite::create(Sprite::fromFrame("square")), x, 700);
        bar->setKind(ProgressSprite::Kind::bar);
        bar->setMidpoint(midpoint);
        bar->setChangeRate(rate);
        bar->setPercentage(percentage);
    };
    // Only the axis with rate 1 shrinks, towards the midpoint. A square 40 wide at x = 100 keeps
    // its right quarter, 110 to 120: 115 is white, 105 black.
    bar(100, {1, 0.5f}, {1, 0}, 25);
    bar(160, {0.5f, 1}, {0, 1}, 25);
    bar(220, {0.5f, 1}, {0, 1}, 0);
    for (const bool reversed : {false, true}) {
        ProgressSprite* clock =
            gallery_.hang(ProgressSprite::create(Sprite::fromFrame("square")), reversed ? 340.0f : 280.0f, 700);
        clock->setPercentage(40);
        clock->setReversed(reversed);
    }

    Shape* shape = gallery_.hang(Shape::create(), 400, 680);
    shape->addRectangle({}, Vec2(40, 40) * unit, {1, 0, 0, 0.5f});
    shape->addRectangle(Vec2(100, 40) * unit, Vec2(60, 0) * unit, {0, 1, 0, 1}, 5 * unit);

    // Drawn into a texture, half opaque things look as they do on the screen: no dark rims.
    Node* still = Node::create();
    Sprite* half = Sprite::fromFrame("square");
    half->setPosition(Vec2(50, 20) * unit);
    half->setOpacity(128);
    still->add(half);
    RenderTexture* texture = RenderTexture::create(int(100 * unit), int(100 * unit));
    texture->begin();
    texture->draw(still);
    texture->end();
    // The sprite stands 20 above the texture's bottom edge, so its centre is at row 80 of an image
    // that starts at the top. Straight alpha keeps white at 255; premultiplied it would read 128.
    const Image image = texture->toImage();
    EXPECT_NEAR(image.pixel(int(50 * unit), int(80 * unit))[0], 255, 2) << "upright, straight alpha";
    EXPECT_NEAR(image.pixel(int(50 * unit), int(80 * unit))[3], 128, 2);
    EXPECT_EQ(image.pixel(int(50 * unit), int(20 * unit))[3], 0);
    RenderTexture* masked = RenderTexture::create(int(100 * unit), int(100 * unit));
    masked->begin(green);
    // The texture starts all green and keeps only the mask's share: alpha becomes 128, the white
    // of the mask doesn't enter the colour, and outside of it alpha is 0.
    masked->keepOnly(still);
    masked->end();
    const Image rest = masked->toImage();
    const std::uint8_t* kept = rest.pixel(int(50 * unit), int(80 * unit));
    EXPECT_NEAR(kept[3], 128, 2) << "as opaque as the mask";
    EXPECT_EQ(kept[0], 0) << "but in its own colour";
    EXPECT_EQ(rest.pixel(int(50 * unit), int(20 * unit))[3], 0);
    // The anchor has no effect on where the texture appears: it stays centred on (650, 650), so
    // the sprite, 30 below the texture's middle, shows at y = 620.
    gallery_.hang(texture, 650, 650)->setAnchor({1, 1});
    texture->sprite()->setColour(green);

    gallery_.look("bars");
    gallery_.expect(115, 700, Colour::white, "grows from the right");
    gallery_.expect(105, 700, Colour::black, "so far only");
    gallery_.expect(160, 715, Colour::white, "hangs from the top");
    gallery_.expect(160, 705, Colour::black, "so far only");
    gallery_.expect(220, 718, Colour::black, "0 draws nothing");
    // 40 hundredths are 144 degrees, counted from the top. The first point lies at 90 degrees, the
    // second at about 165; side mirrors the points for the reversed clock.
    for (const auto& [x, side] : {std::pair(280.0f, 1.0f), std::pair(340.0f, -1.0f)}) {
        gallery_.expect(x + side * 10, 700, Colour::white, "the first 40 hundredths");
        gallery_.expect(x + side * 4, 685, Colour::black, "but no more");
        gallery_.expect(x - side * 10, 705, Colour::black, "the other side");
    }
    gallery_.expect(420, 700, {128, 0, 0}, "shape");
    gallery_.expect(462, 700, green, "outline");
    gallery_.expect(480, 700, Colour::black, "inside of the outline");
    gallery_.expect(650, 620, {0, 128, 0}, "render texture, centred on its position");
    gallery_.expect(650, 680, Colour::black, "its empty part");
}

TEST_P(Galleries, Texts) {
    const float unit = gallery_.unit();
    Label* label = gallery_.hang(Label::bitmap("letters.fnt", "ABC"), 100, 700);
    // The left edge is at x = 100, so 110, 130 and 150 fall on the three letters.
    label->setAnchor({0, 0.5f});
    label->setTextColour(red);
    // Multiplied with the label's red, this green would come out black.
    label->letter(1)->setColour(green);
    label->letter(2)->setOpacity(0);
    label->setShadow(blue, Vec2(0, -20) * unit);
    Label* vector =
        gallery_.hang(Label::vector(GAME_DATA_DIR "/HD/Fonts/Arial", "Fine Crust, Grand Crust!", 40 * unit), 600, 700);
    vector->setTextColour({255, 200, 120});
    vector->setUnderlined(true);

    gallery_.look("texts");
    gallery_.expect(110, 700, red, "letter");
    gallery_.expect(130, 700, green, "its own colour takes the place of the label's");
    gallery_.expect(150, 700, Colour::black, "unseen");
    gallery_.expect(110, 670, blue, "shadow");
    gallery_.expect(150, 670, Colour::black, "unseen letters throw none");
}

TEST_P(Galleries, Widgets) {
    const float unit = gallery_.unit();
    gallery_.hang(ColourLayer::create(grey, 300 * unit, 300 * unit), 50, 400);

    Button* button = gallery_.hang(Button::create("ring"), 200, 600);
    button->setNineSlice(Insets{20 * unit, 20 * unit, 20 * unit, 20 * unit});
    button->setSize(Size(200, 80) * unit);
    Label* caption = Label::bitmap("letters.fnt", "OK");
    // size() is already in window pixels, so the half isn't multiplied by unit; it must be read
    // after setSize.
    caption->setPosition(button->size() * 0.5f);
    button->add(caption);
    gallery_.hang(CheckBox::create({"ring", "", "square", "", ""}), 200, 480)->setSelected(true);

    ScrollView* list = gallery_.hang(ScrollView::create(Size(100, 200) * unit), 450, 400);
    list->setInnerSize(Size(100, 400) * unit);
    // The view shows the upper half of the 400 high content: y = 300, between the last two cards,
    // lands at 500 in the scene, and the last card, green, covers 505 to 595. The cards are wider
    // than the view, so x = 440 tests the clipping.
    for (int i = 0; i < 4; ++i) {
        Sprite* card = Sprite::fromFrame("square");
        card->setColour(i % 2 ? green : yellow);
        card->setSize(Size(200, 90) * unit);
        card->setPosition(Vec2(50, 50 + 100 * float(i)) * unit);
        list->add(card);
    }
    list->setBackground(Colour4(blue));

    // The panel turns about its lower left corner, which hangs at (800, 500). Clockwise by 45
    // degrees it becomes a diamond from x = 800 to 941 with its middle near (870, 500); (800, 560)
    // is outside, though the big sprite reaches it.
    Panel* panel = gallery_.hang(Panel::create(Size(100, 100) * unit), 800, 500);
    panel->setClipping(true);
    panel->setRotation(45);
    Sprite* inside = Sprite::fromFrame("square");
    inside->setScale(10);
    panel->add(inside);

    TextField* field = gallery_.hang(TextField::create("ABC", "letters.fnt", 40 * unit), 1000, 500);
    field->setPlaceholderColour(red);

    gallery_.look("widgets");
    gallery_.expect(60, 690, grey, "colour layer");
    gallery_.expect(105, 600, red, "button's rim");
    gallery_.expect(140, 600, blue, "button's middle");
    gallery_.expect(190, 595, Colour::white, "caption above the picture");
    gallery_.expect(200, 480, Colour::white, "mark");
    gallery_.expect(175, 480, red, "box");
    gallery_.expect(460, 590, green, "the list shows its top");
    gallery_.expect(460, 500, blue, "and its ground between the cards");
    gallery_.expect(440, 590, Colour::black, "clipped");
    gallery_.expect(460, 610, Colour::black, "clipped");
    gallery_.expect(870, 500, Colour::white, "turned panel");
    gallery_.expect(800, 560, Colour::black, "turned panel clips");
    gallery_.expect(980, 495, red, "placeholder");
}

TEST(Drawing, OfStencilsInATextureStayAsTheyAre) {
    TestData data;
    Pilot pilot(data.settings(1024, 768, Stage::Mode::offscreen));
    pilot.start();
    frames.load("Sheet#0.plist");
    // Puts count brushes evenly on a circle, each turned 25 degrees further than the last, so that
    // their edges meet at many angles.
    const auto strokes = [](int count, float radius) {
        Node* stencil = Node::create();
        for (int i = 0; i < count; ++i) {
            const float angle = 2 * pi * float(i) / float(count);
            Sprite* brush = Sprite::fromFrame("square");
            brush->setPosition(Vec2(std::cos(angle), std::sin(angle)) * radius);
            brush->setRotation(float(i) * 25);
            stencil->add(brush);
        }
        return stencil;
    };
    ClipNode* outer = ClipNode::create(strokes(12, 50));
    outer->setPosition({80, 80});
    ClipNode* inner = ClipNode::create(strokes(5, 40));
    inner->setInverted(true);
    Sprite* sauce = Sprite::fromFrame("ring");
    sauce->setScale(2.5f);
    outer->add(inner);
    inner->add(sauce);

    RenderTexture* texture = RenderTexture::create(160, 160);
    texture->begin(Colour4::white);
    texture->draw(outer);
    texture->end();
    const Image image = texture->toImage();
    keepPicture(image, "stencils");
    EXPECT_LT(image.difference(Image::load(TEST_FILES_DIR "/stencils.png"), 40), 0.01);
}

TEST(Drawing, OfOneSheetAreDrawnTogether) {
    Gallery gallery(1280, 720);
    // Frames alternate and neighbours stand only 10 apart, so they overlap and their order has to
    // hold; one call is possible because both frames lie on the same sheet.
    for (int i = 0; i < 100; ++i) gallery.hang(Sprite::fromFrame(i % 2 ? "square" : "ring"), float(10 * i), 100);
    gallery.pilot().step();
    EXPECT_EQ(stage.renderer().drawCalls(), 1);
}
