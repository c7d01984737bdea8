#include "Kitchen/DustVial.h"
#include "Kitchen/Kitchen.h"

using namespace engine;
void DustVial::build(Kitchen&, PrepareTable&) {}
void DustVial::onKitchenOpen() {}
