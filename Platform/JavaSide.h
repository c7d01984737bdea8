// What stands in for the phone's Java side: its static methods, as a desktop player needs them.
#pragma once

#include <span>
#include <string>

#include "Platform/Bridge.h"

namespace platform {

struct JavaMethod {
    const char* javaClass;
    const char* name;
    const char* signature;
    std::string (*body)(const Arguments&);
};

std::span<const JavaMethod> javaSide();

// False when the Java side knows the method, but only with other arguments or another result.
bool fitsJavaSide(const std::string& javaClass, const std::string& method, const std::string& signature);

}  // namespace platform
