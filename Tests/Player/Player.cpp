#include "Player.h"

#include <algorithm>
#include <cstdlib>
#include <utility>

#include "Album.h"
#include "Content/GameManager.h"
#include "Counter/CounterHud.h"
#include "Counter/PizzaCounter.h"
#include "Customers/Character.h"
#include "Engine/Graphics/Frames.h"
#include "Engine/Nodes/ClipNode.h"
#include "Engine/Nodes/Sprite.h"
#include "Engine/Stage/Scene.h"
#include "Engine/Stage/Stage.h"
#include "Engine/System/Clock.h"
#include "Engine/System/Random.h"
#include "Engine/Widgets/Button.h"
#include "Kitchen/KitchenLayer.h"
#include "Kitchen/WarmerInventoryView.h"
#include "Night/NewsLayer.h"
#include "Night/NightLayer.h"
#include "Night/SponsorPage.h"
#include "NightShop/CardShelf.h"
#include "NightShop/NMVItem.h"
#include "Profile/PlayerProfile.h"
#include "Shell/I18N.h"
#include "Shop/CounterDeliveryBox.h"
#include "Shop/CounterPlant.h"
#include "Shop/CounterQuestTablet.h"
#include "Shop/ShopInteriorController.h"
#include "Title/AgeGate.h"
#include "Title/IntroLayer.h"
#include "Widgets/DialogBanner.h"
#include "Widgets/PopupView.h"

using namespace engine;

namespace {

constexpr double patience = 15 * 60;  // seconds without a new customer, day or evening, after which he gives up

double now() {
    return double(Clock::milliseconds()) / 1000;
}

Vec2 tipOf(const Node* hand) {
    return hand->parent()->toWorld(hand->position());
}

// True when a lesson darkens all but what the player should touch.
bool isDark(const Node* kitchen) {
    return std::ranges::any_of(kitchen->children(), [](const auto& child) {
        const auto* dark = dynamic_cast<const ClipNode*>(child.get());
        return dark && dark->isInverted() && dark->isVisible();
    });
}

bool shows(const Node* button, const char* picture) {
    const Frame* frame = frames.get(picture);
    return std::ranges::any_of(button->children(), [&](const auto& child) {
        const auto* sprite = dynamic_cast<const Sprite*>(child.get());
        return sprite && sprite->isVisible() && sprite->frame() == frame;
    });
}

bool canPay(const Node& button, int reserve = 0) {
    const auto* shop = dynamic_cast<const AdvButton*>(&button);
    const std::string price = shop && shop->getLabel() ? shop->getLabel()->text() : "";
    const std::size_t digits = price.find_first_of("0123456789");
    if (digits == std::string::npos) return true;  // costs nothing
    double amount = std::atof(price.c_str() + digits);
    if (price.back() == 'K') amount *= 1000;
    const PlayerProfile* profile = PlayerProfile::getInstance();
    if (shows(&button, "ui/coin_icon")) return amount <= profile->getCoins();
    const bool castle = shows(&button, "ui/crescentcoin");
    return 100 * amount + reserve <= (castle ? profile->getHalloweenCoins() : profile->getFunds());
}

bool isVisibleButton(Node* node) {
    const auto* button = dynamic_cast<Button*>(node);
    return button && button->isShown() && button->isEnabled() && button->isTouchable() && button->opacity() > 0;
}

}  // namespace

bool Player::play(int days) {
    const std::size_t until = diary_.size() + std::size_t(days);
    stuckSince_ = lookedAt_ = now();
    while (diary_.size() < until || !pilot_.find<PizzaCounter>()) {
        act();
        noteTime(now() - lookedAt_);
        lookedAt_ = now();
        if (lookedAt_ - stuckSince_ > patience) return false;
    }
    return true;
}

std::string Player::whereHeIs() const {
    std::string place = "day " + std::to_string(PlayerProfile::getInstance()->getCurrentDay());
    for (const Node* node : stage.runningScene()->children()) place += ", " + Ref::className(*node);
    if (const auto* shop = pilot_.find<ShopInteriorController>())
        if (const Character* guest = shop->getCustomer())
            place += "; " + guest->details().skin + " (" + guest->details().dialogueId + ")" +
                     (guest->getBubble() ? " speaks" : "");
    if (const auto* kitchen = pilot_.find<KitchenLayer>(); kitchen && kitchen->state().open) {
        place += "; kitchen open, " + std::to_string(kitchen->state().order.pizzas.size()) + " ordered, pizzas";
        for (const auto& pizza : kitchen->state().pizzas) place += " " + std::to_string(int(pizza->getState()));
    }
    for (Node* button : buttons(nullptr)) place += "\n  button " + button->name();
    return place;
}

void Player::act() {
    if (kind_.contrary && Random::unit() < 0.02f) {
        const Size screen = stage.visibleSize();
        touch({Random::unit() * screen.width, Random::unit() * screen.height});
    }
    const std::vector<PopupView*> popups = pilot_.findAll<PopupView>();
    if (!popups.empty()) return answerPopup(*popups.back());
    if (const RefPtr<DialogBanner> lesson = pilot_.find<DialogBanner>()) {
        pilot_.step(50);
        touch(stage.visibleSize() * 0.5f);
        pilot_.step(5);
        // Some lessons wait until he has done what the hand shows.
        if (lesson->parent()) followHand();
        return;
    }
    if (followHand()) return;
    if (stage.sceneCount() > 1) return leaveScreen();
    if (pilot_.find<IntroLayer>()) return startFromTitle();
    if (pilot_.find<NightLayer>()) return spendEvening();
    if (pilot_.find<PizzaCounter>()) return serve();
    pilot_.step(15);  // the news, or a screen that goes on by itself
    // A mischievous player taps the pause button now and then, which pauses the news or lets it go on.
    if (Node* pause = pilot_.findName("pause"); kind_.contrary && pause && Random::unit() < 0.05f) tapMiddleOf(pause);
    // The sponsor's page takes any answer.
    const std::vector<Node*> answers = buttons(pilot_.find<SponsorPage>());
    if (pilot_.find<SponsorPage>() && !answers.empty()) tapMiddleOf(answers[Random::next32() % answers.size()]);
}

// ======== Any screen

// Taps the point, unless it lies outside the screen, where no finger reaches.
void Player::touch(Vec2 point) {
    if (Rect({}, stage.visibleSize()).contains(point))
        pilot_.touch(point);
    else
        pilot_.step();
}

void Player::tapMiddleOf(Node* node) {
    // worldBox() would include a hand that points at the node.
    touch(node->toWorld(node->size() * 0.5f));
    pilot_.step(kind_.rest);
}

std::vector<Node*> Player::buttons(Node* below) const {
    std::vector<Node*> all;
    for (Button* button : pilot_.findAll<Button>(below))
        if (isVisibleButton(button)) all.push_back(button);
    return all;
}

bool Player::boxesWait() const {
    const auto* shop = pilot_.find<ShopInteriorController>();
    return shop && std::ranges::any_of(shop->getPizzaBoxes(), [](const Sprite* box) { return box->isShown(); });
}

// Taps what a pointing hand shows. Ignores the hand in a kitchen that isn't dark, and in the shop while boxes wait:
// there he knows what to do.
bool Player::followHand() {
    const Frame* picture = frames.get("ui/tutorialhand");
    Node* hand = nullptr;
    for (Sprite* sprite : pilot_.findAll<Sprite>()) {
        if (sprite->frame() != picture || !sprite->isShown()) continue;
        bool unneeded = false;
        for (const Node* above = sprite->parent(); above; above = above->parent())
            unneeded |= (dynamic_cast<const KitchenLayer*>(above) && !isDark(above)) ||
                        (dynamic_cast<const ShopInteriorController*>(above) && boxesWait());
        if (!unneeded) hand = sprite;
    }
    if (!hand) return false;
    const RefPtr<Node> held(hand);
    Node* target = hand->parent();
    if (isVisibleButton(target)) {
        pilot_.step(15);
        if (hand->parent()) tapMiddleOf(target);
        return true;
    }
    // The hand moves up and down: it points where its tip is lowest.
    Vec2 lowest = tipOf(hand);
    for (int i = 0; i < 100 && hand->parent(); ++i) {
        pilot_.step();
        if (hand->parent() && hand->opacity() > 0 && tipOf(hand).y < lowest.y) lowest = tipOf(hand);
    }
    touch(lowest);
    pilot_.step(10);
    return true;
}

void Player::answerPopup(PopupView& popup) {
    pilot_.step(12);
    if (!pilot_.find([&](Node* node) { return node == &popup; })) return;
    if (dynamic_cast<AgeGate*>(&popup)) {
        for (int i = 0; i < 8; ++i)
            if (Node* older = pilot_.findName("older", &popup)) tapMiddleOf(older);
        pilot_.step(40);
        if (Node* confirm = pilot_.findName("confirm", &popup)) tapMiddleOf(confirm);
        return pilot_.step(20);
    }
    const RefPtr<Node> alive(&popup);
    if (std::getenv("TALK")) {
        std::printf("  popup %s:", Ref::className(popup).c_str());
        for (const Node* button : buttons(&popup)) std::printf(" %s", button->name().c_str());
        for (const Label* text : pilot_.findAll<Label>(&popup))
            if (text->isShown()) std::printf(" | %s", text->text().c_str());
        std::printf("\n");
    }
    if (dynamic_cast<WarmerInventoryView*>(&popup) && serveCourier(popup)) return;
    Node* agree = nullptr;
    for (const char* name : {"agree", "activate", "open", "buy", "continue"})
        if (Node* button = pilot_.findName(name, &popup);
            !agree && button && isVisibleButton(button) && canPay(*button))
            agree = button;
    AdvButton* close = popup.getCloseButton();
    std::vector<Node*> choices = buttons(&popup);
    // He doesn't always tap the close button: some popups close only by another one.
    const bool closes = close && isVisibleButton(close) && Random::unit() < 0.8f;
    if (agree && Random::unit() < 0.97f)
        tapMiddleOf(agree);
    else if (closes && !kind_.contrary)
        tapMiddleOf(close);
    else if (!choices.empty())
        tapMiddleOf(choices[Random::next32() % choices.size()]);
    else
        touch(stage.visibleSize() * 0.5f);
    pilot_.step(15);
}

// Chooses as many pizzas as the courier has ordered.
bool Player::serveCourier(PopupView& warmer) {
    Node* serve = pilot_.findText(I18N::_x("Serve", "Button label for serving and closing warmer inventory"), &warmer);
    const std::string request = I18N::_x("Select pizzas from the warmer.", "Description for warmer inventory");
    if (!pilot_.findText(request, &warmer) || !serve) return false;
    for (Button* slot : pilot_.findAll<Button>(&warmer))
        if (!dynamic_cast<AdvButton*>(slot) && slot->isEnabled() && !shows(slot, "ui/small-dark-green-check-mark"))
            tapMiddleOf(slot);
    tapMiddleOf(serve->parent());
    pilot_.step(30);
    return true;
}

void Player::leaveScreen() {
    pilot_.step(15);
    // First he opens what is new. Then he takes the topmost reward or delivery.
    Node* reward = nullptr;
    for (Node* button : buttons(nullptr)) {
        const bool taken = button->name() == "claim" || (button->name() == "accept" && !kind_.contrary);
        if (taken && (!reward || button->worldBox().midY() > reward->worldBox().midY())) reward = button;
        if (!shows(button, "ui/zavid_notification") || !opened_.insert(button->name()).second) continue;
        tapMiddleOf(button);
        return pilot_.step(45);
    }
    constexpr int enough = 15;
    if (reward && rewards_++ < enough) {
        tapMiddleOf(reward);
        return pilot_.step(45);  // until the list stands still
    }
    for (const char* name : {"back", "close", "home"})
        if (Node* way = pilot_.findName(name); way && isVisibleButton(way)) {
            tapMiddleOf(way);
            return pilot_.step(15);
        }
    const std::vector<Node*> choices = buttons(nullptr);
    if (!choices.empty() && Random::unit() < 0.5f)
        tapMiddleOf(choices[Random::next32() % choices.size()]);
    else
        touch({3, 3});  // where there is nothing
    pilot_.step(15);
}

// Starts a chapter, or first goes to the castle when invited: two nights there are enough.
void Player::startFromTitle() {
    pilot_.step(15);
    if (Node* castle = pilot_.findName("castle"); castle && castleNights_ < 2 && isVisibleButton(castle) &&
                                                  PlayerProfile::getInstance()->getDraculaCastleInvited()) {
        ++castleNights_;
        tapMiddleOf(castle);
        pilot_.step(30);
        if (Node* play = pilot_.findName("play"); play && isVisibleButton(play)) tapMiddleOf(play);
        return pilot_.step(60);
    }
    std::vector<Node*> chapters;  // some may be locked: he taps at random until one opens
    for (int chapter = 1; chapter <= 3; ++chapter)
        if (Node* tile = pilot_.findName("chapter " + std::to_string(chapter)); tile && isVisibleButton(tile))
            chapters.push_back(tile);
    if (chapters.empty()) return;
    tapMiddleOf(chapters[Random::next32() % chapters.size()]);
    pilot_.step(30);
}

// ======== Behind the counter

void Player::serve() {
    auto* shop = pilot_.find<ShopInteriorController>();
    const RefPtr<Character> guest(shop ? shop->getCustomer() : nullptr);  // the customer may leave meanwhile
    const std::string face = guest ? guest->details().skin + guest->details().dialogueId : "";
    if (guest && face != lastCustomer_) {
        ++today_.customers;
        stuckSince_ = now();
    }
    lastCustomer_ = face;
    if (guest) hear(*guest);
    if (kitchen_.work()) return;
    if (guest && !boxesWait() && openSomethingNew()) return;
    auto* parcel = pilot_.find<CounterDeliveryBox>();
    if (parcel && parcel->isShown()) tapMiddleOf(parcel);
    if (guest && guest->getBubble() && answerCustomer(*guest)) return;
    // A tap waters or harvests the plant when it is time.
    const auto* plant = pilot_.find<CounterPlant>();
    if (plant && plant->isShown() && !boxesWait() && Random::unit() < 0.1f) touch(plant->toWorld(plant->size() * 0.5f));
    if (guest)
        for (Sprite* box : shop->getPizzaBoxes())
            if (box->isShown() && box->actionCount() == 0) {
                pilot_.drag(box->worldBox().centre(), guest->worldBox().centre());
                return pilot_.step(10);
            }
    pilot_.step(6);
}

// Taps a button with a red mark: something new is behind it. If there is none, opens the tablet, once a day.
bool Player::openSomethingNew() {
    const auto* kitchen = pilot_.find<KitchenLayer>();
    if (kitchen && kitchen->state().open) return false;
    for (Node* button : buttons(pilot_.find<CounterHud>()))
        if (shows(button, "ui/notifinication_Icon") && opened_.insert(std::to_string(button->position().y)).second) {
            tapMiddleOf(button);
            pilot_.step(15);
            return true;
        }
    // He looks at the tablet once a day.
    auto* tablet = pilot_.find<CounterQuestTablet>();
    if (!tablet || !tablet->isShown() || opened_.contains("tablet")) return false;
    touch(tablet->children().front()->worldBox().centre());
    pilot_.step(30);
    if (stage.sceneCount() > 1) opened_.insert("tablet");
    return stage.sceneCount() > 1;
}

void Player::hear(const Character& guest) {
    const std::vector<std::string> log = guest.getDialogLog();
    if (log.empty() || log.back() == heard_) return;
    heard_ = log.back();
    if (std::getenv("TALK")) std::printf("  %s: %s\n", guest.details().skin.c_str(), heard_.c_str());
    // He remembers advice such as: Press “Free” when she orders it! Her pizza needs a box with hearts!
    constexpr std::string_view before = "Press “", after = "”";
    if (const std::size_t press = heard_.find(before); press != std::string::npos) {
        const std::size_t start = press + before.size();
        advice_ = heard_.substr(start, heard_.find(after, start) - start);
    }
    for (const auto& [word, box] : {std::pair("hearts", "24"), std::pair("blue", "18")})
        if (heard_.find(word) != std::string::npos && heard_.find("box") != std::string::npos) box_ = box;
}

// Gives the first answer, which agrees. If he hears the same again and again, he tries any answer.
bool Player::answerCustomer(const Character& guest) {
    if (buttons(guest.getBubble()).empty()) return false;
    pilot_.step(kind_.rest * 4);  // he reads
    // A player who forgets nothing reads to the end.
    const auto isRead = [&] {
        return !guest.getBubble() || std::ranges::all_of(pilot_.findAll<Label>(guest.getBubble()), isWhole);
    };
    if (kind_.forgets <= 0 && pilot_.runUntil(isRead, 600)) pilot_.step(20);
    const auto* shop = pilot_.find<ShopInteriorController>();
    if (!shop || shop->getCustomer() != &guest || !guest.getBubble()) return true;
    Node* bubble = guest.getBubble();
    std::vector<Node*> answers = buttons(bubble);
    std::erase(answers, bubble);
    if (answers.empty()) return false;
    const std::vector<std::string> log = guest.getDialogLog();
    const std::string words = log.empty() ? "" : log.back();
    repeated_ = words == lastWords_ ? repeated_ + 1 : 0;
    lastWords_ = words;
    const bool tries = kind_.contrary || repeated_ > 3;
    Node* answer = answers[tries ? Random::next32() % answers.size() : 0];
    // Advice is only about special visits.
    if (!tries && guest.details().specialVisit && !advice_.empty())
        for (Node* other : answers)
            if (pilot_.findText(advice_, other)) answer = other;
    tapMiddleOf(answer);
    return true;
}

// ======== The evening

void Player::spendEvening() {
    if (!eveningNoted_) noteDay();
    const RefPtr<NightLayer> night(pilot_.find<NightLayer>());
    for (const std::string& text :
         {I18N::_x("Extra Tips!", "Button label for a watch rewarded video button"), I18N::__("Okay")})
        if (Node* label = pilot_.findText(text); label && isVisibleButton(label->parent())) {
            tapMiddleOf(label->parent());
            return pilot_.step(15);
        }
    NightShop* shop = night->shop();
    if (!shop || !shop->isShown()) return pilot_.step(10);
    if (shopLooks_ < 4) {
        ++shopLooks_;
        buySomething(*shop);
        return;
    }
    if (Node* next = pilot_.findName("next day"); next && isVisibleButton(next)) {
        tapMiddleOf(next);
        return pilot_.step(30);
    }
    shopLooks_ = 0;  // no next day yet: something must still be bought
    pilot_.step(10);
}

// Buys the first thing that leaves enough money for the rent. For a card with a sign on it he spends the rent, too.
// Toppings and upgrades come first, repairs last.
bool Player::buySomething(NightShop& shop) {
    constexpr PanelTabType pretty[] = {PanelTabType::items, PanelTabType::posters, PanelTabType::walls,
                                       PanelTabType::floor, PanelTabType::boxes,   PanelTabType::tables};
    const PanelTabType tabs[] = {PanelTabType::repairs, PanelTabType::toppings, PanelTabType::upgrades,
                                 box_.empty() ? pretty[diary_.size() % std::size(pretty)] : PanelTabType::boxes};
    const PanelTabType tab = tabs[shopLooks_ % int(std::size(tabs))];
    for (int taps = 0; taps < 3 && shop.openTab() != tab; ++taps) {
        AdvButton* way = shop.wayTo(tab);
        if (!way || !isVisibleButton(way)) return false;
        tapMiddleOf(way);
        pilot_.step(15);
    }
    if (shop.openTab() != tab) return false;
    Rect window = shop.shelf(tab)->worldBox();
    // The shelf is as long as all its cards, but he sees no further than the screen.
    window.size.width = std::min(window.maxX(), 0.98f * stage.visibleSize().width) - window.origin.x;
    for (int pull = 0; pull < 8; ++pull) {
        for (const NMVItem* card : pilot_.findAll<NMVItem>(shop.shelf(tab)))
            if (wants(*card, window)) {
                if (std::getenv("TALK"))
                    std::printf("  buys %s for %s\n", card->name().c_str(),
                                card->actionButton()->getLabel()->text().c_str());
                ++purchases_;
                tapMiddleOf(card->actionButton());
                pilot_.step(20);
                return true;
            }
        pilot_.drag({window.midX() + 0.3f * window.size.width, window.midY()},
                    {window.midX() - 0.3f * window.size.width, window.midY()});
        pilot_.step(60);  // until the shelf stands still
    }
    return false;
}

bool Player::wants(const NMVItem& card, const Rect& window) const {
    constexpr int reserve = 4000;
    AdvButton* button = card.actionButton();
    if (!button || !window.contains(button->worldBox().centre())) return false;
    // He spends the rent, too, for the pizza box that he has been told to get.
    if (card.name() == box_ && card.state() != CardState::inUse) return canPay(*button);
    if (card.state() != CardState::forSale) return false;
    return canPay(*button, card.needsAttention() ? 0 : reserve);
}

// ======== The diary

void Player::noteTime(double seconds) {
    if (!pilot_.find<PizzaCounter>()) return;
    if (eveningNoted_ || today_.day == 0) {
        eveningNoted_ = false;
        shopLooks_ = 0;
        stuckSince_ = now();
        today_ = {};
        today_.purchases = std::exchange(purchases_, 0);
        opened_.clear();
        rewards_ = 0;
        today_.day = PlayerProfile::getInstance()->getCurrentDay();
        fundsInTheMorning_ = PlayerProfile::getInstance()->getFunds();
    }
    today_.minutes += seconds / 60;
}

void Player::noteDay() {
    eveningNoted_ = true;
    stuckSince_ = now();
    PlayerProfile* profile = PlayerProfile::getInstance();
    GameManager* game = GameManager::getInstance();
    today_.funds = profile->getFunds();
    today_.profit = today_.funds - fundsInTheMorning_;
    today_.coins = profile->getCoins();
    today_.chapter = game->getCurrentChapter();
    today_.step = profile->getChapter3Progress();
    for (int topping = 0; topping < int(Topping::NONE); ++topping)
        today_.toppings += game->toppingAvailable(Topping(topping));
    for (const UpgradeItemEntry& upgrade : game->getUpgradeItems(3, true))
        today_.helpers += game->isUpgradeUnlocked(upgrade.id);
    diary_.push_back(today_);
}
