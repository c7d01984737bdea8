/*
 * Holds what the tablet's pages have in common: their size, the ways out of them, a scrolling list
 * and a title bar. A page calls init() first, since the list and the bar are measured by size()
 * and the back button calls ways_.home when tapped. Buttons get their darkening and their action
 * through onTabletTap().
 */
#include "Tablet/TabletApp.h"

#include "Quests/Ch3LeaderboardLayer.h"
#include "Widgets/GameLabel.h"

using namespace engine;

namespace {

constexpr Colour pressedColour{127, 127, 127};

}  // namespace

bool TabletApp::init(Size area, Ways ways) {
    if (!Node::init()) return false;
    setSize(area);
    ways_ = std::move(ways);
    return true;
}

ScrollView* TabletApp::addList(Size innerSize, const std::string& pattern) {
    ScrollView* list = Ch3LeaderboardLayer::createScrollPanel(size(), innerSize, pattern);
    add(list);
    return list;
}

Node* TabletApp::createTitleBar(Type type, Colour colour, float width, float room) {
    const float height = barHeight * size().height;
    Node* bar = Node::create();
    bar->setSize({width, height});
    AdvButton* back = createTabletButton("ui/yelp/backbutton", "home", [this] { ways_.home(); });
    back->setAnchor({0, 0.5f});
    back->setPosition({0.025f * width, height / 2});
    bar->add(back);
    Node* fingertip = Node::create();  // makes the touch area larger than the small arrow
    fingertip->setSize(back->size() * 2);
    // Starting half a button before the corner centres the doubled area: a button of 40 by 30
    // answers in 80 by 60, from (-20, -15).
    fingertip->setPosition(back->size() * -0.5f);
    back->add(fingertip);
    back->answerFor(fingertip);
    // The back button is anchored at its left edge, so 1.5 of its widths leave half a width free
    // before the title.
    Label* title = addGameLabel(bar, tabletApp(type).title(), colour, 0.75f * height,
                                {back->position().x + 1.5f * back->size().width, 0.6f * height}, {0, 0.5f});
    title->setWrapping(false);
    title->setOverflow(Label::Overflow::shrink);
    title->setAlign(Label::Align::left, Label::VerticalAlign::centre);
    title->setTextBox({room * width, 0});
    return bar;
}

AdvButton* createTabletButton(const std::string& picture, const std::string& name, std::function<void()> tapped) {
    AdvButton* button = AdvButton::create(picture, picture, picture, 0, false);
    button->setName(name);
    onTabletTap(button, std::move(tapped));
    return button;
}

void onTabletTap(AdvButton* button, std::function<void()> tapped) {
    button->addCallback([button, tapped = std::move(tapped)](Ref*, TouchPhase phase) {
        if (phase == TouchPhase::moved) return;
        // Any phase but `began` and `moved` restores the colour, while only `ended` runs the
        // action. A touch that finishes in another way thus leaves no dark button. The colour
        // comes first, as the action may lead away from the page.
        button->setColour(phase == TouchPhase::began ? pressedColour : Colour::white);
        if (phase == TouchPhase::ended) tapped();
    });
}
