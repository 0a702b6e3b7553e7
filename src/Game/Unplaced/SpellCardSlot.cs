/*
 * Gives the tutorial the card's selectable area, and its center as the drag start.
 */
namespace Game.Client;

public sealed partial class SpellCardSlot
{
    public UiRect TutorialSpotlightRect => _selectableArea;

    public Vector2 TutorialStartDragPos => _selectableArea.Area.Center;
}
