/*
 * Runs the squads of a battle and keeps its resources and its game speed. Registered squads live
 * in _squads and are sent to clients, while the two controllers make ghost and psion squads when
 * first asked for and keep them apart from that list. Tick drives both sorts, and the server then
 * drops registered squads that want to go. Changes raise a flag, which the next PackUpdate reads
 * and lowers. OnNetworkSetup has to run first, as it creates the handshake state that the other
 * methods take for granted.
 */
using Game.Battle.States;

namespace Game.Battle;

/// Starts a battle once every player has loaded it, and owns its squads and its list of resources.
public sealed partial class DirectorGo : NetworkBehaviour, ITickable
{
    public const int CmdReportClientState = 1, CmdReportServerState = 2;

    private ClientDirectorState? _clientDirectorState;
    private ServerDirectorState? _serverDirectorState;
    private LevelGo? _levelGo;
    private DateTime _timeAtCreation;
    private LevelResourceSet? _levelResources, _additionalLevelResources;
    private bool _syncAdditionalResources;
    /// <summary>
    /// The order counts, because updates find their squad by its place in this list.
    /// </summary>
    private readonly List<ISquad> _squads = [];
    private bool _resyncSquads;
    /// <summary>
    /// The speed that was asked for, while _state holds the one in force. With 2 chosen, Preparing
    /// puts 1 in _state, and the 2 kept here returns afterwards.
    /// </summary>
    private float _chosenGameSpeed = 1;
    private readonly DeltaDirectorSpawnState _spawnState = new();
    private readonly DeltaDirectorState _state = new();
    private readonly EnemySquadController<GhostSquad> _ghostSquadController = new();
    private readonly EnemySquadController<PsionSquad> _psionSquadController = new();

    /// On a client, in ticks of 100 ns.
    [NotAuthored] public long TimeAtLastNetworkUpdate { get; private set; }

    public override SyncCircle SyncCircle => SyncCircle.Inf;
    public LevelResourceSet? LevelResources => _levelResources;
    public LevelResourceSet? AdditionalLevelResources => _additionalLevelResources;
    /// <summary>
    /// Asks the state object of this side's role, as the other one is null.
    /// </summary>
    public bool IsReady() => IsServer ? _serverDirectorState!.IsReady : _clientDirectorState!.IsReady;

    protected override void OnNetworkSetup()
    {
        if (IsServer) _serverDirectorState = new ServerDirectorState(this);
        else _clientDirectorState = new ClientDirectorState(this);
        _timeAtCreation = DateTime.UtcNow;
        _state.DesiredGameSpeedTimeScale = _chosenGameSpeed = 1;
        _squads.Clear();
    }

    public void CollectLevelResources(ILevelScene scene)
    {
        AssertIsServer();
        // A new set each time, so collecting again replaces the old needs instead of adding to
        // them. The scene and the game mode both write into it.
        _levelResources = new LevelResourceSet();
        LevelResourceRequirements.ScrapeLevelForResourceRequirements(scene, _levelResources);
        scene.GameMode!.GetLevelResourceRequirements(_levelResources);
    }

    public void SetAdditionalLevelResources(LevelResourceSet set)
    {
        AssertIsServer();
        (_additionalLevelResources, _syncAdditionalResources) = (set, true);
    }

    public float DesiredGameSpeedTimeScale => _state.DesiredGameSpeedTimeScale;
    /// <summary>
    /// False also while there is no level or no game mode, since the pattern doesn't match null.
    /// </summary>
    public bool CanChangeGameSpeed => _levelGo?.GameMode is { AllowChangingGameSpeed: true };

    /// Never slower than life.
    public void SetGameSpeedTimeScale(float timeScale)
    {
        AssertIsServer();
        // A slower speed is ignored, not raised to 1: after 2, a call with 0.5 leaves 2 in place.
        if (timeScale < 1) return;
        _chosenGameSpeed = timeScale;
        // Puts the speed in force now instead of at the next Update, unless the match is
        // preparing.
        MatchGameSpeedToPhase();
    }

    /// A match counts down in real time.
    private void MatchGameSpeedToPhase() =>
        _state.DesiredGameSpeedTimeScale = _levelGo?.GameMode.LevelPhase.CurrentPhase == LevelPhase.Phase.Preparing ? 1 : _chosenGameSpeed;

    public GhostSquad GetGhostSquad(string? group) => _ghostSquadController.GetSquad(group);
    public PsionSquad GetPsionSquad(string? group) => _psionSquadController.GetSquad(group);

    public void RegisterNewSquad(ISquad squad)
    {
        AssertIsServer();
        _squads.Add(squad);
        // Makes the next update carry the whole list, so that the clients' lists match before the
        // squads' updates are read.
        _resyncSquads = true;
    }

    /// <summary>
    /// Runs as it is read, straight over the live collections. Registering a squad, or asking for a
    /// new combat group, inside such a loop makes the enumeration throw.
    /// </summary>
    public IEnumerable<ISquad> GetAllSquads()
    {
        foreach (var squad in _squads) yield return squad;
        foreach (var squad in _ghostSquadController.GetAllSquads()) yield return squad;
        foreach (var squad in _psionSquadController.GetAllSquads()) yield return squad;
    }

    public void CollectSquadAnalyticsOnRoomEnd()
    {
        foreach (var squad in GetAllSquads()) squad.CollectAnalyticsOnRoomEnd();
    }

    public bool ShouldTick() => !IsDestroyed && Object.IsActive;

    public void Tick()
    {
        _ghostSquadController.Tick();
        _psionSquadController.Tick();
        foreach (var squad in _squads) squad.Tick();
        // Removal waits until the loop is over, as a list mustn't change under foreach. Clients
        // don't remove squads themselves but get the new list.
        if (IsServer && _squads.RemoveAll(static squad => squad.ShouldRemove) > 0) _resyncSquads = true;
    }
}
