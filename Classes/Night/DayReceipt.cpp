/*
 * Builds the whole receipt once, from the header down, while cursor_ falls to ever lower y, and
 * then prints it by showing the finished nodes one after the other. Widths and heights derive from
 * the header picture, so the header must come first; the paper comes last, when its length is
 * known. The layout is that of the unfolded receipt: the total, the advice and the lower edge hang
 * on lower_, which sits higher while the supplies are folded and slides down to uncover them. Tips
 * that come later rewrite labels already in place.
 */
#include "Night/DayReceipt.h"

#include <algorithm>
#include <string>

#include "Content/GameManager.h"
#include "Engine/Actions/Actions.h"
#include "Engine/Input/Events.h"
#include "Engine/Nodes/NineSlice.h"
#include "Engine/Stage/Stage.h"
#include "Engine/System/Random.h"
#include "Shell/AmountText.h"
#include "Shell/AudioManager.h"
#include "Shell/GameEvents.h"
#include "Shell/I18N.h"
#include "Widgets/Colours.h"
#include "Widgets/GameLabel.h"

using namespace engine;

namespace {

// Fractions of the paper's width.
constexpr float lineUnit = 0.047f, margin = 0.05f, amountWidth = 0.2f, noteWidth = 0.5f;

// In line units.
constexpr float lineHeight = 1.25f, heightBeforeSupplies = 1.75f;
constexpr float largeText = 1.2f;  // times the usual size

constexpr float secondsToFirstLine = 1, secondsPerLine = 0.5f, secondsToTotal = 0.25f;
constexpr float foldingSeconds = 0.1f;
constexpr int foldingSteps = 10;

constexpr float sliceOverlap = 3;  // pixels

constexpr float smallestScale = 0.7f;  // of the usual scale

// Zero gets the neutral blue. addLine relies on this for lines that carry a note instead of an
// amount: it passes 0 for them.
Colour colourOf(int cents) {
    return cents < 0 ? kTextColorRed : cents > 0 ? kTextColorGreenDeep : kTextColorBlueDark;
}

std::string money(int cents) {
    return getMoneyString(cents, false);
}

void typeSound() {
    AudioManager::getInstance()->PlaySoundEffect("Audio/typereceipt" + std::to_string(1 + Random::next32() % 3));
}

// Stops the node's other actions first, so that a second pop starts afresh instead of pulling at
// the scale together with the first. It ends at scale 1 and so suits nodes that rest at that
// scale; the large total does, because addText enlarges its font and not the node.
void pop(Node* node) {
    node->stopAll();
    node->run(
        sequence({wait(0.25f), easeOut(Curve::sine, scaleTo(0.1f, 1.1f)), easeOut(Curve::back, scaleTo(0.2f, 1))}));
}

}  // namespace

DayReceipt* DayReceipt::create(const Night& night, float scale) {
    return make<DayReceipt>(night, scale);
}

bool DayReceipt::init(const Night& night, float scale) {
    if (!ScrollView::init(stage.visibleSize(), Direction::vertical)) return false;
    setClipping(false);
    tipsCents_ = night.results.tips;
    profit_ = night.results.profit;
    paper_ = Node::create();
    add(paper_);
    lower_ = Node::create();
    paper_->add(lower_, 1);

    // Sets width_, unit_ and cursor_, on which everything below depends.
    addHeader(night.day);
    for (const ReceiptLine& line : receiptLines(night.results, night.day)) {
        printed_.push_back(addLine(line));
        cursor_ -= (line.kind == ReceiptLine::Kind::refunds ? heightBeforeSupplies : lineHeight) * unit_;
    }
    // The details are laid out at their unfolded places. The height they take is also the distance
    // lower_ travels: four supplies make 4 * 1.25 = 5 line units.
    const float detailsTop = cursor_;
    for (const ReceiptLine& line : supplyLines(night.results)) {
        details_.push_back(addLine(line));
        cursor_ -= lineHeight * unit_;
    }
    detailsHeight_ = detailsTop - cursor_;
    addTotal();
    addAdvice();
    addPaper();

    // Starts folded: the lower part is raised over the place of the details.
    lower_->setY(detailsHeight_);
    // Shrinks a long receipt: nobody should have to scroll for the profit.
    const float fitting = (size().height - upperRoom()) / -(bottom_ + detailsHeight_);
    // bottom_ is measured unfolded, so adding detailsHeight_ gives the folded length. With a
    // screen 1000 high, 100 of room above, bottom_ at -1500 and details of 300, the paper is 1200
    // long and fits at 900 / 1200 = 0.75. With a usual scale of 1 that is taken as it is, while
    // 0.5 would be raised to 0.7 and leave something to scroll.
    paper_->setScale(std::clamp(fitting, smallestScale * scale, scale));
    showWhatIsUncovered();
    fitScrolling();
    print();
    return true;
}

// ======== The paper

void DayReceipt::addHeader(int day) {
    Sprite* top = Sprite::fromFrame("reciept_purple_top");
    top->setAnchor({0, 1});
    paper_->add(top);
    width_ = top->size().width;
    unit_ = lineUnit * width_;
    cursor_ = -top->size().height;

    const std::string text = I18N::_x("DAY: %s1", "Label for the day of the month. %s1 is from 1-31");
    NineSlice* ribbon = NineSlice::fromFrame("ui/ui_ribbon");
    const engine::Size picture = ribbon->originalSize();
    ribbon->setMiddle({0.4f * picture.width, 0.5f * picture.height, 0.2f * picture.width, 0});
    Label* label = addGameLabel(ribbon, I18N::I18nUtils::formatMatch(text, std::to_string(day)), Colour::white, 0, {});
    label->setWrapping(false);
    label->setShadow(kTextColorPupleMedium, {0, -0.05f * label->size().height});
    // The label is measured before shrinking is switched on, so this is the text's natural width.
    // With a text of 150, a picture of 200 and a paper of 600 the ribbon becomes 350 long. It
    // stays between half the paper's width and all of it; a text too long for that is shrunk into
    // what the picture's width leaves.
    const float length = std::clamp(label->size().width + picture.width, width_ / 2, width_);
    ribbon->setPreferredSize({length, picture.height});
    label->setOverflow(Label::Overflow::shrink);
    label->setMaxWidth(length - picture.width);
    label->setPosition({0.5f * length, 0.6f * picture.height});
    ribbon->setPosition({width_ / 2, cursor_ / 2});
    paper_->add(ribbon, 2);
}

Label* DayReceipt::addText(Node* parent, const std::string& text, Colour colour, float width, Size size) {
    Label* label = addGameLabel(parent, text, colour, 0, {margin * width_, cursor_}, {0, 0.5f});
    if (size == Size::large) label->setFontSize(largeText * label->fontSize());
    label->setWrapping(false);
    label->setOverflow(Label::Overflow::shrink);
    label->setMaxWidth(width);
    return label;
}

// Takes the text from addText at the left margin and moves it to the right one. Anchored at its
// right end, an amount grows to the left when its text changes.
Label* DayReceipt::addAmount(Node* parent, const std::string& text, Colour colour, Size size) {
    Label* label = addText(parent, text, colour, amountWidth * width_, size);
    label->setAnchor({1, 0.5f});
    label->setX((1 - margin) * width_);
    return label;
}

// Puts the line at cursor_ but leaves the step to the next line to the caller. The node itself
// stays at (0, 0) and its children carry the position, which is why showWhatIsUncovered asks the
// first child, the text, for the line's height on the paper.
Node* DayReceipt::addLine(const ReceiptLine& line) {
    using Kind = ReceiptLine::Kind;
    Node* node = Node::create();
    paper_->add(node, 2);
    const Colour colour = line.kind == Kind::supplies ? kTextColorViolet : kTextColorBlueDark;
    // Leaves a margin at both sides and one before the amount: 1 - 3 * 0.05 - 0.2 = 0.65 of the
    // paper.
    Label* text = addText(node, line.text, colour, (1 - 3 * margin - amountWidth) * width_);
    Label* amount = addAmount(node, line.cents ? money(*line.cents) : line.note, colourOf(line.cents.value_or(0)));
    if (!line.cents) amount->setMaxWidth(noteWidth * width_);
    if (line.kind == Kind::supplies) {
        supplies_ = amount;
        // Must come before the next step, which needs the width of unfold_ to move the words clear
        // of the button.
        addSuppliesButtons(node);
        text->setX(text->position().x + 1.2f * unfold_->size().width);
    }
    if (line.kind == Kind::tips) {
        tips_ = amount;
        badge_ = addGameLabel(text, "", kTextColorGreenDeep, 0,
                              {text->size().width + text->size().height / 2, text->size().height / 2}, {0, 0.5f});
        // The line for further tips stays empty unless the player watches more than one video.
        cursor_ -= lineHeight * unit_;
        // Stands one line below the day's tips, as cursor_ has just moved. With the caller's own
        // step, a tips line takes up two line heights.
        moreTips_ = addAmount(node, "", kTextColorGreenDeep);
        moreTips_->setVisible(false);
    }
    return node;
}

void DayReceipt::addSuppliesButtons(Node* line) {
    // Both buttons share one place, and at rest just one of them is visible. The plus is the
    // first, to match folded_.
    const auto button = [&](const char* picture, bool folds) {
        AdvButton* made = AdvButton::create(picture, picture, picture, 0, false);
        made->setPosition({margin * width_ + made->size().width / 2, cursor_});
        made->setName(folds ? "fold supplies" : "unfold supplies");
        made->addTapCallback([this, folds] { fold(folds); });
        made->setVisible(!folds);
        line->add(made, 2);
        return made;
    };
    unfold_ = button("ui/supplies_plus", false);
    foldUp_ = button("ui/supplies_minus", true);
    // The buttons are small: the words beside them do the same.
    auto* words = make<Widget>();
    words->setAnchor({0, 0.5f});
    words->setPosition({0, cursor_});
    words->setSize({width_, heightBeforeSupplies * unit_});
    // While the list is moving, fold has hidden both buttons, so a tap on the words does nothing
    // until the move is over.
    words->onClick([this](Ref*) {
        if (unfold_->isVisible() || foldUp_->isVisible()) fold(!folded_);
    });
    line->add(words, 1);
}

void DayReceipt::addTotal() {
    cursor_ -= unit_;
    divider_ = Sprite::fromFrame("Daily_Results_Line");
    divider_->setPosition({width_ / 2, cursor_});
    lower_->add(divider_, 1);
    printed_.push_back(divider_);

    cursor_ -= lineHeight * unit_;
    Node* line = Node::create();
    lower_->add(line, 1);
    addText(line, I18N::_x("Total Profit:", "Line label for the day’s total profit (revenue minus expenses)"),
            kTextColorBlueDark, (1 - 4 * margin - amountWidth) * width_, Size::large);
    total_ = addAmount(line, "", kTextColorBlueDark, Size::large);
    totalIcon_ = Sprite::fromFrame("ui/money_icon");
    totalIcon_->setScale(largeText);
    line->add(totalIcon_);
    // Comes after the label and the icon are made, as it places one by the width of the other.
    showTotal();
    // The amount and its icon are hidden on their own, because their line is printed earlier: the
    // words appear first, the profit a little later.
    total_->setVisible(false);
    totalIcon_->setVisible(false);
    printed_.push_back(line);
    cursor_ -= largeText * lineHeight * unit_;
}

// Must follow each change of profit_. The amount's right end is fixed, so the icon has to move
// with the text's width: with the end at 570, a text of 100 and an icon of 40 it goes to x = 430.
void DayReceipt::showTotal() {
    total_->setText(money(profit_));
    total_->setTextColour(colourOf(profit_));
    const Vec2 end = total_->position();
    totalIcon_->setPosition({end.x - total_->size().width - totalIcon_->size().width, end.y});
}

void DayReceipt::addAdvice() {
    const std::string advice = dailyAdvice(GameManager::getInstance()->getCurrentDay());
    if (!advice.empty()) {
        advice_ = addGameLabel(lower_, "* " + advice, kTextColorBrown, 0, {margin * width_, cursor_}, {0, 1});
        advice_->setFontSize(0.8f * advice_->fontSize());
        advice_->setMaxWidth((1 - 2 * margin) * width_);
        advice_->setZ(1);
        // The height is read after the font size and the greatest width are set, since both affect
        // how the text breaks into lines.
        cursor_ -= advice_->size().height;
    }
}

// Makes the paper long enough for the unfolded supplies. While they are folded, its lower part is hidden.
void DayReceipt::addPaper() {
    edge_ = Sprite::fromFrame("reciept_purple_bottom");
    edge_->setAnchor({0, 1});
    edge_->setPosition({0, cursor_ + 0.2f * edge_->size().height});
    lower_->add(edge_);
    bottom_ = edge_->position().y - edge_->size().height;

    const float overlap = sliceOverlap / stage.contentScale();
    // The first slice begins a little above the header's lower end, and the others overlap in the
    // same way, so no gap shows between the pictures. With a header of 200, slices of 100, an
    // overlap of 3 and the edge at -1000, the tops lie at -197, -294 and so on to -973: nine
    // slices. The slices hang on paper_ and stay put when the edge slides.
    float y = overlap - frames.get("reciept_purple_top")->size().height;
    while (y > edge_->position().y) {
        Sprite* slice = Sprite::fromFrame("reciept_purple_middle");
        slice->setAnchor({0, 1});
        slice->setPosition({0, y});
        paper_->add(slice, 0);
        slices_.push_back(slice);
        y -= slice->size().height - overlap;
    }
}

// ======== Printing

void DayReceipt::typeAfter(float seconds, Node* node) {
    node->setVisible(false);
    node->run(sequence({wait(seconds), show(), call(typeSound)}));
}

void DayReceipt::print() {
    float seconds = secondsToFirstLine;
    for (Node* node : printed_) {
        typeAfter(seconds, node);
        seconds += secondsPerLine;
    }
    seconds += secondsToTotal;
    typeAfter(seconds, totalIcon_);
    // Appears together with its icon, whose typing sound serves for both. Stopping total_'s
    // actions before this moment would also drop the event.
    total_->run(sequence({wait(seconds), show(), call([] { events.send(gameEvents::receiptAnimationDone); })}));
    if (advice_) typeAfter(seconds + secondsToTotal, advice_);
}

// The profit grows even on a receipt without a tips line. With tips of 1200 and a profit of 5000,
// a first bonus of 500 turns them into 1700 and 5500. A second one of 300 raises the profit to
// 5800, but leaves the tips at 1700 and shows on the line below.
void DayReceipt::addTips(int cents) {
    profit_ += cents;
    showTotal();
    pop(total_);
    if (!tips_) return;
    if (bonuses_++ == 0) {
        tips_->setText(money(tipsCents_ + cents));
        badge_->setText("+" + money(cents));
        pop(badge_);
        pop(tips_);
    } else {
        moreTips_->setText("+" + money(cents));
        moreTips_->setVisible(true);
        pop(moreTips_);
    }
}

// ======== Folding

void DayReceipt::fold(bool folded) {
    input.cancelTouch();  // so that a quick second tap doesn't toggle the list again
    folded_ = folded;
    (folded ? foldUp_ : unfold_)->setVisible(false);
    // The sum gives way at once when the list opens, but comes back only after the list has
    // closed.
    if (!folded) supplies_->setVisible(false);
    // At the end of the move the callback reads folded_, set above, and puts the buttons, the sum
    // and the scrolling range in their final state.
    lower_->run(sequence({moveTo(foldingSeconds, {0, folded ? detailsHeight_ : 0}), call([this] {
                              unfold_->setVisible(folded_);
                              supplies_->setVisible(folded_);
                              foldUp_->setVisible(!folded_);
                              showWhatIsUncovered();
                              fitScrolling();
                          })}));
    // Runs beside the move, every 0.01 seconds, so that lines and slices appear or vanish as the
    // lower part passes them.
    lower_->run(
        repeat(sequence({wait(foldingSeconds / foldingSteps), call([this] { showWhatIsUncovered(); })}), foldingSteps));
}

// The edge and the divider are placed within lower_, so its shift is added to compare them with
// slices and lines on paper_. A detail needs a full line height above the divider. Folded, the
// divider lies 1 unit below the first detail, less than the 1.25 required, so that one and those
// below it are hidden; unfolded, it lies 2.25 units below the last, and all are shown.
void DayReceipt::showWhatIsUncovered() {
    const float shift = lower_->position().y;
    for (Sprite* slice : slices_) slice->setVisible(slice->position().y > edge_->position().y + shift);
    for (Node* line : details_)
        line->setVisible(line->children().front()->position().y - lineHeight * unit_ > divider_->position().y + shift);
}

float DayReceipt::upperRoom() const {
    return 0.6f * frames.get("reciept_purple_top")->size().height;
}

// Must run again whenever the scale or lower_ has changed. The inner height leaves the room above
// the paper and half as much below it: a paper 1000 long with a room of 100 needs 1150, its top at
// 1050 and its end at 50. A short paper gets the full screen height and hangs from the top.
void DayReceipt::fitScrolling() {
    const float room = upperRoom();
    const float length = paper_->scale() * -(bottom_ + lower_->position().y);
    const float height = std::max(size().height, length + 1.5f * room);
    setInnerSize({size().width, height});
    paper_->setPosition({(size().width - paper_->scale() * width_) / 2, height - room});
}
