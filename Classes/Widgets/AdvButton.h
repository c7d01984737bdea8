// The game's button: a picture with an icon and a text that sink when it is pressed, a sound, and a badge for news.
// Selectable ones behave like radio buttons among their siblings.
#pragma once

#include <functional>
#include <string>

#include "Engine/Nodes/Sprite.h"
#include "Engine/Text/Label.h"
#include "Engine/Widgets/Button.h"

class AdvButton : public engine::Button {
public:
    enum class AnimationType { none, grow, shrink };
    using Callback = std::function<void(engine::Ref* sender, engine::TouchPhase phase)>;

    // Three frame names. `labelLift`: how far the text sits above the centre while the button is up, as a share of its
    // height.
    static AdvButton* create(const std::string& normal, const std::string& pressed, const std::string& disabled,
                             float labelLift, bool selectable);
    // The usual button of popups: a stretched picture ("ui/greenbutton") with a text.
    static AdvButton* withText(const std::string& picture, engine::Size size, const std::string& text);
    virtual bool init(const std::string& normal, const std::string& pressed, const std::string& disabled,
                      float labelLift);
    using Button::init;

    // `callback` is called for every phase of a touch, and replaces an earlier callback.
    void addCallback(Callback callback) { callback_ = std::move(callback); }
    // `tapped` is called only after completed taps, in place of `callback`.
    void addTapCallback(std::function<void()> tapped);
    // The sound's file without extension; empty: silent.
    void setSoundEffect(const std::string& name, float volume);
    // Does what a completed tap does, but without sound, selection or animation. For the back key.
    void Activate();

    // Frame names; empty ones show nothing. `offset` lifts both, as a share of the button's height.
    void setIcon(const std::string& icon, const std::string& selectedIcon, float offset);
    void removeIcon() { setIcon("", "", 0); }
    void addIconOffset(engine::Vec2 distance);

    // `sizeFactor`: font size as a share of the button's height; `box`: the text's room as shares of the button's size.
    virtual void setLabel(const std::string& text, float sizeFactor, const std::string& font, engine::Colour4 colour,
                          engine::Colour4 selectedColour, engine::Vec2 box);
    void removeLabel();
    engine::Label* getLabel() const { return label_; }

    // Places the icons and the label again: call it after the button's size has changed.
    void updateLayout();
    void centerIconAndLabel(float offset);
    void setExtraSpaceBetweenIconAndTitle(float space) { extraSpace_ = space; }
    void compactIconAndLabelForNewNightMenu();

    void setSelected(bool selected);
    bool isSelected() const { return isSelected_; }
    void deselectNeighbors();
    void setSelectAnimationType(AnimationType type) { animationType_ = type; }
    void enableNewBadge(bool enabled);

    virtual void setBaseScale(float scale);
    virtual bool isHoverEffectEnabled() { return hoverEffectEnabled_; }
    virtual float getBaseScaleForHoverEffect() { return baseScale_; }
    void enableHoverEffect(bool enabled) { hoverEffectEnabled_ = enabled; }

protected:
    void onPressStateChangedToNormal() override;
    void onPressStateChangedToPressed() override;
    void onPressStateChangedToDisabled() override { endPressAnimation(); }

    void itemButtonPressed(engine::Ref* sender, engine::TouchPhase phase);
    void showIcon(bool selected);

    engine::Sprite* icon_ = nullptr;
    engine::Sprite* selectedIcon_ = nullptr;
    engine::Sprite* newBadge_ = nullptr;
    engine::Label* label_ = nullptr;
    engine::Colour4 labelColor_, selectedLabelColor_;
    float baselineShift_ = 0;
    float labelLift_ = 0.1f;
    bool selectable_ = false;

private:
    void endPressAnimation();
    // `down`: the text has sunk to the centre and has its other colour, as on pressed and selected buttons.
    void showLabel(bool down);

    std::string soundEffect_;
    float soundVolume_ = 1;
    float iconOffset_ = 0;
    bool isSelected_ = false;
    bool centerLayout_ = false;
    bool hoverEffectEnabled_ = true;
    float baseScale_ = 1;
    float extraSpace_ = 0;
    bool animating_ = false;      // a press has moved and scaled the button
    engine::Vec2 savedPosition_;  // the button's place before the press
    engine::Vec2 labelBox_{1, 1};
    AnimationType animationType_ = AnimationType::none;
    Callback callback_;
};
