/*
 * Defaults for acts: interruptible, described by name, and idle on completion.
 */
namespace Game.Battle;

public abstract partial class ActBase
{
    public virtual bool CanBeInterrupted() => true;
    public virtual string GetDebugString() => Name;
    public virtual void Complete() { }
}
