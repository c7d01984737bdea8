/*
 * Passes statistics to a Java class, behind two gates. InitFirebase() uses call() directly and
 * sets `started` if the Java method exists; the other functions go through callStarted(), which
 * also asks canCollectData() each time. What is held back at a gate is dropped, not queued.
 */
#include "Shell/FirebaseWrapper.h"

#include "Engine/System/Log.h"
#include "Platform/Bridge.h"
#include "Shell/DeviceInfo.h"
#include "Shell/JavaClasses.h"

namespace {

// Never goes back to false in this run; an opt-out works through canCollectData() instead.
bool started = false;

// True means that the method exists and was called, not that the service accepted anything.
bool call(const char* method, const char* signature, const platform::Arguments& arguments = {}) {
    // Looks the method up first, so that a build whose Java class lacks it gets a line in the log
    // and no call.
    if (!platform::bridge.has(java::firebase, method)) {
        engine::Log::debug("OvenMerchants",
                           "Failed to find static method id of com.quillfen.ovenmerchants.FirebaseWrapper.%s()",
                           method);
        return false;
    }
    platform::bridge.call(java::firebase, method, signature, arguments);
    return true;
}

// The service can't be stopped while the game runs: once the player has opted out, it gets nothing more.
void callStarted(const char* method, const char* signature, const platform::Arguments& arguments) {
    if (started && canCollectData()) call(method, signature, arguments);
}

}  // namespace

void FirebaseWrapper::InitFirebase() {
    // Can't use callStarted(), which would wait for the flag that is set here.
    if (call("InitFirebase", java::nothing)) started = true;
}

void FirebaseWrapper::SetUserID(const std::string& id) {
    // An id given before the start isn't kept, so it has to be given again afterwards.
    callStarted("SetUserID", java::takesText, {id});
}

void FirebaseWrapper::LogFirebaseEvent(const std::string& event, const std::string& name, const std::string& value) {
    // The signature needs one String for each argument: three here, then five and seven in the
    // overloads with two and three pairs. A new overload has to keep both lists equally long.
    callStarted("LogFirebaseEvent", "(Ljava/lang/String;Ljava/lang/String;Ljava/lang/String;)V", {event, name, value});
}

void FirebaseWrapper::LogFirebaseEvent(const std::string& event, const std::string& name1, const std::string& value1,
                                       const std::string& name2, const std::string& value2) {
    callStarted("LogFirebaseEvent",
                "(Ljava/lang/String;Ljava/lang/String;Ljava/lang/String;Ljava/lang/String;Ljava/lang/String;)V",
                {event, name1, value1, name2, value2});
}

void FirebaseWrapper::LogFirebaseEvent(const std::string& event, const std::string& name1, const std::string& value1,
                                       const std::string& name2, const std::string& value2, const std::string& name3,
                                       const std::string& value3) {
    callStarted("LogFirebaseEvent",
                "(Ljava/lang/String;Ljava/lang/String;Ljava/lang/String;Ljava/lang/String;Ljava/lang/String;"
                "Ljava/lang/String;Ljava/lang/String;)V",
                {event, name1, value1, name2, value2, name3, value3});
}

void FirebaseWrapper::LogFirebaseLevelUp(int level) {
    // The number is passed as text, although the signature asks for an int: level 12 goes out as
    // "12".
    callStarted("LogFirebaseLevelUp", "(I)V", {std::to_string(level)});
}

void FirebaseWrapper::LogFirebaseContentSelect(const std::string& contentType, const std::string& itemId) {
    callStarted("LogFirebaseContentSelect", "(Ljava/lang/String;Ljava/lang/String;)V", {contentType, itemId});
}

void FirebaseWrapper::LogFirebaseSpendCurrency(const std::string& item, int value) {
    callStarted("LogFirebaseSpendCurrency", java::takesTextAndInt, {item, std::to_string(value)});
}
