#include "Quests/EventInfoLayer.h"

#include <algorithm>

#include "Content/GameManager.h"
#include "Engine/Stage/Stage.h"
#include "Shell/I18N.h"
#include "Widgets/GameLabel.h"

using engine::Label;
using engine::Size;
using engine::Vec2;

namespace {

constexpr char sheet[] = "Popup Events Info";

constexpr struct {
    const char* frame;
    Vec2 place;  // shares of the window
} pictures[] = {
    {"storiesinfo1", {0.169f, 0.503f}}, {"arrow", {0.34f, 0.52f}},    {"storiesinfo2", {0.505f, 0.51f}},
    {"arrow", {0.66f, 0.52f}},          {"giftbox", {0.836f, 0.54f}},
};
constexpr struct {
    const char* text;
    const char* context;
    float x;
} steps[] = {
    {"Complete the Stories!", "Description in event info popup, step 1", 0.169f},
    {"Finish the Event!", "Description in event info popup, step 2", 0.505f},
    {"Earn Rewards!", "Description in event info popup, step 3", 0.836f},
};

}  // namespace

EventInfoLayer* EventInfoLayer::create() {
    return engine::make<EventInfoLayer>();
}

EventInfoLayer::~EventInfoLayer() {
    GameManager::getInstance()->unloadSpritesheet(sheet);
}

bool EventInfoLayer::init() {
    GameManager::getInstance()->loadSpritesheet(sheet);
    if (!PopupView::init(engine::frames.get("ui/frames/pizza_coin_info")->size(),
                         I18N::_x("Story", "Title for event info popup"), true, "ui/ui_window"))
        return false;
    buildLayer();
    return true;
}

void EventInfoLayer::buildLayer() {
    const Size size = window->size();
    for (const auto& picture : pictures) {
        auto* sprite = engine::Sprite::fromFrame(std::string("Event Info/") + picture.frame);
        sprite->setPosition({picture.place.x * size.width, picture.place.y * size.height});
        window->add(sprite);
    }
    for (const auto& step : steps) {
        Label* label = addGameLabel(window, I18N::_x(step.text, step.context), GameManager::kTextColorBrown, 0,
                                    {step.x * size.width, 0.2f * size.height});
        label->setFontSize(0.6f * label->ownSize());
        label->setTextBox({0.3f * size.width, 0});
        label->setAlign(Label::Align::centre, Label::VerticalAlign::centre);
    }
    const Size screen = engine::stage.visibleSize();
    window->setScale(std::min(0.8f * screen.width / size.width, 0.8f * screen.height / size.height));
}
