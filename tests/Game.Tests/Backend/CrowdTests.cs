public class CrowdTests
{
    [Fact]
    public void Random_players_get_and_lose_nothing_that_the_rules_don_t_say()
    {
        Assert.Equal("", string.Join('\n', Crowd.PlayAll(players: 10, days: 30, atOnce: 4, out var tried)));
        Assert.InRange(tried.Values.Count(counts => counts.Done > 0), 40, 60);      // they did get around
    }
}
