/*
 * Turns a score, or the patience that is left, into a customer's mood and words. reactionTo takes
 * its lines from the customer's own details, and if the line is empty, wordsFor can make one up
 * and add it to the dialogue. How high a score must be depends on who the guest is and, for
 * ordinary ones, on the difficulty. moodForPatience looks only at the wait.
 */
#include "Customers/Reaction.h"

#include "Content/DynamicDifficultySystem.h"
#include "Content/GameManager.h"
#include "Customers/DialogueSystem.h"
#include "Engine/System/Random.h"
#include "Profile/PlayerProfile.h"
#include "Shell/Clock.h"
#include "Shell/Wording.h"
#include "Texts/FreshLine.h"

namespace {

constexpr int strictScore = 90;
// For stewards and Zovozazizo, whose story must not get harder: the same at every difficulty.
constexpr int storyGoodScore = 70, storyFairScore = 50;

// Picks one of the lines in "one/another/a third" at random.
std::string oneOf(const std::string& lines) {
    TableRow all;
    split(lines, "/", all);
    return all.empty() ? lines : all[engine::randomBelow(std::uint32_t(all.size()))];
}

}  // namespace

Reaction reactionTo(const CustomerDetails& customer, float score, bool strict) {
    if (customer.dialogueId == zezAfterMatch) {
        const bool usedVial = PlayerProfile::getInstance()->getChapter3VialUse();
        return {usedVial ? CustomerMood::normal : CustomerMood::mad,
                std::string(zezAfterMatch) + (usedVial ? "_reaction_serum_yes" : "_reaction_serum_no")};
    }
    const bool isChallenge = customer.questId == "Zovozazizo" || customer.questId == "Steward";
    const DynamicDifficultySystem* difficulty = DynamicDifficultySystem::getInstance();
    // A challenge goes before `strict`. With `strict` both bounds are 90, so there is no reaction
    // in between: 89 makes him mad, 90 pleases him.
    const int good = isChallenge ? storyGoodScore : strict ? strictScore : difficulty->goodScore();
    const int fair = isChallenge ? storyFairScore : strict ? strictScore : difficulty->fairScore();

    Reaction reaction{CustomerMood::mad, oneOf(customer.reactionBad)};
    if (score >= float(good))
        reaction = {CustomerMood::normal, oneOf(customer.reactionGood),
                    customer.questId != "Vorerava" && customer.specialVisit && customer.questRatio < 0};
    else if (score >= float(fair))
        reaction = {CustomerMood::irritated, oneOf(customer.reactionMediocre)};
    // Only the face changes; the line still follows the score.
    if (customer.questId == "ItemBarter") reaction.mood = CustomerMood::normal;
    return reaction;
}

std::string wordsFor(float score, float patience, const std::string& complaint) {
    std::string text = freshLine([score] { return GameManager::getInstance()->getStockResponseText(int(score)); });
    // One customer in four may mention the wait. With 0.4 or more of his patience left, the remark
    // comes back empty.
    if (engine::randomBelow(4) == 0)
        addSentence(text, GameManager::getInstance()->getPatienceResponseText(int(score), patience));
    return DialogueSystem::getInstance()->addGeneratedPhrase(complaint.empty() ? text : complaint, {}, {});
}

// A bound belongs to the worse mood: exactly 0.5 is irritated, exactly 0.2 mad.
CustomerMood moodForPatience(float patience) {
    return patience > 0.5f ? CustomerMood::normal : patience > 0.2f ? CustomerMood::irritated : CustomerMood::mad;
}
