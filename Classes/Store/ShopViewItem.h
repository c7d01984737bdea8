// An offer of the store: money for a video. After one the next has to wait for five minutes.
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

    // A ribbon across the left edge; a new one takes the place of the former.
    void addBanner(const std::string& text);
    // Shows how long it takes until the next video, then whether there is one: if not, the offer turns faint instead of
    // leaving the store empty. Runs by itself twice a second.
    void refresh();

private:
    void addTitle(const std::string& title);
    void showReady();
    void showWait(std::int64_t seconds);

    AdvButton* button_ = nullptr;
    engine::Sprite* banner_ = nullptr;
    enum class Shown { nothing, ready, wait } shown_ = Shown::nothing;
};
