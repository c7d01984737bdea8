// One customer's visit, as the actions of the dialogue table see it: who he is, what he was served, and all that an
// action may do with him. Ends with the action.
#pragma once

#include <functional>
#include <string>

#include "Customers/Character.h"

class Visit {
public:
    // `reaction`: the line that he is about to say to his pizzas; null: he isn't.
    Visit(Character& character, std::string* reaction) : character_(character), reaction_(reaction) {}

    const CustomerDetails& customer() const { return character_.details_; }
    const ServedOrder& served() const { return character_.order_; }
    // Without a scene: one that does nothing.
    CharacterDelegate& scene() const;
    bool hasScene() const { return character_.scene_ != nullptr; }

    void leave() { character_.leave(served().served); }
    void leaveAsServed() { character_.leave(true); }
    // Answers how many there are now.
    int countVisit();

    void say(const std::string& line);
    // What he says to his pizzas.
    void answer(const std::string& line);
    void clearFollowUp() { character_.clearFollowUp(); }
    void clearLog() { character_.resetLog(); }
    // For what happens after the action. Does nothing once he has gone.
    std::function<void()> sayLater(const std::string& line) const;

    void acceptOrder(bool free, bool startPatience);

private:
    Character& character_;
    std::string* reaction_;
};
