#include "Kitchen/PizzaBox.h"
#include "Kitchen/Kitchen.h"

using namespace engine;
PizzaBox* PizzaBox::create(const std::string&) {
    return nullptr;
}
bool PizzaBox::init(const std::string&) {
    return false;
}
void PizzaBox::putIn(Pizza*) {}
void PizzaBox::close(std::function<void()>) {}
void PizzaBox::reloadPictures() {}
