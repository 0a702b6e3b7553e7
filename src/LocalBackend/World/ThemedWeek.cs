using Proto;

namespace LocalBackend;

/// A week with a theme: its board on the page of events, who tells a story in the town, the wheel that turns, and the letter that says so.
/// Who knows the story hears how it went on; `SequelLetter` says what is different in the letter then.
public sealed record ThemedWeek(string Banner, ulong QuestLine, ulong Sequel, ulong DailySpin, InboxItem Letter, InboxItem SequelLetter)
{
    public static List<ThemedWeek> Read(WorldNames names, ICollection<string> faults) => names.ReadList("backend/themed_weeks.json", faults, static entry =>
    {
        var week = new ThemedWeek(entry["banner"].GetString()!, entry.Record("quest_line", "quest_lines"), entry.Record("sequel", "quest_lines"),
            entry.Record("daily_spin", "daily_spins"), entry.Read<InboxItem>("letter")!, entry.Read<InboxItem>("sequel_letter")!);
        return week is { Letter: null } or { SequelLetter: null } ? null : week;
    });

    /// They take turns for ever.
    public static ThemedWeek? Of(long week, IReadOnlyList<ThemedWeek> all) => all.Count > 0 ? all[(int)(week % all.Count)] : null;

    /// From today on, the first day on which the week with this banner is on.
    public static DateTime? DateOf(string banner, string world, DateTime today)
    {
        var all = Read(new WorldNames(world), []);
        long day = (today - DateTime.UnixEpoch).Days, week = Calendar.WeekOf(day);
        for (int i = 0; i < all.Count; i++)
            if (Of(week + i, all)!.Banner == banner) return DateTime.UnixEpoch.AddDays(Math.Max(day, Calendar.FirstDayOf(week + i)));
        return null;
    }
}
