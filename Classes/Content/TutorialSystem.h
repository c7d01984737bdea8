// Leads the player through features that live on several screens: sharing a photo, deliveries, quests, the gift box,
// the oven booster and the tips jar. TutorialSystem knows no screen: the screens that take part are listeners, say
// where their buttons are and call nextState. A tutorial's progress isn't saved.
#pragma once

#include <string>
#include <vector>

#include "Engine/Nodes/Sprite.h"
#include "Shell/ListenerList.h"

class TutorialSystem {
public:
    enum State {
        none = 0,
        shareButton = 1,
        shareServices = 2,
        tabletForDelivery = 3,
        deliveryApp = 4,
        acceptDelivery = 5,
        pickupTime = 6,
        tabletCloses = 7,
        kitchenForDelivery = 8,
        openWarmer = 9,
        backToCustomer = 10,
        pickPizzas = 11,
        shared = 12,  // the end of the sharing tutorial
        giftBox = 13,
        ovenBooster = 14,
        tabletForQuests = 15,
        questApp = 16,
        claimQuest = 17,
        upgradesTab = 18,
        tipsJar = 19
    };

    // A screen overrides what concerns it. Getters say whether and where it has a button; the pointing functions put
    // the hand on that button and pass the hand to autoRemoveStateNodes.
    class TutorialListener {
    public:
        TutorialListener() { listeners.add(this); }
        TutorialListener(const TutorialListener&) = delete;
        TutorialListener& operator=(const TutorialListener&) = delete;
        virtual ~TutorialListener() { listeners.remove(this); }

        virtual void pointToShareButton(engine::Node* hand) {}
        virtual engine::Node* getShareButton() const { return nullptr; }
        virtual void pointToShareServiceButton(engine::Node* hand) {}
        virtual engine::Node* getServiceButton() const { return nullptr; }
        virtual std::vector<engine::Vec2> getServiceButtonPositions() { return {}; }
        virtual void makeCustomerSay(std::string line) {}
        virtual engine::Node* getZavidButton() const { return nullptr; }
        virtual void pointToZavidButton(engine::Node* hand) {}
        virtual engine::Vec2 getDorereButtonPosition() const { return {}; }
        virtual void pointToDorereButton(engine::Node* hand) {}
        virtual engine::Vec2 getQuestsButtonPosition() const { return {}; }
        virtual void pointToQuestsButton(engine::Node* hand) {}
        virtual engine::Vec2 getDorereAcceptButtonPosition() const { return {}; }
        virtual void pointToDorereAcceptButton(engine::Node* hand) {}
        virtual engine::Vec2 getQuestsAcceptButtonPosition() { return {}; }
        virtual void pointToQuestsAcceptButton(engine::Node* hand) {}
        virtual void pointToBoosterButton() {}
        virtual void pointToUpgradesButton() {}
        virtual void pointToTipsJarButton() {}
        virtual void pointToDorereTime() {}
        virtual void closeZavidOpenKitchen() {}
        virtual void openKitchenForDorere() {}
        virtual void openDorereUI() {}
        virtual void backToKitchen() {}
        virtual void showUI() {}
        virtual void makeCustomerDismiss() {}
        virtual engine::Node* getGiftBoxButton() const { return nullptr; }
        virtual void pointToGiftBoxButton(engine::Node* hand) {}
    };

    static TutorialSystem* getInstance();
    virtual ~TutorialSystem() = default;

    int getState() const { return state_; }
    // True only during a tutorial's first step, while its hand and overlay are on the screen.
    bool isActive() const { return active_; }

    // --- Beginnings. Whatever ran before is forgotten.
    void startSharingTutorial();
    void startDorereTutorial();
    void pointZaVid();
    void startGiftBoxButtonTutorial();
    void startBoosterTutorial();
    void startTipsJarGuide();

    // Call it when the tutorial can't go on, as its screen or its customer is gone.
    void end();

    // Call it when the player has done what was asked. Returns the new state.
    int nextState();
    // Removes these nodes as soon as the current step is done.
    void autoRemoveStateNodes(const std::vector<engine::Node*>& nodes);
    void removeStateNodes();

    // --- What every listener is told
    void makeCustomerSay(const std::string& line);
    void dismissCustomer() { tell(&TutorialListener::makeCustomerDismiss); }
    void pointDorereTime() { tell(&TutorialListener::pointToDorereTime); }
    void closeZavidAndOpenKitchen() { tell(&TutorialListener::closeZavidOpenKitchen); }
    void openKitchenForDorere() { tell(&TutorialListener::openKitchenForDorere); }
    void closeKitchenForDorere() { tell(&TutorialListener::backToKitchen); }
    void openWarmerForDorere() { tell(&TutorialListener::openDorereUI); }
    void showUI() { tell(&TutorialListener::showUI); }
    void pointToTipsJar() { tell(&TutorialListener::pointToTipsJarButton); }
    void pointServiceButton();
    void pointDorereButton();
    void pointQuestsButton();
    void pointAcceptDorere();
    void pointToQuestsClaim();

    // --- Hands
    // Returns a hand that taps the points in turn, again and again.
    engine::Sprite* addBoopFinger(const std::vector<engine::Vec2>& points, float delay);
    // Returns a hand that swings between two points, for a button in the top right corner.
    engine::Sprite* addBoopFingerForTopRightButtons(engine::Vec2 from, engine::Vec2 to, float delay);

    static ListenerList<TutorialListener> listeners;

private:
    using Point = void (TutorialListener::*)(engine::Node* hand);

    void start(State first);
    void praisePhoto();
    void tell(void (TutorialListener::*operation)());
    void tapButton(engine::Node* (TutorialListener::*button)() const, Point point);
    void swingAtButton(engine::Node* (TutorialListener::*button)() const, Point point);
    template <class Position>
    void tapPosition(Position position, Point point);

    std::vector<engine::RefPtr<engine::Node>> stateNodes_;
    int state_ = none;
    bool active_ = false;
};
