using Proto.Math;

namespace Game.Floor;

/// Flat placements as plain numbers: x, y, degrees, scale.
public static partial class Uniform2dTRSExtension
{
    /// A position that isn't there stays away while it is zero.
    public static void FromFloat(this Uniform2dTRS uniform2dTRS, float x, float y, float z, float w)
    {
        if (uniform2dTRS.Position is { } position) (position.X, position.Y) = (x, y);
        else if (x != 0 || y != 0) uniform2dTRS.Position = new Vec2 { X = x, Y = y };
        (uniform2dTRS.Scale, uniform2dTRS.RotationDegrees) = (w, z);
    }
}
