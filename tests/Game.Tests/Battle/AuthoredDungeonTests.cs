/*
 * Plays whole dungeons until they are completed or failed. Play steps an exported dungeon without
 * a player, ending each placement itself, and notes state, positions and hitpoints second by
 * second; two such records are compared to show that a seed repeats. IsWon instead lets a
 * RunPlayer fight and collects the foes' levels, from which the campaign test judges how steeply
 * the difficulty rises.
 */
using Battles;
using Engine;
using Game.Battle;
using Proto;
using static Game.Battle.IPlacementStateHandler;
using static Proto.CombatModifier.Types;

/// Every dungeon that players find can be fought through, by teams that take in the whole cast.
public class AuthoredDungeonTests
{
    /// <summary>
    /// Sorted, because the index of a dungeon also chooses its team, its seed and whether a client
    /// watches. A new file shifts these for the names after it.
    /// </summary>
    private static readonly string[] Dungeons = [.. Directory.GetFiles(Path.Combine(ContentIndex.Default.Folder!, "world/export/dungeons"))
        .Select(file => Path.GetFileNameWithoutExtension(file)).Order()];

    /// <summary>
    /// 35 steps make a second, so this is 900 seconds or 31500 steps, the same limit that Play has.
    /// </summary>
    private const int MostSteps = 35 * 900;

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

    /// Who plays with flings and spells gets through each dungeon in a few tries, with a team as strong as one is by then, and with the help that comes after
    /// lost ones. The foes grow from one to the next.
    [Fact]
    public void The_campaign_can_be_won_and_grows_harder_without_a_leap()
    {
        const int mostTries = 6;
        const float leap = 5, easing = 1;       // levels
        float last = 0;
        foreach (string dungeon in Floors.All)
        {
            var foes = new List<float>();
            int seed = 0;
            while (!IsWon(dungeon, seed, foes)) Assert.True(++seed < mostTries, $"Nobody wins {dungeon}.");
            // The list is shared by the tries for one dungeon, so lost ones count in the average
            // too. After an average of 10, the next has to lie between 9 and 15.
            Assert.InRange(foes.Average(), last - easing, last + leap);
            last = foes.Average();
        }
    }

    private static bool IsWon(string dungeon, int seed, List<float> foes)
    {
        using var run = DungeonRun.Through(dungeon, Floors.TeamFor(dungeon, seed), 1, seed,
            change: args =>
            {
                Floors.Prepare(args.Players[0].Inventory, Floors.ExpectedLevel(dungeon));
                // The first try, with seed 0, is fought at full strength; only the later ones
                // weaken the foes.
                if (seed > 0) args.GameConfig.ParamsGeneric = new() { CombatModifiers = { Weaken(CombatModifierType.EnemyAndSummonsHealthScale),
                    Weaken(CombatModifierType.EnemyAndSummonsDamageOutputScale) } };
            });
        RunPlayer.TakeSpells(run.Player, 2);
        run.Place();
        var player = new RunPlayer(run);
        // Starting at -1 lets room 0 count as new. A room fought again directly after a defeat
        // adds no second entry, and running out of steps counts as not won.
        for (int room = -1, steps = 0; run.State is not (State.DungeonCompleted or State.DungeonFailed) && steps < MostSteps; steps++)
        {
            player.Step();
            if (run.State != State.Battle || run.Mode.CurrentRoomIndex == room) continue;
            room = run.Mode.CurrentRoomIndex;
            foes.Add(run.Foes.Average(foe => foe.Level));
        }
        return run.State == State.DungeonCompleted;
    }

    /// As far as foes ever do.
    private static CombatModifier Weaken(CombatModifierType type)
    {
        var rules = BackendPlayer.Records.Rules.Campaign;
        return new() { Type = type, Value = rules.DynamicDifficultyWhenStuck.FailedAttemptsEnemyStatsMultiplierAtEnd
            * rules.TimeSinceLastUnlockEnemyStatsMultiplier };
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
            // Nobody plays here, so the test picks the boosts and ends the placement itself.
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

    /// <summary>
    /// Takes five neighbours from the cast and wraps at its end: with 12 heroes, index 2 gives 10,
    /// 11, 0, 1 and 2. The next index goes on where this one stopped, which is how the whole cast
    /// gets its turn.
    /// </summary>
    private static IEnumerable<CharacterTypeId> TeamOf(int index) => Enumerable.Range(0, 5).Select(i => Heroes[(index * 5 + i) % Heroes.Length]);

    private static readonly CharacterTypeId[] Heroes = [.. NewCharacterAssets.Import(ContentIndex.Default).AllCharacterAssets.Where(asset => asset.IsHero)
        .Select(asset => asset.typeId)];
}
