/*
 * Plays the broadcast as a chain of callbacks. The opening titles end in showNextStory, which
 * takes the first story off the list and hands it to the studio and the prompter; the prompter's
 * end calls it again, until the list is empty and the sponsor's page or the end follows. Timers,
 * buttons and videos can all ask for the next step, so part_ is checked to drop requests that come
 * too late. What must stand still in a pause hangs on moving_, and the controls hang beside it so
 * that they go on working.
 */
#include "Night/NewsLayer.h"

#include <utility>

#include "Content/Chapter3Story.h"
#include "Content/GameManager.h"
#include "Engine/Actions/Actions.h"
#include "Engine/Input/Input.h"
#include "Engine/Stage/Stage.h"
#include "Engine/System/Log.h"
#include "Night/SponsorPage.h"
#include "Profile/PlayerProfile.h"
#include "Quests/AchievementSystem.h"
#include "Server/Analytics.h"
#include "Shell/AudioManager.h"
#include "Shell/DeviceInfo.h"
#include "Shell/GameEvents.h"
#include "Shell/MusicFade.h"
#include "Texts/NewsTag.h"
#include "Widgets/Colours.h"
#include "Widgets/EaseActionLambda.h"
#include "Widgets/GameLabel.h"
#include "Widgets/Prompts.h"
#include "Widgets/PropAnimations.h"

using namespace engine;

namespace {

constexpr int firstAdvertisementDay = 6;
// A player who has lately watched a video for a reward sees no advertisement.
constexpr int daysWithoutAdvertisement = 5;

// Makes sure that a warmer is in use when deliveries begin, even if the player has bought none or switched his off. The
// courier only introduces himself where there is a warmer, and the story can't go on without him.
void bringWarmer() {
    GameManager* game = GameManager::getInstance();
    PlayerProfile* profile = PlayerProfile::getInstance();
    const std::string warmer = "PizzaWarmer";
    // Acts at this one point of the story and leaves an upgrade that is already available alone.
    if (profile->getChapter3Progress() != chapter3::deliveriesBegin || game->isUpgradeAvailable(warmer)) return;
    game->unlockUpgrade(warmer);
    profile->activateUpgradeItem(warmer);
    profile->repairWarmer(profile->getCurrentDay());
    profile->Save(true);
}

float overshoot(float t) {
    return (t - 1) * (t - 1) * (2.05f * (t - 1) + 1.05f) + 1;
}

}  // namespace

Scene* NewsLayer::createScene(BroadcastType type) {
    const Broadcast broadcast = chooseBroadcast(type);
    return broadcast.stories.empty() ? nullptr : Scene::with(create(broadcast));
}

NewsLayer* NewsLayer::create(const Broadcast& broadcast) {
    return make<NewsLayer>(broadcast);
}

bool NewsLayer::init(const Broadcast& broadcast) {
    if (!Layer::init()) return false;
    // Must be set before addScreen, which reads dogNews to choose the studio.
    broadcast_ = broadcast;
    addScreen();
    addControls();
    const float volume = PlayerProfile::getInstance()->getMusicEnabled() ? 1 : 0;
    // Fades the old music out before the track changes, and leaves the track alone if other music
    // is playing. With music switched off the last fade ends at 0. The sequence runs on moving_,
    // so a pause holds it too.
    moving_->run(sequence({MusicFade::create(1, 0, false), call([] {
                               if (!isOtherMusicPlaying())
                                   AudioManager::getInstance()->PlayBackgroundMusic("Audio/newsflash");
                           }),
                           MusicFade::create(1, volume, false)}));
    bringWarmer();

    add(sponsorVideo_ = SponsorVideo::create(
            "RUZ",
            [] {
                PlayerProfile* profile = PlayerProfile::getInstance();
                // Worked out from the funds before the reward is added to them.
                const int reward = sponsorReward(profile->getFunds());
                profile->addFunds(reward);
                // showNextStory compares this day with today's before it offers the sponsor again.
                profile->setLastPaidNewsDay(profile->getCurrentDay());
                profile->Save(true);
                Analytics::getInstance()->logTipsReceived(reward, false);
            },
            [this] { endBroadcast(); }));
    // Has no reward to pay; its closing callback leads to the shop.
    add(advertisement_ = SponsorVideo::create("InterstitialStartDay", nullptr, [this] { openShop(); }));
    return true;
}

void NewsLayer::addScreen() {
    add(moving_ = Node::create());
    moving_->add(studio_ = NewsStudio::create(broadcast_.dogNews));
    const Rect desk = studio_->promptArea();
    prompter_ = NewsPrompter::create(desk.size);
    prompter_->setPosition(desk.origin);
    // The prompter becomes a child of the studio, so the desk's area can be used as it is.
    studio_->add(prompter_, 6);

    for (const float floor : {0.0f, 1.0f}) {
        Sprite* lines = Sprite::fromFrame("TV_scanline");
        const Size picture = lines->size();
        lines->setAnchor({});
        lines->setPosition({0, floor * picture.height});
        lines->setScaleX(size().width / picture.width);
        lines->setOpacity(25);
        // The two copies lie one above the other and sink by one picture height in 40 seconds. At
        // that moment the upper one is where the lower one began, so the jump back can't be seen.
        lines->run(forever(sequence({moveBy(40, {0, -picture.height}), place(lines->position())})));
        moving_->add(lines, 2);
    }
    NineSlice* rim = NineSlice::fromFrame("TV_frame");
    rim->setPreferredSize(size());
    rim->setAnchor({});
    moving_->add(rim, 5);
}

void NewsLayer::addControls() {
    controls_ = NewsControls::create({.pause = [this](bool paused) { setPaused(paused); },
                                      .next = [this] { showNextStory(); },
                                      .skip = [this] { skip(); }});
    // Above the television, so the buttons don't hide its pictures.
    controls_->setPosition({size().width / 2, 0.894f * size().height});
    add(controls_, 50);
    TouchListener touched;
    touched.began = [](Touch&) { return true; };
    touched.ended = [this](Touch&) {
        // From the sponsor's page on the controls may be gone, and controls_ null.
        if (part_ < Part::sponsor) controls_->appear();
    };
    touched.swallow = true;
    listen(std::move(touched));
    listenForKeys();
    listen(gameEvents::appReturned, [this] {
        if (paused_) setPaused(true);  // pause again: returning to the app has resumed every sound
    });
}

void NewsLayer::onKeyPressed(KeyCode code, KeyEvent& event) {
    if (code != KeyCode::back) return;
    event.stop();
    // The broadcast waits, or the shop would open behind the question.
    const bool wasPaused = paused_;
    // A broadcast that was already paused stays so after the question is closed.
    if (!wasPaused) setPaused(true);
    showQuitPrompt(this, [] { GameManager::getInstance()->gotoStartScene(); })->whenClosed([this, wasPaused] {
        if (!wasPaused) setPaused(false);
    });
}

// ======== The signet: a pizza rolls in from one side, the station's name from the other

void NewsLayer::onEntered() {
    Layer::onEntered();
    // The scene can be entered more than once. jingle_ is -1 until the titles have begun, which
    // keeps them from starting twice.
    if (part_ == Part::signet && jingle_ == -1) playSignet();
}

void NewsLayer::playSignet() {
    jingle_ = AudioManager::getInstance()->PlaySoundEffect("Audio/news_intro");
    moving_->add(signet_ = Node::create(), 10);
    // Darkens the studio for 2 seconds and clears within another half, just as the pictures leave.
    ColourLayer* curtain = ColourLayer::create({0, 0, 0, 192});
    curtain->run(sequence({wait(2), easeInOut(Curve::sine, fadeOut(0.5f))}));
    signet_->add(curtain);

    const Vec2 centre{size().width / 2, size().height / 2};
    // Starts a picture just outside the screen, at the right for side 1 and at the left for -1. On
    // a screen 1000 wide a glow of 200 starts at x = 500 + 600 = 1100, its left end at the
    // screen's edge. It takes a second to come in, rests for one and leaves in half a second,
    // upwards for side 1 and downwards for -1.
    const auto rollIn = [&](const std::string& what, float side) {
        Sprite* glow = Sprite::fromFrame(what + "02");
        Sprite* inner = Sprite::fromFrame(what + "01");
        const Size room = glow->size();
        inner->setPosition({room.width / 2, room.height / 2});
        glow->add(inner, -1);
        glow->setPosition(centre + Vec2(side * (centre.x + room.width / 2), 0));
        signet_->add(glow);
        glow->run(sequence({EaseActionLambda::create(moveTo(1, centre), overshoot), wait(1),
                            moveBy(0.5f, {0, side * (centre.y + room.height / 2)})}));
        glow->run(fadeOut(1));
        return glow;
    };
    // Five full turns, begun when the pizza has arrived and finished as it leaves.
    rollIn("RUZ_pizza", 1)->run(sequence({wait(1), rotateBy(1.5f, 1800)}));
    // This timer starts the first story. If the player goes on earlier, endSignet removes the node
    // that carries it.
    rollIn("RUZ_logo", -1)->run(sequence({wait(2.5f), call([this] { showNextStory(); })}));
}

// Called before every story, so it must bear being called when the titles are already gone.
void NewsLayer::endSignet() {
    if (signet_) signet_->removeFromParent();
    signet_ = nullptr;
}

// ======== The stories

void NewsLayer::showNextStory() {
    // While a guest leaves, or after the stories, a late tap or timer must not take another story
    // off the list.
    if (part_ > Part::stories) return;
    // The steps below may change the scene, and this reference keeps the layer until the method
    // has returned.
    const RefPtr<NewsLayer> alive(this);
    endSignet();
    part_ = Part::stories;
    studio_->stopSpeaking();
    studio_->stopVoice();
    if (testButton_) testButton_->removeFromParent();
    testButton_ = nullptr;
    // The next story waits until the guest has gone. The callback sets part_ back first, or the
    // check at the top would turn the second call away.
    if (studio_->hasGuest()) {
        part_ = Part::guestLeaves;
        return studio_->dismissGuest([this] {
            part_ = Part::stories;
            showNextStory();
        });
    }
    if (broadcast_.stories.empty()) {
        // The sponsor pays once a day, however often the player starts that day over.
        const int today = GameManager::getInstance()->getCurrentDay();
        const bool offered =
            today > 1 && PlayerProfile::getInstance()->getLastPaidNewsDay() != today && SponsorVideo::isReady();
        return offered ? showAdsPage() : endBroadcast();
    }
    // Copied, because the next line erases the original from the list.
    const NewsStory story = broadcast_.stories.front();
    broadcast_.stories.erase(broadcast_.stories.begin());
    tell(story);
}

void NewsLayer::tell(const NewsStory& story) {
    // A visual of 12 gives "TV_visuals_12.png". Zero or less means no picture, which is no cause
    // for the warning below.
    const std::string picture = story.visual > 0 ? "TV_visuals_" + std::to_string(story.visual) + ".png" : "";
    Sprite* shown = studio_->showPicture(picture);
    if (!shown && !picture.empty()) Log::warning("News", "TV visual not found: %s", picture.c_str());
    // The offer needs a picture that was found, as the button and the panel take their size from
    // it.
    if (shown && NewsTag(story.key) == NewsTag::TEST_PANEL && NewsTestPanel::isAllowed()) offerTests(shown);
    studio_->tell(story);
    // The first callback silences the speaker when the text is through, the second goes on to the
    // next story.
    prompter_->tell(
        story.text, NewsStudio::speakersDelay(story), [this] { studio_->stopSpeaking(); }, [this] { showNextStory(); });
}

void NewsLayer::offerTests(Sprite* picture) {
    testButton_ = AdvButton::withText("ui/greenbutton", {picture->size().width, 0.12f * picture->size().height},
                                      "I Want Use Cheats!");
    testButton_->addTapCallback([this, picture] { openTests(picture); });
    studio_->addBelowTelevision(testButton_);
}

// Stops the story. "Let's GO!" goes on to the next one.
void NewsLayer::openTests(Sprite* picture) {
    studio_->stopSpeaking();
    prompter_->clear();
    // tests_ holds a reference of its own, so endBroadcast can still ask for the chosen chapter
    // when the picture has gone.
    tests_ = NewsTestPanel::create(picture->size());
    picture->add(tests_);
    testButton_->removeFromParent();
    offerTests(picture);
    const Colour4 brown = kTextColorBrown;
    testButton_->setLabel("Let's GO!", 0.45f, gameFont(), brown, brown, {0.9f, 0.8f});
    testButton_->addTapCallback([this] {
        PlayerProfile* profile = PlayerProfile::getInstance();
        profile->repairOven(profile->getCurrentDay());
        profile->Save(true);
        showNextStory();
    });
}

void NewsLayer::skip() {
    // Of three stories with the test panel in the middle, that one remains. If a guest is just
    // leaving, showNextStory returns at once, and the shortened list counts when he is gone.
    std::erase_if(broadcast_.stories, [](const NewsStory& story) { return NewsTag(story.key) != NewsTag::TEST_PANEL; });
    showNextStory();
}

// May be called again with the same value, as happens when the player returns to the app during a
// pause. Sounds and music don't hang on moving_ and have to be paused one by one.
void NewsLayer::setPaused(bool paused) {
    paused_ = paused;
    setStill(moving_, paused);
    studio_->pauseVoice(paused);
    AudioManager* audio = AudioManager::getInstance();
    if (paused) {
        audio->PauseSoundEffect(jingle_);
        audio->PauseBackgroundMusic();
    } else {
        audio->ResumeSoundEffect(jingle_);
        audio->ResumeBackgroundMusic();
    }
}

// ======== The end

void NewsLayer::showAdsPage() {
    // Set before the controls go, since the touch listener checks part_ before it uses them.
    part_ = Part::sponsor;
    controls_->removeFromParent();
    controls_ = nullptr;
    prompter_->clear();
    SponsorPage* page = SponsorPage::create(
        {size().width / studio_->scale(), studio_->wall()->size().height}, [this] { sponsorVideo_->show(); },
        [this] { endBroadcast(); });
    studio_->addToSponsorPage(page);
    if (Sprite* picture = studio_->openSponsorPage()) page->setPicture(picture);
}

void NewsLayer::endBroadcast() {
    // The sponsor's page, its video and the last story can all lead here. The first one wins, so
    // the achievement counts once and the shop is opened by a single route.
    if (part_ == Part::over) return;
    part_ = Part::over;
    PlayerProfile* profile = PlayerProfile::getInstance();
    if (profile->getChapter3Progress() == chapter3::athleteContent) {
        AchievementSystem::getInstance()->TrackVariableIncrement(AchievementVariable::SERVE_ATHLETE, 1);
        profile->Save(true);
    }
    if (tests_ && tests_->chapter() > 0) GameManager::getInstance()->setProgressToChapterStart(tests_->chapter());
    const int today = profile->getCurrentDay();
    // On day 10 a video last watched on day 5 no longer prevents the advertisement, but one from
    // day 6 does. Whether a video is ready is asked last, when all else speaks for showing it.
    const bool advertisementDue = today >= firstAdvertisementDay &&
                                  profile->getLastRVWatchedDay() <= today - daysWithoutAdvertisement &&
                                  !isAmazonVersion() && IronSourceWrapper::IsInterstitialVideoReady();
    if (advertisementDue)
        advertisement_->showInterstitial();
    else
        openShop();
}

// Reached straight from endBroadcast or, after an advertisement, from its callback. What the
// broadcast said of a robbery or an infestation goes with the player into the shop.
void NewsLayer::openShop() {
    GameManager::getInstance()->gotoGameScene(broadcast_.robbed, broadcast_.infested);
}
