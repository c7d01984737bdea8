#include "NightShop/NextDayButton.h"

#include "Content/GameManager.h"
#include "Profile/PlayerProfile.h"

NextStop nextStop(int day) {
    const PlayerProfile* profile = PlayerProfile::getInstance();
    if (profile->getFunds() < 0) return NextStop::bankruptcy;
    constexpr int lastDayOfChapter1 = 30;
    const bool somethingNew = profile->getDraculaCastleJustAcceptedInvitation() || profile->getChapter3Progress() == 1;
    return somethingNew || day == lastDayOfChapter1 ? NextStop::title : NextStop::news;
}

void showBankruptcy(engine::Node*, int) {}

NextDayButton* NextDayButton::create(const Night& night, float scale) {
    return engine::make<NextDayButton>(night, scale);
}

bool NextDayButton::init(const Night& night, float scale) {
    if (!AdvButton::init("ui/nextday_green_normal", "ui/nextday_green_pressed", "ui/nextday_green_normal", 0.1f))
        return false;
    day_ = night.day;
    scale_ = scale;
    setBaseScale(scale);
    addTapCallback([this] { goOn(); });
    return true;
}

void NextDayButton::refresh() {
    bankrupt_ = PlayerProfile::getInstance()->getFunds() < 0;
}

void NextDayButton::goOn() {
    GameManager* game = GameManager::getInstance();
    switch (nextStop(day_)) {
        case NextStop::bankruptcy:
            return showBankruptcy(parent(), day_);
        case NextStop::title:
            return game->gotoStartScene();
        case NextStop::news:
            return game->gotoNewsScene(BroadcastType::regular);
    }
}
