/*
 * Builds the settings window and leaves the work behind each control to the profile, the audio
 * manager or another popup. init() lays out three on/off buttons, then the text buttons, then a
 * line with links and the version. A tap on an on/off button reads the state from PlayerProfile,
 * stores the opposite and applies it at once, so the layer keeps no copy of the state. Changing
 * the language and erasing the data both ask the player first, and both end at the start scene.
 */
#include "Popups/SettingsLayer.h"

#include "Content/GameManager.h"
#include "Engine/Actions/Actions.h"
#include "Engine/Stage/Stage.h"
#include "Engine/System/Device.h"
#include "Popups/DataCollectionLayer.h"
#include "Popups/EraseDataPopup.h"
#include "Popups/SelectLanguageLayer.h"
#include "Popups/ShareManager.h"
#include "Profile/PlayerProfile.h"
#include "Server/Analytics.h"
#include "Server/KeptGames.h"
#include "Shell/AudioManager.h"
#include "Shell/BuildSettings.h"
#include "Shell/DeviceInfo.h"
#include "Shell/GameCenterHelper.h"
#include "Shell/I18N.h"
#include "Widgets/Colours.h"
#include "Widgets/GameLabel.h"
#include "Widgets/Prompts.h"

using namespace engine;
using I18N::_x;

namespace {

constexpr Colour linkColour{47, 127, 203};
// Fractions of the window's size.
constexpr float switchY = 0.743f, switchDistance = 0.169f;
constexpr float left = 0.28f, middle = 0.5f, right = 0.721f, upperRow = 0.503f, lowerRow = 0.289f;
constexpr Size buttonSize{0.38f, 0.16f};
constexpr float bottomY = 0.091f, bottomTextSize = 0.045f, bottomWidth = 0.9f;
constexpr float linkHeight = 0.17f;  // enough for a finger

void setMusic(bool on) {
    AudioManager::getInstance()->setMusicVolume(on);
    // Turning the music on again ends here and takes nothing back, so the customer stays unlocked.
    if (on) return;
    // This customer comes to players who like it quiet.
    PlayerProfile::getInstance()->setCharacterUnlocked("Felmar", true);
}

void setSounds(bool on) {
    AudioManager::getInstance()->setSoundsVolume(on);
}

// Turning notifications on schedules nothing here; only the flag in the profile changes then.
void setNotifications(bool on) {
    if (!on) clearNotification();
}

// The contact button needs somewhere to lead to, a mail address or a page, and appears only for
// grown-ups outside the EU.
bool mayContact() {
    if (buildSetting("mail.support").empty() && buildSetting("page.contact").empty()) return false;
    return !isEUCountry(getCountry()) && PlayerProfile::getInstance()->isGrownUp();
}

std::string version() {
    std::string text = _x("Version", "game version label") + " " + getAppVersion();
    const std::uint32_t id = Analytics::getInstance()->getUserID();
    // An id of 0 counts as none. A grown-up with the id 57 sees "Version 1.2 (id: 57)", a child
    // just "Version 1.2".
    if (id && PlayerProfile::getInstance()->isGrownUp()) text += " (id: " + std::to_string(id) + ")";
    return text;
}

}  // namespace

// Describes one on/off button: the profile's getter and setter as member pointers, and a function
// that applies the new state at once. This lets addSwitch() treat music, sounds and notifications
// alike.
struct SettingsLayer::Switch {
    const char* icon;
    bool (PlayerProfile::*isOn)() const;
    void (PlayerProfile::*store)(bool);
    void (*set)(bool on);
};

const SettingsLayer::Switch SettingsLayer::switches[3] = {
    {"ui/music_icon", &PlayerProfile::getMusicEnabled, &PlayerProfile::setMusicEnabled, setMusic},
    {"ui/sounds_icon", &PlayerProfile::getSFXEnabled, &PlayerProfile::setSFXEnabled, setSounds},
    {"ui/notifymode_icon", &PlayerProfile::getNotifyEnabled, &PlayerProfile::setNotifyEnabled, setNotifications},
};

bool SettingsLayer::init() {
    if (!PopupView::init(stage.inPoints({860, 600}), _x("Settings", "Title for settings menu"), true, "ui/ui_window"))
        return false;
    // The three buttons stand evenly around the middle, at 0.331, 0.5 and 0.669 of the width.
    float x = middle - switchDistance;
    for (const Switch& kind : switches) {
        addSwitch(kind, x);
        x += switchDistance;
    }
    addButtons();
    addBottomRow();
    fitHeight();
    return true;
}

void SettingsLayer::addSwitch(const Switch& kind, float x) {
    auto* button =
        AdvButton::create("ui/pink_button_normal", "ui/pink_button_pressed", "ui/pink_button_normal", 0.1f, false);
    button->setIcon(kind.icon, kind.icon, -0.1f);
    button->setSoundEffect("Audio/Button Forward", 0.75f);
    button->setName(kind.icon);
    button->setPosition({x * window->size().width, switchY * window->size().height});
    window->add(button);

    auto* off = Sprite::fromFrame("ui/disabled_icon");
    off->setPosition(button->size() * 0.5f);
    off->setVisible(!(PlayerProfile::getInstance()->*kind.isOn)());
    button->add(off, 2);
    // The reference to kind stays valid after init() because switches is static.
    button->addTapCallback([&kind, off] {
        input.ignoreDoubleClick();
        PlayerProfile* profile = PlayerProfile::getInstance();
        const bool on = !(profile->*kind.isOn)();
        (profile->*kind.store)(on);
        kind.set(on);
        // A sign that is still shrinking has hide() ahead of it. Without the stop, a quick second
        // tap would show the sign and the old sequence would then hide it.
        off->stopAll();
        if (on) {
            off->run(sequence({easeIn(Curve::back, scaleTo(0.15f, 0.5f)), hide()}));
        } else {
            off->setVisible(true);
            off->setScale(0.5f);
            off->run(easeOut(Curve::back, scaleTo(0.3f, 1)));
        }
    });
}

void SettingsLayer::addButtons() {
    // A button without a partner in its row moves to the middle: no opt-out centres the language
    // button, no contact centres the erase button.
    const bool hasOptOut = shouldShowCCPAOptOutButton(), hasContact = mayContact();
    addButton("ui/pink_button", _x("Language", "Label for language select button in settings menu"),
              {hasOptOut ? left : middle, upperRow}, buttonSize, [this] { chooseLanguage(); });
    if (hasOptOut)
        addButton("ui/pink_button",
                  _x("Data Collection", "Button caption and popup title for personal data management"),
                  {right, upperRow}, buttonSize, [this] { DataCollectionLayer::create()->show(this); });
    if (hasContact)
        addButton("ui/pink_button", _x("Contact", "Label for contact button in settings menu"), {left, lowerRow},
                  buttonSize, writeMail);
    addButton("ui/redbutton", _x("Erase Data", "Button label for erasing save file"),
              {hasContact ? right : middle, lowerRow}, buttonSize, [this] { askForErasure(); });
}

// Privacy • Terms • Version, centred together.
void SettingsLayer::addBottomRow() {
    const Size size = window->size();
    auto* row = Node::create();
    row->setCascadeOpacity(true);
    float x = 0;
    const float space = frames.get("ui/big_dot")->size().width;
    const auto addWord = [&](const std::string& text, Colour colour) {
        Label* label = addGameLabel(row, text, colour, bottomTextSize * size.height, {x, 0}, {0, 0.5f});
        // Wrapping goes off before the width is read, because x must grow by the width of the text
        // on one line.
        label->setWrapping(false);
        x += label->size().width + space;
        return label;
    };
    const auto addDot = [&] {
        auto* dot = Sprite::fromFrame("ui/big_dot");
        dot->setColour(kTextColorBrown);
        dot->setAnchor({0, 0.5f});
        dot->setPosition({x, 0});
        row->add(dot);
        x += 2 * space;
    };
    const auto addLink = [&](const std::string& text, const char* name) {
        const std::string address = buildSetting(name);
        // Leaves before anything is placed, so a link without an address takes up no room for its
        // word or its dot.
        if (address.empty()) return;
        Label* label = addWord(text, linkColour);
        auto* area = make<Widget>();
        // The touch area reaches to the middle of the gap on either side.
        area->setSize({label->size().width + 3 * space, linkHeight * size.height});
        area->setAnchor({0.5f, 0.5f});
        area->setPosition(label->size() * 0.5f);
        area->onClick([address](Ref*) { Device::openUrl(address); });
        label->add(area);
        addDot();
    };
    addLink(_x("Privacy", "Label for privacy button in settings menu"), "page.privacy");
    addLink(_x("Terms", "Label for terms button in settings menu"), "page.terms");
    addWord(version(), kTextColorBrown);
    // The last word has also added a gap. With a space of 10 and words 60, 50 and 100 wide, x has
    // reached 280, but the row is only 270 wide.
    x -= space;

    // Shrinks a row that is too long but never enlarges a short one. In a window 1000 wide, a row
    // of 1200 gets the scale 0.75 and starts at 50.
    const float scale = std::min(1.0f, bottomWidth * size.width / x);
    row->setScale(scale);
    row->setPosition({(size.width - x * scale) / 2, bottomY * size.height});
    window->add(row);
}

void SettingsLayer::chooseLanguage() {
    SelectLanguageLayer::create([this](const std::string& code) {
        // The language is still the old one while this question is open, so "No" has nothing to
        // undo. The code is copied because the answer comes later than this call, when the
        // reference may have ended.
        showPrompt(this,
                   withLossOfDay(_x("Changing language requires game restart, do you allow game restart now?",
                                    "Confirmation dialog message")),
                   I18N::__("Yes"), I18N::__("No"), [code](bool yes) {
                       if (yes) SelectLanguageLayer::ChangeLanguage(code);
                   });
    })->show(this);
}

void SettingsLayer::writeMail() {
    const std::string about = "Fine Crust Grand Crust " + getAppVersion() +
                              " (id:" + std::to_string(Analytics::getInstance()->getUserID()) +
                              "), (PF:" + PlayerProfile::getInstance()->getPlayfabID() + ")";
    const std::string support = buildSetting("mail.support");
    // An empty address skips the mail call. A mail that can't be written also leads to the contact
    // page.
    if (support.empty() || !ShareManager::getInstance()->sendMail(support, about))
        Device::openUrl(buildSetting("page.contact"));
}

void SettingsLayer::askForErasure() {
    EraseDataPopup::create([](bool keep) {
        // The answer true means that the game is kept, and then nothing below may run.
        if (keep) return;
        GameManager* game = GameManager::getInstance();
        PlayerProfile::getInstance()->noteErasedGame();
        game->resetGameData(true);
        // Also forgets the old game's scores, and the monsters who came to its shop after the castle.
        GameCenterHelper::getInstance()->readScores();
        game->loadCustomers(false);
        keptGames::forget(PlayerProfile::getInstance()->getLastPlayer());
        Analytics::getInstance()->reset();
        game->gotoStartScene();
    })->show(this);
}
