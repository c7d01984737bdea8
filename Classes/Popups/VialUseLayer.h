// Asks, on the day of chapter 3's last competition, whether to improve the pizzas with the dust from the vial.
#pragma once

#include <functional>

#include "Widgets/PopupView.h"

class VialUseLayer : public PopupView {
public:
    // `callback` gets the answer, and isn't called when the back key closes the popup.
    static VialUseLayer* create(std::function<void(bool use)> callback);
    virtual bool init(std::function<void(bool use)> callback);
    using PopupView::init;

private:
    void buildLayer();
    void addAnswer(const std::string& picture, const std::string& text, float x, bool use);
    void answer(bool use);

    std::function<void(bool)> callback_;
};
