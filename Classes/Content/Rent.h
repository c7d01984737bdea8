// What an evening costs, in cents. Every third night the landlady collects for three days.
#pragma once

// What the landlady collects on this night; 0 when she doesn't come.
int rentDue(int day);
// Days until she comes.
int daysToRent(int day);
// Of the upgrades hired by the day.
int priceOfDayHires();
// The most that tonight can cost: rent, hires and, with pests, the fine. Reckons with a higher rent, as today's pizzas
// may still cost the shop a star.
int billsAtWorst(int day, bool infested);
