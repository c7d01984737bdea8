/*
 * Lays out the boxes at the edges of the title: standing in the lower corners, or hanging in a row
 * from the upper edge if the screen has cutouts. init places settings first and measures the
 * others by it, while `lowest` carries the next free height in the right corner on to the social
 * box. The social box and the shirt banner are made hidden; showNonChildFeatures later decides on
 * them by the day reached, and brings in the Play Games buttons.
 */
#include "Title/TitleCorners.h"

#include "Content/GameManager.h"
#include "Engine/Actions/Actions.h"
#include "Engine/Stage/Stage.h"
#include "Engine/System/Device.h"
#include "Popups/RateUsLayer.h"
#include "Popups/SettingsLayer.h"
#include "Popups/ShareManager.h"
#include "Popups/ShirtsLayer.h"
#include "Shell/AudioManager.h"
#include "Shell/BuildSettings.h"
#include "Shell/DeviceInfo.h"
#include "Title/PlayGamesButtons.h"
#include "Title/SocialCategoryButton.h"
#include "Title/TitleButton.h"
#include "Widgets/GameLabel.h"

using namespace engine;

namespace {

constexpr int firstDecoratingDay = 2, firstSocialDay = 8;
// Distance from one box to the next, in heights or widths of a box.
constexpr float above = 1.125f, beside = 1.2f;
// How far the boxes stand above the screen's lower edge, or stick out over the upper edge, in heights of a box.
constexpr float standing = 0.2f, hanging = 0.04f;

}  // namespace

TitleCorners* TitleCorners::create(std::function<void()> decorate) {
    return make<TitleCorners>(std::move(decorate));
}

bool TitleCorners::init(std::function<void()> decorate) {
    if (!Layer::init()) return false;
    setCascadeOpacity(true);
    const bool hangs = hasCutouts();
    const Size room = size();
    // parent() is asked at the tap, not now: the popup goes beside this layer, which isn't yet in
    // a parent while init runs.
    AdvButton* settings = titleButton("UI2_title_settingsicon", [this] { make<SettingsLayer>()->show(parent()); });
    const Size box = settings->size();
    // With a box 200 high, the upper side lies 8 above the screen's edge.
    const float edge = stage.safeArea().origin.x, top = room.height + hanging * box.height;
    float lowest = standing * box.height;
    settings->setAnchor(hangs ? Vec2(1, 1) : Vec2(0, 0));
    settings->setPosition(hangs ? Vec2(room.width - edge - beside * box.width, top) : Vec2(0, lowest));
    add(settings);

    if (GameManager::getInstance()->getCurrentDay() >= firstDecoratingDay) {
        AdvButton* decoration = titleButton("title_decorationicon", std::move(decorate));
        decoration->setFlippedX(true);
        decoration->setAnchor({1, hangs ? 1.0f : 0.0f});
        decoration->setPosition(hangs ? Vec2(settings->position().x - beside * box.width, top)
                                      : Vec2(room.width, lowest));
        add(decoration);
        // Makes room for the social box above this one: with a box 200 high, from 40 to 40 + 225 =
        // 265. Without the decorating box the social box stands at 40 itself.
        lowest += above * box.height;
    }
    add(playGames_ = PlayGamesButtons::create(settings->position().y + above * box.height));
    addSocial(lowest, box.height);
    // shirts_ stays null if either condition fails, so later uses must check it.
    if (isAmazonVersion() && !buildSetting("page.shirts").empty()) addShirts();
    return true;
}

void TitleCorners::addShirts() {
    shirts_ = Button::create("UI2_title_shirtbanner");
    shirts_->setAnchor({0, 1});
    shirts_->setPosition({0, size().height});
    shirts_->setCascadeOpacity(true);
    shirts_->setVisible(false);
    shirts_->onClick([this](Ref*) {
        AudioManager::getInstance()->PlaySoundEffect("Audio/Button Forward");
        ShirtsLayer::create()->show(parent());
    });
    Sprite* shirts = Sprite::fromFrame("UI2_title_shirts");
    shirts->setPosition(Vec2(shirts_->size()) / 2);
    // One swell and return takes 4 seconds, and goes on for as long as the picture exists.
    shirts->run(forever(sequence({easeInOut(Curve::sine, scaleTo(2, 1.05f)), easeInOut(Curve::sine, scaleTo(2, 1))})));
    shirts_->add(shirts);
    add(shirts_);
}

void TitleCorners::addSocial(float lowest, float box) {
    const bool hangs = hasCutouts();
    const Size room = size();
    // The column may use the height from the box to the far edge of the screen. In a room 1000
    // high with a box of 200 that is 1000 - 265 = 735 upwards when standing above the decorating
    // box, or 200 - 1000 = -800 when hanging, where the minus sign turns it downwards.
    social_ = SocialCategoryButton::create(hangs ? box - room.height : room.height - lowest, hangs);
    social_->setAnchor({1, hangs ? 1.0f : 0.0f});
    social_->setPosition(
        {room.width - (hangs ? stage.safeArea().origin.x : 0), hangs ? room.height + hanging * box : lowest});
    social_->setBaseScale(titleScale());
    social_->setVisible(false);
    add(social_);

    addPage("UI2_title_ratebutton", [this] { RateUsLayer::create()->show(parent()); });
    // The rating button is added in any case, but by itself doesn't make the box worth showing.
    // This must come before the links, which only ever set the value to true.
    leadsSomewhere_ = !buildSetting("page.rate." + getPlatformCode()).empty();
    // A page that this build doesn't know has no button.
    const auto addLink = [this](const char* picture, const char* name) {
        const std::string page = buildSetting(name);
        if (page.empty()) return;
        // Keeps its own copy of the page, since the tap comes long after addLink has returned.
        addPage(picture, [page] { Device::openUrl(page); });
        leadsSomewhere_ = true;
    };
    // Players in Chinese get these two links instead of the three below.
    if (gameLanguage() == "zh-CN") {
        addLink("UI2_title_douyin", "page.douyin");
        addLink("UI2_title_weibo", "page.weibo");
        return;
    }
    // The setting only decides whether the button exists; the tap goes through ShareManager and
    // doesn't open the page itself.
    if (!buildSetting("page.instagram").empty()) {
        addPage("UI2_title_instaicon", [] { ShareManager::getInstance()->shareInstagram(); });
        leadsSomewhere_ = true;
    }
    addLink("UI2_title_twitbutton", "page.twitter");
    addLink("UI2_title_faceicon", "page.facebook");
}

void TitleCorners::addPage(const std::string& picture, std::function<void()> open) {
    Button* button = Button::create(picture, picture);
    button->setName(picture);
    button->onClick([open = std::move(open)](Ref*) {
        AudioManager::getInstance()->PlaySoundEffect("Audio/Button Forward");
        open();
    });
    // social_ must exist by now, which is why addSocial creates it before adding pages. The order
    // of the calls is the order of the buttons in the column, counted from the box.
    social_->addSubButton(button);
}

// Needs init to have run, since it uses social_ and playGames_ unchecked. The day is read at each
// call. The Play Games buttons are shown whatever the day, while the other two wait for day 8.
void TitleCorners::showNonChildFeatures() {
    const bool knowsTheGame = GameManager::getInstance()->getCurrentDay() >= firstSocialDay;
    social_->setVisible(knowsTheGame && leadsSomewhere_);
    if (shirts_) shirts_->setVisible(knowsTheGame);
    playGames_->show();
}
