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
            foreach (var (i, entry) in file.RootElement.EnumerateArray().Index())
            {
                if (names.Read(path, entry.GetProperty("item"), $"[{i}].item", InboxItem.Descriptor, faults) is not InboxItem item) continue;
                var when = entry.GetProperty("when");
                letters.Add(new(item,
                    when.TryGetProperty("dungeon_completed", out var dungeon) ? (dungeon.GetProperty("area_index").GetInt32(), dungeon.GetProperty("dungeon_index").GetInt32()) : null,
                    Number("days_since_start"), Number("days_away"), when.TryGetProperty("day", out var day) ? day.GetString()! : "", entry.TryGetProperty("again", out var again) && again.GetBoolean()));

                int Number(string name) => when.TryGetProperty(name, out var value) ? value.GetInt32() : 0;
            }
        }
        catch (Exception error) when (error is JsonException or KeyNotFoundException or InvalidOperationException or IOException) { faults.Add($"{path}: {error.Message}"); }
        return letters;
    }
}
