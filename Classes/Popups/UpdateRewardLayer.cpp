/*
 * Builds a thank-you popup with a gift of better tips, and starts the gift when the popup closes.
 * init lays out the title ribbon, the message and the button, and leaves the panel with the gift
 * to buildGift. The button merely closes the popup; onClose records the starting time in the
 * player's profile.
 */
#include "Popups/UpdateRewardLayer.h"

#include "Content/DayTuning.h"
#include "Engine/Stage/Stage.h"
#include "Profile/PlayerProfile.h"
#include "Shell/Clock.h"
#include "Shell/I18N.h"
#include "Widgets/Colours.h"

using engine::Size;
using I18N::_x;

bool UpdateRewardLayer::init() {
    if (!PopupView::init(engine::stage.inPoints({760, 620}), _x("New Update", "Title for Update Reward popup"), true,
                         "ui/ui_window"))
        return false;
    auto* boy = engine::Sprite::fromFrame("UpdateReward/pizzaboy");
    // The boy is a child of the ribbon, so his place is measured within it: a little beyond its
    // left edge, two thirds of the way up.
    boy->setPosition({-0.05f * ribbon->size().width, 0.67f * ribbon->size().height});
    ribbon->add(boy);
    // Moves the ribbon right to make up for the boy on its left, and he moves along. If he is 100
    // wide, the shift is 20.
    ribbon->setX(ribbon->position().x + 0.2f * boy->size().width);

    addText(_x("Thank you for updating!\nHere is a little gift for you.", "Message for the Update Reward popup"),
            0.065f, {0.5f, 0.77f}, {0.8f, 0.2f});
    addPicture("UpdateReward/dottedline", {0.5f, 0.64f});
    buildGift();
    addButton("ui/greenbutton", _x("Claim", "Button label for the Update Reward Claim button"), {0.5f, 0.18f},
              {0.3f, 0.145f}, [this] { close(); });
    fitHeight();
    return true;
}

void UpdateRewardLayer::buildGift() {
    const Size size = window->size();
    auto* panel = engine::NineSlice::fromFrame("UpdateReward/panel");
    panel->setPreferredSize({0.46f * size.width, 0.26f * size.height});
    panel->setPosition({0.5f * size.width, 0.46f * size.height});
    panel->setCascadeOpacity(true);
    window->add(panel);
    addPicture("UpdateReward/tipjar", {0.35f, 0.46f});

    constexpr float textSize = 0.06f;
    addText(_x("Tips", "Description for Update Reward Secion"), textSize, {0.5f, 0.51f}, {0.15f, 0.1f});
    std::string more = _x("+%d%%", "%d is extra tip amount as update reward, initialy was set to 50");
    // The text is filled in by replacement and not by a printf function, so the doubled percent
    // sign must be reduced by hand. With 50 the text goes from "+%d%%" to "+50%%" and then to
    // "+50%".
    replace(more, "%d", std::to_string(tuning::extraTipsPercent));
    replace(more, "%%", "%");
    addText(more, textSize, {0.64f, 0.51f}, {0.13f, 0.1f})->setTextColour(kTextColorGreenDeep);
    addText(_x("30 mins", "Description for Update Reward Section"), textSize, {0.56f, 0.41f}, {0.28f, 0.1f});
}

void UpdateRewardLayer::onClose() {
    PlayerProfile* profile = PlayerProfile::getInstance();
    // The half hour counts from this moment, not from when the popup appeared. Saving at once
    // keeps the starting time if the game ends soon after.
    profile->setExtraTipStartedTime(unixTime());
    profile->Save(false);
}
