/*
 * Registers objects under fresh ids and lends out the builder for commands to them.
 * `_syncedObjects` gives the order and `_syncedObjectsById` the quick lookup; an object enters
 * both here and leaves both in `RemoveDestroyed`, so they must be changed together. A finished
 * command goes into its object's `QueuedCommands`, which `UpdateSeen` sends before the object's
 * update.
 */
using System.Diagnostics.CodeAnalysis;

namespace Game.Battle;

/// Every replicated object of the battle, in the order in which clients hear of them.
public sealed partial class ServerEndpoint
{
    private static SyncedObjectId _nextNetworkObjectId = (SyncedObjectId)1;      // for all battles of the process

    public IReadOnlyList<SyncedObjectInfo> SyncedObjects => _syncedObjects;

    public void AddSyncedObject(ClientId parentId, NetworkBehaviour go)
    {
        var id = _nextNetworkObjectId++;
        go.SetNetworkInfo(this, parentId, id, false);
        var info = new SyncedObjectInfo(id, go);
        _syncedObjects.Add(info);
        _syncedObjectsById.Add(id, info);
        go.Object.SetLayerRecursively(ObjectLayers.Server);
        // Comes last, so that the delegate gets an object that has its id and can be looked up.
        _delegate.OnCreatedSyncedGo(go);
    }

    public bool TryGetSyncedObject(SyncedObjectId id, [NotNullWhen(true)] out SyncedObjectInfo? info) => _syncedObjectsById.TryGetValue(id, out info);

    public M? GetSyncedObjectWithId<M>(SyncedObjectId id) where M : class => TryGetSyncedObject(id, out var info) ? info.Go as M : null;

    public M? GetFirstSyncedObjectOfType<M>() where M : class
    {
        // Destroyed objects stay in the list until the next full pass, hence the test. Of several
        // that fit, the one registered first wins.
        foreach (var info in _syncedObjects)
            if (info.Go is M found && found.Exists()) return found;
        return null;
    }

    /// Waits on its target until the next pass.
    public CommandBuilder BuildCommand(NetworkBehaviour target, int cmdId, bool timeNetworkDelay = false)
    {
        // The shared builder is taken out of its field while in use, so a command begun inside
        // another gets a builder of its own.
        var builder = _sharedCommandBuilder ?? new SharedCommandBuilder(this);
        _sharedCommandBuilder = null;
        builder.Reset();
        // Null for a target that is not registered; `OnDone` then discards the command.
        builder.ObjInfo = _syncedObjectsById.GetValueOrDefault(target.SyncedObjectId);
        builder.PackCmd(new ObjCmdCall(target.SyncedObjectId, cmdId));
        return builder;
    }

    private sealed class SharedCommandBuilder : CommandBuilder
    {
        private readonly ServerEndpoint _endpoint;
        public SyncedObjectInfo? ObjInfo;

        public SharedCommandBuilder(ServerEndpoint endpoint)
        {
            _endpoint = endpoint;
            SetOnDone(OnDone);
        }

        private void OnDone(bool send)
        {
            if (send) ObjInfo?.QueuedCommands.AddSegment(ArraySegment);
            ObjInfo = null;
            // Given back only if the place is empty; a second builder is left to the garbage
            // collector.
            _endpoint._sharedCommandBuilder ??= this;
        }
    }
}
