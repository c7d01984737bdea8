/*
 * Shows a photo in a popup and hands it, with a text and a link, to the service whose button is
 * touched. addServices() picks the buttons by platform and language; share() turns the photo into
 * an image, sets the link and lets the service's own function fill in the rest. When the tutorial
 * is at its shareButton step, opening the popup moves it on. pointToShareServiceButton() sets
 * forGuest_, which makes text() choose a random line instead of the bare hashtag and makes share()
 * move the tutorial on as well.
 */
#include "Popups/ShareLayer.h"

#include <algorithm>

#include "Engine/Nodes/RenderTexture.h"
#include "Engine/Stage/Stage.h"
#include "Engine/System/Random.h"
#include "Quests/AchievementSystem.h"
#include "Quests/AchievementVariable.h"
#include "Shell/BuildSettings.h"
#include "Shell/Clock.h"
#include "Shell/DeviceInfo.h"
#include "Shell/I18N.h"
#include "Shell/SharingController.h"
#include "Widgets/GameLabel.h"

using namespace engine;
using I18N::_x;

namespace {

constexpr char lineNote[] = "Hashtag for Zov Slice photo share";
constexpr auto hashtag = Text("#FineCrustGrandCrust", "Hashtag for photo share");

// What players write to Dadad Slice. One line comes twice as often as the others.
constexpr struct {
    Text sentence;
    // True puts the account's handle before the sentence instead of after it.
    bool handleFirst = false;
} lines[] = {
    {Text("Thanks for visiting my pizza shop", lineNote)},
    {Text("Checkout my pizza making skills", lineNote)},
    {Text("An internet celebrity just visited my pizza shop", lineNote)},
    {Text("Who does this girl think she is, coming in here and demanding a handout?", lineNote)},
    {Text("Instead of ordering pizza I downloaded a game... about pizza.", lineNote)},
    {Text("Here's the pizza I made for this customer", lineNote)},
    {Text("I'm really hungry for pizza now...", lineNote)},
    {Text("Thank you for coming! Enjoy the pizza!", lineNote), true},
    {Text("<3 <3 <3 pizza love.", lineNote)},
    {Text("Thank you for coming! Enjoy the pizza!", lineNote), true},
    {Text("Definitely ordering pizza after playing this game.", lineNote)},
};

// The three senders have the same signature so that the table of services can hold them; only
// Instagram uses the place.
void sendToTwitter(SharingController& phone, const std::string& text, const Image& photo, Vec2) {
    phone.setPhotoImage(photo);
    phone.setMessage(text);
    phone.setHashTag(text);
    phone.shareOnTwitter();
}

void sendToFacebook(SharingController& phone, const std::string& text, const Image& photo, Vec2) {
    phone.setPhotoImage(photo);
    phone.setHashTag(text);
    phone.shareOnFacebook();
}

void sendToInstagram(SharingController& phone, const std::string& text, const Image& photo, Vec2 place) {
    phone.setTitle(text);
    phone.setPhotoImage(photo);
    phone.shareOnInstagram(place);
}

}  // namespace

struct ShareLayer::Service {
    const char* picture;
    void (*send)(SharingController& phone, const std::string& text, const Image& photo, Vec2 place);
    bool onAmazon;
};

const ShareLayer::Service ShareLayer::all[3] = {{"share/sharebutton_twitter", sendToTwitter, true},
                                                {"share/sharebutton_fb", sendToFacebook, true},
                                                {"share/sharebutton_gram", sendToInstagram, false}};

Scene* ShareLayer::createScene(Node* photo, Node* background) {
    return make<ShareLayer>(photo)->inScene(background);
}

bool ShareLayer::init(Node* photo) {
    if (!PopupView::init(stage.inPoints({900, 640}), _x("Share!", "Title for share photo dialog"), true,
                         "ui/ui_window"))
        return false;
    const Size size = window->size(), picture = photo->size();
    photo->setPosition({0.5f * size.width, 0.564f * size.height});
    // The smaller factor wins, so the whole photo fits and keeps its shape: 1280 by 720 in a
    // window of 900 by 640 gives min(0.598, 0.503) = 0.503.
    photo->setScale(std::min(0.85f * size.width / picture.width, 0.566f * size.height / picture.height));
    window->add(photo);
    // Null if the node is no RenderTexture. It is still shown then, but share() can take no image
    // from it.
    photo_ = dynamic_cast<RenderTexture*>(photo);
    // Must come before the lesson moves on, because pointToShareServiceButton() does nothing while
    // services_ is empty.
    addServices();
    TutorialSystem* lesson = TutorialSystem::getInstance();
    if (lesson->getState() != TutorialSystem::shareButton) return true;
    // Goes on with the lesson: the hand that has led the player here now points to the services.
    lesson->nextState();
    // The lesson also goes on when nothing was shared, or there is no service: Dadad Slice waits for an answer.
    whenClosed([] { TutorialSystem::getInstance()->nextState(); });
    return true;
}

void ShareLayer::addServices() {
    const std::string shop = getPlatformCode();
    // services_ stays empty here, and the popup only shows the photo.
    if (shop == "ios" && gameLanguage() == "zh-CN") return;
    for (const Service& service : all) {
        if (shop == "amazon" && !service.onAmazon) continue;
        const std::string picture = service.picture;
        auto* button = AdvButton::create(picture + "_normal", picture + "_pressed", picture + "_normal", 0, false);
        button->setSoundEffect("Audio/Button Forward", 0.75f);
        button->setName(picture);
        button->addTapCallback([this, &service, button] { share(service, button); });
        window->add(button);
        services_.push_back(button);
    }
    // Centres the row: three buttons get the steps -1, 0 and 1, two get -0.5 and 0.5, and a step
    // is 1.2 button widths. With no buttons the subtraction wraps around, but then the loop
    // doesn't run.
    const float middle = float(services_.size() - 1) / 2;
    for (std::size_t i = 0; i < services_.size(); ++i)
        services_[i]->setPosition(
            {0.5f * window->size().width + 1.2f * services_[i]->size().width * (float(i) - middle),
             0.165f * window->size().height});
}

std::string ShareLayer::text() const {
    if (!forGuest_) return _x(hashtag);
    const auto& line = lines[engine::randomBelow(std::size(lines))];
    const std::string account = buildSetting("dadadslice.account"), handle = "@" + account;
    std::string text = _x(line.sentence);
    // With the account "abc" the text becomes "@abc Thank you ..." or "Thanks ... @abc". Without
    // an account the sentence is followed by the hashtag alone.
    if (!account.empty()) text = line.handleFirst ? handle + " " + text : text + " " + handle;
    return text + " " + _x(hashtag);
}

void ShareLayer::share(const Service& service, const AdvButton* button) {
    const Image photo = photo_ ? photo_->toImage() : Image();
    // An empty photo is neither sent nor counted, and it doesn't move the lesson on.
    if (photo.isEmpty()) return;
    SharingController* phone = SharingController::defaultController();
    phone->setLink(buildSetting("page.game"));
    service.send(*phone, text(), photo, stage.toScreen(button->toWorld(button->size() * 0.5f)));
    // Counts the call to the service: send returns nothing, so this can't tell whether the player
    // finished sharing.
    AchievementSystem::getInstance()->TrackVariableIncrement(AchievementVariable::TOTAL_PHOTO_SHARE, 1);
    if (forGuest_) TutorialSystem::getInstance()->nextState();
}

void ShareLayer::pointToShareServiceButton(Node* hand) {
    // Without a hand or a button to point to, forGuest_ stays false and text() keeps to the
    // hashtag.
    if (!hand || services_.empty()) return;
    forGuest_ = true;
    window->add(hand, 1);
    TutorialSystem::getInstance()->autoRemoveStateNodes({hand});
}

// The places are in the window's coordinates, which the hand shares once it has been added there.
std::vector<Vec2> ShareLayer::getServiceButtonPositions() {
    std::vector<Vec2> places;
    for (const AdvButton* button : services_) places.push_back(button->position());
    return places;
}
