/*
 * Records how a battle ended and plays the sequence that closes the level. EndGame fills
 * _gameOverProperties, which the properties here read and which is null while the battle goes on;
 * OnContinueFromGameover empties it again. StartEndLevelSequence is a separate step that cleans up
 * the heroes, may kill characters and starts mini cuts. It works on the server, as do the steps
 * that end or continue the battle.
 */
using Proto.GameData.Config;
using Proto.Level.GameResult;
using TeamId = Game.Battle.CombatMaths.TeamId;

namespace Game.Battle;

/// The end of a battle, and the way back from it.
public partial class GameModeBase
{
    private const float EndLevelSequenceTime = 9999;        // seconds; the sequence itself ends the level

    public GameOverProperties? GameOverProperties => _gameOverProperties;
    public bool IsGameOver => _gameOverProperties is not null;
    /// <summary>
    /// False as well while the battle still runs.
    /// </summary>
    public bool CanContinueFromGameOver => _gameOverProperties is { CanContinue: true };
    public TeamId WinningTeam => _gameOverProperties?.WinningTeam ?? TeamId.None;

    /// Only once, until a continue takes it back.
    public void EndGame(TeamId winningTeam, string debugReason, bool canContinue, GameOverProperties.ReasonType reason)
    {
        _levelGo.AssertIsServer();
        // The first end wins: a later call changes neither winner nor reason.
        if (IsGameOver) return;
        Log.GameMode?.LogFormat("Ending Game: {0}, Winner {1}, Reason {2}", debugReason, winningTeam, reason);
        _gameOverProperties = new GameOverProperties(winningTeam, canContinue, reason);
    }

    public virtual void OnWonByScript() { }

    public virtual void AbortLevel(TeamId team) => EndGame(TeamId.Enemies, "Abort level", false, GameOverProperties.ReasonType.Aborted);
    public virtual void DebugConcedeDefeat(TeamId team) => EndGame(TeamId.Enemies, "Debug concede defeat", false, GameOverProperties.ReasonType.Aborted);

    public virtual bool TryContinueFromGameover(GameoverContinue? offer)
    {
        _levelGo.AssertIsServer();
        // Only tries to pay. The battle stays over until OnContinueFromGameover is called.
        return _gameOverContinues.TrySpendGameoverContinue(offer);
    }

    public virtual void OnContinueFromGameover(GameoverContinue? offer)
    {
        _levelGo.AssertIsServer();
        Log.GameMode?.Log("Continuing from game over");
        _gameOverProperties = null;
    }

    public virtual void OnNotContinueFromGameover() => _levelGo.AssertIsServer();

    public void StartEndLevelSequence(EndLevelSequenceVariation variation, bool killCharacters, TeamId mpWinner = TeamId.None, TeamId mpLoser = TeamId.None)
    {
        _levelGo.AssertIsServer();
        foreach (var hero in _levelGo.LevelScene.Registry.GetAllHeroes())
        {
            hero.RemoveEffectInstances();
            hero.ClearImpactsAndRemoteControl();
            hero.SideEffectComponent.ClearAllSideEffects("Level end sequence");
        }
        if (killCharacters) KillCharactersForEndLevelSequence();
        _levelGo.BuildCommand(LevelGo.CmdStopClientEffectsAtEndLevel).Send();

        // The long time is set before the cuts start, so the phase can't run out beneath them. If
        // it was 5 and no cut will end the level, it goes from 5 to 9999 and back to 5.
        float before = _levelPhase.TotalCompletedPhaseTime;
        _levelPhase.SetCompletedPhaseTime(EndLevelSequenceTime);
        // The single | calls Play for both sides. With || the losers would see nothing once the
        // winners' cut had started.
        bool endsByItself = variation switch
        {
            EndLevelSequenceVariation.Multiplayer => Play("Multiplayer_Win", mpWinner) | Play("Multiplayer_Defeat", mpLoser),
            EndLevelSequenceVariation.MultiplayerForfeit => Play("Multiplayer_ForfeitWin", mpWinner) | Play("Multiplayer_ForfeitDefeat", mpLoser),
            <= EndLevelSequenceVariation.ChallengeOver and >= 0 => Play(variation.ToString(), TeamId.Everyone),
            _ => throw new ArgumentOutOfRangeException(nameof(variation), variation, null),
        };
        if (!endsByItself) _levelPhase.SetCompletedPhaseTime(before);       // nothing else would end the level
    }

    /// Whether it plays, and ends the level: the losers' sequences only wait for the winners'.
    private bool Play(string miniCut, TeamId teams)
    {
        // Asked before playing, since a cut already running for these teams would otherwise look
        // like the one just started.
        bool isBusy = _miniCuts.IsRunning(teams);
        _miniCuts.PlayMiniCut(miniCut, teams);
        return !isBusy && _miniCuts.IsRunning(teams) && GameMiniCuts.EndsLevel(miniCut);
    }

    protected virtual void KillCharactersForEndLevelSequence()
    {
        // Works on a copy, so deaths that change the registry can't disturb the loop.
        foreach (var character in _levelGo.LevelScene.Registry.GetAllServerControlled().ToList())
            character.DieOnServer(null, TeamId.None, "End Level Sequence", false);
    }

    public void SetCachedGameplayResult(TeamId team, GameplayResult result)
    {
        _levelGo.AssertIsClient();
        _gameplayResultCache[team] = result;
    }
}
