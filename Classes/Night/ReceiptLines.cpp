/*
 * Turns a day's results into lines of text with signed amounts: what came in is positive, and
 * costs are negated here. The order in which lines are added is their order in the list.
 * receiptLines() gives the totals and supplyLines() splits its line for supplies by topping, while
 * dailyAdvice() depends on nothing but the day.
 */
#include "Night/ReceiptLines.h"

#include <iterator>

#include "Content/GameManager.h"
#include "Content/Rent.h"
#include "Profile/PlayerProfile.h"
#include "Shell/I18N.h"

using Kind = ReceiptLine::Kind;
using I18N::_x;

namespace {

constexpr int firstDayWithRent = 3;

std::string rentCountdown(int day) {
    const std::string text = _x("collect in %d1 [amount:%d1:1:day:2+:days]",
                                "Rent remain days, text in brackets is a singular/plural macro, 1:day - means for 1 "
                                "value we use day word, for 2 or more - days. So, translate day/days words only");
    // The number has to go in first, because the tag in brackets contains it as well and chooses
    // the word by it: 1 gives "collect in 1 day", 3 gives "collect in 3 days".
    return GameManager::handleTranslationTags(I18N::I18nUtils::formatMatch(text, daysToRent(day)), "m");
}

int costOf(const DayResultsType& results, Topping topping) {
    // A topping that wasn't used has no entry and costs 0; find() looks it up without adding one.
    const auto found = results.suppliesByTopping.find(topping);
    return found == results.suppliesByTopping.end() ? 0 : found->second;
}

}  // namespace

std::vector<ReceiptLine> receiptLines(const DayResultsType& results, int day) {
    std::vector<ReceiptLine> lines;
    const auto add = [&lines](Kind kind, const std::string& text, int cents) {
        lines.push_back({kind, text, cents, ""});
    };
    const auto addUnlessZero = [&add](Kind kind, const std::string& text, int cents) {
        if (cents != 0) add(kind, text, cents);
    };

    // The income includes the tips, so they are taken out as soon as they have a line of their
    // own. An income of 12000 with tips of 1500 shows as 10500 and 1500, or without the jar as
    // 12000: the sum stays the same.
    const bool showsTips = PlayerProfile::getInstance()->isUpgradeItemActivated("TipsJar");
    add(Kind::revenue, _x("Revenue", "Line label the day’s total revenue (money received)"),
        showsTips ? results.income - results.tips : results.income);
    if (showsTips)
        add(Kind::tips, _x("Tips", "Line label the day’s total tips (money received as bonus)"), results.tips);
    if (results.theft > 0)
        add(Kind::theft, _x("Loss to theft", "Line label the day’s total money lost to the theif"), -results.theft);
    addUnlessZero(Kind::pestFine,
                  _x("Infestation fine", "Line label the day’s total money lost to the infestation fine"),
                  -results.pestFine);
    addUnlessZero(Kind::invested, _x("Investments", "Line label the day's investments"), -results.invested);
    addUnlessZero(Kind::hires, _x("Employees", "Line label the day's hiring costs"), -results.hireCost);
    if (day >= firstDayWithRent) {
        const std::string rent = _x("Rent", "Line label the day’s rent");
        // On the day of payment the line has an amount. On the days between it has none, which is
        // not the same as 0, and carries the countdown instead. Before day 3 there is no line at
        // all.
        if (daysToRent(day) == 0)
            add(Kind::rent, rent, -rentDue(day));
        else
            lines.push_back({Kind::rent, rent, std::nullopt, rentCountdown(day)});
    }
    // Refunds and supplies, like the revenue, are listed even if they are 0.
    add(Kind::refunds, _x("Refunds", "Line label the day’s refunds"), -results.refunds);
    int supplies = 0;
    // Includes the dough, which is kept under Topping::NONE, so the total matches the lines of
    // supplyLines().
    for (const auto& [topping, cents] : results.suppliesByTopping) supplies += cents;
    add(Kind::supplies, _x("Supplies Used:", "Line label the supplies used during the day"), -supplies);
    return lines;
}

std::vector<ReceiptLine> supplyLines(const DayResultsType& results) {
    std::vector<ReceiptLine> lines;
    // The dough comes first and is listed even at 0. That is why the loop below skips NONE;
    // otherwise it would appear twice.
    lines.push_back({Kind::supply, _x("Dough", "Pizza dough"), -costOf(results, Topping::NONE), ""});
    GameManager* game = GameManager::getInstance();
    for (const auto& [topping, cents] : results.suppliesByTopping)
        if (topping != Topping::NONE && cents != 0)
            lines.push_back({Kind::supply, game->getNameForTopping(topping, false, true, false), -cents, ""});
    return lines;
}

std::string dailyAdvice(int comingDay) {
    static constexpr auto advice = textList(
        {"The perfect topping amount for pizzas is 18!", "Asking a customer, “What?” will lower their patience!",
         "Make sure to spread out sauce and cheese evenly!",
         "Unless the customer asks for no sauce, always add sauce to the pizza!",
         "Make sure to spread out your toppings!",
         "For half and half pizzas put the topping only on one side of the pizza!",
         "Unless the customer asks for a specific slice amount, always cut a pizza into 6 slices!",
         "Put a cooked pizza back into the oven to make it well done!"},
        "Tip");
    constexpr int count = int(std::size(advice));
    // The eight tips go round twice and then stop: day 3 gets the fourth, day 16 the first once
    // more, day 17 none. The test for negative days also protects the index, since % would keep
    // the minus sign.
    if (comingDay < 0 || comingDay > 2 * count) return "";
    return _x(advice[comingDay % count]);
}
