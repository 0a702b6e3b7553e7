/*
 * Lets the holder of a spatial filter clone it without knowing its concrete shape.
 */
namespace Game.Battle;

public partial interface ISpatialFilter
{
    ISpatialFilter Clone();
}
