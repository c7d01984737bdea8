// The tablet's first page: an icon for each app the player has, with a badge where there is news.
#pragma once

#include <functional>
#include <map>

#include "Engine/Nodes/Layer.h"
#include "Tablet/TabletApp.h"

class HomeScreen : public engine::ColourLayer {
public:
    using Open = std::function<void(TabletApp::Type)>;

    static HomeScreen* create(engine::Size area, Open open);
    bool init(engine::Size area, Open open);
    using ColourLayer::init;

    // Null when the player hasn't got the app.
    AdvButton* icon(TabletApp::Type type) const;
    void removeBadge(TabletApp::Type type);

private:
    AdvButton* addIcon(const TabletAppEntry& app, const Open& open);
    void addBadge(const TabletAppEntry& app, AdvButton* icon);

    std::map<TabletApp::Type, AdvButton*> icons_;
    std::map<TabletApp::Type, engine::Sprite*> badges_;
};
