/*
 * Moves a character across the grid until there is someone to fight. While Idling, Decide sweeps
 * for targets, then looks for a single dangling opponent, then walks towards the level target;
 * from an unsafe cell it heads for safety instead. While Moving, LookAround repeats the sweep at
 * random intervals and cuts the walk short on a find. The change to the fighting brain is
 * requested from Idling, after the walk has ended.
 */
using static Game.Battle.CharacterGo;

namespace Game.Battle;

/// Goes where the fight is.
public sealed partial class BrainLookForFight(CharacterGo character) : BrainOnGrid(character, BrainId.LookForFight)
{
    public enum State { Idling, Moving, CuttingMovementShort }

    private State _state;
    private float _movementFindFightCooldown, _timeIdling;      // seconds
    private Vector2Int _currentMovementGsTarget;

    /// <summary>
    /// Gives 0 while moving, and any change of state starts the count again from 0.
    /// </summary>
    public float GetTimeIdling() => _state == State.Idling ? _timeIdling : 0;

    public override void OnEnterState()
    {
        _idleCooldown = _movementFindFightCooldown = _timeIdling = 0;
        _state = State.Idling;
    }

    public bool LookForFight()
    {
        TargetFinder.InstantTargetSweep();
        return TargetFinder.HasAnyTargetsInHierarchy();
    }

    /// <summary>
    /// A single entry counts as movement only if the character is not yet safe where it stands;
    /// with inSafePositionNow true, two entries are the least.
    /// </summary>
    public static bool PathRepresentsRealMovement(GridSpacePath path, bool inSafePositionNow) =>
        path.converted.Length > 1 || path.converted.Length == 1 && !inSafePositionNow;

    public override void Tick()
    {
        switch (_state)
        {
            case State.Idling:
                _timeIdling += Dt.Fixed;
                if (!IsCoolingDown()) Decide();
                break;
            case State.Moving:
                if (IsWalking) LookAround();
                else SetState(State.Idling);
                break;
            case State.CuttingMovementShort:
                if (!IsWalking) SetState(State.Idling);
                break;
        }
    }

    private void Decide()
    {
        if (IsInSafePositionNow())
        {
            if (LookForFight())
            {
                Request(BrainId.Fighting, "found a fight");
                return;
            }
            if (_character.IsServerControlled && FindOnlyOpponentDangling() is { } dangling)
            {
                // Must come before the cast below: CurrentBrain can take the enemy only if the
                // request has already switched brains; otherwise nothing is set.
                Request(BrainId.ChaseDanglingEnemy, "looking for a fight, found a dangling enemy");
                (_character.CurrentBrain as BrainChaseDanglingEnemy)?.SetEnemyToChase(dangling);
                return;
            }
            if (TryToWalkToLevelTarget()) return;
        }
        else if (TryToWalkToSafety("Look-For-Fight brain get to safe position"))
        {
            SetState(State.Moving);
            return;
        }
        // Reached too when no safe cell can be walked to; the pause then delays the next try by
        // 0.2 to 0.4 s.
        IdleLookingAt(_character.GetLevelTarget(), "Look-for-Fight brain idling");
        _idleCooldown = Dice.Range(0.2f, 0.4f);
    }

    /// None as soon as there is a second opponent alive.
    private CharacterGo? FindOnlyOpponentDangling()
    {
        var opponents = _character.GetOpponentTeamMask();
        var characters = _character.LevelScene.Registry.AllCharacters;
        CharacterGo? only = null;
        for (int i = 0; i < characters.Count; i++)
        {
            if (!CombatMaths.IsTeamInMask(characters[i].Team, opponents) || !characters[i].IsActiveAndNotDead()) continue;
            // No need to test for dangling here: two living opponents already rule the chase out.
            if (only is not null) return null;
            only = characters[i];
        }
        return BrainChaseDanglingEnemy.CharacterIsConsideredDangling(only) ? only : null;
    }

    private bool TryToWalkToLevelTarget()
    {
        if (!_character.HasLocomotion()) return false;
        var cell = LevelGo.ToGridSpaceTile(_character.GetLevelTarget());
        // No walk if the character's shape already covers the cell or if the cell isn't safe to be
        // in.
        if (_character.LocatedGridSpaceShape.GetBoundingRect().Contains(cell) || !PositionIsSafeToBeIn(cell)) return false;
        if (_character.FindGridSpacePathTo(cell) is not { } path || !PathRepresentsRealMovement(path, true)) return false;

        Walk(cell, path, "Move towards level target");
        SetState(State.Moving);
        _currentMovementGsTarget = cell;
        return true;
    }

    private void LookAround()
    {
        _movementFindFightCooldown = MathF.Max(0, _movementFindFightCooldown - Dt.Fixed);
        // The cooldown is 0 when a walk starts, so its first step looks at once.
        if (_movementFindFightCooldown > 0) return;
        _movementFindFightCooldown = Dice.Range(0.2f, 0.5f);
        if (LookForFight() || !PositionIsSafeToBeIn(_currentMovementGsTarget)) SetState(State.CuttingMovementShort);
    }

    private void SetState(State state)
    {
        // Repeating the current state keeps its idle time and doesn't cut a walk twice.
        if (state == _state) return;
        if (_state == State.Moving) (_movementFindFightCooldown, _currentMovementGsTarget) = (0, Vector2Int.Zero);
        if (_state == State.Idling) _idleCooldown = 0;
        _timeIdling = 0;
        if (state == State.CuttingMovementShort) CutWalkShort("LookForFight brain needs to cut movement short");
        _state = state;
    }
}
