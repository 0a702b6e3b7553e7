/*
 * Gives the text keys for elements, essences, rarities, roles and sort orders. Each kind has its
 * own map, and the overloads of GetLocalizedKey pick the map by the type of the argument. A value
 * without an entry gives EMPTY instead of an exception, so a new enum value goes unnoticed until
 * it is added here. NameOfEssence is the one that joins two names; it puts in text that is already
 * translated, so its result has to be made again after a change of language.
 */
using Game.Client;
using Proto;
using static Game.Floor.LocalizationEntries;

namespace Game.Floor;

/// What cards and their lists say: elements, rarities, roles, sorting.
public static partial class LocalizationGlobals
{
    /// <summary>
    /// Neutral has an entry of its own, so EMPTY is left for values that are not listed.
    /// </summary>
    private static readonly Dictionary<ElementalType, LocalizedKey> ElementToLocalizedKeyMap = new()
    {
        [ElementalType.Neutral] = MetaGame("elm:"),     // not "elm:neutral": cards without an element show nothing
        [ElementalType.Air] = ELM_AIR,
        [ElementalType.Mirethal] = ELM_MIRETHAL,
        [ElementalType.Earth] = ELM_EARTH,
        [ElementalType.Fire] = ELM_FIRE,
        [ElementalType.Aether] = ELM_AETHER,
        [ElementalType.Water] = ELM_WATER,
    };

    /// <summary>
    /// Names the kind without its element; NameOfEssence adds that.
    /// </summary>
    private static readonly Dictionary<TokenType, LocalizedKey> EssenceToLocalizedKeyMap = new()
    {
        [TokenType.Essence] = MetaGame("esc:basic_essence"),
        [TokenType.PureEssence] = MetaGame("esc:pure_essence"),
        [TokenType.PrimalEssence] = MetaGame("esc:primal_essence"),
    };

    /// <summary>
    /// Rarity.Invalid, which stands for all in the spell filters, has no entry and so gives EMPTY.
    /// </summary>
    private static readonly Dictionary<Rarity, LocalizedKey> RarityToLocalizedKeyMap = new()
    {
        [Rarity.Common] = MetaGame("misc:rarity_common"),
        [Rarity.Rare] = MetaGame("misc:rarity_rare"),
        [Rarity.Epic] = MetaGame("misc:rarity_epic"),
    };

    private static readonly Dictionary<HeroRoleType, LocalizedKey> HeroRoleToLocalizedKeyMap = new()
    {
        [HeroRoleType.RoleDamage] = MetaGame("misc:role_damage"),
        [HeroRoleType.RoleTank] = MetaGame("misc:role_tank"),
        [HeroRoleType.RoleHealer] = MetaGame("misc:role_healer"),
        [HeroRoleType.RoleSupport] = MetaGame("misc:role_support"),
    };

    /// <summary>
    /// Role and element are orders for heroes only. An order added to SortHeroes needs its key
    /// here, or its label is EMPTY.
    /// </summary>
    private static readonly Dictionary<SortingTools.SortHeroes, LocalizedKey> HeroSortersToLocalizedKeyMap = new()
    {
        [SortingTools.SortHeroes.Name] = UI_SORT_BY_NAME,
        [SortingTools.SortHeroes.Level] = UI_SORT_BY_LEVEL,
        [SortingTools.SortHeroes.Role] = UI_SORT_BY_ROLE,
        [SortingTools.SortHeroes.Element] = UI_SORT_BY_ELEMENT,
        [SortingTools.SortHeroes.Rarity] = UI_SORT_BY_RARITY,
        [SortingTools.SortHeroes.Unlock] = UI_SORT_BY_UNLOCK,
        [SortingTools.SortHeroes.New] = UI_SORT_BY_NEW,
    };

    /// <summary>
    /// Shares its keys with the hero orders wherever both have the same one, so changing such a
    /// text changes both lists. Cost is for spells only.
    /// </summary>
    private static readonly Dictionary<SortingTools.SortSpells, LocalizedKey> SpellSortersToLocalizedKeyMap = new()
    {
        [SortingTools.SortSpells.Name] = UI_SORT_BY_NAME,
        [SortingTools.SortSpells.Level] = UI_SORT_BY_LEVEL,
        [SortingTools.SortSpells.Cost] = UI_SORT_BY_COST,
        [SortingTools.SortSpells.Unlock] = UI_SORT_BY_UNLOCK,
        [SortingTools.SortSpells.Rarity] = UI_SORT_BY_RARITY,
        [SortingTools.SortSpells.New] = UI_SORT_BY_NEW,
    };

    /// <summary>
    /// Whole phrases for cards of a random hero, one for each rarity, not put together from the
    /// names in RarityToLocalizedKeyMap.
    /// </summary>
    private static readonly Dictionary<Rarity, LocalizedKey> RandomHeroToast = new()
    {
        [Rarity.Common] = UI_COMMON_HERO_CARDS,
        [Rarity.Rare] = UI_RARE_HERO_CARDS,
        [Rarity.Epic] = UI_EPIC_HERO_CARDS,
    };

    /// <summary>
    /// Must cover the same rarities as RandomHeroToast, or spell cards of the missing one get EMPTY
    /// where hero cards have a text.
    /// </summary>
    private static readonly Dictionary<Rarity, LocalizedKey> RandomSpellToast = new()
    {
        [Rarity.Common] = UI_COMMON_SPELL_CARDS,
        [Rarity.Rare] = UI_RARE_SPELL_CARDS,
        [Rarity.Epic] = UI_EPIC_SPELL_CARDS,
    };

    public static LocalizedKey GetLocalizedKey(ElementalType elementalType) => ElementToLocalizedKeyMap.GetValueOrDefault(elementalType, EMPTY);
    public static LocalizedKey GetLocalizedKey(TokenType tokenType) => EssenceToLocalizedKeyMap.GetValueOrDefault(tokenType, EMPTY);

    /// Chests draw the element when they open.
    public static LocalizedKey NameOfEssence(ElementalType element, TokenType kind) => element == ElementalType.Neutral
        ? GetLocalizedKey(kind) : MENU_ESSENCE_OF.CopyWithArguments(GetLocalizedKey(kind).GetLocalizedString(), GetLocalizedKey(element).GetLocalizedString());

    public static LocalizedKey GetLocalizedKey(Rarity rarity) => RarityToLocalizedKeyMap.GetValueOrDefault(rarity, EMPTY);
    public static LocalizedKey GetLocalizedKey(HeroRoleType role) => HeroRoleToLocalizedKeyMap.GetValueOrDefault(role, EMPTY);
    public static LocalizedKey GetLocalizedKey(SortingTools.SortHeroes s) => HeroSortersToLocalizedKeyMap.GetValueOrDefault(s, EMPTY);
    public static LocalizedKey GetLocalizedKey(SortingTools.SortSpells s) => SpellSortersToLocalizedKeyMap.GetValueOrDefault(s, EMPTY);
    /// <summary>
    /// Named apart from GetLocalizedKey because the argument is a Rarity there too, and an overload
    /// could not tell them apart.
    /// </summary>
    public static LocalizedKey GetHeroCardToast(Rarity rarity) => RandomHeroToast.GetValueOrDefault(rarity, EMPTY);
    public static LocalizedKey GetSpellCardToast(Rarity rarity) => RandomSpellToast.GetValueOrDefault(rarity, EMPTY);
}
