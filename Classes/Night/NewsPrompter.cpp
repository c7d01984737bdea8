/*
 * Types a story onto the desk by hiding the letters of a label and running one action sequence
 * that shows them again in order. tell() clears the previous label first, so there is one story at
 * a time, and label_ is null whenever nothing is shown.
 */
#include "Night/NewsPrompter.h"

#include <vector>

#include "Content/GameManager.h"
#include "Engine/Actions/Actions.h"
#include "Shell/Translation.h"
#include "Widgets/GameLabel.h"

using namespace engine;

namespace {
constexpr Colour textColour{255, 236, 105};
constexpr float letterSeconds = 0.05f, pauseSeconds = 1.5f, readingSeconds = 7;
constexpr char pauseMark = 7;

// In UTF-8 the later bytes of a character look like 10xxxxxx. "é" is C3 A9: C3 counts as a start,
// A9 does not.
bool isLetterStart(char byte) {
    return (byte & 0xC0) != 0x80;
}
}  // namespace

NewsPrompter* NewsPrompter::create(Size room) {
    return make<NewsPrompter>(room);
}

bool NewsPrompter::init(Size room) {
    if (!Node::init()) return false;
    setSize(room);
    return true;
}

void NewsPrompter::clear() {
    if (label_) label_->removeFromParent();
    label_ = nullptr;
}

void NewsPrompter::tell(const std::string& text, float delay, std::function<void()> typed, std::function<void()> read) {
    clear();
    std::string words = text;
    replaceAll(words, "[Player’s Restaurant Name]", GameManager::getInstance()->getShopTitle());
    label_ = gameLabel(words, textColour, true);
    label_->setFontSize(GameManager::getInstance()->getIconScalingFactor() * label_->fontSize());
    label_->setAlign(Label::Align::centre, Label::VerticalAlign::centre);
    label_->setOverflow(Label::Overflow::shrink);
    label_->setTextBox(size());
    label_->setPosition({size().width / 2, size().height / 2});
    add(label_);

    std::vector<Action*> steps{wait(delay)};
    int letter = 0;
    for (const char byte : Translation::forceLineBreaks(words, gameLanguage())) {
        if (!isLetterStart(byte)) continue;
        // Pause marks take an index too. An index for which the label has no letter adds no step
        // and no delay.
        const int index = letter++;
        if (byte == pauseMark) {
            steps.push_back(wait(pauseSeconds));
        } else if (Label::Letter* look = label_->letter(index)) {
            look->setOpacity(0);
            steps.push_back(wait(letterSeconds));
            steps.push_back(call([label = label_, index] {
                if (Label::Letter* shown = label->letter(index)) shown->setOpacity(255);
            }));
        }
    }
    // Twenty letters and one pause take 20 * 0.05 + 1.5 = 2.5 seconds after `delay`.
    steps.push_back(call(std::move(typed)));
    steps.push_back(wait(readingSeconds));
    steps.push_back(call(std::move(read)));
    label_->run(sequence(steps));
}
