// What the game asks the phone about itself, and the privacy rules that follow from the answers.
#pragma once

#include <array>
#include <string>
#include <string_view>

// Greece and the United Kingdom stand here under both of their codes.
inline constexpr std::array<std::string_view, 30> euCountryCodes = {
    "BE", "BG", "CZ", "DK", "DE", "EE", "IE", "EL", "ES", "FR", "HR", "IT", "CY", "LV", "LT",
    "LU", "HU", "MT", "NL", "AT", "PL", "PT", "RO", "SI", "SK", "FI", "SE", "UK", "GR", "GB"};

bool isInternedConnectionAvailable();
int getAndroidAPI();
std::string getAppVersion();
// "amazon" on the build for that store.
std::string getPlatformCode();
bool isAmazonVersion();
// Two capital letters; "noName" when the phone doesn't say.
std::string getCountry();
// The language that the player has chosen in the settings. If he has chosen none, or with `deviceOnly`, the phone's
// language.
std::string getSystemLanguage(bool deviceOnly);

std::string getSoundExtension();
std::string getSoundFilename(const std::string& name);
// The screen has a notch on its left or right side.
bool hasCutouts();
std::string getDeviceName();
bool isOtherMusicPlaying();
bool showSystemReviewRequest();

// --- Privacy
bool isEUCountry(std::string_view countryCode);
// Whether statistics and third-party tracking may run for this player.
bool canCollectData();
// Whether the settings show the opt-out that Californian law asks for.
bool shouldShowCCPAOptOutButton();
void init3rdPartyDataCollectingTools();

// --- Local notifications
void registerLocalNotifications();
void clearBadge();
void clearNotification();
void scheduleNotification(const std::string& message, const std::string& action, int seconds);
