/*
 * Forwards requests from the menus to methods of the Java activity through the bridge, and keeps
 * no data of its own.
 */
#include "Popups/ShareManager.h"

#include "Platform/Bridge.h"
#include "Shell/BuildSettings.h"
#include "Shell/JavaClasses.h"

using platform::bridge;

ShareManager* ShareManager::getInstance() {
    static ShareManager manager;
    return &manager;
}

bool ShareManager::sendMail(const std::string& address, const std::string& text) {
    // The signature has to match the Java method exactly: two strings go in, a boolean (Z) comes
    // back.
    return bridge.callBool(java::activity, "sendMail", "(Ljava/lang/String;Ljava/lang/String;)Z", {address, text});
}

void ShareManager::shareInstagram() {
    // This overload calls followInstagram with two addresses from the build settings; the one with
    // three arguments calls shareInstagram.
    bridge.call(java::activity, "followInstagram", "(Ljava/lang/String;Ljava/lang/String;)V",
                {buildSetting("page.instagram.app"), buildSetting("page.instagram")});
}

void ShareManager::shareInstagram(const std::string& text, const std::string& link, const std::string& picture) {
    bridge.call(java::activity, "shareInstagram", "(Ljava/lang/String;Ljava/lang/String;Ljava/lang/String;)V",
                {text, link, picture});
}

void ShareManager::shareFacebook() {
    bridge.call(java::activity, "shareFacebook", java::nothing);
}

void ShareManager::shareTwitter() {
    bridge.call(java::activity, "shareTwitter", java::nothing);
}
