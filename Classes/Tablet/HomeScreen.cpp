/*
 * Builds the icon grid over a background picture, skipping apps that aren't present. Each icon
 * gets a caption that can be tapped as well, and a badge if its app reports news. Icons and badges
 * are remembered by app type, so that others can find an icon or take its badge away later. Taps
 * go to the Open callback given at creation. News is read once, while the icons are built.
 */
#include "Tablet/HomeScreen.h"

#include "Quests/AchievementSystem.h"
#include "Widgets/GameLabel.h"

using namespace engine;

namespace {

constexpr Colour4 ground{246, 226, 217};
constexpr Colour captionColour{99, 26, 46};
constexpr int iconsInARow = 4;

}  // namespace

HomeScreen* HomeScreen::create(Size area, Open open) {
    return make<HomeScreen>(area, std::move(open));
}

bool HomeScreen::init(Size area, Open open) {
    if (!ColourLayer::init(ground, 0.998f * area.width, area.height)) return false;
    Sprite* picture = Sprite::fromFrame("ui/zavid_pizzaboy");
    picture->setPosition(area * 0.5f);
    add(picture);

    // Looks for achievements just reached, so the badge counts them, too.
    AchievementSystem::getInstance()->CheckAchievementsUnlocked(nullptr);
    // Counts only the icons shown, so an absent app leaves no hole.
    int place = 0;
    for (const TabletAppEntry& app : tabletApps()) {
        if (!app.present()) continue;
        AdvButton* icon = addIcon(app, open);
        const float width = icon->size().width, top = 0.057f * area.width;
        // With a width of 1000 and icons of 150 the gap is 0.18 * 400 = 72, so the centres stand
        // at 147, 369, 591 and 813.
        const float gap = 0.18f * (area.width - iconsInARow * width);
        const int column = place % iconsInARow, row = place / iconsInARow;
        // The icons are anchored at their top edge, so y is where an icon begins. There are two
        // heights only, which gives room for eight icons.
        icon->setPosition(
            {width / 2 + gap + float(column) * (gap + width), (row == 0 ? area.height : area.height / 2) - top});
        ++place;
    }
    return true;
}

AdvButton* HomeScreen::addIcon(const TabletAppEntry& app, const Open& open) {
    const auto addButton = [&](Node* parent, const std::string& picture, const std::string& name) {
        // The tap comes long after init has returned, so the callback and the type are copied into
        // the lambda rather than referred to.
        AdvButton* button = createTabletButton(picture, name, [open, type = app.type] { open(type); });
        button->setSoundEffect("Audio/Button Forward", 1);
        button->enableHoverEffect(false);
        parent->add(button);
        return button;
    };
    AdvButton* icon = addButton(this, app.icon, app.name);
    icon->setAnchor({0.5f, 1});
    const Size size = icon->size(), captionSize{1.2f * size.width, size.height / 2};
    // A tap on the name opens the app, too.
    AdvButton* name = addButton(icon, "", "caption");
    name->setSize(captionSize);
    name->setPosition({size.width / 2, -0.21f * size.height});
    Label* caption = gameLabel(app.title(), captionColour, true);
    caption->setFontSize((gameLanguage() == "ja" ? 0.144f : 0.18f) * size.width);
    caption->setPosition(captionSize * 0.5f);
    caption->setAlign(Label::Align::centre, Label::VerticalAlign::centre);
    caption->setOverflow(Label::Overflow::shrink);
    caption->setTextBox(captionSize);
    name->add(caption);
    icons_[app.type] = icon;
    addBadge(app, icon);
    return icon;
}

void HomeScreen::addBadge(const TabletAppEntry& app, AdvButton* icon) {
    const int news = app.news();
    // Without news nothing is stored, and removeBadge for that app does nothing.
    if (news < 1) return;
    Sprite* badge = Sprite::fromFrame("ui/zavid_notification");
    badge->setPosition(icon->size() * 0.98f);
    icon->add(badge);
    const Size size = badge->size();
    addGameLabel(badge, std::to_string(news), Colour::white, 0.6f * size.height,
                 {0.495f * size.width, 0.56f * size.height});
    badges_[app.type] = badge;
}

AdvButton* HomeScreen::icon(TabletApp::Type type) const {
    const auto found = icons_.find(type);
    return found == icons_.end() ? nullptr : found->second;
}

void HomeScreen::removeBadge(TabletApp::Type type) {
    // extract takes the entry out of the map as well, so no pointer to the removed badge stays
    // behind and a second call finds nothing.
    if (const auto badge = badges_.extract(type)) badge.mapped()->removeFromParent();
}
