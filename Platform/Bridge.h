// Stands in for the phone's Java side: static methods, found by class, name and signature. Where a method is missing,
// as on a phone with an older Java side, the caller gets the default that it passed as `missing`.
#pragma once

#include <cstddef>
#include <functional>
#include <map>
#include <string>
#include <utility>
#include <vector>

namespace platform {

using Arguments = std::vector<std::string>;

class Bridge {
public:
    Bridge() { provideDefaults(); }

    using Method = std::function<std::string(const Arguments&)>;

    // Numbers and booleans are passed as text: "17", "true".
    std::string callText(const std::string& javaClass, const std::string& method, const std::string& signature,
                         const Arguments& arguments = {}, const std::string& missing = "");
    bool callBool(const std::string& javaClass, const std::string& method, const std::string& signature,
                  const Arguments& arguments = {}, bool missing = false);
    int callInt(const std::string& javaClass, const std::string& method, const std::string& signature,
                const Arguments& arguments = {}, int missing = 0);
    void call(const std::string& javaClass, const std::string& method, const std::string& signature,
              const Arguments& arguments = {});
    bool has(const std::string& javaClass, const std::string& method) const;

    // Sets what stands in for a Java method. Null: the method is missing.
    void provide(const std::string& javaClass, const std::string& method, std::nullptr_t);
    void provide(const std::string& javaClass, const std::string& method, Method function);
    void provide(const std::string& javaClass, const std::string& method, const std::string& answer);
    // Goes back to the methods that the game has on a desktop (see JavaSide.cpp). Tests start from these.
    void provideDefaults();

    // What was called, newest last, for tests. Only the last few thousand are kept.
    struct Call {
        std::string javaClass, method;
        Arguments arguments;
    };
    std::vector<Call>& calls() { return calls_; }

private:
    // Null when the Java side has no such method.
    const Method* find(const std::string& javaClass, const std::string& method, const std::string& signature);

    std::map<std::pair<std::string, std::string>, Method> methods_;
    std::vector<Call> calls_;
};

extern Bridge& bridge;

}  // namespace platform

// Our own small types, in place of those that Java passes to the game's native functions.
struct JavaEnvironment {};
using JavaObject = void*;
struct JavaText {
    std::string text;
};
