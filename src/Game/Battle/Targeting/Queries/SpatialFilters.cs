namespace Game.Battle;

/// A place that characters must be in, or out of.
public interface ISpatialFilter
{
    /// The shape stands at `p`.
    bool Contains(ShapeBase shape, Vector2 p);
    bool Contains(Vector2 p);
    ISpatialFilter Clone();

    /// Tests the body rather than the position.
    bool IsPrecise();

    /// False keeps those outside.
    bool DoesAcceptContained();
}

public abstract class SpatialFilterBase : ISpatialFilter
{
    private bool _precise, _acceptsContained = true;

    public virtual bool Contains(ShapeBase shape, Vector2 p) => throw new NotImplementedException($"{GetType().Name} can't test shapes.");
    public virtual bool Contains(Vector2 p) => throw new NotImplementedException($"{GetType().Name} can't test points.");
    public virtual ISpatialFilter Clone() => throw new NotImplementedException($"{GetType().Name} can't be cloned.");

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
public sealed class CircleFilter(Vector2 position, float radius) : SpatialFilterBase
{
    public override bool Contains(ShapeBase shape, Vector2 p) => shape.IntersectsCircle(p, position, radius);
    public override bool Contains(Vector2 p) => MathTools.DistanceSq(position, p) < radius * radius;
    public override CircleFilter Clone() => new(position, radius);
}

/// A strip along a line. Without a width it is the bare line.
public sealed class LineFilter(Vector2 startPos, Vector2 dir, float length, float width) : SpatialFilterBase
{
    public LineFilter(Vector2 start, Vector2 end, float width) : this(start, (end - start).Normalized, (end - start).Length, width) { }

    public override bool Contains(ShapeBase shape, Vector2 p) => shape.IntersectsLineSegment(p, startPos, dir, width, length);
    public override bool Contains(Vector2 p) => GeomTools.CircleLineSegmentIntersection(p, 0, startPos, dir, width, length);
    public override LineFilter Clone() => new(startPos, dir, length, width);
}

public sealed class RectFilter(Rect rect) : SpatialFilterBase
{
    public override bool Contains(Vector2 p) => GeomTools.PointInRect(p, rect);
    public override RectFilter Clone() => new(rect);
}

public sealed class ShapeFilter(ShapeBase shape, Vector2 position, bool cloneShape = true) : SpatialFilterBase
{
    private readonly ShapeBase _shape = cloneShape ? shape.Clone() : shape;

    public override bool Contains(ShapeBase shape, Vector2 p) => _shape.IntersectsShape(position, shape, p);
    public override bool Contains(Vector2 p) => _shape.ContainsPoint(position, p);
    public override ShapeFilter Clone() => new(_shape, position, false);
}

/// In any of several places. Only its own precision counts, not that of its parts.
public sealed class CompoundSpatialFilter(params ISpatialFilter[] filters) : SpatialFilterBase
{
    public override bool Contains(ShapeBase shape, Vector2 p)
    {
        foreach (var filter in filters)
            if (filter.Contains(shape, p)) return true;
        return false;
    }

    public override bool Contains(Vector2 p)
    {
        foreach (var filter in filters)
            if (filter.Contains(p)) return true;
        return false;
    }

    public override CompoundSpatialFilter Clone() => new(Array.ConvertAll(filters, filter => filter.Clone()));
}
