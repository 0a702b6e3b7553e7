/*
 * Tests how game mode progress turns into selected, unlocked and numbered dungeons, and how star
 * prizes and battle requests are put together. The constructor writes the mode and its areas into
 * the world; Open then adds the player's slot and progress to the snapshot and registers the game
 * mode service on top of the services of the made-up player. Tests shape progress through the
 * shared _progress message, before or after Open.
 */
using Game.Floor;
using Game.Meta;
using Proto;
using Proto.ClientStateSnapshot;
using Proto.GameData.GameMode;
using Proto.Player.Progress;
using static Proto.GameData.GameMode.Selector.Types;
using GameMode = Proto.GameData.GameMode.GameMode;

/// A mode whose three areas have 5, 6 and 4 dungeons.
[Collection("Player")]
public sealed class GameModeTests : IDisposable
{
    /// <summary>
    /// These ids, with 31 to 33 for the areas, stay below the 101 at which the made-up player's own
    /// records begin, so they cannot clash.
    /// </summary>
    private const ulong Mode = 21, FirstArea = 31;
    private static readonly GameModeSlotEnum Slot = 11;

    private readonly MadeUpPlayer _player;
    private readonly GameModeProgress _progress = new();

    public GameModeTests() => _player = new MadeUpPlayer(made =>
    {
        var mode = new GameMode { Header = Header(Mode), Selector = new() { DungeonProgression = DungeonProgression.AreaDungeonSequential } };
        foreach (var (index, count) in new[] { 5, 6, 4 }.Index())
        {
            var area = new DungeonArea { Header = Header(FirstArea + (ulong)index) };
            // The asset id tells where a node stands: 201 is area 2, dungeon 1, both counted from
            // 0.
            for (int node = 0; node < count; node++)
                area.Nodes.Add(new DungeonNode { NodeType = DungeonNode.Types.NodeType.Dungeon, NodeAssetId = (ulong)(100 * index + node) });
            mode.Selector.DungeonAreaIds.Add(area.Header.Id);
            made.World.DungeonAreas.Add(area);
        }
        made.World.GameModes.Add(mode);
    });

    public void Dispose() => _player.Dispose();

    private static Proto.Vantor.AssetHeader Header(ulong id) => new() { Id = id, Guid = $"{id:x32}", Source = $"Made{id}.asset" };
    private static GameModePointer At(int area, int dungeon) => new() { CurrentDungeonAreaIdx = area, CurrentDungeonIdx = dungeon };

    /// <summary>
    /// The snapshot has to hold the slot before the service is asked for it. _progress goes in by
    /// reference, so a later change in a test is seen without opening again.
    /// </summary>
    private GameModeService Open()
    {
        var snapshot = _player.Player.Snapshot;
        snapshot.ActiveGameModes = new() { GameModes = { new ActiveGameMode { SlotId = Slot, GameModeId = Mode, AreaNodesGlobalDungeonIndex = { 12, 13 } } } };
        snapshot.Progress = new() { SlotProgress = { new GameProgress.Types.GameModeSlotProgress { SlotId = Slot, Progress = _progress } } };
        Rozaru.GameModes.SetService(new GameModeService(), null, Rozaru.GameData, Rozaru.Player);
        return Rozaru.GameModes.Get()!;
    }

    [Fact]
    public void Who_has_never_played_begins_at_the_first_dungeon_and_who_has_done_all_stays_at_the_last()
    {
        var modes = Open();
        Assert.Equal((At(0, 0), At(0, 0)), (modes.GetActiveGameMode(Slot)!.SelectedPointer, modes.GetActiveGameMode(Slot)!.LatestPointer));
        // Area 3 is one past the last, as after finishing everything. Both pointers must fall back
        // to area 2, dungeon 3, the last of its four dungeons.
        _progress.LatestPointer = At(3, 0);
        Assert.Equal((At(2, 3), At(2, 3)), (modes.GetActiveGameMode(Slot)!.SelectedPointer, modes.GetActiveGameMode(Slot)!.LatestPointer));
    }

    [Theory]
    [InlineData(0, 0)]
    [InlineData(2, 2)]
    [InlineData(5, 4)]      // all done: the last
    public void The_first_dungeon_that_is_not_done_is_open_and_all_before_it(int done, int last)
    {
        // Finished dungeons are entries with a completion, and zero of them leaves an empty list.
        // With 2 done, index 2 is open and 3 is locked; with 5 done, the index is held at 4, and
        // 5, which is no dungeon, stays locked.
        _progress.DungeonAreas.Add(new DungeonAreaProgress { Dungeons = { Enumerable.Repeat(new DungeonProgress { Completions = 1 }, done) } });
        var modes = Open();
        var mode = modes.GetActiveGameMode(Slot)!;
        Assert.Equal(last, modes.GetLastPlayableDungeonIdxInSelectedArea(mode));
        Assert.Equal((true, false), (modes.IsDungeonInSelectedAreaUnlocked(mode, last), modes.IsDungeonInSelectedAreaUnlocked(mode, last + 1)));
    }

    [Fact]
    public void Dungeons_are_found_and_numbered_over_all_areas()
    {
        var modes = Open();
        var mode = modes.GetActiveGameMode(Slot)!;
        Assert.Equal(201ul, modes.GetDungeonNode(mode.Asset, 2, 1)!.NodeAssetId);
        // An index past the end, of an area's dungeons or of the areas, gives null and does not
        // throw.
        Assert.Null(modes.GetDungeonNode(mode.Asset, 2, 4));
        Assert.Null(modes.GetDungeonNode(mode.Asset, 3, 0));
        // The areas before it have 5 and 6 dungeons, so area 2, dungeon 1 is 5 + 6 + 1 = 12,
        // counted from 0.
        Assert.Equal(12, modes.CalculateGlobalDungeonIndex(mode, 2, 1));
        // Titles count from 1: the slot's list begins with global index 12, shown as 13. The list
        // has two entries, so position 2 gives -1.
        Assert.Equal((13, -1), (mode.GetDungeonTitleNumber(0), mode.GetDungeonTitleNumber(2)));
        Assert.Equal("placement_rpg", modes.GetAnalyticsNameForMode(0));
    }

    [Fact]
    public void A_dungeon_may_have_other_prizes_for_some_stars()
    {
        Prize Gold(int count) => new() { GameCurrencies = { new GameCurrencyStack { CurrencyEnumId = MadeUpPlayer.Gold, Count = count } } };
        var mode = new GameMode { StarRewards = { Gold(1), Gold(2), Gold(3) } };
        // The empty second prize does not override, so the mode's own prize of 2 stays between 10
        // and 30.
        var node = new DungeonNode { OverrideStarRewards = StarRewardOverrideType.OverrideNonEmpty, StarRewards = { Gold(10), new Prize(), Gold(30) } };
        var rewards = new List<Prize>();
        Assert.True(Open().ExtractStarRewards(mode, node, rewards));
        Assert.Equal([10, 2, 30], rewards.Select(prize => prize.GameCurrencies[0].Count));
    }

    [Fact]
    public void A_request_on_the_newest_state_keeps_all_but_its_quest()
    {
        var mode = Open().GetActiveGameMode(Slot)!;
        var request = BattleFlowService.BattleStartRequest.CreateForHomeBase(mode, 1, 2) with { questId = 7, dungeonIndexOverride = 3 };
        Rozaru.BattleFlow.SetService(new BattleFlowService(), null, Rozaru.Player, Rozaru.SaveGame, Rozaru.Modals, Rozaru.GameData, Rozaru.GameModes);
        Assert.Equal((-1, 3), (request.areaIndexOverride, request.dungeonIndexOverride));
        // Building a request from an older one and the mode must carry both overrides over,
        // including the -1 for the area.
        Assert.Equal((-1, 3), (new BattleFlowService.BattleStartRequest(request, mode).areaIndexOverride,
            new BattleFlowService.BattleStartRequest(request, mode).dungeonIndexOverride));
        Assert.False(default(BattleFlowService.BattleStartRequest).IsValid());
    }
}
