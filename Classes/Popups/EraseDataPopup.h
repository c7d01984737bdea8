// "Are you sure?" before a saved game is erased. Only asks: the screen that opens it does the erasing.
#pragma once

#include "Widgets/PopupView.h"

class EraseDataPopup : public PopupView {
public:
    // When the popup is closed without a choice, `answered` isn't called.
    static EraseDataPopup* create(std::function<void(bool keep)> answered);
    virtual bool init(std::function<void(bool keep)> answered);
    using PopupView::init;

private:
    void addEraseLink();
    void answer(bool keep);

    std::function<void(bool)> answered_;
};
