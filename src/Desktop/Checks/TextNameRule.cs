/*
 * Checks the string literals of the compiled code against the names in the text tables.
 * `WordsOfCode` collects the literals, which `UnreadRule` uses too. `FindFaults` keeps those that
 * look like a text name of a known kind, and reports each that begins no known name.
 */
using System.Reflection;
using System.Reflection.Metadata;
using System.Reflection.Metadata.Ecma335;
using System.Reflection.PortableExecutable;
using System.Text.RegularExpressions;
using Engine;
using Game.App;
using LocalBackend;

/// Finds texts that the code asks for by names which no table has: players would read "ui:no_such_text".
internal sealed partial class TextNameRule : ContentRule
{
    public override IEnumerable<string> FindFaults(Host host)
    {
        var known = new WorldNames(host.Part<AssetStore>().Index.Folder + "/world").Tables.Keys;
        // The kind is all up to the colon: `ui:ok` gives `ui:`. Literals with another beginning
        // are not taken for texts.
        var kinds = known.Select(static name => name[..(name.IndexOf(':') + 1)]).ToHashSet();

        return from word in WordsOfCode()
               where Name().IsMatch(word) && kinds.Contains(word[..(word.IndexOf(':') + 1)])
               where !known.Any(name => name.StartsWith(word, StringComparison.Ordinal))      // the rest may be put behind it
               select $"The code asks for a text \"{word}\", which is not in content/texts/en{Spelling.DidYouMean(Spelling.Nearest(word, known))}";
    }

    public static IEnumerable<string> WordsOfCode() =>
        new[] { typeof(Init), typeof(Backend), typeof(TextNameRule) }.SelectMany(static type => WordsOf(type.Assembly)).Distinct();

    private static IEnumerable<string> WordsOf(Assembly assembly)
    {
        // Stays open until the caller has drawn the last word, as they are read one by one.
        using var file = new PEReader(File.OpenRead(assembly.Location));
        var words = file.GetMetadataReader();
        // Offset 0 of the literals holds an empty entry, so they begin at 1; a nil handle marks
        // the end.
        for (var handle = MetadataTokens.UserStringHandle(1); !handle.IsNil; handle = words.GetNextHandle(handle)) yield return words.GetUserString(handle);
    }

    [GeneratedRegex("^[a-z_]+:[a-z0-9_]+$")]
    private static partial Regex Name();
}
