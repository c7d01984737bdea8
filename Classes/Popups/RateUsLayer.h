// Asks whether the player enjoys the game. If he does, he is led to the store to say so. Else he may tell us what to
// mend.
#pragma once

#include "Widgets/PopupView.h"

class RateUsLayer : public PopupView {
public:
    // True: the night after that day may ask. Not in the first days, not twice within twelve hours, and never again
    // after a rating.
    static bool shouldShow(int day);
    // Creating the popup counts as having asked.
    static RateUsLayer* create() { return engine::make<RateUsLayer>(); }
    bool init() override;
    using PopupView::init;

private:
    void showLayerQuestion();
    void showLayerAnswerYes();
    void showLayerAnswerNo();
    void showMessage(const std::string& title, const std::string& message);
    void addAnswer(const std::string& picture, const std::string& text, float x, std::function<void()> tapped);
    static void rate();
};
