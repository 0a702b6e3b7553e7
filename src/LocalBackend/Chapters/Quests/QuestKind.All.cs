/*
 * Maps quest types to the way their progress is found. A kind either values a single deed, giving
 * the amount to add, or reads the session and gives the whole standing, which Quests.Measure
 * compares with the progress so far. Most functions narrow what counts through the quest's
 * metadata, with IsAbout for runs and town elements and Money for currencies. Before gives a
 * deed-counting kind its starting progress in Quests.Begin, and IsOpen lets Quests.Draw pass over
 * a kind that has nothing left to do.
 */
using System.Collections.Frozen;
using Economy;
using Proto.GameCurrency;
using Proto.GameData;
using Proto.GameData.HomeBase;
using Proto.GameData.Quests;
using Proto.InventoryTransaction;
using Proto.Player;
using Proto.Player.PlayerHomeBase;
using Meta = Proto.GameData.Quests.QuestDefinition.Types.MetaData;
using Outcome = Proto.Level.GameResult.GameResult.Types.Outcome;

namespace LocalBackend;

internal sealed partial class QuestKind
{
    /// <summary>
    /// Read in place of absent metadata: its zeros and empty lists make the filters let everything
    /// through. All quests without metadata share this one object, so it must not be written to.
    /// </summary>
    private static readonly Meta Nothing = new();

    /// <summary>
    /// One entry for each type: a second one with the same type would make ToFrozenDictionary throw
    /// while the class is initialized. Yes-or-no kinds such as FeatureUnlocked return the target
    /// itself, or 1 if the target is 0, so that a yes reaches it at once. Building levels are
    /// UpgradeLevel + 1, so a building with UpgradeLevel 0 stands at level 1. DefaultIfEmpty keeps
    /// Max from throwing when there are no heroes or buildings.
    /// </summary>
    public static readonly FrozenDictionary<QuestType, QuestKind> All = new QuestKind[]
    {
        // Battles

        new(QuestType.DungeonsAttempted, static (_, quest, deed) => deed is Deed.BattleBegun battle && IsAbout(quest, battle.Run) ? 1 : 0)
            { MostADay = DungeonsADay },
        new(QuestType.DungeonsEnded, static (_, quest, deed) =>
            deed is Deed.BattleEnded { Result.Outcome: not Outcome.Abort } battle && IsAbout(quest, battle.Run) ? 1 : 0) { MostADay = DungeonsADay },
        new(QuestType.DungeonsCompleted, static (_, quest, deed) =>
            deed is Deed.BattleEnded { IsMatch: false, Result.IsWon: true } battle && IsAbout(quest, battle.Run) ? 1 : 0) { MostADay = DungeonsADay },
        new(QuestType.RoomsCompleted, static (_, quest, deed) =>
            deed is Deed.BattleEnded { IsMatch: false } battle && IsAbout(quest, battle.Run) ? battle.Result.Rooms : 0),
        new(QuestType.EnemiesWithTraitKilled, static (_, quest, deed) => deed is not Deed.BattleEnded battle || !IsAbout(quest, battle.Run) ? 0
            : battle.Result.Kills.Where(kill => MetaOf(quest).CharacterTrait is var trait && (trait == 0 || kill.EnemyTrait.Contains(trait)))
                .Sum(static kill => kill.Count)),
        new(QuestType.CompleteEmbeddedDungeon, static (_, quest, deed) =>
            deed is Deed.BattleEnded { IsMatch: false, Result.IsWon: true } battle && battle.Run.QuestId == quest.Header.Id ? 1 : 0),

        // Heroes and the player

        new(QuestType.HeroesLeveledUp, static (_, _, deed) => deed is Deed.HeroTrained ? 1 : 0) { IsOpen = CanTrain },
        new(QuestType.HeroesEvolved, static (_, _, deed) => deed is Deed.HeroEvolved ? 1 : 0),
        new(QuestType.SpecificHeroReachedLevel, static (session, quest) => session.FindHero(MetaOf(quest).CharacterId)?.Level ?? 0) { Most = HeroLevels },
        new(QuestType.AnyHeroReachedLevel, static (session, _) => session.Inventory.Heroes.Select(static hero => hero.Level).DefaultIfEmpty().Max())
            { Most = HeroLevels },
        new(QuestType.XHeroesReachedLevel, static (session, quest) => session.Inventory.Heroes.Count(hero => hero.Level >= MetaOf(quest).HeroLevel))
            { Most = static (records, _) => records.World.Heroes?.Heroes_.Count ?? int.MaxValue },
        new(QuestType.SpecificHeroReachedStarRank, static (session, quest) => session.FindHero(MetaOf(quest).CharacterId)?.StarRank ?? 0) { Most = Stars },
        new(QuestType.AnyHeroReachedStarRank, static (session, _) => session.Inventory.Heroes.Select(static hero => hero.StarRank).DefaultIfEmpty().Max())
            { Most = Stars },
        new(QuestType.ReachPlayerLevel, static (session, _) => session.Inventory.Player.Level),
        new(QuestType.FeatureUnlocked, static (session, quest) => session.HasFeature(MetaOf(quest).FeatureId) ? Math.Max(1, quest.Target) : 0),
        new(QuestType.MinutesPlayed, static (_, _, _) => 0),      // clients count them
        new(QuestType.LuckyWheelSpun, static (_, _, deed) => deed is Deed.WheelSpun wheel ? wheel.Times : 0),
        new(QuestType.QuestGroupCompleted, static (session, quest) => session.Inventory.QuestGroupProgress.Any(group => group.Id == MetaOf(quest).QuestGroupId
            && group.Quests.All(static other => other.State == QuestProgressState.Collected)) ? Math.Max(1, quest.Target) : 0),

        // Currencies

        new(QuestType.CurrencySpent, static (session, quest, deed) => deed is Deed.Paid paid ? Money(session, quest, paid.Currency, paid.Amount, paid.For) : 0),
        new(QuestType.CurrencyGive, static (session, quest, deed) =>
            deed is Deed.Paid { For: InventoryTransactionType.TradePayment } paid ? Money(session, quest, paid.Currency, paid.Amount, paid.For) : 0),
        new(QuestType.CurrencyEarned, static (session, quest, deed) =>
            deed is Deed.Earned earned ? Money(session, quest, earned.Currency, earned.Amount, earned.By) : 0),
        new(QuestType.CurrencyHoldInStorage, static (session, quest) => session.BalanceOf(MetaOf(quest).CurrencyEnumId)),

        // The town

        new(QuestType.BuildingBuild, static (_, quest, deed) => deed is Deed.Built built && IsAbout(quest, built.Building) ? 1 : 0)
            { Before = CountBuildings, Most = MostOwned },
        new(QuestType.BuildingHold, CountBuildings) { Most = MostOwned },
        new(QuestType.BuildingReachLevel, static (session, quest) => session.Opened.Where(building => IsAbout(quest, building))
            .Select(static building => building.UpgradeLevel + 1).DefaultIfEmpty().Max())
            { Most = static (records, quest) => BuildingOf(records, quest)?.Upgrades.Count ?? int.MaxValue },
        new(QuestType.CollectRewardFromBuilding, static (_, quest, deed) => deed is Deed.Fetched fetched && IsAbout(quest, fetched.Building) ? 1 : 0),
        new(QuestType.ObstacleClear, static (_, quest, deed) => deed is Deed.Cleared cleared && IsAbout(quest, cleared.Obstacle) ? 1 : 0)
            { Before = CountCleared },
        new(QuestType.SpecificObstacleClear, static (_, quest, deed) => deed is Deed.Cleared cleared && IsAbout(quest, cleared.Obstacle) ? 1 : 0)
            { Before = CountCleared },
        new(QuestType.TradeCompleted, static (_, quest, deed) => deed is Deed.Traded traded && IsAbout(quest, traded.Board) ? 1 : 0),
        new(QuestType.TradeCurrencySpent, static (session, quest, deed) => deed is not Deed.Traded traded ? 0
            : Prizes.SumOf(traded.Goods).Sum(goods => Money(session, quest, goods.Currency, goods.Count, InventoryTransactionType.TradePayment))),
    }.ToFrozenDictionary(static kind => kind.Type);

    // A field of a quest's data that is set says which currency, hero, building or dungeon counts.

    private static Meta MetaOf(QuestDefinition quest) => quest.MetaData ?? Nothing;

    /// <summary>
    /// Both filters have to match, and an empty slot list or a dungeon of 0 matches every run. With
    /// slots 3 and 5 and dungeon 0, a run in slot 5 counts whatever its dungeon, and one in slot 4
    /// doesn't.
    /// </summary>
    private static bool IsAbout(QuestDefinition quest, LastStartedGameMode run) => MetaOf(quest) is var meta
        && (meta.AnyGameModeSlotIds.Count == 0 || meta.AnyGameModeSlotIds.Contains(run.SlotId)) && (meta.DungeonId == 0 || meta.DungeonId == run.DungeonId);

    /// <summary>
    /// An id of 0 takes any element; otherwise it has to equal the element's ObjectId.
    /// </summary>
    private static bool IsAbout(QuestDefinition quest, CityElement element) =>
        MetaOf(quest).HomeBaseObjectId is var building && (building == 0 || building == element.ObjectId);

    /// <summary>
    /// Gives the whole amount or nothing: both the transaction type and the currency have to fit.
    /// For a quest about currency 7, an accepted payment of 30 in currency 7 is worth 30, and the
    /// same in currency 8 is worth 0.
    /// </summary>
    private static int Money(Session session, QuestDefinition quest, ulong currency, int amount, InventoryTransactionType kind)
    {
        // Settings belong to the quest type, not to the single quest. Any gap on the way leaves
        // kinds null, and the general rule below applies.
        var config = session.Records.World.QuestConfig.FirstOrDefault()?.QuestConfigs.FirstOrDefault(config => config.QuestType == quest.Type);
        var kinds = config?.TransactionRequirement?.ValidTransactionTypes;
        // A list that isn't empty decides alone, so it can even admit Init. Without one,
        // everything counts but Init and Unspecified.
        bool isAsked = kinds is { Count: > 0 } ? kinds.Contains(kind) : kind is not (InventoryTransactionType.Init or InventoryTransactionType.Unspecified);
        return isAsked && (MetaOf(quest).CurrencyEnumId == 0 || MetaOf(quest).CurrencyEnumId == currency) ? amount : 0;
    }

    /// <summary>
    /// One hero with room to grow is enough, but the same hero has to be below all three limits:
    /// the overall one, that of the star rank and that of the player's level. Without heroes the
    /// answer is false, and the quest isn't drawn.
    /// </summary>
    private static bool CanTrain(Session session) => session.Records.Rules is var rules && session.Inventory.Heroes.Any(hero =>
        hero.Level < session.Records.MaxHeroLevel && !rules.IsHighestHeroLevel(hero.Level, hero.StarRank)
            && !rules.IsHighestHeroLevelForPlayer(hero.Level, session.Inventory.Player.Level));

    /// <summary>
    /// Serves BuildingHold as its measure, and BuildingBuild as its starting progress, so that
    /// buildings which stand already count there.
    /// </summary>
    private static int CountBuildings(Session session, QuestDefinition quest) =>
        session.Opened.Count(element => element.ObjectId == MetaOf(quest).HomeBaseObjectId);

    /// <summary>
    /// Clearing leaves no tally to read, so the number is what the starting city had less what the
    /// first city still has: 12 at the start and 9 left make 3.
    /// </summary>
    private static int CountCleared(Session session, QuestDefinition quest)
    {
        var records = session.Records;
        ulong building = MetaOf(quest).HomeBaseObjectId;
        int left = Count(session.State.HomeBase.Cities.FirstOrDefault());
        // With nothing left to clear, the quest could never advance by deeds, so it is given its
        // full target. The difference can fall below zero, for instance when there is no starting
        // city to compare with; Begin then keeps the higher progress.
        return left == 0 ? quest.Target : Count(records.World.PlayerStartingSettings.FirstOrDefault()?.StartingCity) - left;

        // Counts the elements that match the quest, in either city by the same rule, as the
        // subtraction needs. No city counts as 0.
        int Count(City? city) => city?.CityElements.Count(element =>
        {
            // The element's id is turned into its enum value first, because both FindByValue and
            // the comparison with the quest's building work on that value.
            ulong kind = records.ValueOf(GameDataEnums.Types.EnumType.HomeBaseObject, element.ObjectId);
            // Without a named object, every element of type Obstacle counts. With one, only that
            // object does, and its type isn't looked at.
            return building == 0 ? records.FindByValue<HomeBaseObject>(kind)?.Type == HomeBaseObjectType.Obstacle : kind == building;
        }) ?? 0;
    }

    /// <summary>
    /// Null when no record has this value; callers then set no limit.
    /// </summary>
    private static HomeBaseObject? BuildingOf(GameRecords records, QuestDefinition quest) =>
        records.FindByValue<HomeBaseObject>(MetaOf(quest).HomeBaseObjectId);

    /// <summary>
    /// An unknown building, or a MaxOwned of 0, means no limit.
    /// </summary>
    private static int MostOwned(GameRecords records, QuestDefinition quest) => BuildingOf(records, quest) is { MaxOwned: > 0 and var most } ? most : int.MaxValue;
    private static int HeroLevels(GameRecords records, QuestDefinition quest) => records.Rules.LevelCaps?.MaxHeroLevel ?? int.MaxValue;
    private static int Stars(GameRecords records, QuestDefinition quest) => Upgrades.HighestStarRank;

    /// As many as a full purse pays. Matches cost nothing, and are no dungeons.
    private static int DungeonsADay(GameRecords records, QuestDefinition quest)
    {
        // The slots that the quest names, if any, decide which modes are looked at below;
        // otherwise those with a price are.
        var slots = MetaOf(quest).AnyGameModeSlotIds;
        // Within a mode the currency that runs out first decides, hence Min; among the modes the
        // one that can be played most often does, hence Max. If one mode's prices allow 10 and 3
        // runs and another's allows 5, the result is the higher of 3 and 5. A named mode without a
        // price makes the number unlimited, as does finding no mode at all.
        return records.Modes.Where(mode => slots.Count == 0 ? mode.Mode.Cost?.Items.Count > 0 : slots.Contains(mode.Slot))
            .Select(mode => (mode.Mode.Cost?.Items ?? []).Select(TimesPaid).DefaultIfEmpty(int.MaxValue).Min()).DefaultIfEmpty(int.MaxValue).Max();

        // Whole runs only: a cap of 100 at a price of 30 pays for 3. A price of 0 or an unknown
        // currency gives int.MaxValue, so that it never is the smallest.
        int TimesPaid(GameCurrencyPriceItem price) => price.Amount > 0 && records.RecordOf(price.CurrencyEnumId) is { } currency
            ? currency.InitialCap / price.Amount : int.MaxValue;
    }
}
