// Milestones of the first days. The statistics server knows them by their numbers: add new ones only at the end.
#pragma once

#include <string>

// Keeps the milestones in one list, from which both the enum and the table of names are built. The
// list is a macro that applies another macro, passed as POINT, to each entry. Since both
// expansions run through the same entries in the same order, a milestone's number is also the
// index of its name.
#define FUNNEL_POINTS(POINT)            \
    POINT(GAME_START)                   \
    POINT(START_BTN_PRESSED)            \
    POINT(VORERAVA_DIALOGUE_FINISHED)   \
    POINT(DOUGH_PRESSED)                \
    POINT(SAUCE_PRESSED)                \
    POINT(CHEESE_PRESSED)               \
    POINT(PUT_TO_OVEN)                  \
    POINT(PUT_TO_CUTPLACE)              \
    POINT(PUT_TO_BOX)                   \
    POINT(PIZZA_MADE_1)                 \
    POINT(HANDED_1)                     \
    POINT(PIZZA_MADE_2)                 \
    POINT(HANDED_2)                     \
    POINT(PEPPERONI_TUTORIAL_TRIGGERED) \
    POINT(PEPPERONI_PRESSED)            \
    POINT(HANDED_3)                     \
    POINT(PIZZA_MADE_4)                 \
    POINT(HANDED_4)                     \
    POINT(PIZZA_MADE_5)                 \
    POINT(HANDED_5)                     \
    POINT(RECEIPT_SHOWED)               \
    POINT(GOTO_SHOP_SCREEN_PRESSED)     \
    POINT(TIP_JAR_PURCHASED)            \
    POINT(NEXT_DAY_PRESSED)             \
    POINT(DAY_START_2)                  \
    POINT(TIPJAR_RECEIVED)              \
    POINT(VORERAVA_TIP_RECEIVED)        \
    POINT(PLANT_LADY_SHOWED)            \
    POINT(CACTUS_RECEIVED)              \
    POINT(RECEIPT_SHOWED_2)             \
    POINT(GOTO_SHOP_SCREEN_PRESSED_2)   \
    POINT(CACTUS_ACTIVATED)             \
    POINT(NEXT_DAY_PRESSED_2)           \
    POINT(DAY_START_3)                  \
    POINT(ZAVID_RECEIVED)               \
    POINT(LANDLADY_SHOWED)              \
    POINT(LANDLADY_LEFT)                \
    POINT(RECEIPT_SHOWED_3)             \
    POINT(GOTO_SHOP_SCREEN_PRESSED_3)   \
    POINT(OVEN_BOOSTER_PURCHASED)       \
    POINT(NEXT_DAY_PRESSED_3)           \
    POINT(DAY_START_4)                  \
    POINT(OVEN_GUY_SHOWED)              \
    POINT(OVEN_BOOSTER_POPUP_OPENED)    \
    POINT(OVEN_GUY_LEFT)                \
    POINT(RECEIPT_SHOWED_4)             \
    POINT(GOTO_SHOP_SCREEN_PRESSED_4)   \
    POINT(NEXT_DAY_PRESSED_4)           \
    POINT(DAY_START_5)

// Values count up from 0 in list order: GAME_START is 0, PIZZA_MADE_1 is 9 and DAY_START_5 is 48.
// An entry put in the middle would shift the number of every later one.
enum class FunnelPointsType : int {
#define FUNNEL_VALUE(name) name,
    FUNNEL_POINTS(FUNNEL_VALUE)
#undef FUNNEL_VALUE
};

// The # operator makes each name a string literal, so renaming an entry also changes the text
// returned here.
inline std::string funnelPointName(FunnelPointsType point) {
    static const char* const names[] = {
#define FUNNEL_NAME(name) #name,
        FUNNEL_POINTS(FUNNEL_NAME)
#undef FUNNEL_NAME
    };
    const int index = int(point);
    // The range check matters because an int cast to the enum can hold a number that has no entry:
    // 49 or -1 gives "UNKNOWN" instead of a read outside the array.
    return index >= 0 && index < int(sizeof names / sizeof *names) ? names[index] : "UNKNOWN";
}
