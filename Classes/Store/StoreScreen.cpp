/*
 * Lays out what the stores share: a backdrop, a framed strip that scrolls sideways, and a button
 * in each upper corner. A derived store calls init() first with its look and its ways out, then
 * puts goods on strip(), adds a meter and lays the cloth last. Both buttons and the back key share
 * the flag `left_`, which lets one press through and is cleared whenever the screen is entered
 * again.
 */
#include "Store/StoreScreen.h"

#include <algorithm>
#include <cmath>

#include "Content/Backdrop.h"
#include "Content/GameManager.h"
#include "Engine/Nodes/RenderTexture.h"
#include "Engine/Stage/Stage.h"
#include "Popups/GotFundsInformer.h"
#include "Shell/DeviceInfo.h"
#include "Shell/GameEvents.h"
#include "Shell/I18N.h"
#include "Widgets/AmountMeter.h"
#include "Widgets/Colours.h"
#include "Widgets/CornerButton.h"
#include "Widgets/GameLabel.h"
#include "Widgets/Screenshot.h"

using namespace engine;

namespace {

constexpr Size town{1366, 768};  // size of the backdrop's picture; the frame's size is a fraction of it
constexpr Size frameShare{0.95f, 0.426f};
constexpr float widestScreen = 16.0f / 9, scaleOnWiderOnes = 0.85f;
constexpr float gap = 0.02f;  // between meter and menu button: a fraction of the screen's width
constexpr float rim = 26;
// The order in which the message about new funds is drawn: over the rest of the store.
constexpr int above = 100;

}  // namespace

bool StoreScreen::init(const Look& look, Ways ways) {
    if (!Layer::init()) return false;
    // Asked once, before buildStrip(), which puts up the notice if there is no connection.
    // isOnline() keeps this answer for as long as the store exists.
    online_ = isInternedConnectionAvailable();
    addBackdrop(this, look.backdrop, look.seasonal);
    buildStrip(look);

    // Only the first press leaves the store, however quickly both buttons are pressed.
    const auto once = [this](std::function<void()> way) {
        // exchange() sets `left_` and returns its old value: the first press gets false and goes
        // on, a second one on either button gets true and does nothing.
        return [this, way = std::move(way)] {
            if (!std::exchange(left_, true)) way();
        };
    };
    const std::string time = look.night ? "_night" : "";
    back_ = cornerButton(Corner::left, look.night, "ui/buttonicons_back" + time, once(ways.back));
    back_->setName("back");
    add(back_);
    menu_ = cornerButton(Corner::right, look.night, look.menuIcon, once(ways.menu));
    menu_->setName("menu");
    add(menu_);

    listenForKeys();
    listen(gameEvents::gotFundsInform, [this] {
        // The store may lie below another scene on the stack; then it leaves the message alone.
        if (isRunning()) add(GotFundsInformer::create(), above);
    });
    return true;
}

void StoreScreen::onEnter() {
    Layer::onEnter();
    // A way out may only push another scene, such as the pause menu. When the player comes back,
    // the buttons have to work again.
    left_ = false;
}

void StoreScreen::buildStrip(const Look& look) {
    const Size screen = size();
    const float cover = std::max(screen.width / town.width, screen.height / town.height);
    const bool isWider = screen.width / screen.height > widestScreen;
    auto* content = Node::create();
    content->setPosition(screen * 0.5f);
    // `content` is laid out in units of the town's picture and scaled as a whole. A screen of 1024
    // x 768 has a `cover` of 1 and a scale of about 0.75, so the frame, 1297.7 units wide, takes
    // about 973: 95% of the screen.
    content->setScale(cover * (isWider ? scaleOnWiderOnes : screen.width / town.width));
    add(content);

    const Size room{frameShare.width * town.width, frameShare.height * town.height};
    // The frame is drawn over the strip's edges.
    strip_ = ScrollView::create(room - Size(rim, rim), ScrollView::Direction::horizontal);
    strip_->setClipping(true);
    strip_->setAnchor({0.5f, 0.5f});
    content->add(strip_, 2);
    auto* frame = NineSlice::fromFrame(look.night ? "Store/shopframe_night" : "Store/shopframe");
    frame->setPreferredSize(room);
    content->add(frame, 3);
    if (!online_)
        addNotice("ui/shop_noconnection_icon", I18N::_x("Check your network connection, and try again.",
                                                        "No internet connection message in Shop screen"));
}

// Lies on the strip at order 1, above the cloth at -1. The words shrink to fit their box, so
// longer translations stay on the paper.
void StoreScreen::addNotice(const std::string& icon, const std::string& words) {
    auto* paper = NineSlice::fromFrame("ui/ui_window");
    // The paper's rim stays inside the frame.
    paper->setPreferredSize({stage.inPoints({520, 0}).width, 0.93f * strip_->size().height});
    paper->setPosition(strip_->size() * 0.5f);
    const Size size = paper->size();
    auto* picture = Sprite::fromFrame(icon);
    picture->setPosition({0.5f * size.width, 0.67f * size.height});
    paper->add(picture);
    Label* text = addGameLabel(paper, words, kTextColorBrown, 0, {0.5f * size.width, 0.3f * size.height});
    text->setAlign(Label::Align::centre, Label::VerticalAlign::centre);
    text->setOverflow(Label::Overflow::shrink);
    text->setTextBox({0.86f * size.width, 0.4f * size.height});
    strip_->add(paper, 1);
}

void StoreScreen::layCloth(bool night) {
    const std::string picture = night ? "ui/purple_checkers" : "ui/pink_checkers";
    // The inner size is the whole area that scrolls, not just the visible part, so the cloth
    // reaches below goods that are still out of sight.
    const Size tile = frames.get(picture)->size(), room = strip_->innerSize();
    // A quarter of the first tile lies outside on the left; neighbours overlap by one unit.
    for (float x = -0.25f * tile.width; x < room.width; x += tile.width - 1)
        for (float y = 0; y < room.height; y += tile.height - 1) {
            auto* cloth = Sprite::fromFrame(picture);
            cloth->setAnchor({});
            cloth->setPosition({x, y});
            strip_->add(cloth, -1);
        }
}

// Needs the menu button, so call it after init(). With the button at 1000, 100 wide at a scale of
// 0.8, on a screen 1000 wide, the meter goes to 1000 - 80 - 20 = 900.
void StoreScreen::addMeter(AmountMeter* meter) {
    const Size screen = size();
    meter->setPosition(
        {menu_->position().x - menu_->scale() * menu_->size().width - gap * screen.width, screen.height});
    add(meter);
}

void StoreScreen::pauseMenu() {
    GameManager::getInstance()->gotoPauseScene(takePicture());
}

void StoreScreen::onKeyPressed(KeyCode code, KeyEvent& event) {
    if (code != KeyCode::back) return;
    event.stop();
    // Goes through the button and not straight to the way back, so that the key obeys `left_` as
    // well.
    back_->Activate();
}
