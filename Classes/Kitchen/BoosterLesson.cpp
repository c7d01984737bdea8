#include "Kitchen/BoosterLesson.h"
#include "Kitchen/Kitchen.h"

using namespace engine;
void BoosterLesson::build(Kitchen&, Teacher&, Oven&) {}
void BoosterLesson::pointToBoosterButton() {}
