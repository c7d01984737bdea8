// Pizza boxes of all designs. The parts of a box are pictures of the same size, because the game lays them over each
// other.
#include "Motifs/PizzaBox.h"
#include "Workshop/Painter.h"

namespace art {

namespace {
void boxPart(Canvas& c, const std::string& design, const Picture& p) {
    if (p.nameHas("Box_bottom")) return boxTray(c, design);
    if (p.nameHas("Box_lip")) return boxLip(c, design);
    boxLid(c, design, p.step());
}
}  // namespace

static const Painter boxes("<box>", "Box_*", [](Canvas& c, const Picture& p) { boxPart(c, p.design, p); });
static const Painter delivery("pizzabox_dorere", "*/Box_*",
                              [](Canvas& c, const Picture& p) { boxPart(c, "dorere", p); });
static const Painter gift("pizzabox_gotfunds", "*/Box_*",
                          [](Canvas& c, const Picture& p) { c.at(110, 17, 1, 0, [&] { boxPart(c, "gift", p); }); });

static const Painter onCounter("<box>", "counterbox", [](Canvas& c, const Picture& p) { boxOnCounter(c, p.design); });
static const Painter deliveryOnCounter("Interior Sprites", "dorere_pizzabox/counterbox",
                                       [](Canvas& c, const Picture&) { boxOnCounter(c, "dorere"); });

}  // namespace art
