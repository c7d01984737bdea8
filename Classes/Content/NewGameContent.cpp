/*
 * Both overrides go through the GameManager singleton: one copies id, type and sprite of each
 * "DEFAULT" interior item, the other unlocks each topping reported as missing.
 */
#include "Content/NewGameContent.h"

#include "Content/GameManager.h"

std::vector<StartingContent::Decor> NewGameContent::defaultDecor() {
    std::vector<Decor> decor;
    for (const InteriorItem& item : GameManager::getInstance()->getInteriorItemsOfSet("DEFAULT", ""))
        decor.push_back({item.id, item.type, item.sprite});
    return decor;
}

void NewGameContent::unlockChapter1Toppings() {
    GameManager* game = GameManager::getInstance();
    for (const Topping topping : game->getMissingCh1Toppings()) game->unlockTopping(topping);
}
