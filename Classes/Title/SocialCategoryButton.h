// The title's box with a column of small buttons: for rating the game, and for the developers' pages. A tap opens the
// lid and the buttons come out; the next tap puts them back.
#pragma once

#include <vector>

#include "Engine/Nodes/Sprite.h"
#include "Engine/Widgets/Button.h"

class SocialCategoryButton : public engine::Button {
public:
    // `expandHeight`: how high the column reaches above the box's lower edge; below 0: the column hangs down.
    // `compact`: the flat box without a lid, which hangs from the upper edge of screens with a notch.
    static SocialCategoryButton* create(float expandHeight, bool compact);
    bool init(float expandHeight, bool compact);
    using Button::init;

    void addSubButton(engine::Button* button);
    void setSelected(bool selected);
    bool isSelected() const { return selected_; }
    void setBaseScale(float scale) { setScale(scale); }

    // How far the column stands from the edge of the screen, in widths of the box.
    static constexpr float subItemsPosX = 0.6f;

protected:
    void onPressStateChangedToNormal() override;
    void onPressStateChangedToPressed() override;

private:
    void itemButtonPressed(engine::TouchPhase phase);
    void moveLid(bool open);
    void animateButtons(bool collapse);
    void showFrame(int index);
    engine::Vec2 inside() const { return {(1 - subItemsPosX) * size().width, size().height / 2}; }

    engine::Node* column_ = nullptr;
    std::vector<engine::Sprite*> frames_;  // the lid's pictures from shut to open; only one if `compact_`
    std::vector<engine::Button*> buttons_;
    float expandHeight_ = 0;
    float restingY_ = 0;  // where the box was before it was pressed down
    bool pressed_ = false;
    bool selected_ = false;
    bool compact_ = false;
};
