using System.Text.Json;
using Proto;

namespace LocalBackend;

/// Something that goes better for a while: during a themed week, called after its board, or on days such as "12-24" to "12-26", which come back every year.
public sealed record DatedModifier(string Week, string From, string Until, Modifier Modifier)
{
    public static List<DatedModifier> Read(WorldNames names, ICollection<string> faults)
    {
        string path = names.PathOf("backend/modifiers.json");
        var modifiers = new List<DatedModifier>();
        if (!File.Exists(path)) return modifiers;
        try
        {
            using var file = JsonDocument.Parse(File.ReadAllText(path));
            foreach (var (i, entry) in file.RootElement.EnumerateArray().Index())
                if (names.Read(path, entry.GetProperty("modifier"), $"[{i}].modifier", Modifier.Descriptor, faults) is Modifier modifier)
                    modifiers.Add(new(Text(entry, "week"), Text(entry, "from"), Text(entry, "until"), modifier));
        }
        catch (Exception error) when (error is JsonException or KeyNotFoundException or InvalidOperationException
            or IOException) { faults.Add($"{path}: {error.Message}"); }
        return modifiers;

        static string Text(JsonElement entry, string name) => entry.TryGetProperty(name, out var value) ? value.GetString() ?? "" : "";
    }
}
