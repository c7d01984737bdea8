/*
 * Shows short notices on a screen, one after the other. create() builds the panel and derives the
 * notice's size from its words; show() parks it outside the parent and starts update(), which
 * waits until no earlier notice is left and a Host, if there is one, offers room. Then the notice
 * slides in, stays, and goes through leave(), either after its time or on a tap. upperEdge() gives
 * both ends of the slide and depends on below_, so update() sets that first.
 */
#include "Widgets/NotificationPopup.h"

#include <algorithm>

#include "Engine/Actions/Actions.h"
#include "Engine/Input/Events.h"
#include "Shell/GameEvents.h"
#include "Shell/I18N.h"
#include "Widgets/Colours.h"
#include "Widgets/GameLabel.h"

using namespace engine;

namespace {
constexpr int aboveEverything = 1000;
// The panel's height as a multiple of its picture's, and the fraction of the panel below the notice's top edge.
constexpr float panelHeight = 1.3f, panelShown = 0.83f;
constexpr float slidingSeconds = 0.25f;
constexpr float shownSeconds = 5;

// Looks at the screen itself and at its direct children, no deeper. The first Host found decides.
const NotificationPopup::Host* hostOf(const Node* screen) {
    if (const auto* host = dynamic_cast<const NotificationPopup::Host*>(screen)) return host;
    for (const auto& child : screen->children())
        if (const auto* host = dynamic_cast<const NotificationPopup::Host*>(child.get())) return host;
    return nullptr;
}
}  // namespace

NotificationPopup* NotificationPopup::create(const std::string& title, const std::string& message, Node* icon) {
    return make<NotificationPopup>(title, message, icon);
}

bool NotificationPopup::init(const std::string& title, const std::string& message, Node* icon) {
    if (!Node::init()) return false;
    setCascadeOpacity(true);
    buildLayer(title, message, icon);
    return true;
}

void NotificationPopup::buildLayer(const std::string& title, const std::string& message, Node* icon) {
    panelButton_ = AdvButton::create("ui/beige_panel", "ui/beige_panel", "ui/beige_panel", 0, false);
    const Size picture = panelButton_->size();
    // The longest line plus 1.65 heights makes six picture widths, the greatest width of a panel.
    // With a picture of 100 x 100, height is 107.9 and longest about 422.
    const float height = panelShown * panelHeight * picture.height, longest = 6 * picture.width - 1.65f * height;
    panelButton_->addTapCallback([this, title] {
        leave();
        // The kind of notice is known by its title alone, so the event is sent only if the caller
        // passed this very translation.
        if (title == I18N::_x("Achievement Unlocked", "Notification title for unlocked achievement"))
            events.send(gameEvents::openZavidAchievement);
    });
    add(panelButton_);

    float words = 0;
    const auto addLine = [&](const std::string& text, float fontSize, float y) {
        Label* line =
            addGameLabel(panelButton_, text, kTextColorBrown, fontSize, {1.2f * height, y * height}, {0, 0.5f});
        line->setWrapping(false);
        line->setAlign(Label::Align::left, Label::VerticalAlign::centre);
        line->setOverflow(Label::Overflow::shrink);
        // Measured before the text box is set, while the label still has the width of its own
        // text. The wider of the two lines counts, up to `longest`.
        words = std::max(words, std::min(longest, line->size().width));
        line->setTextBox({longest, 0});
    };
    addLine(title, 0.27f * height, 0.707f);
    addLine(message, 1.25f * 0.27f * height, 0.41f);

    // The panel is no wider than its words need: money and mood are shown beside it.
    const float width = words + 1.65f * height;
    panelButton_->setNineSlice(true);
    panelButton_->setSize({width, panelHeight * picture.height});
    panelButton_->setAnchor({0.5f, panelShown});
    panelButton_->setPosition(panelButton_->anchorInPoints());
    // Leaves the panel's upper part out of the notice's size, so that at the top of the screen this part lies outside.
    setSize({width, height});
    setAnchor({0.5f, 1});

    if (!icon) return;
    icon->setPosition({0.6f * height, 0.5f * height});
    panelButton_->add(icon);
}

void NotificationPopup::show(Node* parent) {
    if (!parent) return;
    // The anchor is the middle of the upper edge, so at this height the notice's lower edge just
    // touches the top of the parent.
    setPosition({parent->size().width / 2, parent->size().height + size().height});
    parent->add(this, aboveEverything);
    setVisible(false);  // while it waits: its icon would reach into the screen
    setUpdating(true);
    update(0);
}

void NotificationPopup::update(float) {
    // Notices queue in the order of the parent's children. The next one gets its turn when the one
    // before it has been removed.
    if (firstOn(parent()) != this) return;
    if (const Host* host = hostOf(parent())) {
        const auto room = host->roomForNotice();
        // Updating stays on, so the host is asked again in the next frame.
        if (!room) return;
        // Shrinks to fit but never grows: 300 points of room for a notice 400 wide give a scale of
        // 0.75.
        setScale(std::min(1.0f, (room->to - room->from) / size().width));
        below_ = room->below;
        setPosition({(room->from + room->to) / 2, upperEdge(false)});
    }
    setUpdating(false);
    setVisible(true);
    run(sequence({easeOut(Curve::sine, moveTo(slidingSeconds, {position().x, upperEdge(true)})), wait(shownSeconds),
                  call([this] { leave(); })}));
}

void NotificationPopup::leave() {
    panelButton_->setEnabled(false);
    // Drops the slide or the wait that is still going on, and with it the timed call that would
    // start leave() a second time after a tap.
    stopAll();
    run(sequence({easeIn(Curve::sine, moveTo(slidingSeconds, {position().x, upperEdge(false)})), removeSelf()}));
}

float NotificationPopup::upperEdge(bool shown) const {
    // Uses the scaled height, so update() has to set the scale first. For a notice 100 high on a
    // parent 640 high, the edge goes from 740 to 640 at the top, or from -25 to 100 at the bottom.
    const float own = scaleY() * size().height;
    if (below_) return shown ? own : -own / 4;  // low enough to hide the panel's upper rim, too
    return parent()->size().height + (shown ? 0 : own);
}

NotificationPopup* NotificationPopup::firstOn(Node* screen) {
    for (const auto& child : screen->children())
        if (auto* notice = dynamic_cast<NotificationPopup*>(child.get())) return notice;
    return nullptr;
}
