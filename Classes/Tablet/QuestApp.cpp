/*
 * Shows the daily quest on one panel that is rebuilt from scratch whenever its state changes. The
 * state isn't stored here: findState works it out from QuestManager, and updateQuest clears the
 * panel and adds the parts that suit it. The single button either accepts or claims; both change
 * QuestManager first and then call updateQuest. Claiming also closes the tablet by way of ways_.
 * Wording, picture and unit of each quest type come from the table looks.
 */
#include "Tablet/QuestApp.h"

#include "Content/GameManager.h"
#include "Content/TutorialSystem.h"
#include "Engine/Nodes/ClipNode.h"
#include "Engine/Nodes/Shape.h"
#include "Pizza/Pizza.h"
#include "Quests/QuestManager.h"
#include "Shell/AmountText.h"
#include "Shell/I18N.h"
#include "Widgets/GameLabel.h"

using namespace engine;

namespace {

constexpr Colour textColour{99, 26, 46}, goodColour{67, 111, 62}, progressColour{255, 85, 85};
constexpr Colour4 buttonColour{75, 24, 29};
constexpr float textSize = 0.095f;  // of the panel's height
constexpr float textLeft = 0.419f;  // these three are fractions of the panel's width
constexpr float textRight = 0.968f;
constexpr float pictureWidth = 0.383f;
constexpr char noQuest[] = "ui/quests/noquest";

// How one type of quest is shown. A type without an entry in looks still gets its panel, reward
// and button, but no picture, no description and no numbers.
struct QuestLook {
    QuestType type;
    Text text;            // %s1: how much
    const char* picture;  // null: a pizza
    float pictureScale;
    int unit;  // amounts are divided by this when shown: tips are counted in cents
};
// The entry for OPEN_DAYS has its three days written into the text, with no %s1, so the total from
// QuestManager appears only in the progress strip. If that total changes, the text must change
// with it.
constexpr QuestLook looks[] = {
    {QuestType::ANY_PIZZA, Text("Serve %s1 of any pizzas.", "Description in Quest Popup, %s1 is pizza amount."),
     nullptr, 0.5f, 1},
    {QuestType::EARN_TIP, Text("Earn $%s1 of tips.", "Description in Quest Popup, %s1 is tip amount."),
     "ui/quests/tipjar", 1.2f, 100},
    {QuestType::OVEN_BOOSTER,
     Text("Use oven booster %s1 times.", "Description in Quest Popup, %s1 is oven booster used amount."),
     "ui/quests/zavid_oil_booster", 1, 1},
    {QuestType::OPEN_DAYS, Text("Run your shop for 3 days.", "Description in Quest Popup"), noQuest, 1, 1},
};

QuestManager& quests() {
    return *QuestManager::getInstance();
}

// Null for a quest that shows nothing.
const QuestLook* currentLook() {
    // The result points into the constant table, so it stays valid however long it is kept.
    for (const QuestLook& look : looks)
        if (look.type == quests().getQuestCurrentType()) return &look;
    return nullptr;
}

Node* createPicture(const QuestLook& look) {
    if (look.picture) return Sprite::fromFrame(look.picture);
    // The order is fixed, so this picture doesn't depend on the quest's amount or progress.
    Pizza* pizza = Pizza::createWithOrder("[sa, ch, pe]");
    pizza->switchLayeredPizzaToFlatten(true);
    return pizza;
}

}  // namespace

QuestApp* QuestApp::create(Size area, Ways ways) {
    return make<QuestApp>(area, std::move(ways));
}

bool QuestApp::init(Size area, Ways ways) {
    if (!TabletApp::init(area, std::move(ways))) return false;
    ScrollView* page = addList(area, "ui/quests/innerbg_purplechecker");
    Node* bar = createTitleBar(Type::QUESTS, textColour, area.width);
    bar->setY(area.height - 1.5f * bar->size().height);
    page->add(bar);

    // Called twice for two panels of equal size: one is the stencil, the other the visible panel.
    // What is added to the visible one, such as the shade with its square corners, is therefore
    // cut off at the outline of the frame. The empty anchor puts both origins at the lower left
    // corner, so they coincide.
    const auto createPanel = [area] {
        NineSlice* panel = NineSlice::fromFrame("ui/quests/innerpanel");
        panel->setPreferredSize({0.889f * area.width, 0.735f * area.height});
        panel->setAnchor({});
        return panel;
    };
    ClipNode* clip = ClipNode::create(createPanel());
    clip->setAlphaThreshold(0.01f);
    clip->setPosition({(area.width - clip->stencil()->size().width) / 2, 0.078f * area.height});
    page->add(clip);
    panel_ = createPanel();
    clip->add(panel_);
    // Needs panel_, so it comes last. It also creates the button, which is why button() isn't null
    // once init has succeeded.
    updateQuest();
    return true;
}

// The order of the checks matters: a quest that has been collected or doesn't exist must be ruled
// out before its amounts mean anything. An accepted quest at 9 of 10 is IN_PROGRESS, at 10 of 10
// or beyond COMPLETED.
QuestApp::QuestState QuestApp::findState() {
    // After midnight there may be no quest yet: the next one comes with the shop's next morning.
    if (quests().getQuestCollectedToday() || !quests().getQuestExists()) return QuestState::COLLECTED;
    if (!quests().getQuestAccepted()) return QuestState::NOT_ACCEPTED;
    return quests().getQuestCurrentAmount() < quests().getQuestTotalAmount() ? QuestState::IN_PROGRESS
                                                                             : QuestState::COMPLETED;
}

void QuestApp::updateQuest() {
    // The old button goes with the other children and addButton makes a new one. A pointer taken
    // from button() earlier must be fetched again after this.
    panel_->removeAllChildren();
    const QuestState state = findState();
    const Size size = panel_->size();
    // The shade goes in first, so that the picture lies on top of it.
    Shape* shade = Shape::create();
    shade->addRectangle({}, {pictureWidth * size.width, size.height}, {0, 0, 0, 0.067f});
    panel_->add(shade);
    showPicture(state);
    showText(state);
    if (state != QuestState::COLLECTED) showReward();
    if (state == QuestState::IN_PROGRESS) showProgress();
    if (state == QuestState::COMPLETED) showComplete();
    addButton(state);
}

void QuestApp::showPicture(QuestState state) {
    const QuestLook* look = currentLook();
    const bool isCollected = state == QuestState::COLLECTED;
    // Past this line look can be null only when the quest is collected, and that case doesn't use
    // it.
    if (!look && !isCollected) return;
    Node* picture = isCollected ? Sprite::fromFrame(noQuest) : createPicture(*look);
    if (!isCollected) picture->setScale(look->pictureScale);
    picture->setPosition({pictureWidth / 2 * panel_->size().width, panel_->size().height / 2});
    panel_->add(picture);
}

void QuestApp::showText(QuestState state) {
    std::string text = I18N::_x("More quests coming soon!", "Description in Quest Popup");
    if (state != QuestState::COLLECTED) {
        const QuestLook* look = currentLook();
        if (!look) return;
        // Whole units only: 2500 cents of tips become \"Earn $25 of tips.\", and 1250 would become
        // 12.
        const std::string amount = std::to_string(quests().getQuestTotalAmount() / look->unit);
        text = I18N::I18nUtils::formatMatch(I18N::_x(look->text), amount);
        // The tags are handled last, on the sentence that already holds the amount.
        text = GameManager::handleAllTags(text, "m");
    }
    const Size size = panel_->size();
    Label* label = addGameLabel(panel_, text, textColour, textSize * size.height,
                                {textLeft * size.width, 0.728f * size.height}, {0, 0.5f});
    label->setAlign(Label::Align::left, Label::VerticalAlign::centre);
    label->setOverflow(Label::Overflow::shrink);
    label->setTextBox({0.549f * size.width, 0.447f * size.height});
}

void QuestApp::showReward() {
    const Size size = panel_->size();
    NineSlice* reward = NineSlice::fromFrame("ui/dorere/rewardpanel");
    reward->setAnchor({});
    reward->setPreferredSize({0.24f * size.width, 0.184f * size.height});
    reward->setPosition({textLeft * size.width, 0.1f * size.height});
    panel_->add(reward);
    constexpr float iconScale = 1.5f;
    Sprite* money = Sprite::fromFrame("ui/money_icon");
    // The width is multiplied by hand because size() doesn't include the scale. An icon 40 wide is
    // drawn 60 wide with its centre at 42, so it ends at 72, and the amount starts at 42 + 36 =
    // 78.
    const float width = iconScale * money->size().width, height = reward->size().height;
    money->setScale(iconScale);
    money->setPosition({0.7f * width, height / 2});
    reward->add(money);
    addGameLabel(reward, getMoneyString(quests().getQuestReward(), true), goodColour, 0.1f * size.height,
                 money->position() + Vec2(0.6f * width, 0.1f * height), {0, 0.5f});
}

void QuestApp::showProgress() {
    const QuestLook* look = currentLook();
    const Size size = panel_->size(), box{0.549f * size.width, 0.124f * size.height};
    NineSlice* strip = NineSlice::fromFrame("ui/quests/inprogresspanel");
    strip->setPreferredSize(box);
    strip->setAnchor({1, 0});
    strip->setPosition({textRight * size.width, 0.335f * size.height});
    panel_->add(strip);
    // The strip is already in place here, so a quest without a look shows it empty.
    if (!look) return;
    // Both numbers are divided by the same unit and rounded down: 1250 of 2500 cents reads
    // \"12/25\".
    const std::string progress = std::to_string(quests().getQuestCurrentAmount() / look->unit) + "/" +
                                 std::to_string(quests().getQuestTotalAmount() / look->unit);
    Label* label =
        addGameLabel(strip, progress, progressColour, textSize * size.height, {box.width / 2, 0.55f * box.height});
    label->setWrapping(false);
    label->setAlign(Label::Align::centre, Label::VerticalAlign::centre);
    label->setOverflow(Label::Overflow::shrink);
    label->setTextBox({0.95f * box.width, 1.1f * box.height});
}

void QuestApp::showComplete() {
    const Size size = panel_->size();
    // Created without a position, since the place depends on how wide the translated word turns
    // out.
    Label* label = addGameLabel(panel_, I18N::_x("Complete", "Label for completed quest"), goodColour,
                                textSize * size.height, {}, {0, 0.5f});
    Sprite* mark = Sprite::fromFrame("ui/small-green-check-mark");
    mark->setAnchor({0, 0.5f});
    panel_->add(mark);
    const float width = label->size().width, markWidth = mark->size().width;
    // Centres word and mark together on 0.694, the middle between textLeft and textRight. A word
    // of 100 and a mark of 20 start 60 to the left of it, and the mark follows 2 after the word.
    label->setPosition({0.694f * size.width - (width + markWidth) / 2, 0.397f * size.height});
    mark->setPosition(label->position() + Vec2(width + 0.1f * markWidth, 0));
}

void QuestApp::addButton(QuestState state) {
    const Size size = panel_->size();
    button_ =
        AdvButton::create("ui/greenbutton_normal", "ui/greenbutton_pressed", "ui/greenbutton_disabled", 0.1f, false);
    button_->setNineSlice(true);
    button_->setSize({0.292f * size.width, 0.184f * size.height});
    button_->setAnchor({1, 0});
    button_->setPosition({textRight * size.width, 0.1f * size.height});
    button_->setSoundEffect("Audio/Button Forward", 1);
    button_->setName("claim");
    // Once the quest is accepted, the button is there to claim the reward.
    const bool isOffer = state == QuestState::NOT_ACCEPTED;
    button_->setLabel(isOffer ? I18N::_x("Accept", "Button label for accepting daily quest")
                              : I18N::_x("Claim", "Button label for collecting daily quest"),
                      0.45f, gameFont(), buttonColour, buttonColour, {0.9f, 0.9f});
    // While the quest is in progress the button reads \"Claim\" but can't be pressed.
    button_->setEnabled(isOffer || state == QuestState::COMPLETED);
    // isOffer is copied into the callback. That holds because each change of state through accept
    // or claim builds a new button.
    button_->addTapCallback([this, isOffer] { isOffer ? accept() : claim(); });
    // Hidden instead of left out, so that button() has something to return when there is no quest.
    button_->setVisible(state != QuestState::COLLECTED);
    panel_->add(button_);
}

void QuestApp::accept() {
    // Must come before updateQuest, which reads the state back from QuestManager.
    quests().setQuestAccepted(true);
    updateQuest();
    // The lesson doesn't wait for a reward that takes the whole day.
    TutorialSystem* tutorial = TutorialSystem::getInstance();
    if (tutorial->getState() == TutorialSystem::claimQuest) tutorial->nextState();
}

void QuestApp::claim() {
    // Checked again at the tap: once the reward is collected the state is COLLECTED, so a further
    // call pays nothing.
    if (findState() != QuestState::COMPLETED) return;
    quests().collectQuest();
    updateQuest();
    TutorialSystem* tutorial = TutorialSystem::getInstance();
    // Applies when the quest had been accepted before the lesson reached this step. If accept has
    // already moved the lesson on, the state differs and nothing is skipped.
    if (tutorial->getState() == TutorialSystem::claimQuest) tutorial->nextState();
    // Closing comes last, after everything that still needs this app.
    ways_.close();
}
