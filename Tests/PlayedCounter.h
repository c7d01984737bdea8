// A counter, by day or in the castle, played by somebody who taps what he sees.
#pragma once

#include <string>
#include <vector>

#include "Counter/PizzaCounter.h"
#include "Customers/Character.h"
#include "Engine/System/Random.h"
#include "Engine/Widgets/Button.h"
#include "Kitchen/OpenKitchen.h"
#include "Shop/CounterDeliveryBox.h"
#include "Shop/ShopInteriorController.h"
#include "Widgets/PopupView.h"

class PlayedCounter : public OpenKitchen {
protected:
    void enter(engine::Scene* scene) {
        engine::stage.replace(scene);
        pilot->step(2);
        findCounter();
    }
    void findCounter() {
        shop = pilot->find<ShopInteriorController>();
        kitchen = pilot->find<KitchenLayer>();
        drawer = pilot->find<DrawerLayer>();
    }
    // True from the moment when the counter's screen begins to fade out.
    bool isOver() const { return engine::stage.sceneCount() == 1 && !pilot->find<PizzaCounter>(); }

    // For a failure's message: how far the day has come.
    std::string state() const {
        if (isOver()) return "it is over";
        const Character* guest = shop->getCustomer();
        const auto* popup = pilot->find<PopupView>();
        return (guest ? guest->details().skin + ", " + guest->details().dialogueId +
                            (guest->getBubble() ? ", speaks" : "")
                      : "nobody") +
               (drawer->isOpen() ? ", kitchen open" : "") + (popup ? ", popup" : "") + ", " +
               std::to_string(kitchen->state().order.pizzas.size()) + " ordered, " +
               std::to_string(engine::stage.sceneCount()) + " scenes";
    }

    // Does what a player would do next: taps a button, opens a parcel, hands over a box. False when he can only wait.
    virtual bool act() {
        if (isOver()) return false;
        if (engine::Node* serve = pilot->findText("Serve")) return tapAny(serve->parent());
        if (engine::stage.sceneCount() > 1 || pilot->find<PopupView>()) {
            closePopup();
            return true;
        }
        Character* guest = shop->getCustomer();
        if (!guest) return false;
        auto* parcel = pilot->find<CounterDeliveryBox>();
        if (parcel && parcel->isShown()) pilot->touch(parcel->worldBox().centre());
        if (engine::Node* bubble = guest->getBubble()) {
            std::vector<engine::Button*> answers;
            for (engine::Button* answer : pilot->findAll<engine::Button>(bubble))
                if (answer != bubble && answer->isShown()) answers.push_back(answer);
            return !answers.empty() && tapAny(answers[choose(answers.size())]);
        }
        for (engine::Sprite* box : shop->getPizzaBoxes())
            if (box->isShown() && box->actionCount() == 0) {
                pilot->drag(box->worldBox().centre(), guest->worldBox().centre());
                return true;
            }
        return false;
    }
    bool tapAny(engine::Node* button) {
        pilot->touch(button->worldBox().centre());
        return true;
    }
    virtual void closePopup() { pilot->key(engine::KeyCode::back); }
    // Which answer the player taps.
    virtual std::size_t choose(std::size_t answers) { return engine::Random::next32() % answers; }

    ShopInteriorController* shop = nullptr;
};
