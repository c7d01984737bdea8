/*
 * Fills a popup with a scrolling list of names and checkboxes in two columns, with one box marked
 * at a time. A tap on a name or a box only moves the mark through choose(). When the popup closes,
 * onClose() compares the marked language with the one marked at the start and hands its code to
 * the callback if they differ. The switch itself is ChangeLanguage(), which is static and so needs
 * no open popup.
 */
#include "Popups/SelectLanguageLayer.h"

#include "Content/GameManager.h"
#include "Engine/Stage/Stage.h"
#include "Engine/Widgets/ScrollView.h"
#include "Profile/PlayerProfile.h"
#include "Shell/DeviceInfo.h"
#include "Shell/I18N.h"
#include "Shell/Translation.h"
#include "Widgets/Colours.h"

using namespace engine;

namespace {

constexpr int languageCount = std::size(languages);
// Rounds up, so with an odd count the right column is the shorter one: 15 languages give 8 rows,
// with entries 0 to 7 on the left and 8 to 14 on the right.
constexpr int rows = (languageCount + 1) / 2;
constexpr int rivalShops = 9;

// Fractions of the window's size.
constexpr float border = 0.086f, firstRow = 0.075f, rowHeight = 0.145f;
constexpr struct { float name, box; } columns[] = {{0.086f, 0.474f}, {0.552f, 0.94f}};

// Falls back to the English entry when no code matches, and to entry 0 if there is no English one
// either, so the result can be used as an index without a check.
int languageInUse() {
    const std::string code = Translation::getUnifiedLanguageName(getSystemLanguage(false));
    int english = 0;
    for (int i = 0; i < languageCount; ++i) {
        if (languages[i].code == code) return i;
        if (Translation::isEnglish(languages[i].code)) english = i;
    }
    return english;
}

}  // namespace

SelectLanguageLayer* SelectLanguageLayer::create(std::function<void(const std::string&)> chosen) {
    return make<SelectLanguageLayer>(std::move(chosen));
}

bool SelectLanguageLayer::init(std::function<void(const std::string&)> chosen) {
    if (!PopupView::init(stage.inPoints({860, 600}),
                         I18N::_x("Language", "Label for language select button in settings menu"), true,
                         "ui/ui_window"))
        return false;
    callback_ = std::move(chosen);
    const Size size = window->size();
    const float edge = border * size.width;
    auto* list = ScrollView::create({size.width - edge, size.height - 1.5f * edge});
    list->setPosition({edge, 0.5f * edge});
    list->setBounce(true);
    list->setTakesEverySwipe(true);  // a finger that scrolls the list chooses no language
    list->setInnerSize({list->size().width, size.height * (rows * rowHeight + firstRow)});
    window->add(list);

    for (int i = 0; i < languageCount; ++i) {
        const auto& column = columns[i / rows];
        const float y = list->innerSize().height - size.height * (firstRow + rowHeight * float(i % rows));
        // A tap on the name also chooses the language.
        auto* row = make<Widget>();
        row->setSize({size.width * (column.box - column.name), size.height * rowHeight});
        row->setAnchor({0, 0.5f});
        row->setCascadeOpacity(true);
        // Columns are measured from the window's left side, but the list itself starts at edge, so
        // that is taken off again: the first column begins at x = 0 in the list.
        row->setPosition({size.width * column.name - edge, y});
        row->onClick([this, i](Ref*) { choose(i); });
        list->add(row);
        auto* box = CheckBox::create({.back = "ui/checkbox_back",
                                      .selectedBack = "ui/checkbox_back",
                                      .mark = "ui/checkbox_mark",
                                      .disabledBack = "ui/checkbox_back",
                                      .disabledMark = "ui/checkbox_mark"});
        box->setAnchor({1, 0.5f});
        box->setPosition({size.width * column.box - edge, y});
        box->setName(languages[i].code);
        box->onChange([this, i](CheckBox*, bool) { choose(i); });
        list->add(box);
        // Stored before the name is made: choose() goes through languageCount boxes, so a language
        // whose label fails must still have its box here.
        boxes_.push_back(box);

        Label* name = Label::create(Translation::bmFontForLanguage(languages[i].code, false), languages[i].name);
        if (!name) continue;
        name->setTextColour(kTextColorBrown);
        name->setAnchor({0, 0.5f});
        name->setPosition({0, row->size().height / 2});
        row->add(name);
    }
    before_ = languageInUse();
    choose(before_);
    fitHeight();
    return true;
}

void SelectLanguageLayer::choose(int language) {
    chosen_ = language;
    // Sets the touched box too, so a tap on the marked one can't leave the list without a mark.
    for (int i = 0; i < languageCount; ++i) boxes_[i]->setSelected(i == language);
}

void SelectLanguageLayer::onClose() {
    if (chosen_ != before_ && callback_) callback_(languages[chosen_].code);
}

void SelectLanguageLayer::ChangeLanguage(const std::string& code) {
    PlayerProfile* profile = PlayerProfile::getInstance();
    GameManager* game = GameManager::getInstance();
    profile->SwitchToGeneral(false);
    profile->setLanguage(code);
    game->reload();
    // Clears the names of the rivals' shops: they will get new ones in the new language.
    for (int rival = 1; rival <= rivalShops; ++rival) profile->setCompetitorShopTitle(rival, "");
    profile->Save(true);
    game->gotoStartScene();
}
