using Proto;

namespace Game.Ui;

/// What lies in a slot. It knows the slot that it goes back to.
public class DragDropPayload(DragDropSlot originalSlot)
{
    public DragDropSlot OriginalSlot { get; } = originalSlot;
}

public sealed class HeroDragDropPayload(DragDropSlot originalSlot, CharacterTypeId characterTypeId, Sprite? portraitSprite) : DragDropPayload(originalSlot)
{
    public CharacterTypeId CharacterTypeId { get; } = characterTypeId;
    public Sprite? PortraitSprite { get; } = portraitSprite;
}

public sealed class SpellDragDropPayload(DragDropSlot originalSlot, SpellTypeId spellId, Sprite? portraitSprite) : DragDropPayload(originalSlot)
{
    public SpellTypeId SpellId { get; } = spellId;
    public Sprite? PortraitSprite { get; } = portraitSprite;
}
