// A bare counter: one customer at a time, and notes of what he tells it.
#pragma once

#include <string>
#include <vector>

#include "Customers/Character.h"
#include "Customers/CharacterDelegate.h"
#include "Customers/DialogueSystem.h"
#include "PlayedGame.h"

class NotingScene : public CharacterDelegate {
public:
    void onOrderAccepted(bool free) override { note(free ? "free order" : "order"); }
    bool onCustomerWillDismiss(bool served) override {
        note(served ? "leaves served" : "leaves");
        if (held) return false;
        if (customer && customer->dismiss([this] { note("gone"); }, 0.75f)) note("goes");
        return true;
    }
    bool onOrderTimeStarted() override { return clockRuns; }
    void onCustomerGiveReward(int cents) override { note("gives " + std::to_string(cents)); }
    void onCustomerGiveTips(int cents) override { note("tips " + std::to_string(cents)); }
    void onCustomerGetInvested(int cents) override { note("gets " + std::to_string(cents)); }
    void onCustomerForceReview(int stars, std::string name, std::string, int number) override {
        note(std::to_string(stars) + " stars from " + name + ", visit " + std::to_string(number));
    }
    void onStewardsChallengeFailed() override { note("stewards failed"); }
    void onZovozazizoChallengeFailed() override { note("zovozazizo failed"); }
    void onDraculaShowPayToContinueLayer() override { note("pay to continue"); }
    void onChapter3RankingChanged() override { note("ranking"); }
    void onStoryAppUnlocked() override { note("stories"); }
    void onValentinesEventWin() override { note("riddle"); }
    void onNeedToWaterEggplant(std::function<void()> done) override { awaited = std::move(done); }

    void note(const std::string& what) { notes.push_back(what); }
    std::vector<std::string> takeNotes() { return std::exchange(notes, {}); }

    engine::RefPtr<Character> customer;
    bool held = false;  // by the kitchen
    bool clockRuns = true;
    std::function<void()> awaited;

private:
    std::vector<std::string> notes;
};

class Counter : public PlayedGame {
protected:
    Character* invite(const CustomerDetails& details) {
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
        scene.awaited = nullptr;
        scene.customer = nullptr;
        PlayedGame::TearDown();
    }

    NotingScene scene;
};
