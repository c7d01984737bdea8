/*
 * Shows the recipes as an open book: a grid of small pizzas on the left, and the chosen one with
 * its toppings on the right. init() loads the recipes, counts the pages and opens the one
 * firstPage() picks. turnTo() rebuilds the left page and resets the right one, while a touch on a
 * recipe goes through showDetails() and rebuilds the right page alone. Recipes the player hasn't
 * unlocked appear as a shape with question marks.
 */
#include "Popups/RecipeBook.h"

#include <algorithm>

#include "Engine/Stage/Stage.h"
#include "Pizza/Pizza.h"
#include "Profile/PlayerProfile.h"
#include "Shell/I18N.h"
#include "Widgets/Colours.h"
#include "Widgets/GameLabel.h"

using namespace engine;

namespace {

constexpr char hidden[] = "???";
// Stored for a new recipe once the player has touched it, which takes its badge away.
constexpr int seen = 2;
constexpr int recipesOnPage = 6, columns = 3;
// Two rows of four circles for the toppings. Pieces beyond the eighth aren't shown.
constexpr int slotCount = 8, slotColumns = 4;

// Positions and sizes, as fractions of the open book.
constexpr Vec2 firstRecipe{0.134f, 0.669f}, recipeDistance{0.141f, -0.272f};
// The y distance is negative because y grows upwards and the rows run down the page.
constexpr Vec2 firstSlot{0.599f, 0.328f}, slotDistance{0.09f, -0.14f};
constexpr float leftMiddle = 0.274f, rightMiddle = 0.732f;
constexpr float recipeHeight = 0.198f;  // the pizza without its title
constexpr Vec2 bigPizza{rightMiddle, 0.75f};
constexpr float bigHeight = 0.36f;
// The page number stands between the arrows: elsewhere it looks like a count of recipes.
constexpr float arrowY = 0.1f, numberY = 0.155f, previousX = 0.1086f, nextX = 0.434f;
constexpr Vec2 bookOnScreen{0.94f, 0.94f};

std::string picture(const std::string& name) {
    return "RecipeBook/" + name;
}

// Fills row by row from the left. Recipe 4 of a page, counted from 0, is in column 1 of row 1, at
// 0.134 + 0.141 = 0.275 and 0.669 - 0.272 = 0.397.
Vec2 inGrid(int index, int columnCount, Vec2 first, Vec2 distance) {
    return {first.x + distance.x * float(index % columnCount), first.y + distance.y * float(index / columnCount)};
}

}  // namespace

bool RecipeBook::init() {
    // The picture holds a single page, so the popup is made twice as wide.
    const Size sheet = frames.get(picture("background"))->size();
    // The two pages fill the whole popup: its own frame is an empty picture.
    if (!PopupView::init({2 * sheet.width, sheet.height}, "", true, "ui/frames/howto_frame")) return false;
    const Size size = window->size(), screen = stage.visibleSize();
    // The tighter side decides: a book of 2000 by 1200 on a screen of 1600 by 1200 gets 0.752 from
    // the width, not 0.94 from the height.
    window->setScale(
        std::min(bookOnScreen.x * screen.width / size.width, bookOnScreen.y * screen.height / size.height));
    // The right page is the left one mirrored. Its middle is at 0.7475 instead of 0.75, so the two
    // overlap a little and leave no gap at the fold. Both lie behind everything else.
    for (const int side : {0, 1}) {
        Sprite* sheet = addPicture(picture("background"), {0.25f + 0.4975f * float(side), 0.5f});
        sheet->setFlipX(side);
        sheet->setZ(-1);
    }
    closeButton->setPosition({0.921f * size.width, 0.924f * size.height});
    addBanner();
    addPicture(picture("line"), {rightMiddle, 0.486f});

    recipes_ = GameManager::getInstance()->getPizzaRecipes();
    // Rounds up: 12 recipes make 2 pages, 13 make 3, and none make 0.
    pageCount_ = (int(recipes_.size()) + recipesOnPage - 1) / recipesOnPage;
    addArrow(previousX, -1);
    addArrow(nextX, 1);
    // Needs recipes_ and pageCount_, so it comes after both.
    turnTo(firstPage());
    // Clears the book's general mark only. A new recipe keeps its own badge until it is touched.
    PlayerProfile::getInstance()->setHasNewRecipe(false);
    return true;
}

// Prefers the page of the first new recipe, then that of the first unlocked one, then page 0,
// which also serves an empty book.
int RecipeBook::firstPage() const {
    const PlayerProfile* profile = PlayerProfile::getInstance();
    const auto pageOf = [&](bool (PlayerProfile::*is)(std::string_view) const) {
        const auto found = std::find_if(recipes_.begin(), recipes_.end(),
                                        [&](const RecipeDescription& recipe) { return (profile->*is)(recipe.key); });
        // -1 means that no recipe matches. Otherwise the division gives the page: the recipe at
        // index 8 is on page 1.
        return found == recipes_.end() ? -1 : int(found - recipes_.begin()) / recipesOnPage;
    };
    const int discovery = pageOf(&PlayerProfile::isRecipeNew);
    return discovery >= 0 ? discovery : std::max(0, pageOf(&PlayerProfile::isRecipeUnlocked));
}

void RecipeBook::addBanner() {
    Sprite* banner = addPicture(picture("banner"), {leftMiddle, 0.91f});
    const Size size = banner->size();
    Label* title = addGameLabel(banner, I18N::_x("Recipes", "Title for Recipe Book popup, keep it short as possible"),
                                Colour::white, 0, {0.5f * size.width, 0.57f * size.height});
    title->setWrapping(false);
    title->setAlign(Label::Align::centre, Label::VerticalAlign::centre);
    title->setOverflow(Label::Overflow::shrink);
    title->setTextBox({0.8f * size.width, 0.75f * size.height});
    title->setShadow(kTextColorPupleMedium, {0, -0.05f * size.height});
}

void RecipeBook::addArrow(float x, int step) {
    auto* arrow = AdvButton::create("ui/arrow_normal", "ui/arrow_pressed", "ui/arrow_normal", 0.1f, false);
    arrow->setFlippedX(step < 0);
    arrow->setSoundEffect("Audio/Button Forward", 0.75f);
    arrow->setName(step < 0 ? "previous" : "next");
    arrow->setPosition({x * window->size().width, arrowY * window->size().height});
    arrow->addTapCallback([this, step] {
        // An empty book has no page to turn to, and the remainder of a division by 0 is undefined.
        // Adding pageCount_ keeps the number from going negative: with 3 pages, going back from
        // page 0 gives (0 - 1 + 3) % 3 = 2.
        if (pageCount_) turnTo((page_ + step + pageCount_) % pageCount_);
    });
    window->add(arrow, 2);
}

Label* RecipeBook::addLine(const std::string& text, float size, Vec2 place, Vec2 box) {
    Label* label = addText(text, size, place, box);
    label->setWrapping(false);
    return label;
}

void RecipeBook::turnTo(int page) {
    page_ = page;
    newPage(left_);
    addPageNumber();
    // newPage() has cleared the left page and the old outline with it, so each page gets a new
    // one. It is added before the pizzas so as to lie beneath them, and stays hidden until a
    // recipe is touched.
    outline_ = addPicture(picture("pizza_green_outline"), {});
    const int first = page_ * recipesOnPage, end = std::min(first + recipesOnPage, int(recipes_.size()));
    for (int i = first; i < end; ++i) addRecipe(recipes_[i], inGrid(i - first, columns, firstRecipe, recipeDistance));
    showDetails(nullptr);
    outline_->setVisible(false);
}

void RecipeBook::addPageNumber() {
    const std::string count = "/" + std::to_string(pageCount_);
    constexpr float textSize = 0.04f;
    // Pages count from 0 but are shown from 1. An empty book reads "0/0".
    const int current = pageCount_ ? page_ + 1 : 0;
    Label* number = addText(std::to_string(current), textSize, {leftMiddle, numberY}, {});
    number->setTextColour(kTextColorRed);
    // The number ends where the total begins, at leftMiddle, so two labels of different colours
    // read as one text whatever their lengths.
    number->setAnchor({1, 0.5f});
    addText(count, textSize, {leftMiddle, numberY}, {})->setAnchor({0, 0.5f});
    // Spreads the dots evenly between the arrows: three pages put them at a quarter, half and
    // three quarters of the way.
    for (int i = 0; i < pageCount_; ++i)
        addPicture(picture(i == page_ ? "page_dot_pink" : "page_dot_grey"),
                   {previousX + (nextX - previousX) * float(i + 1) / float(pageCount_ + 1), arrowY});
}

Pizza* RecipeBook::addPizza(const RecipeDescription& recipe, Node* page, Vec2 place, float diameter) {
    Pizza* pizza = Pizza::createWithOrder(recipe.order);
    // The callers deal with a null: addRecipe() leaves the place empty and showDetails() shows the
    // unknown shape.
    if (!pizza) return nullptr;
    pizza->resetCrustRotation();
    pizza->setPosition({place.x * window->size().width, place.y * window->size().height});
    // `diameter` is a fraction of the window's height. With a height of 1000, 0.36 asks for 360,
    // and a pizza of radius 150 is scaled by 1.2.
    pizza->setScale(diameter * window->size().height / (2 * pizza->getRadius()));
    pizza->setCascadeOpacity(true);
    pizza->switchLayeredPizzaToFlatten(true);
    page->add(pizza);
    return pizza;
}

void RecipeBook::addUnknown(Vec2 place, float diameter) {
    Sprite* shape = addPicture(picture("pizza_unlocked"), place);
    // Measured like addPizza(), so a locked recipe takes up as much room as a known one.
    shape->setScale(diameter * window->size().height / shape->size().height);
}

void RecipeBook::addRecipe(const RecipeDescription& recipe, Vec2 place) {
    const PlayerProfile* profile = PlayerProfile::getInstance();
    const bool known = profile->isRecipeUnlocked(recipe.key);
    Sprite* badge = nullptr;
    if (!known) {
        addUnknown(place, recipeHeight);
    } else {
        // A pizza that can't be built gets no title and no touch area either.
        if (!addPizza(recipe, left_, place, recipeHeight)) return;
        if (profile->isRecipeNew(recipe.key)) badge = addPicture(picture("notification"), place + Vec2(0.045f, 0.065f));
    }
    addLine(known ? recipe.title : hidden, 0.036f, {place.x, place.y - 0.62f * recipeHeight}, {0.13f, 0.06f});

    // An empty square over the pizza or the shape takes the touches. Locked recipes have one too,
    // and touching it shows the unknown details.
    auto* area = make<Widget>();
    const float side = recipeHeight * window->size().height;
    area->setSize({side, side});
    area->setAnchor({0.5f, 0.5f});
    area->setPosition({place.x * window->size().width, place.y * window->size().height});
    area->setName(recipe.key);
    // The handler keeps its own copy of the recipe, so the pointer it passes on stays valid during
    // the call. showDetails() clears the right page only, so this area and its badge survive their
    // own touch.
    area->onTouch([this, recipe, known, badge, middle = area->position()](Ref*, TouchPhase phase) {
        if (phase != TouchPhase::began) return;
        outline_->setPosition(middle);
        outline_->setVisible(true);
        // Once the badge is hidden, further touches don't write to the profile again.
        if (badge && badge->isVisible()) {
            badge->setVisible(false);
            PlayerProfile::getInstance()->setRecipeUnlocked(recipe.key, seen);
        }
        showDetails(known ? &recipe : nullptr);
    });
    left_->add(area);
}

// A null recipe, or one whose pizza can't be built, gives the unknown shape, question marks, no
// check marks and eight dotted circles.
void RecipeBook::showDetails(const RecipeDescription* recipe) {
    newPage(right_);
    const Pizza* pizza = recipe ? addPizza(*recipe, right_, bigPizza, bigHeight) : nullptr;
    if (!pizza) addUnknown(bigPizza, bigHeight);
    addLine(pizza ? recipe->title : hidden, 0.06f, {rightMiddle, 0.534f}, {0.4f, 0.08f});
    std::vector<Topping> toppings;
    // The toppings are read from the finished pizza's profile, not from the recipe's order.
    if (pizza)
        for (const auto& [topping, places] : pizza->getProfile().toppingPositions) toppings.push_back(topping);
    addBasics(toppings);
    addToppings(toppings);
}

// Shows whether sauce and cheese belong on the pizza.
void RecipeBook::addBasics(const std::vector<Topping>& toppings) {
    constexpr float y = 0.443f, width = 0.14f, markX = 0.09f;
    float x = 0.635f;
    for (const Topping basic : {Topping::SAUCE, Topping::CHEESE}) {
        addLine(GameManager::getInstance()->getNameForTopping(basic, false, true, false), 0.042f, {x, y},
                {width, 0.06f});
        // The mark is added in either case and hidden when the topping is missing.
        addPicture("ui/small-dark-green-check-mark", {x + markX, y})
            ->setVisible(std::count(toppings.begin(), toppings.end(), basic));
        x += 0.19f;
    }
}

// Puts each piece in a full circle and fills the remaining slots with dotted ones: three pieces
// leave five dotted circles.
void RecipeBook::addToppings(const std::vector<Topping>& toppings) {
    int slot = 0;
    const auto addSlot = [&](const char* circle) {
        // Each call takes the next slot, for full and dotted circles alike, so the final loop
        // carries on where the toppings end.
        return addPicture(picture(circle), inGrid(slot++, slotColumns, firstSlot, slotDistance));
    };
    for (const Topping topping : toppings) {
        if (!isPiece(topping) || slot == slotCount) continue;
        Sprite* circle = addSlot("pink_circle_full");
        auto* shown = Sprite::fromFrame(picture(GameManager::getInstance()->getCodeFromTopping(topping)));
        shown->setPosition(circle->size() * 0.5f);
        shown->setScale(0.75f);
        circle->add(shown);
    }
    while (slot < slotCount) addSlot("pink_circle_dotted");
}
