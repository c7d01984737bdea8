/*
 * Fills the HUD's menu with buttons whose callbacks open pages, and keeps the marks for unseen
 * news up to date. The button pointers kept from `init` serve `updateMarks`, which reads the
 * profile afresh on each call. Events and a closing recipe book scene's opener lead there, as does
 * `updateCollection`.
 */
#include "Counter/DayMenu.h"

#include "Content/SceneFactories.h"
#include "Counter/CounterHud.h"
#include "Customers/CharacterCollectionView.h"
#include "Engine/Stage/Stage.h"
#include "Popups/RecipeBook.h"
#include "Popups/SettingsLayer.h"
#include "Profile/PlayerProfile.h"
#include "Shell/GameEvents.h"
#include "Widgets/AdvButton.h"
#include "Widgets/ExpandMenuButton.h"
#include "Widgets/NewsMark.h"

using namespace engine;

namespace {

// `updateMarks` looks the marks up by this name, so a button must pass through `withMark` before
// its mark can be shown or hidden.
constexpr char mark[] = "new";

AdvButton* withMark(AdvButton* button) {
    addNewsMark(button)->setName(mark);
    return button;
}

}  // namespace

DayMenu* DayMenu::create(CounterHud* hud, Screen screen) {
    return make<DayMenu>(hud, std::move(screen));
}

bool DayMenu::init(CounterHud* hud, Screen screen) {
    if (!Node::init()) return false;
    hud_ = hud;
    hud_->add(this);
    // Three callbacks each hold their own copy, and call it only on a tap: the picture is made
    // when a page opens, not now.
    const auto backdrop = std::move(screen.backdrop);
    hud_->addMenuButton("ui/settings_icon_white", 0,
                        [backdrop] { stage.push(SettingsLayer::createScene(backdrop())); });
    collection_ = withMark(hud_->addMenuButton("ui/char_collection_Icon", -0.04f, [backdrop] {
        stage.push(CharacterCollectionView::createScene(false, backdrop()));
    }));
    recipes_ = withMark(hud_->addMenuButton("ui/icon_recipebook", 0.03f, [this, backdrop] {
        stage.push(RecipeBook::createScene(backdrop()));
        updateMarks();
    }));
    hud_->addMenuButton("ui/buttonicons_decoration", 0, [] {
        if (const auto& decorate = sceneFactories().decorationMenu)
            stage.push(decorate(decorationMenu | openedFromCounter));
    });
    camera_ = hud_->addCameraButton(std::move(screen.takePhoto));
    hud_->addMenuButton("ui/home_icon_white", 0, std::move(screen.quit));

    // Listens only after the buttons exist, because `updateMarks` uses `collection_` and
    // `recipes_` without checking them.
    listen(gameEvents::newRecipeFound, [this] { updateMarks(); });
    listen(gameEvents::newSpecialCharacterViewed, [this] { updateMarks(); });
    updateCollection();
    return true;
}

void DayMenu::updateCollection() {
    hud_->menu()->setSubButtonVisibility(collection_,
                                         PlayerProfile::getInstance()->getCollectibleCharacterCounter() > 0);
    updateMarks();
}

void DayMenu::updateMarks() {
    const PlayerProfile* profile = PlayerProfile::getInstance();
    // Compares two counters: 3 against 5 shows the mark, 5 against 5 hides it.
    const bool people = profile->getLastCollectibleCharacterCounter() < profile->getCollectibleCharacterCounter();
    collection_->child(mark)->setVisible(people);
    recipes_->child(mark)->setVisible(profile->getHasNewRecipe());
    hud_->menu()->showNewMark(people || profile->getHasNewRecipe());
}
