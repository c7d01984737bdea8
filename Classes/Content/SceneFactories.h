// Functions that build the day's screens. Code in lower folders can't include the screens' headers, so it calls these
// functions. AppDelegate sets them when the game starts. If the counter or the night is missing, the title opens
// instead.
#pragma once

#include <functional>

namespace engine {
class Node;
class Scene;
}  // namespace engine
class PopupView;
struct DayResultsType;

enum class BroadcastType : int { regular = 0 };

// What the night is opened with: a sum of these.
enum NightMenuFlags {
    decorationMenu = 1,  // only the night shop: no receipt, and nothing is settled
    openedFromTitle = 2,
    openedFromCounter = 4  // only the tabs of decoration
};

struct SceneFactories {
    std::function<engine::Scene*()> title;
    // Null when there is nothing to report.
    std::function<engine::Scene*(BroadcastType)> news;
    std::function<engine::Scene*(bool robbed, bool infested)> counter;
    std::function<engine::Scene*(engine::Node* backdrop)> pause;
    // The evening of the day just played.
    std::function<engine::Scene*(const DayResultsType&)> night;
    // The night shop's decoration alone. `flags`: a sum of NightMenuFlags.
    std::function<engine::Scene*(int flags)> decorationMenu;
    // Asks whether to go to the castle.
    std::function<PopupView*()> castleEntry;
};

inline SceneFactories& sceneFactories() {
    static SceneFactories factories;
    return factories;
}
