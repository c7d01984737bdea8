// Sends events to the phone's own statistics service. Those sent before InitFirebase() has succeeded are lost.
#pragma once

#include <string>

// Reports the player's id, level, spending and selections, and free events with one to three pairs
// of name and value. Everything is static, so the state is shared by the whole game.
// InitFirebase() has to come before the others, which return nothing and so don't tell the caller
// when a report was dropped.
class FirebaseWrapper {
public:
    static void InitFirebase();
    static void SetUserID(const std::string& id);
    static void LogFirebaseEvent(const std::string& event, const std::string& name, const std::string& value);
    static void LogFirebaseEvent(const std::string& event, const std::string& name1, const std::string& value1,
                                 const std::string& name2, const std::string& value2);
    static void LogFirebaseEvent(const std::string& event, const std::string& name1, const std::string& value1,
                                 const std::string& name2, const std::string& value2, const std::string& name3,
                                 const std::string& value3);
    static void LogFirebaseLevelUp(int level);
    static void LogFirebaseContentSelect(const std::string& contentType, const std::string& itemId);
    static void LogFirebaseSpendCurrency(const std::string& item, int value);
};
