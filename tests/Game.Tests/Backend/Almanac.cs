/*
 * Simulates a player who logs in once a day and prints what each day shows as a Markdown table.
 * Print prepares the player, then alternates between a login, which brings quests and banners up
 * to date, and a wait of 24 hours. NamesOf reads the quests from the inventory after that login,
 * and NameOf turns the source path of a record into readable words.
 */
using System.Globalization;
using System.Text;
using Proto.GameData.Quests;
using Proto.GameData.SeasonPass;
using Proto.Player.PlayerHomeBase;

/// What somebody who comes back every day meets: a table for those who fill the calendar. By hand: `dotnet Game.Tests.dll days 35`.
internal static class Almanac
{
    private const ulong WoodPile = 9002, NoticeBoard = 9006;

    public static string Print(int days, int level = 15)
    {
        var player = new BackendPlayer();
        player.Inventory.Player.Level = level;
        foreach (ulong building in new[] { WoodPile, NoticeBoard })
            player.Documents.State.SnapshotUpdate.HomeBase.Cities[0].CityElements.Add(new CityElement { ObjectId = building, Uid = (uint)building,
                State = CityElementState.Idle });
        player.Wait(1);
        player.Login();
        var rules = BackendPlayer.Records.World.QuestConfig.Single();
        var table = new StringBuilder("| Day | Quests | Those of the week | Boards | Season |\n|---|---|---|---|---|\n");
        // The wait belongs to the loop header, so each login falls on the same hour, one day
        // later.
        for (int day = 0; day < days; day++, player.Wait(24))
        {
            var (now, shown) = (player.GetUtcNow(), player.Login().ClientState.SnapshotUpdate);
            // Weekly quests are printed on the first row and on Mondays only. An empty cell means
            // that nothing new was due.
            string week = day == 0 || now.DayOfWeek == DayOfWeek.Monday ? NamesOf(player, rules.WeeklyQuests) : "";
            // The snapshot may also hold banners that start later, and these are left out.
            var boards = shown.AdBanners.AdBanners_.Where(banner => banner.TimeValidity.From.Seconds <= now.ToUnixTimeSeconds())
                .Select(banner => banner.Id.Replace('_', ' '));
            string season = day == 0 || now.Day == 1 ? NameOf(BackendPlayer.Records.SeasonAt(now.ToUnixTimeSeconds())!.Season.SeasonPassId) : "";
            table.AppendLine(CultureInfo.InvariantCulture,
                $"| {now:ddd d MMM} | {NamesOf(player, rules.DailyQuests)} | {week} | {string.Join(", ", boards)} | {season} |");
        }
        return table.ToString();
    }

    private static string NamesOf(BackendPlayer player, ulong group) =>
        string.Join(", ", player.Inventory.QuestGroupProgress.Single(progress => progress.Id == group).Quests.Select(quest => NameOf(quest.Id)));

    /// As its file is called, without the words that all of them have.
    private static string NameOf(ulong id)
    {
        // An id may belong to a quest or a season pass. One that is neither gives an empty name.
        string source = (BackendPlayer.Records.Find<QuestDefinition>(id)?.Header ?? BackendPlayer.Records.Find<SeasonPass>(id)?.Header)?.Source ?? "";
        // A file DailyOpenChests.asset becomes "daily open chests" here and "open chests" below,
        // where the first word is cut off.
        string name = string.Concat(Path.GetFileNameWithoutExtension(source)
            .Select((letter, i) => char.IsUpper(letter) && i > 0 ? $" {char.ToLowerInvariant(letter)}" : $"{char.ToLowerInvariant(letter)}"));
        return name.StartsWith("daily ", StringComparison.Ordinal) || name.StartsWith("weekly ", StringComparison.Ordinal)
            ? name[(name.IndexOf(' ') + 1)..] : name;
    }
}
