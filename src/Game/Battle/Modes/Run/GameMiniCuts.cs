/*
 * Runs mini-cuts, with the server deciding and clients following. PlayMiniCut stores a player
 * under its exact team mask, Tick advances the players, and an EndLevel event from a script asks
 * for the Done phase. PackUpdate sends id and state per mask, from which UnpackUpdate creates,
 * replaces or stops the client's players. A used mask keeps its entry with a null player, which is
 * how clients learn that a cut is over.
 */
using Game.Battle.MiniCuts;
using TeamId = Game.Battle.CombatMaths.TeamId;

namespace Game.Battle;

/// Plays the scripted moments between rooms and at a battle's end, one at a time for each mask of teams.
public sealed partial class GameMiniCuts(GameModeBase gameMode) : GameModeComponent(gameMode)
{
    private const string EndLevel = "EndLevel";

    private readonly Dictionary<TeamId, MiniCutPlayer?> _miniCutPlayers = [];
    private readonly List<TeamId> _miniCutPlayersToStop = [];
    private readonly MiniCutLevel _stage = new(gameMode.LevelGo);

    /// <summary>
    /// The mask must match exactly: a cut started for a mask of 3 does not make this true for 1.
    /// </summary>
    public bool IsRunning(TeamId teamMask) => _miniCutPlayers.GetValueOrDefault(teamMask) is { IsPlaying: true };

    public static bool EndsLevel(string id) => FindMiniCut(id)?.Commands?.Any(command => command.CustomEvent?.EventName == EndLevel) == true;

    public void PlayMiniCut(string id, TeamId teamMask)
    {
        _levelGo.AssertIsServer();
        if (FindMiniCut(id) is not { } miniCut) return;
        if (miniCut.Commands is not { Length: > 0 })
        {
            Log.MiniCut?.Log($"Skipping MiniCut '{id}' with 0 commands");
            return;
        }
        if (IsRunning(teamMask))
        {
            Log.MiniCut?.Error("A MiniCut is already running");
            return;
        }
        Log.MiniCut?.LogFormat("[{0}] Starting MiniCut {1} for team {2}", "SERVER", id, teamMask);
        _miniCutPlayers[teamMask] = new MiniCutPlayer(_stage, miniCut, teamMask, HandleMiniCutEvent);
    }

    public void StopMiniCut(string id, TeamId teamMask, bool spoolRemaining)
    {
        _levelGo.AssertIsServer();
        Log.MiniCut?.LogFormat("[{0}] Stopping MiniCut {1} for team {2}", "SERVER", id, teamMask);
        // Stopping leaves the entry in place; Tick clears it once the player no longer plays.
        if (_miniCutPlayers.GetValueOrDefault(teamMask) is not { IsPlaying: true } player) return;
        if (player.Id == id) player.Stop(spoolRemaining);
        else Log.MiniCut?.WarningFormat("Tried to stop MiniCut ID '{0}' for team {1}, but MiniCut ID '{2}' was actually running", id, teamMask, player.Id);
    }

    public override void Tick()
    {
        foreach (var (teams, player) in _miniCutPlayers)
        {
            if (player is null) continue;
            player.Tick();
            // A client keeps its finished player until the server sends another id. Were it
            // dropped here, an update still naming the same cut would start it anew.
            if (_levelGo.IsServer && !player.IsPlaying) _miniCutPlayersToStop.Add(teams);
        }
        foreach (var teams in _miniCutPlayersToStop)
        {
            _miniCutPlayers[teams]!.Stop(false);
            _miniCutPlayers[teams] = null;
        }
        _miniCutPlayersToStop.Clear();
    }

    private void HandleMiniCutEvent(EventCmdDef eventCmd)
    {
        _levelGo.AssertIsServer();
        if (eventCmd.EventName == EndLevel) _gameMode.LevelPhase.RequestPhase(LevelPhase.Phase.Done);
    }

    public void PreloadMiniCuts()
    {
        _levelGo.AssertIsClient();
        Prepare();
    }

    partial void Prepare();

    public override void PackUpdate(TypedBinaryWriter writer)
    {
        writer.WriteInt(_miniCutPlayers.Count);
        foreach (var (teams, player) in _miniCutPlayers)
        {
            writer.WriteUInt((uint)teams);
            // An empty id means no player, and no player data follows it; UnpackUpdate decides by
            // the id whether to read on.
            writer.WriteString(player?.Id ?? "");
            player?.PackUpdate(writer);
        }
    }

    public override void UnpackUpdate(TypedBinaryReader reader)
    {
        for (int count = reader.ReadCount(); count > 0; count--)
        {
            var teams = (TeamId)reader.ReadUInt();
            string id = reader.ReadString();
            var player = _miniCutPlayers.GetValueOrDefault(teams);
            // With RoomTransition playing here, an empty id stops it, Victory stops it and starts
            // a new player below, and RoomTransition again leaves it in place to take the update.
            if (player is not null && player.Id != id)
            {
                if (id.Length > 0) Log.MiniCut?.Log($"[CLIENT] New minicut {id} replacing {player.Id}");
                player.Stop(true);
                player = null;
            }
            if (id.Length > 0)
            {
                if (player is null && FindMiniCut(id) is { } miniCut) player = new MiniCutPlayer(_stage, miniCut, teams, HandleMiniCutEvent);
                // The player's data comes next in the stream and nothing else here can read past
                // it, so an unknown id cannot simply be skipped.
                if (player is null) throw new NetworkStreamException($"The server plays a mini-cut '{id}' that nobody knows here");
                player.UnpackUpdate(reader);
            }
            _miniCutPlayers[teams] = player;
        }
    }
}
