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
            foreach (var (i, entry) in file.RootElement.EnumerateArray().Index())
            {
                if (names.Read(path, entry.GetProperty("letter"), $"[{i}].letter", InboxItem.Descriptor, faults) is not InboxItem letter) continue;
                weeks.Add(new(entry.GetProperty("banner").GetString()!, Find("quest_line", "quest_lines"), Find("daily_spin", "daily_spins"), letter));

                ulong Find(string field, string kind) => names.Find(kind, entry.GetProperty(field).GetString()!, $"{path}: [{i}].{field}", faults);
            }
        }
        catch (Exception error) when (error is JsonException or KeyNotFoundException or InvalidOperationException or IOException) { faults.Add($"{path}: {error.Message}"); }
        return weeks;
    }
}
