/*
 * Generates the class `LocalizationEntries` from the project's additional files. `languages.setup`
 * lists the tables, and a file `<table>.texts` holds the entries of each. `Write` puts out the
 * list of tables, a constant for each, and, where the setup asks for it, one joined text of names
 * with a field per entry. When the generated class initializes, each field takes the next name
 * from that text.
 */
using System.Collections.Immutable;
using System.Text;
using System.Text.RegularExpressions;
using Microsoft.CodeAnalysis;

namespace Authoring;

/// Gives each English text a field in `LocalizationEntries`, so that the compiler knows them: "ui:ok" is UI_OK.
/// Tables without `IsGeneratingConstants` have none, nor do entries below the line "// Found by name only".
[Generator(LanguageNames.CSharp)]
public sealed partial class TextNames : IIncrementalGenerator
{
    public void Initialize(IncrementalGeneratorInitializationContext context) =>
        context.RegisterSourceOutput(context.AdditionalTextsProvider.Collect(),
            static (output, files) => output.AddSource("LocalizationEntries.g.cs", Write(files)));

    private static string Write(ImmutableArray<AdditionalText> files)
    {
        // Sorted by ordinal, so the order of lines in the setup doesn't change the generated code.
        var tables = LinesOf(files, "languages.setup").Select(static line => Table().Match(line)).Where(static table => table.Success)
            .OrderBy(static table => table.Groups[1].Value, StringComparer.Ordinal).ToList();
        var code = new StringBuilder($$"""
            namespace Game.Floor;

            /// The game's texts by name, as content/texts/en has them.
            public static class LocalizationEntries
            {
                /// The tables that the game loads as it starts.
                public static readonly System.Collections.Generic.IReadOnlyList<string> PreloadTables = [{{string.Join(", ", tables.Select(static table => $"\"{table.Groups[1]}\""))}}];

                // Three thousand constructor calls take the JIT compiler 50 ms, so the names of a table lie in one text, in the order of the fields.
                private sealed class Entries(string table, string names)
                {
                    private readonly string[] _names = names.Split('|');
                    private int _at;

                    public LocalizedKey Next() => new(table, _names[_at++]);
                }

            """);
        foreach (var match in tables)
        {
            string table = match.Groups[1].Value, constant = ConstantOf(table), names = "_" + table;
            code.AppendLine($"    public const string {constant} = \"{table}\";");
            // Such a table still has its constant and its place in `PreloadTables`.
            if (!match.Groups[2].Value.Contains("IsGeneratingConstants = true")) continue;

            // An entry's name is what stands before the first " =", so `ui:ok = Fine` gives
            // `ui:ok`. Lines without " =" and comments are passed over.
            var entries = LinesOf(files, $"{table}.texts").TakeWhile(static line => !line.StartsWith("// Found by name only"))
                .Where(static line => line.Contains(" =") && !line.StartsWith("//")).Select(static line => line[..line.IndexOf(" =")]).ToList();
            // Static fields are initialized in the order of the text, so this one must precede its
            // entries, and they must follow in the order of the joined names. Otherwise keys would
            // get the names of others.
            code.AppendLine($"    private static readonly Entries {names} = new({constant}, \"{string.Join('|', entries)}\");");
            // Two names that differ only in case or punctuation, such as `a:b` and `a.b`, would
            // give the same field twice, which doesn't compile.
            foreach (string entry in entries)
                code.AppendLine($"    public static readonly LocalizedKey {NotInNames().Replace(entry, "_").ToUpperInvariant()} = {names}.Next();");
        }
        return code.AppendLine("}").ToString();
    }

    /// <summary>
    /// A file that isn't there counts as empty, so its table has no entries.
    /// </summary>
    private static IEnumerable<string> LinesOf(ImmutableArray<AdditionalText> files, string name) =>
        files.FirstOrDefault(file => Path.GetFileName(file.Path) == name)?.GetText()?.Lines.Select(static line => line.ToString()) ?? [];

    /// <summary>
    /// The switch binds tighter than the plus, so the prefix goes before every result:
    /// "BattleTexts" gives LOC_BATTLE_TEXTS, "Errors" gives LOC_ERRORS.
    /// </summary>
    private static string ConstantOf(string table) => "LOC_" + table switch
    {
        "MetaGameTexts" => "METAGAME_TEXTS",
        _ when table.EndsWith("Texts") => table[..^5].ToUpperInvariant() + "_TEXTS",
        _ => table.ToUpperInvariant(),
    };

    /// <summary>
    /// The second group is the rest of the line, so the flag for constants counts only after the
    /// name and on the same line.
    /// </summary>
    [GeneratedRegex(@"- Name = (\w+),(.*)")]
    private static partial Regex Table();

    [GeneratedRegex("[^A-Za-z0-9]")]
    private static partial Regex NotInNames();
}
