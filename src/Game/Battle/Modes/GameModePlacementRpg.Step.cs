/*
 * Drives the run forward with fixed ticks. OnGamePhaseChange sets up the first room when the level
 * starts running; from then on TickServer watches the current state and requests the next one from
 * _states. In battle it asks the victory conditions, and in a transition it swaps the rooms
 * halfway. Clients decide nothing here: they tick their timer, pick up loot and present.
 */
using Game.Floor;
using Proto.GameData.GameMode;
using static Game.Battle.IPlacementStateHandler;
using TeamId = Game.Battle.CombatMaths.TeamId;

namespace Game.Battle;

/// What moves a run on.
public sealed partial class GameModePlacementRpg
{
    private const string RoomTransition = "RoomTransition";
    private const float TimeForChests = 1;      // seconds

    public override void ServerCreateTeams()
    {
        base.ServerCreateTeams();
        // The middle of the bottom edge: a path finder 20 wide gives tile (10, 0).
        var spawn = LevelGo.FromPathFinderTile(new Vector2(_levelGo.PathFinder.Width * 0.5f, 0));
        _teams[TeamId.HeroesA] = CreateTeam(TeamId.HeroesA, new Vector2(0, 1), false, spawn, _centerTopDestFallback);
        _defaultEnemyLevelTarget = _centerBottomDestFallback;
        // An enemy team is created only against another player; it faces the other way and heads
        // for the opposite side.
        if (Opponent is not null)
            _teams[TeamId.Enemies] = CreateTeam(TeamId.Enemies, new Vector2(0, -1), false, _centerTopSpawnFallback, _centerBottomDestFallback);
        PrepareMatch();
    }

    public override void OnGamePhaseChange(LevelPhase.Phase fromPhase, LevelPhase.Phase toPhase)
    {
        base.OnGamePhaseChange(fromPhase, toPhase);
        // Lets only the server through, and only at the step from Preparing to Running, so other
        // phase changes don't set up a room again.
        if (_levelGo.IsClient || fromPhase != LevelPhase.Phase.Preparing || toPhase != LevelPhase.Phase.Running) return;
        if (CurrentState == State.Placement) RequestBattle();      // a match has counted down
        // State left in the helper means that enemies are carried over into this first room. Then,
        // if no player has a choice of heroes, placement starts at once; otherwise the team is
        // selected, or GoOnWithTeam names the state if something was kept.
        if (CurrentState == State.NotStarted && SetupRoom(_enemyStateCarryOverHelper!.HoldsAnything))
            _states.RequestState(!Players.Any(HasHeroesToChooseFrom) ? State.Placement : _kept is null ? State.TeamSelection : GoOnWithTeam(), 0);
    }

    private const int MostHeroesWithoutChoice = 3;
    /// <summary>
    /// Three heroes give no choice, four do. Without an inventory the comparison with null is
    /// false.
    /// </summary>
    private static bool HasHeroesToChooseFrom(PlayerGo player) => player.Inventory?.Heroes.Count > MostHeroesWithoutChoice;

    public override void Tick(LevelGo.PauseMode pauseMode)
    {
        base.Tick(pauseMode);
        _stateTimer += Dt.Fixed;
        _states.Tick();
        _boosts.Tick();
        if (_levelGo.IsServer) TickServer();
        else
        {
            _clientStateTimer!.Tick(Dt.Fixed);
            if (CurrentState == State.Battle) _loot.PickUpImmediatelyPickedUpLoot();
            PresentStep();
        }
    }

    private void TickServer()
    {
        switch (CurrentState)
        {
            case State.Placement:
                if (_hasSelectedToStartRoom) StartFight();
                break;
            case State.BoostVisuals:
                if (_stateTimer >= BOOST_VISUALS_TIME) _states.RequestState(State.Battle, 0);
                break;
            case State.Battle:
                // A request still pending, or a game already over, bars a second verdict on the
                // same battle.
                if (!_states.HasRequestedState && !IsGameOver) CheckForVictory();
                break;
            case State.RoomTransitionAfterWin or State.RoomTransitionAfterLoss: TickTransition(); break;
            // Relies on the order of the enum: states declared after RoomTransitionAfterLoss
            // throw, while earlier ones without a case just wait for their requested state.
            case > State.RoomTransitionAfterLoss: throw new ArgumentOutOfRangeException(nameof(CurrentState), CurrentState, null);
        }
    }

    private void RequestBattle()
    {
        _states.RequestState(_delayBattleTransitionForBoostVisuals ? State.BoostVisuals : State.Battle, 0);
        // Lowered once used, so the detour through the boost visuals happens once for each time it
        // is raised.
        _delayBattleTransitionForBoostVisuals = false;
    }

    private void CheckForVictory()
    {
        if (!_victoryConditions!.CheckForVictory(out var victor, out var type)) return;
        bool heroesWon = CombatMaths.IsTeamInMask(victor, TeamId.AllHeroes);
        if (type == VictoryConditions.Types.VictoryType.LevelVictory) _states.RequestState(heroesWon ? State.DungeonCompleted : State.DungeonFailed, 0);
        if (type == VictoryConditions.Types.VictoryType.RoomVictory) CompleteRoom(heroesWon);
    }

    private void CompleteRoom(bool heroesWon)
    {
        // Chests are opened only on the way to RoomCompleted. If any opened, the state waits one
        // second so that their loot can appear; otherwise it follows at once.
        if (!heroesWon) _states.RequestState(State.RoomFailed, 0);
        else if (DebugGlobals.HasTools && DebugGlobals.KeepPlayingSameRoom) _states.RequestState(State.RoomReset, 0);
        else _states.RequestState(State.RoomCompleted, OpenChests() ? TimeForChests : 0);
    }

    /// What nobody had the time to break opens for the winners, while they can still use what is in it.
    private bool OpenChests()
    {
        bool isAnyOpened = false;
        // A copy, because the deaths below can change the registry.
        foreach (var character in _levelGo.LevelScene.Registry.AllCharacters.ToArray())
        {
            if (character.Def.Scaffold is not { OpensForWinners: true } || !character.IsActiveAndNotDead()) continue;
            character.DieOnServer(null, TeamId.HeroesA, "The room is won", true);
            isAnyOpened = true;
        }
        return isAnyOpened;
    }

    /// Has somebody won the whole run?
    private bool CheckForLevelVictory(out bool heroesWon)
    {
        // A room victory does not count here. `heroesWon` is also false when nobody has won yet,
        // so callers must look at the result first.
        bool isWon = _victoryConditions!.CheckForVictory(out var victor, out var type) && type == VictoryConditions.Types.VictoryType.LevelVictory;
        heroesWon = isWon && CombatMaths.IsTeamInMask(victor, TeamId.AllHeroes);
        return isWon;
    }

    /// The next room is set up while the screen is covered.
    private void TickTransition()
    {
        // The second half of the transition. With 0.5 seconds for each fade, the room is set up at
        // 0.5 and placement is requested at 1.
        if (_hasReachedTransitionTurningPoint)
        {
            if (_stateTimer >= _fadeOutTime + _fadeInTime && !_states.HasRequestedState) _states.RequestState(State.Placement, 0);
            return;
        }
        if (_stateTimer < _fadeOutTime) return;
        bool isRetry = CurrentState == State.RoomTransitionAfterLoss;
        // Comes before SetupRoom, which returns only living heroes to their cells.
        if (isRetry) ReviveHeroes();
        // A retry carries over the health of the enemies; a new room starts fresh.
        SetupRoom(isRetry);
        if (_reviveHealthFraction > 0)
        {
            SetHealthFractionHeroes(_reviveHealthFraction);
            // Anything not above zero means that there is no fraction to apply, so -1 makes this
            // one count for a single setup.
            _reviveHealthFraction = -1;
        }
        if (_playingRoomTransitionMiniCut) _miniCuts.StopMiniCut(RoomTransition, TeamId.Everyone, false);
        _playingRoomTransitionMiniCut = false;
        // Raised last; from the next tick on only the fade in is waited for.
        _hasReachedTransitionTurningPoint = true;
    }

    public override void Update(LevelGo.PauseMode pauseMode)
    {
        base.Update(pauseMode);
        if (CurrentState == State.Battle && _levelGo.IsServer) _analytics.OnRoomUpdateServer(pauseMode);
        if (CurrentState == State.Battle && _levelGo.IsClient) _analytics.OnRoomUpdateClient(pauseMode);
        if (_levelGo.IsClient) PresentFrame();
    }

    public override void OnCharacterDied(CharacterGo character, TeamId sourceTeam)
    {
        base.OnCharacterDied(character, sourceTeam);
        _loot.OnCharacterDied(character);
    }

    public void KillAllRemainingRoomEnemies(string debugReason) => KillAllCharactersInTeamMask(TeamId.Enemies, debugReason);
}
