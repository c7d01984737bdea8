// A page of the tablet: one app. A title bar leads back to the icons.
#pragma once

#include <functional>
#include <span>
#include <string>

#include "Engine/Nodes/Node.h"
#include "Engine/Widgets/ScrollView.h"
#include "Shell/Text.h"
#include "Widgets/AdvButton.h"

class TabletApp : public engine::Node {
public:
    enum class Type { PIE_CHART = 1, DORERE, QUESTS, ACHIEVEMENTS, STORIES };
    // Where an app's buttons lead: back to the icons, or out of the tablet.
    struct Ways {
        std::function<void()> home, close;
    };

    // How high every app's title bar is.
    static constexpr float barHeight = 0.103f;  // of the app's height

protected:
    bool init(engine::Size area, Ways ways);
    using Node::init;

    // Adds a scrolling list that fills the page, on a background tiled with `pattern`.
    engine::ScrollView* addList(engine::Size innerSize, const std::string& pattern);
    // A back button and the app's title. `room`: the fraction of the width that the title may fill.
    engine::Node* createTitleBar(Type type, engine::Colour colour, float width, float room = 0.6f);

    Ways ways_;
};

// What the tablet needs to show an app's icon and open the app.
struct TabletAppEntry {
    TabletApp::Type type;
    const char *icon, *name;
    Text caption;
    bool (*present)();
    int (*news)();   // the number on its badge
    void (*seen)();  // called when the player opens the app
    TabletApp* (*create)(engine::Size area, TabletApp::Ways ways);

    std::string title() const;
};

// In the sequence of their icons.
std::span<const TabletAppEntry> tabletApps();
const TabletAppEntry& tabletApp(TabletApp::Type type);

// A button that darkens under the finger. onTabletTap() makes other buttons do so, too.
AdvButton* createTabletButton(const std::string& picture, const std::string& name, std::function<void()> tapped);
void onTabletTap(AdvButton* button, std::function<void()> tapped);
