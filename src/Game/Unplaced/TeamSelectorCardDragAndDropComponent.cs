/*
 * Gives the cards in the team selector their tap and hold callbacks.
 */
namespace Game.Meta;

public sealed partial class TeamSelectorCardDragAndDropComponent
{
    public void SetCardCallbacks(Action<CardBasic> tapped, Action<CardBasic> held)
    {
        // Covers the drag items and what the drop slots hold; OfType drops nulls and targets of
        // another type.
        foreach (var item in _dragItems.Concat(_dropSlots.Select(slot => slot.GetTarget()).OfType<TeamSelectorCardDragItem>()))
        {
            item.Item?.SetOnClickCallback(tapped);
            item.Item?.SetOnHoldCallback(held);
            item.Item?.SetEnableButtons(true);
        }
    }
}
