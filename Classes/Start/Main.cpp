// The game on a desktop: stand-ins for the phone's system and for the game's server run in the same program.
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
    // The game shows sponsors' videos only if it has a key for them. The phone's stand-in accepts any key.
    for (const char* key : {"ads.google.adult", "ads.google.child"})
        if (buildSetting(key).empty()) setBuildSetting(key, "desktop");
    AppDelegate::enter();
    return options->play();
}
