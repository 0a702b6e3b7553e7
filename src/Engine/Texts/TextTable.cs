using System.Text;

namespace Engine;

/// The entries of one table in one language, from content/texts/LANGUAGE/TABLE.texts:
///     ui:ok = OK
///     ui:waves_left = {count} {count:wave|waves} left
/// What follows a line "// Not to translate", up to the next comment, is the same in all languages or shown by nobody.
public sealed class TextTable : EngineObject
{
    private readonly Dictionary<string, TextFormat> _byKey = [];
    private readonly Dictionary<long, string> _keys = [];
    private readonly List<string> _toTranslate = [];

    internal TextTable(string file, string text)
    {
        File = file;
        Name = Path.GetFileNameWithoutExtension(file);
        var faults = new List<string>();
        string language = Path.GetFileName(Path.GetDirectoryName(file)) ?? "";
        int number = 0;
        bool isToTranslate = true;
        foreach (var raw in text.Split('\n'))
        {
            number++;
            var line = raw.Trim();
            if (line.StartsWith("//")) isToTranslate = !line.StartsWith("// Not to translate");
            if (line.Length == 0 || line.StartsWith("//")) continue;
            int equals = (line + " ").IndexOf(" = ", StringComparison.Ordinal);
            if (equals <= 0)
            {
                faults.Add($"content/{file}:{number}: expected \"key = text\", not \"{line}\".");
                continue;
            }
            var key = line[..equals].TrimEnd();
            var format = new TextFormat(Unescape(line[Math.Min(line.Length, equals + 3)..].Trim()), language);
            if (format.Fault is { } fault) faults.Add($"content/{file}:{number}: {key}: {fault}");
            if (isToTranslate) _toTranslate.Add(key);
            if (!_byKey.TryAdd(key, format)) faults.Add($"content/{file}:{number}: {key} stands here for the second time.");
            if (!_keys.TryAdd(NumberOf(key), key) && _keys[NumberOf(key)] != key)
                faults.Add($"content/{file}:{number}: {key} and {_keys[NumberOf(key)]} have one number; rename one.");
        }
        if (faults.Count > 0) throw new AssetException(string.Join(Environment.NewLine, faults));
    }

    public override string Name { get; set; }
    public string File { get; }
    public IReadOnlyCollection<string> Keys => _byKey.Keys;
    internal IReadOnlyList<string> ToTranslate => _toTranslate;

    internal TextFormat? Find(string key) => _byKey.GetValueOrDefault(key);

    /// The key that has this number, in any language.
    public string? KeyOf(long number) => _keys.GetValueOrDefault(number);

    /// The number of an entry follows from its key, so nobody has to keep a list. Never below 1.
    public static long NumberOf(string key)
    {
        ulong hash = 14695981039346656037;
        foreach (byte letter in Encoding.UTF8.GetBytes(key)) hash = (hash ^ letter) * 1099511628211;
        return (long)(hash >> 1) | 1;
    }

    private static string Unescape(string text) => text.Contains('\\') ? text.Replace("\\\\", "\u0001").Replace("\\n", "\n").Replace('\u0001', '\\') : text;
}

internal sealed class TextTableLoader() : AssetLoader<TextTable>(".texts")
{
    protected override object Read(AssetFile file) => new TextTable(file.Address, file.ReadText());
}
