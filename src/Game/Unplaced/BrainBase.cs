/*
 * Gives each brain its Id as debug text unless it overrides this.
 */
namespace Game.Battle;

public abstract partial class BrainBase
{
    public virtual string GetDebugString() => Id.ToString();
}
