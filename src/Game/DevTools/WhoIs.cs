using Game.Battle;

namespace Game.DevTools;

/// A character has a name in each place: its file, its type, the world's constant, its texts' key, and what players read. By any of them, all are found.
public static class WhoIs
{
    public static int Run(string name, TextWriter output)
    {
        var cast = NewCharacterAssets.Import(ContentIndex.Default).AllCharacterAssets;
        var known = cast.ToDictionary(asset => asset, NamesOf);
        string asked = Plain(name);
        if (known.FirstOrDefault(entry => entry.Value.Any(one => Plain(one) == asked)) is not { Key: { } found, Value: var names })
        {
            output.WriteLine($"Nobody is called \"{name}\"{Spelling.DidYouMean(Spelling.Nearest(name, known.Values.SelectMany(all => all)))}");
            return 1;
        }

        string[] titles = ["file", "type", "world", "texts", "players read"];
        for (int i = 0; i < names.Length; i++) output.WriteLine($"{titles[i],-13}{names[i]}");
        output.WriteLine("\nwhere:");
        var index = ContentIndex.Default;
        var wanted = names.Select(Plain).Distinct().ToArray();
        foreach (string file in index.Files.Order(StringComparer.Ordinal))
            if (wanted.Any(Plain(Path.GetFileNameWithoutExtension(file)).Contains)
                || IsText(file) && File.ReadAllText(Path.Combine(index.Folder!, file)) is var text
                    && names.Any(one => text.Contains(one, StringComparison.OrdinalIgnoreCase)))
                output.WriteLine($"  content/{file}");
        return 0;
    }

    private static string[] NamesOf(CharacterAsset asset) =>
        [Path.GetFileNameWithoutExtension(asset.SourceFile), asset.typeId.ToString(), EnumTools.GetOriginalEnumName(asset.typeId).ToUpperInvariant(),
            asset.TextKey, asset.LocalizedName.GetLocalizedString()];

    private static string Plain(string name) => string.Concat(name.Where(char.IsLetterOrDigit)).ToLowerInvariant();

    private static bool IsText(string file) =>
        Path.GetExtension(file) is ".json" or ".txt" or ".texts" or ".template" or ".scene" or ".bank" or ".event" or ".sound";
}
