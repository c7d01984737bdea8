#include "Title/OrderCheck.h"

#include <algorithm>

#include "Content/GameManager.h"
#include "Quests/QuestSystem.h"
#include "Shell/Translation.h"
#include "Widgets/Prompts.h"

namespace {

constexpr int possibleCuts[] = {0, 2, 4, 6, 8, 16};
constexpr std::size_t phraseColumn = 0, orderColumn = 3;

bool areKnown(const std::vector<Topping>& toppings) {
    return std::all_of(toppings.begin(), toppings.end(),
                       [](Topping topping) { return topping <= Topping::ANY_CUTS || isRealTopping(topping); });
}

}  // namespace

std::vector<std::string> findFaultyOrders(const std::string& language) {
    std::vector<std::string> faults;
    const std::string file = Translation::csvFilenameForLanguage(GameManager::kDialogFilename, language);
    for (const TableRow& row : loadCSVFile(file, "#", true)) {
        if (row.size() <= orderColumn) continue;
        const auto pizzas = QuestSystem::parseOrder(row[orderColumn]);
        for (std::size_t i = 0; i < pizzas.size(); ++i) {
            const PizzaDefinition& pizza = pizzas[i];
            const std::string where = "pizza#: " + std::to_string(i + 1) + ", ";
            const std::string whose = "language: " + language + ", Phrase: " + row[phraseColumn] + ")";
            if (std::find(std::begin(possibleCuts), std::end(possibleCuts), pizza.cuts) == std::end(possibleCuts))
                faults.push_back("Invalid pizza pieces amount found! (" + where + std::to_string(pizza.cuts) +
                                 " pieces, " + whose);
            if (!areKnown(pizza.toppings)) faults.push_back("Invalid topping found! (" + where + whose);
            if (!areKnown(pizza.secondHalfToppings))
                faults.push_back("Invalid topping found! (" + where + "second half, " + whose);
        }
    }
    return faults;
}

void showFaultyOrders(engine::Node* screen, const std::string& language) {
    for (const std::string& fault : findFaultyOrders(language)) showPrompt(screen, fault, "Okay", "", {});
}
