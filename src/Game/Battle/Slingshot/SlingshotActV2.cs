/*
 * Runs one flight from shot to landing, on server and client. Run resets everything and, on the
 * server, reports the shot to the controller, which can answer with the first segment. Tick then
 * advances the segment's player, moves the hero and, on the server, tests collisions; the
 * controller hears of distance and of a segment's end and may send him on. If it has no segment at
 * the end, the landing begins. Segments and triggers are queued for clients, which fly the same
 * segments. End gives back the altitude, collisions and targeting priority that Run took.
 */
using Game.Client;
using static Game.Battle.CharacterGo;

namespace Game.Battle;

/// The flight of a hero that was fired from the slingshot. The server flies ahead and decides what is hit;
/// clients follow a moment later along the segments that it sends.
public sealed partial class SlingshotActV2 : ActBase
{
    /// <summary>
    /// The server leaves WaitingToStart within Run, a client when its first segment has arrived.
    /// Tick handles one state a tick, so the landing starts on the tick after the flight's last.
    /// </summary>
    private enum State { WaitingToStart, PlayingSegments, Ending }

    public const string COLLISION_DISABLER_ID = "slingshot_act";
    /// <summary>
    /// Used twice: by the client's delayer, and by the server as its wait before it lands the hero.
    /// The two must stay equal.
    /// </summary>
    public const float CLIENT_INITIAL_TIME_DELAY = 0.15f;                       // seconds
    private const float CLIENT_POSITION_ERROR_DECAY_RATE = 1;                   // share a second
    private const float TIME_BEFORE_LANDING_TO_START_LANDING_ANIM = 0.25f;      // seconds

    private readonly SlingshotDef _def;
    private readonly VfxSyncingComponent _vfxSyncing;
    private SlingshotActParametersV2 _slingshotParams = new();
    private bool _isDone;
    private State _state;
    private SlingshotTrajectorySegment.Player? _currentTrajectoryPlayer;
    private float _distanceTravelled;
    private uint _altitudeRemoteControlTicket;
    private Vector2 _prevPos;

    private bool _hasTriggeredLandAnim;
    private float _distanceToTriggerLandAnim;       // -1: not by distance
    private float _landingAnimTime, _landingAnimTimer;

    // On the server still to be sent, on a client still to be played
    private readonly Queue<SlingshotTrajectorySegment> _trajectorySegmentQueue = [];
    private readonly List<SlingshotSyncTrigger> _syncTriggerQueue = [];

    // The server's
    private readonly SlingshotControllerComponent? _controller;
    private readonly HashSet<SyncedObjectId> _charactersCollidedWith = [];      // since the last wall
    private readonly List<CharacterGo> _hitsCache = [];
    private bool _testCharacterCollisions;
    private LevelEdge _levelCollisionMask;
    private int _numCharactersHit, _numTrajectoriesCompleted;
    private bool _hasTriggeredOnFirstHitOrEndPower, _triggeredServerOnServerEnd, _triggeredServerOnClientEnd;
    private float _endTimer, _prevDistanceTravelled, _prevDistanceFractionTravelled;

    // A client's
    private readonly ClientTimeDelayer? _clientTimeDelayer;
    private Vector2 _clientPositionalError;
    private VfxHandle _currentSegmentVfx;
    private VfxSetupDef? _currentSegmentVfxSetup;

    public SlingshotActV2(CharacterGo character, SlingshotDef def) : base(character, "Slingshot", null)
    {
        _def = def;
        _vfxSyncing = new VfxSyncingComponent(character, this);
        _vfxSyncing.RegisterVfxForLinking(def);
        // Exactly one of the two exists, and later null checks on them tell server from client.
        if (character.IsServer) _controller = new SlingshotControllerComponent(character, this, def);
        else _clientTimeDelayer = new ClientTimeDelayer(CLIENT_INITIAL_TIME_DELAY);
    }

    public Vector2 CurrentVelocity => _currentTrajectoryPlayer?.GetVelocity() ?? Vector2.Zero;
    public override bool IsDone() => _isDone;

    public override void Run(ActParameters? runParams)
    {
        base.Run(runParams);
        _slingshotParams = runParams as SlingshotActParametersV2 ?? new();
        (_isDone, _state, _currentTrajectoryPlayer) = (false, State.WaitingToStart, null);
        // Must be emptied before the shot is reported: the controller's answer already puts the
        // first segment and triggers in here.
        _trajectorySegmentQueue.Clear();
        _syncTriggerQueue.Clear();
        _distanceTravelled = _prevDistanceTravelled = _prevDistanceFractionTravelled = 0;
        _numCharactersHit = _numTrajectoriesCompleted = 0;

        if (_controller is not null)
        {
            _controller.OnStartSlingshotAct();
            // Without a segment in the answer the player stays null, and the first tick reports an
            // end at distance 0 and can go straight to the landing.
            TriggerControllerEventAndReactToResults(SlingshotTriggerParams.CreateOnFireSlingshot(_slingshotParams.FireParams));
            _state = State.PlayingSegments;
        }

        // The ticket is needed for each change of altitude until End returns it. The disabler is
        // closed there under the same ID.
        _character.Altitude.StartRemoteControl(out _altitudeRemoteControlTicket);
        _character.CollisionObject.Disabler.Open(COLLISION_DISABLER_ID);
        if (_character.IsServer)
        {
            _testCharacterCollisions = false;
            _charactersCollidedWith.Clear();
            _levelCollisionMask = ~GetLevelEdgesColliding();        // one that the hero starts beyond can't be hit
        }

        // Also what the shot itself has just set: the server lands when the flight is over.
        (_triggeredServerOnClientEnd, _triggeredServerOnServerEnd, _hasTriggeredOnFirstHitOrEndPower, _hasTriggeredLandAnim) = (false, false, false, false);
        (_endTimer, _landingAnimTimer, _landingAnimTime, _distanceToTriggerLandAnim) = (0, 0, 0, -1);
        _numCharactersHit = _numTrajectoriesCompleted = 0;
        _character.SetTargetingPriority(PriorityChanger.Slingshot, CharacterDef.PriorityType.None);

        _clientTimeDelayer?.Restart();
        (_clientPositionalError, _currentSegmentVfx) = (Vector2.Zero, default);
    }

    public override void Tick()
    {
        base.Tick();
        if (_isDone) return;

        _clientTimeDelayer?.Tick();
        // A client's delayer changes the speed of its flight; the landing timer below runs on the
        // plain step.
        float dt = Dt.Fixed * (_clientTimeDelayer?.SpeedMultiplier ?? 1);

        if (_state == State.WaitingToStart && _character.IsClient && _trajectorySegmentQueue.Count > 0) _state = State.PlayingSegments;
        else if (_state == State.PlayingSegments) PlaySegments(dt);
        else if (_state == State.Ending) TickEnding();

        if (_character.IsClient)
        {
            TickClientTriggers();
            // Takes off a share of what is left, so the error fades smoothly: at a dt of 0.05, 100
            // becomes 95, then 90.25. The clamp keeps a long step from overshooting zero.
            _clientPositionalError -= _clientPositionalError * Maths.Clamp01(CLIENT_POSITION_ERROR_DECAY_RATE * dt);
        }

        // An animation started by distance is timed from the next tick on, one started by
        // TickEnding from the same tick.
        if (_hasTriggeredLandAnim) _landingAnimTimer += Dt.Fixed;
        else if (_distanceToTriggerLandAnim >= 0 && _distanceTravelled >= _distanceToTriggerLandAnim) StartLandingAnim();

        // Comes after the state's work, so that what this tick has queued is included.
        if (_character.IsServer && (_syncTriggerQueue.Count > 0 || _trajectorySegmentQueue.Count > 0)) _character.ShowNow();
        // No move while Ending: it would put the hero back on his trajectory and undo the position
        // that Land gave him.
        if (_currentTrajectoryPlayer is not { } player || _state == State.Ending) return;
        // Before the collisions, which are thus tested at the new position, with _prevPos holding
        // the one before.
        Move(player);
        if (_character.IsClient) UpdateSegmentVfx(player);
        else if (_state == State.PlayingSegments && player.IsPlayingSegment)
            TestCollisions(player.Segment.LevelEdgeCollisionsEnabled, player.Segment.CharacterCollisionsEnabled);
    }

    private void PlaySegments(float dt)
    {
        if (_currentTrajectoryPlayer is not null)
        {
            _currentTrajectoryPlayer.Advance(dt);
            _distanceTravelled = _currentTrajectoryPlayer.DistanceTravelled;
            // The answer may already replace the player. The check for an end below then looks at
            // the new segment, not at the one just advanced.
            if (_controller is not null) ReportDistance(_controller);
        }

        if (_character.IsClient) PlayNextReceivedSegment();
        else if (_currentTrajectoryPlayer is null or { IsDone: true })
        {
            // Asked when a segment is flown out, or when there was none to begin with. A new
            // segment keeps the state and is first advanced on the next tick; no segment means
            // landing.
            var results = TriggerControllerEventAndReactToResults(
                SlingshotTriggerParams.CreateOnEnd(_currentTrajectoryPlayer?.Segment, _distanceTravelled, _numCharactersHit, _numTrajectoriesCompleted));
            if (results.NewTrajectorySegment is not null) return;
            if (_currentTrajectoryPlayer is { } flown) Move(flown);      // the last step, too: else the hero lands short of his marker
            _state = State.Ending;
        }
    }

    private void ReportDistance(SlingshotControllerComponent controller)
    {
        // 300 of 1200 units gives 0.25. With nothing to travel the flight counts as complete,
        // which also avoids a division by zero. The controller gets the previous values too and
        // can tell which marks were passed in this step; hence they are replaced only after the
        // call.
        float fraction = controller.DistanceToTravel > 0 ? _distanceTravelled / controller.DistanceToTravel : 1;
        TriggerControllerEventAndReactToResults(SlingshotTriggerParams.CreateOnDistanceTravelled(_currentTrajectoryPlayer!.Segment,
            _distanceTravelled, _prevDistanceTravelled, fraction, _prevDistanceFractionTravelled, _numCharactersHit, _numTrajectoriesCompleted));
        (_prevDistanceTravelled, _prevDistanceFractionTravelled) = (_distanceTravelled, fraction);
    }

    private void Move(SlingshotTrajectorySegment.Player player)
    {
        _prevPos = _character.Position;
        // The error is the part by which the hero is held off the trajectory; as it fades he
        // slides onto it.
        _character.Position = player.GetPosition() - _clientPositionalError;
        float altitude = player.GetAltitude();
        _character.Altitude.PerformRemoteControl(_altitudeRemoteControlTicket, (int)altitude, altitude);
        _character.SetAngle(player.GetAngle());
        _character.SetElevationAngle(player.GetElevationAngle(), false);
    }

    private void StartLandingAnim()
    {
        // SetAnimation gives the playing time, against which TickEnding checks the timer.
        _landingAnimTime = _character.SetAnimation(AnimationId.Landing, 1, false);
        _hasTriggeredLandAnim = true;
    }

    /// Lets the controllers react to what happens, and flies on as they say.
    public SlingshotTriggerResults TriggerControllerEventAndReactToResults(in SlingshotTriggerParams triggerParams)
    {
        // Only the server has a controller, so the call below relies on this.
        _character.AssertIsServer();
        var results = _controller!.OnTriggerEvent(triggerParams);
        // Played at once, so the caller finds the new player in place. The results are returned as
        // well, since PlaySegments must know whether the flight goes on.
        if (results.NewTrajectorySegment is { } segment) PlayNewTrajectorySegment(segment);
        if (results.NewSyncTriggers is { } triggers) _syncTriggerQueue.AddRange(triggers);
        return results;
    }

    public void PlayNewTrajectorySegment(SlingshotTrajectorySegment segment)
    {
        // The first segment replaces nothing and isn't counted: when the third starts, two are
        // completed. One that was cut short counts as well.
        if (_character.IsServer && _currentTrajectoryPlayer is not null) _numTrajectoriesCompleted++;
        // The distance so far is handed on, so that it runs through the whole flight and does not
        // restart with each segment. Triggers depend on that.
        _currentTrajectoryPlayer = segment.Play(_distanceTravelled);
        _character.SetAnimation(segment.Pose, 1, false);
        _hasTriggeredLandAnim = false;
        // Only a segment that is expected to be the last has a landing point to count back from,
        // here by 0.25 s. Others get -1, which the test in Tick never meets.
        _distanceToTriggerLandAnim = segment.ExpectedFinalSegment ? segment.EstimateDistanceForTimeFromEnd(TIME_BEFORE_LANDING_TO_START_LANDING_ANIM) : -1;
        if (_character.IsServer) _trajectorySegmentQueue.Enqueue(segment);
        else ShowSegment(segment);
    }

    public override void End()
    {
        base.End();
        _character.ClearTargetingPriority(PriorityChanger.Slingshot);
        // Down to the ground while the ticket still holds; the next line gives it up.
        _character.Altitude.PerformRemoteControl(_altitudeRemoteControlTicket, 0, 0);
        _character.Altitude.EndRemoteControl(_altitudeRemoteControlTicket);
        _character.SetElevationAngle(0, false);
        _character.CollisionObject.Disabler.Close(COLLISION_DISABLER_ID);
        if (_controller is not null) _controller.OnEndSlingshotAct();
        else EndShowing();
    }
}
