using Engine;

namespace Core;

/// Numbers, grids, vectors, angles and chance.
public static partial class MathTools
{
    public delegate float EaseFn(float t);

    public const float Sqrt2 = 1.4142135f;
    public const float PiByTwo = 1.5707964f;
    public const float PiByFour = 0.7853982f;
    public const float ThreePiByTwo = 4.712389f;

    public static readonly Vector3 PositiveX = new(1, 0, 0), NegativeX = new(-1, 0, 0);
    public static readonly Vector3 PositiveY = new(0, 1, 0), NegativeY = new(0, -1, 0);
    public static readonly Vector3 PositiveZ = new(0, 0, 1), NegativeZ = new(0, 0, -1);
    public static readonly Vector2 NegNeg = new(-1, -1), PosNeg = new(1, -1), NegPos = new(-1, 1), PosPos = new(1, 1);
    public static readonly Vector2 Half = new(0.5f, 0.5f);

    public static float Clamp(float v, float min, float max) => v <= min ? min : v >= max ? max : v;
    public static int Clamp(int v, int min, int max) => min >= v ? min : v < max ? v : max;

    public static int Max(int v, int a) => v < a ? a : v;
    public static long Max(long v, long a) => v < a ? a : v;
    public static int Min(int v, int a) => v < a ? v : a;
    public static uint Min(uint v, uint a) => v < a ? v : a;
    public static long Min(long a, long b) => a < b ? a : b;

    public static float Sq(float v) => v * v;
    public static long Sq(long v) => v * v;
    public static float Frac(float v) => v - (int)MathF.Floor(v);

    /// 1 for zero, too.
    public static int SignToInt(float v) => v >= 0 ? 1 : -1;

    public static void Swap<T>(ref T a, ref T b) => (a, b) = (b, a);

    public static int ManhattanDistance(Vector2Int a, Vector2Int b) => Math.Abs(b.X - a.X) + Math.Abs(b.Y - a.Y);

    /// The length of a way over a grid that may go diagonally.
    public static float OctileDistance(int aX, int aY, int bX, int bY)
    {
        int dx = Math.Abs(aX - bX), dy = Math.Abs(aY - bY);
        int diagonal = Math.Min(dx, dy);
        return diagonal * Sqrt2 + (Math.Max(dx, dy) - diagonal);
    }

    public static float OctileDistance(Vector2Int a, Vector2Int b) => OctileDistance(a.X, a.Y, b.X, b.Y);

    /// Touching edges count as inside.
    public static bool Contains(RectInt rect, RectInt other) =>
        other.XMin >= rect.XMin && other.XMax <= rect.XMax && other.YMin >= rect.YMin && other.YMax <= rect.YMax;

    /// Folds 16 bytes into 8.
    public static ulong U64FromByteArray16Xor(byte[] data)
    {
        ulong result = 0;
        for (int i = 0; i < 8; i++) result |= (ulong)(byte)(data[i] ^ data[i + 8]) << 8 * i;
        return result;
    }

    /// Folds 16 bytes into 2.
    public static ulong U16FromByteArray16Xor(byte[] data)
    {
        int low = 0, high = 0;
        for (int i = 0; i < 8; i++)
        {
            low ^= data[i];
            high ^= data[i + 8];
        }
        return (ulong)(high << 8 | low);
    }
}
