/*
 * Builds a modal window and takes it through opening and closing. init() stacks dimmed background,
 * window, close button and ribbon, then catches touches and keys. The popup is opened either by
 * show(), which lays it over a node, or by inScene(), which gives it a scene of its own; isScene
 * remembers which, and close() fades or pops accordingly. The close button and the back key both
 * end in close(), which blocks touches, calls onClose() and posts the whenClosed() callback.
 * Content goes to the page made last by newPage(), or straight into the window if there is none.
 */
#include "Widgets/PopupView.h"

#include <algorithm>

#include "Engine/Actions/Actions.h"
#include "Engine/Stage/Stage.h"
#include "Shell/Crashlytics.h"
#include "Widgets/Colours.h"
#include "Widgets/GameLabel.h"

using engine::Size;
using engine::Vec2;

namespace {
// Opacity from 0 to 255: 216 darkens the screen below by about 85 percent.
constexpr int dimming = 216;
constexpr int opaque = 255, asleep = 70;
constexpr float closingSeconds = 0.5f;
constexpr float openingSeconds = 0.3f;
constexpr int aboveContent = 2;
constexpr int aboveScreen = 100;
constexpr float greatestHeight = 0.75f;  // of the screen
}  // namespace

bool PopupView::init(Size size, const std::string& title, bool closeVisible, const std::string& frameName) {
    if (!Layer::init()) return false;
    setCascadeOpacity(true);
    buildLayer(size, title, closeVisible, frameName);
    setupEventListener();
    return true;
}

void PopupView::buildLayer(Size size, const std::string& title, bool closeVisible, const std::string& frameName) {
    background = engine::ColourLayer::create({0, 0, 0, dimming});
    background->setAnchor({});
    add(background);

    window = engine::NineSlice::fromFrame(frameName);
    window->setPreferredSize(size);
    window->setPosition(engine::stage.visibleSize() * 0.5f);
    window->setCascadeOpacity(true);
    add(window);

    closeButton = AdvButton::create("ui/xbutton_normal", "ui/xbutton_pressed", "ui/xbutton_normal", 0, false);
    const Size button = closeButton->size();
    // A thicker frame moves the close button further inside.
    const Vec2 inside = frameName == "ui/ui_window_thicker" ? Vec2(0.75f, 0.71f) : Vec2(0.5f, 0.5f);
    closeButton->setPosition({size.width - inside.x * button.width, size.height - inside.y * button.height});
    closeButton->setSoundEffect("Audio/Button Forward", 0.75f);
    closeButton->setVisible(closeVisible);
    title_ = title;
    closeButton->addTapCallback([this] { close(); });
    // Pages are added at 1, so the close button and the ribbon at 2 stay above them.
    window->add(closeButton, aboveContent);

    // Comes after the close button, because buildRibbon() reads its visibility and width.
    if (!title.empty()) buildRibbon(title);
}

void PopupView::buildRibbon(const std::string& title) {
    const Size size = window->size();
    const std::string language = gameLanguage();
    const float height = !hasSquareLetters(language) ? 0.6f : language == "zh-CN" ? 0.58f : 0.55f;

    titleLabel = gameLabel(title);
    titleLabel->setCascadeOpacity(true);
    titleLabel->setWrapping(false);
    titleLabel->setAlign(engine::Label::Align::centre, engine::Label::VerticalAlign::centre);
    if (hasSquareLetters(language)) titleLabel->setScale(0.8f);
    titleLabel->setOverflow(engine::Label::Overflow::shrink);
    titleLabel->setShadow(kTextColorPupleMedium, {0, -0.05f * titleLabel->size().height});

    const Size picture = engine::frames.get("ui/ui_ribbon")->size();
    ribbon = engine::NineSlice::fromFrame(
        "ui/ui_ribbon", engine::Rect(0.4f * picture.width, 0.5f * picture.height, 0.2f * picture.width, 0));
    // The ribbon fits the title plus its tails, covers at least half the window, and leaves a
    // button's width free on both sides, since it is centred. For a window 760 wide, a ribbon
    // picture of 200 and a button of 60, a title of 300 gives 500; a title of 600 would need 800
    // and gets 640, so its text shrinks to a box of 440.
    const float width = std::min(std::max(titleLabel->size().width + picture.width, size.width / 2),
                                 size.width - (closeButton->isVisible() ? 2 * closeButton->size().width : 0));
    ribbon->setPreferredSize({width, picture.height});
    ribbon->setAnchor({0.5f, 0.7f});
    ribbon->setPosition({size.width / 2, size.height});
    ribbon->setCascadeOpacity(true);
    titleLabel->setPosition({width / 2, height * picture.height});
    ribbon->add(titleLabel);
    window->add(ribbon, aboveContent);
    // Even if the window is too narrow for the ribbon's tails, the title stays on the ribbon.
    titleLabel->setTextBox({std::max(width - picture.width, width / 3), 0});
}

void PopupView::setupEventListener() {
    engine::TouchListener everything;
    // Claims every touch that gets this far, and swallowing keeps it from the screen below.
    // Buttons in the window have to be asked before this listener.
    everything.began = [](engine::Touch&) { return true; };
    everything.swallow = true;
    touchListener_ = listen(std::move(everything));
    listenForKeys();
}

void PopupView::onKeyPressed(engine::KeyCode code, engine::KeyEvent& event) {
    if (code != engine::KeyCode::back) return;
    // The key is used up even while the close button is disabled, so nothing below the popup
    // reacts in its place.
    event.stop();
    if (closeButton->isEnabled()) closeButton->Activate();
}

void PopupView::letSleep(AdvButton* button, float seconds) {
    button->setEnabled(false);
    // Makes the button's text and pictures dim along with it.
    button->setCascadeOpacity(true);
    button->setOpacity(asleep);
    // The button wakes after the fade, not before: with one second of sleep it reacts again after
    // 1.2 seconds.
    button->run(engine::sequence(
        {engine::wait(seconds), engine::fadeTo(0.2f, opaque), engine::call([button] { button->setEnabled(true); })}));
}

void PopupView::show(engine::Node* screen) {
    if (!screen) screen = engine::stage.runningScene();
    // Ends the touch: the player can no longer see where he would drop what he is dragging.
    engine::input.cancelTouch();
    setOpacity(0);
    // Cancels the screen's own scale: on a screen scaled to 0.5 the popup gets 2 and appears at
    // its normal size.
    setScale(1 / screen->scale());
    screen->add(this, aboveScreen);
    run(engine::fadeIn(openingSeconds));
}

void PopupView::close() {
    // A second call, say from a subclass during the fade, must not pop another scene or report the
    // closing twice.
    if (closing_) return;
    closing_ = true;
    closeButton->setEnabled(false);
    // While the popup fades, no button may react: not the one that a finger is still pressing, and none below the
    // popup.
    engine::input.cancelTouch();
    // The shield lies above the window and its buttons and takes each new touch. As a child of the
    // popup it goes away together with it.
    auto* shield = engine::Node::create();
    shield->listen(engine::TouchListener{.began = [](engine::Touch&) { return true; }, .swallow = true});
    add(shield, aboveScreen);
    if (isScene) {
        Crashlytics::log("Title: " + title_);
        engine::stage.pop();
    } else {
        // Ends a fade-in that may still be running; otherwise two actions would set the opacity at
        // once.
        stopAll();
        run(engine::sequence({engine::fadeOut(closingSeconds), engine::removeSelf()}));
    }
    onClose();
    tellWhenClosed();
}

void PopupView::tellWhenClosed() {
    if (!closed_) return;
    // Calls back in the next frame, when a popped scene has gone. If another scene has replaced the screen by then,
    // there is no call; if one has only been pushed over it, there is.
    const engine::RefPtr<engine::Scene> left = isScene ? nullptr : scene();
    // `left` holds a reference, so no new scene can turn up at the old address and pass for it in
    // the comparison. It is null for a popup with its own scene, and then the call is made in any
    // case. Nothing here captures the popup, which may be gone by then.
    engine::stage.post([left, closed = std::move(closed_)] {
        if (!left || left == engine::stage.runningScene() || engine::stage.sceneCount() > 1) closed();
    });
}

// Changes the caller's pointer as well as content_, so addPicture(), addText() and addButton() go
// to the new page from here on. The page has the window's size, so fractions mean the same on
// both.
engine::Node* PopupView::newPage(engine::Node*& page) {
    if (page) page->removeFromParent();
    page = content_ = engine::Node::create();
    page->setSize(window->size());
    page->setCascadeOpacity(true);
    window->add(page, 1);
    return page;
}

engine::Sprite* PopupView::addPicture(const std::string& name, Vec2 place) {
    auto* picture = name.ends_with(".png") ? engine::Sprite::fromFile(name) : engine::Sprite::fromFrame(name);
    // An empty sprite stands in for a missing picture, so callers can use the result without a
    // null check.
    if (!picture) picture = engine::Sprite::create();
    const Size size = window->size();
    picture->setPosition({place.x * size.width, place.y * size.height});
    picture->setCascadeOpacity(true);
    content()->add(picture);
    return picture;
}

engine::Label* PopupView::addText(const std::string& text, float size, Vec2 place, Vec2 box) {
    // In a window of 760 x 480, a size of 0.05 gives 24 points and the place {0.5, 0.6} lies at
    // {380, 288}.
    const float width = window->size().width, height = window->size().height;
    engine::Label* label =
        addGameLabel(content(), text, kTextColorBrown, size * height, {place.x * width, place.y * height});
    label->setAlign(engine::Label::Align::centre, engine::Label::VerticalAlign::centre);
    label->setOverflow(engine::Label::Overflow::shrink);
    label->setTextBox({box.x * width, box.y * height});
    return label;
}

AdvButton* PopupView::addButton(const std::string& picture, const std::string& text, Vec2 place, Size size,
                                std::function<void()> tapped) {
    const float width = window->size().width, height = window->size().height;
    AdvButton* button = AdvButton::withText(picture, {size.width * width, size.height * height}, text);
    button->setPosition({place.x * width, place.y * height});
    if (tapped) button->addTapCallback(std::move(tapped));
    content()->add(button);
    return button;
}

void PopupView::fitHeight() {
    const float highest = greatestHeight * engine::stage.visibleSize().height;
    // On a screen 640 high the limit is 480, so a window of 600 is scaled to 0.8. Lower windows
    // keep their scale.
    if (window->size().height > highest) window->setScale(highest / window->size().height);
}

engine::Scene* PopupView::inScene(engine::Node* background) {
    // Tells close() to pop the scene instead of fading. The scene is only built here; the caller
    // has to start it.
    isScene = true;
    auto* scene = engine::Scene::create();
    if (background) {
        background->setPosition(scene->size() * 0.5f);
        scene->add(background);
    }
    scene->add(this);
    return scene;
}

float PopupView::getHeaderTop() const {
    if (!ribbon) return window->size().height;
    // The ribbon's anchor lies at 0.7 of its height, so 0.3 of it stands out: with a window 480
    // high and a ribbon of 100, the result is 510.
    return ribbon->position().y + ribbon->size().height - ribbon->anchorInPoints().y;
}

engine::Rect PopupView::getBoundingBoxWithChildren(engine::Node* node) {
    engine::Rect box = node->box();
    const Vec2 origin = box.origin;
    for (const auto& child : node->children()) {
        engine::Rect inner = getBoundingBoxWithChildren(child);
        // A child's box is given in its parent's space. Adding the parent's lower left corner
        // moves it into the space of `box`, level by level up to the first node.
        inner.origin += origin;
        box = box.merged(inner);
    }
    return box;
}

void PopupView::centerView() {
    const engine::Rect box = getBoundingBoxWithChildren(window);
    const Vec2 corner = window->position() - window->anchorInPoints();
    const Size screen = engine::stage.windowSize(), size = window->size();
    // What sticks out on one side pushes the window half as far to the other. With a ribbon 30
    // points above the window and nothing below it, the bracket is 30 and the window's centre sits
    // 15 points below the middle of the screen.
    window->setPosition({(screen.width - (box.origin.x - corner.x + box.size.width - size.width)) / 2,
                         (screen.height - (box.origin.y - corner.y + box.size.height - size.height)) / 2});
}

void PopupView::disableModal() {
    background->setVisible(false);
    // Only the touch listener goes; the back key still closes the popup.
    engine::input.remove(touchListener_);
    touchListener_ = 0;
}

// --- Desktop pointer

void PopupView::showCursor(const std::string& frame, Vec2 anchor) {
    if (!mouseCursor) return;
    // Read before the old sprite is removed, since the removal may destroy it.
    const Vec2 position = mouseCursor->position();
    mouseCursor->removeFromParent();
    mouseCursor = engine::Sprite::fromFrame(frame);
    mouseCursor->setAnchor(anchor);
    mouseCursor->setPosition(position);
    mouseCursor->setGlobalZ(2);
    add(mouseCursor);
}

void PopupView::onMouseEnter() {
    showCursor("ui/mouse_hand", {0.06f, 0.93f});
}
void PopupView::onMouseLeave() {
    showCursor("ui/mouse_arrow", {0.17f, 0.95f});
}

void PopupView::onMouseMoved(Vec2 position) {
    if (mouseCursor) mouseCursor->setPosition(position);
}
