/*
 * Hands log lines and named values to the Java side through the bridge. Arguments are passed as
 * text whatever their type, while the signature names the type that the Java method takes.
 */
#include "Shell/Crashlytics.h"

#include "Platform/Bridge.h"
#include "Shell/JavaClasses.h"

using platform::bridge;

void Crashlytics::log(const std::string& line) {
    bridge.call(java::crashlytics, "log", java::takesText, {line});
}

void Crashlytics::setBool(const std::string& key, bool value) {
    bridge.call(java::crashlytics, "setBool", "(Ljava/lang/String;Z)V", {key, value ? "true" : "false"});
}

void Crashlytics::setFloat(const std::string& key, float value) {
    // to_string() writes six decimals, so 0.0000001 is passed as "0.000000".
    bridge.call(java::crashlytics, "setFloat", "(Ljava/lang/String;F)V", {key, std::to_string(value)});
}

void Crashlytics::setInt(const std::string& key, int value) {
    bridge.call(java::crashlytics, "setInt", java::takesTextAndInt, {key, std::to_string(value)});
}

void Crashlytics::setUserID(const std::string& id) {
    bridge.call(java::crashlytics, "setUserID", java::takesText, {id});
}
