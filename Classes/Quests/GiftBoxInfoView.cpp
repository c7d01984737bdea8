/*
 * Shows the winter set as a grid of icons, in colour for what the player owns and as silhouettes
 * for the rest. init() builds the grid first, then finds the cell of a present that has just
 * arrived and plays its change from silhouette to colour. Cells are found again by the picture
 * name they get while the grid is built.
 */
#include "Quests/GiftBoxInfoView.h"

#include "Content/GameManager.h"
#include "Engine/Actions/Actions.h"
#include "Engine/Stage/Stage.h"
#include "Quests/GiftBoxView.h"
#include "Shell/AudioManager.h"
#include "Shell/I18N.h"
#include "Widgets/Colours.h"
#include "Widgets/GameLabel.h"

using namespace engine;

namespace {

constexpr int iconTag = 1;
constexpr int columns = 6;

std::string icon(const std::string& item, bool owned) {
    return (owned ? "gift_icons/" : "gift_icons_silhouette/") + item;
}

}  // namespace

GiftBoxInfoView* GiftBoxInfoView::create(const std::string& received) {
    return make<GiftBoxInfoView>(received);
}

bool GiftBoxInfoView::init(const std::string& received) {
    if (!PopupView::init(stage.inPoints({960, 640}), I18N::_x("What's In The Box?", "Title for gift box info popup"),
                         true, "ui/ui_window"))
        return false;
    buildLayer();
    if (!received.empty()) animateItemAcquisition(received);
    return true;
}

void GiftBoxInfoView::buildLayer() {
    const float width = window->size().width, height = window->size().height;
    const auto addPicture = [&](const char* frame, float x, float y) {
        Sprite* picture = Sprite::fromFrame(frame);
        picture->setPosition({x * width, y * height});
        window->add(picture);
    };
    addPicture("giftbox_header_xmas_wreath_small", 0.5f, 0.99f);
    addPicture("giftbox_image_with_question_mark", 0.15f, 0.78f);
    Label* description = addGameLabel(
        window,
        I18N::_x("A gift box contains a mystery gift that is exclusive to the winter festival, see what you can get "
                 "from below:",
                 "Description for event info"),
        kTextColorBrown, 0.042f * height, {0.61f * width, 0.77f * height});
    description->setTextBox({0.64f * width, 0.3f * height});
    description->setAlign(Label::Align::left, Label::VerticalAlign::centre);

    // The step between cells, 0.143 of the width. Six columns at -2.5 to 2.5 steps are centred in
    // the window, from 0.1425 to 0.8575 of its width.
    const float pitch = 0.13f * width * 1.1f;
    GameManager* game = GameManager::getInstance();
    for (const InteriorItem& item : game->getInteriorItemsOfSet(GiftBoxView::decorationSet, "")) {
        // The number of cells so far is the index of this one, so the cell may be added to the
        // list only afterwards. Index 7 gives column 1, row 1, and higher rows lie further up.
        const int column = int(cells_.size()) % columns, row = int(cells_.size()) / columns;
        Sprite* cell = Sprite::fromFrame("backer");
        cell->setPosition(
            {0.5f * width + pitch * (float(column) - 2.5f), 0.36f * height + pitch * (float(row) - 0.5f)});
        cell->setScale(0.4f);
        cell->setName(item.sprite);
        window->add(cell);
        cells_.push_back(cell);
        Sprite* picture = Sprite::fromFrame(icon(item.sprite, game->isInteriorItemUnlocked(item)));
        picture->setPosition(cell->size() * 0.5f);
        cell->add(picture, 0, iconTag);
    }
    window->setScale(0.9f);
}

void GiftBoxInfoView::animateItemAcquisition(const std::string& item) {
    for (const Sprite* cell : cells_) {
        if (cell->name() != item) continue;
        auto* picture = cell->child<Sprite>(iconTag);
        // giftBox::open() unlocks the item before this popup is built, so the first step puts the
        // silhouette back. The steps run after this method has returned, hence the lambdas hold
        // their own copy of the name.
        picture->run(
            sequence({call([=] { picture->setFrame(icon(item, false)); }), wait(0.3f),
                      easeOut(Curve::sine, scaleTo(0.2f, 0)), call([=] { picture->setFrame(icon(item, true)); }),
                      call([] { AudioManager::getInstance()->PlaySoundEffect("Audio/fanfare banner"); }),
                      easeOut(Curve::back, scaleTo(0.7f, 1))}));
        return;
    }
}
