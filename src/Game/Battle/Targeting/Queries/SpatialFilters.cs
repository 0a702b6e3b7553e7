namespace Game.Battle;

/// A place that characters must be in, or out of.
public partial interface ISpatialFilter
{
    /// The shape stands at `p`.
    bool Contains(ShapeBase shape, Vector2 p);
    bool Contains(Vector2 p);

    /// Tests the body rather than the position.
    bool IsPrecise();

    /// False keeps those outside.
    bool DoesAcceptContained();
}

public abstract partial class SpatialFilterBase : ISpatialFilter
{
    private bool _precise, _acceptsContained = true;

    public virtual bool Contains(ShapeBase shape, Vector2 p) => throw new NotImplementedException($"{GetType().Name} can't test shapes.");
    public virtual bool Contains(Vector2 p) => throw new NotImplementedException($"{GetType().Name} can't test points.");

    public SpatialFilterBase Precise(bool p)
    {
        _precise = p;
        return this;
    }

    public SpatialFilterBase AcceptsContained(bool a)
    {
        _acceptsContained = a;
        return this;
    }

    public bool IsPrecise() => _precise;
    public bool DoesAcceptContained() => _acceptsContained;
}

/// A point on the edge is outside, a shape that touches it is inside.
public sealed partial class CircleFilter(Vector2 position, float radius) : SpatialFilterBase
{
    public override bool Contains(ShapeBase shape, Vector2 p) => shape.IntersectsCircle(p, position, radius);
    public override bool Contains(Vector2 p) => MathTools.DistanceSq(position, p) < radius * radius;
}

public sealed partial class RectFilter(Rect rect) : SpatialFilterBase
{
    public override bool Contains(Vector2 p) => GeomTools.PointInRect(p, rect);
}

