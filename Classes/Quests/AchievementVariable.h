// What the achievements count. The texts are keys of saved games: letter by letter, slips included ("total_сheese_pizzas"
// has a Cyrillic letter).
#pragma once

namespace AchievementVariable {

// Worked out as the profile's day minus 1, but not below 0: day 8 gives 7, day 1 gives 0.
inline constexpr char CURRENT_DAY[] = "current_day";
// Unlike CURRENT_DAY, this is read from the profile and holds whatever was last stored.
inline constexpr char DAYS_IN_GAME[] = "days_in_game";
// In SavedValues, the text takes the place of the star in "var_*", which gives "var_total_pizzas".
// With another text, the count saved so far would no longer be found.
inline constexpr char TOTAL_PIZZAS[] = "total_pizzas";
inline constexpr char TOTAL_REVENUE[] = "total_revenue";
inline constexpr char TOTAL_PHOTO_SHARE[] = "total_photo_share";
// The achievement table must name the text, not the constant. The value is worked out by
// purchasedDecoration().
inline constexpr char PURCHASE_DECOR[] = "purchase_decor_items";
// Worked out from the profile's collectible character counter, so storing a number under this text
// doesn't change the progress.
inline constexpr char VIP_CUSTOMER_VISITS[] = "special_customers_visits";
// ResetDailyVariables() sets this one to 0. With a reset between 12 customers and the next 10, it
// reads 10 and not 22.
inline constexpr char DAY_CUSTOMERS_SERVED[] = "served_customers";
// Not in dailyVariables, so ResetDailyVariables() leaves it as it is.
inline constexpr char DAY_NO_REFUND[] = "no_refund";
inline constexpr char TOTAL_ADS_WATCHED[] = "total_ads_watched";
// Tells whether some review in the cache has five stars, as 1 or 0. It is no number of stars.
inline constexpr char RATING_STARS[] = "rating_stars";
inline constexpr char TOTAL_UPGRADES[] = "total_upgrades_unlocked";
inline constexpr char ALL_CUSTOMERS_HAPPY[] = "all_customers_happy";
inline constexpr char ASK_WHAT[] = "ask_what";
inline constexpr char TOPPINGS_UNLOCKED[] = "toppings_unlocked";
inline constexpr char TOTAL_SUPREME_PIZZAS[] = "total_supreme_pizzas";
// Variables are compared byte by byte, so the achievement table needs the same Cyrillic letter. A
// search for the word typed in Latin letters doesn't find this text.
inline constexpr char TOTAL_CHEESE_PIZZAS[] = "total_сheese_pizzas";
inline constexpr char TOTAL_PEPPERONI_PIZZAS[] = "total_pepperoni_pizzas";
inline constexpr char TOTAL_HALF_PIZZAS[] = "total_half_pizzas";
inline constexpr char TOTAL_SAUSAGE_PIZZAS[] = "total_sausage_pizzas";
inline constexpr char TOTAL_MUSHROOM_PIZZAS[] = "total_mushroom_pizzas";
inline constexpr char TOTAL_OLIVE_PIZZAS[] = "total_olive_pizzas";
inline constexpr char TOTAL_PEPPER_PIZZAS[] = "total_pepper_pizzas";
inline constexpr char TOTAL_ONION_PIZZAS[] = "total_onion_pizzas";
inline constexpr char TOTAL_BLANK_PIZZAS[] = "total_blank_pizzas";
inline constexpr char TOTAL_BACON_PIZZAS[] = "total_bacon_pizzas";
inline constexpr char TOTAL_HAM_PIZZAS[] = "total_ham_pizzas";
inline constexpr char TOTAL_BASIL_PIZZAS[] = "total_basil_pizzas";
inline constexpr char TOTAL_PINEAPPLE_PIZZAS[] = "total_pineapple_pizzas";
inline constexpr char TOTAL_ANCHOVY_PIZZAS[] = "total_anchovy_pizzas";
inline constexpr char TOTAL_WHEAT_PIZZAS[] = "total_wheat_pizzas";
inline constexpr char TOTAL_CORN_PIZZAS[] = "total_corn_pizzas";
inline constexpr char TOTAL_SHRIMP_PIZZAS[] = "total_shrimp_pizzas";
inline constexpr char TOTAL_CHICKEN_PIZZAS[] = "total_chicken_pizzas";
inline constexpr char SERVE_ATHLETE[] = "serve_athlete";
inline constexpr char SERVE_MAGICIAN[] = "serve_magician";
inline constexpr char SERVE_TRAVELER[] = "serve_traveler";
inline constexpr char SERVE_FIREMAN[] = "serve_fireman";
inline constexpr char SERVE_VAMPIRE[] = "serve_vampire";
inline constexpr char DORUZIV_POSITION[] = "doruziv_position";
inline constexpr char DELIVER_GOOD_PIZZAS[] = "deliver_good_pizzas";
inline constexpr char MAKE_PIZZA_ART[] = "make_pizza_art";
inline constexpr char HELP_POET[] = "help_poet";
inline constexpr char IGNORE_GANG_MEMBER[] = "ignore_gang_member";
inline constexpr char FEED_BOTH_HOBOS[] = "feed_both_hobos";
inline constexpr char HELP_SAUCESAYERS[] = "help_saucesayers";
inline constexpr char HELP_ZOVOZAZIZO[] = "help_zovozazizo";
// A saved number, unlike RATING_STARS. TrackVariableValue() replaces it even by a lower one: after
// 4 and then 2 it reads 2, but an achievement reached with 4 stays reached.
inline constexpr char CRITIC_STARS[] = "critic_stars";
inline constexpr char HELP_BASIL_STEWARD[] = "help_basil_steward";
inline constexpr char HELP_WHEAT_STEWARD[] = "help_wheat_steward";
inline constexpr char HELP_PORK_STEWARD[] = "help_pork_steward";
inline constexpr char HELP_ANCHOVY_STEWARD[] = "help_anchovy_steward";
inline constexpr char HELP_PINEAPPLE_STEWARD[] = "help_pineapple_steward";
inline constexpr char SEE_DOG[] = "see_dog";
inline constexpr char PIECHART_STARS[] = "piechart_stars";
// Here the text has a word more than the constant; the table's rows are matched by the text.
inline constexpr char GOLD_PIZZABOX[] = "activate_gold_pizzabox";
inline constexpr char CAT_DECOR_ACTIVATED[] = "activate_cat_decor";
inline constexpr char TV_ACTIVATED[] = "activate_tv";
inline constexpr char RENAME_STORE[] = "rename_store";
inline constexpr char HELP_MATH_STUDENT[] = "help_math_student";
inline constexpr char HELP_DATERS[] = "help_daters";
inline constexpr char EARN_BEARS[] = "earn_bears";
inline constexpr char LAZY_DAY[] = "lazy_day";
inline constexpr char GOOD_PIZZAS_DAY1[] = "good_pizzas_day1";
inline constexpr char GREAT_PIZZA_NO_WHAT[] = "great_pizza_without_what";
inline constexpr char NO_AUTOBUDDY_DAYS[] = "no_auto_buddy_days";
// Values of variables are unsigned. A debt must be brought to 0 before it is tracked, since -1
// would arrive as 4294967295 and reach every target.
inline constexpr char BALANCE_FIRST_8DAYS[] = "balance_for_8_days";
// The text has "guest" without the s of the constant.
inline constexpr char DRACULA_GUESTS_SERVED[] = "dracula_guest_served";
inline constexpr char HALLOWEEN_EVENT_COMPLETED[] = "halloween_event_completed";
inline constexpr char XMAS_19_EVENT_COMPLETED[] = "xmas_19_event_completed";
inline constexpr char PIZZA_MY_HEART_COMPLETED[] = "pizza_my_heart_completed";
// "buggest" must stay: rows of the table and saved counts are found by exactly this spelling.
inline constexpr char YOUR_BIGGEST_FAN_COMPLETED[] = "your_buggest_fan_completed";

}  // namespace AchievementVariable
