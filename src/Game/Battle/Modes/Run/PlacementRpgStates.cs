/*
 * Tracks a dungeon run's state, room, attempts and lives, and tells a handler about each change of
 * state. On the server, a state is set directly or requested with a timeout that Tick counts down;
 * both ways end in SetState, which also queues the state for clients. PackUpdate sends that queue
 * with the progress numbers, and clients replay it through the same handler calls.
 */
namespace Game.Battle;

/// Told when a dungeon run leaves one state and enters another.
public interface IPlacementStateHandler
{
    /// <summary>
    /// States travel as ints, so server and clients need the same order. As a request, NotStarted
    /// means that nothing is requested.
    /// </summary>
    enum State
    {
        NotStarted, TeamSelection, LoadingHeroAssets, Placement, BoostVisuals, Battle, RoomFailed, RoomCompleted, DungeonFailed, DungeonCompleted,
        RoomReset, RoomTransitionAfterWin, RoomTransitionAfterLoss,
    }

    void OnEnterState(State newState);
    void OnLeaveState(State oldState);
}

/// The record of a dungeon run: its state, room and lives. Clients go through the same states in the same order.
public sealed partial class PlacementRpgStates : GameModeComponent
{
    private readonly IPlacementStateHandler _handler;
    /// <summary>
    /// On the server, the changes since the last PackUpdate; on a client, a buffer used only within
    /// UnpackUpdate.
    /// </summary>
    private readonly List<IPlacementStateHandler.State> _stateChangesForClient = [];
    private IPlacementStateHandler.State _nextRequestedState, _currentState;
    private int _currentRoom, _numRooms, _currentLives, _maxLives, _currentRoomAttemptIndex;
    private float _timeoutTimer;

    public PlacementRpgStates(GameModeBase gameMode, IPlacementStateHandler handler, int numRooms) : base(gameMode)
    {
        (_handler, _numRooms) = (handler, numRooms);
        // Without game over rules both are 0, which stands for a run that can't run out of lives.
        _currentLives = _maxLives = gameMode.BattleRules.GameOver?.NumLives ?? 0;
    }

    public IPlacementStateHandler.State State => _currentState;
    public int CurrentRoom => _currentRoom;
    public int NumRooms => _numRooms;
    public int Lives => _currentLives;
    public int MaxLives => _maxLives;
    public int CurrentRoomAttemptIndex => _currentRoomAttemptIndex;
    public bool OutOfLives => _maxLives >= 1 && _currentLives < 1;
    public bool HasRequestedState => _nextRequestedState != IPlacementStateHandler.State.NotStarted;

    public void SpendLife()
    {
        if (_maxLives > 0) _currentLives--;
    }

    public void SpendAllLives() => _currentLives = 0;
    /// <summary>
    /// With 2 of 3 lives, adding 5 gives 3 and adding -4 gives 0. Without a life limit the count
    /// goes back to the maximum.
    /// </summary>
    public void AddLives(int amount) =>
        _currentLives = _currentLives + amount < 0 ? 0 : _maxLives <= 0 ? _maxLives : Math.Min(_currentLives + amount, _maxLives);
    public void AdvanceToNextRoom() => GoTo(_currentRoom + 1);
    public void DevJumpToRoom(int room) => GoTo(room);
    /// <summary>
    /// Unlike GoTo, this leaves the attempt index as it is.
    /// </summary>
    public void GoOn(int room, int lives) => (_currentRoom, _currentLives) = (room, lives);
    public void ReattemptSameRoom() => _currentRoomAttemptIndex++;

    private void GoTo(int room) => (_currentRoom, _currentRoomAttemptIndex) = (room, 0);

    /// Asking again for the same state keeps the first request's time.
    public void RequestState(IPlacementStateHandler.State newState, float timeout)
    {
        if (newState == _nextRequestedState) return;
        (_nextRequestedState, _timeoutTimer) = (newState, timeout);
    }

    public void CancelStateRequest() => (_nextRequestedState, _timeoutTimer) = (IPlacementStateHandler.State.NotStarted, 0);

    public void SetState(IPlacementStateHandler.State newState)
    {
        _levelGo.AssertIsServer();
        // Queued before the change, because a handler may call SetState again from inside it.
        // Queued afterwards, the inner state would reach clients ahead of the outer one.
        _stateChangesForClient.Add(newState);
        Change(newState);
    }

    public void MimicStateOnClient(IPlacementStateHandler.State newState)
    {
        _levelGo.AssertIsClient();
        Change(newState);
    }

    private void Change(IPlacementStateHandler.State newState)
    {
        // OnLeaveState still sees the old value in State, and OnEnterState sees the new one.
        _handler.OnLeaveState(_currentState);
        _currentState = newState;
        _handler.OnEnterState(newState);
    }

    /// Is there time left? Counts the whole frame in every step of it.
    public bool UpdateTimeoutTimer()
    {
        if (_timeoutTimer <= 0) return false;
        // A timeout of 0.05 with frames of 0.02 gives true, true, false, so the third Tick makes
        // the change.
        _timeoutTimer -= Clock.Delta;
        return _timeoutTimer > 0;
    }

    public override void Tick()
    {
        if (!HasRequestedState || UpdateTimeoutTimer()) return;
        var state = _nextRequestedState;
        // Cleared before SetState, so that a request made by a handler during the change survives.
        _nextRequestedState = IPlacementStateHandler.State.NotStarted;
        SetState(state);
    }

    public override void PackSpawn(TypedBinaryWriter writer)
    {
        writer.WriteInt((int)_currentState);
        PackProgress(writer);
    }

    public override void UnpackSpawn(TypedBinaryReader reader)
    {
        _currentState = (IPlacementStateHandler.State)reader.ReadInt();
        // Read before the handler is called, so that it finds the current room and lives.
        UnpackProgress(reader);
        MimicStateOnClient(_currentState);
    }

    public override void PackUpdate(TypedBinaryWriter writer)
    {
        writer.WriteInt(_stateChangesForClient.Count);
        // Clients get every state passed through since the last update, so short ones still reach
        // their handler.
        foreach (var state in _stateChangesForClient) writer.WriteInt((int)state);
        PackProgress(writer);
        _stateChangesForClient.Clear();
    }

    public override void UnpackUpdate(TypedBinaryReader reader)
    {
        _stateChangesForClient.Clear();
        for (int count = reader.ReadCount(); count > 0; count--) _stateChangesForClient.Add((IPlacementStateHandler.State)reader.ReadInt());
        // The progress is the server's latest, so each replayed state below is entered with those
        // numbers.
        UnpackProgress(reader);
        foreach (var state in _stateChangesForClient) MimicStateOnClient(state);
        _stateChangesForClient.Clear();
    }

    private void PackProgress(TypedBinaryWriter writer)
    {
        writer.WriteInt(_currentRoom);
        writer.WriteInt(_numRooms);
        writer.WriteInt(_currentLives);
        writer.WriteInt(_maxLives);
        writer.WriteInt(_currentRoomAttemptIndex);
    }

    /// <summary>
    /// C# evaluates the reads from left to right, so their order has to match PackProgress.
    /// </summary>
    private void UnpackProgress(TypedBinaryReader reader) =>
        (_currentRoom, _numRooms, _currentLives, _maxLives, _currentRoomAttemptIndex) = (reader.ReadInt(), reader.ReadInt(), reader.ReadInt(), reader.ReadInt(),
            reader.ReadInt());
}
