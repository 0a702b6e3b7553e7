/*
 * Shorthands through which brains start idle and walking acts, look for targets and hand over to
 * other brains. They act on the character at once and keep no state of their own, so a brain that
 * needs to know what it started must remember it.
 */
using static Game.Battle.CharacterGo;

namespace Game.Battle;

/// What brains tell their characters most often.
public abstract partial class BrainBase
{
    protected void Idle(string debugReason) => _character.StartAct(ActSlotId.Idle, IdleActParameters.NoneParameters, debugReason);
    /// <summary>
    /// The parameters take a position first and a direction second; the one not meant stays zero.
    /// </summary>
    protected void IdleTowards(Vector2 position, string debugReason) =>
        _character.StartAct(ActSlotId.Idle, new IdleActParameters(position, Vector2.Zero), debugReason);
    protected void IdleFacing(Vector2 direction, string debugReason) =>
        _character.StartAct(ActSlotId.Idle, new IdleActParameters(Vector2.Zero, direction), debugReason);

    /// The way in which the character's team advances.
    protected Vector2 TeamDirection => _character.LevelScene.GameMode!.GetMirrorWorldTeamDirectionVector(_character.Team);

    /// False without a way there.
    protected bool WalkTo(Vector2Int cell, string debugReason)
    {
        // Without a path no act is started and the current one goes on, so the caller can try
        // something else.
        if (_character.FindGridSpacePathTo(cell) is not { } path) return false;
        _character.StartAct(ActSlotId.GridBasedMovement, new GridBasedMovementParameters(cell, path), debugReason);
        return true;
    }

    protected bool WalkTo(Vector2 position, string debugReason) => WalkTo(LevelGo.ToGridSpaceTile(position), debugReason);
    /// <summary>
    /// Compares squares to spare the root, and the edge counts as within: an offset of (3, 4) gives
    /// 25, which passes for a distance of 5.
    /// </summary>
    protected bool IsWithin(float distance, Vector2 position) => (position - _character.Position).SqrLength <= distance * distance;

    protected TargetFinder TargetFinder => _character.TargetFinder;

    /// Looks around at once, and fights what it finds.
    protected bool LookForTarget()
    {
        TargetFinder.InstantTargetSweep();
        return TargetFinder.BestFoundTarget is not null;
    }

    protected void Request(BrainId brain, string debugReason) => _character.ActivateBrain(brain, false, debugReason);
    protected void RequestDefault(string debugReason) => _character.ActivateDefaultBrain(debugReason, false);

    protected void WakeByDamage(string debugReason)
    {
        // Changes the default for good, so a later RequestDefault leads to Seek and not back to
        // what the character did before it was hit.
        _character.SetDefaultBrain(BrainId.Seek, debugReason);
        Request(LookForTarget() ? BrainId.Fighting : BrainId.Seek, "Received damage");
    }
}
