namespace Game.Meta;

/// Keeps something of the interface over a building, however the land is pushed about.
public sealed class UIFollowWorldObject : Component
{
    private const float Haste = 12;      // a second

    private HomeBaseBuilding? _objectToFollow;
    private float _lift;
    private Vector2 _uiOffset;

    public void AttachToObject(HomeBaseBuilding objectToFollow, Vector2 uiOffset)
    {
        (_objectToFollow, _uiOffset) = (objectToFollow, uiOffset);
        UpdatePosition();
    }

    protected override void LateUpdate() => UpdatePosition();

    /// Where it would hang if it were alone.
    public Vector2 Place => _objectToFollow is { } followed && followed.Exists() ? followed.SignPlace + _uiOffset : Rect.AnchoredPosition;

    /// So much higher it hangs, because another one is in the way.
    [NotAuthored] public float Lift { get; set; }

    private void UpdatePosition()
    {
        _lift = Maths.Lerp(_lift, Lift, MathF.Min(1, Clock.UnscaledDelta * Haste));
        Rect.AnchoredPosition = Place + new Vector2(0, _lift);
    }
}
