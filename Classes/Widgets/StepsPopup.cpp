/*
 * Fills a popup window with three captioned pictures and two arrows, then scales it to the screen.
 */
#include "Widgets/StepsPopup.h"

#include <algorithm>

#include "Engine/Stage/Stage.h"
#include "Shell/I18N.h"

using engine::Size;

namespace {
// Positions are fractions of the window's size, like `Step::place`.
constexpr float textSize = 0.06f, textY = 0.2f, arrowY = 0.52f;
constexpr engine::Size textBox{0.27f, 0.22f};
constexpr float arrows[] = {0.34f, 0.66f};
constexpr float greatestShare = 0.8f;  // of the screen's width and height, at most
}  // namespace

bool StepsPopup::init(const std::string& title, const char* arrow, const std::array<Step, 3>& steps) {
    if (!PopupView::init(engine::stage.inPoints({1000, 520}), title, true, "ui/ui_window")) return false;
    for (const Step& step : steps) {
        addPicture(step.picture, step.place);
        // A caption takes only its x from the picture.
        addText(I18N::_x(step.text), textSize, {step.place.x, textY}, {textBox.width, textBox.height});
    }
    for (const float x : arrows) addPicture(arrow, {x, arrowY});
    const Size size = window->size(), screen = engine::stage.visibleSize();
    // The smaller ratio decides, so neither side exceeds its share: 1000 by 500 on a screen of
    // 1000 by 1000 gives 0.8 * min(1, 2) = 0.8.
    window->setScale(greatestShare * std::min(screen.width / size.width, screen.height / size.height));
    return true;
}
