// Lets testers choose the guests of a night, one press for each. Only `./play --screen popup-castle-order` leads here.
#pragma once

#include <functional>
#include <memory>
#include <vector>

#include "Widgets/PopupView.h"

class DraculaCastleSetOrderDebugLayer : public PopupView {
public:
    // `chosen` is called when the popup closes, with the list of guests for DraculaCastleLayer::createScene.
    static engine::Scene* createScene(std::function<void(std::vector<int>)> chosen);
    static DraculaCastleSetOrderDebugLayer* create(std::function<void(std::vector<int>)> chosen);
    virtual bool init(std::function<void(std::vector<int>)> chosen);
    using PopupView::init;

private:
    void buttonPressed(int number);

    std::shared_ptr<std::vector<int>> numbers_ = std::make_shared<std::vector<int>>();
    engine::Label* list_ = nullptr;
};
