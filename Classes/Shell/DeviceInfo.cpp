/*
 * Answers questions about the phone: some through the Java bridge, some from the engine or the
 * player's profile, and some with a fixed value for Android. Nothing is cached here, so a changed
 * profile counts from the next call on. The privacy functions combine profile and country, and
 * FirebaseWrapper asks canCollectData() before it passes anything on after its start.
 */
#include "Shell/DeviceInfo.h"

#include <algorithm>

#include "Engine/Stage/Stage.h"
#include "Engine/System/Device.h"
#include "Platform/Bridge.h"
#include "Profile/PlayerProfile.h"
#include "Shell/JavaClasses.h"

using platform::bridge;

namespace {
// An inset up to this size doesn't count as a notch.
constexpr float cutoutWidth = 0.1f;
}  // namespace

bool isInternedConnectionAvailable() {
    return bridge.callBool(java::activity, "isConnectedToInternet", java::asksBool);
}

int getAndroidAPI() {
    return bridge.callInt(java::activity, "getAndroidAPI", java::asksInt);
}

std::string getAppVersion() {
    return bridge.callText(java::activity, "getVersionString", java::asksText);
}

std::string getPlatformCode() {
    return bridge.callText(java::activity, "getPlatformCode", java::asksText);
}

bool isAmazonVersion() {
    return getPlatformCode() == "amazon";
}

std::string getCountry() {
    // "noName" is neither in euCountryCodes nor equal to "US", so the privacy functions below
    // treat it as a country outside both.
    return bridge.callText(java::activity, "getCountryAndroid", java::asksText, {}, "noName");
}

std::string getSystemLanguage(bool deviceOnly) {
    if (!deviceOnly) {
        // An empty text means that the player has chosen no language.
        const std::string chosen = PlayerProfile::getInstance()->getLanguage();
        if (!chosen.empty()) return chosen;
    }
    return engine::Device::language();
}

// AudioManager begins with ".mp3" and doesn't ask here; it has to be given this extension through
// its setters.
std::string getSoundExtension() {
    return ".ogg";
}

std::string getSoundFilename(const std::string& name) {
    return name + getSoundExtension();
}

bool hasCutouts() {
    return engine::stage.safeArea().origin.x > cutoutWidth;
}

std::string getDeviceName() {
    return "unknown";
}

// Always false: Android mixes the game's music with that of other apps by itself.
bool isOtherMusicPlaying() {
    return false;
}

bool showSystemReviewRequest() {
    return false;
}

bool isEUCountry(std::string_view countryCode) {
    // Compares exactly, so "de" isn't found, though "DE" is.
    return std::find(euCountryCodes.begin(), euCountryCodes.end(), countryCode) != euCountryCodes.end();
}

bool canCollectData() {
    const PlayerProfile* profile = PlayerProfile::getInstance();
    // A single objection is enough: the player's age, an EU country, or his own opt-out.
    if (!profile->isGrownUp()) return false;
    if (isEUCountry(getCountry())) return false;
    return !profile->getDataCollectionOptOut();
}

bool shouldShowCCPAOptOutButton() {
    // Java is asked only about grown-up players in the US; for the others the answer is no without
    // a call.
    if (!PlayerProfile::getInstance()->isGrownUp() || getCountry() != "US") return false;
    return bridge.callBool(java::activity, "shouldShowCCPAOptOutButton", java::asksBool);
}

void init3rdPartyDataCollectingTools() {
    bridge.call(java::activity, "init3rdPartyDataCollectingTools", java::nothing);
}

// Nothing to do: Android needs no registration, and has no badge that the game must clear.
void registerLocalNotifications() {}
void clearBadge() {}

void clearNotification() {
    bridge.call(java::notifications, "clearNotification", java::nothing);
}

void scheduleNotification(const std::string& message, const std::string& action, int seconds) {
    // The order of the arguments has to match the signature: two texts, then the seconds, which
    // are written as text too.
    bridge.call(java::notifications, "scheduleNotification", "(Ljava/lang/String;Ljava/lang/String;I)V",
                {message, action, std::to_string(seconds)});
}
