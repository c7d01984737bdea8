// Functions that the phone's Java side calls by name, always on the main thread, because they tell the screens at once.
#include "Platform/Bridge.h"
#include "Profile/PlayerProfile.h"
#include "Shell/GameCenter.h"
#include "Shell/IronSourceWrapper.h"

extern "C" {

void Java_com_quillfen_ovenmerchants_AppActivity_onLoginGooglePlay(JavaEnvironment*, JavaObject) {
    GameCenter::onGameCenterLogin();
}

void Java_com_quillfen_ovenmerchants_AppActivity_onLogoutGooglePlay(JavaEnvironment*, JavaObject) {
    GameCenter::onGameCenterLogout();
}

void Java_com_quillfen_ovenmerchants_IronSourceWrapper_onVideoWatched(JavaEnvironment*, JavaObject,
                                                                      JavaText* placement) {
    IronSourceWrapper::onVideoWatched(placement ? placement->text : "");
}

void Java_com_quillfen_ovenmerchants_IronSourceWrapper_onVideoReady(JavaEnvironment*, JavaObject) {
    IronSourceWrapper::onVideoReady();
}

void Java_com_quillfen_ovenmerchants_IronSourceWrapper_onVideoStarted(JavaEnvironment*, JavaObject) {
    IronSourceWrapper::onVideoStarted();
}

void Java_com_quillfen_ovenmerchants_IronSourceWrapper_onVideoEnded(JavaEnvironment*, JavaObject) {
    IronSourceWrapper::onVideoEnded();
}

void Java_com_quillfen_ovenmerchants_IronSourceWrapper_onInitialized(JavaEnvironment*, JavaObject) {
    IronSourceWrapper::onInitialized();
}

void Java_com_quillfen_ovenmerchants_IronSourceWrapper_onInterstitialDidFailToShow(JavaEnvironment*, JavaObject) {
    IronSourceWrapper::onInterstitialDidFailToShow();
}

void Java_com_quillfen_ovenmerchants_IronSourceWrapper_onRewardedVideoDidFailToShow(JavaEnvironment*, JavaObject) {
    IronSourceWrapper::onRewardedVideoDidFailToShow();
}

// The test group of a new player, for the statistics service on the Java side. Empty for all other players. The caller
// frees the text.
JavaText* Java_com_quillfen_ovenmerchants_AppActivity_getABTestGroupFromJava(JavaEnvironment*, JavaObject) {
    PlayerProfile* profile = PlayerProfile::getInstance();
    return new JavaText{profile->getFreshInstall() ? profile->getABTestGroup() : ""};
}

}  // extern "C"
