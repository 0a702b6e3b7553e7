using System.Text.Json;
using Engine;
using Google.Protobuf;

namespace LocalBackend;

/// An entry of an authored file that is no message.
internal sealed class AuthoredEntry(WorldNames names, JsonElement json, string path, string place, ICollection<string> faults)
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

    /// None when it can't be read.
    public T? Read<T>(string name) where T : class, IMessage<T>, new() => names.Read(path, this[name], At(name), new T().Descriptor, faults) as T;

    /// The number of a record that is called by its file.
    public ulong Record(string name, string kind) => names.Find(kind, this[name].GetString()!, $"{path}: {At(name)}", faults);

    public AuthoredEntry Part(string name) => new(names, this[name], path, At(name), faults);

    /// Without a name, the entry is the list.
    public IEnumerable<AuthoredEntry> List(string name = "") => (name.Length > 0 ? this[name] : json).EnumerateArray()
        .Select((entry, i) => new AuthoredEntry(names, entry, path, $"{(name.Length > 0 ? At(name) : "")}[{i}]", faults));

    /// Once all is read: whatever else is written there changes nothing.
    public void TellUnasked()
    {
        if (json.ValueKind != JsonValueKind.Object) return;
        foreach (var written in json.EnumerateObject())
            if (!_asked.Contains(written.Name))
                faults.Add($"{path}: {At(written.Name)} is no field{Spelling.DidYouMean(Spelling.Nearest(written.Name, _asked))}");
    }

    private string At(string name) => place.Length > 0 ? $"{place}.{name}" : name;
}
