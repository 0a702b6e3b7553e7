/*
 * Renders a room to JPG bytes from within a temporary scene. The picture's size follows from the
 * room's size in world units and the pixels wanted per tile. The room is moved to the origin for
 * this and stays there.
 */
using Game.Battle;

namespace Game.DevTools;

/// Takes the picture of a whole room.
public static class ScreenshotMapTool
{
    private const int LargestTexture = 16384;      // pixels
    private const float TileSize = 100;            // world units

    /// <summary>
    /// The two `out` sizes are those of the finished picture, which can be smaller than
    /// `pixelsPerTile` asks for.
    /// </summary>
    public static byte[] ScreenshotMap(TiledBackdrop map, out int screenshotWidth, out int screenshotHeight, float pixelsPerTile)
    {
        var scenes = Host.Current.Scenes;
        var before = scenes.Active;
        var own = scenes.Create("temp scene");
        scenes.SetActive(own);
        try
        {
            map.Transform.Position = Vector3.Zero;
            (screenshotWidth, screenshotHeight) = ((int)(map.renderSize.X * pixelsPerTile / TileSize), (int)(map.renderSize.Y * pixelsPerTile / TileSize));
            // Halving both sides keeps the proportions: 40000 units at 50 pixels per tile make
            // 20000, which becomes 10000. The world size passed below stays the same, so the whole
            // room is still shown, only coarser.
            while (Math.Max(screenshotWidth, screenshotHeight) > LargestTexture)
                (screenshotWidth, screenshotHeight) = (screenshotWidth / 2, screenshotHeight / 2);
            return TextureTools.CompressSceneScreenshotAsJPG(screenshotWidth, screenshotHeight, map.renderSize.X, map.renderSize.Y);
        }
        finally
        {
            // The earlier scene becomes active before the temporary one is unloaded, and `finally`
            // sees to both if the picture fails.
            scenes.SetActive(before);
            scenes.Unload(own);
        }
    }
}
