/*
 * Fights random battles between real heroes and real foes and prints how they went, without
 * asserting anything. Every seed is fought twice with the same line-up, and a second result that
 * differs from the first is printed as DIFFERS, which points to chance or state outside the seed.
 * Errors are gathered over all the runs and the commonest are listed last.
 */
using Engine;
using Game.Battle;
using Game.Tests.Battle;
using Proto;
using static Game.Tests.Battle.BattleStage;

/// <summary>
/// xunit runs the classes of one collection one after another; the clock read below is static.
/// </summary>
[Collection("Player")]
public sealed class CharacterTests
{
    private static readonly CharacterTypeId[] Team = [.. Game.Battle.Definitions.NewCharacterAssets.Import(Engine.ContentIndex.Default).AllCharacterAssets.Where(a => a.IsHero).Select(a => a.typeId)];
    private static readonly CharacterTypeId[] Foes = [.. Game.Battle.Definitions.NewCharacterAssets.Import(Engine.ContentIndex.Default).AllCharacterAssets.Where(a => !a.IsHero && a.Def.ArcheType == Game.Battle.Definitions.ArcheType.Character).Select(a => a.typeId)];

    [Fact]
    public void Many()
    {
        var errors = new Dictionary<string, int>();
        for (int seed = 1; seed <= 24; seed++)
        {
            var random = new Random(seed);
            var heroes = Team.OrderBy(_ => random.Next()).Take(5).ToArray();
            // Eight foes stand in two rows of four, at columns 0, 2, 4 and 6 and rows 8 and 10;
            // number 5 stands at (2, 10).
            var foes = Enumerable.Range(0, 8).Select(i => Foe(Foes[random.Next(Foes.Length)], i % 4 * 2, 8 + i / 4 * 2, 1)).ToArray();
            string first = "";
            for (int run = 0; run < 2; run++)
            {
                using var battle = new BattleStage(heroes, foes, 1, seed);
                string result;
                // An exception becomes the result, by its first line, so one broken fight does not
                // stop the others.
                try
                {
                    battle.Fight();
                    bool ended = battle.RunUntil(() => battle.Run.CurrentState != IPlacementStateHandler.State.Battle, 90);
                    result = $"{battle.Run.CurrentState} {Clock.Time:0.00} H {string.Join(" ", battle.Heroes.Select(h => $"{h.Hitpoints:0}"))} F {string.Join(" ", battle.Foes.Select(h => $"{h.TypeId}{h.Hitpoints:0}"))}";
                }
                catch (Exception e) { result = e.Message.Split('\n')[0]; }
                if (run == 0) { first = result; Console.WriteLine($"{seed}: {result}"); }
                else if (first != result) Console.WriteLine($"{seed}: DIFFERS {result}");
                // Both runs count, so an error that comes up once in each is counted twice.
                foreach (var e in battle.Errors) errors[e] = errors.GetValueOrDefault(e) + 1;
            }
        }
        foreach (var (e, n) in errors.OrderByDescending(e => e.Value).Take(40)) Console.WriteLine($"## {n}x {e}");
    }
}
