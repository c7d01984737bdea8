// What toppings are called, alone and in a list.
#include "Content/GameManager.h"
#include "Shell/I18N.h"
#include "Shell/Wording.h"

namespace {

// These have names, but aren't toppings.
constexpr ToppingEntry otherWords[] = {
    {Topping::NONE, "", Text("Nothing", oneTopping), Text("Nothing", severalToppings), Text("Nothing", withToppings)},
    {Topping::WHEAT_DOUGH, "", Text("Wheat Dough", oneTopping), Text("Wheat Dough", severalToppings),
     Text("Wheat Dough", withToppings)},
};
constexpr char anyName[] = "Any";  // the same in every language

// Looks among the words above first, then among the real toppings. The result can be null, so
// callers test it before use.
const ToppingEntry* wordsOf(Topping topping) {
    for (const ToppingEntry& words : otherWords)
        if (words.topping == topping) return &words;
    return findTopping(topping);
}

}  // namespace

// A topping without an entry gives an empty name. `declension` matters only together with
// `plural`: the singular has a single form.
std::string GameManager::getNameForTopping(Topping topping, bool plural, bool capitalised, bool declension) {
    std::string name;
    if (topping == Topping::ANY) {
        name = anyName;
    } else if (const ToppingEntry* words = wordsOf(topping)) {
        name = I18N::_x(!plural ? words->singular : declension ? words->after : words->plural);
    }
    return capitalised ? withCapital(name) : withSmallLetters(name);
}

std::string GameManager::getShortStringForTopping(Topping topping) {
    // NONE has to be ruled out by name, because wordsOf() does find an entry for it. ANY is the
    // reverse: it has no entry among the words above, yet has a code.
    const bool hasCode = topping == Topping::ANY || (topping != Topping::NONE && wordsOf(topping));
    return hasCode ? getCodeFromTopping(topping) : "";
}

// Joins the plural names in small letters, in the order given: two become "a and b", three become
// "a, b, and c" in English. Duplicates are not merged.
std::string toppingList(std::vector<Topping> toppings, bool declension) {
    if (toppings.empty()) return I18N::_x("nothing on it", "Context: I’d like a pizza with nothing on it");
    std::string list;
    for (std::size_t i = 0; i < toppings.size(); ++i) {
        // A list of two must be tested first, as its second item is also the last one and would
        // otherwise get the separator meant for longer lists.
        if (i > 0 && toppings.size() == 2)
            list += I18N::_x(" and ", "List separator for a list of 2 items");
        else if (i > 0 && i + 1 == toppings.size())
            list += I18N::_x(", and ", "List separator between the last two items in a list of 3 or more items");
        else if (i > 0)
            list += I18N::_x(", ", "List separator for each item in a list of 3 or more items");
        list += GameManager::getInstance()->getNameForTopping(toppings[i], true, false, declension);
    }
    return list;
}
