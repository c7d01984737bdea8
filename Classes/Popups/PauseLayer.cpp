/*
 * Builds the pause window with three icon buttons in a row and a wide Resume button below. The
 * icons open the quit prompt, the settings and the recipe book on top of this popup, while Resume
 * just closes it. If the player is grown up and there are games to show, addMoreGames() hangs a
 * second panel under the window and moves the pair up.
 */
#include "Popups/PauseLayer.h"

#include "Content/GameManager.h"
#include "Engine/Stage/Stage.h"
#include "Popups/MoreGamesLayer.h"
#include "Popups/RecipeBook.h"
#include "Popups/SettingsLayer.h"
#include "Profile/PlayerProfile.h"
#include "Server/Analytics.h"
#include "Shell/I18N.h"
#include "Widgets/Prompts.h"

using namespace engine;
using I18N::_x;

namespace {

constexpr float wide = 2.9f;  // a button with a text is this many times as wide as one with an icon

// Handed to showQuitPrompt() rather than called by the home button itself. The cancelled day is
// logged before the scene changes.
void quit() {
    Analytics::getInstance()->logDayCancelled();
    GameManager::getInstance()->gotoStartScene();
}

}  // namespace

bool PauseLayer::init() {
    if (!PopupView::init(stage.inPoints({520, 320}), _x("Paused", "Label to indicate that the game is paused"), true,
                         "ui/ui_window"))
        return false;
    addIconButton("ui/redbutton", "ui/home_icon", 0.285f, [this] { showQuitPrompt(this, quit); });
    addIconButton("ui/pink_button", "ui/settings_icon", 0.5f, [this] { make<SettingsLayer>()->show(this); });
    addIconButton("ui/pink_button", "ui/howto_icon", 0.715f, [this] { make<RecipeBook>()->show(this); });

    const Size button = frames.get("ui/greenbutton_normal")->size(), room = window->size();
    // addButton() takes its size as fractions of the window, so the picture's own size is divided
    // by the window's. A button picture 100 wide in a window of 1000 gives 0.29.
    addButton("ui/greenbutton", _x("Resume", "Button label to close the pause menu and return to game"), {0.5f, 0.3f},
              {wide * button.width / room.width, button.height / room.height}, [this] { close(); })
        ->setSoundEffect("Audio/Button Back", 1);
    if (PlayerProfile::getInstance()->isGrownUp() && MoreGamesLayer::hasGames()) addMoreGames();
    return true;
}

// `x` is a fraction of the window's width. The row's height is fixed here, so the three buttons
// line up.
void PauseLayer::addIconButton(const std::string& picture, const std::string& icon, float x,
                               std::function<void()> tapped) {
    AdvButton* button = AdvButton::create(picture + "_normal", picture + "_pressed", "", 0.1f, false);
    button->setIcon(icon, icon, -0.05f);
    button->setName(icon);
    button->setSoundEffect("Audio/Button Forward", 0.75f);
    button->setPosition({x * window->size().width, 0.612f * window->size().height});
    button->addTapCallback(std::move(tapped));
    window->add(button);
}

void PauseLayer::addMoreGames() {
    const float width = window->size().width;
    NineSlice* panel = NineSlice::fromFrame("ui/ui_window");
    const Size room{width, 0.318f * width};
    panel->setPreferredSize(room);
    // Held by the middle of its upper edge, the panel hangs just below the window. As the window's
    // child it moves along with it.
    panel->setAnchor({0.5f, 1});
    panel->setPosition({0.5f * width, -0.02f * width});
    panel->setCascadeOpacity(true);
    window->add(panel);
    // Raises the window by half the panel's height, to keep the two together near the middle. With
    // a width of 500 the panel is 159 high and the window goes up by 79.5.
    window->setY(window->position().y + room.height / 2);

    const float margin = 0.116f * room.height;
    for (const bool left : {true, false}) {
        Sprite* badge = Sprite::fromFile(left ? "promo_left.png" : "promo_right.png");
        // A badge whose picture can't be loaded is left out, and the panel works without it.
        if (!badge) continue;
        badge->setAnchor({left ? 0.0f : 1.0f, 0});
        badge->setPosition({left ? margin : room.width - margin, margin});
        panel->add(badge, 1);
    }
    const Size own = frames.get("ui/pink_button_normal")->size();
    // Unlike addButton() in init(), this takes the size itself, not fractions of the window.
    AdvButton* button = AdvButton::withText("ui/pink_button", {wide * own.width, own.height},
                                            _x("More Games", "Button label for button to open more games popup"));
    button->setPosition(Vec2(room) / 2);
    button->setBaseScale(0.83f);
    button->setSoundEffect("Audio/Button Back", 1);
    button->addTapCallback([this] { MoreGamesLayer::create()->show(this); });
    panel->add(button);
}
