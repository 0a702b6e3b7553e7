/*
 * Writes the director for the network and reads it back, whole at spawn and in part with each
 * update. The reader takes the values in the order in which the writer puts them, so each pair of
 * Pack and Unpack methods has to change together. An update carries the full squad list or the
 * additional resources just when their flags are raised, and then lowers the flags. The squads'
 * own updates carry no ids: they are matched by their place in the list, which must be the same on
 * both sides.
 */
namespace Game.Battle;

/// What clients know of the director: its resources, its registered squads and the speed of the game.
public sealed partial class DirectorGo
{
    private const int LateFrom = 10;        // seconds

    public override void PackSpawn(TypedBinaryWriter writer)
    {
        // Lets a client that spawns the director after the go command still become ready, since
        // UnpackSpawn passes this on to OnServerReady.
        _spawnState.Ready = _serverDirectorState!.IsReady;
        _spawnState.JoinTimer = (int)(DateTime.UtcNow - _timeAtCreation).TotalSeconds;
        // JoinTimer has lost its fraction, so 10.9 s counts as 10 and isn't late, while 11 s is.
        _spawnState.IsLateJoin = _spawnState.JoinTimer > LateFrom;
        _spawnState.NumCharacters = LevelScene.Registry.AllCharacters.Count;
        _spawnState.Pack(writer, true);
        (_levelResources ?? new LevelResourceSet()).Serialize(writer);
        PackSquads(writer);
        // The flag tells the reader whether a set follows. The level's own resources need none, as
        // an empty set is written in place of null.
        writer.WriteBool(_additionalLevelResources is not null);
        _additionalLevelResources?.Serialize(writer);
    }

    public override void UnpackSpawn(TypedBinaryReader reader)
    {
        _spawnState.Unpack(reader);
        _levelResources = LevelResourceSet.Deserialize(reader);
        UnpackSquads(reader);
        if (reader.ReadBool()) _additionalLevelResources = LevelResourceSet.Deserialize(reader);
        if (_spawnState.Ready) _clientDirectorState!.OnServerReady();

        Log.LevelLoader?.Log("client extending synced object pools...", this);
        var pool = LevelScene.SyncedObjectPool;
        pool.EnsurePoolSize(SyncedObjectTypes.Type.Character, _spawnState.NumCharacters);
        Log.LevelLoader?.Log("client extending synced object pools... done", this);
        Log.LevelLoader?.Log(pool.GetDebugStats(), this);
        Log.Director?.Log($"Client late joined: {_spawnState.IsLateJoin} @ {_spawnState.JoinTimer}s since DirectorGo creation", this);
    }

    public override void PackUpdate(TypedBinaryWriter writer)
    {
        _state.Pack(writer, false);
        // The list has to precede the squads' updates, so that the reader has the new squads
        // before it hands the updates out.
        writer.WriteBool(_resyncSquads);
        if (_resyncSquads) PackSquads(writer);
        _resyncSquads = false;
        writer.WriteInt(_squads.Count);
        foreach (var squad in _squads) squad.PackUpdate(writer);

        writer.WriteBool(_syncAdditionalResources);
        if (_syncAdditionalResources) _additionalLevelResources!.Serialize(writer);
        _syncAdditionalResources = false;
    }

    public override void UnpackUpdate(TypedBinaryReader reader)
    {
        TimeAtLastNetworkUpdate = DateTime.UtcNow.Ticks;
        _state.Unpack(reader);
        if (reader.ReadBool()) UnpackSquads(reader);
        int count = reader.ReadCount();
        // Without ids or lengths in the stream, a wrong count would let squads read each other's
        // bytes and spoil all that follows.
        if (count != _squads.Count) throw new NetworkStreamException($"An update for {count} squads, but there are {_squads.Count}");
        foreach (var squad in _squads) squad.UnpackUpdate(reader);
        if (!reader.ReadBool()) return;
        _additionalLevelResources = LevelResourceSet.Deserialize(reader);
        _levelGo?.ClientLevelScene?.LoadLevelResourcesAsync(_additionalLevelResources);      // the room waits for it
    }

    private void PackSquads(TypedBinaryWriter writer)
    {
        writer.WriteInt(_squads.Count);
        foreach (var squad in _squads)
        {
            // The reader needs the type first, to create the squad that then unpacks the rest.
            writer.WriteInt((int)squad.Type);
            squad.PackSpawn(writer);
        }
    }

    private void UnpackSquads(TypedBinaryReader reader)
    {
        // The squads are made anew below, so members must let go of the old objects first. Those
        // that still belong get their new squad in UnpackSpawn or, if not yet known, in a later
        // update.
        foreach (var squad in _squads) (squad as GeminiSquad)?.ReleaseMembers();
        _squads.Clear();
        for (int left = reader.ReadCount(); left > 0; left--)
        {
            var squad = ISquad.CreateSquad((ISquad.SquadType)reader.ReadInt(), this);
            squad.UnpackSpawn(reader);
            _squads.Add(squad);
        }
    }
}
