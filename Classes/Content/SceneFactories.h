// How the day's screens are built. The screens stand on higher floors: each registers itself here when the game starts.
// A screen that nobody has registered is replaced by the title.
#pragma once

#include <functional>

namespace engine {
class Node;
class Scene;
}  // namespace engine
class PopupView;
struct DayResultsType;

enum class BroadcastType : int { regular = 0 };

struct SceneFactories {
    std::function<engine::Scene*()> title;
    // Null when there is nothing to report.
    std::function<engine::Scene*(BroadcastType)> news;
    std::function<engine::Scene*(bool robbed, bool infested)> counter;
    std::function<engine::Scene*(engine::Node* backdrop)> pause;
    // The evening of the day that has just been played.
    std::function<engine::Scene*(const DayResultsType&)> night;
    // Only the decorating of it; the flags say from where one comes and thus where one goes.
    std::function<engine::Scene*(int flags)> decorationMenu;
    // Asks whether to go to the castle.
    std::function<PopupView*()> castleEntry;
};

inline SceneFactories& sceneFactories() {
    static SceneFactories factories;
    return factories;
}
