/*
 * Drives the parts of a game mode through the battle and passes events on to them. Tick advances
 * rules and timers, Update does the work of a frame, and the On methods react to phases, deaths,
 * shots and the stages of setup. Much of it runs on both sides, while game over checks, kill
 * counts and level flags belong to the server. The base version of many methods does little or
 * nothing, leaving room for modes to override them.
 */
using Game.Client;
using Game.Floor;
using TeamId = Game.Battle.CombatMaths.TeamId;

namespace Game.Battle;

/// What a game mode does in every step and frame, and what it hears of the battle.
public partial class GameModeBase
{
    /// Every step, on both sides.
    public virtual void Tick(LevelGo.PauseMode pauseMode)
    {
        _levelPhase.Tick();
        _timers.Tick(pauseMode);
        // The rules stand still during a pause and after the end. What follows this block goes on,
        // so mini cuts can still play once the battle is over.
        if (pauseMode == LevelGo.PauseMode.NotPaused && !IsGameOver)
        {
            if (_levelGo.IsServer)
            {
                _escalations!.Tick();
                // The condition above isn't asked again, so resurrections and kill counter still
                // tick in the step that ends the battle.
                CheckGameOver();
            }
            _resurrections.Tick();
            _killCounter.Tick();
        }
        TickStagedFights(pauseMode);
        _miniCuts.Tick();
        _raceIntro?.Tick();
        _signposting?.Tick();
    }

    /// Every frame, on both sides.
    public virtual void Update(LevelGo.PauseMode pauseMode)
    {
        _levelPhase.Update();
        _timers.Update(pauseMode);
        UpdateStagedFights();
        if (!_levelGo.IsServer) return;
        if (DebugGlobals.ShowSpawnAndVictory) DebugDraw();
        if (ServerLevelScene.Instance is { } battle) BattleDrawings.Draw(battle);
    }

    protected virtual void CheckGameOver() => _levelGo.AssertIsServer();

    public virtual void OnGamePhaseChange(LevelPhase.Phase fromPhase, LevelPhase.Phase toPhase)
    {
        _timers.OnGamePhaseChange(fromPhase, toPhase);
        _raceIntro?.OnGamePhaseChange(fromPhase, toPhase);
        // The phase also changes on clients, but only the server sets flags, and only if the level
        // has variables.
        if (_levelGo.IsClient || _levelGo.LevelVariables is not { } variables) return;
        if (toPhase == LevelPhase.Phase.Completed)
        {
            // The started flag comes down as the ended one goes up, so scripts don't find both
            // raised after the end.
            variables.LowerFlag(LevelStartedFlag);
            variables.RaiseFlag(LevelEndedFlag);
        }
        if (toPhase == LevelPhase.Phase.Running) variables.RaiseFlag(LevelStartedFlag);
    }

    public virtual void OnCharacterDied(CharacterGo character, TeamId sourceTeam)
    {
        _levelGo.AssertIsServer();
        _resurrections.OnCharacterDied(character);
        // Resurrections hear of all deaths, but those after the end or during clearing don't count
        // as kills. Characters killed for the end sequence of a finished battle therefore leave
        // the score alone.
        if (IsGameOver || _isClearing) return;
        _killCounter.OnCharacterDied(sourceTeam, character.Team);
        _gameplayResultRecorder?.OnCharacterDied(character, sourceTeam);
    }

    /// The rules have brought it back, on both sides.
    public virtual void OnCharacterResurrected(CharacterGo character) { }
    public virtual float ModifyNonHeroLevel(TeamId team, float level, string tags) => level;

    public virtual void OnSlingshotFired(TeamId sourceTeam)
    {
        // May be called on a client too, where it does nothing; hence a condition and not an
        // assertion.
        if (_levelGo.IsServer && !IsGameOver) _gameplayResultRecorder?.OnSlingshotFired(sourceTeam);
    }

    public virtual void OnServerPlayersCreated()
    {
        _levelGo.AssertIsServer();
        // One player who isn't a developer is enough to turn it off. Clients learn the value from
        // the flag in the spawn and update messages.
        _useDebugInfo = _levelGo.LevelScene.Registry.IsEveryPlayerDeveloper();
    }

    public virtual void OnServerReady()
    {
        // Heroes are set up before the timer rules.
        foreach (var team in _teams.Values) SetupHeroes(team.TeamId);
        _timers.SetupTimerRules();
    }

    protected virtual void SetupHeroes(TeamId team) => _levelGo.AssertIsServer();

    public virtual void OnClientReady()
    {
        // Fills in only players that weren't found when the spawn message was read.
        foreach (var team in _teams.Values) team.Player ??= _levelGo.FindSyncedObjectWithId<PlayerGo>(team.PlayerSid);
        _timers.SetupTimerRules();
        _levelPhase.OnClientReady();
    }

    public virtual void OnLevelEnded() { }

    /// The level is destroyed.
    public virtual void OnDestroy() { }

    public virtual void GetLevelResourceRequirements(LevelResourceSet set) { }
    public virtual void OnInactivityForfeit(TeamId team) { }
    public virtual bool CharacterIsSpecialNpc(CharacterGo character) => character.IsServerControlled && character.IsBoss;
    /// <summary>
    /// Writes nothing here. A mode that adds data must read the same back in
    /// OnDeserializeAnalyticsAtGameOver.
    /// </summary>
    public virtual void OnSerializeAnalyticsAtAGameOver(TypedBinaryWriter writer) => _levelGo.AssertIsServer();
    public virtual void OnDeserializeAnalyticsAtGameOver(TypedBinaryReader reader) => _levelGo.AssertIsClient();
}
