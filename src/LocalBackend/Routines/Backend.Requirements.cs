/*
 * Tells how far the player has come with a requirement, and acts on those that are met. Measure
 * turns each kind of condition into progress and target, and IsMet and AreMet compare the two.
 * OpenFeatures uses that to set bits in the inventory's feature mask. MarkReadyAbilities works
 * apart from it, by comparing the heroes with those in _held.
 */
using Economy;
using Proto;
using Proto.GameData.Features;
using Proto.GameData.GameMode;
using Proto.GameData.Requirement;
using Proto.Player;
using Proto.Player.PlayerHomeBase;
using Proto.Player.Quests;
using Condition = Proto.GameData.Requirement.Requirement.ConditionOneofCase;

namespace LocalBackend;

/// What stands before features, buildings and quests, and how far the player has come with it.
public sealed partial class Backend
{
    /// <summary>
    /// An empty list counts as met.
    /// </summary>
    private bool AreMet(IEnumerable<ulong> requirements) => requirements.All(IsMet);
    /// <summary>
    /// A requirement that isn't found counts as not met.
    /// </summary>
    private bool IsMet(ulong requirement) => _world.Find<Requirement>(requirement) is { } record && Measure(record) is var (progress, target) && progress >= target;

    /// <summary>
    /// Where a count passes through Math.Max, zero means one. An id of 0 stands for any building or
    /// hero. UpgradeLevel counts from zero, so a MinLevel of 3 is reached at UpgradeLevel 2. Two
    /// heroes of level 10 wanted and one there gives (1, 2). Conditions without a case give (0, 1)
    /// and so stay unmet.
    /// </summary>
    private (int Progress, int Target) Measure(Requirement requirement) => requirement.ConditionCase switch
    {
        Condition.PlayerAtLevel => (Inventory.Player.Level, requirement.PlayerAtLevel.MinLevel),
        Condition.BuildingAtLevel when requirement.BuildingAtLevel is var wanted =>
            (Opened.Count(element => (wanted.ObjectId == 0 || element.ObjectId == wanted.ObjectId) && element.UpgradeLevel + 1 >= wanted.MinLevel), Math.Max(1, wanted.Count)),
        Condition.BuildingOwnCount when requirement.BuildingOwnCount is var wanted => (Opened.Count(element => element.ObjectId == wanted.ObjectId), wanted.Count),
        Condition.HeroesOwnedCount => (Inventory.Heroes.Count, requirement.HeroesOwnedCount.Count),
        Condition.HeroAtLevel when requirement.HeroAtLevel is var wanted =>
            (Inventory.Heroes.Count(hero => (wanted.CharacterId == 0 || hero.Id == wanted.CharacterId) && hero.Level >= wanted.MinLevel), Math.Max(1, wanted.Count)),
        Condition.HeroAtStarRank when requirement.HeroAtStarRank is var wanted =>
            (Inventory.Heroes.Count(hero => (wanted.CharacterId == 0 || hero.Id == wanted.CharacterId) && hero.StarRank >= wanted.MinStarRank), Math.Max(1, wanted.Count)),
        Condition.DungeonCompleted when requirement.DungeonCompleted is var wanted => (IsCompleted(wanted.GameModeSlotId, wanted.AreaIndex, wanted.DungeonIndex) ? 1 : 0, 1),
        Condition.DungeonAreaCompleted when requirement.DungeonAreaCompleted is var wanted => (IsCompleted(wanted.GameModeSlotId, wanted.AreaIndex) ? 1 : 0, 1),
        Condition.QuestLineCompleted when requirement.QuestLineCompleted.QuestLineId is var story =>
            (Local.FinishedStories.Contains(story) || Inventory.QuestLineProgress.Any(line => line.Id == story && line.State == QuestLineProgressState.Complete) ? 1 : 0, 1),
        _ => (0, 1),      // comes later
    };

    /// Buildings that stand: the first opening makes them count.
    private IEnumerable<CityElement> Opened => State.HomeBase.Cities.SelectMany(city => city.CityElements).Where(element => element.State is not (CityElementState.Constructing or CityElementState.ConstructionReady));

    /// <summary>
    /// The indexes count from zero. A slot, area or dungeon without progress gives null, and null
    /// &gt; 0 is false, so no entry means not completed.
    /// </summary>
    private bool IsCompleted(ulong slot, int area, int dungeon) =>
        Progress.SlotProgress.FirstOrDefault(entry => entry.SlotId == slot)?.Progress?.DungeonAreas.ElementAtOrDefault(area)?.Dungeons.ElementAtOrDefault(dungeon)?.Completions > 0;

    /// <summary>
    /// Asks for each node of the authored area, not only for those with saved progress, so a node
    /// never played keeps the area open. An unknown mode or area is not completed.
    /// </summary>
    private bool IsCompleted(ulong slot, int area) =>
        _world.FindByValue<GameMode>(slot) is { } mode && AreaOf(mode, area) is { } record && Enumerable.Range(0, record.Nodes.Count).All(node => IsCompleted(slot, area, node));

    /// <summary>
    /// One bit for each feature, at the place of its id: feature 5 is the bit worth 32. The mask
    /// has 64 bits, and a shift of 64 would wrap around to bit 0.
    /// </summary>
    private bool HasFeature(FeatureId feature) => (Inventory.FeaturesMask >> (int)feature & 1) != 0;

    /// Features open when their requirements are met, and never close again. Without an entry they stay closed.
    private void OpenFeatures()
    {
        foreach (var entry in _world.World.FeaturesConfig.FirstOrDefault()?.Features ?? [])
        {
            // Open features are passed over first, so NewItems gets only those that open now. A
            // feature without a definition stays closed; a definition without requirements opens
            // at once.
            if (HasFeature(entry.FeatureId) || _world.Find<FeatureDefinition>(entry.FeatureDefinitionId) is not { } definition || !AreMet(definition.UnlockRequirementIds)) continue;
            Inventory.FeaturesMask |= 1ul << (int)entry.FeatureId;
            Inventory.NewItems.Features |= 1ul << (int)entry.FeatureId;
        }
    }

    /// Heroes who have just become ready for a stronger ability.
    private void MarkReadyAbilities()
    {
        // Marks a hero who is ready now, unless _held has the same hero ready at the same ability
        // level. So a new hero is marked, and so is one who was upgraded and is ready again, but
        // not one who has simply stayed ready. Needs _held to be set.
        foreach (var hero in Inventory.Heroes)
            if (IsReady(hero) && !(_held!.State.SnapshotUpdate.Inventory.Heroes.FirstOrDefault(before => before.Id == hero.Id) is { } before && before.SpecialAbilityLevel == hero.SpecialAbilityLevel && IsReady(before)))
                AddOnceNew(Inventory.NewItems.HeroPowerUpgrades, hero.Id);

        // "is var made" is always true and only names the upgrades for both checks. At the highest
        // level nothing stronger is left, so the hero isn't ready.
        bool IsReady(Inventory.Types.Hero hero) =>
            _world.AbilityUpgradesOf(hero.Id) is var made && Rules.MayUpgradeAbility(hero, RecordOf(hero.Id), made) && !Rules.IsHighestAbilityLevel(hero.SpecialAbilityLevel, made);
    }
}
