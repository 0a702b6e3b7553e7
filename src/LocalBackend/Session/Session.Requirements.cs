/*
 * Measures requirements as progress against a target, and opens features by them. AreMet asks
 * IsMet for each id, which finds the record and compares the two numbers that Measure reads from
 * the inventory, the town, the quest lines and the dungeon progress. OpenFeatures relies on AreMet
 * and sets bits in the mask that HasFeature reads.
 */
using Google.Protobuf.WellKnownTypes;
using Proto.GameData.Features;
using Proto.GameData.GameMode;
using Proto.GameData.HomeBase;
using Proto.GameData.Requirement;
using Proto.Player;
using Proto.Player.PlayerHomeBase;
using Proto.Player.Quests;
using Condition = Proto.GameData.Requirement.Requirement.ConditionOneofCase;

namespace LocalBackend;

/// What stands before features, buildings and quests, and how far the player has come with it.
internal sealed partial class Session
{
    /// <summary>
    /// An empty list counts as met.
    /// </summary>
    public bool AreMet(IEnumerable<ulong> requirements) => requirements.All(IsMet);
    /// <summary>
    /// An id without a record isn't met, so what depends on it stays closed.
    /// </summary>
    public bool IsMet(ulong requirement) =>
        Records.Find<Requirement>(requirement) is { } record && Measure(record) is var (progress, target) && progress >= target;

    /// <summary>
    /// Progress isn't capped and can exceed the target. An ObjectId or CharacterId of 0 stands for
    /// any building or hero. Where Math.Max is used, a count of 0 asks for one; the plain counts of
    /// buildings and heroes are met at once by 0. UpgradeLevel counts from 0, so a MinLevel of 3 is
    /// reached at UpgradeLevel 2. ComingSoon and None give 0 of 1 and are never met. A new kind of
    /// condition needs a case here, or measuring it throws.
    /// </summary>
    public (int Progress, int Target) Measure(Requirement requirement) => requirement.ConditionCase switch
    {
        Condition.PlayerAtLevel => (Inventory.Player.Level, requirement.PlayerAtLevel.MinLevel),
        Condition.BuildingAtLevel when requirement.BuildingAtLevel is var wanted =>
            ((wanted.ObjectId == 0 ? Buildings : Opened.Where(element => element.ObjectId == wanted.ObjectId))
                .Count(element => element.UpgradeLevel + 1 >= wanted.MinLevel),
                Math.Max(1, wanted.Count)),
        Condition.BuildingOwnCount when requirement.BuildingOwnCount is var wanted =>
            (Opened.Count(element => element.ObjectId == wanted.ObjectId), wanted.Count),
        Condition.HeroesOwnedCount => (Inventory.Heroes.Count, requirement.HeroesOwnedCount.Count),
        Condition.HeroAtLevel when requirement.HeroAtLevel is var wanted =>
            (Inventory.Heroes.Count(hero => (wanted.CharacterId == 0 || hero.Id == wanted.CharacterId) && hero.Level >= wanted.MinLevel),
                Math.Max(1, wanted.Count)),
        Condition.HeroAtStarRank when requirement.HeroAtStarRank is var wanted =>
            (Inventory.Heroes.Count(hero => (wanted.CharacterId == 0 || hero.Id == wanted.CharacterId) && hero.StarRank >= wanted.MinStarRank),
                Math.Max(1, wanted.Count)),
        Condition.DungeonCompleted when requirement.DungeonCompleted is var wanted =>
            (IsCompleted(wanted.GameModeSlotId, wanted.AreaIndex, wanted.DungeonIndex) ? 1 : 0, 1),
        Condition.DungeonAreaCompleted when requirement.DungeonAreaCompleted is var wanted => (IsCompleted(wanted.GameModeSlotId, wanted.AreaIndex) ? 1 : 0, 1),
        Condition.QuestLineCompleted when requirement.QuestLineCompleted.QuestLineId is var story =>
            (Local.FinishedStories.Contains(story) || Inventory.QuestLineProgress.Concat(Local.Aside.QuestLineProgress)
                .Any(line => line.Id == story && line.State == QuestLineProgressState.Complete) ? 1 : 0, 1),
        Condition.ComingSoon or Condition.None => (0, 1),
        _ => throw new NotSupportedException($"Nobody measures the condition {requirement.ConditionCase}."),
    };

    /// Buildings that stand: the first opening makes them count.
    public IEnumerable<CityElement> Opened =>
        State.HomeBase.Cities.SelectMany(city => city.CityElements)
            .Where(element => element.State is not (CityElementState.Constructing or CityElementState.ConstructionReady));

    /// Without benches, bushes and ruins.
    public IEnumerable<CityElement> Buildings => Opened.Where(element => Records.ObjectOf(element)?.Type
        is not (HomeBaseObjectType.Obstacle or HomeBaseObjectType.Decoration or HomeBaseObjectType.Ruins));

    public bool IsCompleted(ulong slot, int area, int dungeon)
    {
        var areas = Progress.SlotProgress.FirstOrDefault(entry => entry.SlotId == slot)?.Progress?.DungeonAreas;
        // A slot, area or dungeon without an entry gives null, and null > 0 is false: not
        // completed.
        return areas?.ElementAtOrDefault(area)?.Dungeons.ElementAtOrDefault(dungeon)?.Completions > 0;
    }

    /// <summary>
    /// Positions of the area's nodes serve as dungeon indexes. An unknown mode or area isn't
    /// completed, while an area without nodes is.
    /// </summary>
    private bool IsCompleted(ulong slot, int area) =>
        Records.FindByValue<GameMode>(slot) is { } mode && Records.AreaOf(mode, area) is { } record
            && Enumerable.Range(0, record.Nodes.Count).All(node => IsCompleted(slot, area, node));

    /// Real money. Only developers have a store for that: for everybody else it is never so.
    public bool HasPaidWithin(Duration? time) => ShopData.PastPurchases.LastOrDefault() is { } last && Now - last.Timestamp < (time?.Seconds ?? 0);

    /// <summary>
    /// One ulong holds all features, so ids must stay within 0 to 63: a shift by 64 wraps around to
    /// bit 0.
    /// </summary>
    public bool HasFeature(FeatureId feature) => (Inventory.FeaturesMask >> (int)feature & 1) != 0;

    /// Features open when their requirements are met, and never close again. Without an entry they stay closed.
    public void OpenFeatures()
    {
        // One pass is enough in any order, as Measure reads no feature bits.
        foreach (var entry in Records.World.FeaturesConfig.FirstOrDefault()?.Features ?? [])
        {
            if (HasFeature(entry.FeatureId) || Records.Find<FeatureDefinition>(entry.FeatureDefinitionId) is not { } definition
                || !AreMet(definition.UnlockRequirementIds))
                continue;
            Inventory.FeaturesMask |= 1ul << (int)entry.FeatureId;
            // Set only at the moment of opening, since features already open were skipped above.
            Inventory.NewItems.Features |= 1ul << (int)entry.FeatureId;
        }
    }
}
