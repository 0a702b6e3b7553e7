using Engine;

namespace Gallery;

/// Plain pictures worked out in place, for scenes that must not lean on the game's art.
public static class Art
{
    /// `paint` gets the place from -1 to 1, x to the right and y up.
    public static Sprite Paint(string name, int size, Func<float, float, Color> paint, float border = 0, TextureFilter filter = TextureFilter.Smooth)
    {
        var pixels = new Color32[size * size];
        for (int row = 0; row < size; row++)
            for (int column = 0; column < size; column++)
                pixels[row * size + column] = paint((column + 0.5f) * 2 / size - 1, 1 - (row + 0.5f) * 2 / size);
        return new Sprite(name, new Texture(name, new Vector2Int(size, size), pixels, filter),
            new RectInt(0, 0, size, size)) { Border = new Vector4(border, border, border, border) };
    }

    /// White with a soft edge.
    public static Sprite Disc(int size = 128) =>
        Paint("Disc", size, (x, y) => Color.White.WithAlpha(Maths.Clamp01((1 - MathF.Sqrt(x * x + y * y)) * size / 2)));

    /// Fades from the middle on.
    public static Sprite Glow(int size = 64) =>
        Paint("Glow", size, (x, y) => Color.White.WithAlpha(MathF.Pow(Maths.Clamp01(1 - MathF.Sqrt(x * x + y * y)), 2)));

    /// A light panel with a dark rounded frame, which keeps its width when stretched.
    public static Sprite Frame(int size = 64, float border = 24) => Paint("Frame", size, (x, y) =>
    {
        float corner = border * 2 / size, dx = MathF.Max(0, MathF.Abs(x) - (1 - corner)), dy = MathF.Max(0, MathF.Abs(y) - (1 - corner));
        float inside = (corner - MathF.Sqrt(dx * dx + dy * dy)) * size / 2;      // pixels from the edge
        var color = Color.Lerp(new Color(0.16f, 0.12f, 0.25f), new Color(0.95f, 0.90f, 0.78f), Maths.Clamp01(inside - 8));
        return color.WithAlpha(Maths.Clamp01(inside));
    }, border);

    /// An arrow to the upper right: shows which way a picture is turned.
    public static Sprite Arrow(int size = 96) => Paint("Arrow", size, (x, y) =>
    {
        bool head = x + y > 0.35f && x < 0.85f && y < 0.85f, shaft = MathF.Abs(x - y) < 0.28f && x + y > -1.4f && x < 0.85f && y < 0.85f;
        return head || shaft ? Color.White : Color.Clear;
    });
}
