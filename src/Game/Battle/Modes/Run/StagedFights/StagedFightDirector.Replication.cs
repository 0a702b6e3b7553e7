/*
 * Carries a staged fight from server to clients in three ways. A spawn message brings a client
 * into a fight already under way, commands mark the start and end of stages and of the fight, and
 * updates carry the state with its timer or health. Spawn and stage start share UnpackStage, so
 * the stage layout has to stay the same for both.
 */
namespace Game.Battle;

/// What clients learn of a fight. They show it in `Client/Battle/Run`.
public sealed partial class StagedFightDirector
{
    /// A stage as a client has to set it up.
    private sealed record ClientSetup(string StageName, string Title, SyncedObjectId MainActorSid, List<SyncedObjectId> ControlledCharacters);

    public void PackSpawn(TypedBinaryWriter writer)
    {
        writer.WriteBool(IsRunning);
        // The stage and the controlled actors have to be set whenever IsRunning is true, as
        // PackStage reads them without a null check.
        if (IsRunning) PackStage(writer);
    }

    public void UnpackSpawn(TypedBinaryReader reader)
    {
        // Cleared first, so a client told that no fight is running keeps no old stage.
        _currentStage = null;
        if (!reader.ReadBool()) return;
        OnClientStartFight();
        ClientStageSetup(UnpackStage(reader));
    }

    private void PackStage(TypedBinaryWriter writer)
    {
        writer.WriteString(_currentStage!.Tag);
        writer.WriteString(_title);
        writer.WriteInt(_controlled!.Count);
        // An actor that is dead or inactive is sent as Invalid rather than left out, so the number
        // of ids still matches the count.
        foreach (var actor in _controlled) writer.WriteSyncedObjectId(IdOf(actor.Character));
        writer.WriteSyncedObjectId(IdOf(_mainActor));
    }

    private static SyncedObjectId IdOf(CharacterGo? character) => character?.IsActiveAndNotDead() == true ? character.SyncedObjectId : SyncedObjectId.Invalid;

    private static ClientSetup UnpackStage(TypedBinaryReader reader)
    {
        var (stage, title, actors) = (reader.ReadString(), reader.ReadString(), new List<SyncedObjectId>());
        for (int count = reader.ReadCount(); count > 0; count--) actors.Add(reader.ReadSyncedObjectId());
        // The main actor comes last in the stream but before the list in the record, and by now
        // the list is filled.
        return new ClientSetup(stage, title, reader.ReadSyncedObjectId(), actors);
    }

    /// Only while the fight runs.
    public void PackUpdate(TypedBinaryWriter writer)
    {
        // The state goes first because it tells the reader whether a float follows and what it
        // means.
        writer.WriteInt((int)_currentServerState);
        switch (_currentServerState)
        {
            case State.None or State.Finished: break;
            case State.Intro: writer.WriteFloat(_serverStateTimer); break;
            // Without a main actor the health is sent as 0, so the float is there in any case.
            case State.Gameplay: writer.WriteFloat(_mainActor?.HealthNormalised ?? 0); break;
            default: throw new ArgumentOutOfRangeException(nameof(CurrentState), _currentServerState, null);
        }
    }

    public void UnpackUpdate(TypedBinaryReader reader)
    {
        var state = (State)reader.ReadInt();
        switch (state)
        {
            case State.None: break;
            case State.Intro: FollowIntro(reader.ReadFloat()); break;
            case State.Gameplay: FollowHealth(reader.ReadFloat()); break;
            // An unexpected state has no known payload, so reading on could misread the rest of
            // the stream.
            default: throw new ArgumentOutOfRangeException(nameof(reader), state, "A running fight is in no such state.");
        }
        // Set last, so the Follow methods still find the previous state here.
        _currentServerState = state;
    }

    public void OnCommand(int cmd, TypedBinaryReader reader)
    {
        _levelGo.AssertIsClient();
        // A command not listed here is ignored, and its payload stays unread.
        switch (cmd)
        {
            case LevelGo.CmdStagedFightStartFight: OnClientStartFight(); break;
            case LevelGo.CmdStagedFightStartStage:
                ClientStageSetup(UnpackStage(reader));
                // The new stage starts from None instead of the state the previous stage ended in.
                _currentServerState = State.None;
                EndTargetIndicator();
                break;
            case LevelGo.CmdStagedFightEndStage: OnClientEndStage(); break;
            case LevelGo.CmdStagedFightCompleteFight:
                var results = new List<StagedFightResult>();
                // Each result is two ints, read in the order of the constructor's arguments.
                for (int count = reader.ReadCount(); count > 0; count--) results.Add(new StagedFightResult(reader.ReadInt(), reader.ReadInt()));
                // An empty list leaves no character under the fight's control once it is over.
                ChangeControlledCharacters([]);
                EndTargetIndicator();
                _levelGo.GameMode.SetStagedFightResultsCache(results, "GameServer reported fight completed");
                break;
        }
    }
}
