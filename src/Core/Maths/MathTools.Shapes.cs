namespace Core;

public static partial class MathTools
{
    public static ShapeBase CreateShapeFromShapeDef(ShapeDef shape) => shape.Type switch
    {
        ShapeDef.ShapeType.Circle => new ShapeCircle(shape.Radius),
        ShapeDef.ShapeType.Ellipse => new ShapeEllipse(MathF.Max(shape.Radius, shape.RadiusX), MathF.Max(shape.Radius, shape.RadiusY)),
        _ => throw new ArgumentOutOfRangeException(nameof(shape), shape.Type, "Unknown type of shape."),
    };
}
