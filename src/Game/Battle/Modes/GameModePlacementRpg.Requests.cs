/*
 * Turns what players, the interface and cheats ask for into flags and state requests, and adds the
 * run's own figures to the result. Requests that name the state they were made in are checked
 * against the current one, so a late message can't push the run on twice. Most of this is for the
 * server; commands with analytics are for clients, and the cheats run on either side but touch
 * lives, loot and characters only on the server.
 */
using Proto;
using Proto.GameData.Config;
using Proto.GameData.GameMode;
using Proto.Level.GameResult;
using static Game.Battle.IPlacementStateHandler;
using static Proto.Level.GameResult.GameResult.Types;
using TeamId = Game.Battle.CombatMaths.TeamId;

namespace Game.Battle;

/// What players and developers ask of a run, and what it reports in the end.
public sealed partial class GameModePlacementRpg
{
    /// <summary>
    /// Takes a boost only during placement or the transition after a win, and only while a choice
    /// is open. The visuals flag is read first because making the choice may change it. When
    /// OnBoostSelected returns true, the flags stay as they are and the choice isn't closed.
    /// </summary>
    public void SelectBoost(int index, PlayerGo byPlayer, bool canStartBattleImmediately)
    {
        _levelGo.AssertIsServer();
        bool showVisuals = _boosts.ShowBoostVisuals;
        if (CurrentState is not (State.Placement or State.RoomTransitionAfterWin) || !IsSelectingBoost()) return;
        if (_boosts.OnBoostSelected(index, byPlayer)) return;
        _hasSelectedToStartRoom = canStartBattleImmediately;
        _boostsHaveBeenSelectedInThisRoom = true;
        _delayBattleTransitionForBoostVisuals = showVisuals;
    }

    /// Late answers to a state that is over change nothing.
    private bool IsCurrent(State believed, string report)
    {
        _levelGo.AssertIsServer();
        if (believed == CurrentState) return true;
        Log.GameMode?.Error($"{report}: State type mismatch, expected state '{believed}' but actually in state '{CurrentState}'");
        return false;
    }

    public void TriggerTeamSelectionPhaseEnd(State oldState)
    {
        // The state must be both the current one and the right one. A mismatch is logged, while a
        // matching state of another kind is ignored without a word.
        if (IsCurrent(oldState, nameof(TriggerTeamSelectionPhaseEnd)) && oldState == State.TeamSelection) _states.RequestState(State.LoadingHeroAssets, 0);
    }

    public void TriggerInteractivePhaseEnd(State oldState)
    {
        if (!IsCurrent(oldState, nameof(TriggerInteractivePhaseEnd)) || oldState != State.Placement) return;
        // Only notes the wish; the fight is started elsewhere. In a match whose countdown is
        // running, SkipIntro cuts the remaining time to zero.
        _hasSelectedToStartRoom = true;
        SkipIntro();
    }

    /// <summary>
    /// Once placement has begun, a further report no longer matches the current state and is merely
    /// logged.
    /// </summary>
    public void ReportPlayerAssetLoadingComplete(PlayerGo player, State oldState)
    {
        if (IsCurrent(oldState, nameof(ReportPlayerAssetLoadingComplete)) && oldState == State.LoadingHeroAssets) _states.RequestState(State.Placement, 0);
    }

    public override void AbortLevel(TeamId team)
    {
        _levelGo.AssertIsServer();
        if (IsGameOver) return;
        _gameOverReason = GameOverProperties.ReasonType.Aborted;
        // A transition that is already waiting is dropped first, so that it can't compete with the
        // failure requested next.
        _states.CancelStateRequest();
        _states.RequestState(State.RoomFailed, 0);
    }

    public override void DebugConcedeDefeat(TeamId team) { }

    /// <summary>
    /// A null offer still leads into the next attempt, but adds no lives and leaves the revival
    /// health as it was. The reason is reset because an earlier one, such as Aborted, no longer
    /// holds.
    /// </summary>
    public override void OnContinueFromGameover(GameoverContinue? offer)
    {
        base.OnContinueFromGameover(offer);
        _gameOverReason = GameOverProperties.ReasonType.Unknown;
        if (offer is not null)
        {
            _states.AddLives(offer.ExtraLife);
            // Keep relies on it as well: after a loss it stores this fraction as each hero's
            // health, so 0.5 is kept as 0.5, while 0 or less becomes full health.
            _reviveHealthFraction = offer.HeroesReviveHealthFraction;
        }
        _states.RequestState(State.RoomTransitionAfterLoss, 0);
    }

    /// <summary>
    /// GetResultSoFar calls this in mid-run too, so it must only read and can't assume that the
    /// battle is over. The heroes listed are those of HeroesA, whatever team is passed.
    /// </summary>
    protected override void AddModeSpecifics(GameResult result, TeamId team)
    {
        base.AddModeSpecifics(result, team);
        result.PlacementRpgParams = new PlacementRpgParams
        {
            LastRoomReached = LastRoomReached, LivesLeft = LivesLeft, ContinuesUsed = _gameOverContinues.TotalContinuesUsed,
            CompletedRoomIds = { _tracker.GetCompletedRoomIds() },
        };
        foreach (var hero in _levelGo.LevelScene.Registry.AllCharacters)
            if (hero.Team == TeamId.HeroesA)
                result.PlacementRpgParams.Heroes.Add(new PlacementRpgHeroParams { CharacterId = hero.TypeId, Dead = hero.IsDead() });
        foreach (var (currency, count) in _loot.GetAllPermanentNetCurrencyCollected())
            result.PlacementRpgParams.NetCurrenciesGained.Add(new GameCurrencyStack { CurrencyEnumId = currency, Count = count });
        foreach (var (currency, amount) in _loot.GetAllTotalCurrenciesSpent()) result.BattleInteractionCosts.Add(CreatePrice(currency, amount));
    }

    public override void OnCommand(int cmd, TypedBinaryReader reader)
    {
        base.OnCommand(cmd, reader);
        // The base class has seen the command by now on either side; what follows is statistics
        // sent to clients.
        if (_levelGo.IsServer) return;
        if (cmd == LevelGo.CmdCaptureRoomStartAnalytics) _analytics.OnReceiveServerStatsFromRoomStart(reader);
        if (cmd == LevelGo.CmdCaptureRoomEndAnalytics) _analytics.OnReceiveServerStatsFromRoomEnd(reader);
    }

    public void DebugSatisfyVictoryConditions(VictoryConditions.Types.DebugOption option)
    {
        // Fulfils all conditions of each entry mapped to the option. Rules without victory
        // conditions leave nothing to do here.
        foreach (var entry in _battleRules.VictoryConditions?.Entries ?? [])
            if (entry.DebugOptionMapping == option)
                foreach (var condition in entry.Conditions) DebugSatisfy(condition);
        if (_levelGo.IsClient) return;
        // With continues left, a defeat could still be answered by an offer to go on, so conceding
        // uses them up.
        if (option == VictoryConditions.Types.DebugOption.ConcedeDefeat) _gameOverContinues.SpendAllGameoverContinues();
        _states.CancelStateRequest();
    }

    private void DebugSatisfy(VictoryConditions.Types.Condition condition)
    {
        // A condition without a mask becomes None, which matches no team.
        var teams = condition.TeamMask?.ToTeamId() ?? TeamId.None;
        switch (condition.Type)
        {
            case VictoryConditions.Types.Condition.Types.Type.Invalid: break;
            case VictoryConditions.Types.Condition.Types.Type.NoneAliveOnTeam:
                if (_levelGo.IsServer) KillAllCharactersInTeamMask(teams, "cheat");
                break;
            case VictoryConditions.Types.Condition.Types.Type.GameModeTimerReachedTarget:
                if (_levelGo.IsServer) _timers.DebugSetTimersToTarget();
                break;
            case VictoryConditions.Types.Condition.Types.Type.OutOfLives:
                if (_levelGo.IsClient) break;
                // Lives go before the characters do, so that the deaths find none left to spend.
                _states.SpendAllLives();
                KillAllCharactersInTeamMask(teams, "cheat");
                break;
            case VictoryConditions.Types.Condition.Types.Type.CompleteRequiredRooms:
                if (_levelGo.IsServer)
                {
                    // Loot and tracker are changed on the server only, whereas the jump below runs
                    // on both sides.
                    _loot.OnCheatWin(CurrentRoomIndex);
                    _tracker.OnCheatWin();
                }
                // Rooms count from 0, so NumRooms is one past the last: with 10 rooms the last is
                // 9, and index 10 is what GetResultSoFar reports as won.
                _states.DevJumpToRoom(NumRooms);
                break;
            // A new type of condition needs a case of its own above; only Invalid is deliberately
            // let through.
            default: throw new ArgumentOutOfRangeException(nameof(condition), condition.Type, null);
        }
    }
}
