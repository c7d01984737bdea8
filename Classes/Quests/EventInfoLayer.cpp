/*
 * Sets up the steps popup with three captioned pictures in reading order, at x positions 0.169,
 * 0.505 and 0.836, all near half height, and passes on the base class's result.
 */
#include "Quests/EventInfoLayer.h"

#include "Shell/I18N.h"

bool EventInfoLayer::init() {
    return StepsPopup::init(
        I18N::_x("Story", "Title for event info popup"), "Event Info/arrow",
        {{{"Event Info/storiesinfo1",
           Text("Complete the Stories!", "Description in event info popup, step 1"),
           {0.169f, 0.503f}},
          {"Event Info/storiesinfo2",
           Text("Finish the Event!", "Description in event info popup, step 2"),
           {0.505f, 0.51f}},
          {"Event Info/giftbox", Text("Earn Rewards!", "Description in event info popup, step 3"), {0.836f, 0.54f}}}});
}
