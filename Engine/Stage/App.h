// The base of the game's own application object: what the system tells a program during its life.
#pragma once

#include <string>

namespace engine {

class App {
public:
    virtual ~App() = default;

    // The current one. The code that sets it owns it, and deletes an old one only after setting the new one.
    static App* current();
    static void setCurrent(App* app);

    // Called before the drawing context is made: hands its wishes to Stage::setContextAttributes.
    virtual void contextAttributes() = 0;
    // Opens the window, which makes the context, and runs or replaces the first scene; false ends the program.
    virtual bool launch() = 0;
    // Called when the game is minimised or closed, and when it is back. Losing the focus counts as neither.
    virtual void background() = 0;
    virtual void foreground() = 0;

    virtual void setAnimationInterval(double seconds);
    virtual std::string language();
    virtual std::string platform();
    virtual std::string version();
    virtual bool openUrl(const std::string& url);
};

}  // namespace engine
