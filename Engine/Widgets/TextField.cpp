/*
 * Shows typed text in a label with a blinking cursor line and manages when typing is active.
 * open() registers the field as the one that receives input and adds listeners that close it;
 * close() undoes each of these steps. insert() and erase() change the text by whole code points,
 * and showText() then brings label, size and cursor into line with it. The stored text must stay
 * valid UTF-8, because the editing methods step through it.
 */
#include "Engine/Widgets/TextField.h"

#include <SDL.h>
#include <utf8.h>

#include "Engine/Actions/Actions.h"
#include "Engine/Nodes/Layer.h"
#include "Engine/Stage/Stage.h"

namespace engine {

namespace {
constexpr int asksFirst = -1000;  // priority: called before every screen's own listeners
constexpr float blink = 0.5f;
}  // namespace

TextField* TextField::create(const std::string& placeholder, const std::string& font, float size) {
    return make<TextField>(placeholder, font, size);
}

bool TextField::init(const std::string& placeholder, const std::string& font, float size) {
    if (!Widget::init()) return false;
    label_ = Label::create(font, "", size);
    if (!label_) return false;
    label_->setAnchor({});
    label_->setWrapping(false);
    add(label_);
    // The line's width is a twentieth of the font size but at least 1: a size of 40 gives 2.
    cursorLine_ = ColourLayer::create(textColour_, std::max(1.0f, size * 0.05f), size);
    cursorLine_->setVisible(false);
    add(cursorLine_);
    placeholder_ = placeholder;
    showText();
    onClick([this](Ref*) { open(); });
    return true;
}

TextField::~TextField() {
    // Cleared first, so that close() reports nothing about a field that is being destroyed.
    // close() is still needed, because the listeners hold `this`.
    happened_ = nullptr;
    close();
}

void TextField::setText(const std::string& text) {
    // Broken bytes are replaced here, as insert() and erase() would fail on them later.
    text_ = utf8::is_valid(text) ? text : utf8::replace_invalid(text);
    showText();
}

void TextField::setPlaceholder(const std::string& text) {
    placeholder_ = text;
    showText();
}

void TextField::setPlaceholderColour(Colour4 colour) {
    placeholderColour_ = colour;
    showText();
}

void TextField::setTextColour(Colour4 colour) {
    textColour_ = colour;
    showText();
}

void TextField::setFont(const std::string& font, float size) {
    label_->setFont(font);
    label_->setFontSize(size);
    showText();
}

void TextField::showText() {
    const bool empty = text_.empty();
    label_->setText(empty ? placeholder_ : text_);
    label_->setTextColour(empty ? placeholderColour_ : textColour_);
    // The field is as wide as its text or placeholder. The line height is the minimum, so that an
    // empty label still leaves a field to tap.
    setSize({label_->size().width, std::max(label_->size().height, label_->lineHeight())});
    cursorLine_->setSize({cursorLine_->size().width, size().height});
    cursorLine_->setColour(Colour(textColour_));
    // The cursor stands behind the text, but at the left edge before a placeholder.
    cursorLine_->setPosition({empty ? 0 : size().width, 0});
}

void TextField::open() {
    if (open_ || !isEnabled()) return;
    // Only one field is open at a time. The other must close first, or its close() would switch
    // off the text input started below.
    if (TextField* other = input.field()) other->close();
    open_ = true;
    input.setField(this);
    if (stage.mode() == Stage::Mode::window) SDL_StartTextInput();

    TouchListener elsewhere;
    elsewhere.began = [this](Touch& touch) {
        if (!hit(touch.location())) close();
        // The touch isn't claimed, so a tap that closes the field can still act on what it hits.
        return false;
    };
    KeyListener ending;
    ending.pressed = [this](KeyCode code, KeyEvent& event) {
        event.stop();  // letters must not act as shortcuts while the player is typing
        if (code == KeyCode::back || code == KeyCode::enter) close();
    };
    // The handles are kept because close() needs them to remove the listeners.
    touches_ = input.listen(std::move(elsewhere), asksFirst);
    keys_ = input.listen(std::move(ending), asksFirst);

    cursorLine_->setVisible(true);
    cursorLine_->run(forever(sequence({wait(blink), hide(), wait(blink), show()})));
    const auto happened = happened_;
    // Reported last, so a callback that closes the field at once finds everything set up.
    if (happened) happened(this, Event::opened);
}

void TextField::close() {
    if (!open_) return;
    // Cleared before the rest, so a second close() from within, such as from the callback, returns
    // at once.
    open_ = false;
    if (input.field() == this) input.setField(nullptr);
    if (stage.mode() == Stage::Mode::window) SDL_StopTextInput();
    input.remove(touches_);
    input.remove(keys_);
    // The blinking must stop before the line is hidden, or its next show() would bring the line
    // back.
    cursorLine_->stopAll();
    cursorLine_->setVisible(false);
    const auto happened = happened_;
    if (happened) happened(this, Event::closed);
}

void TextField::onExit() {
    // Closes without calling `happened_`: whatever that would call disappears with the screen.
    auto happened = std::move(happened_);
    happened_ = nullptr;
    close();
    // Put back so that a field which enters a scene again still reports its events.
    happened_ = std::move(happened);
    Widget::onExit();
}

void TextField::insert(const std::string& text) {
    // Invalid input is refused as a whole, whereas input that is too long is cut.
    if (!utf8::is_valid(text)) return;
    const std::string before = text_;
    auto letter = text.begin();
    while (letter != text.end()) {
        // Counts code points, not bytes. With a limit of 5, "abc" plus "wxyz" becomes "abcwx".
        if (maxLength_ > 0 && utf8::distance(text_.begin(), text_.end()) >= maxLength_) break;
        auto end = letter;
        utf8::next(end, text.end());
        text_.append(letter, end);
        letter = end;
    }
    // No event if not a single letter fitted or the input was empty.
    if (text_ == before) return;
    showText();
    const auto happened = happened_;
    if (happened) happened(this, Event::inserted);
}

void TextField::erase() {
    if (text_.empty()) return;
    auto last = text_.end();
    // Steps back over a whole code point, so an "é" stored in two bytes disappears completely.
    utf8::prior(last, text_.begin());
    text_.erase(last, text_.end());
    showText();
    const auto happened = happened_;
    if (happened) happened(this, Event::deleted);
}

}  // namespace engine
