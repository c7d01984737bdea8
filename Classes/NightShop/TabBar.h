// A column of tabs in the night shop's side bar. There are two, and they take turns.
#pragma once

#include <functional>
#include <map>

#include "Engine/Nodes/Node.h"
#include "NightShop/PanelTabType.h"

class AdvButton;
struct Night;

class TabBar : public engine::Node {
public:
    enum class Kind { main, decorations };

    // Centres the column in `room`. `scale` is that of its buttons.
    static TabBar* create(Kind kind, const Night& night, engine::Rect room, float scale,
                          std::function<void(PanelTabType)> tapped);
    bool init(Kind kind, const Night& night, engine::Rect room, float scale, std::function<void(PanelTabType)> tapped);
    using Node::init;

    // Null when it isn't in this column.
    AdvButton* tab(PanelTabType type) const;

private:
    std::map<PanelTabType, AdvButton*> tabs_;
};
