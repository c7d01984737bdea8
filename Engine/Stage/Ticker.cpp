/*
 * Advances running nodes by a time step and keeps a node's actions, update switch and schedules in
 * one Ticks record, made on first use and deleted by forget(). Three lists point to the records
 * that have work, and step() walks them in turn. The callbacks it runs may call back into the
 * ticker, so stopping something only empties its slot or marks it as ended while a loop may be
 * indexing it. The sweeps come afterwards: first within a node's record, then, at the end of the
 * outermost step, over the three lists.
 */
#include "Engine/Stage/Ticker.h"

#include <algorithm>
#include <cmath>

#include "Engine/Actions/Action.h"
#include "Engine/Nodes/Node.h"
#include "Engine/Stage/Cover.h"

namespace engine {

Ticker& ticker = *new Ticker;

struct Ticks {
    struct Running {
        RefPtr<Action> action;  // null: ended, to be swept
        unsigned born;          // the step during which it was started; 0: between two steps
    };
    struct Schedule {
        std::string name;
        double interval;
        double left;     // until the next call
        double elapsed;  // since the last call
        bool once;
        bool ended;
        unsigned born;
        std::function<void(float)> function;
    };
    Node* node;
    std::vector<Running> actions;
    std::vector<Schedule> schedules;
    bool updating = false;
    bool acts = false, updates = false, plans = false;  // which of the ticker's three lists the node is on
};

Ticks& Ticker::notes(Node* node) {
    if (!node->ticks_) node->ticks_ = new Ticks{node, {}, {}};
    return *node->ticks_;
}

// While this is false, the node's time stands still: its actions don't advance, and its schedules
// neither count down nor add to elapsed.
bool Ticker::isActive(const Ticks& ticks) {
    return ticks.node->running_ && !ticks.node->paused_ && cover.leavesAwake(ticks.node);
}

// Calls the function for every running node on the list; those added meanwhile wait for the next step.
template <class Function>
void Ticker::walk(List& list, Function function) {
    ++walking_;
    const std::size_t count = list.size();
    for (std::size_t i = 0; i < count; ++i) {
        Ticks* ticks = list[i];
        if (!ticks || !isActive(*ticks)) continue;
        // The callback may drop the last other reference to the node. Without this one, forget()
        // would delete the record while the callback still uses it.
        const RefPtr<Node> alive = ticks->node;
        function(*ticks);
    }
    --walking_;
}

namespace {

template <class List>
void sweep(List& list, bool Ticks::*listed, bool (*isBusy)(const Ticks&)) {
    // A null is left by a dead node, whose record is gone. For an idle node the flag is cleared as
    // well, or enlist() would refuse to put it back later.
    std::erase_if(list, [listed, isBusy](Ticks* ticks) {
        if (!ticks) return true;
        if (isBusy(*ticks)) return false;
        ticks->*listed = false;
        return true;
    });
}

void sweepSchedules(Ticks& ticks) {
    std::erase_if(ticks.schedules, [](const Ticks::Schedule& schedule) { return schedule.ended; });
}

template <class List>
void enlist(List& list, Ticks& ticks, bool Ticks::*listed) {
    // A second entry would advance the node twice in each step.
    if (ticks.*listed) return;
    ticks.*listed = true;
    list.push_back(&ticks);
}

}  // namespace

void Ticker::step(double seconds) {
    ++walk_;
    walk(actors_, [this, seconds](Ticks& ticks) {
        const std::size_t count = ticks.actions.size();
        bool ended = false;
        // Goes by index up to a fixed count, since an action may add others and move the vector.
        // An action may also pause its node, so isActive is asked before each one.
        for (std::size_t i = 0; i < count && isActive(ticks); ++i) {
            if (!ticks.actions[i].action || ticks.actions[i].born == walk_) {
                ended |= !ticks.actions[i].action;
                continue;
            }
            const RefPtr<Action> action = ticks.actions[i].action;
            const bool done = action->advance(seconds) >= 0;
            // The slot was emptied during advance(), by stopAction() or stopActions(), which have
            // already called stop().
            if (!ticks.actions[i].action) {
                ended = true;
            } else if (done) {
                // Emptied before stop(), so that code called from there no longer finds this
                // action or stops it again.
                ticks.actions[i].action = nullptr;
                action->stop();
                ended = true;
            }
        }
        if (ended) std::erase_if(ticks.actions, [](const Ticks::Running& running) { return !running.action; });
    });
    walk(updaters_, [seconds](Ticks& ticks) {
        // A node that was switched off stays on the list until the sweep, so the switch is checked
        // here.
        if (ticks.updating) ticks.node->update(float(seconds));
    });
    walk(planners_, [this, seconds](Ticks& ticks) {
        const std::size_t count = ticks.schedules.size();
        for (std::size_t i = 0; i < count && isActive(ticks); ++i) {
            Ticks::Schedule& schedule = ticks.schedules[i];
            if (schedule.ended || schedule.born == walk_) continue;
            schedule.elapsed += seconds;
            schedule.left -= seconds;
            // With interval 0.5, left 0.2 and elapsed 0.3, a step of 1.4 makes left -1.2. The
            // function is called once with 1.7, and left becomes 0.5 - 0.2 = 0.3. Interval 0 means
            // a call in every step.
            if (schedule.left > 0) continue;
            // Keeps the schedule's beat: calls missed in a long frame are skipped.
            schedule.left =
                schedule.interval > 0 ? schedule.interval - std::fmod(-schedule.left, schedule.interval) : 0;
            // Set before the call, so the function can schedule the same name again: unschedule()
            // passes over this entry and the new one stays.
            schedule.ended = schedule.once;
            const double elapsed = std::exchange(schedule.elapsed, 0);
            // The function is held here while it runs: it may end this schedule, or make the list grow and move.
            auto function = std::move(schedule.function);
            function(float(elapsed));
            // Looks the entry up again, because the call may have moved the vector and left the
            // reference above dangling.
            if (!ticks.schedules[i].ended) ticks.schedules[i].function = std::move(function);
        }
        sweepSchedules(ticks);
    });
    // A step started from within a callback leaves the sweeping to the outer one, which is still
    // indexing these lists.
    if (walking_ > 0) return;
    sweep(actors_, &Ticks::acts, [](const Ticks& ticks) { return !ticks.actions.empty(); });
    sweep(updaters_, &Ticks::updates, [](const Ticks& ticks) { return ticks.updating; });
    sweep(planners_, &Ticks::plans, [](const Ticks& ticks) { return !ticks.schedules.empty(); });
}

void Ticker::add(Node* node, Action* action) {
    Ticks& ticks = notes(node);
    // Step numbers start at 1, so an action added between steps, with 0, runs in the very next
    // one.
    ticks.actions.push_back({action, walking_ > 0 ? walk_ : 0});
    enlist(actors_, ticks, &Ticks::acts);
    action->start(node);
}

void Ticker::stopActions(Node* node) {
    if (!node->ticks_) return;
    // Stops only the actions that are there now: stopping one may start another, which stays.
    const std::size_t count = node->ticks_->actions.size();
    // The slot is emptied but kept, because step() may be in the middle of this vector.
    for (std::size_t i = 0; i < count; ++i)
        if (const RefPtr<Action> action = std::exchange(node->ticks_->actions[i].action, nullptr)) action->stop();
}

void Ticker::stopAction(Node* node, const Action* action) {
    if (!node->ticks_) return;
    for (auto& running : node->ticks_->actions) {
        if (running.action != action) continue;
        const RefPtr<Action> alive = std::exchange(running.action, nullptr);
        alive->stop();
        // Leaving at once also matters because stop() may add an action and move the vector under
        // this loop.
        return;
    }
}

Action* Ticker::action(const Node* node, int tag) const {
    if (node->ticks_)
        for (const auto& running : node->ticks_->actions)
            if (running.action && running.action->tag() == tag) return running.action;
    return nullptr;
}

int Ticker::actionCount(const Node* node) const {
    if (!node->ticks_) return 0;
    const auto& actions = node->ticks_->actions;
    return int(std::count_if(actions.begin(), actions.end(), [](const auto& running) { return bool(running.action); }));
}

void Ticker::setUpdating(Node* node, bool updating) {
    // Switching off a node that has no record needs no new one.
    if (!updating && !node->ticks_) return;
    Ticks& ticks = notes(node);
    ticks.updating = updating;
    if (updating) enlist(updaters_, ticks, &Ticks::updates);
}

void Ticker::schedule(Node* node, const std::string& name, double interval, bool once,
                      std::function<void(float)> function) {
    // A node has at most one live schedule of a name; the new one starts with a full interval to
    // wait.
    unschedule(node, name);
    Ticks& ticks = notes(node);
    ticks.schedules.push_back(
        {name, interval, interval, 0, once, false, walking_ > 0 ? walk_ : 0, std::move(function)});
    enlist(planners_, ticks, &Ticks::plans);
}

void Ticker::unschedule(Node* node, const std::string& name) {
    endSchedules(node, &name);
}

void Ticker::unscheduleAll(Node* node) {
    endSchedules(node, nullptr);
}

void Ticker::endSchedules(Node* node, const std::string* name) {
    if (!node->ticks_) return;
    // Keeps the functions until the loop is over: one of them may own this very node, and the node's destructor would
    // delete the schedules.
    std::vector<std::function<void(float)>> gone;
    for (Ticks::Schedule& schedule : node->ticks_->schedules) {
        if (schedule.ended || (name && schedule.name != *name)) continue;
        schedule.ended = true;
        gone.push_back(std::move(schedule.function));
    }
    // During a walk the entries are only marked, and step() removes them after its loop.
    if (walking_ == 0) sweepSchedules(*node->ticks_);
}

bool Ticker::isScheduled(const Node* node, const std::string& name) const {
    if (!node->ticks_) return false;
    const auto& schedules = node->ticks_->schedules;
    return std::any_of(schedules.begin(), schedules.end(),
                       [&name](const auto& schedule) { return !schedule.ended && schedule.name == name; });
}

void Ticker::forget(Node* node) {
    Ticks* ticks = std::exchange(node->ticks_, nullptr);
    if (!ticks) return;
    // Replaced by null instead of erased, so that a walk in progress keeps its positions.
    for (List* list : {&actors_, &updaters_, &planners_})
        std::replace(list->begin(), list->end(), ticks, (Ticks*)nullptr);
    delete ticks;
}

}  // namespace engine
