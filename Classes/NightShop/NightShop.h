// The night shop: tabs at the left, a row of cards beside them, and below them the buttons that lead on. Here the day's
// earnings turn into toppings, upgrades, repairs and decoration.
//
// A tab that sells something calls pay(), enters the ware in the player's profile and calls changed(), which updates
// all cards and buttons.
#pragma once

#include <functional>
#include <map>
#include <string>

#include "Engine/Nodes/Node.h"
#include "NightShop/Night.h"
#include "NightShop/NightGuide.h"
#include "NightShop/NightMeasures.h"
#include "NightShop/PanelTabType.h"
#include "NightShop/Price.h"

namespace engine {
class Label;
class Widget;
}  // namespace engine
class AdvButton;
class CardShelf;
class NextDayButton;
class TabBar;

class NightShop : public engine::Node {
public:
    // Creates a shop as large as the screen. `toResults` leads back to the day's receipt.
    static NightShop* create(const Night& night, std::function<void()> toResults);
    bool init(const Night& night, std::function<void()> toResults);
    using Node::init;
    ~NightShop() override;
    void onExit() override;

    const Night& night() const { return night_; }

    // ======== What the tabs call
    // Takes the price from the player. False: he can't pay it, and has been told so.
    bool pay(const Price& price);
    // Call it when the player's profile has changed: checks achievements, saves, and updates the cards, the hand and
    // the next-day button.
    void changed();
    // Like changed(). The shop that the player comes back to gets its new look, too.
    void redecorated();
    // Fills a tab again after its choice of wares has changed.
    void restock(PanelTabType tab);

    // ======== What the night calls
    // Call it when the receipt has gone: on some nights a hand then shows the player where to go.
    void welcome();
    // Leads from the decoration back to the main tabs. False when the main tabs are already on show, or there are none.
    bool leaveDecorations();
    // The lesson of the tips jar points to these buttons, and darkens everything else.
    void pointToUpgradesButton();
    void pointToTipsJarButton();
    bool isLessonRunning() const { return darkness_ && darkness_->parent(); }

    // ======== What its guide calls
    bool isNextDayWaiting() const;
    // Says, in place of the next-day button, which ware has to be bought first. Empty: says nothing. `owned`: the ware
    // only has to be put up. A tap on the words leads to the ware.
    void sayWhatIsMissing(const std::string& ware, bool owned);
    engine::Node* missingWords() const;

    // ======== Tabs
    void open(PanelTabType tab);
    PanelTabType openTab() const { return openTab_; }
    CardShelf* shelf(PanelTabType tab);
    // The button to press next on the way to this tab: the tab's own, or the one that opens its column.
    AdvButton* wayTo(PanelTabType tab) const;

private:
    void buildFrame();
    void buildButtons();
    bool isJarNext() const;  // the tips jar is tonight's next errand
    AdvButton* addCornerButton(const std::string& text, std::function<void()> tapped);
    // Points a hand at the button, and darkens the screen but for a hole over it. `room`: the hole's size, as multiples
    // of the button's.
    void pointTo(AdvButton* button, engine::Vec2 room);

    Night night_;
    NightMeasures measures_;
    std::function<void()> toResults_;
    NightGuide guide_{this};
    PanelTabType openTab_ = PanelTabType::toppings;
    bool redecorated_ = false;
    engine::RefPtr<engine::Node> darkness_;

    engine::Rect cardRoom_;
    engine::Node* sideBar_ = nullptr;
    engine::Node* arrow_ = nullptr;  // from the side bar to the cards of the open tab
    TabBar* mainTabs_ = nullptr;     // null when opened from the counter: then only decoration is for sale
    TabBar* decorationTabs_ = nullptr;
    std::map<PanelTabType, CardShelf*> shelves_;
    AdvButton* resultsButton_ = nullptr;
    AdvButton* backButton_ = nullptr;
    NextDayButton* nextDayButton_ = nullptr;
    engine::Widget* missing_ = nullptr;
    engine::Label* missingText_ = nullptr;
};
