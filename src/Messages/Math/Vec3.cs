using Engine;

namespace Proto.Math;

public sealed partial class Vec3
{
    public static Vec3 Create(float x, float y, float z) => new() { X = x, Y = y, Z = z };

    public static implicit operator Vector3(Vec3 v) => new(v.X, v.Y, v.Z);
    public static implicit operator Vec3(Vector3 v) => Create(v.X, v.Y, v.Z);
}
