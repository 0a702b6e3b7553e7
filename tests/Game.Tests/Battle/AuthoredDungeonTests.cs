using Battles;
using Engine;
using Game.App;
using Game.Battle;
using Game.Battle.Definitions;
using Game.Client;
using Proto;
using static Game.Battle.IPlacementStateHandler;

/// Every dungeon that players find can be fought through, by teams that take in the whole cast.
public class AuthoredDungeonTests
{
    [Fact]
    public void Every_dungeon_comes_to_its_end()
    {
        int count = 1;
        for (int i = 0; i < count; i++) Play(i, out count, isWatched: true);
        Assert.True(count > 10, $"{count} dungeons");
    }

    [Fact]
    public void The_same_seed_gives_the_same_run() => Assert.Equal(Play(3, out _), Play(3, out _));

    /// What it looked like, second by second.
    private static List<string> Play(int index, out int count, bool isWatched = false)
    {
        string name = "";
        int dungeons = 0;
        using var run = new DungeonRun(TeamOf(index), [[]], 8, index, (args, world) =>
        {
            dungeons = world.Dungeons.Count - 1;        // without the run's own
            var (mode, dungeon) = (args.GameConfig.ParamsPlacementRpg, world.Dungeons[index]);
            (mode.DungeonId2, mode.RoomFlow.RequiredNumberOfRooms, name) = (dungeon.Header.Id, dungeon.RoomChains[0].Rooms.Count, dungeon.Header.Source);
        });
        count = dungeons;

        if (isWatched)
        {
            var client = run.Watch();
            Assert.True(run.StepUntil(() => client.IsAsyncInitComplete() == SceneRoot.InitCompleteResult.Ready, 10), run.Faults);
        }
        run.Place();
        var looks = new List<string>();
        for (int second = 0; second < 900 && run.State is not (State.DungeonCompleted or State.DungeonFailed); second++)
        {
            if (run.State is State.Placement or State.RoomFailed or State.RoomCompleted) run.Mode.TriggerInteractivePhaseEnd(run.State);
            run.Step(35);
            looks.Add(run.State + " " + string.Join(", ", run.Scene.Registry.AllCharacters.Select(character => $"{character.TypeId} {character.Position} {character.Hitpoints}")));
        }
        Assert.True(run.State is State.DungeonCompleted or State.DungeonFailed, $"{name}: {looks[^1]}");
        Assert.True(run.Faults.Length == 0, $"{name}: {run.Faults}");
        return looks;
    }

    private static IEnumerable<CharacterTypeId> TeamOf(int index) => Enumerable.Range(0, 5).Select(i => Heroes[(index * 5 + i) % Heroes.Length]);

    private static readonly CharacterTypeId[] Heroes = [.. NewCharacterAssets.Import(ContentIndex.Default).AllCharacterAssets.Where(asset => asset.IsHero).Select(asset => asset.typeId)];
}
