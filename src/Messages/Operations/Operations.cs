namespace Proto.Api.Game;

/// Something that clients ask of the backend. Players read its three letters in error codes; the log gives its reason where a reply changes documents.
public sealed record Operation<TRequest, TReply>(string Code, string Path, string? Reason = null) : IOperation
{
    public bool SharesCode { get; init; }
}

public interface IOperation
{
    string Code { get; }
    string Path { get; }

    /// With another one: players read the same in both cases.
    bool SharesCode { get; }
}

/// All of them: whoever asks and whoever answers mean the same path and the same messages. `./play check` names those that nobody answers.
public static class Operations
{
    public static IReadOnlyList<string> ReservedCodes =>
        ["IAC", "LHC", "LHA", "CPI", "MBG", "DCH", "DDP", "DAG", "DAS", "DCE", "DBK", "DBL", "DBR", "DGB", "DUS", "DGG"];

    // The session
    public static readonly Operation<HelloRequest, HelloResponse> Hello = new("SHL", "hello");
    public static readonly Operation<LoginRequest, LoginResponse> Login = new("SLG", "login");
    public static readonly Operation<EmptyRequest, EmptyResponse> AcceptEula = new("SAE", "accept_eula");
    public static readonly Operation<CompletedTutorialRequest, CompletedTutorialResponse> CompletedTutorial = new("SCT", "completed_tutorial");
    public static readonly Operation<CompletedStoryRequest, CompletedStoryResponse> CompletedStory = new("SCS", "completed_story", "From story seen");
    public static readonly Operation<ReminderDismissRequest, ReminderDismissResponse> DismissReminder = new("SDR", "dismiss_reminder", "Reminder dismissed");
    public static readonly Operation<DialogueDismissRequest, DialogueDismissResponse> DismissDialogue = new("SDD", "dismiss_dialogue");
    public static readonly Operation<RatedTheGameRequest, RatedTheGameResponse> RatedTheGame = new("RTG", "rated_the_game");
    public static readonly Operation<EmptyRequest, EmptyResponse> Ping = new("SPI", "ping");
    public static readonly Operation<StickyBitsRequest, StickyBitsResponse> StickyBits = new("SSB", "sticky_bits");
    public static readonly Operation<SnapshotRefreshRequest, SnapshotRefreshResponse> SnapshotRefresh = new("SSN", "snapshot/refresh", "snapshot refresh");
    public static readonly Operation<PendingNotificationsRequest, PendingNotificationsResponse> GetPendingNotifications = new("SNO",
        "get_pending_notifications");
    public static readonly Operation<ConsumeNewItemsRequest, ConsumeNewItemsResponse> NewItemsConsume = new("SNC", "newitems/consume", "consume new items");
    public static readonly Operation<StoreSavedLoadoutRequest, StoreSavedLoadoutResponse> StoreSavedLoadout = new("SSL",
        "store_saved_loadout", "SavedLoadout stored");
    public static readonly Operation<SetActiveTeamRequest, SetActiveTeamResponse> SetActiveTeam = new("SAT", "teams/set_active");

    // Shop
    public static readonly Operation<ShopInventoryRequest, ShopInventoryResponse> ShopInventory = new("SSI", "shop_inventory");
    public static readonly Operation<PurchaseProductRequest, PurchaseProductResponse> PurchaseProduct = new("SPP", "purchase_product", "Purchase successful");
    public static readonly Operation<GetAdRewardRequest, GetAdRewardResponse> GetAdReward = new("ADR", "ad/reward", "AdReward");

    // Purchases for money
    public static readonly Operation<QueueIAPProductRequest, QueueIAPProductResponse> QueueIAPProduct = new("IAQ", "iap/queue");
    public static readonly Operation<PurchaseIAPProductRequest, PurchaseIAPProductResponse> PurchaseIAPProduct = new("IAP", "iap/purchase2");
    public static readonly Operation<NotifyIAPProductDelayedRequest, NotifyIAPProductDelayedResponse> NotifyIAPProductDelayed = new("IPD",
        "iap/notify_delayed");

    // Boards and players
    public static readonly Operation<PendingGameResultRequest, PendingGameResultResponse> GetPendingGameResult = new("SPG", "get_pending_game_result");
    public static readonly Operation<GetLeaderBoardRequest, GetLeaderBoardResponse> GetLeaderBoard = new("SGL", "leaderboard/get");
    public static readonly Operation<GetLeaderBoardClanContributionRequest, GetLeaderBoardClanContributionResponse> GetLeaderBoardContribution = new("SLC",
        "leaderboard/contribution");
    public static readonly Operation<GetLeaderBoardsListRequest, GetLeaderBoardsListResponse> GetLeaderBoardsList = new("SLL", "leaderboard/list");
    public static readonly Operation<ReportPlayerRequest, ReportPlayerResponse> ReportPlayer = new("REP", "player/report");
    public static readonly Operation<PlayerStatsRequest, PlayerStatsResponse> PlayerInspectStats = new("LPS", "player_inspect_stats");

    // Rewards and letters
    public static readonly Operation<InboxListRequest, InboxListResponse> InboxList = new("SIL", "inbox/list");
    public static readonly Operation<InboxAcceptRequest, InboxAcceptResponse> InboxAccept = new("SIA", "inbox/accept", "Accepted inbox entry");
    public static readonly Operation<CollectScratchRewardRequest, CollectScratchRewardResponse> ScratchReward = new("SSR",
        "scratch_reward", "Collect scratch bonus");
    public static readonly Operation<CollectDailyLoginBonusRewardRequest, CollectDailyLoginBonusRewardResponse> CollectDailyLoginBonus = new("LCB",
        "collect_daily_login", "Collect Daily Login Bonus");
    public static readonly Operation<ConsumeRewardRequest, ConsumeRewardResponse> ConsumeReward = new("SCR", "consume_reward", "consumereward");
    public static readonly Operation<AdBannerProgressUpdateRequest, AdBannerProgressUpdateResponse> AdBannerUpdate = new("SAU", "ad_banner/update_progress");
    public static readonly Operation<StartExpeditionRequest, StartExpeditionResponse> ExpeditionStart = new("LES", "exp/start", "StartExpedition resp.");
    public static readonly Operation<ConsumeExpeditionRewardRequest, ConsumeExpeditionRewardResponse> ExpeditionConsume = new("LEC",
        "exp/consume", "ConsumeExpedition resp.");
    public static readonly Operation<ConsumeDailyBonusRewardRequest, ConsumeDailyBonusRewardResponse> DailyBonusConsume = new("LBC", "bonuses/consume");
    public static readonly Operation<AcceptVoucherRequest, AcceptVoucherResponse> AcceptVoucher = new("AVO", "voucher/accept", "VoucherReward");

    // Seasons
    public static readonly Operation<ConsumeTrophyProgressRewardRequest, ConsumeTrophyProgressRewardResponse> TrophyProgressConsume = new("STP",
        "tp/consume", "TrophyProgressConsume resp.");
    public static readonly Operation<CollectSeasonPassRewardRequest, CollectSeasonPassRewardResponse> CollectSeasonPassReward = new("LPR",
        "season/pass_collect", "SeasonPass Reward Collect");

    // The player
    public static readonly Operation<SetPlayerIconRequest, SetPlayerIconResponse> SetPlayerIcon = new("SPC", "set_player_icon", "Set new player icon");
    public static readonly Operation<ChangePlayerNameRequest, ChangePlayerNameResponse> ChangePlayerName = new("CPN",
        "player/change_name", "Change player name");
    public static readonly Operation<PlayerLevelUpRequest, PlayerLevelUpResponse> PlayerLevelUp = new("LPL", "levelup", "Player level up response");

    // The town
    public static readonly Operation<BuyCurrencyRequest, BuyCurrencyResponse> BuyCurrency = new("SBC", "currency/buy", "buy_currency");
    public static readonly Operation<TimerSpeedUpRequest, TimerSpeedUpResponse> TimerSpeedUp = new("STS", "timer/speed_up", "timer_speed_up");
    public static readonly Operation<GameCurrencyStorageUpgradeRequest, GameCurrencyStorageUpgradeResponse> GameCurrencyStorageUpgrade = new("LSU",
        "storage_upgrade", "Game Currency Storage Upgrade");
    public static readonly Operation<GameCurrencyStorageTryRemoveOverflowRequest, GameCurrencyStorageTryRemoveOverflowResponse>
        GameCurrencyStorageTryRemoveOverflow = new("LSO", "storage_remove_overflow", "Game Currency Storage Upgrade");
    public static readonly Operation<HomeBaseObjectBuyRequest, HomeBaseObjectBuyResponse> HomeBaseObjectBuy = new("HOB",
        "home_base/object/buy", "home_base_buy_object");
    public static readonly Operation<HomeBaseObjectUpdateRequest, HomeBaseObjectUpdateResponse> HomeBaseObjectUpdate = new("HOU",
        "home_base/object/update", "home_base_update_object");
    public static readonly Operation<HomeBaseObjectDeleteRequest, HomeBaseObjectDeleteResponse> HomeBaseObjectDelete = new("HOD",
        "home_base/object/delete", "home_base_delete_object");
    public static readonly Operation<HomeBaseObjectCleanRequest, HomeBaseObjectCleanResponse> HomeBaseObjectClean = new("HOC",
        "home_base/object/clean", "home_base_clean_object");
    public static readonly Operation<HomeBaseObjectReadyToOpenRequest, HomeBaseObjectReadyToOpenResponse> HomeBaseObjectReadyToOpen = new("HOR",
        "home_base/object/ready_to_open", "home_base_ready_to_open_object");
    public static readonly Operation<HomeBaseObjectCollectRequest, HomeBaseObjectCollectResponse> HomeBaseObjectCollect = new("HOT",
        "home_base/object/collect", "home_base_collect_object");
    public static readonly Operation<HomeBaseObjectProductionStartRequest, HomeBaseObjectProductionStartResponse> HomeBaseObjectStart = new("HOS",
        "home_base/object/start", "home_base_start_object");
    public static readonly Operation<HomeBaseObjectFulfillRequestRequest, HomeBaseObjectFulfillRequestResponse> HomeBaseObjectFulfill = new("HOF",
        "home_base/object/fulfill", "home_base_fulfill_object");
    public static readonly Operation<HomeBaseObjectRefillRequestRequest, HomeBaseObjectRefillRequestResponse> HomeBaseObjectRefill = new("HRF",
        "home_base/object/refill", "home_base_refill_object");
    public static readonly Operation<HomeBaseObjectCollectTotalizerCheckpointRequest, HomeBaseObjectCollectTotalizerCheckpointResponse>
        HomeBaseObjectTotalizerCollect = new("HTC", "home_base/object/collect_totalizer", "home_base_collect_totalizer_object");
    public static readonly Operation<HomeBaseObjectUpgradeRequest, HomeBaseObjectUpgradeResponse> HomeBaseObjectUpgrade = new("HBU",
        "home_base/object/upgrade", "home_base_upgrade_object");
    public static readonly Operation<HomeBaseNameUpdateRequest, HomeBaseNameUpdateResponse> HomeBaseNameUpdate = new("HNU",
        "home_base/name/update", "Change city name");

    // Heroes
    public static readonly Operation<HeroLevelUpRequest, HeroLevelUpResponse> HeroLevelUp = new("LHL", "hero_levelup", "Hero Level Up");
    public static readonly Operation<HeroEvolveRequest, HeroEvolveResponse> HeroEvolve = new("LEH", "hero_evolve", "Hero Evolve");
    public static readonly Operation<HeroUnlockRequest, HeroUnlockResponse> HeroUnlock = new("LHU", "hero_unlock");
    public static readonly Operation<HeroPowerUpgradeRequest, HeroPowerUpgradeResponse> HeroPowerUpgrade = new("LHP",
        "hero_power_upgrade", "Hero special ability upgrade");
    public static readonly Operation<HeroSkinEquipRequest, HeroSkinEquipResponse> HeroSkinEquip = new("LHS", "hero_skin_equip", "Equipped hero skin");
    public static readonly Operation<SpellLevelUpRequest, SpellLevelUpResonse> SpellLevelUp = new("LSL", "spell_levelup", "Spell level up");
    public static readonly Operation<LevelUpPassiveRequest, LevelUpPassiveResponse> PassiveLevelUp = new("LPA",
        "v2/passive_levelup", "Passive unlocked / ranked up");

    // Quests
    public static readonly Operation<CollectQuestRewardRequest, CollectQuestRewardResponse> CollectQuestReward = new("LCQ",
        "quests/collect_reward", "Collect Quest Reward");
    public static readonly Operation<ConsumeQuestTotalizerCheckpointRequest, ConsumeQuestTotalizerCheckpointResponse> ConsumeQuestTotalizerReward = new("LQT",
        "quests/consume_totalizer", "Quest Totalizer");
    public static readonly Operation<RefreshQuestsRequest, RefreshQuestsResponse> RefreshQuests = new("LRQ", "quests/refresh", "Refresh quests resp.");
    public static readonly Operation<NarrationQuestLineEndRequest, NarrationQuestLineEndResponse> NarrationQuestLineEnd = new("LQL",
        "quest_line/narration/end", "quest_line_narration_end");

    // Matches and recordings
    public static readonly Operation<PlayerArenaHistoryRequest, PlayerArenaHistoryResponse> PlayerArenaHistory = new("LAH", "player_arena_history");
    public static readonly Operation<SharePlaybackRequest, SharePlaybackResponse> SharePlayback = new("CSP", "chat/share_playback");
    public static readonly Operation<DeleteFriendlyMatchMessagesRequest, DeleteFriendlyMatchMessagesResponse> DeleteFriendlyMatchMessages = new("CDM",
        "chat/del_friendly_msg");
    public static readonly Operation<StartMatchmakingRequest, StartMatchmakingResponse> MatchMakingStart = new("MMS", "mm/start");
    public static readonly Operation<StopMatchmakingRequest, StopMatchmakingResponse> MatchMakingStop = new("MME", "mm/stop");
    public static readonly Operation<PollMatchmakingRequest, PollMatchmakingResponse> MatchMakingPoll = new("MMP", "mm/poll");
    public static readonly Operation<ReconnectMatchRequest, ReconnectMatchResponse> MatchReconnect = new("MRC", "mm/reconnect");
    public static readonly Operation<GetFriendlyMatchesRequest, GetFriendlyMatchesResponse> GetFriendlyMatches = new("MFM", "mm/friendly_list");
    public static readonly Operation<GetPlaybackListRequest, GetPlaybackListResponse> GetPlaybackList = new("MBL", "ply/list");
    public static readonly Operation<GetPlaybackRequest, GetPlaybackResponse> GetPlayback = new("MPB", "ply/single");

    // Battles
    public static readonly Operation<ConsumeGameoverContinueRequest, ConsumeGameoverContinueResponse> ConsumeGameoverContinue = new("LGC",
        "gameover_continue/consume", "Resurrection");
    public static readonly Operation<GameModeStartRequest, GameModeStartResponse> GameModeStart = new("AST", "gamemode/start", "game mode start");
    public static readonly Operation<GameModeEndRequest, GameModeEndResponse> GameModeEnd = new("AEN", "gamemode/end", "game mode end");
    public static readonly Operation<ConsumeGameModeTotalizerCheckpointRequest, ConsumeGameModeTotalizerCheckpointResponse> GameModeTotalizerConsume =
        new("ATC", "gamemode/totalizer_consume", "game mode totalizer");
    public static readonly Operation<GameModeSetPointerRequest, GameModeSetPointerResponse> GameModeSetPointer = new("ASP",
        "gamemode/set_pointer", "dungeon area selector");
    public static readonly Operation<GameModeTradeRequest, GameModeTradeResponse> GameModeTrade = new("ATR", "gamemode/trade");

    // The wheel
    public static readonly Operation<ConsumeDailySpinTicketRequest, ConsumeDailySpinTicketResponse> DailySpin = new("LDS", "daily_spin/consume");
    public static readonly Operation<ConsumeDailySpinTotalizerCheckpointRequest, ConsumeDailySpinTotalizerCheckpointResponse> DailySpinTotalizer = new("LST",
        "daily_spin/totalizer/consume", "DailySpin Totalizer");

    // Clans
    public static readonly Operation<ClanInfoRequest, ClanInfoResponse> ClanInfo = new("CIN", "clan_info");
    public static readonly Operation<ClanChestInfoRequest, ClanChestInfoResponse> ClanChestInfo = new("CCI", "clan_chest_info");
    public static readonly Operation<ClanInfoListRequest, ClanInfoListResponse> ClanInfoList = new("CIL", "clan_info_list");
    public static readonly Operation<FindClanRequest, FindClanResponse> FindClan = new("CFC", "find_clan");
    public static readonly Operation<ConsumeClanChestRequest, ConsumeClanChestResponse> ConsumeClanChest = new("CCC",
        "consume_clan_chest", "Consumed clan chest");
    public static readonly Operation<CreateClanRequest, CreateClanResponse> CreateClan = new("CCR", "create_clan", "Created clan");
    public static readonly Operation<ChangeClanSettingsRequest, ChangeClanSettingsResponse> ChangeClanSettings = new("CSE",
        "change_clan_settings", "Changed clan settings");
    public static readonly Operation<ChangeClanMessageRequest, ChangeClanMessageResponse> ChangeClanMessage = new("CCM",
        "change_clan_message", "Changed clan message");
    public static readonly Operation<RequestToJoinClanRequest, RequestToJoinClanResponse> JoinClanRequest = new("CJR", "join_clan_request");
    public static readonly Operation<RequestToJoinClanAnswerRequest, RequestToJoinClanAnswerResponse> JoinClanAnswer = new("CAR",
        "accept_reject_join", "Join request accepted");
    public static readonly Operation<ClanMemberStatusChangeRequest, JoinClanResponse> JoinClan = new("CJO", "join_clan", "Player joined clan");
    public static readonly Operation<ClanMemberStatusChangeRequest, LeaveClanResponse> LeaveClan = new("CLE", "leave_clan", "Leave clan");
    public static readonly Operation<KickClanMemberRequest, KickClanMemberResponse> KickClanMember = new("CKM", "kick_clan_member", "Player kicked");
    public static readonly Operation<ChangeClanMemberRoleRequest, ChangeClanMemberRoleResponse> ChangeClanMemberRole = new("CMR",
        "change_clan_member_role", "Player promoted");
    public static readonly Operation<PlayerJoinRequestListRequest, PlayerJoinRequestListResponse> JoinRequestList = new("CJL", "join_request_list");
    public static readonly Operation<ShareLoadoutRequest, ShareLoadoutResponse> ShareLoadout = new("CSP", "chat/share_loadout") { SharesCode = true };
}
