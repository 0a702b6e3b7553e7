using Engine;

namespace Gallery;

/// The usual camera of a flat scene, and short ways to fill it.
public static class Stage
{
    /// Sees logical units from the lower left of the window, 768 across.
    public static Camera FlatCamera(Host host, Color background)
    {
        var camera = new SceneObject("Camera").Add<Camera>(c => c.Clear = background);
        host.At(FramePhase.Layout, Fit);
        Fit();
        return camera;

        void Fit()
        {
            camera.HalfHeight = host.Screen.Size.Y / host.Screen.Scale / 2;
            camera.Transform.Position = new Vector3(Screen.LogicalWidth / 2, camera.HalfHeight, -100);
        }
    }

    public static SpriteRenderer Show(this Sprite sprite, float x, float y, Color? color = null, int order = 0, Transform? parent = null)
    {
        var shown = new SceneObject(sprite.Name, parent).Add<SpriteRenderer>(r => (r.Sprite, r.Color, r.Order) = (sprite, color ?? Color.White, order));
        shown.Transform.LocalPosition = new Vector3(x, y, 0);
        return shown;
    }
}
