// Every third night the landlady collects for three days.
#pragma once

// In cents; 0 on the nights without her.
int rentDue(int day);
// Days until she comes.
int daysToRent(int day);
