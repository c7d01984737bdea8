// Where the player decorates the front of his shop: the front itself, and a menu that slides up below it.
#pragma once

#include <map>
#include <string>

#include "Engine/Nodes/Layer.h"
#include "Engine/Stage/Scene.h"
#include "Engine/Widgets/ScrollView.h"

class AdvButton;
class ExteriorViewItem;
class MoneyMeter;
class ShopExteriorController;

class ExteriorMenu : public engine::Layer {
public:
    static engine::Scene* createScene();
    bool init() override;

    // Slides the menu in, and moves the front up to make room for it.
    void open();
    void close();

private:
    void buildPanel();
    AdvButton* buildTabs(engine::Size strip, float margin);
    engine::ScrollView* buildShelf(engine::Size size, const std::string& group);
    void buildButtons(float margin);

    void showGroup(const std::string& group);
    void select(ExteriorViewItem* card);
    void useSelected();
    bool pay(int cents);
    void takePhoto();

    ShopExteriorController* front_ = nullptr;
    engine::Node* panel_ = nullptr;
    engine::Node* buttons_ = nullptr;
    AdvButton* openButton_ = nullptr;
    MoneyMeter* money_ = nullptr;
    std::map<std::string, engine::ScrollView*> shelves_;
    std::string group_;
    ExteriorViewItem* selected_ = nullptr;
};
