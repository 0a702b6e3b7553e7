using Engine;

namespace Core;

/// A hit shape as authored data describes it.
[Authored]
public sealed class ShapeDef
{
    public enum ShapeType { Ellipse, Circle }

    public ShapeType Type;
    public float RadiusX, RadiusY, Radius;

    /// From the shape's owner, who applies it.
    public float OffsetX, OffsetY;
}
