namespace Engine.Figures;

/// Dappled shade as under a tree: soft noise, sharpened into patches.
internal static class LeafShade
{
    public static float At(float x, float y)
    {
        float noise = 0.6f * Noise(x, y) + 0.4f * Noise(2.1f * x + 7, 2.1f * y);
        return Smooth(Math.Clamp((noise - 0.44f) / 0.1f, 0, 1));
    }

    private static float Noise(float x, float y)
    {
        var (column, row) = ((int)MathF.Floor(x), (int)MathF.Floor(y));
        float far = float.Lerp(Hash(column, row), Hash(column + 1, row), Smooth(x - column));
        float near = float.Lerp(Hash(column, row + 1), Hash(column + 1, row + 1), Smooth(x - column));
        return float.Lerp(far, near, Smooth(y - row));
    }

    private static float Smooth(float share) => share * share * (3 - 2 * share);

    /// A number from 0 to 1 that looks random, but is always the same for a place.
    private static float Hash(int x, int y)
    {
        uint hash = (uint)(x * 374761393 + y * 668265263);
        hash = (hash ^ (hash >> 13)) * 1274126177;
        return ((hash ^ (hash >> 16)) & 0xffff) / 65535f;
    }
}
