/*
 * Stacks rows from the top down, each with a caption, a value and two arrows that change it.
 * addRow() knows nothing about what it shows: init() hands it one function that reads the value
 * and one that changes it by a step of 1 or -1. Day, money, coins and visitor are set with the
 * tap, while the chapter is only remembered until somebody asks chapter().
 */
#include "Night/NewsTestPanel.h"

#include <algorithm>

#include "Content/GameManager.h"
#include "Profile/PlayerProfile.h"
#include "Quests/QuestSystem.h"
#include "Shell/AmountText.h"
#include "Shell/BuildSettings.h"
#include "Widgets/AdvButton.h"
#include "Widgets/GameLabel.h"

using namespace engine;

namespace {

constexpr int lastDay = 100, chapters = 5;  // `chapters`: 1 to 4, and 0 for the current one
constexpr int moneyStep = 50000, leastMoney = 100, mostMoney = 1000000;
constexpr int coinStep = 50, mostCoins = 10000;

int turn(int value, int step, int count) {
    // `count` is added because % keeps a minus sign in C++: turn(0, -1, 5) is 4, not -1, and
    // turn(4, 1, 5) is 0.
    return (value + step + count) % count;
}

}  // namespace

bool NewsTestPanel::isAllowed() {
    return buildSetting("tests") == "on";
}

NewsTestPanel* NewsTestPanel::create(Size room) {
    return make<NewsTestPanel>(room);
}

bool NewsTestPanel::init(Size room) {
    if (!Node::init()) return false;
    setSize(room);
    y_ = room.height;
    // This entry keeps the list from ever being empty, so that turn() never divides by zero.
    visitors_ = {"none"};
    for (const QuestItem& quest : QuestSystem::getInstance()->getRandomQuests()) visitors_.push_back(quest.id);
    // Opening the panel also undoes a choice made in an earlier one.
    QuestSystem::getInstance()->setForcedCustomer(visitors_[0]);

    GameManager* game = GameManager::getInstance();
    PlayerProfile* profile = PlayerProfile::getInstance();
    addRow(
        "Day:", "day", [game] { return std::to_string(game->getCurrentDay()); },
        [game](int step) { game->setCurrentDay(std::clamp(game->getCurrentDay() + step, 1, lastDay)); });
    addRow(
        "Money:", "money", [game] { return getMoneyString(game->getCurrentFunds(), false); },
        [game](int step) {
            // Numbers stop at their limits instead of going round as visitors and chapters do.
            // From 30000 a step down gives 100, and the next step up 50100.
            game->setCurrentFunds(std::clamp(game->getCurrentFunds() + step * moneyStep, leastMoney, mostMoney));
        });
    addRow(
        "Coin:", "coin", [profile] { return std::to_string(profile->getCoins()); },
        [profile](int step) { profile->setCoins(std::clamp(profile->getCoins() + step * coinStep, 0, mostCoins)); });
    addRow(
        "Customer:", "visitor", [this] { return visitors_[std::size_t(visitor_)]; },
        [this](int step) { chooseVisitor(step); });
    addRow(
        "Chapter:", "chapter", [this] { return chapter_ == 0 ? "current" : std::to_string(chapter_); },
        [this](int step) { chapter_ = turn(chapter_, step, chapters); });
    return true;
}

void NewsTestPanel::chooseVisitor(int step) {
    visitor_ = turn(visitor_, step, int(visitors_.size()));
    QuestSystem::getInstance()->setForcedCustomer(visitors_[std::size_t(visitor_)]);
}

void NewsTestPanel::addRow(const std::string& caption, const std::string& name, std::function<std::string()> value,
                           std::function<void(int step)> change) {
    Label* text = addGameLabel(this, caption, Colour::black, 0, {}, {0, 0.5f});
    // With text 20 high in a room of 200 the rows lie at 180, 154, 128: one text height plus 0.3
    // of it apart.
    y_ -= text->size().height;
    text->setPosition({0.03f * size().width, y_});
    Label* shown = addGameLabel(this, value(), Colour::black, 0, {});
    const auto arrow = [&](int step) {
        AdvButton* button = AdvButton::create("ui/arrow_normal", "ui/arrow_pressed", "ui/arrow_normal", 0, false);
        button->setFlippedX(step < 0);
        button->setBaseScale(0.6f);
        button->setSoundEffect("Audio/Button Forward", 0.75f);
        button->setName(name + (step < 0 ? "L" : "R"));
        // Copies everything it uses, since it outlives this call; `arrow` itself may use
        // references because it runs only inside addRow().
        button->addTapCallback([=] {
            change(step);
            shown->setText(value());
        });
        add(button);
        return button;
    };
    const float width = arrow(1)->size().width, right = size().width - width / 2;
    // Finds the arrow just added by its name, so no two rows may share a name.
    child(name + "R")->setPosition({right, y_});
    shown->setPosition({right - 1.75f * width, y_});
    shown->setWrapping(false);
    shown->setOverflow(Label::Overflow::shrink);
    // The arrows' centres are 3.5 widths apart, which leaves exactly 2.5 between their inner edges
    // for the value.
    shown->setMaxWidth(2.5f * width);
    arrow(-1)->setPosition({right - 3.5f * width, y_});
    y_ -= 0.3f * text->size().height;
}
