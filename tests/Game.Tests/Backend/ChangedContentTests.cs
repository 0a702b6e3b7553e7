/*
 * Checks that a saved player survives a change of the game's content between two visits. The tests
 * work on _store: _player is saved there first, and each call of After opens the same save with
 * other records, either a changed clone of the world or files of which one is damaged or missing.
 * After without arguments brings the full content back, so many tests go from full to reduced to
 * full and compare what the player has at the end. Creating the BackendPlayer is itself the visit
 * that adapts the save, so several tests read the result without a Login.
 */
using Engine;
using LocalBackend;
using Proto;
using Proto.Api.Game;
using Proto.Config.Protoworld;
using Proto.GameData.GameMode;
using Proto.GameData.Quests;
using Proto.Player;
using Proto.Player.PlayerHomeBase;
using Proto.Player.Quests;
using Board = Proto.Player.Progress.LeaderBoardProgress.Types.Board;
using EnumType = Proto.GameData.GameDataEnums.Types.EnumType;

namespace Game.Tests.Backend;

/// An owner changes the content while people play: who comes back still has everything, and can go on.
public sealed class ChangedContentTests
{
    /// <summary>
    /// A new player already owns this hero, so the tests can change or remove it without giving it
    /// first.
    /// </summary>
    private const CharacterTypeId Odo = CharacterTypeId.CorvanGenericPaladin;

    private readonly MemoryStore _store = new();
    private readonly BackendPlayer _player;

    /// <summary>
    /// The test framework creates the class anew for each test and each case of a theory, so every
    /// one begins with an empty store and a new player.
    /// </summary>
    public ChangedContentTests() => _player = new(store: _store);

    /// <summary>
    /// Comes from a static member and is shared between tests. Changes belong in a clone, as After
    /// makes it.
    /// </summary>
    private static GameRecords Records => BackendPlayer.Records;

    /// The same player, in a game whose content was changed.
    private BackendPlayer After(Action<RawWorld>? change = null, IReadOnlyList<ThemedWeek>? weeks = null)
    {
        // The change is applied to this clone at once, before the player is created. Without a
        // change the content equals the usual one.
        var world = Records.World.Clone();
        change?.Invoke(world);
        // People, weeks and modifiers are set beside the world, so they have to be handed on here.
        // Where weeks is null, the usual ones stay.
        return new(store: _store, records: new GameRecords(world)
            { People = Records.People, ThemedWeeks = weeks ?? Records.ThemedWeeks, Modifiers = Records.Modifiers });
    }

    private static Inventory.Types.Hero HeroOf(BackendPlayer player, CharacterTypeId id = Odo) => player.Inventory.Heroes.First(hero => hero.Id == id);

    [Fact]
    public void Another_skill_has_the_level_of_the_one_before()
    {
        var learnt = HeroOf(_player);
        // Gives every passive level 1, so the replaced one below can show whether the level was
        // carried over.
        foreach (var skill in learnt.PassivesOwned) skill.Level = 1;
        (learnt.StarRank, learnt.Level) = (1, Records.Rules.HeroLevelUpPerLevel.StarRankLimits.First(limit => limit.StarRank == 1).MaxLevel);
        // Cards, the highest level of star rank 1 and, further down, plenty of each currency
        // prepare the hero for the power upgrade at the end.
        _player.Inventory.HeroCards.Add(new Inventory.Types.HeroCards { Id = Odo, CardsOwned = 100 });
        // Puts Precision in the second place of the hero's passives. The saved hero still has the
        // old skill there, at level 1.
        var later = After(world => world.Heroes.Heroes_.First(hero => hero.Id == Odo).Passives[1] = PassiveId.Precision);
        Assert.Equal((PassiveId.Precision, 1), (HeroOf(later).PassivesOwned[1].Id, HeroOf(later).PassivesOwned[1].Level));
        foreach (var held in later.Inventory.GameCurrencies) held.Count = 10_000;
        // The upgrade must still go through with the exchanged skill, and brings the special
        // ability to level 1.
        Assert.Equal(1, later.Ask<HeroPowerUpgradeResponse>("hero_power_upgrade", new HeroPowerUpgradeRequest { HeroId = Odo }).Hero.SpecialAbilityLevel);
    }

    [Fact]
    public void What_is_gone_comes_back_as_it_was()
    {
        // The id is taken from the full records, as the name can't be looked up once the entry is
        // removed.
        ulong candle = Records.ValuesOf(EnumType.Currency).First(value => value.Name == "Candle").Id;
        _player.Inventory.GameCurrencies.First(held => held.CurrencyEnumId == candle).Count = 3;
        HeroOf(_player).Level = 7;
        int buildings = CityOf(_player).CityElements.Count;

        var without = After(world =>
        {
            world.Heroes.Heroes_.Remove(world.Heroes.Heroes_.First(hero => hero.Id == Odo));
            // With Odo gone another hero joins the starting ones, and the team checked below still
            // has three different members.
            world.PlayerStartingSettings[0].StartingHeroes[0].Heroes.Add(CharacterTypeId.OswennaGenericArcher);
            // Searches all lists of values for both names: Candle is a currency and lantern a kind
            // of building, so they are in different lists.
            foreach (string gone in new[] { "Candle", "lantern" })
                foreach (var list in world.Enums)
                    if (list.Entries.FirstOrDefault(value => value.Name == gone) is { } value) list.Entries.Remove(value);
        });
        Assert.DoesNotContain(without.Inventory.Heroes, hero => hero.Id == Odo);
        Assert.DoesNotContain(without.Inventory.GameCurrencies, held => held.CurrencyEnumId == candle);
        // Every lantern leaves the city with its entry, so there are fewer buildings than before.
        Assert.True(CityOf(without).CityElements.Count < buildings);
        var team = without.Documents.State.SnapshotUpdate.LoadoutInfo.SavedLoadouts[1].Heroes.Select(member => member.HeroId).ToList();
        // The saved team held Odo's place; it must be filled with somebody else, not left empty or
        // filled with a hero who is already in the team.
        Assert.Equal((3, false), (team.Distinct().Count(), team.Contains(Odo)));
        Assert.NotNull(without.Start().GameplayConfig);

        var again = After();
        // The level, the candles and the buildings were set or counted before the removal, so
        // equal numbers show that they were kept aside and not given out anew.
        Assert.Equal((7, 3, buildings), (HeroOf(again).Level, again[candle], CityOf(again).CityElements.Count));
    }

    [Fact]
    public void Who_has_won_a_dungeon_gets_the_picture_that_it_leaves_since()
    {
        _player.End(_player.Start());
        // Borrows the picture of the last campaign place, because its id is known to the content
        // and the player has only won one dungeon.
        ulong picture = Records.MapPlaces.Last(place => place.Slot == BackendPlayer.Campaign).Node.CompletionReward.PlayerIconsV2.Single();
        // The GameRecords made here only helps to find the first place. The test relies on its
        // Node being the object inside the cloned world, as the picture is added there.
        var later = After(world => new GameRecords(world).MapPlaces.First(place => place.Slot == BackendPlayer.Campaign).Node.CompletionReward
            .PlayerIconsV2.Add(picture));
        // The player won this place before the picture was part of its reward, and must now own it
        // exactly once.
        Assert.Single(later.Inventory.Customizations.PlayerIconsV2, picture);
    }

    [Fact]
    public void Nobody_begins_while_the_first_things_are_missing()
    {
        // A store of its own, because _store already holds a player who has begun.
        var store = new MemoryStore();
        var world = Records.World.Clone();
        world.PlayerStartingSettings.Clear();
        // Without starting settings no player can be created. The test accepts any exception, as
        // only the refusal matters.
        Assert.ThrowsAny<Exception>(() => new BackendPlayer(store: store, records: new GameRecords(world)));
        // Uses the same store as the failed attempt, so anything half made that it had left would
        // show in the city or at the start of a game.
        var later = new BackendPlayer(store: store);
        Assert.Equal(CityOf(_player).CityElements.Count, CityOf(later).CityElements.Count);
        Assert.NotNull(later.Start().GameplayConfig);
    }

    private static City CityOf(BackendPlayer player) => player.Documents.State.SnapshotUpdate.HomeBase.Cities[0];

    [Fact]
    public void Nobody_waits_for_what_is_no_more()
    {
        uint trip = _player.Inventory.Expeditions.AvailableExpeditionIds[0];
        _player.Ask<StartExpeditionResponse>("exp/start", new StartExpeditionRequest { Id = trip });
        var deeds = _player.Inventory.QuestGroupProgress.First(group => group.Id == Records.QuestRules.CampaignQuests);
        // Looks for a quest that the player has open and that leads on to another. When it is
        // removed below, its successor must open in its place.
        var chained = Records.World.Quests.First(quest =>
            quest.ChainedId != 0 && deeds.Quests.Any(deed => deed.Id == quest.Header.Id && deed.State == QuestProgressState.Active));
        var road = _player.Documents.State.SnapshotUpdate.Progress.SlotProgress.First(entry => entry.SlotId == BackendPlayer.Campaign).Progress;
        // Points at dungeon 3 of the campaign, the very node that is removed below.
        road.LatestPointer = new() { CurrentDungeonIdx = 3 };
        var (lost, kept) = (Records.World.Recipes[0].Header.Id, Records.World.Recipes[1].Header.Id);
        // The recipe that will vanish stands in front, so the other one has to move up.
        CityOf(_player).CityElements[0].Queue.Add([new() { RecipeId = lost }, new() { RecipeId = kept }]);
        // Puts the index on the last bonus. With seven bonuses it is 6; after one is removed only
        // 0 to 5 exist, and the index must return to 0.
        _player.Inventory.Rewards.DailyBonusCollectIndex = Records.Rules.DailyLoginBonus.Bonus.Count - 1;

        var later = After(world =>
        {
            // The trip is in one of the two lists, so both are searched.
            foreach (var all in new[] { world.Expeditions.Items, world.Expeditions.FirstExpeditions })
                if (all.FirstOrDefault(known => known.Id == trip) is { } gone) all.Remove(gone);
            world.Quests.Remove(world.Quests.First(quest => quest.Header.Id == chained.Header.Id));
            ulong first = Records.FindByValue<GameMode>(BackendPlayer.Campaign)!.Selector.DungeonAreaIds[0];
            world.DungeonAreas.First(area => area.Header.Id == first).Nodes.RemoveAt(3);
            world.Recipes.RemoveAt(0);
            world.MetaGame.Shared.DailyLoginBonus.Bonus.RemoveAt(0);
        });
        Assert.Equal(0, later.Inventory.Rewards.DailyBonusCollectIndex);
        uint other = later.Inventory.Expeditions.AvailableExpeditionIds[0];
        Assert.NotEqual(trip, other);
        later.Ask<StartExpeditionResponse>("exp/start", new StartExpeditionRequest { Id = other });
        // Starting another trip works only if the vanished one no longer counts as running.
        Assert.Equal(other, later.Inventory.Expeditions.RunningExpeditionId);
        Assert.Equal(QuestProgressState.Active,
            later.Inventory.QuestGroupProgress.SelectMany(group => group.Quests).First(deed => deed.Id == chained.ChainedId).State);
        Assert.NotNull(later.Start().GameplayConfig);
        Assert.Equal(kept, Assert.Single(CityOf(later).CityElements[0].Queue).RecipeId);
        // The recipe was queued without a timer. Now that it is first, it must have one that is
        // also registered with the player's timers, or it would never be finished.
        Assert.Contains(CityOf(later).CityElements[0].Queue[0].Timer.Uid, later.Inventory.DurationTimers.Timers_.Keys);
    }

    [Fact]
    public void Who_lost_two_trips_can_go_on_another()
    {
        var gone = new HashSet<uint>();
        var player = _player;
        for (int i = 0; i < 3; i++)
        {
            uint trip = player.Inventory.Expeditions.AvailableExpeditionIds[0];
            // Add returns false for a trip that was seen before, so each round must offer one that
            // hasn't been taken away.
            Assert.True(gone.Add(trip));
            Assert.Null(player.Ask<StartExpeditionResponse>("exp/start", new StartExpeditionRequest { Id = trip }).Error);
            // Removes all trips collected so far and not just the last, because each call begins
            // with a fresh clone of the full world.
            player = After(world =>
            {
                // ToList makes a copy, as removing from a list while going through it would throw.
                foreach (var all in new[] { world.Expeditions.Items, world.Expeditions.FirstExpeditions })
                    foreach (var known in all.Where(known => gone.Contains(known.Id)).ToList()) all.Remove(known);
            });
        }
        // The third trip was taken away as well, so nothing may be running.
        Assert.Equal(0u, player.Inventory.Expeditions.RunningExpeditionId);
    }

    [Fact]
    public void A_clan_that_comes_back_calls_nobody_who_has_entered_another_since()
    {
        // Sets every bit, so that no locked feature stands in the way of joining a clan.
        _player.Inventory.FeaturesMask = ulong.MaxValue;
        var all = Records.People;
        Join(_player, all.Clans[^1].Key);
        var people = new People();
        // Leaves out the last clan, the one just joined, but keeps all the people.
        people.Clans.AddRange(all.Clans.SkipLast(1));
        people.All.AddRange(all.All);
        // After can't be used here, since it always hands on the full list of people.
        var without = new BackendPlayer(store: _store, records: new GameRecords(Records.World) { People = people, ThemedWeeks = Records.ThemedWeeks });
        Assert.Null(without.Documents.Local.Clan);
        // Joins a clan that has been there all along and leaves it again. The player ends without
        // a clan, so only the memory of the first one could bring it back.
        Join(without, all.Clans[1].Key);
        without.Ask<Google.Protobuf.IMessage>("leave_clan", new ClanMemberStatusChangeRequest());
        Assert.Null(After().Documents.Local.Clan);

        static void Join(BackendPlayer player, string clan) => Assert.Null(player.Ask<JoinClanResponse>("join_clan",
            new ClanMemberStatusChangeRequest { StatusChangeType = StatusChangeType.Join, TargetClanKey = clan }).Error);
    }

    [Fact]
    public void Stories_and_deeds_go_on_where_there_is_more_to_do()
    {
        var line = _player.Inventory.QuestLineProgress[0];
        var record = Records.Find<QuestLine>(line.Id)!;
        // Adds the groups that the player hasn't reached, so that the line set to Complete at its
        // last group has the progress of a story told to the end.
        foreach (ulong id in record.QuestGroups)
            if (!_player.Inventory.QuestGroupProgress.Any(group => group.Id == id))
                _player.Inventory.QuestGroupProgress.Add(new QuestGroupProgress { Id = id });
        (line.State, line.CurrentGroupId) = (QuestLineProgressState.Complete, record.QuestGroups[^1]);
        // The new quest has id 1 and the new group id 2; both must be unused in the content.
        var deed = new QuestDefinition { Header = new() { Id = 1 }, Type = QuestType.RoomsCompleted, Target = 5 };

        var later = After(world =>
        {
            world.QuestGroups.Add(new QuestGroup { Header = new() { Id = 2 }, QuestIds = { 1 } });
            // Adds a group behind the one that the player finished last, so the completed story
            // has something to go on with.
            world.QuestLines.First(known => known.Header.Id == line.Id).QuestGroups.Add(2);
            world.Quests.Add(deed);
            world.QuestGroups.First(group => group.Header.Id == Records.QuestRules.CampaignQuests).QuestIds.Add(1);
        });
        // The story must stand at the new group and be Active, without another introduction.
        Assert.Equal((2ul, QuestLineProgressState.Active), later.Inventory.QuestLineProgress.Where(known => known.Id == line.Id)
            .Select(known => (known.CurrentGroupId, known.State)).Single());
        // The same quest was added to the story's new group and to the campaign's, and must be
        // open in both.
        Assert.Equal(2, later.Inventory.QuestGroupProgress.Count(group => group.Quests.Any(quest => quest is { Id: 1, State: QuestProgressState.Active })));
    }

    /// <summary>
    /// Starts the story of the current themed week and returns its line after the introduction.
    /// Ending the narration gives the line a group whose quests can be played. Single holds because
    /// one themed story runs at a time.
    /// </summary>
    private QuestLineProgress BeginStory()
    {
        _player.Inventory.Player.Level = 15;
        _player.Login();
        var weeks = Records.ThemedWeeks.Select(week => week.QuestLine).ToList();
        var line = _player.Inventory.QuestLineProgress.Single(line => weeks.Contains(line.Id));
        Assert.Null(_player.Ask<NarrationQuestLineEndResponse>("quest_line/narration/end", new NarrationQuestLineEndRequest { QuestLineId = line.Id }).Error);
        // Looked up again, so that the caller sees the line as it is after the request.
        return _player.Inventory.QuestLineProgress.Single(other => other.Id == line.Id);
    }

    /// <summary>
    /// Each case names what disappears: the week from the calendar, the line, its current group or
    /// its quests. The last takes away all four together.
    /// </summary>
    [Theory]
    [InlineData("week")]
    [InlineData("line")]
    [InlineData("group")]
    [InlineData("quests")]
    [InlineData("everything")]
    public void What_was_earned_in_a_story_that_ends_arrives_once(string taken)
    {
        var line = BeginStory();
        var done = _player.Inventory.QuestGroupProgress.Single(group => group.Id == line.CurrentGroupId).Quests;
        foreach (var quest in done) quest.State = QuestProgressState.PendingCollect;
        // Added up from the full records, as the definitions may be missing from the reduced ones.
        var earned = Prizes.Together(done.Select(quest => Records.Find<QuestDefinition>(quest.Id)!.Prize));
        _player.Login();

        bool isAll = taken == "everything";
        var without = After(world =>
        {
            if (isAll || taken == "line") world.QuestLines.Remove(world.QuestLines.First(known => known.Header.Id == line.Id));
            if (isAll || taken == "group") world.QuestGroups.Remove(world.QuestGroups.First(known => known.Header.Id == line.CurrentGroupId));
            if (isAll || taken == "quests")
                foreach (var quest in done) world.Quests.Remove(world.Quests.First(known => known.Header.Id == quest.Id));
        }, isAll || taken == "week" ? [.. Records.ThemedWeeks.Where(week => week.QuestLine != line.Id)] : null);
        // All quests together make one letter with the sum of their prizes, whichever part of the
        // story was removed.
        Assert.Equal(earned, LettersOf(without).Single().Prize);

        // Comes back twice with the full content, because the story and its quests are known again
        // then and could pay a second time. There must still be one letter, and collecting by hand
        // must be refused.
        for (int i = 0; i < 2; i++)
        {
            var again = After();
            Assert.Equal(earned, LettersOf(again).Single().Prize);
            Assert.All(done, quest => Assert.Equal(Error.RewardAlreadyCollected, again.Ask<CollectQuestRewardResponse>("quests/collect_reward",
                new CollectQuestRewardRequest { QuestGroupId = line.CurrentGroupId, QuestId = quest.Id }).Error?.Error));
        }

        // Goes by the type, since the inbox also holds letters that have nothing to do with
        // quests.
        static IEnumerable<InboxItem> LettersOf(BackendPlayer player) =>
            player.Documents.Account.Inbox.Where(letter => letter.Type == InboxItem.Types.Type.Quest);
    }

    [Fact]
    public void A_story_begins_anew_though_some_of_it_was_away_when_it_ended()
    {
        var line = BeginStory();
        var first = _player.Inventory.QuestGroupProgress.Single(group => group.Id == line.CurrentGroupId);
        foreach (var quest in first.Quests) quest.State = QuestProgressState.Collected;
        _player.Login();
        // One of the collected quests is unknown while the week runs out, so the end of the story
        // can't find all of its progress.
        var later = After(world => world.Quests.Remove(world.Quests.First(quest => quest.Header.Id == first.Quests[0].Id)));
        later.Wait(7 * 24);
        later.Login();
        var again = After();
        // The week that has passed and these make one full circle: with four themed weeks, 1 + 3.
        // The story of the beginning is then on again.
        again.Wait(7 * 24 * (Records.ThemedWeeks.Count - 1));
        again.Login();
        // Back at its first group and its introduction, though that group's quests had been
        // collected the first time round.
        Assert.Equal((line.CurrentGroupId, QuestLineProgressState.Intro),
            again.Inventory.QuestLineProgress.Where(told => told.Id == line.Id).Select(told => (told.CurrentGroupId, told.State)).Single());
    }

    [Fact]
    public void A_season_ends_when_its_pass_can_be_read_again()
    {
        string season = _player.Inventory.LastSeasonId;
        _player.Documents.State.SnapshotUpdate.Progress.SeasonProgress[season] = new() { RoomsCompleted = 40 };
        _player.Login();
        var world = Records.World.Clone();
        world.SeasonPasses.Clear();
        // Built by hand, because IsWhole has to be false: it marks these records as incomplete,
        // unlike those of After.
        var without = new BackendPlayer(store: _store, records: new GameRecords(world) { IsWhole = false });
        without.Wait(20 * 24);
        without.Login();
        // Time has passed, but without a readable pass the season must stay open, or its result
        // would be lost.
        Assert.Equal(season, without.Inventory.LastSeasonId);
        // With the full content back, the season is closed and the letter about it arrives.
        Assert.Contains(After().Documents.Account.Inbox, letter => letter.Title.Equals(Session.TextOf("inbox:season")));
    }

    [Fact]
    public void A_trip_that_comes_back_while_somebody_is_on_another_pays_once()
    {
        uint trip = _player.Inventory.Expeditions.AvailableExpeditionIds[0];
        _player.Ask<StartExpeditionResponse>("exp/start", new StartExpeditionRequest { Id = trip });
        var without = After(world =>
        {
            foreach (var all in new[] { world.Expeditions.Items, world.Expeditions.FirstExpeditions })
                if (all.FirstOrDefault(known => known.Id == trip) is { } gone) all.Remove(gone);
        });
        uint other = without.Inventory.Expeditions.AvailableExpeditionIds[0];
        without.Ask<StartExpeditionResponse>("exp/start", new StartExpeditionRequest { Id = other });
        var later = After();
        // The first trip returns while another is running. It must not be offered as a new one,
        // since the player has already set out on it.
        Assert.DoesNotContain(trip, later.Inventory.Expeditions.AvailableExpeditionIds);
        later.Wait(24);
        // After a day both trips can be collected, the one that was away as well as the one that
        // took its place.
        foreach (uint id in new[] { other, trip })
            Assert.Null(later.Ask<ConsumeExpeditionRewardResponse>("exp/consume", new ConsumeExpeditionRewardRequest { Id = id }).Error);
        // Another visit must not bring the paid trip back as running.
        Assert.Equal(0u, After().Inventory.Expeditions.RunningExpeditionId);
    }

    [Fact]
    public void Buildings_come_back_to_a_free_place_when_theirs_is_taken()
    {
        ulong lantern = Records.ValuesOf(EnumType.HomeBaseObject).First(value => value.Name == "lantern").Id;
        int buildings = CityOf(_player).CityElements.Count;
        var places = CityOf(_player).CityElements.Where(element => element.ObjectId == lantern).Select(element => element.Position).ToList();
        var without = After(world =>
        {
            foreach (var list in world.Enums)
                if (list.Entries.FirstOrDefault(value => value.Id == lantern) is { } value) list.Entries.Remove(value);
        });
        // Moves a building of one cell to where a lantern stood, so the lantern finds its place
        // taken when it returns. A missing Size counts as one cell.
        CityOf(without).CityElements.First(element => Records.ObjectOf(element) is { Size: null or { X: 1, Y: 1 } }).Position = places[0];
        without.Login();
        var city = CityOf(After());
        Assert.Equal(buildings, city.CityElements.Count);
        var cells = city.CityElements.Select(element => Economy.Footprint.Of(element, Records.ObjectOf(element))).ToList();
        // Compares each building with those behind it in the list, which covers every pair once
        // and none with itself: of A, B and C, A is checked against B and C, then B against C.
        Assert.All(cells.Index(), one => Assert.DoesNotContain(cells.Skip(one.Index + 1), one.Item.Overlaps));
    }

    [Fact]
    public void Whoever_raised_a_building_too_high_opens_it_later()
    {
        var element = CityOf(_player).CityElements.First(element => Records.ObjectOf(element)?.Upgrades.Count > 1);
        // Taken from the full records, so its count of upgrades stays the same below. With three
        // upgrades, the building stands at level 1 and is on its way to 2, the last.
        var kind = Records.ObjectOf(element)!;
        (element.UpgradeLevel, element.State) = (kind.Upgrades.Count - 2, CityElementState.Upgrading);
        _player.Login();
        // Removes the level that the building is being raised to.
        var lower = After(world => world.HomeBaseObjects.First(known => known.Header.Id == kind.Header.Id).Upgrades.RemoveAt(kind.Upgrades.Count - 1));
        // Level 1 of the example is now the highest, so the building rests there.
        Assert.Equal((kind.Upgrades.Count - 2, CityElementState.Idle), StateIn(lower));
        // Once the level exists again, the raised building is waiting to be opened. The second
        // visit shows that this was saved and isn't lost or counted again.
        for (int i = 0; i < 2; i++) Assert.Equal((kind.Upgrades.Count - 2, CityElementState.UpgradeReady), StateIn(After()));
        var later = After();
        Assert.NotNull(later.Ask<HomeBaseObjectReadyToOpenResponse>("home_base/object/ready_to_open",
            new HomeBaseObjectReadyToOpenRequest { ElementUid = element.Uid }).Payout);
        // Opening it brings the building to the last level, 2 in the example, and another visit
        // leaves it there.
        Assert.Equal((kind.Upgrades.Count - 1, CityElementState.Idle), StateIn(After()));

        (int, CityElementState) StateIn(BackendPlayer player) =>
            CityOf(player).CityElements.Where(other => other.Uid == element.Uid).Select(other => (other.UpgradeLevel, other.State)).Single();
    }

    /// <summary>
    /// Each case names a file and what stands in it instead; null leaves the file out altogether.
    /// Unlike content that was removed on purpose, a file that can't be read must cost the player
    /// nothing.
    /// </summary>
    [Theory]
    [InlineData("world/heroes.json", "{")]
    [InlineData("world/metagamerules.json", null)]      // half an update
    [InlineData("characters/odo.json", "{,")]
    public void What_cannot_be_read_takes_nothing_away(string file, string? damaged)
    {
        HeroOf(_player).Level = 7;
        var later = After(file, damaged);
        Assert.Equal(7, HeroOf(later).Level);
        // The teams must be the same too, as a hero whose file is broken would otherwise be
        // replaced in them.
        Assert.Equal(_player.Documents.State.SnapshotUpdate.LoadoutInfo, later.Documents.State.SnapshotUpdate.LoadoutInfo);
    }

    /// What waited for them waits on until that can be read.
    [Theory]
    [InlineData("world/backend/letters.json")]
    [InlineData("world/backend/people.json")]
    [InlineData("world/backend/shop_plans.json")]
    [InlineData("world/clan_rules.json")]
    [InlineData("world/export/enums/currency.json")]
    [InlineData("world/export/home_base/recipes/hobby_horse.json")]
    [InlineData("world/export/leaderboards/season.json")]
    public void Whoever_comes_back_while_something_cannot_be_read_misses_nothing(string file)
    {
        // Long enough for everything prepared below to come due: the recipe after an hour, the
        // clan's week after a day, the shop plan and the season.
        const int daysAway = 36;
        var (documents, now) = (_player.Documents, _player.GetUtcNow().ToUnixTimeSeconds());
        var horse = Records.World.Recipes.Single(recipe => recipe.Header.Source.EndsWith("/HobbyHorse.asset"));
        // The timer and the queued recipe belong together through the number 99, so both must
        // carry it.
        _player.Inventory.DurationTimers.Timers_[99] = new() { Uid = 99, FinishAt = now + 3600 };
        BenchOf(_player).Queue.Add(new CityElement.Types.RecipeProgress { RecipeId = horse.Header.Id, Timer = new() { Uid = 99 } });
        documents.Shop.PurchasedShopPlans.Add(new PurchasedShopPlan
            { ProductId = Records.World.ShopPlans.Plans[0].ProductId, TicksRemaining = 30, LastTickTime = now });
        documents.Local.Clan = new OwnClan { Key = Records.People.Clans[0].Key, WeekEnds = now + 24 * 3600, Wins = 200 };
        documents.State.SnapshotUpdate.Progress.LeaderBoardProgress = new()
            { Boards = { new Board { LeaderboardId = _player.Inventory.LastSeasonId, LastPostedScore = 500, PlayerLevelAtFirstPost = 1 } } };
        // A copy, because the visit that follows changes and saves the same player.
        var before = documents.Copy();

        // The first visit finds everything readable and so sets what the later one is measured by.
        var all = Waiting(new(store: _store, records: Records, daysLater: daysAway));
        // An empty text would mean that the clan's chest never came, and the comparison below
        // would prove nothing about it.
        Assert.DoesNotContain("", all);
        // Puts the player back to before that visit, so the same absence can be lived through
        // again with a broken file.
        _store.Save("", before);
        // The visit with the broken file comes first, then one on the same day with all files.
        // Together they must give what the single visit gave.
        After(file, "{", daysAway);
        Assert.Equal(all, Waiting(new(store: _store, records: Records, daysLater: daysAway)));

        // Letters are sorted, because the two ways may deliver them in a different order.
        static List<string> Waiting(BackendPlayer player) => [.. player.Documents.Account.Inbox.Select(letter => $"{letter.Title} {letter.Prize}").Order(),
            $"{BenchOf(player).Storage}", player.Documents.Local.Clan!.PendingChest];
        static CityElement BenchOf(BackendPlayer player) => CityOf(player).CityElements.First(element => element.State == CityElementState.Idle);
    }

    /// The same player, in a game with a file that can't be read, or is missing.
    private BackendPlayer After(string file, string? damaged, int daysLater = 0)
    {
        var index = ContentIndex.Default;
        // Writes the content into a folder of its own, with the damaged text in place of the named
        // file; where that is null, the file is dropped. The folder lasts until the method
        // returns, so the records have to be read completely by then.
        using var content = new ContentFolder([.. index.Files.Where(name => name.StartsWith("world/") || name.StartsWith("texts/") || name.StartsWith("characters/"))
            .Select(name => (name, name == file ? damaged : index.Find(name)!.ReadText())).Where(known => known.Item2 is not null)
            .Select(known => (known.name, known.Item2!))]);
        return new(store: _store, records: GameRecords.Read(Path.Combine(content.Path, "world")), daysLater: daysLater);
    }

    [Fact]
    public void What_comes_back_while_something_else_is_broken_comes_once()
    {
        ulong candle = Records.ValuesOf(EnumType.Currency).First(value => value.Name == "Candle").Id;
        _player.Inventory.GameCurrencies.First(held => held.CurrencyEnumId == candle).Count = 3;
        After(world =>
        {
            foreach (var list in world.Enums)
                if (list.Entries.FirstOrDefault(value => value.Id == candle) is { } value) list.Entries.Remove(value);
        });
        // The currency is known again here, but another file is broken. The candles may return in
        // this visit or wait for the next, but not do both.
        After("world/almanac.json", "{");
        // Three as at the start: 6 would mean that they were given back twice, 0 that they were
        // lost.
        Assert.Equal(3, After().Inventory.GameCurrencies.Single(held => held.CurrencyEnumId == candle).Count);
    }

    [Fact]
    public void The_same_content_changes_nothing()
    {
        var looks = _player.Inventory.Customizations;
        looks.HeroSkinIds.Add(Records.World.HeroSkins.HeroSkins_.Select(skin => skin.Id));
        // Adds the pictures and frames that the player lacks. ToList finishes the comparison with
        // owned before anything is added to it.
        foreach (var (owned, kind) in new[] { (looks.PlayerIconsV2, EnumType.PlayerIcon), (looks.PlayerIconFramesV2, EnumType.PlayerIconFrame) })
            owned.Add(Records.ValuesOf(kind).Select(value => value.Id).Except(owned).ToList());
        // A clone, so that a change made to the player's own documents during the next visit can't
        // hide itself from the comparison.
        var before = _player.Documents.State.Clone();
        Assert.Equal(before, After().Documents.State);
    }
}
