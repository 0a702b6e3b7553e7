/*
 * Gives triggered act components a Run that does nothing unless overridden.
 */
namespace Game.Battle;

public abstract partial class TriggeredActComponentBase
{
    public virtual void Run(TriggeredActComponentDef trigger) { }
}
