// Pizzas in every state that a player sees, side by side. KeptPictures.h tells how to see them.
#include "Engine/Nodes/Layer.h"
#include "KeptPictures.h"
#include "Pizza/Pizza.h"
#include "PlayedGame.h"

using namespace engine;

// Lays out pizzas in a grid on a plain table: raw, half covered, baked, and made from orders. The
// helpers build on each other: drawn() starts from dough(), which hands its pizza to put(), and
// put() gives each one the next free cell. One picture is kept of the whole wall, and at the end a
// pixel near each pizza's middle must differ from the table.
TEST_F(PlayedGame, EveryPizzaLooksLikeFood) {
    Pilot::Settings settings;
    settings.mode = Stage::Mode::offscreen;
    settings.width = 1600;
    settings.height = 900;
    launch(settings);
    game->loadSpritesheet("Pizza");
    for (const auto& [topping, item] : game->getToppingItems()) game->unlockTopping(topping);
    game->setCurrentDay(60);

    Scene* scene = stage.runningScene();
    const Colour4 table{214, 170, 120, 255};
    scene->add(ColourLayer::create(table));
    std::vector<Pizza*> wall;
    // Cells fill row by row in order of creation: place 9 is column 9 % 7 = 2 and row 9 / 7 = 1,
    // centred at 2.5 cell widths and 1.5 cell heights. The 7 x 4 cells are just enough for the 28
    // pizzas below; a 29th would lie beyond the last row, so another one needs a larger grid.
    const auto put = [&](Pizza* pizza) {
        constexpr int columns = 7, rows = 4;
        const Size cell(scene->size().width / columns, scene->size().height / rows);
        const std::size_t place = wall.size();
        pizza->setPosition(
            {(float(place % columns) + 0.5f) * cell.width, (float(place / columns) + 0.5f) * cell.height});
        pizza->setScale(0.46f * cell.height / pizza->getRadius());
        scene->add(pizza);
        wall.push_back(pizza);
        return pizza;
    };
    const auto dough = [&](bool wheat) {
        Pizza* pizza = put(Pizza::create(Pizza::State::onTable, wheat, false));
        pilot->step(30);  // until the dough has landed
        return pizza;
    };
    // Covers the dough as a finger would, stroke by stroke, in fractions of the radius. Points
    // count within about 0.75 of it: (-0.35, -0.6) gives 0.48 and is covered, (-0.45, -0.6) gives
    // 0.5625 and isn't. Unless whole, sauce stops at about the middle row and cheese also needs a
    // negative x, which leaves bare dough, bare sauce and cheese side by side.
    const auto drawn = [&](bool whole) {
        Pizza* pizza = dough(false);
        const float radius = pizza->getRadius();
        for (float y = -0.75f; y <= (whole ? 0.75f : 0); y += 0.15f)
            for (float x = -0.75f; x <= 0.75f; x += 0.1f)
                if (x * x + y * y < 0.56f)
                    for (const Topping stroke : {Topping::SAUCE, Topping::CHEESE})
                        if (stroke == Topping::SAUCE || x < (whole ? 1 : 0))
                            pizza->placeTopping({x * radius, y * radius}, stroke, false);
        return pizza;
    };
    const auto bake = [&](Pizza* pizza, float level) {
        pizza->switchLayeredPizzaToFlatten(false);
        pizza->setCookState(level);
    };

    dough(false);
    dough(true);
    drawn(false);
    drawn(true)->autoPlaceTopping(Topping::PEPPERONI, Pizza::wholePizza, false);
    for (const float level : {0.5f, 1.0f}) {
        Pizza* pizza = drawn(true);
        pizza->autoPlaceTopping(Topping::PEPPERONI, Pizza::wholePizza, false);
        bake(pizza, level);
    }
    Pizza* wellDone = drawn(true);
    wellDone->autoPlaceTopping(Topping::MUSHROOM, Pizza::wholePizza, false);
    bake(wellDone, 1);
    bake(wellDone, 1);
    for (const char* order : {"[sa, ch, pe]",
                              "[sa, ch, sg]",
                              "[sa, ch, mu]",
                              "[sa, ch, ol]",
                              "[sa, ch, on]",
                              "[sa, ch, bp]",
                              "[sa, ch, bn]",
                              "[sa, ch, pi]",
                              "[sa, ch, an]",
                              "[sa, ch, hm]",
                              "[sa, ch, bl]",
                              "[sa, ch, sh]",
                              "[sa, ch, co]",
                              "[sa, ch, ck]",
                              "[sa, ch, ep]",
                              "[sa, ch, wt, 4]",
                              "[sa, ch, pe, mu, 8]",
                              "[sa, ch, pe|sa, ch, ol]",
                              "[sa, ch, pe, @smile]",
                              "[sa, ch, pe, sg, mu, ol, on, bp]",
                              "[none, 0]"})
        put(Pizza::createWithOrder(order));
    pilot->step(60);

    keepPicture(*pilot, "pizzas");
    EXPECT_TRUE(pilot->errors().empty()) << pilot->errors().front();
    EXPECT_TRUE(frames.missing().empty()) << frames.missing().front();
    const Image picture = pilot->picture();
    for (const Pizza* pizza : wall) {
        // Positions count upwards and picture rows downwards, hence the subtraction. They are used
        // as pixels without scaling, so the scene must be as large as the picture.
        const auto pixel = picture.pixel(int(pizza->position().x) + 5, picture.height() - int(pizza->position().y) + 5);
        EXPECT_NE(std::vector<int>(pixel, pixel + 3), (std::vector<int>{table.r, table.g, table.b}))
            << "an empty place";
    }
}
