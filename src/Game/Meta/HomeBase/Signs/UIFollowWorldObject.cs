using Engine.Ui;

namespace Game.Meta;

/// Keeps something of the interface over a building, however the land is pushed about.
public sealed class UIFollowWorldObject : Component
{
    private const float Haste = 12;                                             // a second
    private const float Edge = 46, RoomAbove = 250, RoomBelow = 310;      // logical units that the menu's own buttons take
    private const float NarratorsWidth = 186, NarratorsHeight = 660;      // at the left, from the top

    private HomeBaseBuilding? _objectToFollow;
    private float _lift;
    private Vector2 _uiOffset;

    /// Off: it stays at the edge of the view when its building is beyond, and its pointer shows the way there.
    public bool FollowOutOfScreen { get; set; } = true;
    public UiRect? OffScreenPointer { get; set; }

    /// What stands in the pointer's place while the building is in sight.
    public Image? Bubble { get; set; }

    public void AttachToObject(HomeBaseBuilding objectToFollow, Vector2 uiOffset)
    {
        (_objectToFollow, _uiOffset) = (objectToFollow, uiOffset);
        UpdatePosition();
    }

    protected override void LateUpdate() => UpdatePosition();

    /// Where it would hang if it were alone.
    public Vector2 Place => _objectToFollow is { } followed && followed.Exists() ? Within(followed.SignPlace + _uiOffset) : Rect.AnchoredPosition;

    /// So much higher it hangs, because another one is in the way.
    [NotAuthored] public float Lift { get; set; }

    private Vector2 Within(Vector2 place)
    {
        if (FollowOutOfScreen || Transform.Parent?.Parent is not UiRect view) return place;
        var (reach, half) = (view.Size / 2, Rect.Size / 2);
        float y = Math.Clamp(place.Y, RoomBelow + half.Y - reach.Y, reach.Y - half.Y - RoomAbove),
            left = y + half.Y > reach.Y - NarratorsHeight ? NarratorsWidth : Edge;
        var nearest = new Vector2(Math.Clamp(place.X, left + half.X - reach.X, reach.X - half.X - Edge), y);
        var way = place - nearest;
        if (OffScreenPointer is { } pointer)
        {
            pointer.Object.ActiveSelf = way.SqrLength > 0;
            Bubble?.Enabled = way.SqrLength == 0;
            pointer.LocalAngles = new Vector3(0, 0, MathF.Atan2(way.X, -way.Y) * Maths.Rad2Deg);      // drawn pointing down
        }
        return nearest;
    }

    private void UpdatePosition()
    {
        _lift = Maths.Lerp(_lift, Lift, MathF.Min(1, Clock.UnscaledDelta * Haste));
        Rect.AnchoredPosition = Place + new Vector2(0, _lift);
    }
}
