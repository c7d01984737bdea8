// What the lessons show on the tablet: which app to open, which order to accept, where a quest's reward is.
#pragma once

#include <functional>
#include <string>

#include "Content/TutorialSystem.h"
#include "Tablet/TabletApp.h"

class DeliveryApp;
class HomeScreen;
class QuestApp;

class TabletLessons : public TutorialSystem::TutorialListener {
public:
    struct Tablet {
        engine::Node* screen;  // the whole window
        engine::Node* tabletCase;
        HomeScreen* home;
        DeliveryApp* deliveries;  // null without the app
        QuestApp* quests;
        std::function<void()> close;
    };
    explicit TabletLessons(Tablet tablet) : tablet_(std::move(tablet)) {}

    // True: a lesson points at something on the tablet.
    static bool isRunning();
    void tabletOpened();
    void appOpened(TabletApp::Type type);

    engine::Vec2 getDorereButtonPosition() const override { return iconPlace(TabletApp::Type::DORERE); }
    void pointToDorereButton(engine::Node* hand) override { pointToIcon(TabletApp::Type::DORERE, hand); }
    engine::Vec2 getQuestsButtonPosition() const override { return iconPlace(TabletApp::Type::QUESTS); }
    void pointToQuestsButton(engine::Node* hand) override { pointToIcon(TabletApp::Type::QUESTS, hand); }
    engine::Vec2 getDorereAcceptButtonPosition() const override;
    void pointToDorereAcceptButton(engine::Node* hand) override;
    engine::Vec2 getQuestsAcceptButtonPosition() override;
    void pointToQuestsAcceptButton(engine::Node* hand) override;
    void pointToDorereTime() override;
    void closeZavidOpenKitchen() override { tablet_.close(); }

private:
    engine::Vec2 iconPlace(TabletApp::Type type) const;
    void pointToIcon(TabletApp::Type type, engine::Node* hand);
    // Darkens all of the window but `light`, and adds the pointing `hand`, which may be null.
    engine::Node* leaveOnly(const engine::Rect& light, engine::Node* hand);
    // Shows a text to the right of the first delivery order, in a panel that stays inside the window.
    engine::Node* explain(const std::string& text, engine::Node* overlay);

    Tablet tablet_;
};
