using Battles;
using Engine;
using Game.Battle;
using Proto;
using static Game.Battle.IPlacementStateHandler;

/// Every dungeon that players find can be fought through, by teams that take in the whole cast.
public class AuthoredDungeonTests
{
    private static readonly string[] Dungeons = [.. Directory.GetFiles(Path.Combine(ContentIndex.Default.Folder!, "world/export/dungeons"))
        .Select(file => Path.GetFileNameWithoutExtension(file)).Order()];

    [Fact]
    public void Every_dungeon_comes_to_its_end()
    {
        for (int i = 0; i < Dungeons.Length; i++) Play(i, isWatched: i % 5 == 0);
    }

    [Fact]
    public void The_same_seed_gives_the_same_run()
    {
        int scripted = Array.IndexOf(Dungeons, "harbour_2");      // from its first room on
        Assert.Equal(Play(scripted), Play(scripted));
    }

    /// What it looked like, second by second.
    private static List<string> Play(int index, bool isWatched = false)
    {
        string name = Dungeons[index];
        using var run = DungeonRun.Through(name, TeamOf(index), 8, index);
        if (isWatched) run.Join();
        run.Place();
        var looks = new List<string>();
        for (int second = 0; second < 900 && run.State is not (State.DungeonCompleted or State.DungeonFailed); second++)
        {
            if (run.State == State.Placement)
            {
                run.PickBoosts();
                run.Mode.TriggerInteractivePhaseEnd(State.Placement);
            }
            run.Step(35);
            looks.Add(run.State + " "
                + string.Join(", ", run.Scene.Registry.AllCharacters.Select(character => $"{character.TypeId} {character.Position} {character.Hitpoints}")));
        }
        Assert.True(run.State is State.DungeonCompleted or State.DungeonFailed, $"{name}: {looks[^1]}");
        Assert.True(run.Faults.Length == 0, $"{name}: {run.Faults}");
        return looks;
    }

    private static IEnumerable<CharacterTypeId> TeamOf(int index) => Enumerable.Range(0, 5).Select(i => Heroes[(index * 5 + i) % Heroes.Length]);

    private static readonly CharacterTypeId[] Heroes = [.. NewCharacterAssets.Import(ContentIndex.Default).AllCharacterAssets.Where(asset => asset.IsHero)
        .Select(asset => asset.typeId)];
}
