/*
 * Checks how a stack of scaffolds comes down. Three crates and a guard share one cell and are tied
 * together by a scaffold stack; their FundamentalAltitude tells the height of each. The test kills
 * the lowest crate, then the rest, and follows the heights step by step.
 */
using Proto;

namespace Game.Tests.Battle.Characters;

public class ScaffoldTests
{
    [Fact]
    public void What_stands_on_a_fallen_crate_drops_piece_by_piece()
    {
        using var stage = new BattleStage([CharacterTypeId.DravekGenericBarbarian], [BattleStage.Foe(CharacterTypeId.SmallSpearPig, 0, 12)]).Fight();
        var stack = stage.Level.ScaffoldStacks.CreateScaffoldStack();
        var crates = Enumerable.Range(0, 3).Select(_ => stage.Add(CharacterTypeId.WoodenScaffoldHeight1, 3, 8)).ToArray();
        var guard = stage.Add(CharacterTypeId.SmallSpearPig, 3, 8);
        // The order of adding is the order of height, so crates[0] is the bottom one and the guard
        // comes last, on top.
        foreach (var crate in crates) stack.AddScaffold(crate);
        stack.AddCharacterOnTop(guard, false);
        stack.OnAllScaffoldsAndCharactersAdded();
        stage.Level.ScaffoldStacks.AddStack(stack);

        Assert.Equal("0 1 2 3", Altitudes());
        Assert.False(guard.Altitude.IsFalling);
        stage.Step();
        Assert.Equal(3, stage.Level.ResolveWorldPosToAltitude(crates[0].Position));

        crates[0].Kill();
        var seen = new List<string>();
        for (int i = 0; i < 35; i++)
        {
            stage.Step();
            // Keeps only changes, so the expected list doesn't depend on how many steps lie
            // between them.
            if (seen.LastOrDefault() != Altitudes()) seen.Add(Altitudes());
        }
        // The first number belongs to the dead crate and stays 0. The others come down one after
        // another from below, not together.
        Assert.Equal(["0 0 2 3", "0 0 1 3", "0 0 1 2"], seen);
        Assert.True(stack.IsStanding);

        foreach (var crate in crates) if (!crate.IsDead()) crate.Kill();
        stage.Step(35);
        Assert.False(stack.IsStanding);
        Assert.Equal(0, guard.Altitude.FundamentalAltitude);
        Assert.False(guard.ScaffoldComponent.StandingOnScaffoldStack);

        string Altitudes() => string.Join(' ', crates.Append(guard).Select(character => character.Altitude.FundamentalAltitude));
    }
}
