// How the day's screens are built. The screens stand on higher floors: each registers itself here when the game starts.
// A screen that nobody has registered is replaced by the title.
#pragma once

#include <functional>

namespace engine {
class Node;
class Scene;
}  // namespace engine

enum class BroadcastType : int { regular = 0 };

struct SceneFactories {
    std::function<engine::Scene*()> title;
    // Null when there is nothing to report.
    std::function<engine::Scene*(BroadcastType)> news;
    std::function<engine::Scene*(bool robbed, bool infested)> counter;
    std::function<engine::Scene*(engine::Node* backdrop)> pause;
};

inline SceneFactories& sceneFactories() {
    static SceneFactories factories;
    return factories;
}
