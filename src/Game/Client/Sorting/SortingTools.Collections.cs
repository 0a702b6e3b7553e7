/*
 * Ranks heroes and spells for display, with one comparison per sort option, looked up by enum
 * value in HeroSorters and SpellSorters. Each comparison that ranks passes through Order, which
 * settles null entries, so the lambda behind it sees two real objects; Then adds a tie-break where
 * there is one. Names, definitions and the player's new items are fetched anew on each comparison,
 * so nothing needs preparing before a sort. A hero or spell whose data is missing makes most
 * orders throw instead of giving it a place.
 */
using Game.Battle;
using Game.Floor;
using Proto;
using Proto.Player;
using Hero = Proto.Player.Inventory.Types.Hero;
using Spell = Proto.Player.Inventory.Types.Spell;

namespace Game.Client;

public static partial class SortingTools
{
    /// Steps of the sort button.
    public static readonly SortHeroes[] DefaultHeroSorters = [SortHeroes.Name, SortHeroes.Level, SortHeroes.Element, SortHeroes.Rarity, SortHeroes.Role,
        SortHeroes.New];
    /// <summary>
    /// Unlock is left out, though SpellSorters has an entry for it. A value added here needs a key
    /// there too, or an indexer lookup with it throws.
    /// </summary>
    public static readonly SortSpells[] DefaultSpellSorters = [SortSpells.Name, SortSpells.Level, SortSpells.Rarity, SortSpells.Cost, SortSpells.New];

    // In the order of the names that players knew them by.
    private static readonly HeroRoleType[] RoleOrder = [HeroRoleType.RoleDamage, HeroRoleType.RoleHealer, HeroRoleType.RoleInvalid, HeroRoleType.RoleSupport,
        HeroRoleType.RoleTank];
    /// <summary>
    /// The position is the rank: Fire at 4 goes before Water at 6. Array.IndexOf gives -1 for a
    /// value that is not listed, which would put it ahead of Aether.
    /// </summary>
    private static readonly ElementalType[] ElementOrder = [ElementalType.Aether, ElementalType.Air, ElementalType.Mirethal, ElementalType.Earth,
        ElementalType.Fire, ElementalType.Neutral, ElementalType.Water];

    /// <summary>
    /// Covers each SortHeroes value; a new one needs an entry here as well.
    /// </summary>
    public static readonly IReadOnlyDictionary<SortHeroes, Comparison<Hero?>> HeroSorters = new Dictionary<SortHeroes, Comparison<Hero?>>
    {
        [SortHeroes.Unlock] = HeroNoSortingComparison, [SortHeroes.Name] = HeroNameComparison, [SortHeroes.Level] = HeroLevelComparison,
        [SortHeroes.Element] = HeroElementComparison, [SortHeroes.Rarity] = HeroRarityComparison, [SortHeroes.Role] = HeroRoleComparison,
        [SortHeroes.New] = HeroNewComparison,
    };

    public static readonly IReadOnlyDictionary<SortSpells, Comparison<Spell?>> SpellSorters = new Dictionary<SortSpells, Comparison<Spell?>>
    {
        [SortSpells.Unlock] = SpellNoSortingComparison, [SortSpells.Name] = SpellNameComparison, [SortSpells.Level] = SpellLevelComparison,
        [SortSpells.Rarity] = SpellRarityComparison, [SortSpells.Cost] = SpellCostComparison, [SortSpells.New] = SpellNewComparison,
    };

    /// <summary>
    /// Calls every pair equal, so a stable sort such as OrderBy keeps the incoming order; List.Sort
    /// does not promise that.
    /// </summary>
    public static int HeroNoSortingComparison(Hero? x, Hero? y) => 0;
    public static int SpellNoSortingComparison(Spell? x, Spell? y) => 0;

    /// <summary>
    /// Swapping y and x makes it descending: for levels 10 and 8, 8.CompareTo(10) is negative, so
    /// the 10 goes first.
    /// </summary>
    public static int HeroLevelComparison(Hero? x, Hero? y) =>
        Order(x, y, static (x, y) => Then(y.Level.CompareTo(x.Level), y.SpecialAbilityLevel.CompareTo(x.SpecialAbilityLevel)));
    public static int SpellLevelComparison(Spell? x, Spell? y) =>
        Order(x, y, static (x, y) => Then(y.Level.CompareTo(x.Level), y.AspectLevel.CompareTo(x.AspectLevel)));

    public static int HeroNameComparison(Hero? x, Hero? y) => Order(x, y, static (x, y) => CompareNames(NameOf(x), NameOf(y)));
    public static int SpellNameComparison(Spell? x, Spell? y) => Order(x, y, static (x, y) => CompareNames(AssetOf(x).LocalizedName, AssetOf(y).LocalizedName));

    /// <summary>
    /// Roles by their place in RoleOrder, then the higher level first.
    /// </summary>
    public static int HeroRoleComparison(Hero? x, Hero? y) => Order(x, y, static (x, y) =>
        Then(Array.IndexOf(RoleOrder, DefOf(x).RoleType).CompareTo(Array.IndexOf(RoleOrder, DefOf(y).RoleType)), y.Level.CompareTo(x.Level)));

    /// Heroes that the configuration does not know go first.
    public static int HeroElementComparison(Hero? x, Hero? y) => Order(x, y, static (x, y) => Order(World.GetHeroDef(x.Id), World.GetHeroDef(y.Id), (a, b) =>
        Then(Array.IndexOf(ElementOrder, a.ElementalType).CompareTo(Array.IndexOf(ElementOrder, b.ElementalType)), y.Level.CompareTo(x.Level))));

    /// <summary>
    /// Higher rarity first; within one rarity the lower level leads, so levels 7 and 3 come out as
    /// 3, 7.
    /// </summary>
    public static int HeroRarityComparison(Hero? x, Hero? y) =>
        Order(x, y, static (x, y) => Then(DefOf(y).Rarity.CompareTo(DefOf(x).Rarity), x.Level.CompareTo(y.Level)));
    public static int SpellRarityComparison(Spell? x, Spell? y) =>
        Order(x, y, static (x, y) => Then(DefOf(y).Rarity.CompareTo(DefOf(x).Rarity), x.Level.CompareTo(y.Level)));
    /// <summary>
    /// Cheapest first, and at equal cost the higher level first.
    /// </summary>
    public static int SpellCostComparison(Spell? x, Spell? y) =>
        Order(x, y, static (x, y) => Then(AssetOf(x).Def.ManaCost.CompareTo(AssetOf(y).Def.ManaCost), y.Level.CompareTo(x.Level)));

    /// <summary>
    /// False sorts before true, so the swapped operands bring new heroes to the front.
    /// </summary>
    public static int HeroNewComparison(Hero? x, Hero? y) => Order(x, y, static (x, y) => IsNew(y).CompareTo(IsNew(x)));
    public static int SpellNewComparison(Spell? x, Spell? y) => Order(x, y, static (x, y) => IsNew(y).CompareTo(IsNew(x)));

    /// What is missing goes first.
    private static int Order<T>(T? x, T? y, Func<T, T, int> compare) where T : class =>
        x is null ? y is null ? 0 : -1 : y is null ? 1 : compare(x, y);

    /// <summary>
    /// Both arguments are computed before the call, so the tie-break must be valid to evaluate even
    /// when the first result decides.
    /// </summary>
    private static int Then(int first, int second) => first != 0 ? first : second;

    /// <summary>
    /// Compares the translated texts by the rules of the game's culture, so the order can change
    /// with the language.
    /// </summary>
    private static int CompareNames(LocalizedKey x, LocalizedKey y) => Engine.Texts.Culture.CompareInfo.Compare(x.GetLocalizedString(), y.GetLocalizedString());

    /// <summary>
    /// Null without a player or inventory, and then nothing counts as new.
    /// </summary>
    private static NewItems? NewItems => Rozaru.Player.Get()?.Inventory?.NewItems;
    private static bool IsNew(Hero hero) => NewItems?.Heroes.Contains(hero.Id) == true;
    private static bool IsNew(Spell spell) => NewItems?.Spells.Contains(spell.TypeId) == true;

    private static Proto.Config.Hero DefOf(Hero hero) => World.GetHeroDef(hero.Id) ?? throw Unknown(hero.Id);
    private static Proto.Config.Spell DefOf(Spell spell) => World.GetSpellDef(spell.TypeId) ?? throw Unknown(spell.TypeId);
    private static LocalizedKey NameOf(Hero hero) => NewCharacterAssets.Instance?.GetCharacterAsset(hero.Id, true)?.LocalizedName ?? throw Unknown(hero.Id);
    /// <summary>
    /// Throws both when there is no Instance and when the id has no asset.
    /// </summary>
    private static NewSpellAsset AssetOf(Spell spell) => NewCharacterAssets.Instance?.GetSpellAsset(spell.TypeId) ?? throw Unknown(spell.TypeId);
    private static InvalidOperationException Unknown(object id) => new($"The player owns {id}, which the game's data does not have.");
}
