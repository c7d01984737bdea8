// The tabs of the night shop.
#pragma once

enum class PanelTabType {
    toppings = 1,
    upgrades,
    repairs,
    items,
    posters,
    walls,
    floor,
    boxes,
    tables,
    back = 11,
    decorations  // opens the tabs from items to tables
};

constexpr bool isDecoration(PanelTabType tab) {
    return tab >= PanelTabType::items && tab <= PanelTabType::tables;
}
