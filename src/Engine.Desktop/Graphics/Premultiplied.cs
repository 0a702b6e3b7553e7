namespace Engine.Desktop;

/// Colours with their alpha multiplied in: soft edges keep their colour when the device mixes neighbouring pixels.
internal static class Premultiplied
{
    public static void From(ReadOnlySpan<Color32> straight, Span<Color32> into)
    {
        for (int i = 0; i < straight.Length; i++)
        {
            var pixel = straight[i];
            into[i] = pixel.A == 255
                ? pixel : pixel.A == 0 ? default : new Color32(Times(pixel.R, pixel.A), Times(pixel.G, pixel.A), Times(pixel.B, pixel.A), pixel.A);
        }

        // Rounded, as a division by 255 would.
        static byte Times(int value, int alpha) => (byte)((value * alpha + 128) * 257 >> 16);
    }

    public static void Undo(Span<Color32> pixels)
    {
        foreach (ref var pixel in pixels)
            if (pixel.A is > 0 and < 255)
                pixel = new Color32(Over(pixel.R, pixel.A), Over(pixel.G, pixel.A), Over(pixel.B, pixel.A), pixel.A);

        static byte Over(int value, int alpha) => (byte)Math.Min(255, (value * 255 + alpha / 2) / alpha);
    }
}
