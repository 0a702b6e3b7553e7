/*
 * Keeps the imported characters, spells and passives and finds them by id. Import fills the lists;
 * Init then makes this registry the Instance, refuses a failed import, builds the lookup tables
 * from the lists and starts loading the shared pictures. Lookups by id go through those tables, so
 * before Init they find nothing. Characters for tests share one type id and are told apart by
 * text.
 */
using Engine.Figures;
using Proto;

namespace Game.Battle;

/// Every kind of character, every spell and every passive of the game.
public sealed partial class NewCharacterAssets
{
    /// <summary>
    /// Keys are lower case because CharacterTypeIdConverter lowers its input too. Two enum names
    /// that differ just in case would make ToDictionary throw when the class is first used.
    /// </summary>
    private static readonly Dictionary<string, CharacterTypeId> _characterIdLut =
        EnumTools.GetValues<CharacterTypeId>().ToDictionary(id => id.ToString().ToLowerInvariant());

    private readonly List<CharacterAsset> _characterAssets = [];
    private readonly List<NewSpellAsset> _spellAssets = [];
    public PassivesDef PassivesDefs = new();
    public bool ImportedSuccess;
    public List<string> ImportErrors = [];

    private Dictionary<CharacterTypeId, CharacterAsset> _characterAssetById = [];
    /// <summary>
    /// Keyed by the definition's CharTypeId, which must read like GenericForTest_archer for
    /// GetCharacterDef to find it under the subtype "archer".
    /// </summary>
    private readonly Dictionary<string, CharacterAsset> _characterAssetByStringId = [];     // characters for tests
    private Dictionary<SpellTypeId, NewSpellAsset> _spellAssetById = [];
    private Dictionary<string, ProjectileDef> _cachedProjectileDefs = [];

    // Models
    private readonly Dictionary<string, Figure> _cachedCharacterMeshes = [];
    private readonly LevelClaims _asyncOperationsCache = new();

    // Pictures
    private readonly Dictionary<HeroRoleType, Sprite> _characterRoleIcons = [];
    private readonly Dictionary<string, Sprite> _projectileSprites = [];
    /// <summary>
    /// Null before loading starts, and again once HasInitCompleted has seen the end.
    /// </summary>
    private Task? _dependentAssetsLoading;

    public static NewCharacterAssets? Instance { get; private set; }

    public IReadOnlyList<CharacterAsset> AllCharacterAssets => _characterAssets;
    public IReadOnlyList<NewSpellAsset> AllSpellAssets => _spellAssets;
    public Dictionary<PassiveId, PassiveDef> PassiveIdToDefMap { get; } = [];

    /// Makes the content findable, and starts to load the pictures that all screens share. A second call does nothing.
    public void Init()
    {
        if (Instance == this && _characterAssetById.Count > 0) return;
        Instance = this;
        EngineConsole.Info("NewCharacterAssets: loading done");
        // The errors are logged before the throw, so that one start shows every fault of the
        // import.
        foreach (var error in ImportErrors) EngineConsole.Error(error);
        if (!ImportedSuccess) throw new InvalidDataException("Character assets was not imported correctly.");

        (_characterAssetById, _cachedProjectileDefs, _spellAssetById) = ([], [], []);
        foreach (var asset in _characterAssets)
        {
            // In the table by type id, characters for tests would overwrite one another. Of other
            // characters with the same type id the last one stays, whereas a second spell with a
            // known id throws below.
            if (asset.typeId == CharacterTypeId.GenericForTest) _characterAssetByStringId[asset.Def.CharTypeId] = asset;
            else _characterAssetById[asset.typeId] = asset;
            asset.Def.TransferAnimDefsNotThreadsafe();
            AddProjectiles(asset.Def.Projectiles, i => GenerateProjectileId(asset.Def.CharTypeId, i), asset.typeId);
        }
        foreach (var passive in PassivesDefs.Passives ?? []) PassiveIdToDefMap[passive.Id] = passive;
        foreach (var asset in _spellAssets)
        {
            if (!_spellAssetById.TryAdd(asset.Def.Id, asset)) throw new InvalidDataException($"Two spells with same ID {asset.Def.Id}");
            AddProjectiles(asset.Def.Projectiles, i => GenerateProjectileId(asset.Def.Id, i), asset.Def.Id);
        }
        LoadSharedPictures();
    }

    /// <summary>
    /// Characters and spells share one table, so a projectile id must be unique across both. The
    /// owner serves the error message alone.
    /// </summary>
    private void AddProjectiles(ProjectileDef[]? projectiles, Func<int, string> idOf, Enum owner)
    {
        // Without projectiles the length is null, the comparison is false and the loop doesn't
        // run.
        for (int i = 0; i < projectiles?.Length; i++)
            if (!_cachedProjectileDefs.TryAdd(idOf(i), projectiles[i]))
                throw new InvalidDataException($"Duplicate projectile name \"{idOf(i)}\", {owner}");
    }

    public CharacterAsset? GetCharacterAsset(CharacterTypeId typeId, bool logIfNotFound)
    {
        if (_characterAssetById.TryGetValue(typeId, out var asset)) return asset;
        if (logIfNotFound) EngineConsole.Error($"Missing character asset {typeId}");
        return null;
    }

    /// The subtype tells the characters for tests apart, and no others.
    public CharacterDef? GetCharacterDef(CharacterTypeId typeId, string subtype)
    {
        if (typeId != CharacterTypeId.GenericForTest) return GetCharacterAsset(typeId, true)?.Def;
        // Logged first because the indexer below throws when the key is missing. For other types a
        // missing character gives null instead.
        if (!_characterAssetByStringId.ContainsKey($"{typeId}_{subtype}")) EngineConsole.Error($"Character def not found: {typeId} {subtype}");
        return _characterAssetByStringId[$"{typeId}_{subtype}"].Def;
    }

    /// <summary>
    /// Zero stands for no spell and gives null without a lookup.
    /// </summary>
    public NewSpellAsset? GetSpellAsset(SpellTypeId id) => id == 0 ? null : _spellAssetById.GetValueOrDefault(id);
    public ProjectileDef? GetProjectileDef(string id) => _cachedProjectileDefs.GetValueOrDefault(id);

    /// <summary>
    /// The number is the position in the Projectiles array, from 0: the second one of "hulda" is
    /// "hulda.1". Reordering the authored array therefore changes which projectile an id finds.
    /// </summary>
    public static string GenerateProjectileId(string charId, int idx) => $"{charId}.{idx}";
    public static string GenerateProjectileId(SpellTypeId spellId, int idx) => $"{spellId}.{idx}";
    public static string GenerateEffectId(string charId, string effectId) => charId + "." + effectId;

    /// By the name as code spells it, whatever its case. Other texts name characters for tests.
    public static CharacterTypeId CharacterTypeIdConverter(string? charTypeId) =>
        charTypeId is null ? throw new ArgumentException("No character type id supplied")
        : _characterIdLut.GetValueOrDefault(charTypeId.ToLowerInvariant(), CharacterTypeId.GenericForTest);
}
