/*
 * Builds the page of the running story once, in init(): a title bar with an info button, and below
 * it a frame with the story's texts, picture, progress and remaining days. currentStory() turns
 * the active event, or the lack of one, into a plain Story, and addStory() lays that out.
 * Positions and sizes are fractions of the page or the frame, so the layout follows the size of
 * the tablet. The okay button leads home, just as the back button does.
 */
#include "Tablet/StoriesApp.h"

#include <algorithm>

#include "Engine/Stage/Stage.h"
#include "Quests/EventInfoLayer.h"
#include "Quests/EventSystem.h"
#include "Server/RemoteConfig.h"
#include "Shell/Clock.h"
#include "Shell/I18N.h"
#include "Widgets/Colours.h"
#include "Widgets/GameLabel.h"

using namespace engine;

namespace {

constexpr Colour textColour{99, 26, 46};
constexpr Colour4 buttonColour{75, 24, 29};
constexpr float margin = 0.025f;  // of the page's height
constexpr int secondsOfADay = 86400;

struct Story {
    std::string title, description, picture;
    int progress = 0, steps = 0, daysLeft = -1;  // -1: no story is running
};

// Without an active event, progress, steps and daysLeft keep their defaults 0, 0 and -1, and
// addStory() stops after the texts and the picture.
Story currentStory() {
    EventSystem::getInstance()->update();
    const EventSystemItem* event = EventSystem::getInstance()->getActiveEvent();
    if (!event)
        return {I18N::_x("Coming Soon...", "Valentine's Day no events title"),
                I18N::_x("Currently, there are no stories available, come back later!",
                         "Valentine's Day no events description"),
                "ui/quests/noquest"};
    const std::int64_t end = timeStampInFuture(RemoteConfig::getStringVar(event->endDateKey));
    // Counts whole days, rounded down: 100000 seconds give 1, and the last 86399 give 0. The lower
    // limit of 0 matters, since an event two days past its end would otherwise give -2 and look
    // like no story.
    const int daysLeft = int(std::max<std::int64_t>(end - unixTime(), 0) / secondsOfADay);
    return {event->title, event->getDescription(), event->picture, event->progress, event->progressMax, daysLeft};
}

}  // namespace

StoriesApp* StoriesApp::create(Size area, Ways ways) {
    return make<StoriesApp>(area, std::move(ways));
}

bool StoriesApp::init(Size area, Ways ways) {
    if (!TabletApp::init(area, std::move(ways))) return false;
    const float edge = margin * area.height;
    ScrollView* page = addList(area, "ui/story/innerbg");
    Node* header = createHeader();
    // On a page 1000 high, the edge is 25 and the bar 103, so the bar starts at 872. The frame
    // reaches from 25 to 870, just below it; a change to margin, barHeight or the frame's height
    // must keep them apart.
    header->setPosition({(area.width - header->size().width) / 2, area.height - header->size().height - edge});
    page->add(header);
    NineSlice* frame = NineSlice::fromFrame("ui/story/frame");
    frame->setPreferredSize({0.91f * area.width, 0.845f * area.height});
    frame->setAnchor({});
    frame->setPosition({(area.width - frame->size().width) / 2, edge});
    page->add(frame);
    addStory(frame);
    addOkay(frame);
    return true;
}

Node* StoriesApp::createHeader() {
    Node* header = createTitleBar(Type::STORIES, textColour, 0.889f * size().width);
    AdvButton* info = createTabletButton("ui/info_button", "info", [] { EventInfoLayer::create()->show(); });
    info->setSoundEffect("Audio/Button Forward", 1);
    info->setAnchor({1, 0.5f});
    info->setPosition({header->size().width, header->size().height / 2});
    header->add(info);
    return header;
}

void StoriesApp::addStory(NineSlice* frame) {
    const Story story = currentStory();
    const float width = frame->size().width, height = frame->size().height, left = 0.031f * width;
    // `size` and `y` are fractions of the frame's height, and `box` is a fraction of its width and
    // height. Texts too long for their box, as translations may be, shrink.
    const auto addText = [&](const std::string& text, float size, float y, Vec2 anchor, Size box) {
        Label* label = addGameLabel(frame, text, textColour, size * height, {left, y * height}, anchor);
        label->setAlign(Label::Align::left, Label::VerticalAlign::centre);
        label->setOverflow(Label::Overflow::shrink);
        label->setTextBox({box.width * width, box.height * height});
    };
    addText(story.title, 0.1f, 0.92f, {0, 0.5f}, {0.625f, 0.18f});
    // Anchored at its top, the description hangs from 0.637 down to 0.271 of the height, just
    // above the okay button, whose top is at 0.054 + 0.2 = 0.254.
    addText(story.description, 0.063f, 0.637f, {0, 1}, {0.94f, 0.366f});

    // A name ending in ".png" is loaded as a file, any other as a sprite frame. If neither gives a
    // picture, the page does without one.
    Sprite* picture =
        story.picture.ends_with(".png") ? Sprite::fromFile(story.picture) : Sprite::fromFrame(story.picture);
    if (picture) {
        picture->setPosition({0.83f * width, 0.817f * height});
        // The smaller ratio keeps the proportions and both limits. In a frame of 1000 by 500, the
        // picture may fill 312 by 160, so one of 400 by 400 gets min(0.78, 0.4) = 0.4.
        picture->setScale(std::min(0.312f * width / picture->size().width, 0.32f * height / picture->size().height));
        frame->add(picture);
    }
    // Only the -1 of a missing story ends here; a story on its last day has 0 and still shows its
    // progress.
    if (story.daysLeft < 0) return;
    for (int step = 0; step < story.steps; ++step) {
        // With a progress of 2 in 5 steps, marks 0 and 1 are full and 2 to 4 empty.
        Sprite* mark =
            Sprite::fromFrame(step < story.progress ? "ui/story/progressbar_full" : "ui/story/progressbar_empty");
        mark->setPosition({(0.057f + 0.064f * float(step)) * width, 0.79f * height});
        frame->add(mark);
    }
    const std::string end = I18N::I18nUtils::formatMatch(
        I18N::_x("Event ends in: %s1", "%s1 is timer for dracula castle event."), std::to_string(story.daysLeft));
    addGameLabel(frame, end, kTextColorGrey, 0.055f * height, {left, 0.68f * height}, {0, 0.5f});
}

void StoriesApp::addOkay(NineSlice* frame) {
    const Size size = frame->size();
    AdvButton* okay =
        AdvButton::create("ui/greenbutton_normal", "ui/greenbutton_pressed", "ui/greenbutton_disabled", 0.1f, false);
    okay->setNineSlice(true);
    okay->setSize({0.277f * size.width, 0.2f * size.height});
    okay->setAnchor({1, 0});
    okay->setPosition({0.972f * size.width, 0.054f * size.height});
    okay->setSoundEffect("Audio/Button Forward", 1);
    okay->setLabel(I18N::__("Okay"), 0.45f, gameFont(), buttonColour, buttonColour, {0.9f, 0.9f});
    okay->setName("home");
    // Goes through onTabletTap() because AdvButton::create() alone doesn't set up the darkening
    // used on the tablet.
    onTabletTap(okay, [this] { ways_.home(); });
    frame->add(okay);
}
