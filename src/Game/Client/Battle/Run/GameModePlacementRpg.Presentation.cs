using static Game.Battle.IPlacementStateHandler;

namespace Game.Battle;

/// What a player sees of a run. Only on clients.
public sealed partial class GameModePlacementRpg
{
    partial void PresentStart()
    {
        if (_levelGo.IsClient) LoadAllBackdrops();
    }

    partial void PresentStep()
    {
        if (CurrentState == State.RoomTransitionAfterWin && _hasReachedTransitionTurningPoint) SetBackdropForRoom();
    }
}
