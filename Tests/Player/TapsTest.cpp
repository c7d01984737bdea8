// Tests whether buttons do what a hasty hand intends. The hand taps their very edge and wanders off, and clicks twice
// by habit. Every other time it holds a mouse.
#include <random>

#include "Counter/BusinessDay.h"
#include "Counter/CounterHud.h"
#include "Counter/OrderTicket.h"
#include "Engine/Engine.h"
#include "Shell/BuildSettings.h"
#include "Shell/Translation.h"
#include "Start/Screens.h"
#include "Tablet/HomeScreen.h"
#include "Title/SocialCategoryButton.h"
#include "Widgets/ExpandMenuButton.h"

using namespace engine;

namespace {

// Pairs, in one table, a function that opens a screen with one that makes a gesture there and
// returns whether it ended as intended. The single test opens each screen once, repeats the
// gesture on it with finger and mouse by turns, and counts the failures. The screen is opened anew
// only after a failure, so a successful gesture has to leave a state in which it can be made
// again. The random numbers run on through the whole table, so an entry that is added or moved
// changes the numbers that later ones get.
constexpr int hands = 20;

class Taps : public BusinessDay {
protected:
    // The range is half open, so cutting off the fraction of between(0, 3) gives 0, 1 or 2.
    float between(float from, float to) { return std::uniform_real_distribution(from, to)(chance); }
    // A step of random length in a random direction: aside(0, 5) ends at most 5 units away from
    // where it began.
    Vec2 aside(float from, float to) { return Vec2(between(from, to), 0).rotatedAround({}, between(0, 2 * pi)); }

    void go(Vec2 from, Vec2 to) {
        // A mouse pointer is already over the place before it presses, and it moves on after the
        // release; a finger is seen only while it touches.
        if (mouse) pilot->point(from);
        pilot->drag(from, to, 2);
        if (mouse) pilot->point(to + aside(0, 3));
    }
    // From a tenth to a quarter of a second between the clicks.
    void doubleClick(Vec2 place) {
        for (int clicks = 0; clicks < 2; ++clicks) {
            // Press and release get an offset each, so a click may wander by almost 10 units
            // between them.
            go(place + aside(0, 5), place + aside(0, 5));
            pilot->step(int(between(0, 3)));
        }
        wait(1);
    }
    void doubleClick(const Node* button) { doubleClick(areaOf(button).centre()); }
    // Presses at the button's edge and slides outwards, `taps` times as far as a tap may wander.
    void slideOff(const Node* button, float taps) {
        const Rect area = areaOf(button);
        const float side = between(0, 1) < 0.5f ? -1 : 1;
        // One unit inside the left or right border, so that the press still hits the button, and
        // away from the corners. On a button of 100 x 50 that is 49 units beside the centre and at
        // most 20 above or below it.
        const Vec2 edge =
            area.centre() + Vec2(side * (area.size.width / 2 - 1), between(-0.4f, 0.4f) * area.size.height);
        // With `taps` below 1 the slide stays within what counts as a tap; above 1 it has to
        // cancel the press.
        go(edge, edge + Vec2(side * taps * Touch::tapRadius(), 0));
        wait(1);
    }

    // --- What is seen
    // The node alone, without what sticks out of it.
    static Rect areaOf(const Node* node) { return node->toWorldTransform().apply(Rect({}, node->size())); }
    // A hidden node of the same name is passed over. Null if none is in sight.
    Node* shown(const std::string& name) const {
        return pilot->find([&](Node* node) { return node->name() == name && node->isShown(); });
    }
    // Compares only the ending, so the button is still found when the rest of its picture's name
    // changes with its state.
    Button* withPicture(const std::string& ending) const {
        return dynamic_cast<Button*>(pilot->find([&](Node* node) {
            const auto* button = dynamic_cast<Button*>(node);
            return button && button->isShown() && button->normalFrame().ends_with(ending);
        }));
    }
    // The name of the first selected box, or "" if none is selected.
    std::string language() const {
        for (const CheckBox* box : pilot->findAll<CheckBox>())
            if (box->isSelected()) return box->name();
        return "";
    }
    bool isMusicOn() const { return profile->getMusicEnabled(); }

    // --- Screens
    std::function<void()> screen(const char* name) {
        // Only the pointer `name` is captured, so the text must outlive the table; string literals
        // do.
        return [this, name] {
            openScreen(name, 12);
            wait(2);
        };
    }
    // The steps build on each other: the order, the dough, then the topping. Pepperoni is left
    // chosen, so a click that slips through to the pizza would show as one more piece.
    void openKitchen() {
        openShopTo("landlord_come_day3")->processActionID("do:place_order");
        wait(4);
        takeDough();
        take(Topping::PEPPERONI);
    }

    // Never seeded, so it starts with the standard's fixed seed and a failure can be repeated.
    std::mt19937 chance;
    bool mouse = false;
};

}  // namespace

TEST_F(Taps, DoWhatTheyMean) {
    launch();
    setBuildSetting("page.rate.google", "https://rate.example");
    // Does a double click change `state` as one click does?
    const auto toggles = [this](auto button, auto state) {
        // The returned function outlives this call, so it holds copies of `button` and `state`.
        // The button is looked up at each try, as the screen may have been opened anew. If both
        // clicks counted, they would cancel each other (off, on, off) and the result would be
        // false.
        return [=, this] {
            const auto before = state();
            doubleClick(button());
            return state() != before;
        };
    };
    // This and the next are functions, not pointers, because opening the screen again replaces the
    // nodes.
    const auto menu = [this] { return pilot->find<ExpandMenuButton>(); };
    const auto ticket = [this] { return pilot->find<OrderTicket>(); };
    const auto openApp = [this] {
        // After a good try the home screen is back and the icon can be tapped again; if the icon
        // isn't in sight, nothing is tapped.
        if (Node* icon = shown("achievement")) pilot->tap(icon);
        wait(1);
    };
    const auto isHome = [this] { return pilot->find<HomeScreen>() && pilot->find<HomeScreen>()->isShown(); };
    const struct {
        const char* name;
        std::function<void()> open;
        std::function<bool()> goesWell;
    } gestures[] = {
        {"taps a button's edge and wanders off", screen("settings"),
         [&] {
             const bool before = isMusicOn();
             slideOff(shown("ui/music_icon"), 0.9f);
             return isMusicOn() != before;
         }},
        {"taps a box's edge and wanders off", screen("languages"),
         [&] {
             // Picks a language that isn't selected, so the tap has something to change at each
             // try: from German to English, from any other to German.
             const std::string other = language() == "de" ? "en" : "de";
             slideOff(shown(other), 0.9f);
             return language() == other;
         }},
        {"thinks better of it and slides off", screen("settings"),
         [&] {
             const bool before = isMusicOn();
             slideOff(shown("ui/music_icon"), 1.2f);
             return isMusicOn() == before;
         }},
        {"turns the music off and on again", screen("settings"),
         [&] {
             const bool before = isMusicOn();
             for (int clicks = 0; clicks < 2; ++clicks) {
                 pilot->tap(shown("ui/music_icon"));
                 pilot->step(13);  // half a second from one click to the next
             }
             return isMusicOn() == before;
         }},
        {"double click on the music", screen("settings"),
         toggles([&] { return shown("ui/music_icon"); }, [&] { return isMusicOn(); })},
        {"double click on a pizza for the courier", screen("popup-courier"),
         toggles([&] { return withPicture("-panel"); }, [&] { return withPicture("-panel")->normalFrame(); })},
        {"double click on the title's social box", screen("title"),
         toggles([&] { return pilot->find<SocialCategoryButton>(); },
                 [&] { return shown("UI2_title_ratebutton") && !pilot->find<PopupView>(); })},
        {"double click on the menu", [&] { openShopTo("landlord_come_day3"); },
         toggles([&] { return shown("menu"); }, [&] { return menu()->isExpanded(); })},
        {"double click beside the open menu", [&] { openShopTo("landlord_come_day3", 60); },
         [&] {
             menu()->setSelected(true, false);
             wait(1);
             const auto said = shop->getCustomer()->getDialogLog();
             // Aims at a button in the customer's bubble. The first click has to close the menu,
             // and neither may reach the customer, which would show in his dialog log.
             doubleClick(pilot->findAll<Button>(shop->getCustomer()->getBubble()).back());
             return !menu()->isExpanded() && shop->getCustomer()->getDialogLog() == said;
         }},
        {"double click on the ticket", [&] { openKitchen(); },
         [&] {
             doubleClick(pilot->find<Button>(ticket()));
             // Read before fold(), which only prepares the next try. Had the second click folded
             // the ticket again, this would be false.
             const bool isUnfolded = ticket()->isUnfolded();
             ticket()->fold();
             wait(1);
             return isUnfolded;
         }},
        {"double click on the big ticket", [&] { openKitchen(); },
         [&] {
             const Pizza* pizza = pizzaIn(State::onTable);
             // Counted before the clicks: one has to put the big ticket away, and the other
             // mustn't lay a piece on the pizza that lies behind it.
             const int pieces = pizza->getPieceCount(Topping::PEPPERONI);
             look(pizza->position());
             ticket()->zoom();
             wait(1);
             doubleClick(kitchen->toWorld(pizza->position()));
             return !ticket()->isUnfolded() && pizza->getPieceCount(Topping::PEPPERONI) == pieces;
         }},
        {"double click on the tablet's home", screen("tablet"),
         [&] {
             openApp();
             doubleClick(withPicture("zavid_homebutton"));
             return isHome();
         }},
        {"taps beside the tablet's small arrow", screen("tablet"),
         [&] {
             openApp();
             const Rect arrow = areaOf(withPicture("backbutton"));
             // Up to 0.95 of the arrow's full size from its centre, nearly twice as far as its
             // border. An arrow 40 units wide reaches 20 to each side, but touches land up to 38
             // away.
             pilot->touch(arrow.centre() +
                          Vec2(between(-0.95f, 0.95f) * arrow.size.width, between(-0.95f, 0.95f) * arrow.size.height));
             wait(1);
             return isHome();
         }},
        {"swipes across the languages", screen("languages"),
         [&] {
             const std::string before = language();
             const Rect name = areaOf(pilot->findText(languages[std::size_t(between(0, 6))].name));
             // At least 1.2 tap radii sideways, so it's never a tap, although it begins on the
             // name of one of the first six languages.
             go(name.centre(), name.centre() + Vec2(between(1.2f, 10), between(-1, 1)) * Touch::tapRadius());
             wait(1);
             return language() == before;
         }},
    };
    for (const auto& gesture : gestures) {
        gesture.open();
        int lost = 0;
        for (int number = 0; number < hands; ++number) {
            mouse = number % 2;
            if (gesture.goesWell()) continue;
            ++lost;
            // After a failure the state is unknown, and the next try would fail for the wrong
            // reason.
            gesture.open();
        }
        EXPECT_EQ(lost, 0) << gesture.name << ", of " << hands;
    }
    setBuildSetting("page.rate.google", "");
}
