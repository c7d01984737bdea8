#pragma once

#include <string>
#include <vector>

namespace engine {

class Device {
public:
    // Pixels per inch. Default: a third of the window's height, as if the screen were three inches high.
    static float dpi();
    static void setDpi(float dpi);  // 0: the default again

    // The player's language as the system tells it: "de", "pt-BR", "zh-Hant".
    static std::string language();
    static void setLanguage(const std::string& code);  // empty: the system's again

    // Opens a page, a mail or the store outside the game. Takes http, https, mailto and market addresses; false for any
    // other.
    static bool openUrl(const std::string& url);
    // What was opened, for tests. Without a window nothing is really opened.
    static std::vector<std::string>& openedUrls();
};

}  // namespace engine
