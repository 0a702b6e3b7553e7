using static Game.Battle.IPlacementStateHandler;

namespace Game.Battle;

/// What a player sees of a run. Only on clients.
public sealed partial class GameModePlacementRpg
{
    partial void PresentStart()
    {
        if (_levelGo.IsServer) return;
        LoadAllBackdrops();
        PresentInterfaceStart();
    }

    partial void PresentEntry(State state) => EnterInterface(state);
    partial void PresentExit(State state) => LeaveInterface(state);

    partial void PresentStep()
    {
        if (CurrentState == State.RoomTransitionAfterWin && _hasReachedTransitionTurningPoint) SetBackdropForRoom();
    }
}
