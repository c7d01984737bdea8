/*
 * Builds one row of the achievement list in two stages: init() makes the bare white panel, and
 * build() adds the coins, claim button, texts and either a progress bar or a status line once the
 * delay is over. The achievement's state decides which of these parts exist; pointers to the
 * others stay null, and setProgress() and greyOut() test for that. A press on the claim button
 * goes through itemButtonPressed(), which hands the claim to the callback and then lets
 * spawnCoins() drop coins from the row's coin picture.
 */
#include "Quests/AchievementViewItem.h"

#include <algorithm>

#include "Content/GameManager.h"
#include "Engine/Actions/Actions.h"
#include "Engine/Stage/Scene.h"
#include "Engine/Stage/Stage.h"
#include "Engine/System/Random.h"
#include "Shell/AudioManager.h"
#include "Shell/I18N.h"
#include "Widgets/Colours.h"
#include "Widgets/GameLabel.h"

using namespace engine;

namespace {
constexpr Colour titleColour{25, 8, 62};
constexpr Colour descriptionColour{84, 95, 118};
constexpr Colour rewardColour{21, 0, 50};
constexpr float textLeft = 0.223f;  // fractions of the row's width
constexpr float textWidth = 0.52f;
constexpr int halfOpacity = 127;
}  // namespace

AchievementViewItem* AchievementViewItem::create(const AchievementItem& achievement, ClaimCallback claim, float delay) {
    return make<AchievementViewItem>(achievement, std::move(claim), delay);
}

bool AchievementViewItem::init(const AchievementItem& achievement, ClaimCallback claim, float delay) {
    // The row works on its own copy, so later progress has to be passed in through setProgress().
    achievement_ = achievement;
    claim_ = std::move(claim);
    const std::string frame = "ui/achievement/whitepanel";
    if (!Button::init(frame, frame, frame)) return false;
    setNineSlice(true);
    setAnchor({});
    setCascadeOpacity(true);
    setTag(int(achievement_.id));
    const Size picture = frames.get(frame)->size();
    // Stretched sideways only: a picture 20 points wide gives a row of about 216, at the picture's
    // own height.
    setSize({picture.width * 10.82f, picture.height});
    // Until this action has run, the row has no parts, and a call of setProgress() changes
    // nothing.
    run(sequence({wait(delay), call([this] { build(); })}));
    return true;
}

void AchievementViewItem::build() {
    buildReward();
    buildTexts();
    // A row that is ready to claim gets the status line too, not just one whose coins are already
    // claimed.
    if (achievement_.state == AchievementItem::open)
        buildProgress();
    else
        status_ = addLine(I18N::_x("Completed", "Achievement status"), kTextColorGreenDeep, 0.107f, 0.22f, {0, 0});
    // Has to come last, because greyOut() dims just the parts that exist by then.
    if (achievement_.state == AchievementItem::completed) greyOut();
}

void AchievementViewItem::buildReward() {
    const float width = size().width, height = size().height;
    coinPanel_ = NineSlice::fromFrame("ui/achievement/coin_panel");
    const Size picture = coinPanel_->originalSize(), panel{picture.width * 4.82f, picture.height};
    coinPanel_->setPreferredSize(panel);
    coinPanel_->setPosition({0.878f * width, 0.734f * height});
    coinPanel_->setCascadeOpacity(true);
    add(coinPanel_);
    coin_ = Sprite::fromFrame("ui/achievement/coin");
    coin_->setPosition({panel.width / 3, panel.height / 2});
    coinPanel_->add(coin_);
    // The number starts 0.6 of the coin's width from the coin's centre, a tenth beyond its edge,
    // and grows to the right from there.
    Label* amount = addGameLabel(coinPanel_, "x" + std::to_string(achievement_.coins), rewardColour, 0,
                                 {coin_->position().x + 0.6f * coin_->size().width, 0.6f * panel.height}, {0, 0.5f});
    amount->setFontSize(0.7f * amount->defaultFontSize());

    claimButton_ =
        AdvButton::create("ui/greenbutton_normal", "ui/greenbutton_pressed", "ui/greenbutton_disabled", 0.1f, false);
    const float side = claimButton_->size().height;
    claimButton_->setNineSlice(true);
    claimButton_->setName("claim");
    claimButton_->setSize({2.4f * side, side});
    // Scales the whole button to the coin panel's width: with a side of 50 it is 120 wide, so a
    // panel of 180 gives a scale of 1.5.
    claimButton_->setBaseScale(panel.width / (2.4f * side));
    claimButton_->setPosition({coinPanel_->position().x, 0.314f * height});
    claimButton_->setSoundEffect("Audio/Button Forward", 1);
    claimButton_->setLabel(I18N::_x("Claim", "Achievement reward claim button"), 0.5f, gameFont(), rewardColour,
                           rewardColour, {0.9f, 0.9f});
    // Both conditions must hold: a row marked ready with 3 of 5 reached keeps its button disabled.
    claimButton_->setEnabled(achievement_.state == AchievementItem::ready &&
                             achievement_.target <= achievement_.progress);
    claimButton_->addCallback([this](Ref* sender, TouchPhase phase) { itemButtonPressed(sender, phase); });
    add(claimButton_);
}

// `y` and `height` are fractions of the row's height. Text too long for the box shrinks on its one
// line, so a long translation can't run into the coin panel on the right.
Label* AchievementViewItem::addLine(const std::string& text, Colour colour, float y, float height, Vec2 anchor) {
    Label* line = addGameLabel(this, text, colour, 0, {textLeft * size().width, y * size().height}, anchor);
    line->setWrapping(false);
    line->setTextBox({textWidth * size().width, height * size().height});
    line->setAlign(Label::Align::left, Label::VerticalAlign::centre);
    line->setOverflow(Label::Overflow::shrink);
    return line;
}

void AchievementViewItem::buildTexts() {
    icon_ = Sprite::fromFrame(achievement_.icon.empty() ? "ui/achievement_icon"
                                                        : "achievements/icons/" + achievement_.icon);
    icon_->setPosition({0.105f * size().width, 0.5f * size().height});
    add(icon_);
    title_ = addLine(achievement_.title, titleColour, 0.81f, 0.25f);
    // The description is withheld only while the achievement is open; once it is reached, the real
    // text appears.
    const bool secret = achievement_.hiddenDescription && achievement_.state == AchievementItem::open;
    description_ = addLine(secret ? I18N::_x("Hidden", "Text replacing an achievement's description if it is hidden.")
                                  : achievement_.description,
                           descriptionColour, 0.555f, 0.26f);
    // Two lines rather than one too small to read.
    description_->setFontSize(0.2f * size().height);
    description_->setWrapping(true);
}

void AchievementViewItem::buildProgress() {
    // In a row 1000 wide the bar is 372 by about 54, with an edge of about 2.7 left free around
    // the green fill.
    const float width = 0.372f * size().width, height = 0.146f * width, edge = 0.05f * height;
    progressBar_ = NineSlice::fromFrame("ui/achievement/progressbar_dark");
    progressBar_->setPreferredSize({width, height});
    progressBar_->setAnchor({});
    progressBar_->setPosition({textLeft * size().width, 0.107f * size().height});
    progressBar_->setCascadeOpacity(true);
    add(progressBar_);
    progressFill_ = NineSlice::fromFrame("ui/achievement/progressbar_green");
    progressFill_->setAnchor({});
    progressFill_->setPosition({edge, edge});
    progressFill_->setPreferredSize({width - 2 * edge, height - 2 * edge});
    progressBar_->add(progressFill_);
    progressLabel_ = gameLabel("0/0");
    progressLabel_->setFontSize(0.6f * progressLabel_->defaultFontSize());
    progressLabel_->setPosition({width / 2, height / 2});
    progressLabel_->setShadow(kTextColorBlueDark, {0, -2});  // keeps the text readable on the bright green
    progressBar_->add(progressLabel_);
    // Replaces the "0/0" and sets the fill's width; it needs the bar, the fill and the label, so
    // it comes after all three.
    setProgress(int(achievement_.target), int(achievement_.progress));
}

// Progress beyond the target is cut off: 25 of 20 shows "20/20" and a full bar, while 2 of 8 fills
// a quarter. A target of 0 counts as full, which also avoids a division by zero.
void AchievementViewItem::setProgress(int target, int progress) {
    if (!progressBar_) return;
    const int shown = std::min(target, progress);
    progressLabel_->setText(std::to_string(shown) + "/" + std::to_string(target));
    // The fill's x position is the edge chosen in buildProgress(), so taking it off twice gives
    // the width of a full bar.
    const float full = progressBar_->size().width - 2 * progressFill_->position().x;
    const float share = target > 0 ? float(shown) / float(target) : 1;
    progressFill_->setPreferredSize({full * share, progressFill_->size().height});
}

// Opacity cascades from the coin panel and the progress bar, so the coin, the amount, the fill and
// the progress text dim with them and aren't listed.
void AchievementViewItem::greyOut() {
    for (Node* part :
         std::initializer_list<Node*>{icon_, title_, description_, coinPanel_, progressBar_, status_, claimButton_})
        if (part) part->setOpacity(halfOpacity);
}

void AchievementViewItem::itemButtonPressed(Ref* sender, TouchPhase phase) {
    if (phase == TouchPhase::began) AudioManager::getInstance()->PlaySoundEffect("Audio/Button");
    // While the row fades in, waits or moves, its button does nothing.
    if (phase != TouchPhase::ended || actionCount() > 0) return;
    // Disabled before the callback runs, so that a second tap can't claim the same coins again.
    if (auto* button = dynamic_cast<AdvButton*>(sender)) button->setEnabled(false);
    // The callback gets the row as well, so it can call greyOut(), which doesn't happen here.
    if (claim_) claim_(achievement_.id, this);
    spawnCoins(coin_, int(achievement_.coins));
}

void AchievementViewItem::spawnCoins(Sprite* from, int count) {
    Scene* scene = stage.runningScene();
    if (achievement_.coins == 0 || !scene) return;
    // The new coins belong to the scene, not to the row, so the centre of `from` is converted to
    // the scene's coordinates.
    const Vec2 start = scene->fromWorld(from->toWorld({from->size().width / 2, from->size().height / 2}));
    const float third = scene->size().width / 3;
    for (int i = 0; i < count; ++i) {
        Sprite* coin = Sprite::fromFrame("ui/achievement/coin");
        coin->setPosition(start);
        scene->add(coin, 1000);
        // Between 0.5 and 0.9 seconds, with more spread the higher the start: from half the
        // scene's height it is 0.5 to about 0.7.
        const float seconds = start.y * float(engine::randomBelow(400)) * 0.001f / scene->size().height + 0.5f;
        // Mostly to the left: with a third of 300 points the shift runs from -201 to 98.
        const float aside = float(engine::randomBelow(std::uint32_t(third))) - 0.67f * third;
        // The fall and the sideways move run side by side for the same time, so the coin reaches
        // the scene's lower edge just as it is removed.
        coin->run(sequence({easeIn(Curve::back, moveBy(seconds, {0, -start.y})), removeSelf()}));
        coin->run(moveBy(seconds, {aside, 0}));
    }
    // The sound waits on the list instead of the row, since an action on the row would make
    // itemButtonPressed() ignore presses meanwhile.
    if (Node* list = parent())
        list->run(
            sequence({wait(0.7f), call([] { AudioManager::getInstance()->PlaySoundEffect("Audio/three-coins"); })}));
}
