// Writes src/Game/Floor/Texts/LocalizationEntries.cs from the English texts, after an entry was added to them:
//     dotnet run tools/write-text-keys.cs
// Entries below the line "// Found by name only" get no field.

using System.Runtime.CompilerServices;
using System.Text;
using System.Text.RegularExpressions;

// Here() gives this script's own path, so stripping the file name and then the tools folder yields
// the root whatever the working directory is. Moving the script to another depth breaks this.
string root = Path.GetDirectoryName(Path.GetDirectoryName(Here()))!;
var setups = File.ReadLines(Path.Combine(root, "content/texts/languages.setup")).Select(line => Regex.Match(line, "- Name = (\\w+),(.*)")).Where(table => table.Success).ToArray();
// Ordinal order keeps the output the same when the setup file lists its tables in another order.
string[] tables = [.. setups.Select(table => table.Groups[1].Value).Order(StringComparer.Ordinal)];
string[] withFields = [.. setups.Where(table => table.Groups[2].Value.Contains("IsGeneratingConstants = true")).Select(table => table.Groups[1].Value)];

var code = new StringBuilder($$"""
    // Written by tools/write-text-keys.cs from content/texts/en. Change the texts there, not this file.
    namespace Game.Floor;

    /// The game's texts by name.
    public static class LocalizationEntries
    {
        /// The tables that the game loads as it starts.
        public static readonly IReadOnlyList<string> PreloadTables =
            [{{string.Join(", ", tables.Select(table => $"\"{table}\""))}}];


    """);

foreach (string table in tables)
{
    code.AppendLine($"    public const string {ConstantOf(table)} = \"{table}\";");
    if (!withFields.Contains(table)) continue;

    // The name is what stands before the first " =", so "Start = A = B" gives "Start".
    var entries = File.ReadLines(Path.Combine(root, $"content/texts/en/{table}.texts"))
        .TakeWhile(line => !line.StartsWith("// Found by name only"))
        .Where(line => line.Contains(" =") && !line.StartsWith("//"))
        .Select(line => line[..line.IndexOf(" =")]).ToList();

    // Three thousand constructor calls take the JIT compiler 50 ms, so the names lie in one text, in the order of the fields.
    code.AppendLine($"\n    private static readonly Entries {NamesOf(table)} = new({ConstantOf(table)}, \"\"\"");
    // Each output line ends with its "|", so Entries can drop the line breaks and still split the
    // names correctly.
    foreach (var line in Lines(entries, "|")) code.AppendLine("        " + line);
    // C# runs static field initializers in textual order, so the nth Next() call gets the nth
    // name. Both loops must therefore walk the same list in the same order, below the Entries
    // field.
    code.AppendLine("        \"\"\");\n\n    public static readonly LocalizedKey");
    foreach (var line in Lines(entries.Select(entry => $"{FieldOf(entry)} = {NamesOf(table)}.Next()"), ", ")) code.AppendLine("        " + line.TrimEnd());
    // Takes back the last line break so that the semicolon lands right behind the last field.
    code.Length -= Environment.NewLine.Length;
    code.AppendLine(";\n");
}

code.AppendLine("""

        private sealed class Entries(string table, string names)
        {
            private readonly string[] _names = names.Replace("\n", "").Split('|');
            private int _at;

            public LocalizedKey Next() => new(table, _names[_at++]);
        }
    }
    """);
File.WriteAllText(Path.Combine(root, "src/Game/Floor/Texts/LocalizationEntries.cs"), Regex.Replace(code.ToString(), "\n{3,}", "\n\n"));

// "Menu/Start-1" becomes MENU_START_1. Entries of one table that differ only in case or
// punctuation collide, and the written class won't compile.
static string FieldOf(string entry) => Regex.Replace(entry, "[^A-Za-z0-9]", "_").ToUpperInvariant();

static string NamesOf(string table) => "_" + char.ToLowerInvariant(table[0]) + table[1..];

// "ItemTexts" becomes LOC_ITEM_TEXTS, and "Names" becomes LOC_NAMES.
static string ConstantOf(string table) => "LOC_" + table switch
{
    "MetaGameTexts" => "METAGAME_TEXTS",
    _ when table.EndsWith("Texts") => table[..^5].ToUpperInvariant() + "_TEXTS",
    _ => table.ToUpperInvariant(),
};

// Packs words into lines, with the separator added before the length check so that it stays at the
// end of the full line. At 141 characters including the separator, a word of 9 still fits and one
// of 10 starts a new line.
static IEnumerable<string> Lines(IEnumerable<string> words, string separator)
{
    var line = new StringBuilder();
    string between = "";
    foreach (string word in words)
    {
        line.Append(between);
        if (line.Length + word.Length > 150)
        {
            yield return line.ToString();
            line.Clear();
        }
        line.Append(word);
        between = separator;
    }
    yield return line.ToString();
}

// The compiler fills in the caller's source path only when the argument is left out.
static string Here([CallerFilePath] string path = "") => path;
