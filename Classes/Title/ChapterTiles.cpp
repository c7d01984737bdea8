/*
 * Chooses which chapters to show from the player's day and chapter 3 progress, builds a tile for
 * each and places them in the middle or side by side. The castle's tile joins them either at once
 * or when the seasons become known, takes the right-hand place and counts down until it hides
 * itself. arrange() sets the horizontal positions, so it has to run after tiles are added. A tap
 * starts a day, calls the first game's callback, opens the castle or explains what is still
 * missing.
 */
#include "Title/ChapterTiles.h"

#include "Content/Chapter3Story.h"
#include "Content/GameManager.h"
#include "Content/Season.h"
#include "Engine/Nodes/NineSlice.h"
#include "Profile/PlayerProfile.h"
#include "Server/Analytics.h"
#include "Shell/AmountText.h"
#include "Shell/Clock.h"
#include "Shell/DeviceInfo.h"
#include "Shell/GameEvents.h"
#include "Shell/I18N.h"
#include "Title/TitleButton.h"
#include "Widgets/Colours.h"
#include "Widgets/GameLabel.h"
#include "Widgets/PopupView.h"
#include "Widgets/Prompts.h"

using namespace engine;
using I18N::_x;

namespace {

// From these days on the next chapter's tile is shown, still locked.
constexpr int chapter2InSight = 16, chapter3InSight = 55;

constexpr Colour chapterGreen{94, 128, 71}, castlePurple{65, 63, 130};
constexpr char headingNote[] = "Description for Start button for main menu";

void tell(Node* screen, const std::string& message) {
    showPrompt(screen, message, _x("Okay", "Caption for button to close notification popup"), "", {});
}

}  // namespace

// The result is never empty, and the chapter being played comes first. Progress in chapter 3
// outranks the day. In chapter 1, day 15 gives one tile and day 16 adds a locked chapter 2; in
// chapter 2, day 55 adds a locked chapter 3.
std::vector<ChapterTile> visibleChapters(int day, int chapter3Progress) {
    if (chapter3Progress >= chapter3::begins)
        return {{.chapter = 3, .justUnlocked = chapter3Progress == chapter3::begins}};
    // On the first day of chapter 2 its tile stands alone and is marked as just unlocked.
    if (day == GameManager::lastDayOfChapter1 + 1) return {{.chapter = 2, .justUnlocked = true}};
    const int newest = day > GameManager::lastDayOfChapter1 ? 2 : 1;
    std::vector<ChapterTile> tiles{{.chapter = newest}};
    if (day >= (newest == 1 ? chapter2InSight : chapter3InSight))
        tiles.push_back({.chapter = newest + 1, .locked = true});
    return tiles;
}

ChapterTiles* ChapterTiles::create(const Homecoming& visit, std::function<void()> firstGame) {
    return make<ChapterTiles>(visit, std::move(firstGame));
}

bool ChapterTiles::init(const Homecoming& visit, std::function<void()> firstGame) {
    if (!Layer::init()) return false;
    // Must be set before the tiles are built, as addChapter() reads it for the caption.
    firstRun_ = visit.firstRun;
    firstGame_ = std::move(firstGame);
    setCascadeOpacity(true);
    const PlayerProfile* profile = PlayerProfile::getInstance();
    for (const ChapterTile& tile : visibleChapters(profile->getCurrentDay(), profile->getChapter3Progress()))
        addChapter(tile);
    // Needed even though openCastle() arranges too: that one returns early when there is no castle
    // to show.
    arrange();
    openCastle(visit.justInvited);
    // This later call passes false, so a castle that appears only now is not shown as freshly
    // unlocked.
    listen(gameEvents::seasonsKnown, [this] { openCastle(false); });
    return true;
}

void ChapterTiles::openCastle(bool justInvited) {
    // The test of `castle_` lets this be called repeatedly without adding a second tile. The
    // pointer stays set after the castle has closed, so a hidden tile isn't replaced either.
    if (castle_ || !seasons::castleEvent.isOpen() || PlayerProfile::getInstance()->getDraculaCastleCompleted()) return;
    addCastle(justInvited);
    arrange();
    // Fills in the time at once; the schedule would leave the label empty for the first second.
    updateTimer();
}

// Sets up everything the tiles share except the horizontal position, which is left to arrange().
// The tile stands on its lower edge, and its height above the ground is a fraction of the screen's
// width, not of its height.
ChapterButton* ChapterTiles::addTile(const std::string& picture, const std::string& text, const std::string& heading,
                                     Colour headingColour) {
    ChapterButton* tile =
        ChapterButton::create(picture + "_normal", picture + "_pressed", picture + "_normal", 0.1f, false);
    // Korean captions are set 15 percent smaller.
    const float textSize = gameLanguage() == "ko" ? 0.2975f : 0.35f;
    tile->setLabel(text, textSize, gameFont(), kTextColorPurpleDark, kTextColorPurpleDark, {0.8f, 0.7f});
    tile->setChapterLabel(heading, 0.175f, gameFont(), headingColour, {0.52f, 0});
    tile->setSoundEffect("Audio/Button Forward", 0.75f);
    tile->setAnchor({0.5f, 0});
    tile->setCascadeOpacity(true);
    tile->setBaseScale(titleScale());
    tile->setY((hasCutouts() ? 0.06f : 0.076f) * size().width);
    add(tile);
    return tile;
}

void ChapterTiles::addChapter(const ChapterTile& chapter) {
    const std::string day =
        I18N::I18nUtils::formatMatch(_x("Day %s1",
                                        "Start button for main game. %s1 is the current day of the month "
                                        "(1-31)"),
                                     std::to_string(PlayerProfile::getInstance()->getCurrentDay()));
    const std::string heading =
        I18N::I18nUtils::formatMatch(_x("Chapter %s1", headingNote), std::to_string(chapter.chapter));
    ChapterButton* tile =
        addTile("gamestart", firstRun_ ? _x("New Game", "Caption for Start button for main game.") : day, heading,
                chapterGreen);
    // A locked tile is left as it was created; on the others the argument tells whether the
    // unlocking is new.
    if (!chapter.locked) tile->unlock(chapter.justUnlocked);
    tile->setName("chapter " + std::to_string(chapter.chapter));
    // `chapter` is captured by value because it refers to an element of a list that is gone once
    // init() has finished.
    tile->addTapCallback([this, chapter] { chapter.locked ? tellHowToUnlock() : play(chapter.chapter); });
    // The order is relied on: arrange() takes the first tile for the current chapter and the
    // second for the next.
    chapters_.push_back(tile);
}

void ChapterTiles::addCastle(bool justInvited) {
    // Has to be known before updateTimer() runs, which measures the time left against it.
    castleEnd_ = seasons::castleEvent.endTime();
    castle_ = addTile("halloweenstart", _x("Raravur Uzed", "Title for halloween event popup"),
                      _x("Halloween", headingNote), castlePurple);
    castle_->setName("castle");
    castle_->addTapCallback([this] { enterCastle(); });
    const Size tile = castle_->size();

    Sprite* vampire = Sprite::fromFrame("vampire_cropped");
    vampire->setAnchor({0.5f, 0});
    vampire->setPosition({0.5f * tile.width, 0.95f * tile.height});
    castle_->add(vampire, -1);
    Sprite* pumpkin = Sprite::fromFrame("pumpkin_head");
    pumpkin->setPosition({0.95f * tile.width, 0.95f * tile.height});
    castle_->add(pumpkin);
    for (Sprite* decor : {vampire, pumpkin}) castle_->addChildDecors(decor);

    const std::string picture = "halloween_gamestart_timer_background";
    const Size own = frames.get(picture)->size();
    // Fixed borders of 49 percent on each side leave only the middle 2 percent to stretch, so the
    // plate's ends keep their shape.
    NineSlice* plate = NineSlice::fromFrame(
        picture, Insets{0.49f * own.width, 0.49f * own.height, 0.49f * own.width, 0.49f * own.height});
    const Size room{tile.width, 0.5f * tile.height};
    plate->setPreferredSize(room);
    plate->setPosition({0.5f * tile.width, -0.55f * room.height});
    castle_->add(plate);
    castleTimer_ =
        addGameLabel(plate, "", Colour::white, 0.25f * tile.height, {0.5f * room.width, 0.58f * room.height});
    castleTimer_->setAlign(Label::Align::centre, Label::VerticalAlign::centre);
    castleTimer_->setWrapping(false);
    castleTimer_->setOverflow(Label::Overflow::shrink);
    castleTimer_->setTextBox({0.8f * room.width, 0});
    schedule("castle timer", 1, [this](float) { updateTimer(); });

    // Without an invitation the tile stays locked but can still be tapped; enterCastle() then
    // tells how to get invited.
    if (PlayerProfile::getInstance()->getDraculaCastleInvited()) castle_->unlock(justInvited);
}

// One tile stands in the middle, two side by side. The castle has the place on the right.
void ChapterTiles::arrange() {
    // Half a tile plus an eleventh on each side of the centre: tiles 110 wide stand 65 from it and
    // leave a gap of 20. `chapters_` must not be empty here, which visibleChapters() ensures.
    const float centre = size().width / 2, aside = chapters_[0]->size().width * (0.5f + 1.0f / 11);
    for (ChapterButton* chapter : chapters_) chapter->setX(centre);
    // The castle takes the place of the next chapter's tile. That tile is hidden but stays in the
    // list.
    if (castle_ && chapters_.size() > 1) chapters_[1]->setVisible(false);
    ChapterButton* right = castle_ ? castle_ : chapters_.size() > 1 ? chapters_[1] : nullptr;
    if (!right) return;
    chapters_[0]->setX(centre - aside);
    right->setX(centre + aside);
}

void ChapterTiles::updateTimer() {
    const std::int64_t left = castleEnd_ - unixTime();
    // The last second still shows 0. A negative rest must not get this far, as the unsigned cast
    // would turn -1 into 4294967295.
    if (left >= 0) return castleTimer_->setText(getTimeString(std::uint32_t(left)));
    unschedule("castle timer");
    castle_->setVisible(false);
    // Brings the current chapter back to the middle. A second chapter's tile lands in the same
    // spot, but arrange() has hidden it.
    for (ChapterButton* chapter : chapters_) chapter->setX(size().width / 2);
}

void ChapterTiles::play(int chapter) {
    if (chapter == 1) {
        // Counted on day 1 whether or not this is the first run, and before the first game's
        // callback takes over.
        if (PlayerProfile::getInstance()->getCurrentDay() == 1)
            Analytics::getInstance()->SendFunnelEvent(FunnelPointsType::START_BTN_PRESSED);
        if (firstRun_) return firstGame_();
    }
    GameManager::getInstance()->gotoNewsScene(BroadcastType::regular);
}

// Only the chapter being played matters here, not the tile's own number. Chapter 2 has its own
// conditions for going on; in chapter 1 the text names chapters 1 and 2.
void ChapterTiles::tellHowToUnlock() {
    const int chapter = GameManager::getInstance()->getCurrentChapter();
    tell(parent(), chapter == 2 ? _x("Unlock all the toppings and pass all steward challenges to reach Chapter 3!",
                                     "How to unlock chapter 3 hint.")
                                : I18N::I18nUtils::formatMatch(
                                      _x("Complete Chapter %s1 to unlock Chapter %s2 for new story and toppings!",
                                         "Prompt popup description"),
                                      std::to_string(chapter), std::to_string(chapter + 1)));
}

void ChapterTiles::enterCastle() {
    if (!PlayerProfile::getInstance()->getDraculaCastleInvited())
        return tell(parent(), _x("Meet Dracula in order to be invited to Raravur Uzed! He will show up after Day 5!",
                                 "Dracula event popup description"));
    const auto& entry = sceneFactories().castleEntry;
    // If no factory is set, or if it returns null, the tap does nothing.
    if (PopupView* popup = entry ? entry() : nullptr) popup->show(parent());
}
