/*
 * Carries out single commands of a mini cut: poses, pauses, events and walks. Run starts a
 * command, Update moves it on, IsDone reports that nothing is left to wait for, and RunToEnd cuts
 * the waiting short. Only the server gives orders to actors or calls the game mode; on a client
 * those branches leave early. The walk keeps a countdown and a list of actors still on their way,
 * both set up by Run, so Run has to come before Update there.
 */
using static Game.Battle.CombatMaths;

namespace Game.Battle.MiniCuts;

/// Has characters play an animation, one a little after the other. The cut goes on meanwhile.
internal sealed class CmdCharacterAnimationRunner(PlayCharacterAnimationCmdDef _cmd) : CommandRunnerBase
{
    public override void Run()
    {
        string pose = _cmd.AnimationId.Length > 0 ? _cmd.AnimationId : _cmd.FallbackAnimationId;
        if (!_levelGo.IsServer || pose.Length == 0) return;
        int started = 0;
        foreach (var actor in GetActors(_cmd.Actors))
        {
            // && binds tighter than ||: an actor already asked for this pose is passed over
            // without being taken. Skipped actors don't raise the count, so they leave no gap in
            // the rhythm.
            if (_cmd.IgnoreIfRunning && actor.RequestedPose == pose || !TryTake(actor)) continue;
            // With a delay of 1 and a step of 0.5, the third actor that starts waits 1 + 2 * 0.5 =
            // 2, plus its random share.
            float delay = _cmd.InitialDelay + started++ * _cmd.InitialDelayStep + Dice.Value * _cmd.InitialDelayMaxVariation;
            actor.StartEmote(new MiniCutEmote(pose, _cmd.LeadInAnimationId, _cmd.TurnToAngleDeg, delay), "MiniCut CharacterAnimation Cmd");
        }
    }
}

/// Waits on both sides.
internal sealed class CmdDelayRunner(DelayCmdDef _cmd) : CommandRunnerBase
{
    private float _delayTimer = _cmd.Duration;

    public override bool IsDone() => _delayTimer <= 0;
    public override void RunToEnd() => _delayTimer = 0;
    public override void Update(float dt) => _delayTimer -= dt;
}

/// Hands an event of the cut to the game mode.
internal sealed class CmdCustomEventRunner(EventCmdDef _cmd, Action<EventCmdDef> _customEventCallback) : CommandRunnerBase
{
    public override void Run()
    {
        if (_levelGo.IsServer) _customEventCallback(_cmd);
    }
}

/// Has characters walk to a place, and waits until all are there or the time is over.
internal sealed class CmdCharacterMovementRunner(CharacterMovementCmdDef _cmd) : CommandRunnerBase
{
    private const float SquadDistance = 200, ArrivalDistance = 20;      // world units

    /// <summary>
    /// Shrinks as actors arrive. It stays empty on a client, so IsDone is true there at once.
    /// </summary>
    private readonly List<(IMiniCutActor Actor, Vector2 TargetPos)> _monitoredCharacters = [];
    private float _timeout;
    private bool _hasRun;

    public override bool SyncPoint => true;
    public override bool IsDone() => _monitoredCharacters.Count == 0 || _timeout <= 0;

    public override void Run()
    {
        (_hasRun, _timeout) = (true, _cmd.Timeout);
        _monitoredCharacters.Clear();
        if (!_levelGo.IsServer) return;
        // Waited for only if it could be taken, has a target and accepts the walk; otherwise one
        // stuck actor would hold the cut until the timeout.
        foreach (var actor in GetActors(_cmd.Actors))
            if (TryTake(actor) && TargetOf(actor) is { } target && actor.WalkTo(target, "MiniCut CharacterMovement Cmd"))
                _monitoredCharacters.Add((actor, target));
    }

    public override void RunToEnd()
    {
        // A walk skipped before it began is still ordered. The time is cleared afterwards because
        // Run sets it anew.
        if (!_hasRun) Run();
        _timeout = 0;
    }

    private Vector2? TargetOf(IMiniCutActor actor) => _cmd.TargetType switch
    {
        MovementTargetType.SquadPosition => actor.PositionInSquad(SquadDistance),
        MovementTargetType.WorldPosition => _cmd.TargetWorldPosition,
        MovementTargetType.NormalizedGridSpacePosition when _levelGo.RoomSize is { } room => new Vector2(
            _cmd.TargetNormalizedGridSpacePosition.X * room.X * GridSpaceTileSize.X, _cmd.TargetNormalizedGridSpacePosition.Y * room.Y * GridSpaceTileSize.Y),
        _ => null,
    };

    public override void Update(float dt)
    {
        if (!_levelGo.IsServer) return;
        _timeout -= dt;
        // Backwards, because removal moves the last entry into the gap, and that entry has been
        // checked already.
        for (int i = _monitoredCharacters.Count - 1; i >= 0; i--)
        {
            var (actor, target) = _monitoredCharacters[i];
            // An actor that has stopped counts as arrived, however far from its target.
            if (actor.IsMoving && (actor.Position - target).Length >= ArrivalDistance) continue;
            _monitoredCharacters.RemoveAtByMovingLast(i);
            actor.StartEmote(new MiniCutEmote(_cmd.EndAnimation, TurnToAngleDeg: MathF.Max(0, _cmd.EndAngle)), "MiniCut CharacterMovement Cmd End Animation");
        }
    }
}
