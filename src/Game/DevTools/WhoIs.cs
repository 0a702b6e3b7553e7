/*
 * Looks up a character or spell by one of its names, prints them all and lists the content files
 * that mention it. Run imports the cast, collects the names through NamesOf and compares them with
 * the asked one in the form that Plain gives. It returns 0 after a find, and 1 with a suggestion
 * of near names otherwise.
 */
using Game.Battle;
using Game.Floor;

namespace Game.DevTools;

/// A character or a spell has a name in each place: its file, its type, the world's constant, its texts' key, and what players read.
/// By any of them, all are found.
public static class WhoIs
{
    public static int Run(string name, TextWriter output)
    {
        EngineConsole.Output = null;      // what loading tells is not asked for
        var cast = NewCharacterAssets.Import(ContentIndex.Default);
        string[][] known =
        [
            .. cast.AllCharacterAssets.Select(asset => NamesOf(asset.SourceFile, asset.typeId, asset.TextKey, asset.LocalizedName)),
            .. cast.AllSpellAssets.Select(asset => NamesOf(asset.SourceFile, asset.Def.Id, asset.TextKey, asset.LocalizedName)),
        ];
        string asked = Plain(name);
        // Characters stand before spells, so a name that both bear finds the character.
        if (known.FirstOrDefault(names => names.Any(one => Plain(one) == asked)) is not { } names)
        {
            output.WriteLine($"Nobody is called \"{name}\"{Spelling.DidYouMean(Spelling.Nearest(name, known.SelectMany(all => all)))}");
            return 1;
        }

        // In the order in which NamesOf lists the names; the two must change together.
        string[] titles = ["file", "type", "world", "texts", "players read"];
        for (int i = 0; i < names.Length; i++) output.WriteLine($"{titles[i],-13}{names[i]}");
        output.WriteLine("\nwhere:");
        var index = ContentIndex.Default;
        var wanted = names.Select(Plain).Distinct().ToArray();
        // The file's name is compared in plain form first, and its text is read only if that
        // fails. In the text, names must appear as they are spelled, apart from case.
        foreach (string file in index.Files.Order(StringComparer.Ordinal))
            if (wanted.Any(Plain(Path.GetFileNameWithoutExtension(file)).Contains)
                || IsText(file) && File.ReadAllText(Path.Combine(index.Folder!, file)) is var text
                    && names.Any(one => text.Contains(one, StringComparison.OrdinalIgnoreCase)))
                output.WriteLine($"  content/{file}");
        return 0;
    }

    private static string[] NamesOf<T>(string file, T type, string textKey, LocalizedKey name) where T : struct, Enum =>
        [Path.GetFileNameWithoutExtension(file), type.ToString(), EnumTools.GetOriginalEnumName(type).ToUpperInvariant(), textKey, name.GetLocalizedString()];

    /// <summary>
    /// Punctuation, spaces and case don't count: "Fire-Ball 2" becomes "fireball2".
    /// </summary>
    private static string Plain(string name) => string.Concat(name.Where(char.IsLetterOrDigit)).ToLowerInvariant();

    /// <summary>
    /// Files with other extensions are not read and can be found by their names alone.
    /// </summary>
    private static bool IsText(string file) =>
        Path.GetExtension(file) is ".json" or ".txt" or ".texts" or ".template" or ".scene" or ".bank" or ".event" or ".sound";
}
