#include "Kitchen/FirstPizzaLesson.h"
#include "Kitchen/Kitchen.h"

using namespace engine;
FirstPizzaLesson::Step FirstPizzaLesson::next(Step, const Facts&) {
    return {};
}
void FirstPizzaLesson::build(Kitchen&, Teacher&, const Stations&) {}
void FirstPizzaLesson::setTutorial(bool) {}
void FirstPizzaLesson::updateTutorialState() {}
void FirstPizzaLesson::checkSauceAndCheeseForTutorial(Pizza*) {}
void FirstPizzaLesson::updateTutorialVisuals() {}
