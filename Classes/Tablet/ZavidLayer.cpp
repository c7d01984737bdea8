/*
 * Builds the tablet as a tree of nodes: the backdrop, the meters and the case lie on the layer,
 * the screen on the case, and the icons and app pages inside `pages_`. The build steps share their
 * results through members, so init() must run them in its order. The apps are created up front and
 * stay hidden; opening or closing one only animates it and switches its visibility. The home
 * button and the back key lead to closeAllApps(), which shrinks an open app or, if none is
 * visible, goes on to close().
 */
#include "Tablet/ZavidLayer.h"

#include "Content/Chapter3Story.h"
#include "Content/Decoration.h"
#include "Content/GameManager.h"
#include "Content/LoadedSheet.h"
#include "Engine/Engine.h"
#include "Engine/Stage/Stage.h"
#include "Profile/PlayerProfile.h"
#include "Quests/EventSystem.h"
#include "Shell/I18N.h"
#include "Tablet/DeliveryApp.h"
#include "Tablet/HomeScreen.h"
#include "Tablet/QuestApp.h"
#include "Tablet/TabletLessons.h"
#include "Widgets/AmountMeter.h"
#include "Widgets/GameLabel.h"

using namespace engine;

namespace {

constexpr Colour dusk{62, 49, 52};
constexpr Colour statusColour{255, 235, 204};
constexpr float statusBar = 0.1f;    // of the screen's height
constexpr float zoomSeconds = 0.1f;  // for an app to grow out of its icon
// Drawing order among siblings. An open app covers the icons, and the fading copy of its icon must
// lie above the app to be seen during the zoom.
constexpr int belowAll = -1, openApp = 2, aboveApps = 3;

// Runs the movements side by side under one easing curve, so that size, place and opacity stay in
// step.
TimedAction* zoom(Way way, std::vector<Action*> movements) {
    return ease(Curve::sine, way, together(movements));
}

}  // namespace

// Marks the tablet as a scene of its own, which close() later needs to know: it then pops the
// scene instead of removing a layer.
Scene* ZavidLayer::createScene(const std::string& clock, Vec2 coins, Vec2 money, std::function<void()> closed,
                               Node* backdrop, const std::string& app) {
    ZavidLayer* tablet = create(clock, coins, money, std::move(closed), backdrop, app);
    if (!tablet) return nullptr;
    tablet->isScene_ = true;
    return Scene::with(tablet);
}

ZavidLayer* ZavidLayer::create(const std::string& clock, Vec2 coins, Vec2 money, std::function<void()> closed,
                               Node* backdrop, const std::string& app) {
    return make<ZavidLayer>(clock, coins, money, std::move(closed), backdrop, app);
}

// Defined here and not in the header, because the unique_ptr members need the complete LoadedSheet
// and TabletLessons, which the header only declares.
ZavidLayer::ZavidLayer() = default;
ZavidLayer::~ZavidLayer() = default;

// The order of the steps is fixed: buildCase() sets `design_` and `case_` for buildScreen(), which
// sets `screen_` and `pages_` for buildApps(). The lessons come last, since they are handed the
// finished parts.
bool ZavidLayer::init(const std::string& clock, Vec2 coins, Vec2 money, std::function<void()> closed, Node* backdrop,
                      const std::string& app) {
    if (!Layer::init()) return false;
    closed_ = std::move(closed);
    setCascadeOpacity(true);
    showBackdrop(backdrop);
    addMeters(coins, money);
    buildCase();
    buildScreen(clock);
    buildApps();
    listenForKeys();

    // If an app isn't present, its pointer is null here, and operator[] leaves a null entry in
    // `apps_`. That is why closeAllApps() checks each app for null.
    lessons_ = std::make_unique<TabletLessons>(
        TabletLessons::Tablet{this, case_, home_, dynamic_cast<DeliveryApp*>(apps_[AppType::DORERE]),
                              dynamic_cast<QuestApp*>(apps_[AppType::QUESTS]), [this] { close(); }});
    lessons_->tabletOpened();
    // Opens no app during a lesson: a lesson begins at the icons.
    if (app == "Achievement" && !lessons_->isRunning()) showApp(AppType::ACHIEVEMENTS);
    return true;
}

// ======== Around the tablet

void ZavidLayer::showBackdrop(Node* backdrop) {
    if (!backdrop) return;
    backdrop->setPosition(size() * 0.5f);
    // The larger ratio makes the picture cover the whole layer without distortion. A picture of
    // 800 by 600 on a layer of 1000 by 500 gives 1.25 and 0.83; scaled by 1.25 it is 1000 by 750
    // and sticks out by 125 above and below.
    backdrop->setScale(std::max(size().width / backdrop->size().width, size().height / backdrop->size().height));
    if (const auto* picture = dynamic_cast<RenderTexture*>(backdrop)) picture->sprite()->setColour(dusk);
    add(backdrop, belowAll);
}

// The meters are children of the layer, not of the case, so the case's scale doesn't move or
// enlarge them.
void ZavidLayer::addMeters(Vec2 coins, Vec2 money) {
    CoinMeter* coinMeter = CoinMeter::create();
    coinMeter->setPosition(coins);
    add(coinMeter);
    MoneyMeter* moneyMeter = MoneyMeter::create();
    moneyMeter->setPosition(money);
    add(moneyMeter);
}

void ZavidLayer::buildCase() {
    const std::string design = decoration::tabletCase();
    // The sheet must be loaded before the frames with its prefix are looked up, and the member
    // holds it as long as the tablet exists.
    if (!design.empty()) {
        caseSheet_ = std::make_unique<LoadedSheet>(design);
        design_ = design + "/";
    }
    case_ = NineSlice::fromFrame(design_ + "ui/zavid_bg");
    const Size size = stage.inPoints({850, 570});
    case_->setPreferredSize(size);
    case_->setPosition(this->size() * 0.5f);
    // Enlarges the case with everything on it. Positions of its children are therefore reckoned in
    // the unscaled size.
    case_->setScale(1.15f);
    case_->setCascadeOpacity(true);
    add(case_);
    // One wing stands on the upper edge, the other hangs mirrored from the lower one. With a wing
    // 90 high, 30 are hidden: the upper wing starts 30 below the top of the case, and the lower
    // one reaches from 30 above its bottom to 60 beneath it.
    if (design == "Bat Case") {
        for (const bool hanging : {false, true}) {
            Sprite* wing = Sprite::fromFrame(design_ + "ui/wing");
            wing->setFlipY(hanging);
            wing->setAnchor({0, hanging ? 1.0f : 0.0f});
            // The wing's root is behind the case.
            const float hidden = wing->size().height / 3;
            wing->setPosition({wing->size().width / 3, hanging ? hidden : size.height - hidden});
            case_->add(wing, belowAll);
        }
    }

    AdvButton* home = createTabletButton(design_ + "ui/zavid_homebutton", "home", [this] { closeAllApps(); });
    home->setSoundEffect("Audio/Button Forward", 1);
    home->enableHoverEffect(false);
    home->setPosition({0.945f * size.width, 0.5f * size.height});
    case_->add(home, 2);

    // Claims only touches that begin outside the case; those on the case are left to the buttons.
    // Swallowing keeps a claimed touch from reaching what lies below, and the tablet closes on
    // release.
    listen(TouchListener{.began = [this](Touch& touch) { return !case_->containsWorldPoint(touch.location()); },
                         .ended = [this](Touch&) { close(); },
                         .swallow = true});
}

// ======== The screen

void ZavidLayer::buildScreen(const std::string& clock) {
    // The screen and its mask are both made here, so they have the same size and stretch alike.
    // Only the inner rectangle stretches: in a picture of 100 by 100 it starts at (33, 66) and is
    // 33 by 20.
    const auto addFace = [this](const std::string& frame) {
        const Size picture = frames.get(frame)->size();
        NineSlice* face = NineSlice::fromFrame(
            frame, Rect(0.33f * picture.width, 0.66f * picture.height, 0.33f * picture.width, 0.2f * picture.height));
        face->setPreferredSize({0.867f * case_->size().width, 0.909f * case_->size().height});
        face->setAnchor({});
        return face;
    };
    screen_ = addFace(design_ + "ui/zavid_innerbg");
    screen_->setPosition({0.024f * case_->size().width, 0.05f * case_->size().height});
    case_->add(screen_);
    addStatusBar(clock);

    if (GameManager::getInstance()->hasStensilBug()) {
        pages_ = addStraightWindow(0.11f * screen_->insets().left);
        return;
    }
    // Inverted, the mask hides the pages where its picture is opaque and shows them elsewhere. Its
    // frame name has no design prefix, so the cases share one mask.
    ClipNode* clip = ClipNode::create(addFace("ui/zavid_innermask"));
    clip->setSize(screen_->size());
    clip->setInverted(true);
    clip->setAlphaThreshold(0.5f);
    screen_->add(clip);
    pages_ = clip;
}

// For graphics chips that can't cut out the screen's round corners.
Node* ZavidLayer::addStraightWindow(float edge) {
    const Size size = screen_->size();
    Panel* window = Panel::create({size.width - 2 * edge, size.height - 2 * edge});
    window->setClipping(true);
    window->setTouchable(false);
    window->setAnchor({});
    window->setPosition({edge, edge});
    screen_->add(window);
    Node* pages = Node::create();
    pages->setSize(size);
    // Cancels the window's own offset. With an edge of 4 the window lies at 4 and the pages at -4
    // in it, so positions on the pages are the same as on the screen, just as with the mask.
    pages->setPosition({-edge, -edge});
    window->add(pages);
    return pages;
}

void ZavidLayer::addStatusBar(const std::string& clock) {
    const Size size = screen_->size();
    // On a screen 500 high the bar is 50 high and its middle is at 475.
    const float height = statusBar * size.height, y = size.height - height / 2;
    Sprite* battery = Sprite::fromFrame("ui/zavid_battery");
    battery->setPosition({0.933f * size.width, y});
    screen_->add(battery);
    addGameLabel(screen_, clock, statusColour, 0.55f * height, {size.width / 2, y});
    const Label* brand = addGameLabel(screen_, I18N::_x("ZAVID", "device brand name for in-game tablet"), statusColour,
                                      0.55f * height, {height / 2, y}, {0, 0.5f});
    Sprite* wifi = Sprite::fromFrame("ui/zavid_wifi");
    // Follows the brand's width, which changes with the translation. The symbol's position is half
    // a bar's height to the right of the text.
    wifi->setPosition({height / 2 + brand->position().x + brand->size().width, y});
    screen_->add(wifi);
}

void ZavidLayer::buildApps() {
    PlayerProfile* profile = PlayerProfile::getInstance();
    // Makes up for a saved game that is past this point of the story with the app still locked. It
    // comes before the icons and apps are built.
    if (profile->getChapter3Progress() > chapter3::deliveriesBegin && !profile->isDorereUnlocked())
        profile->unlockDorere();

    const Size area{screen_->size().width, (1 - statusBar) * screen_->size().height};
    home_ = HomeScreen::create(area, [this](AppType type) { showApp(type); });
    home_->setX(0.001f * home_->size().width);
    pages_->add(home_);
    for (const TabletAppEntry& entry : tabletApps()) {
        if (!entry.present()) continue;
        // The first callback leads back to the icons, the second puts the whole tablet away.
        TabletApp* app = entry.create(area, {[this] { closeAllApps(); }, [this] { close(); }});
        app->setVisible(false);
        pages_->add(app);
        apps_[entry.type] = app;
    }
}

// ======== Opening and closing

void ZavidLayer::showApp(AppType type) {
    TabletApp* app = apps_[type];
    const AdvButton* icon = home_->icon(type);
    if (!app || !icon) return;
    input.cancelTouch();  // ignores a quick second tap, which was meant for the icon
    home_->removeBadge(type);
    EventSystem::getInstance()->resetStateChanged();
    tabletApp(type).seen();
    // Must come before the app shrinks to its icon's size and grows from there: the lesson measures the app's buttons.
    lessons_->appOpened(type);

    const Size full = app->size(), small = icon->size();
    app->setVisible(true);
    app->setZ(openApp);
    // Ends a closing zoom that may still be running; its final hide() would otherwise make the
    // reopened app vanish.
    app->stopAll();
    app->setPosition(icon->box().origin);
    app->setScale(small.width / full.width, small.height / full.height);
    // The icons are hidden only at the end, because they can be seen around the app while it
    // grows.
    app->run(sequence({zoom(Way::in, {scaleTo(zoomSeconds, 1), moveTo(zoomSeconds, {})}),
                       call([this] { home_->setVisible(false); })}));

    // A copy of the icon grows and fades out over the app, so that the icon seems to turn into it.
    // The real icon stays untouched.
    Sprite* picture = Sprite::fromFrame(icon->normalFrame());
    picture->setAnchor(icon->anchor());
    picture->setPosition(icon->position());
    pages_->add(picture, aboveApps);
    picture->run(sequence({zoom(Way::in, {fadeOut(zoomSeconds),
                                          scaleTo(zoomSeconds, full.width / small.width, full.height / small.height),
                                          moveTo(zoomSeconds, {full.width / 2, full.height})}),
                           removeSelf()}));
}

void ZavidLayer::closeAllApps() {
    home_->setVisible(true);
    bool anyOpen = false;
    for (const auto& [type, app] : apps_) {
        if (!app || !app->isVisible()) continue;
        anyOpen = true;
        // An app with a running action is still zooming. It counts as open but is left alone, so a
        // second press neither restarts the zoom nor closes the tablet.
        if (app->actionCount() == 0) closeApp(type, app);
    }
    if (!anyOpen) close();
}

void ZavidLayer::closeApp(AppType type, TabletApp* app) {
    input.ignoreDoubleClick();
    const AdvButton* icon = home_->icon(type);
    const Size full = app->size(), small = icon->size();
    const Vec2 corner = icon->box().origin;
    app->run(sequence({zoom(Way::out, {scaleTo(zoomSeconds, small.width / full.width, small.height / full.height),
                                       moveTo(zoomSeconds, corner)}),
                       hide()}));

    // The reverse of the copy in showApp(): it starts unseen at the app's size and fades in while
    // it shrinks onto the real icon.
    Sprite* picture = Sprite::fromFrame(icon->normalFrame());
    picture->setAnchor({});
    picture->setOpacity(0);
    picture->setScale(full.width / small.width, full.height / small.height);
    pages_->add(picture, aboveApps);
    picture->run(sequence(
        {zoom(Way::out, {fadeIn(zoomSeconds), scaleTo(zoomSeconds, 1), moveTo(zoomSeconds, corner)}), removeSelf()}));
}

void ZavidLayer::close() {
    // Lets only the first call through. A second one would pop another scene or call `closed_`
    // again.
    if (std::exchange(closing_, true)) return;
    GameManager::getInstance()->achievementsAppSeen = false;
    if (isScene_)
        stage.pop();
    else
        run(removeSelf());
    if (closed_) closed_();
}

void ZavidLayer::onKeyPressed(KeyCode code, KeyEvent& event) {
    if (code != KeyCode::back) return;
    // The key is used up even during a lesson, when nothing closes.
    event.stop();
    // Keeps the tablet open while a lesson points at something on it.
    if (!lessons_->isRunning()) closeAllApps();
}
