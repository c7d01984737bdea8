// An action changes a node over time, for example moves or fades it. Node::run starts the action; a clone can run on
// another node.
//
// An action reads its start values from the node when it starts, and again in each repeat. In a sequence, the time that
// a step has left over in a frame passes on to the next step.
#pragma once

#include <cstdint>
#include <functional>
#include <initializer_list>
#include <vector>

#include "Engine/Base/Ref.h"

namespace engine {

class Node;

class Action : public Ref {
public:
    int tag() const { return tag_; }
    void setTag(int tag) { tag_ = tag; }
    // Null before the start and after the end.
    Node* node() const { return node_; }

    virtual float duration() const { return 0; }
    // A copy that hasn't started yet, in the pool (see Ref.h).
    virtual Action* clone() const = 0;
    // The same action backwards, in the pool; null if this action can't be reversed.
    virtual Action* reverse() const { return nullptr; }

    virtual void start(Node* node) { node_ = node; }
    // Moves the action on by `seconds`. Returns how much of that time was left over when the action ended, or less than
    // 0 while the action is still running.
    virtual double advance(double seconds) = 0;
    // Called at the normal end and on early removal.
    virtual void stop() { node_ = nullptr; }

protected:
    Node* node_ = nullptr;
    int tag_ = -1;
};

// The base of actions with a duration, which may be 0. A subclass may also leave the node alone, as wait() does.
class TimedAction : public Action {
public:
    float duration() const override { return float(duration_); }
    void setDuration(float seconds) { duration_ = seconds; }
    TimedAction* clone() const override = 0;
    TimedAction* reverse() const override { return nullptr; }

    void start(Node* node) override;
    double advance(double seconds) override;
    // `t` goes from 0 to 1; the last call has exactly 1. An ease may pass values below 0 and above 1.
    virtual void update(float t) = 0;

protected:
    double duration_ = 0;
    double elapsed_ = 0;
};

class InstantAction : public TimedAction {
public:
    void start(Node* node) override;
    double advance(double seconds) override;
    void update(float t) override;
    virtual void act() = 0;

private:
    bool done_ = false;
};

class Sequence : public TimedAction {
public:
    static Sequence* create(const std::vector<Action*>& steps);
    Sequence* clone() const override;
    Sequence* reverse() const override;
    void start(Node* node) override;
    double advance(double seconds) override;
    void update(float t) override;
    void stop() override;

private:
    void finishInstants(Node* node, const Action* last);

    std::vector<RefPtr<Action>> steps_;
    std::size_t current_ = 0;
    bool stepRunning_ = false;
};

// Runs its parts at the same time, and ends with the longest.
class Together : public TimedAction {
public:
    static Together* create(const std::vector<Action*>& parts);
    Together* clone() const override;
    Together* reverse() const override;
    void start(Node* node) override;
    double advance(double seconds) override;
    void update(float t) override;
    void stop() override;

private:
    std::vector<RefPtr<Action>> parts_;
    std::vector<bool> done_;
};

class Repeat : public TimedAction {
public:
    static constexpr std::uint32_t forEver = 4294967295u;
    static Repeat* create(Action* action, std::uint32_t times);
    Repeat* clone() const override;
    Repeat* reverse() const override;
    float duration() const override;
    void start(Node* node) override;
    double advance(double seconds) override;
    void update(float t) override;
    void stop() override;

private:
    RefPtr<Action> action_;
    std::uint32_t times_ = 1;
    std::uint32_t done_ = 0;
    bool running_ = false;
};

// Runs an action, waits included, at another speed. setFactor() also works while the action is running.
class Speed : public Action {
public:
    static Speed* create(Action* action, float factor);
    float factor() const { return factor_; }
    void setFactor(float factor) { factor_ = factor; }
    float duration() const override;
    Speed* clone() const override;
    Speed* reverse() const override;
    void start(Node* node) override;
    double advance(double seconds) override;
    void stop() override;

private:
    RefPtr<Action> action_;
    float factor_ = 1;
};

Sequence* sequence(const std::vector<Action*>& steps);
Together* together(const std::vector<Action*>& parts);
Repeat* repeat(Action* action, std::uint32_t times);
Repeat* forever(Action* action);
Speed* speed(Action* action, float factor);

}  // namespace engine
