// The first half of the night: the receipt, the button that leads on to the shop, and a sponsor's offer to raise the
// day's tips.
#pragma once

#include "Night/DayReceipt.h"
#include "NightShop/NightMeasures.h"
#include "Shell/IronSourceWrapper.h"
#include "Widgets/PointingHand.h"
#include "Widgets/SponsorVideo.h"

class ReceiptScreen : public engine::Node, private IronSourceWrapper::AdsControllerListener {
public:
    static ReceiptScreen* create(const Night& night, std::function<void()> okay);
    bool init(const Night& night, std::function<void()> okay);
    using Node::init;

private:
    AdvButton* addButton(const std::string& picture, const std::string& text, engine::Colour colour, engine::Vec2 box,
                         engine::Vec2 place);
    void receiptPrinted();
    void removeHand();

    void onVideoReady() override;
    // Shows the "Extra Tips!" button if the player can earn tips with a video now.
    void offerTips();
    void watchForTips();
    void payTips(int cents);
    void offerMore();

    NightMeasures measures_;
    int day_ = 1, tips_ = 0;
    DayReceipt* receipt_ = nullptr;
    AdvButton* okay_ = nullptr;
    AdvButton* extraTips_ = nullptr;
    PointingHand* hand_ = nullptr;
    SponsorVideo* firstVideo_ = nullptr;
    SponsorVideo* secondVideo_ = nullptr;
    bool printed_ = false, watching_ = false, tipsPaid_ = false;
};
