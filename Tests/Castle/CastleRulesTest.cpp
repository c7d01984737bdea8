// Who comes to the castle, what happens after each guest, and when a new ticket comes.
#include <gtest/gtest.h>

#include <set>

#include "Castle/CastleNight.h"
#include "Castle/CastleTickets.h"
#include "Castle/DraculaCastlePayToContinueLayer.h"
#include "Castle/GuestPlan.h"
#include "Engine/System/Clock.h"
#include "PlayedGame.h"
#include "Shell/Clock.h"

namespace {

// For each of the 13 steps, the guests who may come. Numbers from 2 on are scripted visits, -1 and
// -2 are ordinary orders of kind 1 and 2. Eight steps are scripted and five ordinary, which the
// first test counts.
constexpr char castlesOwn[] =
    "[0:[3,6,10,13,18,21],1:[-1],2:[3,6,10,13,18,21],3:[-1],4:[4,5,7,8,11,14,15,17,20],5:[-2],"
    "6:[4,5,7,8,11,14,15,17,20],7:[-2],8:[4,5,7,8,11,14,15,17,20],9:[-2],10:[2,9,12,16,19],11:[2,9,12,16,19],"
    "12:[2,9,12,16,19]]";

// Twenty scripted visits by four different monsters.
std::vector<QuestItem> monsters() {
    // The dialogue is the number by which a plan names the visit, from 2 to 21. Every fourth one
    // belongs to the same monster: 5 and 9 are both "monster 3".
    std::vector<QuestItem> visits(20);
    for (std::size_t i = 0; i < visits.size(); ++i) {
        visits[i].id = "monster " + std::to_string(i % 4);
        visits[i].orderDialogue = std::to_string(i + 2);
    }
    return visits;
}

// Lists the plan's guests in their order: "7" is a scripted guest, "order 2" an ordinary one.
std::vector<std::string> guestsOf(GuestPlan plan) {
    std::vector<std::string> guests;
    while (!plan.isOver()) {
        const GuestPlan::Guest guest = plan.next();
        guests.push_back(guest.visit ? guest.visit->orderDialogue : "order " + std::to_string(guest.orderKind));
    }
    return guests;
}

}  // namespace

TEST(GuestPlan, EachMonsterComesAtMostOnceANight) {
    // The guests are drawn at random, so one night would prove little.
    for (int night = 0; night < 200; ++night) {
        GuestPlan plan(monsters());
        EXPECT_EQ(plan.text(), castlesOwn);
        std::set<std::string> seen;
        std::string before;
        int ordinary = 0;
        while (!plan.isOver()) {
            const GuestPlan::Guest guest = plan.next();
            if (!guest.visit) {
                // Steps 1 and 3 are of the first kind, steps 5, 7 and 9 of the second.
                EXPECT_EQ(guest.orderKind, ordinary++ < 2 ? 1 : 2);
                // An ordinary guest in between separates two monsters, so the same one may come
                // again after him.
                before.clear();
                continue;
            }
            EXPECT_TRUE(seen.insert(guest.visit->orderDialogue).second);
            EXPECT_NE(guest.visit->id, before) << "the same monster twice in a row";
            before = guest.visit->id;
        }
        EXPECT_EQ(seen.size(), 8u);
    }
}

TEST(GuestPlan, FollowsAListAndFillsWhatIsEmpty) {
    using Guests = std::vector<std::string>;
    EXPECT_EQ(guestsOf(GuestPlan(monsters(), {5, -1, 7})), (Guests{"5", "order 1", "7"}));
    // A visit is used once. When the list has nothing else to offer, an ordinary guest fills the
    // step.
    EXPECT_EQ(guestsOf(GuestPlan(monsters(), {7, 7})), (Guests{"7", "order 1"}));
    // There are no visits 0 and 99, so these steps are filled like empty ones.
    EXPECT_EQ(guestsOf(GuestPlan(monsters(), {0, 99, -2})), (Guests{"order 1", "order 1", "order 2"}));
    GuestPlan mixed(monsters(), {5, 9});  // 5 and 9 are the same monster: it may come twice, as there is no other
    // 9 is one of eight entries, yet it must come each time: ordinary guests are taken only if no
    // scripted one is left.
    ASSERT_TRUE(mixed.read("[1:[9,-1,-1,-1,-1,-1,-1,-1]]"));
    EXPECT_EQ(guestsOf(mixed), (Guests{"5", "9"}));
    EXPECT_EQ(guestsOf(GuestPlan(std::vector<QuestItem>())).size(), 13u) << "a night without any scripted guest";
}

TEST(GuestPlan, IsReadWholeOrNotAtAll) {
    GuestPlan plan(monsters());
    for (const char* broken : {"", "[", "[]", "[1]", "[1:5]", "[1:[5]", "[1:[5],]", "[1:[5]]x", "[1:[a]]",
                               "[1:[5];2:[6]]", "[1:[99999999999]]", "1:[5]"}) {
        EXPECT_FALSE(plan.read(broken)) << broken;
        EXPECT_EQ(plan.text(), castlesOwn) << broken;
    }
    // The steps may stand in any order and a list may be empty. Step 13 lies behind the last one,
    // 12, and is passed over without making the text invalid.
    EXPECT_TRUE(plan.read("[1:[5],12:[-2],3:[],13:[4]]"));
    EXPECT_EQ(plan.size(), 13);
    EXPECT_NE(plan.text().find(",1:[5],"), std::string::npos);
    EXPECT_NE(plan.text().find(",3:[],"), std::string::npos);
    EXPECT_TRUE(plan.text().ends_with(",12:[-2]]"));
    GuestPlan copy(monsters());
    EXPECT_TRUE(copy.read(plan.text()));
    EXPECT_EQ(copy.text(), plan.text());
}

TEST(CastleNight, TellsWhatFollowsAGuest) {
    CastleNight night(3, 1000);
    night.guestLeft("Dracula", true);
    EXPECT_EQ(night.next(0, false), AfterGuest::nextGuest) << "the host is no guest";
    // Of three guests none has left yet. Each takes a third of the six hours, which gives 2:00
    // after the first and 6:00 after the last.
    EXPECT_EQ(night.time(), "0:00");

    night.noteScore("", 90, 1);
    night.guestLeft("", true);
    // Each call takes one step from what follows the guest, so the pumpkin comes once and the next
    // call moves on.
    EXPECT_EQ(night.next(0, false), AfterGuest::pumpkin);
    EXPECT_EQ(night.next(0, false), AfterGuest::nextGuest);
    EXPECT_EQ(night.time(), "2:00");

    // After a bad pizza Dracula first encourages the player. Then a pumpkin is lit, as for every guest who was served.
    night.noteScore("Witch", 89.9f, 2);
    night.guestLeft("Witch", true);
    // The encouragement goes ahead of the missing coins. With 0 in the next call there is no debt
    // left to ask about.
    EXPECT_EQ(night.next(-5, false), AfterGuest::encouragement);
    EXPECT_EQ(night.next(0, false), AfterGuest::pumpkin);
    EXPECT_EQ(night.next(0, false), AfterGuest::nextGuest);

    // He leaves without a pizza: there is no pumpkin and he isn't counted as served, but the clock
    // moves on.
    night.guestLeft("", false);
    EXPECT_EQ(night.next(0, true), AfterGuest::encouragement) << "nobody leaves hungry";
    EXPECT_EQ(night.next(0, true), AfterGuest::closingVisit);
    EXPECT_EQ(night.time(), "6:00");
    EXPECT_EQ(night.served(), 2);

    night.noteContinue(2);
    night.noteContinue(3);
    EXPECT_TRUE(night.add(CastleBooster::chalice));
    EXPECT_FALSE(night.add(CastleBooster::chalice));
    night.add(CastleBooster::spellbook);
    const auto record = night.end(CastleNight::Result::won, 2000);
    ASSERT_TRUE(record);
    EXPECT_EQ(record->text1, "2,3");
    EXPECT_EQ(record->text2, "TIPS_JAR, OMNI_AUTO_BUDDY");
    // 89.9 is recorded as 90, though it counted as a bad pizza above: the limit is applied to the
    // exact score.
    EXPECT_EQ(record->values, (std::vector<std::uint32_t>{90, 90}));
    EXPECT_FALSE(night.end(CastleNight::Result::lost, 2001)) << "one record a night";
}

TEST(CastleNight, CoinsAndRemarksComeOncePerGuest) {
    int remarks = 0;
    for (int i = 0; i < 1000; ++i) {
        CastleNight night(13, 0);
        night.guestLeft("Werewolf", true);
        AfterGuest next = night.next(0, false);
        if (next == AfterGuest::remark) {
            ++remarks;
            EXPECT_EQ(night.remark(), "dracula_after_werewolf");
            // For the remark Dracula himself comes to the counter. When he leaves, the sequence
            // goes on where it was, without a second remark.
            night.guestLeft("Dracula", true);
            next = night.next(0, false);
        }
        EXPECT_EQ(next, AfterGuest::pumpkin);
    }
    // A remark follows about 6 guests in 10. In 1000 nights the usual deviation is about 15, so 80
    // leaves room for chance.
    EXPECT_NEAR(remarks, 600, 80);

    CastleNight night(13, 0);
    night.guestLeft("Werewolf", true);
    EXPECT_EQ(night.next(-1, false), AfterGuest::outOfCoins);
    // The question about coins doesn't use up the pumpkin, which follows as soon as there are
    // coins again.
    EXPECT_EQ(night.next(1, false), AfterGuest::pumpkin);
}

TEST(CastleNight, GoingOnCostsTwiceAsMuchEachTime) {
    const auto price = DraculaCastlePayToContinueLayer::priceOf;
    EXPECT_EQ(price(0), 5000);
    EXPECT_EQ(price(2), 20000);
    EXPECT_EQ(price(18), 1310720000);
    // 5000 doubled 19 times is 2621440000, more than an int can hold, so the price stops at the
    // largest one.
    EXPECT_EQ(price(19), 2147483647);
    EXPECT_EQ(price(100), 2147483647);
}

class CastleTickets : public PlayedGame {
protected:
    // Counts from the game's present time; negative seconds set the clock back.
    void pass(int seconds) { engine::Clock::set(unixTime() + seconds); }
};

TEST_F(CastleTickets, OneAnHourUpToThree) {
    launch();
    EXPECT_EQ(castleTickets::text(), "3/3");
    EXPECT_TRUE(castleTickets::spend());
    EXPECT_EQ(castleTickets::secondsToNext(), 3600u);
    pass(600);
    EXPECT_TRUE(castleTickets::spend());
    EXPECT_EQ(castleTickets::secondsToNext(), 3000u) << "the second doesn't start the hour anew";
    // 4200 seconds after the first ticket was spent: one hour has brought a ticket, and 600
    // seconds of the next have passed, so 3000 remain.
    pass(3600);
    castleTickets::refill();
    EXPECT_EQ(castleTickets::text(), "2/3");
    EXPECT_EQ(castleTickets::secondsToNext(), 3000u);
    pass(9 * 3600);
    castleTickets::refill();
    EXPECT_EQ(castleTickets::text(), "3/3");
    // The limit of three holds for refilling; tickets above it are neither taken away nor added
    // to.
    profile->setDraculaCastleTickets(5);
    castleTickets::refill();
    EXPECT_EQ(castleTickets::text(), "5/3") << "presents may be more";
    for (int i = 0; i < 5; ++i) EXPECT_TRUE(castleTickets::spend());
    EXPECT_FALSE(castleTickets::spend());
    EXPECT_EQ(castleTickets::text(), "0/3");
}

TEST_F(CastleTickets, ComeInAnHourThoughTheDateWasAhead) {
    launch();
    pass(300 * 86400);
    castleTickets::spend();
    // The hour now seems to have begun 300 days in the future. Refilling has to start it anew from
    // the present, or the next ticket would take that long.
    pass(-300 * 86400);
    castleTickets::refill();
    EXPECT_EQ(castleTickets::secondsToNext(), 3600u);
    pass(3600);
    castleTickets::refill();
    EXPECT_EQ(castleTickets::text(), "3/3");
}

TEST_F(CastleTickets, ADroppedDayGivesNoHourTwice) {
    launch();
    castleTickets::spend();
    castleTickets::spend();
    profile->SwitchToShadowCopy();
    // One ticket is left, and 3700 seconds bring one more. After the day is dropped the same hour
    // may be counted again from the old state, but not on top: 2, not 3.
    pass(3700);
    castleTickets::refill();
    EXPECT_EQ(castleTickets::count(), 2);
    profile->SwitchToGeneral(false);
    castleTickets::refill();
    EXPECT_EQ(castleTickets::count(), 2);
}
