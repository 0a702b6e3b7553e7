using Engine;

namespace Proto.Math;

public sealed partial class Vec2Int
{
    public static Vec2Int Create(int x, int y) => new() { X = x, Y = y };

    public static implicit operator Vector2Int(Vec2Int v) => new(v.X, v.Y);
    public static implicit operator Vector3Int(Vec2Int v) => new(v.X, v.Y, 0);
    public static implicit operator Vec2Int(Vector2Int v) => Create(v.X, v.Y);
}
