namespace Engine.Figures;

using System.Numerics;
using System.Runtime.CompilerServices;

/// A small picture of where shadows lie, from 0 to 1.
internal sealed class GroundShadow(int width, int height)
{
    private static readonly float[] Soft = [0.1997f, 0.1762f, 0.1210f, 0.0648f, 0.0270f, 0.0088f, 0.0022f];      // a bell curve, two pixels wide

    private float[] _pixels = new float[width * height];

    public float this[int x, int y] => _pixels[y * width + x];

    /// Blackens the pixels whose middle lies in a triangle.
    public void Fill(Vector2 a, Vector2 b, Vector2 c)
    {
        int top = Math.Max(0, (int)MathF.Ceiling(MathF.Min(a.Y, MathF.Min(b.Y, c.Y)) - 0.5f));
        int bottom = Math.Min(height - 1, (int)MathF.Floor(MathF.Max(a.Y, MathF.Max(b.Y, c.Y)) - 0.5f));
        for (int y = top; y <= bottom; y++)
        {
            var (left, right) = (float.PositiveInfinity, float.NegativeInfinity);
            Cross(a, b);
            Cross(b, c);
            Cross(c, a);
            int first = Math.Max(0, (int)MathF.Ceiling(left - 0.5f)), last = Math.Min(width - 1, (int)MathF.Floor(right - 0.5f));
            if (first <= last) _pixels.AsSpan(y * width + first, last - first + 1).Fill(1);

            void Cross(Vector2 from, Vector2 to)
            {
                float row = y + 0.5f;
                if (from.Y == to.Y || (row - from.Y) * (row - to.Y) > 0) return;
                float x = from.X + (to.X - from.X) * (row - from.Y) / (to.Y - from.Y);
                (left, right) = (MathF.Min(left, x), MathF.Max(right, x));
            }
        }
    }

    public void Blur()
    {
        _pixels = Blur(_pixels, 1, width);
        _pixels = Blur(_pixels, width, height);
    }

    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    private float[] Blur(float[] from, int step, int length)
    {
        var to = new float[from.Length];
        Parallel.For(0, height, y =>
        {
            for (int at = y * width; at < (y + 1) * width; at++)
            {
                int place = at / step % length;
                float sum = from[at] * Soft[0];
                for (int i = 1; i < Soft.Length; i++)
                    sum += (from[at - Math.Min(i, place) * step] + from[at + Math.Min(i, length - 1 - place) * step]) * Soft[i];
                to[at] = sum;
            }
        });
        return to;
    }
}
