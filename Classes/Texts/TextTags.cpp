// The last thing that happens to a text before it is shown: its bracket tags turn into words.
//
// "[m:he:f:she]" chooses by the speaker's gender, "[amount:5:1:day:2+:days]" by a number.
#include "Content/DeliveryManager.h"
#include "Content/GameManager.h"
#include "Engine/System/Log.h"
#include "Shell/AmountText.h"
#include "Shell/I18N.h"

namespace {

constexpr char pauseMark = 7;      // the speech bubble waits a moment here
constexpr char shopTitleMark = 1;  // stands for the shop's title until all [tags] have been replaced
constexpr int rizuzuvodaInvestment = 10000;
constexpr int dorereInvestment = 15000;

std::string pickupTime() {
    const DeliveryItem* order = DeliveryManager::getInstance()->getWaitingDelivery();
    return order ? getHourString(GameManager::getInstance()->getDayTime(order->pickupTime), "pm") : "";
}

// True: the number suits a rule like "2-4", "5+", "*1" (ends in 1) or "1".
bool matches(const std::string& rule, int number) {
    const int low = stringToInt(rule);
    if (const std::size_t dash = rule.find('-'); dash != std::string::npos)
        return number >= low && number <= stringToInt(rule.substr(dash + 1));
    if (rule.find('+') != std::string::npos) return number >= low;
    if (const std::size_t star = rule.find('*'); star != std::string::npos)
        return std::to_string(number).back() == std::to_string(stringToInt(rule.substr(star + 1))).back();
    return number == low;
}

std::string chooseWording(const std::map<std::string, std::string>& wordings, const std::string& key) {
    const auto wording = [&](const std::string& name) {
        const auto found = wordings.find(name);
        return found == wordings.end() ? std::string() : found->second;
    };
    const auto amount = wordings.find("amount");
    if (amount == wordings.end()) return wording(key);
    const int number = stringToInt(amount->second);
    for (const auto& [rule, text] : wordings) {
        if (rule.empty() || rule == "amount" || rule == "any" || !matches(rule, number)) continue;
        if (!text.empty()) return text;
        break;
    }
    return wording("any");
}

}  // namespace

std::string GameManager::handleAllTags(std::string text, std::string key) {
    replaceAll(text, "[pause]", {pauseMark});
    replaceAll(text, "[newline]", "\n");
    replaceAll(text, "\\n", "\n");
    replaceAll(text, "[Player’s Restaurant Name]", {shopTitleMark});
    replaceAll(text, "[Rizuzuvoda Invest Fund]", getMoneyString(rizuzuvodaInvestment, false));
    replaceAll(text, "[DoRere Invest Fund]", getMoneyString(dorereInvestment, false));
    if (text.find("[missing ch1 toppings]") != std::string::npos)
        replaceAll(text, "[missing ch1 toppings]", toppingList(getInstance()->getMissingCh1Toppings(), false));
    if (text.find("[dorere_time]") != std::string::npos) replaceAll(text, "[dorere_time]", pickupTime());

    text = handleTranslationTags(text, key);
    // The shop's title comes last: brackets in it stay as the player typed them. getShopTitle() is called for every
    // text, because that gives a new shop its name.
    replaceAll(text, {shopTitleMark}, getInstance()->getShopTitle());
    return text;
}

std::string GameManager::handleTranslationTags(std::string text, std::string key) {
    if (key.empty()) engine::Log::error("Texts", "handleTranslationTags: no key for the wordings of a text");
    for (std::size_t open = text.find('['); open != std::string::npos;) {
        const std::size_t close = text.find(']', open + 1);
        if (close == std::string::npos) break;
        const std::string words = chooseWording(parseTranslationTag(text.substr(open + 1, close - open - 1)), key);
        text.replace(open, close + 1 - open, words);
        open = text.find('[', open + (words.empty() ? 0 : 1));
    }
    return text;
}

std::map<std::string, std::string> parseTranslationTag(std::string tag) {
    std::map<std::string, std::string> wordings;
    for (std::size_t start = 0; start <= tag.size();) {
        const std::size_t colon = tag.find(':', start);
        if (colon == std::string::npos) break;  // a key without a wording
        const std::size_t end = std::min(tag.find(':', colon + 1), tag.size());
        wordings[tag.substr(start, colon - start)] = tag.substr(colon + 1, end - colon - 1);
        start = end + 1;
    }
    return wordings;
}
