// A store: a framed strip of goods over the town, with the way back, a menu, and what the player has.
#pragma once

#include "Engine/Nodes/Layer.h"
#include "Engine/Widgets/ScrollView.h"
#include "Widgets/AdvButton.h"

class AmountMeter;

class StoreScreen : public engine::Layer {
public:
    void onEnter() override;
    void onKeyPressed(engine::KeyCode code, engine::KeyEvent& event) override;

protected:
    struct Look {
        bool night;
        std::string backdrop;
        const char* menuIcon;
        bool seasonal = true;  // true: the backdrop turns spooky at Halloween
    };
    struct Ways {
        std::function<void()> back, menu;
    };
    bool init(const Look& look, Ways ways);
    using Layer::init;

    // Without a connection there are no goods.
    bool isOnline() const { return online_; }
    // Where the goods lie.
    engine::ScrollView* strip() const { return strip_; }
    // Lays a cloth below the goods. Call it after the last of them has been added.
    void layCloth(bool night);
    // A paper on the strip, in place of goods.
    void addNotice(const std::string& icon, const std::string& words);
    void addMeter(AmountMeter* meter);
    // For stores whose menu button has nothing else to open.
    static void pauseMenu();

private:
    void buildStrip(const Look& look);

    engine::ScrollView* strip_ = nullptr;
    AdvButton *back_ = nullptr, *menu_ = nullptr;
    bool online_ = true, left_ = false;
};
