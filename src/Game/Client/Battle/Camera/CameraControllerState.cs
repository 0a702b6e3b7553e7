using Game.Battle;
using Game.Battle.States;

namespace Game.Client;

/// What the level's scripts want of a camera. Every update carries all of it, so that players who come back know it too.
public sealed partial class CameraControllerState
{
    public const float NoZoom = -1;

    private readonly DeltaCameraControllerState _state = new() { ZoomValue = NoZoom };
    private float _zoomTimer;      // seconds

    public bool IsLocked => _state.IsLocked;
    public Vector2 LockedPosition => _state.LockedPosition;
    public float ZoomValue => _state.ZoomValue;
    public float TimeToZoom => _state.TimeToZoom;
    public float LeadingDistOffset => _state.LeadingDistOffset;

    public void LockCamera(Vector2 position) => (_state.LockedPosition, _state.IsLocked) = (position, true);
    public void SetZoom(float zoomValue, float time) => (_state.ZoomValue, _state.TimeToZoom, _zoomTimer) = (zoomValue, time, time);
    public void SetLeadingDist(float leadingDist) => _state.LeadingDistOffset = leadingDist;

    /// Whoever comes later finds the zoom done.
    public void UpdateZoomTimer()
    {
        if (_zoomTimer <= 0) return;
        _zoomTimer -= Clock.Delta;
        if (_zoomTimer <= 0) _state.TimeToZoom = 0;
    }

    public void PackUpdate(TypedBinaryWriter writer)
    {
        _state.Pack(writer, ignorePrev: true);
        UpdateZoomTimer();
    }

    public void UnpackUpdate(TypedBinaryReader reader) => _state.Unpack(reader);
}
