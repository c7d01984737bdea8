/*
 * Shows the active achievements as a scrolling list, with a title bar and a sync button on top.
 * init() stacks the rows from the bottom up, in the order in which AchievementSystem returns them.
 * Claiming a reward pays the coins, then either swaps the row for the achievement that follows or
 * greys it out, and ArrangeItems() slides the rows to their new places. `rows_` has to match what
 * is on the list, because ArrangeItems() finds the rows there by their id.
 */
#include "Tablet/AchievementsApp.h"

#include <algorithm>

#include "Engine/Actions/Actions.h"
#include "Engine/Input/Events.h"
#include "Engine/Nodes/Sprite.h"
#include "Profile/PlayerProfile.h"
#include "Quests/AchievementViewItem.h"
#include "Shell/GameEvents.h"
#include "Shell/I18N.h"
#include "Widgets/Colours.h"
#include "Widgets/GameLabel.h"

using namespace engine;

namespace {

constexpr Colour titleColour{99, 26, 46};
constexpr float spacing = 0.03f;   // between rows: a fraction of the app's height
constexpr float rowDelay = 0.02f;  // seconds between building one row and the one below it
constexpr int rowsInView = 3;      // these are built without a delay
constexpr int arranging = 1;       // tag of the movement to a row's new place

AchievementSystem& achievements() {
    return *AchievementSystem::getInstance();
}

}  // namespace

AchievementsApp* AchievementsApp::create(Size area, Ways ways) {
    return make<AchievementsApp>(area, std::move(ways));
}

bool AchievementsApp::init(Size area, Ways ways) {
    if (!TabletApp::init(area, std::move(ways))) return false;
    const std::vector<AchievementItem> items = achievements().getActiveAchievements();
    const float gap = spacing * area.height;
    // The first item becomes the lowest row and waits longest. Of ten rows the first gets 7 x 0.02
    // = 0.14 seconds, the seventh 0.02, and the top three get none, as max() cuts off negative
    // numbers.
    int behind = int(items.size()) - rowsInView;
    float height = gap;
    for (const AchievementItem& item : items) {
        AchievementViewItem* row = createRow(item, rowDelay * float(std::max(behind, 0)));
        rows_.push_back(row);
        height += gap + row->size().height;
        --behind;
    }
    // Made before the list, because its height counts towards the list's.
    Node* header = createHeader();
    height += gap + header->size().height;

    list_ = addList({area.width, std::max(height, area.height)}, "ui/achievement/innerbg_bluechecker");
    // A short list is pushed up so that the header still stands at the top. With an area of 1000,
    // a gap of 30 and a content height of 700 the lowest row starts at 330. At 1500 the list
    // scrolls and the row starts at 30.
    lowest_ = std::max(gap, gap + area.height - height);
    float y = lowest_;
    for (AchievementViewItem* row : rows_) {
        row->setPosition({(area.width - row->size().width) / 2, y});
        list_->add(row);
        y += gap + row->size().height;
    }
    header->setPosition({2 * gap, y});
    list_->add(header);
    return true;
}

Node* AchievementsApp::createHeader() {
    Node* header = createTitleBar(Type::ACHIEVEMENTS, titleColour, size().width, 0.55f);
    const float width = header->size().width, height = header->size().height;
    const std::string picture = "ui/nightmenu_board_yellow_button";
    AdvButton* sync = AdvButton::create(picture + "_normal", picture + "_pressed", picture + "_pressed", 0.1f, false);
    sync->setNineSlice(true);
    sync->setSize({3 * height, height});
    sync->setLabel(I18N::_x("Sync", "Button caption for sync with Google Play/Game Center"), 0.45f, gameFont(),
                   kTextColorBrown, kTextColorBrown, {0.9f, 0.9f});
    sync->setName("sync");
    sync->setAnchor({1, 0.5f});
    // The anchor is at the button's right edge, which stays two gaps and one bar height away from
    // the bar's right end.
    sync->setPosition({width - 2 * spacing * size().height - height, height / 2});
    // One tap per visit: the button stays disabled, and a check mark takes the place of its
    // caption.
    onTabletTap(sync, [sync] {
        sync->setEnabled(false);
        achievements().syncAchievementsWithService();
        sync->removeLabel();
        Sprite* done = Sprite::fromFrame("ui/small-dark-green-check-mark");
        done->setPosition(sync->size() * 0.5f);
        sync->add(done);
    });
    header->add(sync);
    return header;
}

AchievementViewItem* AchievementsApp::createRow(const AchievementItem& achievement, float delay) {
    return AchievementViewItem::create(
        achievement, [this](std::uint32_t id, AchievementViewItem* row) { onAchievementClaimReward(id, row); }, delay);
}

void AchievementsApp::onAchievementClaimReward(std::uint32_t id, AchievementViewItem* row) {
    PlayerProfile* profile = PlayerProfile::getInstance();
    // A row can report again after its reward has been paid; the coins must not be added twice.
    if (profile->isAchievementCompleted(id)) return;
    const int coins = int(achievements().getAchievement(id).coins);
    // Marked as completed before the system is asked for newly unlocked achievements and for the
    // one that follows, so both calls see the new state.
    profile->setAchievementCompleted(id, true);
    profile->addCoins(coins);
    events.send(gameEvents::coinsByAchievement, coins);
    achievements().CheckAchievementsUnlocked(nullptr);
    if (const AchievementItem* next = achievements().getDependedAchievement(id)) {
        replaceRow(row, *next);
    } else {
        row->greyOut();
        ArrangeItems();
    }
    // Saved last, so that the completion and the coins reach the saved game together.
    profile->Save(true);
}

// The old row fades out in 0.25 seconds while the new one waits invisibly in the same place. The
// new one then fades in and starts ArrangeItems() after 0.4 seconds.
void AchievementsApp::replaceRow(AchievementViewItem* row, const AchievementItem& next) {
    FreezeItems(0.5f);
    AchievementViewItem* newRow = createRow(next, 0);
    newRow->setPosition(row->position());
    newRow->setOpacity(0);
    list_->add(newRow);
    newRow->run(sequence({wait(0.25f), fadeIn(0.15f), call([this] { ArrangeItems(); })}));
    row->run(sequence({fadeOut(0.25f), removeSelf()}));
    // The new row takes over the old one's entry. Otherwise ArrangeItems() would later reach for a
    // row that removeSelf() has taken off the list.
    std::replace(rows_.begin(), rows_.end(), row, newRow);
}

void AchievementsApp::FreezeItems(float seconds) {
    for (AchievementViewItem* row : rows_) row->run(wait(seconds));
}

// Asks for the order afresh and stacks the rows from `lowest_` with the same gaps as init(). The
// positions are targets: rows glide there within half a second and keep their x.
void AchievementsApp::ArrangeItems() {
    float y = lowest_;
    for (const AchievementItem& item : achievements().getActiveAchievements()) {
        const auto row = std::find_if(rows_.begin(), rows_.end(), [&item](const AchievementViewItem* each) {
            return each->getAchievementID() == item.id;
        });
        // An active achievement without a row is passed over and takes up no space, since `y`
        // grows only for rows that were found.
        if (row == rows_.end()) continue;
        Action* movement = easeInOut(Curve::sine, moveTo(0.5f, {(*row)->position().x, y}));
        // The tag lets a later call replace a movement that is still under way; otherwise two
        // movements would pull at the same row.
        movement->setTag(arranging);
        // Stops only the movement: the lowest rows may still be waiting for their content.
        (*row)->stop(arranging);
        (*row)->run(movement);
        y += spacing * size().height + (*row)->size().height;
    }
}
