/*
 * Answers the game's calls to Java on a desktop and calls the game back where a phone would. A
 * table pairs each class, name and signature with a function; Bridge fills its map from it through
 * javaSide() and checks signatures with fitsJavaSide(). Many entries only return a fixed text,
 * while others open a link, show a notice or a film, or keep a photo. Calls back into the game are
 * posted to the stage, so the Java call returns before the game hears of its outcome.
 */
#include "Platform/JavaSide.h"

#include <cctype>
#include <cstdio>
#include <filesystem>
#include <system_error>

#include "Engine/Stage/Stage.h"
#include "Engine/System/Device.h"
#include "Engine/System/Files.h"
#include "Engine/System/Log.h"
#include "Platform/PhonePage.h"

// The game's functions that the Java side calls. Weak: a program without the game has none of them.
extern "C" {
// A weak function that nobody defines has a null address. That is why tell() and showVideo() test
// the address before they call.
[[gnu::weak]] void Java_com_quillfen_ovenmerchants_AppActivity_onLoginGooglePlay(JavaEnvironment*, JavaObject);
[[gnu::weak]] void Java_com_quillfen_ovenmerchants_AppActivity_onLogoutGooglePlay(JavaEnvironment*, JavaObject);
[[gnu::weak]] void Java_com_quillfen_ovenmerchants_IronSourceWrapper_onInitialized(JavaEnvironment*, JavaObject);
[[gnu::weak]] void Java_com_quillfen_ovenmerchants_IronSourceWrapper_onVideoReady(JavaEnvironment*, JavaObject);
[[gnu::weak]] void Java_com_quillfen_ovenmerchants_IronSourceWrapper_onVideoStarted(JavaEnvironment*, JavaObject);
[[gnu::weak]] void Java_com_quillfen_ovenmerchants_IronSourceWrapper_onVideoEnded(JavaEnvironment*, JavaObject);
[[gnu::weak]] void Java_com_quillfen_ovenmerchants_IronSourceWrapper_onVideoWatched(JavaEnvironment*, JavaObject,
                                                                                    JavaText*);
}

namespace platform {

namespace {

// Class names as the game passes them to Bridge, with slashes. They are half of the key of each
// method, so they must match letter for letter.
constexpr char activity[] = "com/quillfen/ovenmerchants/AppActivity";
constexpr char videos[] = "com/quillfen/ovenmerchants/IronSourceWrapper";
constexpr char firebase[] = "com/quillfen/ovenmerchants/FirebaseWrapper";
constexpr char crashes[] = "com/quillfen/ovenmerchants/CrashlyticsWrapper";
constexpr char notifications[] = "com/lanternwise/tools/NotificationsManager";
constexpr char facebook[] = "com/lanternwise/tools/FacebookSharing";
constexpr char sharing[] = "com/lanternwise/tools/SharingController";

using Native = void (*)(JavaEnvironment*, JavaObject);

// Calls the game as a phone does: in a later frame, never while the game is still calling the Java side.
void tell(Native native) {
    // Tested before posting, so that nothing is queued for a program without the game.
    if (!native) return;
    engine::stage.post([native] {
        // Lives only during the call: the game must not keep the pointer.
        JavaEnvironment environment;
        native(&environment, nullptr);
    });
}

// For methods without a result, and for those that have nothing to do on a desktop. Read as a
// number this text gives 0, read as a boolean false.
std::string nothing(const Arguments&) {
    return "";
}
std::string yes(const Arguments&) {
    return "true";
}
std::string no(const Arguments&) {
    return "false";
}

// The player's country, from the system's language: "BR" from "pt-BR". "US" if the language names no country.
std::string country(const Arguments&) {
    // Only five characters with a hyphen in the middle count. "pt-BR" passes and substr(3) leaves
    // "BR"; a bare "pt" gives "US".
    const std::string language = engine::Device::language();
    const bool told = language.size() == 5 && language[2] == '-';
    return told ? language.substr(3) : "US";
}

// Returns at once and reports success through the posted call. There is no path on which signing
// in fails.
std::string signIn(const Arguments&) {
    tell(Java_com_quillfen_ovenmerchants_AppActivity_onLoginGooglePlay);
    return "";
}

std::string signOut(const Arguments&) {
    tell(Java_com_quillfen_ovenmerchants_AppActivity_onLogoutGooglePlay);
    return "";
}

std::string startVideos(const Arguments&) {
    // Initialization is posted before the news that a video is ready, so that the game hears of
    // them in that order.
    tell(Java_com_quillfen_ovenmerchants_IronSourceWrapper_onInitialized);
    tell(Java_com_quillfen_ovenmerchants_IronSourceWrapper_onVideoReady);
    return "";
}

// Posts the start, shows the film and leaves the rest to the function that gets the film's result.
// The placement is copied, because the arguments may be gone by the time the film is over.
std::string showVideo(const Arguments& arguments) {
    tell(Java_com_quillfen_ovenmerchants_IronSourceWrapper_onVideoStarted);
    const std::string placement = arguments.empty() ? "" : arguments[0];
    showFilm([placement](bool seenToItsEnd) {
        // Only a film seen to its end reports the placement as watched. tell() can't do this, as
        // it passes no third argument, so the null test and the posting are repeated here.
        if (seenToItsEnd && Java_com_quillfen_ovenmerchants_IronSourceWrapper_onVideoWatched)
            engine::stage.post([placement] {
                JavaEnvironment environment;
                JavaText text{placement};
                Java_com_quillfen_ovenmerchants_IronSourceWrapper_onVideoWatched(&environment, nullptr, &text);
            });
        // Posted whether or not the film was seen to its end. The news that a video is ready
        // follows at once, so the game can offer the next one.
        tell(Java_com_quillfen_ovenmerchants_IronSourceWrapper_onVideoEnded);
        tell(Java_com_quillfen_ovenmerchants_IronSourceWrapper_onVideoReady);
    });
    return "";
}

std::string showAchievements(const Arguments&) {
    // Passes a pointer to a member instead of the text itself, so the text is picked from
    // PhoneTexts by showNotice(), as with the function that keepPhoto() passes.
    showNotice(&PhoneTexts::achievements);
    return "true";
}

std::string showRanking(const Arguments&) {
    showNotice(&PhoneTexts::ranking);
    return "true";
}

// Percent-encodes a text for a link, byte by byte. A space is 0x20 and becomes "%20"; an "é" in
// UTF-8 is two bytes and becomes "%C3%A9". Since "&" and "?" are encoded too, a subject can't add
// fields of its own to the link.
std::string escaped(const std::string& text) {
    static constexpr char digits[] = "0123456789ABCDEF";
    std::string result;
    // Unsigned, because std::isalnum() must not get a negative value and because letter >> 4 has
    // to stay within 0 to 15 as an index into the digits.
    for (const unsigned char letter : text) {
        if (std::isalnum(letter) || letter == '@' || letter == '.' || letter == '-' || letter == '_')
            result += char(letter);
        else
            result += {'%', digits[letter >> 4], digits[letter & 15]};
    }
    return result;
}

std::string sendMail(const Arguments& arguments) {
    // Expects the address and the subject, in this order.
    if (arguments.size() != 2) return "false";
    const std::string url = "mailto:" + escaped(arguments[0]) + "?subject=" + escaped(arguments[1]);
    return engine::Device::openUrl(url) ? "true" : "false";
}

// Opens the second argument, a link that works anywhere. The first argument names the account for the photo network's
// own app.
std::string follow(const Arguments& arguments) {
    if (arguments.size() == 2) engine::Device::openUrl(arguments[1]);
    return "";
}

// The one place for a photo on its way out. getTempFile tells the game this path, and keepPhoto()
// takes the photo from it, so both must use this function.
std::string photoFile(const Arguments&) {
    return engine::files.writableFolder() + "Photo.png";
}

// The desktop's folder for the player's own pictures. Without a window nobody is playing: then the game's own folder.
std::filesystem::path picturesFolder() {
    std::string folder;
    if (engine::stage.mode() == engine::Stage::Mode::window) {
        // The command prints the folder and a line break, which is cut off below. If the command
        // is missing, its complaint is hidden and the text stays empty.
        if (FILE* answer = popen("xdg-user-dir PICTURES 2>/dev/null", "r")) {
            char piece[256];
            while (std::fgets(piece, sizeof piece, answer)) folder += piece;
            pclose(answer);
        }
        while (folder.ends_with('\n')) folder.pop_back();
    }
    // Empty without a window, and also when the command gave no answer.
    return folder.empty() ? engine::files.writableFolder() : folder;
}

// Sharing sends nothing: the player finds the photo among his own pictures.
std::string keepPhoto(const Arguments& arguments) {
    const std::filesystem::path folder = picturesFolder();
    std::filesystem::path kept;
    std::error_code failure;
    // Looks for the first free number, so that no earlier photo is overwritten: with "Fine Crust
    // 1.png" and "Fine Crust 2.png" there, it stops at 3. The empty path lets the first round run.
    // An error while looking counts as "not there" and ends the search; the copy then shows
    // whether the folder can be used.
    for (int number = 1; kept.empty() || std::filesystem::exists(kept, failure); ++number)
        kept = folder / ("Fine Crust " + std::to_string(number) + ".png");
    // Its failure needs no check of its own, since the copy would then fail and report the reason.
    std::filesystem::create_directories(folder, failure);
    // Copies and then removes, because a rename fails when the two folders lie on different file
    // systems. The original goes only after the copy has succeeded.
    if (std::filesystem::copy_file(photoFile(arguments), kept, failure)) {
        engine::files.remove(photoFile(arguments));
    } else {
        engine::Log::warning("sharing", "%s can't be written: %s", kept.c_str(), failure.message().c_str());
        // An empty path tells the notice below that no photo was kept.
        kept.clear();
    }
    showNotice([kept](const PhoneTexts& texts) { return texts.photo(kept); });
    return "";
}

// Signatures are in JNI's notation: "(Ljava/lang/String;I)V" takes a text and an int and returns
// nothing, while Z stands for a boolean. The functions must answer in the text that Bridge reads,
// such as "true" for Z or "30" for I. Overloads, such as those of LogFirebaseEvent, need one
// common function, because Bridge finds methods by class and name alone.
constexpr JavaMethod methods[] = {
    {activity, "isConnectedToInternet", "()Z", yes},
    {activity, "getAndroidAPI", "()I", [](const Arguments&) -> std::string { return "30"; }},
    {activity, "getVersionString", "()Ljava/lang/String;", [](const Arguments&) -> std::string { return "1.0.0"; }},
    {activity, "getPlatformCode", "()Ljava/lang/String;", [](const Arguments&) -> std::string { return "google"; }},
    {activity, "getCountryAndroid", "()Ljava/lang/String;", country},
    {activity, "shouldShowCCPAOptOutButton", "()Z", no},
    {activity, "init3rdPartyDataCollectingTools", "()V", nothing},
    {activity, "initFlurry", "()V", nothing},
    {activity, "logEvent", "(Ljava/lang/String;I)V", nothing},
    {activity, "sendMail", "(Ljava/lang/String;Ljava/lang/String;)Z", sendMail},
    {activity, "followInstagram", "(Ljava/lang/String;Ljava/lang/String;)V", follow},
    {activity, "shareInstagram", "(Ljava/lang/String;Ljava/lang/String;Ljava/lang/String;)V", nothing},
    {activity, "shareFacebook", "()V", nothing},
    {activity, "shareTwitter", "()V", nothing},

    // A desktop player always signs in with the code "desktop-player", which opens his account in CloudBackend.
    {activity, "isGooglePlayGamesInstalled", "()Z", yes},
    {activity, "loginGooglePlay", "()V", signIn},
    {activity, "logoutGooglePlay", "()V", signOut},
    {activity, "getServerAuthCode", "()Ljava/lang/String;",
     [](const Arguments&) -> std::string { return "desktop-player"; }},
    {activity, "getGameCenterID", "()Ljava/lang/String;",
     [](const Arguments&) -> std::string { return "desktop-player"; }},
    {activity, "showAchievements", "()Z", showAchievements},
    {activity, "showLeaderboard", "()Z", showRanking},
    {activity, "postAchievement", "(Ljava/lang/String;I)V", nothing},
    {activity, "postScore", "(ILjava/lang/String;)V", nothing},
    {activity, "submitEvent", "(Ljava/lang/String;I)V", nothing},

    {videos, "Initialize", "(Ljava/lang/String;ZI)V", startVideos},
    {videos, "isRewardedVideoReady", "()Z", yes},
    {videos, "showRewardedVideo", "(Ljava/lang/String;)V", showVideo},
    // Interstitial videos come unasked and reward nobody: there are none here.
    {videos, "loadInterstitialVideo", "()V", nothing},
    {videos, "isInterstitialVideoReady", "()Z", no},
    {videos, "showInterstitialVideo", "(Ljava/lang/String;)V", nothing},

    {firebase, "InitFirebase", "()V", nothing},
    {firebase, "SetUserID", "(Ljava/lang/String;)V", nothing},
    {firebase, "LogFirebaseEvent", "(Ljava/lang/String;Ljava/lang/String;Ljava/lang/String;)V", nothing},
    {firebase, "LogFirebaseEvent",
     "(Ljava/lang/String;Ljava/lang/String;Ljava/lang/String;Ljava/lang/String;Ljava/lang/String;)V", nothing},
    {firebase, "LogFirebaseEvent",
     "(Ljava/lang/String;Ljava/lang/String;Ljava/lang/String;Ljava/lang/String;Ljava/lang/String;"
     "Ljava/lang/String;Ljava/lang/String;)V",
     nothing},
    {firebase, "LogFirebaseLevelUp", "(I)V", nothing},
    {firebase, "LogFirebaseContentSelect", "(Ljava/lang/String;Ljava/lang/String;)V", nothing},
    {firebase, "LogFirebaseSpendCurrency", "(Ljava/lang/String;I)V", nothing},

    {crashes, "log", "(Ljava/lang/String;)V", nothing},
    {crashes, "setBool", "(Ljava/lang/String;Z)V", nothing},
    {crashes, "setFloat", "(Ljava/lang/String;F)V", nothing},
    {crashes, "setInt", "(Ljava/lang/String;I)V", nothing},
    {crashes, "setUserID", "(Ljava/lang/String;)V", nothing},

    {notifications, "clearNotification", "()V", nothing},
    {notifications, "scheduleNotification", "(Ljava/lang/String;Ljava/lang/String;I)V", nothing},

    {facebook, "setMessage", "(Ljava/lang/String;)V", nothing},
    {facebook, "setTitle", "(Ljava/lang/String;)V", nothing},
    {facebook, "setLink", "(Ljava/lang/String;)V", nothing},
    {facebook, "setPictureLink", "(Ljava/lang/String;)V", nothing},
    {facebook, "setHashTag", "(Ljava/lang/String;)V", nothing},
    {facebook, "ShareOnFacebookPhoto", "()V", keepPhoto},
    {facebook, "ShareOnFacebookMessage", "()V", nothing},
    {sharing, "getTempFile", "()Ljava/lang/String;", photoFile},
    {sharing, "shareOnTwitter", "()V", keepPhoto},
    {sharing, "shareOnInstagram", "()V", keepPhoto},
    {sharing, "saveToGallery", "()V", keepPhoto},
    {sharing, "shareViaEmail", "()V", nothing},
    {sharing, "tweetAbout", "()V", nothing},
    {sharing, "followInstagram", "(Ljava/lang/String;Ljava/lang/String;)V", follow},
    {sharing, "inviteWithEmail", "(Ljava/lang/String;)V", nothing},
    {sharing, "inviteWithSMS", "(Ljava/lang/String;)V", nothing},
};

}  // namespace

// The span points into the static table, so it stays valid for the whole run.
std::span<const JavaMethod> javaSide() {
    return methods;
}

// Goes through all entries of the same name, because one overload with another signature doesn't
// settle the matter. LogFirebaseEvent with five texts fails at its first entry and fits at its
// second.
bool fitsJavaSide(const std::string& javaClass, const std::string& method, const std::string& signature) {
    bool known = false;
    for (const JavaMethod& one : methods) {
        if (one.javaClass != javaClass || one.name != method) continue;
        if (one.signature == signature) return true;
        known = true;
    }
    // A method that the table doesn't have fits with any signature. So a test can provide a new
    // method to Bridge without adding it to the table.
    return !known;
}

}  // namespace platform
