/*
 * Carries a battle through its end. On the server, DoEndGame sends the outcome with the players'
 * records and asks for phase GameOver if a continue is possible, else Completed; CmdContinue then
 * leads OnContinueRequest to Running or Completed. Phase changes arrive in OnGamePhaseChange,
 * which on the server pauses or wakes the characters, and at Done runs the side's final step.
 * WriteRecord and ReadRecord share one field order and have to change together.
 */
using Game.Floor;
using Proto.GameData.Config;
using Proto.Level.GameResult;
using static Game.Battle.CombatMaths;

namespace Game.Battle;

/// How a battle ends, goes on for a price, and is left.
public sealed partial class LevelGo
{
    private const ulong NoContinue = 0;

    public void DoEndGame()
    {
        Log.Level?.Log("Server: Game Over");
        // Keeps TickServer from ending the game again in the next step; a continue clears it, so
        // that a later game over is sent too.
        _hasSentGameOver = true;
        bool canContinue = _gameMode.CanContinueFromGameOver;
        var command = BuildCommand(CmdGameover);
        command.WriteBool(canContinue);
        command.WriteUInt((uint)_gameMode.WinningTeam);
        command.WriteInt(LevelScene.Registry.AllPlayers.Count);
        foreach (var player in LevelScene.Registry.AllPlayers) WriteRecord(command, player);
        _gameMode.OnSerializeAnalyticsAtAGameOver(command);
        command.Send();
        Log.Level?.Log($"Send CmdGameover canContinue={canContinue}, winningTeam={_gameMode.WinningTeam} ");
        _gameMode.LevelPhase.RequestPhase(canContinue ? LevelPhase.Phase.GameOver : LevelPhase.Phase.Completed);
    }

    /// <summary>
    /// The character count comes before the characters, so that the reader knows where they end and
    /// the result begins.
    /// </summary>
    private void WriteRecord(TypedBinaryWriter command, PlayerGo player)
    {
        command.WriteSyncedObjectId(player.SyncedObjectId);
        command.WriteInt(player.ControlledCharacters.Characters.Count);
        foreach (var character in player.ControlledCharacters)
        {
            var analytics = character.Analytics;
            command.WriteSyncedObjectId(character.SyncedObjectId);
            command.WriteFloat(analytics.Defense);
            command.WriteFloat(analytics.Protection);
            command.WriteFloat(analytics.CritChance);
            command.WriteFloat(analytics.MaxHitpoints);
        }
        // A player without a recorded result still gets an empty one, which keeps the stream in
        // step with ReadRecord.
        command.WriteProtoObject(_gameMode.GameplayResultRecorder?.GetGameplayResult(player.Team) ?? new GameplayResult());
    }

    private void OnGameOverNotice(TypedBinaryReader buffer)
    {
        AssertIsClient();
        bool canContinue = buffer.ReadBool();
        var winner = (TeamId)buffer.ReadUInt();
        // The winner is a set of team bits, and sharing one is enough: team 2 wins under mask 6.
        // Without a local player it is no win.
        bool didWin = ClientLevelScene?.LocalPlayer is { } local && (local.Team & winner) != 0;
        Log.Level?.Log($"Received CmdGameover canContinue={canContinue}, winningTeam={winner} didWin={didWin} ");
        for (int left = buffer.ReadCount(2); left > 0; left--) ReadRecord(buffer);
        _gameMode.OnDeserializeAnalyticsAtGameOver(buffer);
    }

    private void ReadRecord(TypedBinaryReader buffer)
    {
        var player = FindSyncedObjectWithId<PlayerGo>(buffer.ReadSyncedObjectId());
        for (int left = buffer.ReadCount(2); left > 0; left--)
        {
            var analytics = FindSyncedObjectWithId<CharacterGo>(buffer.ReadSyncedObjectId())?.Analytics;
            // All four floats are read even if the character isn't known here; skipping them would
            // shift what follows in the buffer.
            var (defense, protection, critChance, maxHitpoints) = (buffer.ReadFloat(), buffer.ReadFloat(), buffer.ReadFloat(), buffer.ReadFloat());
            if (analytics is null) continue;
            (analytics.Defense, analytics.Protection, analytics.CritChance, analytics.MaxHitpoints) = (defense, protection, critChance, maxHitpoints);
        }
        var result = buffer.ReadProtoObject<GameplayResult>();
        if (player is not null && result is not null) _gameMode.SetCachedGameplayResult(player.Team, result);
    }

    private void OnContinueRequest(TypedBinaryReader buffer)
    {
        AssertIsServer();
        bool wantsToContinue = buffer.ReadBool();
        ulong id = buffer.ReadULong();
        var offer = id == NoContinue ? null : FindContinue(id);
        // A request that comes in another phase, such as a late one once the battle runs again,
        // changes nothing.
        if (_gameMode.LevelPhase.CurrentPhase != LevelPhase.Phase.GameOver || !_gameMode.CanContinueFromGameOver) return;

        // A wish that the game mode turns down ends the battle just like a refusal.
        if (wantsToContinue && _gameMode.TryContinueFromGameover(offer))
        {
            _gameMode.OnContinueFromGameover(offer);
            _hasSentGameOver = false;
            _gameMode.LevelPhase.RequestPhase(LevelPhase.Phase.Running);
            ResurrectionStonesUsed++;
            return;
        }
        _gameMode.OnNotContinueFromGameover();
        _gameMode.LevelPhase.RequestPhase(LevelPhase.Phase.Completed);
    }

    /// <summary>
    /// Null when the game data isn't there or holds no such id; the game mode then gets no offer.
    /// </summary>
    private static GameoverContinue? FindContinue(ulong id) =>
        Rozaru.GameData.Get() is { } data && data.GameoverContinueAssets.GetRaw(id, out var offer) ? offer : null;

    public void OnCharacterDied(CharacterGo character, CharacterGo? source, TeamId sourceTeam)
    {
        // Characters with a target finder let go of the dead one before the game mode hears of the
        // death. LoseTarget must not add to or remove from AllCharacters, or the loop throws.
        foreach (var other in LevelScene.Registry.AllCharacters) other.TargetFinder?.LoseTarget(character, "Target character died");
        _gameMode.OnCharacterDied(character, sourceTeam);
    }

    public void OnGamePhaseChange(LevelPhase.Phase fromPhase, LevelPhase.Phase toPhase)
    {
        if (IsServer) ServerFollow(fromPhase, toPhase);
        else ClientFollow(fromPhase, toPhase);
        if (toPhase != LevelPhase.Phase.Done) return;
        if (IsServer) ServerFinalEndPoint();
        else ClientFinalEndPoint();
    }

    private void ServerFollow(LevelPhase.Phase from, LevelPhase.Phase to)
    {
        var scene = ServerLevelScene!;
        scene.Combat.Enabled = !LevelPhase.IsSoftPausePhase(to);
        if (from == LevelPhase.Phase.Preparing && to == LevelPhase.Phase.Running) return;

        // Brains change only when the pause itself does; going from one paused phase to another
        // leaves them as they are.
        bool wasPaused = LevelPhase.IsSoftPausePhase(from), isPaused = LevelPhase.IsSoftPausePhase(to);
        var characters = scene.Registry.AllCharacters;
        for (int i = 0; i < characters.Count; i++)
        {
            if (wasPaused && !isPaused) characters[i].ActivateDefaultBrain("Unpaused", false);
            else if (!wasPaused && isPaused) (characters[i] as CharacterServerGo)?.TriggerPause("Paused");
        }
        if (to == LevelPhase.Phase.Completed) scene.CacheGameResults(_gameMode.GetGameResults());
    }

    public void ServerFinalEndPoint()
    {
        AssertIsServer();
        // A smoke test that is ready takes over here, and the game mode isn't told that the level
        // ended.
        if (Rozaru.SmokeTest.IsReady()) Rozaru.SmokeTest.Get()!.AdvanceSmokeTest();
        else _gameMode.OnLevelEnded();
    }
}
