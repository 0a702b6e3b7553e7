/*
 * Runs a Drawer in step with a camera: LateUpdate ages its entries, and the camera's Drawn event
 * renders what is left. The handler is attached only while the component is enabled, and without a
 * drawer both steps do nothing.
 */
using Engine;

namespace Core.DebugDraw;

/// Shows a drawer's overlay on the camera of its object.
public sealed class ScreenDebugRendererComponent : Component
{
    private const float JustBehindNear = 0.001f;

    private Drawer? _drawer;      // not its own
    private Matrix _cachedMatrix;
    private Vector2Int _lastCameraSize;

    public Camera Camera { get; private set; } = null!;

    public void SetDrawer(Drawer? drawer) => _drawer = drawer;

    protected override void OnCreated() => Camera = Object.Get<Camera>()!;
    protected override void OnEnabled() => Camera.Drawn += EndCameraRendering;
    protected override void OnDisabled() => Camera.Drawn -= EndCameraRendering;
    /// <summary>
    /// Unscaled time lets timeouts run on when the game is slowed or paused.
    /// </summary>
    protected override void LateUpdate() => _drawer?.RemoveTimedout(Clock.UnscaledDelta);

    private void EndCameraRendering(Painter painter, Camera camera)
    {
        if (_drawer is null) return;
        var size = new Vector2Int(camera.PixelArea.Width, camera.PixelArea.Height);
        // The stored size starts at zero, so the first draw with a real size builds the matrix.
        if (size != _lastCameraSize)
        {
            _lastCameraSize = size;
            var forward = Transform.Forward * (camera.Near + JustBehindNear);
            // Moves the origin from the view's centre to its lower left corner, by 400 and 300 for
            // 800 x 600 pixels, and just past the near plane so that it isn't clipped.
            _cachedMatrix = Transform.ToWorld * Matrix.Translate(forward - new Vector3(size.X / 2f, size.Y / 2f, 0));
            camera.HalfHeight = size.Y / 2f;
        }
        _drawer.Render(painter, _cachedMatrix);
    }
}
