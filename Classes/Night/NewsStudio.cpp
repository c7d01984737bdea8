/*
 * Builds a studio two screens wide, scaled so that the wall fills a fixed part of the screen's
 * height. The order in init() matters: the television is placed by the wall's height and hangs on
 * it, and the reader is placed by the desk's. tell() chooses the speaker by the story's key, and
 * speak() starts the speaking and, after the same delay, the voice; stopSpeaking() and stopVoice()
 * end them separately. A guest stays in guest_ until dismissGuest().
 */
#include "Night/NewsStudio.h"

#include <algorithm>
#include <cmath>
#include <iterator>
#include <utility>

#include "Content/GameManager.h"
#include "Engine/Actions/Actions.h"
#include "Engine/Nodes/Layer.h"
#include "Engine/Stage/Stage.h"
#include "Engine/System/Random.h"
#include "Shell/AudioManager.h"
#include "Texts/NewsTag.h"

using namespace engine;

namespace {

constexpr float wallHeight = 0.7366f;  // of the screen's height

// Measured from the middle of the screen, as fractions of its width.
constexpr float readerX = -0.256f, logoX = -0.281f, televisionX = 0.22f, criticX = 0.25f;
constexpr float deskFront = 0.78f;                      // how much of the desk's height is its front
constexpr float televisionY = 0.11f, logoTop = 0.947f;  // fractions of the wall's height

constexpr const char* readers[] = {"f001", "f025", "newsguy"};
constexpr float guestsDelay = 0.75f;
constexpr float speakingSeconds = 100;  // longer than any story: stopSpeaking() comes first
constexpr float slideSeconds = 0.5f;

// The station's name in rows that drift across the television for ever, seen while there is no picture.
Node* stationSign(Size room) {
    constexpr float stepX = 1.1f, stepY = 1.2f;
    constexpr int rowsMore = 3;
    const Size tile = frames.get("SM_RUZ")->size();
    // The extra columns cover the drift to the left. A room 400 wide with tiles 100 wide gives
    // ceil(500 / 110) + 1 = 6.
    const int columns = int(std::ceil((room.width + tile.width) / (stepX * tile.width))) + 1;
    const int rows = int(std::ceil(room.height / (stepY * tile.height))) + rowsMore;
    Node* sign = Node::create();
    for (int column = 0; column < columns; ++column)
        for (int row = 0; row < rows; ++row) {
            Sprite* sprite = Sprite::fromFrame("SM_RUZ");
            sprite->setAnchor({});
            // Each row is shifted a third of a tile to the left of the one below, and the pattern
            // repeats after three rows. The first `rowsMore` rows start below the room and drift
            // up into it.
            sprite->setPosition({(stepX * float(column) - float(row % 3) / 3 - 0.25f) * tile.width,
                                 float(row - rowsMore) * stepY * tile.height});
            sign->add(sprite);
        }
    // One round moves the sign a column to the left and three rows up. The pattern then lies
    // exactly on itself, so the jump back to the start can't be seen. That holds only while
    // `rowsMore` is a multiple of the three rows after which the shifts repeat.
    sign->run(forever(sequence({moveBy(25, {-stepX * tile.width, rowsMore * stepY * tile.height}), place({})})));
    return sign;
}

}  // namespace

NewsStudio* NewsStudio::create(bool dogNews) {
    return make<NewsStudio>(dogNews);
}

bool NewsStudio::init(bool dogNews) {
    if (!Node::init()) return false;
    dogNews_ = dogNews;
    const Size room = stage.visibleSize();
    // On a screen 1000 high the wall has to be 736.6 high; a picture of 500 gives a scale of
    // 1.4732. Everything below is placed in the studio's own units, so the screen's width is
    // divided by the scale as well.
    const float scale = wallHeight * room.height / frames.get("news_bg")->size().height;
    setScale(scale);
    width_ = room.width / scale;
    setSize({2 * width_, room.height / scale});
    addWall();
    addTelevision();
    addReader();
    return true;
}

void NewsStudio::addWall() {
    wall_ = NineSlice::fromFrame("news_bg");
    wall_->setPreferredSize({size().width, wall_->originalSize().height});
    wall_->setAnchor({0, 1});
    wall_->setPosition({0, size().height});
    add(wall_);
    Sprite* logo = Sprite::fromFrame("RUZ_logo01");
    // The logo hangs above the reader. On a narrow screen her head is higher, so the logo is smaller.
    const float narrowness = std::min(1.0f, 9 * width_ / (16 * size().height));
    logo->setScale(0.64f * narrowness * narrowness);
    logo->setAnchor({0.5f, 1});
    logo->setPosition({(0.5f + logoX) * width_, logoTop * wall_->size().height});
    wall_->add(logo);

    desk_ = NineSlice::fromFrame("news_counter");
    desk_->setPreferredSize({size().width, desk_->originalSize().height});
    desk_->setAnchor({});
    add(desk_, 2);
}

void NewsStudio::addTelevision() {
    Sprite* frame = Sprite::fromFrame("news_frame");
    const Size outer = frame->size();
    frame->setAnchor({});
    frame->setPosition({(0.5f + televisionX) * width_ - outer.width / 2, televisionY * wall_->size().height});
    // The order on the wall: the screen at 3, its frame at 4 to cover the screen's edges, a button
    // at 5, and the critic at 10, in front of the television.
    wall_->add(frame, 4);

    // All pictures are as large as this one.
    const Sprite* any = Sprite::fromFile("TV_visuals_ads.png");
    // `any` only lends its size and is never added. Without the file the screen becomes as large
    // as the whole frame.
    const Size inner = any ? any->size() : outer;
    screen_ = ClipRect::create();
    screen_->setSize(inner);
    screen_->setPosition(frame->position() + Vec2(std::floor((outer.width - inner.width) / 2),
                                                  std::floor((outer.height - inner.height) / 2)));
    wall_->add(screen_, 3);
    // Inside the screen the plain colour lies at -1, the drifting sign at 0, a picture at 1 and a
    // guest at 3. A picture thus covers the sign, which shows again once the picture is removed.
    screen_->add(ColourLayer::create({255, 239, 222, 255}, inner.width, inner.height), -1);
    screen_->add(stationSign(inner), 0);
}

void NewsStudio::addReader() {
    readerSkin_ = dogNews_ ? "Dog" : readers[Random::next32() % std::size(readers)];
    reader_ = Character::create(readerSkin_);
    // Lower than the desk's 2, so that the desk stands in front of the reader.
    add(reader_, 1);
    reader_->addSuit(desk_);
    reader_->setPosition({(0.5f + readerX) * width_, desk_->size().height});
    reader_->startBobbing();
}

Rect NewsStudio::promptArea() const {
    const float rim = frames.get("TV_frame")->size().width / 15;
    // The rim is taken off the height because the area already starts that much higher. With a
    // desk 200 high and a rim of 10 it reaches from 10 to 156, which is 0.78 of the desk.
    return {0.05f * width_, rim, 0.9f * width_, deskFront * desk_->size().height - rim};
}

// ======== Who speaks

float NewsStudio::speakersDelay(const NewsStory& story) {
    const auto kind = NewsTag(story.key);
    // The same delay that addCritic() and addReviewer() pass to speak(), so text started after it
    // keeps time with the guest's voice. The reader is already there and needs none.
    return kind == NewsTag::AVERAGE_REVIEW || kind == NewsTag::CRITIC_REVIEW ? guestsDelay : 0;
}

void NewsStudio::tell(const NewsStory& story) {
    switch (NewsTag(story.key)) {
        case NewsTag::CRITIC_REVIEW:
            return addCritic();
        case NewsTag::AVERAGE_REVIEW:
            return addReviewer();
        default:
            speak(reader_, readerSkin_, 0);
    }
}

void NewsStudio::addCritic() {
    guest_ = Character::create("Food_Critic");
    guestIsCritic_ = true;
    guest_->setPosition({(0.5f + criticX) * width_, 0});
    wall_->add(guest_, 10);
    // The callback keeps its own reference: when it runs, guest_ may already be null or somebody
    // else.
    guest_->popUp(
        0, [critic = RefPtr<Character>(guest_)] { critic->startBobbing(); }, guestsDelay);
    speak(guest_, "", guestsDelay);
}

std::string NewsStudio::reviewerFor(const std::string& reader) {
    GameManager* game = GameManager::getInstance();
    std::string skin = game->getRandomPreviousCharacter(), gender;
    return skin == reader ? game->getRandomCustomerSkin(gender) : skin;
}

// Shows a customer on the television, who says what he thinks of the shop.
void NewsStudio::addReviewer() {
    const std::string skin = reviewerFor(readerSkin_);
    guest_ = Character::create(skin);
    guestIsCritic_ = false;
    guest_->setScale(0.8f);
    const Size room = screen_->size();
    const float height = guest_->scale() * guest_->size().height * GameManager::getInstance()->characterScale;
    // Sinks a tall guest until the top of the head is at three quarters of the screen. In a room
    // 200 high a guest of 180 goes down by 30; one of 150 or less stands on the lower edge.
    guest_->setPosition({room.width / 2, -std::max(0.0f, height - 0.75f * room.height)});
    screen_->add(guest_, 3);
    speak(guest_, skin, guestsDelay);
}

void NewsStudio::speak(Character* who, const std::string& skin, float delay) {
    who->startSpeaking(delay, speakingSeconds);
    run(sequence({wait(delay), call([this, skin] {
                      // The skin's first letter decides: "f001" gets a female voice, "newsguy"
                      // doesn't. In the dog's news this has no effect, since guests bark as well,
                      // with one of the sounds dog01 to dog04.
                      const bool female = !skin.empty() && (skin[0] == 'f' || skin[0] == 'F');
                      const std::string sound = dogNews_ ? "Audio/dog0" + std::to_string(1 + Random::next32() % 4)
                                                         : GameManager::getInstance()->getCustomerSound(female);
                      voice_ = AudioManager::getInstance()->PlaySoundEffect(sound);
                  })}));
}

void NewsStudio::stopSpeaking() {
    reader_->stopSpeaking();
    if (guest_) guest_->stopSpeaking();
}

void NewsStudio::stopVoice() {
    stopAll();  // also a voice that was only about to begin
    AudioManager::getInstance()->StopSoundEffect(std::exchange(voice_, -1));
}

void NewsStudio::pauseVoice(bool paused) {
    AudioManager* audio = AudioManager::getInstance();
    paused ? audio->PauseSoundEffect(voice_) : audio->ResumeSoundEffect(voice_);
}

void NewsStudio::dismissGuest(std::function<void()> gone) {
    // Needs a guest. guest_ is emptied first, so hasGuest() is false at once, even while the
    // critic is still on his way out; the reference held by `leave` keeps him alive until then.
    const RefPtr<Character> guest = std::exchange(guest_, nullptr);
    const auto leave = [guest, gone = std::move(gone)] {
        guest->removeFromParent();
        gone();
    };
    // A customer on the television leaves immediately. If the critic's dismiss() returns false,
    // `leave` runs here instead, so that `gone` is still called.
    if (!guestIsCritic_ || !guest->dismiss(leave, guestsDelay)) leave();
}

// ======== Television and sponsor

Sprite* NewsStudio::showPicture(const std::string& file) {
    if (picture_) picture_->removeFromParent();
    // An empty name just takes the old picture away.
    picture_ = file.empty() ? nullptr : Sprite::fromFile(file);
    if (!picture_) return nullptr;
    picture_->setAnchor({});
    screen_->add(picture_, 1);
    return picture_;
}

void NewsStudio::addBelowTelevision(Node* button) {
    button->setPosition(screen_->position() + Vec2(screen_->size().width / 2, -button->size().height / 2));
    wall_->add(button, 5);
}

Sprite* NewsStudio::openSponsorPage() {
    // Moves the television from 0.72 of the screen's width to 0.28, its mirror image about the
    // middle. The factor scale() is needed because the studio's position counts in its parent's
    // units, not in its own.
    run(easeInOut(Curve::sine, moveBy(slideSeconds, {-2 * televisionX * width_ * scale(), 0})));
    Sprite* picture = showPicture("TV_visuals_ads.png");
    if (picture) {
        // The picture appears halfway through the slide, after a quarter of a second.
        picture->setVisible(false);
        picture->run(sequence({wait(slideSeconds / 2), show()}));
    }
    return picture;
}

void NewsStudio::addToSponsorPage(Node* page) {
    // 1.16 screen widths from the left: once the slide has moved the view by 0.44, the page is at
    // 0.72, where the television was before.
    page->setPosition({(0.5f + 3 * televisionX) * width_, 0});
    wall_->add(page);
}
