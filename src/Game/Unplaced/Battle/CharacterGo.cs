/*
 * Gives a battle character views on its brains, poses, health and attack recovery, along with
 * helpers that other battle code calls on it: pathfinding, aim parameters, survivability and a
 * debug text. The getters read fields and components as they stand, so a result holds for the
 * moment of the call. The brain accessors look a brain up by its id and hand it back under its own
 * type. FindPathTo and SampleDistMap go through the level's pathfinder, which works on its own
 * tile grid, so world positions are converted on the way in. SetBrainDebugState is the switch
 * between the debug brain and the default one.
 */
using System.Globalization;
using System.Text;

namespace Game.Battle;

public abstract partial class CharacterGo
{
    internal readonly Dictionary<SyncedObjectId, float> _potentialAttackers = [];
    /// <summary>
    /// Reused by each GetDebugString call on this character, which clears it first; the text has to
    /// leave as a string before the next call.
    /// </summary>
    private readonly StringBuilder _debugStringBuilder = new();

    public SyncedObjectId OwningPlayerId => _owningPlayer;

    public void Curse(GhostSquad squad)
    {
        // The test keeps a squad from being entered twice when it curses the same character again.
        if (!_cursedBySquads.Contains(squad)) _cursedBySquads.Add(squad);
    }

    internal Transform _sceneNode => Transform;

    public void AddPredictedAbilityEffectUsage(AbilityDef ability)
    {
        // Counts one predicted use for each power that has a non-zero spell id, and only for the
        // ability kinds listed here; other kinds are passed over. Where ClientLevelScene is null
        // nothing is recorded.
        foreach (var kind in ability.GetAllSpecializations())
            if (kind is CloseCombatAbilityDef or RangedAbilityDef or IncantationAbilityDef or SuicideAbilityDef or GoldenFistAbilityDef or ChargeAbilityDef
                or BeamAbilityDef)
                foreach (var power in kind.GetAllPowerDefs())
                    if (power is { SpellId: not 0 }) ClientLevelScene?.AddPredictedSpellUsage(power.SpellId, 1);
    }

    /// <summary>
    /// A character that lacks 300 of a capacity of 1200 gives 0.25. The capacity must not be zero.
    /// </summary>
    public float HealthMissingNormalized => HealthMissing / _health.Capacity;

    public bool HasOnDeathAbility() => _actSlots.ContainsKey(ActSlotId.OnDeathAbility);

    public BrainTransform? TransformBrain => BrainIn<BrainTransform>(BrainId.Transform);

    public BrainStagedFight? StagedFightBrain => BrainIn<BrainStagedFight>(BrainId.StagedFight);

    public BrainArrival? ArrivalBrain => BrainIn<BrainArrival>(BrainId.Arrival);

    public BrainAmbientAnimations? AmbientAnimationsBrain => BrainIn<BrainAmbientAnimations>(BrainId.AmbientAnimations);

    public BrainDebug? DebugBrain => BrainIn<BrainDebug>(BrainId.BrainDebug);

    public bool IsLowPriorityTarget => _targetingPriorityGate.Value == CharacterDef.PriorityType.Low;

    public bool UsesIdealRange() => false;

    public PowerDef? GetSpecialAttackPower() => SpecialAbility?.GetPowerDef();

    public float AttackRecoveryTime => _attackRecoveryTime;

    public bool IsDebuggingBrain => _isDebuggingBrain;

    public SceneObject? CharacterSpriteRoot => _renderer?.Object;

    public AnimationId LastRequestedPose => _requestedPose;

    public bool CurrentPoseHasMovement => _logicalPose == LogicalPose.Move;

    /// <summary>
    /// Rises from 0 to 1 as the remaining time runs out: with 2 s at the start and 0.5 s left it is
    /// 1 - 0.5 / 2 = 0.75. A start time of 0 or less means there is nothing to measure, and the
    /// test also avoids a division by zero.
    /// </summary>
    public float GetAttackRecoveryProgress() => _attackRecoveryStartTime > 0 ? 1 - _attackRecoveryTime / _attackRecoveryStartTime : 0;

    public float GetCurrentBaseWalkSpeed() => _walkSpeedAnim.Value;

    /// <summary>
    /// Returns null when the pathfinder has no usable route. Otherwise the way points are world
    /// positions that begin at the character's own Position, even if the search started from a
    /// different pathFrom.
    /// </summary>
    public Path? FindPathTo(Vector2 target, Vector2 pathFrom)
    {
        Vector2Int from = LevelGo.ToPathFinderTile(pathFrom), to = LevelGo.ToPathFinderTile(target);
        // With both ends in one tile there is nothing to search, so the way is a straight line.
        // The raw path is unassigned in this case, and callers that read it must expect that.
        if (from == to) return new Path(AStar.Path.CreateUnassignedPath(), [Position, target]);

        var pathfinder = LevelGo!.PathFinder!;
        var raw = pathfinder.FindPath(from, to, PathfinderPreferredDist, false, false, $"SID {(uint)SyncedObjectId} is pathfinding", SyncedObjectId.Invalid);
        // Fewer than two points is no route: the first and the last way point are replaced
        // separately below and must not be the same one.
        if (raw.IsUnassigned || raw.points.Length < 2) return null;

        var points = pathfinder.OptimizePath(raw.points, PathfinderPreferredDist + 1, PathfinderPreferredDist - 1);
        var way = Array.ConvertAll(points, point => LevelGo.FromPathFinderTile(point.pos));
        // A tile only stands for a place on the grid, so the exact position replaces the first
        // converted point.
        way[0] = Position;
        // The exact target is put in only if the route really ends in the target's tile. A route
        // that ends elsewhere keeps its own last point; otherwise its last leg would lead to a
        // place the search did not reach.
        if (points[^1].pos == to) way[^1] = target;
        return new Path(raw, way);
    }

    /// How far the next wall is, in cells.
    public float SampleDistMap(Vector2 pos)
    {
        var pathfinder = LevelGo!.PathFinder!;
        // Clamped so that a position outside the grid reads a tile at its border instead of an
        // index that does not exist.
        var tile = pathfinder.ClampCoordinate(LevelGo.ToPathFinderTile(pos));
        return pathfinder.WallDist(tile.X, tile.Y);
    }

    public void ActivateForEncounterActivation() => Blackboard.IsActiveForEncounter = true;

    /// Target finders report here whom they take and drop. Nothing depends on it yet.
    public void NotifyOfAttack(CharacterGo attacker, bool notify) { }

    public void UpdateAttackerNotifications() { }

    /// <summary>
    /// Answers NoneParameters in three cases: there is no current target, there is no regular
    /// attack, or the aim at the target is not valid. Callers have to test for that value before
    /// they act on the result.
    /// </summary>
    public AttackActParameters GetCurrentTargetAsActParametersForRegularAttack()
    {
        var aim = AimResult.NoneResults;
        if (CurrentTarget is not { } target || RegularAttack is not { } attack) return AttackActParameters.NoneParameters;
        Targeting.GetAimForSpecificTarget(this, attack, target, ref aim, false);
        return aim.IsValid() ? AttackActParameters.CreateFromAbilityAndAimResult(this, attack, aim) : AttackActParameters.NoneParameters;
    }

    public float CalculateArmorDrainRate() => 0;

    /// Hit points, and how much longer both defences make them last.
    public float CalculateSurvivability()
    {
        CalculateMaxHitpoints(out float maxHitpoints, out _);
        // Each factor is the share of damage that gets through: a defense of 0 gives 1, and a
        // defense of 1000 gives 1000 / 4000 = 0.25.
        float throughDefense = 1000 / (3 * CalculateDefense(false) + 1000), throughResistance = 1000 / (3 * CalculateMagicalDefense(false, false) + 1000);
        // Dividing by the mean share weighs both kinds of damage equally: 2000 hitpoints with
        // shares of 0.25 and 1 give 2000 / 0.625 = 3200.
        return maxHitpoints / ((throughDefense + throughResistance) * 0.5f);
    }

    /// <summary>
    /// An empty slot is logged as an error and gives null. An act in the slot that is not an
    /// AttackActBase gives null as well, but without a log entry.
    /// </summary>
    public AttackActBase? GetRegularAttack()
    {
        if (_actSlots.TryGetValue(ActSlotId.RegularAttack, out var act)) return act as AttackActBase;
        Log.Characters?.ReportError($"Character SID {(uint)SyncedObjectId} has no regular attack", this);
        return null;
    }

    public void SetBrainDebugState(bool enable)
    {
        // Set before the brain changes, so code that runs during the activation already sees the
        // new state.
        _isDebuggingBrain = enable;
        if (enable) ActivateBrain(BrainId.BrainDebug, true, "Debug started");
        else ActivateDefaultBrain("Debug ended", false);
    }

    public AliveState Alive => _alive;
    /// <summary>
    /// A character without an act can be interrupted, and so can one whose act is done, even if
    /// that act does not allow interruption.
    /// </summary>
    public bool CanInterruptAct() => _currentAct is null || _currentAct.CanBeInterrupted() || _currentAct.IsDone();
    /// <summary>
    /// Created on first access and kept from then on. GetDebugString touches it only when the log
    /// is asked for.
    /// </summary>
    public AiDebug AiDebug => field ??= new AiDebug(SyncedObjectId);
    /// <summary>
    /// Reads the same field as LastRequestedPose, so it tells which pose was asked for.
    /// </summary>
    public AnimationId CurrentPose => _requestedPose;
    public void SetCurrentHpToMax() => _health.SetToCapacity();

    /// <summary>
    /// Builds one line for each label and value, in the invariant culture so that numbers look the
    /// same on every machine. Origin, brain and stat bonuses are printed on the server only, so the
    /// two sides' texts differ in length.
    /// </summary>
    public virtual string GetDebugString(bool includeLog)
    {
        _debugStringBuilder.Clear().Append(IsServer ? "<color=red>Server</color>" : "<color=green>Client</color>").Append('\n');
        Line("SID:", (uint)SyncedObjectId);
        Line("Type:", _typeId);
        Line(IsServer ? "Server Pos:" : "Client Pos:", Position);
        if (Altitude.ShowDebugString) Line("Altitude:", Altitude.GetDebugString());
        Line("Level:", _characterLevel);
        if (IsServer) Line("Origin:", SpawnChain);
        if (_isPlayerControlled) Line("Special Ability Level:", Blackboard.SpecialAbilityLevel);
        if (_ownedBySquad is not null) Line("Squad:", _ownedBySquad);
        Line("Hitpoints:", Pool(_health));
        if (Armor > 0) Line("Armor:", Pool(_armor));
        Line("Team:", _teamId);
        if (IsServer) Line("Brain:", _currentBrain?.GetDebugString() ?? "None");
        Line("Act slot:", $"{_currentActSlotId} {_currentAct?.GetDebugString()}");
        Line("Pose:", $"{_logicalPose} {_requestedPose}");
        Line("Combat:", $"{_combatStance} {_combatStanceBucket:0.0}");
        Line("Charge:", GetSpecialCharger().ChargeNormalized);
        Line("Attack recovery:", _attackRecoveryTime);
        Line("Side effects:", SideEffectComponent.GetDebugString());
        Line("Targeting priority:", PriorityType);
        Line("Target:", CurrentTarget is { } target ? $"{target._typeId} {(uint)target.SyncedObjectId}" : "None");
        Line("Tags:", string.Join(", ", _gameplayTags.TagList));
        if (IsServer) Line("Stat bonuses:", StatBonusComponent);
        if (Timers is { } timers)
            Line("Timers:", string.Format(CultureInfo.InvariantCulture, "alive {0:0.0}s, in combat {1:0.0}s, since first combat {2:0.0}s",
                timers.GetTime(TimersComponent.TimerType.TimeAlive), timers.GetTime(TimersComponent.TimerType.TimeInCombat),
                timers.GetTime(TimersComponent.TimerType.TimeSinceFirstInCombat)));
        Line("Alerted:", _alerted);
        if (includeLog) _debugStringBuilder.Append(AiDebug.Text);
        return _debugStringBuilder.ToString();

        // Appends to the shared builder, so it may only run between the Clear at the top and the
        // final ToString. A null value prints as nothing after the label.
        void Line(string label, object? value) =>
            _debugStringBuilder.Append("<color=#cfcfcf>").Append(label).Append("</color> ").Append(CultureInfo.InvariantCulture, $"{value}").Append('\n');
    }

    /// <summary>
    /// Shows one decimal at most and drops it when it is zero, as in 12.5/40.
    /// </summary>
    private static string Pool(HealthBase pool) => string.Format(CultureInfo.InvariantCulture, "{0:0.#}/{1:0.#}", pool.Hitpoints, pool.Capacity);
    /// <summary>
    /// Gives an empty sequence while there are no actions, so callers can enumerate it without a
    /// null check.
    /// </summary>
    public IEnumerable<string> GetGenericActionList() => _actions?.Keys ?? Enumerable.Empty<string>();
    public void SetLevelTarget(Vector2 target) => _squadTarget = target;
    public float TargetFacingAngle => _targetAngle;

    /// Over the whole room.
    public PlacementMap? CreatePlacementMap(Vector2 worldPos, PlacementMapBlocker blockMask) => CurrentRoom is { } room
        ? CreatePlacementMapInternal(worldPos, blockMask, room)
        : null;

    /// <summary>
    /// The raw path comes from the search in tiles, the optimized one is in world space. Their
    /// counts can differ, so an index into one does not fit the other. Record equality compares the
    /// optimized array by reference, not point by point.
    /// </summary>
    public sealed record Path(AStar.Path raw, Vector2[] optimized);
    public enum Emotes : byte { None, StartEncounter, EndEncounter }
}
