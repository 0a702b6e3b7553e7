using Economy;
using Proto;

namespace Balance;

/// What weeks of playing every day bring, as a table by day: how strong the team is, by how many levels the next dungeon's foes are raised, and what is left of
/// each currency.
internal static class Days
{
    private const int LongWait = 14;      // days

    private static readonly (string Title, string Currency)[] Purses = [("gold", "Gold"), ("lessons", "HeroExperience"), ("gems", "Gem"), ("energy", "Energy"),
        ("tokens", "ClanToken"), ("wood", "Wood"), ("metal", "Metal"), ("honey", "Honey")];

    public static void Run(int minutesADay, int days, int seed, string? folder)
    {
        var player = new Everyday(minutesADay, seed);
        Console.WriteLine($"\n{minutesADay} minutes a day\n"
            + $"day level heroes  team / foes  trophies {string.Concat(Purses.Select(purse => $"{purse.Title,8}"))}  essences  cards  team");
        while (player.Day < days)
        {
            player.PlayDay();
            string next = player.NextDungeon is { } dungeon ? $"{dungeon.Difficulty?.EnemyFractionalLevelAdd ?? 0:0.0}" : "-";
            Console.WriteLine($"{player.Day,3} {player.Level,5} {player.Heroes,6} {player.Strength,6:0.0} / {next,-4} {player.Trophies,9} "
                + string.Concat(Purses.Select(purse => $"{player.Held(Named(purse.Currency)),8}")) + $"{player.Essences,10} {player.SpareCards,6}  {player.Describe(),-40} "
                + string.Join(", ", player.News.Where(news => news.Day == player.Day).Select(news => news.What)));
        }
        Console.WriteLine($"""
            dungeons won on days {string.Join(", ", player.DungeonDays)}
            tries that each took {string.Join(", ", player.Tries)}
            stars left in them: {player.StarsLeft}
            longest wait for a dungeon: {LongestWait(player.DungeonDays, player.NextDungeon is null ? 0 : days)}
            longest wait for a step of the team: {LongestWait(player.TeamDays, days)}
            steps of powers on days {string.Join(", ", player.PowerDays)}
            seasons by their last morning: {string.Join("; ", player.Seasons)}
            """);
        foreach (var (who, grown) in player.Improved.Where(entry => player.IsInUse(entry.Key)))
            if (LongestWait(grown, days) is { Days: > LongWait } wait)
                Console.WriteLine($"{player.NameOf(who)} could not be improved for {wait}, {grown.Count - 1} times in all");
        if (folder is null) return;
        player.Save(folder);
        Console.WriteLine($"played on with --data {folder} --date {player.Date:yyyy-MM-dd}");
    }

    /// Up to the last day, if nothing comes any more.
    private static Wait LongestWait(IReadOnlyCollection<int> moments, int days) =>
        moments.Append(days).Zip(moments.Prepend(0), (next, last) => new Wait(next - last, last)).MaxBy(wait => wait.Days)!;

    private sealed record Wait(int Days, int Since)
    {
        public override string ToString() => $"{Days} days from day {Since}";
    }

    private static ulong Named(string currency) => BackendPlayer.Records.ValuesOf(Proto.GameData.GameDataEnums.Types.EnumType.Currency)
        .First(value => value.Name == currency).Id;
}
