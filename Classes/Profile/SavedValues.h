// What a saved value outlives. Whatever isn't listed ends with the day on which it was written.
//
// A game that comes from the cloud or the server brings its own values, but for what its player has forbidden here and
// what this device knows about copies elsewhere.
#pragma once

#include <algorithm>
#include <iterator>
#include <string_view>

namespace profile {

// The player leaves in the middle of the day; the evening ends in debt, and its morning comes back; he begins anew.
enum Outlives : unsigned { quitDay = 1, bankruptDay = 2, newGame = 4, everything = 7 };

struct LastingValue {
    std::string_view key;
    unsigned outlives;
    bool isPrivate = false;  // whoever reads the log needn't know who plays
};

inline constexpr LastingValue lastingValues[] = {
    // The phone's and its player's.
    {"current_language", bankruptDay | newGame},
    {"sfx_enabled", everything},
    {"music_enabled", everything},
    {"notify_enabled", everything},
    {"rateus_disabled", everything},
    {"player_age", bankruptDay | newGame, true},
    {"player_age_pending", bankruptDay | newGame},
    {"data_collection_opt_out", everything},
    {"player_location_is_california", everything},
    {"data_erasure_requested", everything},
    {"data_erasure_id", everything, true},
    {"cloud_erasure_player", everything, true},
    // The server takes the save with the higher count for the newer one.
    {"local_saved_counter", bankruptDay | newGame},
    // Counts and versions mean nothing without the accounts that they belong to.
    {"unanswered_uploads", everything},
    {"erased_day", everything},
    {"erased_saves", everything},
    {"playfab_id", bankruptDay | newGame, true},
    {"last_player", bankruptDay | newGame, true},
    {"game_center_sync_id", bankruptDay | newGame, true},
    {"game_center_platform", bankruptDay | newGame},

    {"tutorial_completed", newGame},
    {"data_version", quitDay | newGame},  // a morning that comes back counts as the next version

    // Of this game, whatever becomes of its days.
    {"analytics_id", quitDay | bankruptDay, true},
    {"abtest_group", quitDay | bankruptDay},
    {"cutter_lefthand", quitDay | bankruptDay},
    {"shop_title", quitDay | bankruptDay},
    {"competitor_language", quitDay | bankruptDay},
    {"competitor_shop_title_1", quitDay | bankruptDay},
    {"competitor_shop_title_2", quitDay | bankruptDay},
    {"competitor_shop_title_3", quitDay | bankruptDay},
    {"competitor_shop_title_4", quitDay | bankruptDay},
    {"competitor_shop_title_5", quitDay | bankruptDay},
    {"competitor_shop_title_6", quitDay | bankruptDay},
    {"competitor_shop_title_7", quitDay | bankruptDay},
    {"competitor_shop_title_8", quitDay | bankruptDay},
    {"competitor_shop_title_9", quitDay | bankruptDay},

    // Whoever fails a test and stops for the evening has failed it: else it never gets milder for him.
    {"basil_stewards_trials", quitDay},
    {"wheat_stewards_trials", quitDay},
    {"pineapple_stewards_trials", quitDay},
    {"pork_stewards_trials", quitDay},
    {"anchovy_stewards_trials", quitDay},
    {"final_stewards_trials", quitDay},
    {"zovozazizo_stewards_trials", quitDay},

    {"dracula_invitation", quitDay},
    {"dracula_castle_just_accepted_invitation", quitDay},
    {"dracula_tutorial_end", quitDay},
    {"dracula_tickets", quitDay},
    {"dracula_ticket_cool_down_started_time", quitDay},  // else the same hour would give another ticket
    {"waiting_commands", quitDay | bankruptDay},
    {"carried_out_commands", quitDay},  // after a bankrupt day they wait again
    {"granted_funds", quitDay | bankruptDay},
    {"rewarded_video_time", quitDay | bankruptDay},  // as long as what the film has paid
};

constexpr LastingValue lastingValue(std::string_view key) {
    const auto found = std::find_if(std::begin(lastingValues), std::end(lastingValues),
                                    [key](const LastingValue& value) { return value.key == key; });
    return found == std::end(lastingValues) ? LastingValue{key, 0} : *found;
}

}  // namespace profile
