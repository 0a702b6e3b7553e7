/*
 * Tests points and shapes against one shape at a fixed position.
 */
namespace Game.Battle;

public sealed class ShapeFilter(ShapeBase shape, Vector2 position, bool cloneShape = true) : SpatialFilterBase
{
    /// <summary>
    /// Passing false keeps the caller's own instance, so it's then shared.
    /// </summary>
    private readonly ShapeBase _shape = cloneShape ? shape.Clone() : shape;

    public override bool Contains(ShapeBase shape, Vector2 p) => _shape.IntersectsShape(position, shape, p);
    public override bool Contains(Vector2 p) => _shape.ContainsPoint(position, p);
    /// <summary>
    /// Shares _shape with the copy, since false skips cloning.
    /// </summary>
    public override ShapeFilter Clone() => new(_shape, position, false);
}
