// The winter gift box. There is one each game day, with a decoration of the winter set that the player doesn't own yet.
// The first box is free. Later ones cost coins, and the more of the set he owns, the higher the price.
#pragma once

#include <functional>
#include <set>
#include <string>

#include "Content/LoadedSheet.h"
#include "Content/Records.h"
#include "Engine/Nodes/RenderTexture.h"
#include "Widgets/AmountMeter.h"
#include "Widgets/PopupView.h"

enum class GiftBoxStatus : unsigned {
    NO_AVAILABLE = 0,  // until tomorrow
    CAN_BUY_A_GIFT = 1,
    CAN_OPEN_A_GIFT = 2,    // the free one, or a bought one
    HAS_OPENED_A_GIFT = 3,  // just now
    HAS_PURCHASED_ALL = 4
};

class GiftBoxView : public PopupView {
public:
    static constexpr char decorationSet[] = "CHRISTMAS_19";

    // The positions are those of the meters on the screen behind the popup. `closed` is called when the popup has gone.
    static GiftBoxView* create(engine::Vec2 coinMeterPosition, engine::Vec2 moneyMeterPosition,
                               std::function<void()> closed);
    static engine::Scene* createScene(engine::Vec2 coinMeterPosition, engine::Vec2 moneyMeterPosition,
                                      std::function<void()> closed, engine::Node* background) {
        return create(coinMeterPosition, moneyMeterPosition, std::move(closed))->inScene(background);
    }
    virtual bool init(engine::Vec2 coinMeterPosition, engine::Vec2 moneyMeterPosition);
    using PopupView::init;

    static GiftBoxStatus getStatus();
    static int getGiftBoxPrice();  // coins
    // How long the season still lasts; empty outside it.
    static std::string getRemainTime();
    // Picks at random what the next box holds. An empty item: nothing is left.
    static InteriorItem getNextItem(bool tablesAllowed);
    // How often this item comes, compared with the others.
    static int getItemWeight(int item);

    engine::RenderTexture* takeScreenShot();
    // For trying things out.
    void addDebugButton(const std::string& text, std::function<void()> tapped);

private:
    using Maker = std::function<engine::Node*()>;

    void buildLayer(engine::Vec2 coinMeterPosition, engine::Vec2 moneyMeterPosition);
    void keepTitleBelow(engine::Node* meter);
    void buildWithCurrentStatus();
    void buildNoAvailableLayer();
    void buildCanBuyAGiftLayer();
    void buildCanOpenAGiftLayer();
    void buildHasOpenedAGiftLayer();
    void buildHasPurchasedAllLayer();
    void hideAllStuffs();
    // Shows the part called `name`. If there is none yet, makes it at `place`, in fractions of the window.
    engine::Node* show(const std::string& name, engine::Vec2 place, const Maker& make);
    engine::Node* showPicture(const std::string& frame, float y);
    engine::Node* showText(const std::string& name, const std::string& text, engine::Colour colour, float size,
                           engine::Vec2 place, engine::Size box);
    engine::Node* showButton(const std::string& name, const std::string& text, engine::Vec2 place,
                             std::function<void()> tapped, const std::string& picture = "ui/greenbutton");
    void showRemainTime();

    void buy(int price);
    void activate(const InteriorItem& item);
    void animatePurchasingAGift();
    void animateOpeningAGift();
    void showInfo();
    void closeAndShowArrival();
    void ShowInsufficientFunds();

    const LoadedSheet sheet_{"Gift Box Sprites"}, infoSheet_{"Gift Box Info Sprites"};
    std::set<std::string> parts_;  // names of the nodes that show() has made
    std::vector<AdvButton*> debugButtons_;
    CoinMeter* coinMeter_ = nullptr;
    // The present just received, until GiftBoxInfoView has shown how it joins the set.
    std::string pendingItem_;
};
