namespace Game.Battle;

/// Five times a second every client hears what it sees: first all spawns, then object by object its despawn, or its commands and its update.
public sealed partial class ServerEndpoint
{
    private const float UpdateInterval = 0.2f, ShortestUpdateInterval = 0.1f;      // seconds

    /// For what a player waits to see: clients hear of it in the next frame.
    public void ReplicateSoon() => _nextUpdateIn = 0;

    /// For blows, falls and whatever somebody begins to do: a client in this process hears of the object in the same frame.
    public void ReplicateNow(NetworkBehaviour go)
    {
        if (!_changedNow.Contains(go) && AreAllClientsHere()) _changedNow.Add(go);
    }

    /// The same, so many seconds later, and nothing before: clients see a hero's flight a moment behind, and so what it hits.
    public void ReplicateIn(NetworkBehaviour go, float seconds)
    {
        if (!IsHeldBack(go) && AreAllClientsHere()) _heldBack.Add((go, seconds));
    }

    private bool IsHeldBack(NetworkBehaviour go)
    {
        foreach (var held in _heldBack)
            if (held.Go == go) return true;
        return false;
    }

    private void ReleaseHeldBack()
    {
        for (int i = _heldBack.Count - 1; i >= 0; i--)
        {
            var (go, left) = _heldBack[i];
            if (left > Clock.Delta) _heldBack[i] = (go, left - Clock.Delta);
            else
            {
                _heldBack.RemoveAt(i);
                ReplicateNow(go);
            }
        }
    }

    private bool AreAllClientsHere()
    {
        foreach (var client in _clients)
            if (client.Transport is not LocalServerTransport) return false;
        return _clients.Count > 0;
    }

    /// Once a frame, after the simulation.
    public void ReplicateChangedNow()
    {
        ReleaseHeldBack();
        if (_changedNow.Count == 0) return;
        if (_syncedObjects.Count != _objectsTold) ReplicateAll();      // what changed may speak of what is new
        else
            foreach (var go in _changedNow)
                if (go.Exists() && !IsHeldBack(go) && TryGetSyncedObject(go.SyncedObjectId, out var info)) UpdateSeen(info);
        _changedNow.Clear();
        foreach (var client in _clients)
            if (client.Transport is not null) Drain(client);
    }

    private void Replicate()
    {
        _nextUpdateIn -= Math.Max(Clock.Delta, Clock.UnscaledDelta);
        if (_nextUpdateIn > 0) return;
        _nextUpdateIn = Math.Max(_nextUpdateIn + UpdateInterval, ShortestUpdateInterval);
        ReplicateAll();
    }

    private void ReplicateAll()
    {
        // By index: what a payload registers meanwhile has its turn in the next pass.
        int count = _syncedObjects.Count;
        _pendingRemove.Clear();
        for (int i = 0; i < count; i++) Spawn(_syncedObjects[i]);
        for (int i = 0; i < count; i++)
        {
            var info = _syncedObjects[i];
            uint leaving = info.LastSeenByClientsMask & ~info.SeenByClientsMask;
            if (leaving != 0) Despawn(info, leaving);
            if (!info.Go.Exists()) _pendingRemove.Add(i);
            else if (!IsHeldBack(info.Go)) UpdateSeen(info);
        }
        RemoveDestroyed();
        _objectsTold = count - _pendingRemove.Count;
        JoinAudiences();
    }

    private void Spawn(SyncedObjectInfo info)
    {
        info.LastSeenByClientsMask = info.SeenByClientsMask;
        info.SeenByClientsMask = SeenBy(info.Go);
        uint arriving = info.SeenByClientsMask & ~info.LastSeenByClientsMask;
        if (arriving == 0) return;

        _sharedWriter.Reset();
        _sharedWriter.PackCmd(new ObjCmdSpawnHeader(info.Id, info.Go.ClientId, _delegate.GetSyncedObjectType(info.Go)));
        info.Go.PackSpawn(_sharedWriter);
        BroadcastData(_sharedWriter.ArraySegment, arriving);
    }

    private uint SeenBy(NetworkBehaviour go)
    {
        if (!go.Exists()) return 0;
        var circle = go.SyncCircle;
        if (!circle.IsInf && !go.IsRunning) return 0;

        uint mask = _playbackWriter is null ? 0 : ClientId.Observer.Mask();
        foreach (var client in _clients)
            if (circle.IsInf || client.SyncCircle.Overlaps(circle)) mask |= client.ClientId.Mask();
        return mask;
    }

    private void Despawn(SyncedObjectInfo info, uint leaving)
    {
        _sharedWriter.Reset();
        _sharedWriter.PackCmd(new ObjCmdDespawn(info.Id));
        info.Go.PackDespawn(_sharedWriter, !info.Go.Exists());
        BroadcastData(_sharedWriter.ArraySegment, leaving);
    }

    /// Packed once for all: packing empties an object's lists of changes. So it is packed even when nobody has joined.
    private void UpdateSeen(SyncedObjectInfo info)
    {
        for (int i = 0; i < info.QueuedCommands.SegmentCount && info.SeenByClientsMask != 0; i++)
            BroadcastData(info.QueuedCommands.GetSegment(i), info.SeenByClientsMask);
        info.QueuedCommands.Clear();
        if (info.SeenByClientsMask == 0 && _clients.Count > 0) return;

        _sharedWriter.Reset();
        _sharedWriter.PackCmd(new ObjCmdUpdate(info.Id));
        info.Go.PackUpdate(_sharedWriter);
        BroadcastData(_sharedWriter.ArraySegment, info.SeenByClientsMask);
        if (info.Go.DeleteAfterNextPackUpdate) info.Go.Object.Destroy();
    }

    private void RemoveDestroyed()
    {
        for (int i = _pendingRemove.Count - 1; i >= 0; i--)
        {
            var id = _syncedObjects[_pendingRemove[i]].Id;
            _delegate.OnDeletedSyncedGo(id);
            _syncedObjectsById.Remove(id);
            _syncedObjects.RemoveAt(_pendingRemove[i]);
        }
    }
}
