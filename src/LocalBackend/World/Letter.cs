using System.Text.Json;
using Proto;

namespace LocalBackend;

/// A letter that comes when something has happened: a dungeon won, days played or away, a day of the year.
public sealed record Letter(InboxItem Item, (int Area, int Dungeon)? Won, int DaysSinceStart, int DaysAway, string Day, bool ComesAgain)
{
    public static List<Letter> Read(WorldNames names, ICollection<string> faults)
    {
        string path = names.PathOf("backend/letters.json");
        var letters = new List<Letter>();
        if (!File.Exists(path)) return letters;
        try
        {
            using var file = JsonDocument.Parse(File.ReadAllText(path));
            foreach (var (i, json) in file.RootElement.EnumerateArray().Index())
            {
                var entry = new AuthoredEntry(json, path, $"[{i}]", faults);
                var when = new AuthoredEntry(entry["when"], path, entry.At("when"), faults);
                var letter = new Letter(new(), when.Find("dungeon_completed") is { } dungeon
                    ? (dungeon.GetProperty("area_index").GetInt32(), dungeon.GetProperty("dungeon_index").GetInt32()) : null,
                    when.Number("days_since_start"), when.Number("days_away"), when.Text("day"), entry.Find("again")?.GetBoolean() == true);
                if (names.Read(path, entry["item"], entry.At("item"), InboxItem.Descriptor, faults) is InboxItem item) letters.Add(letter with { Item = item });
                when.TellUnasked();
                entry.TellUnasked();
            }
        }
        catch (Exception error) when (error is JsonException or KeyNotFoundException or InvalidOperationException
            or IOException) { faults.Add($"{path}: {error.Message}"); }
        return letters;
    }
}
