// The tile of a chapter on the title screen. A locked one wears a padlock and says "Locked".
#pragma once

#include <vector>

#include "Widgets/AdvButton.h"

class ChapterButton : public AdvButton {
public:
    static ChapterButton* create(const std::string& normal, const std::string& pressed, const std::string& disabled,
                                 float labelLift, bool selectable);

    void setLocked();
    bool isLocked() const { return locked_; }
    void unlock(bool animated);

    void setLabel(const std::string& text, float sizeFactor, const std::string& font, engine::Colour4 colour,
                  engine::Colour4 selectedColour, engine::Vec2 box) override;
    void setChapterLabel(const std::string& text, float sizeFactor, const std::string& font, engine::Colour4 colour,
                         engine::Vec2 box);
    // From now on `node` sinks with the pressed tile. The caller sets the node's position before this call, and adds
    // the node to the scene.
    void addChildDecors(engine::Node* node);

    void setOpacity(int opacity) override;

protected:
    void onPressStateChangedToNormal() override;
    void onPressStateChangedToPressed() override;

private:
    void subInit();
    void showLocked();
    void applyLook(bool pressed);

    struct Decor {
        engine::RefPtr<engine::Node> node;
        engine::Vec2 raised;  // its place while the tile is up
    };
    engine::Label* chapterLabel_ = nullptr;
    engine::Sprite* lockSprite_ = nullptr;
    std::vector<Decor> decors_;
    std::string savedLabelText_;
    bool locked_ = false;
};
