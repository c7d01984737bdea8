// The pause menu: leads back to the game, to the title, the settings and the cookbook, and grown-ups to our other
// games.
#pragma once

#include "Widgets/PopupView.h"

class PauseLayer : public PopupView {
public:
    static PauseLayer* create() { return engine::make<PauseLayer>(); }
    static engine::Scene* createScene(engine::Node* backdrop) { return create()->inScene(backdrop); }
    bool init() override;
    using PopupView::init;

private:
    void addIconButton(const std::string& picture, const std::string& icon, float x, std::function<void()> tapped);
    void addMoreGames();
};
