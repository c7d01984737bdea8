/*
 * Fills a popup with a scrolling ranking of pizza shops. buildLayer() first makes sure that the
 * rivals have names, then ranking() merges Zez's shop, the rivals and the player into one ordered
 * list, and addRankPanel() and addRow() draw it from the top down. The drawing methods each work
 * out the same Measures from the window's size, so all positions and font sizes scale with the
 * window. At the end the player's rank is stored in the profile as the last one he has checked.
 */
#include "Quests/Ch3LeaderboardLayer.h"

#include <cmath>

#include "Content/Chapter3Story.h"
#include "Content/GameManager.h"
#include "Engine/Nodes/ClipNode.h"
#include "Engine/Stage/Stage.h"
#include "Profile/PlayerProfile.h"
#include "Shell/I18N.h"
#include "Widgets/Colours.h"
#include "Widgets/GameLabel.h"

using namespace engine;

namespace {

constexpr int rivals = 9;
constexpr int shownPlaces = 10;
constexpr float rim = 0.03f;  // the window's lower edge, which the rows mustn't cover: a fraction of its height

// The list's measures, worked out from the window's size.
struct Measures {
    // With a window 600 high, a unit is 6, a row 144 and the inner height 150 + 1584 = 1734. The
    // fields are initialised in the order of their declaration, so `unit` and `row` must stay
    // declared ahead of those computed from them.
    explicit Measures(Size window)
        : unit(0.01f * window.height),
          row(0.24f * window.height),
          innerHeight(25 * unit + 11 * row),
          panelWidth(0.92f * window.width),
          fontSize(0.4f * 0.6f * row) {}
    float unit, row, innerHeight, panelWidth, fontSize;
};

// Names the rivals' shops, and renames them when the game's language has changed.
void nameRivals(PlayerProfile& profile) {
    const std::string language = gameLanguage().empty() ? "en" : gameLanguage();
    // Must be read before the next line overwrites it.
    const std::string before = profile.getCompetitorLanguage();
    profile.setCompetitorLanguage(language);
    // All rivals are named in one go, so the first one's title tells whether any names exist. A
    // profile with names but no stored language keeps its names; only the language is noted down.
    if (!profile.getCompetitorShopTitle(1).empty() && (before.empty() || before == language)) return;
    GameManager* game = GameManager::getInstance();
    const std::string ours = game->getShopTitle();
    for (int rival = 1; rival <= rivals; ++rival) {
        std::string title;
        // Draws again while the title equals the player's own, so that no rival bears his shop's
        // name.
        do title = game->getRandomShopTitle(nullptr, nullptr);
        while (title == ours);
        profile.setCompetitorShopTitle(rival, title);
    }
}

// Puts the player among the others by his rank: with rank 3 the list runs Zez, best rival, player,
// second rival and so on. A rank outside 1 to 10 leaves him out.
std::vector<Competitor> ranking(const PlayerProfile& profile, const std::vector<int>& order) {
    const int rank = profile.getChapter3Ranking();
    std::vector<Competitor> places;
    // Zez drops out only when the player is first at this exact point of the story. With rank 1 at
    // any other point, the player stands first and Zez second.
    const bool tookZezsPlace = profile.getChapter3Progress() == chapter3::derovozResult && rank == 1;
    if (!tookZezsPlace) places.push_back({I18N::_x("Vavaduve", "Name of Zez's Pizza Shop"), "avatar_zez"});
    for (const int rival : order)
        places.push_back({I18N::_x(profile.getCompetitorShopTitle(rival), "Name of Player 1's Pizza Shop"),
                          "avatar_" + std::to_string(rival)});
    // The last test keeps the insertion within the list when `order` is short; a place right
    // behind the last entry is still allowed.
    if (rank >= 1 && rank <= shownPlaces && std::size_t(rank) <= places.size() + 1)
        places.insert(places.begin() + rank - 1, {GameManager::getInstance()->getShopTitle(), "avatar_player"});
    return places;
}

NineSlice* panel(const std::string& frame, Size size) {
    NineSlice* made = NineSlice::fromFrame("Leaderboard/" + frame);
    made->setPreferredSize(size);
    return made;
}

}  // namespace

Ch3LeaderboardLayer* Ch3LeaderboardLayer::create(const std::vector<int>& order) {
    return make<Ch3LeaderboardLayer>(order);
}

bool Ch3LeaderboardLayer::init(const std::vector<int>& order) {
    if (!PopupView::init(stage.inPoints({860, 600}), I18N::_x("DoruzIv", "Title for DoruzIv Popup"), true,
                         "Leaderboard/ranking_bg"))
        return false;
    buildLayer(order);
    return true;
}

void Ch3LeaderboardLayer::buildLayer(const std::vector<int>& order) {
    PlayerProfile& profile = *PlayerProfile::getInstance();
    // Comes before ranking(), which reads the names from the profile.
    nameRivals(profile);
    const std::vector<Competitor> places = ranking(profile, order);
    const int rank = profile.getChapter3Ranking();

    const Size size = window->size();
    // The view is 0.965 of the window's height and starts at 0.03, so it ends at 0.995: the same
    // 0.005 stays free at the top as at the left and right.
    ScrollView* list = createScrollPanel({0.99f * size.width, (0.995f - rim) * size.height},
                                         {size.width, Measures(size).innerHeight}, "");
    addRankPanel(list, rank);
    // Nine rivals, Zez and the player make eleven entries, so the last one is cut off here.
    for (int place = 1; place <= shownPlaces && std::size_t(place) <= places.size(); ++place)
        addRow(list, place, places[std::size_t(place - 1)], place == rank);
    list->setPosition({0.005f * size.width, rim * size.height});
    window->add(list);
    profile.setChapter3PlayerLastCheckedRanking(rank);
}

void Ch3LeaderboardLayer::addRankPanel(ScrollView* list, int rank) {
    const Measures measures(window->size());
    const float height = 0.6f * measures.row;
    NineSlice* board = panel("panel_withbg", {measures.panelWidth, height});
    board->setPosition({list->size().width / 2, measures.innerHeight - 15 * measures.unit - height / 2});
    list->add(board);
    const Vec2 place{0.05f * measures.panelWidth, 0.54f * height};
    const Label* label = addGameLabel(board, I18N::_x("My Rank:", "Label for the player's ranking in DoruzIv."),
                                      kTextColorBrown, measures.fontSize, place, {0, 0.5f});
    // Placed by the measured width of the label, so that a longer translation pushes the number
    // along. The rank appears here even when it is too low for a row below.
    addGameLabel(board, std::to_string(rank), kTextColorRed, measures.fontSize,
                 {place.x + label->size().width + 2 * measures.unit, place.y}, {0, 0.5f});
}

// A row is a square avatar box and a name board with one unit between them, together as wide as
// the rank panel and centred like it.
void Ch3LeaderboardLayer::addRow(ScrollView* list, int place, const Competitor& competitor, bool isPlayer) {
    const Measures measures(window->size());
    const float row = measures.row, unit = measures.unit, nameWidth = measures.panelWidth - row - unit;
    // Counts down from the top. With a unit of 6 and a row of 144, place 1 is centred at 1458 and
    // place 10 at 108, which leaves 36 points under the last row.
    const float middle = list->size().width / 2, y = measures.innerHeight - 21 * unit - (unit + row) * float(place);
    const std::string outline = isPlayer ? "_red_outline" : "";

    NineSlice* box = panel("panel_withbg", {row, row});
    box->setPosition({middle - unit / 2 - nameWidth / 2, y});
    list->add(box);
    const Vec2 centre{row / 2, row / 2};
    NineSlice* mask = panel("panel_withbg_mask", {row, row});
    mask->setPosition(centre);
    // Cuts the enlarged avatar to the box's shape: only where the mask's alpha exceeds one half
    // does it show.
    ClipNode* clip = ClipNode::create(mask);
    clip->setAlphaThreshold(0.5f);
    box->add(clip);
    Sprite* avatar = Sprite::fromFrame("Leaderboard/" + competitor.avatar);
    avatar->setScale(1.38f);
    avatar->setPosition(centre);
    clip->add(avatar);
    NineSlice* border = panel("panel_withoutbg" + outline, {row, row});
    border->setPosition(centre);
    // Above the clipped avatar, so that the picture can't cover the outline; the crown goes one
    // layer higher still.
    box->add(border, 2);
    if (place == 1) {
        Sprite* crown = Sprite::fromFrame("Leaderboard/ranking_crown");
        crown->setScale(1.2f);
        crown->setPosition({row / 2, row + 0.45f * crown->size().height});
        box->add(crown, 3);
    }

    NineSlice* board = panel("panel_withbg" + outline, {nameWidth, row});
    board->setPosition({middle + row / 2 + unit / 2, y});
    list->add(board);
    addGameLabel(board,
                 I18N::I18nUtils::formatMatch(I18N::_x("Rank: %s1", "Rank in leaderboard, %s is number."),
                                              std::to_string(place)),
                 Colour::black, 1.1f * measures.fontSize, {0.05f * nameWidth, 0.7f * row}, {0, 0.5f});
    Label* name = addGameLabel(board, competitor.name, isPlayer ? kTextColorRed : kTextColorPurpleMedium,
                               measures.fontSize, {0.05f * nameWidth, 0.33f * row}, {0, 0.5f});
    name->setWrapping(false);
    // Keeps a twentieth of the board free on either side; a longer shop name shrinks to fit.
    name->setTextBox({0.9f * nameWidth, 0});
    name->setOverflow(Label::Overflow::shrink);
}

ScrollView* Ch3LeaderboardLayer::createScrollPanel(Size size, Size innerSize, const std::string& pattern) {
    ScrollView* list = ScrollView::create(size);
    list->setAnchor({});
    list->setInnerSize(innerSize);
    // The inner size must be set before this, because the tiles are counted from the container's
    // size.
    if (!pattern.empty()) fillNodeWithPattern(list->container(), pattern);
    return list;
}

void Ch3LeaderboardLayer::fillNodeWithPattern(Node* node, const std::string& pattern) {
    const Size tile = Sprite::fromFrame(pattern)->size(), area = node->size();
    // A picture without a width or height would lead to a division by zero below.
    if (tile.width <= 0 || tile.height <= 0) return;
    // Also covers half the height beyond each end: that part shows when the list is pulled too far. Tiles overlap by a
    // point, so that no seams show.
    const int columns = int(std::ceil(area.width / tile.width)), rows = int(std::ceil(2 * area.height / tile.height));
    for (int column = 0; column < columns; ++column)
        for (int row = 0; row < rows; ++row) {
            Sprite* sprite = Sprite::fromFrame(pattern);
            sprite->setAnchor({});
            sprite->setPosition({float(column) * (tile.width - 1), float(row) * (tile.height - 1) - area.height / 2});
            // Behind the content, which is added at the default depth of 0.
            node->add(sprite, -1);
        }
}
