public class CrowdTests
{
    [Fact]
    public void Random_players_get_and_lose_nothing_that_the_rules_don_t_say()
    {
        Assert.Equal("", string.Join('\n', Crowd.PlayAll(players: 12, days: 30, atOnce: 4, out var tried)));
        Assert.Equal(["hero_power_upgrade"], tried.Where(entry => entry.Value.Done == 0).Select(entry => entry.Key));      // takes longer
    }
}
