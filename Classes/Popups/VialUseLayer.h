// Asks on the day of the last competition whether the dust from the vial shall make the pizzas better.
#pragma once

#include <functional>

#include "Widgets/PopupView.h"

class VialUseLayer : public PopupView {
public:
    // `callback` hears the answer. The back key gives none.
    static VialUseLayer* create(std::function<void(bool use)> callback);
    virtual bool init(std::function<void(bool use)> callback);
    using PopupView::init;

private:
    void buildLayer();
    void addAnswer(const std::string& picture, const std::string& text, float x, bool use);
    void answer(bool use);

    std::function<void(bool)> callback_;
};
