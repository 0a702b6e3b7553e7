using System.Text.Json;
using Proto;

namespace LocalBackend;

/// A week with a theme: its board on the page of events, who tells a story in the town, the wheel that turns, and the letter that says so.
public sealed record ThemedWeek(string Banner, ulong QuestLine, ulong DailySpin, InboxItem Letter)
{
    public static List<ThemedWeek> Read(WorldNames names, ICollection<string> faults)
    {
        string path = names.PathOf("backend/themed_weeks.json");
        var weeks = new List<ThemedWeek>();
        if (!File.Exists(path)) return weeks;
        try
        {
            using var file = JsonDocument.Parse(File.ReadAllText(path));
            foreach (var (i, json) in file.RootElement.EnumerateArray().Index())
            {
                var entry = new AuthoredEntry(json, path, $"[{i}]", faults);
                var week = new ThemedWeek(entry["banner"].GetString()!, Find("quest_line", "quest_lines"), Find("daily_spin", "daily_spins"), new());
                if (names.Read(path, entry["letter"], entry.At("letter"), InboxItem.Descriptor, faults) is InboxItem letter) weeks.Add(week with { Letter = letter });
                entry.TellUnasked();

                ulong Find(string field, string kind) => names.Find(kind, entry[field].GetString()!, $"{path}: {entry.At(field)}", faults);
            }
        }
        catch (Exception error) when (error is JsonException or KeyNotFoundException or InvalidOperationException or IOException) { faults.Add($"{path}: {error.Message}"); }
        return weeks;
    }
}
