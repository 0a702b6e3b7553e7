/*
 * Moves a character step by step to a point, under a remote control ticket, until the time of the
 * pull is up. The Trigger methods go through CreatePull, which takes the ticket, and
 * OnPullStarted, which shortens the way at obstacles and switches collision off where the
 * parameters ask for it. Tick advances the ordinary pulls and the single one with top priority,
 * and End gives back ticket and collision. A top priority pull can be created paused and then
 * waits for Start or ReleaseTopPriorityPull. The pending fields collect what clients have yet to
 * hear.
 */
using CollisionTrace = Game.Battle.SimpleCollision.CharacterCharacterCollisionTraceType;

namespace Game.Battle;

/// Drags a character to a point. While one pull has the top priority, the others run on without moving it. Clients replay them.
public sealed partial class PullComponent(CharacterGo character) : CharacterComponentBase(character)
{
    private const string DisablesCollision = "PullComponent";
    private const float Unmoved = 0.001f;       // world units

    /// <summary>
    /// All three trace the way once at the start, but only the second lets other characters stop
    /// it. The first leaves the character's own collision on.
    /// </summary>
    public static readonly CollisionParams
        DefaultCollisionParams = new(false, true, false, CollisionTrace.AllCollisions),
        SingleTargetCollisionParams = new(true, true, true, CollisionTrace.CollisionsWithEqualOrHeavier),
        PrioritySingleTargetCollisionParams = new(true, true, false, CollisionTrace.AllCollisions);

    private PullRequest? _topPriorityPull;
    private bool _topPriorityPullPending;
    private readonly List<PullRequest> _pulls = [], _pendingPullRequests = [];

    /// <summary>
    /// The first value holds from the start of the pull to its end; the others only shape the trace
    /// at the start.
    /// </summary>
    public sealed record CollisionParams(bool DisableCollisionDuringPull, bool TraceAnyCollision, bool TraceCharacterCollision,
        CollisionTrace CharacterCollisionType);

    public sealed class PullRequest(PullComponent pullComponent)
    {
        public enum PullType { ConstantSpeed, ConstantTime }

        private readonly PullComponent _pullComponent = pullComponent;

        public uint RemoteControlTicket;
        public PullType Type;
        public CollisionParams? CollisionParams;                        // none on clients
        public Vector2 PullFromPosition, PullTowardsPosition;
        public float Speed;                                             // world units a second
        public float Duration, Timer;                                   // seconds
        public bool Constrained, Paused, ReachedTarget;
        public string? Pose;                                            // for the act that pulls

        /// <summary>
        /// Obstacles are traced now and not when the pull was created, so what has come into the
        /// way during the pause counts. A second call does nothing.
        /// </summary>
        public void Start()
        {
            if (!Paused) return;
            Paused = false;
            _pullComponent.OnPullStarted(this);
        }
    }

    public bool HasPullsLeft => _pulls.Count > 0 || _topPriorityPull is not null;

    public bool HasConstrainingPull()
    {
        // A paused pull constrains as well, from the moment it is created.
        if (_topPriorityPull is { Constrained: true }) return true;
        foreach (var pull in _pulls)
            if (pull.Constrained) return true;
        return false;
    }

    public void TriggerPull(Vector2 pullTowardsPosition, float time, float pullSpeed, CollisionParams collisionParams, PullRequest.PullType type)
    {
        if (CreatePull(pullTowardsPosition, time, pullSpeed, collisionParams, type) is not { } pull) return;
        _pulls.Add(pull);
        // The queue holds the same object, so if OnPullStarted shortens the way next, clients get
        // the shortened one.
        _pendingPullRequests.Add(pull);
        OnPullStarted(pull);
        _character.ReevaluateCurrentBrain("Pull");
    }

    /// Over a share of the way.
    public void TriggerPullPercentage(Vector2 pullTowardsPosition, float time, float percentage, CollisionParams collisionParams)
    {
        var way = pullTowardsPosition - _character.Position;
        // For half of a way of 400 units in 0.25 seconds, the point is 200 units away and the
        // speed 800.
        TriggerPull(_character.Position + way * Maths.Clamp01(percentage), time, SpeedFor(way.Length * percentage, time), collisionParams,
            PullRequest.PullType.ConstantTime);
    }

    public PullRequest? TriggerTopPriorityPull(Vector2 pullTowardsPosition, float time, bool constrained, string? pose, CollisionParams collisionParams,
        bool paused)
    {
        // The first one keeps its place until it ends or is released, paused or not. Callers must
        // expect null, also for a character that can't be pulled.
        if (_topPriorityPull is not null) return null;
        float speed = SpeedFor(Vector2.Distance(_character.Position, pullTowardsPosition), time);
        if (CreatePull(pullTowardsPosition, time, speed, collisionParams, PullRequest.PullType.ConstantTime) is not { } pull) return null;

        (pull.Constrained, pull.Pose, pull.Paused) = (constrained, pose, paused);
        _topPriorityPull = pull;
        _topPriorityPullPending = true;
        if (!paused) OnPullStarted(pull);
        _character.ReevaluateCurrentBrain("Pull");
        return pull;
    }

    // A pull without time covers its way in one step.
    private static float SpeedFor(float distance, float time) => distance / MathF.Max(time, Dt.Fixed > 0 ? Dt.Fixed : TickManager.NominalTickRate);

    private PullRequest? CreatePull(Vector2 towards, float time, float speed, CollisionParams collisionParams, PullRequest.PullType type)
    {
        _character.AssertIsServer();
        // What can't be knocked back can't be pulled either. This comes before the ticket is
        // taken, so that none is left over.
        if (_character.CollisionObject.CollisionSort == CollisionCategory.Immovable || _character.Def.KnockBackScale <= 0) return null;
        uint ticket = _character.RemoteControl.RequestRemoteControl("Pull");
        if (ticket == RemoteControlComponent.INVALID_RC_TICKET) return null;
        return new PullRequest(this)
        {
            RemoteControlTicket = ticket, Type = type, CollisionParams = collisionParams,
            PullFromPosition = _character.Position, PullTowardsPosition = towards, Speed = speed, Duration = time,
        };
    }

    private void OnPullStarted(PullRequest pull)
    {
        if (_character.IsServer && pull.CollisionParams is { TraceAnyCollision: true }) StopAtObstacles(pull);
        // Stays open under this key until End closes it.
        if (pull.CollisionParams is { DisableCollisionDuringPull: true }) _character.CollisionObject.Disabler.Open(DisablesCollision);
        // Matters for a pull that was paused: clients hold it as paused until it is sent again.
        if (pull == _topPriorityPull) _topPriorityPullPending = true;
    }

    private void StopAtObstacles(PullRequest pull)
    {
        var mask = SimpleCollision.Mask.Everything;
        if (!pull.CollisionParams!.TraceCharacterCollision) mask &= ~SimpleCollision.Mask.CharacterCharacter;
        var stopped = _character.LevelGo!.Collision.TraceCollision(_character.CollisionObject, pull.PullTowardsPosition, out var end, mask,
            pull.CollisionParams.CharacterCollisionType);
        if (stopped != SimpleCollision.CollisionTraceResult.StoppedEarly) return;

        float wished = Vector2.Distance(pull.PullFromPosition, pull.PullTowardsPosition);
        pull.PullTowardsPosition = end;
        // The time stays and the speed shrinks: if 400 units at 800 a second stop at 100, the
        // speed becomes 200 and the pull still takes 0.5 seconds. A pull of constant speed arrives
        // early instead and waits there. The test avoids dividing by a way of almost nothing.
        if (pull.Type == PullRequest.PullType.ConstantTime && wished > Unmoved) pull.Speed *= Vector2.Distance(pull.PullFromPosition, end) / wished;
    }

    public void Tick()
    {
        // Runs backwards, so that a removal doesn't shift the pulls that are still to come.
        for (int i = _pulls.Count - 1; i >= 0; i--)
        {
            var pull = _pulls[i];
            // Beside a top priority pull, even a paused one, these only let their timers run, so
            // they can end without having moved the character.
            if (!HasEnded(pull, _topPriorityPull is null)) continue;
            _pulls.RemoveAt(i);
            End(pull);
        }
        // Clients needn't be told, because their copy ends by its own timer.
        if (_topPriorityPull is { } top && HasEnded(top, true)) ReleaseTopPriorityPull(false);
    }

    private bool HasEnded(PullRequest pull, bool mayMove)
    {
        if (pull.Paused) return false;
        // Tested before the step, so that a pull with a duration of 0 still gets one tick to move.
        // Reaching the point doesn't end a pull: it keeps its ticket until the time is up.
        if (pull.Timer > pull.Duration) return true;
        if (mayMove && !pull.ReachedTarget) Move(pull);
        pull.Timer += Dt.Fixed;
        return false;
    }

    private void Move(PullRequest pull)
    {
        // The way is measured anew in each tick, so a character that something else has moved
        // aside is still drawn to the same point.
        var way = pull.PullTowardsPosition - _character.Position;
        if (way.SqrLength <= Unmoved * Unmoved)
        {
            pull.ReachedTarget = true;
            return;
        }
        _character.RemoteControl.RemoteControl(pull.RemoteControlTicket, way / way.Length, pull.Speed * Dt.Fixed, false, false);
        var whole = pull.PullTowardsPosition - pull.PullFromPosition;
        // The way was measured before this step, so an overshoot shows in the step after it, which
        // leads back and is the last one. With steps of 30 to a point at 100, the character goes
        // to 120, then to 90, and stops.
        pull.ReachedTarget = whole.Length > Unmoved && Vector2.Dot(whole, way) < 0;
    }

    public void ReleaseTopPriorityPull(bool syncToClient)
    {
        if (_topPriorityPull is not { } pull) return;
        _topPriorityPull = null;
        End(pull);
        // Needed when the pull is released before its time, since the copy on a client would run
        // on.
        if (syncToClient && _character.IsServer) _topPriorityPullPending = true;
    }

    private void End(PullRequest pull)
    {
        if (pull.RemoteControlTicket != RemoteControlComponent.CLIENT_SIDE_PULL_TICKET)
            _character.RemoteControl.CompleteRemoteControl(pull.RemoteControlTicket);
        if (pull.CollisionParams is { DisableCollisionDuringPull: true }) _character.CollisionObject.Disabler.Close(DisablesCollision);
    }
}
