namespace Game.Battle;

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
