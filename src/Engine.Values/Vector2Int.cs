/*
 * Provides a pair of whole numbers, for instance for the corners and sizes of a `RectInt`.
 * Arithmetic stays in integers, lengths come out as floats, and equality is the exact one of a
 * record struct.
 */
namespace Engine;

public record struct Vector2Int(int X, int Y)
{
    public static Vector2Int Zero => default;
    public static Vector2Int One => new(1, 1);
    public static Vector2Int Up => new(0, 1);
    public static Vector2Int Down => new(0, -1);
    public static Vector2Int Left => new(-1, 0);
    public static Vector2Int Right => new(1, 0);

    /// <summary>
    /// Summed as an int, so components must stay small enough: 46341 squared alone is already
    /// beyond `int.MaxValue`.
    /// </summary>
    public readonly int SqrLength => X * X + Y * Y;
    public readonly float Length => MathF.Sqrt(SqrLength);

    public static float Distance(Vector2Int a, Vector2Int b) => (a - b).Length;
    public static Vector2Int Round(Vector2 a) => new(Maths.RoundToInt(a.X), Maths.RoundToInt(a.Y));
    public static Vector2Int Floor(Vector2 a) => new(Maths.FloorToInt(a.X), Maths.FloorToInt(a.Y));

    public static Vector2Int operator +(Vector2Int a, Vector2Int b) => new(a.X + b.X, a.Y + b.Y);
    public static Vector2Int operator -(Vector2Int a, Vector2Int b) => new(a.X - b.X, a.Y - b.Y);
    public static Vector2Int operator -(Vector2Int a) => new(-a.X, -a.Y);
    public static Vector2Int operator *(Vector2Int a, Vector2Int b) => new(a.X * b.X, a.Y * b.Y);
    public static Vector2Int operator *(Vector2Int a, int b) => new(a.X * b, a.Y * b);
    /// <summary>
    /// Integer division cuts towards zero, so -3 / 2 is -1; dividing by zero throws.
    /// </summary>
    public static Vector2Int operator /(Vector2Int a, int b) => new(a.X / b, a.Y / b);

    /// <summary>
    /// Floats hold whole numbers exactly up to 16777216; larger ones may be rounded.
    /// </summary>
    public static implicit operator Vector2(Vector2Int a) => new(a.X, a.Y);
    public static explicit operator Vector3Int(Vector2Int a) => new(a.X, a.Y, 0);

    public override readonly string ToString() => $"({X}, {Y})";
}
