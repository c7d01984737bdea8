/*
 * Builds two pages, a notice card and a short film, from texts that the game supplies. A request
 * is posted to the stage, and posted again as long as the cover holds another page; once it is
 * free, the page is built and laid on it. Both pages handle the back key through a virtual leave()
 * and close by lifting the cover. The film also counts down its time and reports once whether it
 * ran to its end. The pointer to the game's texts has to be set before a request, or no page
 * comes.
 */
#include "Platform/PhonePage.h"

#include <algorithm>
#include <cmath>

#include "Engine/Actions/Actions.h"
#include "Engine/Input/Input.h"
#include "Engine/Nodes/Layer.h"
#include "Engine/Nodes/NineSlice.h"
#include "Engine/Nodes/Sprite.h"
#include "Engine/Stage/Cover.h"
#include "Engine/Stage/Stage.h"
#include "Engine/System/Sound.h"
#include "Engine/Widgets/Button.h"
#include "Engine/Widgets/ScrollView.h"

using namespace engine;

namespace platform {

namespace {

constexpr float filmSeconds = 5, truthAfter = 2.2f;
constexpr float secondsAPicture = 0.12f, breathSeconds = 1;
constexpr float pictureHeight = 0.44f;
constexpr Colour ink{79, 23, 29};
constexpr Colour4 shade{0, 0, 0, 170}, filmPaper{255, 244, 214}, filmGround{246, 200, 140};
constexpr float filmGroundY = 0.34f;

// Borrowed and never deleted here. The labels and the button's words are fetched through it while
// a page is being built, so write() needs it to be set.
const PhoneTexts* texts = nullptr;

// Turns a fraction of the window's height into a length. Sizes are given like this so that a page looks alike on every
// phone.
float inHeights(float share) {
    return share * stage.visibleSize().height;
}

// `place` is the centre of the box, in the coordinates of `on`, because the label is anchored at
// its middle. Words too long for the box shrink. The label is returned so that callers can
// recolour, hide or rewrite it.
Label* write(Node* on, const std::string& words, float size, Vec2 place, Size box,
             Label::Align align = Label::Align::centre) {
    Label* label = texts->label(words);
    label->setFontSize(inHeights(size));
    label->setTextColour(ink);
    label->setAlign(align, Label::VerticalAlign::centre);
    label->setOverflow(Label::Overflow::shrink);
    label->setTextBox(box);
    label->setAnchor({0.5f, 0.5f});
    label->setPosition(place);
    on->add(label);
    return label;
}

class Page : public Scene {
public:
    bool init() override {
        if (!Scene::init()) return false;
        listen(KeyListener{.pressed = [this](KeyCode key, KeyEvent&) {
            if (key == KeyCode::back) leave();
        }});
        return true;
    }

protected:
    // Virtual because the back key and the film's close button both end up here, and a film has to
    // report that it was cut short as well as lift the cover.
    virtual void leave() { cover.lift(); }
};

class NoticePage : public Page {
public:
    bool init(const Notice& notice) {
        if (!Page::init()) return false;
        add(ColourLayer::create(shade));
        // A share of the window's height, like the constants below: 3 rows take 0.21, while 10
        // rows would take 0.7 and are held to 0.42, so that the rest has to be scrolled.
        const float list = std::min(longestList, rowHeight * float(notice.rows.size()));
        // Without rows the ending is all there is to read, so it gets twice the height.
        const float ending = notice.rows.empty() ? 0.24f : 0.12f;
        const Size size{std::min(0.92f * stage.visibleSize().width, inHeights(1.15f)),
                        inHeights(titleHeight + list + ending + buttonHeight)};
        NineSlice* card = NineSlice::fromFrame("ui/ui_window");
        card->setPreferredSize(size);
        card->setAnchor({0.5f, 0.5f});
        // The ribbon sticks out over the card's top, so the card sits 0.04 of the window's height
        // below the middle to balance the two.
        card->setPosition(
            {stage.visibleSize().width / 2, stage.visibleSize().height / 2 - inHeights(ribbonHeight / 3)});
        add(card);
        const float middle = size.width / 2, width = 0.88f * size.width;
        // The card's parts, from the bottom up.
        addOkay(card, {middle, inHeights(buttonHeight / 2)});
        write(card, notice.ending, 0.042f, {middle, inHeights(buttonHeight + ending / 2)}, {width, inHeights(ending)});
        if (list > 0)
            addRows(card, notice, {{middle - width / 2, inHeights(buttonHeight + ending)}, {width, inHeights(list)}});
        addTitle(card, notice.title);
        return true;
    }

    void onEnter() override {
        Page::onEnter();
        // Paired with resumeAll() in onExit(), which runs before the base class leaves, in the
        // reverse order of this method.
        sound.pauseAll();
    }
    void onExit() override {
        sound.resumeAll();
        Page::onExit();
    }

private:
    // Fractions of the window's height.
    static constexpr float titleHeight = 0.09f, rowHeight = 0.07f, longestList = 6 * rowHeight, buttonHeight = 0.17f;
    static constexpr float ribbonHeight = 0.12f;

    // The title hangs over the card's upper rim.
    void addTitle(Node* card, const std::string& title) {
        NineSlice* ribbon = NineSlice::fromFrame("ui/ui_ribbon");
        const Size picture = ribbon->originalSize(), size{0.7f * card->size().width, picture.height};
        // Just the middle fifth of the picture's width stretches, so the ribbon's ends keep their
        // shape. The height isn't stretched, as the preferred height is the picture's own;
        // setScale() then brings the whole to its height in the window.
        ribbon->setMiddle({0.4f * picture.width, 0.5f * picture.height, 0.2f * picture.width, 0});
        ribbon->setPreferredSize(size);
        ribbon->setScale(inHeights(ribbonHeight) / picture.height);
        // The point at 0.7 of the ribbon's height lies on the card's upper edge, so 0.3 of the
        // ribbon, 0.036 of the window's height, rises above it.
        ribbon->setAnchor({0.5f, 0.7f});
        ribbon->setPosition({card->size().width / 2, card->size().height});
        card->add(ribbon);
        write(ribbon, title, 0.055f, {size.width / 2, 0.6f * size.height},
              {size.width - picture.width, 0.6f * size.height})
            ->setTextColour(Colour::white);
    }

    void addOkay(Node* card, Vec2 place) {
        Button* okay = Button::create("ui/greenbutton_normal", "ui/greenbutton_pressed");
        okay->setNineSlice(true);
        okay->setSize({inHeights(0.3f), inHeights(0.1f)});
        okay->setAnchor({0.5f, 0.5f});
        okay->setPosition(place);
        okay->setName("phone okay");
        okay->onClick([this](Ref*) { leave(); });
        write(okay, texts->okay(), 0.045f, {okay->size().width / 2, okay->size().height / 2}, okay->size() * 0.8f);
        card->add(okay);
    }

    void addRows(Node* card, const Notice& notice, const Rect& place) {
        ScrollView* list = ScrollView::create(place.size);
        list->setPosition(place.origin);
        // The inner height is never less than the visible one, so a short list fills its frame
        // from the top.
        const float height = inHeights(rowHeight),
                    inner = std::max(place.size.height, height * float(notice.rows.size()));
        list->setInnerSize({place.size.width, inner});
        // Heights count from the bottom, so the first row starts at the top and y falls. With 10
        // rows the inner height is 0.7 of the window's, and the rows' centres lie at 0.665, 0.595
        // and so on.
        float y = inner - height / 2;
        for (const auto& [what, howMuch] : notice.rows) {
            const Size wide{0.72f * place.size.width, height}, narrow{0.26f * place.size.width, height};
            write(list, what, 0.04f, {wide.width / 2, y}, wide, Label::Align::left);
            write(list, howMuch, 0.04f, {place.size.width - narrow.width / 2, y}, narrow, Label::Align::right);
            y -= height;
        }
        card->add(list);
    }
};

class FilmPage : public Page {
public:
    bool init(const Film& film, std::function<void(bool)> over) {
        if (!Page::init()) return false;
        over_ = std::move(over);
        // `film` is just a reference, so the page takes its own share of the sheet to keep the
        // pictures loaded while they play.
        sheet_ = film.sheet;
        add(ColourLayer::create(filmPaper));
        const Size room = stage.visibleSize();
        const float middle = room.width / 2, width = 0.8f * room.width;
        add(ColourLayer::create(filmGround, room.width, inHeights(filmGroundY)));
        write(this, film.sponsor, 0.09f, {middle, inHeights(0.83f)}, {0.66f * room.width, inHeights(0.16f)});
        addPicture(film);
        write(this, film.promise, 0.055f, {middle, inHeights(0.24f)}, {width, inHeights(0.1f)});
        Label* truth = write(this, film.truth, 0.055f, {middle, inHeights(0.12f)}, {width, inHeights(0.1f)});
        truth->setVisible(false);
        truth->run(sequence({wait(truthAfter), show()}));
        const Rect seen = stage.safeArea();
        Sprite* clapper = Sprite::fromFrame("ui/watch_icon");
        clapper->setPosition({seen.origin.x + inHeights(0.07f), inHeights(0.92f)});
        add(clapper);
        rest_ =
            write(this, "", 0.06f, clapper->position() + Vec2(inHeights(0.08f), 0), {inHeights(0.1f), inHeights(0.1f)});
        Button* close = Button::create("ui/xbutton_normal", "ui/xbutton_pressed");
        close->setAnchor({0.5f, 0.5f});
        close->setPosition({seen.origin.x + seen.size.width - inHeights(0.08f), inHeights(0.92f)});
        close->setName("phone close");
        close->onClick([this](Ref*) { leave(); });
        add(close);
        setUpdating(true);
        // Writes the first number at once instead of leaving the label empty until the next frame.
        // It needs rest_, so it comes after the label is made.
        update(0);
        return true;
    }

    void update(float seconds) override {
        left_ -= seconds;
        if (left_ <= 0) return end(true);
        // Rounding up shows 5 at the start and 1 during the last second. A 0 never appears,
        // because the film ends first.
        rest_->setText(std::to_string(int(std::ceil(left_))));
    }

private:
    void leave() override { end(false); }

    void end(bool seenToItsEnd) {
        setUpdating(false);
        cover.lift();
        // Emptying over_ before the call makes sure that a second end, such as a close after the
        // time ran out, reports nothing.
        if (const auto over = std::exchange(over_, nullptr)) over(seenToItsEnd);
    }

    // Needs at least one picture, as the first one sets the scale. The anchor at the foot keeps
    // the picture standing on the ground while it swells and shrinks.
    void addPicture(const Film& film) {
        Sprite* picture = Sprite::fromFrame(film.pictures.front());
        const float scale = inHeights(pictureHeight) / picture->size().height;
        const float half = picture->size().width * scale / 2, width = stage.visibleSize().width;
        const float foot = inHeights(filmGroundY - 0.03f);
        picture->setScale(scale);
        picture->setAnchor({0.5f, 0});
        // Puts the picture just outside the window. With a width of 1000, half a picture of 100
        // and way 1, reach is 600: it starts at -100 and moves by 1200 to 1100, fully out on the
        // other side as the time ends. With way -1 both signs turn round; with 0 it stays in the
        // middle.
        const float reach = float(film.way) * (width / 2 + half);
        picture->setPosition({width / 2 - reach, foot});
        if (film.way) picture->run(moveBy(filmSeconds, {2 * reach, 0}));
        // scaleTo() sets a scale outright, so each factor is multiplied by the picture's own
        // scale, or the picture would jump to its raw size.
        const auto breath = [scale](float x, float y) {
            return easeInOut(Curve::sine, scaleTo(breathSeconds, x * scale, y * scale));
        };
        picture->run(forever(film.pictures.size() > 1 ? animate(film.pictures, secondsAPicture)
                                                      : sequence({breath(1.03f, 0.95f), breath(1, 1)})));
        add(picture);
    }

    float left_ = filmSeconds;
    Label* rest_ = nullptr;
    std::function<void(bool)> over_;
    std::shared_ptr<const void> sheet_;
};

// Opens the page in a later frame, as soon as no other page lies over the game.
void lay(std::function<Scene*()> page) {
    // The page is made only when the cover is free, so its texts are asked for at that moment and
    // not when the request came. While another page is open, the request posts itself again.
    stage.post([page = std::move(page)] { cover.page() ? lay(page) : void(cover.lay(page())); });
}

}  // namespace

void setPhoneTexts(const PhoneTexts* all) {
    texts = all;
}

void showNotice(std::function<Notice(const PhoneTexts&)> notice) {
    if (texts) lay([notice = std::move(notice)] { return make<NoticePage>(notice(*texts)); });
}

void showFilm(std::function<void(bool seenToItsEnd)> over) {
    // Without texts the answer comes at once, inside this call, so that a caller waiting for the
    // film's end isn't left hanging.
    if (texts)
        lay([over = std::move(over)] { return make<FilmPage>(texts->film(), over); });
    else
        over(true);
}

}  // namespace platform
