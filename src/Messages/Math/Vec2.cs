using Engine;

namespace Proto.Math;

public sealed partial class Vec2
{
    public static Vec2 Create(float x, float y) => new() { X = x, Y = y };

    public static implicit operator Vector2(Vec2 v) => new(v.X, v.Y);
    public static implicit operator Vector3(Vec2 v) => new(v.X, v.Y, 0);
    public static implicit operator Vec2(Vector2 v) => Create(v.X, v.Y);
}
