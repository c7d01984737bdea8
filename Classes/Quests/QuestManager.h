// The tablet's daily quest: offered, accepted, counted, rewarded. There is one at a time.
#pragma once

#include "Engine/Base/Ref.h"
#include "Profile/PlayerProfile.h"

class QuestManager : public engine::Ref {
public:
    static QuestManager* getInstance();

    // NONE: a random kind, but not that of the previous quest.
    void createQuest(QuestType type);
    void collectQuest();
    void resetQuests();

    int getQuestCurrentIndex() const;
    void setQuestCurrentIndex(int index);
    QuestType getQuestCurrentType() const;
    void setQuestCurrentType(QuestType type);
    QuestType getQuestPreviousType() const;
    void setQuestPreviousType(QuestType type);
    bool getQuestExists() const;
    bool getQuestCompleted() const;
    int getQuestCurrentAmount() const;
    int getQuestTotalAmount() const;
    // Cents.
    int getQuestReward() const;
    bool getQuestAccepted() const;
    void setQuestAccepted(bool accepted);
    bool getQuestCollected() const;
    bool getQuestCollectedToday() const;

    // --- What happens in the shop
    void onPizzaMade(int count);
    void onGotTip(int cents) { incrementQuestBy(QuestType::EARN_TIP, cents); }
    void onOvenBoosterUsed() { incrementQuestBy(QuestType::OVEN_BOOSTER, 1); }
    // Drops a quest for which the player has done nothing, to make room for another. Some players never do what a quest
    // asks for.
    void onDayEnded();
    void incrementQuestBy(QuestType type, int amount);
};
