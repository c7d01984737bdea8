/*
 * Shows a popup that offers a temporary oven boost for money or for watching a sponsor video.
 * Tapping an offer only leads to an outcome in result_; onClose() then hands that to the callback,
 * and no money is taken here.
 */
#include "Kitchen/OilOvenLayer.h"

#include <algorithm>

#include "Content/TextTable.h"
#include "Engine/Engine.h"
#include "Engine/Stage/Stage.h"
#include "Profile/PlayerProfile.h"
#include "Shell/AmountText.h"
#include "Shell/I18N.h"

using namespace engine;

Scene* OilOvenLayer::createScene(Callback callback, Node* background) {
    OilOvenLayer* layer = create(std::move(callback));
    if (background) {
        const Size screen = stage.visibleSize(), size = background->size();
        // The larger ratio makes the picture cover the whole screen: 1000x500 on a 1000x1000
        // screen is scaled by 2, and its sides stick out.
        background->setScale(std::max(screen.width / size.width, screen.height / size.height));
    }
    return layer->inScene(background);
}

OilOvenLayer* OilOvenLayer::create(Callback callback) {
    return make<OilOvenLayer>(std::move(callback));
}

bool OilOvenLayer::init(Callback callback) {
    if (!PopupView::init(stage.inPoints({640, 520}), I18N::_x("Oven Booster", "Title for oven booster popup"), true,
                         "ui/ui_window"))
        return false;
    callback_ = std::move(callback);
    // The first handler only records the outcome and the second closes, so closing without the
    // first reports result_ as it stood.
    video_ = SponsorVideo::create(
        "OvenSpeedUp", [this] { result_ = watched; }, [this] { close(); });
    add(video_);
    buildLayer();
    return true;
}

void OilOvenLayer::buildLayer() {
    addPicture("oilbooster_illustration.png", {0.505f, 0.662f});
    addText(I18N::_x("Oil your oven to get a temporary speed boost!", "Prompt popup description"), 0.07f,
            {0.5f, 0.358f}, {0.86f, 0.16f});

    payButton_ = addOffer(getMoneyString(price, true), "ui/money_icon_2", [this] {
        result_ = paid;
        close();
    });
    videoButton_ = addOffer(I18N::_x("Free", "Label for a watch rewarded video button in Oil Oven popup"),
                            "ui/watch_icon", [this] { watchVideo(); });
    // Funds equal to the price are enough. Set this before placeOffers(), which reads the
    // visibility to choose the positions.
    payButton_->setVisible(PlayerProfile::getInstance()->getFunds() >= price);
    placeOffers();
}

AdvButton* OilOvenLayer::addOffer(const std::string& text, const std::string& icon, std::function<void()> tapped) {
    const Size size = window->size(), picture = frames.get("ui/greenbutton_normal")->size();
    AdvButton* button = addButton("ui/greenbutton", text, {0.5f, 0.173f},
                                  {2.9f * picture.width / size.width, picture.height / size.height}, std::move(tapped));
    button->setSoundEffect("Audio/Button Back", 1);
    button->setIcon(icon, icon, 0);
    button->centerIconAndLabel(-0.04f);
    return button;
}

// Two visible offers stand at 0.29 and 0.71 of the window's width; a single one is centred at 0.5.
void OilOvenLayer::placeOffers() {
    videoButton_->setVisible(SponsorVideo::isReady());
    const bool both = payButton_->isVisible() && videoButton_->isVisible();
    const float side = both ? 0.21f : 0;
    payButton_->setX((0.5f - side) * window->size().width);
    videoButton_->setX((0.5f + side) * window->size().width);
}

// Readiness is asked again at the tap, since it may have changed; if it's gone, the offer
// disappears and the other moves to the centre.
void OilOvenLayer::watchVideo() {
    if (!SponsorVideo::isReady()) {
        placeOffers();
        return;
    }
    for (AdvButton* button : {payButton_, videoButton_, closeButton}) button->setEnabled(false);
    video_->show();
}

void OilOvenLayer::onClose() {
    for (AdvButton* button : {payButton_, videoButton_}) button->setEnabled(false);
    // Emptying callback_ before the call means that a repeated close reports nothing.
    if (const Callback callback = std::exchange(callback_, nullptr)) callback(result_);
}
