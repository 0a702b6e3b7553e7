using System.Text.Json;
using Engine;

namespace LocalBackend;

/// An entry of an authored file that is no message.
internal sealed class AuthoredEntry(JsonElement json, string path, string place, ICollection<string> faults)
{
    private readonly HashSet<string> _asked = [];

    public JsonElement? Find(string name)
    {
        _asked.Add(name);
        return json.TryGetProperty(name, out var value) ? value : null;
    }

    public JsonElement this[string name] => Find(name) ?? throw new KeyNotFoundException($"{At(name)} is missing.");
    public string Text(string name) => Find(name)?.GetString() ?? "";
    public int Number(string name) => Find(name)?.GetInt32() ?? 0;
    public float? Share(string name) => Find(name)?.GetSingle();

    /// Where a field stands, for messages.
    public string At(string name) => place.Length > 0 ? $"{place}.{name}" : name;

    /// Once all is read: whatever else is written there changes nothing.
    public void TellUnasked()
    {
        foreach (var written in json.EnumerateObject())
            if (!_asked.Contains(written.Name))
                faults.Add($"{path}: {At(written.Name)} is no field{Spelling.DidYouMean(Spelling.Nearest(written.Name, _asked))}");
    }
}
