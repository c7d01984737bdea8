#include "NightShop/NMVItem.h"

bool NMVItem::init(const std::string&, const std::string&, const std::string&, const Price&) {
    return initWithFrame("ui/nightmenu_board_bg");
}

void NMVItem::setWare(std::function<CardState()> state, std::function<void()> tapped) {
    state_ = std::move(state);
    tapped_ = std::move(tapped);
    updateButtons();
}

void NMVItem::updateButtons() {
    if (state_) showState(state_());
}

void NMVItem::setExpireTimer(std::uint32_t) {}

AdvButton* NMVItem::actionButton() const {
    return buyButton;
}
