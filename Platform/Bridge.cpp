#include "Platform/Bridge.h"

#include <cstdlib>

#include "Engine/System/Log.h"
#include "Platform/JavaSide.h"

namespace platform {

// The constructor reads the table in JavaSide.cpp during start-up. That works in either order of
// initialization, since the table is constexpr.
Bridge& bridge = *new Bridge;

namespace {

constexpr std::size_t keptCalls = 5000;

}  // namespace

void Bridge::provide(const std::string& javaClass, const std::string& method, std::nullptr_t) {
    methods_.erase({javaClass, method});
}

void Bridge::provide(const std::string& javaClass, const std::string& method, Method function) {
    methods_[{javaClass, method}] = std::move(function);
}

void Bridge::provide(const std::string& javaClass, const std::string& method, const std::string& answer) {
    provide(javaClass, method, [answer](const Arguments&) { return answer; });
}

void Bridge::provideDefaults() {
    methods_.clear();
    // Overloads share one key here, so the last one in the table wins.
    for (const JavaMethod& method : javaSide()) provide(method.javaClass, method.name, Method(method.body));
}

bool Bridge::has(const std::string& javaClass, const std::string& method) const {
    return methods_.contains({javaClass, method});
}

const Bridge::Method* Bridge::find(const std::string& javaClass, const std::string& method,
                                   const std::string& signature) {
    const auto found = methods_.find({javaClass, method});
    if (found == methods_.end()) return nullptr;
    // On a phone a wrong signature finds nothing and nobody notices: here it is an error.
    if (!fitsJavaSide(javaClass, method, signature)) {
        engine::Log::error("bridge", "%s.%s has no signature %s", javaClass.c_str(), method.c_str(), signature.c_str());
        return nullptr;
    }
    return &found->second;
}

std::string Bridge::callText(const std::string& javaClass, const std::string& method, const std::string& signature,
                             const Arguments& arguments, const std::string& missing) {
    const Method* found = find(javaClass, method, signature);
    if (!found) return missing;
    // Trims in batches, so that not every call shifts the whole list: at 10000 records the oldest
    // 5000 go, and the new call makes 5001.
    if (calls_.size() >= 2 * keptCalls) calls_.erase(calls_.begin(), calls_.end() - keptCalls);
    calls_.push_back({javaClass, method, arguments});
    // A copy: the method may be replaced while it runs.
    return Method(*found)(arguments);
}

bool Bridge::callBool(const std::string& javaClass, const std::string& method, const std::string& signature,
                      const Arguments& arguments, bool missing) {
    // The default travels as text too, so one comparison serves both cases. Any answer but "true"
    // counts as false.
    return callText(javaClass, method, signature, arguments, missing ? "true" : "false") == "true";
}

int Bridge::callInt(const std::string& javaClass, const std::string& method, const std::string& signature,
                    const Arguments& arguments, int missing) {
    return std::atoi(callText(javaClass, method, signature, arguments, std::to_string(missing)).c_str());
}

void Bridge::call(const std::string& javaClass, const std::string& method, const std::string& signature,
                  const Arguments& arguments) {
    callText(javaClass, method, signature, arguments);
}

}  // namespace platform
