/*
 * Clones the filter by building a new one from the same rectangle.
 */
namespace Game.Battle;

public sealed partial class RectFilter
{
    public override RectFilter Clone() => new(rect);
}
