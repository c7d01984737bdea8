/*
 * Makes the text labels of the other widgets. gameLabel() asks gameFont() for the language's
 * bitmap font, replaces it if it can't be loaded, and passes the label through
 * breakLinesByLanguage(). addGameLabel() builds on that with size, position, anchor and parent.
 */
#include "Widgets/GameLabel.h"

#include "Engine/System/Log.h"
#include "Shell/DeviceInfo.h"
#include "Shell/Translation.h"

std::string gameFont(bool subtitle) {
    return Translation::bmFontForLanguage(getSystemLanguage(false), subtitle);
}

void breakLinesByLanguage(engine::Label* label) {
    using enum engine::Label::LetterBreaks;
    const std::string language = gameLanguage();
    label->setLetterBreaks(Translation::languageNeedsForcedNewlines(language) ? always
                           : language == "ja"                                 ? needed
                                                                              : never);
    // The callback asks for the language whenever it runs, while the letter breaks above stay as
    // they were chosen here.
    label->setLineBreaks([](const std::string& text) { return Translation::forceLineBreaks(text, gameLanguage()); });
}

engine::Label* gameLabel(const std::string& text, engine::Colour colour, bool subtitle) {
    const std::string font = gameFont(subtitle);
    engine::Label* label = engine::Label::bitmap(font, text);
    if (!label) {
        engine::Log::error("Fonts", "%s can't be loaded", font.c_str());
        label = engine::Label::vector("Arial", text, 32);
    }
    // Second fallback: if the vector font fails too, an empty label without the text keeps the
    // calls below off a null pointer.
    if (!label) label = engine::make<engine::Label>();
    breakLinesByLanguage(label);
    label->setTextColour(colour);
    return label;
}

engine::Label* addGameLabel(engine::Node* parent, const std::string& text, engine::Colour colour, float size,
                            engine::Vec2 position, engine::Vec2 anchor) {
    engine::Label* label = gameLabel(text, colour);
    label->setFontSize(size);
    label->setPosition(position);
    label->setAnchor(anchor);
    parent->add(label);
    return label;
}

float closeTextFactor() {
    const std::string language = gameLanguage();
    return language == "ja" || language == "ko" ? 0.9f : 1.0f;
}
