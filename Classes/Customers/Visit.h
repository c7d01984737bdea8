// One customer's visit, as the actions of the dialogue table see it: who he is, what he was served, and all that an
// action may do with him. A Visit exists only while its action runs.
#pragma once

#include <functional>
#include <string>

#include "Customers/Character.h"

class Visit {
public:
    // `reaction`: the line he is about to say about his pizzas; null: none.
    Visit(Character& character, std::string* reaction) : character_(character), reaction_(reaction) {}

    const CustomerDetails& customer() const { return character_.details_; }
    const ServedOrder& served() const { return character_.order_; }
    // The customer's scene, or one that does nothing if he has none.
    CharacterDelegate& scene() const;
    bool hasScene() const { return character_.scene_ != nullptr; }

    void leave() { character_.leave(served().served); }
    void leaveAsServed() { character_.leave(true); }
    // Counts this visit, and returns the number of his visits so far.
    int countVisit();

    void say(const std::string& line);
    // Changes what he says about his pizzas.
    void answer(const std::string& line);
    void clearFollowUp() { character_.clearFollowUp(); }
    void clearLog() { character_.resetLog(); }
    // A function to be called later: the customer says `line` if he is still here.
    std::function<void()> sayLater(const std::string& line) const;

    void acceptOrder(bool free, bool startPatience);

private:
    Character& character_;
    std::string* reaction_;
};
