// Hats, ears, wings and the like, drawn in the coordinates of the people in Customer.h.
#pragma once

#include "Motifs/Customer.h"

namespace art {

Customer::Draw cap(Ink ink);
Customer::Draw brimHat(Ink ink, Ink band, double crown = 52);
Customer::Draw pointedHat(Ink ink);
Customer::Draw topHat(Ink ink);
Customer::Draw chefHat(Ink ink);
Customer::Draw helmet(Ink ink);
Customer::Draw goggles(Ink ink);
Customer::Draw beret(Ink ink);
void catEars(Canvas& canvas);
void batWings(Canvas& canvas);
void twirledMoustache(Canvas& canvas);

// Draws the first, then the second over it.
Customer::Draw both(Customer::Draw first, Customer::Draw second);

}  // namespace art
