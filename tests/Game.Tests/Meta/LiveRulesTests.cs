/*
 * Tests rules read through the player's meta game tools: the trophy road, days since the account
 * began, the daily bonus calendar and clan ranks. World rules are set in the arrange callback,
 * before the services exist; the season, trophies and creation time are changed on the live
 * player.
 */
using Proto;
using Proto.Config;
using TrophyItem = Proto.Config.TrophyProgress.Types.Item;

/// What waits for the player: trophies, days, and what others in the clan may do.
[Collection("Player")]
public class LiveRulesTests
{
    [Theory]
    [InlineData(50, 0.5f, 3, 100, false)]           // before the first milestone
    [InlineData(160, 0.4f, 3, 250, false)]
    [InlineData(250, 1, 3, 250, true)]
    public void The_trophy_bar_runs_from_milestone_to_milestone(int trophies, float share, int steps, uint next, bool isDone)
    {
        using var player = new MadeUpPlayer();
        var road = player.Player.GameConfiguration.CurrentSeason = new() { TrophyProgress = new TrophyProgress() };
        uint[] required = [20, 60, 100, 150, 200, 250];
        // The milestones are items 2 and 5, at 100 and 250 trophies. With 160 the bar stands at
        // (160 - 100) / (250 - 100) = 0.4, and three items lie on that stretch. Before the first
        // milestone it starts from 0.
        for (uint i = 0; i < required.Length; i++)
            road.TrophyProgress.Items.Add(new TrophyItem { Id = i + 1, RequiredTrophies = required[i], Milestone = i is 2 or 5 });
        (player.Inventory.Player.Trophies, player.Inventory.Player.MaxTrophies) = (trophies, trophies);
        player.Inventory.ConsumedTrophyRewardIds.Add(1);

        player.Meta.GetTrophyProgressBetweenMilestones(out var milestone, out float now, out _, out int gradations, out bool completed);
        Assert.Equal((share, steps, next, isDone), (MathF.Round(now, 4), gradations, milestone.RequiredTrophies, completed));
        // One is taken off for the reward consumed above: 160 trophies reach four items, so three
        // are left to collect.
        Assert.Equal(required.Count(needed => needed <= trophies) - 1, player.Meta.UncollectedTrophyRewardsCount());
    }

    [Fact]
    public void Days_begin_at_the_players_own_midnight()
    {
        using var player = new MadeUpPlayer();
        // Integer division cuts off the time of day. The day count is the number of midnights
        // since creation, so one minute before midnight already gives 1 and a creation time in the
        // future goes negative.
        long midnight = player.Now / 86400 * 86400;
        player.Player.CreateTimeUtc = midnight - 60;
        Assert.Equal(1, player.Meta.GetPlayerEpochDays());
        player.Player.CreateTimeUtc = midnight;
        Assert.Equal(0, player.Meta.GetPlayerEpochDays());
        player.Player.CreateTimeUtc = midnight + 86400;
        Assert.Equal(-1, player.Meta.GetPlayerEpochDays());
    }

    [Fact]
    public void The_calendar_ends_with_its_last_reward()
    {
        using var player = new MadeUpPlayer(made => made.World.DailyBonusCalendar = new()
        {
            Bonuses = { new DailyBonusCalendar.Types.DailyBonus { DayIndex = 0, Collectable = new() },
                new DailyBonusCalendar.Types.DailyBonus { DayIndex = 1, Collectable = new() }, new DailyBonusCalendar.Types.DailyBonus { DayIndex = 2 } },
        });
        player.Player.CreateTimeUtc = player.Now;
        player.Meta.GetTodayBonusCalendar(out var today, out var tomorrow);
        Assert.Equal((0u, 1u), (today!.DayIndex, tomorrow!.DayIndex));
        // Day 2 has no collectable and so does not count. Five days on, today stays at the last
        // reward, day 1, and there is no tomorrow.
        player.Player.CreateTimeUtc -= 5 * 86400;
        player.Meta.GetTodayBonusCalendar(out today, out tomorrow);
        Assert.Equal((1u, true), (today!.DayIndex, tomorrow is null));
    }

    [Fact]
    public void Members_rise_up_to_their_promoter()
    {
        using var player = new MadeUpPlayer(made => made.World.ClanRules = new()
        {
            ClanHierarchy = { ClanMemberRole.Novice, ClanMemberRole.Member, ClanMemberRole.Elder, ClanMemberRole.CoLeader, ClanMemberRole.Leader },
            RoleDefinitions = { new ClanRules.Types.RoleDefinition { Role = ClanMemberRole.Leader, CanKick = { ClanMemberRole.Member } } },
        });
        var rules = player.Meta;
        // The hierarchy runs from lowest to highest. Promotion offers the ranks above the member
        // up to and including the promoter's own, so an Elder has nothing to offer another Elder.
        Assert.Equal([ClanMemberRole.Elder, ClanMemberRole.CoLeader], rules.GetPromotionRoles(ClanMemberRole.Member, ClanMemberRole.CoLeader));
        Assert.Empty(rules.GetPromotionRoles(ClanMemberRole.Elder, ClanMemberRole.Elder));
        Assert.Equal([ClanMemberRole.Novice, ClanMemberRole.Member], rules.GetDemotionRoles(ClanMemberRole.Elder, ClanMemberRole.Leader));
        Assert.True(rules.CanKickMember(ClanMemberRole.Leader, ClanMemberRole.Member));
        // CoLeader has no role definition here, and without one nobody can be kicked.
        Assert.False(rules.CanKickMember(ClanMemberRole.CoLeader, ClanMemberRole.Member));
    }
}
