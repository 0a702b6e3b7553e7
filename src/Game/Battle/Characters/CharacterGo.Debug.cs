namespace Game.Battle;

/// The readout for the debug panel.
public abstract partial class CharacterGo
{
    public virtual string GetDebugString(bool includeLog) => throw new NotImplementedException();
}
