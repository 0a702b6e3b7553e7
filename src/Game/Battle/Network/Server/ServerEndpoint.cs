/*
 * Runs the server's frame and holds the state that the other parts of the class share. `Update`
 * takes the transports' events, refuses connections that were silent too long, replicates if a
 * pass is due, and then pings, drains and flushes the clients, so that what was queued in this
 * frame also leaves in it. `_sharedWriter` and `_sharedReader` serve one message at a time: each
 * user resets the writer, packs and hands the bytes on before anyone else packs. `Close` ends the
 * recording, tells the clients and closes the transports.
 */
namespace Game.Battle;

/// The server's end of a battle: lets players in, tells every client what it sees, and hands on what clients command.
/// Its scene calls `Update` once a frame, before the simulation steps.
public sealed partial class ServerEndpoint : INetEndpoint
{
    /// So that one transport under fire can't hold up the frame.
    private const int MostEventsAFrame = 20000;

    private readonly INetServerEndpointDelegate _delegate;
    /// <summary>
    /// Read once, in the constructor. It may be null: `Scene` then throws, and the round trip times
    /// are not reported.
    /// </summary>
    private readonly ILevelScene? _scene;
    private readonly List<IServerTransport> _transports = [];
    private readonly bool _useDeflate;

    /// <summary>
    /// The transport is part of the key, so that equal connection ids of two transports stay apart.
    /// </summary>
    private readonly Dictionary<(IServerTransport Transport, IConnectionId Connection), double> _clientsPendingAuthentication = new(10);      // since when
    private readonly List<ServerClient> _clients = [];
    private PlaybackWriter? _playbackWriter;

    private readonly TypedBinaryWriter _sharedWriter = new();
    private readonly TypedBinaryReader _sharedReader = new();
    private byte[] _receivedMessage = new byte[2048];

    // Compression
    private readonly List<Audience> _audiences = [];
    /// <summary>
    /// Set when a compressed client logs in; `JoinAudiences` clears it after a full pass and merges
    /// the audiences.
    /// </summary>
    private bool _hasNewcomers;

    // Registry
    private readonly List<SyncedObjectInfo> _syncedObjects = [];
    private readonly Dictionary<SyncedObjectId, SyncedObjectInfo> _syncedObjectsById = [];
    private SharedCommandBuilder? _sharedCommandBuilder;      // away while a command is being built

    // Replication
    private readonly List<int> _pendingRemove = new(20);
    /// <summary>
    /// Filled by `ReplicateNow` and emptied by `ReplicateChangedNow`.
    /// </summary>
    private readonly List<NetworkBehaviour> _changedNow = new(20);
    /// <summary>
    /// With the seconds left. While an object is in here, passes send its spawn and despawn but not
    /// its commands or updates.
    /// </summary>
    private readonly List<(NetworkBehaviour Go, float Seconds)> _heldBack = new(20);
    /// <summary>
    /// How many objects the last full pass left registered. If the count differs now,
    /// `ReplicateChangedNow` makes a full pass, so that spawns come before updates that may mention
    /// them.
    /// </summary>
    private int _objectsTold;
    /// <summary>
    /// Seconds to the next pass. Lateness is made up for: with 0.05 left, a frame of 0.1 gives
    /// -0.05, and the next pass is due in 0.15 instead of 0.2.
    /// </summary>
    private float _nextUpdateIn;

    // Sending
    private readonly TypedBinaryWriter _pastQueueWriter = new();

    public ServerEndpoint(INetServerEndpointDelegate @delegate, bool useDeflate)
    {
        _delegate = @delegate;
        _scene = @delegate.LevelScene;
        _useDeflate = useDeflate;
        Log.NetServer?.Log($"Clients' streams are {(useDeflate ? "" : "not ")}compressed");
    }

    public bool IsServer => true;
    public int MirrorHeight => 0;
    public ILevelScene Scene => _scene ?? throw new InvalidOperationException("The battle's scene is not there.");

    public void AddTransport(IServerTransport transport) => _transports.Add(transport);
    public M? GetFirstTransport<M>() where M : class => _transports.OfType<M>().FirstOrDefault();

    public void Update()
    {
        // By index, so that the list may grow while events are handled.
        for (int i = 0; i < _transports.Count; i++) TakeEvents(_transports[i]);
        DropSilentStrangers();
        Replicate();
        foreach (var client in _clients)
        {
            if (client.Transport is not null) Ping(client);
            // Asked again because `Ping` may have dropped the client.
            if (client.Transport is not null) Drain(client);
        }
        foreach (var client in _clients) client.Transport?.Flush(client.ConnectionId!);
        _playbackWriter?.Flush();
    }

    /// Ends the battle's traffic; every client is told.
    public void Close()
    {
        Log.NetServer?.Log("Close");
        CloseRecordedPlayback();
        _sharedWriter.Reset();
        _sharedWriter.PackPlainCmd(new FinCmd());
        foreach (var client in _clients)
        {
            // Goes straight to the transport, so messages still in the client's queue are not
            // sent. The flush has to come before the client is forgotten.
            client.Transport?.Send(client.ConnectionId!, _sharedWriter.ArraySegment);
            client.Transport?.Flush(client.ConnectionId!);
            Forget(client);
        }
        foreach (var transport in _transports) transport.Close();
        _transports.Clear();
    }

    private void TakeEvents(IServerTransport transport)
    {
        transport.Update();
        // The count is tested first, so no event is taken out and then lost when the frame's share
        // is used up.
        for (int i = 0; i < MostEventsAFrame && transport.GetNextMessage(out var eventType, out var connectionId, out var data); i++)
            switch (eventType)
            {
                case EventType.Nothing: break;
                case EventType.ConnectEvent:
                    Log.NetServer?.Log($"Update: ConnectEvent {connectionId}");
                    OnConnect(transport, connectionId!);
                    break;
                case EventType.DisconnectEvent:
                    Log.NetServer?.Log($"Update: DisconnectEvent {connectionId}");
                    OnDisconnect(transport, connectionId!);
                    break;
                case EventType.DataEvent: OnDataEvent(transport, connectionId!, data); break;
                default:
                    Log.NetServer?.Warning($"Update: DataEvent {connectionId} unknown event {eventType}");
                    throw new ArgumentOutOfRangeException(nameof(transport), eventType, "No server transport reports this.");
            }
    }
}
