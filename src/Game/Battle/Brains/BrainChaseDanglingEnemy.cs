/*
 * Runs a small state machine around one target. Idling decides, when its cooldown is over, whether
 * to walk into reach, walk closer, step to a safe place or just watch; Moving checks each tick
 * whether the walk still makes sense; CuttingMovementShort waits for the walk to end, and then
 * Idling decides anew. SetEnemyToChase must be called for each visit, as leaving clears the
 * target. Once the target no longer dangles, Decide hands over to LookForFight.
 */
using static Game.Battle.CharacterGo;

namespace Game.Battle;

/// Follows the last opponent while the player holds or flings it. It never attacks.
public sealed partial class BrainChaseDanglingEnemy(CharacterGo character) : BrainOnGrid(character, BrainId.ChaseDanglingEnemy)
{
    public enum State { Idling, Moving, CuttingMovementShort }

    private const float MAX_ALLOWED_MOVEMENT_TIME = 3;      // seconds

    private State _state;
    private CharacterGo? _chaseTarget;
    private float _timeSinceLastStartedMovement;            // seconds
    private Vector2Int _lastTargetPosition;

    /// <summary>
    /// Takes null, which is never dangling. The act is checked besides the flag, so a fling counts
    /// even when BeingPickedUp is false.
    /// </summary>
    public static bool CharacterIsConsideredDangling(CharacterGo? character) =>
        character.Exists() && character.IsActiveAndNotDead()
        && (character.Blackboard.BeingPickedUp || character.CurrentActSlotId is ActSlotId.PickUp or ActSlotId.Slingshot);

    public void SetEnemyToChase(CharacterGo? chaseTarget)
    {
        _chaseTarget = chaseTarget;
        if (chaseTarget is not null) _lastTargetPosition = chaseTarget.GridSpacePosition;
    }

    public override void OnEnterState()
    {
        // Leaves _chaseTarget alone, so a target set before the brain is activated survives.
        _idleCooldown = _timeSinceLastStartedMovement = 0;
        _hasBookedAttackPosition = false;
        _bookedAttackGridSpacePosition = Vector2Int.Zero;
        _state = State.Idling;
    }

    public override void OnLeaveState()
    {
        _chaseTarget = null;
        base.OnLeaveState();
    }

    protected override void OnWayLost()
    {
        if (_state == State.Moving) SetState(State.CuttingMovementShort);
    }

    public override void Tick()
    {
        _timeSinceLastStartedMovement += Dt.Fixed;
        switch (_state)
        {
            case State.Idling:
                if (!IsCoolingDown()) Decide();
                break;
            case State.Moving:
                if (!IsWalking) SetState(State.Idling);
                else if (MustStop()) SetState(State.CuttingMovementShort);
                break;
            case State.CuttingMovementShort:
                if (!IsWalking) SetState(State.Idling);
                break;
        }
        // Has to come after the state's work: MustStop compares with the cell of the tick before,
        // and would see no movement if this ran first.
        _lastTargetPosition = _chaseTarget?.GridSpacePosition ?? Vector2Int.Zero;
    }

    private void Decide()
    {
        if (!CharacterIsConsideredDangling(_chaseTarget))
        {
            Request(BrainId.LookForFight, "chase dangling target became invalid");
            return;
        }

        var target = _chaseTarget!;
        // Walking into reach is tried first, and getting closer only if that fails. A character
        // already in reach skips both and drops its booking below.
        if (!AttackReachTools.IsWithinAttackReach(_character, target, true)
            && (TryToWalkIntoReach(target, "Chase dangling brain move to target") || TryToWalkCloser(target, "Chase Dangling brain get closer to target")))
        {
            SetState(State.Moving);
            return;
        }

        ReleaseBookedAttackPosition();
        if (!IsInSafePositionNow() && TryToWalkToSafety("Chase dangling brain get to safe position"))
        {
            SetState(State.Moving);
            return;
        }
        IdleLookingAt(target.Position, "Chase dangling brain idling");
        _idleCooldown = Dice.Range(0.1f, 0.2f);
    }

    private bool MustStop()
    {
        if (!CharacterIsConsideredDangling(_chaseTarget)) return true;
        if (_hasBookedAttackPosition && !PositionIsSafeToBeIn(_bookedAttackGridSpacePosition))
        {
            ReleaseBookedAttackPosition();
            return true;
        }
        // The target's changing cell ends the walk, since its goal was chosen for the old one.
        return _timeSinceLastStartedMovement > MAX_ALLOWED_MOVEMENT_TIME || _chaseTarget!.GridSpacePosition != _lastTargetPosition;
    }

    private void SetState(State state)
    {
        if (state == _state) return;
        // Clears what is left of the pause, so the next return to Idling decides without delay.
        if (_state == State.Idling) _idleCooldown = 0;
        if (state == State.CuttingMovementShort) CutWalkShort("ChaseDangling brain needs to cut movement short");
        if (state == State.Moving) _timeSinceLastStartedMovement = 0;
        _state = state;
    }
}
