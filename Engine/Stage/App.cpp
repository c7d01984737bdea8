/*
 * Keeps a plain pointer to the running App, null until setCurrent() is called, and gives default
 * answers that a game may override: some calls go on to the stage or Device, platform and version
 * are fixed texts.
 */
#include "Engine/Stage/App.h"

#include "Engine/Stage/Stage.h"
#include "Engine/System/Device.h"

namespace engine {

namespace {
App* currentApp = nullptr;
}

App* App::current() {
    return currentApp;
}
void App::setCurrent(App* app) {
    currentApp = app;
}

void App::setAnimationInterval(double seconds) {
    stage.setAnimationInterval(seconds);
}
std::string App::language() {
    return Device::language();
}
std::string App::platform() {
    return "desktop";
}
std::string App::version() {
    return "1.0";
}
bool App::openUrl(const std::string& url) {
    return Device::openUrl(url);
}

}  // namespace engine
