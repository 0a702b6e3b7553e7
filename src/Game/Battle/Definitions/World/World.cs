using Proto;
using Proto.Config;

namespace Game.Battle;

/// The static data of battles besides the cast: boosts, formations, and the look into the game's configuration.
public static partial class World
{
    private static Heroes? _heroByIdSrc;
    private static Dictionary<CharacterTypeId, Hero> _heroById = [];
    private static Spells? _spellByIdSrc;
    private static Dictionary<SpellTypeId, Spell> _spellById = [];

    public static Formations? Formations { get; private set; }
    public static List<BoostDef> BoostItems { get; private set; } = [];
    public static Dictionary<string, BoostDef> BoostIdMap { get; } = [];

    private static Proto.Config.Protoworld.RawWorld? Configuration { get; set; }

    /// Whoever knows the game's configuration hands it over: a login, or a battle server that has no player.
    public static void Use(Proto.Config.Protoworld.RawWorld? configuration) => Configuration = configuration;

    public static bool GetBoostDef(string id, out BoostDef? boostDef)
    {
        if (BoostIdMap.TryGetValue(id, out boostDef)) return true;
        Log.Boosts?.Warning($"Could not find BoostDef for ReadableId='{id}'");
        return false;
    }

    public static PassiveDef? GetPassiveDef(PassiveId id) => NewCharacterAssets.Instance?.PassiveIdToDefMap.GetValueOrDefault(id);

    public static Hero? GetHeroDef(CharacterTypeId id)
    {
        CheckHeroesList();
        return _heroById.GetValueOrDefault(id);
    }

    /// In the order in which the configuration first names them.
    public static IEnumerable<CharacterTypeId> GetAllHeroIds()
    {
        CheckHeroesList();
        return _heroById.Keys;
    }

    // Each login brings a new configuration, with new lists.
    private static void CheckHeroesList()
    {
        if (Configuration?.Heroes is not { } heroes || heroes == (object?)_heroByIdSrc) return;
        (_heroByIdSrc, _heroById) = (heroes, []);
        foreach (var hero in heroes.Heroes_) _heroById[hero.Id] = hero;
    }

    public static Spell? GetSpellDef(SpellTypeId id)
    {
        if (Configuration?.Spells is { } spells && spells != (object?)_spellByIdSrc)
        {
            (_spellByIdSrc, _spellById) = (spells, []);
            foreach (var spell in spells.Spells_) _spellById[spell.TypeId] = spell;
        }
        return _spellById.GetValueOrDefault(id);
    }

    public static HeroSkin? GetHeroSkin(HeroSkinId id) => Configuration?.HeroSkins?.HeroSkins_.FirstOrDefault(skin => skin.Id == id);
    public static Chest? GetChestDef(string id) => Configuration?.ChestData?.Chests.FirstOrDefault(chest => chest.Id == id);

    /// The richest content that the player has reached; level 0 and none where there isn't any.
    public static Chest.Types.ChestContents? FindChestContentForPlayerLevel(Chest chest, int playerLevel, out int chestLevel)
    {
        var content = chest.Contents.Where(content => content.AvailableAtPlayerLevel <= playerLevel).MaxBy(content => content.AvailableAtPlayerLevel);
        chestLevel = content?.AvailableAtPlayerLevel ?? 0;
        return content;
    }
}
