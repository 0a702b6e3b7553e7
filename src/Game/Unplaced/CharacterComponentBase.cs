/*
 * Gives character components a debug drawing hook that draws nothing until overridden.
 */
namespace Game.Battle;

public abstract partial class CharacterComponentBase
{
    public virtual void DebugDraw() { }
}
