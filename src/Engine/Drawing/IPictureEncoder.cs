namespace Engine;

/// Makes picture files out of pixels. The window's assembly puts one into its hosts.
public interface IPictureEncoder
{
    /// Rows from the top; `quality` up to 100.
    byte[] ToJpeg(Vector2Int size, ReadOnlySpan<Color32> pixels, int quality);
}
