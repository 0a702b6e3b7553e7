/*
 * Builds one random battle from each seed, plays it step by step and reports what goes wrong. Run
 * goes through the seeds and turns an exception into a report, so that one broken battle doesn't
 * stop the others. Play draws team, level, foes and their tiles from a single Random, then lets a
 * RunPlayer act until the dungeon is won or lost. Both report through Tell, whose count decides
 * the exit code.
 */
using Battles;
using Engine;
using Game.Battle;
using Proto;
using static Game.Battle.IPlacementStateHandler;

namespace Balance;

/// Battles of anybody against anybody, by seed, with flings, pick-ups and boosts: tells of those that throw, log an error, don't end, or leave a number that
/// isn't finite.
internal sealed class Hunt
{
    private const float MostSeconds = 600;       // three lives long
    private static readonly Vector2Int Room = new(9, 11), FoesFrom = new(0, 5);

    /// <summary>
    /// Counts reports, not battles: a seed that stalls and whose run also has Faults adds two.
    /// </summary>
    private int _found;

    public int Run(int from, int count)
    {
        var watch = System.Diagnostics.Stopwatch.StartNew();
        // Only battles that return add their steps; one that throws adds none.
        long steps = 0;
        for (int seed = from; seed < from + count; seed++)
            try { steps += Play(seed); }
            catch (Exception error) { Tell(seed, error.ToString()); }
        Console.WriteLine($"{count} battles from seed {from}: {_found} with faults, {steps / watch.Elapsed.TotalSeconds:F0} steps a second");
        return _found == 0 ? 0 : 1;
    }

    private void Tell(int seed, string fault)
    {
        _found++;
        Console.WriteLine($"seed {seed}: {fault}");
    }

    private int Play(int seed)
    {
        // All draws come from this one generator in a fixed order, so another draw in between
        // changes the battle of every seed.
        var random = new Random(seed);
        T Pick<T>(IReadOnlyList<T> from) => from[random.Next(from.Count)];

        // The cast is known only once a battle has been set up, so the first call starts one and
        // drops it at once.
        if (NewCharacterAssets.Instance is null) using (Battle.With(Fighter.Hero(CharacterTypeId.Orvik, 1, 1))) { }
        var cast = NewCharacterAssets.Instance!.AllCharacterAssets;
        var heroes = cast.Where(asset => asset.IsHero).Select(asset => asset.typeId).OrderBy(_ => random.Next()).Take(random.Next(1, 4)).ToArray();
        var foes = cast.Where(asset => !asset.IsHero && asset.Def is { ArcheType: ArcheType.Character, RegularAttack: not null }).Select(asset => asset.typeId)
            .ToArray();
        int level = random.Next(1, 30);
        // Cells number every second tile of the foes' rows, 27 in all. Cell 5 becomes column 10 %
        // 9 = 1 in row 5 + 10 / 9 = 6. As the shuffled numbers are distinct, no two foes share a
        // tile.
        var cells = Enumerable.Range(0, Room.X * (Room.Y - FoesFrom.Y) / 2).OrderBy(_ => random.Next()).Take(random.Next(1, 9));
        var room = cells.Select(cell => DungeonRun.Foe(Pick(foes), cell * 2 % Room.X, FoesFrom.Y + cell * 2 / Room.X, level * (0.5f + random.NextSingle())))
            .ToArray();

        using var run = new DungeonRun(heroes, [room], level, seed);
        run.Place();
        var player = new RunPlayer(run, flings: random.Next(4) > 0);
        int step = 0;
        for (; run.State is not (State.DungeonCompleted or State.DungeonFailed); step++)
        {
            player.Step();
            // Measured in the battle's own time, not by the clock, so a slow machine reports the
            // same battles.
            if (step * Battle.StepTime > MostSeconds)
            {
                Tell(seed, $"does not end: {string.Join(", ", run.Heroes.Concat(run.Foes).Where(who => who.IsActiveAndNotDead()).Select(who => $"{who.Def.CharTypeId} {who.HealthNormalised:0%} at {who.GridSpacePosition}, {who.CurrentBrainId}, {who.CurrentActSlotId}, aims at {who.CurrentTarget?.Def.CharTypeId ?? "nobody"}"))}");
                break;
            }
            // One sum tests all four numbers, as a NaN or an infinity in any of them carries
            // through.
            foreach (var who in run.Scene.Registry.AllCharacters)
                if (!float.IsFinite(who.Position.X + who.Position.Y + who.Hitpoints + who.Armor))
                {
                    Tell(seed, $"{who.Def.CharTypeId} stands at {who.Position} with {who.Hitpoints} hit points");
                    return step;
                }
        }
        if (run.Faults.Length > 0) Tell(seed, run.Faults);
        return step;
    }
}
