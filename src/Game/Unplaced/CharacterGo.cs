/*
 * Answers questions about a fighting character: its brains, pose, attack recovery, walking speed,
 * survivability and special attack. It also plans paths on the level's pathfinder grid and turns
 * the current target into parameters for the regular attack. Most members read state that is kept
 * elsewhere in the class, while Curse and the encounter activation change it. Path and wall
 * queries need a level with a pathfinder.
 */
namespace Game.Battle;

public abstract partial class CharacterGo
{
    public SyncedObjectId OwningPlayerId => _owningPlayer;

    public void Curse(GhostSquad squad)
    {
        // A squad is listed once, however often it curses this character.
        if (!_cursedBySquads.Contains(squad)) _cursedBySquads.Add(squad);
    }

    internal Transform _sceneNode => Transform;

    public void AddPredictedAbilityEffectUsage(AbilityDef ability)
    {
        // Walks through the ability's specializations, but counts just the listed kinds. Each of
        // their powers with a nonzero spell id is reported as one predicted use, and without a
        // client scene nothing is recorded.
        foreach (var kind in ability.GetAllSpecializations())
            if (kind is CloseCombatAbilityDef or RangedAbilityDef or IncantationAbilityDef or SuicideAbilityDef or GoldenFistAbilityDef or ChargeAbilityDef
                or BeamAbilityDef)
                foreach (var power in kind.GetAllPowerDefs())
                    if (power is { SpellId: not 0 }) ClientLevelScene?.AddPredictedSpellUsage(power.SpellId, 1);
    }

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
    /// Runs from 0 to 1 as the remaining time falls: 0.5 left of 2 gives 0.75. A start time of 0
    /// means that no recovery was begun and avoids a division by zero.
    /// </summary>
    public float GetAttackRecoveryProgress() => _attackRecoveryStartTime > 0 ? 1 - _attackRecoveryTime / _attackRecoveryStartTime : 0;

    public float GetCurrentBaseWalkSpeed() => _walkSpeedAnim.Value;

    public Path? FindPathTo(Vector2 target, Vector2 pathFrom)
    {
        Vector2Int from = LevelGo.ToPathFinderTile(pathFrom), to = LevelGo.ToPathFinderTile(target);
        // Within one tile there is nothing to search, so the way is a straight line to the target.
        if (from == to) return new Path(AStar.Path.CreateUnassignedPath(), [Position, target]);

        var pathfinder = LevelGo!.PathFinder!;
        var raw = pathfinder.FindPath(from, to, PathfinderPreferredDist, false, false, $"SID {(uint)SyncedObjectId} is pathfinding", SyncedObjectId.Invalid);
        // Null tells the caller that no usable path was found; a way needs at least two points.
        if (raw.IsUnassigned || raw.points.Length < 2) return null;

        var points = pathfinder.OptimizePath(raw.points, PathfinderPreferredDist + 1, PathfinderPreferredDist - 1);
        var way = Array.ConvertAll(points, point => LevelGo.FromPathFinderTile(point.pos));
        // Tile positions are coarse, so the way starts at the exact position of the character,
        // even when the search began at another pathFrom.
        way[0] = Position;
        // The exact target replaces the last tile only if the path really ends in the target's
        // tile; otherwise the way ends at the last tile reached.
        if (points[^1].pos == to) way[^1] = target;
        return new Path(raw, way);
    }

    /// How far the next wall is, in cells.
    public float SampleDistMap(Vector2 pos)
    {
        var pathfinder = LevelGo!.PathFinder!;
        // Clamping lets a position outside the grid read the nearest border tile instead of an
        // invalid index.
        var tile = pathfinder.ClampCoordinate(LevelGo.ToPathFinderTile(pos));
        return pathfinder.WallDist(tile.X, tile.Y);
    }

    public void ActivateForEncounterActivation() => Blackboard.IsActiveForEncounter = true;

    /// Target finders report here whom they take and drop. Nothing depends on it yet.
    public void NotifyOfAttack(CharacterGo attacker, bool notify) { }

    public void UpdateAttackerNotifications() { }

    public AttackActParameters GetCurrentTargetAsActParametersForRegularAttack()
    {
        var aim = AimResult.NoneResults;
        // Without a target or a regular attack there is nothing to aim, and the caller gets the
        // none value.
        if (CurrentTarget is not { } target || RegularAttack is not { } attack) return AttackActParameters.NoneParameters;
        // Fills aim by reference; if it is still invalid afterwards, the none value is returned.
        Targeting.GetAimForSpecificTarget(this, attack, target, ref aim, false);
        return aim.IsValid() ? AttackActParameters.CreateFromAbilityAndAimResult(this, attack, aim) : AttackActParameters.NoneParameters;
    }

    public float CalculateArmorDrainRate() => 0;

    /// Hit points, and how much longer both defences make them last.
    public float CalculateSurvivability()
    {
        CalculateMaxHitpoints(out float maxHitpoints, out _);
        // Each factor is the share of damage that gets through: a defence of 0 gives 1, a defence
        // of 1000 gives 1000 / 4000 = 0.25.
        float throughDefense = 1000 / (3 * CalculateDefense(false) + 1000), throughResistance = 1000 / (3 * CalculateMagicalDefense(false, false) + 1000);
        // Dividing by the mean share stretches the hit points: 1000 of them with both shares at
        // 0.25 count as 4000.
        return maxHitpoints / ((throughDefense + throughResistance) * 0.5f);
    }

    public AttackActBase? GetRegularAttack()
    {
        // An act in the slot that is no AttackActBase also yields null, but without the error
        // report.
        if (_actSlots.TryGetValue(ActSlotId.RegularAttack, out var act)) return act as AttackActBase;
        Log.Characters?.ReportError($"Character SID {(uint)SyncedObjectId} has no regular attack", this);
        return null;
    }
}
