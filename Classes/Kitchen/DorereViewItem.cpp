/*
 * Lays out a delivery order's card and switches it between the order's states. init() sets the
 * size first, because the build functions derive their positions and font sizes from it, and then
 * creates the widgets for all states at once. From then on setStatus() only shows, hides, enables
 * or disables these widgets. A press on the accept button goes through setStatus() as well, before
 * the owner's callback gets the order's id.
 */
#include "Kitchen/DorereViewItem.h"

#include <map>

#include "Content/GameManager.h"
#include "Engine/Engine.h"
#include "Engine/Stage/Stage.h"
#include "Shell/AmountText.h"
#include "Shell/AudioManager.h"
#include "Shell/I18N.h"
#include "Widgets/Colours.h"
#include "Widgets/GameLabel.h"

using namespace engine;

namespace {

constexpr char strip[] = "ui/dorere/innerbluebg";
constexpr Colour timeColour{246, 136, 109}, priceColour{68, 110, 64}, statusColour{127, 127, 127};
constexpr float margin = 0.0425f;  // of the card's width
// A share of the card's height, unlike the margin.
constexpr float panelHeight = 0.147f;
constexpr std::size_t leastRows = 3;

NineSlice* addPanel(Node* parent, const std::string& frame, Size size, Vec2 place, Vec2 anchor) {
    NineSlice* panel = NineSlice::fromFrame(frame);
    panel->setPreferredSize(size);
    panel->setAnchor(anchor);
    panel->setPosition(place);
    // Lets a fade of the parent reach the panel's icons and labels, too.
    panel->setCascadeOpacity(true);
    parent->add(panel);
    return panel;
}

// One line that shrinks to its text box.
Label* addLine(Node* parent, const std::string& text, Colour colour, float size, Vec2 place, Vec2 anchor, Size box,
               Label::Align align) {
    Label* label = addGameLabel(parent, text, colour, size, place, anchor);
    label->setWrapping(false);
    label->setAlign(align, Label::VerticalAlign::centre);
    label->setOverflow(Label::Overflow::shrink);
    label->setTextBox(box);
    return label;
}

std::string times(int count) {
    return "x" + std::to_string(count);
}

}  // namespace

DorereViewItem* DorereViewItem::create(int id, const std::vector<std::string>& pizzas, int price, float time,
                                       DorereOrderStatus status, std::function<void(int)> accepted,
                                       const std::string& background) {
    return make<DorereViewItem>(id, pizzas, price, time, status, std::move(accepted), background);
}

bool DorereViewItem::init(int id, const std::vector<std::string>& pizzas, int price, float time,
                          DorereOrderStatus status, std::function<void(int)> accepted, const std::string& background) {
    // Without a background of its own the card is white, and grey while disabled. A given
    // background serves for all frames, so such a card looks the same when setStatus() disables
    // it.
    const std::string usual = background.empty() ? "ui/dorere/innerpanel_white" : background;
    if (!Button::init(usual, usual, background.empty() ? "ui/dorere/innerpanel_grey" : background)) return false;
    id_ = id;
    accepted_ = std::move(accepted);
    setNineSlice(true);
    setSize(stage.inPoints({270, 395}));
    setAnchor({0, 0.5f});
    setCascadeOpacity(true);
    // The card lies in lists that scroll: they need the touch, too.
    setSwallowsTouches(false);
    buildHead(int(pizzas.size()), time);
    buildStates(price);
    buildRows(pizzas);
    // Must come after buildStates(), because it uses the widgets made there without checking them
    // for null.
    setStatus(status);
    return true;
}

void DorereViewItem::buildHead(int pizzaCount, float time) {
    const float width = size().width, height = size().height;
    Sprite* clock = Sprite::fromFrame("ui/dorere/time_icon");
    clock->setName("clock");
    clock->setPosition({0.326f * width, 0.92f * height});
    add(clock);
    // Measured from the clock's centre, so half an icon's width stays free between clock and text.
    const Vec2 beside = clock->position() + Vec2(clock->size().width, 0);
    const std::string hour = getHourString(GameManager::getInstance()->getDayTime(time), "pm");
    addGameLabel(this, hour, timeColour, 0.07f * height, beside, {0, 0.5f})->setName("time");

    NineSlice* count =
        addPanel(this, strip, {0.915f * width, 0.307f * height}, {0.5f * width, 0.718f * height}, {0.5f, 0.5f});
    Sprite* pizza = Sprite::fromFrame("ui/dorere/pizza_icon");
    pizza->setPosition({0.362f * count->size().width, 0.5f * count->size().height});
    count->add(pizza);
    Label* label = gameLabel(times(pizzaCount), kTextColorBrown, true);
    label->setFontSize(0.8f * label->fontSize());
    label->setAnchor({0, 0.5f});
    label->setPosition(pizza->position() + Vec2(0.6f * pizza->size().width, 0));
    count->add(label);
}

// Creates the widgets of the card's bottom row, which partly lie over each other. setStatus()
// decides which of them are seen.
void DorereViewItem::buildStates(int price) {
    const float width = size().width, height = size().height, edge = margin * width;
    completed_ = addLine(this, I18N::_x("Completed", "Dorere order status"), statusColour, 0.07f * height,
                         {0.5f * width, 0.11f * height}, {0.5f, 0.5f}, {0.95f * width, 0}, Label::Align::centre);

    const Size panel{0.365f * width, panelHeight * height};
    reward_ = addPanel(this, "ui/dorere/rewardpanel", panel, {edge, edge}, {});
    Sprite* money = Sprite::fromFrame("ui/money_icon");
    money->setPosition({0.6f * panel.height, 0.5f * panel.height});
    reward_->add(money);
    const float free = money->position().x + 0.5f * money->size().width;
    // Whole units only: the integer division drops the cents, so 1250 gives "12". The amount is
    // placed midway between the icon's right edge and the panel's right edge.
    addGameLabel(reward_, std::to_string(price / 100), priceColour, 0.5f * panel.height,
                 {(free + panel.width) / 2, 0.55f * panel.height});

    // The button fills the rest of the row.
    const Size button{width - 2.5f * edge - panel.width, panel.height};
    // The bottom right corner, from which the button extends to the left. For a width of 100 the
    // edge is 4.25 and the reward panel ends at 40.75. The button is 52.875 wide and goes from
    // 42.875 to 95.75, which leaves half an edge between the two.
    const Vec2 corner{width - edge, edge};
    acceptButton_ =
        AdvButton::withText("ui/greenbutton", button, I18N::_x("Accept", "Dorere order confirmation button"));
    acceptButton_->setAnchor({1, 0});
    acceptButton_->setPosition(corner);
    acceptButton_->setName("accept");
    acceptButton_->setDisabledFrame("ui/greenbutton_disabled");
    acceptButton_->enableHoverEffect(false);
    acceptButton_->setSoundEffect("Audio/Button Forward", 1);
    acceptButton_->addCallback([this](Ref*, TouchPhase phase) {
        if (phase == TouchPhase::began) AudioManager::getInstance()->PlaySoundEffect("Sounds/Button");
        if (phase != TouchPhase::ended) return;
        setStatus(DorereOrderStatus::accepted);
        // Calls a copy, so the function stays alive even if the callback destroys this card and
        // accepted_ with it. An empty function is allowed: then only the status changes.
        if (const auto accepted = accepted_) accepted(id_);
    });
    add(acceptButton_);

    // Has the accept button's size, corner and anchor, so it takes the button's place once the
    // order is accepted.
    inProgress_ = addPanel(this, "ui/dorere/disabledpanel", button, corner, {1, 0});
    addLine(inProgress_, I18N::_x("In Progress", "Dorere order status"), statusColour, 0.55f * button.height,
            {0.5f * button.width, 0.55f * button.height}, {0.5f, 0.5f}, {0.8f * button.width, button.height},
            Label::Align::centre);
}

void DorereViewItem::buildRows(const std::vector<std::string>& pizzas) {
    // One row for each different title: {"B", "A", "B"} gives "A" x1 and "B" x2. The map sorts the
    // rows by title, so the order of `pizzas` is lost.
    std::map<std::string, int> counts;
    for (const std::string& pizza : pizzas) ++counts[pizza];

    const float width = size().width, height = size().height, gap = 0.025f * height;
    const Size row{0.915f * width, 0.092f * height};
    // Starts one gap below the strip with the pizza count, whose centre and height in buildHead()
    // are repeated here: 0.718 - 0.1535 - 0.025 = 0.5395 of the card's height. Change both places
    // together.
    float top = 0.718f * height - 0.5f * 0.307f * height - gap;
    const auto addRow = [&] {
        NineSlice* panel = addPanel(this, strip, row, {0.5f * width, top}, {0.5f, 1});
        // `top` is captured by reference, so each call places its row below the one before.
        top -= gap + row.height;
        return panel;
    };
    for (const auto& [title, count] : counts) {
        NineSlice* panel = addRow();
        Sprite* dot = Sprite::fromFrame("ui/dorere/order_dot");
        dot->setPosition({0.5f * row.height, 0.5f * row.height});
        dot->setScale(1.5f);
        panel->add(dot);
        const float textSize = 0.06f * height, middle = 0.6f * row.height;
        addLine(panel, title, kTextColorBrown, textSize, {row.height, middle}, {0, 0.5f},
                {0.68f * row.width, row.height}, Label::Align::left);
        addGameLabel(panel, times(count), kTextColorBrown, textSize, {row.width - 0.5f * row.height, middle},
                     {1, 0.5f});
    }
    // Fills up with empty strips: two different titles get one, and an empty order gets three.
    for (std::size_t i = counts.size(); i < leastRows; ++i) addRow();
}

// Only changes the look and the stored status. It doesn't call accepted_, so the owner can use it
// freely to refresh a card.
void DorereViewItem::setStatus(DorereOrderStatus status) {
    status_ = status;
    const bool running = status == DorereOrderStatus::accepted || status == DorereOrderStatus::due;
    const bool offered = status == DorereOrderStatus::offered, missed = status == DorereOrderStatus::unavailable;
    completed_->setVisible(status == DorereOrderStatus::done);
    reward_->setVisible(running || offered || missed);
    inProgress_->setVisible(running);
    // An unavailable order keeps its button, but disabled. The whole card is disabled with it.
    acceptButton_->setVisible(offered || missed);
    acceptButton_->setEnabled(offered);
    setEnabled(!missed);
}

// Call it after setStatus(), which shows the "In Progress" panel again for a running order.
void DorereViewItem::expandRewardPanel() {
    inProgress_->setVisible(false);
    // The button is anchored at its right edge and the reward at its left, so this is the distance
    // between their right edges. For a width of 100: 95.75 - 4.25 - 36.5 = 55, and the reward
    // grows from 36.5 to 91.5. A second call gains 0.
    const float gained = acceptButton_->position().x - reward_->position().x - reward_->size().width;
    reward_->setPreferredSize(reward_->size() + Size(gained, 0));
    // Half the gain keeps the icon and the amount, as a group, where they were relative to the
    // panel's middle.
    for (const auto& child : reward_->children()) child->setX(child->position().x + gained / 2);
}
