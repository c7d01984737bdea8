// Events that parts of the game send without knowing who listens.
#pragma once

#include <string>

#include "Engine/Input/Listeners.h"

// Declares the events as constants, each with a name and the type of value it carries; `Event<>`
// carries none. A listener registers a function through engine::events, as GameCenterHelper does
// for progressUpdatedRemotely, and so needs no knowledge of the sender. The value types Pizza and
// ToppingPortions are only declared, which keeps their headers out of every file that includes
// this one.
class Pizza;
struct ToppingPortions;

namespace gameEvents {

// With `inline`, all source files that include this header share one object per event instead of
// each having its own copy.
inline constexpr engine::Event<> appActivated{"APP_ACTIVATED"};
inline constexpr engine::Event<> appReturned{"APP_RETURNED"};  // back from the background, with all sounds resumed
inline constexpr engine::Event<ToppingPortions> autoToppingPlaced{"AUTO_TOPPING_PLACED"};
inline constexpr engine::Event<> bgmCheck{"BGM_CHECK"};
inline constexpr engine::Event<const std::string> characterUnlocked{"CHARACTER_UNLOCKED"};
inline constexpr engine::Event<int> coinsByAchievement{"COINS_BY_ACHIEVEMENT"};
inline constexpr engine::Event<> dayClosed{"DAY_CLOSED"};
inline constexpr engine::Event<> deliveryScheduled{"DELIVERY_SCHEDULED"};
inline constexpr engine::Event<> floorTextureChanged{"FLOOR_TEXTURE_CHANGED"};
inline constexpr engine::Event<> fundsChanged{"FUNDS_CHANGED"};
inline constexpr engine::Event<> gotFundsInform{"GOT_FUNDS_INFORM"};
inline constexpr engine::Event<> interiorReload{"INTERIOR_RELOAD"};
inline constexpr engine::Event<> kitchenClosed{"KITCHEN_CLOSED"};
inline constexpr engine::Event<> moonlightPotionPurchased{"MOONLIGHT_POTION_PURCHASED"};
inline constexpr engine::Event<Pizza> newPizza{"NEW_PIZZA"};
inline constexpr engine::Event<> newRecipeFound{"NEW_RECIPE_FOUND"};
inline constexpr engine::Event<> newSpecialCharacterViewed{"NEW_SPECIAL_CHARACTER_VIEWED"};
inline constexpr engine::Event<> omniAutoBuddyPurchased{"OMNI_AUTO_BUDDY_PURCHASED"};
inline constexpr engine::Event<> openZavidAchievement{"OPEN_ZAVID_ACHIEVEMENT"};
inline constexpr engine::Event<bool> gameSaved{"GAME_SAVED"};  // false: writing to the disk failed
inline constexpr engine::Event<int> ovenBoosterStateChanged{"OVEN_BOOSTER_STATE_CHANGED"};
inline constexpr engine::Event<> pizzaboxTextureChanged{"PIZZABOX_TEXTURE_CHANGED"};
inline constexpr engine::Event<> playfabDisabled{"PLAYFAB_DISABLED"};
inline constexpr engine::Event<> playfabSynced{"PLAYFAB_SYNCED"};
inline constexpr engine::Event<> progressSyncConflict{"PROGRESS_SYNC_CONFLICT"};
// GameCenterHelper answers this by reading its scores from PlayerProfile, so the new progress has
// to be in the profile before the event is sent.
inline constexpr engine::Event<> progressUpdatedRemotely{"PROGRESS_UPDATED_REMOTELY"};
inline constexpr engine::Event<> receiptAnimationDone{"RECEIPT_ANIMATION_DONE"};
inline constexpr engine::Event<> seasonsKnown{"SEASONS_KNOWN"};
inline constexpr engine::Event<> shareInterior{"SHARE_INTERIOR"};
inline constexpr engine::Event<> tipsJarPurchased{"TIPS_JAR_PURCHASED"};
inline constexpr engine::Event<> zavidSkinChanged{"ZAVID_SKIN_CHANGED"};

}  // namespace gameEvents
