/*
 * Opens the boost selection once the run is in a state for it. PresentBoostSelection is polled
 * from PresentStep, takes a waiting selection from _boosts and passes it to
 * RunBoostSelectionInPlacementPhase, which fills the window. OnLastBoostOfSelectionChosen hides it
 * again under the same requester.
 */
using Proto;
using static Game.Battle.IPlacementStateHandler;
using static Game.Client.LevelUiMaster;

namespace Game.Battle;

/// Brings the boosts that the server offers before the player.
public sealed partial class GameModePlacementRpg
{
    private const float BoostsWaitAfterWin = 0.1f;      // seconds

    private void PresentBoostSelection()
    {
        // The wait binds only after a win: at 0.05 seconds into that transition nothing opens,
        // while in Placement it may open at once. A missing timer compares as false.
        bool isTime = CurrentState == State.Placement || CurrentState == State.RoomTransitionAfterWin && _clientStateTimer?.Value > BoostsWaitAfterWin;
        if (!isTime || LevelUi is null) return;
        // Taking comes after the checks above, so a selection stays with _boosts until there is an
        // interface. One already complete, such as 1 chosen of 1, is taken but not shown.
        if (_boosts.TryConsumeBoostSelections(out var key, out var boosts, out int numToSelect, out int numAlreadyChosen, out int selectionIdx,
            out int selectionsCount, out bool showVisuals) && numAlreadyChosen < numToSelect)
            RunBoostSelectionInPlacementPhase(key, boosts, numToSelect, numAlreadyChosen, selectionIdx, selectionsCount, showVisuals);
    }

    public void RunBoostSelectionInPlacementPhase(BoostSelectionKey key, List<BoostInstance> boosts, int numToSelect, int numAlreadyChosen, int selectionIdx,
        int selectionsCount, bool showBoostVisuals)
    {
        if (LevelUi is not { } ui || ClientScene?.LocalPlayer is not { } player) return;
        ui.PlacementLayout.RequestPlacementUiRefresh("Set UI for boost selection");
        ui.SetVisible(Element.BoostSelect, true, GameModeRequester);
        ui.BoostSelectUi?.SetupBoostSelection(player, key, boosts, numToSelect, numAlreadyChosen, selectionIdx, selectionsCount, showBoostVisuals);
        ui.PlacementRpgUi?.SetLives(LivesLeft);
    }

    public void OnLastBoostOfSelectionChosen() => LevelUi?.SetVisible(Element.BoostSelect, false, GameModeRequester);
}
