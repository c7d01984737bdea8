/*
 * Pages through pictures of other games, with a dot for each page and arrows when there are
 * several. games() collects those that have a link in the build settings for this platform.
 * hasGames() lets a caller ask before creating the popup, and showPage() swaps the picture and its
 * touch listener.
 */
#include "Popups/MoreGamesLayer.h"

#include "Engine/Stage/Stage.h"
#include "Engine/System/Device.h"
#include "Shell/BuildSettings.h"
#include "Shell/DeviceInfo.h"
#include "Shell/I18N.h"

using namespace engine;

namespace {
constexpr int promoted = 3;
constexpr int faded = 127;
}  // namespace

std::vector<MoreGamesLayer::Game> MoreGamesLayer::games() {
    std::vector<Game> games;
    for (int i = 1; i <= promoted; ++i) {
        const std::string number = std::to_string(i);
        // The number belongs to the game, not to the page: if only games 1 and 3 have links, page
        // 1 shows moregames_page3.png, as pages count from 0.
        const std::string link = buildSetting("games." + number + "." + getPlatformCode());
        if (!link.empty()) games.push_back({"moregames_page" + number + ".png", link});
    }
    return games;
}

bool MoreGamesLayer::hasGames() {
    return !games().empty();
}

bool MoreGamesLayer::init() {
    // An empty list stops here, so showPage() and the arrows can rely on at least one game.
    if (games_.empty() || !PopupView::init(stage.inPoints({880, 620}),
                                           I18N::_x("More Games!", "Title for More Games popup"), true, "ui/ui_window"))
        return false;
    const int count = int(games_.size());
    for (int i = 0; i < count; ++i)
        dots_.push_back(addPicture("ui/ads_dot", {0.5f + 0.038f * (float(i) - float(count - 1) / 2), 0.065f}));
    if (count > 1)
        for (const bool next : {false, true}) addArrow(next);
    showPage(0);
    fitHeight();
    return true;
}

void MoreGamesLayer::addArrow(bool next) {
    AdvButton* arrow = AdvButton::create("ui/arrow_normal", "ui/arrow_pressed", "", 0.1f, false);
    arrow->setFlippedX(!next);
    arrow->setAnchor({next ? 0.3f : 0.7f, 0.5f});
    arrow->setPosition({(next ? 0.86f : 0.14f) * window->size().width, 0.482f * window->size().height});
    arrow->setSoundEffect("Audio/Button Forward", 0.75f);
    arrow->setName(next ? "next" : "previous");
    arrow->addTapCallback([this, next] {
        const int count = int(games_.size());
        // Going back adds count - 1 instead of subtracting 1, so the number can't be negative: of
        // three pages, page 0 leads to (0 + 2) % 3 = 2.
        showPage((page_ + (next ? 1 : count - 1)) % count);
    });
    window->add(arrow, 2);
}

void MoreGamesLayer::showPage(int page) {
    page_ = page;
    for (int i = 0; i < int(dots_.size()); ++i) dots_[std::size_t(i)]->setOpacity(i == page ? 255 : faded);
    newPage();
    const Game& game = games_[std::size_t(page)];
    Sprite* picture = addPicture(game.picture, {0.5f, 0.5f});
    TouchListener finger;
    finger.began = [picture](Touch& touch) { return picture->containsWorldPoint(touch.location()); };
    // The link is copied into the listener, which opens it when a touch that began on the picture
    // ends.
    finger.ended = [link = game.link](Touch&) { Device::openUrl(link); };
    picture->listen(std::move(finger));
}
