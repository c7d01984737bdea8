// A bare counter with one customer at a time.
#pragma once

#include <string>
#include <vector>

#include "Customers/Character.h"
#include "Customers/DialogueSystem.h"
#include "PlayedGame.h"
#include "TestCounter.h"

// Stands in for the scene that customers report to. It writes down what they tell it, so that
// tests can compare the notes in order.
class OneCustomer : public TestCounter {
public:
    bool onCustomerWillDismiss(bool served) override {
        if (!TestCounter::onCustomerWillDismiss(served)) return false;
        // "goes" is noted at once if dismiss() agrees, "gone" only when its callback runs, which
        // takes further game steps.
        if (customer && customer->dismiss([this] { note("gone"); }, 0.75f)) note("goes");
        return true;
    }
    bool onOrderTimeStarted() override { return timeRunning; }
    void onCustomerMoodChanged(int) override {}
    // The callback is kept, not run, so the customer goes on waiting until a test calls it.
    void onNeedToWaterEggplant(std::function<void()> done) override { awaited = std::move(done); }

    std::vector<std::string> takeNotes() { return std::exchange(told, {}); }

    // Holds a reference of its own, so a test can still question a customer who has left the
    // stage.
    engine::RefPtr<Character> customer;
    std::function<void()> awaited;
};

class Counter : public PlayedGame {
protected:
    Character* invite(const CustomerDetails& details) {
        // The old customer must leave the stage before the pointer is replaced, or he would stay
        // there beside the new one.
        if (scene.customer) scene.customer->removeFromParent();
        scene.customer = Character::create(details, &scene);
        scene.customer->setPosition({330, 150});
        scene.customer->setMessageArea({{320, 60}, {600, 380}});
        engine::stage.runningScene()->add(scene.customer);
        scene.takeNotes();
        return scene.customer;
    }
    static CustomerDetails visitor(const std::string& name, const std::string& line = "") {
        CustomerDetails details;
        details.skin = "f002";
        details.voice = "Audio/Female 03";
        details.gender = "f";
        details.questId = name;
        details.dialogueId = line;
        return details;
    }
    static std::string line(const std::string& text, const DialogueButtonItem& first = {},
                            const DialogueButtonItem& second = {}) {
        return DialogueSystem::getInstance()->addGeneratedPhrase(text, first, second);
    }
    void TearDown() override {
        // Both may keep customers alive, so they are released while the game still exists.
        scene.awaited = nullptr;
        scene.customer = nullptr;
        PlayedGame::TearDown();
    }

    OneCustomer scene;
};
