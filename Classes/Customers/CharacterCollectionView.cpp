/*
 * Shows two kinds of page in one popup: the wall of portraits and the details of one person.
 * init() sets up the window, lays the bricks and opens the wall; a click on a portrait goes to
 * showDetails(), whose arrow leads back through showPortraits(). Both pages read the player's
 * profile afresh when they are built. Viewing a newly marked person resets the mark, so his
 * portrait has no tag when the wall is built again.
 */
#include "Customers/CharacterCollectionView.h"

#include "Content/GameManager.h"
#include "Customers/DialogueSystem.h"
#include "Engine/Input/Events.h"
#include "Engine/Nodes/ClipNode.h"
#include "Engine/Stage/Stage.h"
#include "Profile/PlayerProfile.h"
#include "Shell/AudioManager.h"
#include "Shell/GameEvents.h"
#include "Shell/I18N.h"
#include "Widgets/Colours.h"
#include "Widgets/GameLabel.h"

using engine::Size;
using engine::Vec2;

namespace {

constexpr engine::Colour pressedTint{178, 178, 178};
constexpr float wallHeight = 0.95f;  // of the popup's height
constexpr float widest = 0.95f;      // the popup is at most this fraction of the screen's width

bool hasBeenHere(const CharacterCollectionView::Photo& photo) {
    return PlayerProfile::getInstance()->getSpecialCharacterCounter(photo.name) > 0;
}

// Gives "famous/frame_tavernel_locked" until the profile counts a first visit, and
// "famous/frame_tavernel_unlocked" from then on.
std::string portraitFrame(const CharacterCollectionView::Photo& photo) {
    return "famous/frame_" + std::string(photo.key) + (hasBeenHere(photo) ? "_unlocked" : "_locked");
}

}  // namespace

const std::vector<CharacterCollectionView::Photo> CharacterCollectionView::photos = {
    {"Odric Vale", "odric_vale", 0.5f, 0.32f},    {"Tavernel", "tavernel", 0.2726f, 0.2433f},
    {"Vorlaine", "vorlaine", 0.6124f, 0.7281f},   {"Bramo", "bramo", 0.8643f, 0.6895f},
    {"Valdre", "valdre", 0.3609f, 0.748f},        {"Felmar", "felmar", 0.1234f, 0.6574f},
    {"Orin Vask", "orin_vask", 0.7721f, 0.2294f},
};

CharacterCollectionView* CharacterCollectionView::create(bool night) {
    return engine::make<CharacterCollectionView>(night);
}

engine::Scene* CharacterCollectionView::createScene(bool night, engine::Node* backdrop) {
    CharacterCollectionView* view = create(night);
    return view ? view->inScene(backdrop) : nullptr;
}

bool CharacterCollectionView::init(bool night) {
    const Size size = engine::stage.inPoints({1000, 640});
    // The steps below work on the base class's window, so a failure here must end init() before
    // them.
    if (!PopupView::init(size, I18N::_x("Picture Wall", "Title for character collection popup"), true,
                         "ui/char_collection_panelframe"))
        return false;
    textColour_ = night ? kTextColorPinkLight : kTextColorBrown;
    buildWall(night);
    showPortraits();
    // Shrinks the whole window, never enlarges it: one 1000 wide on a screen 900 wide has room for
    // 855 and gets the scale 0.855.
    const float room = widest * engine::stage.visibleSize().width;
    if (size.width > room) window->setScale(room / size.width);
    return true;
}

void CharacterCollectionView::buildWall(bool night) {
    const Size size = window->size();
    auto* mask = engine::NineSlice::fromFrame("ui/char_collection_panelmask");
    mask->setPreferredSize(size);
    mask->setAnchor({});
    auto* opening = engine::ClipNode::create(mask);
    opening->setSize(size);
    opening->setCascadeOpacity(true);
    window->add(opening);
    // Lays pictures from left to right until the width is covered; the mask cuts off what juts
    // out. A picture 200 wide at a content scale of 2 moves x on by 197. The lower limit of 1
    // keeps x growing even if a picture has no width, or the loop would never end.
    for (float x = 0; x < size.width;) {
        auto* bricks = engine::Sprite::fromFrame(night ? "famous/brickwall_night" : "famous/brickwall_day");
        bricks->setAnchor({});
        bricks->setX(x);
        opening->add(bricks);
        // The pictures of the bricks overlap a little, or the seams between them would show.
        x += std::max(bricks->size().width - engine::stage.contentScale() - 1, 1.0f);
    }
}

void CharacterCollectionView::showPortraits() {
    engine::Node* page = newPage();
    for (const Photo& photo : photos) addPortrait(page, photo);
}

void CharacterCollectionView::addPortrait(engine::Node* page, const Photo& photo) {
    using engine::TouchPhase;
    auto* portrait = engine::Button::create(portraitFrame(photo));
    portrait->setName(photo.name);
    // The height is scaled down once more by wallHeight: a photo with y = 0.32 hangs at 0.95 *
    // 0.32 = 0.304 of the page's height.
    portrait->setPosition({photo.x * page->size().width, wallHeight * photo.y * page->size().height});
    portrait->setCascadeOpacity(true);
    portrait->onTouch([portrait](engine::Ref*, TouchPhase phase) {
        if (phase == TouchPhase::began) AudioManager::getInstance()->PlaySoundEffect("Audio/Button Forward");
        // A finger that moves leaves the tint as it is; each phase other than began and moved
        // takes it off again.
        if (phase == TouchPhase::moved) return;
        portrait->setColour(phase == TouchPhase::began ? pressedTint : engine::Colour::white);
    });
    // The callback keeps a reference to the photo, not a copy. That holds because the entry lives
    // in the static list, which outlasts the button.
    portrait->onClick([this, &photo](engine::Ref*) { showDetails(photo); });
    page->add(portrait);
    if (PlayerProfile::getInstance()->getCollectibleNewMark() == photo.name) addNewMark(portrait);
}

// The portrait must have its position already, because the last step compares its box with the
// close button's.
void CharacterCollectionView::addNewMark(engine::Node* portrait) {
    auto* mark = engine::NineSlice::fromFrame("famous/new_tag");
    const float height = mark->originalSize().height;
    engine::Label* word = addGameLabel(mark, I18N::_x("New!", "mark on newly unlocked character"),
                                       engine::Colour::white, 0.6f * height, {});
    // The tag is stretched to fit the translated word, so the word has to be made first and can be
    // centred only now. The extra 0.6 of the height leaves 0.3 on either side.
    mark->setPreferredSize({word->size().width + 0.6f * height, height});
    word->setPosition(mark->size() * 0.5f);
    mark->setCascadeOpacity(true);
    mark->setAnchor({1, 1});
    mark->setPosition(portrait->size());
    portrait->add(mark);
    // Moves the mark out from under the close button.
    const float sticksOut = portrait->box().maxX() - closeButton->box().minX();
    // With the portrait's right edge at 980 and the button's left edge at 950, the tag moves 30 to
    // the left. A portrait that ends before the button keeps its tag in the corner.
    if (sticksOut > 0) mark->setX(mark->position().x - sticksOut);
}

void CharacterCollectionView::showDetails(const Photo& photo) {
    PlayerProfile* profile = PlayerProfile::getInstance();
    const DialogueSystem* lines = DialogueSystem::getInstance();
    const bool known = hasBeenHere(photo);
    const std::string key = photo.key;
    engine::Node* page = newPage();
    const auto place = [size = page->size()](float x, float y) { return Vec2(x * size.width, y * size.height); };

    addPicture(portraitFrame(photo), {0.25f, 0.475f})->setScale(1.25f);
    AdvButton* back = AdvButton::create("ui/arrow_normal", "ui/arrow_pressed", "ui/arrow_normal", 0, false);
    back->setFlippedX(true);
    back->setPosition(place(0.05f, 0.475f));
    back->setSoundEffect("Audio/Button Back", 1);
    back->addTapCallback([this] { showPortraits(); });
    page->add(back, 1, "back");

    const float height = page->size().height;
    engine::Label* title = addGameLabel(page, known ? lines->getDialogueText(key + "_title") : "???", textColour_,
                                        0.09f * height, place(0.4f, 0.665f), {0, 0.5f});
    title->setWrapping(false);
    title->setOverflow(engine::Label::Overflow::shrink);
    // The title starts at 0.4 of the page's width, so it ends at 0.96 at the latest; a longer one
    // shrinks instead of wrapping.
    title->setTextBox({0.56f * page->size().width, 0});
    const std::string line = lines->getDialogueText(key + (known ? "_come" : "_hint"));
    const std::string shown = known ? "\"" + GameManager::handleAllTags(line, "m") + "\"" : line;
    // Anchored at its top left corner, so a longer text grows downwards, away from the title.
    engine::Label* text = addGameLabel(page, shown, textColour_, 0.06f * height, place(0.4f, 0.57f), {0, 1});
    text->setMaxWidth(0.5f * page->size().width);

    // What follows is done only for the person who bears the mark. Looking at others leaves the
    // mark in place.
    if (profile->getCollectibleNewMark() != photo.name) return;
    profile->setLastCollectibleCharacterCounter(profile->getCollectibleCharacterCounter());
    profile->resetCollectibleNewMark();
    // Sent after the profile has been changed, so that a listener who reads it finds the mark
    // already reset.
    engine::events.send(gameEvents::newSpecialCharacterViewed);
}
