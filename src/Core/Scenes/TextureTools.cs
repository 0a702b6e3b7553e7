using Engine;

namespace Core;

public static class TextureTools
{
    /// A picture of the active scene, seen straight from the front: so many units of it from the lower left, in so many pixels.
    public static byte[] CompressSceneScreenshotAsJPG(int texWidth, int texHeight, float camWidth, float camHeight)
    {
        const int Quality = 85;

        var host = Host.Current;
        if (!host.TryPart<IGraphics>(out var graphics) || !host.TryPart<IPictureEncoder>(out var encoder))
            throw new InvalidOperationException("A screenshot needs a window to draw in.");

        var target = new TargetTexture("screenshot", new Vector2Int(texWidth, texHeight));
        var camera = new SceneObject("camera").Add<Camera>(made =>
        {
            (made.Enabled, made.Target, made.HalfHeight, made.Far) = (false, target, camHeight / 2, 2000);
            made.Clear = Color.Magenta;      // shows what the scene leaves open
        });
        try
        {
            camera.Transform.Position = new Vector3(camWidth / 2, camHeight / 2, -1000);
            camera.DrawNow();
            var pixels = new Color32[texWidth * texHeight];
            graphics.Read(target.DeviceId, new RectInt(0, 0, texWidth, texHeight), pixels);
            return encoder.ToJpeg(target.Size, pixels, Quality);
        }
        finally
        {
            camera.Object.Destroy();
            target.Destroy();
        }
    }
}
