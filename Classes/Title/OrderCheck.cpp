/*
 * Checks the orders in a language's dialog table by running them through the game's own order
 * parser. It collects a readable line for each pizza with an impossible number of slices and for
 * each word the parser doesn't know. The popups are built from the same list, so both functions
 * report the same faults.
 */
#include "Title/OrderCheck.h"

#include <algorithm>

#include "Content/GameManager.h"
#include "Content/OrderText.h"
#include "Shell/Translation.h"
#include "Widgets/Prompts.h"

namespace {

// 0 passes too, so a pizza with no cuts is no fault.
constexpr int possibleCuts[] = {0, 2, 4, 6, 8, 16};
constexpr std::size_t phraseColumn = 0, orderColumn = 3;

}  // namespace

std::vector<std::string> findFaultyOrders(const std::string& language) {
    std::vector<std::string> faults;
    const std::string file = Translation::csvFilenameForLanguage(GameManager::kDialogFilename, language);
    for (const TableRow& row : loadCSVFile(file, "#", true)) {
        // Rows of three columns or fewer have no order to read; without this check the index below
        // would run past their end.
        if (row.size() <= orderColumn) continue;
        std::vector<UnknownWord> unknown;
        const auto pizzas = parseOrderText(row[orderColumn], &unknown);
        // Closes the bracket that each fault line opens.
        const std::string whose = "language: " + language + ", Phrase: " + row[phraseColumn] + ")";
        // Pizzas are counted from 0 in the code but from 1 in the text: index 0 becomes "pizza#:
        // 1, ".
        const auto where = [](std::size_t pizza) { return "pizza#: " + std::to_string(pizza + 1) + ", "; };
        for (std::size_t i = 0; i < pizzas.size(); ++i)
            if (std::find(std::begin(possibleCuts), std::end(possibleCuts), pizzas[i].slices) == std::end(possibleCuts))
                faults.push_back("Invalid pizza pieces amount found! (" + where(i) + std::to_string(pizzas[i].slices) +
                                 " pieces, " + whose);
        for (const UnknownWord& word : unknown)
            faults.push_back("Invalid topping found! (" + where(word.pizza) +
                             (word.onSecondHalf ? "second half, " : "") + whose);
    }
    return faults;
}

void showFaultyOrders(engine::Node* screen, const std::string& language) {
    for (const std::string& fault : findFaultyOrders(language)) showPrompt(screen, fault, "Okay", "", {});
}
