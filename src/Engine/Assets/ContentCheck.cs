using System.Text.Json;

namespace Engine;

/// Loads every authored file and applies every rule about them. Run by hand (`./play check`) and by the tests.
public static class ContentCheck
{
    /// What is wrong, each with its file. The host needs the loaders that the game has.
    public static List<string> FindFaults(Host host)
    {
        using var written = new WrittenMembers();
        var store = host.Part<AssetStore>();
        string[] files = [.. store.Index.Files.Order(StringComparer.Ordinal)];
        // Whatever names something in these would look wrong, too: they are told alone.
        var unreadable = files.SelectMany(address => FaultsInData(store.Index.Find(address)!)).ToList();
        if (unreadable.Count > 0) return unreadable;

        var faults = store.Index.Faults.Concat(files.SelectMany(address => Load(store, address)))
            .Concat(ClassNames.All<ContentRule>().OrderBy(static rule => rule.IsLast).SelectMany(rule => rule.FindFaults(host)))
            .SelectMany(static fault => fault.Split(Environment.NewLine)).Distinct().ToList();
        // Who needs a file that fails tells its fault once more.
        return faults.FindAll(fault => !faults.Exists(cause => cause.Length < fault.Length && fault.EndsWith(cause, StringComparison.Ordinal)));
    }

    /// Those of its words, not yet of what they mean.
    private static IEnumerable<string> FaultsInData(AssetFile file)
    {
        AssetHandle? names = file.Address.EndsWith(".texts") ? Assets.LoadNow<TextTable>(file.Address)
            : file.Address.EndsWith(".bank") ? Assets.LoadNow<SoundBank>(file.Address) : null;
        if (names is { Error: not null }) return names.Faults;
        if (!file.Address.EndsWith(".json")) return [];
        bool isPlain = file.Address.StartsWith("world/");      // the backend's data have no comments
        try
        {
            JsonDocument.Parse(File.ReadAllBytes(file.Path), new()
            {
                AllowTrailingCommas = !isPlain, CommentHandling = isPlain ? JsonCommentHandling.Disallow : JsonCommentHandling.Skip,
            }).Dispose();
            return [];
        }
        catch (JsonException error) { return [$"content/{file.Address}:{(error.LineNumber ?? 0) + 1}: {error.Message.Split(" LineNumber")[0]}"]; }
    }

    /// What may stay as it is, and is worth a line to who runs the check by hand.
    public static IEnumerable<string> FindGaps(Host host) => ClassNames.All<ContentRule>().SelectMany(rule => rule.FindGaps(host));

    /// Prints the faults and gives the exit code of the command.
    public static int Run(Host host, TextWriter output)
    {
        var console = EngineConsole.Output;
        EngineConsole.Output = null;      // the same faults, once more
        var faults = FindFaults(host);
        EngineConsole.Output = console;
        foreach (var fault in faults) output.WriteLine(fault);
        foreach (var gap in faults.Count == 0 ? FindGaps(host) : []) output.WriteLine(gap);
        int files = host.Part<AssetStore>().Index.Files.Count;
        output.WriteLine(faults.Count == 0 ? $"All {files} files are fine." : $"{faults.Count} {(faults.Count == 1 ? "fault" : "faults")} in {files} files.");
        return faults.Count == 0 ? 0 : 1;
    }

    private static IEnumerable<string> Load(AssetStore store, string address)
    {
        foreach (var loader in store.Loaders.ToArray())
        {
            if (!loader.IsFor(address)) continue;
            using var handle = AssetHandle.Of(loader.AssetType, address);
            store.Load(handle, now: true);
            foreach (string fault in handle.Faults) yield return fault;
        }
    }
}

/// A rule about authored files that loading them does not test. The check finds all classes that derive from this.
public abstract class ContentRule
{
    /// Looks at what all others have read.
    protected internal virtual bool IsLast => false;

    /// One line each: the file, the entry, the value, and what was expected.
    public abstract IEnumerable<string> FindFaults(Host host);

    /// What may stay as it is, such as a text that a language still lacks. One line each, as above.
    public virtual IEnumerable<string> FindGaps(Host host) => [];
}
