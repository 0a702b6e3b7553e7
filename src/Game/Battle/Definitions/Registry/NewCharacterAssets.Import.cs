namespace Game.Battle.Definitions;

public sealed partial class NewCharacterAssets
{
    public const string CharactersFolder = "characters/", SpellsFolder = "spells/", PassivesFolder = "passives/";

    /// Reads the authored files. What is wrong in them stands in the import errors, by file and entry.
    public static NewCharacterAssets Import(ContentIndex index)
    {
        var registry = new NewCharacterAssets();
        registry.ReadFolder<CharacterAsset>(index, CharactersFolder, (asset, file) =>
        {
            asset.SourceFile = file;
            if (asset.Def.CharTypeId == CharacterDef.NotSet) asset.Def.CharTypeId = asset.typeId.ToString();
            asset.UsedVfxPaths = UsedEffects(asset.Def);
            registry._characterAssets.Add(asset);
        });
        registry.ReadFolder<NewSpellAsset>(index, SpellsFolder, (asset, file) =>
        {
            asset.SourceFile = file;
            asset.UsedVfxPaths = UsedEffects(asset.Def);
            registry._spellAssets.Add(asset);
        });
        var passives = new List<PassiveDef>();
        registry.ReadFolder<PassivesDef>(index, PassivesFolder, (list, _) => passives.AddRange(list.Passives ?? []));
        registry.PassivesDefs.Passives = [.. passives];
        registry.ImportedSuccess = registry.ImportErrors.Count == 0;
        return registry;
    }

    private void ReadFolder<T>(ContentIndex index, string folder, Action<T, string> add) where T : class, new()
    {
        foreach (var address in index.Files.Where(file => file.StartsWith(folder) && file.EndsWith(".json")).Order(StringComparer.Ordinal))
        {
            string file = "content/" + address;
            var reader = new DefinitionReader(file);
            if (reader.Read<T>(index.Find(address)!.ReadText()) is { } read) add(read, file);
            ImportErrors.AddRange(reader.Faults);
        }
    }

    private static List<string> UsedEffects(object definition) =>
        [.. DefinitionWalk.Through(definition).Select(part => part.Value).OfType<VfxRefDef>().Where(effect => effect.IsSet).Select(effect => effect.Path!).Distinct()];
}
