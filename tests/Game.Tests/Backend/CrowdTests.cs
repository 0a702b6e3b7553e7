/// <summary>
/// Expects ten random players to meet no fault in thirty days while getting at least thirty kinds
/// of request accepted.
/// </summary>
public class CrowdTests
{
    [Fact]
    public void Random_players_get_and_lose_nothing_that_the_rules_don_t_say()
    {
        Nothing.IsWrong(Crowd.PlayAll(players: 10, days: 30, atOnce: 4, out var tried));
        int kinds = tried.Values.Count(static counts => counts.Done > 0);
        Assert.True(kinds >= 30, $"They only got around to {kinds} kinds of requests.");
    }
}
