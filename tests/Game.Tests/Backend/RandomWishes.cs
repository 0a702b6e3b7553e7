/*
 * Makes up one random request at a time for driving the simulated backend. Next rolls a kind of
 * request, fills it from the player's current inventory, state and shop or from the world's
 * records, and returns it with its path for the caller to send. Pick and Hero mix in fallbacks and
 * things that the player may lack, so refusals come up along with successes. Chance comes from the
 * Random handed in, so the same seed against the same player states gives the same requests, and
 * an added draw shifts those that follow.
 */
using Google.Protobuf;
using Proto;
using Proto.Api.Game;
using Proto.Player;

/// Requests at random: mostly such as a screen could send, some for what the player doesn't have, some that make no sense.
internal sealed class RandomWishes(Random random)
{
    public Random Random => random;

    /// <summary>
    /// Falls back to otherwise when there is nothing to choose from, and else once in twenty times.
    /// An empty list costs no draw, so the number of draws depends on the player's state.
    /// </summary>
    private T Pick<T>(IEnumerable<T> among, T otherwise) =>
        among.ToList() is { Count: > 0 } list && random.Next(20) > 0 ? list[random.Next(list.Count)] : otherwise;
    /// <summary>
    /// One time in ten the choice is among the heroes of the whole world, owned or not, else among
    /// the player's own. Pick can still turn either into default.
    /// </summary>
    private CharacterTypeId Hero(Inventory inventory) =>
        random.Next(10) == 0
            ? Pick(BackendPlayer.Records.World.Heroes.Heroes_.Select(hero => hero.Id), default) : Pick(inventory.Heroes.Select(hero => hero.Id), default);

    /// <summary>
    /// Sends nothing itself, except that the clan case asks the backend for the clan's members. The
    /// first city and the first slot progress are taken by index, and so are a random hero and
    /// quest group: a player without one of these makes it throw.
    /// </summary>
    public (string Path, IMessage Request) Next(BackendPlayer player)
    {
        var (inventory, state, world) = (player.Inventory, player.Documents.State.SnapshotUpdate, BackendPlayer.Records.World);
        var city = state.HomeBase.Cities[0];
        uint Element() => Pick(city.CityElements.Select(element => element.Uid), 99u);
        // The upper bound is exclusive: amounts run from -1 to 4, so nothing and less than nothing
        // are asked for, too.
        Proto.GameCurrency.GameCurrencyPriceItem SomeMoney() =>
            new() { CurrencyEnumId = Pick(world.Currencies.Select(currency => currency.Header.Id), 1ul), Amount = random.Next(-1, 5) };
        // The number of labels on a case is its weight: four of 48 rolls start a battle, one
        // evolves a hero. Whoever adds a case has to raise the bound with it, or default, which
        // only 47 reaches, loses its turn.
        switch (random.Next(48))
        {
            case 0 or 1 or 2 or 3:
                return ("gamemode/start", new GameModeStartRequest { SlotId = random.Next(4) == 0 ? BackendPlayer.DailyDamage : BackendPlayer.Campaign,
                    RequestType = GameModeStartRequest.Types.RequestType.BySlot, SelectUsage = (GameModeStartRequest.Types.SelectedUsage)random.Next(2),
                    SelectAreaIndex = random.Next(2), SelectDungeonIndex = random.Next(4) });
            // One time in ten the level sent is one below the player's, as from a screen that is
            // out of date.
            case 4 or 5: return ("levelup", new PlayerLevelUpRequest { CurrentLevel = inventory.Player.Level - (random.Next(10) == 0 ? 1 : 0) });
            case 6 or 7 or 8: return ("hero_levelup", new HeroLevelUpRequest { HeroId = Hero(inventory) });
            case 9: return ("hero_evolve", new HeroEvolveRequest { HeroId = Hero(inventory) });
            case 10: return ("hero_power_upgrade", new HeroPowerUpgradeRequest { HeroId = Hero(inventory) });
            case 11:
                // A hero without passives, or Pick's fallback, gives an empty passive, and the
                // request then asks for level 1 with no id set.
                var hero = inventory.Heroes[random.Next(inventory.Heroes.Count)];
                var passive = Pick(hero.PassivesOwned, new Inventory.Types.Passive());
                return ("v2/passive_levelup", new LevelUpPassiveRequest { HeroId = hero.Id, PassiveId = passive.Id, NewLevel = passive.Level + 1 });
            case 12: return ("spell_levelup", new SpellLevelUpRequest { Spell = Pick(inventory.Spells, new Inventory.Types.Spell()) });
            case 13: return ("consume_reward", new ConsumeRewardRequest { RewardType = ConsumeRewardType.DailyKeyChest });
            case 14 or 15:
                // Asks for the chest after the last one collected, or for number 0 while none has
                // been.
                return ("consume_reward", new ConsumeRewardRequest { RewardType = ConsumeRewardType.CampaignChest, GameModeSlotId = BackendPlayer.Campaign,
                    ParamInt1 = state.Progress.SlotProgress[0].Progress.LastCollectedChest is { } last ? last.OrderNumber + 1 : 0 });
            // The slot goes as a single bit: 1, 2, 4 or 8.
            case 16: return ("scratch_reward", new CollectScratchRewardRequest { ScratchedSlot = 1 << random.Next(4) });
            case 17: return ("collect_daily_login", new CollectDailyLoginBonusRewardRequest());
            case 18: return ("bonuses/consume", new ConsumeDailyBonusRewardRequest { Id = (uint)random.Next(8) });
            case 19:
                // A running trip is claimed whether or not it is over; a new one is asked for only
                // when none runs.
                return inventory.Expeditions.RunningExpeditionId is > 0 and var trip
                    ? ("exp/consume", new ConsumeExpeditionRewardRequest { Id = trip })
                    : ("exp/start", new StartExpeditionRequest { Id = Pick(inventory.Expeditions.AvailableExpeditionIds, 7u) });
            case 20 or 21: return ("inbox/accept", new InboxAcceptRequest { InboxId = Pick(player.Documents.Account.Inbox.Select(letter => letter.Id), 99L) });
            case 22 or 23 or 24:
                var group = inventory.QuestGroupProgress[random.Next(inventory.QuestGroupProgress.Count)];
                // Quests waiting to be collected sort first, because true comes after false and
                // the order is descending. Taking three leaves a chance for others: if only one of
                // three waits, about two in three picks ask for one that doesn't.
                return ("quests/collect_reward", new CollectQuestRewardRequest { QuestGroupId = group.Id,
                    QuestId = Pick(group.Quests.OrderByDescending(quest => quest.State == Proto.GameData.Quests.QuestProgressState.PendingCollect).Take(3),
                        new()).Id });
            case 25:
                // The group comes from the records, not from the player's progress. If no
                // totalizer belongs to it, the list is empty and the request asks for 1 point.
                var record = world.QuestGroups[random.Next(world.QuestGroups.Count)];
                var checkpoints = world.Totalizers.FirstOrDefault(totalizer => totalizer.Header.Id == record.TotalizerId)?.Checkpoints;
                return ("quests/consume_totalizer",
                    new ConsumeQuestTotalizerCheckpointRequest { QuestGroupId = record.Header.Id,
                        CheckpointPointer = new() { TotalizerId = record.TotalizerId,
                            PointsRequirement = Pick(checkpoints?.Select(checkpoint => checkpoint.Points) ?? [], 1L) } });
            case 26:
                return ("quest_line/narration/end",
                    new NarrationQuestLineEndRequest { QuestLineId = Pick(inventory.QuestLineProgress.Select(line => line.Id), 1ul) });
            case 27:
                return ("season/pass_collect", new CollectSeasonPassRewardRequest { SeasonId = inventory.LastSeasonId,
                    Entries = { new SeasonPassEntry { Id = (uint)random.Next(25), RewardType = (SeasonPassReward)random.Next(1, 5) } } });
            case 28: return ("tp/consume", new ConsumeTrophyProgressRewardRequest { Id = (uint)random.Next(12) });
            case 29:
                return ("daily_spin/consume", new ConsumeDailySpinTicketRequest { SpinAmount = random.Next(4) == 0 ? 5 : 1,
                    UseAlternativePrice = random.Next(2) == 0 });
            case 30 or 31:
                // Products lie in three places of the shop: on their own, inside scheduled deals
                // and inside monthly plans.
                var shop = player.Shop;
                return ("purchase_product", new PurchaseProductRequest { UniqueProductId = Pick(shop.ProductsV2.Concat(shop.ScheduledDeals.SelectMany(deal =>
                    deal.Products)).Concat(shop.MonthlyPlans.Select(plan => plan.Product)).Select(product => product.UniqueId),
                    ByteString.CopyFromUtf8("x")) });
            // X and Y run from -12 to 11 and the yaw is 0, 90, 180 or 270, with no look at what
            // already stands there.
            case 32 or 33:
                return ("home_base/object/buy", new HomeBaseObjectBuyRequest
                {
                    ObjectId = world.HomeBaseObjects[random.Next(world.HomeBaseObjects.Count)].Header.Id,
                    Position = new() { X = random.Next(-12, 12), Y = random.Next(-12, 12) }, Yaw = random.Next(4) * 90,
                });
            case 34: return ("home_base/object/upgrade", new HomeBaseObjectUpgradeRequest { ElementUid = Element() });
            case 35 or 36: return ("home_base/object/ready_to_open", new HomeBaseObjectReadyToOpenRequest { ElementUid = Element() });
            case 37: return ("home_base/object/clean", new HomeBaseObjectCleanRequest { ElementUid = Element() });
            case 38: return ("home_base/object/collect", new HomeBaseObjectCollectRequest { ElementUid = Element() });
            case 39:
                // Production is asked of the first element with object id 9005; without one the
                // uid sent is 0.
                return random.Next(2) == 0
                    ? ("home_base/object/start", new HomeBaseObjectProductionStartRequest { ElementUid = city.CityElements.FirstOrDefault(element =>
                        element.ObjectId == 9005)?.Uid ?? 0, RecipeId = Pick(world.Recipes.Select(recipe => recipe.Header.Id), 1ul) })
                : ("home_base/object/fulfill", new HomeBaseObjectFulfillRequestRequest { ElementUid = Element(), RequestSlotId = random.Next(3) });
            case 40:
                return ("timer/speed_up", new TimerSpeedUpRequest { TimerUid = Pick(inventory.DurationTimers.Timers_.Keys, 9ul),
                    SpeedUpType = (TimerSpeedUpRequest.Types.SpeedUpType)random.Next(3) });
            case 41:
                return random.Next(2) == 0
                    ? ("gamemode/trade", new GameModeTradeRequest { SlotId = BackendPlayer.Campaign })
                    : ("home_base/object/delete", new HomeBaseObjectDeleteRequest { ElementUid = Element() });
            case 42:
                return ("gamemode/totalizer_consume",
                    new ConsumeGameModeTotalizerCheckpointRequest { SlotId = BackendPlayer.DailyDamage, GameModeId = 7423,
                        CheckpointPointer = new() { TotalizerId = 8701, PointsRequirement = random.Next(1, 3) } });
            case 43:
                return ("join_clan", new ClanMemberStatusChangeRequest { StatusChangeType = StatusChangeType.Join,
                    TargetClanKey = $"sim-clan-{random.Next(13)}" });
            case 44:
                // An extra request that the caller doesn't see, because the member keys are known
                // to the backend. Without a clan the list is empty, and Pick gives its fallback
                // below.
                var mates = player.Documents.Local.Clan is { } own
                    ? player.Ask<ClanInfoResponse>("clan_info", new ClanInfoRequest { ClanKey = own.Key }).PlayerDbKeys : [];
                // Each arm is one in eight of a case that is itself one in 48, so a clan is
                // founded only about once in 384 requests.
                return random.Next(8) switch
                {
                    0 => ("leave_clan", new ClanMemberStatusChangeRequest()),
                    1 =>
                        ("create_clan", new CreateClanRequest { Name = "Spoons", BannerIcon = "clan_banner_02", Description = "We stir.",
                            ClanType = (ClanType)random.Next(2) }),
                    2 =>
                        ("join_clan_request", new RequestToJoinClanRequest { TargetClanKey = $"sim-clan-{random.Next(12)}", WantsToJoin = random.Next(4) > 0 }),
                    3 => ("kick_clan_member", new KickClanMemberRequest { TargetPlayerKey = Pick(mates, "x") }),
                    4 =>
                        ("change_clan_member_role", new ChangeClanMemberRoleRequest { TargetPlayerKey = Pick(mates, "x"),
                            TargetRole = (ClanMemberRole)random.Next(5), IsPromotion = random.Next(2) == 0 }),
                    5 =>
                        ("accept_reject_join", new RequestToJoinClanAnswerRequest { TargetPlayerKeys = { player.Documents.Local.Clan?.Requests ?? [] },
                            Accept = random.Next(3) > 0 }),
                    6 => ("change_clan_settings", new ChangeClanSettingsRequest { Description = "New", ClanInfo = new() { BannerIcon = "clan_banner_03" } }),
                    _ => ("change_clan_message", new ChangeClanMessageRequest { NewMessage = "Hello" }),
                };
            case 45: return ("consume_clan_chest", new ConsumeClanChestRequest());
            case 46: return random.Next(3) switch
            {
                0 => ("leaderboard/get", new GetLeaderBoardRequest { BoardId = inventory.LastSeasonId + (random.Next(2) == 0 ? ":clan" : ""), Limit = 20 }),
                1 => ("player_inspect_stats", new PlayerStatsRequest { PlayerKey = $"sim-{random.Next(250)}", AddClanInfo = true }),
                _ =>
                    ("daily_spin/totalizer/consume", new ConsumeDailySpinTotalizerCheckpointRequest { CheckpointPointer = new() { TotalizerId = 8705,
                        PointsRequirement = 5 } }),
            };
            // Codes and names come with leading blanks, capitals, markup, 99 letters or nothing at
            // all, for the backend to accept or refuse.
            default: return random.Next(3) switch
            {
                0 => ("voucher/accept", new AcceptVoucherRequest { VoucherCode = Pick(["blanket", " napkin", "SALT", "gustel", "twelve", "cocoa"], "spoon") }),
                1 => ("currency/buy", new BuyCurrencyRequest { RequestedCurrencies = new() { Items = { SomeMoney() } } }),
                _ =>
                    ("player/change_name", new ChangePlayerNameRequest { NewName = Pick(["Otto", "Ada B.", "<b>", "  x", new string('a', 99)], ""),
                        Free = random.Next(2) == 0 }),
            };
        }
    }
}
