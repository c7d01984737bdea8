/*
 * Puts all 128 combinations of seven yes-or-no facts to winningGame() and compares its verdict
 * with that of the table row that fits. A loop turns a number into facts, once as letters to look
 * up the row and once as arguments of the call, so both must keep the same order.
 */
#include "Server/WinningGame.h"

#include <gtest/gtest.h>

#include <algorithm>
#include <string>

namespace {

// The facts stand in the order of GamesAtHand: y is yes, n is no, and a dot is either.
struct Case {
    const char* story;
    const char* facts;
    Verdict verdict;
};
// No two rows fit the same facts, and together they cover all 128 combinations, so their order
// doesn't matter. A new row that overlaps an older one has no effect if it stands below it,
// because the search takes the first that fits.
constexpr Case cases[] = {
    {"he signs in for the first time", "n..n.n.", Verdict::keep},
    {"he has played on since the copy was made", "ny.yyn.", Verdict::keep},
    {"he has begun anew without signing in, and come further than in his old game", "nyyynn.", Verdict::keepBoth},
    {"... and hasn't come further", "nynynny", Verdict::takeCopy},
    {"... and stands in his night shop", "nynynnn", Verdict::wait},
    {"his tablet has played on", "nnny.ny", Verdict::takeCopy},
    {"... while he stands in his night shop", "nnny.nn", Verdict::wait},
    {"his tablet has played on, but not as far as this phone", "nnyy.ny", Verdict::ask},
    {"... while he stands in his night shop", "nnyy.nn", Verdict::wait},
    {"his sister has played on this phone, and he elsewhere", "y..y.ny", Verdict::takeCopy},
    {"... and he nowhere", "y..n.ny", Verdict::keep},
    {"his sister's night shop is open", "y....nn", Verdict::wait},
    {"his last days were played on this phone, before hers", ".....yy", Verdict::takeKept},
    {"... and her night shop is open", ".....yn", Verdict::wait},
};

// Reads as many letters of the pattern as there are facts, so a pattern needs at least seven.
bool fits(const std::string& facts, const Case& each) {
    return std::equal(facts.begin(), facts.end(), each.facts,
                      [](char fact, char wanted) { return wanted == '.' || fact == wanted; });
}

}  // namespace

TEST(WinningGame, IsClearWhateverHasHappened) {
    for (unsigned number = 0; number < 128; ++number) {
        // Bit 0 is the first fact: 9 has bits 0 and 3 set and gives "ynnynnn", which fits
        // "y....nn".
        const auto is = [number](int fact) { return (number >> fact & 1) != 0; };
        std::string facts;
        for (int fact = 0; fact < 7; ++fact) facts += is(fact) ? 'y' : 'n';
        const auto* expected =
            std::find_if(std::begin(cases), std::end(cases), [&](const Case& each) { return fits(facts, each); });
        ASSERT_NE(expected, std::end(cases)) << facts;
        EXPECT_EQ(int(winningGame({is(0), is(1), is(2), is(3), is(4), is(5), is(6)})), int(expected->verdict))
            << expected->story << ": " << facts;
    }
}
