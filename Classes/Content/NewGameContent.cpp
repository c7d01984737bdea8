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
    for (const auto& [topping, item] : game->getToppingItems())
        if (item.chapterIndex == 0) game->unlockTopping(topping);
}
