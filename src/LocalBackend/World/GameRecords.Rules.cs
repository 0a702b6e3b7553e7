/*
 * Answers questions about the loaded World for the rest of the game: its rules, the shop,
 * currencies, city objects and game modes. Nothing is cached or changed here; each call searches
 * the records again, and a missing settings record is replaced by an empty one so that callers
 * needn't test for null. Two kinds of number must be kept apart: currencies, city objects and mode
 * slots go by the value of an enumeration, looked up with FindByValue or ValuesOf, while Find
 * takes the id of a record. Map lookups all go through AreaOf, which turns an area's index into
 * its record.
 */
using Proto;
using Proto.Config;
using Proto.GameCurrency;
using Proto.GameData;
using Proto.GameData.Currency;
using Proto.GameData.Dungeons;
using Proto.GameData.GameMode;
using Proto.GameData.HomeBase;
using Proto.GameData.PlayerSettings;
using Proto.GameData.Quests;
using Proto.Player.PlayerHomeBase;
using Proto.Player.Progress;
using Sequence = Proto.GameData.GameMode.Selector.Types.DungeonProgression;

namespace LocalBackend;

/// What several chapters look up.
public sealed partial class GameRecords
{
    /// <summary>
    /// The fallback is a new empty message on each read, so its parts are still null and anything
    /// written to it is lost.
    /// </summary>
    public DynamicMetaGameSetup Rules => World.MetaGame?.Shared ?? new();
    /// <summary>
    /// Without level caps heroes stay at level 1.
    /// </summary>
    public int MaxHeroLevel => Rules.LevelCaps?.MaxHeroLevel ?? 1;
    /// <summary>
    /// Only the first settings record counts; further ones are ignored.
    /// </summary>
    public PlayerProfileSettings ProfileRules => World.PlayerProfileSettings.FirstOrDefault() ?? new();
    public PlayerProfileSettings.Types.PlayerLevelUpSettings Levels => ProfileRules.PlayerLevelUpSettings ?? new();
    public QuestConfig QuestRules => World.QuestConfig.FirstOrDefault() ?? new();
    public ClanRules ClanRules => World.ClanRules ?? new();
    public Shop Shop => World.Shop ?? new();

    public ThemedWeek? ThemeOf(long week) => ThemedWeek.Of(week, ThemedWeeks);
    /// <summary>
    /// Counts the rows reached and takes off 1, which gives the index of the last one reached when
    /// rows ascend. With rows at 0, 100 and 300, 150 trophies reach two rows and give rank 1. Fewer
    /// trophies than the first row asks give -1; without a table the rank is 0.
    /// </summary>
    public int RankOf(int trophies) => (World.TrophyReward?.Rows.Count(row => row.CurrentTrophies <= trophies) ?? 1) - 1;

    public Hero? RecordOf(CharacterTypeId hero) => World.Heroes?.Heroes_.FirstOrDefault(record => record.Id == hero);
    public Proto.Config.Spell? RecordOf(SpellTypeId spell) => World.Spells?.Spells_.FirstOrDefault(record => record.TypeId == spell);

    // The shop

    /// All that is ever sold.
    public IEnumerable<ShopProductV2> Products =>
    [
        .. Shop.ShopProducts, .. Shop.PackOffers, .. Shop.MonthlyPlans, .. Shop.MonthlyDeals, .. Shop.WeeklyDeals, .. Shop.DailyDealsMonday,
        .. Shop.DailyDealsTuesday, .. Shop.DailyDealsWednesday, .. Shop.DailyDealsThursday, .. Shop.DailyDealsFriday, .. Shop.DailyDealsSaturday,
        .. Shop.DailyDealsSunday, .. CycledProducts, .. (World.AdBanners?.AdBanners_ ?? []).SelectMany(banner => banner.ShopInfo?.Products ?? []),
    ];

    /// Packs that come out of bags.
    public IEnumerable<ShopProductV2> CycledProducts => Shop.CycledOfferPool.Concat(Shop.ProductPools.SelectMany(pool => pool.Products));

    /// <summary>
    /// Joins the products of the bag's pools with those cycled products that the bag names or whose
    /// price lies in its range, both ends included. Only the first price item counts, and a product
    /// without a game currency price counts as 0, so a range from 0 takes it in. CycledProducts
    /// contains the pools' products too, hence Distinct. An unknown bag is empty.
    /// </summary>
    public IEnumerable<ShopProductV2> ProductsIn(string bag) => Shop.CycledOfferBags.FirstOrDefault(known => known.Id == bag) is not { } found ? []
        : Shop.ProductPools.Where(pool => found.Pools.Contains(pool.Id)).SelectMany(pool => pool.Products).Concat(CycledProducts.Where(product =>
            found.Products.Contains(product.ProductId) || found.AllProductsInPriceRange is { } range
                && (product.GameCurrencyPrice?.Items.FirstOrDefault()?.Amount ?? 0) is var price && price >= range.Min && price <= range.Max)).Distinct();

    public ProductPackDescriptor? PackOf(string product) => World.ProductPacks?.Packs.FirstOrDefault(pack => pack.ProductId == product);

    /// <summary>
    /// Clothes without a record count as finished.
    /// </summary>
    public bool IsUnfinished(HeroSkinId clothes) => World.HeroSkins?.HeroSkins_.Any(skin => skin.Id == clothes && skin.WorkInProgress) == true;

    /// Whether a purchase gives anything. Packs, plans and deals may have their content elsewhere.
    public bool Brings(ShopProductV2 product) => product.Prize?.CalculateSize() > 0 || product.ChestContent?.CalculateSize() > 0
        || product.ProductBonus is not null
        || PackOf(product.ProductId) is { } pack && (pack.Content?.CalculateSize() > 0 || pack.ProceduralContent.Count > 0)
        || World.ShopPlans?.Plans.Any(plan => plan.ProductId == product.ProductId) == true
        || World.ScheduledDeals?.Deals.Any(deal => deal.ProductId == product.ProductId && deal.Content?.CalculateSize() > 0) == true;

    // Currencies

    public Currency? RecordOf(ulong currency) => FindByValue<Currency>(currency);
    /// <summary>
    /// Falls back to the number itself as text, so a message can still name an unknown currency.
    /// </summary>
    public string NameOf(ulong currency) =>
        ValuesOf(GameDataEnums.Types.EnumType.Currency).FirstOrDefault(value => value.Id == currency)?.Name ?? currency.ToString();
    /// <summary>
    /// Narrower than IsLasting, which accepts any persistency but None. A currency without a record
    /// is neither.
    /// </summary>
    public bool IsStored(ulong currency) => RecordOf(currency)?.PersistencyType == GameCurrencyPersistencyType.StoreInPlayerInventoryStorage;

    /// Currencies of a run never reach the player.
    public bool IsLasting(ulong currency) => RecordOf(currency) is { PersistencyType: not GameCurrencyPersistencyType.None };

    // The city

    public HomeBaseObject? ObjectOf(CityElement element) => FindByValue<HomeBaseObject>(element.ObjectId);
    /// <summary>
    /// Levels are indexes from 0 into Upgrades. An index outside the list gives null, so asking for
    /// the level after the last one tells that there is none.
    /// </summary>
    public HomeBaseObjectUpgrade? UpgradeOf(CityElement element, int level) => ObjectOf(element)?.Upgrades.ElementAtOrDefault(level);
    public HomeBaseObjectUpgrade? LevelOf(CityElement element) => UpgradeOf(element, element.UpgradeLevel);

    // Game modes

    public IEnumerable<(ulong Slot, GameMode Mode)> Modes
    {
        get
        {
            // Slot is the enumeration value's own id, and the mode is found through the asset it
            // points to. Values whose asset is no game mode are skipped.
            foreach (var value in ValuesOf(GameDataEnums.Types.EnumType.GameModeSlot))
                if (Find<GameMode>(value.AssetId) is { } mode) yield return (value.Id, mode);
        }
    }

    /// <summary>
    /// False for a mode without a selector, and for any other kind of progression, even if area ids
    /// are listed.
    /// </summary>
    public static bool HasAreas(GameMode mode) => mode.Selector?.DungeonProgression == Sequence.AreaDungeonSequential;
    /// <summary>
    /// An index outside the list gives 0 rather than null, because the ids are numbers; the test
    /// for 0 turns that, and an unset id, into null.
    /// </summary>
    public DungeonArea? AreaOf(GameMode mode, int index) =>
        mode.Selector?.DungeonAreaIds.ElementAtOrDefault(index) is { } id and not 0 ? Find<DungeonArea>(id) : null;

    /// On the maps of all modes.
    public IEnumerable<(ulong Slot, int Area, int Index, DungeonNode Node)> MapPlaces =>
        from mode in Modes
        from area in Enumerable.Range(0, mode.Mode.Selector?.DungeonAreaIds.Count ?? 0)
        from node in (AreaOf(mode.Mode, area)?.Nodes ?? []).Index()
        select (mode.Slot, area, node.Index, node.Item);

    /// Where a dungeon lies on the map of a mode. It is named by the guid of its record.
    public IEnumerable<GameModePointer> PlacesOf(GameMode mode, string level) =>
        from area in Enumerable.Range(0, mode.Selector?.DungeonAreaIds.Count ?? 0)
        from node in (AreaOf(mode, area)?.Nodes ?? []).Index()
        where Find<Dungeon>(node.Item.NodeAssetId)?.Header.Guid == level
        select new GameModePointer { CurrentDungeonAreaIdx = area, CurrentDungeonIdx = node.Index };

    /// <summary>
    /// Adds up the nodes of the areas with a lower index. With areas of 10, 12 and 8 nodes, area 2
    /// gives 22 and area 0 gives 0. Math.Max is needed because Enumerable.Range throws on a
    /// negative count; an area that can't be found adds 0.
    /// </summary>
    public int NodesBefore(GameMode mode, int area) => Enumerable.Range(0, Math.Max(0, area)).Sum(index => AreaOf(mode, index)?.Nodes.Count ?? 0);
}
