// Who comes into the castle, and what happens when he leaves it.
#include "Castle/DraculaCastleLayer.h"
#include "Content/GameManager.h"
#include "Counter/VisitorDetails.h"
#include "Customers/Character.h"
#include "Engine/System/Log.h"
#include "Engine/System/Random.h"
#include "Profile/PlayerProfile.h"
#include "Quests/QuestSystem.h"
#include "Shop/ShopInteriorController.h"

namespace {

// Key of the scheduled wait between two guests.
constexpr char nextGuest[] = "next guest";
// Besides being Dracula's closing line, this tells `showDracula` that the presents are due even if
// he can't come.
constexpr char allServed[] = "dracula_event_completed";

// `randomBelow(2)` gives 0 or 1, so the line ends in 1 or 2: "dracula_event_lose_encourage_"
// becomes "dracula_event_lose_encourage_2", for example.
std::string oneOfTwo(const std::string& line) {
    return line + std::to_string(1 + engine::randomBelow(2));
}

}  // namespace

// ======== Coming

void DraculaCastleLayer::callNextGuest() {
    scheduleOnce(nextGuest, GameManager::getInstance()->getCustomerDelayForDay(day_),
                 [this](float) { receiveNextGuest(); });
}

// The introduction is used up first, one visit per call, and doesn't start the clock. After that
// each call takes one guest from the plan.
void DraculaCastleLayer::receiveNextGuest() {
    if (!introduction_.empty()) {
        // A copy, because erasing the first entry would leave a reference to it dangling. As the
        // entry is gone before `receive`, a visitor who can't come isn't tried again.
        const QuestItem visit = introduction_.front();
        introduction_.erase(introduction_.begin());
        if (!receive(customerForVisit(visit))) goOn();
        return;
    }
    // From now on the guests lose patience.
    timeRunning_ = true;
    const GuestPlan::Guest guest = plan_.next();
    if (!receive(guest.visit ? customerForVisit(*guest.visit) : ordinaryGuest(guest.orderKind))) goOn();
}

CustomerDetails DraculaCastleLayer::ordinaryGuest(int orderKind) {
    GameManager* game = GameManager::getInstance();
    game->buildDialogsPoolChapterRelated(orderKind, toppings_);
    CustomerDetails details = game->getCustomer(day_, false, 0);
    details.specialVisit = false;
    return details;
}

// On false nobody stands at the counter and nothing further is scheduled, so the caller has to
// move the night on itself.
bool DraculaCastleLayer::receive(const CustomerDetails& details) {
    Character* guest = Character::create(details, this);
    if (!guest) {
        engine::Log::error("Castle", "%s can't come", details.skin.c_str());
        return false;
    }
    shop()->attachCustomer(guest, false, false);
    letIn(guest);
    return true;
}

void DraculaCastleLayer::showDracula(const std::string& line) {
    if (Character* guest = customer()) {
        if (guest->details().questId == castleHost) guest->say(DialogueSystem::getInstance()->getDialogueItem(line));
        return;
    }
    // One quest serves for all of Dracula's lines: the line to say is put into this local copy of
    // it.
    auto visits =
        QuestSystem::getInstance()->getQuestsForCondition(QuestAppearenceTime::PRE, {"dracula_castle_return"});
    if (!visits.empty()) {
        visits.front().orderDialogue = line;
        if (receive(customerForVisit(visits.front()))) return;
    }
    // Without Dracula nobody would lead on to the presents, so the closing line opens them
    // directly.
    line == allServed ? onDraculaShowWinLayer() : goOn();
}

// ======== Going

void DraculaCastleLayer::dismissCustomer(bool unserved) {
    // Read now, because the callback is meant for the time when the guest has left.
    const std::string name = customer() ? customer()->details().questId : "";
    sendAway([this, name, unserved] {
        night_.guestLeft(name, !unserved);
        goOn();
    });
}

// Takes one step at a time: `night_` picks what comes next from the coins left and whether the
// plan is over. Lighting a pumpkin calls this again, so several steps can follow one guest before
// the next is called.
void DraculaCastleLayer::goOn() {
    switch (night_.next(PlayerProfile::getInstance()->getHalloweenCoins(), plan_.isOver())) {
        case AfterGuest::encouragement:
            return showDracula(oneOfTwo("dracula_event_lose_encourage_"));
        case AfterGuest::outOfCoins:
            return askForCoins();
        case AfterGuest::remark:
            return showDracula(night_.remark());
        case AfterGuest::pumpkin:
            // Counted from zero: when the third pumpkin has been earned, 2 is passed.
            return shop()->lightPumpkin(night_.pumpkins() - 1, [this] {
                celebratePumpkin();
                goOn();
            });
        case AfterGuest::nextGuest:
            return callNextGuest();
        case AfterGuest::closingVisit:
            // Stopped before Dracula comes in for the closing visit, which isn't played against
            // the clock.
            timeRunning_ = false;
            return showDracula(allServed);
    }
}
