// Lines and facts that a crash report will carry.
#pragma once

#include <string>

class Crashlytics {
public:
    static void log(const std::string& line);
    static void setBool(const std::string& key, bool value);
    static void setFloat(const std::string& key, float value);
    static void setInt(const std::string& key, int value);
    static void setUserID(const std::string& id);
};
