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
        var faults = store.Index.Faults.ToList();
        foreach (var address in store.Index.Files.Order(StringComparer.Ordinal))
            foreach (var loader in store.Loaders.ToArray())
                if (loader.IsFor(address))
                    faults.AddRange(Load(store, loader, address));

        JsonException? unreadable = null;
        foreach (var rule in ClassNames.All<ContentRule>().OrderBy(static rule => rule.IsLast))
            try { faults.AddRange(rule.FindFaults(host)); }
            catch (JsonException error) { unreadable = error; }      // some other rule names the file
        if (faults.Count == 0 && unreadable is not null) faults.Add(unreadable.Message);
        return faults.Distinct().ToList();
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
        foreach (var gap in FindGaps(host)) output.WriteLine(gap);
        int files = host.Part<AssetStore>().Index.Files.Count;
        output.WriteLine(faults.Count == 0 ? $"All {files} files are fine." : $"{faults.Count} {(faults.Count == 1 ? "fault" : "faults")} in {files} files.");
        return faults.Count == 0 ? 0 : 1;
    }

    private static IEnumerable<string> Load(AssetStore store, AssetLoader loader, string address)
    {
        using var handle = AssetHandle.Of(loader.AssetType, address);
        store.Load(handle, now: true);
        return handle.Faults;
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
