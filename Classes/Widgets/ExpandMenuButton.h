// The menu button in the corner of the counter. A tap unfolds a column of buttons below. A second tap, or one outside
// the column, folds the buttons up again.
#pragma once

#include <map>
#include <vector>

#include "Engine/Nodes/Layer.h"
#include "Engine/Nodes/Sprite.h"
#include "Engine/Widgets/Button.h"

class ExpandMenuButton : public engine::Node {
public:
    // `columnLength`: the room that the column may fill; `maxGap`: the largest gap between two buttons.
    static ExpandMenuButton* create(const std::string& normalFrame, const std::string& pressedFrame, float columnLength,
                                    float maxGap);
    virtual bool init(const std::string& normalFrame, const std::string& pressedFrame, float columnLength,
                      float maxGap);
    using Node::init;

    void addSubButton(engine::Widget* button);
    // Hiding a button in the open menu leaves a gap. The other buttons close up when the menu next opens.
    void setSubButtonVisibility(engine::Widget* button, bool visible);
    void setSelected(bool expanded, bool animated);
    bool isExpanded() const { return isExpanded_; }
    // True: while the menu is open, the screen behind it is dark and gets no touches.
    void enableBlockLayer(bool enabled) { blockLayerEnabled_ = enabled; }
    void showNewMark(bool shown) { newMark_->setVisible(shown); }
    virtual void setBaseScale(float scale);
    engine::Button* getMainButton() const { return mainButton_; }

    // Where the sub-buttons stand, as a share of the menu button's width.
    static constexpr float subItemsPosX = 0.5f;

private:
    void expand(float seconds);
    void fold(float seconds);
    void toggle();

    engine::Button* mainButton_ = nullptr;
    engine::Sprite* newMark_ = nullptr;
    engine::Node* subButtonLayer_ = nullptr;
    engine::ColourLayer* blockLayer_ = nullptr;
    std::vector<engine::Widget*> subButtons_;
    std::map<engine::Widget*, bool> subButtonVisible_;
    float maxGap_ = 0;
    float columnLength_ = 0;
    float baseScale_ = 1;
    bool isExpanded_ = false;
    bool blockLayerEnabled_ = false;
};
