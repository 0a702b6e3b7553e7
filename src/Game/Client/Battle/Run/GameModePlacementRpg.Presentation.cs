/*
 * Connects the run's state machine to everything that a client shows. PresentStart loads and
 * prepares, PresentEntry and PresentExit pass each change of state on to interface, signposts and
 * transitions, and PresentStep does the work that goes on within a state. The helpers keep their
 * own flags, so the entry and exit of a state must both be reported.
 */
using static Game.Battle.IPlacementStateHandler;

namespace Game.Battle;

/// What a player sees of a run. Only on clients.
public sealed partial class GameModePlacementRpg
{
    private int _prettyCurrentRoomNumber;

    /// The room's number as players read it. It changes while the screen is covered.
    public int PrettyCurrentRoomNumber => _prettyCurrentRoomNumber;

    partial void PresentStart()
    {
        if (_levelGo.IsServer) return;
        LoadAllBackdrops();
        PresentInterfaceStart();
        PresentSignpostsStart();
    }

    partial void PresentEntry(State state)
    {
        EnterInterface(state);
        EnterSignposts(state);
        if (state == State.Placement) ShowFirstRoom();
        if (state == State.RoomReset) SetBackdropForRoom();
        if (state == State.Battle) ClientScene?.ClientFlow?.OnFightBegun();
        if (state is State.RoomCompleted or State.RoomFailed or State.RoomTransitionAfterLoss) ClientScene?.ClientFlow?.OnRunMoved();
    }

    partial void PresentExit(State state)
    {
        LeaveInterface(state);
        if (state == State.Placement) _signposting?.TriggerPlacementPhaseEnd();
        LeaveTransition(state);
    }

    partial void PresentStep()
    {
        if (CurrentState is State.RoomTransitionAfterWin or State.RoomTransitionAfterLoss) PresentTransition();
        if (CurrentState == State.RoomFailed) PresentLostLife();
        PresentFallen();
        PresentBoostSelection();
        // The number is held while a won room is still on screen. If the index goes from 2 to 3
        // during that time, players read 3 until the turning point and 4 after it; the clamp keeps
        // an index past the end at NumRooms.
        if (CurrentState != State.RoomCompleted && (CurrentState != State.RoomTransitionAfterWin || _hasReachedTransitionTurningPoint))
            _prettyCurrentRoomNumber = Math.Clamp(CurrentRoomIndex + 1, 0, NumRooms);
    }
}
