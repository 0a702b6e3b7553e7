namespace Game.Client;

/// Its way with the finger that drags it.
public sealed partial class SpellCardSlot
{
    private const float DISTANCE_TO_SHOW = 150;      // logical units

    public UiRect TutorialSpotlightRect => _selectableArea;
    public Vector2 TutorialStartDragPos => _selectableArea.Area.Center;

    /// `point` is in the bottom panel. Answers how much of the card is still seen.
    public float DragMovePlacing(Vector2 point)
    {
        float height = point.Y - _readyPosition.Y;
        if (height < 0)
        {
            (Rect.LocalPosition, Rect.LocalScale) = (_readyPosition, _initialScale);
            return 1;
        }
        float share = 1 - MathF.Min(1, height / DISTANCE_TO_SHOW);
        (Rect.LocalPosition, Rect.LocalScale) = (point, _initialScale * share);
        return share;
    }
}
