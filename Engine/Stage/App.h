// The base of the game's own application object: what the system tells a program during its life.
#pragma once

#include <string>

namespace engine {

class App {
public:
    virtual ~App() = default;

    // The current one. The start-up entry stores it here; whoever replaces it deletes the old one afterwards.
    static App* current();
    static void setCurrent(App* app);

    // Asked before the drawing context is made: hands its wishes to Stage::setContextAttributes.
    virtual void contextAttributes() = 0;
    // Once the context is there. Runs or replaces the first scene; false ends the program.
    virtual bool launch() = 0;
    // Minimised or closed, and back again. A lost focus is neither.
    virtual void background() = 0;
    virtual void foreground() = 0;

    virtual void setAnimationInterval(double seconds);
    virtual std::string language();
    virtual std::string platform();
    virtual std::string version();
    virtual bool openUrl(const std::string& url);
};

}  // namespace engine
