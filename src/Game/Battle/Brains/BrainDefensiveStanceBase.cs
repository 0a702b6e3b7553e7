/*
 * Keeps a character near a defended place: it attacks a target within reach, and otherwise walks
 * back or idles. Tick counts time in fixed steps and calls ReevaluateAi when the current wait is
 * over; the subclasses here answer with Defend, giving their own radius. Defend picks the next
 * state, and SetState starts the act for it and sets the next wait. While an attack runs, Tick
 * does nothing at all.
 */
using static Game.Battle.CharacterGo;

namespace Game.Battle;

/// Defends a place, and returns to it after each fight.
public abstract partial class BrainDefensiveStanceBase(CharacterGo character, BrainId id) : BrainBase(character, id)
{
    protected enum State { GoingToDefensivePosition, Idling, Attacking }

    private const float Interval = 0.25f, AttackRetryAfter = 0.2f, StuckFor = 1.5f;        // seconds

    protected State _state;
    private float _timer, _reevaluateTime;
    /// <summary>
    /// Where a stuck character settles for the time being; it stands in for the formation target
    /// while the time below is above 0.
    /// </summary>
    private Vector2 _tempDefendPos;
    private float _tempDefendPosValidTime;

    public override void OnEnterState() => SetState(State.Idling, Vector2.Zero, "Start defensive");

    public override void Tick()
    {
        if (_character.AttackComponent.IsAttacking()) return;

        if (TargetFinder.HasNewTarget()) TargetFinder.SelectBestTarget("Found better target");
        _tempDefendPosValidTime = Math.Max(_tempDefendPosValidTime - Dt.Fixed, 0);
        if ((_timer += Dt.Fixed) < _reevaluateTime) return;
        ReevaluateAi();
        _timer = 0;
    }

    public virtual void ReevaluateAi() => GoIdle();

    private void GoIdle()
    {
        if (_state != State.Idling) SetState(State.Idling, Vector2.Zero, "Fallback idle");
    }

    /// Fights what is within reach, and else keeps within `radius` of its place.
    protected void Defend(float radius, bool looksForNearerTarget)
    {
        var place = _tempDefendPosValidTime > 0 ? _tempDefendPos : _character.Blackboard.FormationTarget;
        if (_character.CurrentTarget is { } target)
        {
            bool reaches = AttackReachTools.IsWithinAttackReach(_character, target, true);
            // A target in reach during recovery is left alone for now, and the code goes on to
            // keep the place.
            if (reaches && !_character.IsRecovering())
            {
                SetState(State.Attacking, Vector2.Zero, "Target in defend range");
                return;
            }
            if (!reaches && looksForNearerTarget) TargetFinder.InstantTargetSweep();
        }

        // Any stop counts, arrival too: the spot reached becomes the place for 1.5 s, then the
        // formation target counts again.
        if (_state == State.GoingToDefensivePosition && HasStoppedMoving())
        {
            (_tempDefendPos, _tempDefendPosValidTime) = (_character.Position, StuckFor);
            SetState(State.Idling, Vector2.Zero, "Got stuck moving back to defensive position");
        }
        else if (IsWithin(radius, place)) GoIdle();
        else if (_state != State.GoingToDefensivePosition) SetState(State.GoingToDefensivePosition, place, "No target, moving towards defensive position");
    }

    private void SetState(State state, Vector2 position, string reason)
    {
        _state = state;
        _reevaluateTime = Interval;
        switch (state)
        {
            case State.Attacking:
                // A started attack needs no wait, as Tick pauses until it ends and then
                // reevaluates at once; a refused one is tried again after 0.2 s.
                _reevaluateTime = _character.AttackComponent.StartNextAttack(reason) ? 0 : AttackRetryAfter;
                break;
            case State.Idling when _character.CurrentTarget is { } target:
                IdleTowards(target.Position, reason);
                break;
            case State.Idling:
                IdleFacing(TeamDirection, reason);
                break;
            case State.GoingToDefensivePosition:
                WalkTo(position, reason);
                break;
        }
        _timer = 0;
    }
}

/// <summary>
/// Holds a radius of 30 and sweeps for no other target when the current one is out of reach.
/// </summary>
public sealed class BrainDefendPosition(CharacterGo character) : BrainDefensiveStanceBase(character, BrainId.DefendPosition)
{
    public override void ReevaluateAi() => Defend(30, false);
}

/// Takes no new targets.
public sealed class BrainStandOff(CharacterGo character) : BrainDefensiveStanceBase(character, BrainId.StandOff)
{
    public override bool TargetIsValid(CharacterGo target) => false;
    public override void ReevaluateAi() => Defend(20, true);
}
