// How a customer says what he wants.
#include "Texts/OrderSpeech.h"

#include <algorithm>
#include <string_view>

#include "Content/GameManager.h"
#include "Engine/System/Random.h"
#include "Shell/Clock.h"
#include "Shell/I18N.h"
#include "Shell/Wording.h"
#include "Texts/AnyLine.h"

namespace {

// These are searched for letter by letter, so the sentences and their translations must spell them
// exactly like this. The two order tags differ in grammar: the second asks for toppings with
// declension.
constexpr std::string_view plainTag = "[order]";
constexpr std::string_view declinedTag = "[with order]";
constexpr std::string_view sliceTag = "[slice option]";
constexpr std::string_view cookTag = "[cook option]";

// These notes accompany the sentences below and explain the tags to translators. Each sentence
// needs the note that names its own kind of order tag.
constexpr char withOrder[] =
    "[with order] is the description of a pizza order (all words will use 'with declension') (toppings and slices), "
    "[slice option] is the description of a custom slice, [cook option] is the description of custom cook (run oven "
    "twice)";
constexpr char plainOrder[] =
    "[order] is the description of a pizza order (toppings and slices), [slice option] is the description of a custom "
    "slice, [cook option] is the description of custom cook (run oven twice)";
constexpr char withTwoOrders[] =
    "[with order] is the description of a pizza order (all words will use 'with declension') , [slice option] is the "
    "description of a custom slice, [cook option] is the description of custom cook (run oven twice)";

// The tags for wishes follow the full stop without a space, because sayWish() leaves the joining
// to addSentence().
constexpr Text onePizza[] = {
    Text("Just make a pizza with [with order].[slice option][cook option]", withOrder),
    Text("[order].[slice option][cook option] That’s it.", plainOrder),
    Text("I need a pizza with [with order].[slice option][cook option]", withOrder),
    Text("I’d like a pizza with [with order], please.[slice option][cook option]", withOrder),
    Text("Well, I want it like this: [order].[slice option][cook option]", plainOrder),
};
// The order tags are filled from left to right, one for each pizza, while the wishes are said once
// for the whole order.
constexpr Text twoPizzas[] = {
    Text("Just make a pizza with [with order], and another with [with order].[slice option][cook option]", withOrder),
    Text("For one: [order]. For the other: [order].[slice option][cook option] That’s it.", plainOrder),
    Text("I need one pizza [order], and another [order].[slice option][cook option]", plainOrder),
    Text("I’d like a pizza with [with order], and one more with [with order], please.[slice option][cook option]",
         withOrder),
    Text("Well, I want one pizza with [with order] and another with [with order].[slice option][cook option]",
         withTwoOrders),
};
constexpr Text threePizzas[] = {
    Text("Just make a pizza with [with order], another with [with order], and a last one with [with order].[slice "
         "option][cook option]",
         withOrder),
    Text("For the first: [order]. For the second: [order]. For the third: [order].[slice option][cook option] "
         "That’s it.",
         plainOrder),
    Text("I need one pizza with [order], one with [order], and one with [order].[slice option][cook option]",
         plainOrder),
    Text(
        "I’d like a pizza with [with order], one more with [with order], and one more with [with order], please.[slice "
        "option][cook option]",
        withOrder),
    Text("Well, I want one pizza with [with order], another with [with order], and another with [with order].[slice "
         "option][cook option]",
         withOrder),
};

// The array's length is deduced, so a sentence added to a list is drawn without further changes.
// Only the drawn one is translated.
template <std::size_t size>
std::string drawSentence(const Text (&sentences)[size]) {
    return I18N::_x(sentences[engine::randomBelow(size)]);
}

// Wheat dough is named like a topping, ahead of the others. On a pizza of two halves it is named
// once in front of both: "wheat dough, half A and half B" rather than once in each half.
std::string describe(const PizzaDefinition& pizza, bool declension) {
    if (!pizza.isHalfAndHalf()) {
        std::vector<Topping> spoken = pizza.toppings;
        if (pizza.wheatDough) spoken.insert(spoken.begin(), Topping::WHEAT_DOUGH);
        return toppingList(spoken, declension);
    }
    const std::string halves = I18N::I18nUtils::formatMatch(
        I18N::_x("half %s1 and half %s2", "%s1 and %s2 are lists of toppings for the two halves of the pizza"),
        toppingList(pizza.toppings, declension), toppingList(pizza.secondHalfToppings, declension));
    if (!pizza.wheatDough) return halves;
    return I18N::I18nUtils::formatMatch(
        I18N::_x("%s1, %s2", "Both halves lie on one dough: %s1 is wheat dough, %s2 is half ... and half ..."),
        toppingList({Topping::WHEAT_DOUGH}, declension), halves);
}

// `wording` points to the member to read, so the same search serves both kinds of options and each
// of their texts. The check for an empty list is needed because anyLine() can't draw from one.
template <class Option, class Suits>
std::string drawWish(const std::vector<Option>& options, const Suits& suits, std::string Option::*wording) {
    std::vector<const Option*> suitable;
    for (const Option& option : options)
        if (suits(option)) suitable.push_back(&option);
    return suitable.empty() ? "" : anyLine(suitable)->*wording;
}

// Replaces the first such tag by the wish. An empty wish goes the same way, so that the tag
// doesn't stay in the sentence. If a translation lacks the tag, the sentence is left as it is and
// the wish goes unsaid.
void sayWish(std::string& sentence, std::string_view tag, const std::string& wish) {
    const std::size_t place = sentence.find(tag);
    if (place == std::string::npos) return;
    std::string text = sentence.substr(0, place);
    addSentence(text, wish);
    sentence = text + sentence.substr(place + tag.size());
}

}  // namespace

std::string sliceWish(const PizzaDefinition& pizza, bool severalPizzas, std::string SliceDescription::*wording) {
    if (pizza.slices == PizzaDefinition::usualSlices) return "";
    // Options are worded either for one pizza or for several, so both the number of slices and
    // this must match.
    const auto suits = [&](const SliceDescription& option) {
        return option.sliceCount == pizza.slices && option.multiple == severalPizzas;
    };
    return drawWish(GameManager::getInstance()->getSliceOptions(), suits, wording);
}

// Doesn't look at any pizza: the caller must know that the order is to be well done.
std::string wellDoneWish(bool severalPizzas, std::string CookDescription::*wording) {
    const auto suits = [&](const CookDescription& option) { return option.multiple == severalPizzas; };
    return drawWish(GameManager::getInstance()->getCookOptions(), suits, wording);
}

std::string GameManager::getDescriptionForOrder(std::vector<PizzaDefinition> order) {
    // An empty order must leave here, since front() below needs a pizza.
    if (order.empty()) return {};
    // Three or more pizzas share the last list.
    std::string sentence = order.size() == 1   ? drawSentence(onePizza)
                           : order.size() == 2 ? drawSentence(twoPizzas)
                                               : drawSentence(threePizzas);

    // Puts each pizza's toppings in place of the next tag. A translation may mix `plainTag` and `declinedTag`.
    std::size_t from = 0;
    for (const PizzaDefinition& pizza : order) {
        const std::size_t plain = sentence.find(plainTag, from), declined = sentence.find(declinedTag, from);
        // npos is the largest value, so the minimum is whichever tag comes first, or npos if
        // neither is left. In "Just make a pizza with [with order]." the declined tag is at 23 and
        // the plain one at npos, so 23 is taken with declension.
        const std::size_t tag = std::min(plain, declined);
        // Reached when there are more pizzas than tags, such as a fourth pizza; the rest go
        // unnamed.
        if (tag == std::string::npos) break;
        const std::string description = describe(pizza, declined < plain);
        sentence.replace(tag, (declined < plain ? declinedTag : plainTag).size(), description);
        // Goes on behind the inserted words, so they aren't searched for tags.
        from = tag + description.size();
    }

    // The first pizza's slices and baking speak for the whole order.
    const PizzaDefinition& first = order.front();
    const bool several = order.size() > 1;
    sayWish(sentence, sliceTag, sliceWish(first, several, &SliceDescription::thirdText));
    // Called even without a wish, to take the tag out of the sentence.
    sayWish(sentence, cookTag, first.wellDone ? wellDoneWish(several, &CookDescription::thirdText) : "");
    // Needed because a sentence may begin with a tag, and so with the name of a topping.
    return withCapital(sentence);
}
