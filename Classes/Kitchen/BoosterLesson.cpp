/*
 * Leads the player to the button that oils the oven, or skips this step if the button can't be
 * pressed. The view turns there, a dark shroud with a hole leaves the button in sight, and the
 * tutorial moves on once it is tapped. When the booster is closed later, the callback set in
 * build() turns the view back.
 */
#include "Kitchen/BoosterLesson.h"

#include <utility>

#include "Content/TutorialSystem.h"
#include "Engine/Engine.h"
#include "Kitchen/Kitchen.h"
#include "Kitchen/KitchenCamera.h"
#include "Kitchen/Oven.h"
#include "Kitchen/Teacher.h"
#include "Server/Analytics.h"
#include "Shell/I18N.h"

using namespace engine;

void BoosterLesson::build(Kitchen& kitchen, Teacher& teacher, Oven& oven, KitchenCamera& camera,
                          std::function<void()> goOn) {
    // The lesson keeps plain pointers to these, and the oven's callback keeps one to the lesson,
    // so none may be destroyed while another still uses it.
    kitchen_ = &kitchen;
    teacher_ = &teacher;
    oven_ = &oven;
    camera_ = &camera;
    oven.boosterClosed = [this, goOn = std::move(goOn)] {
        // The flag is cleared before goOn runs, so the view turns back once per lesson and stays
        // put when the booster is closed at other times.
        if (std::exchange(ledAway_, false)) goOn();
    };
}

void BoosterLesson::pointToBoosterButton() {
    AdvButton* const button = oven_->boosterButton();
    if (!button || !button->isVisible() || !button->isEnabled()) {
        TutorialSystem::getInstance()->nextState();  // there is no such button, or it has been used already
        return;
    }
    ledAway_ = true;
    camera_->lookAt(oven_->insideArea().midX());

    ClipNode* dark = teacher_->addClippedBlackShroud(
        [this, button](Vec2 point) {
            // Taps beside the button leave the shroud and the lesson as they are.
            if (!button->containsWorldPoint(point)) return false;
            teacher_->removeBoopFinger();
            teacher_->removeClippedBlackShroud();
            TutorialSystem::getInstance()->nextState();
            Analytics::getInstance()->SendFunnelEvent(FunnelPointsType::OVEN_BOOSTER_POPUP_OPENED);
            return true;
        },
        [this] { point(); });
    const Vec2 place = dark->convert(button->position(), button->parent());
    Sprite* hole = Sprite::fromFrame("ui/oilbutton_normal");
    hole->setScale(2);
    hole->setPosition(place);
    dark->stencil()->add(hole);
    dark->setAlphaThreshold(0.5f);  // otherwise the picture's soft shadow would give the hole square edges
    teacher_->ringHole(place);
    point();
    kitchen_->host->hideUI();
    kitchen_->host->addDialogBanner(
        I18N::_x("Oil your oven to get a temporary speed boost!", "Prompt popup description"), true);
}

void BoosterLesson::point() {
    const AdvButton* button = oven_->boosterButton();
    teacher_->tapAt(kitchen_->room->convert(button->position(), button->parent()));
}
