/*
 * Searches two JSON content files for string fields that hold times, and reports each distinct
 * value with a part that VendrelNotificationManager.ReadSpan can't read. The scheduler reads its
 * times with the same method, so both agree on what a time is.
 */
using System.Text.Json;

namespace Game.App;

/// A reminder whose time can't be read would never come.
internal sealed class NotificationTimeRule : ContentRule
{
    public override IEnumerable<string> FindFaults(Host host)
    {
        foreach (var (address, field) in ((string, string)[])[("world/local_notifications.json", "offset"), ("world/metagamerules.json", "time_of_day")])
        {
            if (host.Part<AssetStore>().Index.Find(address) is not { } file) continue;
            using var text = JsonDocument.Parse(file.ReadText(), new() { CommentHandling = JsonCommentHandling.Skip });
            // "2|18:00" is split into "2" and "18:00", and one unreadable part is enough for a
            // fault.
            foreach (string time in ValuesOf(text.RootElement, field).Distinct())
                if (time.Split('|').Any(part => VendrelNotificationManager.ReadSpan(part) is null))
                    yield return $"content/{address}: {field} \"{time}\" is no time; expected is one such as \"18:30\".";
        }
    }

    /// <summary>
    /// Goes down through objects and arrays, so the field is found at any depth.
    /// </summary>
    private static IEnumerable<string> ValuesOf(JsonElement part, string field) => part.ValueKind switch
    {
        JsonValueKind.Object => part.EnumerateObject().SelectMany(member =>
            member.NameEquals(field) && member.Value.ValueKind == JsonValueKind.String ? [member.Value.GetString()!] : ValuesOf(member.Value, field)),
        JsonValueKind.Array => part.EnumerateArray().SelectMany(entry => ValuesOf(entry, field)),
        _ => [],
    };
}
