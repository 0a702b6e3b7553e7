/*
 * Builds a registry from the JSON files in the content index: characters first, then spells, then
 * passives. ReadFolder parses each file, hands the result to a callback that stores it, and
 * gathers the reader's faults in ImportErrors. Faults don't stop the import; they leave
 * ImportedSuccess false, on which Init later throws.
 */
using Proto;

namespace Game.Battle;

public sealed partial class NewCharacterAssets
{
    public const string CharactersFolder = "characters/", SpellsFolder = "spells/", PassivesFolder = "passives/";

    /// Reads the authored files. What is wrong in them stands in the import errors, by file and entry.
    public static NewCharacterAssets Import(ContentIndex index)
    {
        var registry = new NewCharacterAssets();
        var casters = new List<(CharacterAsset Asset, HashSet<SpellTypeId> Spells)>();
        registry.ReadFolder<ImportCharacterAsset>(index, CharactersFolder, (record, file, found) =>
        {
            record.Migrate();
            // A definition without an id of its own takes the name of its type, since Init builds
            // projectile ids from this text.
            if (record.Def.CharTypeId is null or CharacterDef.NotSet) record.Def.CharTypeId = record.typeId.ToString();
            var asset = record.ToAsset(file, [.. found.Effects]);
            registry._characterAssets.Add(asset);
            casters.Add((asset, found.Spells));
        });
        registry.ReadFolder<NewSpellAsset>(index, SpellsFolder, (asset, file, found) =>
        {
            (asset.SourceFile, asset.UsedVfxPaths) = (file, [.. found.Effects]);
            registry._spellAssets.Add(asset);
        });
        // Needs both folders read, as characters come before the spells they refer to. Union drops
        // paths that occur twice.
        foreach (var (asset, spells) in casters)      // else the first such spell of a battle would not be seen
            asset.UsedVfxPaths = [.. registry._spellAssets.Where(spell => spells.Contains(spell.Def.Id)).SelectMany(spell => spell.UsedVfxPaths)
                .Union(asset.UsedVfxPaths)];
        var passives = new List<PassiveDef>();
        registry.ReadFolder<PassivesDef>(index, PassivesFolder, (list, _, _) => passives.AddRange(list.Passives ?? []));
        registry.PassivesDefs.Passives = [.. passives];
        registry.ImportedSuccess = registry.ImportErrors.Count == 0;
        return registry;
    }

    private void ReadFolder<T>(ContentIndex index, string folder, Action<T, string, DefinitionReader> add) where T : class, new()
    {
        // The ordinal sort keeps the order of assets independent of the index and the culture; it
        // decides which of two characters with the same type Init keeps.
        foreach (var address in index.Files.Where(file => file.StartsWith(folder) && file.EndsWith(".json")).Order(StringComparer.Ordinal))
        {
            string file = "content/" + address;
            var reader = new DefinitionReader(file);
            // A file that yields nothing is left out, but its faults are still gathered below.
            if (reader.Read<T>(index.Find(address)!.ReadText()) is { } read) add(read, file, reader);
            ImportErrors.AddRange(reader.Faults);
        }
    }
}
