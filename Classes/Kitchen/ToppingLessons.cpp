#include "Kitchen/ToppingLessons.h"
#include "Kitchen/Kitchen.h"

using namespace engine;
void ToppingLessons::build(Kitchen&, Teacher&, ToppingShelf&) {}
void ToppingLessons::setPepperoniTutorialActive(bool) {}
void ToppingLessons::onDoughLanded() {}
void ToppingLessons::onKitchenOpen() {}
void ToppingLessons::addPepperoniDialogBanner() {}
void ToppingLessons::addHalfAndHalfDialogBanner() {}
void ToppingLessons::addComboDialogBanner() {}
