// The base of every popup: a framed window over the darkened screen, with a title ribbon and a close button. Nothing
// below it can be touched. It closes once, by its button or the back key, and fades away, or pops the scene that it
// fills.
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
    // empty title makes no ribbon. Without a visible close button the back key still closes it.
    virtual bool init(engine::Size size, const std::string& title, bool closeVisible, const std::string& frameName);
    using Layer::init;

    // Fades the popup in above everything on that screen; null: over the running scene. Call this instead of adding it
    // to a screen, as it starts invisible.
    void show(engine::Node* screen = nullptr);
    // `closed` is called once, in the frame after the player has closed the popup; not if another scene has replaced
    // the screen below.
    void whenClosed(std::function<void()> closed) { closed_ = std::move(closed); }

    // Called when it begins to close; the popup still fades.
    virtual void onClose() {}
    // The pointer of a desktop build.
    virtual void onMouseEnter();
    virtual void onMouseLeave();
    virtual void onMouseMoved(engine::Vec2 position);

    void onKeyPressed(engine::KeyCode code, engine::KeyEvent& event) override;

    // Answers a scene of its own for the popup, over a picture of the screen below (or null). Closing the popup pops
    // the scene.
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
    // Does what the close button does. From then on no button acts.
    void close();
    // For popups that open unasked, under a finger busy with something else: the button is dim and doesn't act for
    // these seconds. While the close button sleeps, the back key does, too.
    static void letSleep(AdvButton* button, float seconds = 1);

    // --- Content. Places and boxes are shares of the window, text sizes shares of its height.
    // An empty page that takes the place of the former one; what is added from now on lies on it.
    engine::Node* newPage() { return newPage(page_); }
    // For popups that show several pages at once.
    engine::Node* newPage(engine::Node*& page);
    // A frame of a loaded sheet, or a file ("update_gift.png").
    engine::Sprite* addPicture(const std::string& name, engine::Vec2 place);
    // Brown, centred, and never larger than its box.
    engine::Label* addText(const std::string& text, float size, engine::Vec2 place, engine::Vec2 box);
    // `picture` as in AdvButton::withText ("ui/greenbutton").
    AdvButton* addButton(const std::string& picture, const std::string& text, engine::Vec2 place, engine::Size size,
                         std::function<void()> tapped);
    // Shrinks a window that is too high for the screen: to three quarters of it at most.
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
