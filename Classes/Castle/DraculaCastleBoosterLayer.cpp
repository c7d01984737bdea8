/*
 * Shows the boosters side by side and sells them for castle coins. init() lists the offers, and
 * addColumn() builds a column for each, where a price button and a check mark share one spot and
 * just one of them is visible. buy() takes the coins, sends the offer's event and swaps the button
 * for the mark. The popup doesn't put the booster into effect itself: that is up to whoever
 * listens for the event.
 */
#include "Castle/DraculaCastleBoosterLayer.h"

#include <algorithm>

#include "Engine/Actions/Actions.h"
#include "Engine/Graphics/Frames.h"
#include "Engine/Input/Events.h"
#include "Engine/Stage/Stage.h"
#include "NightShop/Price.h"
#include "Profile/PlayerProfile.h"
#include "Shell/AudioManager.h"
#include "Shell/GameEvents.h"
#include "Shell/I18N.h"
#include "Widgets/Colours.h"

using namespace engine;

// A row of the list in init(). The price is in castle coins, and the event's name also becomes the
// name of the button.
struct DraculaCastleBoosterLayer::Offer {
    CastleBooster booster;
    int price;
    engine::Event<> event;
    const char* picture;
    Text title;
    Text text;
};

namespace {
constexpr float greatestShare = 0.8f;  // the popup fills at most this much of the screen's width and height
constexpr char titleNote[] = "Dracula castle event booster title";
constexpr char textNote[] = "Dracula castle event booster description";
}  // namespace

Scene* DraculaCastleBoosterLayer::createScene(Vec2 coinBar, const Boosters& active, Node* background) {
    return create(coinBar, active)->inScene(background);
}

DraculaCastleBoosterLayer* DraculaCastleBoosterLayer::create(Vec2 coinBar, const Boosters& active) {
    return make<DraculaCastleBoosterLayer>(coinBar, active);
}

bool DraculaCastleBoosterLayer::init(Vec2 coinBar, const Boosters& active) {
    constexpr Offer offers[] = {
        {CastleBooster::chalice, 3000, gameEvents::tipsJarPurchased, "Dracula Castle/chalice",
         Text("Chalice of Bounty", titleNote),
         Text("Use this to receive tips. Legend has it this relic rewards the generous!", textNote)},
        {CastleBooster::potion, 1500, gameEvents::moonlightPotionPurchased, "Dracula Castle/potion",
         Text("Moonlight Potion", titleNote),
         Text("With just a dash of this, monsters won't be able to resist your pizzas!", textNote)},
        {CastleBooster::spellbook, 1500, gameEvents::omniAutoBuddyPurchased, "Dracula Castle/book",
         Text("Auto-Magic Spellbook", titleNote),
         Text("Let magic do the job of placing everything auto-magically!", textNote)}};
    if (!init(stage.inPoints({1000, 620}), I18N::_x("Boosters", "Title for pizza coin info popup"), coinBar))
        return false;
    // The columns are centred at 0.19, 0.5 and 0.81 of the width. As the panels are 0.26 wide,
    // gaps of 0.05 remain between them.
    float x = 0.19f;
    for (const Offer& offer : offers) {
        addColumn(x, offer, std::find(active.begin(), active.end(), offer.booster) != active.end());
        x += 0.31f;
    }
    Label* note = addText(
        I18N::_x("*These boosters are only effective for this round.", "Notes on dracula castle event boosters"), 0.03f,
        {0.5f, 0.07f}, {0.94f, 0.05f});
    note->setAlign(Label::Align::left, Label::VerticalAlign::centre);
    const Size window = getWindow()->size(), screen = stage.visibleSize();
    // The tighter direction decides: a window of 1000 by 620 on a screen of 800 by 600 gives
    // min(0.8, 0.97), so the scale is 0.64 and the window 640 wide.
    getWindow()->setScale(greatestShare * std::min(screen.width / window.width, screen.height / window.height));
    return true;
}

void DraculaCastleBoosterLayer::addColumn(float x, const Offer& offer, bool active) {
    const Size size = getWindow()->size();
    NineSlice* panel = NineSlice::fromFrame("Dracula Castle/beige_panel");
    panel->setPreferredSize({0.26f * size.width, 0.78f * size.height});
    panel->setPosition({x * size.width, 0.5f * size.height});
    getWindow()->add(panel);
    addPicture(offer.picture, {x, 0.65f});
    addText(I18N::_x(offer.title), 0.05f, {x, 0.84f}, {0.24f, 0.07f});
    addText(I18N::_x(offer.text), 0.042f, {x, 0.4f}, {0.235f, 0.22f});

    Sprite* mark = addPicture("Dracula Castle/check_mark", {x, 0.215f});
    mark->setVisible(active);
    const float height = frames.get("ui/greenbutton_normal")->size().height;
    // The handler keeps its own copy of the offer, because the list in init() is gone by the time
    // the player taps.
    AdvButton* button =
        addButton("ui/greenbutton", "", {x, 0.215f}, {2 * height / size.width, 0.8f * height / size.height},
                  [this, offer] { buy(offer); });
    button->setName(offer.event.name);
    button->setVisible(!active);
    button->getLabel()->setTextColour(kTextColorBlueDark);
    Price{Price::castleCoins, offer.price}.writeOn(button);
    columns_[offer.booster] = {button, mark};
}

void DraculaCastleBoosterLayer::buy(const Offer& offer) {
    // With too few coins the player lands in the store; nothing is charged and no event is sent.
    if (!Price{Price::castleCoins, offer.price}.isPayable()) return openStore();
    PlayerProfile::getInstance()->addHalloweenCoins(-offer.price);
    AudioManager::getInstance()->PlaySoundEffect("Audio/Buying upgrades");
    events.send(offer.event);
    PlayerProfile::getInstance()->Save(true);
    const auto [button, mark] = columns_[offer.booster];
    button->setVisible(false);
    mark->setVisible(true);
    // Starts small to give scaleTo() room to grow. The back curve carries the mark slightly past
    // full size before it settles.
    mark->setScale(0.3f);
    mark->run(easeOut(Curve::back, scaleTo(0.3f, 1)));
}
