// What an evening costs, in cents. Every third night the landlady collects for three days.
#pragma once

// 0 on the nights without her.
int rentDue(int day);
// Days until she comes.
int daysToRent(int day);
// Of the hands that are hired by the day.
int priceOfDayHires();
// Both, as if the rating fell by a class tonight, and the rent rose: today's pizzas are counted after closing time.
// With pests, whoever drives them away is paid, too.
int billsAtWorst(int day, bool infested);
