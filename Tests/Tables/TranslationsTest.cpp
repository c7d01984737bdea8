// Every language keeps the tags and placeholders of a text. A new .po file is checked without being named here.
#include <gmock/gmock.h>

#include <filesystem>
#include <set>

#include "Texts/Check.h"

namespace {

using testing::ElementsAre;
using testing::HasSubstr;
using testing::IsEmpty;

// Tries the checker itself on pairs with a known answer. Placeholders may change places, as in
// "%s2 und %s1", but "%s" can't stand for "%s1". The two Japanese cases share their English text:
// the short one passes, and the one that repeats a sentence is too long.
TEST(Translations, AreFaultyWhenTheGameCouldNotShowThem) {
    // A fault is given as a part of the expected message, so the wording around it may change.
    const struct {
        const char *language, *english, *text, *fault;  // `fault` is empty if the translation is good
    } cases[] = {
        {"de", "Day %s1", "Tag %s1", ""},
        {"de", "Day %s1", "Tag %s", "placeholders %s instead of %s1"},
        {"de", "half %s1 and half %s2", "%s2 und %s1, je zur Hälfte", ""},
        {"de", "Slow happy meter +%d%% pizza accuracy.", "Zufriedene Gäste, Genauigkeit +%%", "none instead of %d"},
        {"ru", "[amount:%d1:1:day:2+:days]", "[amount:%d1:*1:день:2-4:дня:any:дней]", ""},
        {"de", "Not enough [topping][ half]!", "[ half] fehlen [toppings]!", ""},
        {"de", "It has red dots! [pause]Some of them look lost.", "Rote Punkte! Einige sehen verloren aus.", ""},
        {"de", "[Player’s Restaurant Name] is the talk of the street.", "Die Straße spricht über [Name].", "tags Name"},
        {"de", "One with [with order], one with [with order].", "Eine mit [with order].", "tags order instead of"},
        {"de", "[topping]!", "[topping]]!", "bracket"},
        {"fr", "Pizza of the day", "Pizza #1", "a #"},
        {"fr", "It’s a start.", "C'est un début.", "apostrophe"},
        {"fr", "Okay", "D’accord, je veux bien faire exactement ce que vous dites", "more than"},
        {"ja", "My very first pizza all by myself! Can I have one with pepperoni?",
         "ひとりで買うはじめてのピザなんだ！ ペパロニがのったのをちょうだい。", ""},
        {"ja", "My very first pizza all by myself! Can I have one with pepperoni?",
         "ひとりで買うはじめてのピザなんだ！ ペパロニがのったのをちょうだい。ひとりで買うはじめてのピザなんだ！",
         "letters"},
    };
    for (const auto& each : cases) {
        const auto faults = faultsOf({"", each.english, each.text}, each.language);
        // ElementsAre with one matcher asks for exactly one fault. A case that sets off a second
        // one fails, even if the expected one is there.
        if (*each.fault)
            EXPECT_THAT(faults, ElementsAre(HasSubstr(each.fault))) << each.text;
        else
            EXPECT_THAT(faults, IsEmpty()) << each.text;
    }
}

// Runs the same checker over the real catalogues. The name of the file is the language: "de.mo" is
// checked as "de".
TEST(Translations, KeepWhatTheGameNeeds) {
    std::error_code none;  // no error if the folder is missing: it comes with the first language
    // With an error code the iterator doesn't throw. A missing folder gives an empty range, and
    // the test passes without a look at any text.
    for (const auto& file : std::filesystem::directory_iterator(GAME_DATA_DIR "/Translations", none)) {
        if (file.path().extension() != ".mo") continue;
        const auto texts = readCatalogue(file);
        // Without this, a catalogue that can't be read and yields nothing would pass, because the
        // loop below would have nothing to do.
        EXPECT_FALSE(texts.empty()) << file;
        for (const TranslatedText& text : texts)
            EXPECT_THAT(faultsOf(text, file.path().stem()), IsEmpty()) << file.path().stem().string() << ".po\n"
                                                                       << text.english << "\n"
                                                                       << text.text;
    }
}

// A courier's order names its pizzas by their titles, so no two titles may be alike.
TEST(Translations, TellPizzasApart) {
    std::error_code none;
    for (const auto& file : std::filesystem::directory_iterator(GAME_DATA_DIR "/Translations", none)) {
        if (file.path().extension() != ".mo") continue;
        // The set is new for each file, so two languages may share a title.
        std::set<std::string> titles;
        for (const TranslatedText& text : readCatalogue(file))
            if (text.note.starts_with("Pizza's title for ")) titles.insert(text.text);
        // A title that is there twice enters the set once, so 24 titles with two alike count 23. A
        // missing title is caught in the same way, and a new pizza needs a new number here.
        EXPECT_EQ(titles.size(), 24u) << file;
    }
}

}  // namespace
