/*
 * Reads which names exist and what numbers they have, from the files under export and the tables
 * of texts. `Known` is the way in: it chooses between `ReadValues` for a list of values and
 * `ReadRecords` for a folder, and keeps the result in `_known`. Both get their numbers through
 * `IdOf`, and both treat a file that is no JSON as one without numbers. `FreeNumberBeside` builds
 * on `Known` to propose ids, while `ReadTables` maps the keys of texts to their tables.
 */
using System.Globalization;
using System.Text.Json;
using System.Text.RegularExpressions;
using Google.Protobuf.Reflection;
using Proto.Vantor;

namespace LocalBackend;

/// The names there are. Each list is read when the first of its names comes up.
public sealed partial class WorldNames
{
    /// All numbers of a kind, by their names. Records without one have 0.
    public IReadOnlyDictionary<string, ulong> Known(string kind)
    {
        // An empty kind stands for all records below export, with names such as hats/red; for a
        // kind of its own the same record is just red.
        if (_known.TryGetValue(kind, out var known)) return known;
        string path = Path.Combine(folder, "export", kind);
        return _known[kind] = File.Exists(path + ".json") ? ReadValues(path + ".json") : ReadRecords(path, kind.Length == 0);
    }

    private static bool IsRecord(MessageDescriptor type) => type.FindFieldByName("header")?.MessageType == AssetHeader.Descriptor;

    /// The next number after those of a record's folder. Each file that asks gets another.
    internal ulong FreeNumberBeside(string path)
    {
        // The number offered before is returned again, so a file's message stays the same if it is
        // asked for twice.
        if (_offered.TryGetValue(path, out ulong number)) return number;
        var numbers = Known("").Values.Concat(_offered.Values).ToHashSet();
        // `Max` throws on an empty sequence, so `path` must lie in a folder below export that has
        // records. If its highest number is 102 and 103 is taken elsewhere, the first file gets
        // 104 and the next one 105.
        number = Known(Path.GetRelativePath(Path.Combine(folder, "export"), Path.GetDirectoryName(path)!).Replace('\\', '/')).Values.Max();
        do number++;
        while (numbers.Contains(number));
        return _offered[path] = number;
    }

    private static Dictionary<string, ulong> ReadRecords(string folder, bool withFolders)
    {
        var records = new Dictionary<string, ulong>();
        if (!Directory.Exists(folder)) return records;
        foreach (string path in Directory.EnumerateFiles(folder, "*.json", withFolders ? SearchOption.AllDirectories : SearchOption.TopDirectoryOnly))
        {
            using var record = Open(path);
            // A record whose number can't be read stays in the list with 0, so that its name is
            // still known.
            records[Path.ChangeExtension(Path.GetRelativePath(folder, path), null).Replace('\\', '/')] = record is null ? 0 : IdOf(record.RootElement) ?? 0;
        }
        return records;
    }

    private static Dictionary<string, ulong> ReadValues(string path)
    {
        var values = new Dictionary<string, ulong>();
        using var enumeration = Open(path);
        if (enumeration?.RootElement.TryGetProperty("entries", out var entries) != true) return values;
        // Unlike records, values without a number are left out. If a name comes twice, the first
        // one counts.
        foreach (var value in entries.EnumerateArray())
            if (value.TryGetProperty("name", out var name) && IdOf(value) is { } id) values.TryAdd(InSmallLetters(name.ToString()), id);
        return values;
    }

    /// A record's number stands at its top, or in a header as messages have it.
    private static ulong? IdOf(JsonElement record) =>
        NumberIn(record) ?? (record.ValueKind == JsonValueKind.Object && record.TryGetProperty("header", out var header) ? NumberIn(header) : null);

    /// <summary>
    /// Both 42 and "42" are numbers; signs, spaces and fractions make it null.
    /// </summary>
    private static ulong? NumberIn(JsonElement entry) =>
        entry.ValueKind == JsonValueKind.Object && entry.TryGetProperty("id", out var id)
            && ulong.TryParse(id.ToString(), NumberStyles.None, CultureInfo.InvariantCulture, out ulong number) ? number : null;

    /// What is no JSON is told by whoever reads the file itself.
    private static JsonDocument? Open(string path)
    {
        // Only broken JSON is caught; a file that can't be opened still throws.
        try { return Parse(path); }
        catch (JsonException) { return null; }
    }

    private static JsonDocument Parse(string path)
    {
        using var file = File.OpenRead(path);
        return JsonDocument.Parse(file);
    }

    /// The files that say which texts there are.
    internal static IEnumerable<string> TextsBeside(string folder) =>
        Path.Combine(folder, "..", "texts") is var texts && Directory.Exists(texts)
            ? Directory.EnumerateFiles(Path.Combine(texts, "en"), "*.texts").Append(Path.Combine(texts, "languages.setup")).Where(File.Exists) : [];

    private static Dictionary<string, Table> ReadTables(string folder)
    {
        var tables = new Dictionary<string, Table>();
        var files = TextsBeside(folder).ToDictionary(path => Path.GetFileNameWithoutExtension(path));
        // Without languages.setup no table has a number, so there is nothing to map.
        if (!files.TryGetValue("languages", out var setup)) return tables;
        foreach (Match line in TableLine().Matches(File.ReadAllText(setup)))
        {
            var table = new Table(line.Groups[1].Value, int.Parse(line.Groups[2].Value, CultureInfo.InvariantCulture));
            if (!files.TryGetValue(table.Name, out var file)) continue;
            // The key is what stands before the first " =": the line "play = Go" gives play. Lines
            // that start with // are skipped, and a key found in two tables belongs to the one
            // that languages.setup names first.
            foreach (string entry in File.ReadLines(file))
                if (!entry.StartsWith("//", StringComparison.Ordinal) && entry.IndexOf(" =", StringComparison.Ordinal) is > 0 and var end)
                    tables.TryAdd(entry[..end].Trim(), table);
        }
        return tables;
    }

    [GeneratedRegex(@"- Name = (\w+),.* Id = (\d+)")]
    private static partial Regex TableLine();

    /// "HoneyCake" is honey_cake.
    private static string InSmallLetters(string name) =>
        string.Concat(name.Select((letter, i) => char.IsUpper(letter) ? (i > 0 ? "_" : "") + char.ToLowerInvariant(letter) : letter.ToString()));
}
