/*
 * Stops the effects attached to a character and notes whether each came from an animation
 * definition.
 */
namespace Game.Client;

public abstract partial class CharacterRendererBase
{
    protected sealed partial class RunningAttachedVfx
    {
        public readonly bool FromAnimDef = fromAnimDef;
    }

    public virtual void StopAllAttachedVfx()
    {
        // Entries stay in the list; this loop merely stops their effects.
        foreach (var running in _runningVfx) running.Vfx.Stop();
    }
}
