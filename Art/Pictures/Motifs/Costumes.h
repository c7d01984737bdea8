// Hats, wings and things in a hand, for the people of Customer.h and in their space.
#pragma once

#include "Motifs/Customer.h"

namespace art {

constexpr Look lined{.line = 4, .depth = 6};

Customer::Draw cap(Ink ink);
Customer::Draw brimHat(Ink ink, Ink band, double crown = 52);
Customer::Draw pointedHat(Ink ink);
Customer::Draw topHat(Ink ink);
Customer::Draw chefHat(Ink ink);
Customer::Draw helmet(Ink ink);
Customer::Draw goggles(Ink ink);
Customer::Draw catEars();
void batWings(Canvas& canvas);

// In the hand at the lower right; the thing is drawn around 0, 0.
Customer::Draw held(Ink skin, Customer::Draw thing);
void camera(Canvas& canvas);

// One after the other.
Customer::Draw both(Customer::Draw first, Customer::Draw second);

}  // namespace art
