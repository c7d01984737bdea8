/*
 * Sorts the day's special visits into queues in `plan`, then hands out one customer per call of
 * `next`. The opening queue empties before the clock starts; after it come first visits, the
 * courier, timed visits and topping hints, and an ordinary customer when none of these is due.
 * Whatever is handed out leaves its queue, so the same entry never comes twice. `nextMissed` and
 * `nextLate` serve those whom `next` doesn't: visits that can't wait for another day, and the late
 * queue. `plan` has to come first, because it sets the times that `next` compares with the clock.
 */
#include "Counter/DayVisitors.h"

#include <algorithm>

#include "Content/DeliveryManager.h"
#include "Content/GameManager.h"
#include "Counter/DayClock.h"
#include "Counter/VisitorDetails.h"
#include "Engine/System/Log.h"
#include "Engine/System/Random.h"
#include "Profile/PlayerProfile.h"
#include "Quests/QuestManager.h"
#include "Quests/QuestSystem.h"

namespace {

constexpr char lookalikeSkin[] = "m038";  // looks like the delivery man, so no customer wears it in the first days
constexpr int usualDeliveryLine = 3;

void append(std::vector<QuestItem>& list, const std::vector<QuestItem>& visits) {
    list.insert(list.end(), visits.begin(), visits.end());
}

constexpr char questReminder[] = "landlord_quest";

bool comesOnlyToday(const QuestItem& visit) {
    // A last day of 0 or less means that the visit has no date. Random characters don't count as
    // dated even if they have one.
    const bool hasDate = visit.lastDay > 0 && !QuestSystem::isRandomCharacter(visit);
    const bool judgesFinal = visit.id == "Judge" && GameManager::getInstance()->ch3FinaleContender;
    return hasDate || judgesFinal || QuestSystem::holdsOnlyToday(visit.condition);
}

std::size_t drawIndex(std::size_t count) {
    return engine::randomBelow(std::uint32_t(count));
}

}  // namespace

void DayVisitors::plan(int day, float dayLength, const std::vector<std::string>& tags) {
    QuestSystem* quests = QuestSystem::getInstance();
    day_ = day;
    if (!PlayerProfile::getInstance()->getPurchasedItems().empty() && !quests->comesAlone()) {
        opening_.push_back(deliveryManVisit(day == 2 ? 1 : day == 3 ? 2 : usualDeliveryLine));
        deliveryBefore_ = true;
    }
    append(opening_, quests->getQuestsForDay(day, QuestAppearenceTime::PRE, tags));
    first_ = quests->getQuestsForDay(day, QuestAppearenceTime::FIRST, tags);
    timed_ = quests->getQuestsForDay(day, QuestAppearenceTime::DURING_FIRST, tags);
    append(timed_, quests->getQuestsForDay(day, QuestAppearenceTime::DURING, tags));
    // The extra 1 leaves a gap before closing time and avoids a division by 0 when nobody is
    // planned. In a day of 180 seconds two visits fall due after 60 and 120.
    visitStep_ = nextVisitAt_ = dayLength / float(timed_.size() + 1);
    for (const auto* visits : {&first_, &timed_})
        for (const QuestItem& visit : *visits)
            if (comesOnlyToday(visit)) onlyToday_.insert(visit.id);

    // No other customer may look like these visitors today.
    quests->resetSkinsHistory();
    if (day < 4) quests->addSkinToHistory(lookalikeSkin);
    for (const auto* visits : {&opening_, &timed_, &first_})
        for (const QuestItem& visit : *visits) {
            quests->addSkinToHistory(visit.skin);
            engine::Log::info("Counter", "%s comes today", visit.id.c_str());
        }

    planHints(day);
    hintStep_ = nextHintAt_ = dayLength / float(hints_.size() + 1);
}

void DayVisitors::planHints(int day) {
    GameManager* game = GameManager::getInstance();
    for (const ToppingHint& hint : game->getToppingHints()) {
        if (hint.day != day) continue;
        std::vector<Topping> missing;
        // Only toppings that the player can't use yet are worth a hint. An empty list must be
        // skipped, as there would be nothing to draw from.
        std::copy_if(hint.toppings.begin(), hint.toppings.end(), std::back_inserter(missing),
                     [game](Topping topping) { return !game->toppingAvailable(topping); });
        if (missing.empty()) continue;
        // Draws anew each time, so one topping may be hinted at several times a day.
        for (int i = 0; i < hint.count; ++i) hints_.push_back(missing[drawIndex(missing.size())]);
    }
}

CustomerDetails DayVisitors::take(std::vector<QuestItem>& visits, std::size_t index) {
    const auto visit = visits.begin() + std::ptrdiff_t(index);
    // The customer is made before the erasure, which invalidates `visit`.
    const CustomerDetails customer = customerForVisit(*visit);
    visits.erase(visit);
    return customer;
}

// If no recipe is known any more for a delivery's pizzas, settles it without the courier: otherwise he would come again
// and again.
std::optional<CustomerDetails> DayVisitors::courier() {
    DeliveryManager* deliveries = DeliveryManager::getInstance();
    const DeliveryItem* delivery = deliveries->getWaitingDelivery();
    if (!delivery) return std::nullopt;
    CustomerDetails customer = customerForDelivery(*delivery);
    if (customer.pizzas.empty()) {
        engine::Log::warning("Counter", "Nobody knows the pizzas of delivery %d", delivery->id);
        deliveries->completeCurrentOrder();
        return std::nullopt;
    }
    QuestSystem::getInstance()->addSkinToHistory(customer.skin);
    return customer;
}

CustomerDetails DayVisitors::next(DayClock& clock, bool withCourier) {
    GameManager* game = GameManager::getInstance();
    // Drops the landlady's reminder of a quest's reward if the player has collected it this morning.
    if (!QuestManager::getInstance()->getQuestCompleted())
        std::erase_if(opening_, [](const QuestItem& visit) { return visit.orderDialogue == questReminder; });
    if (!opening_.empty()) return take(opening_);
    // Reached on each call once the opening visitors are gone, so it also sets a stopped clock
    // going again, unless the shop is closed.
    clock.setRunning(true);
    if (!first_.empty()) return take(first_);
    if (withCourier)
        if (const auto customer = courier()) return *customer;
    // In the first day's lesson and the last competition of chapter 3 visitors don't wait for their time.
    const bool oneAfterAnother = day_ == 1 || game->ch3FinaleContender;
    if (!timed_.empty() && (oneAfterAnother || clock.elapsed() > nextVisitAt_)) {
        // Counts on from the planned time, not from now, so that a delay doesn't push back the
        // rest. With a step of 60 and the clock already at 130, the visits due at 60 and 120 come
        // one right after the other.
        nextVisitAt_ += visitStep_;
        return take(timed_);
    }
    if (!hints_.empty() && clock.elapsed() > nextHintAt_) {
        nextHintAt_ += hintStep_;
        // Hints are taken in random order; otherwise all those from one entry of the table would
        // come in a row.
        const auto hint = hints_.begin() + std::ptrdiff_t(drawIndex(hints_.size()));
        const CustomerDetails customer = customerForHint(*hint);
        hints_.erase(hint);
        return customer;
    }
    CustomerDetails customer = game->getCustomer(day_, true, 0);
    customer.specialVisit = false;
    return customer;
}

std::optional<CustomerDetails> DayVisitors::nextMissed() {
    for (auto* visits : {&first_, &timed_})
        for (std::size_t i = 0; i < visits->size(); ++i)
            if (comesOnlyToday((*visits)[i])) return take(*visits, i);
    return std::nullopt;
}

std::optional<CustomerDetails> DayVisitors::nextLate() {
    if (late_.empty()) return std::nullopt;
    return take(late_);
}

void DayVisitors::addLate(const std::vector<QuestItem>& visits) {
    append(late_, visits);
}

void DayVisitors::addDeliveryMan(bool dayRuns) {
    // Two flags, one for each side of opening time, allow the delivery man once before and once
    // after the day's business. `plan` may have set the first already, and then a further request
    // for the morning adds nobody.
    bool& comes = dayRuns ? deliveryAfter_ : deliveryBefore_;
    if (comes) return;
    comes = true;
    (dayRuns ? late_ : opening_).push_back(deliveryManVisit(usualDeliveryLine));
}

void DayVisitors::bringForward() {
    // Makes the next timed visit due at once. With a step of 60, the first visit moves from 60 to
    // -0.5, which even a clock at 0 has passed; the second moves from 120 to 59.5, and the first
    // came only after 60. The half second is needed because `next` asks for a time later than the
    // planned one.
    nextVisitAt_ -= visitStep_ + 0.5f;
}

void DayVisitors::drop(const std::vector<std::string>& ids) {
    // Visits in `opening_` and `first_` stay, even if their ids are listed.
    for (auto* visits : {&timed_, &late_})
        std::erase_if(*visits, [&ids](const QuestItem& visit) {
            return std::find(ids.begin(), ids.end(), visit.id) != ids.end();
        });
}
