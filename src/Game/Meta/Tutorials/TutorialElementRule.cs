using System.Text.Json;
using Proto;

namespace Game.Meta;

/// Finds tutorials and reminders that point at what no screen has: players would wait there for ever.
public sealed class TutorialElementRule : ContentRule
{
    private const string Start = "ELEMENT_";

    public override IEnumerable<string> FindFaults(Host host)
    {
        foreach (string address in (string[])["world/backend/tutorials.json", "world/backend/reminders.json"])
        {
            if (host.Part<AssetStore>().Index.Find(address) is not { } file) continue;
            using var text = JsonDocument.Parse(file.ReadText());
            foreach (var lesson in text.RootElement.EnumerateArray())
                foreach (string name in NamesIn(lesson).Distinct())
                    if (!CanPointAt(name)) yield return $"content/{address}: {lesson.GetProperty("id")} points at {name}, which no screen has.";
        }
    }

    private static bool CanPointAt(string name) =>
        UiElementIdReflection.Descriptor.EnumTypes[0].FindValueByName(name) is { } known && TutorialHelper.CanPointAt((UIElementId)known.Number);

    private static IEnumerable<string> NamesIn(JsonElement part) => part.ValueKind switch
    {
        JsonValueKind.Object => part.EnumerateObject().SelectMany(member => NamesIn(member.Value)),
        JsonValueKind.Array => part.EnumerateArray().SelectMany(NamesIn),
        JsonValueKind.String when part.GetString()!.StartsWith(Start, StringComparison.Ordinal) => [part.GetString()!],
        _ => [],
    };
}
