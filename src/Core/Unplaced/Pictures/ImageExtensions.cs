/*
 * Passes the alpha on to the image as given, without clamping it here.
 */
namespace Core;

public static class ImageExtensions
{
    public static void SetAlpha(this Engine.Ui.Image image, float alpha) => image.Alpha = alpha;
}
