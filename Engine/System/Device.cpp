/*
 * Answers questions about the device and hands addresses to the system. A resolution or language
 * that was set wins over the one found out here, until 0 or an empty string clears it. Outside
 * window mode an address is only recorded.
 */
#include "Engine/System/Device.h"

#include <SDL.h>

#include <algorithm>

#include "Engine/Stage/Stage.h"
#include "Engine/System/Log.h"

namespace engine {

namespace {

float chosenDpi = 0;

std::string& chosenLanguage() {
    // Never destroyed, so code that runs while the program exits can still use it.
    static std::string& code = *new std::string;
    return code;
}

}  // namespace

float Device::dpi() {
    return chosenDpi > 0 ? chosenDpi : stage.windowSize().height / 3;
}

void Device::setDpi(float dpi) {
    chosenDpi = dpi;
}

std::string Device::language() {
    if (!chosenLanguage().empty()) return chosenLanguage();
    std::string code = "en";
    if (SDL_Locale* locales = SDL_GetPreferredLocales()) {
        // Takes the first entry, which is the most preferred one. "pt" with the country "BR"
        // becomes "pt-BR".
        if (locales->language) {
            code = locales->language;
            if (locales->country) code += std::string("-") + locales->country;
        }
        SDL_free(locales);
    }
    return code;
}

void Device::setLanguage(const std::string& code) {
    chosenLanguage() = code;
}

bool Device::openUrl(const std::string& url) {
    if (url.empty()) return false;
    static constexpr const char* schemes[] = {"http:", "https:", "mailto:", "market:"};
    if (std::none_of(std::begin(schemes), std::end(schemes),
                     [&url](const char* scheme) { return url.starts_with(scheme); })) {
        Log::warning("device", "not opened: %s", url.c_str());
        return false;
    }
    // Recorded before the attempt, so an address is listed even when SDL then fails to open it.
    openedUrls().push_back(url);
    if (stage.mode() != Stage::Mode::window) return true;
    return SDL_OpenURL(url.c_str()) == 0;
}

std::vector<std::string>& Device::openedUrls() {
    static std::vector<std::string>& urls = *new std::vector<std::string>;
    return urls;
}

}  // namespace engine
