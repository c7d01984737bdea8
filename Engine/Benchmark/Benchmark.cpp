// What the engine costs: ninja -C build/play benchmark_engine && build/play/Engine/benchmark_engine
#include <GLES2/gl2.h>
#include <SDL.h>
#include <benchmark/benchmark.h>

#include <chrono>

#include "Engine/Benchmark/Allocations.h"
#include "Engine/Benchmark/BareLoop.h"
#include "Engine/Engine.h"
#include "Engine/Graphics/Renderer.h"
#include "Engine/Testing/Pilot.h"

using namespace engine;

namespace {

// A colour gradient whose first two rows and columns are translucent, so drawing it involves both
// opaque and translucent pixels. The new texture must be kept in a RefPtr if it has to outlast the
// next emptying of the pool.
Texture* picture(int side) {
    Image image(side, side);
    for (int y = 0; y < side; ++y)
        for (int x = 0; x < side; ++x) {
            std::uint8_t* pixel = image.pixel(x, y);
            // Wraps around at 256: in a picture wider than 64, column 64 starts again at 0.
            pixel[0] = std::uint8_t(x * 4);
            pixel[1] = std::uint8_t(y * 4);
            pixel[2] = 128;
            pixel[3] = x > 1 && y > 1 ? 255 : 100;
        }
    return Texture::fromImage(image);
}

// Reads the steady clock, which never jumps back. Only the difference between two readings means
// anything.
double seconds() {
    return std::chrono::duration<double>(std::chrono::steady_clock::now().time_since_epoch()).count();
}

// Sets the engine up for one benchmark. It is declared first in each of them, so it is destroyed
// after their other local objects, such as the RefPtrs to textures.
struct Theatre {
    Theatre(Stage::Mode mode = Stage::Mode::offscreen)
        : pilot([mode] {
              Pilot::Settings settings;
              settings.mode = mode;
              settings.dataFolder = GAME_DATA_DIR;
              return settings;
          }()) {
        pilot.start();
    }
    void frame() {
        stage.step(1.0 / 30);
        // OpenGL only queues its commands. Waiting for them here puts the cost of drawing into the
        // measured time; in logic mode the wait is left out.
        if (stage.mode() != Stage::Mode::logic) glFinish();
    }
    Pilot pilot;
};

// Moves its sprites as the bare loop does.
class Mover : public Node {
public:
    void update(float) override {
        // Bound by reference, so that a turned speed is kept for the next frame.
        for (auto& [sprite, speed] : sprites) {
            // A sprite may stand outside for one frame: from x = 2 with speed -3 it goes to -1,
            // the speed becomes 3, and the next frame brings it back to 2.
            const Vec2 place = sprite->position() + speed;
            if (place.x < 0 || place.x > size().width) speed.x = -speed.x;
            if (place.y < 0 || place.y > size().height) speed.y = -speed.y;
            sprite->setPosition(place);
        }
    }
    std::vector<std::pair<Sprite*, Vec2>> sprites;
};

// Draws one frame with the engine and one with the bare loop by turns, so both meet the machine in the same mood.
void movingSprites(benchmark::State& state) {
    Theatre theatre;
    const int count = int(state.range(0)), side = int(state.range(1));
    const RefPtr<Texture> texture = picture(side);
    const Size window = stage.windowSize();
    auto* mover = make<Mover>();
    // update() turns the sprites around at this size, so it has to match the window that the bare
    // loop gets.
    mover->setSize(window);
    for (int i = 0; i < count; ++i) {
        Sprite* sprite = Sprite::fromTexture(texture);
        // The same start and speed as in BareLoop's constructor: both loops must move the same
        // sprites for the ratio to mean something.
        sprite->setPosition({float(i * 37 % int(window.width)), float(i * 53 % int(window.height))});
        mover->sprites.emplace_back(sprite, Vec2(float(i % 7) - 3, float(i % 5) - 2));
        mover->add(sprite);
    }
    stage.runningScene()->add(mover);
    mover->setUpdating(true);
    auto* bare = new BareLoop(texture, count, float(side), window);
    SDL_Window* screen = SDL_GL_GetCurrentWindow();

    double engineTime = 0, bareTime = 0;
    // Each pass draws both frames, but only the engine's part is reported as the iteration's time,
    // which takes effect through UseManualTime() below. The swap and its glFinish() count towards
    // the bare loop.
    for (auto _ : state) {
        const double start = seconds();
        theatre.frame();
        const double middle = seconds();
        bare->frame();
        SDL_GL_SwapWindow(screen);
        glFinish();
        const double end = seconds();
        state.SetIterationTime(middle - start);
        engineTime += middle - start;
        bareTime += end - middle;
    }
    // Above 1 the engine is slower: 6 ms against 4 ms gives 1.5.
    state.counters["times_bare_loop"] = engineTime / bareTime;
    // Its destructor calls OpenGL, so it goes while the theatre still stands.
    delete bare;
}
// Many sprites of 64 pixels, then ten times as many of 4 pixels, where the work for each sprite
// outweighs the filling of pixels.
BENCHMARK(movingSprites)->Args({1000, 64})->Args({10000, 4})->UseManualTime()->Unit(benchmark::kMillisecond);

void changingLabel(benchmark::State& state) {
    Theatre theatre;
    Label* label = Label::bitmap("ChalkboardSE-Regular.fnt", "");
    label->setMaxWidth(600);
    label->setPosition(stage.windowSize() * 0.5f);
    stage.runningScene()->add(label);
    int number = 0;
    for (auto _ : state) {
        // The number makes each text differ from the one before, so setText() can't be spared by
        // comparing. Cutting to 200 characters keeps the amount of work the same however long the
        // number gets.
        std::string text = std::to_string(++number);
        while (text.size() < 200) text += " pizza with everything";
        text.resize(200);
        label->setText(text);
        theatre.frame();
    }
}
BENCHMARK(changingLabel)->Unit(benchmark::kMillisecond);

// Clips as much as a dozen pizzas with sauce.
void clippedBrushes(benchmark::State& state) {
    Theatre theatre;
    const RefPtr<Texture> brush = picture(32), sauce = picture(200);
    for (int i = 0; i < 12; ++i) {
        Node* strokes = Node::create();
        for (int j = 0; j < 200; ++j) {
            Sprite* stroke = Sprite::fromTexture(brush);
            // Rows of 14, 12 points apart, about the clip's centre: stroke 199 is in column 3 of
            // row 14, at (-48, 84).
            stroke->setPosition({float(j % 14) * 12 - 84, float(j / 14) * 12 - 84});
            strokes->add(stroke);
        }
        ClipNode* clip = ClipNode::create(strokes);
        clip->setPosition({float(i % 6) * 200 + 130, float(i / 6) * 300 + 200});
        clip->add(Sprite::fromTexture(sauce));
        stage.runningScene()->add(clip);
    }
    for (auto _ : state) theatre.frame();
}
BENCHMARK(clippedBrushes)->Unit(benchmark::kMillisecond);

void runningActions(benchmark::State& state) {
    // Without drawing, the time is that of 10000 actions and the rest of a step.
    Theatre theatre(Stage::Mode::logic);
    for (int i = 0; i < 10000; ++i) {
        Node* node = Node::create();
        // There and back again, so the nodes don't wander off however many iterations run.
        node->run(forever(sequence({moveBy(1, {10, 0}), moveBy(1, {-10, 0})})));
        stage.runningScene()->add(node);
    }
    for (auto _ : state) theatre.frame();
}
BENCHMARK(runningActions)->Unit(benchmark::kMillisecond);

void standingScene(benchmark::State& state) {
    Theatre theatre;
    const RefPtr<Texture> texture = picture(64);
    for (int i = 0; i < 300; ++i) {
        Sprite* sprite = Sprite::fromTexture(texture);
        sprite->setPosition({float(i * 37 % 1280), float(i * 53 % 720)});
        stage.runningScene()->add(sprite);
    }
    Label* label = Label::bitmap("ChalkboardSE-Regular.fnt", "Fine Crust, Grand Crust!");
    label->setPosition({600, 300});
    label->run(forever(sequence({moveBy(0.1f, {0, 5}), moveBy(0.1f, {0, -5})})));
    label->schedule("clock", 0.1f, [](float) {});
    label->setUpdating(true);
    ClipNode* clip = ClipNode::create(Sprite::fromTexture(texture));
    clip->add(label);
    stage.runningScene()->add(clip);
    // Two frames in advance, so that what is allocated only at first, such as buffers that grow to
    // their size, isn't counted below.
    theatre.frame();
    theatre.frame();
    allocations = 0;
    for (auto _ : state) theatre.frame();
    // An average per frame: 50 allocations in 100 iterations give 0.5.
    state.counters["allocations"] = double(allocations) / double(state.iterations());
}
BENCHMARK(standingScene)->Unit(benchmark::kMillisecond);

}  // namespace

BENCHMARK_MAIN();
