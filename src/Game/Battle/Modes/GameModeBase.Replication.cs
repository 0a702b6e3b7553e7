/*
 * Writes the state of the game mode on the server and reads it back on the client. PackSpawn and
 * UnpackSpawn carry the full state, PackUpdate and UnpackUpdate the changing part, and OnCommand
 * passes staged fight commands on by name. The stream has no field names, so each reader must take
 * the same types in the same order as its writer. A mode that overrides one half of a pair has to
 * override the other to match.
 */
using TeamId = Game.Battle.CombatMaths.TeamId;

namespace Game.Battle;

/// The game mode's part of what the level tells its clients, and the commands that the level hands on.
public partial class GameModeBase
{
    private const int CmdCharacterDied = 200;

    public virtual void PackSpawn(TypedBinaryWriter writer)
    {
        _resurrections.OnClientJoins();
        // The count travels as one byte, so 255 teams are the most it can carry.
        writer.WriteByte((byte)_teams.Count);
        foreach (var team in _teams.Values)
        {
            writer.WriteSyncedObjectId(team.PlayerSid);
            writer.WriteUInt((uint)team.TeamId);
            writer.WriteUInt((uint)team.ClientId);
            writer.WriteVector2(team.SpawnCenter);
            writer.WriteRect(team.DestinationArea);
            writer.WriteVector2(team.DirectionVector);
            writer.WriteUInt(team.ColorOverlay);
            writer.WriteBool(team.MirrorWorld);
        }
        _levelPhase.PackSpawn(writer);
        _timers.PackSpawn(writer);
        _gameOverContinues.PackSpawn(writer);
        writer.WriteInt(_stagedFights?.Count ?? 0);
        // No names are sent along: the client reads into its own list, which must hold the same
        // fights in the same order.
        foreach (var fight in _stagedFights ?? []) fight.PackSpawn(writer);
        _raceIntro?.PackSpawn(writer);
        writer.WriteDebugTag(gameModeSpawnTag);
        // The flag goes first, so the reader knows whether a debug block follows.
        writer.WriteBool(_useDebugInfo);
        if (_useDebugInfo) DebugPackSpawn(writer);
    }

    public virtual void UnpackSpawn(TypedBinaryReader reader)
    {
        for (int count = reader.ReadByte(); count > 0; count--)
        {
            var sid = reader.ReadSyncedObjectId();
            // Initialisers run in the order they are written, so their order is the order of the
            // stream. The player may not be found yet; OnClientReady looks again.
            var team = new Team
            {
                PlayerSid = sid, Player = _levelGo.FindSyncedObjectWithId<PlayerGo>(sid), TeamId = (TeamId)reader.ReadUInt(),
                ClientId = (ClientId)reader.ReadUInt(),
                SpawnCenter = reader.ReadVector2AbsPos(), DestinationArea = reader.ReadRect(), DirectionVector = reader.ReadVector2RelPos(),
                ColorOverlay = reader.ReadUInt(), MirrorWorld = reader.ReadBool(),
            };
            _teams[team.TeamId] = team;
        }
        _levelPhase.UnpackSpawn(reader);
        _timers.UnpackSpawn(reader);
        _gameOverContinues.UnpackSpawn(reader);
        if (reader.ReadInt() > 0)
            foreach (var fight in _stagedFights ?? []) fight.UnpackSpawn(reader);
        _raceIntro?.UnpackSpawn(reader);
        reader.AssertDebugTag(gameModeSpawnTag);
        _useDebugInfo = reader.ReadBool();
        if (_useDebugInfo) DebugUnpackSpawn(reader);
    }

    public virtual void PackUpdate(TypedBinaryWriter writer)
    {
        writer.WriteUInt((uint)WinningTeam);
        // Written only once the battle is over, so the message grows by one number then.
        if (_gameOverProperties is { } end) writer.WriteUInt((uint)end.Reason);
        _timers.PackUpdate(writer);
        _resurrections.PackUpdate(writer);
        _killCounter.PackUpdate(writer);
        _levelPhase.PackUpdate(writer);
        _gameOverContinues.PackUpdate(writer);
        // Without a list the comparison with null is false and the loop doesn't run.
        for (int i = 0; i < _stagedFights?.Count; i++)
        {
            // A fight that isn't running costs one flag and no more.
            writer.WriteBool(_stagedFights[i].IsRunning);
            if (_stagedFights[i].IsRunning) _stagedFights[i].PackUpdate(writer);
        }
        _miniCuts.PackUpdate(writer);
        _raceIntro?.PackUpdate(writer);
        writer.WriteBool(_useDebugInfo);
        if (_useDebugInfo) DebugPackUpdate(writer);
    }

    public virtual void UnpackUpdate(TypedBinaryReader reader)
    {
        var winner = (TeamId)reader.ReadUInt();
        // None means that the battle goes on and no reason is read; this is also how a continue
        // reaches the client. Whether a continue is possible isn't sent, so
        // CanContinueFromGameOver is false on a client.
        _gameOverProperties = winner == TeamId.None ? null : new GameOverProperties(winner, false, (GameOverProperties.ReasonType)reader.ReadUInt());
        _timers.UnpackUpdate(reader);
        _resurrections.UnpackUpdate(reader);
        _killCounter.UnpackUpdate(reader);
        _levelPhase.UnpackUpdate(reader);
        _gameOverContinues.UnpackUpdate(reader);
        // One flag is read for each fight, even if its state is left out; skipping it would shift
        // all later reads.
        foreach (var fight in _stagedFights ?? [])
            if (reader.ReadBool()) fight.UnpackUpdate(reader);
        _miniCuts.UnpackUpdate(reader);
        _raceIntro?.UnpackUpdate(reader);
        _useDebugInfo = reader.ReadBool();
        if (_useDebugInfo) DebugUnpackUpdate(reader);
    }

    // For matches of developers only
    protected virtual void DebugPackSpawn(TypedBinaryWriter writer) { }
    protected virtual void DebugUnpackSpawn(TypedBinaryReader reader) { }
    protected virtual void DebugPackUpdate(TypedBinaryWriter writer) { }
    protected virtual void DebugUnpackUpdate(TypedBinaryReader reader) { }

    public virtual void OnCommand(int cmd, TypedBinaryReader reader)
    {
        switch (cmd)
        {
            case CmdCharacterDied: Log.GameMode?.Error("Deprecated command LevelGo.CmdCharacterDied!"); break;
            case LevelGo.CmdStagedFightStartFight or LevelGo.CmdStagedFightStartStage or LevelGo.CmdStagedFightEndStage or LevelGo.CmdStagedFightCompleteFight:
                _levelGo.AssertIsClient();
                // The name comes first in the message, and the fight reads the rest. If no fight
                // has that name, the command is dropped.
                FindStagedFight(reader.ReadString())?.OnCommand(cmd, reader);
                break;
        }
    }
}
