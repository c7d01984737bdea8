// The box of the title that holds a column of small buttons: rating, and the makers' pages. A tap opens its lid, and
// they come out; the next one puts them back.
#pragma once

#include <vector>

#include "Engine/Nodes/Sprite.h"
#include "Engine/Widgets/Button.h"

class SocialCategoryButton : public engine::Button {
public:
    // `expandHeight`: how high the column reaches, from the lower edge of the box; below 0: it hangs down. `compact`:
    // the flat box that hangs from the upper edge beside a notch. It has no lid.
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
    std::vector<engine::Sprite*> frames_;  // of the lid; only the first one in the compact form
    std::vector<engine::Button*> buttons_;
    float expandHeight_ = 0;
    float restingY_ = 0;  // where the box was before it was pressed down
    bool pressed_ = false;
    bool selected_ = false;
    bool compact_ = false;
};
