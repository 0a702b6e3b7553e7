/*
 * Reads the tutorial and reminder files as plain JSON and yields a sentence for each fault.
 * FindFaults takes each lesson twice: NamesIn gathers the element names for CanPointAt, and GapsOf
 * looks for message boxes without a usable anchor.
 */
using System.Text.Json;
using Proto;

namespace Game.Meta;

/// Finds tutorials and reminders that point at what no screen has, where players would wait for ever, and those whose words hang from nothing: they would end
/// before they began.
public sealed class TutorialRule : ContentRule
{
    /// <summary>
    /// A string value that begins so is taken for an element's name, whatever its property is
    /// called.
    /// </summary>
    private const string Start = "ELEMENT_";

    public override IEnumerable<string> FindFaults(Host host)
    {
        foreach (string address in (string[])["world/backend/tutorials.json", "world/backend/reminders.json"])
        {
            // A file that isn't there is skipped, not reported.
            if (host.Part<AssetStore>().Index.Find(address) is not { } file) continue;
            using var text = JsonDocument.Parse(file.ReadText());
            foreach (var lesson in text.RootElement.EnumerateArray())
            {
                // A name used in several steps is reported once for each lesson.
                foreach (string name in NamesIn(lesson).Distinct())
                    if (!CanPointAt(name)) yield return $"content/{address}: {lesson.GetProperty("id")} points at {name}, which no screen has.";
                foreach (string gap in GapsOf(lesson)) yield return $"content/{address}: the box of {lesson.GetProperty("id")}, {gap}.";
            }
        }
    }

    /// <summary>
    /// Steps are counted from 1 in the message. A lesson without steps has no gaps.
    /// </summary>
    private static IEnumerable<string> GapsOf(JsonElement lesson) =>
        from step in lesson.TryGetProperty("steps", out var steps) ? steps.EnumerateArray().Index() : []
        where step.Item.TryGetProperty("message_box", out _)
        from anchor in (string[])["vertical_anchor", "horizontal_anchor"]
        where !step.Item.GetProperty("message_box").TryGetProperty(anchor, out var at) || $"{at}".EndsWith("_INVALID", StringComparison.Ordinal)
        select $"step {step.Index + 1}, wants a {anchor}";

    /// <summary>
    /// An unknown name fails at the lookup; a known one must also pass TutorialHelper.
    /// </summary>
    private static bool CanPointAt(string name) =>
        UiElementIdReflection.Descriptor.EnumTypes[0].FindValueByName(name) is { } known && TutorialHelper.CanPointAt((UIElementId)known.Number);

    /// <summary>
    /// Calls itself for members and items, so names are found at any depth.
    /// </summary>
    private static IEnumerable<string> NamesIn(JsonElement part) => part.ValueKind switch
    {
        JsonValueKind.Object => part.EnumerateObject().SelectMany(member => NamesIn(member.Value)),
        JsonValueKind.Array => part.EnumerateArray().SelectMany(NamesIn),
        JsonValueKind.String when part.GetString()!.StartsWith(Start, StringComparison.Ordinal) => [part.GetString()!],
        _ => [],
    };
}
