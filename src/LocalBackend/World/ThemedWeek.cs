using System.Text.Json;
using Proto;

namespace LocalBackend;

/// A week with a theme: its board on the page of events, who tells a story in the town, the wheel that turns, and the letter that says so.
/// Who knows the story hears how it went on; `SequelLetter` says what is different in the letter then.
public sealed record ThemedWeek(string Banner, ulong QuestLine, ulong Sequel, ulong DailySpin, InboxItem Letter, InboxItem SequelLetter)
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
                var week = new ThemedWeek(entry["banner"].GetString()!, Find("quest_line", "quest_lines"), Find("sequel", "quest_lines"),
                    Find("daily_spin", "daily_spins"), new(), new());
                if (Letter("letter") is { } letter && Letter("sequel_letter") is { } sequel) weeks.Add(week with { Letter = letter, SequelLetter = sequel });
                entry.TellUnasked();

                InboxItem? Letter(string field) => names.Read(path, entry[field], entry.At(field), InboxItem.Descriptor, faults) as InboxItem;
                ulong Find(string field, string kind) => names.Find(kind, entry[field].GetString()!, $"{path}: {entry.At(field)}", faults);
            }
        }
        catch (Exception error) when (error is JsonException or KeyNotFoundException or InvalidOperationException
            or IOException) { faults.Add($"{path}: {error.Message}"); }
        return weeks;
    }
}
