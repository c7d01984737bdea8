/*
 * Shows the shop's name in a text field that stays disabled until the pencil beside it is tapped.
 * While the player types, inserted text is first cut to what can be shown, then the field is
 * scaled to its room. Closing the field cleans the text, stores it if something visible is left,
 * and locks the field again. lastTitle_ carries the name to fall back on from one edit to the
 * next.
 */
#include "Tablet/ShopNameField.h"

#include <utf8.h>

#include <algorithm>
#include <iterator>

#include "Content/GameManager.h"
#include "Engine/Text/Font.h"
#include "Quests/AchievementSystem.h"
#include "Widgets/GameLabel.h"

using namespace engine;

namespace {

constexpr Colour nameColour{102, 12, 56};
constexpr float smallestScale = 0.45f;

bool isControl(char32_t letter) {
    constexpr char32_t lineSeparator = 0x2028, paragraphSeparator = 0x2029;
    return letter < 0x20 || (letter >= 0x7f && letter < 0xa0) || letter == lineSeparator ||
           letter == paragraphSeparator;
}

bool isBlank(char32_t letter) {
    constexpr char32_t unbreakable = 0xa0, wide = 0x3000;
    return letter == U' ' || letter == unbreakable || letter == wide || (letter >= 0x2000 && letter <= 0x200b);
}

}  // namespace

// Works on whole code points, not bytes, so a letter of several bytes is kept or dropped as one.
// Broken sequences are replaced first because utf8to32 throws on them. Blanks are kept without
// asking the font for a glyph, and if the font is missing only control characters go.
std::string cleanShopName(const std::string& typed) {
    std::u32string letters;
    const std::string valid = utf8::replace_invalid(typed);
    utf8::utf8to32(valid.begin(), valid.end(), std::back_inserter(letters));
    Font* font = Font::load(gameFont());
    std::erase_if(letters, [font](char32_t letter) {
        return isControl(letter) || (font && !isBlank(letter) && !font->glyph(letter));
    });
    std::string name;
    // all_of is also true for no letters at all, so both an empty text and one of mere blanks give
    // an empty name, which finish() takes as "keep the old one".
    if (!std::all_of(letters.begin(), letters.end(), isBlank))
        utf8::utf32to8(letters.begin(), letters.end(), std::back_inserter(name));
    return name;
}

ShopNameField* ShopNameField::create(float fontSize, float width) {
    return make<ShopNameField>(fontSize, width);
}

bool ShopNameField::init(float fontSize, float width) {
    if (!Node::init()) return false;
    field_ = TextField::create("", "Arial", std::floor(fontSize));
    if (!field_) return false;
    field_->setName("shop name");
    field_->setAnchor({0, 0.5f});
    field_->setTextColour(nameColour);
    field_->setEnabled(false);
    field_->onEvent([this](TextField*, TextField::Event event) {
        if (event == TextField::Event::closed) return finish();
        if (event == TextField::Event::inserted) cutToRoom();
        fit();
    });
    add(field_);
    pencil_ = AdvButton::create("ui/yelp/editpencil", "", "", 0, false);
    pencil_->setName("rename");
    pencil_->setAnchor({0, 0.5f});
    pencil_->setSoundEffect("Audio/Button Back", 1);
    pencil_->addTapCallback([this] { edit(); });
    add(pencil_);
    // The pencil takes one of its widths, and show() leaves half a width between it and the name:
    // 1.5 in all.
    room_ = width - 1.5f * pencil_->size().width;
    lastTitle_ = GameManager::getInstance()->getShopTitle();
    show(lastTitle_);
    return true;
}

void ShopNameField::show(const std::string& name) {
    field_->setText(name);
    fit();
    pencil_->setPosition({field_->box().maxX() + pencil_->size().width / 2, 0});
}

void ShopNameField::edit() {
    field_->setEnabled(true);
    field_->open();
    pencil_->setVisible(false);
}

// Shrinks a long name until it fits.
void ShopNameField::fit() {
    // Whatever is shown now counts as accepted, so cutToRoom() must run before this. A name 400
    // wide in a room of 200 gets the scale 0.5; a short one stays at 1, and an empty one doesn't
    // divide by zero.
    accepted_ = field_->text().size();
    field_->setScale(std::min(1.0f, room_ / std::max(1.0f, field_->size().width)));
}

// Cuts off newly typed letters that would make the name too small to read.
void ShopNameField::cutToRoom() {
    std::string name = field_->text();
    // With a room of 90, a name may be 200 wide, as 200 * 0.45 = 90. The first condition stops the
    // cutting at the accepted length, even if the name is still too wide.
    while (name.size() > accepted_ && field_->size().width * smallestScale > room_) {
        auto last = name.end();
        // Steps back over a whole code point, so no half letter stays behind.
        utf8::prior(last, name.begin());
        name.erase(last, name.end());
        field_->setText(name);
    }
}

void ShopNameField::finish() {
    if (const std::string name = cleanShopName(field_->text()); !name.empty()) {
        GameManager::getInstance()->setShopTitle(name);
        AchievementSystem::getInstance()->TrackVariableValue(AchievementVariable::RENAME_STORE, 1);
        lastTitle_ = name;
    }
    // The cleaned name may differ in width from the typed one, so show() fits it anew and moves
    // the pencil before it reappears.
    field_->setEnabled(false);
    show(lastTitle_);
    pencil_->setVisible(true);
}
