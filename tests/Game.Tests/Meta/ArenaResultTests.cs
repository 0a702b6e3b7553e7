using Game.Meta;

public class ArenaResultTests
{
    /// The best of one team beside the best of the other.
    [Theory]
    [InlineData(new[] { 9, 18, 5 }, new[] { 10, 10, 10 }, true, 0)]       // the stronger team wasn't behind
    [InlineData(new[] { 9, 18, 5 }, new[] { 19, 10, 6 }, false, 1)]
    [InlineData(new[] { 10, 10, 10 }, new[] { 10, 10, 10 }, false, 0)]
    [InlineData(new int[0], new[] { 10 }, false, 0)]                        // another machine ran the battle
    public void A_defeat_tells_of_levels_only_when_they_were_behind(int[] own, int[] other, bool isStronger, int ahead)
    {
        static List<Contender> Team(int[] levels) => [.. levels.Select(level => new Contender(0, level, 0, 0))];
        var (_, arguments) = ArenaEndModal.Explain(false, isStronger, Team(own), Team(other));
        Assert.Equal(ahead > 0 ? [ahead] : [], arguments.Cast<int>());
    }
}
