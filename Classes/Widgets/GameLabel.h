// Texts in the game's hand-writing, in the font of the player's language.
#pragma once

#include <string>

#include "Engine/Text/Label.h"
#include "Shell/Wording.h"

// The file of the font; `subtitle` asks for the thinner cut.
std::string gameFont(bool subtitle = false);

// Lets the label's lines break where the player's language allows it, now and after every setText. All labels made here
// do.
void breakLinesByLanguage(engine::Label* label);

// Never null: a font that can't be loaded gives the default one and a log line.
engine::Label* gameLabel(const std::string& text, engine::Colour colour = engine::Colour::white, bool subtitle = false);
// As gameLabel, and put onto a node. `size` in points; 0: the font's own.
engine::Label* addGameLabel(engine::Node* parent, const std::string& text, engine::Colour colour, float size,
                            engine::Vec2 position, engine::Vec2 anchor = {0.5f, 0.5f});
// A factor for the size of texts that stand close to pictures: Japanese and Korean ones are written a little smaller
// there.
float closeTextFactor();
