// Sprite sheets are shared: each is loaded for its first user and dropped after its last.
#include <algorithm>
#include <cmath>

#include "Content/GameManager.h"
#include "Engine/Graphics/Frames.h"
#include "Engine/Input/Input.h"
#include "Engine/Stage/Stage.h"
#include "Engine/System/Device.h"
#include "Engine/System/Files.h"
#include "Engine/System/Log.h"

using engine::frames;
using engine::Log;
using engine::textures;

namespace {

// Counts the users of each sprite sheet and loads or drops its parts when the count leaves or
// returns to zero. The sheet table tells how many numbered parts a name has, so
// loadSpritesheetNames must run first. Both ways of loading raise the same count, and each needs
// one matching unloadSpritesheet.
constexpr int mostParts = 100;
constexpr const char* pictureEndings[] = {".dds", ".pvr.ccz", ".pkm", ".png"};

// The file with a part's texture, whatever its format; empty if there is none.
std::string pictureOf(const std::string& part) {
    // The first ending that exists wins, so a .dds file is preferred to a .png of the same part.
    for (const char* ending : pictureEndings)
        if (engine::files.exists(part + ending)) return part + ending;
    return "";
}

}  // namespace

void GameManager::loadSpritesheetNames() {
    spritesheetRows_ = loadCSVFile(kSpritesheetCountFilename, ",", false);
    spritesheetUseCounts_.clear();  // in a new run of the game nobody uses a sheet yet
}

std::vector<std::string> GameManager::getSpritesheetFilenames(const std::string& name) {
    std::vector<std::string> parts;
    for (const TableRow& row : spritesheetRows_) {
        if (row.empty() || row.front() != name) continue;
        // The last column holds the number of parts: 2 for "food" gives "food#0" and "food#1".
        // Only the first row with the name counts.
        const int count = std::min(stringToInt(row.back()), mostParts);
        for (int i = 0; i < count; ++i) parts.push_back(name + "#" + std::to_string(i));
        break;
    }
    return parts;
}

void GameManager::loadSpritesheet(const std::string& name) {
    if (spritesheetUseCounts_[name]++ != 0) return;
    Log::info("Content", "Loading spritesheet: %s", name.c_str());
    for (const std::string& part : getSpritesheetFilenames(name)) frames.load(part + ".plist");
}

int GameManager::loadSpritesheetAsync(const std::string& name, std::function<void(engine::Texture*)> callback) {
    // A sheet already in use returns 0 and never calls `callback`, so callers must not wait for
    // one then.
    if (spritesheetUseCounts_[name]++ != 0) return 0;
    std::vector<std::string> pictures;
    for (const std::string& part : getSpritesheetFilenames(name))
        if (const std::string picture = pictureOf(part); !picture.empty()) pictures.push_back(picture);
    textures.loadLater(pictures, [callback](const std::string&, engine::Texture* texture) {
        if (callback) callback(texture);
    });
    return int(pictures.size());
}

void GameManager::unloadSpritesheet(const std::string& name) {
    Log::info("Content", "Unloading spritesheet: %s", name.c_str());
    int& uses = spritesheetUseCounts_[name];
    // Keeps a surplus unload from driving the count below zero, which would spoil the next load.
    if (uses < 1) {
        Log::info("Content", "Spritesheet doesn't loaded");
        return;
    }
    if (--uses > 0) return;
    for (const std::string& part : getSpritesheetFilenames(name)) {
        frames.unload(part + ".plist");
        // Which format was loaded isn't recorded, so each possible name is removed.
        for (const char* ending : pictureEndings) textures.remove(part + ending);
    }
}

float GameManager::getIconScalingFactor() {
    constexpr float usualInches = 1.9631902f;
    // Height divided by dpi is the screen's height in inches. The fourth root softens the effect:
    // a screen twice the usual height gives about 0.84, one of half the height about 1.19.
    return std::pow(usualInches / (engine::stage.visibleSize().height / engine::Device::dpi()), 0.25f);
}

float GameManager::getDragIgnoreRadius() {
    return engine::Touch::tapRadius();
}
