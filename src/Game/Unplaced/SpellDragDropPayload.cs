/*
 * Carries a dragged spell's id and portrait together with the slot it came from.
 */
using Proto;

namespace Game.Ui;

public sealed class SpellDragDropPayload(DragDropSlot originalSlot, SpellTypeId spellId, Sprite? portraitSprite) : DragDropPayload(originalSlot)
{
    public SpellTypeId SpellId { get; } = spellId;
    public Sprite? PortraitSprite { get; } = portraitSprite;
}
