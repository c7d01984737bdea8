// The daily quest: what it asks, what it pays, how far the player is, and the button that accepts it or claims its
// reward.
#pragma once

#include "Engine/Nodes/NineSlice.h"
#include "Tablet/TabletApp.h"

class QuestApp : public TabletApp {
public:
    enum class QuestState { COLLECTED, NOT_ACCEPTED, IN_PROGRESS, COMPLETED };

    static QuestApp* create(engine::Size area, Ways ways);
    bool init(engine::Size area, Ways ways);
    using TabletApp::init;

    // Never null. Hidden while there is no quest, enabled while there is something to accept or to claim.
    AdvButton* button() const { return button_; }

private:
    static QuestState findState();
    void updateQuest();
    void showPicture(QuestState state);
    void showText(QuestState state);
    void showReward();
    void showProgress();
    void showComplete();
    void addButton(QuestState state);
    void accept();
    void claim();

    engine::NineSlice* panel_ = nullptr;
    AdvButton* button_ = nullptr;
};
