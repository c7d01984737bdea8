// Every screen opens without errors, and its texts stay in their places, in every language. In the environment,
// SCREENS=night,store tests these screens alone, GALLERY=folder saves a picture of each in that folder, SIZE=1024x768
// and SPOKEN=ru choose another window and language.
#include <cstdlib>

#include "Content/TutorialSystem.h"
#include "Engine/Engine.h"
#include "KeptPictures.h"
#include "PlayedGame.h"
#include "Shell/Translation.h"
#include "Start/Screens.h"

using namespace engine;

namespace {

struct Reader {
    int width, height;
    const char* language;
};
void PrintTo(const Reader& reader, std::ostream* out) {
    *out << reader.width << " x " << reader.height << ", " << reader.language;
}

class EveryScreen : public PlayedGame, public testing::WithParamInterface<Reader> {
protected:
    // A rectangle around the centres of all letters, in world space, even of those that a customer has yet to say.
    // Empty when there are only blanks.
    static Rect letters(Label* label) {
        Vec2 low(1e9f, 1e9f), high(-1e9f, -1e9f);
        for (int i = 0; i < label->length(); ++i) {
            const Label::Letter* letter = label->letter(i);
            if (!letter) continue;
            const Vec2 place = label->toWorld(letter->position);
            low = {std::min(low.x, place.x), std::min(low.y, place.y)};
            high = {std::max(high.x, place.x), std::max(high.y, place.y)};
        }
        return high.x < low.x ? Rect() : Rect(low, Size(high.x - low.x, high.y - low.y));
    }

    static bool isHidden(const Node* node, Vec2 place) {
        for (; node; node = node->parent())
            if (!node->isVisible() || node->opacity() == 0 || node->clipsTouch(place)) return true;
        return false;
    }

    static bool scrolls(const Node* node) {
        while (node && !dynamic_cast<const ScrollView*>(node)) node = node->parent();
        return node != nullptr;
    }

    // What a reader would complain about: texts that leave their box or the window, or are less than half as large as
    // usual.
    std::string strayTexts() {
        std::string stray;
        const Size window = stage.windowSize();
        for (Label* label : pilot->findAll<Label>()) {
            const Rect text = letters(label);
            if (text == Rect() || isHidden(label, text.centre())) continue;
            const Rect own = label->toWorldTransform().apply(Rect({}, label->size()));
            constexpr float tolerance = 2;
            const auto holds = [&text](const Rect& room) {
                return text.minX() >= room.minX() - tolerance && text.maxX() <= room.maxX() + tolerance &&
                       text.minY() >= room.minY() - tolerance && text.maxY() <= room.maxY() + tolerance;
            };
            const bool boxed = label->textBox().width > 0;
            if (label->shrinkage() < 0.5f) stray += "\n  too small: " + label->text();
            if (!holds(Rect({}, window)) && !scrolls(label))
                stray += "\n  outside of the window: " + label->text();
            else if (boxed && label->textBox().height > 0 && !holds(own))
                stray += "\n  outside of its box: " + label->text();
        }
        return stray;
    }
};

TEST_P(EveryScreen, CanBeRead) {
    Pilot::Settings settings;
    settings.width = GetParam().width;
    settings.height = GetParam().height;
    settings.language = GetParam().language;
    if (const char* spoken = std::getenv("SPOKEN")) settings.language = spoken;
    launch(forGallery(settings));
    const char* wanted = std::getenv("SCREENS");
    for (const std::string& name : screenNames()) {
        if (wanted && ("," + std::string(wanted) + ",").find("," + name + ",") == std::string::npos) continue;
        game->resetGameData(false);
        ASSERT_TRUE(openScreen(name, 12));
        pilot->step(90);
        keepPicture(*pilot, name);
        EXPECT_EQ(strayTexts(), "") << "on " << name;
        EXPECT_TRUE(pilot->errors().empty()) << name << ": " << pilot->errors().back();
        if (profile->isDayOpen()) profile->SwitchToGeneral(false);
        TutorialSystem::getInstance()->end();
        stage.popToRoot();
    }
}

// Two made-up languages, one with long words and one that looks like Chinese; and in the narrowest window every
// language of the game.
std::vector<Reader> readers() {
    std::vector<Reader> all{{1600, 720, "long"}, {1600, 720, "dense"}};
    for (const Language& language : languages) all.push_back({1024, 768, language.code});
    return all;
}

INSTANTIATE_TEST_SUITE_P(Readers, EveryScreen, testing::ValuesIn(readers()), [](const auto& reader) {
    std::string name = reader.param.language;
    std::erase(name, '-');
    return name;
});

}  // namespace
