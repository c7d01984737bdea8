// Pictures of the counter: backdrops for the pages that cover it, and photos for the player's friends.
#include <algorithm>

#include "Content/TutorialSystem.h"
#include "Counter/CounterHud.h"
#include "Counter/PizzaCounter.h"
#include "Customers/Character.h"
#include "Engine/Nodes/NineSlice.h"
#include "Engine/Nodes/RenderTexture.h"
#include "Engine/Stage/Stage.h"
#include "Kitchen/DrawerLayer.h"
#include "Kitchen/KitchenLayer.h"
#include "Pizza/Pizza.h"
#include "Popups/ShareLayer.h"
#include "Shell/I18N.h"
#include "Widgets/Colours.h"
#include "Widgets/ExpandMenuButton.h"
#include "Widgets/GameLabel.h"
#include "Widgets/Screenshot.h"

using namespace engine;

namespace {

// Hides nodes while a photo is taken. Those that were hidden before stay hidden.
class Hidden {
public:
    // Null is allowed, so a caller can pass a customer who isn't there. A node listed twice is
    // recorded once, since it is already invisible the second time.
    explicit Hidden(std::initializer_list<Node*> nodes) {
        for (Node* node : nodes) {
            if (!node || !node->isVisible()) continue;
            node->setVisible(false);
            nodes_.emplace_back(node);
        }
    }
    ~Hidden() {
        for (const RefPtr<Node>& node : nodes_) node->setVisible(true);
    }
    Hidden(const Hidden&) = delete;
    Hidden& operator=(const Hidden&) = delete;

private:
    // References keep a node alive until the destructor has shown it again.
    std::vector<RefPtr<Node>> nodes_;
};

}  // namespace

Node* PizzaCounter::takeScreenShot() {
    return takePicture();
}

void PizzaCounter::takePhoto() {
    hud_->menu()->setSelected(false, false);
    // If a lesson points at the camera, the photo is to show the player's pizza, too.
    TutorialSystem* lesson = TutorialSystem::getInstance();
    // Worked out before the flash and captured by value, because the callback uses it later, after
    // the lesson's nodes have been removed. Without a lesson or a finished pizza the photo shows
    // the plain counter.
    const bool withPizza = lesson->isActive() && kitchen_->getLastPizzaProfile();
    if (lesson->isActive()) lesson->removeStateNodes();
    hud_->setVisible(false);
    flash(this, [this, withPizza] {
        // The HUD comes back before the first picture, unless `hidesUI_` is set: the backdrop
        // `screen` includes it, while `photo` is taken without it.
        hud_->setVisible(!hidesUI_);
        Node* screen = takePicture();
        const Hidden hidden({hud_});
        Node* pizza = withPizza ? addLastMadePizzaForScreenShot() : nullptr;
        Node* photo = takePicture();
        // The box is a child of the counter for the length of one picture. `hidden` lasts to the
        // end of the lambda, so the HUD reappears after the share page has been pushed.
        if (pizza) pizza->removeFromParent();
        stage.push(ShareLayer::createScene(photo, screen));
    });
}

void PizzaCounter::shareInterior() {
    Node* screen = takePicture();
    // Must come after the backdrop has been taken. The bubble is listed by itself because it is a
    // sibling of the customer, not his child, and would stay visible without him.
    const Hidden hidden({hud_, drawer_, customer(), customer() ? customer()->getBubble() : nullptr});
    stage.push(ShareLayer::createScene(takePicture(), screen));
}

// Shows the pizza in its box, below a ribbon. Remove the box when the picture has been taken.
Node* PizzaCounter::addLastMadePizzaForScreenShot() {
    const Size screen = stage.windowSize();
    Sprite* box = Sprite::fromFrame("zov_slice_pizza_box");
    const Size size = box->size();
    box->setPosition({0.6f * screen.width, 0.55f * screen.height});
    // At most 80% of the screen's height, and never enlarged: a box 800 high on a screen 640 high
    // gets 512 / 800 = 0.64.
    box->setScale(std::min(1.0f, 0.8f * screen.height / size.height));
    add(box);
    if (const Pizza::PizzaProfile* last = kitchen_->getLastPizzaProfile()) {
        Pizza* pizza = Pizza::create(*last);
        pizza->setPosition({0.5f * size.width, 0.48f * size.height});
        pizza->setScale(0.87f);
        box->add(pizza);
    }

    NineSlice* ribbon = NineSlice::fromFrame("ui/ui_ribbon");
    const Size picture = ribbon->originalSize();
    ribbon->setPreferredSize({1.2f * size.width, picture.height});
    // Anchored at 70% of its height on the box's upper edge, so most of the ribbon hangs over the
    // box and the rest rises above it.
    ribbon->setAnchor({0.5f, 0.7f});
    ribbon->setPosition({0.5f * size.width, size.height});
    box->add(ribbon);
    Label* title = gameLabel(I18N::_x("Fine Crust, Grand Crust!", "Ribbon title for Zov Slice sharing"));
    title->setWrapping(false);
    title->setAlign(Label::Align::centre, Label::VerticalAlign::centre);
    if (gameLanguage() == "ko") title->setScale(0.8f);
    title->setOverflow(Label::Overflow::shrink);
    title->setShadow(kTextColorPupleMedium, {0, -0.05f * title->size().height});
    title->setPosition({0.5f * ribbon->size().width, 0.55f * ribbon->size().height});
    // Leaves as much room at the sides as the unstretched ribbon is wide: with a box of 500 and a
    // picture of 200, the text gets 600 - 200 = 400.
    title->setTextBox({ribbon->size().width - picture.width, 0});
    ribbon->add(title);
    return box;
}
