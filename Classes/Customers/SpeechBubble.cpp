/*
 * Shows a customer's line letter by letter in a bubble that fits its text, with answer buttons
 * hanging below it. Fitting comes first, since it sets the bubble's size and the text scale that
 * the buttons are built and placed with. Typing is one long action; its last step stops the
 * speaker and then either starts a countdown for the player's answer or, without answers, leads
 * through the reading time to finish(). The result goes out through the callbacks in speaker_, and
 * the bubble may be gone when answered or finished returns.
 */
#include "Customers/SpeechBubble.h"

#include <algorithm>
#include <iterator>

#include "Engine/Actions/Actions.h"
#include "Shell/I18N.h"
#include "Shell/Translation.h"
#include "Widgets/Colours.h"
#include "Widgets/GameLabel.h"

using engine::Action;
using engine::Rect;
using engine::Size;

namespace {

constexpr char boxFrame[] = "ui/dialogue_box";
constexpr char buttonFrame[] = "ui/dialogue_button_normal";
constexpr float largestText = 0.87f;
constexpr float smallestText = 0.3f;  // a text shrinks no further, even if it doesn't fit
constexpr float usualLines = 3;
constexpr float slightlySmaller = 0.66f;
constexpr float letterSeconds = 0.05f;
constexpr float pauseSeconds = 1.5f;
constexpr float hurry = 3;
constexpr float glanceSeconds = 0.4f;
constexpr float hastySeconds = 0.8f;  // no answer counts this soon: a second tap on "What?" mustn't accept the order
constexpr float thinkingSeconds = 7;
constexpr char pauseMark = 7;

// How long last words stay once all letters are there. A Chinese letter says as much as three of ours.
float readingTime(int letters) {
    return 2.3f + (hasSquareLetters(gameLanguage()) ? 0.075f : 0.025f) * float(letters);
}
// The part of `readingTime` in which the shop's clock still runs.
float shopTime(int letters) {
    // Up to 40 letters take the minimum of one second; 100 take 2.5. The result must stay above
    // glanceSeconds and below readingTime, because stand() waits for the differences between them.
    return std::max(1.0f, 0.025f * float(letters));
}

// The thickness of the bubble's frame, as a fraction of its picture's height.
constexpr float topEdge = 0.17f;
constexpr float bottomEdge = 0.39f;
// The text may reach into the frame a little.
constexpr float topMargin = 0.62f * topEdge;
constexpr float bottomMargin = 0.93f * bottomEdge;
// How much of an answer hangs below the bubble.
constexpr float hanging = 0.85f;
constexpr float textShare = 0.8f;       // of an answer's width
constexpr float largestAnswer = 0.46f;  // of the bubble's width: two must fit side by side

float heightOf(const char* frame) {
    const engine::Frame* picture = engine::frames.get(frame);
    return picture ? picture->visibleRect().size.height : 0;
}

// In UTF-8 the bytes after a letter's first one look like 10xxxxxx. An accented letter with the
// bytes C3 A9 therefore counts once.
bool isLetterStart(char byte) {
    return (byte & 0xC0) != 0x80;
}

constexpr char anyAnswer[] = "Dialog button label";
constexpr char moreDetail[] = "Button label to request more detail on the customer’s request";
// In the same order as DialogueButton.
constexpr Text answerWords[] = {
    Text("Yes", "Button label to accept a customer request"),
    Text("No", "Button label to deny a customer request"),
    Text("Keep It", "Button label for dialog bubbles, like yes, no, or what"),
    Text("Tutorial", "Button label to start the game’s tutorial"),
    Text("Okay", "Button label to accept a customer order"),
    Text("What?", moreDetail),
    Text("What?", moreDetail),
    Text("What?", moreDetail),
    Text("Skip (Debug)"),
    Text("Free", "Button label for dialog bubbles, same as yes but to give pizza for free"),
    Text("Great Idea!", anyAnswer),
    Text("Not Bad", anyAnswer),
    Text("Don't Know", anyAnswer),
    Text("Maybe", anyAnswer),
    Text("Probably", anyAnswer),
    Text("I Forgot", anyAnswer),
    Text("Definitely", anyAnswer),
    Text("Right", anyAnswer),
    Text("Love It!", anyAnswer),
    Text("Obvious", anyAnswer),
    Text("Great!", anyAnswer),
    Text("Sorry", anyAnswer),
    Text("Not Yet", anyAnswer),
    Text("Sure", anyAnswer),
    Text("Will Do!", anyAnswer),
    Text("My Bad", anyAnswer),
    Text("Cool", anyAnswer),
    Text("You're Welcome!", anyAnswer),
};
// Catches a missing or an extra entry when DialogueButton changes, but not two entries in the
// wrong order.
static_assert(std::size(answerWords) == std::size_t(DialogueButton::NONE));

}  // namespace

std::string SpeechBubble::getButtonCaption(DialogueButton button) {
    if (button < DialogueButton::YES || button >= DialogueButton::NONE) return "";
    return I18N::_x(answerWords[std::size_t(button)]);
}

SpeechBubble* SpeechBubble::create(const std::string& text, const std::vector<DialogueButtonItem>& answers, Size room,
                                   Speaker speaker) {
    return engine::make<SpeechBubble>(text, answers, room, std::move(speaker));
}

bool SpeechBubble::init(const std::string& text, const std::vector<DialogueButtonItem>& answers, Size room,
                        Speaker speaker) {
    if (!AdvButton::init(boxFrame, boxFrame, boxFrame, 0)) return false;
    speaker_ = std::move(speaker);
    enableHoverEffect(false);
    const Size full = size();
    const float edge = heightOf(boxFrame);
    setMiddle({0.117f * full.width, topEdge * edge, full.width - 0.187f * full.width, full.height - 0.56f * edge});
    setAnchor({0, 1});
    // The first entry alone decides whether the line has answers: if it is NONE, addAnswers()
    // shows none either.
    fitText(text, room, !answers.empty() && answers.front().kind != DialogueButton::NONE);
    addAnswers(answers);
    type(text, !answers.empty() && answers.front().kind != DialogueButton::NONE);
    // A tap makes the letters appear faster. Once a line without answers has been read, a tap closes the bubble.
    addTapCallback([this] { isRead_ ? finish() : typing_->setFactor(hurry); });
    return true;
}

void SpeechBubble::fitText(const std::string& text, Size room, bool hasAnswers) {
    const float edge = heightOf(boxFrame), answer = hanging * heightOf(buttonFrame);
    const float margins = (topMargin + bottomMargin) * edge;
    text_ = gameLabel(text, kTextColorBrown);
    text_->setAlign(engine::Label::Align::left);
    text_->setOverflow(engine::Label::Overflow::grow);
    // Lays the text out at a scale and tells whether it fits above the answers, which shrink by
    // the same scale. The label wraps in its own unscaled units, hence the division: 600 units of
    // room at scale 0.5 allow a line of 1200.
    const auto tryScale = [&](float scale) {
        textScale_ = scale;
        text_->setScale(scale);
        text_->setMaxWidth((room.width - 2 * topEdge * edge) / scale);
        return scale * text_->size().height <= room.height - margins - scale * answer;
    };
    const auto fit = [&] {
        // Shrinks by 5% a step. The last step is exactly smallestText; tryScale() still applies
        // it, and the loop ends whether it fits or not.
        for (float scale = largestText; !tryScale(scale) && scale > smallestText;)
            scale = std::max(0.95f * scale, smallestText);
        return textScale_ * text_->size().height;
    };
    float height = fit();
    // Shrinks a text that is slightly too long, so that the bubble keeps its height and the next answers appear under
    // the player's finger again.
    if (hasAnswers) {
        // With a line height of 40, usual is 3 * 0.87 * 40 = 104.4. Four lines take 139.2 at
        // first; the tenth step reaches a scale of 0.64, where they take 102.7 and fit. If five
        // lines remained, they would still take 128, and fit() would bring back the larger scale.
        const float usual = usualLines * largestText * text_->lineHeight();
        for (float scale = textScale_; height > usual && scale > slightlySmaller;) {
            scale *= 0.97f;
            tryScale(scale);
            height = textScale_ * text_->size().height;
        }
        if (height > usual) height = fit();
        // A short text gets the usual height, too, unless the room is lower than that.
        height = std::max(height, std::min(usual, room.height - margins - textScale_ * answer));
    }
    setSize({room.width, margins + height});
    text_->setAnchor({0, 1});
    // Lets the text reach equally far into the upper and lower edge: margins are 0.468 of the
    // frame's height, so the gap above is 0.124 and the one below 0.344, each 0.046 less than its
    // edge. A bubble kept at the usual height has more space below.
    text_->setPosition({topEdge * edge, size().height - (margins - (bottomEdge - topEdge) * edge) / 2});
    add(text_, 3);
}

void SpeechBubble::type(const std::string& text, bool hasAnswers) {
    using engine::call, engine::wait;
    std::vector<Action*> steps;
    int letter = 0;
    for (const char byte : Translation::forceLineBreaks(text, gameLanguage())) {
        if (!isLetterStart(byte)) continue;
        // Pause marks and characters without a visible letter are counted, too, as text_->letter()
        // is asked with this index.
        const int index = letter++;
        if (byte == pauseMark) {
            steps.push_back(call([this] { speaker_.pause(); }));
            steps.push_back(wait(pauseSeconds));
            steps.push_back(call([this] { speaker_.speak(); }));
        } else if (engine::Label::Letter* look = text_->letter(index)) {
            // The letter is hidden right here, not in a step, so the text doesn't show before
            // typing starts. Its place is fixed already, and words don't jump to the next line
            // while they appear.
            look->setOpacity(0);
            steps.push_back(wait(letterSeconds));
            steps.push_back(call([this, index] {
                if (engine::Label::Letter* shown = text_->letter(index)) shown->setOpacity(255);
            }));
        }
    }
    steps.push_back(call([this, hasAnswers, letter] {
        speaker_.stop();
        if (!hasAnswers) return stand(letter);
        // Started as an action of its own, like the one in stand(), so the factor a tap sets on
        // typing_ shortens only the typing and its pauses, not the time to think or read.
        run(engine::sequence({wait(thinkingSeconds), call([this] { fresh_ = false; })}));
    }));
    typing_ = engine::speed(engine::sequence(steps), 1);
    run(typing_);
}

// For 100 letters a tap closes the bubble from 0.4 seconds on, lingers_ is set at 2.5 seconds and,
// without square letters, the bubble finishes by itself at 4.8.
void SpeechBubble::stand(int letters) {
    using engine::call, engine::wait;
    const float shop = shopTime(letters);
    run(engine::sequence({wait(glanceSeconds), call([this] { isRead_ = true; }), wait(shop - glanceSeconds),
                          call([this] { lingers_ = true; }), wait(readingTime(letters) - shop),
                          call([this] { finish(); })}));
}

void SpeechBubble::finish() {
    const engine::RefPtr<SpeechBubble> held(this);  // `finished` removes the bubble
    // Cancels the rest of stand(), which would otherwise call finish() a second time after a tap
    // has closed the bubble.
    stopAll();
    speaker_.finished();
}

AdvButton* SpeechBubble::answerButton(const DialogueButtonItem& answer) {
    const std::string words = answer.extraText.empty() ? getButtonCaption(answer.kind) : answer.extraText;
    AdvButton* button = AdvButton::create(buttonFrame, "ui/dialogue_button_pressed", buttonFrame, 0.1f, false);
    button->setSoundEffect("Audio/Button Forward", 0.75f);
    button->setLabel(words, 0, gameFont(), kTextColorBrown, kTextColorBrown, {textShare, 0.9f});
    if (engine::Label* label = button->getLabel()) {
        label->setWrapping(false);
        // Long answers get a longer button instead of small letters.
        const engine::Size usual = button->size();
        // The button is scaled by textScale_ below, so its limit is divided by it: in a bubble
        // 1000 wide at scale 0.5 the limit is 920, shown as 460.
        const float longest = std::max(usual.width, largestAnswer * size().width / textScale_);
        const float needed = std::min(gameLabel(words)->size().width / textShare, longest);
        if (needed > usual.width) {
            button->setNineSlice(true);
            button->setSize({needed, usual.height});
            button->updateLayout();
        }
    }
    // The answer and its words are copied, since the caller's list needn't live as long as the
    // button.
    button->addTapCallback([this, answer, words] { speaker_.answered(answer, words); });
    button->setBaseScale(textScale_);
    button->setAnchor({0.5f, 0});
    return button;
}

// One answer hangs below the middle of the bubble, two hang side by side. The third hangs below them, even if the
// second isn't shown.
void SpeechBubble::addAnswers(const std::vector<DialogueButtonItem>& answers) {
    AdvButton* shown[3] = {};
    for (std::size_t i = 0; i < std::min(answers.size(), std::size(shown)); ++i)
        if (answers[i].kind != DialogueButton::NONE) shown[i] = answerButton(answers[i]);
    if (!shown[0]) return;
    const float middle = size().width / 2, gap = topEdge * heightOf(boxFrame);
    // With a height of 100 and a scale of 0.8, the lower edge lies at -68 and the upper at 12: 15%
    // of the button overlaps the bubble.
    const float top = -hanging * textScale_ * shown[0]->size().height;
    const auto aside = [&](const AdvButton* button) { return (gap + textScale_ * button->size().width) / 2; };
    shown[0]->setPosition({shown[1] ? middle - aside(shown[0]) : middle, top});
    if (shown[1]) shown[1]->setPosition({middle + aside(shown[1]), top});
    if (shown[2]) {
        shown[2]->setAnchor({0.5f, 1});
        shown[2]->setPosition({middle, top});
    }
    for (AdvButton* button : shown)
        if (button) add(answers_.emplace_back(button));
}

void SpeechBubble::holdAnswers() {
    for (AdvButton* answer : answers_) {
        answer->setEnabled(false);
        answer->run(
            engine::sequence({engine::wait(hastySeconds), engine::call([answer] { answer->setEnabled(true); })}));
    }
}

void SpeechBubble::keepAnswersClearOf(const engine::Node& thing) {
    if (answers_.empty() || !thing.isShown()) return;
    Rect row = answers_.front()->box();
    for (const AdvButton* answer : answers_) row = row.merged(answer->box());
    const Rect place = thing.worldBox();
    const engine::Vec2 from = fromWorld(place.origin), to = fromWorld({place.maxX(), place.maxY()});
    const Rect taken(from, Size{to.x - from.x, to.y - from.y});
    if (!row.intersects(taken)) return;
    const float tail = topEdge * heightOf(boxFrame);
    // Moves the row left until a quarter of tail lies between it and the thing, but no further
    // than half a tail from the bubble's left edge, even if they still overlap then. With a tail
    // of 40, a row from 100 to 400 and a thing that begins at 350, way is 60, below the limit of
    // 80.
    const float way = std::clamp(row.maxX() - taken.minX() + tail / 4, 0.0f, std::max(0.0f, row.minX() - tail / 2));
    for (AdvButton* answer : answers_) answer->setX(answer->position().x - way);
}
