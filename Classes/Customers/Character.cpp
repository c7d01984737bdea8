/*
 * Runs one customer's visit: he pops up, talks through speech bubbles, loses patience, reacts to
 * his pizza and drops out of sight. Dialogue steps are strings that either name the next line or
 * an action, and `processActionID` sorts them; answers, follow-ups and reactions all pass through
 * it. Patience sets the mood until an event locks it. The scene is asked before he leaves and may
 * refuse for a while, so `leave` and `update` ask again. The bubble and the suit hang on other
 * parents and must be moved or removed along with him.
 */
#include "Customers/Character.h"

#include <algorithm>
#include <utility>

#include "Content/GameManager.h"
#include "Customers/CharacterDelegate.h"
#include "Customers/DialogueActions.h"
#include "Customers/Reaction.h"
#include "Customers/SpeechBubble.h"
#include "Engine/Actions/Actions.h"
#include "Engine/System/Log.h"
#include "Engine/System/Random.h"
#include "Profile/PlayerProfile.h"
#include "Quests/AchievementSystem.h"
#include "Quests/EventSystem.h"
#include "Server/Analytics.h"
#include "Shell/AudioManager.h"
#include "Shell/Clock.h"
#include "Widgets/PropAnimations.h"

using engine::Action;
using engine::call;
using engine::Curve;
using engine::easeIn;
using engine::easeInOut;
using engine::easeOut;
using engine::moveBy;
using engine::moveTo;
using engine::scaleTo;
using engine::sequence;
using engine::Sprite;
using engine::Vec2;
using engine::wait;

namespace {

constexpr int bubbleZ = 200;
constexpr float stewardSeconds = 0.75f;
constexpr char askAgain[] = "ask again";
constexpr float untilAnswered = 100;  // seconds; the bubble stops him earlier, at the end of his line

// Where the other stewards stand behind the sixth, in fractions of his width.
struct StewardPlace {
    int number;
    float x, y;
};
// Listed from front to back: `addStewards` puts each one a layer behind the one before, and
// `popUp` raises them in this order.
constexpr StewardPlace stewardPlaces[] = {
    {1, 0.36f, 0.17f}, {5, 0.62f, 0.035f}, {2, 0.9f, 0.17f}, {3, 1.16f, 0}, {4, 1.5f, 0.035f}};

struct Guest {
    const char* skin;
    const char* achievement;
};
constexpr Guest rareGuests[] = {{"fireman", AchievementVariable::SERVE_FIREMAN},
                                {"vampire", AchievementVariable::SERVE_VAMPIRE},
                                {"magician", AchievementVariable::SERVE_MAGICIAN},
                                {"traveler", AchievementVariable::SERVE_TRAVELER}};

constexpr const char* zovozazizoChallenges[] = {"zovozazizo_come3", "zovozazizo_come_after_fail"};
// Asking them "What?" costs no patience.
constexpr const char* patientExplainers[] = {"Zez", "Steward", "Dadad Slice", "Baseball Team"};

template <class List>
bool isOneOf(const std::string& word, const List& list) {
    return std::find(std::begin(list), std::end(list), word) != std::end(list);
}

// Some people can't be angry, others are never quite friendly.
CustomerMood moodFor(const CustomerDetails& customer, CustomerMood mood) {
    constexpr const char* alwaysFriendly[] = {"Dadad Slice", "Wealthy Man"};
    constexpr const char* gloomyTalks[] = {"werewolf_visit", "werewolf_visit2", "werewolf_visit_what",
                                           "werewolf_visit2_what", "dracula_after_werewolf"};
    if (isOneOf(customer.questId, alwaysFriendly) || customer.dialogueId == "botanist_eggplant_ready")
        return CustomerMood::normal;
    if (customer.questId == "Steward" && mood == CustomerMood::mad) return CustomerMood::irritated;
    // A friendly mood is turned down to irritated in these talks, while the worse moods pass
    // through unchanged.
    if (isOneOf(customer.dialogueId, gloomyTalks) && mood == CustomerMood::normal) return CustomerMood::irritated;
    return mood;
}

}  // namespace

Character* Character::create(const CustomerDetails& details, CharacterDelegate* scene) {
    auto* character = new Character();
    // Details and scene must be set before `init`, which reads the order and the dialogue and may
    // report a mood to the scene. The pool receives the object even if `init` fails, so the caller
    // has nothing to delete.
    character->details_ = details;
    character->scene_ = scene;
    const bool ready = character->init(details.skin);
    engine::Pool::add(character);
    return ready ? character : nullptr;
}

// For figures without an order or a scene, such as the other stewards. This is why `scene_` is
// checked before it is used.
Character* Character::create(const std::string& skin) {
    return engine::make<Character>(skin);
}

// Bubble and suit are children of other nodes and would stay on screen without him.
Character::~Character() {
    removeBubble();
    if (suit_) suit_->removeFromParent();
}

void Character::removeFromParent(bool keep) {
    removeBubble();
    Node::removeFromParent(keep);
}

bool Character::init(const std::string& skin) {
    if (!Node::init()) return false;
    // The group is one customer: the sixth steward does the talking, and the others become his
    // children.
    const bool isGroup = skin == "!Stewards";
    skin_ = isGroup ? "steward06" : skin;
    sheet_.emplace(skin_);
    patience_ = Patience(details_.pizzas, GameManager::getInstance()->getCustomerPatienceTime());

    body_ = skinPart(skin_);
    body_->setAnchor({0.5f, 0});
    body_->setX(body_->size().width / 2);
    body_->setScale(GameManager::getInstance()->characterScale);
    add(body_);
    // Needed before `addStewards`, which places the others by this size.
    setSize(body_->size());
    setAnchor(body_->anchor());
    face_.build(body_, skin_, details_.dialogueId == "jingles_fail");
    if (engine::frames.find(skin_ + "_overlay")) body_->add(skinPart(skin_ + "_overlay"));
    if (isGroup) addStewards();

    // Locked before blinking starts, so the first look at `getMood` can't replace it with the mood
    // of a patient customer.
    if (details_.dialogueId == zezAfterMatch) setMood(CustomerMood::mad, true);
    face_.blink([this] { return getMood(); });
    listen(engine::TouchListener{.began = [this](engine::Touch& touch) {
        if (isShown() && body_->containsWorldPoint(touch.location())) giveWay();
        return false;
    }});
    return true;
}

void Character::addStewards() {
    int z = 0;
    for (const StewardPlace& place : stewardPlaces) {
        Character* steward = create("steward0" + std::to_string(place.number));
        if (!steward) continue;
        const float width = size().width;
        // Half the steward's width is added because his anchor is in the middle. Behind a steward
        // 200 wide, number 5 has his left edge at 0.62 * 200 = 124.
        steward->setPosition({width * place.x + steward->size().width / 2, width * place.y});
        add(steward, --z);
        otherStewards_.push_back(steward);
    }
}

// ======== Coming and going

float Character::stretch() const {
    // One percent of height over width: a body 200 wide and 400 high gives 0.02. Scaling the width
    // by half of this moves it by 2 units, as much as 0.005 does for the height, so the swaying
    // looks even in both directions.
    return body_->size().width > 0 ? 0.01f * body_->size().height / body_->size().width : 0;
}

void Character::hide() {
    body_->setY(-body_->size().height);
}

void Character::popUp(float delay, std::function<void()> done, float seconds) {
    const float scale = GameManager::getInstance()->characterScale;
    // The resting place has y = 0. `hide` puts the body its own height below that, and the rise
    // brings it back.
    const Vec2 home(body_->position().x, 0);
    hide();
    body_->setScale(scale + 2 * stretch(), 0);

    Action* rise = easeOut(Curve::quadratic, moveTo(0.5f * seconds, home));
    // He changes layers at the top of his jump, then lands with a short squash.
    if (details_.questId == "Jingles")  // ... jumps out of his van
        rise = sequence({easeOut(Curve::sine, moveTo(0.7f * seconds, {home.x, 0.2f * body_->size().height})),
                         call([this] { setZ(0); }), easeIn(Curve::sine, moveTo(0.3f * seconds, home)),
                         easeOut(Curve::sine, scaleTo(0.3f, 1.03f * scale, 0.97f * scale)),
                         easeIn(Curve::sine, scaleTo(0.15f, scale)), wait(0.15f)});
    // Ends in the very pose that `bob` aims for first, so swaying can begin without a jerk.
    Action* grow = easeOut(Curve::back, scaleTo(seconds, scale - 0.5f * stretch(), scale + 0.005f));
    Action* sound =
        sequence({wait(0.15f), call([] { AudioManager::getInstance()->PlaySoundEffect("Audio/customer_up"); })});

    float last = delay;
    // Each of the others starts 0.3 seconds after the one before. With five of them and no delay
    // `last` is 1.5, and the wait below holds back `done` by that much. Without them it adds
    // nothing.
    for (Character* other : otherStewards_) {
        last += 0.3f;
        other->popUp(
            last, [other] { other->startBobbing(); }, stewardSeconds);
    }
    body_->run(sequence({wait(delay), engine::together({grow, rise, sound}), wait(last - delay), call([done] {
                             if (done) done();
                         })}));
}

Action* Character::bob() const {
    const float scale = GameManager::getInstance()->characterScale, sideways = 0.5f * stretch();
    return engine::forever(sequence({easeInOut(Curve::sine, scaleTo(2, scale - sideways, scale + 0.005f)),
                                     easeInOut(Curve::sine, scaleTo(2, scale + sideways, scale - 0.005f))}));
}

void Character::startBobbing() {
    // Kept so that `giveWay` can tell that he has arrived, and can stop this action before it
    // squashes him. The suit gets an equal action of its own to stay in step with the body.
    bobbing_ = body_->run(bob());
    if (suit_) suit_->run(bob());
    if (details_.questId == "ItemBarter")
        Analytics::getInstance()->SendFunnelEvent(FunnelPointsType::PLANT_LADY_SHOWED);
}

void Character::giveWay() {
    // Ignores touches before he has begun to bob and after that action has ended. With a suit he
    // doesn't give way, since the squash would move the body alone.
    if (!bobbing_ || !bobbing_->node() || suit_) return;
    body_->stop(bobbing_);
    bobbing_ = body_->run(sequence({squash(GameManager::getInstance()->characterScale), bob()}));
}

bool Character::dismiss(std::function<void()> done, float seconds) {
    // A follow-up may keep him here, for instance with another line; then false is returned and
    // `done` isn't called. It is taken out before it runs, so the next call doesn't repeat it.
    if (!followUp_.empty() && processActionID(std::exchange(followUp_, ""))) return false;
    // Read before the state of the visit is cleared below.
    const bool wasAtCounter = hasSpoken();
    leaving_ = true;
    waiting_ = false;
    setUpdating(false);
    unschedule(askAgain);
    removeBubble();
    log_.clear();

    const float scale = GameManager::getInstance()->characterScale, height = body_->size().height;
    const float x = body_->position().x;
    // If he is still fully below the counter there is nothing to jump from, and he takes the
    // ordinary drop.
    const bool jumps = details_.questId == "Jingles" && body_->position().y > -height;
    const auto finish = [done] {
        if (done) done();
    };
    // He rises a little before he drops. The stewards behind him don't: they stand higher, and the player would see
    // where their robes end.
    const bool isBehind = dynamic_cast<Character*>(parent());
    Action* drop = isBehind ? easeIn(Curve::exponential, moveBy(seconds, {0, -height}))
                            : engine::ease(Curve::elastic, engine::Way::in, moveBy(seconds, {0, -height}), 1.0f);
    if (jumps)  // ... back into his van
        drop = sequence({easeOut(Curve::sine, scaleTo(0.4f, 1.03f * scale, 0.97f * scale)),
                         engine::together({easeOut(Curve::sine, moveTo(0.3f * seconds, {x, 0.2f * height})),
                                           scaleTo(0.3f * seconds, scale)}),
                         call([this] { setZ(-1); }), easeIn(Curve::sine, moveTo(0.5f * seconds, {x, -height}))});
    // Ends the bobbing, which would otherwise go on scaling the body during the drop. The drop and
    // its sound then run side by side, so the sound is timed by its own wait.
    body_->stopAll();
    body_->run(sequence({drop, wait(0.5f), call(finish), wait(0.1f)}));
    body_->run(sequence({wait(jumps ? 0.7f : 0.6f),
                         call([] { AudioManager::getInstance()->PlaySoundEffect("Audio/customer_down"); })}));
    for (Character* other : otherStewards_) other->dismiss(nullptr, stewardSeconds);

    if (order_.served) {
        for (const Guest& guest : rareGuests)
            if (skin_ == guest.skin) AchievementSystem::getInstance()->TrackVariableIncrement(guest.achievement, 1);
    } else if (scene_ && wasAtCounter && isOneOf(details_.dialogueId, zovozazizoChallenges)) {
        // He leaves hungry: the challenge is lost. Not if he only stood in line: there he hasn't asked for anything
        // yet.
        processActionID("do:zovozazizo_challenge_failed");
    }
    return true;
}

// Asks whether he may leave. If a pizza is on its way to him, he has to ask again a little later.
void Character::leave(bool served) {
    // True from the scene ends the asking. Until then he asks every 0.2 seconds, unless a new
    // line, a pizza or his dismissal cancels the timer.
    if (leaving_ || !scene_ || scene_->onCustomerWillDismiss(served)) return;
    scheduleOnce(askAgain, 0.2f, [this, served](float) { leave(served); });
}

// ======== Talking

void Character::startDialog(bool afterFailure) {
    if (leaving_) return;
    afterFailure_ = afterFailure;
    const DialogueSystem* lines = DialogueSystem::getInstance();
    DialogueItem line = lines->getDialogueItem(details_.dialogueId);
    // After a failed attempt he goes straight to the explanation behind the `WHAT_AUTO` button. If
    // that line has no text, the usual one stays.
    if (afterFailure)
        for (const DialogueButtonItem& button : line.buttons)
            if (button.kind == DialogueButton::WHAT_AUTO && !lines->getDialogueText(button.target).empty()) {
                line = lines->getDialogueItem(button.target);
                break;
            }
    say(std::move(line));
    startWaiting();
}

void Character::say(DialogueItem line, const std::string& appendix, std::function<void()> answered) {
    if (line.text.empty())
        engine::Log::error("Dialogues", "%s has nothing to say: there is no line \"%s\"", skin_.c_str(),
                           line.id.c_str());
    std::string text = appendix.empty() ? line.text : line.text + "\n" + appendix;
    text = GameManager::handleAllTags(text, details_.gender);
    log_.push_back(text);
    // Replaces the callback of the line before; if that one was never answered, its callback is
    // dropped.
    answered_ = std::move(answered);
    unschedule(askAgain);
    removeBubble();
    // The text is already in the log by now, but someone who is leaving or isn't on the stage gets
    // no bubble.
    if (leaving_ || !parent()) return;

    // Must come before the follow-up is read: a `WHAT_ON_FAIL` button in first place turns into
    // `NONE` here, and its target then becomes the follow-up.
    if (!afterFailure_)
        for (DialogueButtonItem& button : line.buttons)
            if (button.kind == DialogueButton::WHAT_ON_FAIL) button.kind = DialogueButton::NONE;
    if (!line.buttons.empty() && line.buttons.front().kind == DialogueButton::NONE)
        followUp_ = line.buttons.front().target;
    offerFreePizza(line.buttons);

    const bool hasVoice = !details_.voice.empty() && line.id != "steward_come5_what2";
    const auto speak = [this, hasVoice] {
        startSpeaking(0, untilAnswered);
        if (hasVoice) playSpeakingSound();
    };
    bubble_ = SpeechBubble::create(
        text, line.buttons, messageArea_.size,
        {.speak = speak,
         .pause =
             [this] {
                 stopSpeaking();
                 stopSound();
             },
         .stop = [this] { stopSpeaking(); },
         .answered = [this](const DialogueButtonItem& answer, const std::string& words) { hear(answer, words); },
         .finished =
             [this] {
                 removeBubble();
                 processActionID("do:dismiss");
             }});
    // The bubble is his sibling, so the corner of the message area is converted to the parent's
    // coordinates.
    bubble_->setPosition(toParentTransform().apply({messageArea_.minX(), messageArea_.maxY()}));
    parent()->add(bubble_, bubbleZ);
    if (log_.size() > 1) bubble_->holdAnswers();
    if (thingInFront_) bubble_->keepAnswersClearOf(*thingInFront_);
    speak();
}

// Adds the answer "Free" at the one point of a love story where a pizza must be a present.
void Character::offerFreePizza(std::vector<DialogueButtonItem>& answers) const {
    const PlayerProfile* profile = PlayerProfile::getInstance();
    constexpr char story[] = "PIZZA_MY_HEART";
    const bool ordersPizza = std::any_of(answers.begin(), answers.end(), [](const DialogueButtonItem& answer) {
        return answer.target == "do:place_order";
    });
    // An end day of 0 stands for an event that is still going on.
    const bool storyRuns = profile->getEventStarted(story) && profile->getEventEndDay(story) == 0 &&
                           EventSystem::getInstance()->isEventUnlocked(story);
    if (ordersPizza && storyRuns && profile->getEventProgress(story) == 0 &&
        profile->getSpecialCharacterCounter("Valentine_Man") == 2)
        answers.emplace_back(DialogueButton::FREE, "do:place_order_free", "");
}

void Character::removeBubble() {
    if (bubble_) bubble_->removeFromParent();
    bubble_ = nullptr;
    // `body_` is still null if he is destroyed before `init` has built it.
    if (body_) stopSpeaking();
}

engine::Node* Character::getBubble() const {
    return bubble_;
}

bool Character::isSayingGoodbye() const {
    // A follow-up that names another line means that he has more to say, so that isn't a goodbye.
    // An action or no follow-up at all is.
    return bubble_ && !bubble_->hasAnswers() && (followUp_.empty() || isDialogueAction(followUp_));
}

bool Character::isTelling() const {
    return bubble_ && bubble_->isFresh();
}

bool Character::isBeingRead() const {
    return bubble_ && bubble_->lingers();
}

void Character::hear(const DialogueButtonItem& answer, const std::string& words) {
    // Copied, because `answer` belongs to the bubble, which is about to be removed.
    const DialogueButton kind = answer.kind;
    const std::string target = answer.target;
    log_.push_back(words);
    removeBubble();
    if (kind == DialogueButton::WHAT) {
        ++whats_;
        AchievementSystem::getInstance()->TrackVariableIncrement(AchievementVariable::ASK_WHAT, 1);
        // The first "What?" is told apart from later ones: `whats_` has just been raised, so the
        // argument is false once and true from then on.
        if (!isOneOf(details_.questId, patientExplainers)) patience_.ask(whats_ > 1);
    }
    // Emptied before the call, because the callback may make him say something with a callback of
    // its own, which must not be wiped out afterwards.
    if (const auto answered = std::exchange(answered_, nullptr)) answered();
    processActionID(target);
    if (kind == DialogueButton::OKAY && details_.dialogueId == "vorerava_day1" &&
        PlayerProfile::getInstance()->getCurrentDay() == 1)
        Analytics::getInstance()->SendFunnelEvent(FunnelPointsType::VORERAVA_DIALOGUE_FINISHED);
}

// Returns true if he stays. An empty step lets him go, a line keeps him, and an action decides by
// its `letsGo`. An unknown action is logged and keeps him. `reaction` is handed to the visit, so
// that an action can choose the line for `gotPizza`.
bool Character::processActionID(const std::string& step, std::string* reaction) {
    Visit visit(*this, reaction);
    if (step.empty()) {
        visit.leave();
        return false;
    }
    if (!isDialogueAction(step)) {
        if (step == "derovoz_zez_visit_after_match_reaction_serum_no_okay") setMood(CustomerMood::regret, true);
        visit.say(step);
        return true;
    }
    const DialogueAction* action = findDialogueAction(step);
    if (!action) engine::Log::error("Dialogues", "there is no action \"%s\"", step.c_str());
    if (action) action->run(visit);
    return !action || !action->letsGo;
}

// ======== Patience

void Character::startWaiting() {
    if (details_.isCourier() || details_.noPatienceClock || waiting_) return;
    // If the scene refuses, `waiting_` stays false and a later call can try again.
    if (scene_ && !scene_->onOrderTimeStarted()) return;
    waiting_ = true;
    setUpdating(true);
}

void Character::update(float seconds) {
    if (order_.served) return setUpdating(false);
    patience_.pass(waitTimeMultiplier_ * seconds);
    // Called for its side effect: it changes the face when patience has sunk to the next mood.
    getMood();
    // If a pizza is on its way to him, he has to ask again in the next frame.
    if (patience_.left() <= 0 && (!scene_ || scene_->onCustomerWillDismiss(false))) setUpdating(false);
}

// ======== Pizzas

std::string Character::gotPizza(float score, std::vector<PizzaRating> ratings, const std::string& complaint,
                                bool strict) {
    order_.served = true;
    order_.score = score;
    order_.ratings = std::move(ratings);
    unschedule(askAgain);

    const Reaction reaction = reactionTo(details_, score, strict);
    // Locked, so patience no longer changes the face he makes at the pizza.
    setMood(reaction.mood, true);
    if (reaction.countsAsGreat && whats_ == 0)
        AchievementSystem::getInstance()->TrackVariableValue(AchievementVariable::GREAT_PIZZA_NO_WHAT, 1);
    if (reaction.line.empty()) return wordsFor(score, getPatientProcent(), complaint);

    std::string line = reaction.line;
    // The step is passed as a copy, because the action may write the new line into `line` while
    // the step is still being read.
    if (isDialogueAction(line)) processActionID(std::string(line), &line);
    const DialogueItem item = DialogueSystem::getInstance()->getDialogueItem(line);
    // Kept for `dismiss`, which carries it out before he goes. Only actions are taken over here,
    // not further lines.
    if (!item.buttons.empty() && item.buttons.front().kind == DialogueButton::NONE &&
        isDialogueAction(item.buttons.front().target))
        followUp_ = item.buttons.front().target;
    return line;
}

// ======== Looks and voice

void Character::setMood(CustomerMood mood, bool lock) {
    // A locked mood gives way only to another locking call. The lock itself is never lifted here.
    if (moodLocked_ && !lock) return;
    moodLocked_ |= lock;
    mood_ = moodFor(details_, mood);
    face_.show(*mood_);
    if (scene_) scene_->onCustomerMoodChanged(int(*mood_));
    // The other stewards follow after a moment, with the mood that he has by then.
    for (Character* other : otherStewards_)
        other->run(sequence(
            {wait(float(engine::randomBelow(100)) * 0.003f), call([this, other] { other->setMood(*mood_, true); })}));
}

CustomerMood Character::getMood() {
    if (moodLocked_ && mood_) return *mood_;
    const CustomerMood mood = moodForPatience(getPatientProcent());
    // Compared after `moodFor`, since `mood_` holds the adjusted mood. Otherwise someone who can't
    // be angry would get his mood set anew in every frame once his patience was low. An empty
    // `mood_` differs from any mood, so it is filled before the return.
    if (mood_ != moodFor(details_, mood)) setMood(mood, false);
    return *mood_;
}

void Character::startSpeaking(float delay, float seconds) {
    face_.startSpeaking(delay, seconds);
}

void Character::playSpeakingSound() {
    // A new line cuts off the voice of the one before. An id of -1 stands for no sound.
    stopSound();
    soundId_ = AudioManager::getInstance()->PlaySoundEffect(details_.voice);
}

void Character::stopSound() {
    if (soundId_ != -1) AudioManager::getInstance()->StopSoundEffect(soundId_);
    soundId_ = -1;
}

void Character::addSuit(Node* parent) {
    if (suit_ || !parent) return;
    suit_ = skinPart(skin_ + "_suit");
    const float body = body_->size().height, suit = suit_->size().height, desk = parent->box().size.height;
    if (suit <= 0 || body <= 0) return;
    // Suit and body are anchored at the same distance below their tops, so they line up and scale
    // about one point. With a suit of 300, a desk of 100 and a body of 400, the anchors are at 1/3
    // and 1/2, both 200 below the top.
    suit_->setAnchor({0.5f, desk / suit});
    suit_->setScale(GameManager::getInstance()->characterScale);
    parent->add(suit_);
    body_->setAnchor({0.5f, (body - (suit - desk)) / body});
    adjustSuitPosition();
}

void Character::adjustSuitPosition() {
    // The suit has another parent, so the body's anchor point is converted to that parent's
    // coordinates whenever he is moved.
    if (suit_ && suit_->parent()) suit_->setPosition(suit_->parent()->convert(body_->anchorInPoints(), body_));
}

void Character::setPosition(Vec2 position) {
    Node::setPosition(position);
    adjustSuitPosition();
}

void Character::pause() {
    Node::pause();
    // Body, face, suit and voice are each paused by hand, and `resume` must cover the same ones.
    body_->pause();
    face_.pause();
    if (suit_) suit_->pause();
    if (soundId_ != -1) AudioManager::getInstance()->PauseSoundEffect(soundId_);
}

void Character::resume() {
    Node::resume();
    body_->resume();
    face_.resume();
    if (suit_) suit_->resume();
    if (soundId_ != -1) AudioManager::getInstance()->ResumeSoundEffect(soundId_);
}
