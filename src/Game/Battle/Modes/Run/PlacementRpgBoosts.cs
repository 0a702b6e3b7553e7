/*
 * Stands for the boosts of a dungeon run towards the game mode and the network, and reports that
 * there are none. It holds the boost setup, pool, pity timers and forced boosts it is given; its
 * queries answer with false, null or empty results, and its actions leave characters and players
 * as they are. Its messages have a fixed layout of zeros and false flags, which the Unpack methods
 * read past in the same order and with the same types.
 */
using Game.Battle.Definitions;
using Game.Battle.Network;
using Proto;
using Proto.GameData.Boosts;
using Proto.GameData.Dungeons;

namespace Game.Battle;

/// The boosts of a dungeon run: offers them, keeps what was picked, and applies it room by room.
public sealed partial class PlacementRpgBoosts(GameModeBase gameMode, BoostSetup? dungeonBoostSetup, BoostPool? boostPool,
    IEnumerable<Proto.BoostPityTimer>? pityTimers, IEnumerable<ForcedBoost> forcedBoosts) : GameModeComponent(gameMode)
{
    private readonly BoostSetup? _dungeonBoostSetup = dungeonBoostSetup;
    private readonly BoostPool? _boostPool = boostPool;
    private readonly IEnumerable<Proto.BoostPityTimer>? _pityTimers = pityTimers;
    private readonly IEnumerable<ForcedBoost> _forcedBoosts = forcedBoosts;

    /// <summary>
    /// The setter is private, so code outside this class can only read it.
    /// </summary>
    public bool BoostsTemporarilyDisabled { get; private set; }
    public bool AnyBoostsHaveBeenActivated => false;
    public bool IsRunningBoostSelection => false;
    public bool ShowBoostVisuals => false;

    /// <summary>
    /// False tells the caller that no selection phase has begun, so there is none to wait for.
    /// </summary>
    public bool TryStartBoostSelectionPhase(int numRoomsCompleted, EnemyLayout? enemyLayout) => false;
    public bool OnBoostSelected(int index, PlayerGo player) => false;
    /// <summary>
    /// Every out value is set before the return, as the language demands. The key is null, but the
    /// list is empty rather than null, so a caller can loop over it even after a false result.
    /// </summary>
    public bool TryConsumeBoostSelections(out BoostSelectionKey? key, out List<BoostInstance> boosts, out int numToSelect, out int numAlreadyChosen,
        out int selectionIdx, out int selectionCount, out bool showVisuals)
    {
        (key, boosts, numToSelect, numAlreadyChosen, selectionIdx, selectionCount, showVisuals) = (null, [], 0, 0, 0, 0, false);
        return false;
    }
    public BoostInstance? GetRandomJunkBoost() => null;
    /// <summary>
    /// Builds a new list on each call, so a caller may change it without affecting later calls.
    /// </summary>
    public List<BoostInstance> GetBoostsInPool() => [];
    public IEnumerable<ForcedBoost> GetForcedBoostsToRecreateCurrentBoostSelection() => [];

    public void ActivateBoost(BoostInstance boost, PlayerGo player) { }
    public IEnumerable<ActiveBoostStatus> GetCurrentlyActiveBoosts(int numRoomsCompleted) => [];
    public void ApplyBoosts(IEnumerable<CharacterGo> characters, int numRoomsCompleted) { }
    public void ApplyCharacterBoost(CharacterGo character, BoostDef boostDef, SyncedObjectId activatedByPlayer, CombatMaths.TeamId activatedByTeam, bool appliedInThisRoom, bool appliedInAnyRoom) { }
    public void ApplyPlayerBoost(PlayerGo player, BoostDef boostDef, bool appliedInThisRoom, bool appliedInAnyRoom) { }
    public void ResetBoosts(IEnumerable<CharacterGo> characters) { }
    public void RemoveActivatedBoost(ActivatedBoostInstance boost) { }
    public void RemoveAllActivatedBoostsContainingBoost(Boost boost) { }
    public void ToggleTemporaryDisabled(bool boostsOff) { }
    public void Clear() { }
    public void OnDevJumpToRoom(int prevRoomsCompleted, int newRoomsCompleted) { }
    public void StartBoostVisuals(BoostInstance boost, UiRect? startUiTransform, CombatMaths.TeamId activatingTeam) { }
    public void OnClientStartBattling() { }
    /// <summary>
    /// Null is a regular answer here, so callers have to allow for a boost without default visuals.
    /// </summary>
    public BoostTriggerVisualsDef? GetDefaultTriggerVisuals(BoostDef? boostDef) => null;
    public IEnumerable<BoostTriggerVisualsDef> GetAllDefaultTriggerVisuals() => [];
    /// <summary>
    /// Adds nothing to the caller's list and doesn't clear it, so entries already there remain.
    /// </summary>
    public void GetCurrentBoostsForSelectionForAnalytics(List<string> boosts) { }
    public void GetActivatedBoostsForAnalytics(List<string> boosts) { }

    public override void PackSpawn(TypedBinaryWriter writer)
    {
        // The layout is six ints, then bool, int, bool, int. A change here needs the same change
        // in UnpackSpawn.
        for (int i = 0; i < 6; i++) writer.WriteInt(0);       // nothing activated, offered or to choose from
        writer.WriteBool(false);
        writer.WriteInt(0);
        writer.WriteBool(false);
        writer.WriteInt(0);
    }

    public override void UnpackSpawn(TypedBinaryReader reader)
    {
        // The values are thrown away, but they have to be read: whatever is read next from this
        // stream starts where this method stops.
        for (int i = 0; i < 6; i++) reader.ReadInt();
        reader.ReadBool();
        reader.ReadInt();
        reader.ReadBool();
        reader.ReadInt();
    }

    public override void PackUpdate(TypedBinaryWriter writer)
    {
        // Two flags make up the whole update, and UnpackUpdate reads exactly two.
        writer.WriteBool(false);
        writer.WriteBool(false);
    }

    public override void UnpackUpdate(TypedBinaryReader reader)
    {
        reader.ReadBool();
        reader.ReadBool();
    }
}

/// A boost that was picked.
public sealed partial class ActivatedBoostInstance;

/// A boost in force.
public readonly partial record struct ActiveBoostStatus(Boost Boost, BoostDef BoostDef, int NumRoomsRemaining, SyncedObjectId ActivatedByPlayer, CombatMaths.TeamId ActivatedByTeam, ActivatedBoostInstance BoostInstance);
