/*
 * Answers two requests about players: showing somebody's statistics and reporting somebody. The
 * constructor ties both operations to their handlers. Inspect reads the player's own numbers from
 * the stored documents, but works out those of anybody else from level, diligence and first day,
 * so nothing is kept for them. Both handlers look people up with OtherPeople.Find and refuse a key
 * that it doesn't know.
 */
using Proto;
using Proto.Api.Game;
using Proto.GameData.HomeBase;
using static LocalBackend.Refusal;

namespace LocalBackend;

/// What other players are like, and the player in their eyes.
internal sealed class PlayerStats : Chapter
{
    private readonly OtherPeople _people;
    private readonly Clans _clans;

    public PlayerStats(Session session, OtherPeople people, Clans clans) : base(session)
    {
        (_people, _clans) = (people, clans);
        On(Operations.PlayerInspectStats, Inspect);
        On(Operations.ReportPlayer, Report);
    }

    private PlayerStatsResponse Inspect(PlayerStatsRequest request)
    {
        // An empty key means the player, too, so it never reaches Find.
        if (request.PlayerKey.Length == 0 || request.PlayerKey == Session.PlayerKey)
        {
            // There is one entry for each slot, and it is null where nothing was played. The sums
            // below count such an entry as 0.
            var ever = Progress.SlotProgress.Select(entry => entry.Progress?.GlobalAggregateGameResultStats).ToList();
            return new()
            {
                Level = Inventory.Player.Level, Trophies = Inventory.Player.Trophies, CreatedTimeUnix = Account.TamperLog?.CreatedTime ?? 0,
                LastLoginTime = Now, HeroesUnlocked = Inventory.Heroes.Count,
                CampaignLevelsCompleted = Progress.SlotProgress.SelectMany(entry => entry.Progress?.DungeonAreas ?? []).SelectMany(area => area.Dungeons)
                    .Count(dungeon => dungeon.Completions > 0),
                PlayerIconV2 = Inventory.Player.CurrentIconV2, PlayerIconFrameV2 = Inventory.Player.CurrentIconFrameV2,
                BuildingsOwned = Session.Buildings.Count(),
                TotalEnemiesPopped = ever.Sum(stats => stats?.TotalEnemiesPopped ?? 0),
                TotalSlingshotsFired = ever.Sum(stats => stats?.TotalSlingshotsFired ?? 0),
                StrongestHeroes = { Inventory.Heroes.OrderByDescending(hero => hero.Level).ThenByDescending(hero => hero.StarRank).Take(3)
                    .Select(hero => new PlayerStatsResponse.Types.HeroStats { HeroTypeId = hero.Id, HeroLevel = hero.Level }) },
                ClanInfo = request.AddClanInfo ? _clans.DescribeOwn()?.ClanInfo : null,
            };
        }
        var person = _people.Find(request.PlayerKey) ?? throw new Refusal(Error.InvalidData, "Nobody is called so.");
        // An estimate of four wins a day, weighed by diligence, without walking through the
        // sessions. With diligence 0.5 and 10 days that is 20 wins, from which 560 popped enemies
        // and 660 shots follow below.
        int level = _people.LevelOf(person, Now), wins = (int)(_people.DiligenceOf(person) * 4 * (Calendar.DayOf(Now) - _people.FirstDayOf(person)));
        // Most numbers grow with the level. At level 10 there are 3 + 10 / 3 = 6 heroes, if the
        // game has that many, at most 5 campaign levels and 1 + 10 / 3 = 4 buildings. The shown
        // heroes have the levels 7, 6 and 5, as each place further back costs one level.
        // MaxHeroLevel must be at least 1, or Clamp throws.
        return new()
        {
            Level = level, Trophies = _people.TrophiesOf(person), CreatedTimeUnix = Calendar.StartOfDay(_people.FirstDayOf(person)),
            LastLoginTime = _people.LastLoginOf(person), HeroesUnlocked = Math.Min(3 + level / 3, Math.Max(3, Records.World.Heroes?.Heroes_.Count ?? 0)),
            CampaignLevelsCompleted = Math.Min(level / 2, Records.Modes.Select(entry => Records.NodesBefore(entry.Mode, 99)).FirstOrDefault()),
            PlayerIconV2 = _people.PictureOf(person), PlayerIconFrameV2 = _people.FrameOf(person), BuildingsOwned = Math.Min(12, 1 + level / 3),
            TotalEnemiesPopped = wins * 28L, TotalSlingshotsFired = wins * 33L,
            ClanInfo = request.AddClanInfo && _clans.ClanOf(person) is { } clan ? _clans.Describe(clan) : null,
            StrongestHeroes = { _people.HeroesOf(person)
                .Select((hero, i) => new PlayerStatsResponse.Types.HeroStats { HeroTypeId = hero,
                    HeroLevel = Math.Clamp(level * 3 / 4 - i, 1, Records.MaxHeroLevel) }) },
        };
    }

    private ReportPlayerResponse Report(ReportPlayerRequest request)
    {
        // Only somebody who can be found is noted. OtherPeople.Report passes over a key that it
        // has already and takes no more once its list is full; the answer is the same in these
        // cases.
        Require(_people.Find(request.TargetPlayerId) is not null, Error.InvalidData, "Nobody is called so.");
        _people.Report(request.TargetPlayerId);
        return new();
    }
}
