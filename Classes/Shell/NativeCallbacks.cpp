// What the phone's Java side calls, by the names that it knows. Always on the main thread: screens hear of it at once.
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

// The phone's event tool sorts new players by their test group. The caller frees the text.
JavaText* Java_com_quillfen_ovenmerchants_AppActivity_getABTestGroupFromJava(JavaEnvironment*, JavaObject) {
    PlayerProfile* profile = PlayerProfile::getInstance();
    return new JavaText{profile->getFreshInstall() ? profile->getABTestGroup() : ""};
}

}  // extern "C"
