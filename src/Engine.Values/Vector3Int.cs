/*
 * Provides three whole numbers with exact record equality, integer arithmetic and float lengths.
 */
namespace Engine;

public record struct Vector3Int(int X, int Y, int Z)
{
    public static Vector3Int Zero => default;
    public static Vector3Int One => new(1, 1, 1);

    /// <summary>
    /// The int sum has to fit: components of 30000 each give 2700000000, beyond `int.MaxValue`.
    /// </summary>
    public readonly int SqrLength => X * X + Y * Y + Z * Z;
    public readonly float Length => MathF.Sqrt(SqrLength);

    public static Vector3Int operator +(Vector3Int a, Vector3Int b) => new(a.X + b.X, a.Y + b.Y, a.Z + b.Z);
    public static Vector3Int operator -(Vector3Int a, Vector3Int b) => new(a.X - b.X, a.Y - b.Y, a.Z - b.Z);
    public static Vector3Int operator -(Vector3Int a) => new(-a.X, -a.Y, -a.Z);
    public static Vector3Int operator *(Vector3Int a, int b) => new(a.X * b, a.Y * b, a.Z * b);

    public static implicit operator Vector3(Vector3Int a) => new(a.X, a.Y, a.Z);
    /// <summary>
    /// Needs a cast because z is lost, while widening to `Vector3` needs none.
    /// </summary>
    public static explicit operator Vector2Int(Vector3Int a) => new(a.X, a.Y);

    public override readonly string ToString() => $"({X}, {Y}, {Z})";
}
