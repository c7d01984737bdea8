// The base of every dialog: a framed window over the darkened screen, with a title ribbon and a close button. Nothing
// below it can be touched. Closes once, by its button or the back key, and fades away, or pops the scene that it fills.
#pragma once

#include <string>

#include "Engine/Nodes/Layer.h"
#include "Engine/Nodes/NineSlice.h"
#include "Engine/Stage/Scene.h"
#include "Widgets/AdvButton.h"

class PopupView : public engine::Layer {
public:
    // Subclasses put their content into the window. An empty title makes no ribbon. A hidden close button still serves
    // the back key.
    virtual bool init(engine::Size size, const std::string& title, bool closeVisible, const std::string& frameName);
    using Layer::init;

    // A close has just begun; the popup still fades.
    virtual void onClose() {}
    // The pointer of a desktop build.
    virtual void onMouseEnter();
    virtual void onMouseLeave();
    virtual void onMouseMoved(engine::Vec2 position);

    void onKeyPressed(engine::KeyCode code, engine::KeyEvent& event) override;

    // A scene of its own for the popup, over a picture of the screen below (or null). Closing it pops the scene.
    engine::Scene* inScene(engine::Node* background);

    // In the window's space.
    float getHeaderTop() const;
    // Centres the window together with everything that sticks out of it.
    void centerView();
    static engine::Rect getBoundingBoxWithChildren(engine::Node* node);
    // From now on touches pass.
    void disableModal();

    engine::NineSlice* getWindow() const { return window; }
    AdvButton* getCloseButton() const { return closeButton; }

protected:
    void buildLayer(engine::Size size, const std::string& title, bool closeVisible, const std::string& frameName);
    void setupEventListener();

    AdvButton* closeButton = nullptr;
    engine::Sprite* mouseCursor = nullptr;
    engine::NineSlice* window = nullptr;
    engine::NineSlice* ribbon = nullptr;
    engine::Label* titleLabel = nullptr;
    engine::ColourLayer* background = nullptr;
    // It fills a scene of its own, pushed over the running one.
    bool isScene = false;

private:
    void buildRibbon(const std::string& title);
    void close(const std::string& title);
    void showCursor(const std::string& frame, engine::Vec2 anchor);

    engine::ListenerHandle touchListener_ = 0;
    bool closing_ = false;
};
