// What people say, word for word.
#include <algorithm>
#include <map>
#include <set>

#include "Content/Chapter3Story.h"
#include "Content/DeliveryManager.h"
#include "Content/DynamicDifficultySystem.h"
#include "Engine/System/Random.h"
#include "Pizza/PizzaRating.h"
#include "PlayedGame.h"
#include "Shell/Catalogue.h"
#include "Shell/I18N.h"
#include "Shell/Wording.h"
#include "Texts/FreshLine.h"
#include "Texts/NewsTag.h"
#include "Texts/ReviewSystem.h"

namespace {

// Checks the wording that the game builds from toppings, scores, faults, tags, story progress and
// languages. As many lines are picked at random, the tests draw often, gather the results in a
// set, and then look for one sentence or compare whole sets. Other tests go through tables of
// cases, each row giving the state to set and the text or key to expect. Language, translations
// and difficulty level sit in shared objects, so tests that change them in mid-course set them
// back before they go on or end.
PizzaDefinition pizza(std::vector<Topping> toppings, std::vector<Topping> second = {}, std::uint8_t cuts = 6,
                      bool wellDone = false) {
    return {std::move(toppings), std::move(second), cuts, wellDone, false, "", false, 0};
}

class Texts : public PlayedGame {
protected:
    void SetUp() override { launch(); }

    // All lines that `say` may pick at random.
    template <class Say>
    std::set<std::string> all(Say say, int times = 1500) {
        // Repeats collapse in the set, so two results can be compared whatever the order of the
        // draws. Such a comparison needs enough draws to meet every line: if 20 lines are equally
        // likely, 300 draws miss a given one about twice in ten million runs.
        std::set<std::string> lines;
        for (int i = 0; i < times; ++i) lines.insert(say());
        return lines;
    }
};

// The key is the context note, the byte 4 and the English text, as in gettext's MO files. Note and
// text must match the game's own to the letter, or the entry is never found.
void translate(const std::string& note, const std::string& text, const std::string& translation) {
    const auto texts = catalogue({{note + '\4' + text, translation}});
    I18N::I18nUtils::getInstance()->addMO(texts.data(), texts.size(), I18N::MO::DEFAULT_PLURAL_EXPRESSION, 2);
}

}  // namespace

TEST_F(Texts, ToppingsMakeAPhrase) {
    using enum Topping;
    EXPECT_EQ(toppingList({}, false), "nothing on it");
    EXPECT_EQ(toppingList({PEPPERONI}, false), "pepperonis");
    // The flag turns "eggplants" into "eggplant" but leaves "pepperonis" in the plural.
    EXPECT_EQ(toppingList({PEPPERONI, EGGPLANT}, true), "pepperonis and eggplant");
    // From two toppings to a longer list the joint changes: two take a bare "and", four take
    // commas with one before the "and" too.
    EXPECT_EQ(toppingList({PEPPERONI, MUSHROOM, EGGPLANT, ONION}, false),
              "pepperonis, mushrooms, eggplants, and onions");
    EXPECT_EQ(game->getNameForTopping(BELL_PEPPER, false, true, true), "Bell Pepper");
    EXPECT_EQ(game->getNameForTopping(ANY, true, false, false), "any");
    EXPECT_EQ(game->getShortStringForTopping(WHEAT_DOUGH), "wt");
    EXPECT_EQ(game->getShortStringForTopping(WELL_DONE), "");
}

TEST_F(Texts, OrdersAreSpokenWhole) {
    using enum Topping;
    // 200 draws are enough only while each sentence looked for comes up fairly often; a rare new
    // variant would need more.
    const auto spoken = [&](const std::vector<PizzaDefinition>& order) {
        return all([&] { return game->getDescriptionForOrder(order); }, 200);
    };
    const auto simple = spoken({pizza({PEPPERONI, MUSHROOM})});
    EXPECT_TRUE(simple.count("Just make a pizza with pepperonis and mushrooms."));
    EXPECT_TRUE(simple.count("Pepperonis and mushrooms. That’s it."));
    EXPECT_TRUE(spoken({pizza({PEPPERONI}, {MUSHROOM})}).count("Half pepperonis and half mushrooms. That’s it."));
    // True if the line contains one of the wishes that suits lets through. The blank before
    // thirdText keeps it from matching in the middle of a longer word.
    const auto saysOneOf = [](const std::string& line, const auto& wishes, const auto& suits) {
        return std::any_of(wishes.begin(), wishes.end(), [&](const auto& wish) {
            return suits(wish) && line.find(" " + wish.thirdText) != std::string::npos;
        });
    };
    // Only the first of the four pizzas has special wishes, 8 slices and well done, so the line
    // must use wordings marked as fit for several pizzas.
    for (const std::string& line : spoken({pizza({OLIVE}, {}, 8, true), pizza({ONION}), pizza({CORN}), pizza({HAM})})) {
        // "lives" finds both "Olives" at the start of a sentence and "olives" inside it.
        for (const char* word : {"lives", "onions", "corn"})
            EXPECT_NE(line.find(word), std::string::npos) << line << " lacks " << word;
        // A bracket left in the line would be a tag that nobody replaced.
        EXPECT_EQ(line.find('['), std::string::npos) << line;
        EXPECT_TRUE(saysOneOf(line, game->getSliceOptions(), [](const SliceDescription& wish) {
            return wish.multiple && wish.sliceCount == 8;
        })) << line;
        EXPECT_TRUE(saysOneOf(line, game->getCookOptions(), [](const CookDescription& wish) { return wish.multiple; }))
            << line;
    }
    PizzaDefinition wheat = pizza({PEPPERONI});
    wheat.wheatDough = true;
    EXPECT_TRUE(spoken({wheat}).count("Just make a pizza with wheat dough and pepperonis."));
    // The same pizza gets a second half: the dough is then named once, ahead of both halves, and
    // not with each of them.
    wheat.secondHalfToppings = {MUSHROOM};
    EXPECT_TRUE(spoken({wheat}).count("Wheat dough, half pepperonis and half mushrooms. That’s it."));
    EXPECT_EQ(game->getDescriptionForOrder({}), "");

    // A translation may name the second half first.
    translate("%s1 and %s2 are lists of toppings for the two halves of the pizza", "half %s1 and half %s2",
              "%s2 / %s1");
    // %s1 is pepperonis and %s2 is mushrooms, so the halves swap places. The capital M shows that
    // the first letter is raised after the translation has been filled in, not before.
    EXPECT_TRUE(spoken({pizza({PEPPERONI}, {MUSHROOM})}).count("Mushrooms / pepperonis. That’s it."));
    // The catalogue sits in a singleton and would go on translating for whatever runs next.
    I18N::I18nUtils::getInstance()->removeAllMO();
}

TEST_F(Texts, ToppingsAreWrittenAsTheLanguageWritesThem) {
    const struct {
        const char *language, *onion, *and_, *pair, *card;
    } cases[] = {{"de-DE", "Zwiebeln", " und ", "Zwiebeln und Zwiebeln", "Zwiebeln"},
                 {"ru", "ёлки", " и ", "ёлки и ёлки", "Ёлки"},
                 {"tr", "İnce Isırgan", " ve ", "ince ısırgan ve ince ısırgan", "İnce Isırgan"},
                 {"pl", "Żółta Łuska", " i ", "żółta łuska i żółta łuska", "Żółta Łuska"},
                 {"ja-JP", "玉ねぎ", "と", "玉ねぎと玉ねぎ", "玉ねぎ"}};
    for (const auto& [language, onion, and_, pair, card] : cases) {
        profile->setLanguage(language);
        // The blanks around "and" belong to the translated text, which is how Japanese can join
        // two names without any.
        const auto texts = catalogue(
            {{"List separator for a list of 2 items\4 and ", and_}, {"Name for a plural topping\4Onions", onion}});
        I18N::I18nUtils::getInstance()->addMO(texts.data(), texts.size(), I18N::MO::DEFAULT_PLURAL_EXPRESSION, 2);
        EXPECT_EQ(toppingList({Topping::ONION, Topping::ONION}, false), pair);
        EXPECT_EQ(game->getNameForTopping(Topping::ONION, true, true, false), card);
    }
    profile->setLanguage("");
    I18N::I18nUtils::getInstance()->removeAllMO();
}

TEST_F(Texts, BracketsTurnIntoWords) {
    // A tag offers pairs of key and word, and yields the word of the matching key or nothing. For
    // amounts the first condition that fits wins: 21 is not 1, but it ends in 1 and so meets *1,
    // giving "ones" although 2+ would fit as well. 0 meets neither 1 nor 2+ and yields nothing; 7
    // lies outside 1-3 and falls to any. Unknown tags vanish, but a bracket that is never closed
    // stays as text.
    const struct {
        const char *text, *key, *shown;
    } cases[] = {
        {"[m:he:f:she] waits", "f", "she waits"},
        {"[m:he]", "f", ""},
        {"a[]b[topping]c", "m", "abc"},
        {"[m:he][f:she][topping]!", "f", "she!"},
        {"[amount:1:1:day:2+:days]", "m", "day"},
        {"[amount:5:1:day:2+:days]", "m", "days"},
        {"[amount:0:1:day:2+:days]", "m", ""},
        {"[amount:21:1:one:*1:ones:2+:many]", "m", "ones"},
        {"[amount:7:1-3:few:any:many]", "m", "many"},
        {"[m:he] and [so on", "m", "he and [so on"},
        {"a\\nb[newline]c[pause]d", "m", "a\nb\nc\ad"},
        {"[DoRere Invest Fund]", "m", "150.00"},
    };
    for (const auto& [text, key, shown] : cases) EXPECT_EQ(GameManager::handleAllTags(text, key), shown) << text;

    DeliveryManager* deliveries = DeliveryManager::getInstance();
    deliveries->setupSystem(300, 1);
    // The order matters: the system is set up, an order is made active, and only the update after
    // that gives the tag a time to show.
    deliveries->setOrderActive(0);
    EXPECT_EQ(GameManager::handleAllTags("[dorere_time]!", "m"), "!") << "his courier isn't due yet";
    deliveries->update(1);
    EXPECT_EQ(GameManager::handleAllTags("[dorere_time]!", "m"), "7:00pm!");

    EXPECT_NE(GameManager::handleAllTags("[missing ch1 toppings]", "m").find("olives"), std::string::npos);

    // The name itself looks like a tag. It must come out as it was set, so the inserted text may
    // not be searched for tags again; otherwise "[m:best]" would shrink to "best".
    game->setShopTitle("Joe's [m:best] Pizza");
    EXPECT_EQ(GameManager::handleAllTags("[m:At:f:In] [Player’s Restaurant Name].", "m"), "At Joe's [m:best] Pizza.");
}

TEST_F(Texts, ReactionsFollowTheScoreAndTheLevel) {
    const auto at = [&](int level, int score) {
        // The level is shared state that the reply depends on, so it is set before the draws and
        // put back to 0 further down.
        DynamicDifficultySystem::getInstance()->level = level;
        return all([&] { return game->getStockResponseText(score); });
    };
    // What a beginner's customers say in each mood, from disgust to delight, by the lowest score of that mood.
    std::map<int, std::set<std::string>> moods;
    std::set<std::string> lines;
    // count adds up the sizes of the moods while lines holds their union, so the two agree only if
    // no line is in two moods. Two moods of 5 lines with one in common would give 10 against 9.
    std::size_t count = 0;
    for (const int score : {0, 50, 70, 80, 90, 94, 98}) {
        moods[score] = at(0, score);
        lines.insert(moods[score].begin(), moods[score].end());
        count += moods[score].size();
    }
    EXPECT_EQ(lines.size(), count) << "nobody says the same in two moods";
    // mood names a set by its lowest score at level 0. Scores beyond the ends get the outermost
    // mood: -5 counts as 0, and 130 as 98. A higher level asks for more: the mood that starts at
    // 50 for a beginner starts at 67 on level 50 and at 75 on level 100.
    const struct {
        int level, score, mood;
    } cases[] = {{0, 49, 0},   {0, 69, 50},  {0, 89, 80},  {0, -5, 0},    {0, 130, 98},  {50, 66, 0},  {50, 67, 50},
                 {50, 80, 70}, {50, 85, 80}, {100, 74, 0}, {100, 75, 50}, {100, 85, 70}, {100, 87, 80}};
    // A mood in the table must be one of the seven scores gathered above, because operator[] would
    // quietly add an empty set for any other.
    for (const auto& [level, score, mood] : cases)
        EXPECT_EQ(at(level, score), moods[mood]) << "level " << level << ", score " << score;
    EXPECT_TRUE(moods[50].count("..."));
    DynamicDifficultySystem::getInstance()->level = 0;

    const auto remark = [&](int score, float patience) {
        return all([&] { return game->getPatienceResponseText(score, patience); }, 300);
    };
    // The remark has to fit the reply before it: below 70 the wait is one more complaint ("too"),
    // from 70 on it is the only one ("though").
    EXPECT_TRUE(remark(69, 0.1f).count("It took so long too!"));
    EXPECT_TRUE(remark(70, 0.1f).count("It took so long, though!"));
    // Patience from 0.2 to just under 0.4 shares one set of remarks, and 0.19 already belongs to
    // another. From 0.4 on nothing is said, so all draws give the empty string.
    EXPECT_EQ(remark(70, 0.2f), remark(70, 0.39f));
    EXPECT_NE(remark(70, 0.2f), remark(70, 0.19f));
    EXPECT_EQ(remark(0, 0.4f), std::set<std::string>{""});
}

TEST_F(Texts, ComplaintsNameTheTopping) {
    const auto complain = [&](PizzaDemerit fault, Topping topping, bool onHalf) {
        return all([&] { return game->getResponseTextForDemerit(fault, topping, onHalf); }, 300);
    };
    EXPECT_TRUE(complain(PizzaDemerit::TooLittle, Topping::PEPPERONI, false).count("Not enough pepperoni!"));
    EXPECT_TRUE(
        complain(PizzaDemerit::TooLittle, Topping::PEPPERONI, true).count("Not enough pepperoni on this half!"));
    EXPECT_TRUE(
        complain(PizzaDemerit::Unrequested, Topping::PEPPERONI, false).count("Wrong. Pepperoni shouldn’t be there."));
    // The only answer when there is no fault. The faults of dough and baking also come without a
    // topping, so they are checked below to make sure they don't end up with this line.
    const std::set<std::string> content = {"No complaints I guess..."};
    EXPECT_EQ(complain(PizzaDemerit::None, Topping::NONE, false), content);
    for (const PizzaDemerit fault :
         {PizzaDemerit::NotWellDone, PizzaDemerit::NotWheatDough, PizzaDemerit::NotRegularDough})
        EXPECT_FALSE(complain(fault, Topping::NONE, false).contains(*content.begin())) << int(fault);
    // Complaints ask for "18 pieces" only on a whole pizza, and never of sauce.
    for (const auto& [topping, onHalf] : {std::pair(Topping::SAUCE, false), std::pair(Topping::PEPPERONI, true)})
        for (const std::string& line : complain(PizzaDemerit::TooLittle, topping, onHalf))
            EXPECT_EQ(line.find("pieces"), std::string::npos) << line;
    // Here every line must name the number, not just one of them, since too few pieces is the
    // whole complaint.
    for (const std::string& line : complain(PizzaDemerit::TooFewPieces, Topping::OLIVE, false))
        EXPECT_NE(line.find("18 pieces of olive"), std::string::npos) << line;
    for (const PizzaDemerit fault :
         {PizzaDemerit::BadSpread, PizzaDemerit::TooLittle, PizzaDemerit::TooFewPieces, PizzaDemerit::Unrequested})
        for (const std::string& line : complain(fault, Topping::OLIVE, false))
            EXPECT_EQ(line.find('['), std::string::npos) << line;
}

TEST_F(Texts, AShopKeepsItsName) {
    const std::string title = game->getShopTitle();
    const int name = profile->getShopTitleName(), kind = profile->getShopTitleKind();
    EXPECT_TRUE(name >= 0 && name <= 40 && kind >= 0 && kind <= 5);
    // A title rolled anew at each call would hardly come out the same five times.
    for (int i = 0; i < 5; ++i) EXPECT_EQ(game->getShopTitle(), title);
    for (const char* language : {"ja", "ja-JP", "zh-Hans-CN"}) {
        profile->setLanguage(language);
        // The words stay the same and only the blank between them goes, hence one byte less.
        EXPECT_EQ(game->getShopTitle().size(), title.size() - 1) << "no blank in " << language;
    }
    profile->setLanguage("");
    // 60 lies beyond the range checked above, yet it names a title. Reading that title must not
    // replace the number, which is why it is looked at again afterwards.
    profile->setShopTitleName(60);
    EXPECT_TRUE(game->getShopTitle().starts_with("Hungry Mushroom"));
    EXPECT_EQ(profile->getShopTitleName(), 60);
    // A title set as text goes before the one made from the two numbers.
    game->setShopTitle("Joe's");
    EXPECT_EQ(game->getShopTitle(), "Joe's");
}

TEST_F(Texts, TheNewsFitTheDay) {
    // Gives the key of the first story only, or 0 if the day has none.
    const auto keyOf = [&](int day) {
        const auto stories = game->getNewsStories(day);
        return stories.empty() ? 0 : stories.front().key;
    };
    EXPECT_EQ(keyOf(3), 3);
    profile->setChapter3StartedDay(80);
    const struct {
        int progress;
        bool tie;
        int rank;
        bool won, vial;
        int key;
    } evenings[] = {{chapter3::waitsForShrimp, false, 30, false, false, -300},
                    {chapter3::cookOffResult, true, 30, false, false, -311},
                    {chapter3::cookOffResult, false, 30, false, false, -310},
                    {chapter3::eveOfDerovoz, false, 2, false, false, -312},
                    {chapter3::eveOfDerovoz, false, 1, false, false, -313},
                    {chapter3::derovozResult, false, 1, false, true, -314},
                    {chapter3::derovozResult, false, 1, true, true, -315},
                    {chapter3::derovozResult, false, 1, true, false, -316}};
    // The day stays at 45, so the key depends on the profile alone. Each round sets all five
    // values, and nothing is left over from the row before. Neighbouring rows mostly differ in one
    // value: a tie turns -310 into -311, and rank 1 instead of 2 turns -312 into -313.
    for (const auto& [progress, tie, rank, won, vial, key] : evenings) {
        profile->setChapter3Progress(progress);
        profile->setChapter3CookOffTie(tie);
        profile->setChapter3Ranking(rank);
        profile->setChapter3ZovirArezizeWin(won);
        profile->setChapter3VialUse(vial);
        EXPECT_EQ(keyOf(45), key) << "progress " << progress;
    }
    // The count stops at 2: the third call returns 2 again.
    for (const int times : {1, 2, 2}) EXPECT_EQ(game->increaseSpecialStoriesAppearance(NewsTag::BASIL_FEST), times);
    EXPECT_EQ(game->increaseSpecialStoriesAppearance(NewsTag::RARE), 0);
    // Checked first because the loop below would pass on an empty list without having looked at
    // anything.
    EXPECT_FALSE(game->getSpecialStories(NewsTag::INFESTED, 2).empty());
    for (const NewsStory& story : game->getSpecialStories(NewsTag::INFESTED, 2)) EXPECT_NE(story.reviewVariant, 1);
    EXPECT_EQ(game->getNewsSignoff().key, -5);
    EXPECT_EQ(game->getDogNews().back().visual, -1);
}

TEST_F(Texts, ReviewsAreKeptForTheirOccasion) {
    ReviewSystem* reviews = ReviewSystem::getInstance();
    for (int stars = 1; stars <= 5; ++stars)
        for (int i = 0; i < 40; ++i) {
            // Without a name, only reviews with an empty key may come up, as the others are tied
            // to an occasion. starGroup and index must lead back to the same text.
            const ReviewItem review = reviews->getRandomReview(stars, "", 0);
            EXPECT_FALSE(review.text.empty()) << stars;
            EXPECT_TRUE(review.key.empty()) << review.text;
            EXPECT_EQ(reviews->getReview(review.starGroup, review.index).text, review.text);
        }
    // With a name even 0 stars finds a review, whereas 0 stars alone finds none, as seen below.
    EXPECT_EQ(reviews->getRandomReview(0, "Mascot", 1).key, "Mascot");
    EXPECT_EQ(reviews->getRandomReview(5, "Math Student", 2).number, 2) << "one for each exam";
    EXPECT_TRUE(reviews->getRandomReview(0, "", 0).text.empty());
    EXPECT_TRUE(reviews->getRandomReview(6, "", 0).text.empty());
    // An index past the end yields an empty review rather than an error.
    EXPECT_TRUE(reviews->getReview(3, 9999).text.empty());
}

TEST_F(Texts, NobodyRepeatsAJokeBeforeTheOthersWereTold) {
    const auto praise = [this] { return game->getStockResponseText(100); };
    // Counted without freshLine, so no joke is marked as told yet.
    const std::size_t jokes = all(praise).size();
    std::set<std::string> told;
    // freshLine is handed the function and not a finished line, so that it can draw again when a
    // joke is old. As many calls as there are jokes must therefore bring up each one once.
    for (std::size_t i = 0; i < jokes; ++i) told.insert(freshLine(praise));
    EXPECT_EQ(told.size(), jokes);

    // Once all jokes have been told, they come again, but never twice in a row, and not in the same order each time.
    std::vector<std::string> rounds[2];
    // Neighbours are compared within a round only; the step from the first round to the second is
    // not looked at.
    for (auto& round : rounds)
        for (std::size_t i = 0; i < jokes; ++i) {
            round.push_back(freshLine(praise));
            EXPECT_TRUE(i == 0 || round[i] != round[i - 1]) << round[i];
        }
    EXPECT_NE(rounds[0], rounds[1]);
}

TEST_F(Texts, AJokeToldOnAnotherPhoneIsOldOnThisOne) {
    // If freshLine came to form this mark differently, jokes already saved in players' profiles
    // would count as new again.
    profile->setJokeTold("7C10D");  // how every phone saves "Old joke"
    bool old = false;
    // The function alternates, beginning with "Old joke". Getting "New joke" proves that the first
    // line was turned down and a second one asked for.
    EXPECT_EQ(freshLine([&old] { return (old = !old) ? "Old joke" : "New joke"; }), "New joke");
}

TEST_F(Texts, SentencesAreJoinedAsTheLanguageJoinsThem) {
    // The blank depends on both language and punctuation: Japanese sets one after ！ but none after
    // 。, and Chinese has none after ！ either.
    const struct {
        const char *language, *first, *both;
    } cases[] = {{"de", "Ja!", "Ja! 8."},
                 {"ja", "はい！", "はい！ 8."},
                 {"ja", "はい。", "はい。8."},
                 {"zh-CN", "好！", "好！8."},
                 {"de", "", "8."}};
    for (const auto& [language, first, both] : cases) {
        profile->setLanguage(language);
        std::string text = first;
        addSentence(text, "8.");
        // Adding nothing must leave no trailing blank, just as an empty start gets no leading one.
        addSentence(text, "");
        EXPECT_EQ(text, both);
    }
    profile->setLanguage("");
}
