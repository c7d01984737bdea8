// The base of every popup: a framed window over the darkened screen, with a title ribbon and a close button. Nothing
// below can be touched. The close button or the back key closes the popup: it fades away, or pops its scene if it fills
// one.
#pragma once

#include <functional>
#include <string>

#include "Engine/Nodes/Layer.h"
#include "Engine/Nodes/NineSlice.h"
#include "Engine/Stage/Scene.h"
#include "Widgets/AdvButton.h"

class PopupView : public engine::Layer {
public:
    // Subclasses put their content into the window. `size`: in points, such as engine::stage.inPoints({760, 480}). An
    // empty title makes no ribbon. Even without a visible close button, the back key closes the popup.
    virtual bool init(engine::Size size, const std::string& title, bool closeVisible, const std::string& frameName);
    using Layer::init;

    // Fades the popup in over `screen`; null: over the running scene. Call this rather than add(): it also ends a touch
    // that is still going on.
    void show(engine::Node* screen = nullptr);
    // `closed` is called once, in the frame after the player has closed the popup; not if another scene has replaced
    // the screen below.
    void whenClosed(std::function<void()> closed) { closed_ = std::move(closed); }

    // Called as soon as the popup closes, while it is still fading out.
    virtual void onClose() {}
    // For desktop builds that draw a `mouseCursor`.
    virtual void onMouseEnter();
    virtual void onMouseLeave();
    virtual void onMouseMoved(engine::Vec2 position);

    void onKeyPressed(engine::KeyCode code, engine::KeyEvent& event) override;

    // Puts the popup into a new scene and returns that scene. `background`: a picture of the screen below, or null.
    // Closing the popup pops the scene.
    engine::Scene* inScene(engine::Node* background);

    // The upper end of the window with its ribbon, in the window's space.
    float getHeaderTop() const;
    // Centres the window together with everything that sticks out of it.
    void centerView();
    static engine::Rect getBoundingBoxWithChildren(engine::Node* node);
    // From now on the screen below is bright and gets the touches.
    void disableModal();

    engine::NineSlice* getWindow() const { return window; }
    AdvButton* getCloseButton() const { return closeButton; }

protected:
    // Closes the popup as its close button does. While the popup fades, no button reacts.
    void close();
    // Dims and disables a button for some seconds. For popups that open unasked, when the player's finger may be busy
    // just there. While the close button sleeps, the back key does nothing either.
    static void letSleep(AdvButton* button, float seconds = 1);

    // --- Content. Places and boxes are given as fractions of the window, text sizes as fractions of its height.
    // Replaces the current page with an empty one. Whatever is added from now on lies on the new page.
    engine::Node* newPage() { return newPage(page_); }
    // For popups with several pages side by side: replaces `page`.
    engine::Node* newPage(engine::Node*& page);
    // `name`: a frame of a loaded sheet, or a file ("update_gift.png").
    engine::Sprite* addPicture(const std::string& name, engine::Vec2 place);
    // Brown, centred, and never larger than its box.
    engine::Label* addText(const std::string& text, float size, engine::Vec2 place, engine::Vec2 box);
    // `picture` as in AdvButton::withText ("ui/greenbutton").
    AdvButton* addButton(const std::string& picture, const std::string& text, engine::Vec2 place, engine::Size size,
                         std::function<void()> tapped);
    // Shrinks the window to at most three quarters of the screen's height.
    void fitHeight();

    void buildLayer(engine::Size size, const std::string& title, bool closeVisible, const std::string& frameName);
    void setupEventListener();

    AdvButton* closeButton = nullptr;
    engine::Sprite* mouseCursor = nullptr;
    engine::NineSlice* window = nullptr;
    engine::NineSlice* ribbon = nullptr;
    engine::Label* titleLabel = nullptr;
    engine::ColourLayer* background = nullptr;
    // The popup fills a scene of its own, pushed over the running one.
    bool isScene = false;

private:
    void buildRibbon(const std::string& title);
    void showCursor(const std::string& frame, engine::Vec2 anchor);

    engine::Node* content() { return content_ ? content_ : window; }
    void tellWhenClosed();

    engine::ListenerHandle touchListener_ = 0;
    engine::Node *page_ = nullptr, *content_ = nullptr;
    std::string title_;
    std::function<void()> closed_;
    bool closing_ = false;
};
