/*
 * Shows what a sponsor's video has added to the tips, and below it an offer for a second video.
 * init computes both amounts and builds one row for each, then keeps the offer's text and button
 * in offer_ and watch_. showOffer shows or hides these two, first from init and then once a
 * second, as a video becomes ready or stops being so.
 */
#include "Popups/TipsDoubledLayer.h"

#include <algorithm>

#include "Content/TextTable.h"
#include "Engine/Stage/Stage.h"
#include "Profile/PlayerProfile.h"
#include "Shell/AmountText.h"
#include "Shell/I18N.h"
#include "Widgets/Colours.h"
#include "Widgets/SponsorVideo.h"

using engine::Vec2;

namespace {

constexpr double shareOfFunds = 0.03;
constexpr int leastBonus = 200, largestBonus = 500;

// Makes the pictures smaller, so that the amounts fit above them.
constexpr float pictureScale = 0.75f;
constexpr float pictureX = 0.218f, textX = 0.655f, textSize = 0.05f;

// Works on its own copy of the text, so the caller's translation keeps its mark.
std::string withAmount(std::string text, const std::string& mark, int cents) {
    replace(text, mark, getMoneyString(cents, false));
    return text;
}

}  // namespace

int TipsDoubledLayer::secondBonus(int funds) {
    // Three hundredths of the funds, held between the two limits. Funds of 10000 cents give 300;
    // 5000 would give 150 and are raised to 200; 20000 would give 600 and are cut to 500.
    return std::clamp(int(funds * shareOfFunds / 100 * 100), leastBonus, largestBonus);
}

TipsDoubledLayer* TipsDoubledLayer::create(int tips, std::function<void()> watchMore) {
    return engine::make<TipsDoubledLayer>(tips, std::move(watchMore));
}

bool TipsDoubledLayer::init(int tips, std::function<void()> watchMore) {
    if (!PopupView::init(engine::stage.inPoints({860, 560}),
                         I18N::_x("Nice!", "Title for popup after watching rewarded video for extra tips"), true,
                         "ui/ui_window"))
        return false;
    const int more = secondBonus(PlayerProfile::getInstance()->getFunds());
    const auto addRow = [this](const char* picture, float y, float amountY, int cents, const std::string& text) {
        addPicture(picture, {pictureX, y})->setScale(pictureScale);
        engine::Label* amount =
            addText("+" + getMoneyString(cents, false), textSize, {pictureX, amountY}, {0.3f, 0.1f});
        amount->setTextColour(kTextColorGreenDeep);
        engine::Label* label = addText(text, textSize, {textX, y}, {0.53f, 0.22f});
        label->setAlign(engine::Label::Align::left);
        return label;
    };
    // The caller passes the tips without the bonus, so it is added here: with tips of 2500 the row
    // shows 1000 as the gain and 3500 as the new total.
    addRow("ui/doubled_tips", 0.69f, 0.83f, firstBonus,
           withAmount(
               I18N::_x("Watching the video increased your tips to [tips]!", "Message after watching rewarded video"),
               "[tips]", tips + firstBonus));
    offer_ = addRow(
        "ui/additional_tips", 0.435f, 0.565f, more,
        withAmount(I18N::_x("Would you like to watch another for [reward]?", "Offer to watch another rewarded video"),
                   "[reward]", more));
    watch_ = addButton("ui/greenbutton", I18N::_x("Watch more!", "Button label to confirm watch another video"),
                       {0.5f, 0.207f}, {0.378f, 0.165f}, [this, watchMore] {
                           // An empty watchMore is allowed: the button then just closes the popup.
                           // Otherwise it runs while the popup is still open.
                           if (watchMore) watchMore();
                           close();
                       });
    centerView();
    schedule("check_video_ready", 1, [this](float) { showOffer(); });
    // Called at once as well, because the timer would leave the offer unchecked for the first
    // second. offer_ and watch_ must be set by now.
    showOffer();
    return true;
}

void TipsDoubledLayer::showOffer() {
    const bool ready = SponsorVideo::isReady();
    offer_->setVisible(ready);
    watch_->setVisible(ready);
}
