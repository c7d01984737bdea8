// An offer in the store: money for watching a video. After each video the player waits five minutes for the next.
#pragma once

#include <functional>
#include <string>

#include "Widgets/AdvButton.h"

class ShopViewItem : public engine::Button {
public:
    static constexpr int waitSeconds = 300;

    // Small ones are half as high.
    static ShopViewItem* create(const std::string& title, const std::string& picture, std::function<void()> pressed,
                                bool small);
    bool init(const std::string& title, const std::string& picture, std::function<void()> pressed, bool small);
    using Button::init;

    // Adds a ribbon across the left edge, in place of an earlier one.
    void addBanner(const std::string& text);
    // Shows how long the player has to wait for the next video. After that the button turns faint while there is no
    // video: the offer stays, so the store isn't empty. Runs by itself twice a second.
    void refresh();

private:
    void addTitle(const std::string& title);
    void showReady();
    void showWait(std::int64_t seconds);

    AdvButton* button_ = nullptr;
    engine::Sprite* banner_ = nullptr;
    enum class Shown { nothing, ready, wait } shown_ = Shown::nothing;
};
