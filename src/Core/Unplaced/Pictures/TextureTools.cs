/*
 * Tells how many bits a pixel takes in a texture format, and renders the active scene to JPEG
 * bytes. The screenshot runs straight through: get graphics and encoder from the host, draw once
 * with a temporary camera into a temporary texture, read the pixels back and encode them. Camera
 * and texture belong to the call and are destroyed whether or not it succeeds.
 */
using Engine;

namespace Core;

public static class TextureTools
{
    /// -1 where the size of a pixel is not known.
    public static int BitsPerPixel(TextureFormat format) => format switch
    {
        TextureFormat.PVRTC_RGB2 or TextureFormat.PVRTC_RGBA2 => 2,
        TextureFormat.DXT1 or TextureFormat.PVRTC_RGB4 or TextureFormat.PVRTC_RGBA4
            or TextureFormat.ETC_RGB4 or TextureFormat.ETC2_RGB or TextureFormat.ETC2_RGBA1 => 4,
        TextureFormat.Alpha8 or TextureFormat.R8 or TextureFormat.DXT5 or TextureFormat.DXT5Crunched or TextureFormat.ETC2_RGBA8 => 8,
        TextureFormat.R16 or TextureFormat.RG16 or TextureFormat.RGB565 or TextureFormat.ARGB4444 or TextureFormat.RGBA4444 => 16,
        TextureFormat.RGB24 => 24,
        TextureFormat.RGBA32 or TextureFormat.ARGB32 or TextureFormat.BGRA32 => 32,
        _ => -1,
    };

    /// A picture of the active scene, seen straight from the front: so many units of it from the lower left, in so many pixels.
    public static byte[] CompressSceneScreenshotAsJPG(int texWidth, int texHeight, float camWidth, float camHeight)
    {
        const int Quality = 85;

        var host = Host.Current;
        // Both parts are checked before anything is created, so this failure leaves nothing to
        // clean up.
        if (!host.TryPart<IGraphics>(out var graphics) || !host.TryPart<IPictureEncoder>(out var encoder))
            throw new InvalidOperationException("A screenshot needs a window to draw in.");

        var target = new TargetTexture("screenshot", new Vector2Int(texWidth, texHeight));
        // Disabled, so that the explicit DrawNow below is what renders it. HalfHeight takes half
        // the wanted height: 9 units give 4.5.
        var camera = new SceneObject("camera").Add<Camera>(made =>
        {
            (made.Enabled, made.Target, made.HalfHeight, made.Far) = (false, target, camHeight / 2, 2000);
            made.Clear = Color.Magenta;      // shows what the scene leaves open
        });
        try
        {
            // Centred on the wanted area, which puts its lower left corner at the origin: 16 by 9
            // units give 8 and 4.5. From -1000 with a far limit of 2000, depths up to 1000 are in
            // reach.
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

/// How a picture's pixels lie in memory.
public enum TextureFormat
{
    Alpha8, R8, R16, RG16, RGB24, RGB565, ARGB4444, RGBA4444, ARGB32, RGBA32, BGRA32, YUY2,
    RHalf, RGHalf, RGBAHalf, RFloat, RGFloat, RGBAFloat,
    DXT1, DXT5, DXT1Crunched, DXT5Crunched, BC4, BC5, BC6H, BC7,
    PVRTC_RGB2, PVRTC_RGBA2, PVRTC_RGB4, PVRTC_RGBA4,
    /// <summary>
    /// The cost of an ASTC pixel depends on the block size, which this value does not tell, so
    /// BitsPerPixel gives -1.
    /// </summary>
    ETC_RGB4, ETC2_RGB, ETC2_RGBA1, ETC2_RGBA8, ASTC,
}
