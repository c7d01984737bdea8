// What an evening costs, in cents. Every third night the landlady collects for three days.
#pragma once

// What the landlady collects on this night; 0 when she doesn't come.
int rentDue(int day);
// From day 2 on: days until the landlady comes.
int daysToRent(int day);
// What the upgrades hired by the day cost tonight.
int priceOfDayHires();
// The most that tonight can cost: rent, hires and, with pests, the fine. Allows for a higher rent, as today's pizzas
// may still cost the shop a star.
int billsAtWorst(int day, bool infested);
