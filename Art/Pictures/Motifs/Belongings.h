// What people hold in the hand on the picture's right, which is at 2, 18. To be given to Customer::holds.
#pragma once

#include "Style/Canvas.h"

namespace art::belongings {

void bags(Canvas& canvas);
void balloon(Canvas& canvas);
void basket(Canvas& canvas);
void brush(Canvas& canvas);
void calculator(Canvas& canvas);
void camera(Canvas& canvas);
void corn(Canvas& canvas);
void flag(Canvas& canvas);
void foamHand(Canvas& canvas);
void goldenFork(Canvas& canvas);
void guitar(Canvas& canvas);
void keys(Canvas& canvas);
void laptop(Canvas& canvas);
void lens(Canvas& canvas);
void lollipop(Canvas& canvas);
void megaphone(Canvas& canvas);
void notebook(Canvas& canvas);
void oilCan(Canvas& canvas);
void oliveBranch(Canvas& canvas);
void parcel(Canvas& canvas);
void poster(Canvas& canvas);
void pottedPlant(Canvas& canvas);
void scoreCard(Canvas& canvas);
void spray(Canvas& canvas);
void sword(Canvas& canvas);
void umbrella(Canvas& canvas);
void walkingStick(Canvas& canvas);
void wandAndRabbit(Canvas& canvas);

}  // namespace art::belongings
