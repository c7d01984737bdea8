#pragma once

#include "Engine/Text/Label.h"
#include "Engine/Widgets/Widget.h"

namespace engine {

class ColourLayer;

// A line of text that the player types. Enter, Escape or a tap elsewhere closes the field. It also closes when it
// leaves the running scene, but then without an event.
class TextField : public Widget {
public:
    enum class Event { opened, closed, inserted, deleted };

    static TextField* create(const std::string& placeholder, const std::string& font, float size);
    bool init(const std::string& placeholder, const std::string& font, float size);
    using Widget::init;
    ~TextField() override;

    const std::string& text() const { return text_; }
    void setText(const std::string& text);
    const std::string& placeholder() const { return placeholder_; }
    void setPlaceholder(const std::string& text);
    void setPlaceholderColour(Colour4 colour);
    void setTextColour(Colour4 colour);
    void setFont(const std::string& font, float size);
    // Code points; 0: no limit. Further letters are refused.
    void setMaxLength(int length) { maxLength_ = length; }
    Label* label() const { return label_; }

    // Starts the input as a tap does.
    void open();
    void close();
    bool isOpen() const { return open_; }
    void onEvent(std::function<void(TextField*, Event)> function) { happened_ = std::move(function); }

    void onExit() override;

private:
    friend class Input;
    void insert(const std::string& text);
    void erase();
    void showText();

    std::string text_, placeholder_;
    Colour4 textColour_, placeholderColour_{128, 128, 128};
    Label* label_ = nullptr;
    ColourLayer* cursorLine_ = nullptr;
    ListenerHandle touches_ = 0, keys_ = 0;
    int maxLength_ = 0;
    bool open_ = false;
    std::function<void(TextField*, Event)> happened_;
};

class EditBoxDelegate {
public:
    virtual ~EditBoxDelegate() = default;
    virtual void editBoxReturn(TextField* field) {}
};

}  // namespace engine
