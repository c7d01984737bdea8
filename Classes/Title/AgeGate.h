// Asks a new player when he was born. If he closes the popup without an answer, he is asked again on the next visit to
// the title.
#pragma once

#include <functional>

#include "Content/LoadedSheet.h"
#include "Widgets/PopupView.h"

class YearWheel;

class AgeGate : public PopupView {
public:
    // `answered` is called with the age after it has been saved.
    static AgeGate* create(std::function<void(int age)> answered);
    virtual bool init(std::function<void(int age)> answered);
    using PopupView::init;

private:
    void buildLayer();
    void addArrow(const std::string& picture, float anchor, float height, int years);
    void addPrivacyLink();
    void onAgeChanged();
    void confirm();

    const LoadedSheet sheet_{"AgeGate"};
    std::function<void(int)> answered_;
    YearWheel* wheel_ = nullptr;
    AdvButton* confirm_ = nullptr;
    bool hurried_ = false;  // Continue was tapped before the wheel had come to rest
};
