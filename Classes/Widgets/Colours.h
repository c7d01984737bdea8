// The colours in which the game writes its texts.
#pragma once

#include "Engine/Base/Colour.h"

// Gives the text colours as red, green and blue from 0 to 255, fixed at compile time; being
// constants at namespace scope, they can be included by several source files without clashing at
// link time.
constexpr engine::Colour kTextColorBrown{79, 23, 29};
constexpr engine::Colour kTextColorBlueDark{38, 18, 73};
constexpr engine::Colour kTextColorBlueLight{116, 120, 176};
constexpr engine::Colour kTextColorRed{189, 40, 79};
constexpr engine::Colour kTextColorRedAlert{255, 59, 61};
constexpr engine::Colour kTextColorPinkDark{195, 144, 149};
// Equal to kTextColorPinkDark in all three values, but separate: changing one leaves the other as
// it is.
constexpr engine::Colour kTextColorPinkSemiDark{195, 144, 149};
constexpr engine::Colour kTextColorPinkLight{240, 229, 238};
constexpr engine::Colour kTextColorPurpleDark{67, 28, 66};
constexpr engine::Colour kTextColorPurpleMedium{160, 120, 178};
constexpr engine::Colour kTextColorPurpleLight{181, 159, 176};
constexpr engine::Colour kTextColorGreenLight{170, 180, 130};
constexpr engine::Colour kTextColorGreenDeep{84, 129, 74};
constexpr engine::Colour kTextColorViolet{113, 70, 124};
constexpr engine::Colour kTextColorDeepViolet{37, 17, 75};
// Far darker and redder than kTextColorPurpleMedium.
constexpr engine::Colour kTextColorPupleMedium{92, 24, 56};
constexpr engine::Colour kTextColorLightViolet{198, 163, 215};
constexpr engine::Colour kTextColorLightBrown{191, 140, 123};
constexpr engine::Colour kTextColorGrey{137, 133, 132};
