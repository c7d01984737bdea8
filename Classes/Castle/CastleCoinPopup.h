// A castle popup in which the player spends coins. The coin bar lies over it, exactly where the castle has its own, and
// leads to the store.
#pragma once

#include "Castle/CastleCoinBar.h"
#include "Content/LoadedSheet.h"
#include "Widgets/PopupView.h"

class CastleCoinPopup : public PopupView {
protected:
    bool init(engine::Size size, const std::string& title, engine::Vec2 coinBar);
    using PopupView::init;

    void openStore();
    // For the two popups that ask whether the player wants to go on: a picture, the offer, and a warning of what he
    // loses otherwise. `answer` is called when the popup closes, with true after `agree`.
    bool initOffer(const std::string& picture, const std::string& text, engine::Vec2 coinBar,
                   std::function<void(bool)> answer);
    AdvButton* addOfferButton(const std::string& text, std::function<void()> tapped);
    void agree();

private:
    const LoadedSheet sheet_{"Popup Dracula Castle"};
    std::function<void(bool)> answer_;
};
