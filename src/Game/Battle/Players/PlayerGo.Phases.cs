/*
 * Moves a dungeon run on from phase to phase and lets a match be forfeited for an idle player. The
 * methods that end a phase or report loading do nothing without a PlacementRpg; on a client they
 * send a command, and OnCommand on the server calls the same method again, which then tells the
 * run. The two button handlers are client entry points into them. For idle players a client asks
 * through SendInactivityForfeitCmd, and the server decides in OnInactivityForfeitCmd.
 */
using Game.Floor;

namespace Game.Battle;

/// The moments at which a dungeon run waits for its player. Each carries the state that the client believed in.
public sealed partial class PlayerGo
{
    private void TriggerInteractivePhaseStart(IPlacementStateHandler.State state)
    {
        if (IsServer) BuildCommand(CmdInteractivePhaseStart).WriteInt((int)state).Send();
    }

    public void TriggerInteractivePhaseEnd(IPlacementStateHandler.State oldState)
    {
        if (PlacementRpg is not { } run) return;
        if (IsServer)
        {
            run.TriggerInteractivePhaseEnd(oldState);
            return;
        }
        // The hero last lifted stops counting as carried on this client at once, without waiting
        // for the server.
        if (FindSyncedObjectWithId<CharacterGo>(_lastPlacementPickedUpHero) is { } hero && hero.Exists()) hero.Blackboard.BeingPickedUp = false;
        BuildCommand(CmdInteractivePhaseEnd).WriteInt((int)oldState).Send();
    }

    public void TriggerTeamSelectionPhaseEnd(IPlacementStateHandler.State oldState)
    {
        if (PlacementRpg is not { } run) return;
        if (IsServer) run.TriggerTeamSelectionPhaseEnd(oldState);
        else BuildCommand(CmdTeamSelectionPhaseEnd).WriteInt((int)oldState).Send();
    }

    public void ReportAssetLoadingComplete(IPlacementStateHandler.State oldState)
    {
        if (PlacementRpg is not { } run) return;
        if (IsServer) run.ReportPlayerAssetLoadingComplete(this, oldState);
        else BuildCommand(CmdReportAssetLoadingComplete).WriteInt((int)oldState).Send();
    }

    public void HandlePlacementStartButton()
    {
        if (IsClient && PlacementRpg is { CurrentState: IPlacementStateHandler.State.Placement })
            TriggerInteractivePhaseEnd(IPlacementStateHandler.State.Placement);
    }

    public void HandleTeamSelectorStartButton()
    {
        if (IsServer || PlacementRpg is not { CurrentState: IPlacementStateHandler.State.TeamSelection }) return;
        if (Rozaru.Player.Get() is not { } account) return;
        int slot = (int)(account.Inventory?.Teams?.ActiveSlot ?? 0);
        // Only slots from 1 up are sent: with 4 saved loadouts that is 1 to 3. For slot 0, which
        // also stands in when no active slot is known, the phase ends without a loadout being
        // sent.
        if (slot > 0 && slot < account.SavedLoadouts.Count)
        {
            var command = BuildCommand(CmdSetLoadout);
            account.SavedLoadouts[slot].ConvertSavedLoadoutToBattleLoadout().Serialize(command);
            command.Send();
        }
        // Must follow the loadout, because OnSetLoadout refuses one once team selection is over.
        TriggerTeamSelectionPhaseEnd(IPlacementStateHandler.State.TeamSelection);
    }

    // Players who have gone
    public void SetUpInactivityForfeit()
    {
        if (CanTriggerInactivityForfeit()) _inactivityForfeit = new InactivityForfeitTrigger(this);
    }

    private bool IsForfeitSwitchedOn =>
        !IsBot && _levelGo?.GameMode is { } mode && mode.UsesInactivityForfeit() &&
        LevelScene.GameConfiguration?.DynamicMetaGameSetup?.InactivityForfeiting is { MasterSwitch: true };

    public bool CanTriggerInactivityForfeit() =>
        IsClient && IsForfeitSwitchedOn && ClientLevelScene is { IsObserver: false } scene && scene.LocalPlayer == this &&
        DebugGlobals.DevLaunchMechanism is Proto.DevLaunchMechanism.Default or Proto.DevLaunchMechanism.ForceRemoteServer;

    public bool CanExecuteInactivityForfeit() => IsServer && IsForfeitSwitchedOn;

    /// <summary>
    /// True means only that the command went out, not that the forfeit took place.
    /// </summary>
    public bool SendInactivityForfeitCmd()
    {
        AssertIsClient();
        if (!CanTriggerInactivityForfeit()) return false;
        BuildCommand(CmdInactivityForfeit).Send();
        return true;
    }

    private bool OnInactivityForfeitCmd()
    {
        AssertIsServer();
        if (!CanExecuteInactivityForfeit() || _userActivityTimer is null) return false;
        // The configuration can't be null here, as IsForfeitSwitchedOn has just found its
        // MasterSwitch set.
        var rules = LevelScene.GameConfiguration!.DynamicMetaGameSetup.InactivityForfeiting;
        // The server goes by its own timer, not by the client's word: with a limit of 60, an idle
        // time of 59 is refused and 60 is enough.
        if (_userActivityTimer.UnscaledTimeSinceLastInteraction < rules.InactivityForfeitTime) return false;
        Log.Player?.WarningFormat("Player {0}, Team {1} executing inactivity forfeit", PlayerKey, Team);
        _levelGo!.GameMode!.OnInactivityForfeit(Team);
        return _executedInactivityForfeit = true;
    }
}
