// Written by tools/write-text-keys.cs from content/texts/en. Change the texts there, not this file.
namespace Game.Floor;

/// The game's texts by name.
public static class LocalizationEntries
{
    /// The tables that the game loads as it starts.
    public static readonly IReadOnlyList<string> PreloadTables =
        ["AlmanacTexts", "BestiaryTexts", "DialogueTexts", "GeneralTexts", "Gridexample", "MenuTexts", "MetaGameTexts", "StoryTexts", "SystemNonLocalized", "TutorialTexts"];

    /// <summary>
    /// The LOC_ constants hold the names of text tables, spelled exactly as in PreloadTables, which
    /// writes them out once more as literals. A name that differs between the two would ask for one
    /// table and preload another. This table and the two after it have a name here but no list of
    /// keys. As these are constants, their values are copied into the assemblies that use them, so
    /// a changed name needs those built again.
    /// </summary>
    public const string LOC_ALMANAC_TEXTS = "AlmanacTexts";
    public const string LOC_BESTIARY_TEXTS = "BestiaryTexts";
    public const string LOC_DIALOGUE_TEXTS = "DialogueTexts";
    /// <summary>
    /// Also handed to _generalTexts below, which puts it into each key, so that a key knows its
    /// table as well as its name. The same pattern of constant, list of names and block of keys
    /// comes again for the menu texts and the meta game texts.
    /// </summary>
    public const string LOC_GENERAL_TEXTS = "GeneralTexts";

    /// <summary>
    /// All names of the table in one string, parted by a bar; the keys below take them one after
    /// another. The line breaks only keep the lines short: Entries removes them before it splits,
    /// and the bar at the end of each line is what still parts its last name from the first of the
    /// next. If that bar were missing, two names would become one and each later key would get its
    /// neighbour's name. The field has to stand above the keys, as static fields are initialized in
    /// textual order and the keys call Next on it.
    /// </summary>
    private static readonly Entries _generalTexts = new(LOC_GENERAL_TEXTS, """
        empty|arena_info_title|arena_info_description|chat_share_playback_watch|chat_share_playback_versus|NewGames|ui:season_leaderboard|ui:keys_chest|
        ui:keys_available|ui:keys_play_to_win|ui:in|ui:next_season|ui:countdown_time_format|ui:new_mode_in|ui:expeditions_title|ui:no_expedition_started|
        ui:click_to_collect|ui:yes|ui:tap_to_continue|ui:skip_question|ui:no|ui:ok|ui:loadout_filter|ui:cloud_game_not_paused|ui:collect|ui:quests_campaign|
        ui:quests_weekly|ui:quests_daily|ui:quests|ui:show_me|ui:done|ui:daily_missions|ui:come_back_tomorrow|ui:dungeon_closed_info|ui:dungeon|ui:monday|
        ui:tuesday|ui:wednesday|ui:thursday|ui:friday|ui:saturday|ui:sunday|ui:dungeon_info_title|ui:dungeon_info_complete|ui:dungeon_info_upgrade|
        ui:dungeon_info_going_deep|ui:dungeon_info_daily|ui:dungeon_info_closed|ui:floor_number|ui:first_win_reward|ui:replay_reward|ui:close|ui:open|
        ui:player_level_up|ui:rewards_colon|ui:player_level|ui:rewards_at_level|ui:energy_refilled|ui:energy_will_be_refilled|ui:max_energy_increased|
        ui:max_energy_will_be_increased|ui:number_gems|ui:number_coins|ui:chest|ui:feature_unlocked|ui:feature_will_be_unlocked|ui:spells_unlocked|
        ui:spells_will_be_unlocked|ui:heroes_unlocked|ui:heroes_will_be_unlocked|ui:gems_range|ui:coins_range|ui:gear_colon|ui:shards_colon|ui:essence_colon|
        ui:random_gear|ui:replay_rewards|ui:gear_in_area|ui:possible_rewards|ui:tap_to_leaderboard_hint|ui:clan_chest|ui:info|ui:join_community|ui:enter_text|
        ui:not_in_clan|ui:find_clan|ui:create_clan|ui:clans_title|ui:locked_feature_message|ui:clan_select_role|ui:clan_members|ui:clan_search_title|
        ui:clan_search_message|ui:no_clan_found_title|ui:no_clan_found_message|ui:clan_refresh_title|ui:clan_refresh_message|ui:clan_create_title|ui:clan_name|
        ui:clan_description|ui:clan_banner|ui:browse|ui:clan_type|ui:create|ui:save|ui:cancel|ui:clan_open|ui:clan_closed|ui:clan_edit_title|
        ui:clan_exists_error_title|ui:clan_exists_error_message|ui:clan_invalid_name_title|ui:clan_invalid_desc_title|ui:error_empty|ui:error_whitespace|
        ui:error_only_letters_numbers|ui:error_invalid_characters|ui:error_contains_profanity|ui:clan_funds_error_title|ui:clan_funds_error_message|
        ui:clan_message_reached_level|ui:clan_message_completed_area|ui:clan_message_completed_floor|ui:clan_message_got_hero|ui:clan_message_got_spell|
        ui:clan_message_reached_trophies|ui:clan_message_joined|ui:clan_message_left|ui:clan_role_member|ui:clan_role_elder|ui:clan_role_leader|
        ui:clan_role_co_leader|ui:clan_role_not_member|ui:clan_transfer_leader_title|ui:clan_transfer_leader_message|ui:accept|ui:clan_new_role|
        ui:clan_current_role|ui:clan_requests_title|ui:clan_no_requests|ui:accept_all|ui:delete|ui:clan_not_found_title|ui:clan_not_found_message|
        ui:clan_stats_info|ui:clan_accept_join|ui:clan_cancel_join|ui:clan_request_join|ui:clan_enable_join_title|ui:clan_closed_message|ui:requests|ui:edit|
        ui:leave|ui:clan_is_full_title|ui:clan_is_full_message|ui:clan_join_request_title|ui:clan_join_request_message|ui:clan_delete_title|
        ui:clan_delete_message|ui:clan_leaving_leader_title|ui:clan_leaving_leader_message|ui:clan_request_sent_title|ui:clan_request_sent_message|
        ui:this_week|ui:last_week|ui:rules|ui:total_wins|ui:clan_totalizer_rules|ui:clan_tallying_title|ui:clan_tallying_message|ui:accepted|ui:deleted|
        ui:inbox_empty|ui:inbox_title|ui:expired|ui:gears|ui:essences|ui:stones|ui:gears_description|ui:gear_type|ui:rarity|ui:sort_by|ui:toggle_view|
        ui:no_gear|ui:all|ui:sort_by_type|ui:sort_by_name|ui:sort_by_level|ui:sort_by_rarity|ui:sort_by_new|ui:sort_by_equipped|ui:new|ui:gear_level_number|
        ui:essences_description|ui:stones_description|ui:join|ui:level_up|ui:salvage|ui:gear_title|ui:unequip|ui:unequip_all|ui:equip|ui:gear_level_up_title|
        ui:cost|ui:max_level|ui:salvage_result|ui:gear_salvage_title|ui:cloud_games_title|ui:cloud_games_desc1|ui:cloud_games_desc2|ui:quit|ui:want_to_quit|
        ui:multiple_accounts_title|ui:multiple_accounts_desc|ui:guest_colon|ui:game_center_colon|ui:keep_guest|ui:keep_game_center|ui:level_and_heroes_count|
        ui:google_play|ui:game_center|ui:select_clan_banner|ui:rate_game_title|ui:rate_game_desc|ui:love_it|ui:resources|ui:cards|ui:out_of_energy_title|
        ui:out_of_energy_desc|ui:extra_stone_desc|ui:use_energy_stone|ui:favorite_heroes_title|ui:favorite_heroes_desc|ui:most_used|ui:min_clan_contribution|
        ui:your_score|ui:your_rank|ui:clan_score|ui:clan_rank|ui:payouts|ui:closed_leaderboard|ui:previous_season_top_3|ui:view|ui:clan|ui:solo|ui:total_score|
        ui:member_contribution|ui:use|ui:stone|ui:new_hero_found|ui:new_spell_found|ui:reward|ui:concede_defeat|ui:use_resurrection_stone|ui:defeat_desc|
        ui:defeat|ui:continue|ui:you_won|ui:you_lost|ui:victory|ui:loss|ui:next|ui:try_again|ui:tower_destroyed|ui:first_hit|ui:first_play_today|
        ui:tower_health_left|ui:damage|ui:wave_summary|ui:results|ui:enemies_defeated|ui:health_bonus|ui:time_bonus|ui:resurrection_penalty|
        ui:new_personal_best|ui:key_reward|ui:total|ui:back|ui:area_key_exhausted|ui:wave_failed|ui:wave_completed|ui:wave_replayed|ui:battle_over|
        ui:synergies|ui:power_number|ui:strong|ui:superior|ui:heroes|ui:spells|ui:sort_by_role|ui:sort_by_element|ui:sort_by_unlock|ui:sort_by_cost|ui:play|
        ui:hero_level_plus_6|ui:hero_level_plus_3|ui:no_leader_in_team|ui:element_dungeon_floor|ui:element_dungeon|ui:leaderboards|ui:starting_wave|
        ui:next_target_wave|ui:personal_best|ui:wave_attack_rules|ui:mega_boss_rules|ui:settings|ui:sound|ui:music|ui:logout|ui:discord|ui:support|
        ui:replay_tutorial_level|ui:end_level_dev|ui:end_level|ui:report_bad_framerate|ui:help_desk|ui:report_issue|ui:advanced|ui:support_id|
        ui:show_request_list|ui:lowres_gfx|ui:alternative_protocol|ui:effect_floating_text|ui:immunity_floating_text|ui:icon_on_hero_portrait|
        ui:icon_on_health_bars|ui:not_found|ui:special_requirements|ui:unlock_at_level|ui:you_got|ui:new_hero_unlocked|ui:new_spell_unlocked|
        ui:ready_to_level_up|ui:essence|ui:element_essence|ui:rarity_gear_with_name|ui:gems|ui:energy|ui:keys|ui:coins|ui:gold|ui:rarity_hero_with_name|
        ui:rarity_spell_with_name|ui:unknown|ui:rarity_shards|ui:rarity_gear_shards|ui:your_gold|ui:your_gems|ui:your_timed_currency|ui:your_stones|
        ui:your_energy|ui:level_number|ui:your_shards|ui:stock_number|ui:shop|ui:packs|ui:special_deals|ui:monthly_cards|ui:first_purchase|ui:bonus|
        ui:purchase_bonus|ui:daily_deals_desc|ui:purchasable_number|ui:bought|ui:free|ui:monthly_card|ui:purchase_reward|ui:daily_reward|ui:total_reward|
        ui:inactive|ui:number_days|ui:deluxe_monthly_card|ui:monthly_plans_instruction|ui:no_packs|ui:daily_deals|ui:weekly_deals|ui:monthly_deals|
        ui:weekly_deals_desc|ui:collected|ui:purchased|ui:chests|ui:image|ui:frame|ui:edit_player_icon|ui:set_icon|ui:currently_owned|ui:new_hero|ui:new_spell|
        ui:skill_unlocked|ui:invate|ui:demote|ui:promote|ui:kick|ui:played_since|ui:levels_completed|ui:last_login|ui:account_banned|ui:strongest_hero|
        ui:strongest_spell|ui:rewards|ui:level_bigger_number|ui:event_shop_info|ui:event_shop|ui:spender_bonus|ui:see_all_rewards|ui:spent|ui:points|
        ui:tap_to_collect|ui:sold_out|ui:owned|ui:nr_available|ui:new_player_bonus|ui:new_bonus_info|ui:day_nr|ui:hero|ui:spell_card|ui:gear|ui:select_skin|
        ui:tickets_owned|ui:boss_list|ui:mega_bosses|ui:number_hp|ui:looking_for_player|ui:stop_matchmaking|ui:matchmaking|ui:waiting_to_start|
        ui:connecting_to_match|ui:timed_currency_number|ui:elemental_and_name|ui:health|ui:defense|ui:protection|ui:crit_chance|ui:crit_damage|ui:attack_type|
        ui:range|ui:attack_speed|ui:hero_power|ui:skills|ui:enemy_info_comming_soon|ui:uncollected_heroes|ui:your_heroes|ui:unclollected_spells|ui:your_spells|
        ui:enemies|ui:target|ui:target_cap|ui:radius|ui:angle|ui:damage_per_second|ui:healing|ui:healing_per_second|ui:duration|ui:effect|ui:summon_level|
        ui:summon_count|ui:summon_duration|ui:knockback|ui:gain_charge|ui:side_effect_for_sec|ui:side_effect_for_seconds|ui:activate_skill|ui:max_rank|
        ui:rank_up|ui:activation_cost|ui:rank_up_cost|ui:unlocks_at_hero_level|ui:activate_previous_skill|ui:rank_number|ui:effects|ui:stats_format_sec|
        ui:stats_format_pp|ui:stats_format_pct|ui:stats_format_plus_pp|ui:stats_format_plus_pct|ui:stats_format_plus_sec|ui:stats_format_plus|ui:number_set|
        ui:trigger_times|ui:trigger_cooldown|ui:trigger_chance|ui:trigger_threshold|ui:live|ui:coming_soon|ui:has_ended|ui:new_event_comming|ui:starting_in|
        ui:arena|ui:beta_test|ui:arena_trophies|ui:leaderboard|ui:rank|ui:elemental_dungeon|ui:today|ui:tomorrow|ui:pick_daily_reward|ui:pick_boxes|ui:no_clan|
        ui:value|ui:start_game|ui:eula_terms|ui:eula_privacy|ui:logging_in|ui:player_logging|ui:player_logging_dev|ui:get_reward|ui:you_failed|ui:menu|
        ui:loading|ui:number_hero|ui:number_spell|ui:open_game_center|ui:restart|ui:retry|ui:update|ui:create_guest|ui:google_play_games|ui:dummy_game_service|
        ui:guest_game_service|ui:salvage_gear|ui:plus_xp|ui:stage|ui:next_colon|ui:campaign|ui:battle|ui:items|ui:available_in|ui:deal_ends_in|ui:ends_in|
        ui:dungeon_closes_in|ui:no_event|ui:new_deals_in|ui:refreshes_in|ui:completed|ui:expire_in|ui:error|ui:more_tickets_in|ui:trigger_every_times|
        ui:plus_n_in|ui:show_tos|ui:no_price_found|ui:updating|ui:download|ui:exit_game|ui:show_licenses|ui:title_notice|ui:tap_for_details|ui:deal_ended|
        ui:stats_two_side_effects|ui:show_privacy|ui:bot_battles|ui:opponents_title|ui:next_opponent|ui:bot_battle_rules|ui:multi_salvage|ui:confirm_salvage|
        ui:multi_salvage_select_all|ui:multi_salvage_selected|ui:friendly_battle_title|ui:friendly_create|ui:friendly_auto_join|ui:arena_time_since|
        ui:arena_history_title|ui:friendly_want_to_play|ui:friendly_subtitle|ui:friendly_button|ui:no_matches_found|ui:tab_loadouts|ui:tab_playbacks|
        ui:no_loadouts_found|ui:battle_history|ui:time_remaining|ui:defeat_lower|ui:friendly_match_list_title|ui:product_in_bonus|ui:product_unavailable|
        ui:product_event_shop|ui:product_in_pack|ui:set_hero_skin|ui:skin|ui:skin_change|ui:beginner_tier|ui:pro_tier|ui:global_tier|ui:clan_search|
        ui:level_boost_number|ui:level_boost_inspect|ui:armor|ui:clan_leaving_title|ui:clan_leaving_message|ui:get_energy|ui:chest_permanent_boost|
        ui:castle_health_left|ui:hero_deaths|ui:speed_up_boost|ui:basic_essence_boost|ui:all_shard_boost|ui:gold_boost|ui:no_heroes|ui:element_filter|
        ui:role_filter|ui:intermediate_tier|ui:expert_tier|ui:clan_daily_msg|ui:clan_message_clan_wide_reward_generic|ui:clan_bonus|ui:clan_bonus_uppercase|
        ui:clan_bonus_badge_description|ui:clan_bonus_badge_non_buyer_description|ui:event_shop_info_body|ui:event_shop_info_title|ui:event_shop_ec_conv|
        ui:event_shop_gem_conv|ui:event_shop_coin_conv|ui:event_shop_info_gems|ui:event_shop_info_gems_coins|ui:new_player_tier|ui:energy_refill|ui:icon_title|
        ui:icon_frame_title|ui:hero_skin_full_name|ui:fallback_banner_desc|ui:clan_role_novice|ui:clan_role_captain|ui:warn_purchase_max_level_title|
        ui:warn_purchase_max_level_desc|ui:warn_purchase_duplicate_cosmetic_title|ui:warn_purchase_duplicate_cosmetic_desc|ui:purchase|ui:leaderboards_empty|
        ui:ended_at|ui:ec_leaderboard|ui:common_hero_cards|ui:rare_hero_cards|ui:epic_hero_cards|ui:common_spell_cards|ui:rare_spell_cards|ui:epic_spell_cards|
        ui:join_fail_already_in_clan|ui:custom_loadout|ui:common_gear|ui:rare_gear|ui:epic_gear|ui:auto_on|ui:auto_off|ui:gamespeed_1x|ui:gamespeed_2x|
        ui:clan_message|ui:auto_equip|ui:new_missions_in|ui:browse_loadouts|ui:save_to_slot|ui:use_loadout|ui:share|ui:wave_number|ui:difficulty|
        ui:show_playbacks|ui:tap_to_open|ui:reconnecting|ui:recall|ui:hero_souls|ui:deeper_dungeon_floor|ui:special_souls|ui:soul_activated|ui:soul_tier|
        ui:soul_tier_max|ui:soul_capture_for|ui:affinity_gained|ui:soul_select_capture|ui:soul_release|ui:soul_capture|ui:soul_activate|
        ui:soul_activate_in_hero|ui:hero_soul|ui:soul_slots_expansion|ui:no_souls_owned|ui:soul_remove_title|ui:soul_remove_body|ui:soul_affinity|
        ui:activated_souls|ui:max_tier|ui:set_clan_message_title|ui:set_clan_message|ui:match_full|ui:quit_game|ui:remove_soul|ui:soul_capture_small|
        ui:soul_capture_medium|ui:soul_capture_large|ui:no_soul_selected|ui:info_deeper_dungeons|ui:deeper_dungeon_subtitle|ui:available_souls|
        ui:next_tier_souls|ui:new_soul_tier|ui:soul_tier_info_title|ui:soul_tier_info_subtitle|ui:capture_confirm_title|ui:capture_confirm_body|
        ui:release_soul_title|ui:release_soul_body|ui:unlock_deeper_dungeon_at|ui:unlock_souls_at|ui:deeper_reward_title|ui:deeper_reward_souls|
        ui:deeper_reward_fragments|ui:deeper_reopen|ui:deeper_reward_fragments_title|ui:deeper_dungeon_title|ui:cant_reopen_title|ui:cant_reopen_body|
        ui:reset_dd_confirm_title|ui:reset_dd_confirm_body|ui:deeper_dungeon_played|ui:clan_message_kicked|ui:deeper_dungeon_info_title|
        ui:no_leaderboard_entries|ui:new_bonus_1_title|ui:new_bonus_2_title|ui:new_bonus_3_title|ui:new_bonus_4_title|ui:new_bonus_5_title|
        ui:new_bonus_6_title|ui:new_bonus_7_title|ui:new_bonus_3_info|ui:new_bonus_4_info|ui:new_bonus_6_info|ui:soul_affinity_boost|ui:soul_fragment_boost|
        ui:soul_capture_boost|ui:shop_daily|ui:shop_weekly|ui:shop_monthly|ui:cant_win_souls_title|ui:cant_win_souls_body|ui:mappak_download_title|
        ui:mappak_download_body|ui:clan_name_profanity_title|ui:clan_name_profanity_body|ui:clan_desc_profanity_title|ui:clan_desc_profanity_body|
        ui:clan_name_and_desc_profanity_title|ui:clan_name_and_desc_profanity_body|ui:trigger_same_target_count|ui:purchase_bonus_card|
        ui:purchase_bonus_card_active_banner|ui:purchase_bonus_card_active_banner_active|ui:button_awesome|ui:watch_to_play_anyway|ui:watch_to_get_keys|
        ui:watch_to_recharge_keys|ui:watch_to_get_gems|ui:enter_voucher_code|ui:enter_redeem_code|ui:enter_codes|ui:code_accepted|ui:code_accepted_msg|
        ui:code_invalid|ui:code_invalid_msg|ui:requirements_not_met|ui:requirements_not_met_msg|ui:code_not_active|ui:code_not_active_msg|ui:code_expired|
        ui:code_expired_msg|ui:code_is_empty|ui:code_is_empty_msg|ui:code_already_used|ui:code_already_used_msg|ui:code_error|ui:code_error_msg|ui:damage_type|
        ui:next_level|ui:credits|ui:chest_souls|ui:show_credits|ui:lb_max_contribution|ui:background_tab|ui:stats_tab|ui:skills_tab|ui:campaign_next_level|
        ui:campaign_play|ui:campaign_continue|ui:oh_no|ui:shop_discount_pct_off|ui:shop_discount_pct_number|ui:level_smaller_number|ui:auto_set_loadout|
        ui:recommended_power|ui:compact_view|ui:default_view|ui:sticky_hero_option|ui:story|ui:low_power_info_title|ui:low_power_info_one|
        ui:low_power_info_two|ui:low_power_info_three|ui:net_error_title|ui:net_error_text|ui:net_error_retry|ui:net_error_restart|
        ui:unlock_hero_power_upgrades|ui:unlock_hero_power_upgrades_skills|ui:hero_power_upgrades|ui:hero_power_upgrades_coming_soon|ui:hero_power_stats|
        ui:hero_power_upgrades_info|ui:default_hero_power_upgrade|ui:terms_and_privacy|ui:max_level_plus|ui:level_number_plus|ui:story_skip_generic_question|
        ui:watch_tutorial_video_for_gems|ui:watch_tutorial_video|ui:login_bonus_subtitle|ui:login_bonus_title|ui:login_bonus_clock|ui:game_guide|ui:oh_no_desc|
        ui:oh_no_desc_2|ui:player_logging_2|ui:unlock_at_level_no_br|ui:levels_unlocked|ui:game_rules|ui:report_player|ui:clan_joining_message|
        ui:clan_joining_title|ui:clan_msg_profanity_body|ui:clan_msg_profanity_title|ui:clan_name_length_error|ui:warn_salvage_epics_title|
        ui:warn_salvage_epics_body|ui:chat_report_harassment|ui:chat_report_profanity|ui:chat_report_nickname|ui:chat_report_other|
        ui:chat_report_dropdown_title|ui:boosts|ui:teams|ui:team_nr|ui:switch_team|ui:stats_format_plus_pct_max_hp|ui:start_battle|ui:events|ui:base|
        ui:tap_to_cast_spell|ui:autoplay|ui:autoplay_on|ui:autoplay_no_tickets|ui:let_go_to_cast_spell|ui:spell_insufficient_funds|ui:max_room|ui:super_revive|
        ui:out_of_lives_title|ui:out_of_live_desc|ui:pct_health|ui:hero_falls|ui:hero_is_back|ui:watch_ad|ui:rooms_count|ui:one_room|ui:at_once|ui:power_of|
        ui:select|ui:currency_hero_xp|ui:spin_n_time|ui:lucky_spin_title|ui:spin_boost_reset|ui:spin_x_number|ui:spin_info_title|ui:spin_wedge_probability|
        ui:free_spin|ui:tickets_refill_in|ui:currency_ticket_deadly_dungeon|ui:currency_ticket_daily_damage|ui:currency_spin_ticket|ui:remove|ui:fulfill|
        ui:level_x_from|ui:you_have|ui:created_at|ui:buy_now|ui:production_queue|ui:storage|ui:make|ui:storage_upgrade|ui:upgrade|ui:buildings_tab|
        ui:decors_tab|ui:buildings_owned|ui:close_edit_mode|ui:building_remove_title|ui:building_remove_body|ui:total_enemies_popped|ui:total_slingshots_fired|
        ui:trades_completed|ui:upgrade_to_level|ui:player_levelup_for_hero_levelup|ui:strongest_heroes|ui:feature_locked|ui:tomorrow_gift|ui:resources_needed|
        ui:tomorrow_2|ui:gather|ui:upgrade_in_progress|ui:construction_in_progress|ui:remove_in_progress|ui:production_in_progress|ui:refresh_in_progress|
        ui:haptics|ui:ready_to_evolve|ui:ready_to_collect|ui:report_player_response|ui:report_player_on_cooldown|ui:select_boosts|ui:pick_n_to_place|
        ui:pick_n_to_start|ui:pick_n|ui:pick_n_more_to_place|ui:pick_n_more_to_start|ui:pick_n_more|ui:short_format_k|ui:short_format_m|ui:short_format_b|
        ui:feature_unlock_requirements|ui:skip_for_free|ui:repair|ui:repared_x_from|ui:slingshot_to_start_battle|ui:slingshot_ready|ui:new_hero_collected|
        ui:collect_cards_to_unlock_hero|ui:format_cross|ui:format_small_cross|ui:format_plain|ui:resources_required|ui:end_of_battle|ui:rooms_completed|
        ui:room_of|ui:short_break|ui:bag_so_far|ui:fight_on|ui:leave_battle_title|ui:leave_battle|ui:leave_dungeon|ui:leave_arena|ui:until_next_time|
        ui:left_desc|ui:left_empty_desc|ui:left_match_desc|ui:fight_goes_on|ui:damage_done|ui:foe_levels_ahead|ui:foe_stronger|ui:foe_weaker|ui:own_stronger|
        ui:own_weaker|ui:heroes_are_down|ui:bring_them_back|ui:give_up|ui:emote_good_luck|ui:emote_have_fun|ui:emote_well_played|ui:emote_good_game|
        ui:emote_wow|ui:emote_oops|ui:invalid_team_heroes_count|ui:set_your_team_title|ui:set_your_team_description|ui:battle_quest_action|
        msg:cant_use_energy_stone|msg:can_not_select_hero|msg:can_not_select_spell|msg:must_select_heroes|msg:must_select_spells|msg:not_enough_funds|
        msg:product_not_available|msg:boss_defeated|msg:more_tickets_in|msg:reach_level_to_unlock_hero|msg:reach_level_to_unlock_spell|msg:event_closed|
        msg:area_unlocked|msg:join_clan_for_play|msg:event_not_live|msg:event_over_title|msg:event_over|msg:unlock_area|msg:feature_unlock|msg:not_in_build|
        msg:new_equipment|msg:no_replay_rewards|msg:level_locked|msg:coming_soon|msg:tutorial_in_progress|msg:temp_disabled|msg:unable_continue|
        msg:out_of_stones|msg:no_clan_found|msg:found_no_clan|msg:incomp_version|msg:replay_too_old|msg:clan_not_found|msg:clan_no_exists|msg:gold_spent_title|
        msg:gold_spent|msg:gems_spent_title|msg:gems_spent|msg:energy_spent_title|msg:energy_spent|msg:gold_earned_title|msg:gold_earned|msg:gems_earned_title|
        msg:gems_earned|msg:chests_opened_title|msg:chests_opened|msg:reached_level_title|msg:reached_level|msg:win_level_title|msg:win_level|
        msg:defeat_enemies_title|msg:defeat_enemies_traits|msg:defeat_enemies|msg:upgrade_hero_title|msg:upgrade_hero|msg:upgrade_spell_title|
        msg:upgrade_spell|msg:card_unlocked_title|msg:card_unlocked|msg:rank_up_skill_title|msg:rank_up_skill|msg:defeat_mega_boss_title|msg:defeat_mega_boss|
        msg:heroes_unlocked_title|msg:heroes_unlocked|msg:spells_unlocked_title|msg:spells_unlocked|msg:gc_login_failed_title|msg:gc_login_failed|
        msg:confirm_salvage_title|msg:confirm_salvage|msg:new_season_title|msg:new_season|msg:game_result_title|msg:game_result|msg:ab_test_title|
        msg:ab_test_finished|msg:ab_test_started|msg:first_purchase_title|msg:first_purchase|msg:connection_error_title|msg:connection_error|
        msg:blocked_account|msg:server_message|msg:update_required_title|msg:update_required|msg:deletion_account_title|msg:deletion_account|
        msg:new_update_title|msg:new_update|msg:maintenance|msg:download_title|msg:download|msg:game_service_failed|msg:leaderboard_reward_title|
        msg:leaderboard_reward|msg:deluxe_monthly_card_title|msg:monthly_card_title|msg:monthly_card|msg:monthly_card_last|msg:event_conversion_title|
        msg:event_conversion|msg:delayed_purchase|msg:delayed_purchase_title|msg:slow_payment_title|msg:slow_payment|msg:download_decline_title|
        msg:download_decline|msg:duplicate_payment_title|msg:duplicate_payment|msg:payment_not_completed_title|msg:payment_not_completed|
        msg:loadout_name_title|msg:loadout_name_desc|msg:buy_product_to_unlock_product|msg:unlock_area_to_unlock_product|msg:product_not_available_yet|
        msg:product_not_available_anymore|msg:buy_previous_product_to_unlock_product|msg:must_select_heroes_generic|msg:must_select_spells_generic|
        msg:playback_not_found|msg:select_share|msg:no_playbacks|msg:share_wait|msg:share_wait_notime|msg:hero_skin_set|msg:unavailable_info|
        msg:unavailable_title|msg:salvage_none_selected|msg:out_of_energy_body|msg:lose_boost_title|msg:lose_boost_info|msg:gear_element_title|
        msg:gear_element_body|msg:clan_wide_reward_for_buyer_body|msg:clan_request_accepted_title|msg:clan_request_accepted|msg:clan_request_rejected_title|
        msg:clan_request_rejected|msg:clan_promotion_title|msg:clan_promotion|msg:clan_demotion_title|msg:clan_demotion|msg:clan_request_removed_title|
        msg:clan_request_removed|msg:clan_kick_title|msg:clan_kick|msg:event_come_back_later|msg:please_wait|msg:expedition_not_completed|
        msg:no_gear_assignable|msg:empty_gear_slot|msg:no_friendly_battle_available|msg:no_gear_available|msg:no_heroes_spells|msg:no_heroes_spells_filtered|
        msg:applied_respect_filter|msg:loadout_stored|msg:first_purchase_bonus_plan_title|msg:shop_plan_activated_headline|msg:shop_plan_recurring_gems|
        msg:shop_plan_onetime_gems|msg:shop_plan_first_purchase_bonus_modal_title|msg:shop_plan_monthly_card_modal_title|msg:first_purchase_bonus_plan_body|
        msg:first_purchase_bonus_plan_last|msg:background_download|msg:low_power_title|msg:low_power_desc|msg:loadout_auto_set|msg:played_x_minutes_title|
        msg:played_x_minutes|msg:lose_spell_boost_info|msg:support_player_rename_title|msg:support_player_rename_message|msg:banned_account_cheating|
        msg:banned_account_harassment|msg:banned_account_profanity|msg:banned_account|msg:banned_duration|msg:support_clan_rename_title|
        msg:support_clan_rename_message|msg:sunset_notice_1_title|msg:sunset_notice_1_message|msg:sunset_notice_1_ok|msg:sunset_notice_2_title|
        msg:sunset_notice_2_message|msg:sunset_notice_2_ok|msg:sunset_notice_3_title|msg:sunset_notice_3_message|msg:missing_heroes_in_team|
        msg:feature_coming_soon|msg:upgrade_object_to_level|msg:not_enough_resources|msg:missing_building|msg:can_not_bought|msg:have_x_heroes_unlocked|
        msg:have_x_heroes_at_star_rank|time:day_hours|time:hours_minutes|time:minutes_seconds|time:seconds|time:day_hour_minutes|time:hour_minutes_seconds|
        time:lt_minute|time:hours|time:days|time:lt_hour|err:multiplayer_server|err:game_service|err:login|err:multiplayer_server_lost|err:access_file_server|
        err:out_of_sync|err:problem_purchase|err:purchase_not_completed|err:network_error|err:request_aborted|err:match_not_started|err:card_selection|
        err:purchase_error|err:feature_disabled|err:product_not_available|err:client_error|err:server_error|err:already_logged|err:login_temp|
        err:iap_system_unavailable|err:iap_network_error|err:empty_input_error|err:unknown_receipt_alt_button|err:unknown_receipt_message|err:error_code|
        err:iap_system_disabled|chat:profanity_detected|chat:share_playback_title|chat:share_loadout_title|chat:friendly_deleted|chat:friendly_title|
        skin:default_title|skin:default_desc|skin:pellixbluehat_title|skin:pellixbluehat_desc|skin:winterhulda_title|skin:winterhulda_desc|
        skin:festivalhulda_title|skin:festivalhulda_desc|skin:seafaringhulda_title|skin:seafaringhulda_desc|skin:goldenhulda_title|skin:goldenhulda_desc|
        skin:winterambrose_title|skin:winterambrose_desc|skin:festivalambrose_title|skin:festivalambrose_desc|skin:seafaringambrose_title|
        skin:seafaringambrose_desc|skin:goldenambrose_title|skin:goldenambrose_desc|skin:winternix_title|skin:winternix_desc|skin:festivalnix_title|
        skin:festivalnix_desc|skin:seafaringnix_title|skin:seafaringnix_desc|skin:goldennix_title|skin:goldennix_desc|skin:seafaringrolf_title|
        skin:seafaringrolf_desc|skin:winterodo_title|skin:winterodo_desc|skin:festivalodo_title|skin:festivalodo_desc|skin:seafaringodo_title|
        skin:seafaringodo_desc|skin:goldenodo_title|skin:goldenodo_desc|skin:wintertansy_title|skin:wintertansy_desc|skin:festivaltansy_title|
        skin:festivaltansy_desc|skin:seafaringtansy_title|skin:seafaringtansy_desc|skin:goldentansy_title|skin:goldentansy_desc|btn:lose_boost_yes|
        btn:lose_boost_no|inbox:clan_bonus_title|inbox:clan_bonus_message|anim:go|anim:vs|anim:get_ready|anim:times|anim:up|anim:tutorial|anim:boss_battle|
        anim:final_fight|anim:victorious|anim:complete|anim:wave|anim:waves|anim:prepare_battle|anim:incoming|anim:victory|anim:you_lost|anim:challenge_over|
        hrs:lesser_soul|hrs:regular_soul|hrs:greater_soul|hrs:grand_soul|hrs:titan_soul|hrs:quality_random|shop:value|shop:times_x|
        gameservice:loose_progress_title|gameservice:loose_progress_body|gameservice:switch_button|gameservice:gpg_login_button|gameservice:gpg_logout_button|
        gamemode:more_resources|gamemode:complete_previous_dungeon|gamemode:today
        """);

    /// <summary>
    /// Each call of Next takes the following name, so a field gets its text by its position and not
    /// by its own name. EMPTY gets "empty", the sixth field, NEWGAMES, gets "NewGames", and the
    /// last, GAMEMODE_TODAY, gets "gamemode:today". The compiler can't see a mismatch: two fields
    /// exchanged here would quietly show each other's texts. The fields are spelled like the names
    /// in capitals with an underscore for the colon, which is the way to check a pair by eye. Names
    /// and fields have to be added, removed and moved together.
    /// </summary>
    public static readonly LocalizedKey
        EMPTY = _generalTexts.Next(), ARENA_INFO_TITLE = _generalTexts.Next(), ARENA_INFO_DESCRIPTION = _generalTexts.Next(),
        CHAT_SHARE_PLAYBACK_WATCH = _generalTexts.Next(), CHAT_SHARE_PLAYBACK_VERSUS = _generalTexts.Next(), NEWGAMES = _generalTexts.Next(),
        UI_SEASON_LEADERBOARD = _generalTexts.Next(), UI_KEYS_CHEST = _generalTexts.Next(), UI_KEYS_AVAILABLE = _generalTexts.Next(),
        UI_KEYS_PLAY_TO_WIN = _generalTexts.Next(), UI_IN = _generalTexts.Next(), UI_NEXT_SEASON = _generalTexts.Next(),
        UI_COUNTDOWN_TIME_FORMAT = _generalTexts.Next(), UI_NEW_MODE_IN = _generalTexts.Next(), UI_EXPEDITIONS_TITLE = _generalTexts.Next(),
        UI_NO_EXPEDITION_STARTED = _generalTexts.Next(), UI_CLICK_TO_COLLECT = _generalTexts.Next(), UI_YES = _generalTexts.Next(),
        UI_TAP_TO_CONTINUE = _generalTexts.Next(), UI_SKIP_QUESTION = _generalTexts.Next(), UI_NO = _generalTexts.Next(), UI_OK = _generalTexts.Next(),
        UI_LOADOUT_FILTER = _generalTexts.Next(), UI_CLOUD_GAME_NOT_PAUSED = _generalTexts.Next(), UI_COLLECT = _generalTexts.Next(),
        UI_QUESTS_CAMPAIGN = _generalTexts.Next(), UI_QUESTS_WEEKLY = _generalTexts.Next(), UI_QUESTS_DAILY = _generalTexts.Next(),
        UI_QUESTS = _generalTexts.Next(), UI_SHOW_ME = _generalTexts.Next(), UI_DONE = _generalTexts.Next(), UI_DAILY_MISSIONS = _generalTexts.Next(),
        UI_COME_BACK_TOMORROW = _generalTexts.Next(), UI_DUNGEON_CLOSED_INFO = _generalTexts.Next(), UI_DUNGEON = _generalTexts.Next(),
        UI_MONDAY = _generalTexts.Next(), UI_TUESDAY = _generalTexts.Next(), UI_WEDNESDAY = _generalTexts.Next(), UI_THURSDAY = _generalTexts.Next(),
        UI_FRIDAY = _generalTexts.Next(), UI_SATURDAY = _generalTexts.Next(), UI_SUNDAY = _generalTexts.Next(), UI_DUNGEON_INFO_TITLE = _generalTexts.Next(),
        UI_DUNGEON_INFO_COMPLETE = _generalTexts.Next(), UI_DUNGEON_INFO_UPGRADE = _generalTexts.Next(), UI_DUNGEON_INFO_GOING_DEEP = _generalTexts.Next(),
        UI_DUNGEON_INFO_DAILY = _generalTexts.Next(), UI_DUNGEON_INFO_CLOSED = _generalTexts.Next(), UI_FLOOR_NUMBER = _generalTexts.Next(),
        UI_FIRST_WIN_REWARD = _generalTexts.Next(), UI_REPLAY_REWARD = _generalTexts.Next(), UI_CLOSE = _generalTexts.Next(), UI_OPEN = _generalTexts.Next(),
        UI_PLAYER_LEVEL_UP = _generalTexts.Next(), UI_REWARDS_COLON = _generalTexts.Next(), UI_PLAYER_LEVEL = _generalTexts.Next(),
        UI_REWARDS_AT_LEVEL = _generalTexts.Next(), UI_ENERGY_REFILLED = _generalTexts.Next(), UI_ENERGY_WILL_BE_REFILLED = _generalTexts.Next(),
        UI_MAX_ENERGY_INCREASED = _generalTexts.Next(), UI_MAX_ENERGY_WILL_BE_INCREASED = _generalTexts.Next(), UI_NUMBER_GEMS = _generalTexts.Next(),
        UI_NUMBER_COINS = _generalTexts.Next(), UI_CHEST = _generalTexts.Next(), UI_FEATURE_UNLOCKED = _generalTexts.Next(),
        UI_FEATURE_WILL_BE_UNLOCKED = _generalTexts.Next(), UI_SPELLS_UNLOCKED = _generalTexts.Next(), UI_SPELLS_WILL_BE_UNLOCKED = _generalTexts.Next(),
        UI_HEROES_UNLOCKED = _generalTexts.Next(), UI_HEROES_WILL_BE_UNLOCKED = _generalTexts.Next(), UI_GEMS_RANGE = _generalTexts.Next(),
        UI_COINS_RANGE = _generalTexts.Next(), UI_GEAR_COLON = _generalTexts.Next(), UI_SHARDS_COLON = _generalTexts.Next(),
        UI_ESSENCE_COLON = _generalTexts.Next(), UI_RANDOM_GEAR = _generalTexts.Next(), UI_REPLAY_REWARDS = _generalTexts.Next(),
        UI_GEAR_IN_AREA = _generalTexts.Next(), UI_POSSIBLE_REWARDS = _generalTexts.Next(), UI_TAP_TO_LEADERBOARD_HINT = _generalTexts.Next(),
        UI_CLAN_CHEST = _generalTexts.Next(), UI_INFO = _generalTexts.Next(), UI_JOIN_COMMUNITY = _generalTexts.Next(), UI_ENTER_TEXT = _generalTexts.Next(),
        UI_NOT_IN_CLAN = _generalTexts.Next(), UI_FIND_CLAN = _generalTexts.Next(), UI_CREATE_CLAN = _generalTexts.Next(),
        UI_CLANS_TITLE = _generalTexts.Next(), UI_LOCKED_FEATURE_MESSAGE = _generalTexts.Next(), UI_CLAN_SELECT_ROLE = _generalTexts.Next(),
        UI_CLAN_MEMBERS = _generalTexts.Next(), UI_CLAN_SEARCH_TITLE = _generalTexts.Next(), UI_CLAN_SEARCH_MESSAGE = _generalTexts.Next(),
        UI_NO_CLAN_FOUND_TITLE = _generalTexts.Next(), UI_NO_CLAN_FOUND_MESSAGE = _generalTexts.Next(), UI_CLAN_REFRESH_TITLE = _generalTexts.Next(),
        UI_CLAN_REFRESH_MESSAGE = _generalTexts.Next(), UI_CLAN_CREATE_TITLE = _generalTexts.Next(), UI_CLAN_NAME = _generalTexts.Next(),
        UI_CLAN_DESCRIPTION = _generalTexts.Next(), UI_CLAN_BANNER = _generalTexts.Next(), UI_BROWSE = _generalTexts.Next(),
        UI_CLAN_TYPE = _generalTexts.Next(), UI_CREATE = _generalTexts.Next(), UI_SAVE = _generalTexts.Next(), UI_CANCEL = _generalTexts.Next(),
        UI_CLAN_OPEN = _generalTexts.Next(), UI_CLAN_CLOSED = _generalTexts.Next(), UI_CLAN_EDIT_TITLE = _generalTexts.Next(),
        UI_CLAN_EXISTS_ERROR_TITLE = _generalTexts.Next(), UI_CLAN_EXISTS_ERROR_MESSAGE = _generalTexts.Next(),
        UI_CLAN_INVALID_NAME_TITLE = _generalTexts.Next(), UI_CLAN_INVALID_DESC_TITLE = _generalTexts.Next(), UI_ERROR_EMPTY = _generalTexts.Next(),
        UI_ERROR_WHITESPACE = _generalTexts.Next(), UI_ERROR_ONLY_LETTERS_NUMBERS = _generalTexts.Next(), UI_ERROR_INVALID_CHARACTERS = _generalTexts.Next(),
        UI_ERROR_CONTAINS_PROFANITY = _generalTexts.Next(), UI_CLAN_FUNDS_ERROR_TITLE = _generalTexts.Next(),
        UI_CLAN_FUNDS_ERROR_MESSAGE = _generalTexts.Next(), UI_CLAN_MESSAGE_REACHED_LEVEL = _generalTexts.Next(),
        UI_CLAN_MESSAGE_COMPLETED_AREA = _generalTexts.Next(), UI_CLAN_MESSAGE_COMPLETED_FLOOR = _generalTexts.Next(),
        UI_CLAN_MESSAGE_GOT_HERO = _generalTexts.Next(), UI_CLAN_MESSAGE_GOT_SPELL = _generalTexts.Next(),
        UI_CLAN_MESSAGE_REACHED_TROPHIES = _generalTexts.Next(), UI_CLAN_MESSAGE_JOINED = _generalTexts.Next(), UI_CLAN_MESSAGE_LEFT = _generalTexts.Next(),
        UI_CLAN_ROLE_MEMBER = _generalTexts.Next(), UI_CLAN_ROLE_ELDER = _generalTexts.Next(), UI_CLAN_ROLE_LEADER = _generalTexts.Next(),
        UI_CLAN_ROLE_CO_LEADER = _generalTexts.Next(), UI_CLAN_ROLE_NOT_MEMBER = _generalTexts.Next(), UI_CLAN_TRANSFER_LEADER_TITLE = _generalTexts.Next(),
        UI_CLAN_TRANSFER_LEADER_MESSAGE = _generalTexts.Next(), UI_ACCEPT = _generalTexts.Next(), UI_CLAN_NEW_ROLE = _generalTexts.Next(),
        UI_CLAN_CURRENT_ROLE = _generalTexts.Next(), UI_CLAN_REQUESTS_TITLE = _generalTexts.Next(), UI_CLAN_NO_REQUESTS = _generalTexts.Next(),
        UI_ACCEPT_ALL = _generalTexts.Next(), UI_DELETE = _generalTexts.Next(), UI_CLAN_NOT_FOUND_TITLE = _generalTexts.Next(),
        UI_CLAN_NOT_FOUND_MESSAGE = _generalTexts.Next(), UI_CLAN_STATS_INFO = _generalTexts.Next(), UI_CLAN_ACCEPT_JOIN = _generalTexts.Next(),
        UI_CLAN_CANCEL_JOIN = _generalTexts.Next(), UI_CLAN_REQUEST_JOIN = _generalTexts.Next(), UI_CLAN_ENABLE_JOIN_TITLE = _generalTexts.Next(),
        UI_CLAN_CLOSED_MESSAGE = _generalTexts.Next(), UI_REQUESTS = _generalTexts.Next(), UI_EDIT = _generalTexts.Next(), UI_LEAVE = _generalTexts.Next(),
        UI_CLAN_IS_FULL_TITLE = _generalTexts.Next(), UI_CLAN_IS_FULL_MESSAGE = _generalTexts.Next(), UI_CLAN_JOIN_REQUEST_TITLE = _generalTexts.Next(),
        UI_CLAN_JOIN_REQUEST_MESSAGE = _generalTexts.Next(), UI_CLAN_DELETE_TITLE = _generalTexts.Next(), UI_CLAN_DELETE_MESSAGE = _generalTexts.Next(),
        UI_CLAN_LEAVING_LEADER_TITLE = _generalTexts.Next(), UI_CLAN_LEAVING_LEADER_MESSAGE = _generalTexts.Next(),
        UI_CLAN_REQUEST_SENT_TITLE = _generalTexts.Next(), UI_CLAN_REQUEST_SENT_MESSAGE = _generalTexts.Next(), UI_THIS_WEEK = _generalTexts.Next(),
        UI_LAST_WEEK = _generalTexts.Next(), UI_RULES = _generalTexts.Next(), UI_TOTAL_WINS = _generalTexts.Next(),
        UI_CLAN_TOTALIZER_RULES = _generalTexts.Next(), UI_CLAN_TALLYING_TITLE = _generalTexts.Next(), UI_CLAN_TALLYING_MESSAGE = _generalTexts.Next(),
        UI_ACCEPTED = _generalTexts.Next(), UI_DELETED = _generalTexts.Next(), UI_INBOX_EMPTY = _generalTexts.Next(), UI_INBOX_TITLE = _generalTexts.Next(),
        UI_EXPIRED = _generalTexts.Next(), UI_GEARS = _generalTexts.Next(), UI_ESSENCES = _generalTexts.Next(), UI_STONES = _generalTexts.Next(),
        UI_GEARS_DESCRIPTION = _generalTexts.Next(), UI_GEAR_TYPE = _generalTexts.Next(), UI_RARITY = _generalTexts.Next(), UI_SORT_BY = _generalTexts.Next(),
        UI_TOGGLE_VIEW = _generalTexts.Next(), UI_NO_GEAR = _generalTexts.Next(), UI_ALL = _generalTexts.Next(), UI_SORT_BY_TYPE = _generalTexts.Next(),
        UI_SORT_BY_NAME = _generalTexts.Next(), UI_SORT_BY_LEVEL = _generalTexts.Next(), UI_SORT_BY_RARITY = _generalTexts.Next(),
        UI_SORT_BY_NEW = _generalTexts.Next(), UI_SORT_BY_EQUIPPED = _generalTexts.Next(), UI_NEW = _generalTexts.Next(),
        UI_GEAR_LEVEL_NUMBER = _generalTexts.Next(), UI_ESSENCES_DESCRIPTION = _generalTexts.Next(), UI_STONES_DESCRIPTION = _generalTexts.Next(),
        UI_JOIN = _generalTexts.Next(), UI_LEVEL_UP = _generalTexts.Next(), UI_SALVAGE = _generalTexts.Next(), UI_GEAR_TITLE = _generalTexts.Next(),
        UI_UNEQUIP = _generalTexts.Next(), UI_UNEQUIP_ALL = _generalTexts.Next(), UI_EQUIP = _generalTexts.Next(),
        UI_GEAR_LEVEL_UP_TITLE = _generalTexts.Next(), UI_COST = _generalTexts.Next(), UI_MAX_LEVEL = _generalTexts.Next(),
        UI_SALVAGE_RESULT = _generalTexts.Next(), UI_GEAR_SALVAGE_TITLE = _generalTexts.Next(), UI_CLOUD_GAMES_TITLE = _generalTexts.Next(),
        UI_CLOUD_GAMES_DESC1 = _generalTexts.Next(), UI_CLOUD_GAMES_DESC2 = _generalTexts.Next(), UI_QUIT = _generalTexts.Next(),
        UI_WANT_TO_QUIT = _generalTexts.Next(), UI_MULTIPLE_ACCOUNTS_TITLE = _generalTexts.Next(), UI_MULTIPLE_ACCOUNTS_DESC = _generalTexts.Next(),
        UI_GUEST_COLON = _generalTexts.Next(), UI_GAME_CENTER_COLON = _generalTexts.Next(), UI_KEEP_GUEST = _generalTexts.Next(),
        UI_KEEP_GAME_CENTER = _generalTexts.Next(), UI_LEVEL_AND_HEROES_COUNT = _generalTexts.Next(), UI_GOOGLE_PLAY = _generalTexts.Next(),
        UI_GAME_CENTER = _generalTexts.Next(), UI_SELECT_CLAN_BANNER = _generalTexts.Next(), UI_RATE_GAME_TITLE = _generalTexts.Next(),
        UI_RATE_GAME_DESC = _generalTexts.Next(), UI_LOVE_IT = _generalTexts.Next(), UI_RESOURCES = _generalTexts.Next(), UI_CARDS = _generalTexts.Next(),
        UI_OUT_OF_ENERGY_TITLE = _generalTexts.Next(), UI_OUT_OF_ENERGY_DESC = _generalTexts.Next(), UI_EXTRA_STONE_DESC = _generalTexts.Next(),
        UI_USE_ENERGY_STONE = _generalTexts.Next(), UI_FAVORITE_HEROES_TITLE = _generalTexts.Next(), UI_FAVORITE_HEROES_DESC = _generalTexts.Next(),
        UI_MOST_USED = _generalTexts.Next(), UI_MIN_CLAN_CONTRIBUTION = _generalTexts.Next(), UI_YOUR_SCORE = _generalTexts.Next(),
        UI_YOUR_RANK = _generalTexts.Next(), UI_CLAN_SCORE = _generalTexts.Next(), UI_CLAN_RANK = _generalTexts.Next(), UI_PAYOUTS = _generalTexts.Next(),
        UI_CLOSED_LEADERBOARD = _generalTexts.Next(), UI_PREVIOUS_SEASON_TOP_3 = _generalTexts.Next(), UI_VIEW = _generalTexts.Next(),
        UI_CLAN = _generalTexts.Next(), UI_SOLO = _generalTexts.Next(), UI_TOTAL_SCORE = _generalTexts.Next(), UI_MEMBER_CONTRIBUTION = _generalTexts.Next(),
        UI_USE = _generalTexts.Next(), UI_STONE = _generalTexts.Next(), UI_NEW_HERO_FOUND = _generalTexts.Next(), UI_NEW_SPELL_FOUND = _generalTexts.Next(),
        UI_REWARD = _generalTexts.Next(), UI_CONCEDE_DEFEAT = _generalTexts.Next(), UI_USE_RESURRECTION_STONE = _generalTexts.Next(),
        UI_DEFEAT_DESC = _generalTexts.Next(), UI_DEFEAT = _generalTexts.Next(), UI_CONTINUE = _generalTexts.Next(), UI_YOU_WON = _generalTexts.Next(),
        UI_YOU_LOST = _generalTexts.Next(), UI_VICTORY = _generalTexts.Next(), UI_LOSS = _generalTexts.Next(), UI_NEXT = _generalTexts.Next(),
        UI_TRY_AGAIN = _generalTexts.Next(), UI_TOWER_DESTROYED = _generalTexts.Next(), UI_FIRST_HIT = _generalTexts.Next(),
        UI_FIRST_PLAY_TODAY = _generalTexts.Next(), UI_TOWER_HEALTH_LEFT = _generalTexts.Next(), UI_DAMAGE = _generalTexts.Next(),
        UI_WAVE_SUMMARY = _generalTexts.Next(), UI_RESULTS = _generalTexts.Next(), UI_ENEMIES_DEFEATED = _generalTexts.Next(),
        UI_HEALTH_BONUS = _generalTexts.Next(), UI_TIME_BONUS = _generalTexts.Next(), UI_RESURRECTION_PENALTY = _generalTexts.Next(),
        UI_NEW_PERSONAL_BEST = _generalTexts.Next(), UI_KEY_REWARD = _generalTexts.Next(), UI_TOTAL = _generalTexts.Next(), UI_BACK = _generalTexts.Next(),
        UI_AREA_KEY_EXHAUSTED = _generalTexts.Next(), UI_WAVE_FAILED = _generalTexts.Next(), UI_WAVE_COMPLETED = _generalTexts.Next(),
        UI_WAVE_REPLAYED = _generalTexts.Next(), UI_BATTLE_OVER = _generalTexts.Next(), UI_SYNERGIES = _generalTexts.Next(),
        UI_POWER_NUMBER = _generalTexts.Next(), UI_STRONG = _generalTexts.Next(), UI_SUPERIOR = _generalTexts.Next(), UI_HEROES = _generalTexts.Next(),
        UI_SPELLS = _generalTexts.Next(), UI_SORT_BY_ROLE = _generalTexts.Next(), UI_SORT_BY_ELEMENT = _generalTexts.Next(),
        UI_SORT_BY_UNLOCK = _generalTexts.Next(), UI_SORT_BY_COST = _generalTexts.Next(), UI_PLAY = _generalTexts.Next(),
        UI_HERO_LEVEL_PLUS_6 = _generalTexts.Next(), UI_HERO_LEVEL_PLUS_3 = _generalTexts.Next(), UI_NO_LEADER_IN_TEAM = _generalTexts.Next(),
        UI_ELEMENT_DUNGEON_FLOOR = _generalTexts.Next(), UI_ELEMENT_DUNGEON = _generalTexts.Next(), UI_LEADERBOARDS = _generalTexts.Next(),
        UI_STARTING_WAVE = _generalTexts.Next(), UI_NEXT_TARGET_WAVE = _generalTexts.Next(), UI_PERSONAL_BEST = _generalTexts.Next(),
        UI_WAVE_ATTACK_RULES = _generalTexts.Next(), UI_MEGA_BOSS_RULES = _generalTexts.Next(), UI_SETTINGS = _generalTexts.Next(),
        UI_SOUND = _generalTexts.Next(), UI_MUSIC = _generalTexts.Next(), UI_LOGOUT = _generalTexts.Next(), UI_DISCORD = _generalTexts.Next(),
        UI_SUPPORT = _generalTexts.Next(), UI_REPLAY_TUTORIAL_LEVEL = _generalTexts.Next(), UI_END_LEVEL_DEV = _generalTexts.Next(),
        UI_END_LEVEL = _generalTexts.Next(), UI_REPORT_BAD_FRAMERATE = _generalTexts.Next(), UI_HELP_DESK = _generalTexts.Next(),
        UI_REPORT_ISSUE = _generalTexts.Next(), UI_ADVANCED = _generalTexts.Next(), UI_SUPPORT_ID = _generalTexts.Next(),
        UI_SHOW_REQUEST_LIST = _generalTexts.Next(), UI_LOWRES_GFX = _generalTexts.Next(), UI_ALTERNATIVE_PROTOCOL = _generalTexts.Next(),
        UI_EFFECT_FLOATING_TEXT = _generalTexts.Next(), UI_IMMUNITY_FLOATING_TEXT = _generalTexts.Next(), UI_ICON_ON_HERO_PORTRAIT = _generalTexts.Next(),
        UI_ICON_ON_HEALTH_BARS = _generalTexts.Next(), UI_NOT_FOUND = _generalTexts.Next(), UI_SPECIAL_REQUIREMENTS = _generalTexts.Next(),
        UI_UNLOCK_AT_LEVEL = _generalTexts.Next(), UI_YOU_GOT = _generalTexts.Next(), UI_NEW_HERO_UNLOCKED = _generalTexts.Next(),
        UI_NEW_SPELL_UNLOCKED = _generalTexts.Next(), UI_READY_TO_LEVEL_UP = _generalTexts.Next(), UI_ESSENCE = _generalTexts.Next(),
        UI_ELEMENT_ESSENCE = _generalTexts.Next(), UI_RARITY_GEAR_WITH_NAME = _generalTexts.Next(), UI_GEMS = _generalTexts.Next(),
        UI_ENERGY = _generalTexts.Next(), UI_KEYS = _generalTexts.Next(), UI_COINS = _generalTexts.Next(), UI_GOLD = _generalTexts.Next(),
        UI_RARITY_HERO_WITH_NAME = _generalTexts.Next(), UI_RARITY_SPELL_WITH_NAME = _generalTexts.Next(), UI_UNKNOWN = _generalTexts.Next(),
        UI_RARITY_SHARDS = _generalTexts.Next(), UI_RARITY_GEAR_SHARDS = _generalTexts.Next(), UI_YOUR_GOLD = _generalTexts.Next(),
        UI_YOUR_GEMS = _generalTexts.Next(), UI_YOUR_TIMED_CURRENCY = _generalTexts.Next(), UI_YOUR_STONES = _generalTexts.Next(),
        UI_YOUR_ENERGY = _generalTexts.Next(), UI_LEVEL_NUMBER = _generalTexts.Next(), UI_YOUR_SHARDS = _generalTexts.Next(),
        UI_STOCK_NUMBER = _generalTexts.Next(), UI_SHOP = _generalTexts.Next(), UI_PACKS = _generalTexts.Next(), UI_SPECIAL_DEALS = _generalTexts.Next(),
        UI_MONTHLY_CARDS = _generalTexts.Next(), UI_FIRST_PURCHASE = _generalTexts.Next(), UI_BONUS = _generalTexts.Next(),
        UI_PURCHASE_BONUS = _generalTexts.Next(), UI_DAILY_DEALS_DESC = _generalTexts.Next(), UI_PURCHASABLE_NUMBER = _generalTexts.Next(),
        UI_BOUGHT = _generalTexts.Next(), UI_FREE = _generalTexts.Next(), UI_MONTHLY_CARD = _generalTexts.Next(), UI_PURCHASE_REWARD = _generalTexts.Next(),
        UI_DAILY_REWARD = _generalTexts.Next(), UI_TOTAL_REWARD = _generalTexts.Next(), UI_INACTIVE = _generalTexts.Next(),
        UI_NUMBER_DAYS = _generalTexts.Next(), UI_DELUXE_MONTHLY_CARD = _generalTexts.Next(), UI_MONTHLY_PLANS_INSTRUCTION = _generalTexts.Next(),
        UI_NO_PACKS = _generalTexts.Next(), UI_DAILY_DEALS = _generalTexts.Next(), UI_WEEKLY_DEALS = _generalTexts.Next(),
        UI_MONTHLY_DEALS = _generalTexts.Next(), UI_WEEKLY_DEALS_DESC = _generalTexts.Next(), UI_COLLECTED = _generalTexts.Next(),
        UI_PURCHASED = _generalTexts.Next(), UI_CHESTS = _generalTexts.Next(), UI_IMAGE = _generalTexts.Next(), UI_FRAME = _generalTexts.Next(),
        UI_EDIT_PLAYER_ICON = _generalTexts.Next(), UI_SET_ICON = _generalTexts.Next(), UI_CURRENTLY_OWNED = _generalTexts.Next(),
        UI_NEW_HERO = _generalTexts.Next(), UI_NEW_SPELL = _generalTexts.Next(), UI_SKILL_UNLOCKED = _generalTexts.Next(), UI_INVATE = _generalTexts.Next(),
        UI_DEMOTE = _generalTexts.Next(), UI_PROMOTE = _generalTexts.Next(), UI_KICK = _generalTexts.Next(), UI_PLAYED_SINCE = _generalTexts.Next(),
        UI_LEVELS_COMPLETED = _generalTexts.Next(), UI_LAST_LOGIN = _generalTexts.Next(), UI_ACCOUNT_BANNED = _generalTexts.Next(),
        UI_STRONGEST_HERO = _generalTexts.Next(), UI_STRONGEST_SPELL = _generalTexts.Next(), UI_REWARDS = _generalTexts.Next(),
        UI_LEVEL_BIGGER_NUMBER = _generalTexts.Next(), UI_EVENT_SHOP_INFO = _generalTexts.Next(), UI_EVENT_SHOP = _generalTexts.Next(),
        UI_SPENDER_BONUS = _generalTexts.Next(), UI_SEE_ALL_REWARDS = _generalTexts.Next(), UI_SPENT = _generalTexts.Next(), UI_POINTS = _generalTexts.Next(),
        UI_TAP_TO_COLLECT = _generalTexts.Next(), UI_SOLD_OUT = _generalTexts.Next(), UI_OWNED = _generalTexts.Next(), UI_NR_AVAILABLE = _generalTexts.Next(),
        UI_NEW_PLAYER_BONUS = _generalTexts.Next(), UI_NEW_BONUS_INFO = _generalTexts.Next(), UI_DAY_NR = _generalTexts.Next(), UI_HERO = _generalTexts.Next(),
        UI_SPELL_CARD = _generalTexts.Next(), UI_GEAR = _generalTexts.Next(), UI_SELECT_SKIN = _generalTexts.Next(), UI_TICKETS_OWNED = _generalTexts.Next(),
        UI_BOSS_LIST = _generalTexts.Next(), UI_MEGA_BOSSES = _generalTexts.Next(), UI_NUMBER_HP = _generalTexts.Next(),
        UI_LOOKING_FOR_PLAYER = _generalTexts.Next(), UI_STOP_MATCHMAKING = _generalTexts.Next(), UI_MATCHMAKING = _generalTexts.Next(),
        UI_WAITING_TO_START = _generalTexts.Next(), UI_CONNECTING_TO_MATCH = _generalTexts.Next(), UI_TIMED_CURRENCY_NUMBER = _generalTexts.Next(),
        UI_ELEMENTAL_AND_NAME = _generalTexts.Next(), UI_HEALTH = _generalTexts.Next(), UI_DEFENSE = _generalTexts.Next(),
        UI_PROTECTION = _generalTexts.Next(), UI_CRIT_CHANCE = _generalTexts.Next(), UI_CRIT_DAMAGE = _generalTexts.Next(),
        UI_ATTACK_TYPE = _generalTexts.Next(), UI_RANGE = _generalTexts.Next(), UI_ATTACK_SPEED = _generalTexts.Next(), UI_HERO_POWER = _generalTexts.Next(),
        UI_SKILLS = _generalTexts.Next(), UI_ENEMY_INFO_COMMING_SOON = _generalTexts.Next(), UI_UNCOLLECTED_HEROES = _generalTexts.Next(),
        UI_YOUR_HEROES = _generalTexts.Next(), UI_UNCLOLLECTED_SPELLS = _generalTexts.Next(), UI_YOUR_SPELLS = _generalTexts.Next(),
        UI_ENEMIES = _generalTexts.Next(), UI_TARGET = _generalTexts.Next(), UI_TARGET_CAP = _generalTexts.Next(), UI_RADIUS = _generalTexts.Next(),
        UI_ANGLE = _generalTexts.Next(), UI_DAMAGE_PER_SECOND = _generalTexts.Next(), UI_HEALING = _generalTexts.Next(),
        UI_HEALING_PER_SECOND = _generalTexts.Next(), UI_DURATION = _generalTexts.Next(), UI_EFFECT = _generalTexts.Next(),
        UI_SUMMON_LEVEL = _generalTexts.Next(), UI_SUMMON_COUNT = _generalTexts.Next(), UI_SUMMON_DURATION = _generalTexts.Next(),
        UI_KNOCKBACK = _generalTexts.Next(), UI_GAIN_CHARGE = _generalTexts.Next(), UI_SIDE_EFFECT_FOR_SEC = _generalTexts.Next(),
        UI_SIDE_EFFECT_FOR_SECONDS = _generalTexts.Next(), UI_ACTIVATE_SKILL = _generalTexts.Next(), UI_MAX_RANK = _generalTexts.Next(),
        UI_RANK_UP = _generalTexts.Next(), UI_ACTIVATION_COST = _generalTexts.Next(), UI_RANK_UP_COST = _generalTexts.Next(),
        UI_UNLOCKS_AT_HERO_LEVEL = _generalTexts.Next(), UI_ACTIVATE_PREVIOUS_SKILL = _generalTexts.Next(), UI_RANK_NUMBER = _generalTexts.Next(),
        UI_EFFECTS = _generalTexts.Next(), UI_STATS_FORMAT_SEC = _generalTexts.Next(), UI_STATS_FORMAT_PP = _generalTexts.Next(),
        UI_STATS_FORMAT_PCT = _generalTexts.Next(), UI_STATS_FORMAT_PLUS_PP = _generalTexts.Next(), UI_STATS_FORMAT_PLUS_PCT = _generalTexts.Next(),
        UI_STATS_FORMAT_PLUS_SEC = _generalTexts.Next(), UI_STATS_FORMAT_PLUS = _generalTexts.Next(), UI_NUMBER_SET = _generalTexts.Next(),
        UI_TRIGGER_TIMES = _generalTexts.Next(), UI_TRIGGER_COOLDOWN = _generalTexts.Next(), UI_TRIGGER_CHANCE = _generalTexts.Next(),
        UI_TRIGGER_THRESHOLD = _generalTexts.Next(), UI_LIVE = _generalTexts.Next(), UI_COMING_SOON = _generalTexts.Next(),
        UI_HAS_ENDED = _generalTexts.Next(), UI_NEW_EVENT_COMMING = _generalTexts.Next(), UI_STARTING_IN = _generalTexts.Next(),
        UI_ARENA = _generalTexts.Next(), UI_BETA_TEST = _generalTexts.Next(), UI_ARENA_TROPHIES = _generalTexts.Next(), UI_LEADERBOARD = _generalTexts.Next(),
        UI_RANK = _generalTexts.Next(), UI_ELEMENTAL_DUNGEON = _generalTexts.Next(), UI_TODAY = _generalTexts.Next(), UI_TOMORROW = _generalTexts.Next(),
        UI_PICK_DAILY_REWARD = _generalTexts.Next(), UI_PICK_BOXES = _generalTexts.Next(), UI_NO_CLAN = _generalTexts.Next(), UI_VALUE = _generalTexts.Next(),
        UI_START_GAME = _generalTexts.Next(), UI_EULA_TERMS = _generalTexts.Next(), UI_EULA_PRIVACY = _generalTexts.Next(),
        UI_LOGGING_IN = _generalTexts.Next(), UI_PLAYER_LOGGING = _generalTexts.Next(), UI_PLAYER_LOGGING_DEV = _generalTexts.Next(),
        UI_GET_REWARD = _generalTexts.Next(), UI_YOU_FAILED = _generalTexts.Next(), UI_MENU = _generalTexts.Next(), UI_LOADING = _generalTexts.Next(),
        UI_NUMBER_HERO = _generalTexts.Next(), UI_NUMBER_SPELL = _generalTexts.Next(), UI_OPEN_GAME_CENTER = _generalTexts.Next(),
        UI_RESTART = _generalTexts.Next(), UI_RETRY = _generalTexts.Next(), UI_UPDATE = _generalTexts.Next(), UI_CREATE_GUEST = _generalTexts.Next(),
        UI_GOOGLE_PLAY_GAMES = _generalTexts.Next(), UI_DUMMY_GAME_SERVICE = _generalTexts.Next(), UI_GUEST_GAME_SERVICE = _generalTexts.Next(),
        UI_SALVAGE_GEAR = _generalTexts.Next(), UI_PLUS_XP = _generalTexts.Next(), UI_STAGE = _generalTexts.Next(), UI_NEXT_COLON = _generalTexts.Next(),
        UI_CAMPAIGN = _generalTexts.Next(), UI_BATTLE = _generalTexts.Next(), UI_ITEMS = _generalTexts.Next(), UI_AVAILABLE_IN = _generalTexts.Next(),
        UI_DEAL_ENDS_IN = _generalTexts.Next(), UI_ENDS_IN = _generalTexts.Next(), UI_DUNGEON_CLOSES_IN = _generalTexts.Next(),
        UI_NO_EVENT = _generalTexts.Next(), UI_NEW_DEALS_IN = _generalTexts.Next(), UI_REFRESHES_IN = _generalTexts.Next(),
        UI_COMPLETED = _generalTexts.Next(), UI_EXPIRE_IN = _generalTexts.Next(), UI_ERROR = _generalTexts.Next(), UI_MORE_TICKETS_IN = _generalTexts.Next(),
        UI_TRIGGER_EVERY_TIMES = _generalTexts.Next(), UI_PLUS_N_IN = _generalTexts.Next(), UI_SHOW_TOS = _generalTexts.Next(),
        UI_NO_PRICE_FOUND = _generalTexts.Next(), UI_UPDATING = _generalTexts.Next(), UI_DOWNLOAD = _generalTexts.Next(), UI_EXIT_GAME = _generalTexts.Next(),
        UI_SHOW_LICENSES = _generalTexts.Next(), UI_TITLE_NOTICE = _generalTexts.Next(), UI_TAP_FOR_DETAILS = _generalTexts.Next(),
        UI_DEAL_ENDED = _generalTexts.Next(), UI_STATS_TWO_SIDE_EFFECTS = _generalTexts.Next(), UI_SHOW_PRIVACY = _generalTexts.Next(),
        UI_BOT_BATTLES = _generalTexts.Next(), UI_OPPONENTS_TITLE = _generalTexts.Next(), UI_NEXT_OPPONENT = _generalTexts.Next(),
        UI_BOT_BATTLE_RULES = _generalTexts.Next(), UI_MULTI_SALVAGE = _generalTexts.Next(), UI_CONFIRM_SALVAGE = _generalTexts.Next(),
        UI_MULTI_SALVAGE_SELECT_ALL = _generalTexts.Next(), UI_MULTI_SALVAGE_SELECTED = _generalTexts.Next(), UI_FRIENDLY_BATTLE_TITLE = _generalTexts.Next(),
        UI_FRIENDLY_CREATE = _generalTexts.Next(), UI_FRIENDLY_AUTO_JOIN = _generalTexts.Next(), UI_ARENA_TIME_SINCE = _generalTexts.Next(),
        UI_ARENA_HISTORY_TITLE = _generalTexts.Next(), UI_FRIENDLY_WANT_TO_PLAY = _generalTexts.Next(), UI_FRIENDLY_SUBTITLE = _generalTexts.Next(),
        UI_FRIENDLY_BUTTON = _generalTexts.Next(), UI_NO_MATCHES_FOUND = _generalTexts.Next(), UI_TAB_LOADOUTS = _generalTexts.Next(),
        UI_TAB_PLAYBACKS = _generalTexts.Next(), UI_NO_LOADOUTS_FOUND = _generalTexts.Next(), UI_BATTLE_HISTORY = _generalTexts.Next(),
        UI_TIME_REMAINING = _generalTexts.Next(), UI_DEFEAT_LOWER = _generalTexts.Next(), UI_FRIENDLY_MATCH_LIST_TITLE = _generalTexts.Next(),
        UI_PRODUCT_IN_BONUS = _generalTexts.Next(), UI_PRODUCT_UNAVAILABLE = _generalTexts.Next(), UI_PRODUCT_EVENT_SHOP = _generalTexts.Next(),
        UI_PRODUCT_IN_PACK = _generalTexts.Next(), UI_SET_HERO_SKIN = _generalTexts.Next(), UI_SKIN = _generalTexts.Next(),
        UI_SKIN_CHANGE = _generalTexts.Next(), UI_BEGINNER_TIER = _generalTexts.Next(), UI_PRO_TIER = _generalTexts.Next(),
        UI_GLOBAL_TIER = _generalTexts.Next(), UI_CLAN_SEARCH = _generalTexts.Next(), UI_LEVEL_BOOST_NUMBER = _generalTexts.Next(),
        UI_LEVEL_BOOST_INSPECT = _generalTexts.Next(), UI_ARMOR = _generalTexts.Next(), UI_CLAN_LEAVING_TITLE = _generalTexts.Next(),
        UI_CLAN_LEAVING_MESSAGE = _generalTexts.Next(), UI_GET_ENERGY = _generalTexts.Next(), UI_CHEST_PERMANENT_BOOST = _generalTexts.Next(),
        UI_CASTLE_HEALTH_LEFT = _generalTexts.Next(), UI_HERO_DEATHS = _generalTexts.Next(), UI_SPEED_UP_BOOST = _generalTexts.Next(),
        UI_BASIC_ESSENCE_BOOST = _generalTexts.Next(), UI_ALL_SHARD_BOOST = _generalTexts.Next(), UI_GOLD_BOOST = _generalTexts.Next(),
        UI_NO_HEROES = _generalTexts.Next(), UI_ELEMENT_FILTER = _generalTexts.Next(), UI_ROLE_FILTER = _generalTexts.Next(),
        UI_INTERMEDIATE_TIER = _generalTexts.Next(), UI_EXPERT_TIER = _generalTexts.Next(), UI_CLAN_DAILY_MSG = _generalTexts.Next(),
        UI_CLAN_MESSAGE_CLAN_WIDE_REWARD_GENERIC = _generalTexts.Next(), UI_CLAN_BONUS = _generalTexts.Next(), UI_CLAN_BONUS_UPPERCASE = _generalTexts.Next(),
        UI_CLAN_BONUS_BADGE_DESCRIPTION = _generalTexts.Next(), UI_CLAN_BONUS_BADGE_NON_BUYER_DESCRIPTION = _generalTexts.Next(),
        UI_EVENT_SHOP_INFO_BODY = _generalTexts.Next(), UI_EVENT_SHOP_INFO_TITLE = _generalTexts.Next(), UI_EVENT_SHOP_EC_CONV = _generalTexts.Next(),
        UI_EVENT_SHOP_GEM_CONV = _generalTexts.Next(), UI_EVENT_SHOP_COIN_CONV = _generalTexts.Next(), UI_EVENT_SHOP_INFO_GEMS = _generalTexts.Next(),
        UI_EVENT_SHOP_INFO_GEMS_COINS = _generalTexts.Next(), UI_NEW_PLAYER_TIER = _generalTexts.Next(), UI_ENERGY_REFILL = _generalTexts.Next(),
        UI_ICON_TITLE = _generalTexts.Next(), UI_ICON_FRAME_TITLE = _generalTexts.Next(), UI_HERO_SKIN_FULL_NAME = _generalTexts.Next(),
        UI_FALLBACK_BANNER_DESC = _generalTexts.Next(), UI_CLAN_ROLE_NOVICE = _generalTexts.Next(), UI_CLAN_ROLE_CAPTAIN = _generalTexts.Next(),
        UI_WARN_PURCHASE_MAX_LEVEL_TITLE = _generalTexts.Next(), UI_WARN_PURCHASE_MAX_LEVEL_DESC = _generalTexts.Next(),
        UI_WARN_PURCHASE_DUPLICATE_COSMETIC_TITLE = _generalTexts.Next(), UI_WARN_PURCHASE_DUPLICATE_COSMETIC_DESC = _generalTexts.Next(),
        UI_PURCHASE = _generalTexts.Next(), UI_LEADERBOARDS_EMPTY = _generalTexts.Next(), UI_ENDED_AT = _generalTexts.Next(),
        UI_EC_LEADERBOARD = _generalTexts.Next(), UI_COMMON_HERO_CARDS = _generalTexts.Next(), UI_RARE_HERO_CARDS = _generalTexts.Next(),
        UI_EPIC_HERO_CARDS = _generalTexts.Next(), UI_COMMON_SPELL_CARDS = _generalTexts.Next(), UI_RARE_SPELL_CARDS = _generalTexts.Next(),
        UI_EPIC_SPELL_CARDS = _generalTexts.Next(), UI_JOIN_FAIL_ALREADY_IN_CLAN = _generalTexts.Next(), UI_CUSTOM_LOADOUT = _generalTexts.Next(),
        UI_COMMON_GEAR = _generalTexts.Next(), UI_RARE_GEAR = _generalTexts.Next(), UI_EPIC_GEAR = _generalTexts.Next(), UI_AUTO_ON = _generalTexts.Next(),
        UI_AUTO_OFF = _generalTexts.Next(), UI_GAMESPEED_1X = _generalTexts.Next(), UI_GAMESPEED_2X = _generalTexts.Next(),
        UI_CLAN_MESSAGE = _generalTexts.Next(), UI_AUTO_EQUIP = _generalTexts.Next(), UI_NEW_MISSIONS_IN = _generalTexts.Next(),
        UI_BROWSE_LOADOUTS = _generalTexts.Next(), UI_SAVE_TO_SLOT = _generalTexts.Next(), UI_USE_LOADOUT = _generalTexts.Next(),
        UI_SHARE = _generalTexts.Next(), UI_WAVE_NUMBER = _generalTexts.Next(), UI_DIFFICULTY = _generalTexts.Next(), UI_SHOW_PLAYBACKS = _generalTexts.Next(),
        UI_TAP_TO_OPEN = _generalTexts.Next(), UI_RECONNECTING = _generalTexts.Next(), UI_RECALL = _generalTexts.Next(), UI_HERO_SOULS = _generalTexts.Next(),
        UI_DEEPER_DUNGEON_FLOOR = _generalTexts.Next(), UI_SPECIAL_SOULS = _generalTexts.Next(), UI_SOUL_ACTIVATED = _generalTexts.Next(),
        UI_SOUL_TIER = _generalTexts.Next(), UI_SOUL_TIER_MAX = _generalTexts.Next(), UI_SOUL_CAPTURE_FOR = _generalTexts.Next(),
        UI_AFFINITY_GAINED = _generalTexts.Next(), UI_SOUL_SELECT_CAPTURE = _generalTexts.Next(), UI_SOUL_RELEASE = _generalTexts.Next(),
        UI_SOUL_CAPTURE = _generalTexts.Next(), UI_SOUL_ACTIVATE = _generalTexts.Next(), UI_SOUL_ACTIVATE_IN_HERO = _generalTexts.Next(),
        UI_HERO_SOUL = _generalTexts.Next(), UI_SOUL_SLOTS_EXPANSION = _generalTexts.Next(), UI_NO_SOULS_OWNED = _generalTexts.Next(),
        UI_SOUL_REMOVE_TITLE = _generalTexts.Next(), UI_SOUL_REMOVE_BODY = _generalTexts.Next(), UI_SOUL_AFFINITY = _generalTexts.Next(),
        UI_ACTIVATED_SOULS = _generalTexts.Next(), UI_MAX_TIER = _generalTexts.Next(), UI_SET_CLAN_MESSAGE_TITLE = _generalTexts.Next(),
        UI_SET_CLAN_MESSAGE = _generalTexts.Next(), UI_MATCH_FULL = _generalTexts.Next(), UI_QUIT_GAME = _generalTexts.Next(),
        UI_REMOVE_SOUL = _generalTexts.Next(), UI_SOUL_CAPTURE_SMALL = _generalTexts.Next(), UI_SOUL_CAPTURE_MEDIUM = _generalTexts.Next(),
        UI_SOUL_CAPTURE_LARGE = _generalTexts.Next(), UI_NO_SOUL_SELECTED = _generalTexts.Next(), UI_INFO_DEEPER_DUNGEONS = _generalTexts.Next(),
        UI_DEEPER_DUNGEON_SUBTITLE = _generalTexts.Next(), UI_AVAILABLE_SOULS = _generalTexts.Next(), UI_NEXT_TIER_SOULS = _generalTexts.Next(),
        UI_NEW_SOUL_TIER = _generalTexts.Next(), UI_SOUL_TIER_INFO_TITLE = _generalTexts.Next(), UI_SOUL_TIER_INFO_SUBTITLE = _generalTexts.Next(),
        UI_CAPTURE_CONFIRM_TITLE = _generalTexts.Next(), UI_CAPTURE_CONFIRM_BODY = _generalTexts.Next(), UI_RELEASE_SOUL_TITLE = _generalTexts.Next(),
        UI_RELEASE_SOUL_BODY = _generalTexts.Next(), UI_UNLOCK_DEEPER_DUNGEON_AT = _generalTexts.Next(), UI_UNLOCK_SOULS_AT = _generalTexts.Next(),
        UI_DEEPER_REWARD_TITLE = _generalTexts.Next(), UI_DEEPER_REWARD_SOULS = _generalTexts.Next(), UI_DEEPER_REWARD_FRAGMENTS = _generalTexts.Next(),
        UI_DEEPER_REOPEN = _generalTexts.Next(), UI_DEEPER_REWARD_FRAGMENTS_TITLE = _generalTexts.Next(), UI_DEEPER_DUNGEON_TITLE = _generalTexts.Next(),
        UI_CANT_REOPEN_TITLE = _generalTexts.Next(), UI_CANT_REOPEN_BODY = _generalTexts.Next(), UI_RESET_DD_CONFIRM_TITLE = _generalTexts.Next(),
        UI_RESET_DD_CONFIRM_BODY = _generalTexts.Next(), UI_DEEPER_DUNGEON_PLAYED = _generalTexts.Next(), UI_CLAN_MESSAGE_KICKED = _generalTexts.Next(),
        UI_DEEPER_DUNGEON_INFO_TITLE = _generalTexts.Next(), UI_NO_LEADERBOARD_ENTRIES = _generalTexts.Next(), UI_NEW_BONUS_1_TITLE = _generalTexts.Next(),
        UI_NEW_BONUS_2_TITLE = _generalTexts.Next(), UI_NEW_BONUS_3_TITLE = _generalTexts.Next(), UI_NEW_BONUS_4_TITLE = _generalTexts.Next(),
        UI_NEW_BONUS_5_TITLE = _generalTexts.Next(), UI_NEW_BONUS_6_TITLE = _generalTexts.Next(), UI_NEW_BONUS_7_TITLE = _generalTexts.Next(),
        UI_NEW_BONUS_3_INFO = _generalTexts.Next(), UI_NEW_BONUS_4_INFO = _generalTexts.Next(), UI_NEW_BONUS_6_INFO = _generalTexts.Next(),
        UI_SOUL_AFFINITY_BOOST = _generalTexts.Next(), UI_SOUL_FRAGMENT_BOOST = _generalTexts.Next(), UI_SOUL_CAPTURE_BOOST = _generalTexts.Next(),
        UI_SHOP_DAILY = _generalTexts.Next(), UI_SHOP_WEEKLY = _generalTexts.Next(), UI_SHOP_MONTHLY = _generalTexts.Next(),
        UI_CANT_WIN_SOULS_TITLE = _generalTexts.Next(), UI_CANT_WIN_SOULS_BODY = _generalTexts.Next(), UI_MAPPAK_DOWNLOAD_TITLE = _generalTexts.Next(),
        UI_MAPPAK_DOWNLOAD_BODY = _generalTexts.Next(), UI_CLAN_NAME_PROFANITY_TITLE = _generalTexts.Next(),
        UI_CLAN_NAME_PROFANITY_BODY = _generalTexts.Next(), UI_CLAN_DESC_PROFANITY_TITLE = _generalTexts.Next(),
        UI_CLAN_DESC_PROFANITY_BODY = _generalTexts.Next(), UI_CLAN_NAME_AND_DESC_PROFANITY_TITLE = _generalTexts.Next(),
        UI_CLAN_NAME_AND_DESC_PROFANITY_BODY = _generalTexts.Next(), UI_TRIGGER_SAME_TARGET_COUNT = _generalTexts.Next(),
        UI_PURCHASE_BONUS_CARD = _generalTexts.Next(), UI_PURCHASE_BONUS_CARD_ACTIVE_BANNER = _generalTexts.Next(),
        UI_PURCHASE_BONUS_CARD_ACTIVE_BANNER_ACTIVE = _generalTexts.Next(), UI_BUTTON_AWESOME = _generalTexts.Next(),
        UI_WATCH_TO_PLAY_ANYWAY = _generalTexts.Next(), UI_WATCH_TO_GET_KEYS = _generalTexts.Next(), UI_WATCH_TO_RECHARGE_KEYS = _generalTexts.Next(),
        UI_WATCH_TO_GET_GEMS = _generalTexts.Next(), UI_ENTER_VOUCHER_CODE = _generalTexts.Next(), UI_ENTER_REDEEM_CODE = _generalTexts.Next(),
        UI_ENTER_CODES = _generalTexts.Next(), UI_CODE_ACCEPTED = _generalTexts.Next(), UI_CODE_ACCEPTED_MSG = _generalTexts.Next(),
        UI_CODE_INVALID = _generalTexts.Next(), UI_CODE_INVALID_MSG = _generalTexts.Next(), UI_REQUIREMENTS_NOT_MET = _generalTexts.Next(),
        UI_REQUIREMENTS_NOT_MET_MSG = _generalTexts.Next(), UI_CODE_NOT_ACTIVE = _generalTexts.Next(), UI_CODE_NOT_ACTIVE_MSG = _generalTexts.Next(),
        UI_CODE_EXPIRED = _generalTexts.Next(), UI_CODE_EXPIRED_MSG = _generalTexts.Next(), UI_CODE_IS_EMPTY = _generalTexts.Next(),
        UI_CODE_IS_EMPTY_MSG = _generalTexts.Next(), UI_CODE_ALREADY_USED = _generalTexts.Next(), UI_CODE_ALREADY_USED_MSG = _generalTexts.Next(),
        UI_CODE_ERROR = _generalTexts.Next(), UI_CODE_ERROR_MSG = _generalTexts.Next(), UI_DAMAGE_TYPE = _generalTexts.Next(),
        UI_NEXT_LEVEL = _generalTexts.Next(), UI_CREDITS = _generalTexts.Next(), UI_CHEST_SOULS = _generalTexts.Next(), UI_SHOW_CREDITS = _generalTexts.Next(),
        UI_LB_MAX_CONTRIBUTION = _generalTexts.Next(), UI_BACKGROUND_TAB = _generalTexts.Next(), UI_STATS_TAB = _generalTexts.Next(),
        UI_SKILLS_TAB = _generalTexts.Next(), UI_CAMPAIGN_NEXT_LEVEL = _generalTexts.Next(), UI_CAMPAIGN_PLAY = _generalTexts.Next(),
        UI_CAMPAIGN_CONTINUE = _generalTexts.Next(), UI_OH_NO = _generalTexts.Next(), UI_SHOP_DISCOUNT_PCT_OFF = _generalTexts.Next(),
        UI_SHOP_DISCOUNT_PCT_NUMBER = _generalTexts.Next(), UI_LEVEL_SMALLER_NUMBER = _generalTexts.Next(), UI_AUTO_SET_LOADOUT = _generalTexts.Next(),
        UI_RECOMMENDED_POWER = _generalTexts.Next(), UI_COMPACT_VIEW = _generalTexts.Next(), UI_DEFAULT_VIEW = _generalTexts.Next(),
        UI_STICKY_HERO_OPTION = _generalTexts.Next(), UI_STORY = _generalTexts.Next(), UI_LOW_POWER_INFO_TITLE = _generalTexts.Next(),
        UI_LOW_POWER_INFO_ONE = _generalTexts.Next(), UI_LOW_POWER_INFO_TWO = _generalTexts.Next(), UI_LOW_POWER_INFO_THREE = _generalTexts.Next(),
        UI_NET_ERROR_TITLE = _generalTexts.Next(), UI_NET_ERROR_TEXT = _generalTexts.Next(), UI_NET_ERROR_RETRY = _generalTexts.Next(),
        UI_NET_ERROR_RESTART = _generalTexts.Next(), UI_UNLOCK_HERO_POWER_UPGRADES = _generalTexts.Next(),
        UI_UNLOCK_HERO_POWER_UPGRADES_SKILLS = _generalTexts.Next(), UI_HERO_POWER_UPGRADES = _generalTexts.Next(),
        UI_HERO_POWER_UPGRADES_COMING_SOON = _generalTexts.Next(), UI_HERO_POWER_STATS = _generalTexts.Next(),
        UI_HERO_POWER_UPGRADES_INFO = _generalTexts.Next(), UI_DEFAULT_HERO_POWER_UPGRADE = _generalTexts.Next(), UI_TERMS_AND_PRIVACY = _generalTexts.Next(),
        UI_MAX_LEVEL_PLUS = _generalTexts.Next(), UI_LEVEL_NUMBER_PLUS = _generalTexts.Next(), UI_STORY_SKIP_GENERIC_QUESTION = _generalTexts.Next(),
        UI_WATCH_TUTORIAL_VIDEO_FOR_GEMS = _generalTexts.Next(), UI_WATCH_TUTORIAL_VIDEO = _generalTexts.Next(),
        UI_LOGIN_BONUS_SUBTITLE = _generalTexts.Next(), UI_LOGIN_BONUS_TITLE = _generalTexts.Next(), UI_LOGIN_BONUS_CLOCK = _generalTexts.Next(),
        UI_GAME_GUIDE = _generalTexts.Next(), UI_OH_NO_DESC = _generalTexts.Next(), UI_OH_NO_DESC_2 = _generalTexts.Next(),
        UI_PLAYER_LOGGING_2 = _generalTexts.Next(), UI_UNLOCK_AT_LEVEL_NO_BR = _generalTexts.Next(), UI_LEVELS_UNLOCKED = _generalTexts.Next(),
        UI_GAME_RULES = _generalTexts.Next(), UI_REPORT_PLAYER = _generalTexts.Next(), UI_CLAN_JOINING_MESSAGE = _generalTexts.Next(),
        UI_CLAN_JOINING_TITLE = _generalTexts.Next(), UI_CLAN_MSG_PROFANITY_BODY = _generalTexts.Next(), UI_CLAN_MSG_PROFANITY_TITLE = _generalTexts.Next(),
        UI_CLAN_NAME_LENGTH_ERROR = _generalTexts.Next(), UI_WARN_SALVAGE_EPICS_TITLE = _generalTexts.Next(),
        UI_WARN_SALVAGE_EPICS_BODY = _generalTexts.Next(), UI_CHAT_REPORT_HARASSMENT = _generalTexts.Next(), UI_CHAT_REPORT_PROFANITY = _generalTexts.Next(),
        UI_CHAT_REPORT_NICKNAME = _generalTexts.Next(), UI_CHAT_REPORT_OTHER = _generalTexts.Next(), UI_CHAT_REPORT_DROPDOWN_TITLE = _generalTexts.Next(),
        UI_BOOSTS = _generalTexts.Next(), UI_TEAMS = _generalTexts.Next(), UI_TEAM_NR = _generalTexts.Next(), UI_SWITCH_TEAM = _generalTexts.Next(),
        UI_STATS_FORMAT_PLUS_PCT_MAX_HP = _generalTexts.Next(), UI_START_BATTLE = _generalTexts.Next(), UI_EVENTS = _generalTexts.Next(),
        UI_BASE = _generalTexts.Next(), UI_TAP_TO_CAST_SPELL = _generalTexts.Next(), UI_AUTOPLAY = _generalTexts.Next(), UI_AUTOPLAY_ON = _generalTexts.Next(),
        UI_AUTOPLAY_NO_TICKETS = _generalTexts.Next(), UI_LET_GO_TO_CAST_SPELL = _generalTexts.Next(), UI_SPELL_INSUFFICIENT_FUNDS = _generalTexts.Next(),
        UI_MAX_ROOM = _generalTexts.Next(), UI_SUPER_REVIVE = _generalTexts.Next(), UI_OUT_OF_LIVES_TITLE = _generalTexts.Next(),
        UI_OUT_OF_LIVE_DESC = _generalTexts.Next(), UI_PCT_HEALTH = _generalTexts.Next(), UI_HERO_FALLS = _generalTexts.Next(),
        UI_HERO_IS_BACK = _generalTexts.Next(), UI_WATCH_AD = _generalTexts.Next(), UI_ROOMS_COUNT = _generalTexts.Next(), UI_ONE_ROOM = _generalTexts.Next(),
        UI_AT_ONCE = _generalTexts.Next(), UI_POWER_OF = _generalTexts.Next(), UI_SELECT = _generalTexts.Next(), UI_CURRENCY_HERO_XP = _generalTexts.Next(),
        UI_SPIN_N_TIME = _generalTexts.Next(), UI_LUCKY_SPIN_TITLE = _generalTexts.Next(), UI_SPIN_BOOST_RESET = _generalTexts.Next(),
        UI_SPIN_X_NUMBER = _generalTexts.Next(), UI_SPIN_INFO_TITLE = _generalTexts.Next(), UI_SPIN_WEDGE_PROBABILITY = _generalTexts.Next(),
        UI_FREE_SPIN = _generalTexts.Next(), UI_TICKETS_REFILL_IN = _generalTexts.Next(), UI_CURRENCY_TICKET_DEADLY_DUNGEON = _generalTexts.Next(),
        UI_CURRENCY_TICKET_DAILY_DAMAGE = _generalTexts.Next(), UI_CURRENCY_SPIN_TICKET = _generalTexts.Next(), UI_REMOVE = _generalTexts.Next(),
        UI_FULFILL = _generalTexts.Next(), UI_LEVEL_X_FROM = _generalTexts.Next(), UI_YOU_HAVE = _generalTexts.Next(), UI_CREATED_AT = _generalTexts.Next(),
        UI_BUY_NOW = _generalTexts.Next(), UI_PRODUCTION_QUEUE = _generalTexts.Next(), UI_STORAGE = _generalTexts.Next(), UI_MAKE = _generalTexts.Next(),
        UI_STORAGE_UPGRADE = _generalTexts.Next(), UI_UPGRADE = _generalTexts.Next(), UI_BUILDINGS_TAB = _generalTexts.Next(),
        UI_DECORS_TAB = _generalTexts.Next(), UI_BUILDINGS_OWNED = _generalTexts.Next(), UI_CLOSE_EDIT_MODE = _generalTexts.Next(),
        UI_BUILDING_REMOVE_TITLE = _generalTexts.Next(), UI_BUILDING_REMOVE_BODY = _generalTexts.Next(), UI_TOTAL_ENEMIES_POPPED = _generalTexts.Next(),
        UI_TOTAL_SLINGSHOTS_FIRED = _generalTexts.Next(), UI_TRADES_COMPLETED = _generalTexts.Next(), UI_UPGRADE_TO_LEVEL = _generalTexts.Next(),
        UI_PLAYER_LEVELUP_FOR_HERO_LEVELUP = _generalTexts.Next(), UI_STRONGEST_HEROES = _generalTexts.Next(), UI_FEATURE_LOCKED = _generalTexts.Next(),
        UI_TOMORROW_GIFT = _generalTexts.Next(), UI_RESOURCES_NEEDED = _generalTexts.Next(), UI_TOMORROW_2 = _generalTexts.Next(),
        UI_GATHER = _generalTexts.Next(), UI_UPGRADE_IN_PROGRESS = _generalTexts.Next(), UI_CONSTRUCTION_IN_PROGRESS = _generalTexts.Next(),
        UI_REMOVE_IN_PROGRESS = _generalTexts.Next(), UI_PRODUCTION_IN_PROGRESS = _generalTexts.Next(), UI_REFRESH_IN_PROGRESS = _generalTexts.Next(),
        UI_HAPTICS = _generalTexts.Next(), UI_READY_TO_EVOLVE = _generalTexts.Next(), UI_READY_TO_COLLECT = _generalTexts.Next(),
        UI_REPORT_PLAYER_RESPONSE = _generalTexts.Next(), UI_REPORT_PLAYER_ON_COOLDOWN = _generalTexts.Next(), UI_SELECT_BOOSTS = _generalTexts.Next(),
        UI_PICK_N_TO_PLACE = _generalTexts.Next(), UI_PICK_N_TO_START = _generalTexts.Next(), UI_PICK_N = _generalTexts.Next(),
        UI_PICK_N_MORE_TO_PLACE = _generalTexts.Next(), UI_PICK_N_MORE_TO_START = _generalTexts.Next(), UI_PICK_N_MORE = _generalTexts.Next(),
        UI_SHORT_FORMAT_K = _generalTexts.Next(), UI_SHORT_FORMAT_M = _generalTexts.Next(), UI_SHORT_FORMAT_B = _generalTexts.Next(),
        UI_FEATURE_UNLOCK_REQUIREMENTS = _generalTexts.Next(), UI_SKIP_FOR_FREE = _generalTexts.Next(), UI_REPAIR = _generalTexts.Next(),
        UI_REPARED_X_FROM = _generalTexts.Next(), UI_SLINGSHOT_TO_START_BATTLE = _generalTexts.Next(), UI_SLINGSHOT_READY = _generalTexts.Next(),
        UI_NEW_HERO_COLLECTED = _generalTexts.Next(), UI_COLLECT_CARDS_TO_UNLOCK_HERO = _generalTexts.Next(), UI_FORMAT_CROSS = _generalTexts.Next(),
        UI_FORMAT_SMALL_CROSS = _generalTexts.Next(), UI_FORMAT_PLAIN = _generalTexts.Next(), UI_RESOURCES_REQUIRED = _generalTexts.Next(),
        UI_END_OF_BATTLE = _generalTexts.Next(), UI_ROOMS_COMPLETED = _generalTexts.Next(), UI_ROOM_OF = _generalTexts.Next(),
        UI_SHORT_BREAK = _generalTexts.Next(), UI_BAG_SO_FAR = _generalTexts.Next(), UI_FIGHT_ON = _generalTexts.Next(),
        UI_LEAVE_BATTLE_TITLE = _generalTexts.Next(), UI_LEAVE_BATTLE = _generalTexts.Next(), UI_LEAVE_DUNGEON = _generalTexts.Next(),
        UI_LEAVE_ARENA = _generalTexts.Next(), UI_UNTIL_NEXT_TIME = _generalTexts.Next(), UI_LEFT_DESC = _generalTexts.Next(),
        UI_LEFT_EMPTY_DESC = _generalTexts.Next(), UI_LEFT_MATCH_DESC = _generalTexts.Next(), UI_FIGHT_GOES_ON = _generalTexts.Next(),
        UI_DAMAGE_DONE = _generalTexts.Next(), UI_FOE_LEVELS_AHEAD = _generalTexts.Next(), UI_FOE_STRONGER = _generalTexts.Next(),
        UI_FOE_WEAKER = _generalTexts.Next(), UI_OWN_STRONGER = _generalTexts.Next(), UI_OWN_WEAKER = _generalTexts.Next(),
        UI_HEROES_ARE_DOWN = _generalTexts.Next(), UI_BRING_THEM_BACK = _generalTexts.Next(), UI_GIVE_UP = _generalTexts.Next(),
        UI_EMOTE_GOOD_LUCK = _generalTexts.Next(), UI_EMOTE_HAVE_FUN = _generalTexts.Next(), UI_EMOTE_WELL_PLAYED = _generalTexts.Next(),
        UI_EMOTE_GOOD_GAME = _generalTexts.Next(), UI_EMOTE_WOW = _generalTexts.Next(), UI_EMOTE_OOPS = _generalTexts.Next(),
        UI_INVALID_TEAM_HEROES_COUNT = _generalTexts.Next(), UI_SET_YOUR_TEAM_TITLE = _generalTexts.Next(),
        UI_SET_YOUR_TEAM_DESCRIPTION = _generalTexts.Next(), UI_BATTLE_QUEST_ACTION = _generalTexts.Next(), MSG_CANT_USE_ENERGY_STONE = _generalTexts.Next(),
        MSG_CAN_NOT_SELECT_HERO = _generalTexts.Next(), MSG_CAN_NOT_SELECT_SPELL = _generalTexts.Next(), MSG_MUST_SELECT_HEROES = _generalTexts.Next(),
        MSG_MUST_SELECT_SPELLS = _generalTexts.Next(), MSG_NOT_ENOUGH_FUNDS = _generalTexts.Next(), MSG_PRODUCT_NOT_AVAILABLE = _generalTexts.Next(),
        MSG_BOSS_DEFEATED = _generalTexts.Next(), MSG_MORE_TICKETS_IN = _generalTexts.Next(), MSG_REACH_LEVEL_TO_UNLOCK_HERO = _generalTexts.Next(),
        MSG_REACH_LEVEL_TO_UNLOCK_SPELL = _generalTexts.Next(), MSG_EVENT_CLOSED = _generalTexts.Next(), MSG_AREA_UNLOCKED = _generalTexts.Next(),
        MSG_JOIN_CLAN_FOR_PLAY = _generalTexts.Next(), MSG_EVENT_NOT_LIVE = _generalTexts.Next(), MSG_EVENT_OVER_TITLE = _generalTexts.Next(),
        MSG_EVENT_OVER = _generalTexts.Next(), MSG_UNLOCK_AREA = _generalTexts.Next(), MSG_FEATURE_UNLOCK = _generalTexts.Next(),
        MSG_NOT_IN_BUILD = _generalTexts.Next(), MSG_NEW_EQUIPMENT = _generalTexts.Next(), MSG_NO_REPLAY_REWARDS = _generalTexts.Next(),
        MSG_LEVEL_LOCKED = _generalTexts.Next(), MSG_COMING_SOON = _generalTexts.Next(), MSG_TUTORIAL_IN_PROGRESS = _generalTexts.Next(),
        MSG_TEMP_DISABLED = _generalTexts.Next(), MSG_UNABLE_CONTINUE = _generalTexts.Next(), MSG_OUT_OF_STONES = _generalTexts.Next(),
        MSG_NO_CLAN_FOUND = _generalTexts.Next(), MSG_FOUND_NO_CLAN = _generalTexts.Next(), MSG_INCOMP_VERSION = _generalTexts.Next(),
        MSG_REPLAY_TOO_OLD = _generalTexts.Next(), MSG_CLAN_NOT_FOUND = _generalTexts.Next(), MSG_CLAN_NO_EXISTS = _generalTexts.Next(),
        MSG_GOLD_SPENT_TITLE = _generalTexts.Next(), MSG_GOLD_SPENT = _generalTexts.Next(), MSG_GEMS_SPENT_TITLE = _generalTexts.Next(),
        MSG_GEMS_SPENT = _generalTexts.Next(), MSG_ENERGY_SPENT_TITLE = _generalTexts.Next(), MSG_ENERGY_SPENT = _generalTexts.Next(),
        MSG_GOLD_EARNED_TITLE = _generalTexts.Next(), MSG_GOLD_EARNED = _generalTexts.Next(), MSG_GEMS_EARNED_TITLE = _generalTexts.Next(),
        MSG_GEMS_EARNED = _generalTexts.Next(), MSG_CHESTS_OPENED_TITLE = _generalTexts.Next(), MSG_CHESTS_OPENED = _generalTexts.Next(),
        MSG_REACHED_LEVEL_TITLE = _generalTexts.Next(), MSG_REACHED_LEVEL = _generalTexts.Next(), MSG_WIN_LEVEL_TITLE = _generalTexts.Next(),
        MSG_WIN_LEVEL = _generalTexts.Next(), MSG_DEFEAT_ENEMIES_TITLE = _generalTexts.Next(), MSG_DEFEAT_ENEMIES_TRAITS = _generalTexts.Next(),
        MSG_DEFEAT_ENEMIES = _generalTexts.Next(), MSG_UPGRADE_HERO_TITLE = _generalTexts.Next(), MSG_UPGRADE_HERO = _generalTexts.Next(),
        MSG_UPGRADE_SPELL_TITLE = _generalTexts.Next(), MSG_UPGRADE_SPELL = _generalTexts.Next(), MSG_CARD_UNLOCKED_TITLE = _generalTexts.Next(),
        MSG_CARD_UNLOCKED = _generalTexts.Next(), MSG_RANK_UP_SKILL_TITLE = _generalTexts.Next(), MSG_RANK_UP_SKILL = _generalTexts.Next(),
        MSG_DEFEAT_MEGA_BOSS_TITLE = _generalTexts.Next(), MSG_DEFEAT_MEGA_BOSS = _generalTexts.Next(), MSG_HEROES_UNLOCKED_TITLE = _generalTexts.Next(),
        MSG_HEROES_UNLOCKED = _generalTexts.Next(), MSG_SPELLS_UNLOCKED_TITLE = _generalTexts.Next(), MSG_SPELLS_UNLOCKED = _generalTexts.Next(),
        MSG_GC_LOGIN_FAILED_TITLE = _generalTexts.Next(), MSG_GC_LOGIN_FAILED = _generalTexts.Next(), MSG_CONFIRM_SALVAGE_TITLE = _generalTexts.Next(),
        MSG_CONFIRM_SALVAGE = _generalTexts.Next(), MSG_NEW_SEASON_TITLE = _generalTexts.Next(), MSG_NEW_SEASON = _generalTexts.Next(),
        MSG_GAME_RESULT_TITLE = _generalTexts.Next(), MSG_GAME_RESULT = _generalTexts.Next(), MSG_AB_TEST_TITLE = _generalTexts.Next(),
        MSG_AB_TEST_FINISHED = _generalTexts.Next(), MSG_AB_TEST_STARTED = _generalTexts.Next(), MSG_FIRST_PURCHASE_TITLE = _generalTexts.Next(),
        MSG_FIRST_PURCHASE = _generalTexts.Next(), MSG_CONNECTION_ERROR_TITLE = _generalTexts.Next(), MSG_CONNECTION_ERROR = _generalTexts.Next(),
        MSG_BLOCKED_ACCOUNT = _generalTexts.Next(), MSG_SERVER_MESSAGE = _generalTexts.Next(), MSG_UPDATE_REQUIRED_TITLE = _generalTexts.Next(),
        MSG_UPDATE_REQUIRED = _generalTexts.Next(), MSG_DELETION_ACCOUNT_TITLE = _generalTexts.Next(), MSG_DELETION_ACCOUNT = _generalTexts.Next(),
        MSG_NEW_UPDATE_TITLE = _generalTexts.Next(), MSG_NEW_UPDATE = _generalTexts.Next(), MSG_MAINTENANCE = _generalTexts.Next(),
        MSG_DOWNLOAD_TITLE = _generalTexts.Next(), MSG_DOWNLOAD = _generalTexts.Next(), MSG_GAME_SERVICE_FAILED = _generalTexts.Next(),
        MSG_LEADERBOARD_REWARD_TITLE = _generalTexts.Next(), MSG_LEADERBOARD_REWARD = _generalTexts.Next(),
        MSG_DELUXE_MONTHLY_CARD_TITLE = _generalTexts.Next(), MSG_MONTHLY_CARD_TITLE = _generalTexts.Next(), MSG_MONTHLY_CARD = _generalTexts.Next(),
        MSG_MONTHLY_CARD_LAST = _generalTexts.Next(), MSG_EVENT_CONVERSION_TITLE = _generalTexts.Next(), MSG_EVENT_CONVERSION = _generalTexts.Next(),
        MSG_DELAYED_PURCHASE = _generalTexts.Next(), MSG_DELAYED_PURCHASE_TITLE = _generalTexts.Next(), MSG_SLOW_PAYMENT_TITLE = _generalTexts.Next(),
        MSG_SLOW_PAYMENT = _generalTexts.Next(), MSG_DOWNLOAD_DECLINE_TITLE = _generalTexts.Next(), MSG_DOWNLOAD_DECLINE = _generalTexts.Next(),
        MSG_DUPLICATE_PAYMENT_TITLE = _generalTexts.Next(), MSG_DUPLICATE_PAYMENT = _generalTexts.Next(),
        MSG_PAYMENT_NOT_COMPLETED_TITLE = _generalTexts.Next(), MSG_PAYMENT_NOT_COMPLETED = _generalTexts.Next(),
        MSG_LOADOUT_NAME_TITLE = _generalTexts.Next(), MSG_LOADOUT_NAME_DESC = _generalTexts.Next(), MSG_BUY_PRODUCT_TO_UNLOCK_PRODUCT = _generalTexts.Next(),
        MSG_UNLOCK_AREA_TO_UNLOCK_PRODUCT = _generalTexts.Next(), MSG_PRODUCT_NOT_AVAILABLE_YET = _generalTexts.Next(),
        MSG_PRODUCT_NOT_AVAILABLE_ANYMORE = _generalTexts.Next(), MSG_BUY_PREVIOUS_PRODUCT_TO_UNLOCK_PRODUCT = _generalTexts.Next(),
        MSG_MUST_SELECT_HEROES_GENERIC = _generalTexts.Next(), MSG_MUST_SELECT_SPELLS_GENERIC = _generalTexts.Next(),
        MSG_PLAYBACK_NOT_FOUND = _generalTexts.Next(), MSG_SELECT_SHARE = _generalTexts.Next(), MSG_NO_PLAYBACKS = _generalTexts.Next(),
        MSG_SHARE_WAIT = _generalTexts.Next(), MSG_SHARE_WAIT_NOTIME = _generalTexts.Next(), MSG_HERO_SKIN_SET = _generalTexts.Next(),
        MSG_UNAVAILABLE_INFO = _generalTexts.Next(), MSG_UNAVAILABLE_TITLE = _generalTexts.Next(), MSG_SALVAGE_NONE_SELECTED = _generalTexts.Next(),
        MSG_OUT_OF_ENERGY_BODY = _generalTexts.Next(), MSG_LOSE_BOOST_TITLE = _generalTexts.Next(), MSG_LOSE_BOOST_INFO = _generalTexts.Next(),
        MSG_GEAR_ELEMENT_TITLE = _generalTexts.Next(), MSG_GEAR_ELEMENT_BODY = _generalTexts.Next(),
        MSG_CLAN_WIDE_REWARD_FOR_BUYER_BODY = _generalTexts.Next(), MSG_CLAN_REQUEST_ACCEPTED_TITLE = _generalTexts.Next(),
        MSG_CLAN_REQUEST_ACCEPTED = _generalTexts.Next(), MSG_CLAN_REQUEST_REJECTED_TITLE = _generalTexts.Next(),
        MSG_CLAN_REQUEST_REJECTED = _generalTexts.Next(), MSG_CLAN_PROMOTION_TITLE = _generalTexts.Next(), MSG_CLAN_PROMOTION = _generalTexts.Next(),
        MSG_CLAN_DEMOTION_TITLE = _generalTexts.Next(), MSG_CLAN_DEMOTION = _generalTexts.Next(), MSG_CLAN_REQUEST_REMOVED_TITLE = _generalTexts.Next(),
        MSG_CLAN_REQUEST_REMOVED = _generalTexts.Next(), MSG_CLAN_KICK_TITLE = _generalTexts.Next(), MSG_CLAN_KICK = _generalTexts.Next(),
        MSG_EVENT_COME_BACK_LATER = _generalTexts.Next(), MSG_PLEASE_WAIT = _generalTexts.Next(), MSG_EXPEDITION_NOT_COMPLETED = _generalTexts.Next(),
        MSG_NO_GEAR_ASSIGNABLE = _generalTexts.Next(), MSG_EMPTY_GEAR_SLOT = _generalTexts.Next(), MSG_NO_FRIENDLY_BATTLE_AVAILABLE = _generalTexts.Next(),
        MSG_NO_GEAR_AVAILABLE = _generalTexts.Next(), MSG_NO_HEROES_SPELLS = _generalTexts.Next(), MSG_NO_HEROES_SPELLS_FILTERED = _generalTexts.Next(),
        MSG_APPLIED_RESPECT_FILTER = _generalTexts.Next(), MSG_LOADOUT_STORED = _generalTexts.Next(),
        MSG_FIRST_PURCHASE_BONUS_PLAN_TITLE = _generalTexts.Next(), MSG_SHOP_PLAN_ACTIVATED_HEADLINE = _generalTexts.Next(),
        MSG_SHOP_PLAN_RECURRING_GEMS = _generalTexts.Next(), MSG_SHOP_PLAN_ONETIME_GEMS = _generalTexts.Next(),
        MSG_SHOP_PLAN_FIRST_PURCHASE_BONUS_MODAL_TITLE = _generalTexts.Next(), MSG_SHOP_PLAN_MONTHLY_CARD_MODAL_TITLE = _generalTexts.Next(),
        MSG_FIRST_PURCHASE_BONUS_PLAN_BODY = _generalTexts.Next(), MSG_FIRST_PURCHASE_BONUS_PLAN_LAST = _generalTexts.Next(),
        MSG_BACKGROUND_DOWNLOAD = _generalTexts.Next(), MSG_LOW_POWER_TITLE = _generalTexts.Next(), MSG_LOW_POWER_DESC = _generalTexts.Next(),
        MSG_LOADOUT_AUTO_SET = _generalTexts.Next(), MSG_PLAYED_X_MINUTES_TITLE = _generalTexts.Next(), MSG_PLAYED_X_MINUTES = _generalTexts.Next(),
        MSG_LOSE_SPELL_BOOST_INFO = _generalTexts.Next(), MSG_SUPPORT_PLAYER_RENAME_TITLE = _generalTexts.Next(),
        MSG_SUPPORT_PLAYER_RENAME_MESSAGE = _generalTexts.Next(), MSG_BANNED_ACCOUNT_CHEATING = _generalTexts.Next(),
        MSG_BANNED_ACCOUNT_HARASSMENT = _generalTexts.Next(), MSG_BANNED_ACCOUNT_PROFANITY = _generalTexts.Next(), MSG_BANNED_ACCOUNT = _generalTexts.Next(),
        MSG_BANNED_DURATION = _generalTexts.Next(), MSG_SUPPORT_CLAN_RENAME_TITLE = _generalTexts.Next(),
        MSG_SUPPORT_CLAN_RENAME_MESSAGE = _generalTexts.Next(), MSG_SUNSET_NOTICE_1_TITLE = _generalTexts.Next(),
        MSG_SUNSET_NOTICE_1_MESSAGE = _generalTexts.Next(), MSG_SUNSET_NOTICE_1_OK = _generalTexts.Next(), MSG_SUNSET_NOTICE_2_TITLE = _generalTexts.Next(),
        MSG_SUNSET_NOTICE_2_MESSAGE = _generalTexts.Next(), MSG_SUNSET_NOTICE_2_OK = _generalTexts.Next(), MSG_SUNSET_NOTICE_3_TITLE = _generalTexts.Next(),
        MSG_SUNSET_NOTICE_3_MESSAGE = _generalTexts.Next(), MSG_MISSING_HEROES_IN_TEAM = _generalTexts.Next(), MSG_FEATURE_COMING_SOON = _generalTexts.Next(),
        MSG_UPGRADE_OBJECT_TO_LEVEL = _generalTexts.Next(), MSG_NOT_ENOUGH_RESOURCES = _generalTexts.Next(), MSG_MISSING_BUILDING = _generalTexts.Next(),
        MSG_CAN_NOT_BOUGHT = _generalTexts.Next(), MSG_HAVE_X_HEROES_UNLOCKED = _generalTexts.Next(), MSG_HAVE_X_HEROES_AT_STAR_RANK = _generalTexts.Next(),
        TIME_DAY_HOURS = _generalTexts.Next(), TIME_HOURS_MINUTES = _generalTexts.Next(), TIME_MINUTES_SECONDS = _generalTexts.Next(),
        TIME_SECONDS = _generalTexts.Next(), TIME_DAY_HOUR_MINUTES = _generalTexts.Next(), TIME_HOUR_MINUTES_SECONDS = _generalTexts.Next(),
        TIME_LT_MINUTE = _generalTexts.Next(), TIME_HOURS = _generalTexts.Next(), TIME_DAYS = _generalTexts.Next(), TIME_LT_HOUR = _generalTexts.Next(),
        ERR_MULTIPLAYER_SERVER = _generalTexts.Next(), ERR_GAME_SERVICE = _generalTexts.Next(), ERR_LOGIN = _generalTexts.Next(),
        ERR_MULTIPLAYER_SERVER_LOST = _generalTexts.Next(), ERR_ACCESS_FILE_SERVER = _generalTexts.Next(), ERR_OUT_OF_SYNC = _generalTexts.Next(),
        ERR_PROBLEM_PURCHASE = _generalTexts.Next(), ERR_PURCHASE_NOT_COMPLETED = _generalTexts.Next(), ERR_NETWORK_ERROR = _generalTexts.Next(),
        ERR_REQUEST_ABORTED = _generalTexts.Next(), ERR_MATCH_NOT_STARTED = _generalTexts.Next(), ERR_CARD_SELECTION = _generalTexts.Next(),
        ERR_PURCHASE_ERROR = _generalTexts.Next(), ERR_FEATURE_DISABLED = _generalTexts.Next(), ERR_PRODUCT_NOT_AVAILABLE = _generalTexts.Next(),
        ERR_CLIENT_ERROR = _generalTexts.Next(), ERR_SERVER_ERROR = _generalTexts.Next(), ERR_ALREADY_LOGGED = _generalTexts.Next(),
        ERR_LOGIN_TEMP = _generalTexts.Next(), ERR_IAP_SYSTEM_UNAVAILABLE = _generalTexts.Next(), ERR_IAP_NETWORK_ERROR = _generalTexts.Next(),
        ERR_EMPTY_INPUT_ERROR = _generalTexts.Next(), ERR_UNKNOWN_RECEIPT_ALT_BUTTON = _generalTexts.Next(),
        ERR_UNKNOWN_RECEIPT_MESSAGE = _generalTexts.Next(), ERR_ERROR_CODE = _generalTexts.Next(), ERR_IAP_SYSTEM_DISABLED = _generalTexts.Next(),
        CHAT_PROFANITY_DETECTED = _generalTexts.Next(), CHAT_SHARE_PLAYBACK_TITLE = _generalTexts.Next(), CHAT_SHARE_LOADOUT_TITLE = _generalTexts.Next(),
        CHAT_FRIENDLY_DELETED = _generalTexts.Next(), CHAT_FRIENDLY_TITLE = _generalTexts.Next(), SKIN_DEFAULT_TITLE = _generalTexts.Next(),
        SKIN_DEFAULT_DESC = _generalTexts.Next(), SKIN_PELLIXBLUEHAT_TITLE = _generalTexts.Next(), SKIN_PELLIXBLUEHAT_DESC = _generalTexts.Next(),
        SKIN_WINTERHULDA_TITLE = _generalTexts.Next(), SKIN_WINTERHULDA_DESC = _generalTexts.Next(), SKIN_FESTIVALHULDA_TITLE = _generalTexts.Next(),
        SKIN_FESTIVALHULDA_DESC = _generalTexts.Next(), SKIN_SEAFARINGHULDA_TITLE = _generalTexts.Next(), SKIN_SEAFARINGHULDA_DESC = _generalTexts.Next(),
        SKIN_GOLDENHULDA_TITLE = _generalTexts.Next(), SKIN_GOLDENHULDA_DESC = _generalTexts.Next(), SKIN_WINTERAMBROSE_TITLE = _generalTexts.Next(),
        SKIN_WINTERAMBROSE_DESC = _generalTexts.Next(), SKIN_FESTIVALAMBROSE_TITLE = _generalTexts.Next(), SKIN_FESTIVALAMBROSE_DESC = _generalTexts.Next(),
        SKIN_SEAFARINGAMBROSE_TITLE = _generalTexts.Next(), SKIN_SEAFARINGAMBROSE_DESC = _generalTexts.Next(), SKIN_GOLDENAMBROSE_TITLE = _generalTexts.Next(),
        SKIN_GOLDENAMBROSE_DESC = _generalTexts.Next(), SKIN_WINTERNIX_TITLE = _generalTexts.Next(), SKIN_WINTERNIX_DESC = _generalTexts.Next(),
        SKIN_FESTIVALNIX_TITLE = _generalTexts.Next(), SKIN_FESTIVALNIX_DESC = _generalTexts.Next(), SKIN_SEAFARINGNIX_TITLE = _generalTexts.Next(),
        SKIN_SEAFARINGNIX_DESC = _generalTexts.Next(), SKIN_GOLDENNIX_TITLE = _generalTexts.Next(), SKIN_GOLDENNIX_DESC = _generalTexts.Next(),
        SKIN_SEAFARINGROLF_TITLE = _generalTexts.Next(), SKIN_SEAFARINGROLF_DESC = _generalTexts.Next(), SKIN_WINTERODO_TITLE = _generalTexts.Next(),
        SKIN_WINTERODO_DESC = _generalTexts.Next(), SKIN_FESTIVALODO_TITLE = _generalTexts.Next(), SKIN_FESTIVALODO_DESC = _generalTexts.Next(),
        SKIN_SEAFARINGODO_TITLE = _generalTexts.Next(), SKIN_SEAFARINGODO_DESC = _generalTexts.Next(), SKIN_GOLDENODO_TITLE = _generalTexts.Next(),
        SKIN_GOLDENODO_DESC = _generalTexts.Next(), SKIN_WINTERTANSY_TITLE = _generalTexts.Next(), SKIN_WINTERTANSY_DESC = _generalTexts.Next(),
        SKIN_FESTIVALTANSY_TITLE = _generalTexts.Next(), SKIN_FESTIVALTANSY_DESC = _generalTexts.Next(), SKIN_SEAFARINGTANSY_TITLE = _generalTexts.Next(),
        SKIN_SEAFARINGTANSY_DESC = _generalTexts.Next(), SKIN_GOLDENTANSY_TITLE = _generalTexts.Next(), SKIN_GOLDENTANSY_DESC = _generalTexts.Next(),
        BTN_LOSE_BOOST_YES = _generalTexts.Next(), BTN_LOSE_BOOST_NO = _generalTexts.Next(), INBOX_CLAN_BONUS_TITLE = _generalTexts.Next(),
        INBOX_CLAN_BONUS_MESSAGE = _generalTexts.Next(), ANIM_GO = _generalTexts.Next(), ANIM_VS = _generalTexts.Next(), ANIM_GET_READY = _generalTexts.Next(),
        ANIM_TIMES = _generalTexts.Next(), ANIM_UP = _generalTexts.Next(), ANIM_TUTORIAL = _generalTexts.Next(), ANIM_BOSS_BATTLE = _generalTexts.Next(),
        ANIM_FINAL_FIGHT = _generalTexts.Next(), ANIM_VICTORIOUS = _generalTexts.Next(), ANIM_COMPLETE = _generalTexts.Next(),
        ANIM_WAVE = _generalTexts.Next(), ANIM_WAVES = _generalTexts.Next(), ANIM_PREPARE_BATTLE = _generalTexts.Next(), ANIM_INCOMING = _generalTexts.Next(),
        ANIM_VICTORY = _generalTexts.Next(), ANIM_YOU_LOST = _generalTexts.Next(), ANIM_CHALLENGE_OVER = _generalTexts.Next(),
        HRS_LESSER_SOUL = _generalTexts.Next(), HRS_REGULAR_SOUL = _generalTexts.Next(), HRS_GREATER_SOUL = _generalTexts.Next(),
        HRS_GRAND_SOUL = _generalTexts.Next(), HRS_TITAN_SOUL = _generalTexts.Next(), HRS_QUALITY_RANDOM = _generalTexts.Next(),
        SHOP_VALUE = _generalTexts.Next(), SHOP_TIMES_X = _generalTexts.Next(), GAMESERVICE_LOOSE_PROGRESS_TITLE = _generalTexts.Next(),
        GAMESERVICE_LOOSE_PROGRESS_BODY = _generalTexts.Next(), GAMESERVICE_SWITCH_BUTTON = _generalTexts.Next(),
        GAMESERVICE_GPG_LOGIN_BUTTON = _generalTexts.Next(), GAMESERVICE_GPG_LOGOUT_BUTTON = _generalTexts.Next(),
        GAMEMODE_MORE_RESOURCES = _generalTexts.Next(), GAMEMODE_COMPLETE_PREVIOUS_DUNGEON = _generalTexts.Next(), GAMEMODE_TODAY = _generalTexts.Next();

    /// <summary>
    /// A table that is known by name and preloaded like the others, but has no key fields in this
    /// class.
    /// </summary>
    public const string LOC_GRIDEXAMPLE = "Gridexample";
    /// <summary>
    /// Goes into each key of the next block. Tables are told apart by this name alone, so the same
    /// text name could stand in two tables without a clash between the keys, though not between the
    /// field names, which share one class.
    /// </summary>
    public const string LOC_MENU_TEXTS = "MenuTexts";

    /// <summary>
    /// A list of its own with its own position: taking names from here doesn't move the one of the
    /// general texts. The part before the colon doesn't tell the table. Names that begin with
    /// quests, events, star, spell and letter stand here beside those with menu, and star and menu
    /// names alternate towards the end, so a name has to be looked up in the lists and not guessed
    /// from its prefix.
    /// </summary>
    private static readonly Entries _menuTexts = new(LOC_MENU_TEXTS, """
        menu:play|menu:room|menu:gifts|menu:more|menu:daily_gift|menu:gift_ad_gems|menu:gift_ad_chest|menu:daily_damage|menu:season|menu:news|menu:home|
        menu:home_message|menu:home_build|menu:home_clear|menu:home_harvest|menu:home_grow|menu:shop_no_money|menu:shop_gems|menu:shop_gold|menu:shop_energy|
        menu:shop_training|menu:shop_closed|menu:shop_you_may_find|menu:shop_you_have|menu:shop_get_more|menu:shop_days_left|menu:shop_every_month|
        menu:shop_perhaps|menu:shop_new_heroes|menu:shop_worth|menu:shop_won_elsewhere|menu:shop_first_gift|menu:clan_chat|menu:your_team|menu:picture|
        menu:language|menu:account|menu:damage_numbers|menu:coarse_when_slow|menu:name_refused_title|menu:name_refused|menu:name_taken_title|menu:name_taken|
        menu:name_fixed_title|menu:name_fixed|menu:no_accounts|menu:no_accounts_message|menu:credits|menu:finish_now|menu:free_in|menu:trophies|menu:almanac|
        menu:essences|menu:essences_message|menu:hero_missing|menu:hero_levels_to|menu:hero_room_to_grow|menu:hero_story|menu:hero_look|menu:hero_power|
        menu:hero_level_up|menu:hero_rank_up|menu:hero_worn|menu:hero_joins|menu:hero_lovely|menu:hero_first_card|menu:hero_experience|menu:skip|
        menu:turn_the_page|menu:home_where|menu:home_pull|menu:home_what|menu:home_touch|menu:home_ready|menu:home_full_in|menu:home_storage_full|
        menu:home_gives|menu:home_not_enough|menu:home_still_need|menu:home_comes_from|menu:home_go_there|menu:home_opens_at|menu:home_leaves|menu:home_fight|
        menu:home_no_city|menu:home_in_the_works|menu:home_more|menu:home_each|menu:home_each_hour|menu:home_full|menu:home_stands|menu:home_next_level|
        menu:home_you_need|menu:home_makes|menu:home_orders|menu:home_wanted|menu:home_level_makes|menu:home_next|menu:home_new|menu:home_shelves|
        menu:home_waiting_goods|menu:home_put_away|menu:home_works_full|menu:home_wish_odo|menu:home_wish_hulda|menu:home_wish_gesa|menu:home_wish_rolf|
        menu:home_wish_minna|menu:home_wish_tilda|menu:home_wish_ambrose|menu:home_wish_ilka|menu:home_wish_bodo|menu:home_wish_nix|quests:story_so_far|
        quests:goes_on|events:title|events:rooms|events:with_pass|events:gold_collected|events:pass_gifts|events:pass_step|events:pass_ready|events:free_gifts|
        events:collect_all|events:get_pass|events:gift_title|events:calendar_title|events:calendar|events:trips|events:boards|events:next_spin|
        events:where_trophies_are|events:chances|events:on_the_way|events:back|events:board_rewards|events:alone|events:clans|events:minimum_contribution|
        events:one_at_a_time|events:quicker|menu:clan_stats|menu:clan_tokens_from|menu:clan_shop_today|menu:clan_shop_chests|menu:clan_shop_more|
        menu:clan_total_wins|menu:clan_chat_off|menu:battles|menu:no_battles_yet|menu:no_teams_to_share|menu:battle_won|menu:battle_lost|menu:battle_shared|
        menu:battle_too_old|menu:clan_chest_wins|menu:minutes|menu:time_since|menu:promote|menu:demote|menu:kick|menu:report|menu:look_again|
        menu:friendly_info|menu:arena_clan|menu:arena_world|menu:cloud_battle|menu:cloud_battle_message|menu:no_spells|menu:friendly_message|
        menu:find_opponent|menu:friendly|menu:against|menu:shop_for_whom|menu:shop_clothes|menu:friendly_end|menu:keys_full|menu:frame_plain|menu:team_full|
        menu:area_closed|star:win|star:all_hearts|star:nobody_down|star:next_hearts|star:next_nobody_down|star:all|star:yours|star:next|star:last_room|
        menu:ruled_by|spell:take_along|spell:leave_at_home|spell:who_stays|spell:who_comes|spell:tap_one|spell:three_come_along|spell:costs|menu:to_go|
        letter:from|letter:title|letter:closed_in|letter:energy_spent|letter:energy_comes_back|letter:bag|letter:anew|letter:yours|letter:once_more|
        letter:all_there|letter:all_there_more|letter:room_anew|letter:waiting|letter:next_time|letter:costs_heart|letter:go_on|letter:go_home
        """);

    /// <summary>
    /// Shows what a gap would do. If "menu:gifts" were taken out of the list and MENU_GIFTS left
    /// here, that field would get "menu:more", MENU_MORE would get "menu:daily_gift", and so on to
    /// the end, where LETTER_GO_HOME would find no name left and the initialization of the whole
    /// class would fail. The opposite case makes no noise: with a field too few, the later fields
    /// are shifted as well and the last name simply stays unused.
    /// </summary>
    public static readonly LocalizedKey
        MENU_PLAY = _menuTexts.Next(), MENU_ROOM = _menuTexts.Next(), MENU_GIFTS = _menuTexts.Next(), MENU_MORE = _menuTexts.Next(),
        MENU_DAILY_GIFT = _menuTexts.Next(), MENU_GIFT_AD_GEMS = _menuTexts.Next(), MENU_GIFT_AD_CHEST = _menuTexts.Next(),
        MENU_DAILY_DAMAGE = _menuTexts.Next(), MENU_SEASON = _menuTexts.Next(), MENU_NEWS = _menuTexts.Next(), MENU_HOME = _menuTexts.Next(),
        MENU_HOME_MESSAGE = _menuTexts.Next(), MENU_HOME_BUILD = _menuTexts.Next(), MENU_HOME_CLEAR = _menuTexts.Next(), MENU_HOME_HARVEST = _menuTexts.Next(),
        MENU_HOME_GROW = _menuTexts.Next(), MENU_SHOP_NO_MONEY = _menuTexts.Next(), MENU_SHOP_GEMS = _menuTexts.Next(), MENU_SHOP_GOLD = _menuTexts.Next(),
        MENU_SHOP_ENERGY = _menuTexts.Next(), MENU_SHOP_TRAINING = _menuTexts.Next(), MENU_SHOP_CLOSED = _menuTexts.Next(),
        MENU_SHOP_YOU_MAY_FIND = _menuTexts.Next(), MENU_SHOP_YOU_HAVE = _menuTexts.Next(), MENU_SHOP_GET_MORE = _menuTexts.Next(),
        MENU_SHOP_DAYS_LEFT = _menuTexts.Next(), MENU_SHOP_EVERY_MONTH = _menuTexts.Next(), MENU_SHOP_PERHAPS = _menuTexts.Next(),
        MENU_SHOP_NEW_HEROES = _menuTexts.Next(), MENU_SHOP_WORTH = _menuTexts.Next(), MENU_SHOP_WON_ELSEWHERE = _menuTexts.Next(),
        MENU_SHOP_FIRST_GIFT = _menuTexts.Next(), MENU_CLAN_CHAT = _menuTexts.Next(), MENU_YOUR_TEAM = _menuTexts.Next(), MENU_PICTURE = _menuTexts.Next(),
        MENU_LANGUAGE = _menuTexts.Next(), MENU_ACCOUNT = _menuTexts.Next(), MENU_DAMAGE_NUMBERS = _menuTexts.Next(),
        MENU_COARSE_WHEN_SLOW = _menuTexts.Next(), MENU_NAME_REFUSED_TITLE = _menuTexts.Next(), MENU_NAME_REFUSED = _menuTexts.Next(),
        MENU_NAME_TAKEN_TITLE = _menuTexts.Next(), MENU_NAME_TAKEN = _menuTexts.Next(), MENU_NAME_FIXED_TITLE = _menuTexts.Next(),
        MENU_NAME_FIXED = _menuTexts.Next(), MENU_NO_ACCOUNTS = _menuTexts.Next(), MENU_NO_ACCOUNTS_MESSAGE = _menuTexts.Next(),
        MENU_CREDITS = _menuTexts.Next(), MENU_FINISH_NOW = _menuTexts.Next(), MENU_FREE_IN = _menuTexts.Next(), MENU_TROPHIES = _menuTexts.Next(),
        MENU_ALMANAC = _menuTexts.Next(), MENU_ESSENCES = _menuTexts.Next(), MENU_ESSENCES_MESSAGE = _menuTexts.Next(), MENU_HERO_MISSING = _menuTexts.Next(),
        MENU_HERO_LEVELS_TO = _menuTexts.Next(), MENU_HERO_ROOM_TO_GROW = _menuTexts.Next(), MENU_HERO_STORY = _menuTexts.Next(),
        MENU_HERO_LOOK = _menuTexts.Next(), MENU_HERO_POWER = _menuTexts.Next(), MENU_HERO_LEVEL_UP = _menuTexts.Next(), MENU_HERO_RANK_UP = _menuTexts.Next(),
        MENU_HERO_WORN = _menuTexts.Next(), MENU_HERO_JOINS = _menuTexts.Next(), MENU_HERO_LOVELY = _menuTexts.Next(),
        MENU_HERO_FIRST_CARD = _menuTexts.Next(), MENU_HERO_EXPERIENCE = _menuTexts.Next(), MENU_SKIP = _menuTexts.Next(),
        MENU_TURN_THE_PAGE = _menuTexts.Next(), MENU_HOME_WHERE = _menuTexts.Next(), MENU_HOME_PULL = _menuTexts.Next(), MENU_HOME_WHAT = _menuTexts.Next(),
        MENU_HOME_TOUCH = _menuTexts.Next(), MENU_HOME_READY = _menuTexts.Next(), MENU_HOME_FULL_IN = _menuTexts.Next(),
        MENU_HOME_STORAGE_FULL = _menuTexts.Next(), MENU_HOME_GIVES = _menuTexts.Next(), MENU_HOME_NOT_ENOUGH = _menuTexts.Next(),
        MENU_HOME_STILL_NEED = _menuTexts.Next(), MENU_HOME_COMES_FROM = _menuTexts.Next(), MENU_HOME_GO_THERE = _menuTexts.Next(),
        MENU_HOME_OPENS_AT = _menuTexts.Next(), MENU_HOME_LEAVES = _menuTexts.Next(), MENU_HOME_FIGHT = _menuTexts.Next(),
        MENU_HOME_NO_CITY = _menuTexts.Next(), MENU_HOME_IN_THE_WORKS = _menuTexts.Next(), MENU_HOME_MORE = _menuTexts.Next(),
        MENU_HOME_EACH = _menuTexts.Next(), MENU_HOME_EACH_HOUR = _menuTexts.Next(), MENU_HOME_FULL = _menuTexts.Next(), MENU_HOME_STANDS = _menuTexts.Next(),
        MENU_HOME_NEXT_LEVEL = _menuTexts.Next(), MENU_HOME_YOU_NEED = _menuTexts.Next(), MENU_HOME_MAKES = _menuTexts.Next(),
        MENU_HOME_ORDERS = _menuTexts.Next(), MENU_HOME_WANTED = _menuTexts.Next(), MENU_HOME_LEVEL_MAKES = _menuTexts.Next(),
        MENU_HOME_NEXT = _menuTexts.Next(), MENU_HOME_NEW = _menuTexts.Next(), MENU_HOME_SHELVES = _menuTexts.Next(),
        MENU_HOME_WAITING_GOODS = _menuTexts.Next(), MENU_HOME_PUT_AWAY = _menuTexts.Next(), MENU_HOME_WORKS_FULL = _menuTexts.Next(),
        MENU_HOME_WISH_ODO = _menuTexts.Next(), MENU_HOME_WISH_HULDA = _menuTexts.Next(), MENU_HOME_WISH_GESA = _menuTexts.Next(),
        MENU_HOME_WISH_ROLF = _menuTexts.Next(), MENU_HOME_WISH_MINNA = _menuTexts.Next(), MENU_HOME_WISH_TILDA = _menuTexts.Next(),
        MENU_HOME_WISH_AMBROSE = _menuTexts.Next(), MENU_HOME_WISH_ILKA = _menuTexts.Next(), MENU_HOME_WISH_BODO = _menuTexts.Next(),
        MENU_HOME_WISH_NIX = _menuTexts.Next(), QUESTS_STORY_SO_FAR = _menuTexts.Next(), QUESTS_GOES_ON = _menuTexts.Next(), EVENTS_TITLE = _menuTexts.Next(),
        EVENTS_ROOMS = _menuTexts.Next(), EVENTS_WITH_PASS = _menuTexts.Next(), EVENTS_GOLD_COLLECTED = _menuTexts.Next(),
        EVENTS_PASS_GIFTS = _menuTexts.Next(), EVENTS_PASS_STEP = _menuTexts.Next(), EVENTS_PASS_READY = _menuTexts.Next(),
        EVENTS_FREE_GIFTS = _menuTexts.Next(), EVENTS_COLLECT_ALL = _menuTexts.Next(), EVENTS_GET_PASS = _menuTexts.Next(),
        EVENTS_GIFT_TITLE = _menuTexts.Next(), EVENTS_CALENDAR_TITLE = _menuTexts.Next(), EVENTS_CALENDAR = _menuTexts.Next(),
        EVENTS_TRIPS = _menuTexts.Next(), EVENTS_BOARDS = _menuTexts.Next(), EVENTS_NEXT_SPIN = _menuTexts.Next(),
        EVENTS_WHERE_TROPHIES_ARE = _menuTexts.Next(), EVENTS_CHANCES = _menuTexts.Next(), EVENTS_ON_THE_WAY = _menuTexts.Next(),
        EVENTS_BACK = _menuTexts.Next(), EVENTS_BOARD_REWARDS = _menuTexts.Next(), EVENTS_ALONE = _menuTexts.Next(), EVENTS_CLANS = _menuTexts.Next(),
        EVENTS_MINIMUM_CONTRIBUTION = _menuTexts.Next(), EVENTS_ONE_AT_A_TIME = _menuTexts.Next(), EVENTS_QUICKER = _menuTexts.Next(),
        MENU_CLAN_STATS = _menuTexts.Next(), MENU_CLAN_TOKENS_FROM = _menuTexts.Next(), MENU_CLAN_SHOP_TODAY = _menuTexts.Next(),
        MENU_CLAN_SHOP_CHESTS = _menuTexts.Next(), MENU_CLAN_SHOP_MORE = _menuTexts.Next(), MENU_CLAN_TOTAL_WINS = _menuTexts.Next(),
        MENU_CLAN_CHAT_OFF = _menuTexts.Next(), MENU_BATTLES = _menuTexts.Next(), MENU_NO_BATTLES_YET = _menuTexts.Next(),
        MENU_NO_TEAMS_TO_SHARE = _menuTexts.Next(), MENU_BATTLE_WON = _menuTexts.Next(), MENU_BATTLE_LOST = _menuTexts.Next(),
        MENU_BATTLE_SHARED = _menuTexts.Next(), MENU_BATTLE_TOO_OLD = _menuTexts.Next(), MENU_CLAN_CHEST_WINS = _menuTexts.Next(),
        MENU_MINUTES = _menuTexts.Next(), MENU_TIME_SINCE = _menuTexts.Next(), MENU_PROMOTE = _menuTexts.Next(), MENU_DEMOTE = _menuTexts.Next(),
        MENU_KICK = _menuTexts.Next(), MENU_REPORT = _menuTexts.Next(), MENU_LOOK_AGAIN = _menuTexts.Next(), MENU_FRIENDLY_INFO = _menuTexts.Next(),
        MENU_ARENA_CLAN = _menuTexts.Next(), MENU_ARENA_WORLD = _menuTexts.Next(), MENU_CLOUD_BATTLE = _menuTexts.Next(),
        MENU_CLOUD_BATTLE_MESSAGE = _menuTexts.Next(), MENU_NO_SPELLS = _menuTexts.Next(), MENU_FRIENDLY_MESSAGE = _menuTexts.Next(),
        MENU_FIND_OPPONENT = _menuTexts.Next(), MENU_FRIENDLY = _menuTexts.Next(), MENU_AGAINST = _menuTexts.Next(), MENU_SHOP_FOR_WHOM = _menuTexts.Next(),
        MENU_SHOP_CLOTHES = _menuTexts.Next(), MENU_FRIENDLY_END = _menuTexts.Next(), MENU_KEYS_FULL = _menuTexts.Next(), MENU_FRAME_PLAIN = _menuTexts.Next(),
        MENU_TEAM_FULL = _menuTexts.Next(), MENU_AREA_CLOSED = _menuTexts.Next(), STAR_WIN = _menuTexts.Next(), STAR_ALL_HEARTS = _menuTexts.Next(),
        STAR_NOBODY_DOWN = _menuTexts.Next(), STAR_NEXT_HEARTS = _menuTexts.Next(), STAR_NEXT_NOBODY_DOWN = _menuTexts.Next(), STAR_ALL = _menuTexts.Next(),
        STAR_YOURS = _menuTexts.Next(), STAR_NEXT = _menuTexts.Next(), STAR_LAST_ROOM = _menuTexts.Next(), MENU_RULED_BY = _menuTexts.Next(),
        SPELL_TAKE_ALONG = _menuTexts.Next(), SPELL_LEAVE_AT_HOME = _menuTexts.Next(), SPELL_WHO_STAYS = _menuTexts.Next(),
        SPELL_WHO_COMES = _menuTexts.Next(), SPELL_TAP_ONE = _menuTexts.Next(), SPELL_THREE_COME_ALONG = _menuTexts.Next(), SPELL_COSTS = _menuTexts.Next(),
        MENU_TO_GO = _menuTexts.Next(), LETTER_FROM = _menuTexts.Next(), LETTER_TITLE = _menuTexts.Next(), LETTER_CLOSED_IN = _menuTexts.Next(),
        LETTER_ENERGY_SPENT = _menuTexts.Next(), LETTER_ENERGY_COMES_BACK = _menuTexts.Next(), LETTER_BAG = _menuTexts.Next(), LETTER_ANEW = _menuTexts.Next(),
        LETTER_YOURS = _menuTexts.Next(), LETTER_ONCE_MORE = _menuTexts.Next(), LETTER_ALL_THERE = _menuTexts.Next(),
        LETTER_ALL_THERE_MORE = _menuTexts.Next(), LETTER_ROOM_ANEW = _menuTexts.Next(), LETTER_WAITING = _menuTexts.Next(),
        LETTER_NEXT_TIME = _menuTexts.Next(), LETTER_COSTS_HEART = _menuTexts.Next(), LETTER_GO_ON = _menuTexts.Next(), LETTER_GO_HOME = _menuTexts.Next();

    /// <summary>
    /// The constant has METAGAME in one word while the table is called "MetaGameTexts"; the value
    /// is what counts when the table is looked for.
    /// </summary>
    public const string LOC_METAGAME_TEXTS = "MetaGameTexts";

    /// <summary>
    /// Names are taken as they stand, with their capitals, percent signs and blanks, as in
    /// "flt:3_heroes_5_Spells", "shop:25%off" or "Do not use 1"; only the bar and the line break
    /// have a meaning of their own and can't be part of a name. The spelling has to be kept too:
    /// "chst:large_currrency" and "chst:large_currency" are two names with two keys. Prefixes are
    /// shared with the general texts: "ui:fallback_banner_title" is here, "ui:fallback_banner_desc"
    /// is there, and the same goes for names with shop and hrs.
    /// </summary>
    private static readonly Entries _metaGameTexts = new(LOC_METAGAME_TEXTS, """
        gm:castle_conquest_info|gm:hero_race_info|gm:castle_conquest_title|gm:hero_race_title|gm:wave_challenge_title|gm:level_challenge_title|
        gm:campaign_title|gm:arena_title|gm:elemental_dungeon_title|gm:mega_boss_title|gm:solo_mega_boss_title|gm:clan_mega_boss_title|
        gm:bot_battle_castle_conquest_title|gm:bot_battle_race_mode_title|gm:mini_event_title|gm:wave_challenge_hero_health|gm:wave_challenge_earned_mana|
        gm:wave_challenge_full_charge|gm:castle_conquest_minion_level_up|gm:castle_conquest_player_attack_castle|gm:bot_battle_title|
        gm:inactivity_forfeit_warning|gm:opponent_inactivity_forfeit|gm:player_inactivity_forfeit|gm:time_remaining_minutes|gm:time_remaining_seconds|
        pvp:classic_arena|pvp:blasted_wood|pvp:limited_golems|pvp:frozen_castle|pvp:bony_minions|pvp:grand_arena|pvp:castle_hall|pvp:bandit_canyon|
        pvp:icy_pass|pvp:twin_castle|pvp:dead_city_race|pvp:beholder_city_race|pvp:haunted_keep|pvp:the_tomb_one|pvp:magical_tower|pvp:graveyard_one|
        pvp:trial_grounds|pvp:city_streets|pvp:princes_arena|pvp:street_race|pvp:race_track|pvp:royal_race|pvp:two_towers|pvp:lightning_tower_tod_beach|
        pvp:scaled_dash|pvp:sludge_swamp_race|pvp:race_sludge_swamp|pvp:cc_sludge_towers|pvp:cc_psion_hive|pvp:dimension_of_dread|pvp:jungle_rumble|
        pvp:infested_forest|pvp:hollmere_woods|pvp:mirethal_citadel|pvp:darkfey_forest|pvp:dimension_of_dread_race|pvp:lost_temple|not:scratch_bonus_available|
        not:expedition_finished|not:energy_is_full|not:day1_1|not:day1_2|not:day2_1|not:day2_2|not:day3_1|not:day3_2|not:megaboss_solo_ticket_refill|
        not:megaboss_clan_ticket_refill|not:arenabrawl_ticket_refill|not:new_event_generic_open|not:new_event_generic_day2|not:gem_card_reward_received|
        not:daily_login_calendar_ready|not:day2_3|not:day4_1|not:day4_2|not:day5_1|not:day5_2|not:day6_1|not:day6_2|ft:clans|ft:shop|ft:arena|ft:coop|
        ft:expedition|ft:elemental_dungeons|ft:event|ft:daily_bonus|ft:loadout_storage|ft:auto_equip|ft:souls_deeperdungeons|ft:deeperdungeons|
        ft:special_souls|ft:daily_dungeons|ft:level_difficulty|ft:mini_event|ft:gold_mine|ft:game_mode_daily_damage|ft:game_mode_battlefield_challenge|
        ft:daily_spin|ft:quests_main|misc:difficulty_normal|misc:difficulty_hard|misc:difficulty_expert|misc:rarity_common|misc:rarity_rare|misc:rarity_epic|
        misc:gear_type_attack|misc:gear_type_epic|misc:gear_type_defense|misc:gear_type_magic|misc:role_damage|misc:role_tank|misc:role_healer|
        misc:role_support|misc:attack_normal|misc:attack_magical|misc:attack_melee|misc:attack_ranged|misc:attack_psychic|misc:difficulty_nightmare|elm:air|
        elm:earth|elm:neutral|elm:fire|elm:mirethal|elm:aether|elm:water|st:energy|st:energy_desc|st:resurrection|st:resurrection_desc|
        flt:defeat_only_3_heroes|flt:defeat_no_tanks|flt:defeat_only_ranged_heroes|flt:defeat_only_melee_heroes|flt:defeat_no_healers|
        flt:defeat_only_female_heroes|flt:defeat_only_male_heroes|flt:defeat_only_4_heroes_3_spells|flt:defeat_no_spells|flt:complete_only_4_heroes_3_spells|
        flt:complete_no_spells|flt:complete_2_heroes|flt:complete_3_heroes_3_spells|flt:complete_only_female|flt:complete_only_male|flt:complete_no_air_fire|
        flt:defeat_4_heroes_no_earth_water|flt:event_pt_no_cc_meta|flt:4_heroes_5_spells_no_rm_meta|flt:4_heroes_5_spells_no_damage|
        flt:5_heroes_5_spells_no_fire|flt:5_heroes_5_spells_no_dark|flt:5_heroes_5_spells_no_light|flt:4_heroes_5_spells_tod_landlubbers|
        flt:4_heroes_5_spells_tod_seadogs|flt:5_heroes_5_spells_no_tanks|flt:3_heroes_5_Spells|flt:5_heroes_5_spells_no_healers|
        flt:5_heroes_5_spells_no_damage|flt:3_heroes_3_spells_no_light|flt:5_heroes_0_Spells|flt:5_heroes_3_spells_mm_no_air_popular_spells|
        flt:3_heroes_4_spells_mm_no_light|flt:4_heroes_5_spells_mm_only_commons|flt:5_heroes_5_spells_rts_no_water|flt:5_heroes_5_spells_no_jumpers_chargers|
        flt:5_heroes_5_spells_boss_no_support|flt:5_heroes_5_spells_no_air|flt:5_heroes_5_spells_no_earth|flt:5_heroes_5_spells_no_water|
        flt:5_heroes_5_spells_no_stunners_cheap_spells|flt:Event_BSM_5_heroes_5_spells_ban_pop_damage|flt:4_heroes_5_spells_no_support|
        flt:4_heroes_5_spells_no_ranged|flt:5_heroes_5_spells_only_dark_light|flt:5_heroes_3_spells_no_fire|flt:5_heroes_3_spells_no_water|
        flt:4_heroes_4_spells_no_commons|flt:5_heroes_5_light_and_dark|flt:deeper_dungeon_fire|flt:deeper_dungeon_water|flt:deeper_dungeon_air|
        flt:deeper_dungeon_earth|flt:deeper_dungeon_dark|flt:deeper_dungeon_light|flt:5_heroes_5_spells_mb_strong_willed_LC|
        flt:5_heroes_5_spells_mb_strong_willed_CC|flt:5_heroes_3_spells_lc_only_common|flt:5_heroes_4_spells_lc_light_air_fire|
        flt:5_heroes_5_spells_boss_no_earth|flt:4_heroes_4_spells_hotd_no_crowd_control_CC|flt:4_heroes_3_spells_only_earth_water|
        flt:5_heroes_5_spells_cold_weather_heroes_LC|flt:4_heroes_3_spells_boss|flt:5_heroes_5_spells_boss_no_fire|flt:5_heroes_5_spells_lc_aew|
        flt:5_heroes_5_spells_lc_dfl|flt:5_heroes_5_spells_lc_adw|flt:5_heroes_5_spells_lc_efl|flt:5_heroes_5_spells_lc_adf|flt:5_heroes_5_spells_lc_elw|
        flt:4_heroes_5_spells_only_air_light_brawl|flt:5_heroes_3_spells_no_fire_brawl|flt:5_heroes_5_spells_boss_no_dark|
        flt:5_heroes_5_spells_boss_no_snipers|flt:3_heroes_5_spells_wow_only_support|flt:4_heroes_5_spells_only_light_air|
        flt:5_heroes_5_spells_lc_no_dark_earth|flt:5_heroes_5_spells_boss_no_air|flt:5_heroes_5_spells_castle_brawl_no_dark|
        flt:5_heroes_5_spells_only_dark_light_water|flt:4_heroes_5_spells_no_jumpers_chargers|flt:5_heroes_5_spells_only_mirethal_water|
        flt:3_heroes_4_spells_tnb_cc|flt:5_heroes_5_spells_No_Air_Light|flt:4_heroes_5_spells_lc_only_damage|flt:5_heroes_5_spells_lc_no_leader|
        flt:5_heroes_5_spells_boss_no_tanks|flt:5_heroes_5_spells_boss_dfl|flt:3_heroes_5_spells_lc_only_starter_heroes|
        flt:4_heroes_3_spells_lc_only_tanks_damage|flt:5_heroes_3_spells_lc_only_ranged|flt:5_heroes_4_spells_no_healers|flt:4_heroes_5_spells_only_ranged|
        flt:4_heroes_4_spells_no_common|flt:5_heroes_4_spells_no_earth_water|flt:5_heroes_3_spells_boss_no_water|flt:5_heroes_5_spells_no_damage_berserker|
        flt:2_heroes_5_spells_race|flt:5_heroes_5_spells_boss_no_leader|flt:5_heroes_5_spells_boss_only_flw|flt:5_heroes_5_spells_light_and_water|
        flt:5_heroes_5_light_and_earth|flt:3_heroes_5_spells_lc_heroic_healing|flt:5_heroes_5_spells_no_tanks_no_fire|flt:3_heroes_5_spells_no_air|
        flt:4_heroes_4_spells_only_damage_spells|flt:5_heroes_5_spells_boss_only_lew|flt:3_heroes_4_spells_only_damage_spells|flt:only_with_hulda|
        flt:only_with_ambrose|flt:only_with_nix|flt:only_with_odo|flt:only_with_tansy|flt:without_hulda|flt:without_ambrose|flt:without_nix|flt:without_odo|
        flt:without_tansy|flt:hulda_and_odo|flt:nix_and_tansy|chst:free|chst:small_hero|chst:normal_hero|chst:large_hero|chst:test|chst:small_expedition|
        chst:medium_expedition|chst:large_gear|chst:large_currrency|chst:large_spell|chst:shard_box|chst:normal_gear|chst:normal_currency|chst:large_currency|
        chst:normal_spell|chst:adventurers|chst:bronze|chst:silver|chst:gold|chst:basic_1|chst:clan_wooden|chst:clan_silver|chst:clan_royal|shop:clan_gift|
        chst:basic_2|chst:basic_3|chst:giant_1|chst:giant_2|chst:giant_3|chst:master_1|chst:master_2|chst:master_3|chst:grand_master|chst:heroic|chst:epic|
        chst:legendary|chst:epic_hero|chst:legendary_hero|chst:shattered_stone|chst:first_purchase_bonus|chst:ultra_trophy|chst:hyper_trophy|chst:mega_trophy|
        chst:super_trophy|chst:large_trophy|chst:medium_trophy|chst:small_trophy|chst:tiny_trophy|chst:event_levelchallenge_small|chst:event_bot_battle_1|
        chst:event_bot_battle_2|chst:mixed_cards_1|chst:rare_epic_heroes_1|chst:spell_focus_1|chst:ancient_souls_1|chst:epic_gear_large|esc:basic_essence|
        esc:pure_essence|esc:primal_essence|cur:event|cur:solo_boss_ticket|cur:clan_boss_ticket|cur:bot_battle_ticket|cur:spin_ticket|
        cur:deadly_dungeon_ticket|cur:daily_damage_ticket|sts:shape_circle|sts:shape_line|sts:shape_cone|sts:shape_path|sts:shape_single|
        sts:radius_single_target|sts:radius_extra_tiny|sts:radius_tiny|sts:radius_extra_small|sts:radius_small|sts:radius_medium_small|sts:radius_medium|
        sts:radius_large|sts:radius_very_large|sts:radius_extra_large|sts:radius_huge|sts:radius_gigantic|sts:radius_extreme|sts:target_enemy|sts:target_hero|
        sts:knockback_short|sts:knockback_medium|sts:se_vulnerable|sts:se_dazed|sts:se_frozen|sts:se_enraged|sts:se_protected|sts:se_taunted|sts:se_frightened|
        sts:se_slowed|sts:se_revenge|sts:se_ueakened|sts:se_untargetable|sts:se_stunned|sts:se_chilled|sts:se_healing_curse|sts:se_ampirism|sts:level|
        sts:damage_per_second|sts:health|sts:damage|sts:healing|sts:damage_type|sts:radius|sts:protection|sts:defense|sts:angle|sts:targets|sts:target|
        sts:shots|sts:summon_count|sts:jumps|sts:summon_duration|sts:health_per_second|sts:duration|sts:damage_per_hit|sts:attack_speed|sts:charge_gain|
        sts:side_effect|sts:title|sts:critical_damage|sts:critical_chance|sts:critical_hit_resist|sts:area_increase|sts:charge_rate|sts:knock_back|
        sts:on_critical_hit|sts:on_death|sts:flight_path|sts:se_immune|sts:se_reduced_crit|sts:se_crit_immune|sts:random_power_trigger|
        sts:random_power_trigger_value|sts:improved_summon|sts:no_stat|sts:se_fortitude|sts:armor|sts:se_trapped|sts:se_heal_debuffs|sts:se_summon_curse|
        sts:se_speed|sts:se_frailty|sts:charge_gain_per_second|sts:charge_time|sts:chain_jump|sts:side_effect_min_time|sts:critical_healing|sts:max_healing|
        sts:enrage_self|sts:fortify_self|sts:war_golems|ger:attack_belt_of_strength|ger:attack_bone_necklace|ger:attack_ice_blade_shard|
        ger:attack_gauntlets_of_power|ger:attack_root_torc|ger:attack_two_headed_serpent_bracelet|ger:attack_giant_wolf_fang|ger:attack_trollsbane_ring|
        ger:defense_mark_of_health|ger:defense_ancient_chain_mail|ger:defense_mark_of_toughness|ger:defense_bull_pendant|ger:defense_lightning_helmet|
        ger:defense_boars_pearl|ger:defense_warriors_idol|ger:magic_shield_medallion|ger:magic_book_of_wards|ger:magic_lucks_brooch|
        ger:magic_mark_of_protection|ger:magic_blessed_oak_leaf|ger:magic_bone_of_the_wise|ger:epic_feys_strength_crystal|ger:epic_shade_heart|
        ger:magic_skeleton_crown|ger:attack_berserkers_armband|ger:defense_goblin_amulet|ger:defense_cloak_of_swiftness|ger:magic_fey_orb|
        ger:attack_eyes_of_the_falcon|ger:attack_mirethal_splinter|ger:attack_ancient_scepter|ger:attack_sword_amulet|ger:attack_mirethal_oil|
        ger:attack_sharpening_oil|ger:attack_ox_horn|ger:attack_blood_rose|ger:attack_strange_antlers|ger:attack_berserkers_blood|ger:attack_panthers_hide|
        ger:attack_dust_of_quistelle|ger:attack_armband_of_spikes|ger:attack_heros_helmet|ger:attack_goblet_of_blood|ger:attack_steel_arrowhead|
        ger:attack_stone_arrowhead|ger:attack_bone_arrowhead|ger:attack_ancient_fang|ger:attack_bear_claw|ger:attack_archers_trophy|ger:attack_warriors_trophy|
        ger:attack_dread_spike|ger:attack_frost_thorn|ger:attack_fire_pendant|ger:attack_ancient_sheath|ger:defense_codex_of_vardune|ger:defense_ancient_crown|
        ger:defense_shield_amulet|ger:defense_goblin_skull|ger:defense_bear_hide|ger:defense_dust_of_vardune|ger:defense_urn_of_the_woodfather|
        ger:defense_urn_of_the_woodmother|ger:defense_leather_vest|ger:defense_coin_of_vardune|ger:defense_coin_of_solvane|ger:defense_coin_of_hollmere|
        ger:defense_folio_of_war|ger:defense_heart_plate|ger:defense_slippery_boots|ger:defense_bandit_hide|ger:defense_spirit_veil|ger:defense_shell_totem|
        ger:defense_knights_crest|ger:defense_shadow_crest|ger:defense_thorned_cloak|ger:magic_emerald_ring|ger:magic_amethyst_ring|ger:magic_codex_key|
        ger:magic_mirethal_amulet|ger:magic_ancient_seal_stamp|ger:magic_goblin_shamans_talisman|ger:defense_petrified_lizard_tail|ger:magic_bone_of_wishes|
        ger:magic_tome_of_the_mad|ger:magic_tome_of_the_wise|ger:magic_tome_of_the_dead|ger:magic_blessed_beans|ger:magic_lesser_spirit_shard|
        ger:magic_greater_spirit_shard|ger:magic_shade_eye|ger:magic_lucky_bone_dice|ger:magic_dust_of_solvane|ger:magic_magic_key|ger:magic_pouch_of_the_fey|
        ger:defense_lesser_moonstone|ger:defense_greater_moonstone|ger:defense_petrified_birds_head|ger:magic_idol_of_protection|ger:attack_idol_of_luck|
        ger:magic_bone_flute|ger:magic_sigil_of_pain|ger:defense_joined_gold_rings|ger:magic_minor_egg_of_the_scaled|ger:magic_greater_egg_of_the_scaled|
        ger:magic_cursed_locket|ger:magic_seers_candle|ger:attack_night_spirit|ger:magic_shadow_petal|ger:magic_arcane_rosette|ger:defense_frost_banner|
        ger:defense_fire_banner|ger:defense_giants_comb|ger:magic_tablet_of_power|ger:defense_robe_of_healing|ger:magic_pouch_of_bone_dust|
        ger:magic_unbreakable_orb|ger:defense_iron_snail|ger:defense_vial_of_troll_sweat|ger:attack_horn_of_the_sun|ger:attack_rotting_hand|
        ger:attack_hammer_of_the_dead|ger:defense_oak_sapling|ger:attack_darkstone_chain|ger:defense_flask_of_vile_mustard|ger:attack_shard_of_rage|
        ger:amulet_of_clear_thought|ger:ring_of_fire|ger:bell_of_might|ger:skull_mask|ger:oil_of_resistance|ger:bandit_bread|ger:goblin_spoon|
        ger:blessed_horseshoe|ger:war_drum|ger:scroll_of_the_moon|ger:scroll_of_the_stars|ger:ring_of_earth|ger:healers_mask|ger:scarab_amulet|ger:dark_venom|
        ger:sugar_cubes|ger:scorched_key|ger:box_of_delights|ger:lords_helmet|ger:lords_cloak|ger:idol_of_force|ger:courtly_harp|ger:hollmere_brew|
        ger:ancient_runechalk|ger:warg_claw|ger:eagle_talon|ger:psion_fluid|ger:earring_of_the_fey|ger:iron_rat|ger:magic_cursed_corsair_skull|
        ger:attack_scroll_of_the_sun|ger:defense_pearl_of_health|ger:defense_nugget_of_gold|ger:magic_ring_of_air|ger:attack_acid_vial|
        ger:magic_fey_spirit_stone|ger:attack_blessed_clover|ger:magic_infinite_hourglass|ger:attack_arcane_pendulum|ger:defense_card_lovers|
        ger:magic_azure_eye|ger:defense_psion_eye|ger:attack_psion_claw|ger:defense_crystal_headband|ger:attack_hypnotic_disc|ger:magic_brain_jar|
        ger:defense_reverse_hourglass|ger:attack_blade_of_hollmere_blade|ger:attack_blade_of_hollmere_hilt|ger:magic_mummified_hand|ger:defense_funeral_mask|
        ger:defense_stone_raven|ger:magic_forefathers_urn|ger:attack_bone_torch|ger:attack_cursed_doll|ger:defense_eye_of_the_newt|ger:magic_black_candle|
        ger:magic_crescent_moon_charm|ger:defense_sage_incense|ger:attack_obsidian_blade|ger:defense_cape_of_shadows|ger:magic_glass_dagger|
        ger:attack_nightshade_arrow|ger:defense_eye_patch|ger:magic_assassin_mark|ger:attack_poison_vials|ger:attack_gauntlet_of_protection|
        ger:attack_wooden_chalice|ger:defense_shield_of_the_order|ger:defense_iron_chalice|ger:magic_gold_chalice|ger:magic_tablet_of_knowledge|
        ger:magic_halloween_lantern|ger:attack_totem_of_the_vulture|ger:attack_doom_knuckles|ger:magic_totem_of_the_jackal|ger:magic_monster_pelt|
        ger:defense_warlords_banner|ger:defense_skull_mug|ger:defense_tablet_of_the_forest|ger:defense_tablet_of_the_mountain|ger:attack_tablet_of_the_sky|
        ger:magic_tablet_of_the_sea|ger:attack_horn_of_glory|ger:magic_jade_warg|grs:critical_strike|grs:marks_of_health|grs:lucky_charms|grs:fey_artifacts|
        grs:berserker_gear|grs:gaias_urns|grs:three_coins|grs:three_tomes|grs:lords_defenses|grs:psion_trophies|grs:forefathers_treasures|
        grs:blade_of_hollmere|grs:assassin_tools|grs:three_chalices|grs:carrion_totems|grs:elemental_tablets|poi:horror_hordes|poi:last_free_city|poi:blwd|
        poi:bandit_trail|poi:haunted_keep|poi:twin_castles|poi:dark_fey|poi:psion_holes|poi:dead_city|poi:old_beasts|poi:overgrown_temple|poi:northern_wilds|
        poi:hollmere_city|poi:frozen_halls|poi:the_lakes_part_1|poi:the_lakes_part_2|poi:the_arcane_vault|poi:the_goblin_tribes|poi:goblin_horde_01|
        poi:goblin_horde_02|poi:goblin_horde_03|poi:goblin_horde_04|poi:dungeon_01|poi:dungeon_02|poi:dungeon_03|poi:dungeon_04|poi:mirethal_site_01|
        poi:mirethal_site_02|poi:mirethal_site_03|poi:event_mirethal_site|poi:event_mirethal_site_hard|poi:event_mirethal_site_expert|
        poi:event_mirethal_site_2|poi:the_cultist_coast_1|poi:goblin_horde_05|poi:event_sos_challenge_1_1|poi:event_sos_challenge_2_1|poi:the_cultist_coast_2|
        poi:mirethal_site_04|poi:event_cod_challenge_1|poi:event_cod_challenge_2|poi:the_dimension_of_dread|poi:dungeon_05|poi:event_tpt_challenge_1|
        poi:event_tpt_challenge_2|poi:event_tpt_challenge_3|poi:event_tpt_challenge_4|poi:the_nexus|poi:goblin_horde_06|poi:event_tod_challenge_1|
        poi:event_tod_challenge_2|poi:event_tod_challenge_3|poi:event_tod_challenge_4|poi:event_tod_challenge_5|poi:event_mm_challenge_1|
        poi:event_mm_challenge_2|poi:event_mm_challenge_3|poi:event_mm_challenge_4|poi:event_mm_challenge_5|poi:the_bandit_mountain|poi:mirethal_site_05|
        poi:the_city_on_the_mountain|poi:dungeon_06|poi:event_tpt_challenge_2_remix|poi:event_tpt_challenge_3_remix|poi:event_tod_challenge_2_remix|
        poi:event_tod_challenge_3_remix|poi:battle_plains|poi:goblin_horde_07|poi:event_sos2_lc_1_no_stunners|poi:event_sos2_lc_2_4h3s|
        poi:event_sos2_lc_3_no_air|poi:event_sos2_lc_4_damage_ban|poi:return_to_the_dimension_of_dread|poi:event_cos1_lc_no_water|poi:event_cos2_no_commons|
        poi:event_cos1_lc_lightdark|poi:event_cos2_no_fire|poi:event_cos2_special_w_new_heroes|poi:mirethal_site_06|poi:the_infested_mine|poi:dungeon_07|
        poi:event_tmb1_lc_common_heroes|poi:event_tmb1_lc_strong_minds|poi:event_tmb2_elemental_split|poi:event_tmb2_special_w_new_heroes|
        poi:event_hod1_lc_earthwater|poi:event_hod2_lc_coldheroes|poi:event_hod2_special_w_new_heroes|poi:the_swamp_brotherhood|poi:mirethal_site_07|
        poi:moe_fire_1|poi:moe_earth_1|poi:moe_water_1|poi:moe_air_1|poi:moe_light_1|poi:moe_dark_1|poi:the_temple_of_flame|poi:goblin_horde_08|
        poi:event_wow1_lc_no_healers|poi:event_wow1_lc_support_only|poi:event_wow2_lc_only_air_light|poi:event_wow2_lc_no_dark_earth|poi:moe_fire_2|
        poi:moe_earth_2|poi:moe_water_2|poi:moe_air_2|poi:moe_light_2|poi:moe_dark_2|poi:event_tod_challenge_7_remix|poi:event_tod_challenge_6_remix|
        poi:the_dimension_of_ice|poi:goblin_horde_09|poi:event_mm_challenge_7_remix|poi:event_mm_challenge_6_remix|
        poi:event_cos3_lc_only_light_dark_water_remix|poi:event_cos3_special_w_new_heroes_remix|poi:event_tnb_challenge_1|poi:event_tnb_challenge_2|
        poi:event_tnb_challenge_3|poi:event_tnb_challenge_4|poi:the_blasted_beach|poi:dungeon_08|poi:moe_fire_3|poi:moe_earth_3|poi:moe_water_3|poi:moe_air_3|
        poi:moe_light_3|poi:moe_dark_3|poi:moe_fire_4|poi:moe_earth_4|poi:moe_water_4|poi:moe_air_4|poi:moe_light_4|poi:moe_dark_4|poi:event_gotc_challenge_1|
        poi:event_gotc_challenge_2|poi:event_gotc_challenge_3|poi:event_gotc_challenge_4|poi:event_halloween_dungeon_1|poi:event_halloween_graveyard_1|
        poi:lichs_tower|poi:the_dark_fey_temple|poi:mirethal_site_08|poi:the_unearthed_graveyard|poi:dungeon_09|poi:event_twa_challenge_1|
        poi:event_twa_challenge_2|poi:event_twa_challenge_3|poi:event_twa_challenge_4|poi:moe_fire_5|poi:moe_earth_5|poi:moe_water_5|poi:moe_air_5|
        poi:moe_light_5|poi:moe_dark_5|poi:psion_infested_village|poi:goblin_horde_10|poi:event_wow3_challenge_1|poi:event_wow3_challenge_2|
        poi:event_wow3_challenge_3|poi:event_wow3_challenge_4|poi:event_wow_brawl_cc|poi:event_wow_brawl_race_mana|poi:event_wow_brawl_race_destruction|
        poi:the_shackled_cove|poi:the_frozen_plains|poi:mirethal_site_09|poi:goblin_horde_11|poi:the_mirethal_crucible|poi:event_naxil2_lc_only_air_light|
        poi:event_naxil2_lc_no_dark_earth|poi:event_hulda_challenge|emt:good_luck|emt:have_fun|emt:well_played|emt:good_game|emt:wow|emt:oops|
        abt:summon_beetles|abt:summon_giant_beetle|abt:summon_treant|abt:poison_aura|abt:pulling_vines|abt:force_push_hero|abt:magic_missiles|abt:petrify|
        abt:dread_missile|abt:dread_summons|abt:force_blast|abt:dazing_spores|abt:regrowth|abt:dread_slam|abt:no_healing_aura|abt:summon_skeletons|
        abt:summon_zombies|abt:invulnerability|abt:summon_ghosts|abt:summon_brute|abt:drain_hero_life|abt:scary_missile|abt:pool_of_decay|abt:death_beam|
        abt:no_healing_curse|abt:chilling_summons|abt:frostbolt|abt:summon_zombie_giant|abt:freeze_heroes|abt:frost_missile|abt:call_spiders|
        abt:call_giant_spider|abt:summon_pods|abt:stunning_stomp|abt:stun_hero|abt:acidic_splash|abt:poison_breath|abt:deadly_poison|abt:web_heroes|
        abt:summon_spiders|abt:summon_giant_spider|abt:chill_aura|abt:chill_splash|abt:chilling_pool|abt:chilling_breath|abt:poison_hero|abt:spider_pods|
        abt:hail_of_spiders|abt:cold_shoulder|abt:punch|abt:call_reinforcements|abt:call_archers|abt:chill_slam|abt:frost_slam|abt:mortal_strike|
        abt:hammer_throw|abt:frost_wave|abt:knock_back_heroes|abt:mega_knockback|abt:hammer_down|abt:flame_burst|abt:enrage|abt:quick_stun|abt:ignite_hero|
        abt:flame_wave|abt:death_hammer|abt:troop_rush|abt:shockwave|abt:hammer_time|abt:mega_lich_ranged_attack|abt:mega_lich_fearsinglelong_noresist|
        abt:mega_lich_antihealsinglelong_noresist|abt:mega_lich_penetratingantiheal_noresist|abt:mega_lich_fear_aoe|abt:mega_lich_push_slow_aoe_noresist|
        abt:mega_lich_antiheal_ranged_aoe|abt:mega_lich_quickbeam|abt:mega_lich_bossdeathbeam|abt:mega_fireshade_fear_missile_medium|
        abt:mega_fireshade_fear_missile_mass|abt:mega_fireshade_fire_missile_medium|abt:mega_fireshade_quick_beam|abt:mega_fireshade_force_push_hero|
        abt:mega_fireshade_nuke_large_aoe|abt:mega_fireshade_fire_wave|abt:mega_spidertroll_stunhit|abt:mega_spidertroll_push|abt:mega_spidertroll_criticalhit|
        abt:mega_spidertroll_beam|abt:mega_spidertroll_weakenbeam|abt:mega_spidertroll_rangedsummon|abt:fireshade_boss_summon_shades|abt:fireshade_boss_ignite|
        abt:fireshade_boss_dread_summons|abt:fireshade_boss_fear_missile|abt:fireshade_boss_knockback_heroes|abt:fireshade_boss_invulnerability|
        abt:mega_summon_liches|abt:mega_summon_zombie_giant|abt:fireshade_boss_summon_shade_beasts|abt:fireshade_burning_pool|abt:mega_frost_wave|
        abt:mega_chilling_summons|abt:mega_frost_missile_aoe|abt:mega_frost_missile|abt:mega_lich_soul_bomb|abt:mega_green_goblin_knock_back_hero|
        abt:mega_green_goblin_mortal_strike|abt:mega_green_goblin_quick_stun|abt:mega_green_goblin_shock_wave|abt:mega_green_goblin_knock_back_heroes|
        abt:mega_green_goblin_call_snotling|abt:mega_green_goblin_call_wargs|abt:mega_green_goblin_call_knights|abt:mega_green_goblin_call_army|
        abt:mega_firegoblin_single_ranged_strike|abt:mega_firegoblin_aoe_ranged_strike|abt:mega_firegoblin_death_hammer|abt:mega_firegoblin_volcano_strike|
        abt:mega_firegoblin_flame_burst|abt:mega_spidertroll_rockthrow|abt:mega_spider_swarm_push|abt:mega_frost_missile_aoe_summon|abt:mega_ice_wall|
        abt:mega_df_base_ranged|abt:mega_petrify|abt:mega_giant_beetle_summon|abt:mega_beetle_summons|abt:mega_df_force_blast|abt:mega_df_dazing_spores|
        abt:mega_df_mass_vulnerable|abt:mega_fireshade_meteor_aoe|abt:mega_psion_mind_trap|abt:mega_psion_beam|abt:charge_ally|abt:mega_psion_mind_blast|
        abt:mega_psion_vortex|abt:mega_psion_damage_summon|abt:mega_psion_spawner_summon|abt:mega_psion_champion_summon|abt:mega_psion_mind_control_summon|
        abt:mega_greengoblin_aoe_ranged_strike|abt:mega_green_goblin_call_giant_wargs|abt:mega_green_goblin_mortal_strike_2|abt:mega_spidertroll_freezehit|
        abt:mega_spidertroll_chillingbeam|abt:mega_spider_ice_swarm_push|abt:mega_frost_goblin_call_warmob|abt:mega_darkfey_creeping_doom|
        abt:mega_summon_portals|abt:mega_summon_shadelings_push|abt:mega_darkmyconid_summons|abt:summon_frost_shades|abt:mega_summon_liches_2|
        abt:scary_missile_2|abt:mega_lich_quickbeam_2|abt:summon_guardians|me:big_fat_energy_day|me:big_fat_energy_day_subtitle|me:big_fat_energy_day_desc|
        me:salvage_gear_day|me:salvage_gear_day_subtitle|me:salvage_gear_day_desc|me:arena_wins_day|me:arena_wins_subtitle|me:arena_wins_desc|
        me:normal_essence_earned|me:normal_essence_earned_subtitle|me:normal_essence_earned_desc|me:gems_spent_totalizer|me:gems_spent_totalizer_subtitle|
        me:gems_spent_totalizer_desc|me:goblin_kill_count_totalizer|me:goblin_kill_count_totalizer_subtitle|me:goblin_kill_count_totalizer_desc|
        me:restless_kill_count_totalizer|me:restless_kill_count_totalizer_subtitle|me:restless_kill_count_totalizer_desc|me:campaign_burst|
        me:campaign_burst_subtitle|me:campaign_burst_description|me:arena_wins_totalizer_day|me:arena_wins_totalizer_subtitle|me:arena_wins_totalizer_desc|
        me:gold_burst|me:gold_burst_subtitle|me:gold_burst_description|me:expedition_rush|me:expedition_rush_subtitle|me:expedition_rush_description|
        me:gold_rush|me:gold_rush__totalizer_subtitle|me:gold_rush_totalizer_description|me:new_player_day_0|me:new_player_day_0_subtitle|
        me:expedition_rush_totalizer_description|me:shop_title_popupshop|me:shop_title_dailyoffer|me:shop_title_specialsale|me:shop_title_heroshop|
        me:shop_title_spellshop|me:shop_title_gearshop|me:shop_title_resourceshop|me:shop_description_limitedtime|me:shop_description_heroskins|
        me:shop_description_playericons|me:shop_description_tanks|me:shop_description_healers|me:shop_description_damage|me:shop_description_supporters|
        me:shop_description_gear|me:shop_description_exclusiveoffers|me:shop_description_timeddeals|me:double_all_essence_earned_subtitle|
        me:double_all_essence_earned_desc|bot:bot_battle_1_name|bot:bot_battle_2_name|bot:bot_battle_3_name|bot:bot_battle_4_name|bot:bot_battle_5_name|
        bot:bot_battle_6_name|bot:bot_battle_7_name|bot:bot_battle_8_name|bot:bot_battle_9_name|bot:bot_battle_10_name|bot:bot_battle_11_name|
        bot:bot_battle_12_name|bot:bot_battle_13_name|bot:bot_battle_14_name|bot:bot_battle_15_name|bot:bot_battle_16_name|bot:bot_battle_17_name|
        bot:bot_battle_18_name|bot:bot_battle_19_name|bot:bot_battle_20_name|bot:bot_battle_21_name|bot:bot_battle_22_name|bot:bot_battle_23_name|
        bot:bot_battle_24_name|bot:bot_battle_25_name|bot:bot_battle_26_name|bot:bot_battle_27_name|bot:bot_battle_28_name|bot:bot_battle_29_name|
        bot:bot_battle_30_name|bot:bot_battle_31_name|bot:bot_battle_32_name|bot:bot_battle_33_name|bot:bot_battle_34_name|bot:bot_battle_35_name|
        bot:bot_battle_36_name|bot:bot_battle_37_name|bot:bot_battle_38_name|bot:bot_battle_39_name|bot:bot_battle_40_name|bot:bot_battle_41_name|
        bot:bot_battle_42_name|bot:bot_battle_43_name|bot:bot_battle_44_name|bot:bot_battle_45_name|bot:bot_battle_46_name|bot:bot_battle_47_name|
        bot:bot_battle_48_name|bot:bot_battle_49_name|bot:bot_battle_50_name|bot:bot_battle_51_name|bot:bot_battle_52_name|bot:bot_battle_53_name|
        bot:bot_battle_54_name|bot:bot_battle_55_name|bot:bot_battle_56_name|bot:bot_battle_57_name|bot:bot_battle_58_name|bot:bot_battle_59_name|
        bot:bot_battle_60_name|bot:bot_battle_61_name|bot:bot_battle_62_name|bot:bot_battle_63_name|bot:bot_battle_64_name|bot:bot_battle_65_name|
        bot:bot_battle_66_name|bot:bot_battle_67_name|bot:bot_battle_68_name|bot:bot_battle_69_name|bot:bot_battle_70_name|bot:bot_battle_71_name|
        bot:bot_battle_72_name|bot:bot_battle_73_name|bot:bot_battle_74_name|bot:bot_battle_75_name|bot:bot_battle_76_name|bot:bot_battle_77_name|
        bot:bot_battle_78_name|bot:bot_battle_79_name|bot:bot_battle_80_name|bot:bot_battle_81_name|bot:bot_battle_82_name|bot:bot_battle_83_name|
        bot:bot_battle_84_name|bot:bot_battle_85_name|bot:bot_battle_86_name|bot:bot_battle_87_name|bot:bot_battle_88_name|bot:bot_battle_89_name|
        bot:bot_battle_90_name|bot:bot_battle_91_name|bot:bot_battle_92_name|bot:bot_battle_93_name|bot:bot_battle_94_name|bot:bot_battle_95_name|
        bot:bot_battle_96_name|bot:bot_battle_97_name|bot:bot_battle_98_name|bot:bot_battle_99_name|bot:bot_battle_100_name|bot:bot_battle_101_name|
        bot:bot_battle_102_name|bot:bot_battle_103_name|bot:bot_battle_104_name|bot:bot_battle_105_name|bot:bot_battle_106_name|bot:bot_battle_107_name|
        bot:bot_battle_108_name|bot:bot_battle_109_name|bot:bot_battle_110_name|bot:bot_battle_111_name|bot:bot_battle_112_name|bot:bot_battle_113_name|
        bot:bot_battle_114_name|esl:mana_charge_now|esl:player_earned_mana|esl:player_giant_minion|esl:player_free_charge|esl:charge_heroes_over_time|
        esl:damage_multiplier|esl:mana_recharge_multiplier|esl:mana_recharge_multiplier_changed|esl:everyone_earned_mana|esl:free_charge_for_everyone|
        esl:power_charge_increased|esl:no_longer_charge|shop:limited|shop:specialprice|shop:reducedprice|shop:sale|shop:epicgear|shop:epicheroes|
        shop:epicspells|shop:discounted|shop:onlytoday|shop:limitedtime|shop:onsale|shop:getthisnow|shop:awesomevalue|shop:extremevalue|shop:highvalue|
        shop:bargain|shop:bargainprice|shop:25%off|shop:50%off|shop:75%off|shop:25%extravalue|shop:50%extravalue|shop:75%extravalue|shop:100%extravalue|
        shop:200%extravalue|shop:250%extravalue|shop:megasale|shop:supersale|shop:savebig|shop:blackfriday|shop:cybermonday|shop:blackfridayoffer|
        shop:cybermondayoffer|shop:specialoffer|shop:limitedoffer|shop:exclusiveoffer|shop:superdeal|shop:ultimatedeal|shop:specialdeal|shop:heroes_available|
        shop:booster|shop:epichero|shop:rare_hero|shop:rare_hero_no_exclm|shop:epic_hero_no_exclm|icn:hulda|icn:hulda_winter|icn:hulda_night|icn:hulda_golden|
        icn:hulda_rusty|icn:hulda_festival|icn:hulda_seafaring|icn:hulda_mossy|icn:hulda_ember|icn:hulda_frosted|icn:hulda_stormy|icn:hulda_masked|icn:ambrose|
        icn:ambrose_winter|icn:ambrose_night|icn:ambrose_golden|icn:ambrose_rusty|icn:ambrose_festival|icn:ambrose_seafaring|icn:ambrose_mossy|
        icn:ambrose_ember|icn:ambrose_frosted|icn:ambrose_stormy|icn:ambrose_masked|icn:nix|icn:nix_winter|icn:nix_night|icn:nix_golden|icn:nix_rusty|
        icn:nix_festival|icn:nix_seafaring|icn:nix_mossy|icn:nix_ember|icn:nix_frosted|icn:nix_stormy|icn:nix_masked|icn:odo|icn:odo_winter|icn:odo_night|
        icn:odo_golden|icn:odo_rusty|icn:odo_festival|icn:odo_seafaring|icn:odo_mossy|icn:odo_ember|icn:odo_frosted|icn:odo_stormy|icn:odo_masked|icn:tansy|
        icn:tansy_winter|icn:tansy_night|icn:tansy_golden|icn:tansy_rusty|icn:tansy_festival|icn:tansy_seafaring|icn:tansy_mossy|icn:tansy_ember|
        icn:tansy_frosted|icn:tansy_stormy|icn:tansy_masked|icn:knitwick|icn:knitwick_winter|icn:knitwick_night|icn:knitwick_golden|icn:knitwick_rusty|
        icn:knitwick_festival|icn:knitwick_seafaring|icn:knitwick_mossy|icn:knitwick_ember|icn:knitwick_frosted|icn:knitwick_stormy|icn:knitwick_masked|
        icn:mossback|icn:mossback_winter|icn:mossback_night|icn:mossback_golden|icn:mossback_rusty|icn:mossback_festival|icn:mossback_seafaring|
        icn:mossback_mossy|icn:mossback_ember|icn:mossback_frosted|icn:mossback_stormy|icn:mossback_masked|icn:sporrel|icn:sporrel_winter|icn:sporrel_night|
        icn:sporrel_golden|icn:sporrel_rusty|icn:sporrel_festival|icn:sporrel_seafaring|icn:sporrel_mossy|icn:sporrel_ember|icn:sporrel_frosted|
        icn:sporrel_stormy|icn:sporrel_masked|icn:grubbin|icn:grubbin_winter|icn:grubbin_night|icn:grubbin_golden|icn:grubbin_rusty|icn:grubbin_festival|
        icn:grubbin_seafaring|icn:grubbin_mossy|icn:grubbin_ember|icn:grubbin_frosted|icn:grubbin_stormy|icn:grubbin_masked|icn:tollgrim|icn:tollgrim_winter|
        icn:tollgrim_night|icn:tollgrim_golden|icn:tollgrim_rusty|icn:tollgrim_festival|icn:tollgrim_seafaring|icn:tollgrim_mossy|icn:tollgrim_ember|
        icn:tollgrim_frosted|icn:tollgrim_stormy|icn:tollgrim_masked|icn:hushlet|icn:hushlet_winter|icn:hushlet_night|icn:hushlet_golden|icn:hushlet_rusty|
        icn:hushlet_festival|icn:hushlet_seafaring|icn:hushlet_mossy|icn:hushlet_ember|icn:hushlet_frosted|icn:hushlet_stormy|icn:hushlet_masked|
        icn:ferrywoman|icn:gatekeeper|icn:innkeeper|icn:night_watch|frm:monstermouth|frm:monstertrap|frm:valentinesday21|frm:bashwinnerjan21|frm:flowers|
        frm:playerscouncil|frm:bladeanddagger|frm:goldensnake|frm:newyear2021|frm:marchbashbronze21|frm:marchbashsilver21|frm:marchbashgold21|
        frm:aprilbashbronze21|frm:aprilbashsilver21|frm:aprilbashgold21|frm:easter21|frm:stonesplinters|frm:burntwood|frm:toad|frm:anvil|frm:shamrock|
        frm:ulvaskihorns|frm:mistframe|frm:braidedpattern|frm:goldringschain|frm:dimensionofdreadportal|frm:scarletcloth|frm:tarotcarddeath|
        frm:maybashbronze21|frm:maybashsilver21|frm:maybashgold21|frm:junebashbronze21|frm:junebashsilver21|frm:junebashgold21|frm:julybashbronze21|
        frm:julybashsilver21|frm:julybashgold21|frm:psionmandibles|frm:psiontentacle|frm:psionhole|frm:psionpurplemist|frm:vardunelion|frm:bat|frm:birthday|
        frm:birthdaycake|frm:blue|frm:bones|frm:bronze|frm:candycane|frm:creaturesofthedark|frm:darkbranches|frm:edgy|frm:febbashbronze21|frm:febbashgold21|
        frm:febbashsilver21|frm:fourskulls|frm:frozen|frm:giftwrapped|frm:golden|frm:goldenpointy|frm:goldenthorns|frm:goldleaves|frm:goldscratches|frm:iron|
        frm:kingscrown|frm:knightsarmor|frm:monster|frm:monsterhunter|frm:pirate|frm:purple|frm:shiprope|frm:silverstone|frm:snow|frm:stockings|
        frm:treasuremap|frm:treasuresofgrelloch|frm:wrappingpaper|frm:runestone|frm:wolfpelt|frm:darkbones|frm:tombtreasures|frm:lichlight|frm:ravenfeathers|
        frm:witchcauldron|frm:snakegreen|frm:witchmoonlight|frm:cursedtomes|frm:darkfeyfire|frm:lightvsdark|frm:augbashgold21|frm:augbashsilver21|
        frm:augbashbronze21|frm:sepbashgold21|frm:sepbashsilver21|frm:sepbashbronze21|frm:octbashgold21|frm:octbashsilver21|frm:octbashbronze21|
        frm:tnbpaintingframe|frm:tnbwhitemarble|frm:tnbsilverbracelet|frm:tnbshadowcoins|frm:tnbgrapplinghook|frm:tnbmaskanddaggers|frm:gotcwoodchalice|
        frm:gotcironchalice|frm:gotcgoldchalice|frm:gotcdesert|frm:gotccrusader|frm:gotchalloweenpumpkin|frm:twafur|frm:twatotem|frm:twaeaglefeathers|
        frm:twagoldore|frm:twadrinkinghorn|frm:twamuttonchop|frm:novbashgold21|frm:novbashsilver21|frm:novbashbronze21|frm:twowworldtreeroots|
        frm:twowdimensionofice|frm:twowsnowflakes|frm:twowfrostshade|frm:worldtreeleaves|frm:icicles|frm:decbashgold21|frm:decbashsilver21|frm:decbashbronze21|
        frm:newyear2022|ui:fallback_banner_title|ui:fallback_banner_subtitle|boss:type_fireshadeboss|boss:type_spidertrollboss|boss:type_darkfeytreeboss|
        boss:type_lichboss|boss:type_psionoverseerboss|boss:type_greengoblinboss|boss:type_trollspidericeboss|boss:type_frostgoblinboss|boss:type_shadeiceboss|
        boss:type_shadefireboss|boss:type_trollspiderboss|boss:type_firegoblinboss|boss:name_tollgrim|boss:name_mother_kettle|boss:name_old_bristle|
        boss:name_the_landlord|boss:name_lady_mildew|boss:name_captain_gravy|boss:name_grumblewick|boss:name_the_second_bell|boss:name_auntie_thorn|
        boss:name_baron_soot|boss:name_big_doris|boss:name_the_tax_collector|boss:name_dame_cobweb|boss:name_clogfoot|boss:name_the_hungry_coat|
        boss:name_professor_damp|boss:name_sir_rusty|boss:name_the_night_baker|boss:name_madam_frost|boss:name_uncle_bog|boss:name_the_upstairs_neighbour|
        boss:name_lord_lumpen|boss:name_nettle_jack|boss:name_the_unpaid_bill|boss:name_queen_of_puddles|boss:name_splinter_tom|boss:name_the_last_lamplighter|
        boss:name_bellows|boss:name_hob_underbridge|boss:name_the_sleepless_giant|boss:name_king_quiet|hrs:id_1|hrs:id_2|hrs:id_3|hrs:id_4|hrs:id_5|hrs:id_6|
        hrs:id_7|hrs:id_8|hrs:id_9|hrs:id_10|hrs:id_11|hrs:id_12|hrs:id_13|hrs:id_14|hrs:id_15|hrs:idTutorial|hrs:idTutorialTwo|hrs:idTutorialThree|hrs:id_16|
        hrs:id_17|hrs:id_18|hrs:id_19|hrs:id_20|hrs:id_21|hrs:id_22|hrs:id_23|hrs:id_24|hrs:id_25|hrs:id_26|hrs:id_27|hrs:id_28|hrs:id_29|hrs:id_30|hrs:id_31|
        hrs:id_32|hrs:id_33|hrs:id_34|hrs:id_35|hru:critical_heal_chance|hru:increase_healing|hru:critical_heal_amount|hru:regeneration_time|
        hru:heal_debuffs_time|hru:charge_rate|hru:increase_beam_size|hru:enraged_time|hru:bounce_heroes_jumps|hru:increase_elixir_splash_size|
        hru:increase_stun_duration|hru:increase_damage|hru:critical_damage_chance|hru:increase_daze_duration|hru:wider_beam_attack|hru:increase_cone_width|
        hru:increase_cone_length|hru:increase_cone_size|hru:increase_heal_drain_cap|hru:increase_generic_area_size|hru:minimum_daze_duration|
        hru:minimum_fright_duration|hru:increase_fright_duration|hru:heal_self|hru:armor_self|hru:increase_beam_length|hru:increase_beam_width|
        hru:increase_beam_size_generic|hru:heal_debuffs_single_time|hru:minimum_freeze_duration|hru:increase_freeze_duration|hru:apply_frail_duration|
        hru:apply_daze_duration|hru:increase_chill_duration|hru:increase_slow_duration|hru:summon_small_green_slime_single|hru:summon_small_green_slime_multi|
        hru:summon_medium_purple_slime_single|hru:summon_medium_purple_slime_multi|hru:apply_vulnerable_duration|hru:apply_slow_duration|
        hru:apply_bonecurse_duration|hru:summon_large_purple_slime|hru:summon_healing_sapling_single|hru:apply_slow_duration_in_area|hru:apply_damage_in_area|
        hru:increase_summon_level|hru:apply_vulnerable_duration_in_area|hru:apply_trapped_duration_in_area|hru:increase_summon_count|
        hru:apply_weakened_duration_in_area|hru:apply_frightened_duration_in_area|hru:summon_beetles|hru:armor_squad|hru:increase_healing_sapling_level|
        hru:increase_generic_aura_size|hru:heal_debuffs_single_target|hru:heal_in_area|hru:armor_in_area|hru:increase_aura_duration|hru:apply_speed_duration|
        hru:summon_skeletons|hru:increase_rage_speed_duration|hru:increase_target_number|hru:increase_shot_number|hru:apply_stun_duration|
        hru:apply_enraged_duration|hru:critical_damage|hru:apply_weakened_duration|hru:apply_enraged_duration_in_area|hru:increase_push|
        hru:increase_jump_count|hru:apply_antiheal_duration|hru:apply_chilled_duration|hru:increase_critical_damage_chance|hru:increase_critical_damage|
        hru:bounce_enemies_jumps|hru:increase_charge_length|hru:increase_charge_width|hru:apply_fortitude_duration|hru:increase_wave_number|
        hru:increase_axe_number|hru:apply_protected_duration|hru:apply_trapped_duration|hru:increase_tornado_size|hru:increase_soul_trap_duration|
        hru:increase_arrow_number|hru:increase_fortitude_duration|hru:summon_war_golems|hru:apply_daze_duration_in_area|hru:increase_bomb_level|
        hru:increase_bomb_count|hru:increase_trapped_duration|hru:minimum_trapped_duration|hru:increase_monster_duration|hru:increase_monster_damage|
        hru:increase_tornado_path_length|hru:hulda_damage|Do not use 1|Do not use 2|gmr:tripple_mana_charge_speed|gmr:berserker_damage_escalation|
        gmr:double_spell_damage|gmr:tripple_hero_power_charge_speed|gmr:double_hero_power_charge_speed|gmr:tripple_spell_damage|gmr:warlord_army|
        gmr:quadruple_spell_damage|gmr:quintuple_spell_damage|gmr:spell_damage_10|gmr:spell_damage_10_variant|gmr:spell_damage_3|gmr:spell_damage_7|
        gmr:spell_damage_9|req:have_x_heroes_unlocked|req:have_x_heroes_at_star_rank|req:have_x_buildings_at_level|req:number_hero|req:number_building|
        req:dungeon_completed|req:dungeon_area_completed
        """);

    /// <summary>
    /// Field names are made from the text names by writing them in capitals and putting an
    /// underscore for each sign that C# doesn't allow: "shop:25%off" becomes SHOP_25_OFF, and
    /// "hrs:idTutorialTwo" becomes HRS_IDTUTORIALTWO without a new underscore. Case is lost on the
    /// way, so two names that differ in nothing else couldn't both have a field. The order is that
    /// of the list and not sorted: the three tutorial names stand between HRS_ID_15 and HRS_ID_16,
    /// and GMR_SPELL_DAMAGE_10 comes before GMR_SPELL_DAMAGE_3. Sorting the fields alone would give
    /// them wrong texts.
    /// </summary>
    public static readonly LocalizedKey
        GM_CASTLE_CONQUEST_INFO = _metaGameTexts.Next(), GM_HERO_RACE_INFO = _metaGameTexts.Next(), GM_CASTLE_CONQUEST_TITLE = _metaGameTexts.Next(),
        GM_HERO_RACE_TITLE = _metaGameTexts.Next(), GM_WAVE_CHALLENGE_TITLE = _metaGameTexts.Next(), GM_LEVEL_CHALLENGE_TITLE = _metaGameTexts.Next(),
        GM_CAMPAIGN_TITLE = _metaGameTexts.Next(), GM_ARENA_TITLE = _metaGameTexts.Next(), GM_ELEMENTAL_DUNGEON_TITLE = _metaGameTexts.Next(),
        GM_MEGA_BOSS_TITLE = _metaGameTexts.Next(), GM_SOLO_MEGA_BOSS_TITLE = _metaGameTexts.Next(), GM_CLAN_MEGA_BOSS_TITLE = _metaGameTexts.Next(),
        GM_BOT_BATTLE_CASTLE_CONQUEST_TITLE = _metaGameTexts.Next(), GM_BOT_BATTLE_RACE_MODE_TITLE = _metaGameTexts.Next(),
        GM_MINI_EVENT_TITLE = _metaGameTexts.Next(), GM_WAVE_CHALLENGE_HERO_HEALTH = _metaGameTexts.Next(),
        GM_WAVE_CHALLENGE_EARNED_MANA = _metaGameTexts.Next(), GM_WAVE_CHALLENGE_FULL_CHARGE = _metaGameTexts.Next(),
        GM_CASTLE_CONQUEST_MINION_LEVEL_UP = _metaGameTexts.Next(), GM_CASTLE_CONQUEST_PLAYER_ATTACK_CASTLE = _metaGameTexts.Next(),
        GM_BOT_BATTLE_TITLE = _metaGameTexts.Next(), GM_INACTIVITY_FORFEIT_WARNING = _metaGameTexts.Next(),
        GM_OPPONENT_INACTIVITY_FORFEIT = _metaGameTexts.Next(), GM_PLAYER_INACTIVITY_FORFEIT = _metaGameTexts.Next(),
        GM_TIME_REMAINING_MINUTES = _metaGameTexts.Next(), GM_TIME_REMAINING_SECONDS = _metaGameTexts.Next(), PVP_CLASSIC_ARENA = _metaGameTexts.Next(),
        PVP_BLASTED_WOOD = _metaGameTexts.Next(), PVP_LIMITED_GOLEMS = _metaGameTexts.Next(), PVP_FROZEN_CASTLE = _metaGameTexts.Next(),
        PVP_BONY_MINIONS = _metaGameTexts.Next(), PVP_GRAND_ARENA = _metaGameTexts.Next(), PVP_CASTLE_HALL = _metaGameTexts.Next(),
        PVP_BANDIT_CANYON = _metaGameTexts.Next(), PVP_ICY_PASS = _metaGameTexts.Next(), PVP_TWIN_CASTLE = _metaGameTexts.Next(),
        PVP_DEAD_CITY_RACE = _metaGameTexts.Next(), PVP_BEHOLDER_CITY_RACE = _metaGameTexts.Next(), PVP_HAUNTED_KEEP = _metaGameTexts.Next(),
        PVP_THE_TOMB_ONE = _metaGameTexts.Next(), PVP_MAGICAL_TOWER = _metaGameTexts.Next(), PVP_GRAVEYARD_ONE = _metaGameTexts.Next(),
        PVP_TRIAL_GROUNDS = _metaGameTexts.Next(), PVP_CITY_STREETS = _metaGameTexts.Next(), PVP_PRINCES_ARENA = _metaGameTexts.Next(),
        PVP_STREET_RACE = _metaGameTexts.Next(), PVP_RACE_TRACK = _metaGameTexts.Next(), PVP_ROYAL_RACE = _metaGameTexts.Next(),
        PVP_TWO_TOWERS = _metaGameTexts.Next(), PVP_LIGHTNING_TOWER_TOD_BEACH = _metaGameTexts.Next(), PVP_SCALED_DASH = _metaGameTexts.Next(),
        PVP_SLUDGE_SWAMP_RACE = _metaGameTexts.Next(), PVP_RACE_SLUDGE_SWAMP = _metaGameTexts.Next(), PVP_CC_SLUDGE_TOWERS = _metaGameTexts.Next(),
        PVP_CC_PSION_HIVE = _metaGameTexts.Next(), PVP_DIMENSION_OF_DREAD = _metaGameTexts.Next(), PVP_JUNGLE_RUMBLE = _metaGameTexts.Next(),
        PVP_INFESTED_FOREST = _metaGameTexts.Next(), PVP_HOLLMERE_WOODS = _metaGameTexts.Next(), PVP_MIRETHAL_CITADEL = _metaGameTexts.Next(),
        PVP_DARKFEY_FOREST = _metaGameTexts.Next(), PVP_DIMENSION_OF_DREAD_RACE = _metaGameTexts.Next(), PVP_LOST_TEMPLE = _metaGameTexts.Next(),
        NOT_SCRATCH_BONUS_AVAILABLE = _metaGameTexts.Next(), NOT_EXPEDITION_FINISHED = _metaGameTexts.Next(), NOT_ENERGY_IS_FULL = _metaGameTexts.Next(),
        NOT_DAY1_1 = _metaGameTexts.Next(), NOT_DAY1_2 = _metaGameTexts.Next(), NOT_DAY2_1 = _metaGameTexts.Next(), NOT_DAY2_2 = _metaGameTexts.Next(),
        NOT_DAY3_1 = _metaGameTexts.Next(), NOT_DAY3_2 = _metaGameTexts.Next(), NOT_MEGABOSS_SOLO_TICKET_REFILL = _metaGameTexts.Next(),
        NOT_MEGABOSS_CLAN_TICKET_REFILL = _metaGameTexts.Next(), NOT_ARENABRAWL_TICKET_REFILL = _metaGameTexts.Next(),
        NOT_NEW_EVENT_GENERIC_OPEN = _metaGameTexts.Next(), NOT_NEW_EVENT_GENERIC_DAY2 = _metaGameTexts.Next(),
        NOT_GEM_CARD_REWARD_RECEIVED = _metaGameTexts.Next(), NOT_DAILY_LOGIN_CALENDAR_READY = _metaGameTexts.Next(), NOT_DAY2_3 = _metaGameTexts.Next(),
        NOT_DAY4_1 = _metaGameTexts.Next(), NOT_DAY4_2 = _metaGameTexts.Next(), NOT_DAY5_1 = _metaGameTexts.Next(), NOT_DAY5_2 = _metaGameTexts.Next(),
        NOT_DAY6_1 = _metaGameTexts.Next(), NOT_DAY6_2 = _metaGameTexts.Next(), FT_CLANS = _metaGameTexts.Next(), FT_SHOP = _metaGameTexts.Next(),
        FT_ARENA = _metaGameTexts.Next(), FT_COOP = _metaGameTexts.Next(), FT_EXPEDITION = _metaGameTexts.Next(),
        FT_ELEMENTAL_DUNGEONS = _metaGameTexts.Next(), FT_EVENT = _metaGameTexts.Next(), FT_DAILY_BONUS = _metaGameTexts.Next(),
        FT_LOADOUT_STORAGE = _metaGameTexts.Next(), FT_AUTO_EQUIP = _metaGameTexts.Next(), FT_SOULS_DEEPERDUNGEONS = _metaGameTexts.Next(),
        FT_DEEPERDUNGEONS = _metaGameTexts.Next(), FT_SPECIAL_SOULS = _metaGameTexts.Next(), FT_DAILY_DUNGEONS = _metaGameTexts.Next(),
        FT_LEVEL_DIFFICULTY = _metaGameTexts.Next(), FT_MINI_EVENT = _metaGameTexts.Next(), FT_GOLD_MINE = _metaGameTexts.Next(),
        FT_GAME_MODE_DAILY_DAMAGE = _metaGameTexts.Next(), FT_GAME_MODE_BATTLEFIELD_CHALLENGE = _metaGameTexts.Next(), FT_DAILY_SPIN = _metaGameTexts.Next(),
        FT_QUESTS_MAIN = _metaGameTexts.Next(), MISC_DIFFICULTY_NORMAL = _metaGameTexts.Next(), MISC_DIFFICULTY_HARD = _metaGameTexts.Next(),
        MISC_DIFFICULTY_EXPERT = _metaGameTexts.Next(), MISC_RARITY_COMMON = _metaGameTexts.Next(), MISC_RARITY_RARE = _metaGameTexts.Next(),
        MISC_RARITY_EPIC = _metaGameTexts.Next(), MISC_GEAR_TYPE_ATTACK = _metaGameTexts.Next(), MISC_GEAR_TYPE_EPIC = _metaGameTexts.Next(),
        MISC_GEAR_TYPE_DEFENSE = _metaGameTexts.Next(), MISC_GEAR_TYPE_MAGIC = _metaGameTexts.Next(), MISC_ROLE_DAMAGE = _metaGameTexts.Next(),
        MISC_ROLE_TANK = _metaGameTexts.Next(), MISC_ROLE_HEALER = _metaGameTexts.Next(), MISC_ROLE_SUPPORT = _metaGameTexts.Next(),
        MISC_ATTACK_NORMAL = _metaGameTexts.Next(), MISC_ATTACK_MAGICAL = _metaGameTexts.Next(), MISC_ATTACK_MELEE = _metaGameTexts.Next(),
        MISC_ATTACK_RANGED = _metaGameTexts.Next(), MISC_ATTACK_PSYCHIC = _metaGameTexts.Next(), MISC_DIFFICULTY_NIGHTMARE = _metaGameTexts.Next(),
        ELM_AIR = _metaGameTexts.Next(), ELM_EARTH = _metaGameTexts.Next(), ELM_NEUTRAL = _metaGameTexts.Next(), ELM_FIRE = _metaGameTexts.Next(),
        ELM_MIRETHAL = _metaGameTexts.Next(), ELM_AETHER = _metaGameTexts.Next(), ELM_WATER = _metaGameTexts.Next(), ST_ENERGY = _metaGameTexts.Next(),
        ST_ENERGY_DESC = _metaGameTexts.Next(), ST_RESURRECTION = _metaGameTexts.Next(), ST_RESURRECTION_DESC = _metaGameTexts.Next(),
        FLT_DEFEAT_ONLY_3_HEROES = _metaGameTexts.Next(), FLT_DEFEAT_NO_TANKS = _metaGameTexts.Next(), FLT_DEFEAT_ONLY_RANGED_HEROES = _metaGameTexts.Next(),
        FLT_DEFEAT_ONLY_MELEE_HEROES = _metaGameTexts.Next(), FLT_DEFEAT_NO_HEALERS = _metaGameTexts.Next(),
        FLT_DEFEAT_ONLY_FEMALE_HEROES = _metaGameTexts.Next(), FLT_DEFEAT_ONLY_MALE_HEROES = _metaGameTexts.Next(),
        FLT_DEFEAT_ONLY_4_HEROES_3_SPELLS = _metaGameTexts.Next(), FLT_DEFEAT_NO_SPELLS = _metaGameTexts.Next(),
        FLT_COMPLETE_ONLY_4_HEROES_3_SPELLS = _metaGameTexts.Next(), FLT_COMPLETE_NO_SPELLS = _metaGameTexts.Next(),
        FLT_COMPLETE_2_HEROES = _metaGameTexts.Next(), FLT_COMPLETE_3_HEROES_3_SPELLS = _metaGameTexts.Next(),
        FLT_COMPLETE_ONLY_FEMALE = _metaGameTexts.Next(), FLT_COMPLETE_ONLY_MALE = _metaGameTexts.Next(), FLT_COMPLETE_NO_AIR_FIRE = _metaGameTexts.Next(),
        FLT_DEFEAT_4_HEROES_NO_EARTH_WATER = _metaGameTexts.Next(), FLT_EVENT_PT_NO_CC_META = _metaGameTexts.Next(),
        FLT_4_HEROES_5_SPELLS_NO_RM_META = _metaGameTexts.Next(), FLT_4_HEROES_5_SPELLS_NO_DAMAGE = _metaGameTexts.Next(),
        FLT_5_HEROES_5_SPELLS_NO_FIRE = _metaGameTexts.Next(), FLT_5_HEROES_5_SPELLS_NO_DARK = _metaGameTexts.Next(),
        FLT_5_HEROES_5_SPELLS_NO_LIGHT = _metaGameTexts.Next(), FLT_4_HEROES_5_SPELLS_TOD_LANDLUBBERS = _metaGameTexts.Next(),
        FLT_4_HEROES_5_SPELLS_TOD_SEADOGS = _metaGameTexts.Next(), FLT_5_HEROES_5_SPELLS_NO_TANKS = _metaGameTexts.Next(),
        FLT_3_HEROES_5_SPELLS = _metaGameTexts.Next(), FLT_5_HEROES_5_SPELLS_NO_HEALERS = _metaGameTexts.Next(),
        FLT_5_HEROES_5_SPELLS_NO_DAMAGE = _metaGameTexts.Next(), FLT_3_HEROES_3_SPELLS_NO_LIGHT = _metaGameTexts.Next(),
        FLT_5_HEROES_0_SPELLS = _metaGameTexts.Next(), FLT_5_HEROES_3_SPELLS_MM_NO_AIR_POPULAR_SPELLS = _metaGameTexts.Next(),
        FLT_3_HEROES_4_SPELLS_MM_NO_LIGHT = _metaGameTexts.Next(), FLT_4_HEROES_5_SPELLS_MM_ONLY_COMMONS = _metaGameTexts.Next(),
        FLT_5_HEROES_5_SPELLS_RTS_NO_WATER = _metaGameTexts.Next(), FLT_5_HEROES_5_SPELLS_NO_JUMPERS_CHARGERS = _metaGameTexts.Next(),
        FLT_5_HEROES_5_SPELLS_BOSS_NO_SUPPORT = _metaGameTexts.Next(), FLT_5_HEROES_5_SPELLS_NO_AIR = _metaGameTexts.Next(),
        FLT_5_HEROES_5_SPELLS_NO_EARTH = _metaGameTexts.Next(), FLT_5_HEROES_5_SPELLS_NO_WATER = _metaGameTexts.Next(),
        FLT_5_HEROES_5_SPELLS_NO_STUNNERS_CHEAP_SPELLS = _metaGameTexts.Next(), FLT_EVENT_BSM_5_HEROES_5_SPELLS_BAN_POP_DAMAGE = _metaGameTexts.Next(),
        FLT_4_HEROES_5_SPELLS_NO_SUPPORT = _metaGameTexts.Next(), FLT_4_HEROES_5_SPELLS_NO_RANGED = _metaGameTexts.Next(),
        FLT_5_HEROES_5_SPELLS_ONLY_DARK_LIGHT = _metaGameTexts.Next(), FLT_5_HEROES_3_SPELLS_NO_FIRE = _metaGameTexts.Next(),
        FLT_5_HEROES_3_SPELLS_NO_WATER = _metaGameTexts.Next(), FLT_4_HEROES_4_SPELLS_NO_COMMONS = _metaGameTexts.Next(),
        FLT_5_HEROES_5_LIGHT_AND_DARK = _metaGameTexts.Next(), FLT_DEEPER_DUNGEON_FIRE = _metaGameTexts.Next(),
        FLT_DEEPER_DUNGEON_WATER = _metaGameTexts.Next(), FLT_DEEPER_DUNGEON_AIR = _metaGameTexts.Next(), FLT_DEEPER_DUNGEON_EARTH = _metaGameTexts.Next(),
        FLT_DEEPER_DUNGEON_DARK = _metaGameTexts.Next(), FLT_DEEPER_DUNGEON_LIGHT = _metaGameTexts.Next(),
        FLT_5_HEROES_5_SPELLS_MB_STRONG_WILLED_LC = _metaGameTexts.Next(), FLT_5_HEROES_5_SPELLS_MB_STRONG_WILLED_CC = _metaGameTexts.Next(),
        FLT_5_HEROES_3_SPELLS_LC_ONLY_COMMON = _metaGameTexts.Next(), FLT_5_HEROES_4_SPELLS_LC_LIGHT_AIR_FIRE = _metaGameTexts.Next(),
        FLT_5_HEROES_5_SPELLS_BOSS_NO_EARTH = _metaGameTexts.Next(), FLT_4_HEROES_4_SPELLS_HOTD_NO_CROWD_CONTROL_CC = _metaGameTexts.Next(),
        FLT_4_HEROES_3_SPELLS_ONLY_EARTH_WATER = _metaGameTexts.Next(), FLT_5_HEROES_5_SPELLS_COLD_WEATHER_HEROES_LC = _metaGameTexts.Next(),
        FLT_4_HEROES_3_SPELLS_BOSS = _metaGameTexts.Next(), FLT_5_HEROES_5_SPELLS_BOSS_NO_FIRE = _metaGameTexts.Next(),
        FLT_5_HEROES_5_SPELLS_LC_AEW = _metaGameTexts.Next(), FLT_5_HEROES_5_SPELLS_LC_DFL = _metaGameTexts.Next(),
        FLT_5_HEROES_5_SPELLS_LC_ADW = _metaGameTexts.Next(), FLT_5_HEROES_5_SPELLS_LC_EFL = _metaGameTexts.Next(),
        FLT_5_HEROES_5_SPELLS_LC_ADF = _metaGameTexts.Next(), FLT_5_HEROES_5_SPELLS_LC_ELW = _metaGameTexts.Next(),
        FLT_4_HEROES_5_SPELLS_ONLY_AIR_LIGHT_BRAWL = _metaGameTexts.Next(), FLT_5_HEROES_3_SPELLS_NO_FIRE_BRAWL = _metaGameTexts.Next(),
        FLT_5_HEROES_5_SPELLS_BOSS_NO_DARK = _metaGameTexts.Next(), FLT_5_HEROES_5_SPELLS_BOSS_NO_SNIPERS = _metaGameTexts.Next(),
        FLT_3_HEROES_5_SPELLS_WOW_ONLY_SUPPORT = _metaGameTexts.Next(), FLT_4_HEROES_5_SPELLS_ONLY_LIGHT_AIR = _metaGameTexts.Next(),
        FLT_5_HEROES_5_SPELLS_LC_NO_DARK_EARTH = _metaGameTexts.Next(), FLT_5_HEROES_5_SPELLS_BOSS_NO_AIR = _metaGameTexts.Next(),
        FLT_5_HEROES_5_SPELLS_CASTLE_BRAWL_NO_DARK = _metaGameTexts.Next(), FLT_5_HEROES_5_SPELLS_ONLY_DARK_LIGHT_WATER = _metaGameTexts.Next(),
        FLT_4_HEROES_5_SPELLS_NO_JUMPERS_CHARGERS = _metaGameTexts.Next(), FLT_5_HEROES_5_SPELLS_ONLY_MIRETHAL_WATER = _metaGameTexts.Next(),
        FLT_3_HEROES_4_SPELLS_TNB_CC = _metaGameTexts.Next(), FLT_5_HEROES_5_SPELLS_NO_AIR_LIGHT = _metaGameTexts.Next(),
        FLT_4_HEROES_5_SPELLS_LC_ONLY_DAMAGE = _metaGameTexts.Next(), FLT_5_HEROES_5_SPELLS_LC_NO_LEADER = _metaGameTexts.Next(),
        FLT_5_HEROES_5_SPELLS_BOSS_NO_TANKS = _metaGameTexts.Next(), FLT_5_HEROES_5_SPELLS_BOSS_DFL = _metaGameTexts.Next(),
        FLT_3_HEROES_5_SPELLS_LC_ONLY_STARTER_HEROES = _metaGameTexts.Next(), FLT_4_HEROES_3_SPELLS_LC_ONLY_TANKS_DAMAGE = _metaGameTexts.Next(),
        FLT_5_HEROES_3_SPELLS_LC_ONLY_RANGED = _metaGameTexts.Next(), FLT_5_HEROES_4_SPELLS_NO_HEALERS = _metaGameTexts.Next(),
        FLT_4_HEROES_5_SPELLS_ONLY_RANGED = _metaGameTexts.Next(), FLT_4_HEROES_4_SPELLS_NO_COMMON = _metaGameTexts.Next(),
        FLT_5_HEROES_4_SPELLS_NO_EARTH_WATER = _metaGameTexts.Next(), FLT_5_HEROES_3_SPELLS_BOSS_NO_WATER = _metaGameTexts.Next(),
        FLT_5_HEROES_5_SPELLS_NO_DAMAGE_BERSERKER = _metaGameTexts.Next(), FLT_2_HEROES_5_SPELLS_RACE = _metaGameTexts.Next(),
        FLT_5_HEROES_5_SPELLS_BOSS_NO_LEADER = _metaGameTexts.Next(), FLT_5_HEROES_5_SPELLS_BOSS_ONLY_FLW = _metaGameTexts.Next(),
        FLT_5_HEROES_5_SPELLS_LIGHT_AND_WATER = _metaGameTexts.Next(), FLT_5_HEROES_5_LIGHT_AND_EARTH = _metaGameTexts.Next(),
        FLT_3_HEROES_5_SPELLS_LC_HEROIC_HEALING = _metaGameTexts.Next(), FLT_5_HEROES_5_SPELLS_NO_TANKS_NO_FIRE = _metaGameTexts.Next(),
        FLT_3_HEROES_5_SPELLS_NO_AIR = _metaGameTexts.Next(), FLT_4_HEROES_4_SPELLS_ONLY_DAMAGE_SPELLS = _metaGameTexts.Next(),
        FLT_5_HEROES_5_SPELLS_BOSS_ONLY_LEW = _metaGameTexts.Next(), FLT_3_HEROES_4_SPELLS_ONLY_DAMAGE_SPELLS = _metaGameTexts.Next(),
        FLT_ONLY_WITH_HULDA = _metaGameTexts.Next(), FLT_ONLY_WITH_AMBROSE = _metaGameTexts.Next(), FLT_ONLY_WITH_NIX = _metaGameTexts.Next(),
        FLT_ONLY_WITH_ODO = _metaGameTexts.Next(), FLT_ONLY_WITH_TANSY = _metaGameTexts.Next(), FLT_WITHOUT_HULDA = _metaGameTexts.Next(),
        FLT_WITHOUT_AMBROSE = _metaGameTexts.Next(), FLT_WITHOUT_NIX = _metaGameTexts.Next(), FLT_WITHOUT_ODO = _metaGameTexts.Next(),
        FLT_WITHOUT_TANSY = _metaGameTexts.Next(), FLT_HULDA_AND_ODO = _metaGameTexts.Next(), FLT_NIX_AND_TANSY = _metaGameTexts.Next(),
        CHST_FREE = _metaGameTexts.Next(), CHST_SMALL_HERO = _metaGameTexts.Next(), CHST_NORMAL_HERO = _metaGameTexts.Next(),
        CHST_LARGE_HERO = _metaGameTexts.Next(), CHST_TEST = _metaGameTexts.Next(), CHST_SMALL_EXPEDITION = _metaGameTexts.Next(),
        CHST_MEDIUM_EXPEDITION = _metaGameTexts.Next(), CHST_LARGE_GEAR = _metaGameTexts.Next(), CHST_LARGE_CURRRENCY = _metaGameTexts.Next(),
        CHST_LARGE_SPELL = _metaGameTexts.Next(), CHST_SHARD_BOX = _metaGameTexts.Next(), CHST_NORMAL_GEAR = _metaGameTexts.Next(),
        CHST_NORMAL_CURRENCY = _metaGameTexts.Next(), CHST_LARGE_CURRENCY = _metaGameTexts.Next(), CHST_NORMAL_SPELL = _metaGameTexts.Next(),
        CHST_ADVENTURERS = _metaGameTexts.Next(), CHST_BRONZE = _metaGameTexts.Next(), CHST_SILVER = _metaGameTexts.Next(), CHST_GOLD = _metaGameTexts.Next(),
        CHST_BASIC_1 = _metaGameTexts.Next(), CHST_CLAN_WOODEN = _metaGameTexts.Next(), CHST_CLAN_SILVER = _metaGameTexts.Next(),
        CHST_CLAN_ROYAL = _metaGameTexts.Next(), SHOP_CLAN_GIFT = _metaGameTexts.Next(), CHST_BASIC_2 = _metaGameTexts.Next(),
        CHST_BASIC_3 = _metaGameTexts.Next(), CHST_GIANT_1 = _metaGameTexts.Next(), CHST_GIANT_2 = _metaGameTexts.Next(), CHST_GIANT_3 = _metaGameTexts.Next(),
        CHST_MASTER_1 = _metaGameTexts.Next(), CHST_MASTER_2 = _metaGameTexts.Next(), CHST_MASTER_3 = _metaGameTexts.Next(),
        CHST_GRAND_MASTER = _metaGameTexts.Next(), CHST_HEROIC = _metaGameTexts.Next(), CHST_EPIC = _metaGameTexts.Next(),
        CHST_LEGENDARY = _metaGameTexts.Next(), CHST_EPIC_HERO = _metaGameTexts.Next(), CHST_LEGENDARY_HERO = _metaGameTexts.Next(),
        CHST_SHATTERED_STONE = _metaGameTexts.Next(), CHST_FIRST_PURCHASE_BONUS = _metaGameTexts.Next(), CHST_ULTRA_TROPHY = _metaGameTexts.Next(),
        CHST_HYPER_TROPHY = _metaGameTexts.Next(), CHST_MEGA_TROPHY = _metaGameTexts.Next(), CHST_SUPER_TROPHY = _metaGameTexts.Next(),
        CHST_LARGE_TROPHY = _metaGameTexts.Next(), CHST_MEDIUM_TROPHY = _metaGameTexts.Next(), CHST_SMALL_TROPHY = _metaGameTexts.Next(),
        CHST_TINY_TROPHY = _metaGameTexts.Next(), CHST_EVENT_LEVELCHALLENGE_SMALL = _metaGameTexts.Next(), CHST_EVENT_BOT_BATTLE_1 = _metaGameTexts.Next(),
        CHST_EVENT_BOT_BATTLE_2 = _metaGameTexts.Next(), CHST_MIXED_CARDS_1 = _metaGameTexts.Next(), CHST_RARE_EPIC_HEROES_1 = _metaGameTexts.Next(),
        CHST_SPELL_FOCUS_1 = _metaGameTexts.Next(), CHST_ANCIENT_SOULS_1 = _metaGameTexts.Next(), CHST_EPIC_GEAR_LARGE = _metaGameTexts.Next(),
        ESC_BASIC_ESSENCE = _metaGameTexts.Next(), ESC_PURE_ESSENCE = _metaGameTexts.Next(), ESC_PRIMAL_ESSENCE = _metaGameTexts.Next(),
        CUR_EVENT = _metaGameTexts.Next(), CUR_SOLO_BOSS_TICKET = _metaGameTexts.Next(), CUR_CLAN_BOSS_TICKET = _metaGameTexts.Next(),
        CUR_BOT_BATTLE_TICKET = _metaGameTexts.Next(), CUR_SPIN_TICKET = _metaGameTexts.Next(), CUR_DEADLY_DUNGEON_TICKET = _metaGameTexts.Next(),
        CUR_DAILY_DAMAGE_TICKET = _metaGameTexts.Next(), STS_SHAPE_CIRCLE = _metaGameTexts.Next(), STS_SHAPE_LINE = _metaGameTexts.Next(),
        STS_SHAPE_CONE = _metaGameTexts.Next(), STS_SHAPE_PATH = _metaGameTexts.Next(), STS_SHAPE_SINGLE = _metaGameTexts.Next(),
        STS_RADIUS_SINGLE_TARGET = _metaGameTexts.Next(), STS_RADIUS_EXTRA_TINY = _metaGameTexts.Next(), STS_RADIUS_TINY = _metaGameTexts.Next(),
        STS_RADIUS_EXTRA_SMALL = _metaGameTexts.Next(), STS_RADIUS_SMALL = _metaGameTexts.Next(), STS_RADIUS_MEDIUM_SMALL = _metaGameTexts.Next(),
        STS_RADIUS_MEDIUM = _metaGameTexts.Next(), STS_RADIUS_LARGE = _metaGameTexts.Next(), STS_RADIUS_VERY_LARGE = _metaGameTexts.Next(),
        STS_RADIUS_EXTRA_LARGE = _metaGameTexts.Next(), STS_RADIUS_HUGE = _metaGameTexts.Next(), STS_RADIUS_GIGANTIC = _metaGameTexts.Next(),
        STS_RADIUS_EXTREME = _metaGameTexts.Next(), STS_TARGET_ENEMY = _metaGameTexts.Next(), STS_TARGET_HERO = _metaGameTexts.Next(),
        STS_KNOCKBACK_SHORT = _metaGameTexts.Next(), STS_KNOCKBACK_MEDIUM = _metaGameTexts.Next(), STS_SE_VULNERABLE = _metaGameTexts.Next(),
        STS_SE_DAZED = _metaGameTexts.Next(), STS_SE_FROZEN = _metaGameTexts.Next(), STS_SE_ENRAGED = _metaGameTexts.Next(),
        STS_SE_PROTECTED = _metaGameTexts.Next(), STS_SE_TAUNTED = _metaGameTexts.Next(), STS_SE_FRIGHTENED = _metaGameTexts.Next(),
        STS_SE_SLOWED = _metaGameTexts.Next(), STS_SE_REVENGE = _metaGameTexts.Next(), STS_SE_UEAKENED = _metaGameTexts.Next(),
        STS_SE_UNTARGETABLE = _metaGameTexts.Next(), STS_SE_STUNNED = _metaGameTexts.Next(), STS_SE_CHILLED = _metaGameTexts.Next(),
        STS_SE_HEALING_CURSE = _metaGameTexts.Next(), STS_SE_AMPIRISM = _metaGameTexts.Next(), STS_LEVEL = _metaGameTexts.Next(),
        STS_DAMAGE_PER_SECOND = _metaGameTexts.Next(), STS_HEALTH = _metaGameTexts.Next(), STS_DAMAGE = _metaGameTexts.Next(),
        STS_HEALING = _metaGameTexts.Next(), STS_DAMAGE_TYPE = _metaGameTexts.Next(), STS_RADIUS = _metaGameTexts.Next(),
        STS_PROTECTION = _metaGameTexts.Next(), STS_DEFENSE = _metaGameTexts.Next(), STS_ANGLE = _metaGameTexts.Next(), STS_TARGETS = _metaGameTexts.Next(),
        STS_TARGET = _metaGameTexts.Next(), STS_SHOTS = _metaGameTexts.Next(), STS_SUMMON_COUNT = _metaGameTexts.Next(), STS_JUMPS = _metaGameTexts.Next(),
        STS_SUMMON_DURATION = _metaGameTexts.Next(), STS_HEALTH_PER_SECOND = _metaGameTexts.Next(), STS_DURATION = _metaGameTexts.Next(),
        STS_DAMAGE_PER_HIT = _metaGameTexts.Next(), STS_ATTACK_SPEED = _metaGameTexts.Next(), STS_CHARGE_GAIN = _metaGameTexts.Next(),
        STS_SIDE_EFFECT = _metaGameTexts.Next(), STS_TITLE = _metaGameTexts.Next(), STS_CRITICAL_DAMAGE = _metaGameTexts.Next(),
        STS_CRITICAL_CHANCE = _metaGameTexts.Next(), STS_CRITICAL_HIT_RESIST = _metaGameTexts.Next(), STS_AREA_INCREASE = _metaGameTexts.Next(),
        STS_CHARGE_RATE = _metaGameTexts.Next(), STS_KNOCK_BACK = _metaGameTexts.Next(), STS_ON_CRITICAL_HIT = _metaGameTexts.Next(),
        STS_ON_DEATH = _metaGameTexts.Next(), STS_FLIGHT_PATH = _metaGameTexts.Next(), STS_SE_IMMUNE = _metaGameTexts.Next(),
        STS_SE_REDUCED_CRIT = _metaGameTexts.Next(), STS_SE_CRIT_IMMUNE = _metaGameTexts.Next(), STS_RANDOM_POWER_TRIGGER = _metaGameTexts.Next(),
        STS_RANDOM_POWER_TRIGGER_VALUE = _metaGameTexts.Next(), STS_IMPROVED_SUMMON = _metaGameTexts.Next(), STS_NO_STAT = _metaGameTexts.Next(),
        STS_SE_FORTITUDE = _metaGameTexts.Next(), STS_ARMOR = _metaGameTexts.Next(), STS_SE_TRAPPED = _metaGameTexts.Next(),
        STS_SE_HEAL_DEBUFFS = _metaGameTexts.Next(), STS_SE_SUMMON_CURSE = _metaGameTexts.Next(), STS_SE_SPEED = _metaGameTexts.Next(),
        STS_SE_FRAILTY = _metaGameTexts.Next(), STS_CHARGE_GAIN_PER_SECOND = _metaGameTexts.Next(), STS_CHARGE_TIME = _metaGameTexts.Next(),
        STS_CHAIN_JUMP = _metaGameTexts.Next(), STS_SIDE_EFFECT_MIN_TIME = _metaGameTexts.Next(), STS_CRITICAL_HEALING = _metaGameTexts.Next(),
        STS_MAX_HEALING = _metaGameTexts.Next(), STS_ENRAGE_SELF = _metaGameTexts.Next(), STS_FORTIFY_SELF = _metaGameTexts.Next(),
        STS_WAR_GOLEMS = _metaGameTexts.Next(), GER_ATTACK_BELT_OF_STRENGTH = _metaGameTexts.Next(), GER_ATTACK_BONE_NECKLACE = _metaGameTexts.Next(),
        GER_ATTACK_ICE_BLADE_SHARD = _metaGameTexts.Next(), GER_ATTACK_GAUNTLETS_OF_POWER = _metaGameTexts.Next(),
        GER_ATTACK_ROOT_TORC = _metaGameTexts.Next(), GER_ATTACK_TWO_HEADED_SERPENT_BRACELET = _metaGameTexts.Next(),
        GER_ATTACK_GIANT_WOLF_FANG = _metaGameTexts.Next(), GER_ATTACK_TROLLSBANE_RING = _metaGameTexts.Next(),
        GER_DEFENSE_MARK_OF_HEALTH = _metaGameTexts.Next(), GER_DEFENSE_ANCIENT_CHAIN_MAIL = _metaGameTexts.Next(),
        GER_DEFENSE_MARK_OF_TOUGHNESS = _metaGameTexts.Next(), GER_DEFENSE_BULL_PENDANT = _metaGameTexts.Next(),
        GER_DEFENSE_LIGHTNING_HELMET = _metaGameTexts.Next(), GER_DEFENSE_BOARS_PEARL = _metaGameTexts.Next(),
        GER_DEFENSE_WARRIORS_IDOL = _metaGameTexts.Next(), GER_MAGIC_SHIELD_MEDALLION = _metaGameTexts.Next(), GER_MAGIC_BOOK_OF_WARDS = _metaGameTexts.Next(),
        GER_MAGIC_LUCKS_BROOCH = _metaGameTexts.Next(), GER_MAGIC_MARK_OF_PROTECTION = _metaGameTexts.Next(),
        GER_MAGIC_BLESSED_OAK_LEAF = _metaGameTexts.Next(), GER_MAGIC_BONE_OF_THE_WISE = _metaGameTexts.Next(),
        GER_EPIC_FEYS_STRENGTH_CRYSTAL = _metaGameTexts.Next(), GER_EPIC_SHADE_HEART = _metaGameTexts.Next(), GER_MAGIC_SKELETON_CROWN = _metaGameTexts.Next(),
        GER_ATTACK_BERSERKERS_ARMBAND = _metaGameTexts.Next(), GER_DEFENSE_GOBLIN_AMULET = _metaGameTexts.Next(),
        GER_DEFENSE_CLOAK_OF_SWIFTNESS = _metaGameTexts.Next(), GER_MAGIC_FEY_ORB = _metaGameTexts.Next(),
        GER_ATTACK_EYES_OF_THE_FALCON = _metaGameTexts.Next(), GER_ATTACK_MIRETHAL_SPLINTER = _metaGameTexts.Next(),
        GER_ATTACK_ANCIENT_SCEPTER = _metaGameTexts.Next(), GER_ATTACK_SWORD_AMULET = _metaGameTexts.Next(), GER_ATTACK_MIRETHAL_OIL = _metaGameTexts.Next(),
        GER_ATTACK_SHARPENING_OIL = _metaGameTexts.Next(), GER_ATTACK_OX_HORN = _metaGameTexts.Next(), GER_ATTACK_BLOOD_ROSE = _metaGameTexts.Next(),
        GER_ATTACK_STRANGE_ANTLERS = _metaGameTexts.Next(), GER_ATTACK_BERSERKERS_BLOOD = _metaGameTexts.Next(),
        GER_ATTACK_PANTHERS_HIDE = _metaGameTexts.Next(), GER_ATTACK_DUST_OF_QUISTELLE = _metaGameTexts.Next(),
        GER_ATTACK_ARMBAND_OF_SPIKES = _metaGameTexts.Next(), GER_ATTACK_HEROS_HELMET = _metaGameTexts.Next(),
        GER_ATTACK_GOBLET_OF_BLOOD = _metaGameTexts.Next(), GER_ATTACK_STEEL_ARROWHEAD = _metaGameTexts.Next(),
        GER_ATTACK_STONE_ARROWHEAD = _metaGameTexts.Next(), GER_ATTACK_BONE_ARROWHEAD = _metaGameTexts.Next(), GER_ATTACK_ANCIENT_FANG = _metaGameTexts.Next(),
        GER_ATTACK_BEAR_CLAW = _metaGameTexts.Next(), GER_ATTACK_ARCHERS_TROPHY = _metaGameTexts.Next(), GER_ATTACK_WARRIORS_TROPHY = _metaGameTexts.Next(),
        GER_ATTACK_DREAD_SPIKE = _metaGameTexts.Next(), GER_ATTACK_FROST_THORN = _metaGameTexts.Next(), GER_ATTACK_FIRE_PENDANT = _metaGameTexts.Next(),
        GER_ATTACK_ANCIENT_SHEATH = _metaGameTexts.Next(), GER_DEFENSE_CODEX_OF_VARDUNE = _metaGameTexts.Next(),
        GER_DEFENSE_ANCIENT_CROWN = _metaGameTexts.Next(), GER_DEFENSE_SHIELD_AMULET = _metaGameTexts.Next(), GER_DEFENSE_GOBLIN_SKULL = _metaGameTexts.Next(),
        GER_DEFENSE_BEAR_HIDE = _metaGameTexts.Next(), GER_DEFENSE_DUST_OF_VARDUNE = _metaGameTexts.Next(),
        GER_DEFENSE_URN_OF_THE_WOODFATHER = _metaGameTexts.Next(), GER_DEFENSE_URN_OF_THE_WOODMOTHER = _metaGameTexts.Next(),
        GER_DEFENSE_LEATHER_VEST = _metaGameTexts.Next(), GER_DEFENSE_COIN_OF_VARDUNE = _metaGameTexts.Next(),
        GER_DEFENSE_COIN_OF_SOLVANE = _metaGameTexts.Next(), GER_DEFENSE_COIN_OF_HOLLMERE = _metaGameTexts.Next(),
        GER_DEFENSE_FOLIO_OF_WAR = _metaGameTexts.Next(), GER_DEFENSE_HEART_PLATE = _metaGameTexts.Next(), GER_DEFENSE_SLIPPERY_BOOTS = _metaGameTexts.Next(),
        GER_DEFENSE_BANDIT_HIDE = _metaGameTexts.Next(), GER_DEFENSE_SPIRIT_VEIL = _metaGameTexts.Next(), GER_DEFENSE_SHELL_TOTEM = _metaGameTexts.Next(),
        GER_DEFENSE_KNIGHTS_CREST = _metaGameTexts.Next(), GER_DEFENSE_SHADOW_CREST = _metaGameTexts.Next(), GER_DEFENSE_THORNED_CLOAK = _metaGameTexts.Next(),
        GER_MAGIC_EMERALD_RING = _metaGameTexts.Next(), GER_MAGIC_AMETHYST_RING = _metaGameTexts.Next(), GER_MAGIC_CODEX_KEY = _metaGameTexts.Next(),
        GER_MAGIC_MIRETHAL_AMULET = _metaGameTexts.Next(), GER_MAGIC_ANCIENT_SEAL_STAMP = _metaGameTexts.Next(),
        GER_MAGIC_GOBLIN_SHAMANS_TALISMAN = _metaGameTexts.Next(), GER_DEFENSE_PETRIFIED_LIZARD_TAIL = _metaGameTexts.Next(),
        GER_MAGIC_BONE_OF_WISHES = _metaGameTexts.Next(), GER_MAGIC_TOME_OF_THE_MAD = _metaGameTexts.Next(),
        GER_MAGIC_TOME_OF_THE_WISE = _metaGameTexts.Next(), GER_MAGIC_TOME_OF_THE_DEAD = _metaGameTexts.Next(),
        GER_MAGIC_BLESSED_BEANS = _metaGameTexts.Next(), GER_MAGIC_LESSER_SPIRIT_SHARD = _metaGameTexts.Next(),
        GER_MAGIC_GREATER_SPIRIT_SHARD = _metaGameTexts.Next(), GER_MAGIC_SHADE_EYE = _metaGameTexts.Next(), GER_MAGIC_LUCKY_BONE_DICE = _metaGameTexts.Next(),
        GER_MAGIC_DUST_OF_SOLVANE = _metaGameTexts.Next(), GER_MAGIC_MAGIC_KEY = _metaGameTexts.Next(), GER_MAGIC_POUCH_OF_THE_FEY = _metaGameTexts.Next(),
        GER_DEFENSE_LESSER_MOONSTONE = _metaGameTexts.Next(), GER_DEFENSE_GREATER_MOONSTONE = _metaGameTexts.Next(),
        GER_DEFENSE_PETRIFIED_BIRDS_HEAD = _metaGameTexts.Next(), GER_MAGIC_IDOL_OF_PROTECTION = _metaGameTexts.Next(),
        GER_ATTACK_IDOL_OF_LUCK = _metaGameTexts.Next(), GER_MAGIC_BONE_FLUTE = _metaGameTexts.Next(), GER_MAGIC_SIGIL_OF_PAIN = _metaGameTexts.Next(),
        GER_DEFENSE_JOINED_GOLD_RINGS = _metaGameTexts.Next(), GER_MAGIC_MINOR_EGG_OF_THE_SCALED = _metaGameTexts.Next(),
        GER_MAGIC_GREATER_EGG_OF_THE_SCALED = _metaGameTexts.Next(), GER_MAGIC_CURSED_LOCKET = _metaGameTexts.Next(),
        GER_MAGIC_SEERS_CANDLE = _metaGameTexts.Next(), GER_ATTACK_NIGHT_SPIRIT = _metaGameTexts.Next(), GER_MAGIC_SHADOW_PETAL = _metaGameTexts.Next(),
        GER_MAGIC_ARCANE_ROSETTE = _metaGameTexts.Next(), GER_DEFENSE_FROST_BANNER = _metaGameTexts.Next(), GER_DEFENSE_FIRE_BANNER = _metaGameTexts.Next(),
        GER_DEFENSE_GIANTS_COMB = _metaGameTexts.Next(), GER_MAGIC_TABLET_OF_POWER = _metaGameTexts.Next(),
        GER_DEFENSE_ROBE_OF_HEALING = _metaGameTexts.Next(), GER_MAGIC_POUCH_OF_BONE_DUST = _metaGameTexts.Next(),
        GER_MAGIC_UNBREAKABLE_ORB = _metaGameTexts.Next(), GER_DEFENSE_IRON_SNAIL = _metaGameTexts.Next(),
        GER_DEFENSE_VIAL_OF_TROLL_SWEAT = _metaGameTexts.Next(), GER_ATTACK_HORN_OF_THE_SUN = _metaGameTexts.Next(),
        GER_ATTACK_ROTTING_HAND = _metaGameTexts.Next(), GER_ATTACK_HAMMER_OF_THE_DEAD = _metaGameTexts.Next(),
        GER_DEFENSE_OAK_SAPLING = _metaGameTexts.Next(), GER_ATTACK_DARKSTONE_CHAIN = _metaGameTexts.Next(),
        GER_DEFENSE_FLASK_OF_VILE_MUSTARD = _metaGameTexts.Next(), GER_ATTACK_SHARD_OF_RAGE = _metaGameTexts.Next(),
        GER_AMULET_OF_CLEAR_THOUGHT = _metaGameTexts.Next(), GER_RING_OF_FIRE = _metaGameTexts.Next(), GER_BELL_OF_MIGHT = _metaGameTexts.Next(),
        GER_SKULL_MASK = _metaGameTexts.Next(), GER_OIL_OF_RESISTANCE = _metaGameTexts.Next(), GER_BANDIT_BREAD = _metaGameTexts.Next(),
        GER_GOBLIN_SPOON = _metaGameTexts.Next(), GER_BLESSED_HORSESHOE = _metaGameTexts.Next(), GER_WAR_DRUM = _metaGameTexts.Next(),
        GER_SCROLL_OF_THE_MOON = _metaGameTexts.Next(), GER_SCROLL_OF_THE_STARS = _metaGameTexts.Next(), GER_RING_OF_EARTH = _metaGameTexts.Next(),
        GER_HEALERS_MASK = _metaGameTexts.Next(), GER_SCARAB_AMULET = _metaGameTexts.Next(), GER_DARK_VENOM = _metaGameTexts.Next(),
        GER_SUGAR_CUBES = _metaGameTexts.Next(), GER_SCORCHED_KEY = _metaGameTexts.Next(), GER_BOX_OF_DELIGHTS = _metaGameTexts.Next(),
        GER_LORDS_HELMET = _metaGameTexts.Next(), GER_LORDS_CLOAK = _metaGameTexts.Next(), GER_IDOL_OF_FORCE = _metaGameTexts.Next(),
        GER_COURTLY_HARP = _metaGameTexts.Next(), GER_HOLLMERE_BREW = _metaGameTexts.Next(), GER_ANCIENT_RUNECHALK = _metaGameTexts.Next(),
        GER_WARG_CLAW = _metaGameTexts.Next(), GER_EAGLE_TALON = _metaGameTexts.Next(), GER_PSION_FLUID = _metaGameTexts.Next(),
        GER_EARRING_OF_THE_FEY = _metaGameTexts.Next(), GER_IRON_RAT = _metaGameTexts.Next(), GER_MAGIC_CURSED_CORSAIR_SKULL = _metaGameTexts.Next(),
        GER_ATTACK_SCROLL_OF_THE_SUN = _metaGameTexts.Next(), GER_DEFENSE_PEARL_OF_HEALTH = _metaGameTexts.Next(),
        GER_DEFENSE_NUGGET_OF_GOLD = _metaGameTexts.Next(), GER_MAGIC_RING_OF_AIR = _metaGameTexts.Next(), GER_ATTACK_ACID_VIAL = _metaGameTexts.Next(),
        GER_MAGIC_FEY_SPIRIT_STONE = _metaGameTexts.Next(), GER_ATTACK_BLESSED_CLOVER = _metaGameTexts.Next(),
        GER_MAGIC_INFINITE_HOURGLASS = _metaGameTexts.Next(), GER_ATTACK_ARCANE_PENDULUM = _metaGameTexts.Next(),
        GER_DEFENSE_CARD_LOVERS = _metaGameTexts.Next(), GER_MAGIC_AZURE_EYE = _metaGameTexts.Next(), GER_DEFENSE_PSION_EYE = _metaGameTexts.Next(),
        GER_ATTACK_PSION_CLAW = _metaGameTexts.Next(), GER_DEFENSE_CRYSTAL_HEADBAND = _metaGameTexts.Next(), GER_ATTACK_HYPNOTIC_DISC = _metaGameTexts.Next(),
        GER_MAGIC_BRAIN_JAR = _metaGameTexts.Next(), GER_DEFENSE_REVERSE_HOURGLASS = _metaGameTexts.Next(),
        GER_ATTACK_BLADE_OF_HOLLMERE_BLADE = _metaGameTexts.Next(), GER_ATTACK_BLADE_OF_HOLLMERE_HILT = _metaGameTexts.Next(),
        GER_MAGIC_MUMMIFIED_HAND = _metaGameTexts.Next(), GER_DEFENSE_FUNERAL_MASK = _metaGameTexts.Next(), GER_DEFENSE_STONE_RAVEN = _metaGameTexts.Next(),
        GER_MAGIC_FOREFATHERS_URN = _metaGameTexts.Next(), GER_ATTACK_BONE_TORCH = _metaGameTexts.Next(), GER_ATTACK_CURSED_DOLL = _metaGameTexts.Next(),
        GER_DEFENSE_EYE_OF_THE_NEWT = _metaGameTexts.Next(), GER_MAGIC_BLACK_CANDLE = _metaGameTexts.Next(),
        GER_MAGIC_CRESCENT_MOON_CHARM = _metaGameTexts.Next(), GER_DEFENSE_SAGE_INCENSE = _metaGameTexts.Next(),
        GER_ATTACK_OBSIDIAN_BLADE = _metaGameTexts.Next(), GER_DEFENSE_CAPE_OF_SHADOWS = _metaGameTexts.Next(), GER_MAGIC_GLASS_DAGGER = _metaGameTexts.Next(),
        GER_ATTACK_NIGHTSHADE_ARROW = _metaGameTexts.Next(), GER_DEFENSE_EYE_PATCH = _metaGameTexts.Next(), GER_MAGIC_ASSASSIN_MARK = _metaGameTexts.Next(),
        GER_ATTACK_POISON_VIALS = _metaGameTexts.Next(), GER_ATTACK_GAUNTLET_OF_PROTECTION = _metaGameTexts.Next(),
        GER_ATTACK_WOODEN_CHALICE = _metaGameTexts.Next(), GER_DEFENSE_SHIELD_OF_THE_ORDER = _metaGameTexts.Next(),
        GER_DEFENSE_IRON_CHALICE = _metaGameTexts.Next(), GER_MAGIC_GOLD_CHALICE = _metaGameTexts.Next(),
        GER_MAGIC_TABLET_OF_KNOWLEDGE = _metaGameTexts.Next(), GER_MAGIC_HALLOWEEN_LANTERN = _metaGameTexts.Next(),
        GER_ATTACK_TOTEM_OF_THE_VULTURE = _metaGameTexts.Next(), GER_ATTACK_DOOM_KNUCKLES = _metaGameTexts.Next(),
        GER_MAGIC_TOTEM_OF_THE_JACKAL = _metaGameTexts.Next(), GER_MAGIC_MONSTER_PELT = _metaGameTexts.Next(),
        GER_DEFENSE_WARLORDS_BANNER = _metaGameTexts.Next(), GER_DEFENSE_SKULL_MUG = _metaGameTexts.Next(),
        GER_DEFENSE_TABLET_OF_THE_FOREST = _metaGameTexts.Next(), GER_DEFENSE_TABLET_OF_THE_MOUNTAIN = _metaGameTexts.Next(),
        GER_ATTACK_TABLET_OF_THE_SKY = _metaGameTexts.Next(), GER_MAGIC_TABLET_OF_THE_SEA = _metaGameTexts.Next(),
        GER_ATTACK_HORN_OF_GLORY = _metaGameTexts.Next(), GER_MAGIC_JADE_WARG = _metaGameTexts.Next(), GRS_CRITICAL_STRIKE = _metaGameTexts.Next(),
        GRS_MARKS_OF_HEALTH = _metaGameTexts.Next(), GRS_LUCKY_CHARMS = _metaGameTexts.Next(), GRS_FEY_ARTIFACTS = _metaGameTexts.Next(),
        GRS_BERSERKER_GEAR = _metaGameTexts.Next(), GRS_GAIAS_URNS = _metaGameTexts.Next(), GRS_THREE_COINS = _metaGameTexts.Next(),
        GRS_THREE_TOMES = _metaGameTexts.Next(), GRS_LORDS_DEFENSES = _metaGameTexts.Next(), GRS_PSION_TROPHIES = _metaGameTexts.Next(),
        GRS_FOREFATHERS_TREASURES = _metaGameTexts.Next(), GRS_BLADE_OF_HOLLMERE = _metaGameTexts.Next(), GRS_ASSASSIN_TOOLS = _metaGameTexts.Next(),
        GRS_THREE_CHALICES = _metaGameTexts.Next(), GRS_CARRION_TOTEMS = _metaGameTexts.Next(), GRS_ELEMENTAL_TABLETS = _metaGameTexts.Next(),
        POI_HORROR_HORDES = _metaGameTexts.Next(), POI_LAST_FREE_CITY = _metaGameTexts.Next(), POI_BLWD = _metaGameTexts.Next(),
        POI_BANDIT_TRAIL = _metaGameTexts.Next(), POI_HAUNTED_KEEP = _metaGameTexts.Next(), POI_TWIN_CASTLES = _metaGameTexts.Next(),
        POI_DARK_FEY = _metaGameTexts.Next(), POI_PSION_HOLES = _metaGameTexts.Next(), POI_DEAD_CITY = _metaGameTexts.Next(),
        POI_OLD_BEASTS = _metaGameTexts.Next(), POI_OVERGROWN_TEMPLE = _metaGameTexts.Next(), POI_NORTHERN_WILDS = _metaGameTexts.Next(),
        POI_HOLLMERE_CITY = _metaGameTexts.Next(), POI_FROZEN_HALLS = _metaGameTexts.Next(), POI_THE_LAKES_PART_1 = _metaGameTexts.Next(),
        POI_THE_LAKES_PART_2 = _metaGameTexts.Next(), POI_THE_ARCANE_VAULT = _metaGameTexts.Next(), POI_THE_GOBLIN_TRIBES = _metaGameTexts.Next(),
        POI_GOBLIN_HORDE_01 = _metaGameTexts.Next(), POI_GOBLIN_HORDE_02 = _metaGameTexts.Next(), POI_GOBLIN_HORDE_03 = _metaGameTexts.Next(),
        POI_GOBLIN_HORDE_04 = _metaGameTexts.Next(), POI_DUNGEON_01 = _metaGameTexts.Next(), POI_DUNGEON_02 = _metaGameTexts.Next(),
        POI_DUNGEON_03 = _metaGameTexts.Next(), POI_DUNGEON_04 = _metaGameTexts.Next(), POI_MIRETHAL_SITE_01 = _metaGameTexts.Next(),
        POI_MIRETHAL_SITE_02 = _metaGameTexts.Next(), POI_MIRETHAL_SITE_03 = _metaGameTexts.Next(), POI_EVENT_MIRETHAL_SITE = _metaGameTexts.Next(),
        POI_EVENT_MIRETHAL_SITE_HARD = _metaGameTexts.Next(), POI_EVENT_MIRETHAL_SITE_EXPERT = _metaGameTexts.Next(),
        POI_EVENT_MIRETHAL_SITE_2 = _metaGameTexts.Next(), POI_THE_CULTIST_COAST_1 = _metaGameTexts.Next(), POI_GOBLIN_HORDE_05 = _metaGameTexts.Next(),
        POI_EVENT_SOS_CHALLENGE_1_1 = _metaGameTexts.Next(), POI_EVENT_SOS_CHALLENGE_2_1 = _metaGameTexts.Next(),
        POI_THE_CULTIST_COAST_2 = _metaGameTexts.Next(), POI_MIRETHAL_SITE_04 = _metaGameTexts.Next(), POI_EVENT_COD_CHALLENGE_1 = _metaGameTexts.Next(),
        POI_EVENT_COD_CHALLENGE_2 = _metaGameTexts.Next(), POI_THE_DIMENSION_OF_DREAD = _metaGameTexts.Next(), POI_DUNGEON_05 = _metaGameTexts.Next(),
        POI_EVENT_TPT_CHALLENGE_1 = _metaGameTexts.Next(), POI_EVENT_TPT_CHALLENGE_2 = _metaGameTexts.Next(),
        POI_EVENT_TPT_CHALLENGE_3 = _metaGameTexts.Next(), POI_EVENT_TPT_CHALLENGE_4 = _metaGameTexts.Next(), POI_THE_NEXUS = _metaGameTexts.Next(),
        POI_GOBLIN_HORDE_06 = _metaGameTexts.Next(), POI_EVENT_TOD_CHALLENGE_1 = _metaGameTexts.Next(), POI_EVENT_TOD_CHALLENGE_2 = _metaGameTexts.Next(),
        POI_EVENT_TOD_CHALLENGE_3 = _metaGameTexts.Next(), POI_EVENT_TOD_CHALLENGE_4 = _metaGameTexts.Next(),
        POI_EVENT_TOD_CHALLENGE_5 = _metaGameTexts.Next(), POI_EVENT_MM_CHALLENGE_1 = _metaGameTexts.Next(), POI_EVENT_MM_CHALLENGE_2 = _metaGameTexts.Next(),
        POI_EVENT_MM_CHALLENGE_3 = _metaGameTexts.Next(), POI_EVENT_MM_CHALLENGE_4 = _metaGameTexts.Next(), POI_EVENT_MM_CHALLENGE_5 = _metaGameTexts.Next(),
        POI_THE_BANDIT_MOUNTAIN = _metaGameTexts.Next(), POI_MIRETHAL_SITE_05 = _metaGameTexts.Next(), POI_THE_CITY_ON_THE_MOUNTAIN = _metaGameTexts.Next(),
        POI_DUNGEON_06 = _metaGameTexts.Next(), POI_EVENT_TPT_CHALLENGE_2_REMIX = _metaGameTexts.Next(),
        POI_EVENT_TPT_CHALLENGE_3_REMIX = _metaGameTexts.Next(), POI_EVENT_TOD_CHALLENGE_2_REMIX = _metaGameTexts.Next(),
        POI_EVENT_TOD_CHALLENGE_3_REMIX = _metaGameTexts.Next(), POI_BATTLE_PLAINS = _metaGameTexts.Next(), POI_GOBLIN_HORDE_07 = _metaGameTexts.Next(),
        POI_EVENT_SOS2_LC_1_NO_STUNNERS = _metaGameTexts.Next(), POI_EVENT_SOS2_LC_2_4H3S = _metaGameTexts.Next(),
        POI_EVENT_SOS2_LC_3_NO_AIR = _metaGameTexts.Next(), POI_EVENT_SOS2_LC_4_DAMAGE_BAN = _metaGameTexts.Next(),
        POI_RETURN_TO_THE_DIMENSION_OF_DREAD = _metaGameTexts.Next(), POI_EVENT_COS1_LC_NO_WATER = _metaGameTexts.Next(),
        POI_EVENT_COS2_NO_COMMONS = _metaGameTexts.Next(), POI_EVENT_COS1_LC_LIGHTDARK = _metaGameTexts.Next(), POI_EVENT_COS2_NO_FIRE = _metaGameTexts.Next(),
        POI_EVENT_COS2_SPECIAL_W_NEW_HEROES = _metaGameTexts.Next(), POI_MIRETHAL_SITE_06 = _metaGameTexts.Next(),
        POI_THE_INFESTED_MINE = _metaGameTexts.Next(), POI_DUNGEON_07 = _metaGameTexts.Next(), POI_EVENT_TMB1_LC_COMMON_HEROES = _metaGameTexts.Next(),
        POI_EVENT_TMB1_LC_STRONG_MINDS = _metaGameTexts.Next(), POI_EVENT_TMB2_ELEMENTAL_SPLIT = _metaGameTexts.Next(),
        POI_EVENT_TMB2_SPECIAL_W_NEW_HEROES = _metaGameTexts.Next(), POI_EVENT_HOD1_LC_EARTHWATER = _metaGameTexts.Next(),
        POI_EVENT_HOD2_LC_COLDHEROES = _metaGameTexts.Next(), POI_EVENT_HOD2_SPECIAL_W_NEW_HEROES = _metaGameTexts.Next(),
        POI_THE_SWAMP_BROTHERHOOD = _metaGameTexts.Next(), POI_MIRETHAL_SITE_07 = _metaGameTexts.Next(), POI_MOE_FIRE_1 = _metaGameTexts.Next(),
        POI_MOE_EARTH_1 = _metaGameTexts.Next(), POI_MOE_WATER_1 = _metaGameTexts.Next(), POI_MOE_AIR_1 = _metaGameTexts.Next(),
        POI_MOE_LIGHT_1 = _metaGameTexts.Next(), POI_MOE_DARK_1 = _metaGameTexts.Next(), POI_THE_TEMPLE_OF_FLAME = _metaGameTexts.Next(),
        POI_GOBLIN_HORDE_08 = _metaGameTexts.Next(), POI_EVENT_WOW1_LC_NO_HEALERS = _metaGameTexts.Next(),
        POI_EVENT_WOW1_LC_SUPPORT_ONLY = _metaGameTexts.Next(), POI_EVENT_WOW2_LC_ONLY_AIR_LIGHT = _metaGameTexts.Next(),
        POI_EVENT_WOW2_LC_NO_DARK_EARTH = _metaGameTexts.Next(), POI_MOE_FIRE_2 = _metaGameTexts.Next(), POI_MOE_EARTH_2 = _metaGameTexts.Next(),
        POI_MOE_WATER_2 = _metaGameTexts.Next(), POI_MOE_AIR_2 = _metaGameTexts.Next(), POI_MOE_LIGHT_2 = _metaGameTexts.Next(),
        POI_MOE_DARK_2 = _metaGameTexts.Next(), POI_EVENT_TOD_CHALLENGE_7_REMIX = _metaGameTexts.Next(),
        POI_EVENT_TOD_CHALLENGE_6_REMIX = _metaGameTexts.Next(), POI_THE_DIMENSION_OF_ICE = _metaGameTexts.Next(), POI_GOBLIN_HORDE_09 = _metaGameTexts.Next(),
        POI_EVENT_MM_CHALLENGE_7_REMIX = _metaGameTexts.Next(), POI_EVENT_MM_CHALLENGE_6_REMIX = _metaGameTexts.Next(),
        POI_EVENT_COS3_LC_ONLY_LIGHT_DARK_WATER_REMIX = _metaGameTexts.Next(), POI_EVENT_COS3_SPECIAL_W_NEW_HEROES_REMIX = _metaGameTexts.Next(),
        POI_EVENT_TNB_CHALLENGE_1 = _metaGameTexts.Next(), POI_EVENT_TNB_CHALLENGE_2 = _metaGameTexts.Next(),
        POI_EVENT_TNB_CHALLENGE_3 = _metaGameTexts.Next(), POI_EVENT_TNB_CHALLENGE_4 = _metaGameTexts.Next(), POI_THE_BLASTED_BEACH = _metaGameTexts.Next(),
        POI_DUNGEON_08 = _metaGameTexts.Next(), POI_MOE_FIRE_3 = _metaGameTexts.Next(), POI_MOE_EARTH_3 = _metaGameTexts.Next(),
        POI_MOE_WATER_3 = _metaGameTexts.Next(), POI_MOE_AIR_3 = _metaGameTexts.Next(), POI_MOE_LIGHT_3 = _metaGameTexts.Next(),
        POI_MOE_DARK_3 = _metaGameTexts.Next(), POI_MOE_FIRE_4 = _metaGameTexts.Next(), POI_MOE_EARTH_4 = _metaGameTexts.Next(),
        POI_MOE_WATER_4 = _metaGameTexts.Next(), POI_MOE_AIR_4 = _metaGameTexts.Next(), POI_MOE_LIGHT_4 = _metaGameTexts.Next(),
        POI_MOE_DARK_4 = _metaGameTexts.Next(), POI_EVENT_GOTC_CHALLENGE_1 = _metaGameTexts.Next(), POI_EVENT_GOTC_CHALLENGE_2 = _metaGameTexts.Next(),
        POI_EVENT_GOTC_CHALLENGE_3 = _metaGameTexts.Next(), POI_EVENT_GOTC_CHALLENGE_4 = _metaGameTexts.Next(),
        POI_EVENT_HALLOWEEN_DUNGEON_1 = _metaGameTexts.Next(), POI_EVENT_HALLOWEEN_GRAVEYARD_1 = _metaGameTexts.Next(),
        POI_LICHS_TOWER = _metaGameTexts.Next(), POI_THE_DARK_FEY_TEMPLE = _metaGameTexts.Next(), POI_MIRETHAL_SITE_08 = _metaGameTexts.Next(),
        POI_THE_UNEARTHED_GRAVEYARD = _metaGameTexts.Next(), POI_DUNGEON_09 = _metaGameTexts.Next(), POI_EVENT_TWA_CHALLENGE_1 = _metaGameTexts.Next(),
        POI_EVENT_TWA_CHALLENGE_2 = _metaGameTexts.Next(), POI_EVENT_TWA_CHALLENGE_3 = _metaGameTexts.Next(),
        POI_EVENT_TWA_CHALLENGE_4 = _metaGameTexts.Next(), POI_MOE_FIRE_5 = _metaGameTexts.Next(), POI_MOE_EARTH_5 = _metaGameTexts.Next(),
        POI_MOE_WATER_5 = _metaGameTexts.Next(), POI_MOE_AIR_5 = _metaGameTexts.Next(), POI_MOE_LIGHT_5 = _metaGameTexts.Next(),
        POI_MOE_DARK_5 = _metaGameTexts.Next(), POI_PSION_INFESTED_VILLAGE = _metaGameTexts.Next(), POI_GOBLIN_HORDE_10 = _metaGameTexts.Next(),
        POI_EVENT_WOW3_CHALLENGE_1 = _metaGameTexts.Next(), POI_EVENT_WOW3_CHALLENGE_2 = _metaGameTexts.Next(),
        POI_EVENT_WOW3_CHALLENGE_3 = _metaGameTexts.Next(), POI_EVENT_WOW3_CHALLENGE_4 = _metaGameTexts.Next(), POI_EVENT_WOW_BRAWL_CC = _metaGameTexts.Next(),
        POI_EVENT_WOW_BRAWL_RACE_MANA = _metaGameTexts.Next(), POI_EVENT_WOW_BRAWL_RACE_DESTRUCTION = _metaGameTexts.Next(),
        POI_THE_SHACKLED_COVE = _metaGameTexts.Next(), POI_THE_FROZEN_PLAINS = _metaGameTexts.Next(), POI_MIRETHAL_SITE_09 = _metaGameTexts.Next(),
        POI_GOBLIN_HORDE_11 = _metaGameTexts.Next(), POI_THE_MIRETHAL_CRUCIBLE = _metaGameTexts.Next(),
        POI_EVENT_NAXIL2_LC_ONLY_AIR_LIGHT = _metaGameTexts.Next(), POI_EVENT_NAXIL2_LC_NO_DARK_EARTH = _metaGameTexts.Next(),
        POI_EVENT_HULDA_CHALLENGE = _metaGameTexts.Next(), EMT_GOOD_LUCK = _metaGameTexts.Next(), EMT_HAVE_FUN = _metaGameTexts.Next(),
        EMT_WELL_PLAYED = _metaGameTexts.Next(), EMT_GOOD_GAME = _metaGameTexts.Next(), EMT_WOW = _metaGameTexts.Next(), EMT_OOPS = _metaGameTexts.Next(),
        ABT_SUMMON_BEETLES = _metaGameTexts.Next(), ABT_SUMMON_GIANT_BEETLE = _metaGameTexts.Next(), ABT_SUMMON_TREANT = _metaGameTexts.Next(),
        ABT_POISON_AURA = _metaGameTexts.Next(), ABT_PULLING_VINES = _metaGameTexts.Next(), ABT_FORCE_PUSH_HERO = _metaGameTexts.Next(),
        ABT_MAGIC_MISSILES = _metaGameTexts.Next(), ABT_PETRIFY = _metaGameTexts.Next(), ABT_DREAD_MISSILE = _metaGameTexts.Next(),
        ABT_DREAD_SUMMONS = _metaGameTexts.Next(), ABT_FORCE_BLAST = _metaGameTexts.Next(), ABT_DAZING_SPORES = _metaGameTexts.Next(),
        ABT_REGROWTH = _metaGameTexts.Next(), ABT_DREAD_SLAM = _metaGameTexts.Next(), ABT_NO_HEALING_AURA = _metaGameTexts.Next(),
        ABT_SUMMON_SKELETONS = _metaGameTexts.Next(), ABT_SUMMON_ZOMBIES = _metaGameTexts.Next(), ABT_INVULNERABILITY = _metaGameTexts.Next(),
        ABT_SUMMON_GHOSTS = _metaGameTexts.Next(), ABT_SUMMON_BRUTE = _metaGameTexts.Next(), ABT_DRAIN_HERO_LIFE = _metaGameTexts.Next(),
        ABT_SCARY_MISSILE = _metaGameTexts.Next(), ABT_POOL_OF_DECAY = _metaGameTexts.Next(), ABT_DEATH_BEAM = _metaGameTexts.Next(),
        ABT_NO_HEALING_CURSE = _metaGameTexts.Next(), ABT_CHILLING_SUMMONS = _metaGameTexts.Next(), ABT_FROSTBOLT = _metaGameTexts.Next(),
        ABT_SUMMON_ZOMBIE_GIANT = _metaGameTexts.Next(), ABT_FREEZE_HEROES = _metaGameTexts.Next(), ABT_FROST_MISSILE = _metaGameTexts.Next(),
        ABT_CALL_SPIDERS = _metaGameTexts.Next(), ABT_CALL_GIANT_SPIDER = _metaGameTexts.Next(), ABT_SUMMON_PODS = _metaGameTexts.Next(),
        ABT_STUNNING_STOMP = _metaGameTexts.Next(), ABT_STUN_HERO = _metaGameTexts.Next(), ABT_ACIDIC_SPLASH = _metaGameTexts.Next(),
        ABT_POISON_BREATH = _metaGameTexts.Next(), ABT_DEADLY_POISON = _metaGameTexts.Next(), ABT_WEB_HEROES = _metaGameTexts.Next(),
        ABT_SUMMON_SPIDERS = _metaGameTexts.Next(), ABT_SUMMON_GIANT_SPIDER = _metaGameTexts.Next(), ABT_CHILL_AURA = _metaGameTexts.Next(),
        ABT_CHILL_SPLASH = _metaGameTexts.Next(), ABT_CHILLING_POOL = _metaGameTexts.Next(), ABT_CHILLING_BREATH = _metaGameTexts.Next(),
        ABT_POISON_HERO = _metaGameTexts.Next(), ABT_SPIDER_PODS = _metaGameTexts.Next(), ABT_HAIL_OF_SPIDERS = _metaGameTexts.Next(),
        ABT_COLD_SHOULDER = _metaGameTexts.Next(), ABT_PUNCH = _metaGameTexts.Next(), ABT_CALL_REINFORCEMENTS = _metaGameTexts.Next(),
        ABT_CALL_ARCHERS = _metaGameTexts.Next(), ABT_CHILL_SLAM = _metaGameTexts.Next(), ABT_FROST_SLAM = _metaGameTexts.Next(),
        ABT_MORTAL_STRIKE = _metaGameTexts.Next(), ABT_HAMMER_THROW = _metaGameTexts.Next(), ABT_FROST_WAVE = _metaGameTexts.Next(),
        ABT_KNOCK_BACK_HEROES = _metaGameTexts.Next(), ABT_MEGA_KNOCKBACK = _metaGameTexts.Next(), ABT_HAMMER_DOWN = _metaGameTexts.Next(),
        ABT_FLAME_BURST = _metaGameTexts.Next(), ABT_ENRAGE = _metaGameTexts.Next(), ABT_QUICK_STUN = _metaGameTexts.Next(),
        ABT_IGNITE_HERO = _metaGameTexts.Next(), ABT_FLAME_WAVE = _metaGameTexts.Next(), ABT_DEATH_HAMMER = _metaGameTexts.Next(),
        ABT_TROOP_RUSH = _metaGameTexts.Next(), ABT_SHOCKWAVE = _metaGameTexts.Next(), ABT_HAMMER_TIME = _metaGameTexts.Next(),
        ABT_MEGA_LICH_RANGED_ATTACK = _metaGameTexts.Next(), ABT_MEGA_LICH_FEARSINGLELONG_NORESIST = _metaGameTexts.Next(),
        ABT_MEGA_LICH_ANTIHEALSINGLELONG_NORESIST = _metaGameTexts.Next(), ABT_MEGA_LICH_PENETRATINGANTIHEAL_NORESIST = _metaGameTexts.Next(),
        ABT_MEGA_LICH_FEAR_AOE = _metaGameTexts.Next(), ABT_MEGA_LICH_PUSH_SLOW_AOE_NORESIST = _metaGameTexts.Next(),
        ABT_MEGA_LICH_ANTIHEAL_RANGED_AOE = _metaGameTexts.Next(), ABT_MEGA_LICH_QUICKBEAM = _metaGameTexts.Next(),
        ABT_MEGA_LICH_BOSSDEATHBEAM = _metaGameTexts.Next(), ABT_MEGA_FIRESHADE_FEAR_MISSILE_MEDIUM = _metaGameTexts.Next(),
        ABT_MEGA_FIRESHADE_FEAR_MISSILE_MASS = _metaGameTexts.Next(), ABT_MEGA_FIRESHADE_FIRE_MISSILE_MEDIUM = _metaGameTexts.Next(),
        ABT_MEGA_FIRESHADE_QUICK_BEAM = _metaGameTexts.Next(), ABT_MEGA_FIRESHADE_FORCE_PUSH_HERO = _metaGameTexts.Next(),
        ABT_MEGA_FIRESHADE_NUKE_LARGE_AOE = _metaGameTexts.Next(), ABT_MEGA_FIRESHADE_FIRE_WAVE = _metaGameTexts.Next(),
        ABT_MEGA_SPIDERTROLL_STUNHIT = _metaGameTexts.Next(), ABT_MEGA_SPIDERTROLL_PUSH = _metaGameTexts.Next(),
        ABT_MEGA_SPIDERTROLL_CRITICALHIT = _metaGameTexts.Next(), ABT_MEGA_SPIDERTROLL_BEAM = _metaGameTexts.Next(),
        ABT_MEGA_SPIDERTROLL_WEAKENBEAM = _metaGameTexts.Next(), ABT_MEGA_SPIDERTROLL_RANGEDSUMMON = _metaGameTexts.Next(),
        ABT_FIRESHADE_BOSS_SUMMON_SHADES = _metaGameTexts.Next(), ABT_FIRESHADE_BOSS_IGNITE = _metaGameTexts.Next(),
        ABT_FIRESHADE_BOSS_DREAD_SUMMONS = _metaGameTexts.Next(), ABT_FIRESHADE_BOSS_FEAR_MISSILE = _metaGameTexts.Next(),
        ABT_FIRESHADE_BOSS_KNOCKBACK_HEROES = _metaGameTexts.Next(), ABT_FIRESHADE_BOSS_INVULNERABILITY = _metaGameTexts.Next(),
        ABT_MEGA_SUMMON_LICHES = _metaGameTexts.Next(), ABT_MEGA_SUMMON_ZOMBIE_GIANT = _metaGameTexts.Next(),
        ABT_FIRESHADE_BOSS_SUMMON_SHADE_BEASTS = _metaGameTexts.Next(), ABT_FIRESHADE_BURNING_POOL = _metaGameTexts.Next(),
        ABT_MEGA_FROST_WAVE = _metaGameTexts.Next(), ABT_MEGA_CHILLING_SUMMONS = _metaGameTexts.Next(), ABT_MEGA_FROST_MISSILE_AOE = _metaGameTexts.Next(),
        ABT_MEGA_FROST_MISSILE = _metaGameTexts.Next(), ABT_MEGA_LICH_SOUL_BOMB = _metaGameTexts.Next(),
        ABT_MEGA_GREEN_GOBLIN_KNOCK_BACK_HERO = _metaGameTexts.Next(), ABT_MEGA_GREEN_GOBLIN_MORTAL_STRIKE = _metaGameTexts.Next(),
        ABT_MEGA_GREEN_GOBLIN_QUICK_STUN = _metaGameTexts.Next(), ABT_MEGA_GREEN_GOBLIN_SHOCK_WAVE = _metaGameTexts.Next(),
        ABT_MEGA_GREEN_GOBLIN_KNOCK_BACK_HEROES = _metaGameTexts.Next(), ABT_MEGA_GREEN_GOBLIN_CALL_SNOTLING = _metaGameTexts.Next(),
        ABT_MEGA_GREEN_GOBLIN_CALL_WARGS = _metaGameTexts.Next(), ABT_MEGA_GREEN_GOBLIN_CALL_KNIGHTS = _metaGameTexts.Next(),
        ABT_MEGA_GREEN_GOBLIN_CALL_ARMY = _metaGameTexts.Next(), ABT_MEGA_FIREGOBLIN_SINGLE_RANGED_STRIKE = _metaGameTexts.Next(),
        ABT_MEGA_FIREGOBLIN_AOE_RANGED_STRIKE = _metaGameTexts.Next(), ABT_MEGA_FIREGOBLIN_DEATH_HAMMER = _metaGameTexts.Next(),
        ABT_MEGA_FIREGOBLIN_VOLCANO_STRIKE = _metaGameTexts.Next(), ABT_MEGA_FIREGOBLIN_FLAME_BURST = _metaGameTexts.Next(),
        ABT_MEGA_SPIDERTROLL_ROCKTHROW = _metaGameTexts.Next(), ABT_MEGA_SPIDER_SWARM_PUSH = _metaGameTexts.Next(),
        ABT_MEGA_FROST_MISSILE_AOE_SUMMON = _metaGameTexts.Next(), ABT_MEGA_ICE_WALL = _metaGameTexts.Next(), ABT_MEGA_DF_BASE_RANGED = _metaGameTexts.Next(),
        ABT_MEGA_PETRIFY = _metaGameTexts.Next(), ABT_MEGA_GIANT_BEETLE_SUMMON = _metaGameTexts.Next(), ABT_MEGA_BEETLE_SUMMONS = _metaGameTexts.Next(),
        ABT_MEGA_DF_FORCE_BLAST = _metaGameTexts.Next(), ABT_MEGA_DF_DAZING_SPORES = _metaGameTexts.Next(),
        ABT_MEGA_DF_MASS_VULNERABLE = _metaGameTexts.Next(), ABT_MEGA_FIRESHADE_METEOR_AOE = _metaGameTexts.Next(),
        ABT_MEGA_PSION_MIND_TRAP = _metaGameTexts.Next(), ABT_MEGA_PSION_BEAM = _metaGameTexts.Next(), ABT_CHARGE_ALLY = _metaGameTexts.Next(),
        ABT_MEGA_PSION_MIND_BLAST = _metaGameTexts.Next(), ABT_MEGA_PSION_VORTEX = _metaGameTexts.Next(), ABT_MEGA_PSION_DAMAGE_SUMMON = _metaGameTexts.Next(),
        ABT_MEGA_PSION_SPAWNER_SUMMON = _metaGameTexts.Next(), ABT_MEGA_PSION_CHAMPION_SUMMON = _metaGameTexts.Next(),
        ABT_MEGA_PSION_MIND_CONTROL_SUMMON = _metaGameTexts.Next(), ABT_MEGA_GREENGOBLIN_AOE_RANGED_STRIKE = _metaGameTexts.Next(),
        ABT_MEGA_GREEN_GOBLIN_CALL_GIANT_WARGS = _metaGameTexts.Next(), ABT_MEGA_GREEN_GOBLIN_MORTAL_STRIKE_2 = _metaGameTexts.Next(),
        ABT_MEGA_SPIDERTROLL_FREEZEHIT = _metaGameTexts.Next(), ABT_MEGA_SPIDERTROLL_CHILLINGBEAM = _metaGameTexts.Next(),
        ABT_MEGA_SPIDER_ICE_SWARM_PUSH = _metaGameTexts.Next(), ABT_MEGA_FROST_GOBLIN_CALL_WARMOB = _metaGameTexts.Next(),
        ABT_MEGA_DARKFEY_CREEPING_DOOM = _metaGameTexts.Next(), ABT_MEGA_SUMMON_PORTALS = _metaGameTexts.Next(),
        ABT_MEGA_SUMMON_SHADELINGS_PUSH = _metaGameTexts.Next(), ABT_MEGA_DARKMYCONID_SUMMONS = _metaGameTexts.Next(),
        ABT_SUMMON_FROST_SHADES = _metaGameTexts.Next(), ABT_MEGA_SUMMON_LICHES_2 = _metaGameTexts.Next(), ABT_SCARY_MISSILE_2 = _metaGameTexts.Next(),
        ABT_MEGA_LICH_QUICKBEAM_2 = _metaGameTexts.Next(), ABT_SUMMON_GUARDIANS = _metaGameTexts.Next(), ME_BIG_FAT_ENERGY_DAY = _metaGameTexts.Next(),
        ME_BIG_FAT_ENERGY_DAY_SUBTITLE = _metaGameTexts.Next(), ME_BIG_FAT_ENERGY_DAY_DESC = _metaGameTexts.Next(),
        ME_SALVAGE_GEAR_DAY = _metaGameTexts.Next(), ME_SALVAGE_GEAR_DAY_SUBTITLE = _metaGameTexts.Next(), ME_SALVAGE_GEAR_DAY_DESC = _metaGameTexts.Next(),
        ME_ARENA_WINS_DAY = _metaGameTexts.Next(), ME_ARENA_WINS_SUBTITLE = _metaGameTexts.Next(), ME_ARENA_WINS_DESC = _metaGameTexts.Next(),
        ME_NORMAL_ESSENCE_EARNED = _metaGameTexts.Next(), ME_NORMAL_ESSENCE_EARNED_SUBTITLE = _metaGameTexts.Next(),
        ME_NORMAL_ESSENCE_EARNED_DESC = _metaGameTexts.Next(), ME_GEMS_SPENT_TOTALIZER = _metaGameTexts.Next(),
        ME_GEMS_SPENT_TOTALIZER_SUBTITLE = _metaGameTexts.Next(), ME_GEMS_SPENT_TOTALIZER_DESC = _metaGameTexts.Next(),
        ME_GOBLIN_KILL_COUNT_TOTALIZER = _metaGameTexts.Next(), ME_GOBLIN_KILL_COUNT_TOTALIZER_SUBTITLE = _metaGameTexts.Next(),
        ME_GOBLIN_KILL_COUNT_TOTALIZER_DESC = _metaGameTexts.Next(), ME_RESTLESS_KILL_COUNT_TOTALIZER = _metaGameTexts.Next(),
        ME_RESTLESS_KILL_COUNT_TOTALIZER_SUBTITLE = _metaGameTexts.Next(), ME_RESTLESS_KILL_COUNT_TOTALIZER_DESC = _metaGameTexts.Next(),
        ME_CAMPAIGN_BURST = _metaGameTexts.Next(), ME_CAMPAIGN_BURST_SUBTITLE = _metaGameTexts.Next(), ME_CAMPAIGN_BURST_DESCRIPTION = _metaGameTexts.Next(),
        ME_ARENA_WINS_TOTALIZER_DAY = _metaGameTexts.Next(), ME_ARENA_WINS_TOTALIZER_SUBTITLE = _metaGameTexts.Next(),
        ME_ARENA_WINS_TOTALIZER_DESC = _metaGameTexts.Next(), ME_GOLD_BURST = _metaGameTexts.Next(), ME_GOLD_BURST_SUBTITLE = _metaGameTexts.Next(),
        ME_GOLD_BURST_DESCRIPTION = _metaGameTexts.Next(), ME_EXPEDITION_RUSH = _metaGameTexts.Next(), ME_EXPEDITION_RUSH_SUBTITLE = _metaGameTexts.Next(),
        ME_EXPEDITION_RUSH_DESCRIPTION = _metaGameTexts.Next(), ME_GOLD_RUSH = _metaGameTexts.Next(), ME_GOLD_RUSH__TOTALIZER_SUBTITLE = _metaGameTexts.Next(),
        ME_GOLD_RUSH_TOTALIZER_DESCRIPTION = _metaGameTexts.Next(), ME_NEW_PLAYER_DAY_0 = _metaGameTexts.Next(),
        ME_NEW_PLAYER_DAY_0_SUBTITLE = _metaGameTexts.Next(), ME_EXPEDITION_RUSH_TOTALIZER_DESCRIPTION = _metaGameTexts.Next(),
        ME_SHOP_TITLE_POPUPSHOP = _metaGameTexts.Next(), ME_SHOP_TITLE_DAILYOFFER = _metaGameTexts.Next(), ME_SHOP_TITLE_SPECIALSALE = _metaGameTexts.Next(),
        ME_SHOP_TITLE_HEROSHOP = _metaGameTexts.Next(), ME_SHOP_TITLE_SPELLSHOP = _metaGameTexts.Next(), ME_SHOP_TITLE_GEARSHOP = _metaGameTexts.Next(),
        ME_SHOP_TITLE_RESOURCESHOP = _metaGameTexts.Next(), ME_SHOP_DESCRIPTION_LIMITEDTIME = _metaGameTexts.Next(),
        ME_SHOP_DESCRIPTION_HEROSKINS = _metaGameTexts.Next(), ME_SHOP_DESCRIPTION_PLAYERICONS = _metaGameTexts.Next(),
        ME_SHOP_DESCRIPTION_TANKS = _metaGameTexts.Next(), ME_SHOP_DESCRIPTION_HEALERS = _metaGameTexts.Next(),
        ME_SHOP_DESCRIPTION_DAMAGE = _metaGameTexts.Next(), ME_SHOP_DESCRIPTION_SUPPORTERS = _metaGameTexts.Next(),
        ME_SHOP_DESCRIPTION_GEAR = _metaGameTexts.Next(), ME_SHOP_DESCRIPTION_EXCLUSIVEOFFERS = _metaGameTexts.Next(),
        ME_SHOP_DESCRIPTION_TIMEDDEALS = _metaGameTexts.Next(), ME_DOUBLE_ALL_ESSENCE_EARNED_SUBTITLE = _metaGameTexts.Next(),
        ME_DOUBLE_ALL_ESSENCE_EARNED_DESC = _metaGameTexts.Next(), BOT_BOT_BATTLE_1_NAME = _metaGameTexts.Next(),
        BOT_BOT_BATTLE_2_NAME = _metaGameTexts.Next(), BOT_BOT_BATTLE_3_NAME = _metaGameTexts.Next(), BOT_BOT_BATTLE_4_NAME = _metaGameTexts.Next(),
        BOT_BOT_BATTLE_5_NAME = _metaGameTexts.Next(), BOT_BOT_BATTLE_6_NAME = _metaGameTexts.Next(), BOT_BOT_BATTLE_7_NAME = _metaGameTexts.Next(),
        BOT_BOT_BATTLE_8_NAME = _metaGameTexts.Next(), BOT_BOT_BATTLE_9_NAME = _metaGameTexts.Next(), BOT_BOT_BATTLE_10_NAME = _metaGameTexts.Next(),
        BOT_BOT_BATTLE_11_NAME = _metaGameTexts.Next(), BOT_BOT_BATTLE_12_NAME = _metaGameTexts.Next(), BOT_BOT_BATTLE_13_NAME = _metaGameTexts.Next(),
        BOT_BOT_BATTLE_14_NAME = _metaGameTexts.Next(), BOT_BOT_BATTLE_15_NAME = _metaGameTexts.Next(), BOT_BOT_BATTLE_16_NAME = _metaGameTexts.Next(),
        BOT_BOT_BATTLE_17_NAME = _metaGameTexts.Next(), BOT_BOT_BATTLE_18_NAME = _metaGameTexts.Next(), BOT_BOT_BATTLE_19_NAME = _metaGameTexts.Next(),
        BOT_BOT_BATTLE_20_NAME = _metaGameTexts.Next(), BOT_BOT_BATTLE_21_NAME = _metaGameTexts.Next(), BOT_BOT_BATTLE_22_NAME = _metaGameTexts.Next(),
        BOT_BOT_BATTLE_23_NAME = _metaGameTexts.Next(), BOT_BOT_BATTLE_24_NAME = _metaGameTexts.Next(), BOT_BOT_BATTLE_25_NAME = _metaGameTexts.Next(),
        BOT_BOT_BATTLE_26_NAME = _metaGameTexts.Next(), BOT_BOT_BATTLE_27_NAME = _metaGameTexts.Next(), BOT_BOT_BATTLE_28_NAME = _metaGameTexts.Next(),
        BOT_BOT_BATTLE_29_NAME = _metaGameTexts.Next(), BOT_BOT_BATTLE_30_NAME = _metaGameTexts.Next(), BOT_BOT_BATTLE_31_NAME = _metaGameTexts.Next(),
        BOT_BOT_BATTLE_32_NAME = _metaGameTexts.Next(), BOT_BOT_BATTLE_33_NAME = _metaGameTexts.Next(), BOT_BOT_BATTLE_34_NAME = _metaGameTexts.Next(),
        BOT_BOT_BATTLE_35_NAME = _metaGameTexts.Next(), BOT_BOT_BATTLE_36_NAME = _metaGameTexts.Next(), BOT_BOT_BATTLE_37_NAME = _metaGameTexts.Next(),
        BOT_BOT_BATTLE_38_NAME = _metaGameTexts.Next(), BOT_BOT_BATTLE_39_NAME = _metaGameTexts.Next(), BOT_BOT_BATTLE_40_NAME = _metaGameTexts.Next(),
        BOT_BOT_BATTLE_41_NAME = _metaGameTexts.Next(), BOT_BOT_BATTLE_42_NAME = _metaGameTexts.Next(), BOT_BOT_BATTLE_43_NAME = _metaGameTexts.Next(),
        BOT_BOT_BATTLE_44_NAME = _metaGameTexts.Next(), BOT_BOT_BATTLE_45_NAME = _metaGameTexts.Next(), BOT_BOT_BATTLE_46_NAME = _metaGameTexts.Next(),
        BOT_BOT_BATTLE_47_NAME = _metaGameTexts.Next(), BOT_BOT_BATTLE_48_NAME = _metaGameTexts.Next(), BOT_BOT_BATTLE_49_NAME = _metaGameTexts.Next(),
        BOT_BOT_BATTLE_50_NAME = _metaGameTexts.Next(), BOT_BOT_BATTLE_51_NAME = _metaGameTexts.Next(), BOT_BOT_BATTLE_52_NAME = _metaGameTexts.Next(),
        BOT_BOT_BATTLE_53_NAME = _metaGameTexts.Next(), BOT_BOT_BATTLE_54_NAME = _metaGameTexts.Next(), BOT_BOT_BATTLE_55_NAME = _metaGameTexts.Next(),
        BOT_BOT_BATTLE_56_NAME = _metaGameTexts.Next(), BOT_BOT_BATTLE_57_NAME = _metaGameTexts.Next(), BOT_BOT_BATTLE_58_NAME = _metaGameTexts.Next(),
        BOT_BOT_BATTLE_59_NAME = _metaGameTexts.Next(), BOT_BOT_BATTLE_60_NAME = _metaGameTexts.Next(), BOT_BOT_BATTLE_61_NAME = _metaGameTexts.Next(),
        BOT_BOT_BATTLE_62_NAME = _metaGameTexts.Next(), BOT_BOT_BATTLE_63_NAME = _metaGameTexts.Next(), BOT_BOT_BATTLE_64_NAME = _metaGameTexts.Next(),
        BOT_BOT_BATTLE_65_NAME = _metaGameTexts.Next(), BOT_BOT_BATTLE_66_NAME = _metaGameTexts.Next(), BOT_BOT_BATTLE_67_NAME = _metaGameTexts.Next(),
        BOT_BOT_BATTLE_68_NAME = _metaGameTexts.Next(), BOT_BOT_BATTLE_69_NAME = _metaGameTexts.Next(), BOT_BOT_BATTLE_70_NAME = _metaGameTexts.Next(),
        BOT_BOT_BATTLE_71_NAME = _metaGameTexts.Next(), BOT_BOT_BATTLE_72_NAME = _metaGameTexts.Next(), BOT_BOT_BATTLE_73_NAME = _metaGameTexts.Next(),
        BOT_BOT_BATTLE_74_NAME = _metaGameTexts.Next(), BOT_BOT_BATTLE_75_NAME = _metaGameTexts.Next(), BOT_BOT_BATTLE_76_NAME = _metaGameTexts.Next(),
        BOT_BOT_BATTLE_77_NAME = _metaGameTexts.Next(), BOT_BOT_BATTLE_78_NAME = _metaGameTexts.Next(), BOT_BOT_BATTLE_79_NAME = _metaGameTexts.Next(),
        BOT_BOT_BATTLE_80_NAME = _metaGameTexts.Next(), BOT_BOT_BATTLE_81_NAME = _metaGameTexts.Next(), BOT_BOT_BATTLE_82_NAME = _metaGameTexts.Next(),
        BOT_BOT_BATTLE_83_NAME = _metaGameTexts.Next(), BOT_BOT_BATTLE_84_NAME = _metaGameTexts.Next(), BOT_BOT_BATTLE_85_NAME = _metaGameTexts.Next(),
        BOT_BOT_BATTLE_86_NAME = _metaGameTexts.Next(), BOT_BOT_BATTLE_87_NAME = _metaGameTexts.Next(), BOT_BOT_BATTLE_88_NAME = _metaGameTexts.Next(),
        BOT_BOT_BATTLE_89_NAME = _metaGameTexts.Next(), BOT_BOT_BATTLE_90_NAME = _metaGameTexts.Next(), BOT_BOT_BATTLE_91_NAME = _metaGameTexts.Next(),
        BOT_BOT_BATTLE_92_NAME = _metaGameTexts.Next(), BOT_BOT_BATTLE_93_NAME = _metaGameTexts.Next(), BOT_BOT_BATTLE_94_NAME = _metaGameTexts.Next(),
        BOT_BOT_BATTLE_95_NAME = _metaGameTexts.Next(), BOT_BOT_BATTLE_96_NAME = _metaGameTexts.Next(), BOT_BOT_BATTLE_97_NAME = _metaGameTexts.Next(),
        BOT_BOT_BATTLE_98_NAME = _metaGameTexts.Next(), BOT_BOT_BATTLE_99_NAME = _metaGameTexts.Next(), BOT_BOT_BATTLE_100_NAME = _metaGameTexts.Next(),
        BOT_BOT_BATTLE_101_NAME = _metaGameTexts.Next(), BOT_BOT_BATTLE_102_NAME = _metaGameTexts.Next(), BOT_BOT_BATTLE_103_NAME = _metaGameTexts.Next(),
        BOT_BOT_BATTLE_104_NAME = _metaGameTexts.Next(), BOT_BOT_BATTLE_105_NAME = _metaGameTexts.Next(), BOT_BOT_BATTLE_106_NAME = _metaGameTexts.Next(),
        BOT_BOT_BATTLE_107_NAME = _metaGameTexts.Next(), BOT_BOT_BATTLE_108_NAME = _metaGameTexts.Next(), BOT_BOT_BATTLE_109_NAME = _metaGameTexts.Next(),
        BOT_BOT_BATTLE_110_NAME = _metaGameTexts.Next(), BOT_BOT_BATTLE_111_NAME = _metaGameTexts.Next(), BOT_BOT_BATTLE_112_NAME = _metaGameTexts.Next(),
        BOT_BOT_BATTLE_113_NAME = _metaGameTexts.Next(), BOT_BOT_BATTLE_114_NAME = _metaGameTexts.Next(), ESL_MANA_CHARGE_NOW = _metaGameTexts.Next(),
        ESL_PLAYER_EARNED_MANA = _metaGameTexts.Next(), ESL_PLAYER_GIANT_MINION = _metaGameTexts.Next(), ESL_PLAYER_FREE_CHARGE = _metaGameTexts.Next(),
        ESL_CHARGE_HEROES_OVER_TIME = _metaGameTexts.Next(), ESL_DAMAGE_MULTIPLIER = _metaGameTexts.Next(),
        ESL_MANA_RECHARGE_MULTIPLIER = _metaGameTexts.Next(), ESL_MANA_RECHARGE_MULTIPLIER_CHANGED = _metaGameTexts.Next(),
        ESL_EVERYONE_EARNED_MANA = _metaGameTexts.Next(), ESL_FREE_CHARGE_FOR_EVERYONE = _metaGameTexts.Next(),
        ESL_POWER_CHARGE_INCREASED = _metaGameTexts.Next(), ESL_NO_LONGER_CHARGE = _metaGameTexts.Next(), SHOP_LIMITED = _metaGameTexts.Next(),
        SHOP_SPECIALPRICE = _metaGameTexts.Next(), SHOP_REDUCEDPRICE = _metaGameTexts.Next(), SHOP_SALE = _metaGameTexts.Next(),
        SHOP_EPICGEAR = _metaGameTexts.Next(), SHOP_EPICHEROES = _metaGameTexts.Next(), SHOP_EPICSPELLS = _metaGameTexts.Next(),
        SHOP_DISCOUNTED = _metaGameTexts.Next(), SHOP_ONLYTODAY = _metaGameTexts.Next(), SHOP_LIMITEDTIME = _metaGameTexts.Next(),
        SHOP_ONSALE = _metaGameTexts.Next(), SHOP_GETTHISNOW = _metaGameTexts.Next(), SHOP_AWESOMEVALUE = _metaGameTexts.Next(),
        SHOP_EXTREMEVALUE = _metaGameTexts.Next(), SHOP_HIGHVALUE = _metaGameTexts.Next(), SHOP_BARGAIN = _metaGameTexts.Next(),
        SHOP_BARGAINPRICE = _metaGameTexts.Next(), SHOP_25_OFF = _metaGameTexts.Next(), SHOP_50_OFF = _metaGameTexts.Next(),
        SHOP_75_OFF = _metaGameTexts.Next(), SHOP_25_EXTRAVALUE = _metaGameTexts.Next(), SHOP_50_EXTRAVALUE = _metaGameTexts.Next(),
        SHOP_75_EXTRAVALUE = _metaGameTexts.Next(), SHOP_100_EXTRAVALUE = _metaGameTexts.Next(), SHOP_200_EXTRAVALUE = _metaGameTexts.Next(),
        SHOP_250_EXTRAVALUE = _metaGameTexts.Next(), SHOP_MEGASALE = _metaGameTexts.Next(), SHOP_SUPERSALE = _metaGameTexts.Next(),
        SHOP_SAVEBIG = _metaGameTexts.Next(), SHOP_BLACKFRIDAY = _metaGameTexts.Next(), SHOP_CYBERMONDAY = _metaGameTexts.Next(),
        SHOP_BLACKFRIDAYOFFER = _metaGameTexts.Next(), SHOP_CYBERMONDAYOFFER = _metaGameTexts.Next(), SHOP_SPECIALOFFER = _metaGameTexts.Next(),
        SHOP_LIMITEDOFFER = _metaGameTexts.Next(), SHOP_EXCLUSIVEOFFER = _metaGameTexts.Next(), SHOP_SUPERDEAL = _metaGameTexts.Next(),
        SHOP_ULTIMATEDEAL = _metaGameTexts.Next(), SHOP_SPECIALDEAL = _metaGameTexts.Next(), SHOP_HEROES_AVAILABLE = _metaGameTexts.Next(),
        SHOP_BOOSTER = _metaGameTexts.Next(), SHOP_EPICHERO = _metaGameTexts.Next(), SHOP_RARE_HERO = _metaGameTexts.Next(),
        SHOP_RARE_HERO_NO_EXCLM = _metaGameTexts.Next(), SHOP_EPIC_HERO_NO_EXCLM = _metaGameTexts.Next(), ICN_HULDA = _metaGameTexts.Next(),
        ICN_HULDA_WINTER = _metaGameTexts.Next(), ICN_HULDA_NIGHT = _metaGameTexts.Next(), ICN_HULDA_GOLDEN = _metaGameTexts.Next(),
        ICN_HULDA_RUSTY = _metaGameTexts.Next(), ICN_HULDA_FESTIVAL = _metaGameTexts.Next(), ICN_HULDA_SEAFARING = _metaGameTexts.Next(),
        ICN_HULDA_MOSSY = _metaGameTexts.Next(), ICN_HULDA_EMBER = _metaGameTexts.Next(), ICN_HULDA_FROSTED = _metaGameTexts.Next(),
        ICN_HULDA_STORMY = _metaGameTexts.Next(), ICN_HULDA_MASKED = _metaGameTexts.Next(), ICN_AMBROSE = _metaGameTexts.Next(),
        ICN_AMBROSE_WINTER = _metaGameTexts.Next(), ICN_AMBROSE_NIGHT = _metaGameTexts.Next(), ICN_AMBROSE_GOLDEN = _metaGameTexts.Next(),
        ICN_AMBROSE_RUSTY = _metaGameTexts.Next(), ICN_AMBROSE_FESTIVAL = _metaGameTexts.Next(), ICN_AMBROSE_SEAFARING = _metaGameTexts.Next(),
        ICN_AMBROSE_MOSSY = _metaGameTexts.Next(), ICN_AMBROSE_EMBER = _metaGameTexts.Next(), ICN_AMBROSE_FROSTED = _metaGameTexts.Next(),
        ICN_AMBROSE_STORMY = _metaGameTexts.Next(), ICN_AMBROSE_MASKED = _metaGameTexts.Next(), ICN_NIX = _metaGameTexts.Next(),
        ICN_NIX_WINTER = _metaGameTexts.Next(), ICN_NIX_NIGHT = _metaGameTexts.Next(), ICN_NIX_GOLDEN = _metaGameTexts.Next(),
        ICN_NIX_RUSTY = _metaGameTexts.Next(), ICN_NIX_FESTIVAL = _metaGameTexts.Next(), ICN_NIX_SEAFARING = _metaGameTexts.Next(),
        ICN_NIX_MOSSY = _metaGameTexts.Next(), ICN_NIX_EMBER = _metaGameTexts.Next(), ICN_NIX_FROSTED = _metaGameTexts.Next(),
        ICN_NIX_STORMY = _metaGameTexts.Next(), ICN_NIX_MASKED = _metaGameTexts.Next(), ICN_ODO = _metaGameTexts.Next(),
        ICN_ODO_WINTER = _metaGameTexts.Next(), ICN_ODO_NIGHT = _metaGameTexts.Next(), ICN_ODO_GOLDEN = _metaGameTexts.Next(),
        ICN_ODO_RUSTY = _metaGameTexts.Next(), ICN_ODO_FESTIVAL = _metaGameTexts.Next(), ICN_ODO_SEAFARING = _metaGameTexts.Next(),
        ICN_ODO_MOSSY = _metaGameTexts.Next(), ICN_ODO_EMBER = _metaGameTexts.Next(), ICN_ODO_FROSTED = _metaGameTexts.Next(),
        ICN_ODO_STORMY = _metaGameTexts.Next(), ICN_ODO_MASKED = _metaGameTexts.Next(), ICN_TANSY = _metaGameTexts.Next(),
        ICN_TANSY_WINTER = _metaGameTexts.Next(), ICN_TANSY_NIGHT = _metaGameTexts.Next(), ICN_TANSY_GOLDEN = _metaGameTexts.Next(),
        ICN_TANSY_RUSTY = _metaGameTexts.Next(), ICN_TANSY_FESTIVAL = _metaGameTexts.Next(), ICN_TANSY_SEAFARING = _metaGameTexts.Next(),
        ICN_TANSY_MOSSY = _metaGameTexts.Next(), ICN_TANSY_EMBER = _metaGameTexts.Next(), ICN_TANSY_FROSTED = _metaGameTexts.Next(),
        ICN_TANSY_STORMY = _metaGameTexts.Next(), ICN_TANSY_MASKED = _metaGameTexts.Next(), ICN_KNITWICK = _metaGameTexts.Next(),
        ICN_KNITWICK_WINTER = _metaGameTexts.Next(), ICN_KNITWICK_NIGHT = _metaGameTexts.Next(), ICN_KNITWICK_GOLDEN = _metaGameTexts.Next(),
        ICN_KNITWICK_RUSTY = _metaGameTexts.Next(), ICN_KNITWICK_FESTIVAL = _metaGameTexts.Next(), ICN_KNITWICK_SEAFARING = _metaGameTexts.Next(),
        ICN_KNITWICK_MOSSY = _metaGameTexts.Next(), ICN_KNITWICK_EMBER = _metaGameTexts.Next(), ICN_KNITWICK_FROSTED = _metaGameTexts.Next(),
        ICN_KNITWICK_STORMY = _metaGameTexts.Next(), ICN_KNITWICK_MASKED = _metaGameTexts.Next(), ICN_MOSSBACK = _metaGameTexts.Next(),
        ICN_MOSSBACK_WINTER = _metaGameTexts.Next(), ICN_MOSSBACK_NIGHT = _metaGameTexts.Next(), ICN_MOSSBACK_GOLDEN = _metaGameTexts.Next(),
        ICN_MOSSBACK_RUSTY = _metaGameTexts.Next(), ICN_MOSSBACK_FESTIVAL = _metaGameTexts.Next(), ICN_MOSSBACK_SEAFARING = _metaGameTexts.Next(),
        ICN_MOSSBACK_MOSSY = _metaGameTexts.Next(), ICN_MOSSBACK_EMBER = _metaGameTexts.Next(), ICN_MOSSBACK_FROSTED = _metaGameTexts.Next(),
        ICN_MOSSBACK_STORMY = _metaGameTexts.Next(), ICN_MOSSBACK_MASKED = _metaGameTexts.Next(), ICN_SPORREL = _metaGameTexts.Next(),
        ICN_SPORREL_WINTER = _metaGameTexts.Next(), ICN_SPORREL_NIGHT = _metaGameTexts.Next(), ICN_SPORREL_GOLDEN = _metaGameTexts.Next(),
        ICN_SPORREL_RUSTY = _metaGameTexts.Next(), ICN_SPORREL_FESTIVAL = _metaGameTexts.Next(), ICN_SPORREL_SEAFARING = _metaGameTexts.Next(),
        ICN_SPORREL_MOSSY = _metaGameTexts.Next(), ICN_SPORREL_EMBER = _metaGameTexts.Next(), ICN_SPORREL_FROSTED = _metaGameTexts.Next(),
        ICN_SPORREL_STORMY = _metaGameTexts.Next(), ICN_SPORREL_MASKED = _metaGameTexts.Next(), ICN_GRUBBIN = _metaGameTexts.Next(),
        ICN_GRUBBIN_WINTER = _metaGameTexts.Next(), ICN_GRUBBIN_NIGHT = _metaGameTexts.Next(), ICN_GRUBBIN_GOLDEN = _metaGameTexts.Next(),
        ICN_GRUBBIN_RUSTY = _metaGameTexts.Next(), ICN_GRUBBIN_FESTIVAL = _metaGameTexts.Next(), ICN_GRUBBIN_SEAFARING = _metaGameTexts.Next(),
        ICN_GRUBBIN_MOSSY = _metaGameTexts.Next(), ICN_GRUBBIN_EMBER = _metaGameTexts.Next(), ICN_GRUBBIN_FROSTED = _metaGameTexts.Next(),
        ICN_GRUBBIN_STORMY = _metaGameTexts.Next(), ICN_GRUBBIN_MASKED = _metaGameTexts.Next(), ICN_TOLLGRIM = _metaGameTexts.Next(),
        ICN_TOLLGRIM_WINTER = _metaGameTexts.Next(), ICN_TOLLGRIM_NIGHT = _metaGameTexts.Next(), ICN_TOLLGRIM_GOLDEN = _metaGameTexts.Next(),
        ICN_TOLLGRIM_RUSTY = _metaGameTexts.Next(), ICN_TOLLGRIM_FESTIVAL = _metaGameTexts.Next(), ICN_TOLLGRIM_SEAFARING = _metaGameTexts.Next(),
        ICN_TOLLGRIM_MOSSY = _metaGameTexts.Next(), ICN_TOLLGRIM_EMBER = _metaGameTexts.Next(), ICN_TOLLGRIM_FROSTED = _metaGameTexts.Next(),
        ICN_TOLLGRIM_STORMY = _metaGameTexts.Next(), ICN_TOLLGRIM_MASKED = _metaGameTexts.Next(), ICN_HUSHLET = _metaGameTexts.Next(),
        ICN_HUSHLET_WINTER = _metaGameTexts.Next(), ICN_HUSHLET_NIGHT = _metaGameTexts.Next(), ICN_HUSHLET_GOLDEN = _metaGameTexts.Next(),
        ICN_HUSHLET_RUSTY = _metaGameTexts.Next(), ICN_HUSHLET_FESTIVAL = _metaGameTexts.Next(), ICN_HUSHLET_SEAFARING = _metaGameTexts.Next(),
        ICN_HUSHLET_MOSSY = _metaGameTexts.Next(), ICN_HUSHLET_EMBER = _metaGameTexts.Next(), ICN_HUSHLET_FROSTED = _metaGameTexts.Next(),
        ICN_HUSHLET_STORMY = _metaGameTexts.Next(), ICN_HUSHLET_MASKED = _metaGameTexts.Next(), ICN_FERRYWOMAN = _metaGameTexts.Next(),
        ICN_GATEKEEPER = _metaGameTexts.Next(), ICN_INNKEEPER = _metaGameTexts.Next(), ICN_NIGHT_WATCH = _metaGameTexts.Next(),
        FRM_MONSTERMOUTH = _metaGameTexts.Next(), FRM_MONSTERTRAP = _metaGameTexts.Next(), FRM_VALENTINESDAY21 = _metaGameTexts.Next(),
        FRM_BASHWINNERJAN21 = _metaGameTexts.Next(), FRM_FLOWERS = _metaGameTexts.Next(), FRM_PLAYERSCOUNCIL = _metaGameTexts.Next(),
        FRM_BLADEANDDAGGER = _metaGameTexts.Next(), FRM_GOLDENSNAKE = _metaGameTexts.Next(), FRM_NEWYEAR2021 = _metaGameTexts.Next(),
        FRM_MARCHBASHBRONZE21 = _metaGameTexts.Next(), FRM_MARCHBASHSILVER21 = _metaGameTexts.Next(), FRM_MARCHBASHGOLD21 = _metaGameTexts.Next(),
        FRM_APRILBASHBRONZE21 = _metaGameTexts.Next(), FRM_APRILBASHSILVER21 = _metaGameTexts.Next(), FRM_APRILBASHGOLD21 = _metaGameTexts.Next(),
        FRM_EASTER21 = _metaGameTexts.Next(), FRM_STONESPLINTERS = _metaGameTexts.Next(), FRM_BURNTWOOD = _metaGameTexts.Next(),
        FRM_TOAD = _metaGameTexts.Next(), FRM_ANVIL = _metaGameTexts.Next(), FRM_SHAMROCK = _metaGameTexts.Next(), FRM_ULVASKIHORNS = _metaGameTexts.Next(),
        FRM_MISTFRAME = _metaGameTexts.Next(), FRM_BRAIDEDPATTERN = _metaGameTexts.Next(), FRM_GOLDRINGSCHAIN = _metaGameTexts.Next(),
        FRM_DIMENSIONOFDREADPORTAL = _metaGameTexts.Next(), FRM_SCARLETCLOTH = _metaGameTexts.Next(), FRM_TAROTCARDDEATH = _metaGameTexts.Next(),
        FRM_MAYBASHBRONZE21 = _metaGameTexts.Next(), FRM_MAYBASHSILVER21 = _metaGameTexts.Next(), FRM_MAYBASHGOLD21 = _metaGameTexts.Next(),
        FRM_JUNEBASHBRONZE21 = _metaGameTexts.Next(), FRM_JUNEBASHSILVER21 = _metaGameTexts.Next(), FRM_JUNEBASHGOLD21 = _metaGameTexts.Next(),
        FRM_JULYBASHBRONZE21 = _metaGameTexts.Next(), FRM_JULYBASHSILVER21 = _metaGameTexts.Next(), FRM_JULYBASHGOLD21 = _metaGameTexts.Next(),
        FRM_PSIONMANDIBLES = _metaGameTexts.Next(), FRM_PSIONTENTACLE = _metaGameTexts.Next(), FRM_PSIONHOLE = _metaGameTexts.Next(),
        FRM_PSIONPURPLEMIST = _metaGameTexts.Next(), FRM_VARDUNELION = _metaGameTexts.Next(), FRM_BAT = _metaGameTexts.Next(),
        FRM_BIRTHDAY = _metaGameTexts.Next(), FRM_BIRTHDAYCAKE = _metaGameTexts.Next(), FRM_BLUE = _metaGameTexts.Next(), FRM_BONES = _metaGameTexts.Next(),
        FRM_BRONZE = _metaGameTexts.Next(), FRM_CANDYCANE = _metaGameTexts.Next(), FRM_CREATURESOFTHEDARK = _metaGameTexts.Next(),
        FRM_DARKBRANCHES = _metaGameTexts.Next(), FRM_EDGY = _metaGameTexts.Next(), FRM_FEBBASHBRONZE21 = _metaGameTexts.Next(),
        FRM_FEBBASHGOLD21 = _metaGameTexts.Next(), FRM_FEBBASHSILVER21 = _metaGameTexts.Next(), FRM_FOURSKULLS = _metaGameTexts.Next(),
        FRM_FROZEN = _metaGameTexts.Next(), FRM_GIFTWRAPPED = _metaGameTexts.Next(), FRM_GOLDEN = _metaGameTexts.Next(),
        FRM_GOLDENPOINTY = _metaGameTexts.Next(), FRM_GOLDENTHORNS = _metaGameTexts.Next(), FRM_GOLDLEAVES = _metaGameTexts.Next(),
        FRM_GOLDSCRATCHES = _metaGameTexts.Next(), FRM_IRON = _metaGameTexts.Next(), FRM_KINGSCROWN = _metaGameTexts.Next(),
        FRM_KNIGHTSARMOR = _metaGameTexts.Next(), FRM_MONSTER = _metaGameTexts.Next(), FRM_MONSTERHUNTER = _metaGameTexts.Next(),
        FRM_PIRATE = _metaGameTexts.Next(), FRM_PURPLE = _metaGameTexts.Next(), FRM_SHIPROPE = _metaGameTexts.Next(), FRM_SILVERSTONE = _metaGameTexts.Next(),
        FRM_SNOW = _metaGameTexts.Next(), FRM_STOCKINGS = _metaGameTexts.Next(), FRM_TREASUREMAP = _metaGameTexts.Next(),
        FRM_TREASURESOFGRELLOCH = _metaGameTexts.Next(), FRM_WRAPPINGPAPER = _metaGameTexts.Next(), FRM_RUNESTONE = _metaGameTexts.Next(),
        FRM_WOLFPELT = _metaGameTexts.Next(), FRM_DARKBONES = _metaGameTexts.Next(), FRM_TOMBTREASURES = _metaGameTexts.Next(),
        FRM_LICHLIGHT = _metaGameTexts.Next(), FRM_RAVENFEATHERS = _metaGameTexts.Next(), FRM_WITCHCAULDRON = _metaGameTexts.Next(),
        FRM_SNAKEGREEN = _metaGameTexts.Next(), FRM_WITCHMOONLIGHT = _metaGameTexts.Next(), FRM_CURSEDTOMES = _metaGameTexts.Next(),
        FRM_DARKFEYFIRE = _metaGameTexts.Next(), FRM_LIGHTVSDARK = _metaGameTexts.Next(), FRM_AUGBASHGOLD21 = _metaGameTexts.Next(),
        FRM_AUGBASHSILVER21 = _metaGameTexts.Next(), FRM_AUGBASHBRONZE21 = _metaGameTexts.Next(), FRM_SEPBASHGOLD21 = _metaGameTexts.Next(),
        FRM_SEPBASHSILVER21 = _metaGameTexts.Next(), FRM_SEPBASHBRONZE21 = _metaGameTexts.Next(), FRM_OCTBASHGOLD21 = _metaGameTexts.Next(),
        FRM_OCTBASHSILVER21 = _metaGameTexts.Next(), FRM_OCTBASHBRONZE21 = _metaGameTexts.Next(), FRM_TNBPAINTINGFRAME = _metaGameTexts.Next(),
        FRM_TNBWHITEMARBLE = _metaGameTexts.Next(), FRM_TNBSILVERBRACELET = _metaGameTexts.Next(), FRM_TNBSHADOWCOINS = _metaGameTexts.Next(),
        FRM_TNBGRAPPLINGHOOK = _metaGameTexts.Next(), FRM_TNBMASKANDDAGGERS = _metaGameTexts.Next(), FRM_GOTCWOODCHALICE = _metaGameTexts.Next(),
        FRM_GOTCIRONCHALICE = _metaGameTexts.Next(), FRM_GOTCGOLDCHALICE = _metaGameTexts.Next(), FRM_GOTCDESERT = _metaGameTexts.Next(),
        FRM_GOTCCRUSADER = _metaGameTexts.Next(), FRM_GOTCHALLOWEENPUMPKIN = _metaGameTexts.Next(), FRM_TWAFUR = _metaGameTexts.Next(),
        FRM_TWATOTEM = _metaGameTexts.Next(), FRM_TWAEAGLEFEATHERS = _metaGameTexts.Next(), FRM_TWAGOLDORE = _metaGameTexts.Next(),
        FRM_TWADRINKINGHORN = _metaGameTexts.Next(), FRM_TWAMUTTONCHOP = _metaGameTexts.Next(), FRM_NOVBASHGOLD21 = _metaGameTexts.Next(),
        FRM_NOVBASHSILVER21 = _metaGameTexts.Next(), FRM_NOVBASHBRONZE21 = _metaGameTexts.Next(), FRM_TWOWWORLDTREEROOTS = _metaGameTexts.Next(),
        FRM_TWOWDIMENSIONOFICE = _metaGameTexts.Next(), FRM_TWOWSNOWFLAKES = _metaGameTexts.Next(), FRM_TWOWFROSTSHADE = _metaGameTexts.Next(),
        FRM_WORLDTREELEAVES = _metaGameTexts.Next(), FRM_ICICLES = _metaGameTexts.Next(), FRM_DECBASHGOLD21 = _metaGameTexts.Next(),
        FRM_DECBASHSILVER21 = _metaGameTexts.Next(), FRM_DECBASHBRONZE21 = _metaGameTexts.Next(), FRM_NEWYEAR2022 = _metaGameTexts.Next(),
        UI_FALLBACK_BANNER_TITLE = _metaGameTexts.Next(), UI_FALLBACK_BANNER_SUBTITLE = _metaGameTexts.Next(), BOSS_TYPE_FIRESHADEBOSS = _metaGameTexts.Next(),
        BOSS_TYPE_SPIDERTROLLBOSS = _metaGameTexts.Next(), BOSS_TYPE_DARKFEYTREEBOSS = _metaGameTexts.Next(), BOSS_TYPE_LICHBOSS = _metaGameTexts.Next(),
        BOSS_TYPE_PSIONOVERSEERBOSS = _metaGameTexts.Next(), BOSS_TYPE_GREENGOBLINBOSS = _metaGameTexts.Next(),
        BOSS_TYPE_TROLLSPIDERICEBOSS = _metaGameTexts.Next(), BOSS_TYPE_FROSTGOBLINBOSS = _metaGameTexts.Next(),
        BOSS_TYPE_SHADEICEBOSS = _metaGameTexts.Next(), BOSS_TYPE_SHADEFIREBOSS = _metaGameTexts.Next(), BOSS_TYPE_TROLLSPIDERBOSS = _metaGameTexts.Next(),
        BOSS_TYPE_FIREGOBLINBOSS = _metaGameTexts.Next(), BOSS_NAME_TOLLGRIM = _metaGameTexts.Next(), BOSS_NAME_MOTHER_KETTLE = _metaGameTexts.Next(),
        BOSS_NAME_OLD_BRISTLE = _metaGameTexts.Next(), BOSS_NAME_THE_LANDLORD = _metaGameTexts.Next(), BOSS_NAME_LADY_MILDEW = _metaGameTexts.Next(),
        BOSS_NAME_CAPTAIN_GRAVY = _metaGameTexts.Next(), BOSS_NAME_GRUMBLEWICK = _metaGameTexts.Next(), BOSS_NAME_THE_SECOND_BELL = _metaGameTexts.Next(),
        BOSS_NAME_AUNTIE_THORN = _metaGameTexts.Next(), BOSS_NAME_BARON_SOOT = _metaGameTexts.Next(), BOSS_NAME_BIG_DORIS = _metaGameTexts.Next(),
        BOSS_NAME_THE_TAX_COLLECTOR = _metaGameTexts.Next(), BOSS_NAME_DAME_COBWEB = _metaGameTexts.Next(), BOSS_NAME_CLOGFOOT = _metaGameTexts.Next(),
        BOSS_NAME_THE_HUNGRY_COAT = _metaGameTexts.Next(), BOSS_NAME_PROFESSOR_DAMP = _metaGameTexts.Next(), BOSS_NAME_SIR_RUSTY = _metaGameTexts.Next(),
        BOSS_NAME_THE_NIGHT_BAKER = _metaGameTexts.Next(), BOSS_NAME_MADAM_FROST = _metaGameTexts.Next(), BOSS_NAME_UNCLE_BOG = _metaGameTexts.Next(),
        BOSS_NAME_THE_UPSTAIRS_NEIGHBOUR = _metaGameTexts.Next(), BOSS_NAME_LORD_LUMPEN = _metaGameTexts.Next(), BOSS_NAME_NETTLE_JACK = _metaGameTexts.Next(),
        BOSS_NAME_THE_UNPAID_BILL = _metaGameTexts.Next(), BOSS_NAME_QUEEN_OF_PUDDLES = _metaGameTexts.Next(), BOSS_NAME_SPLINTER_TOM = _metaGameTexts.Next(),
        BOSS_NAME_THE_LAST_LAMPLIGHTER = _metaGameTexts.Next(), BOSS_NAME_BELLOWS = _metaGameTexts.Next(), BOSS_NAME_HOB_UNDERBRIDGE = _metaGameTexts.Next(),
        BOSS_NAME_THE_SLEEPLESS_GIANT = _metaGameTexts.Next(), BOSS_NAME_KING_QUIET = _metaGameTexts.Next(), HRS_ID_1 = _metaGameTexts.Next(),
        HRS_ID_2 = _metaGameTexts.Next(), HRS_ID_3 = _metaGameTexts.Next(), HRS_ID_4 = _metaGameTexts.Next(), HRS_ID_5 = _metaGameTexts.Next(),
        HRS_ID_6 = _metaGameTexts.Next(), HRS_ID_7 = _metaGameTexts.Next(), HRS_ID_8 = _metaGameTexts.Next(), HRS_ID_9 = _metaGameTexts.Next(),
        HRS_ID_10 = _metaGameTexts.Next(), HRS_ID_11 = _metaGameTexts.Next(), HRS_ID_12 = _metaGameTexts.Next(), HRS_ID_13 = _metaGameTexts.Next(),
        HRS_ID_14 = _metaGameTexts.Next(), HRS_ID_15 = _metaGameTexts.Next(), HRS_IDTUTORIAL = _metaGameTexts.Next(),
        HRS_IDTUTORIALTWO = _metaGameTexts.Next(), HRS_IDTUTORIALTHREE = _metaGameTexts.Next(), HRS_ID_16 = _metaGameTexts.Next(),
        HRS_ID_17 = _metaGameTexts.Next(), HRS_ID_18 = _metaGameTexts.Next(), HRS_ID_19 = _metaGameTexts.Next(), HRS_ID_20 = _metaGameTexts.Next(),
        HRS_ID_21 = _metaGameTexts.Next(), HRS_ID_22 = _metaGameTexts.Next(), HRS_ID_23 = _metaGameTexts.Next(), HRS_ID_24 = _metaGameTexts.Next(),
        HRS_ID_25 = _metaGameTexts.Next(), HRS_ID_26 = _metaGameTexts.Next(), HRS_ID_27 = _metaGameTexts.Next(), HRS_ID_28 = _metaGameTexts.Next(),
        HRS_ID_29 = _metaGameTexts.Next(), HRS_ID_30 = _metaGameTexts.Next(), HRS_ID_31 = _metaGameTexts.Next(), HRS_ID_32 = _metaGameTexts.Next(),
        HRS_ID_33 = _metaGameTexts.Next(), HRS_ID_34 = _metaGameTexts.Next(), HRS_ID_35 = _metaGameTexts.Next(),
        HRU_CRITICAL_HEAL_CHANCE = _metaGameTexts.Next(), HRU_INCREASE_HEALING = _metaGameTexts.Next(), HRU_CRITICAL_HEAL_AMOUNT = _metaGameTexts.Next(),
        HRU_REGENERATION_TIME = _metaGameTexts.Next(), HRU_HEAL_DEBUFFS_TIME = _metaGameTexts.Next(), HRU_CHARGE_RATE = _metaGameTexts.Next(),
        HRU_INCREASE_BEAM_SIZE = _metaGameTexts.Next(), HRU_ENRAGED_TIME = _metaGameTexts.Next(), HRU_BOUNCE_HEROES_JUMPS = _metaGameTexts.Next(),
        HRU_INCREASE_ELIXIR_SPLASH_SIZE = _metaGameTexts.Next(), HRU_INCREASE_STUN_DURATION = _metaGameTexts.Next(),
        HRU_INCREASE_DAMAGE = _metaGameTexts.Next(), HRU_CRITICAL_DAMAGE_CHANCE = _metaGameTexts.Next(), HRU_INCREASE_DAZE_DURATION = _metaGameTexts.Next(),
        HRU_WIDER_BEAM_ATTACK = _metaGameTexts.Next(), HRU_INCREASE_CONE_WIDTH = _metaGameTexts.Next(), HRU_INCREASE_CONE_LENGTH = _metaGameTexts.Next(),
        HRU_INCREASE_CONE_SIZE = _metaGameTexts.Next(), HRU_INCREASE_HEAL_DRAIN_CAP = _metaGameTexts.Next(),
        HRU_INCREASE_GENERIC_AREA_SIZE = _metaGameTexts.Next(), HRU_MINIMUM_DAZE_DURATION = _metaGameTexts.Next(),
        HRU_MINIMUM_FRIGHT_DURATION = _metaGameTexts.Next(), HRU_INCREASE_FRIGHT_DURATION = _metaGameTexts.Next(), HRU_HEAL_SELF = _metaGameTexts.Next(),
        HRU_ARMOR_SELF = _metaGameTexts.Next(), HRU_INCREASE_BEAM_LENGTH = _metaGameTexts.Next(), HRU_INCREASE_BEAM_WIDTH = _metaGameTexts.Next(),
        HRU_INCREASE_BEAM_SIZE_GENERIC = _metaGameTexts.Next(), HRU_HEAL_DEBUFFS_SINGLE_TIME = _metaGameTexts.Next(),
        HRU_MINIMUM_FREEZE_DURATION = _metaGameTexts.Next(), HRU_INCREASE_FREEZE_DURATION = _metaGameTexts.Next(),
        HRU_APPLY_FRAIL_DURATION = _metaGameTexts.Next(), HRU_APPLY_DAZE_DURATION = _metaGameTexts.Next(), HRU_INCREASE_CHILL_DURATION = _metaGameTexts.Next(),
        HRU_INCREASE_SLOW_DURATION = _metaGameTexts.Next(), HRU_SUMMON_SMALL_GREEN_SLIME_SINGLE = _metaGameTexts.Next(),
        HRU_SUMMON_SMALL_GREEN_SLIME_MULTI = _metaGameTexts.Next(), HRU_SUMMON_MEDIUM_PURPLE_SLIME_SINGLE = _metaGameTexts.Next(),
        HRU_SUMMON_MEDIUM_PURPLE_SLIME_MULTI = _metaGameTexts.Next(), HRU_APPLY_VULNERABLE_DURATION = _metaGameTexts.Next(),
        HRU_APPLY_SLOW_DURATION = _metaGameTexts.Next(), HRU_APPLY_BONECURSE_DURATION = _metaGameTexts.Next(),
        HRU_SUMMON_LARGE_PURPLE_SLIME = _metaGameTexts.Next(), HRU_SUMMON_HEALING_SAPLING_SINGLE = _metaGameTexts.Next(),
        HRU_APPLY_SLOW_DURATION_IN_AREA = _metaGameTexts.Next(), HRU_APPLY_DAMAGE_IN_AREA = _metaGameTexts.Next(),
        HRU_INCREASE_SUMMON_LEVEL = _metaGameTexts.Next(), HRU_APPLY_VULNERABLE_DURATION_IN_AREA = _metaGameTexts.Next(),
        HRU_APPLY_TRAPPED_DURATION_IN_AREA = _metaGameTexts.Next(), HRU_INCREASE_SUMMON_COUNT = _metaGameTexts.Next(),
        HRU_APPLY_WEAKENED_DURATION_IN_AREA = _metaGameTexts.Next(), HRU_APPLY_FRIGHTENED_DURATION_IN_AREA = _metaGameTexts.Next(),
        HRU_SUMMON_BEETLES = _metaGameTexts.Next(), HRU_ARMOR_SQUAD = _metaGameTexts.Next(), HRU_INCREASE_HEALING_SAPLING_LEVEL = _metaGameTexts.Next(),
        HRU_INCREASE_GENERIC_AURA_SIZE = _metaGameTexts.Next(), HRU_HEAL_DEBUFFS_SINGLE_TARGET = _metaGameTexts.Next(),
        HRU_HEAL_IN_AREA = _metaGameTexts.Next(), HRU_ARMOR_IN_AREA = _metaGameTexts.Next(), HRU_INCREASE_AURA_DURATION = _metaGameTexts.Next(),
        HRU_APPLY_SPEED_DURATION = _metaGameTexts.Next(), HRU_SUMMON_SKELETONS = _metaGameTexts.Next(),
        HRU_INCREASE_RAGE_SPEED_DURATION = _metaGameTexts.Next(), HRU_INCREASE_TARGET_NUMBER = _metaGameTexts.Next(),
        HRU_INCREASE_SHOT_NUMBER = _metaGameTexts.Next(), HRU_APPLY_STUN_DURATION = _metaGameTexts.Next(), HRU_APPLY_ENRAGED_DURATION = _metaGameTexts.Next(),
        HRU_CRITICAL_DAMAGE = _metaGameTexts.Next(), HRU_APPLY_WEAKENED_DURATION = _metaGameTexts.Next(),
        HRU_APPLY_ENRAGED_DURATION_IN_AREA = _metaGameTexts.Next(), HRU_INCREASE_PUSH = _metaGameTexts.Next(), HRU_INCREASE_JUMP_COUNT = _metaGameTexts.Next(),
        HRU_APPLY_ANTIHEAL_DURATION = _metaGameTexts.Next(), HRU_APPLY_CHILLED_DURATION = _metaGameTexts.Next(),
        HRU_INCREASE_CRITICAL_DAMAGE_CHANCE = _metaGameTexts.Next(), HRU_INCREASE_CRITICAL_DAMAGE = _metaGameTexts.Next(),
        HRU_BOUNCE_ENEMIES_JUMPS = _metaGameTexts.Next(), HRU_INCREASE_CHARGE_LENGTH = _metaGameTexts.Next(),
        HRU_INCREASE_CHARGE_WIDTH = _metaGameTexts.Next(), HRU_APPLY_FORTITUDE_DURATION = _metaGameTexts.Next(),
        HRU_INCREASE_WAVE_NUMBER = _metaGameTexts.Next(), HRU_INCREASE_AXE_NUMBER = _metaGameTexts.Next(),
        HRU_APPLY_PROTECTED_DURATION = _metaGameTexts.Next(), HRU_APPLY_TRAPPED_DURATION = _metaGameTexts.Next(),
        HRU_INCREASE_TORNADO_SIZE = _metaGameTexts.Next(), HRU_INCREASE_SOUL_TRAP_DURATION = _metaGameTexts.Next(),
        HRU_INCREASE_ARROW_NUMBER = _metaGameTexts.Next(), HRU_INCREASE_FORTITUDE_DURATION = _metaGameTexts.Next(),
        HRU_SUMMON_WAR_GOLEMS = _metaGameTexts.Next(), HRU_APPLY_DAZE_DURATION_IN_AREA = _metaGameTexts.Next(),
        HRU_INCREASE_BOMB_LEVEL = _metaGameTexts.Next(), HRU_INCREASE_BOMB_COUNT = _metaGameTexts.Next(),
        HRU_INCREASE_TRAPPED_DURATION = _metaGameTexts.Next(), HRU_MINIMUM_TRAPPED_DURATION = _metaGameTexts.Next(),
        HRU_INCREASE_MONSTER_DURATION = _metaGameTexts.Next(), HRU_INCREASE_MONSTER_DAMAGE = _metaGameTexts.Next(),
        HRU_INCREASE_TORNADO_PATH_LENGTH = _metaGameTexts.Next(), HRU_HULDA_DAMAGE = _metaGameTexts.Next(), DO_NOT_USE_1 = _metaGameTexts.Next(),
        DO_NOT_USE_2 = _metaGameTexts.Next(), GMR_TRIPPLE_MANA_CHARGE_SPEED = _metaGameTexts.Next(), GMR_BERSERKER_DAMAGE_ESCALATION = _metaGameTexts.Next(),
        GMR_DOUBLE_SPELL_DAMAGE = _metaGameTexts.Next(), GMR_TRIPPLE_HERO_POWER_CHARGE_SPEED = _metaGameTexts.Next(),
        GMR_DOUBLE_HERO_POWER_CHARGE_SPEED = _metaGameTexts.Next(), GMR_TRIPPLE_SPELL_DAMAGE = _metaGameTexts.Next(), GMR_WARLORD_ARMY = _metaGameTexts.Next(),
        GMR_QUADRUPLE_SPELL_DAMAGE = _metaGameTexts.Next(), GMR_QUINTUPLE_SPELL_DAMAGE = _metaGameTexts.Next(), GMR_SPELL_DAMAGE_10 = _metaGameTexts.Next(),
        GMR_SPELL_DAMAGE_10_VARIANT = _metaGameTexts.Next(), GMR_SPELL_DAMAGE_3 = _metaGameTexts.Next(), GMR_SPELL_DAMAGE_7 = _metaGameTexts.Next(),
        GMR_SPELL_DAMAGE_9 = _metaGameTexts.Next(), REQ_HAVE_X_HEROES_UNLOCKED = _metaGameTexts.Next(), REQ_HAVE_X_HEROES_AT_STAR_RANK = _metaGameTexts.Next(),
        REQ_HAVE_X_BUILDINGS_AT_LEVEL = _metaGameTexts.Next(), REQ_NUMBER_HERO = _metaGameTexts.Next(), REQ_NUMBER_BUILDING = _metaGameTexts.Next(),
        REQ_DUNGEON_COMPLETED = _metaGameTexts.Next(), REQ_DUNGEON_AREA_COMPLETED = _metaGameTexts.Next();

    /// <summary>
    /// This table and the two after it come with a name only; their texts have no key fields here,
    /// so code that wants one has to name the text itself.
    /// </summary>
    public const string LOC_STORY_TEXTS = "StoryTexts";
    public const string LOC_SYSTEMNONLOCALIZED = "SystemNonLocalized";
    public const string LOC_TUTORIAL_TEXTS = "TutorialTexts";

    /// <summary>
    /// Turns one long string into keys, handing out its names in order. There is one instance for
    /// each table that has key fields, and it does its work while the static fields of the outer
    /// class are initialized. The table is kept for as long as the instance lives, because Next
    /// reads it; the string with the names is needed only to fill the array.
    /// </summary>
    private sealed class Entries(string table, string names)
    {
        /// <summary>
        /// First the line breaks go, then the string is split at the bars, so "a|b|" and "c" on the
        /// next line give the three names a, b and c. Nothing is trimmed and empty parts aren't
        /// dropped: a doubled bar would count as a name and shift the fields behind it. The spaces
        /// that indent the lists in the source aren't in the string, as a raw string literal leaves
        /// out the indentation of its closing quotes.
        /// </summary>
        private readonly string[] _names = names.Replace("\n", "").Split('|');
        /// <summary>
        /// The place of the name that comes next, starting at 0. It only goes forward, so each name
        /// is given out once.
        /// </summary>
        private int _at;

        /// <summary>
        /// Takes the present name and then moves on by one, which makes the order of the calls part
        /// of the result: C# runs static field initializers from top to bottom, and within one
        /// declaration from left to right. A call beyond the last name throws
        /// IndexOutOfRangeException. As that happens during static initialization, it comes out as
        /// a TypeInitializationException, and then no key of any table can be used. Names left over
        /// at the end raise no error.
        /// </summary>
        public LocalizedKey Next() => new(table, _names[_at++]);
    }
}
