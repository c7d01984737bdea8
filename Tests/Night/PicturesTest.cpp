// The receipt, a bankruptcy and the news as players see them, on three shapes of screen. KeptPictures.h tells how to
// see the pictures.
#include "Engine/Graphics/Frames.h"
#include "Evening.h"
#include "KeptPictures.h"
#include "Night/NewsLayer.h"
#include "Shell/I18N.h"

using namespace engine;

// The parameter of a picture test. The language decides which texts are drawn, and so how wide
// they get.
struct Window {
    int width, height;
    const char* language;
};
// GoogleTest finds this by its name and its argument. Without it a failure would print the raw
// bytes of the struct.
static void PrintTo(const Window& window, std::ostream* out) {
    *out << window.width << " x " << window.height << ", " << window.language;
}

class EveningPictures : public Evening, public testing::WithParamInterface<Window> {
protected:
    // Size and language have to be in the settings before the game begins. The list of missing
    // frames is shared by all tests, so names left by an earlier one are cleared first.
    void SetUp() override {
        Pilot::Settings settings = forGallery();
        settings.width = GetParam().width;
        settings.height = GetParam().height;
        settings.language = GetParam().language;
        begin(settings);
        frames.missing().clear();
    }
    // The picture is kept before anything is checked, so a failing one can be looked at. Width and
    // language in its name keep the windows apart. front() is only reached when an expectation has
    // failed, which means that its list isn't empty.
    void look(const std::string& name) {
        keepPicture(*pilot, name + "-" + std::to_string(GetParam().width) + GetParam().language);
        EXPECT_TRUE(frames.missing().empty()) << name << " lacks " << frames.missing().front();
        EXPECT_TRUE(pilot->errors().empty()) << name << ": " << pilot->errors().front();
    }
};

TEST_P(EveningPictures, Receipt) {
    profile->setUpgradeUnlocked("TipsJar", true);
    profile->activateUpgradeItem("TipsJar");
    profile->increaseCollectibleCharacterCounter();
    DayResultsType day;
    day.income = 21350;
    day.tips = 2475;
    // A loss of each sort and a bit of each topping make the receipt long, which is the hard case
    // for a small screen.
    day.theft = day.invested = day.hireCost = 500;
    day.infested = true;
    for (int topping = 0; topping <= int(Topping::NONE); ++topping) day.suppliesByTopping[Topping(topping)] = 60;
    openNight(6, day);
    pilot->step(400);
    look("receipt");
    // The label is looked up by the same text and context as a translation, because one window is
    // in Russian.
    Node* profit =
        pilot->findText(I18N::_x("Total Profit:", "Line label for the day’s total profit (revenue minus expenses)"));
    ASSERT_TRUE(profit);
    EXPECT_GT(profit->worldBox().minY(), 0) << "nobody has to scroll for the profit";
    tap("unfold supplies");
    pilot->step(30);
    look("receipt-unfolded");
    // The drag starts in the middle and goes up by 45 percent of the height. It ends at 95
    // percent, still inside the window.
    const Vec2 middle{GetParam().width * 0.5f, GetParam().height * 0.5f};
    pilot->drag(middle, middle + Vec2(0, 0.45f * float(GetParam().height)));
    pilot->step(60);
    look("receipt-scrolled");
    // Found by its picture instead of its words, which change with the language. Hidden buttons
    // with the same picture are passed over.
    pilot->tap(pilot->find([](Node* node) {
        const auto* button = dynamic_cast<AdvButton*>(node);
        return button && button->normalFrame() == "ui/result_normal" && button->isShown();
    }));
    pilot->step(60);
    look("receipt-tips");
}

TEST_P(EveningPictures, Bankruptcy) {
    profile->setFunds(-2500);
    openNight(6);
    pilot->step(200);
    // The place is a share of the width, so it moves along with the shape of the screen.
    pilot->touch({0.88f * float(GetParam().width), 50});
    pilot->step(30);
    look("bankrupt");
}

TEST_P(EveningPictures, News) {
    Broadcast broadcast;
    // Takes the first story of each kind, in the order given here and not in that of the table.
    // The break leaves only the inner loop, so the next kind is still looked for.
    for (const int kind : {-11, -7, -6})
        for (const NewsStory& story : game->getNewsTable())
            if (story.key == kind) {
                broadcast.stories.push_back(story);
                break;
            }
    profile->setCurrentDay(5);
    stage.replace(Scene::with(NewsLayer::create(broadcast)));
    pilot->step(30);
    look("news-signet");
    // The touch at the edge brings out the controls, and "next" is tapped while they are there.
    // The steps in between give them time to appear before the picture is taken.
    const auto next = [this] {
        pilot->touch({30, 400});
        pilot->step(12);
        look("news-controls");
        tap("next");
    };
    pilot->step(200);
    next();
    pilot->step(200);
    look("news-critic");
    next();
    pilot->step(200);
    look("news-reviewer");
    next();
    pilot->step(40);
    look("news-sponsor");
}

// The names come out as 1280en, 1024en and 1600ru. GoogleTest wants them unique and made of
// letters, digits and underscores.
INSTANTIATE_TEST_SUITE_P(Windows, EveningPictures,
                         testing::Values(Window{1280, 720, "en"}, Window{1024, 768, "en"}, Window{1600, 720, "ru"}),
                         [](const auto& info) { return std::to_string(info.param.width) + info.param.language; });
