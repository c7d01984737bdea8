/*
 * Fills the top bar from both ends and keeps what is left in the middle as the room for notices.
 * From the right come the menu, money, coins and perhaps the picture wall, each placed against the
 * edge that the one before it left in `right`, so the order of the calls is the order on the
 * screen. On the left stands the clock card or the back button, whose right edge begins the free
 * room.
 */
#include "Night/NightHud.h"

#include "Content/GameManager.h"
#include "Counter/ClockCard.h"
#include "Customers/CharacterCollectionView.h"
#include "Engine/Nodes/RenderTexture.h"
#include "Engine/Stage/Stage.h"
#include "Profile/PlayerProfile.h"
#include "Shell/DeviceInfo.h"
#include "Shell/GameEvents.h"
#include "Store/StoreLayer.h"
#include "Widgets/AdvButton.h"
#include "Widgets/AmountMeter.h"
#include "Widgets/CornerButton.h"
#include "Widgets/NewsMark.h"
#include "Widgets/Screenshot.h"

using namespace engine;

namespace {

constexpr float gap = 0.02f, leastNotice = 0.25f;  // of the screen's width
constexpr float pieceScale = 0.75f;

}  // namespace

NightHud* NightHud::create(const Night& night, std::function<void()> back) {
    return make<NightHud>(night, std::move(back));
}

bool NightHud::init(const Night& night, std::function<void()> back) {
    if (!Node::init()) return false;
    const Size screen = stage.visibleSize();
    const auto look = night.decorationOnly ? AmountMeter::Look::menu : AmountMeter::Look::night;

    AdvButton* menu = cornerButton(Corner::right, !night.decorationOnly, "ui/buttonicons_pause_night",
                                   [] { GameManager::getInstance()->gotoPauseScene(takePicture()); });
    menu->setName("menu");
    // Even when hidden, the button is needed: its position and size give the first value of
    // `right`.
    menu->setVisible(!night.decorationOnly);
    add(menu);
    float right = menu->position().x - pieceScale * menu->size().width - gap * screen.width;
    if (night.decorationOnly) {
        AdvButton* button = cornerButton(Corner::left, false, "ui/buttonicons_back", std::move(back));
        button->setName("back");
        add(button);
        room_.from = button->box().maxX() + gap / 2 * screen.width;
    } else {
        ClockCard* card = ClockCard::create(ClockCard::ofEvening(night.day));
        // On a device with cutouts the card starts at the edge of the safe area, and the room for
        // notices moves along with it.
        card->setPosition({hasCutouts() ? stage.safeArea().minX() : 0, screen.height});
        add(card);
        room_.from = card->box().maxX() + gap / 2 * screen.width;
    }

    // Puts a meter's right edge at `right` and then moves `right` on by the meter's reduced width
    // and a gap. On a screen 1000 wide, a meter of size 200 placed at 905 leaves 905 - 150 - 20 =
    // 735.
    const auto place = [&](AmountMeter* meter) {
        meter->setPosition({right, screen.height});
        add(meter);
        right -= pieceScale * meter->size().width + gap * screen.width;
    };
    MoneyMeter* money = MoneyMeter::create(look);
    const int store = night.decorationOnly ? StoreLayer::fromDecoration : StoreLayer::fromNight;
    // Takes only the number along: the tap comes long after init(), when `night` may no longer
    // exist.
    money->onTap([store] { stage.push(StoreLayer::createScene(store)); });
    place(money);
    place(CoinMeter::create(look));
    if (!night.decorationOnly && PlayerProfile::getInstance()->getCollectibleCharacterCounter() > 0)
        right = addPictureWall({right, screen.height}) - gap * screen.width;
    // On a screen 1000 wide with the left piece ending at 300, a right edge of 560 leaves 260 and
    // the notices stay in the bar. At 540 there are only 240, less than the 250 needed, and the
    // room becomes the full width.
    room_.to = right;
    // On a narrow screen the picture wall leaves no room here for notices: they come up from the lower edge instead.
    if (room_.to - room_.from < leastNotice * screen.width) room_ = {0, screen.width, true};
    return true;
}

// Adds the button that opens the picture wall. Only for a player who has met somebody famous.
float NightHud::addPictureWall(Vec2 corner) {
    const std::string picture = "ui/hudbutton_top_night";
    AdvButton* button = AdvButton::create(picture + "_normal", picture + "_pressed", picture + "_normal", 0.04f, false);
    button->setIcon("ui/char_collection_Icon_night", "ui/char_collection_Icon_night", 0);
    button->setSoundEffect("Audio/Button Forward", 0.75f);
    button->enableHoverEffect(false);
    // `corner` is therefore the button's upper right corner, just as for the meters.
    button->setAnchor({1, 1});
    button->setPosition(corner);
    button->setBaseScale(pieceScale);
    button->setName("picture wall");
    button->addTapCallback([] { stage.push(CharacterCollectionView::createScene(true, takePicture())); });
    add(button);

    const PlayerProfile* profile = PlayerProfile::getInstance();
    Sprite* news = addNewsMark(button);
    // Visible if the counter has grown since the last look: 3 against 4 shows the mark, 4 against
    // 4 doesn't. This is compared only here; afterwards nothing but the event below changes the
    // mark.
    news->setVisible(profile->getLastCollectibleCharacterCounter() < profile->getCollectibleCharacterCounter());
    listen(gameEvents::newSpecialCharacterViewed, [news] { news->setVisible(false); });
    // Read last, because anchor, position and scale all change the box.
    return button->box().minX();
}
