/*
 * Carries out what each state of the run demands when it is entered or left. OnEnterState restarts
 * the state timer and branches to EnterOnServer, which decides the run, or EnterOnClient, which
 * handles loot, analytics and presentation. Server handlers mostly end by requesting the next
 * state, so a won room leads through StartANewCycle to a transition, a reset or the end of the
 * run. _gameOverReason is shared by these paths: once it is no longer Unknown, the next transition
 * turns into a defeat.
 */
using static Game.Battle.IPlacementStateHandler;
using ReasonType = Game.Battle.GameOverProperties.ReasonType;
using TeamId = Game.Battle.CombatMaths.TeamId;

namespace Game.Battle;

/// What entering and leaving a state means, on the server and on a client.
public sealed partial class GameModePlacementRpg
{
    public void OnEnterState(State newState)
    {
        // Fades and boost visuals are timed from here, so this has to be zero before the first
        // tick of the new state.
        _stateTimer = 0;
        Log.GameMode?.Log($"OnEnter {newState}", _levelGo);
        if (!Enum.IsDefined(newState)) throw new ArgumentOutOfRangeException(nameof(newState), newState, null);
        if (_levelGo.IsServer) EnterOnServer(newState);
        else EnterOnClient(newState);
        // Runs on the server and on clients alike, after their own entry work.
        if (newState != State.Battle) return;
        foreach (var player in Players) player.PlayerSpells.SetRoomLayout(Dungeon.RoomLayout);
    }

    public void OnLeaveState(State oldState)
    {
        Log.GameMode?.Log($"OnLeave {oldState}", _levelGo);
        if (!Enum.IsDefined(oldState)) throw new ArgumentOutOfRangeException(nameof(oldState), oldState, null);
        if (_levelGo.IsClient)
        {
            // Leaving placement is what counts as the start of a room, on both sides.
            if (oldState == State.Placement) _analytics.OnRoomStartClient();
            PresentExit(oldState);
            return;
        }
        if (oldState == State.Placement) _analytics.OnRoomStartServer();
        if (oldState == State.Battle) EndBattle();
    }

    private void EnterOnServer(State state)
    {
        switch (state)
        {
            case State.TeamSelection: _levelPhase.RequestPhase(LevelPhase.Phase.Intermission); break;
            case State.LoadingHeroAssets: AnnounceChosenHeroes(); break;
            case State.Placement: StartPlacement(); break;
            // Combat is switched on already for the boost visuals, ahead of the battle itself.
            case State.BoostVisuals: _levelGo.ServerLevelScene!.Combat.Enabled = true; break;
            case State.Battle: StartBattle(); break;
            case State.RoomFailed: OnRoomLost(); break;
            case State.RoomCompleted: OnRoomWon(); break;
            case State.DungeonFailed: EndRunInDefeat(); break;
            case State.DungeonCompleted: EndRunInVictory(); break;
            case State.RoomReset: ResetRoom(); break;
            case State.RoomTransitionAfterWin or State.RoomTransitionAfterLoss: StartTransition(state); break;
        }
    }

    private void EnterOnClient(State state)
    {
        switch (state)
        {
            case State.Placement:
                // Placement comes back for each attempt, but the analytics are set up on the first
                // one only.
                if (!_hasCreatedHeroes) _analytics.Setup();
                _hasCreatedHeroes = true;
                foreach (var player in Players) player.CharacterPlacementStates.SetRoom(GetCurrentRoom(), Dungeon.RoomLayout);
                _analytics.OnStartPlacementClient();
                break;
            case State.Battle:
                _loot.OnClientStartBattling();
                _boosts.OnClientStartBattling();
                ApplyCurrentBoosts();
                break;
            case State.RoomFailed:
                // After a loss the loot on the floor is picked up only if the rules say so; after
                // a win it always is. OnRoomLost applies the same rule on the server.
                if (_battleRules.Loot is { PickUpOnRoomFailed: true }) _loot.PickUpLootOnFloor();
                EndRoomOnClient();
                foreach (var player in Players)
                    if (player.IsLocalPlayer) player.Autoplay?.TrySetNewState(false);
                break;
            case State.RoomCompleted:
                _loot.PickUpLootOnFloor();
                EndRoomOnClient();
                break;
            case State.DungeonCompleted: _loot.PickUpLootOnFloor(); break;
        }
        PresentEntry(state);
    }

    private void EndRoomOnClient()
    {
        _levelGo.LevelScene.Director?.CollectSquadAnalyticsOnRoomEnd();
        _analytics.OnRoomEndClient();
    }

    private void OnRoomLost()
    {
        _levelPhase.RequestPhase(LevelPhase.Phase.Intermission);
        // The life is spent before the level check below, which decides between another attempt
        // and the end of the run.
        if (!_levelGo.LevelScene.Registry.HasCheat(CheatManagerGo.StateCheats.InfiniteLives)) _states.SpendLife();
        if (_battleRules.Loot is { PickUpOnRoomFailed: true }) _loot.CollectLoot();
        Log.GameMode?.LogFormat("_currentLives = {0}", _states.Lives);
        _levelGo.LevelScene.Director.CollectSquadAnalyticsOnRoomEnd();
        _analytics.OnRoomEndServer(_gameOverReason, false);

        // No verdict on the whole run means another attempt. An aborted run skips the waiting time
        // both here and on the way to defeat, since there is no animation to wait for.
        if (!CheckForLevelVictory(out bool heroesWon))
            _states.RequestState(State.RoomTransitionAfterLoss,
                _gameOverReason == ReasonType.Aborted ? 0 : _showLifeLostAnimations ? TimeAfterLossWithAnimation : TimeAfterLoss);
        else if (heroesWon) _states.RequestState(State.DungeonCompleted, 0);
        else if (_gameOverReason == ReasonType.Aborted) _states.RequestState(State.DungeonFailed, 0);
        else _states.RequestState(State.DungeonFailed, _showLifeLostAnimations ? TimeBeforeDefeatWithAnimation : TimeBeforeDefeat);
    }

    private void OnRoomWon()
    {
        _loot.CollectLoot();
        _levelGo.LevelScene.Director.CollectSquadAnalyticsOnRoomEnd();
        _analytics.OnRoomEndServer(_gameOverReason, true);
        // Must come before StartANewCycle, which moves on both the index and the current room.
        _tracker.OnCompleteRoom(CurrentRoomIndex, _currentRoom);
        StartANewCycle(false);
        // The index has already advanced here. With five rooms and the index at 5 the run is over,
        // and no transition is played.
        if (CurrentRoomIndex >= NumRooms) return;
        _miniCuts.PlayMiniCut(RoomTransition, TeamId.Everyone);
        // Tells TickTransition to stop the mini cut once the next room stands.
        _playingRoomTransitionMiniCut = true;
    }

    private void StartANewCycle(bool skipTransition)
    {
        _boostsAreOfferedInThisCycle = _boostsHaveBeenSelectedInThisRoom = _delayBattleTransitionForBoostVisuals = false;
        _levelPhase.RequestPhase(LevelPhase.Phase.Intermission);
        _states.AdvanceToNextRoom();
        Log.GameMode?.LogFormat("Rooms Completed = {0}", CurrentRoomIndex);
        // Checked after the advance, so that the finished room counts, and before
        // AdvanceRoomChain, so that a finished run picks no further room.
        if (CheckForLevelVictory(out bool heroesWon))
        {
            _states.RequestState(heroesWon ? State.DungeonCompleted : State.DungeonFailed, 0);
            return;
        }
        AdvanceRoomChain();
        // Skipping goes straight to RoomReset, which sets up the room itself; otherwise
        // TickTransition does so while the screen is covered.
        _states.RequestState(skipTransition ? State.RoomReset : State.RoomTransitionAfterWin, skipTransition ? 0 : TimeAfterWin);
    }

    /// At the end of the chain its last room is played again.
    private void AdvanceRoomChain()
    {
        SetCurrentRoom(_roomEnumerator.GetNextRoom(CurrentRoomIndex, _currentRoom));
        // Called after the change, so the tracker sees the room about to be played.
        _tracker.OnVisitRoom(CurrentRoomIndex, _currentRoom);
    }

    private void StartTransition(State state)
    {
        // Lowered on entry so that TickTransition sets up the room exactly once in this
        // transition.
        _hasReachedTransitionTurningPoint = false;
        _levelPhase.RequestPhase(LevelPhase.Phase.Intermission);
        // A reason set earlier ends the run here, and no boosts are offered. After a win
        // AdvanceRoomChain has already run, so the layout given to the boosts is that of the
        // coming room. The `|=` keeps an offer made earlier in the cycle.
        if (_gameOverReason != ReasonType.Unknown) _states.RequestState(State.DungeonFailed, 0);
        else if (state == State.RoomTransitionAfterWin)
            _boostsAreOfferedInThisCycle |= _boosts.TryStartBoostSelectionPhase(CurrentRoomIndex, GetCurrentEnemyLayout());

        if (state == State.RoomTransitionAfterLoss) _states.ReattemptSameRoom();
        else if (_levelGo.LevelScene.Registry.AllCameras is [var first, ..]) first.CameraController.GameModeCameraTranslation = Vector2.Zero;
    }

    private void ResetRoom()
    {
        EngineConsole.Warning("IPlacementStateHandler.State.RoomReset");
        _levelPhase.RequestPhase(LevelPhase.Phase.Intermission);
        // On false SetupRoom has already requested DungeonFailed, and asking for Placement as well
        // would compete with it.
        if (!SetupRoom(false)) return;
        // A reset is a fresh start: no enemy health is carried over, and the heroes are revived
        // and healed.
        ReviveHeroes();
        HealHeroes();
        _states.RequestState(State.Placement, 0);
    }

    private void EndRunInDefeat()
    {
        _levelPhase.RequestPhase(LevelPhase.Phase.Intermission);
        bool canContinue = false;
        // An aborted run can't be continued, whatever resurrections are left. For the others a
        // reason still Unknown becomes Completed, so EndGame gets a definite one.
        if (_gameOverReason != ReasonType.Aborted)
        {
            if (_gameOverReason == ReasonType.Unknown) _gameOverReason = ReasonType.Completed;
            canContinue = _gameOverContinues.HasAnyResurrectionsAvailable();
        }
        EndGame(TeamId.Enemies, "Game over", canContinue, _gameOverReason);
    }

    public override void OnWonByScript() => _tracker.CompleteAll();

    private void EndRunInVictory()
    {
        // Replaces whatever reason an earlier step left behind.
        _gameOverReason = ReasonType.Completed;
        _levelPhase.RequestPhase(LevelPhase.Phase.Intermission);
        EndGame(TeamId.HeroesA, "Won", false, ReasonType.Completed);
        StartEndLevelSequence(EndLevelSequenceVariation.DungeonVictory, false);
    }
}
