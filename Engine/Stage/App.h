// The base class of the game's application object, called when the game starts, goes into the background or comes back.
#pragma once

#include <string>

namespace engine {

class App {
public:
    virtual ~App() = default;

    // The App that is running now. The caller of setCurrent() owns it, and deletes an old one only after setting the
    // new one.
    static App* current();
    static void setCurrent(App* app);

    // Called before the drawing context is made, to tell Stage::setContextAttributes what the context should be like.
    virtual void contextAttributes() = 0;
    // Opens the window, which makes the drawing context, and shows the first scene. False ends the program.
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
