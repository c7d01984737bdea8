// What a street of the town is built of, by day, under snow and after dark. Everything stands on y = 0 and rises to
// negative y, so place it with Canvas::at. A house with two floors is about 350 pixels high.
#pragma once

#include <functional>
#include <vector>

#include "Style/Canvas.h"

namespace art {

// Turns a picture into a night scene. Paint the picture in a few layers, from back to front: lamps shine in their own
// layer, and the layers in front hide them.
class Lights {
public:
    explicit Lights(Ink darkness) : darkness_(darkness) {}

    // Darkens what the call paints, but not the transparent places, then switches the layer's lights on.
    void layer(Canvas& canvas, const std::function<void()>& call);
    // Call this within a layer: `shining` is drawn in the same place once the layer has been darkened.
    void keep(Canvas& canvas, std::function<void(Canvas&)> shining);

private:
    struct Kept {
        cairo_matrix_t place;
        std::function<void(Canvas&)> draw;
    };
    Ink darkness_;
    std::vector<Kept> kept_;
};

struct Season {
    bool snow = false;
    Lights* lights = nullptr;  // given when the picture shows the night

    void layer(Canvas& canvas, const std::function<void()>& call) const;
};

enum class Roof { Gable, Flat, Steep };
enum class GroundFloor { Door, Shop, Bakery };

struct House {
    double width = 170;
    int floors = 2;
    Ink wall = ink(0xF6C98F);
    Ink roof = ink(0xB9573F);
    Roof kind = Roof::Gable;
    GroundFloor entrance = GroundFloor::Door;
    unsigned seed = 1;
};

void house(Canvas& canvas, const House& house, const Season& season);
// Cross bars, ledge and reflections; lit after dark.
void houseWindow(Canvas& canvas, const Shape& glass, const Season& season, int columns = 2, int rows = 2);
void awning(Canvas& canvas, double x, double y, double width, double depth, Ink first, Ink second, int stripes);
void tree(Canvas& canvas, double height, const Season& season, unsigned seed = 1);
void streetLamp(Canvas& canvas, double height, const Season& season);
void bench(Canvas& canvas, const Season& season);
// Snow lying on an edge, thick in the middle.
void snowOn(Canvas& canvas, Point from, Point to, double thickness, unsigned seed = 1);

// The game's own shop, 430 wide and 400 high, door in the middle. Between 173 and 296 above the ground are only the
// board and the awning, because the banner of the grand opening hangs in front.
void pizzaShop(Canvas& canvas, const Season& season);

// The street of the title screen: houses left and right, pavement from 640 down, road at the lower edge of 1366 x 768.
// The sky stays transparent. In the middle is the shop, with its left edge at `shopX`, or an empty lot.
void townStreet(Canvas& canvas, const Season& season, double shopX, bool withShop = true);

}  // namespace art
