/*
 * Gives spatial filters a Clone that throws unless a subclass overrides it.
 */
namespace Game.Battle;

public abstract partial class SpatialFilterBase
{
    public virtual ISpatialFilter Clone() => throw new NotImplementedException($"{GetType().Name} can't be cloned.");
}
