// A widget with a picture for each of its looks. Children lie above the pictures.
#pragma once

#include <optional>

#include "Engine/Nodes/NineSlice.h"
#include "Engine/Widgets/Widget.h"

namespace engine {

class Button : public Widget {
public:
    // For an empty `pressed` or `disabled` the normal picture shows. For a wrong name a placeholder shows.
    static Button* create(const std::string& normal = "", const std::string& pressed = "",
                          const std::string& disabled = "");
    virtual bool init(const std::string& normal, const std::string& pressed, const std::string& disabled);
    using Widget::init;
    Button();

    void setFrames(const std::string& normal, const std::string& pressed = "", const std::string& disabled = "");
    void setNormalFrame(const std::string& name);
    void setDisabledFrame(const std::string& name);
    const std::string& normalFrame() const { return names_[0]; }
    const std::string& pressedFrame() const { return names_[1]; }

    // In nine-slice mode setSize() stretches all three pictures. Otherwise the button stays as large as its normal
    // picture.
    void setNineSlice(bool on);
    void setNineSlice(Insets insets);
    // Sets the middle that stretches, with y counted from the TOP of the normal picture, and switches nine-slice mode
    // on.
    void setMiddle(const Rect& middle);
    // The borders of the normal picture, which don't stretch.
    Insets insets() const;
    void setSize(Size size) override;

    // Mirrors the three pictures only, not the children.
    virtual void setFlippedX(bool flipped);

    void draw(Renderer& renderer, const Transform& transform, float opacity, Colour colour) override;

protected:
    void lookChanged(Look look) override;
    // Called after the picture has changed.
    virtual void onPressStateChangedToNormal() {}
    virtual void onPressStateChangedToPressed() {}
    virtual void onPressStateChangedToDisabled() {}

private:
    void showFrame(int which, const std::string& name);
    NineSlice* picture() const;

    std::string names_[3];
    RefPtr<NineSlice> pictures_[3];
    std::optional<Insets> insets_;
    bool nineSlice_ = false, flippedX_ = false;
};

// Toggles at every tap.
class CheckBox : public Widget {
public:
    struct Frames {
        std::string back, selectedBack, mark, disabledBack, disabledMark;
    };
    static CheckBox* create(const Frames& frames);
    bool init(const Frames& frames);
    using Widget::init;

    bool isSelected() const { return selected_; }
    void setSelected(bool selected);  // without the callback
    void onChange(std::function<void(CheckBox*, bool selected)> function) { changed_ = std::move(function); }

protected:
    void lookChanged(Look look) override;
    void touchEnded(Touch& touch) override;

private:
    void showState();
    Frames frames_;
    Sprite* back_ = nullptr;
    Sprite* mark_ = nullptr;
    std::function<void(CheckBox*, bool)> changed_;
    bool selected_ = false;
};

}  // namespace engine
