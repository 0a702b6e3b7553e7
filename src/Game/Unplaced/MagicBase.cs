/*
 * Collects the targets of a magic and reports a progress of 0 unless a subclass overrides it.
 */
namespace Game.Battle;

public abstract partial class MagicBase
{
    public virtual float GetProgressNorm() => 0;
    public void AddTarget(CharacterGo target) => _targets.Add(target);
}
