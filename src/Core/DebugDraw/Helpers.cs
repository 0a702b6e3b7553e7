/*
 * Sets up a camera for the overlay and ties drawers to cameras through a
 * ScreenDebugRendererComponent on the camera's object.
 */
using Engine;

namespace Core.DebugDraw;

public static class Helpers
{
    /// Sees no scene: it only has the drawer's overlay.
    public static Camera CreateScreenCamera(Transform parent, int depth)
    {
        var camera = new SceneObject("DebugRenderCamera", parent).Add<Camera>();
        (camera.Clear, camera.LayerMask, camera.Near, camera.Far, camera.Order) = (null, 0, 0.3f, 10, depth);
        // Half the height in pixels makes one world unit as tall as one pixel.
        camera.HalfHeight = camera.PixelArea.Height * 0.5f;
        return camera;
    }

    /// <summary>
    /// An existing component is reused, so a second call replaces the drawer.
    /// </summary>
    public static void AttachDrawerToCamera(Drawer drawer, Camera camera) =>
        (camera.Object.Get<ScreenDebugRendererComponent>() ?? camera.Object.Add<ScreenDebugRendererComponent>()).SetDrawer(drawer);

    public static void RemoveDrawerFromCamera(Camera? camera)
    {
        // The component stays on the object and draws nothing until it gets another drawer.
        if (camera.Exists()) camera.Object.Get<ScreenDebugRendererComponent>()?.SetDrawer(null);
    }
}
