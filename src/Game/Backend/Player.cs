using Game.Floor;
using Proto.Api.Game;
using Proto.ClientStateSnapshot;
using Proto.Player;

namespace Game.Backend;

/// The player's session: the way to the backend, the login, the static game data, and the copy of the player's documents.
public sealed partial class Player : Service<IOrrishBase, SaveGameService, TimeService>
{
    private ServiceRef<IOrrishBase>? _orrish;
    private ServiceRef<SaveGameService>? _savegame;
    private ServiceRef<TimeService>? _time;

    // Session
    private APIClient? _client;
    private LoginReqWrapper? _lastLoginRequest;
    private string _displayName = "";
    private int _totalNumLogins, _redirects;
    private PlayerConstants? _playerConstants;
    private long _cookieExpireTime, _triedToSaveAt;
    private double _secondsSinceStartupAtLogin;
    private bool _isDownloadingMapPak;

    // Static data and the player's documents
    private ClientStateSnapshot _clientStateSnapshot = new();
    private readonly Dictionary<Subsystem, SnapshotSubsystemState> _subSystems = [];
    private readonly List<Subsystem> _subSystemOrder = [];
    private readonly Dictionary<uint, Dictionary<uint, Proto.Player.PlayerHomeBase.CityElement>> _cityElements = [];
    private readonly PendingClientUpdates _pendingClientUpdates = new();
    private bool _adPlacementsTempDisabled;

    // Clock and refreshes
    private long _serverTimeOffset, _serverTimeSeen;
    private int _utcOffset;
    private long _nextSnapshotRefreshAt, _nextSnapshotRefreshJitter, _lastSnapshotRefreshAt;
    private bool _waitingForSnapshotRefresh;
    private long _lastPendingNotificationCheck;
    private bool _isPollingForPendingNotifications;
    private long lastReportPlayerRequestTime;

    public override void OnInitService(ServiceRef<IOrrishBase> orrish, ServiceRef<SaveGameService> savegame, ServiceRef<TimeService> time) =>
        (_orrish, _savegame, _time) = (orrish, savegame, time);

    protected override void OnDependencyReady(ServiceRef<SaveGameService> savegame)
    {
        _client = new APIClient(EffectiveServerUrl, savegame.Get()!.Load().Dev);
        SignalReady();
    }

    public override void OnDestroyService()
    {
        (_orrish, _savegame, _time) = (null, null, null);
        Game.Battle.World.Use(null);
    }

    public APIClient APIClient => _client ?? throw new InvalidOperationException("The backend client comes with the save game, which is not loaded yet.");
    public LoginReqWrapper? LastLoginRequest { get => _lastLoginRequest; set => _lastLoginRequest = value; }
    public bool IsLoggedIn => _lastLoginRequest?.State == LoginReqWrapper.EState.LOGIN_SUCCESS;

    private LoginResponse? LastReply => _lastLoginRequest?.Req?.Response;

#pragma warning disable CS0612      // backends still send it
    public LoginResponse.Types.Features? Features => IsLoggedIn ? LastReply?.Features : null;
    public bool IsClanChatEnabled => Features?.ClanChatEnabled ?? true;
    public bool Developer => LastReply?.Developer ?? false;
    public bool AllowCheats => LastReply?.AllowCheats ?? false;

    public string DisplayName
    {
        get => _displayName;
        set
        {
            _displayName = value;
            PlayerNameChangedEvent.SafeInvokeComponentDelegates();
        }
    }

    public bool NewPlayer { get; set; }
    public int InboxItemCount { get; set; }
    public int TotalNumLogins => _totalNumLogins;
    public PlayerConstants? PlayerConstants => _playerConstants;
    public long CookieExpireTime => _cookieExpireTime;
    public float GetSecondsSinceLogin() => (float)(Clock.RealTime - _secondsSinceStartupAtLogin);

    public event Action? PlayerLoggedInEvent;
    public event Action? PlayerNameChangedEvent;

    /// Once a frame: the backend's queue, today's play time, and a save now and then.
    public void Update()
    {
        _client?.Update();
        if (_savegame?.Get() is not { } savegame || !_savegame!.IsReady()) return;

        long now = _time!.Get()!.GetUnixTime();
        WatchClock(now);
        var played = savegame.Load().PlayTime;
        played.SecondsPlayedToday += Clock.UnscaledDelta;
        if (now >= played.ResetAtTime)
        {
            played.ResetAtTime = SaveGameWrapper.NextMidnight(now);
            played.SecondsPlayedToday = 0;
            savegame.Save();
        }
        if (now < Math.Max(savegame.LastSaveLocalTime, _triedToSaveAt) + SecondsBetweenSaves) return;
        _triedToSaveAt = now;      // a disk that takes nothing isn't asked again in each frame
        savegame.Save();
    }

    private const int SecondsBetweenSaves = 300;
}
