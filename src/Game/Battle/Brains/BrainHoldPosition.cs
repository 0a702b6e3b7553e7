/*
 * Keeps a character near its formation target until a target turns up, which hands over to the
 * fighting brain. Tick checks the distance about once a second and starts a walk back if needed;
 * the walk ends in Stop, which idles on the spot facing the team's direction.
 */
using static Game.Battle.CharacterGo;

namespace Game.Battle;

/// Stays near its place in the formation.
public sealed class BrainHoldPosition(CharacterGo character) : BrainBase(character, BrainId.HoldPosition)
{
    private enum State { GoingToHoldPosition, Idling }

    private const float CheckInterval = 1;          // seconds
    private const float StraysBy = 40;              // world units

    private State _state;
    private float _timer;

    public override void OnEnterState()
    {
        _timer = float.MaxValue;        // the first step looks at once
        Stop();
    }

    public override void Tick()
    {
        if (TargetFinder.HasTarget())
        {
            Request(BrainId.Fighting, "Exiting hold position, found target");
            return;
        }
        _timer += Dt.Fixed;
        // Any halt ends the walk, even one short of the goal; a later check starts a new one if
        // the character is still over 40 units away.
        if (_state == State.GoingToHoldPosition && HasStoppedMoving()) Stop();
        else if (_state == State.Idling && _timer > CheckInterval && !IsWithin(StraysBy, _character.Blackboard.FormationTarget))
        {
            _state = State.GoingToHoldPosition;
            WalkTo(_character.Blackboard.FormationTarget, "Out of formation, Moving towards hold position");
        }
        // Runs in both states, so the checks keep their beat during a walk.
        if (_timer > CheckInterval) _timer = 0;
    }

    private void Stop()
    {
        _state = State.Idling;
        _character.StartAct(ActSlotId.Idle, new IdleActParameters(_character.Position, TeamDirection), "Entered hold position area, stop character");
    }

    public override void DebugDraw()
    {
        DebugTools.DrawCircle(_character.Blackboard.FormationTarget, 20, Color.White);
        DebugTools.DrawLine(_character.Position, _character.Blackboard.FormationTarget, Color.White);
    }
}
