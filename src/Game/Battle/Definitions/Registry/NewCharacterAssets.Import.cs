namespace Game.Battle;

public sealed partial class NewCharacterAssets
{
    public const string CharactersFolder = "characters/", SpellsFolder = "spells/", PassivesFolder = "passives/";

    /// Reads the authored files. What is wrong in them stands in the import errors, by file and entry.
    public static NewCharacterAssets Import(ContentIndex index)
    {
        var registry = new NewCharacterAssets();
        registry.ReadFolder<ImportCharacterAsset>(index, CharactersFolder, (record, file, effects) =>
        {
            record.Migrate();
            if (record.Def.CharTypeId == CharacterDef.NotSet) record.Def.CharTypeId = record.typeId.ToString();
            registry._characterAssets.Add(record.ToAsset(file, effects));
        });
        registry.ReadFolder<NewSpellAsset>(index, SpellsFolder, (asset, file, effects) =>
        {
            (asset.SourceFile, asset.UsedVfxPaths) = (file, effects);
            registry._spellAssets.Add(asset);
        });
        var passives = new List<PassiveDef>();
        registry.ReadFolder<PassivesDef>(index, PassivesFolder, (list, _, _) => passives.AddRange(list.Passives ?? []));
        registry.PassivesDefs.Passives = [.. passives];
        registry.ImportedSuccess = registry.ImportErrors.Count == 0;
        return registry;
    }

    private void ReadFolder<T>(ContentIndex index, string folder, Action<T, string, List<string>> add) where T : class, new()
    {
        foreach (var address in index.Files.Where(file => file.StartsWith(folder) && file.EndsWith(".json")).Order(StringComparer.Ordinal))
        {
            string file = "content/" + address;
            var reader = new DefinitionReader(file);
            if (reader.Read<T>(index.Find(address)!.ReadText()) is { } read) add(read, file, [.. reader.Effects]);
            ImportErrors.AddRange(reader.Faults);
        }
    }
}
