/*
 * Builds and shows the popup that lets the player choose between the running game and a remote
 * one. askOn() puts it on a screen if either service has a conflict, create() picks whose game is
 * offered and ties the answer to both services, and the rest lays out two buttons. A tap on either
 * fades the popup out and passes the choice on, once.
 */
#include "Server/SyncConflictLayer.h"

#include "Content/GameManager.h"
#include "Engine/Actions/Actions.h"
#include "Engine/Stage/Stage.h"
#include "Server/PlayfabHelper.h"
#include "Server/ServerSync.h"
#include "Shell/AmountText.h"
#include "Shell/I18N.h"
#include "Widgets/Colours.h"
#include "Widgets/GameLabel.h"

using engine::Label;
using engine::Size;

namespace {
constexpr int aboveScreen = 100;
constexpr float secondsAsleep = 1.5f;  // buttons sleep at first: nobody gives up a game by a tap meant for the title
}  // namespace

void SyncConflictLayer::askOn(engine::Node* screen) {
    // Removes an older question: its numbers are out of date if the player has played on elsewhere.
    const auto children = screen->children();
    // Goes through a copy of the list, because removeFromParent() changes the screen's own. A
    // popup whose `answered_` is empty is already fading out and will remove itself, so it is left
    // alone.
    for (const auto& child : children)
        if (auto* asking = dynamic_cast<SyncConflictLayer*>(child.get()); asking && asking->answered_)
            asking->removeFromParent();
    if (PlayfabHelper::getInstance()->hasConflict() || ServerSync::getInstance()->hasConflict())
        screen->add(create(), aboveScreen);
}

// Expects a conflict in at least one service. If both have one, the cloud's game is the one
// offered, and the server's copy isn't shown.
SyncConflictLayer* SyncConflictLayer::create() {
    PlayfabHelper* cloud = PlayfabHelper::getInstance();
    ServerSync* server = ServerSync::getInstance();
    // The player is asked only once: `false` then gives the other service the game that he has chosen.
    if (server->hasConflict() && !cloud->hasConflict())
        return create(server->serversDay(), server->serversFunds(), [=](bool takeRemote) {
            // The choice must be applied before the other service is told: solveConflict(false)
            // may upload the running game, which has to be the chosen one by then.
            server->solveConflict(takeRemote);
            cloud->solveConflict(false);
        });
    const PlayfabHelper::SaveDataInto remote = cloud->getRemoteDataInfo();
    return create(remote.day, remote.funds, [=](bool takeRemote) {
        cloud->solveConflict(takeRemote);
        server->solveConflict(false);
    });
}

SyncConflictLayer* SyncConflictLayer::create(int day, int funds, std::function<void(bool)> answered) {
    return engine::make<SyncConflictLayer>(day, funds, std::move(answered));
}

bool SyncConflictLayer::init(int day, int funds, std::function<void(bool)> answered) {
    if (!PopupView::init(engine::stage.inPoints({860, 600}), I18N::_x("Sync Conflict", "Title for Sync Conflict popup"),
                         false, "ui/ui_window"))
        return false;
    // Without this the fade-out after the choice would act on the layer alone and leave the window
    // and its texts fully visible until they vanish.
    setCascadeOpacity(true);
    answered_ = std::move(answered);
    buildLayer(day, funds);
    return true;
}

// The back key doesn't close the popup: the player has to choose.
void SyncConflictLayer::onKeyPressed(engine::KeyCode, engine::KeyEvent& event) {
    event.stop();
}

void SyncConflictLayer::buildLayer(int remoteDay, int remoteFunds) {
    const Size size = window->size();
    // `y` is a fraction of the window's height. The two lines stand 0.77 - 0.615 = 0.155 apart and
    // their boxes are 0.15 high, so they just don't overlap; a long translation shrinks instead of
    // growing into the other line.
    const auto addLine = [&](const std::string& text, float y) {
        Label* line =
            addGameLabel(window, text, kTextColorBrown, 0.065f * size.height, {size.width / 2, y * size.height});
        line->setOverflow(Label::Overflow::shrink);
        line->setTextBox({0.88f * size.width, 0.15f * size.height});
        line->setAlign(Label::Align::centre, Label::VerticalAlign::centre);
    };
    addLine(I18N::_x("Your local game is more cheesy\n than the one saved in the Cloud.", "Sync Conflict message"),
            0.77f);
    addLine(I18N::_x("Select one to continue!", "Sync Conflict message second line"), 0.615f);

    GameManager* game = GameManager::getInstance();
    // The buttons mirror each other about the middle. Each is 0.419 of the window wide, so this
    // one spans 0.0545 to 0.4735 and the other 0.5265 to 0.9455. A change of width or `x` has to
    // keep that gap.
    addButton(false, I18N::_x("Local", "Sync conflict dialog, title for local data variant"), game->getCurrentDay(),
              game->getCurrentFunds(), 0.264f);
    addButton(true, I18N::_x("Cloud", "Sync conflict dialog, title for cloud data variant"), remoteDay, remoteFunds,
              0.736f);
}

void SyncConflictLayer::addButton(bool takeRemote, const std::string& title, int day, int funds, float x) {
    auto* button =
        AdvButton::create("ui/greenbutton_normal", "ui/greenbutton_pressed", "ui/greenbutton_normal", 0.1f, false);
    button->setNineSlice(true);
    button->setSize({0.419f * window->size().width, 0.346f * window->size().height});
    button->setCascadeOpacity(true);
    button->setPosition({x * window->size().width, 0.318f * window->size().height});
    button->setSoundEffect("Audio/Button Forward", 0.75f);

    // The placeholders let a translation put the number anywhere in the line, but it must keep
    // them letter for letter, since they are searched for as they stand.
    std::string dayLine = I18N::_x("Day: [day]", "Sync conflict dialog, day for local data variant");
    std::string fundsLine = I18N::_x("Funds: [funds]", "Sync conflict dialog, funds for local data variant");
    replace(dayLine, "[day]", std::to_string(day));
    replace(fundsLine, "[funds]", getMoneyString(funds, false));
    const std::pair<std::string, float> lines[] = {{title, 0.816f}, {dayLine, 0.5f}, {fundsLine, 0.34f}};
    constexpr float small = 0.14f;  // font size of the two lower lines, as a fraction of the button's height
    const Size room = button->size();
    for (const auto& [text, y] : lines) {
        Label* label = gameLabel(text, kTextColorBrown);
        // The title is told apart by its text and keeps the label's default size. The others get
        // 0.14 of the button's height, about 0.048 of the window's.
        if (text != title) label->setFontSize(small * room.height);
        // The boxes of the two lower lines overlap, being 0.3 high and only 0.16 apart. The texts
        // don't, because each is a single centred line of about 0.14.
        label->setTextBox({0.9f * room.width, 0.3f * room.height});
        // Keeps a large amount on one line, so that it shrinks to the width and doesn't break into
        // the line below.
        label->setWrapping(false);
        label->setOverflow(Label::Overflow::shrink);
        label->setAlign(Label::Align::centre, Label::VerticalAlign::centre);
        label->setPosition({room.width / 2, y * room.height});
        button->add(label);
    }

    button->addCallback([this, button, takeRemote](engine::Ref*, engine::TouchPhase phase) {
        if (phase == engine::TouchPhase::began) button->setColour({178, 178, 178});
        if (phase == engine::TouchPhase::ended || phase == engine::TouchPhase::cancelled)
            button->setColour(engine::Colour::white);
        // Only a finished tap counts. Once a choice is made, `answered_` is empty, so a second tap
        // on either button during the half second of fading does nothing.
        if (phase != engine::TouchPhase::ended || !answered_) return;
        run(engine::sequence({engine::fadeOut(0.5f), engine::removeSelf()}));
        // Empties `answered_` before the call, so if the answer leads back to askOn(), this popup
        // already counts as answered. The function being run is then a temporary that lives until
        // the call returns, whatever happens to the layer meanwhile.
        std::exchange(answered_, nullptr)(takeRemote);
    });
    window->add(button);
    letSleep(button, secondsAsleep);
}
