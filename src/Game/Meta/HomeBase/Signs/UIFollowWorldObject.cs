namespace Game.Meta;

/// Keeps something of the interface over a building, however the land is pushed about.
public sealed class UIFollowWorldObject : Component
{
    private HomeBaseBuilding? _objectToFollow;
    private Vector2 _uiOffset;

    public void AttachToObject(HomeBaseBuilding objectToFollow, Vector2 uiOffset)
    {
        (_objectToFollow, _uiOffset) = (objectToFollow, uiOffset);
        UpdatePosition();
    }

    protected override void LateUpdate() => UpdatePosition();

    private void UpdatePosition()
    {
        if (_objectToFollow is { } followed && followed.Exists()) Rect.AnchoredPosition = followed.SignPlace + _uiOffset;
    }
}
