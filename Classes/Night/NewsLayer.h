// The television news between two days: the station's opening titles (`signet`), one story after another, perhaps a
// sponsor's offer. Then the shop opens, and only once, whatever the player presses.
#pragma once

#include "Content/LoadedSheet.h"
#include "Engine/Nodes/Layer.h"
#include "Engine/Stage/Scene.h"
#include "Night/Broadcast.h"
#include "Night/NewsControls.h"
#include "Night/NewsPrompter.h"
#include "Night/NewsStudio.h"
#include "Night/NewsTestPanel.h"
#include "Widgets/SponsorVideo.h"

class NewsLayer : public engine::Layer {
public:
    // Tonight's broadcast; null when there is nothing to tell.
    static engine::Scene* createScene(BroadcastType type);
    static NewsLayer* create(const Broadcast& broadcast);
    bool init(const Broadcast& broadcast);
    using Layer::init;

    void onEntered() override;
    void onKeyPressed(engine::KeyCode code, engine::KeyEvent& event) override;

private:
    // The broadcast moves only forward through these parts, except from `guestLeaves` back to the stories.
    enum class Part { signet, stories, guestLeaves, sponsor, over };

    void addScreen();
    void addControls();
    void playSignet();
    void endSignet();

    void showNextStory();
    void tell(const NewsStory& story);
    void offerTests(engine::Sprite* picture);
    void openTests(engine::Sprite* picture);
    void skip();
    void setPaused(bool paused);
    void showAdsPage();
    void endBroadcast();
    void openShop();

    const LoadedSheet sheet_{"News Sprites"};
    Broadcast broadcast_;  // the stories still to be told
    Part part_ = Part::signet;
    // All that stands still during a pause.
    engine::Node* moving_ = nullptr;
    engine::Node* signet_ = nullptr;
    NewsStudio* studio_ = nullptr;
    NewsPrompter* prompter_ = nullptr;
    NewsControls* controls_ = nullptr;
    SponsorVideo* sponsorVideo_ = nullptr;
    SponsorVideo* advertisement_ = nullptr;
    int jingle_ = -1;
    bool paused_ = false;
    AdvButton* testButton_ = nullptr;
    engine::RefPtr<NewsTestPanel> tests_;
};
