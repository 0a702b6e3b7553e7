using Game.Floor;

namespace Game.Battle;

/// A client's end of a battle: logs in, keeps the copies of what the server shows it, and sends the player's commands.
/// Its scene calls `UpdateNetwork` once a frame.
public partial class ClientEndpoint : INetEndpoint
{
    public enum ConnectState { NotConnected, Connecting, Authenticating, Connected, ConnectFailed, Disconnected }

    private ConnectState _state;
    private INetClientEndpointDelegate _clientDelegate = null!;
    private ILevelScene? _scene;
    private int _mirrorHeight;
    private MessageInflater? _inflateStream;
    private ClientId _clientId = ClientId.Nobody;
    private IClientTransport? _transport;
    private readonly RttStats _rttStats = new();

    private readonly TypedBinaryReader _sharedReader = new();
    private byte[] _receivedMessage = new byte[4096];
    private int _recvPacketCount;      // messages about objects

    // Connection
    private double _lastRecvAt = -1, _lastConnectAt = -1, _retryAt = -1;
    private int _refusals;

    // Objects
    private readonly Dictionary<SyncedObjectId, NetworkBehaviour> _syncedObjects = [];
    private readonly List<NetworkBehaviour> _syncedObjectsInOrder = [];      // of their spawns

    // Sending
    private CommandBuilder? _sharedCommandBuilder;      // away while a command is being built

    public ClientEndpoint(INetClientEndpointDelegate clientDelegate) => SetDelegate(clientDelegate);

    /// Shown at the login. Set before the transport.
    public byte[] AuthCookie { get; set; } = [];

    public ClientId ClientId => _clientId;
    public IClientTransport? Transport => _transport;
    public ClientNetorkStats NetworkStats { get; } = new();
    public bool IsObserver => _transport?.IsObserver ?? false;
    public bool IsLocalConnection => _transport?.LocalConnection ?? false;

    public bool IsServer => false;
    public int MirrorHeight => _mirrorHeight;
    public ILevelScene Scene => _scene ?? throw new InvalidOperationException("The battle's scene is not there.");

    public ConnectState State
    {
        get => _state;
        private set
        {
            if (_state == value) return;
            Log.NetClient?.Log($"Changed state {_state} => {value}");
            _state = value;
        }
    }

    private bool IsOver => _state is ConnectState.ConnectFailed or ConnectState.Disconnected;

    public void SetDelegate(INetClientEndpointDelegate clientDelegate)
    {
        _clientDelegate = clientDelegate;
        _scene = clientDelegate.LevelScene;
    }

    /// Seconds.
    public float GetRoundtripTime() => _rttStats.LatestRtt / 1000f;
}
