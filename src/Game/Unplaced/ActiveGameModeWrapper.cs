/*
 * Offers the slot id under a second name and judges a totalizer by its id.
 */
namespace Game.Meta;

public sealed partial class ActiveGameModeWrapper
{
    public GameModeSlotEnum GameModeSlotId => SlotId;
    public bool HasTotalizer() => TotalizerId.IsValid;
}
