/*
 * Reports authored content without effect: files that nobody reads, texts that nobody asks for,
 * and values of members that no code reads. `FindFaults` sets what `WrittenMembers` noted against
 * the members that `ReadMembers` finds and the literals from `TextNameRule`. The two helpers deal
 * with files and texts, and the query at the end with members.
 */
using System.Reflection;
using System.Text.RegularExpressions;
using Engine;
using Game.Floor;
using LocalBackend;

/// Finds authored values that change nothing, as no code asks for them.
internal sealed partial class UnreadRule : ContentRule
{
    protected override bool IsLast => true;

    public override IEnumerable<string> FindFaults(Host host)
    {
        // Without a listener there is no record to judge by, so nothing is reported.
        if (WrittenMembers.Listener is not { } written) return [];
        // Methods among the entries are the handlers that content names; they serve as roots.
        var read = new ReadMembers(PartsOf(typeof(UnreadRule).Assembly), written.All.Select(static entry => entry.Member).OfType<MethodInfo>());
        // The separator at the end is cut off too, so a path becomes `rooms/a.json`, as the index
        // spells it.
        string content = host.Part<AssetStore>().Index.Folder + Path.DirectorySeparatorChar;
        var files = written.Files.Select(path => path.Replace(content, "").Replace('\\', '/')).ToHashSet();
        var words = TextNameRule.WordsOfCode().ToHashSet();
        // Grouping asks once for each member, then reports each place that sets it. Handlers are
        // left out, being called rather than read.
        return FilesWithoutReader(host.Part<AssetStore>().Index, files, words).Concat(TextsWithoutReader(host.Part<AssetStore>().Index, read, words)).Concat(
               from entry in written.All
               group entry.Place.Replace(content, "content/") by entry.Member into places
               where places.Key is not MethodInfo && !read.Has(places.Key)
               let member = $"{places.Key.DeclaringType!.Name}.{places.Key.Name}"
               from place in places
               select $"{place} changes nothing: no code reads {member}.");
    }

    /// Most lie in a folder that nobody looks into.
    private static IEnumerable<string> FilesWithoutReader(ContentIndex index, HashSet<string> read, HashSet<string> words)
    {
        var folders = read.Select(Path.GetDirectoryName).OfType<string>().ToHashSet();
        return from file in index.Files
               where !read.Contains(file) && !words.Contains(file) && Path.GetExtension(file) != ".md"
               select $"content/{file} is read by nobody{Spelling.DidYouMean(Spelling.Nearest(Path.GetDirectoryName(file)!, folders) is { } near ? $"content/{near}/" : null)}";
    }

    /// What begins like a word of the code may be put together there. The names of the general and the meta-game texts are fixed, whoever asks for them.
    private static IEnumerable<string> TextsWithoutReader(ContentIndex index, ReadMembers read, HashSet<string> words)
    {
        // A copy, as the loop adds to it while the query of `FilesWithoutReader`, which runs
        // later, still looks into `words`.
        var asked = words.ToHashSet();
        // Content asks for texts as well; whatever looks like a key in these files counts as asked
        // for.
        foreach (string file in index.Files.Where(static file => Path.GetExtension(file) is ".json" or ".template" or ".scene"))
            foreach (Match word in Key().Matches(index.Find(file)!.ReadText())) asked.Add(word.Value);
        // Keys find their field by spelling: `ui:some-text` becomes `UI_SOME_TEXT`.
        var fields = typeof(LocalizationEntries).GetFields().ToDictionary(static field => field.Name);
        // Each beginning of a key from `kind` on is looked up. For `ui:ok` without a field, `kind`
        // is 2 and `ui`, `ui:`, `ui:o` and `ui:ok` are tried; with a field it is 3, and `ui` alone
        // no longer excuses the text. The lower limit of 1 keeps the empty beginning out when a
        // key has no colon.
        return from text in new WorldNames(index.Folder + "/world").Tables
               let key = text.Key
               let field = fields.GetValueOrDefault(NotInNames().Replace(key, "_").ToUpperInvariant())
               where field is null || text.Value.Name is not (LocalizationEntries.LOC_GENERAL_TEXTS or LocalizationEntries.LOC_METAGAME_TEXTS)
                   && !read.Has(field)
               let kind = Math.Max(key.IndexOf(':') + (field is null ? 0 : 1), 1)
               where !Enumerable.Range(kind, key.Length - kind + 1).Any(end => asked.Contains(key[..end]))
               select $"content/texts/en/{text.Value.Name}.texts: nobody reads {key}.";
    }

    [GeneratedRegex(@"\W")]
    private static partial Regex NotInNames();

    [GeneratedRegex("[a-z][a-z0-9_]*:[A-Za-z0-9_.-]+")]
    private static partial Regex Key();

    /// This program and what lies beside it; tests are no part of it.
    private static HashSet<Assembly> PartsOf(Assembly program)
    {
        var found = new HashSet<Assembly>();
        var left = new Stack<Assembly>([program]);
        // Only assemblies in the program's folder are kept and followed further; `Add` returns
        // false for one already found, which ends circles of references.
        while (left.TryPop(out var next))
            if (Path.GetDirectoryName(next.Location) == Path.GetDirectoryName(program.Location) && found.Add(next))
                foreach (var name in next.GetReferencedAssemblies()) left.Push(Assembly.Load(name));
        return found;
    }
}
