using Game.Battle;
using Game.Battle.Network;

namespace Game.Client;

/// Joins a battle's server, keeps the copies of what it shows, and steps them along with it.
public sealed partial class ClientLevelScene
{
    /// `endpoint` has a transport that connects; this scene becomes its delegate.
    public void Join(StartArgs startArgs, ClientEndpoint endpoint)
    {
        (_startArgs, _netClient) = (startArgs, endpoint);
        _nextLevelLoader = new ClientLevelLoader(startArgs);
        endpoint.SetDelegate(this);
    }

    public ILevelLoader TakeOwnershipOfLevelLoader()
    {
        var loader = _nextLevelLoader ?? throw new InvalidOperationException("The battle's level is taken already.");
        _nextLevelLoader = null;
        return loader;
    }

    protected override void OnCreated()
    {
        _instance = this;
        _tickManager = new TickManager(this);
        _syncedObjectPool = new SyncedObjectPool(Transform, SyncedObjectTypes.Instance, false);
    }

    protected override void OnDestroyed()
    {
        if (_instance == this) _instance = null;
    }

    public override InitCompleteResult IsAsyncInitComplete()
    {
        if (_netClient?.State is ClientEndpoint.ConnectState.ConnectFailed or ClientEndpoint.ConnectState.Disconnected) return InitCompleteResult.Failed;
        return _asyncInitDone && Director.IsReady() ? InitCompleteResult.Ready : InitCompleteResult.NotReady;
    }

    protected override void Update()
    {
        base.Update();
        if (_netClient is null) return;
        _netClient.UpdateNetwork();
        if (!_asyncInitDone && HasCoreObjects) FinishInit();
        if (!_asyncInitDone) return;

        _tickManager.BeginFrame(!_netClient.IsLocalConnection);       // beside its server it takes the same steps
        while (_tickManager.DoStep()) _tickManager.TickRegistry();
        _tickManager.EndFrame();
    }

    private bool HasCoreObjects => LevelGo is { } level && level.IsAsyncInitComplete() && level.ClientReceivedAllFromServer && LocalPlayer is not null && Director is not null;

    private void FinishInit()
    {
        _asyncInitDone = true;
        Director.OnClientLoadComplete(LocalPlayerClientId);
        GameMode.OnClientReady();
    }

    public NetworkBehaviour OnCreateNewSyncedGo(int type)
    {
        var go = _syncedObjectPool.Get((SyncedObjectTypes.Type)type);
        Registry.AddGo(go);
        return go;
    }

    public void OnSpawnedNewSyncedGo(NetworkBehaviour go)
    {
        switch (go)
        {
            case DirectorGo director: Director ??= director; break;
            case LevelGo level: LevelGo ??= level; break;
            case PlayerGo player when LocalPlayer is null && (player.ClientId == LocalPlayerClientId || LocalPlayerClientId == ClientId.Observer):
                LocalPlayer = player;
                player.SetUpInactivityForfeit();
                break;
        }
    }

    public void OnDeletedSyncedGo(SyncedObjectId id, bool deleteNow) => Registry.RemoveGo(id);
}
