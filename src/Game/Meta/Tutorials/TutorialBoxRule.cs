using System.Text.Json;

namespace Game.Meta;

/// Finds lessons whose words hang from nothing: they would end before they began.
public sealed class TutorialBoxRule : ContentRule
{
    private const string Address = "world/backend/tutorials.json";

    public override IEnumerable<string> FindFaults(Host host)
    {
        if (host.Part<AssetStore>().Index.Find(Address) is not { } file) yield break;
        using var text = JsonDocument.Parse(file.ReadText());
        foreach (var lesson in text.RootElement.EnumerateArray())
            foreach (var (number, step) in lesson.GetProperty("steps").EnumerateArray().Index())
                foreach (string anchor in (string[])["vertical_anchor", "horizontal_anchor"])
                    if (step.TryGetProperty("message_box", out var box)
                        && (!box.TryGetProperty(anchor, out var at) || $"{at}".EndsWith("_INVALID", StringComparison.Ordinal)))
                        yield return $"content/{Address}: the box of {lesson.GetProperty("id")}, step {number + 1}, wants a {anchor}.";
    }
}
