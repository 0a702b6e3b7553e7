/*
 * Clones a circular filter into a new one with equal values.
 */
namespace Game.Battle;

public sealed partial class CircleFilter
{
    public override CircleFilter Clone() => new(position, radius);
}
