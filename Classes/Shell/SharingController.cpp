/*
 * Hands texts, a photo and sharing requests to static methods of two Java classes. The setters
 * come first and a share method after them, because most share methods pass nothing along and rely
 * on what was set before. Each Java method is looked up before it is called; if it is missing, a
 * debug line is logged and the request is dropped, so callers get no sign of failure.
 */
#include "Shell/SharingController.h"

#include <algorithm>

#include "Engine/Graphics/Image.h"
#include "Engine/System/Log.h"
#include "Platform/Bridge.h"
#include "Shell/JavaClasses.h"

namespace {

// Java methods are found by name and not by signature here, so a wrong signature isn't noticed at
// this point. The slashes become dots just for the log, as Java code writes class names.
bool available(const char* javaClass, const char* method) {
    if (platform::bridge.has(javaClass, method)) return true;
    std::string dotted = javaClass;
    std::replace(dotted.begin(), dotted.end(), '/', '.');
    engine::Log::debug("Lanternwise Tools", "Failed to find static method id of %s.%s()", dotted.c_str(), method);
    return false;
}

// Without the last two arguments, it calls a method that takes nothing and returns nothing.
void call(const char* javaClass, const char* method, const char* signature = java::nothing,
          const platform::Arguments& arguments = {}) {
    if (available(javaClass, method)) platform::bridge.call(javaClass, method, signature, arguments);
}

}  // namespace

SharingController* SharingController::defaultController() {
    static SharingController* controller = new SharingController;
    return controller;
}

void SharingController::setMessage(const std::string& text) {
    call(java::facebook, "setMessage", java::takesText, {text});
}
void SharingController::setTitle(const std::string& text) {
    call(java::facebook, "setTitle", java::takesText, {text});
}
void SharingController::setLink(const std::string& link) {
    call(java::facebook, "setLink", java::takesText, {link});
}
void SharingController::setPictureLink(const std::string& link) {
    call(java::facebook, "setPictureLink", java::takesText, {link});
}
void SharingController::setHashTag(const std::string& tag) {
    call(java::facebook, "setHashTag", java::takesText, {tag});
}

// No image data crosses the bridge: Java names a temporary file, and the photo is written there.
// An empty path means there is no file, and nothing is saved. A failed save is only logged, so a
// share that follows isn't held back.
void SharingController::setPhotoImage(const engine::Image& image) {
    // callText() doesn't go through call() above, so the check is made here.
    if (!available(java::sharing, "getTempFile")) return;
    const std::string path = platform::bridge.callText(java::sharing, "getTempFile", java::asksText);
    if (!path.empty() && !image.save(path))
        engine::Log::warning("Lanternwise Tools", "The photo could not be saved to %s", path.c_str());
}

void SharingController::shareOnFacebook() {
    call(java::facebook, "ShareOnFacebookPhoto");
}
void SharingController::shareOnFacebookGroup() {
    call(java::facebook, "ShareOnFacebookPhoto");
}
void SharingController::shareOnFacebookMessage(const std::string& text) {
    // The Java method takes no text, so the message has to be set before it is called. This
    // replaces a message set earlier.
    setMessage(text);
    call(java::facebook, "ShareOnFacebookMessage");
}
void SharingController::shareOnTwitter() {
    call(java::sharing, "shareOnTwitter");
}
// The position on the screen isn't used here.
void SharingController::shareOnInstagram(engine::Vec2) {
    call(java::sharing, "shareOnInstagram");
}
void SharingController::shareViaEmail() {
    call(java::sharing, "shareViaEmail");
}
void SharingController::tweetAbout() {
    call(java::sharing, "tweetAbout");
}
void SharingController::followInstargram(const std::string& account, const std::string& link) {
    // The Java name is the text in quotes, spelled differently from this method; changing one
    // doesn't require changing the other. Both arguments are strings.
    call(java::sharing, "followInstagram", "(Ljava/lang/String;Ljava/lang/String;)V", {account, link});
}
void SharingController::saveToGallery() {
    call(java::sharing, "saveToGallery");
}
void SharingController::inviteWithEmail(const std::string& text) {
    call(java::sharing, "inviteWithEmail", java::takesText, {text});
}
void SharingController::inviteWithSMS(const std::string& text) {
    call(java::sharing, "inviteWithSMS", java::takesText, {text});
}
