// Offers oil for the oven, for money or for a video.
#pragma once

#include <functional>

#include "Widgets/PopupView.h"
#include "Widgets/SponsorVideo.h"

class OilOvenLayer : public PopupView {
public:
    enum OilViewResult { nothing = 0, paid = 1, watched = 2 };
    // Called once, when the popup closes. `paid`: the kitchen still has to take the money.
    using Callback = std::function<void(OilViewResult)>;

    static constexpr int price = 700;  // cents

    // The popup in a scene of its own. `background`: a picture of the screen, or null for none.
    static engine::Scene* createScene(Callback callback, engine::Node* background);
    static OilOvenLayer* create(Callback callback);
    virtual bool init(Callback callback);
    using PopupView::init;
    void onClose() override;

private:
    void buildLayer();
    AdvButton* addOffer(const std::string& text, const std::string& icon, std::function<void()> tapped);
    // A single offer stands in the middle.
    void placeOffers();
    void watchVideo();

    Callback callback_;
    OilViewResult result_ = nothing;
    SponsorVideo* video_ = nullptr;
    AdvButton* payButton_ = nullptr;
    AdvButton* videoButton_ = nullptr;
};
