// Texts in the game's handwriting, in the font for the player's language.
#pragma once

#include <string>

#include "Engine/Text/Label.h"
#include "Shell/Wording.h"

// The font's file. `subtitle` asks for the thinner of the two fonts.
std::string gameFont(bool subtitle = false);

// Breaks the label's lines where the player's language allows it, now and after every setText. Labels from the
// functions below do so already.
void breakLinesByLanguage(engine::Label* label);

// Never returns null: a font that can't be loaded is logged and replaced with the default one.
engine::Label* gameLabel(const std::string& text, engine::Colour colour = engine::Colour::white, bool subtitle = false);
// Makes a gameLabel() and adds it to `parent`. `size`: in points; 0 means the font's own size.
engine::Label* addGameLabel(engine::Node* parent, const std::string& text, engine::Colour colour, float size,
                            engine::Vec2 position, engine::Vec2 anchor = {0.5f, 0.5f});
// A factor for the size of texts that stand close to pictures: Japanese and Korean ones are written a little smaller
// there.
float closeTextFactor();
