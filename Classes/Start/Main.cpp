// The game on a desktop: the phone's system and the game's server stand beside it.
#include "Engine/Program/Options.h"
#include "Platform/StatisticsServer.h"
#include "Shell/BuildSettings.h"
#include "Start/AppDelegate.h"
#include "Start/PhoneWords.h"
#include "Start/Screens.h"

int main(int count, char** arguments) {
    auto options = engine::Options::read(count, arguments);
    if (!options) return 2;
    options->openScreen = openScreen;
    const platform::StatisticsServer server;
    setBuildSetting("statistics.url", server.url());
    const PhoneWords phoneWords;
    platform::setPhoneTexts(&phoneWords);
    // The stand-in for the phone shows a sponsor's video to whoever has a key.
    for (const char* key : {"ads.google.adult", "ads.google.child"})
        if (buildSetting(key).empty()) setBuildSetting(key, "desktop");
    AppDelegate::enter();
    return options->play();
}
