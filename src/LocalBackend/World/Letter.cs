using Proto;

namespace LocalBackend;

/// A letter that comes when something has happened: a dungeon won, days played or away, a day of the year, or a clan's week, which brings one of its letters or none.
public sealed record Letter(InboxItem Item, (int Area, int Dungeon)? Won, int DaysSinceStart, int DaysAway, string Day, bool IsOfClansWeek, bool ComesAgain)
{
    public static List<Letter> Read(WorldNames names, ICollection<string> faults) => names.ReadList("backend/letters.json", faults, entry =>
    {
        var when = entry.Part("when");
        var letter = new Letter(entry.Read<InboxItem>("item")!, when.Find("dungeon_completed") is { } dungeon
            ? (dungeon.GetProperty("area_index").GetInt32(), dungeon.GetProperty("dungeon_index").GetInt32()) : null,
            when.Number("days_since_start"), when.Number("days_away"), when.Text("day"),
            when.Find("clans_week")?.GetBoolean() == true, entry.Find("again")?.GetBoolean() == true);
        when.TellUnasked();
        return letter.Item is null ? null : letter;
    });
}
