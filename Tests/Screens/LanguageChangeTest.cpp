// Whoever chooses another language in the middle of a day, a night or the castle reads it everywhere at once.
#include "Engine/Text/Label.h"
#include "PlayedGame.h"
#include "Popups/SelectLanguageLayer.h"
#include "Start/Screens.h"
#include "Widgets/GameLabel.h"

// Opens four screens on day 12, changes the language while each is showing, and then looks for the
// day's sign in that language, for labels in a foreign font, and for changes of funds or day.
class LanguageChange : public PlayedGame {};

TEST_F(LanguageChange, ShowsEverywhereAtOnceAndCostsNothingEarnedBefore) {
    launch();
    const struct {
        const char *screen, *language, *day;
    } cases[] = {
        {"counter", "de", "Tag 12"}, {"night", "ja", "12日目"}, {"castle", "ru", "День 12"}, {"title", "en", "Day 12"}};
    for (const auto& [screen, language, day] : cases) {
        SCOPED_TRACE(std::string(screen) + ", then " + language);
        game->resetGameData(false);
        ASSERT_TRUE(openScreen(screen, 12));
        pilot->step(60);
        // Read once the screen has settled, so that just the language change is measured.
        const int funds = profile->getFunds();
        SelectLanguageLayer::ChangeLanguage(language);
        pilot->step(90);
        EXPECT_TRUE(pilot->findText(day)) << "the title's sign";
        // gameFont() is asked after the change, so a label that has kept a different font fails
        // here.
        for (const engine::Label* label : pilot->findAll<engine::Label>())
            EXPECT_TRUE(label->font() == gameFont() || label->font() == gameFont(true))
                << label->text() << " is written with " << label->font();
        EXPECT_EQ(profile->getFunds(), funds);
        EXPECT_EQ(profile->getCurrentDay(), 12);
    }
}
