/*
 * Ties the drag and drop items and slots to TeamSelectorCard, so that the card shown follows the
 * item's content and state.
 */
using Game.Client;
using Game.Ui;

namespace Game.Meta;

/// A hero of the list, of a slot, or under the finger.
public sealed class TeamSelectorCardDragItem : DragItem<TeamSelectorCard>
{
    private TeamSelectorCard? _item;

    /// <summary>
    /// Looked up at first use and then kept.
    /// </summary>
    public TeamSelectorCard? Item => _item ??= Get<TeamSelectorCard>();

    public void Setup(CardSetup card, params CardLayoutOption[]? options)
    {
        Item?.Setup(card, options);
        // Calls the base directly, because the override below would set the card up a second time,
        // without its options.
        base.SetDragItemConfig(Item);
    }

    public override void SetDragItemConfig(TeamSelectorCard? config)
    {
        base.SetDragItemConfig(config);
        // A config without a card leaves the former picture standing.
        if (config?.CardSetup is { } card) Item?.Setup(card);
    }

    public override void SetDragItemState(DragItemState state)
    {
        base.SetDragItemState(state);
        Item?.SetMode(state == DragItemState.NonDraggable ? TeamSelectorCard.Mode.Greyed : TeamSelectorCard.Mode.Normal);
    }
}

/// A place in the team.
public sealed class TeamSelectorCardDropSlot : DropSlot<TeamSelectorCard>
{
    public override void Setup(int index, DragItem<TeamSelectorCard> dragItem)
    {
        base.Setup(index, dragItem);
        // The item takes the whole area of its slot.
        dragItem.Rect.Fill();
    }
}
