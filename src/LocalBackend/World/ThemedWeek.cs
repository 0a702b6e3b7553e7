using System.Globalization;
using System.Text.Json;
using Google.Protobuf;
using Proto;

namespace LocalBackend;

/// A week with a theme: its board on the page of events, who tells a story in the town, the wheel that turns, and the letter that says so.
public sealed record ThemedWeek(string Banner, ulong QuestLine, ulong DailySpin, InboxItem Letter)
{
    public static List<ThemedWeek> Read(string path, ICollection<string> faults)
    {
        var weeks = new List<ThemedWeek>();
        if (!File.Exists(path)) return weeks;
        try
        {
            using var file = JsonDocument.Parse(File.ReadAllText(path));
            foreach (var entry in file.RootElement.EnumerateArray())
                weeks.Add(new(entry.GetProperty("banner").GetString()!, Id(entry, "quest_line"), Id(entry, "daily_spin"), JsonParser.Default.Parse<InboxItem>(entry.GetProperty("letter").GetRawText())));
        }
        catch (Exception error) when (error is JsonException or KeyNotFoundException or InvalidOperationException or FormatException or InvalidProtocolBufferException or InvalidJsonException or IOException) { faults.Add($"{path}: {error.Message}"); }
        return weeks;

        static ulong Id(JsonElement entry, string name) => ulong.Parse(entry.GetProperty(name).GetString()!, CultureInfo.InvariantCulture);
    }
}
