#include "NightShop/NightShop.h"

NightShop* NightShop::create(const Night& night, std::function<void()> toResults) {
    return engine::make<NightShop>(night, std::move(toResults));
}

bool NightShop::init(const Night& night, std::function<void()> toResults) {
    if (!Node::init()) return false;
    night_ = night;
    toResults_ = std::move(toResults);
    return true;
}

bool NightShop::pay(const Price& price) {
    return price.isPayable();
}
void NightShop::changed() {}
void NightShop::redecorated() {
    changed();
}
void NightShop::welcome() {}
bool NightShop::leaveDecorations() {
    return false;
}
void NightShop::pointToUpgradesButton() {}
void NightShop::pointToTipsJarButton() {}
