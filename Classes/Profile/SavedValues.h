// Everything that a saved game remembers. Each value has its key, its default, and what it outlives: a quit day, a
// bankrupt one, a new game. PlayerProfile has the functions that read and write the values, in the same order.
//
// A game that comes from the cloud or the server brings its own values. This device keeps only what the player has
// forbidden here, and what it knows about copies elsewhere.
#pragma once

#include <cstdint>
#include <span>
#include <string>
#include <string_view>

struct SavedValues {
    // When a day is played to its end, all values are kept. Some are also kept when the player quits the day, when he
    // ends it in debt and goes back to the morning, or when he begins a new game.
    enum Outlives : unsigned { nothing = 0, quitDay = 1, bankruptDay = 2, newGame = 4, everything = 7 };
    enum InLog { shown, hidden };  // hidden: values that would tell who the player is

    struct Value {
        std::string_view key;
        unsigned outlives = nothing;
        int otherwise = 0;  // the default of a number; a text's default is empty
        InLog inLog = shown;
    };

    // One of many values of a kind. It owns its key, which is gone as soon as the NamedValue is: don't keep a plain
    // Value copied from it.
    class NamedValue : public Value {
    public:
        NamedValue(const Value& all, std::string_view name);
        NamedValue(const NamedValue&) = delete;

    private:
        std::string ownKey_;
    };

    // Many values of a kind: a name or a number takes the place of the star in their key.
    struct Values {
        Value all;

        NamedValue operator[](std::string_view name) const;
        NamedValue operator[](std::int64_t number) const;
    };

    struct Average {
        Value sum, count;
    };

    // The whole table. Each of the `Values` is one row, whose key has the star.
    static std::span<const Value> list();
    // The table's row for this key. If there is none, the returned key is empty.
    static Value find(std::string_view key);

    // --- Copies elsewhere. Counts and versions mean nothing without the accounts they belong to.
    // How often this game has been saved. The server takes the save with the higher count for the newer one.
    Value localSavedCounter{"local_saved_counter", bankruptDay | newGame};
    Value dataVersion{"data_version", quitDay | newGame};       // goes up by 1 when the morning is restored
    Value unansweredUploads{"unanswered_uploads", everything};  // checksums: " 2166136261 84696351 "
    Value erasedDay{"erased_day", everything, -1};              // -1: no game was erased
    Value erasedSaves{"erased_saves", everything};

    // --- First run and settings
    Value tutorialCompleted{"tutorial_completed", newGame};
    Value introSceneCompleted{"intro_completed"};
    Value language{"current_language", bankruptDay | newGame};
    Value playerAge{"player_age", bankruptDay | newGame, 0, hidden};
    Value playerAgePending{"player_age_pending", bankruptDay | newGame};
    Value sfxEnabled{"sfx_enabled", everything, true};
    Value musicEnabled{"music_enabled", everything, true};
    Value notifyEnabled{"notify_enabled", everything, true};
    Value shopRewardedVideoDisabled{"shop_rewarded_video_disable"};

    // --- Day and money
    Value currentDay{"day"};
    Value funds{"funds"};
    Value grantedFunds{"granted_funds", quitDay | bankruptDay};  // given since the morning
    Value coins{"coins"};
    Value overallRating{"overall_rating"};

    // --- Decoration
    Value currentWall{"current_wall"};
    Value currentFloor{"current_floor"};
    Value currentPizzabox{"current_pizzabox"};
    Values decorUnlocked{"PIZZA_UNLOCKED_DECOR_*"};
    Values decorActivated{"PIZZA_ACTIVATED_DECOR_*"};

    // --- Upgrades and toppings
    Values upgradeUnlocked{"PIZZA_UPGRADE_*"};
    Values toppingUnlocked{"PIZZA_TOPPING_*"};
    Values toppingAmount{"PIZZA_TOPPING_AMOUNT_*"};
    Values toppingCanUnlock{"PIZZA_TOPPING_CAN_UNLOCK_*"};

    // --- Seasonal popups
    Value valentinePopupSeen{"valentine_popup"};
    Value christmasPreviewSeen{"has_seen_xmas_19_event_preview_popup"};
    Value christmasStartSeen{"has_seen_xmas_19_event_start_popup"};
    Value lastXmasGiftDay{"xmas_19_lastgiftday"};
    Value xmasForceFail{"xmas_19_forcefail"};

    // --- The plant on the counter
    Values plantHasReceived{"PIZZA_PLANT_HAS_RECEIVED_*"};
    Values plantState{"PIZZA_PLANT_STATE_*"};
    Values plantWithered{"PIZZA_PLANT_WITHERED_*"};
    Values plantLastWateredDay{"PIZZA_PLANT_LAST_WATERED_DAY_*"};
    Values plantHasBeenTaken{"PIZZA_PLANT_HAS_BEEN_TAKEN_*"};
    Values plantHasSeenTutorial{"PIZZA_PLANT_HAS_SEEN_TUTORIAL_*"};
    Values plantHarvestCount{"PIZZA_PLANT_HARVEST_COUNT_*"};
    Values plantManRejectCount{"PIZZA_PLANT_MAN_REJECT_COUNT_*"};
    Values plantManRejectDay{"PIZZA_PLANT_MAN_REJECT_DAY_*"};

    // --- Special characters
    Values specialCharacterCounter{"PIZZA_CHARACTER_COUNTER_FOR_*"};
    Value collectibleCharacterCounter{"collectible_character_counter"};
    Value lastCollectibleCharacterCounter{"prev_collectible_character_counter"};
    Value stewardsFailed{"stewards_failed"};
    // After three failures a steward takes any pizza. Failures of a day that the player quits count, too.
    Values stewardsStoryTrials{"*_stewards_trials", quitDay};
    Value stewardsStoryOver{"stewards_story_over"};
    Value stewardsGiftDay{"stewards_gift_day"};
    Value zovozazizoWinDay{"zovozazizo_win_day"};
    Value voreravaOffer{"vorerava_offer"};
    Value zovozazizoFailed{"zovozazizo_failed"};
    Value datersFlags{"daters_flags"};

    // --- Lessons
    Value tutorialActive{"tutorial_active"};
    Value wellDoneTutorialComplete{"welldone_tutorial"};

    // --- Upgrades, shop front, floors, walls and boxes
    Values upgradeActivated{"PIZZA_ACTIVATED_UPGRADE_*"};
    Values exteriorActivated{"PIZZA_ACTIVATED_EXTERIOR_*"};
    Values exteriorUnlocked{"PIZZA_UNLOCKED_EXTERIOR_*"};
    Values floorUnlocked{"PIZZA_UNLOCKED_FLOOR_*"};
    Values wallUnlocked{"PIZZA_UNLOCKED_WALL_*"};
    Values pizzaboxUnlocked{"PIZZA_UNLOCKED_BOX_*"};

    // --- Repairs and incidents
    Value lastRepairOvenDay{"last_oven_repair"};
    Value lastRepairWarmerDay{"last_warmer_repair"};
    Value lastBugSprayUse{"last_bugspray_use"};
    Value locksRepairs{"locks_repairs"};
    Value previousBreakins{"breakins_number"};

    // --- Critic, news and reviews
    Value lastCriticReview{"last_critic_score", nothing, -1};
    Value lastCriticDay{"last_critic_day"};
    Value marioNewsChance{"mario_news_chance", nothing, 1};
    Value dogNewsChance{"dog_news_chance", nothing, 5};
    Values specialStoryAppearance{"PIZZA_SPECIAL_NEWS_*"};
    Value pieChartHasNewReview{"piechart_has_new_review"};
    Value mascotReviewsAmount{"mascot_reviews_amount"};
    Value mascotLastReviewDay{"mascot_review_day"};

    // --- Averages
    Average averageScore{{"average_score_sum"}, {"average_score_count"}};
    Average todaysAverageScore{{"today_average_score_sum"}, {"today_average_score_count"}};
    Average todaysAverageCoins{{"today_average_coins_sum"}, {"today_average_coins_count"}};

    // --- Jokes, shop titles and festivals
    Value jokesTold{"told_jokes"};  // the latest at the end
    Value shopTitle{"shop_title", quitDay | bankruptDay};
    Values competitorShopTitle{"competitor_shop_title_*", quitDay | bankruptDay};
    Value competitorLanguage{"competitor_language", quitDay | bankruptDay};
    Values festivalDay{"PIZZA_CHAPTER2_FEST_*"};

    // --- Versions, services and prompts
    Value appVersion{"app_version"};
    Value installDate{"install_date"};
    Value currentVersion{"game_version"};
    Value freshInstall{"fresh_install", nothing, true};
    Value playfabId{"playfab_id", bankruptDay | newGame, 0, hidden};
    Value lastPlayer{"last_player", bankruptDay | newGame, 0, hidden};
    Value waitingCommands{"waiting_commands", quitDay | bankruptDay};
    Value carriedOutCommands{"carried_out_commands", quitDay};  // after a bankrupt day they are carried out again
    Value analyticsUserId{"analytics_id", quitDay | bankruptDay, 0, hidden};
    Value rateUsDisabled{"rateus_disabled", everything};
    Value rateUsTime{"rateus_appear_time"};
    Value rewardedVideoTime{"rewarded_video_time", quitDay | bankruptDay};  // kept whenever the video's money is kept
    Value fullscreenEnabled{"fullscreen_mode", nothing, true};

    // --- Daily quest
    Values questType{"daily_quest_type_*"};
    Values questPreviousType{"daily_quest_previous_type_*"};
    Values questAccepted{"daily_quest_accepted_*"};
    Values questCurrentAmount{"daily_quest_current_amount_*"};
    Values questTotalAmount{"daily_quest_total_amount_*"};
    Values questFinishDate{"daily_quest_finish_date_*"};

    // --- Collection of special characters
    Values characterUnlocked{"special_character_unlocked_*"};
    Value collectibleNewMark{"special_character_mark"};

    // --- The second hobo's investments
    Value hobo2InvestStoryStarted{"hobo_2_invest_story_started"};
    Value hobo2DataCollected{"hobo_2_data_collected"};
    Value hobo2RizuzuvodaInvested{"hobo_2_rizuzuvoda_invested"};
    Value hobo2HalfReturned{"hobo_2_rizuzuvoda_invest_half_returned"};
    Value hobo2DoRereInvested{"hobo_2_dorere_invested"};

    // --- Story events
    Value storyAppUnlocked{"story_app_unlocked"};
    Values eventProgress{"*_event_progress"};
    Values eventEndDay{"*_endday"};
    Values eventStarted{"*_started"};
    Values eventFailCounter{"*_fails"};
    Values eventState{"*_state"};

    // --- Chapter 3
    Value chapter3StartedDay{"chapter_3_started_day"};
    Value chapter3Progress{"chapter_3_progress"};
    Value chapter3PrevProgress{"chapter_3_prev_progress"};
    Value chapter3Ranking{"chapter_3_ranking", nothing, 30};
    Value chapter3PlayerLastCheckedRanking{"chapter_3_player_last_checked_ranking", nothing, 30};
    Value chapter3GoodShrimpPizzas{"chapter_3_good_shrimp_pizzas"};
    Value chapter3FitnessGuyFailed{"chapter_3_fitness_guy_failed", nothing, true};
    Value chapter3CookOffTie{"chapter_3_cook_off_tie"};
    Value chapter3ZovirArezizeJudgeCount{"chapter_3_pizza_derovoz_judge_count"};
    Value chapter3ZovirArezizeTotalScore{"chapter_3_pizza_derovoz_total_score"};
    Value chapter3ZovirArezizeWin{"chapter_3_pizza_derovoz_win"};
    Value chapter3RefusedVialUse{"chapter_3_refused_vial_use"};
    Value chapter3VialUse{"chapter_3_vial_use"};
    Value chapter3AchievementsUpdateCheck{"chapter_3_achievements_update_check_6"};

    // --- Castle
    Value castleInvited{"dracula_invitation", quitDay};
    Value castleJustAcceptedInvitation{"dracula_castle_just_accepted_invitation", quitDay};
    Value castleTutorialCompleted{"dracula_tutorial_end", quitDay};
    Value castleTickets{"dracula_tickets", quitDay, 3};
    // Kept when the player quits the night, or he would get another ticket for the same hour.
    Value castleTicketCoolDownStartedTime{"dracula_ticket_cool_down_started_time", quitDay};
    Value castleCompleted{"dracula_castle_completed"};
    Value castleCompletedTime{"dracula_castle_completed_time"};
    Value halloweenCoins{"halloween_coins"};

    // --- Achievements and leaderboards
    Values achievementState{"ach_cmp_*"};
    Values achievementVariable{"var_*"};
    Value outOfSyncAchievements{"out_of_sync_achievements"};
    Values scoreTable{"score_table_*"};
    Value gameCenterPlatform{"game_center_platform", bankruptDay | newGame};
    Value gameCenterSyncId{"game_center_sync_id", bankruptDay | newGame, 0, hidden};

    // --- Recipes
    Values recipeState{"recipe_opened_*"};
    Value hasNewRecipe{"recipe_has_new"};
    Value lastToppingUnlocked{"last_topping_bought"};
    Value lastToppingUnlockedDay{"last_topping_bought_day"};

    // --- Lessons, deliveries, tablet and the shop's looks
    Value hasSeenComboTutorial{"has_seen_combo_tutorial"};
    Value doRereHasSeenTutorial{"dorere_has_seen_tutorial"};
    Value dorereUnlocked{"dorere_unlocked"};
    Value exteriorChanged{"exterior_changed"};
    Value cutterLeftMode{"cutter_lefthand", quitDay | bankruptDay};
    Value currentZavidCase{"current_zavid_case"};
    Value shopTitleName{"title_shop_name", nothing, -1};
    Value shopTitleKind{"title_shop_kind", nothing, -1};
    Value difficulty{"difficulty"};
    Value hasMigratedAutoBuddies{"migrate_auto_buddies_to_subscription"};

    // --- Visits and rewards
    Value lastRVWatchedDay{"last_rv_watched_day"};
    Value lastPaidNewsDay{"last_paid_news_day"};
    Value lastLoginTime{"last_login_time"};
    Value lastPlayedTime{"last_played_time"};
    Value extraTipStartedTime{"extra_tip_started_time"};
    Value playStartedTime{"play_started_time"};
    Value playStoppedTime{"play_stopped_time"};

    // --- Test group and privacy
    Value abTestGroup{"abtest_group", quitDay | bankruptDay};
    Value playerLocationIsCalifornia{"player_location_is_california", everything};
    Value dataCollectionOptOut{"data_collection_opt_out", everything};
    Value erasureRequested{"data_erasure_requested", everything};
    Value erasureUserId{"data_erasure_id", everything, 0, hidden};
    Value cloudErasurePlayer{"cloud_erasure_player", everything, 0, hidden};

    // --- Bought at night, delivered the next day
    Value purchasedItems{"RECENTLY_PURCHASED_ITEMS"};  // "D12;U3;"
};
