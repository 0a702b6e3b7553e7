/*
 * Carries the hero's type and portrait with the slot the drag began from; the portrait may be
 * null.
 */
using Proto;

namespace Game.Ui;

public sealed class HeroDragDropPayload(DragDropSlot originalSlot, CharacterTypeId characterTypeId, Sprite? portraitSprite) : DragDropPayload(originalSlot)
{
    public CharacterTypeId CharacterTypeId { get; } = characterTypeId;
    public Sprite? PortraitSprite { get; } = portraitSprite;
}
