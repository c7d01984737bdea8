#include "Kitchen/WarmerInventoryView.h"
#include "Kitchen/Kitchen.h"

using namespace engine;
WarmerInventoryView* WarmerInventoryView::create(PizzaWarmer*, bool, Callback) {
    return nullptr;
}
bool WarmerInventoryView::init(PizzaWarmer*, bool, Callback) {
    return false;
}
void WarmerInventoryView::onClose() {}
void WarmerInventoryView::onKeyPressed(engine::KeyCode, engine::KeyEvent&) {}
void WarmerInventoryView::setSelectionLimit(int) {}
void WarmerInventoryView::disableTrash(bool) {}
void WarmerInventoryView::requireSelection() {}
void WarmerInventoryView::addDialogBanner(const std::string&, bool) {}
