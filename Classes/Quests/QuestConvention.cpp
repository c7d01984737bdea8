// Picks the judges and attendees of the pizza convention. Their words and looks, and the judges' reactions, are dealt
// like shuffled cards.
#include "Content/Chapter3Story.h"
#include "Content/GameManager.h"
#include "Engine/System/Random.h"
#include "Profile/PlayerProfile.h"
#include "Quests/QuestSystem.h"

namespace {

constexpr std::uint32_t guestChance = 80;  // in a hundred

std::string reaction(const char* mood, ShuffledStack<int>& numbers) {
    return "pcjudge_reaction_" + std::string(mood) + "_0" + std::to_string(numbers.deal());
}

void dress(QuestItem& visit, ShuffledStack<std::string>& skins) {
    visit.skin = skins.deal();
    visit.gender = visit.skin[0] == 'f' ? "f" : "m";
}

}  // namespace

QuestItem QuestSystem::getRandomPJ() {
    if (judges_.cards().empty()) return {};
    QuestItem judge;
    // If the shop can't make any judge's order, the last judge dealt comes all the same.
    for (std::size_t i = 0; i <= judges_.cards().size(); ++i) {
        judge = judges_.deal();
        if (isToppingsAvailableForOrder(judge)) break;
    }
    dress(judge, judgeSkins_);
    judge.reactionGood = reaction("good", goodReactions_);
    judge.reactionMediocre = reaction("mediocre", mediocreReactions_);
    judge.reactionBad = reaction("bad", badReactions_);
    return judge;
}

QuestItem QuestSystem::getRandomPA(bool filterByOrder, bool wantsOrder) {
    if (attendees_.cards().empty()) return {};
    QuestItem guest, nextBest;
    bool found = false;
    // Deals at most the rest of the stack and then a full one: by then every attendee has had a turn.
    for (std::size_t asks = attendees_.left() + attendees_.cards().size(); asks > 0 && !found; --asks) {
        QuestItem dealt = attendees_.deal();
        if (!conditionPassed(dealt.condition, {})) continue;
        nextBest = dealt;
        if (filterByOrder && dealt.orders.empty() == wantsOrder) continue;
        guest = std::move(dealt);
        found = isToppingsAvailableForOrder(guest);
    }
    if (guest.id.empty()) guest = std::move(nextBest);
    if (guest.id.empty()) return {};
    dress(guest, attendeeSkins_);
    return guest;
}

void QuestSystem::addConventionCrowd(std::vector<QuestItem>& visits) {
    const PlayerProfile* profile = PlayerProfile::getInstance();
    const int progress = profile->getChapter3Progress(), rank = profile->getChapter3Ranking();
    const auto add = [&visits](QuestItem visit, bool first = false) {
        if (!visit.id.empty()) visits.insert(first ? visits.begin() : visits.end(), std::move(visit));
    };
    if (progress == chapter3::derovoz) {
        if (!GameManager::getInstance()->ch3FinaleContender) return;
        // Starts with full stacks, so that six different judges come, however often the player begins this day.
        judges_.reset();
        judgeSkins_.reset();
        for (auto* lines : {&goodReactions_, &mediocreReactions_, &badReactions_}) lines->reset();
        for (int i = 0; i < chapter3::derovozJudges; ++i) add(getRandomPJ(), true);
        return;
    }
    const bool judgesDay = (profile->getCurrentDay() - profile->getChapter3StartedDay()) % 2 == 1;
    if (progress >= chapter3::shrimpAnnounced && progress < chapter3::eveOfDerovoz && rank >= 11 && judgesDay) {
        add(getRandomPJ());
    } else if (chapter3::isConventionOpen(progress)) {
        for (const bool wantsOrder : {true, false, true, true, false, true}) add(getRandomPA(true, wantsOrder));
    } else if (progress >= chapter3::attendeesCome && engine::randomBelow(100) < guestChance) {
        add(getRandomPA(false, false));
    }
}
