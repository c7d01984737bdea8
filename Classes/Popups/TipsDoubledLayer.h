// A sponsor's video has raised the day's tips: tells by how much, and offers another video.
#pragma once

#include "Widgets/PopupView.h"

class TipsDoubledLayer : public PopupView {
public:
    static constexpr int firstBonus = 1000;
    // What the second video is worth, in cents.
    static int secondBonus(int funds);

    // `tips`: the day's tips, without the bonus.
    static TipsDoubledLayer* create(int tips, std::function<void()> watchMore);
    virtual bool init(int tips, std::function<void()> watchMore);
    using PopupView::init;

private:
    void showOffer();

    engine::Label* offer_ = nullptr;
    AdvButton* watch_ = nullptr;
};
