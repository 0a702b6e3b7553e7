/*
 * Maps addresses to files by walking the content folder once, in the constructor, and then reading
 * the names and labels found there. `Find` turns a name, an address with or without its extension,
 * or `Atlas[sprite]` into an `AssetFile`; `Explain` words the reason when it can't. Mistakes in
 * the names are collected in `Faults` instead of thrown, so that one bad line doesn't stop the
 * others. Files added after construction aren't seen, and upper and lower case differ.
 */
namespace Engine;

/// What content/ holds, by address. Files named addresses.txt give other names and labels:
///     5e0f3ab1 = heroes/hulda.png
///     label high-res = heroes, rooms/crypt.room
public sealed class ContentIndex
{
    private const string NamesFile = "addresses.txt";
    /// <summary>
    /// Lazy, so that the search, and its message when it fails, happens once however often
    /// `IsThere` is asked.
    /// </summary>
    private static readonly Lazy<string?> Place = new(FindFolder);
    private static readonly Lazy<ContentIndex> Found = new(() => new ContentIndex(Place.Value));

    private readonly Dictionary<string, string> _files = [];          // address -> path
    private readonly Dictionary<string, string> _stems = [];          // address without its extension -> address
    /// <summary>
    /// Folders with a file somewhere below them, without a slash at the end.
    /// </summary>
    private readonly HashSet<string> _folders = [];
    /// <summary>
    /// Name -&gt; address, folder or `Atlas[sprite]`. The last line that gives a name wins.
    /// </summary>
    private readonly Dictionary<string, string> _names = [];
    private readonly Dictionary<string, List<string>> _labels = [];

    public ContentIndex(string? folder)
    {
        Folder = folder;
        // The index stays empty then, and `Find` gives null for every address.
        if (folder is null) return;
        foreach (var path in Directory.EnumerateFiles(folder, "*", SearchOption.AllDirectories))
        {
            var address = Path.GetRelativePath(folder, path).Replace('\\', '/');
            if (address[0] == '.' || address.Contains("/.")) continue;
            _files[address] = path;
            // Where files differ only in their extension, the first one met keeps the stem; the
            // others still have their full address.
            _stems.TryAdd(Stem(address), address);
            // Adds folders from the inside out: `rooms/north/crypt.room` gives `rooms/north`, then
            // `rooms`. A folder that is known already ends the loop, as its parents were added
            // with it.
            for (int slash = address.LastIndexOf('/'); slash > 0 && _folders.Add(address[..slash]);) slash = address.LastIndexOf('/', slash - 1);
        }
        // A second pass, because labels are checked against the complete files and folders.
        foreach (var (address, path) in _files)
            if (address == NamesFile || address.EndsWith("/" + NamesFile)) ReadNames(address, path);
    }

    /// The game's own: beside the program, or in the checkout that the program was built in.
    public static ContentIndex Default => Found.Value;

    /// Without it there is no game. Asking costs nothing.
    public static bool IsThere => Place.Value is not null;

    public string? Folder { get; }
    public IReadOnlyCollection<string> Files => _files.Keys;

    /// Lines of addresses.txt that could not be understood, and names without a file.
    public IEnumerable<string> Faults => _faults.Concat(_names.Where(name => Find(name.Value) is null && !_folders.Contains(name.Value))
        .Select(name => $"{NamesFile}: {name.Key} stands for \"{name.Value}\". {Explain(name.Value)}"));

    private readonly List<string> _faults = [];

    private static string? FindFolder()
    {
        for (var at = new DirectoryInfo(AppContext.BaseDirectory); at is not null; at = at.Parent)
        {
            var candidate = Path.Combine(at.FullName, "content");
            if (Directory.Exists(Path.Combine(candidate, "world"))) return candidate;      // others have folders of this name, too
        }
        EngineConsole.Error($"There is no folder \"content\" beside the program or above {AppContext.BaseDirectory}.");
        return null;
    }

    /// The file behind an address. `extensions` are tried where the address leaves its own out.
    public AssetFile? Find(string address, IReadOnlyList<string>? extensions = null)
    {
        // Replaced before the brackets are split off, so that a name may stand for
        // `Atlas[sprite]`. A plain name for another name isn't followed further.
        if (_names.TryGetValue(address, out var other)) address = other;
        var part = "";
        if (address.EndsWith(']') && address.IndexOf('[') is > 0 and var bracket)
        {
            // In `heroes[hulda]` the bracket is at 6: the part is `hulda`, the address `heroes`.
            // If that is a folder, they become `heroes/hulda` without a part, and the extensions
            // are tried on it below.
            part = address[(bracket + 1)..^1];
            address = address[..bracket];
            if (_names.TryGetValue(address, out other)) address = other;
            // A folder of pictures is an atlas of them.
            if (_folders.Contains(address)) (address, part) = ($"{address}/{part}", "");
        }

        // A full address is taken as it is, even if its extension isn't among `extensions`.
        if (_files.TryGetValue(address, out var path)) return new AssetFile(this, address, path, part);
        foreach (var extension in extensions ?? [])
            if (_files.TryGetValue(address + extension, out path)) return new AssetFile(this, address + extension, path, part);
        // A stem is enough only for a caller that takes any kind of file. Others get null, and
        // `Explain` tells them what kind is there.
        return extensions is null && _stems.TryGetValue(address, out var file) ? new AssetFile(this, file, _files[file], part) : null;
    }

    public IReadOnlyList<string> Labelled(string label) => _labels.GetValueOrDefault(label) ?? [];

    /// Why an address finds nothing, or nothing with one of these `extensions`.
    public string Explain(string address, IReadOnlyList<string>? extensions = null)
    {
        if (address.Length == 0) return "An empty address names no asset.";
        if (Path.IsPathRooted(address) || address.Contains('\\') || address.Split('/').Any(step => step is ".." or "." or ""))
            return $"\"{address}\" is a path, not an address below content/.";
        // Asks again for any kind of file: `heroes/hulda`, wanted as `.txt`, is told to be
        // `heroes/hulda.png`.
        if (extensions is not null && Find(address) is { } other) return $"\"{address}\" is {other.Address}; expected {string.Join(" or ", extensions)}.";
        // At equal distance the earlier list wins: full addresses, then stems, then names.
        var near = Spelling.Nearest(address, _files.Keys.Concat(_stems.Keys).Concat(_names.Keys));
        return $"No asset is called \"{address}\"" + Spelling.DidYouMean(near);
    }

    /// <summary>
    /// Cuts at the first dot of the file's name, not of a folder's: `a.b/c.tar.gz` gives `a.b/c`.
    /// </summary>
    private static string Stem(string address) => address.IndexOf('.', address.LastIndexOf('/') + 1) is > 0 and var dot ? address[..dot] : address;

    private void ReadNames(string address, string path)
    {
        int number = 0;
        foreach (var line in File.ReadLines(path))
        {
            number++;
            if (line.Trim() is not { Length: > 0 } text || text.StartsWith("//")) continue;
            // Split at the first sign, so the value may hold more of them. At 0 there is no name,
            // at -1 no sign; either is a fault, and reading goes on.
            int equals = text.IndexOf('=');
            if (equals <= 0 || text[(equals + 1)..].Trim() is not { Length: > 0 } value)
            {
                _faults.Add($"{address}:{number}: expected \"name = address\" or \"label name = address, address\".");
                continue;
            }
            var name = text[..equals].Trim();
            // `label high-res = heroes, rooms/crypt.room` gives the label `high-res` two targets.
            // In `label = x` the space is trimmed away, so that is a plain name.
            if (!name.StartsWith("label ")) _names[name] = value;
            else AddLabel(name["label ".Length..].Trim(), value.Split(',', StringSplitOptions.TrimEntries), $"{address}:{number}");
        }
    }

    private void AddLabel(string label, string[] targets, string where)
    {
        // Lines with the same label add up, also across files.
        if (!_labels.TryGetValue(label, out var labelled)) _labels[label] = labelled = [];
        // A target must be a full address or a folder: names and stems aren't looked up. A folder
        // brings the files at any depth below it, sorted. The empty target in `a,,b` becomes a
        // fault.
        foreach (var target in targets)
            if (_files.ContainsKey(target)) labelled.Add(target);
            else if (_folders.Contains(target))
                labelled.AddRange(_files.Keys.Where(file =>
                    file.StartsWith(target + "/", StringComparison.Ordinal) && !file.EndsWith("/" + NamesFile, StringComparison.Ordinal))
                    .Order(StringComparer.Ordinal));
            else _faults.Add($"{where}: {Explain(target)}");
    }
}
