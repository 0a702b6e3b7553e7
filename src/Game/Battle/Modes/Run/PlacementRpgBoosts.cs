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

    public bool BoostsTemporarilyDisabled { get; private set; }
    public bool AnyBoostsHaveBeenActivated => throw new NotImplementedException();
    public bool IsRunningBoostSelection => throw new NotImplementedException();
    public bool ShowBoostVisuals => throw new NotImplementedException();

    public bool TryStartBoostSelectionPhase(int numRoomsCompleted, EnemyLayout? enemyLayout) => throw new NotImplementedException();
    public bool OnBoostSelected(int index, PlayerGo player) => throw new NotImplementedException();
    public bool TryConsumeBoostSelections(out BoostSelectionKey? key, out List<BoostInstance> boosts, out int numToSelect, out int numAlreadyChosen,
        out int selectionIdx, out int selectionCount, out bool showVisuals) => throw new NotImplementedException();
    public BoostInstance? GetRandomJunkBoost() => throw new NotImplementedException();
    public List<BoostInstance> GetBoostsInPool() => throw new NotImplementedException();
    public IEnumerable<ForcedBoost> GetForcedBoostsToRecreateCurrentBoostSelection() => throw new NotImplementedException();

    public void ActivateBoost(BoostInstance boost, PlayerGo player) => throw new NotImplementedException();
    public IEnumerable<ActiveBoostStatus> GetCurrentlyActiveBoosts(int numRoomsCompleted) => throw new NotImplementedException();
    public void ApplyBoosts(IEnumerable<CharacterGo> characters, int numRoomsCompleted) => throw new NotImplementedException();
    public void ApplyCharacterBoost(CharacterGo character, BoostDef boostDef, SyncedObjectId activatedByPlayer, CombatMaths.TeamId activatedByTeam, bool appliedInThisRoom, bool appliedInAnyRoom) => throw new NotImplementedException();
    public void ApplyPlayerBoost(PlayerGo player, BoostDef boostDef, bool appliedInThisRoom, bool appliedInAnyRoom) => throw new NotImplementedException();
    public void ResetBoosts(IEnumerable<CharacterGo> characters) => throw new NotImplementedException();
    public void RemoveActivatedBoost(ActivatedBoostInstance boost) => throw new NotImplementedException();
    public void RemoveAllActivatedBoostsContainingBoost(Boost boost) => throw new NotImplementedException();
    public void ToggleTemporaryDisabled(bool boostsOff) => throw new NotImplementedException();
    public void Clear() => throw new NotImplementedException();
    public void OnDevJumpToRoom(int prevRoomsCompleted, int newRoomsCompleted) { }
    public void StartBoostVisuals(BoostInstance boost, UiRect? startUiTransform, CombatMaths.TeamId activatingTeam) => throw new NotImplementedException();
    public void OnClientStartBattling() => throw new NotImplementedException();
    public BoostTriggerVisualsDef? GetDefaultTriggerVisuals(BoostDef? boostDef) => throw new NotImplementedException();
    public IEnumerable<BoostTriggerVisualsDef> GetAllDefaultTriggerVisuals() => throw new NotImplementedException();
    public void GetCurrentBoostsForSelectionForAnalytics(List<string> boosts) => throw new NotImplementedException();
    public void GetActivatedBoostsForAnalytics(List<string> boosts) => throw new NotImplementedException();
}

/// A boost that was picked.
public sealed partial class ActivatedBoostInstance;

/// A boost in force.
public readonly partial record struct ActiveBoostStatus(Boost Boost, BoostDef BoostDef, int NumRoomsRemaining, SyncedObjectId ActivatedByPlayer, CombatMaths.TeamId ActivatedByTeam, ActivatedBoostInstance BoostInstance);
