namespace Game.Battle;

/// A part of a cast spell beside its magics.
public abstract class MagicComponentBase(MagicInstanceGo magicInstance)
{
    protected readonly MagicInstanceGo _magicInstance = magicInstance;
}
