/*
 * Builds the refusal of a known operation as a message of the type that this operation answers
 * with. Refuse looks the path up in ByPath, makes an empty message from the descriptor found
 * there, and sets a generic error in the fields that can carry one. These fields are found by
 * their type through the descriptor, so a new reply type needs an entry in the table but no code
 * of its own. The table is the only state; it is filled once, when the class is first used, and
 * only read after that.
 */
using Google.Protobuf;
using Google.Protobuf.Reflection;
using Proto;
using Proto.Api.Game;

namespace LocalBackend;

/// The reply to every operation that clients know, so that the ones that are not built can be refused properly.
internal static class Replies
{
    /// Nothing seems to succeed that does not happen.
    public static IMessage Refuse(string path)
    {
        // Keys are compared exactly, with case, and have no slash in front: "mm/start" is found,
        // while "/mm/start" or "MM/start" throws. An operation that is merely not built belongs in
        // the table, so that its caller gets a reply of the type it can parse; the exception is
        // left for paths that are in no entry.
        if (!ByPath.TryGetValue(path, out var type)) throw new InvalidOperationException("There is no such operation.");
        // Parsing zero bytes gives a new message with its fields at their defaults, which also
        // works for a type known only at run time. The loop then looks at the top-level fields and
        // not inside nested messages. The kind of a field is tested before MessageType or EnumType
        // is read, because these throw on a field of another kind. A field of type ResponseError
        // gets the code and a text for developers, a plain Error field gets the code alone.
        var reply = type.Parser.ParseFrom(ByteString.Empty);
        // Most replies say why; two have the bare code.
        foreach (var field in type.Fields.InDeclarationOrder())
            if (field.FieldType == FieldType.Message && field.MessageType == ResponseError.Descriptor) field.Accessor.SetValue(reply, new ResponseError { Error = Error.GenericError, DevError = "The local backend does not do this yet." });
            else if (field.FieldType == FieldType.Enum && field.EnumType.ClrType == typeof(Error)) field.Accessor.SetValue(reply, Error.GenericError);
        // The other fields keep their defaults, so a refusal carries no reward and no changed
        // state that a client could take for success. A reply type with neither kind of error
        // field would come back wholly empty, and its caller could not tell the refusal from a
        // success by the message alone.
        return reply;
    }

    /// <summary>
    /// Leads from the path of an operation to the descriptor of its reply. The type must be the one
    /// that the client parses for that path, as the bytes of a protobuf message don't name their
    /// type and a wrong one would be misread. Paths may share a type, as "accept_eula" and "ping"
    /// do. With this index form of initializer a second entry for the same key replaces the first
    /// without an error, so look for a path before adding it. Type names follow the generated
    /// classes to the letter, as SpellLevelUpResonse does.
    /// </summary>
    private static readonly Dictionary<string, MessageDescriptor> ByPath = new()
    {
        ["hello"] = HelloResponse.Descriptor,
        ["login"] = LoginResponse.Descriptor,
        ["accept_eula"] = EmptyResponse.Descriptor,
        ["completed_tutorial"] = CompletedTutorialResponse.Descriptor,
        ["completed_story"] = CompletedStoryResponse.Descriptor,
        ["dismiss_reminder"] = ReminderDismissResponse.Descriptor,
        ["dismiss_dialogue"] = DialogueDismissResponse.Descriptor,
        ["rated_the_game"] = RatedTheGameResponse.Descriptor,
        ["ping"] = EmptyResponse.Descriptor,
        ["sticky_bits"] = StickyBitsResponse.Descriptor,
        ["shop_inventory"] = ShopInventoryResponse.Descriptor,
        ["purchase_product"] = PurchaseProductResponse.Descriptor,
        ["iap/queue"] = QueueIAPProductResponse.Descriptor,
        ["iap/purchase2"] = PurchaseIAPProductResponse.Descriptor,
        ["iap/notify_delayed"] = NotifyIAPProductDelayedResponse.Descriptor,
        ["snapshot/refresh"] = SnapshotRefreshResponse.Descriptor,
        ["get_pending_game_result"] = PendingGameResultResponse.Descriptor,
        ["get_pending_notifications"] = PendingNotificationsResponse.Descriptor,
        ["inbox/list"] = InboxListResponse.Descriptor,
        ["inbox/accept"] = InboxAcceptResponse.Descriptor,
        ["tp/consume"] = ConsumeTrophyProgressRewardResponse.Descriptor,
        ["newitems/consume"] = ConsumeNewItemsResponse.Descriptor,
        ["scratch_reward"] = CollectScratchRewardResponse.Descriptor,
        ["collect_daily_login"] = CollectDailyLoginBonusRewardResponse.Descriptor,
        ["consume_reward"] = ConsumeRewardResponse.Descriptor,
        ["store_saved_loadout"] = StoreSavedLoadoutResponse.Descriptor,
        ["leaderboard/get"] = GetLeaderBoardResponse.Descriptor,
        ["leaderboard/contribution"] = GetLeaderBoardClanContributionResponse.Descriptor,
        ["leaderboard/list"] = GetLeaderBoardsListResponse.Descriptor,
        ["set_player_icon"] = SetPlayerIconResponse.Descriptor,
        ["player/change_name"] = ChangePlayerNameResponse.Descriptor,
        ["player/report"] = ReportPlayerResponse.Descriptor,
        ["ad_banner/update_progress"] = AdBannerProgressUpdateResponse.Descriptor,
        ["teams/set_active"] = SetActiveTeamResponse.Descriptor,
        ["currency/buy"] = BuyCurrencyResponse.Descriptor,
        ["timer/speed_up"] = TimerSpeedUpResponse.Descriptor,
        ["levelup"] = PlayerLevelUpResponse.Descriptor,
        ["hero_levelup"] = HeroLevelUpResponse.Descriptor,
        ["hero_evolve"] = HeroEvolveResponse.Descriptor,
        ["hero_unlock"] = HeroUnlockResponse.Descriptor,
        ["hero_power_upgrade"] = HeroPowerUpgradeResponse.Descriptor,
        ["hero_skin_equip"] = HeroSkinEquipResponse.Descriptor,
        ["spell_levelup"] = SpellLevelUpResonse.Descriptor,
        ["exp/start"] = StartExpeditionResponse.Descriptor,
        ["exp/consume"] = ConsumeExpeditionRewardResponse.Descriptor,
        ["v2/passive_levelup"] = LevelUpPassiveResponse.Descriptor,
        ["quests/collect_reward"] = CollectQuestRewardResponse.Descriptor,
        ["quests/consume_totalizer"] = ConsumeQuestTotalizerCheckpointResponse.Descriptor,
        ["quests/refresh"] = RefreshQuestsResponse.Descriptor,
        ["quest_line/narration/end"] = NarrationQuestLineEndResponse.Descriptor,
        ["bonuses/consume"] = ConsumeDailyBonusRewardResponse.Descriptor,
        ["player_inspect_stats"] = PlayerStatsResponse.Descriptor,
        ["player_arena_history"] = PlayerArenaHistoryResponse.Descriptor,
        ["gameover_continue/consume"] = ConsumeGameoverContinueResponse.Descriptor,
        ["daily_spin/consume"] = ConsumeDailySpinTicketResponse.Descriptor,
        ["daily_spin/totalizer/consume"] = ConsumeDailySpinTotalizerCheckpointResponse.Descriptor,
        ["season/pass_collect"] = CollectSeasonPassRewardResponse.Descriptor,
        ["storage_upgrade"] = GameCurrencyStorageUpgradeResponse.Descriptor,
        ["storage_remove_overflow"] = GameCurrencyStorageTryRemoveOverflowResponse.Descriptor,
        ["home_base/object/buy"] = HomeBaseObjectBuyResponse.Descriptor,
        ["home_base/object/update"] = HomeBaseObjectUpdateResponse.Descriptor,
        ["home_base/object/delete"] = HomeBaseObjectDeleteResponse.Descriptor,
        ["home_base/object/clean"] = HomeBaseObjectCleanResponse.Descriptor,
        ["home_base/object/ready_to_open"] = HomeBaseObjectReadyToOpenResponse.Descriptor,
        ["home_base/object/collect"] = HomeBaseObjectCollectResponse.Descriptor,
        ["home_base/object/start"] = HomeBaseObjectProductionStartResponse.Descriptor,
        ["home_base/object/fulfill"] = HomeBaseObjectFulfillRequestResponse.Descriptor,
        ["home_base/object/refill"] = HomeBaseObjectRefillRequestResponse.Descriptor,
        ["home_base/object/collect_totalizer"] = HomeBaseObjectCollectTotalizerCheckpointResponse.Descriptor,
        ["home_base/object/upgrade"] = HomeBaseObjectUpgradeResponse.Descriptor,
        ["home_base/name/update"] = HomeBaseNameUpdateResponse.Descriptor,
        ["gamemode/start"] = GameModeStartResponse.Descriptor,
        ["gamemode/end"] = GameModeEndResponse.Descriptor,
        ["gamemode/totalizer_consume"] = ConsumeGameModeTotalizerCheckpointResponse.Descriptor,
        ["gamemode/set_pointer"] = GameModeSetPointerResponse.Descriptor,
        ["gamemode/trade"] = GameModeTradeResponse.Descriptor,
        ["clan_info"] = ClanInfoResponse.Descriptor,
        ["clan_chest_info"] = ClanChestInfoResponse.Descriptor,
        ["clan_info_list"] = ClanInfoListResponse.Descriptor,
        ["find_clan"] = FindClanResponse.Descriptor,
        ["consume_clan_chest"] = ConsumeClanChestResponse.Descriptor,
        ["create_clan"] = CreateClanResponse.Descriptor,
        ["change_clan_settings"] = ChangeClanSettingsResponse.Descriptor,
        ["change_clan_message"] = ChangeClanMessageResponse.Descriptor,
        ["join_clan_request"] = RequestToJoinClanResponse.Descriptor,
        ["accept_reject_join"] = RequestToJoinClanAnswerResponse.Descriptor,
        ["join_clan"] = JoinClanResponse.Descriptor,
        ["leave_clan"] = LeaveClanResponse.Descriptor,
        ["kick_clan_member"] = KickClanMemberResponse.Descriptor,
        ["change_clan_member_role"] = ChangeClanMemberRoleResponse.Descriptor,
        ["join_request_list"] = PlayerJoinRequestListResponse.Descriptor,
        ["chat/share_playback"] = SharePlaybackResponse.Descriptor,
        ["chat/share_loadout"] = ShareLoadoutResponse.Descriptor,
        ["chat/del_friendly_msg"] = DeleteFriendlyMatchMessagesResponse.Descriptor,
        ["mm/start"] = StartMatchmakingResponse.Descriptor,
        ["mm/stop"] = StopMatchmakingResponse.Descriptor,
        ["mm/poll"] = PollMatchmakingResponse.Descriptor,
        ["mm/reconnect"] = ReconnectMatchResponse.Descriptor,
        ["mm/friendly_list"] = GetFriendlyMatchesResponse.Descriptor,
        ["ply/list"] = GetPlaybackListResponse.Descriptor,
        ["ply/single"] = GetPlaybackResponse.Descriptor,
        ["ad/reward"] = GetAdRewardResponse.Descriptor,
        ["voucher/accept"] = AcceptVoucherResponse.Descriptor,
    };
}
