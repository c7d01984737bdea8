/*
 * Runs the actions that contain others: in order, at the same time, repeated or at another speed.
 * After start, an action is brought on either by advance, which takes seconds and returns those
 * left over, or by update, which takes a fraction of the duration; stop ends it. Leftover seconds
 * go to the next step or round, so a chain loses no time between frames. A step can stop the very
 * action that runs it, for instance by removing the node, so references are held across such calls
 * and `node_` is checked after them.
 */
#include "Engine/Actions/Action.h"

#include <algorithm>

#include "Engine/Actions/Instants.h"
#include "Engine/Nodes/Node.h"

namespace engine {

namespace {

// Any negative result of advance means "not finished"; zero or more is the time left over.
constexpr double running = -1;

template <class T>
T* pooled(T* action) {
    Pool::add(action);
    return action;
}

// Reverses each action, but not their order. Empty if one of them can't be reversed.
template <class List>
std::vector<Action*> eachReversed(const List& actions) {
    std::vector<Action*> result;
    for (const auto& action : actions) {
        Action* back = action->reverse();
        if (!back) return {};
        result.push_back(back);
    }
    return result;
}

// Actions carry their own progress, so a copy needs its own children instead of sharing them.
template <class List>
std::vector<Action*> cloned(const List& actions) {
    std::vector<Action*> result;
    for (const auto& action : actions) result.push_back(action->clone());
    return result;
}

// Brings an action to the fraction `t` of its duration. That doesn't work for a `Speed`, which does everything at the
// end.
void bringTo(Action& action, float t) {
    if (auto* timed = dynamic_cast<TimedAction*>(&action))
        timed->update(t);
    else if (t >= 1)
        action.advance(action.duration());
}

}  // namespace

// --- Timed and instant

void TimedAction::start(Node* node) {
    Action::start(node);
    elapsed_ = 0;
}

double TimedAction::advance(double seconds) {
    elapsed_ += seconds;
    if (elapsed_ >= duration_) {
        update(1);
        return elapsed_ - duration_;
    }
    update(float(elapsed_ / duration_));
    return running;
}

void InstantAction::start(Node* node) {
    TimedAction::start(node);
    done_ = false;
}

double InstantAction::advance(double seconds) {
    update(1);
    return seconds;
}

// An ease may call this many times, but the act happens once per start.
void InstantAction::update(float) {
    if (done_) return;
    done_ = true;
    act();
}

// --- Sequence

Sequence* Sequence::create(const std::vector<Action*>& steps) {
    auto* sequence = pooled(new Sequence);
    for (Action* step : steps) {
        // Null steps are left out, so a caller may pass an optional one.
        if (!step) continue;
        sequence->steps_.push_back(step);
        sequence->duration_ += step->duration();
    }
    return sequence;
}

Sequence* Sequence::clone() const {
    return create(cloned(steps_));
}

Sequence* Sequence::reverse() const {
    std::vector<Action*> steps = eachReversed(steps_);
    // An empty list from eachReversed means that some step has no reverse; then the whole has
    // none.
    if (steps.size() != steps_.size()) return nullptr;
    std::reverse(steps.begin(), steps.end());
    return create(steps);
}

void Sequence::start(Node* node) {
    TimedAction::start(node);
    current_ = 0;
    stepRunning_ = false;
}

double Sequence::advance(double seconds) {
    const RefPtr<Node> node = node_;
    while (current_ < steps_.size()) {
        const RefPtr<Action> step = steps_[current_];
        if (!stepRunning_) {
            // If the previous step has paused the node or taken it off the stage, the next ones wait for the node.
            if (!node->isRunning() || node->isPaused()) return running;
            stepRunning_ = true;
            step->start(node);
        }
        const double left = step->advance(seconds);
        if (!node_) {
            finishInstants(node, step);
            return running;
        }
        if (left < 0) return running;
        // Marked as finished before its stop is called, so that stopping the sequence from in
        // there doesn't stop the step twice.
        stepRunning_ = false;
        ++current_;
        step->stop();
        seconds = left;
    }
    return seconds;
}

// Called when a step has stopped its own sequence. If it did so by removing the node, the instant steps directly after
// it still happen.
void Sequence::finishInstants(Node* node, const Action* last) {
    // A node still on the stage was not removed: the sequence was just stopped, and nothing more
    // may happen.
    if (node->isRunning()) return;
    // An inner sequence that broke off before its own end holds back the outer steps too, or they
    // would overtake its remaining ones.
    const auto* inner = dynamic_cast<const Sequence*>(last);
    if (inner && inner->current_ < inner->steps_.size()) return;
    // After a removal followed by call, wait, call, only the first call still happens: the wait
    // isn't instant and ends the loop.
    while (++current_ < steps_.size()) {
        const RefPtr<InstantAction> step = dynamic_cast<InstantAction*>(steps_[current_].get());
        if (!step) return;
        step->start(node);
        step->update(1);
        step->stop();
    }
}

// `start` is the length of the finished steps, so `now` is the time within the current one. With
// steps of 1 and 3 seconds, a `t` of 0.5 means second 2: the first step ends and the second gets
// 1/3. Finished steps aren't reopened if `t` falls again.
void Sequence::update(float t) {
    const RefPtr<Node> node = node_;
    double start = 0;
    for (std::size_t i = 0; i < current_; ++i) start += steps_[i]->duration();
    while (current_ < steps_.size()) {
        const RefPtr<Action> step = steps_[current_];
        if (!stepRunning_) {
            stepRunning_ = true;
            step->start(node);
        }
        const double length = step->duration(), now = double(t) * duration_ - start;
        const bool last = current_ + 1 == steps_.size();
        const bool done = t >= 1 || now >= length;
        // An ease may pass a `t` above 1: then only the last step swings beyond its end.
        bringTo(*step, length <= 0 ? 1 : float(done && !(last && t > 1) ? 1 : now / length));
        if (!node_) return finishInstants(node, step);
        // The last step stays open until `t` is exactly 1, because an ease that swings past the
        // end still has to bring it back.
        if (!done || (last && t != 1)) return;
        stepRunning_ = false;
        ++current_;
        step->stop();
        start += length;
    }
}

void Sequence::stop() {
    TimedAction::stop();
    // Only the current step can need stopping: earlier ones have been stopped and later ones not
    // yet started.
    if (!stepRunning_ || current_ >= steps_.size()) return;
    stepRunning_ = false;
    const RefPtr<Action> step = steps_[current_];
    step->stop();
}

// --- Together

Together* Together::create(const std::vector<Action*>& parts) {
    auto* together = pooled(new Together);
    for (Action* part : parts) {
        if (!part) continue;
        together->parts_.push_back(part);
        together->duration_ = std::max<double>(together->duration_, part->duration());
    }
    return together;
}

Together* Together::clone() const {
    return create(cloned(parts_));
}

Together* Together::reverse() const {
    const std::vector<Action*> parts = eachReversed(parts_);
    return parts.size() == parts_.size() ? create(parts) : nullptr;
}

void Together::start(Node* node) {
    TimedAction::start(node);
    done_.assign(parts_.size(), false);
    for (const auto& part : parts_) part->start(node);
}

// Returns the smallest leftover, that of the part which ends last: parts of 0.2 and 0.5 seconds in
// a frame of 0.6 leave 0.4 and 0.1, so 0.1 goes on to the next action.
double Together::advance(double seconds) {
    double left = seconds;
    bool all = true;
    for (std::size_t i = 0; i < parts_.size(); ++i) {
        if (done_[i]) continue;
        const RefPtr<Action> part = parts_[i];
        const double partLeft = part->advance(seconds);
        // The part has stopped this action, and stop() has already dealt with the others.
        if (!node_) return running;
        if (partLeft < 0) {
            all = false;
            continue;
        }
        done_[i] = true;
        left = std::min(left, partLeft);
        part->stop();
    }
    return all ? left : running;
}

void Together::update(float t) {
    for (std::size_t i = 0; i < parts_.size() && node_; ++i) {
        if (done_[i]) continue;
        const RefPtr<Action> part = parts_[i];
        const float length = part->duration();
        // Converts `t` to the part's own length: in 2 seconds together, a part of 0.5 is complete
        // at a `t` of 0.25. Shorter parts are capped at 1 and closed there, while those of full
        // length follow an ease beyond 1 and close at exactly 1.
        const float share = length > 0 ? t * float(duration_) / length : 1;
        const bool shorter = length < float(duration_);
        bringTo(*part, shorter ? std::min(share, 1.0f) : share);
        if (t == 1 || (shorter && share >= 1)) {
            done_[i] = true;
            part->stop();
        }
    }
}

void Together::stop() {
    TimedAction::stop();
    for (std::size_t i = 0; i < parts_.size(); ++i) {
        if (done_[i]) continue;
        // Set before the part is stopped, so a nested stop passes over it.
        done_[i] = true;
        const RefPtr<Action> part = parts_[i];
        part->stop();
    }
}

// --- Repeat

Repeat* Repeat::create(Action* action, std::uint32_t times) {
    auto* repeat = pooled(new Repeat);
    repeat->action_ = action;
    repeat->times_ = times;
    repeat->duration_ = times == forEver ? 0 : double(action->duration()) * times;
    return repeat;
}

Repeat* Repeat::clone() const {
    return create(action_->clone(), times_);
}

Repeat* Repeat::reverse() const {
    Action* back = action_->reverse();
    return back ? create(back, times_) : nullptr;
}

float Repeat::duration() const {
    // Close to the greatest float, so that an endless repeat counts as longer than ordinary parts
    // beside it.
    return times_ == forEver ? 3.4e38f : float(duration_);
}

void Repeat::start(Node* node) {
    TimedAction::start(node);
    done_ = 0;
    running_ = false;
}

// One frame may hold several rounds: with an action of 0.2 seconds, 0.5 seconds give two whole
// rounds and 0.1 of the third.
double Repeat::advance(double seconds) {
    const RefPtr<Node> node = node_;
    const RefPtr<Action> action = action_;
    while (done_ < times_ || times_ == forEver) {
        if (!running_) {
            running_ = true;
            action->start(node);
        }
        const double left = action->advance(seconds);
        if (!node_ || left < 0) return running;
        running_ = false;
        action->stop();
        // Endless rounds aren't counted, so the counter can't overflow.
        if (times_ != forEver) ++done_;
        if (done_ >= times_ && times_ != forEver) return left;
        // What takes no time would be repeated for ever within this frame: once a frame is enough.
        if (left >= seconds && action->duration() <= 0) return running;
        seconds = left;
    }
    return seconds;
}

void Repeat::update(float t) {
    if (times_ == forEver) return;  // inside an ease an endless repeat stands still: it has no length to ease over
    // Progress counted in rounds: 4 rounds at a `t` of 0.6 make 2.4, so two rounds are completed
    // and the third is brought to 0.4.
    const double now = double(t) * times_;
    const RefPtr<Node> node = node_;
    while (done_ < times_) {
        if (!running_) {
            running_ = true;
            action_->start(node);
        }
        const double share = now - done_;
        bringTo(*action_, float(std::min(share, 1.0)));
        if (!node_ || share < 1) return;
        running_ = false;
        action_->stop();
        ++done_;
    }
}

void Repeat::stop() {
    TimedAction::stop();
    if (!running_) return;
    running_ = false;
    const RefPtr<Action> action = action_;
    action->stop();
}

// --- Speed

Speed* Speed::create(Action* action, float factor) {
    auto* speed = pooled(new Speed);
    speed->action_ = action;
    speed->factor_ = factor;
    return speed;
}

float Speed::duration() const {
    // A factor of 4 turns 2 seconds into 0.5. Zero or less can't be divided by and reports no
    // length.
    return factor_ > 0 ? action_->duration() / factor_ : 0;
}
Speed* Speed::clone() const {
    return create(action_->clone(), factor_);
}

Speed* Speed::reverse() const {
    Action* back = action_->reverse();
    return back ? create(back, factor_) : nullptr;
}

void Speed::start(Node* node) {
    Action::start(node);
    action_->start(node);
}

// Time is scaled on the way in and back on the way out. At factor 2, a frame of 0.3 counts as 0.6;
// if the action needed 0.5 of that, the 0.1 left is returned as 0.05 real seconds.
double Speed::advance(double seconds) {
    const RefPtr<Action> action = action_;
    const double left = action->advance(seconds * factor_);
    if (left < 0 || !node_) return running;
    return factor_ > 0 ? left / factor_ : 0;
}

void Speed::stop() {
    Action::stop();
    const RefPtr<Action> action = action_;
    action->stop();
}

Sequence* sequence(const std::vector<Action*>& steps) {
    return Sequence::create(steps);
}
Together* together(const std::vector<Action*>& parts) {
    return Together::create(parts);
}
Repeat* repeat(Action* action, std::uint32_t times) {
    return Repeat::create(action, times);
}
// Played by seconds it doesn't end by itself, so steps placed after it in a sequence don't get
// their turn.
Repeat* forever(Action* action) {
    return Repeat::create(action, Repeat::forEver);
}
Speed* speed(Action* action, float factor) {
    return Speed::create(action, factor);
}

}  // namespace engine
