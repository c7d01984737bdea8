// The shop's name, with a pencil beside it to write another one.
#pragma once

#include <string>

#include "Engine/Widgets/TextField.h"
#include "Widgets/AdvButton.h"

class ShopNameField : public engine::Node {
public:
    // `width`: the room for the name and the pencil together.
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
    std::size_t accepted_ = 0;  // bytes accepted so far: only letters typed after them are cut off
    std::string lastTitle_;     // shown again if the new name is empty
};

// The typed name on one line, without letters that no font has. Empty if nothing visible is left.
std::string cleanShopName(const std::string& typed);
