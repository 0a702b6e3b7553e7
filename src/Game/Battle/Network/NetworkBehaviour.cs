namespace Game.Battle;

/// The base of every replicated battle object. The server's copy decides and packs itself, a client's copy unpacks and shows.
/// What is unpacked is exactly what was packed, in the same order.
public abstract partial class NetworkBehaviour : Component, ILogContextProvider
{
    private INetEndpoint? _endpoint;
    private ClientId _clientId = ClientId.Nobody;
    private SyncedObjectId _syncedObjectId;
    private bool _isLocalPlayer;
    private bool _deleteAfterNextPackUpdate;
    private protected string _logContext = "";

    public virtual string? ProvideLogContext() => _logContext;
    public virtual SyncedObjectId SyncedObjectId => _syncedObjectId;
    public virtual ILevelScene LevelScene => Endpoint.Scene;

    /// Who is near enough sees the object.
    public virtual SyncCircle SyncCircle
    {
        get
        {
            var position = Transform.Position;
            return new SyncCircle(new Vector2(position.X, position.Y), SeenFrom);
        }
    }

    private const float SeenFrom = 250;      // world units

    public INetEndpoint Endpoint =>
        _endpoint ?? throw new InvalidOperationException($"{this} was not added to the battle's network.");

    /// The client that the object belongs to.
    public ClientId ClientId => _clientId;
    public bool IsLocalPlayer => _isLocalPlayer;
    public bool IsServer => Endpoint.IsServer;
    public bool IsClient => !IsServer;
    public bool IsHeadlessServer => false;

    public virtual void AssertIsServer()
    {
        if (!IsServer) throw new ExpectedServerException();
    }

    public void AssertIsClient()
    {
        if (IsServer) throw new ExpectedClientException();
    }

    /// Destroys the object right after its next update was packed, so that clients get that one first.
    public bool DeleteAfterNextPackUpdate
    {
        get => _deleteAfterNextPackUpdate;
        set
        {
            AssertIsServer();
            _deleteAfterNextPackUpdate = value;
        }
    }

    public void SetNetworkInfo(INetEndpoint endpoint, ClientId clientId, SyncedObjectId syncedObjectId, bool isPlayer)
    {
        (_endpoint, _clientId, _syncedObjectId, _isLocalPlayer) = (endpoint, clientId, syncedObjectId, isPlayer);
        _deleteAfterNextPackUpdate = false;
        _logContext = endpoint.IsServer ? "SER" : $"CL{Math.Max(0, (int)clientId)}";
        OnNetworkSetup();
    }

    /// The server gave the object up; this copy lives on by itself.
    public void DisconnectFromEndPoint()
    {
        _clientId = ClientId.Nobody;
        _syncedObjectId = SyncedObjectId.Invalid;
    }

    protected virtual void OnNetworkSetup() { }

    /// False as long as assets are loading after the spawn.
    public virtual bool IsAsyncInitComplete() => true;

    /// The payload stands at the first argument.
    public virtual void OnCommand(int cmd, TypedBinaryReader payload) { }

    /// `networkDelay` in seconds, -1 when the sender didn't want it counted.
    public virtual void OnCommand(int cmd, TypedBinaryReader payload, float networkDelay) => OnCommand(cmd, payload);

    public abstract void PackSpawn(TypedBinaryWriter writer);
    public abstract void UnpackSpawn(TypedBinaryReader reader);
    public abstract void PackUpdate(TypedBinaryWriter writer);
    public abstract void UnpackUpdate(TypedBinaryReader reader);
    public virtual void PackDespawn(TypedBinaryWriter writer, bool destroyed) { }

    /// False lets the client's copy finish on its own.
    public virtual bool UnpackDespawn(TypedBinaryReader reader) => true;

    /// Lets go of whatever the object holds, before it is destroyed or left to itself.
    public virtual void CleanBeforeDestroy(bool willDestroy) { }

    public CommandBuilder BuildCommand(int cmd, bool timeNetworkDelay = false) => Endpoint.BuildCommand(this, cmd, timeNetworkDelay);

    public M? FindSyncedObjectWithId<M>(SyncedObjectId id) where M : class => Endpoint.GetSyncedObjectWithId<M>(id);
    public M? FindFirstSyncedObjectOfType<M>() where M : class => Endpoint.GetFirstSyncedObjectOfType<M>();
}
