/*
 * Takes a client from running out of lives to leaving the battle. ClientFollow reacts to the
 * phase: game over opens the offer to continue, whose answers go out as CmdContinue, and
 * completion reports the result early if the server is embedded. ClientFinalEndPoint disconnects,
 * passes the outcome to the client flow and starts the shell's game actions. CloseDialogs shuts
 * whatever is still open.
 */
using Game.Client;
using Game.Floor;
using static Game.Battle.CombatMaths;

namespace Game.Battle;

/// A player's way out of a battle: the offer to go on, and the end.
public sealed partial class LevelGo
{
    private void ClientFollow(LevelPhase.Phase from, LevelPhase.Phase to)
    {
        // Handled before the test for an unchanged phase, so the offer also opens when both phases
        // are GameOver.
        if (to == LevelPhase.Phase.GameOver)
        {
            if (Shell.IsItSasfe) Shell.ClientInterface.CloseSettingsModal();
            // Compared with false, so a missing scene counts as no player and gets no offer.
            if (ClientLevelScene?.IsObserver == false)
            {
                ShowContinueModal();
                GlobalAudioHandler.Instance?.EnterContinueModal();
            }
        }
        if (from == to) return;

        if (to == LevelPhase.Phase.Running) Log.Audio?.Log("Level started");
        else if (to == LevelPhase.Phase.Completed)
        {
            GlobalAudioHandler.Instance?.SetGlobalState("ST_LevelState", "st_levelstate_2_ended");
            Log.Audio?.Log("Level ended 1");
            ReportSettled();
        }
        else if (to == LevelPhase.Phase.Done) Log.Audio?.Log("Level ended 2");
        if (from == LevelPhase.Phase.Running) ClientLevelScene?.CleanupAfterGameplayContinue();
    }

    private void ReportSettled()
    {
        // The result is read from the server scene directly, which needs an embedded server;
        // observers and smoke tests report nothing.
        if (ClientLevelScene is not { IsCurrentClientScene: true, IsObserver: false, IsEmbeddedServer: true, LocalPlayer: { } player } scene
            || Rozaru.SmokeTest.IsReady())
            return;
        if (Game.Battle.ServerLevelScene.Instance?.GetCachedGameResult(player.Team) is { } result) scene.ClientFlow?.OnLevelSettled(result);
    }

    public void ShowContinueModal()
    {
        Log.Level?.Log("ShowContinueModal");
        if (!Shell.IsItSasfe) return;
        _outOfLivesModal = OutOfLivesModal.Open().Setup(_gameMode.GameOverContinues.GetResurrectionsAvailable());
        _outOfLivesModal.onCancel = OnCancelContinue;
        _outOfLivesModal.onContinue = OnContinue;
    }

    /// <summary>
    /// Writes the same two fields as OnContinue, a bool and then an id, so that one reader fits
    /// both answers.
    /// </summary>
    private void OnCancelContinue() => BuildCommand(CmdContinue).WriteBool(false).WriteULong(NoContinue).Send();

    private void OnContinue(ulong id)
    {
        // Cleanup, the bought life and the sound come before the command is sent; the client
        // doesn't wait for an answer to show them.
        ClientLevelScene?.CleanupAfterGameplayContinue();
        (_gameMode as GameModePlacementRpg)?.ShowBoughtLife();
        GlobalAudioHandler.Instance?.UseResurrectionStone();
        BuildCommand(CmdContinue).WriteBool(true).WriteULong(id).Send();
        ResurrectionStonesUsed++;
    }

    public void ClientFinalEndPoint()
    {
        AssertIsClient();
        if (ClientLevelScene is not { } scene) return;
        // Read before the disconnect, because both are still needed after it.
        bool isEmbedded = scene.IsEmbeddedServer, isObserver = scene.IsObserver;
        scene.DisconnectFromServer();
        // An observer queues the way back and still reaches the game actions below. A scene that
        // is no longer current returns here and starts none.
        if (isObserver) scene.QueueWayBack();
        else if (!scene.IsCurrentClientScene) return;
        else
        {
            if (Shell.IsItSasfe) Shell.ClientInterface.CloseSettingsModal();
            var team = scene.LocalPlayer?.Team ?? TeamId.None;
            // Teams are bits, so a winning value that holds several teams counts for each of them.
            bool won = (team & _gameMode.WinningTeam) != 0;
            _gameMode.OnLevelEnded();
            DebugOutputLogger.AppendGameEndStats(won, "");
            // Only an embedded server has a cached result to give; otherwise the flow gets null
            // and has the game mode's own data.
            if (!Rozaru.SmokeTest.IsReady() && scene.LocalPlayer is not null)
                scene.ClientFlow?.OnLevelEnded(_gameMode, _gameMode.GameOverProperties,
                    isEmbedded ? Game.Battle.ServerLevelScene.Instance?.GetCachedGameResult(team) : null);
        }
        Shell.Instance?.GameActions.Start(true);
    }

    private void CloseDialogs()
    {
        if (!Shell.IsItSasfe || IsServer) return;
        if (_outOfLivesModal.Exists()) _outOfLivesModal.Close();
        // Settings belong to the shell, not to this battle, so a level whose scene isn't current
        // leaves them open.
        if (ClientLevelScene?.IsCurrentClientScene == true) Shell.ClientInterface.CloseSettingsModal();
    }
}
