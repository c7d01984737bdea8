// The night shop: tabs at the left, a row of cards beside them, and below them the way on. Here the day's earnings turn
// into toppings, upgrades, repairs and decoration.
//
// A tab that sells something asks `pay`, gives the ware to the player's profile and calls `changed`: then all cards and
// buttons show what the profile says now.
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
    // As large as the screen. `toResults` leads back to the day's receipt.
    static NightShop* create(const Night& night, std::function<void()> toResults);
    bool init(const Night& night, std::function<void()> toResults);
    using Node::init;
    ~NightShop() override;
    void onExit() override;

    const Night& night() const { return night_; }

    // ======== What the tabs call
    // False: the player has been told, and shown the way to the store.
    bool pay(const Price& price);
    // Checks achievements and saves; then cards, hand and next-day button look at the profile anew.
    void changed();
    // Like changed(), and the shop the player comes back to is decorated anew.
    void redecorated();
    // Fills a tab anew, since it has other wares now.
    void restock(PanelTabType tab);

    // ======== What the night calls
    // Call it when the receipt has made way: on some nights a hand shows where to go.
    void welcome();
    // From the decoration back to the main tabs. False when these are on show, or there are none.
    bool leaveDecorations();
    // For the lesson of the tips jar: everything else gets dark.
    void pointToUpgradesButton();
    void pointToTipsJarButton();
    bool isLessonRunning() const { return darkness_ && darkness_->parent(); }

    // ======== What its guide calls
    bool isNextDayWaiting() const;
    // Shows in place of the next-day button which ware has to be bought first; empty: none. `owned`: it only has to be
    // put up. A tap on the words leads to the ware.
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
    // A tutorial's darkness with a hole over one button.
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
    TabBar* mainTabs_ = nullptr;     // null when only decoration is on show
    TabBar* decorationTabs_ = nullptr;
    std::map<PanelTabType, CardShelf*> shelves_;
    AdvButton* resultsButton_ = nullptr;
    AdvButton* backButton_ = nullptr;
    NextDayButton* nextDayButton_ = nullptr;
    engine::Widget* missing_ = nullptr;
    engine::Label* missingText_ = nullptr;
};
