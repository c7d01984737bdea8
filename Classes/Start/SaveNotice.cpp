/*
 * Follows the result of each save and shows one notice for a whole run of failures. The listener
 * set up by watchSaves turns lastSave from taken to refused and posts tell, which waits for a
 * scene that stays and then sets told. A successful save returns to taken, and that also calls off
 * a notice still waiting.
 */
#include "Start/SaveNotice.h"

#include <algorithm>

#include "Engine/Input/Events.h"
#include "Engine/Stage/Scene.h"
#include "Engine/Stage/Stage.h"
#include "Shell/GameEvents.h"
#include "Shell/I18N.h"
#include "Start/SplashScene.h"
#include "Widgets/FadeTransitionScene.h"
#include "Widgets/NotificationPopup.h"

using engine::stage;

namespace {

enum class LastSave { taken, refused, told } lastSave = LastSave::taken;

// True while one screen gives way to the next. That is when a day is saved, and nobody could read the notice.
bool isPassing(const engine::Scene* scene) {
    if (!scene || dynamic_cast<const engine::FadeScene*>(scene)) return true;
    const auto& layers = scene->children();
    return std::any_of(layers.begin(), layers.end(), [](const auto& layer) {
        return dynamic_cast<const FadeTransitionScene*>(layer.get()) || dynamic_cast<const SplashScene*>(layer.get());
    });
}

void tell() {
    // A save may have succeeded since this was posted, or another posted call may have told the
    // player already.
    if (lastSave != LastSave::refused) return;
    // Posts itself again instead of giving up, so the check is repeated until the change of
    // screens is over.
    if (isPassing(stage.runningScene())) return stage.post(tell);
    lastSave = LastSave::told;
    NotificationPopup::create(
        I18N::_x("Not saved!", "Notification title: the disk doesn't take the saved game"),
        I18N::_x("Is the disk full of pizza?", "Notification: the disk doesn't take the saved game"), nullptr)
        ->show(stage.runningScene());
}

}  // namespace

void watchSaves() {
    lastSave = LastSave::taken;
    // Being static, the listener is registered once, however often watchSaves is called. Later
    // calls only reset lastSave.
    [[maybe_unused]] static const engine::ListenerHandle saves =
        engine::events.listen(gameEvents::gameSaved, [](bool isTaken) {
            if (isTaken) {
                lastSave = LastSave::taken;
            } else if (lastSave == LastSave::taken) {
                lastSave = LastSave::refused;
                stage.post(tell);
            }
        });
}
