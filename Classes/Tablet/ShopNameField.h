// The shop's name, with a pencil beside it to write another one.
#pragma once

#include <string>

#include "Engine/Widgets/TextField.h"
#include "Widgets/AdvButton.h"

class ShopNameField : public engine::Node {
public:
    // The pencil has its place within the width, too.
    static ShopNameField* create(float fontSize, float width);
    bool init(float fontSize, float width);
    using Node::init;

private:
    void edit();
    void fit();
    void cutToRoom();
    void finish();
    void show(const std::string& name);

    engine::TextField* field_ = nullptr;
    AdvButton* pencil_ = nullptr;
    float room_ = 0;            // for the name alone
    std::size_t accepted_ = 0;  // bytes of what has been typed so far
    std::string lastTitle_;     // what stood there before
};

// As it was typed, but on one line and without letters that no font has. Empty when nothing can be seen of it.
std::string cleanShopName(const std::string& typed);
