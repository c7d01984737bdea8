/*
 * Builds a page that offers money for a video: a question, a row with the reward, and the buttons
 * Later and Watch on a sheet of paper. Positions and sizes are shares of room_, so init() stores
 * it before anything is placed. The reward shown comes from sponsorReward() and the player's funds
 * at that moment; the page itself pays nothing, but hands the choice to the callbacks it was
 * given.
 */
#include "Night/SponsorPage.h"

#include <algorithm>

#include "Content/TextTable.h"
#include "Engine/Nodes/NineSlice.h"
#include "Profile/PlayerProfile.h"
#include "Shell/AmountText.h"
#include "Shell/I18N.h"
#include "Widgets/Colours.h"
#include "Widgets/GameLabel.h"

using namespace engine;

namespace {
constexpr int percentOfFunds = 5, leastReward = 300, largestReward = 800;
constexpr float textSize = 1.05f;  // times the font's usual size
}  // namespace

// Takes 5% of the funds, cuts it down to whole hundreds of cents and then keeps it between 300 and
// 800. Funds of 12345 give 617, thus 600; 5000 give 250, cut to 200 and raised to 300; 20000 give
// 1000, lowered to 800. The product is 64 bits wide because five times a large int would overflow.
int sponsorReward(int funds) {
    const int share = int(std::int64_t(funds) * percentOfFunds / 100);
    return std::clamp(share / 100 * 100, leastReward, largestReward);
}

SponsorPage* SponsorPage::create(Size room, std::function<void()> watch, std::function<void()> later) {
    return make<SponsorPage>(room, std::move(watch), std::move(later));
}

bool SponsorPage::init(Size room, std::function<void()> watch, std::function<void()> later) {
    if (!Node::init()) return false;
    room_ = room;
    // The texts are brown as in any popup: they need paper behind them.
    NineSlice* paper = NineSlice::fromFrame("ui/ui_window");
    paper->setPreferredSize({0.42f * room.width, 0.66f * room.height});
    paper->setPosition({0, 0.415f * room.height});
    add(paper, -1);
    Label* question = addGameLabel(this, I18N::_x("Watch more from our sponsors?", "Ads description for RUZ"),
                                   kTextColorBrown, 0, {0, 0.57f * room.height});
    question->setFontSize(textSize * question->fontSize());
    question->setAlign(Label::Align::centre);
    question->setMaxWidth(std::min(0.785f * room.height, 0.38f * room.width));
    addReward(0.42f * room.height);
    addButton("ui/yellowbutton", I18N::_x("Later", "Button label to cancel and close dialog"), -0.097f,
              std::move(later));
    // Has to be added last: setPicture() lets the last button in buttons_ answer for the picture.
    addButton("ui/greenbutton", I18N::_x("Watch", "Label for a watch rewarded video button in Shop menu"), 0.097f,
              std::move(watch));
    return true;
}

void SponsorPage::addReward(float y) {
    const int reward = sponsorReward(PlayerProfile::getInstance()->getFunds());
    const auto text = [&](const std::string& words) {
        Label* label = addGameLabel(this, words, kTextColorBrown, 0, {}, {0, 0.5f});
        label->setFontSize(textSize * label->fontSize());
        return label;
    };
    Sprite* icon = Sprite::fromFrame("ui/money_icon");
    icon->setScale(textSize);
    icon->setAnchor({0, 0.5f});
    add(icon);
    const std::vector<Node*> row{text(I18N::_x("Reward:", "RUZ reward label.") + " "), icon,
                                 text(" " + getMoneyString(reward, true))};
    // Centres the row: the first pass sums the widths, the second sets the parts side by side from
    // half that sum left of the middle. This works because each part is anchored at its left edge.
    float width = 0;
    for (const Node* node : row) width += node->box().size.width;
    float x = -width / 2;
    for (Node* node : row) {
        node->setPosition({x, y});
        x += node->box().size.width;
    }
}

void SponsorPage::addButton(const std::string& picture, const std::string& text, float x,
                            std::function<void()> chosen) {
    AdvButton* button = AdvButton::withText(picture, {0.168f * room_.width, 0.142f * room_.height}, text);
    button->setPosition({x * room_.width, 0.25f * room_.height});
    button->addTapCallback([this, chosen = std::move(chosen)] {
        // Disables both buttons before the callback runs, so a second tap can't choose again.
        for (AdvButton* other : buttons_) other->setEnabled(false);
        chosen();
    });
    add(button);
    buttons_.push_back(button);
}
