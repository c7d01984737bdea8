/*
 * Builds one column of tab buttons from a constant table and spreads it evenly around the middle
 * of its room. The kind picks a look, which holds the tabs, the picture, the colour and the
 * spacing; init skips unwanted tabs, makes a button for each of the others and only then works out
 * their common size and distance, since both depend on how many there are. A tap passes the tab's
 * type to the caller's callback, and the same type finds the button again in `tabs_`.
 */
#include "NightShop/TabBar.h"

#include <algorithm>
#include <span>
#include <vector>

#include "Content/GameManager.h"
#include "NightShop/Night.h"
#include "NightShop/NightErrands.h"
#include "NightShop/NightMeasures.h"
#include "Shell/I18N.h"
#include "Widgets/AdvButton.h"
#include "Widgets/Colours.h"
#include "Widgets/GameLabel.h"

using namespace engine;

namespace {

struct Tab {
    PanelTabType type;
    Text text;
    const char* icon;
};
constexpr Tab mainTabs[] = {
    {PanelTabType::toppings, Text("Toppings", "Button label to show toppings list"), "nightbuttonicon_toppings"},
    {PanelTabType::upgrades, Text("Upgrades", "Button label to go to the upgrades menu"), "nightbuttonicon_upgrades"},
    {PanelTabType::repairs, Text("Repairs", "Button label to go to the repairs menu"), "nightbuttonicon_repairs"},
    {PanelTabType::decorations, Text("Decorations", "Button label to show decorations sub-menu"),
     "nightbuttonicon_decorations"},
};
constexpr Tab decorationTabs[] = {
    {PanelTabType::items, Text("Items", "Button label to show decorations items"), "nightbuttonicon_decorations"},
    {PanelTabType::posters, Text("Posters", "Button label to show posters list"), "nightbuttonicon_poster"},
    {PanelTabType::walls, Text("Walls", "Button label to show walls list"), "nightbuttonicon_walls"},
    {PanelTabType::floor, Text("Floor", "Button label to show floor tiles list"), "nightbuttonicon_floor"},
    {PanelTabType::boxes, Text("Boxes", "Button label to show pizza boxes list"), "nightbuttonicon_boxes"},
    {PanelTabType::tables, Text("Tables", "Button label to show tables list"), "nightbuttonicon_table"},
};

// How each TabBar::Kind looks, in the order of that enum.
struct Look {
    std::span<const Tab> tabs;
    const char* picture;
    Colour colour;
    int gaps;  // between two buttons; more of them let a short column fill its room
};
constexpr Look looks[] = {
    {mainTabs, "ui/nightmenu_purplebutton", kTextColorDeepViolet, 3},
    {decorationTabs, "ui/nightmenu_bluebutton", kTextColorBlueDark, 1},
};

// Only the tables tab can be missing: it is left out when the night was opened from the counter
// and MoreTables isn't unlocked. Every other tab is shown, so a column is never empty.
bool isWanted(PanelTabType type, const Night& night) {
    return type != PanelTabType::tables || !night.fromCounter ||
           GameManager::getInstance()->isUpgradeUnlocked("MoreTables");
}

AdvButton* makeButton(const Tab& tab, const Look& look, float scale) {
    const std::string picture = look.picture, icon = tab.icon;
    AdvButton* button = AdvButton::create(picture + "_normal", picture + "_pressed", picture + "_pressed", 0.1f, true);
    button->setBaseScale(scale);
    button->setNineSlice(true);
    // The width follows from the height, so all buttons have the same proportions whatever their
    // label.
    button->setSize({NightMeasures::tabWidth * button->size().height, button->size().height});
    button->setLabel(I18N::_x(tab.text), 0.32f, gameFont(), look.colour, look.colour, {0.92f, 0.9f});
    button->setIcon(icon, icon + "_pressed", 0);
    button->compactIconAndLabelForNewNightMenu();
    button->setSoundEffect("Audio/Button Forward", 1);
    // The name is the English text rather than the translated label, so it is the same in every
    // language.
    button->setName(tab.text.english);
    return button;
}

}  // namespace

TabBar* TabBar::create(Kind kind, const Night& night, Rect room, float scale,
                       std::function<void(PanelTabType)> tapped) {
    return make<TabBar>(kind, night, room, scale, std::move(tapped));
}

bool TabBar::init(Kind kind, const Night& night, Rect room, float scale, std::function<void(PanelTabType)> tapped) {
    if (!Node::init()) return false;
    // The enum's value is the index, so a new Kind needs its row in `looks` at the same position.
    const Look& look = looks[int(kind)];
    std::vector<AdvButton*> buttons;
    for (const Tab& tab : look.tabs) {
        if (!isWanted(tab.type, night)) continue;
        AdvButton* button = makeButton(tab, look, scale);
        button->enableNewBadge(hasNews(tab.type, night.day));
        button->addTapCallback([tapped, type = tab.type] { tapped(type); });
        add(button);
        buttons.push_back(tabs_[tab.type] = button);
    }
    // The long column leaves a gap above, below and between its buttons. With more than six they get smaller.
    const float places = std::max(6.0f, float(buttons.size())), high = 0.96f * room.size.height;
    // Takes the wanted scale unless the buttons would then overflow their share of the room.
    // `buttons.front()` relies on at least one wanted tab.
    const float full = buttons.front()->size().height, height = std::min(scale * full, high / places);
    // The free height is split into one gap more than there are places, and `gaps` of them go
    // between two buttons. With 950 to fill and buttons 100 high, six places leave 350, or 50 a
    // gap: six decoration tabs stand 150 apart and four main tabs 250 apart, and both columns come
    // out 850 high.
    const float step = height + float(look.gaps) * (high - places * height) / (places + 1);
    for (AdvButton* button : buttons) button->setBaseScale(height / full);
    // The top button's centre; y grows upwards, so the loop steps down. Four buttons 250 apart
    // start 375 above the middle.
    float y = room.midY() + step * float(buttons.size() - 1) / 2;
    for (AdvButton* button : buttons) {
        button->setPosition({room.midX(), y});
        y -= step;
    }
    return true;
}

AdvButton* TabBar::tab(PanelTabType type) const {
    // Uses find, so asking for a tab of the other column adds no empty entry.
    const auto tab = tabs_.find(type);
    return tab == tabs_.end() ? nullptr : tab->second;
}
